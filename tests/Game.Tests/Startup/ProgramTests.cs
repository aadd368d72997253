/*
 * Starts the built desktop program as a separate process with a throwaway data folder, and judges
 * it by its error output and exit code, once with a screen and once without. Run starts the
 * process, and End waits for it and returns the error text that matters. A test calls End before
 * it reads ExitCode, which exists only once the process has ended.
 */
using System.Diagnostics;

namespace Tavro.Tests;

/// <summary>The program itself, as ./play starts it. What goes wrong on a player's machine ends in a sentence, never in a stack trace.</summary>
public sealed class ProgramTests : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly string folder = Directory.CreateTempSubdirectory("tavro-program-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    Process Run(string? display)
    {
        // Beside this project's own output, built in the same way.
        var program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory.Replace("tests/Game.Tests", "src/Desktop"), "Tavro.dll"));
        var start = new ProcessStartInfo("dotnet", [program, "--data", folder]) { RedirectStandardError = true };
        start.Environment["DISPLAY"] = display;
        // A Wayland session inherited from the desktop could otherwise still offer a screen when
        // DISPLAY is withheld.
        start.Environment.Remove("WAYLAND_DISPLAY");
        return Process.Start(start)!;
    }

    static string End(Process game)
    {
        // Reading begins before the wait, because a child that fills the pipe blocks until
        // somebody reads it, and would then never exit.
        var told = game.StandardError.ReadToEndAsync();
        if (!game.WaitForExit(patience)) game.Kill();
        return string.Join('\n', told.Result.Split('\n').Where(static line => line.Length > 0 && !line.Contains("XDG_RUNTIME_DIR")));
    }

    [Fact]
    public void A_window_opens_and_the_game_ends_in_good_order_when_it_is_asked_to()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }, "There is no screen.");
        using var game = Run(Environment.GetEnvironmentVariable("DISPLAY"));
        // The first thing that the running game writes down.
        var time = Stopwatch.StartNew();
        while (!File.Exists(Path.Combine(folder, "events.log")) && !game.HasExited && time.Elapsed < patience) Thread.Sleep(50);
        // Process.Kill would end the game at once on Linux; TERM is a request that it can answer
        // by closing down.
        using (var asked = Process.Start("kill", ["-TERM", $"{game.Id}"])) asked.WaitForExit();
        // Tuple parts are evaluated from left to right, so End has waited before ExitCode is read.
        Assert.Equal(("", 0), (End(game), game.ExitCode));
        // SQLite removes this file when its last connection closes properly, so a leftover shows a
        // store that was not closed.
        Assert.False(File.Exists(Path.Combine(folder, "preferences.db-wal")));
    }

    [Fact]
    public void Without_a_screen_the_game_says_so()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems always have one.");
        using var game = Run(null);
        Assert.Equal("No window can be opened: there is no screen, or DISPLAY does not lead to it.", End(game));
        Assert.Equal(1, game.ExitCode);
    }
}
