using System.Runtime.InteropServices;
using Tavro.Core;
using Tavro.DevTools;
using Tavro.Engine;
using Tavro.Profile;

namespace Tavro.Desktop;

/// <summary>Runs the game as its command line asks, from the first file to the last save.</summary>
public static class Launcher
{
    /// <param name="args">The command line.</param>
    /// <param name="prepare">Adds to the world before its first scene.</param>
    /// <param name="isDevelopers">It may try things on any saves.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(string[] args, Action? prepare = null, bool isDevelopers = false)
    {
        Options options;
        try
        {
            options = Options.Read(args);
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine($"{mistake.Message}\n{Options.Usage}");
            return 2;
        }
        if (options.Help)
        {
            Console.WriteLine(Options.Usage);
            return 0;
        }
        try
        {
            if (!Content.IsIn(Content.DefaultFolder))
                return Refuse($"Tavro's pictures, sounds and texts are missing. They belong into {Content.DefaultFolder}: copy the game's whole folder.");
            if (Content.FindDamage(Content.DefaultFolder) is { } part)
                return Refuse($"A part of Tavro is missing or damaged: {part}. Copy the game's whole folder again.");
            if (!isDevelopers && options is { Data: { } folder } && (options.Drive ?? options.Show) is not null) KeepFromPlayedSaves(folder);
            return Run(options, prepare);
        }
        catch (Exception failure) when (failure is NoDisplayException or StorageError or SourceError or Breakdown)
        {
            return Refuse(failure.Message);
        }

        int Refuse(string reason)
        {
            Console.Error.WriteLine(reason);
            // Who has clicked on the program has no terminal to read that in.
            if (args is [] && Environment.GetEnvironmentVariable("TERM") is null) Sdl.ShowError("Tavro", reason);
            return 1;
        }
    }

    /// <summary>Scripts and samples can give themselves anything, so they get only saves that one of them has begun.</summary>
    static void KeepFromPlayedSaves(string folder)
    {
        using var world = new World();
        DataFolder.Open(folder);
        if (Preferences.HasKey(RecordStore.ForTrials)) return;
        if (Preferences.Keys.Any())
            throw new StorageError($"The saves in {folder} belong to a player. --drive and --show take a new folder, or none, which leaves nothing behind.");
        Preferences.SetInt(RecordStore.ForTrials, 1);
    }

    static int Run(Options options, Action? prepare)
    {
        NativeHeap.ReturnWhatIsFreed();
        // Who only looks at something must not touch the player's saves.
        var borrowed = options.Data is null && (options.Show is not null || options.ByHand) ? Directory.CreateTempSubdirectory("tavro-").FullName : null;
        var folder = options.Data ?? borrowed ?? DataFolder.Usual("Tavro");
        var world = new World(options.ByHand ? new HandCalendar(DateTimeOffset.UtcNow) : null);
        IDisposable? servers = null, window = null;
        ContentWatch? watch = null;
        LogFile? log = null;
        try
        {
            var content = new Content(Content.DefaultFolder);
            GameWorld.Prepare(world, content);
            prepare?.Invoke();
            Screen.Size = new(options.Width, options.Height);
            if (options.ByHand) Web.Line = WebLine.ByHand;
            if (options.Boxes) Gallery.ShowBoxes();
            if (options.Show is null) servers = FirstScene.Open(folder);
            else DataFolder.Open(folder);
            log = BeginLog(world, content, options);
            if (options.Show is { } shown)
            {
                servers = FirstScene.FindServers(folder);
                var gallery = new Gallery(world, content, options.Player);
                if (!gallery.Show(shown == "gallery" ? "" : shown))
                {
                    Console.Error.WriteLine($"There is no '{shown}' to show; --show gallery opens what there is.");
                    return 2;
                }
                world.Step();
                watch = ContentWatch.Start(world, gallery.Reload);
            }
            if (!new Photographer(world, content, options).Work()) Play(world, content, options, out window);
            if (Host.Trouble is { } cause) throw new Breakdown($"Tavro had to stop: {cause.Message}", cause);
            // Whoever makes the game, or a script of his, has to notice; a player has nothing of it.
            return log.HasErrors && (options.ByHand || options.Show is not null) ? 1 : 0;
        }
        finally
        {
            watch?.Dispose();
            log?.Dispose();
            world.Dispose();
            servers?.Dispose();
            // Drivers of graphics cards have hung here, and nobody could have played with saves that were still open.
            window?.Dispose();
            if (borrowed is not null) Directory.Delete(borrowed, true);
        }
    }

    /// <summary>From here on a failure is written down, and the rest of the game goes on.</summary>
    static LogFile BeginLog(World world, Content content, Options options)
    {
        // Warnings are for who makes the game; a player's are only kept in the log.
        var log = new LogFile(options.ByHand ? null : DataFolder.Path, options.ByHand || options.Show is not null ? JournalLevel.Warning : JournalLevel.Error);
        Failures.Reported = static failure => Journal.Write(failure);
        // Pages are read on threads that belong to no world.
        content.Report = fault => world.Post(() => Journal.Write(JournalLevel.Error, fault));
        return log;
    }

    /// <summary>In a window, until the player has enough.</summary>
    static void Play(World world, Content content, Options options, out IDisposable opened)
    {
        using var sound = SoundDevice.Open(SoundMixer.Current);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
        using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit);
        var window = NoDisplayException.Guard(() => new PlayWindow(world, content, options));
        opened = window;
        NoDisplayException.ThrowIfUnseen();
        window.FirstShown += FirstScene.Precompile;
        PlayToTheEnd(world, window.Run);

        void Quit(PosixSignalContext signal)
        {
            // The world ends itself after its running step, so nothing is left half saved.
            signal.Cancel = true;
            world.Post(Host.Quit);
        }
    }

    /// <summary>
    /// Ends in good order even if the window breaks down: left to itself, the runtime would end the program on the spot, with no line
    /// in the log.
    /// </summary>
    internal static void PlayToTheEnd(World world, Action play)
    {
        try
        {
            play();
        }
        catch (Exception cause)
        {
            world.Enter();
            Journal.Write(cause);
            throw new Breakdown($"Tavro had to stop, and has saved what was played. {cause.Message}", cause);
        }
        finally
        {
            world.Enter();
            Host.Close();
        }
    }
}

/// <summary>Why the game cannot go on, in words for the player.</summary>
sealed class Breakdown(string message, Exception cause) : Exception(message, cause);
