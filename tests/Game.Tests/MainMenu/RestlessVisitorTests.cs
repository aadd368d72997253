using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Somebody who has got far touches whatever there is, in menus and battles, while the server answers, dawdles or is gone.</summary>
public sealed class RestlessVisitorTests
{
    const int Touches = 25;

    static readonly Key[] keys = [Key.Escape, Key.A, Key.D, Key.J, Key.J, Key.K, Key.L, Key.D1, Key.D2, Key.D3, Key.D4];

    /// <summary>More numbers play more games: try a hundred after building a screen.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Nothing_that_is_touched_breaks_the_game(int seed)
    {
        var player = new SamplePlayer(Hero: seed % 5, Level: 60);
        using var game = new SampleGame(player, ownContent: true);
        var (random, done, wrong) = (new Random(seed), new List<string>(), new List<string>());
        var gallery = new Gallery(game.World, game.OwnContent, player);
        var places = gallery.Exhibits.Where(static exhibit => exhibit.Play is not null && !IsStaged(exhibit.Name)).ToArray();
        random.Shuffle(places);
        Failures.Reported = failure => game.Faults.Add(failure.ToString());
        foreach (var place in places.Take(places.Length / 3))
        {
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
                done.Add(random.Next(4) == 0 ? Press(game.World, random) : Touch(game.World, random));
            }
            if (game.Faults.Count > 0)
                wrong.Add($"{string.Join('\n', game.Faults.Distinct().Take(3))}\n  after {string.Join(", ", done.TakeLast(Touches + 1))}");
            game.Faults.Clear();
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>Samples that go on arranging their battle after a while, whoever has left it by then.</summary>
    static bool IsStaged(string name) => name.StartsWith("UI/GamePlay/", StringComparison.Ordinal) || name.EndsWith("/Crowd", StringComparison.Ordinal);

    static string Press(World world, Random random)
    {
        var key = keys[random.Next(keys.Length)];
        Input.Current.Press(key);
        world.Step(random.Next(1, 20));
        Input.Current.Release(key);
        return $"{key}";
    }

    static string Touch(World world, Random random)
    {
        var buttons = world.Scene.GetAll<Button>().Concat(world.Kept.GetAll<Button>()).Where(static button => button.Object.ActiveInTree).ToList();
        if (buttons.Count == 0) return "nothing";
        var touched = buttons[random.Next(buttons.Count)].Object;
        Input.Current.Press(Drive.PlaceOf(touched));
        world.Step(random.Next(1, 7));
        Input.Current.Release();
        return $"{touched.Parent?.Name}/{touched.Name}";
    }
}
