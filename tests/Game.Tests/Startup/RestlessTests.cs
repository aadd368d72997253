/*
 * Plays the game with random touches and fails as soon as a fault is recorded, naming the last
 * twelve actions. A seed fixes the choices, so a failing case can be repeated. Touch does one
 * action and returns its name for the list; the tests then let the world run on for a random
 * number of steps before the next. One test starts five games in turn over one folder, the other
 * plays a single advanced player and also checks that the menu can be reached again.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Somebody who touches whatever there is, in any order and at any moment, and comes back after leaving.</summary>
public sealed class RestlessTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavro-restless-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>More numbers play more games: try a hundred after building a screen.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void No_order_of_touches_breaks_the_game(int seed)
    {
        var random = new Random(seed);
        var done = new List<string>();
        // The folder outlives each game, so a later start finds what the earlier ones saved there.
        // The list of actions runs on across the starts as well.
        for (var start = 0; start < 5; start++)
        {
            using var game = new Start(folder);
            done.Add("start");
            for (var turn = 0; turn < 100 && !Host.QuitAsked; turn++)
            {
                done.Add(Touch(game.World, random));
                game.World.Step(random.Next(1, 40));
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
        using var game = new SampleGame(new SamplePlayer(seed % 5, Level: 120));
        game.World.Run(1);
        JoinCheck.TakeName("Marlow");
        SamplePlayer.AllowOffers();
        // Three windows show what was chosen in the one before them.
        var windows = Enum.GetValues<TypeWindowInMainMenu>().Where(PanelController.HasTemplate)
            .Except([TypeWindowInMainMenu.InvestmentChoose, TypeWindowInMainMenu.InvestmentDaily, TypeWindowInMainMenu.SkinEquip]).ToArray();
        // Seed 3 gives a dead line, 1 a silent one and 2 one that is worked by hand, so the three
        // cases cover all three.
        Web.Line = (seed % 3) switch { 0 => WebLine.Dead, 1 => WebLine.Silent, _ => WebLine.ByHand };
        for (var turn = 0; turn < 300 && !Host.QuitAsked; turn++)
        {
            var window = windows[random.Next(windows.Length)];
            // About one turn in twelve opens a window directly, and only from a menu with nothing
            // open over it; otherwise the turn is an ordinary touch.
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
        for (var tries = 0; tries < 250 && !Host.QuitAsked && !IsFree(); tries++)
        {
            done.Add(Touch(game.World, random));
            game.World.Run(.7);
        }
        // The loop above adds up to 250 touches, so the first 12 of the last 262 are those that
        // came just before a full round of attempts: the ones that led into the dead end.
        Assert.True(IsFree() || Host.QuitAsked, $"Stuck after {string.Join(", ", done.TakeLast(262).Take(12))}");

        static bool IsFree() => SceneManager.Instance.CurrentScene == NameScene.SelectCharacter
            || SceneMainMenu.controls is { controlsUI.IsAllPopupClose: true } && PopupManager.Instance.IsAllPopupClose;
    }

    static string Touch(World world, Random random)
    {
        // Of twenty numbers, 0 presses Escape and 1 types a name; the other eighteen touch a
        // button.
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
        }
        var buttons = world.Scene.GetAll<Button>().Concat(world.Kept.GetAll<Button>()).Where(static button => button.Object.ActiveInTree).ToList();
        if (buttons.Count == 0) return "nothing";
        var touched = buttons[random.Next(buttons.Count)].Object;
        // The press goes to the button's place on the screen, not to the button itself, and is
        // held for one to six steps before the release.
        Input.Current.Press(Drive.PlaceOf(touched));
        world.Step(random.Next(1, 7));
        Input.Current.Release();
        return $"{touched.Parent?.Name}/{touched.Name}";
    }
}
