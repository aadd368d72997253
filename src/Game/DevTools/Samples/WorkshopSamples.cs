namespace Tavro.DevTools;

static class WorkshopSamples
{
    static CrateData Chest(int id) => ObjectDataManager.Instance.accessoriesData.CratesDataDict[id];

    [Sample("UI/PopupOpenChest")]
    static void OpenOne() => SampleMenu.Windows.PostEvent(EventID.OpenChest, new OpenBoxData { dataChest = Chest(2) });

    [Sample("Workshop/OpenTen")]
    static void OpenTen() => SampleMenu.Windows.PostEvent(EventID.OpenChest, new OpenBoxData { dataChest = Chest(3), isMultiChest = true });

    [Sample("UI/PopupPercent")]
    static void Odds()
    {
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.PopupPercent);
        SampleMenu.Window<ControlUIPopupPercent>(TypeWindowInMainMenu.PopupPercent).Init(
            Chest(1).singleRateMaterials.ConvertAll(static entry => new PercentData(AccessoriesHelper.GetMaterialsData(entry.idItem).NameLocalize, entry.rate)));
    }

    [Sample("UI/ChooseItem")]
    static void Choose()
    {
        var elite = AccessoriesHelper.GetItemsWithRarity(TypeResources.Accessory, RarityType.ELITE);
        ResourcesUtil.Instance.AddResource(elite.ConvertAll(static id => new Item(TypeResources.Accessory, id, 1)));
        var items = ResourcesUtil.Instance.GetItemsByIdItems(TypeResources.Accessory, elite);
        (items[0].level, items[1].level, items[2].level) = (4, 10, 1);
        GameManager.Instance.GetDataCreatePlayerInfo().IdAccessory[0] = items[0].idOnInventory;
        SampleMenu.Windows.PostEvent(EventID.ChooseItem, new DataChooseItem { numberChoose = 5, items = items, currentChoose = items[3..6] });
    }
}
