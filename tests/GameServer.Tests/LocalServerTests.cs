/*
 * Checks how the local server starts, answers and ends, and how its settings are read. Some tests
 * start it through LocalServer.Start and ask it over HTTP, and one runs the program as a process
 * of its own. The others write a settings file and read it back with ServerSettings.Read, with no
 * server running. Each test case gets its own temporary folder and a clock that moves only when it
 * is advanced.
 */
using System.Diagnostics;
using Microsoft.Extensions.Time.Testing;
using Tavro.Engine;
using Tavro.Server;

namespace Tavro.GameServer.Tests;

public sealed class LocalServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavro-server-").FullName;
    readonly FakeTimeProvider calendar = new(DateTimeOffset.FromUnixTimeSeconds(1_800_000_000));
    readonly HttpClient client = new();

    public void Dispose()
    {
        client.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// A broken connection or a failing HTTP status throws HttpRequestException here, which
    /// Ends_with_the_game relies on.
    /// </summary>
    Task<string> Get(LocalServer server, string route) => client.GetStringAsync(server.Address + route, TestContext.Current.CancellationToken);

    /// <summary>The calendar begins on a Friday, at eight.</summary>
    [Theory]
    [InlineData(0, "20270115080000", 1), InlineData(63, "20270117230000", 1), InlineData(64, "20270118000000", 2), InlineData(64 + 7 * 24, "20270125000000", 3)]
    public async Task Tells_the_time_and_counts_weeks_from_its_first_day(int hours, string time, int week)
    {
        // This first run leaves the first day behind in the folder. The second server starts hours
        // later and must count from that day, not from its own start.
        LocalServer.Start(folder, ConfigServer.MakeUp(), calendar).Dispose();
        calendar.Advance(TimeSpan.FromHours(hours));
        // From Friday at eight, 63 hours lead to Sunday at 23:00, still week 1. One hour more is
        // Monday at midnight and week 2, so weeks turn with the calendar and not after seven full
        // days.
        using var server = LocalServer.Start(folder, ConfigServer.MakeUp(), calendar);
        Assert.Equal($$"""{"er":200,"ti":"{{time}}"}""", await Get(server, "/pvp/time"));
        Assert.Equal($$"""{"er":200,"ss":{{week}}}""", await Get(server, "/pvp/get_session"));
    }

    [Fact]
    public async Task Ends_with_the_game()
    {
        var server = LocalServer.Start(folder, ConfigServer.MakeUp(), calendar);
        // An answer before the end shows that the address worked, so the failure below comes from
        // Dispose.
        await Get(server, "/pvp/time");
        server.Dispose();
        await Assert.ThrowsAsync<HttpRequestException>(() => Get(server, "/pvp/time"));
    }

    /// <summary>A day later it would do so again, but nobody waits for that.</summary>
    [Fact]
    public async Task Whoever_starts_it_by_itself_has_a_copy_of_the_data_at_once()
    {
        File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), """{"Password":"sesame","PasswordCrypt":"sixteen letters!"}""");
        string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Tavro.GameServer.dll"), "--data", folder];
        using var program = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        var copies = Path.Combine(folder, "copies");
        // SpinUntil returns false after 30 seconds instead of throwing, so the process is still
        // killed when no copy appears. The pattern asks for exactly one copy.
        var isCopied = SpinWait.SpinUntil(() => Directory.Exists(copies) && Directory.GetFiles(copies, "*.db") is [_], TimeSpan.FromSeconds(30));
        // The program has to be gone before the assertion can fail and before Dispose deletes the
        // folder it works in.
        program.Kill();
        await program.WaitForExitAsync(TestContext.Current.CancellationToken);
        Assert.True(isCopied);
    }

    [Theory]
    [InlineData("", true, "http://local")]
    [InlineData("""{"PvpHost":"arena.lan:9001"}""", true, "https://arena.lan:9001")]
    [InlineData("""{"LogHost":"http://10.0.0.5:8081/"}""", true, "http://local")]
    [InlineData("""{"PvpHost":"https://a","BackupHost":"https://a","RankingHost":"https://b","LogHost":"https://b","GiftCodeHost":"https://c"}""",
        false, "https://a")]
    public void Addresses_in_the_settings_take_the_place_of_the_local_server(string text, bool needsLocal, string arena)
    {
        File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), text);
        var settings = ServerSettings.Read(folder);
        // Only the last row names all five hosts, so only there is no local server needed.
        Assert.Equal(needsLocal, settings.NeedsLocalServer);
        settings.FillWith("http://local");
        Assert.Equal((arena, arena == "http://local"), (settings.PvpHost, settings.IsPlayedAlone));
        if (text.Contains("8081")) Assert.Equal("http://10.0.0.5:8081", settings.LogHost);
    }

    [Theory]
    [InlineData("{\n\"PvpHost\": oops}", "settings.json:2: this cannot be read.")]
    [InlineData("""{"PvpHost":"my server"}""", "settings.json: \"my server\" is no address of a server.")]
    [InlineData("""{"PvpHost":"ftp://a"}""", "settings.json: \"ftp://a\" is no address of a server.")]
    [InlineData("""{"Password":"a","PasswordCrypt":"short"}""", "of 16 plain letters.")]
    [InlineData("""{"PasswordCrypt":"sixteen letters!"}""", "of 16 plain letters.")]
    public void A_mistake_in_the_settings_is_said_plainly(string text, string message)
    {
        File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), text);
        Assert.EndsWith(message, Assert.Throws<StorageError>(() => ServerSettings.Read(folder)).Message);
    }

    [Fact]
    public void Passwords_come_from_the_settings_or_are_made_up_anew()
    {
        // There is no settings file yet, so each Read makes up its own password.
        Assert.NotEqual(ServerSettings.Read(folder).Security.PasswordServer, ServerSettings.Read(folder).Security.PasswordServer);
        File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), """{"Password":"open sesame","PasswordCrypt":"sixteen letters!"}""");
        var security = ServerSettings.Read(folder).Security;
        Assert.Equal(("open sesame", "sixteen letters!"), (security.PasswordServer, security.PasswordCrypt));
    }
}
