using System.Diagnostics;

namespace Tavro.Tests;

/// <summary>The program itself, as a player starts it.</summary>
public sealed class ProgramTests : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    readonly string folder = Directory.CreateTempSubdirectory("tavro-program-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void It_comes_up_in_a_window_and_ends_in_good_order()
    {
        // tests/Game.Tests/bin/Release/net10.0 and src/Desktop/bin/Release/net10.0
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        var built = Path.Combine(here.Parent!.Name, here.Name);
        var program = Path.GetFullPath(Path.Combine(here.FullName, "../../../../../src/Desktop/bin", built, "Tavro.dll"));
        using var game = Process.Start(new ProcessStartInfo("dotnet", [program, "--data", folder]) { RedirectStandardError = true })!;
        try
        {
            var events = Path.Combine(folder, "events.log");
            SpinWait.SpinUntil(() => game.HasExited || File.Exists(events), patience);
            Assert.False(game.HasExited, game.HasExited ? game.StandardError.ReadToEnd() : "");
            Assert.True(File.Exists(events), "It does not get as far as its first event.");
            using (var asked = Process.Start("kill", ["-TERM", $"{game.Id}"])) asked.WaitForExit();
            Assert.True(game.WaitForExit(patience));
            Assert.Equal(0, game.ExitCode);
        }
        finally
        {
            if (!game.HasExited) game.Kill();
        }
    }
}
