using static Tavro.Core.TypeResources;

namespace Tavro.Tests;

/// <summary>What the tests of the bench, the altar and the chests ask of the sample player.</summary>
static class WorkshopGame
{
    public static ResourcesUtil Owned => ResourcesUtil.Instance;
    public static DataCreatePlayer Player => GameManager.Instance.dataPlayerCreated;
    public static AccessoriesData Catalogue => ObjectDataManager.Instance.accessoriesData;
    public static TypeWindowInMainMenu Front => Visit.Window;

    public static RecipeData Boot => AccessoriesHelper.GetRecipesData(6);

    /// <summary>
    /// The sample player with an empty bag, 10,000 gold and 500 soul. The Old Boot, number 6, is basic and here asks for 2 Oak Resin, 3 Moss Wool and 100 gold;
    /// it quickens by 15%, and by 3% more with each level.
    /// </summary>
    public static SampleGame Begin()
    {
        var game = new SampleGame();
        game.Play("run .5");
        (Boot.craftPriceGold, Boot.materialsRequired) = (100, [new("0:2"), new("1:3")]);
        var quick = Growth.GrantOf(6);
        quick.valuePerLevel = [.. Enumerable.Range(0, 11).Select(static level => .15f + .03f * level)];
        Player.Inventory.accessories.Clear();
        game.Play($"take Gold {Owned.GetResourceGold() - 10_000}; take Soul {Owned.GetResourceSoul() - 500}");
        return game;
    }

    /// <summary>Everything that work may take or give, as "gold 10000, soul 500, Accessory 6+2, Materials 0x3".</summary>
    public static string Goods() => Goods(Player.Inventory);

    static string Goods(Inventory bag)
    {
        return string.Join(", ",
        [
            $"gold {Amount(TypeResourcesValue.Gold)}", $"soul {Amount(TypeResourcesValue.Soul)}",
            .. Of(Accessory, bag.accessories), .. Of(Recipes, bag.recipes), .. Of(Materials, bag.materials),
            .. Of(Cards, bag.cards), .. Of(Crystals, bag.crystals), .. Of(KeyItem, bag.keyItem),
        ]);

        long Amount(TypeResourcesValue currency) => bag.resources.Find(held => held.idItem == (int)currency)!.value;

        static IEnumerable<string> Of(TypeResources kind, IEnumerable<ItemAccessories> items) =>
            items.Select(item => $"{kind} {item.idItem}{(item.IsCanStack ? $"x{item.count}" : item.level > 0 ? $"+{item.level}" : "")}").Order();
    }

    /// <summary>
    /// Plays a trade and cuts the game off in the middle of its show. Nothing was saved before the trade's last step, every frame's
    /// save held the goods of before or of after, and the next start has those of after, which are handed back.
    /// </summary>
    public static string CutOff(this SampleGame game, string trade)
    {
        GameManager.Instance.SaveDataToLocal();
        var (before, watch) = (Goods(), game.Add<SaveWatch>());
        game.Play($"{trade}; run .5");
        var after = Goods();
        Assert.Equal([before], watch.WhenTold.Distinct());
        Assert.Equal([before, after], watch.InFrames.Distinct());
        Assert.Empty(game.Faults);
        using var next = game.Restart();
        Assert.Equal(after, Goods());
        return after;
    }

    sealed class SaveWatch : Component
    {
        public readonly List<string> WhenTold = [], InFrames = [];

        static string Saved => Goods(RecordStore.LoadDataCreatePlayer()!.Inventory);

        protected override void OnWake()
        {
            EventID[] steps = [EventID.ChangeGold, EventID.ChangeSoul, EventID.OpenChest, EventID.UpdateQuestProcess, EventID.ChangeAccessoryEquipped];
            foreach (var step in steps) this.RegisterListener(step, (_, _) => WhenTold.Add(Saved));
        }

        protected override void OnFrame() => InFrames.Add(Saved);
    }

    /// <summary>Clicks the cell, among those that are seen, that the test means.</summary>
    public static void Click<TCell>(this Start game, Func<TCell, bool> isMeant) where TCell : Component
    {
        game.Play("run .4");
        var cell = game.World.Scene.GetAll<TCell>().First(isMeant).Object;
        var name = cell.Name;
        cell.Name = "meant";
        game.Play("click meant");
        cell.Name = name;
    }

    public static T Page<T>(this Start game) where T : Component => game.World.Scene.GetAll<T>().Single();

    public static bool Shows(this Start game, string name) => game.World.Scene.GetAll<Widget>().Exists(widget => widget.Object.Name == name);

    public static bool IsTold(string key) => PopupManager.Instance.IsTelling(Localize.GetLocalizedString(key));
}
