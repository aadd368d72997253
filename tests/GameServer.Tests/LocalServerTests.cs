using System.Text.Json;
using Microsoft.Extensions.Time.Testing;
using Tavro.Engine;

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

    async Task<(string Time, long Opened)> AskTime(LocalServer server)
    {
        var reply = JsonDocument.Parse(await client.GetStringAsync(server.Address + "/pvp/time", TestContext.Current.CancellationToken)).RootElement;
        Assert.Equal(200, reply.GetProperty("er").GetInt32());
        return (reply.GetProperty("ti").GetString()!, reply.GetProperty("opened").GetInt64());
    }

    [Fact]
    public async Task Tells_the_time_and_remembers_its_first_day()
    {
        using (var server = LocalServer.Start(folder, 0, calendar)) Assert.Equal(("20270115080000", 1_800_000_000), await AskTime(server));
        calendar.Advance(TimeSpan.FromDays(1));
        using (var server = LocalServer.Start(folder, 0, calendar)) Assert.Equal(("20270116080000", 1_800_000_000), await AskTime(server));
    }

    [Fact]
    public async Task Ends_with_the_game()
    {
        var server = LocalServer.Start(folder, 0, calendar);
        await AskTime(server);
        server.Dispose();
        await Assert.ThrowsAsync<HttpRequestException>(() => AskTime(server));
    }

    [Theory]
    [InlineData("", true, "http://local")]
    [InlineData("""{"LogHost":"http://10.0.0.5:8081/"}""", true, "http://local")]
    [InlineData("""{"PvpHost":"https://a","BackupHost":"https://a","RankingHost":"https://b","LogHost":"https://b","GiftCodeHost":"https://c"}""", false, "https://a")]
    public void Addresses_in_the_settings_take_the_place_of_the_local_server(string text, bool needsLocal, string arena)
    {
        File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), text);
        var settings = ServerSettings.Read(folder);
        Assert.Equal(needsLocal, settings.NeedsLocalServer);
        settings.FillWith("http://local");
        Assert.Equal(arena, settings.PvpHost);
        if (text.Contains("8081")) Assert.Equal("http://10.0.0.5:8081", settings.LogHost);
    }

    [Theory]
    [InlineData("{\n\"PvpHost\": oops}", "settings.json:2: this cannot be read.")]
    [InlineData("""{"PvpHost":"my server"}""", "settings.json: \"my server\" is no address of a server.")]
    public void A_mistake_in_the_settings_is_said_plainly(string text, string message)
    {
        File.WriteAllText(Path.Combine(folder, ServerSettings.FileName), text);
        Assert.EndsWith(message, Assert.Throws<StorageError>(() => ServerSettings.Read(folder)).Message);
    }
}
