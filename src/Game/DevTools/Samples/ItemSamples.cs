/*
 * Puts chosen items into the hero's inventory and opens the main menu windows that show them. The
 * samples build on each other: Details needs the window that Bag opened, and Bag starts with Pack.
 * Hoard is the large variant and takes its size from the caller. Both fillers go through
 * ResourcesUtil and then put one accessory into the first worn slot, but Hoard alone saves the
 * result.
 */
namespace Tavro.DevTools;

public static class ItemSamples
{
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    [Sample("UI/PopupInfoItem")]
    static void InfoItem() => Menu.popupInfoItem!.ShowInfoItem(AccessoriesHelper.GetRecipesData(40));

    [Sample("UI/Accessories")]
    static void Bag()
    {
        Pack();
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Accessories);
    }

    /// <summary>
    /// Shows the same window as Bag, entered under the name of the page inside it.
    /// </summary>
    [Sample("UI/Accessories/Inventory")]
    static void BagPage() => Bag();

    [Sample("UI/PopupInfoItemInventory")]
    static void Details()
    {
        Bag();
        // Bag must have run before this, since the item to click is looked up inside the window it
        // opened.
        Menu.controlAccessory!.GetInChildren<InventoryUIController>()!.firstAccessory!.OnClickItem();
    }

    [Sample("UI/PopupFullSlot")]
    static void FullBag() => Menu.controlUiFullSlot!.OpenPopup(new FullSlotOutbound { typeSlot = TypeResources.Materials, callBackPlay = static () => { } });

    [Sample("UI/Optain")]
    static void WhereFrom()
    {
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Optain);
        Menu.controlUIOptain!.Init(TypeResources.Materials, 5);
    }

    [Sample("Menu/Hoard")]
    static void LargeBag()
    {
        Hoard(2000);
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Accessories);
    }

    /// <summary>So many accessories and recipes of all sorts and levels, and a heap of each material.</summary>
    public static void Hoard(int things)
    {
        var catalogue = ObjectDataManager.Instance.accessoriesData;
        var sorts = catalogue.listAccessoriesData;
        // Even numbers become accessories and odd ones recipes. Halving the number first gives
        // both of a pair the same sort: 0 and 1 take sorts[0], 2 and 3 take sorts[1], starting
        // over at the end of the catalogue. 2000 things make 1000 of each, and material 3 comes
        // 503 times.
        ResourcesUtil.Instance.AddResource(
        [
            .. Enumerable.Range(0, things)
                .Select(i => new Item(i % 2 == 0 ? TypeResources.Accessory : TypeResources.Recipes, sorts[i / 2 % sorts.Count].id, 1)),
            .. catalogue.listMaterialData.Select(static material => new Item(TypeResources.Materials, material.id, 500 + material.id)),
        ]);
        // The remainder spreads the levels over 0 to 10, so inventory id 25 gets level 3.
        foreach (var accessory in ResourcesUtil.Instance.GetResourceAccessory()) accessory.level = accessory.idOnInventory % 11;
        // A worn item is named by its id in the inventory, not by its sort. At least one accessory
        // must exist here.
        GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory[0] = ResourcesUtil.Instance.GetResourceAccessory()[0].idOnInventory;
        GameManager.Instance.SaveDataPlayerCreated();
    }

    /// <summary>Something of every kind and rarity, and a hero who wears one thing.</summary>
    static void Pack()
    {
        // Entries are split at single spaces, so the space that ends the first piece must stay: it
        // parts the last recipe from the first material.
        const string Goods = "Accessory:59:1 Accessory:53:1 Accessory:49:1 Accessory:21:1 Accessory:37:2 Accessory:28:1 Recipes:53:1 Recipes:21:1 Recipes:3:1 "
            + "Materials:0:24 Materials:1:150 Materials:6:9 Cards:0:2 Crystals:1:1 KeyItem:0:7 FragmentRarityAccessory:2:64 ChestItem:0:5";
        ResourcesUtil.Instance.AddResource([.. Goods.Split(' ').Select(static text => new Item(text))]);
        var accessories = ResourcesUtil.Instance.GetResourceAccessory();
        (accessories[1].level, accessories[3].level) = (2, 3);
        // The top level differs by sort, so it is looked up for this very item.
        accessories[4].level = AccessoriesHelper.GetAccessoryData(accessories[4].idItem).TopLevel;
        GameManager.Instance.GetCurrDataPlayerCreated().IdAccessory[0] = accessories[3].idOnInventory;
    }
}
