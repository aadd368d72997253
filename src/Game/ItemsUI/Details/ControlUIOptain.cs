namespace Tavro.ItemsUI;

/// <summary>Tells where an accessory, a recipe or a material is found, and leads there.</summary>
public sealed class ControlUIOptain : AnimatorPanel
{
    public RarityFrame frame = null!;
    public Sprite icon = null!, inlay = null!;
    public Label txtName = null!;
    public ScrollView scrollView = null!;

    /// <summary>Holds the three sections.</summary>
    public Stack sections = null!;

    public SceneObject chest = null!, buy = null!, drop = null!;

    /// <summary>One for each chest that a key opens, in the order of their ids. Chests that lie in the bag have none.</summary>
    public List<SceneObject> chestRows = [];

    public SceneObject shop = null!, blackMarket = null!;
    public Button btnGoChest = null!, btnGoBlackMarket = null!;
    public CellList grirdDrop = null!;

    /// <summary>For a thing that comes from nowhere.</summary>
    public SceneObject commingSoon = null!;

    /// <summary>The stages on show: the good ones first, and the easiest of them.</summary>
    public IEnumerable<ItemDropLocation> itemDropLocation => grirdDrop.Cells<ItemDropLocation>();

    static ControlUIMainMenu? Menu => SceneMainMenu.controls?.controlsUI;

    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        scrollView.ResetPosition();
    }

    public void Init(TypeResources typeResource, int id)
    {
        if (AccessoriesHelper.GetItemData(typeResource, id) is { } item)
        {
            icon.ShowItem(item, frame, inlay);
            txtName.Write(item.NameLocalize, item.Rarity());
        }
        var sources = SourcesOf(typeResource).Find(row => row.id == id) ?? new AccessoryCollection();

        for (var i = 0; i < chestRows.Count; i++) chestRows[i].Active = sources.cratesSingle.Contains(i) || sources.cratesMulti.Contains(i);
        chest.Active = chestRows.Exists(static row => row.Active);
        btnGoChest.UsableUnless(ModeManager.Instance.dataUnlockAccessory.Hindrance);

        (shop.Active, blackMarket.Active, buy.Active) = (sources.onShop, sources.onBlackMarket, sources.onShop || sources.onBlackMarket);
        btnGoBlackMarket.UsableUnless(ModeManager.Instance.dataUnlockBlackMarket.Hindrance);

        grirdDrop.Show(sources.GetMapDropItem(), (ItemDropLocation row, InfoMapContainItem at) =>
        {
            row.Init(at.typeMap, at.mapId, at.stageId);
            var percent = Loot.ChanceOf(typeResource == TypeResources.Accessory ? TypeResources.Recipes : typeResource, id,
                at.mapId * UtilityGame.MAX_STAGE_IN_MAP + at.stageId, at.typeMap);
            row.chance.Text = percent > 0 ? $"{Math.Max(1, Math.Round(percent))}%" : "";
        });
        drop.Active = grirdDrop.Count > 0;

        commingSoon.Active = !chest.Active && !buy.Active && !drop.Active;
        // The innermost first: each is as long as what it holds.
        foreach (var stack in Enumerable.Reverse(sections.Object.GetAll<Stack>(true))) stack.Reposition();
        scrollView.ResetPosition();
    }

    public ItemDropLocation GetRow(int index) => itemDropLocation.ElementAt(index);

    /// <summary>Recipes have the ids of their accessories.</summary>
    static List<AccessoryCollection> SourcesOf(TypeResources kind) => kind switch
    {
        TypeResources.Accessory or TypeResources.Recipes => ObjectDataManager.Instance.CollectionAccessoryData.accessoryCollection,
        TypeResources.Materials => ObjectDataManager.Instance.CollectionAccessoryData.materialCollection,
        _ => [],
    };

    public void GoChest()
    {
        // Whoever came from the bag goes back to it, and does not have to close it twice.
        if (originPanelType == TypeWindowInMainMenu.Accessories) Close();
        else Manager?.OpenPopupAndCloseAllParentBefore(TypeWindowInMainMenu.Accessories);
        Menu?.controlAccessory?.OnClickTabChest();
    }

    public void GoShop()
    {
        Manager?.OpenPopupAndCloseAllParentBefore(TypeWindowInMainMenu.Shop);
        Menu?.OpenShop(TypeTabShop.Accessories);
    }

    public void GoBlackMarket() => Manager?.OpenPopupAndCloseAllParentBefore(TypeWindowInMainMenu.BlackMarket);
}

/// <summary>A stage in which something is found.</summary>
public sealed class ItemDropLocation : Component
{
    public Label textMap = null!;

    /// <summary>Whoever is sent to the best place for one thing of a dozen expected it after three battles.</summary>
    public Label chance = null!;

    public Button btnGoTo = null!;

    [Live] public TypeLevelMap typeMap;
    [Live] public int mapId, stageId;

    public void Init(TypeLevelMap typeMap, int mapId, int stageId)
    {
        (this.typeMap, this.mapId, this.stageId) = (typeMap, mapId, stageId);
        textMap.Text = MapLevelManager.NameOf((typeMap, mapId, stageId));
        btnGoTo.UsableUnless(MapLevelManager.Instance.HindranceTo(typeMap, mapId, stageId));
    }

    public void OnClickGoTo()
    {
        if (SceneMainMenu.controls?.controlsUI is not { controlMapLevel: { } map } menu) return;
        menu.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.MapSelect);
        map.LoadMap(mapId);
        map.itemLevel[stageId].ClickStart();
        if (menu.controlRequestMap is { IsOpened: true } request) request.ClickLevelMap(typeMap);
    }
}
