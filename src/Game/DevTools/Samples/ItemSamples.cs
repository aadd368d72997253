namespace Tavro.DevTools;

static class ItemSamples
{
    [Sample("UI/PopupInfoItem")]
    static void InfoItem() =>
        SampleMenu.Window<PopupInfoItem>(TypeWindowInMainMenu.PopupInfoItem).ShowInfoItem(AccessoriesHelper.GetItemData(TypeResources.Accessory, 40)!);
}
