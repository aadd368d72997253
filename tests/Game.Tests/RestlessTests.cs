/*
 * Plays the game with seeded random input and fails when a fault has been collected. The first
 * test starts it five times on one folder, the second drives a sample player through menu windows,
 * and the third visits places of the gallery. All three leave the input to Touch, which acts on
 * the world and returns a label for what it did. The labels pile up in a list, so that a failed
 * assertion can name the last steps. Each loop also ends once Host.QuitAsked is set, since a touch
 * may reach something that quits.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Somebody who touches whatever there is, in any order and at any moment, and comes back after leaving.</summary>
public sealed class RestlessTests : IDisposable
{
    /// <summary>In each place that the gallery shows.</summary>
    const int Touches = 25;

    /// <summary>
    /// J stands here twice, so it is drawn in two of ten cases and the other keys in one.
    /// </summary>
    static readonly Key[] keys = [Key.A, Key.D, Key.J, Key.J, Key.K, Key.L, Key.D1, Key.D2, Key.D3, Key.D4];

    /// <summary>
    /// xUnit builds a new instance for each test case, so no two cases share a folder.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("tavro-restless-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>More numbers play more games: try a hundred after building a screen.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void No_order_of_touches_breaks_the_game(int seed)
    {
        var random = new Random(seed);
        var done = new List<string>();
        // The game is disposed at the end of each pass, and the next one opens the same folder.
        // Starts two to five thus meet whatever the start before has left there.
        for (var start = 0; start < 5; start++)
        {
            using var game = new Start(folder);
            done.Add("start");
            for (var turn = 0; turn < 100 && !Host.QuitAsked; turn++)
            {
                done.Add(Touch(game.World, random));
                game.World.Step(random.Next(1, 40));
                // Checked after every turn, so the first fault ends the test and the twelve labels
                // lead right up to it.
                Assert.True(game.Faults.Count == 0, $"{string.Join('\n', game.Faults)}\nafter {string.Join(", ", done.TakeLast(12))}");
            }
        }
    }

    /// <summary>A veteran, to whom every window is open, with the server on, off or silent.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void Nor_does_one_who_has_come_far(int seed)
    {
        var random = new Random(seed);
        var done = new List<string>();
        // Seeds 1 to 3 choose heroes 1 to 3.
        using var game = new SampleGame(new SamplePlayer(seed % 5, Level: 120));
        game.World.Run(1);
        JoinCheck.TakeName("Marlow");
        SamplePlayer.AllowOffers();
        // Three windows show what was chosen in the one before them.
        var windows = Enum.GetValues<TypeWindowInMainMenu>().Where(PanelController.HasTemplate)
            .Except([TypeWindowInMainMenu.InvestmentChoose, TypeWindowInMainMenu.InvestmentDaily, TypeWindowInMainMenu.SkinEquip]).ToArray();
        // Seed 1 gets a silent server, 2 one answered by hand and 3 a dead one.
        Web.Line = (seed % 3) switch { 0 => WebLine.Dead, 1 => WebLine.Silent, _ => WebLine.ByHand };
        for (var turn = 0; turn < 300 && !Host.QuitAsked; turn++)
        {
            var window = windows[random.Next(windows.Length)];
            // About one turn in twelve opens a window directly, but only if the main menu is there
            // with its popups closed. Otherwise the turn is an ordinary touch.
            if (random.Next(12) == 0 && SceneMainMenu.controls is { controlsUI: { IsAllPopupClose: true } menu })
            {
                menu.TryOpen(window);
                done.Add($"open {window}");
            }
            else done.Add(Touch(game.World, random));
            game.World.Step(random.Next(1, 40));
            Assert.True(game.Faults.Count == 0, $"{string.Join('\n', game.Faults)}\nafter {string.Join(", ", done.TakeLast(12))}");
        }
        // However it stands by then, nothing is locked: touches lead back to the menu.
        for (var tries = 0; tries < 800 && !Host.QuitAsked && !IsFree(); tries++)
        {
            done.Add(Touch(game.World, random));
            game.World.Run(.7);
        }
        // When all 800 tries were in vain, the labels of interest lie before them. With 300 turns
        // and 800 tries, the last 812 of 1100 begin at label 289, and twelve of those are labels
        // 289 to 300, the end of the random play.
        Assert.True(IsFree() || Host.QuitAsked, $"Stuck after {string.Join(", ", done.TakeLast(812).Take(12))}");

        // Free means the character selection, or a main menu where neither the menu nor the popup
        // manager has a popup open.
        static bool IsFree() => SceneManager.Instance.CurrentScene == NameScene.SelectCharacter
            || SceneMainMenu.controls is { controlsUI.IsAllPopupClose: true } && PopupManager.Instance.IsAllPopupClose;
    }

    /// <summary>Menus and battles of all kinds, while the server answers, dawdles or is gone.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Nor_does_anything_that_the_gallery_shows(int seed)
    {
        var player = new SamplePlayer(Hero: seed % 5, Level: 60);
        using var game = new SampleGame(player, ownContent: true);
        var (random, done, wrong) = (new Random(seed), new List<string>(), new List<string>());
        var gallery = new Gallery(game.World, game.OwnContent, player);
        var places = gallery.Exhibits.Where(static exhibit => exhibit.Play is not null && !IsStaged(exhibit.Name)).ToArray();
        // The shuffle uses the seeded random, so a seed repeats its choice of places, and another
        // seed can reach others.
        random.Shuffle(places);
        // Reported failures join the faults of the game, so the one check per place covers both.
        Failures.Reported = failure => game.Faults.Add(failure.ToString());
        foreach (var place in places.Take(places.Length / 3))
        {
            // Of four equal cases, 0 is a dead server, 1 answers late, and 2 and 3 answer
            // normally.
            var server = random.Next(4);
            Web.Line = server == 0 ? WebLine.Dead : WebLine.ByHand;
            Web.Mischief = server == 1 ? static (_, reply) => (reply, 4) : null;
            done.Add($"at {place.Name}, {Web.Line}{(Web.Mischief is null ? "" : " but late")}");
            // A question that is just coming belongs to the place that is left.
            game.World.Step(30);
            PopupManager.Instance.CloseAllPopups();
            gallery.Show(place.Name);
            for (var touch = 0; touch < Touches && !Host.QuitAsked; touch++)
            {
                game.World.Step(random.Next(1, 60));
                done.Add(Touch(game.World, random));
            }
            // Faults are looked at once per place, not per touch. The labels taken are the 25
            // touches and the "at" line before them.
            if (game.Faults.Count > 0)
                wrong.Add($"{string.Join('\n', game.Faults.Distinct().Take(3))}\n  after {string.Join(", ", done.TakeLast(Touches + 1))}");
            // Without this, the faults of one place would be charged to all that follow.
            game.Faults.Clear();
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Samples that go on arranging their battle after a while, whoever has left it by then.</summary>
    static bool IsStaged(string name) => name.StartsWith("UI/GamePlay/", StringComparison.Ordinal) || name.EndsWith("/Crowd", StringComparison.Ordinal);

    /// <summary>
    /// Of twenty equal draws one is Escape, one types a name, three press a key from the list, and
    /// the other fifteen touch a button. The world steps between press and release, so that the
    /// game gets to see the key or finger held down.
    /// </summary>
    static string Touch(World world, Random random)
    {
        switch (random.Next(20))
        {
            case 0:
                Input.Current.Press(Key.Escape);
                world.Step();
                Input.Current.Release(Key.Escape);
                return "Escape";
            case 1:
                Input.Current.Type("Marlow");
                return "Marlow";
            case 2 or 3 or 4:
                var key = keys[random.Next(keys.Length)];
                Input.Current.Press(key);
                world.Step(random.Next(1, 20));
                Input.Current.Release(key);
                return $"{key}";
        }
        // Buttons are gathered from the scene and from the kept objects, and hidden ones are left
        // out because a player could not touch them either.
        var buttons = world.Scene.GetAll<Button>().Concat(world.Kept.GetAll<Button>()).Where(static button => button.Object.ActiveInTree).ToList();
        if (buttons.Count == 0) return "nothing";
        var touched = buttons[random.Next(buttons.Count)].Object;
        Input.Current.Press(Drive.PlaceOf(touched));
        world.Step(random.Next(1, 7));
        Input.Current.Release();
        return $"{touched.Parent?.Name}/{touched.Name}";
    }
}
