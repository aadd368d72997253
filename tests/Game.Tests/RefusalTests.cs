using System.Numerics;
using System.Text.RegularExpressions;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Every button of every window, pressed by somebody who lacks something. It does what it says, is grey, or says why not.</summary>
public sealed partial class RefusalTests
{
    /// <summary>Steps until a window stands open; in which what moves by itself is told apart; and until a button must have answered.</summary>
    const int Opening = 90, Watching = 60, Answering = 105;

    /// <summary>What is chosen already is not chosen anew, a hero only nods, and a draw in the gallery shows the same prize again.</summary>
    static readonly string[] quiet =
    [
        "Collection/*/skill1", "EventLevelChallenges/*/hero0", "Ladder/*/member", "MapRequest/*/normal/button", "NoelEvent/*/tabSummary",
        "PremiumUser/*/lantern2", "ShowOneItem/*/spin1", "SkinEquip/*/btnInfo", "Skill/*/node0", "Shop/*/try", "SelectCharacter/*/row",
        "SelectCharacter/*/hero",
    ];

    /// <summary>Grey without a word: what is chosen, ticked off or at its least, and what waits until all prizes lie open.</summary>
    static readonly string[] obvious =
    [
        "ArenaMode/*/ladderMode", "BlackMarket/*/buttonItem", "BuyTurn/*/dec", "BuyTurnRaid/*/dec", "Event/*/step0", "Event/*/step1", "Event/*/step2",
        "Mode/*/survivalMode", "ShowTenItems/*/claim", "ShowTenItems/*/spin1", "ShowTenItems/*/spin10",
    ];

    readonly HashSet<string> pressed = [];
    readonly SortedSet<string> mute = [];

    public enum Lack { Money, Room, Server }

    [Theory, InlineData(Lack.Money), InlineData(Lack.Room), InlineData(Lack.Server)]
    public void No_button_refuses_without_a_word(Lack lack)
    {
        var player = new SamplePlayer();
        using var game = new SampleGame(player, ownContent: true);
        var gallery = new Gallery(game.World, game.OwnContent, player);
        List<string> silent = [];
        var windows = gallery.Exhibits.Where(static exhibit => exhibit is { Play: not null, Name: var name }
            && (name.StartsWith("UI/") || name.StartsWith("Workshop/")) && !name.StartsWith("UI/GamePlay/"));
        var places = windows.Select<Exhibit, Action>(window => () => gallery.Show(window.Name));
        foreach (var open in places.Append(static () => SceneManager.Open(NameScene.SelectCharacter)))
            while (true)
            {
                PopupManager.Instance.CloseAllPopups();
                Web.Line = WebLine.ByHand;
                open();
                TakeAway(lack);
                game.World.Step(Opening);
                if (lack == Lack.Server) Web.Line = WebLine.Dead;
                mute.UnionWith(All<Button>(game.World).Where(IsMute).Select(static button => Places().Replace(PathOf(button.Object), "/")));
                if (!PressUntilAnswered(game.World, silent)) break;
            }
        Assert.Empty(game.Faults);
        Assert.True(mute.Count == 0, $"Grey without a reason:\n{string.Join('\n', mute)}");
        Assert.True(pressed.Count > 300 && silent.Count == 0, $"{pressed.Count} pressed, without an answer:\n{string.Join('\n', silent)}");
    }

    static void TakeAway(Lack lack)
    {
        if (lack == Lack.Money)
            foreach (var currency in Enum.GetValues<TypeResourcesValue>())
                Visit.SetCurrency(currency, 0);
        if (lack != Lack.Room) return;
        var bag = GameManager.Instance.dataPlayerCreated.Inventory;
        foreach (var (kind, count) in new[] { (TypeResources.Recipes, 1), (TypeResources.Accessory, 1), (TypeResources.KeyItem, 100) })
            while (!bag.IsFullSlot(kind)) ResourcesUtil.Instance.AddResource(kind, 0, count, false);
    }

    /// <returns>False if no new button is left. After an answer the window has to be opened anew.</returns>
    bool PressUntilAnswered(World world, List<string> silent)
    {
        var before = Look(world);
        HashSet<string> restless = [];
        for (var step = 0; step < Watching; step += 20)
        {
            world.Step(20);
            restless.UnionWith(Look(world).Except(before).Concat(before.Except(Look(world))).Select(static part => part.Key));
        }
        while (All<Button>(world).Find(IsNew) is { } button)
        {
            before = Look(world);
            var words = before.Select(static part => part.Value.Text).ToHashSet();
            Input.Current.Press(Drive.PlaceOf(button.Object));
            world.Step(6);
            Input.Current.Release();
            for (var step = 0; step < Answering; step += 15)
            {
                world.Step(15);
                // Words are an answer also if they go again, but not those that only ask for patience.
                var isAnswered = !button.Object.ActiveInTree
                    || Look(world).Any(part => part.Value.Text.Length > 1 && !words.Contains(part.Value.Text) && !IsNoise(part.Key));
                if (isAnswered) return true;
            }
            var after = Look(world);
            if (after.Except(before).Concat(before.Except(after)).Any(part => !IsNoise(part.Key))) return true;
            silent.Add(PathOf(button.Object));
        }
        return false;

        bool IsNoise(string path) => restless.Contains(path) || path.Contains("waiting", StringComparison.Ordinal);
    }

    static bool IsMute(Button button) => button is { Usable: false, WhyNot: null, Object.ActiveInTree: true }
        && button.OffImage?.Name.EndsWith("-chosen", StringComparison.Ordinal) != true && IsInReach(button) && !IsAmong(obvious, button);

    static bool IsInReach(Button button) => Pointing.Current?.Find<IPressTarget>(Drive.PlaceOf(button.Object), out _)?.Object == button.Object;

    static bool IsAmong(string[] known, Button button) => Array.Exists(known, one => one.Split("/*/") is [var window, var end]
        && PathOf(button.Object) is var path
        && $"/{path}".Contains($"/{window}/", StringComparison.Ordinal) && path.EndsWith($"/{end}", StringComparison.Ordinal));

    /// <summary>Whoever has pressed one cell of a list knows the others.</summary>
    bool IsNew(Button button) => button is { Usable: true, Object.ActiveInTree: true }
        && IsInReach(button) && !IsAmong(quiet, button)
        && pressed.Add(Places().Replace(PathOf(button.Object), "/"));

    [GeneratedRegex("/(first|second|third|fourth)/")]
    private static partial Regex Places();

    static string PathOf(SceneObject thing) => thing.Parent is { } parent ? $"{PathOf(parent)}/{thing.Name}" : thing.Name;

    static List<T> All<T>(World world) where T : class => [.. world.Scene.GetAll<T>(), .. world.Kept.GetAll<T>()];

    /// <summary>All that can be seen, by its place in the tree.</summary>
    static Dictionary<string, (string Text, SpriteImage? Image, float Alpha, Vector2 Place, bool IsOn)> Look(World world)
    {
        Dictionary<string, (string, SpriteImage?, float, Vector2, bool)> seen = [];
        Add(world.Scene, "");
        Add(world.Kept, "");
        return seen;

        void Add(SceneObject thing, string path)
        {
            if (!thing.Active) return;
            path += $"/{thing.Index}-{thing.Name}";
            seen[path] = (thing.Get<Label>()?.Text ?? "", thing.Get<Sprite>()?.Image, MathF.Round(thing.Get<Widget>()?.Alpha ?? 0, 1),
                Vector2.Round(thing.LocalPosition.AsVector2()), thing.Get<Toggle>()?.On ?? thing.Get<Button>()?.Usable ?? false);
            foreach (var child in thing.Children) Add(child, path);
        }
    }
}
