/*
 * Measures memory, opening times of windows, frame times and the screens filled in battles on a
 * scripted walk through the game, and hands them on as benchmark rows. Rows starts the program
 * anew for each picture height and reads what that child prints. Tour sets up world, server and
 * renderer, and Go leads from the title through heroes and windows to the battles. On the way
 * Open, Fight and Watch put their samples into shared lists. At the end Tell prints the worst
 * sample of each list, in the form that Rows takes apart.
 */
using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Tavro.Desktop;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>
/// Goes through everything as a player would, with the game's server and a picture of every step: title, heroes, each window, a battle in every place.
/// Each size has a process of its own, since the memory is what the system counts for it.
/// </summary>
sealed class TourBench(World world, Renderer renderer, RenderTarget2D target)
{
    public const string Alone = "--tour";

    /// <summary>
    /// Each sample carries its place, so that Tell can name where the worst one was taken. Memory
    /// is in whole megabytes, filled in screens per picture, the other three in milliseconds.
    /// </summary>
    readonly List<(string What, double Value)> memory = [], openings = [], wholes = [], halts = [], filled = [];
    readonly Texture2D pixel = new(target.GraphicsDevice, 1, 1);
    readonly int[] black = [0];

    /// <summary>With TELL=1 every stop says what it holds, for whoever looks for the megabytes.</summary>
    readonly bool tells = Environment.GetEnvironmentVariable("TELL") is not null;

    /// <summary>
    /// Rows come lazily, and the second child starts only after the first has ended, so the two
    /// sizes do not disturb each other's times.
    /// </summary>
    public static IEnumerable<Row> Rows()
    {
        foreach (var lines in (int[])[720, 1080])
        {
            // A line has to split at its tabs into exactly three parts; the end of the output, or
            // a line of another shape, ends the reading. In the child, standard output therefore
            // belongs to Tell, and what TELL asks for goes to the error stream.
            using var tour = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Alone, $"{lines}"]) { RedirectStandardOutput = true })!;
            while (tour.StandardOutput.ReadLine()?.Split('\t') is [var what, var measured, var budget]) yield return new Row(what, measured, budget);
            tour.WaitForExit();
            // The output also ends when the child breaks down midway; only the exit code tells
            // that from a finished tour.
            if (tour.ExitCode != 0) throw new InvalidOperationException($"The tour at {lines} lines did not come to its end.");
        }
    }

    public static void Tour(int lines) => Darkroom.Only.Do(device =>
    {
        NativeHeap.ReturnWhatIsFreed();
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        // The saves lie in the folder, so it is deleted only after this block has disposed of
        // renderer, server and world, in that order.
        using (var world = new World(new HandCalendar(DateTimeOffset.UtcNow)))
        {
            var content = new Content(Content.DefaultFolder);
            GameWorld.Prepare(world, content);
            (Screen.Size, Web.Line) = (new(lines * 16 / 9, lines), WebLine.Open);
            using var server = FirstScene.Open(folder.FullName);
            using var renderer = new Renderer(device, content);
            // Whole numbers suffice for the width: 720 lines give 1280 columns, 1080 give 1920.
            using var target = new RenderTarget2D(device, lines * 16 / 9, lines);
            device.SetRenderTarget(target);
            FirstScene.Precompile();
            new TourBench(world, renderer, target).Go(lines);
            // Unbound first, since the end of the block disposes of the target.
            device.SetRenderTarget(null);
        }
        folder.Delete(true);
    });

    void Go(int lines)
    {
        var player = new SamplePlayer(Level: 60);
        player.Enter();
        Watch("title", 180);
        Load(NameScene.SelectCharacter);
        var drive = new Drive(world);
        SelectCharacterManager.Instance!.ShowCreate();
        Watch("a new hero", 60);
        foreach (var hero in (string[])["Brunna", "Pip", "Sylas", "Ondine"])
        {
            drive.Play("tour", $"click \"{hero}\"");
            // The click has been played by now; of the 45 frames after it only the longest counts.
            halts.Add((hero, Watch(hero, 45)));
        }
        player.Enter();
        Load(NameScene.mainMenu);
        foreach (var window in Enum.GetValues<TypeWindowInMainMenu>().Where(PanelController.HasTemplate)) Open(window);
        // Templates count maps from 0, the rows from 1. The first number without a template ends
        // the loop, so a gap would leave out all maps behind it.
        for (var map = 0; Templates.Current.Has($"Map/PVE/Map{map}"); map++)
        {
            BattleSamples.Stage(map, UtilityGame.MAX_STAGE_ID);
            Fight($"map {map + 1}", NameScene.gameplayPVEMode, drive);
        }
        EndlessSamples.Survival();
        Fight("survival", NameScene.gameplayServivalMode, drive);
        EndlessSamples.Trick();
        Fight("trick mode", NameScene.gameplayTrickGameMode, drive);
        ArenaSamples.Arena();
        Fight("arena", NameScene.gameplayPVPMode, drive);
        Load(NameScene.mainMenu);

        Tell($"{lines}p: most memory on a tour of everything", memory, "0 MB", lines == 720 ? "400 MB" : "550 MB");
        Tell($"{lines}p: slowest of {openings.Count} windows at its first opening", openings, "0 ms", "100 ms");
        Tell($"{lines}p: the same until its last picture has come", wholes, "0 ms", "200 ms, while it swings open");
        Tell($"{lines}p: longest frame at a change of hero", halts, "0 ms", "33 ms");
        Tell($"{lines}p: screens filled in a battle, worst place", filled, "0.0", "2.5");
    }

    void Open(TypeWindowInMainMenu window)
    {
        // The arena is opened when its board has come.
        if (window == TypeWindowInMainMenu.PVPMainMenu) AwaitBoard();
        // One clock runs through both measurements. It includes Show, which the result of Frame
        // leaves out.
        var time = Stopwatch.StartNew();
        SampleMenu.Windows.OpenPopupAndKeepParent(window);
        // The ladder shows nothing before its group has come.
        if (SampleMenu.Windows.GetControllerUI(window) is ControlUILadder ladder) ladder.FillDataGroup(ErrorCode.Success, GroupOfBots());
        Frame();
        openings.Add(($"{window}", time.Elapsed.TotalMilliseconds));
        // The first picture is drawn already, hence 1. If nothing is missing from it, the loop
        // does not run and both times are nearly equal.
        var (pictures, drawing) = (1, 0d);
        for (; !renderer.IsComplete; pictures++) drawing += Frame();
        wholes.Add(($"{window}", time.Elapsed.TotalMilliseconds));
        if (tells)
            Console.Error.WriteLine($"{window}: opened in {openings[^1].Value:0} ms, its last picture, number {pictures}, after {wholes[^1].Value:0} ms, "
                                    + $"{drawing:0} of them before the card's part");
        Watch($"{window}", 45);
        SampleMenu.Windows.CloseToNonePopup();
        Watch($"{window}", 20);
    }

    void AwaitBoard()
    {
        var hasCome = false;
        // The callback only raises the flag; the loop below keeps the world stepping and drawing
        // until then.
        ServerManager.Instance!.GetLeaderBoard(DataPlayer.GetPVPId(), (_, _) => hasCome = true);
        while (!hasCome) Watch("the arena's board", 1);
    }

    static AllDataGroupMem GroupOfBots() => ServerManager.Instance!.ModuleLadder.AddBotData(
        new() { lbid = [.. Enumerable.Range(0, 50).Select(static number => $"bot-{number}")] }, 1, 0, GameManager.Instance.GetDataPlayerInGamePlay());

    void Fight(string place, NameScene scene, Drive drive)
    {
        Load(scene);
        var screens = new List<float>();
        // Every step has its picture, as in a window, since a page goes by the pictures that did without it.
        world.FrameEnded += Draw;
        drive.Play("tour", "fight 20");
        // Watch draws through Frame, so with Draw still hooked its pictures would be drawn twice.
        world.FrameEnded -= Draw;
        // Average throws on an empty list, so the script must have ended at least one frame.
        filled.Add((place, screens.Average()));
        if (tells) Console.Error.WriteLine($"{place}: {screens.Min():0.0} screens at least, {screens.Average():0.00} on average");
        Watch(place, 10);

        void Draw()
        {
            renderer.Draw(world);
            screens.Add(renderer.Filled);
            Show();
            if (screens.Count % 10 == 0) memory.Add((place, Environment.WorkingSet >> 20));
        }
    }

    void Load(NameScene scene)
    {
        // Two maps in a row use the same scene name. Waiting for the loading scene first keeps the
        // old battle from being taken for the new one.
        SceneManager.Instance.LoadScence(scene, true);
        while (world.Scene.Name != nameof(NameScene.loadingScene)) Watch("loading", 1);
        while (world.Scene.Name != $"{scene}") Watch($"loading {scene}", 1);
        Watch($"{scene}", 60);
    }

    /// <returns>The longest of these frames, in milliseconds.</returns>
    double Watch(string what, int frames)
    {
        var longest = 0d;
        for (var frame = 0; frame < frames; frame++)
        {
            longest = Math.Max(longest, Frame());
            // Samples fall on frames 0, 10, 20 and so on: 45 frames give five, and a wait of one
            // frame still gives one.
            if (frame % 10 == 0) memory.Add((what, Environment.WorkingSet >> 20));
        }
        if (tells && frames > 4)
            Console.Error.WriteLine($"{what}: {Environment.WorkingSet >> 20} MB, of them pages {renderer.PageBytes >> 20} and objects "
                                    + $"{GC.GetGCMemoryInfo().TotalCommittedBytes >> 20}; {longest:0} ms; {renderer.Filled:0.0} screens");
        return longest;
    }

    double Frame()
    {
        var start = Stopwatch.GetTimestamp();
        world.Step();
        renderer.Draw(world);
        // Taken before Show, so that it covers the step and the draw but not the wait for the
        // card.
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Show();
        return time;
    }

    /// <summary>As in a window: the card finishes this picture, and only then lets go of the pages that were dropped.</summary>
    void Show()
    {
        pixel.SetData(black);
        target.GraphicsDevice.SetRenderTarget(null);
        // Present shows the back buffer, so the target is set aside for it and bound again for the
        // next picture.
        target.GraphicsDevice.Present();
        target.GraphicsDevice.SetRenderTarget(target);
    }

    static void Tell(string what, List<(string What, double Value)> all, string form, string budget)
    {
        // MaxBy throws on an empty list, so each list needs a sample by now; among equals the
        // first wins. The middle part then reads like "312 MB (map 3)".
        var (where, value) = all.MaxBy(static one => one.Value);
        Console.WriteLine($"{what}\t{value.ToString(form)} ({where})\t{budget}");
    }
}
