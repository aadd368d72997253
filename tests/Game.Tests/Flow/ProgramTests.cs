/*
 * Checks how the program starts and ends, mostly by running the built Tavro.dll as a process of
 * its own. Program prepares such a start, Run launches it, and End waits for it and returns what
 * it wrote to standard error. ExitCode can be read only once the process is over, so End comes
 * first in each comparison. Tests that need no separate process call Launcher or FirstScene
 * directly. One temporary folder per test holds the saves, and in some tests also the program,
 * scripts or templates.
 */
using System.Diagnostics;
using Tavro.Desktop;

namespace Tavro.Tests;

/// <summary>The program itself, as ./play starts it. What goes wrong on a player's machine ends in a sentence, never in a stack trace.</summary>
public sealed class ProgramTests : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly string folder = Directory.CreateTempSubdirectory("tavro-program-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Beside this project's own output, built in the same way.</summary>
    static string Built => AppContext.BaseDirectory.Replace(Path.Combine("tests", "Game.Tests"), Path.Combine("src", "Desktop"));

    Process Run(string? display, string? home = null, params string[] more) => Process.Start(Program(display, home, more))!;

    ProcessStartInfo Program(string? display, string? home, string[] more)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(home ?? Built, "Tavro.dll"), "--data", folder, .. more])
        {
            RedirectStandardError = true, RedirectStandardOutput = true,
        };
        start.Environment["DISPLAY"] = display;
        // Without this a game that is to find no screen could still reach one through Wayland.
        start.Environment.Remove("WAYLAND_DISPLAY");
        return start;
    }

    static string End(Process game)
    {
        // Reading begins before the wait, since a game that fills the pipe would stop and never
        // exit.
        var told = game.StandardError.ReadToEndAsync();
        // A killed game has an exit code other than 0 and 1, so the test fails instead of hanging.
        if (!game.WaitForExit(patience)) game.Kill();
        // Blank lines and remarks about XDG_RUNTIME_DIR, which depend on the machine, are dropped,
        // so an empty result means that the game itself had no complaint.
        return string.Join('\n', told.Result.Split('\n').Where(static line => line.Length > 0 && !line.Contains("XDG_RUNTIME_DIR")));
    }

    /// <summary>Also by the terminal that it was started in, as that closes.</summary>
    [Theory, InlineData("-TERM"), InlineData("-HUP")]
    public void A_window_opens_and_the_game_ends_in_good_order_when_it_is_asked_to(string signal)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }, "There is no screen.");
        using var game = Run(Environment.GetEnvironmentVariable("DISPLAY"));
        // The first thing that the running game writes down.
        var time = Stopwatch.StartNew();
        while (!File.Exists(Path.Combine(folder, "events.log")) && !game.HasExited && time.Elapsed < patience) Thread.Sleep(50);
        // A signal sent before the game runs would test the system's way of ending it and not the
        // game's own.
        using (var asked = Process.Start("kill", [signal, $"{game.Id}"])) asked.WaitForExit();
        Assert.Equal(("", 0), (End(game), game.ExitCode));
        // SQLite deletes this file when its last connection closes, so a leftover would show that
        // the preferences were not closed.
        Assert.False(File.Exists(Path.Combine(folder, "preferences.db-wal")));
    }

    [Fact]
    public void Help_is_given_and_nothing_is_started()
    {
        using var game = Run(null, more: "--help");
        Assert.Equal(("", 0), (End(game), game.ExitCode));
        Assert.Contains("--data DIR", game.StandardOutput.ReadToEnd());
        Assert.Empty(Directory.GetFileSystemEntries(folder));
    }

    [Theory]
    [InlineData("", "^Tavro's pictures, sounds and texts are missing. They belong into .*content: [^\n]*$")]
    [InlineData("content/pictures", "^A part of Tavro is missing or damaged: [^\n]*/content/parts.txt. Copy the game's whole folder again.$")]
    public void Without_its_content_or_with_half_of_it_the_game_says_so(string copied, string told)
    {
        // GetFiles takes the top folder only, so the content stays behind. The second case then
        // makes content/pictures, which leaves a content folder that lacks parts.txt.
        foreach (var file in Directory.GetFiles(Built)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        Directory.CreateDirectory(Path.Combine(folder, copied));
        using var game = Run(null, home: folder);
        Assert.Matches(told, End(game));
        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void A_mistake_in_the_settings_is_told_as_one_and_not_blamed_on_the_saves()
    {
        File.WriteAllText(Path.Combine(folder, "settings.json"), "{\n\"PvpHost\": oops }");
        using var run = new Run();
        GameWorld.Prepare(run.World, new Content(Content.DefaultFolder));
        // A mistake does not throw here: Open returns null, and the sentence comes up in a popup
        // within the next steps.
        Assert.Null(FirstScene.Open(folder));
        run.World.Step(3);
        Assert.Matches("(?s)^There is a mistake in your settings.*settings.json:2", PopupManager.Instance.controlNotification!.txtDes.Text);
    }

    [Fact]
    public void Without_a_screen_the_game_says_so()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems always have one.");
        using var game = Run(null);
        Assert.Equal("No window can be opened: there is no screen, or DISPLAY does not lead to it.", End(game));
        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void Without_OpenGL_the_game_says_what_to_install()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }, "There is no screen.");
        var start = Program(Environment.GetEnvironmentVariable("DISPLAY"), null, []);
        // SDL loads OpenGL from the path named here; as nothing lies there, a machine with working
        // OpenGL fails like one without.
        start.Environment["SDL_OPENGL_LIBRARY"] = "/nowhere/libGL.so";
        using var game = Process.Start(start)!;
        Assert.Matches("^No window can be opened: [^\n]*OpenGL[^\n]*libgl1-mesa-dri.$", End(game));
        Assert.Equal(1, game.ExitCode);
    }

    /// <summary>
    /// Each side is cut for itself, and the title bar's 40 come off the height first. On the 1366 x
    /// 704 screen that begins at y = 24, the width stays 1280 and the height becomes 704 - 40 =
    /// 664.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1920, 1040, 1280, 720)]
    [InlineData(0, 0, 1280, 800, 1280, 720)]
    [InlineData(0, 24, 1366, 704, 1280, 664)]
    [InlineData(1920, -200, 1024, 600, 1024, 560)]
    [InlineData(0, 0, 480, 320, 480, 280)]
    public void The_window_lies_within_its_screen_with_its_title_bar(int x, int y, int width, int height, int pictureWidth, int pictureHeight)
    {
        const int titleBar = 40;
        var picture = PlayWindow.Fit(new(x, y, width, height), 1280, 720, true);
        Assert.Equal((pictureWidth, pictureHeight), (picture.Width, picture.Height));
        var (left, right) = (picture.Left - x, x + width - picture.Right);
        // The picture does not include its title bar, so the gap above is measured from 40 higher.
        // An odd remainder cannot be halved, hence the difference of 1 that is allowed.
        var (above, below) = (picture.Top - titleBar - y, y + height - picture.Bottom);
        Assert.True(left >= 0 && above >= 0 && Math.Abs(left - right) <= 1 && Math.Abs(above - below) <= 1, $"{picture}");
    }

    /// <summary>The graphics card may go away, and no part of the game is at fault.</summary>
    [Fact]
    public void A_game_that_breaks_down_saves_and_leaves_the_reason_in_its_log()
    {
        using var run = new Run();
        DataFolder.Open(folder);
        // The log is closed at the end of this block, before its text is read.
        using (new LogFile(folder, JournalLevel.Exception + 1))
        {
            // Stands for whatever saves at closing: the value is there afterwards only if Closing
            // is raised on a breakdown, too.
            Host.Closing += static () => Preferences.SetInt("played", 1);
            var told = Assert.Throws<Breakdown>(() => Launcher.PlayToTheEnd(run.World, static () => throw new InvalidOperationException("The card is gone.")));
            Assert.EndsWith("The card is gone.", told.Message);
        }
        Assert.Equal(1, Preferences.GetInt("played"));
        Assert.Contains("The card is gone.", File.ReadAllText(Path.Combine(folder, "game.log")));
    }

    /// <summary>Else its first window would be full of empty boxes, and so would the whole game for whoever clicked on one.</summary>
    [Fact]
    public void Where_no_font_has_a_languages_letters_it_says_so_and_cannot_be_chosen()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems bring their fonts.");
        var (fonts, script) = (Path.Combine(folder, "fonts.conf"), Path.Combine(folder, "first.txt"));
        // It names no font folder, which hides the system's fonts, so only letters that the game
        // brings itself can be shown.
        File.WriteAllText(fonts, "<fontconfig/>");
        File.WriteAllText(script, """
            wait languages
            expect languages/title "Language"
            expect Thai "No font for it here"
            expect Russian "Русский"
            click Thai
            expect languages/title "Language"
            """);
        var start = Program(null, null, ["--drive", script]);
        start.Environment["FONTCONFIG_FILE"] = fonts;
        // The system asks for Thai, but the title in the script must be English from the start.
        start.Environment["LC_ALL"] = "th_TH.UTF-8";
        using var game = Process.Start(start)!;
        Assert.Equal(("", 0), (End(game), game.ExitCode));
    }

    [Fact]
    public void Scripts_and_samples_leave_the_saves_alone_that_somebody_has_played()
    {
        var (played, begun, script) = (Path.Combine(folder, "played"), Path.Combine(folder, "begun"), Path.Combine(folder, "rich.txt"));
        using (var player = new Start(played))
        {
            player.Load();
            new DevTools.SamplePlayer().Enter();
        }
        File.WriteAllText(script, "run 1");
        foreach (var way in new[] { "--drive", "--show" })
        {
            var ending = way == "--drive" ? new[] { way, script } : [way, "UI/Setting", "--shot", Path.Combine(folder, "shot.png")];
            Assert.Equal(1, Launcher.Run(["--data", played, .. ending]));
            // The second round finds the folder that the first has used, so having been driven
            // does not count as having been played.
            Assert.Equal(0, Launcher.Run(["--data", begun, .. ending]));
        }
        Assert.Equal(0, Launcher.Run(["--data", played, "--drive", script], isDevelopers: true));
    }

    /// <summary>Scripts that take pictures have nothing else to go by, and a picture without its window looks like any other.</summary>
    [Theory]
    [InlineData("<Window nonsense='1'/>", "--drive", 1, "exposes no 'nonsense'")]
    [InlineData("<Window nonsense='1'/>", "--shot", 1, "exposes no 'nonsense'")]
    [InlineData("<Use of='base:UI/Setting'/>", "--drive", 0, "Warning : odd")]
    [InlineData("<Use of='base:UI/Setting'/>", "--drive", 0, "")]
    public void Whoever_looks_at_a_window_hears_of_every_fault_and_an_error_ends_the_program_in_failure(string window, string way, int code, string told)
    {
        var templates = Directory.CreateDirectory(Path.Combine(folder, "templates", "UI")).Parent!.FullName;
        File.WriteAllText(Path.Combine(templates, "UI", "Setting.xml"), window);
        var script = Path.Combine(folder, "look.txt");
        File.WriteAllText(script, "run 1");
        var (terminal, heard) = (Console.Error, new StringWriter());
        Console.SetError(TextWriter.Synchronized(heard));
        try
        {
            Assert.Equal(code, Launcher.Run(["--data", folder, "--show", "UI/Setting", way, script], () =>
            {
                Templates.Current.Overlay = templates;
                if (told.StartsWith("Warning", StringComparison.Ordinal)) World.Current.Post(static () => Log.Warning("odd"));
            }));
        }
        finally
        {
            // The console belongs to the whole test process, so later tests would lose their error
            // output without this.
            Console.SetError(terminal);
        }
        // Told once, however often the gallery asks for the window, and nothing else with it.
        Assert.Matches(told == "" ? "^$" : $"^[^\n]*{told}[^\n]*\n$", heard.ToString());
    }
}
