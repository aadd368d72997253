/*
 * Fills the bag with what a workshop window needs, then opens a tab, posts an event or sets up a
 * popup. Give adds to the player's real resources, so running samples one after another piles
 * items up. The chest samples build their own crates with few possible drops, which keeps the
 * result nearly fixed, and hand them to Open.
 */
namespace Tavro.DevTools;

static class WorkshopSamples
{
    static CrateData Chest(int id) => ObjectDataManager.Instance.accessoriesData.CratesDataDict[id];

    [Sample("Workshop/Craft")]
    static void Craft()
    {
        Give(TypeResources.Recipes, 1, 60, 53, 48, 44, 38, 32, 27, 17, 6, 3);
        // Fourteen of each listed material; 4 and 7 are left out.
        Give(TypeResources.Materials, 14, 0, 1, 2, 3, 5, 6, 8, 9, 10);
        OpenBag("craft");
    }

    [Sample("Workshop/Combine")]
    static void Combine()
    {
        Give(TypeResources.Accessory, 3, 59, 53, 37);
        Give(TypeResources.Cards, 2, 0, 1, 2, 4);
        Give(TypeResources.Crystals, 3, 0, 1, 2);
        // Works only after accessory 37 has been given, since it takes the first one found. That
        // one becomes level 4 while the others keep theirs.
        ResourcesUtil.Instance.GetItemsByIdItem(TypeResources.Accessory, 37)[0].level = 4;
        OpenBag("combine");
    }

    [Sample("Workshop/Chests")]
    static void Chests()
    {
        // Key 3 is listed twice, so it is given twice: 14 in all, against 7 of each other key.
        Give(TypeResources.KeyItem, 7, 0, 1, 3, 3);
        // Puts the stored time of chest 0 two days back by the device's clock, before the tab
        // opens and can read it.
        Preferences.SetString(UtilityGame.KeyTimeToChestFree + 0, Json.Write(new TimeInGame(UtilityGame.TimeDeviceNow.AddDays(-2))));
        OpenBag("chest");
    }

    /// <summary>
    /// Makes one item for each id, with the same count; a repeated id makes a second item.
    /// </summary>
    static void Give(TypeResources kind, int each, params int[] ids) => ResourcesUtil.Instance.AddResource([.. ids.Select(id => new Item(kind, id, each))]);

    static void OpenBag(string tab) => SceneMainMenu.controls!.controlsUI.OpenTab(TypeWindowInMainMenu.Accessories, tab);

    /// <summary>
    /// The crate has a single entry, recipe 24, so nothing else can be drawn from it.
    /// </summary>
    [Sample("UI/PopupOpenChest")]
    static void OpenOne() => Open(new OpenBoxData { dataChest = new CrateData { id = 1, singleRateRecipes = [new(24, 1)] } });

    [Sample("Workshop/OpenMaterial")]
    static void OpenMaterial()
    {
        Give(TypeResources.Recipes, 1, 27);
        Open(new OpenBoxData { dataChest = new CrateData { id = 1, singleRateMaterials = [new(4, 1)] } });
    }

    [Sample("Workshop/OpenTen")]
    static void OpenTen() => Open(new OpenBoxData
    {
        dataChest = new CrateData { id = 3, multiRateMaterials = [new(6, 3)], multiRateRecipes = [new(18, 3), new(20, 3), new(43, 2), new(53, 1), new(60, 1)] },
        isMultiChest = true,
    });

    /// <summary>
    /// The materials are granted before the event, so they are in the bag when the chest opens. The
    /// window comes from whoever handles the event, not from here.
    /// </summary>
    static void Open(OpenBoxData opening)
    {
        Give(TypeResources.Materials, 9, 0, 2, 3);
        SampleMenu.Windows.PostEvent(EventID.OpenChest, opening);
    }

    [Sample("UI/NotificationCombine")]
    static void AskToCombine()
    {
        // The same name fills both places of the question, the second time with +4 behind it.
        var name = AccessoriesHelper.GetAccessoryData(37).NameLocalize;
        SampleMenu.Window<ControlUINotificationCombine>(TypeWindowInMainMenu.NotificationCombine)
            .Init(UtilityGame.Format(Localize.GetLocalizedString("combine_ask"), name, name + " +4"), null, null, null, null);
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.NotificationCombine);
    }

    [Sample("UI/PopupPercent")]
    static void Odds()
    {
        // Opened before it is filled, the other way round from the combine question above.
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.PopupPercent);
        // The rows come from the real rates of chest 1, one for each material entry, so they
        // follow the game's data.
        SampleMenu.Window<ControlUIPopupPercent>(TypeWindowInMainMenu.PopupPercent).Init(
        [
            .. from entry in Chest(1).singleRateMaterials
            let material = new Item(TypeResources.Materials, entry.idItem, 1)
            select new PercentData(ResourcesUtil.GetNameLocalizeFromType(material.type, material.id), entry.rate, material),
        ]);
    }

    [Sample("UI/ChooseItem")]
    static void Choose()
    {
        var elite = AccessoriesHelper.GetItemsWithRarity(TypeResources.Accessory, RarityType.ELITE);
        Give(TypeResources.Accessory, 1, [.. elite]);
        // Fetched back from the inventory, because the levels and inventory ids below belong to
        // owned items. At least six are needed, as the slice below ends at index 5.
        var items = ResourcesUtil.Instance.GetItemsByIdItems(TypeResources.Accessory, elite);
        (items[0].level, items[1].level, items[2].level) = (4, 10, 1);
        // Puts the first item into the player's first accessory slot, so the list also holds one
        // that is in use.
        GameManager.Instance.GetDataCreatePlayerInfo().IdAccessory[0] = items[0].idOnInventory;
        // Items 3, 4 and 5 start out chosen, which is three of the five to choose.
        SampleMenu.Windows.PostEvent(EventID.ChooseItem, new DataChooseItem { numberChoose = 5, items = items, currentChoose = items[3..6] });
    }
}
