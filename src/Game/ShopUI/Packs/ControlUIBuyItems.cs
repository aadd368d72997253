namespace Tavro.ShopUI;

/// <summary>Suggests packs of a currency that the player has too little of.</summary>
public sealed class ControlUIBuyItems : Component, IPreloads
{
    public Label lbNotification = null!;
    public List<ItemUIShop> listItems = [];

    /// <summary>Lies around the smallest pack that is enough, if that one is shown.</summary>
    public SceneObject edge = null!;

    /// <summary>Says that soul need not be bought, and where some lies ready.</summary>
    public Label earned = null!;

    /// <summary>Makes a button of those words.</summary>
    public SceneObject wayToSoul = null!;

    /// <summary>How much is needed: what is missing, or in the shop the whole price.</summary>
    [Live] public int requireValue;

    [Live] public TypeTabShop typeTabShop;

    public List<ShopItemValue> ListItemShopTab => TabShopResources.PacksOf(typeTabShop) ?? ObjectDataManager.Instance.listItemShopTabSoul;

    static bool IsInBattle => SceneMainMenu.controls is null && SelectCharacterManager.Instance is null;

    /// <summary>A battle has no time to read them.</summary>
    public void Preload(Preloader ahead)
    {
        for (var number = 0; number < ObjectDataManager.Instance.listItemShopTabSoul.Count; number++) ahead.Add(PictureOf(TypeResourcesValue.Soul, number));
    }

    /// <summary>The one that the pack has in the shop.</summary>
    static SpriteImage PictureOf(TypeResourcesValue currency, int number) => Art.Of($"shop/packs/{currency.ToString().ToLowerInvariant()}-{number}");

    public void UpdateInfo(TypeTabShop typeTabShop)
    {
        this.typeTabShop = typeTabShop;
        var packs = ListItemShopTab;
        var due = typeTabShop == TypeTabShop.Soul ? AchievementManager.Instance.DueSoul : 0;
        earned.Object.Active = typeTabShop == TypeTabShop.Soul;
        if (earned.Object.Active) earned.Text = due > 0
            ? UtilityGame.Text(IsInBattle ? "soul_to_take" : "soul_lies_ready", Localize.GetLocalizedString("title_quests"), due)
            : Localize.GetLocalizedString("soul_is_earned");
        wayToSoul.Active = due > 0 && (SelectCharacterManager.Instance is null || SelectCharacterManager.dataCreatePlayerInfos.Count > 0);
        var best = packs.FindIndex(pack => pack.value > requireValue);
        // The largest pack is left to the shop: nobody is talked into that in passing.
        var first = Math.Clamp(best, 0, Math.Max(0, packs.Count - 1 - listItems.Count));
        foreach (var (place, cell) in listItems.Index())
        {
            if (packs.Count == 0) cell.Object.Active = false;
            else Show(cell, packs, Math.Min(first + place, packs.Count - 1));
        }
        var enough = listItems.ElementAtOrDefault(best - first);
        edge.Active = enough is not null;
        if (enough is not null) edge.LocalPosition = enough.Object.LocalPosition;
    }

    /// <summary>The window that asked for soul comes back after the deeds.</summary>
    public void FetchSoul()
    {
        // Nobody leaves a battle for it, and whoever had earned it fell one soul short. What asked for it comes back as this closes, and counts it then.
        if (IsInBattle) AchievementManager.Instance.ClaimAll();
        PopupManager.Instance.CloseBuyItems();
        // It may have asked for the soul, and would lie over the deeds.
        PopupManager.Instance.controlUiBuyTurn?.Close();
        if (SceneMainMenu.controls is { } home) home.controlsUI.OpenTab(TypeWindowInMainMenu.DailyQuestAchievement, "achievement", isCloseParent: true);
        else SelectCharacterManager.Instance?.FetchSoul();
    }

    void Show(ItemUIShop cell, List<ShopItemValue> packs, int number)
    {
        cell.LoadInfo(typeTabShop, packs[number]);
        cell.icon.Image = PictureOf(cell.Currency, number);
    }

    /// <summary>A battle only ever asks for soul; the cells do the buying.</summary>
    public void BuyItemBattle(int idItem, int value)
    {
        if (typeTabShop != TypeTabShop.Soul) Log.Error("BuyItemBattle is not valid data");
    }
}
