/*
 * Shows the fair's crate with its materials and the player's keys, and opens it for one key or for
 * ten. Refresh looks the crate up and FillData keeps it in dataOpen; a request adds the single or
 * multi choice to that same object and posts it with OpenChest. So a refresh that found the crate
 * has to come before a request.
 */
namespace Tavro.EventsUI;

/// <summary>The fair's chest, which opens with keys alone.</summary>
public sealed class TabChest : BaseTabContent
{
    const int KeysForMulti = 10;

    public Button buttonOpenSingle = null!, buttonOpenMulti = null!;
    public Label keyNumberText = null!, levelLabel = null!;
    public UIShowItemsData contents = null!;

    readonly OpenBoxData dataOpen = new();

    public override bool IsNotification => MidwinterFair.Keys > 0;

    public override void Refresh()
    {
        // Without an entry for the crate the view keeps what it had, and only the dot is updated.
        if (ObjectDataManager.Instance.accessoriesData.CratesDataDict.TryGetValue(MidwinterFair.IdChest, out var crate)) FillData(crate, MidwinterFair.Keys);
        TryShowNoti();
    }

    public override void TryShowNoti() => controlUIEventNoel.TrySetNoti(UiTabNoel.Chest, IsNotification);

    public void FillData(CrateData data, int keys)
    {
        dataOpen.dataChest = data;
        var materials = data.maxNumberMaterial.ConvertAll(static most => new Item(TypeResources.Materials, most.id, most.count));
        contents.GenerateItems(new ItemGroup { allItem = materials });
        keyNumberText.Text = $"x{keys}";
        levelLabel.Text = UtilityGame.Format(Localize.GetLocalizedString("chest_for_level"), data.UsualLevel);
        buttonOpenSingle.UsableWithKeys(data.id, keys, 1);
        buttonOpenMulti.UsableWithKeys(data.id, keys, KeysForMulti);
    }

    public void RequestOpenSingleChest() => Request(1);

    public void RequestOpenMultiChest() => Request(KeysForMulti);

    void Request(int keys)
    {
        // The chest's own window comes softly, and a double click still hits the button.
        var isInFront = SceneMainMenu.controls!.controlsUI.controllerPanel.currentWindow == TypeWindowInMainMenu.NoelEvent;
        // Keys are counted afresh here, since the buttons show only the state of the last refresh.
        if (!isInFront || !this.HasRoomOrTell(TypeResources.Recipes) || MidwinterFair.Keys < keys) return;
        dataOpen.isMultiChest = keys > 1;
        dataOpen.Trade(
            () => ResourcesUtil.Instance.SubResource(new Item(TypeResources.KeyItem, MidwinterFair.IdChest, keys), true),
            () => this.PostEvent(EventID.OpenChest, dataOpen));
        Refresh();
    }
}
