using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The sample player of level 35 with an empty bag of 40 places a page, 1,000 gold and 100 soul. No fair is on, so things sell for gold.</summary>
public abstract class BagTestBase : InMainMenu
{
    protected BagTestBase()
    {
        Stock.accessories.Clear();
        Play($"take Gold {Gold - 1000}; take Soul {ResourcesUtil.Instance.GetResourceSoul() - 100}; run .5");
        GameManager.Instance.isEndNoelEvent = true;
    }

    /// <summary>In tests of the bag the whistle (0) sells for 10 and the pot lid (37) for 140, resin (0) for 10, and a recipe for 20.</summary>
    protected override void SetNumbers()
    {
        var design = ObjectDataManager.Instance.accessoriesData;
        foreach (var recipe in design.listRecipesData) recipe._priceSell.value = recipe.id == 21 ? 1200 : 20;
        (AccessoriesHelper.GetAccessoryData(0)._priceSell.value, AccessoriesHelper.GetAccessoryData(37)._priceSell.value) = (10, 140);
        (AccessoriesHelper.GetMaterialsData(0)._priceSell.value, AccessoriesHelper.GetFragmentRarityData(0)._priceSell.value) = (10, 5);
    }

    protected static Inventory Stock => Profile.Inventory;
    protected static long Gold => ResourcesUtil.Instance.GetResourceGold();
    protected static List<int> Worn => GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory;
    protected static TypeWindowInMainMenu InFront => SampleMenu.Windows.currentWindow;
    protected static InventoryUIController Page => UI.controlAccessory!.tabInventory!.content!.Get<InventoryUIController>()!;
    protected static PopupInventoryController Details => UI.popupInventoryController!;
    protected static string? Notice => Visit.Notice;

    /// <summary>The cells in sight, as one reads them.</summary>
    protected static List<T> Cells<T>() where T : Component =>
        [.. Page.Object.GetAll<T>().OrderByDescending(static cell => MathF.Round(cell.Object.Position.Y, 2)).ThenBy(static cell => cell.Object.Position.X)];

    /// <summary>Entries like Materials:0:7, with blanks between them.</summary>
    protected static void Give(string items) => ResourcesUtil.Instance.AddResource([.. items.Split(' ').Select(static text => new Item(text))]);

    protected static ItemDistinc Accessory(int id) => Stock.accessories.First(item => item.idItem == id);

    protected static void LetAnotherHeroWear(ItemAccessories item)
    {
        GameManager.Instance.CreateHero(1, "Bree");
        Profile.listPlayerCreated[1].IdAccessory[1] = item.idOnInventory;
    }

    protected void OpenBag(string page = "pageAccessory") => Play($"open Accessories; click {page}; run .3");

    /// <summary>Clicks the thing at this place of the page.</summary>
    protected void Click(int place) => Tap(Cells<ItemInventoryUI>()[place].Object, 1);

    /// <summary>Twice on the same spot, whatever lies there the second time.</summary>
    protected void DoubleClick(Component button) => Tap(button.Object, 2);

    protected void DoubleClickYes()
    {
        Play("wait yes-no; run .3");
        DoubleClick(PopupManager.Instance.controlNotification!.btnYesNo.GetAll<Button>()[^1]);
    }

    void Tap(SceneObject thing, int times)
    {
        var spot = Drive.PlaceOf(thing);
        for (var i = 0; i < times; i++)
        {
            Input.Current.Press(spot);
            game.World.Step(2);
            Input.Current.Release();
            game.World.Step(2);
        }
        game.World.Run(.5);
    }
}
