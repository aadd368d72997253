namespace Tavro.HeroUI;

/// <summary>What every screen with costumes needs: which are owned, their pictures, and the two ways to buy one.</summary>
static class CostumeTrade
{
    /// <summary>Added to the place of an owned costume, so that those on sale come first.</summary>
    const int OwnedLast = 100;

    /// <summary>The design's own rows, with ownership and order brought up to date from the profile.</summary>
    public static List<SkinData> Of(int heroId)
    {
        var skins = ObjectDataManager.Instance.GetListSkinData(heroId);
        var owned = GameManager.Instance.dataPlayerCreated.dataSkinHeroes.GetDataSkinHero(heroId).ownedSkinsId;
        foreach (var skin in skins)
        {
            if (skin.Priority >= OwnedLast) skin.Priority -= OwnedLast;
            skin.IsOwned = owned.Contains(skin.Id) || skin.IsFreeInPaidVersion && GameManager.Instance.isBuyVersion;
            if (skin.IsOwned) skin.Priority += OwnedLast;
        }
        return skins;
    }

    public static SpriteImage? PictureOf(SkinData skin) =>
        ObjectDataManager.Instance.GetSkinById(skin.PlayerId).GetSprite(UtilityGame.GetSkinName(skin.PlayerId, skin.Id));

    public static bool IsForSale(SkinData skin) => skin.Price != 0 || skin.Soul > 0;

    public static bool IsWorn(SkinData skin) =>
        skin.PlayerId == GameManager.Instance.selectedHeroId && skin.Id == GameManager.Instance.currentDataPlayer.activeSkinId;

    /// <summary>The hero has no costume yet, and soul enough for one that is not what he came in.</summary>
    public static bool IsFirstInReach
    {
        get
        {
            var (hero, soul) = (GameManager.Instance.selectedHeroId, ResourcesUtil.Instance.GetResourceSoul());
            return GameManager.Instance.dataPlayerCreated.dataSkinHeroes.GetDataSkinHero(hero).ownedSkinsId.Count == 0
                && ObjectDataManager.Instance.GetListSkinData(hero).Exists(skin => skin is { Id: > 0, Soul: > 0 } && skin.Soul <= soul);
        }
    }

    /// <summary>Asked of the profile: a cell may still offer what was bought a moment ago.</summary>
    static bool IsBought(SkinData skin) => Of(skin.PlayerId).Exists(other => other.Id == skin.Id && other.IsOwned);

    public static void BuyWithMoney(SkinData skin)
    {
        if (skin.Price == 0) ControlCostume.ShowInfo();
        else if (!IsBought(skin)) IAPManager.Instance.BuyIAP(skin);
    }

    /// <summary>Asks first.</summary>
    public static void BuyWithSoul(SkinData skin)
    {
        var price = Item.Soul((int)skin.Soul);
        if (!MayBuy()) return;
        var question = UtilityGame.Format(UtilityGame.NotificationWantToBuySkin, skin.SkinName) + Costs.LineFor(price);
        PopupManager.Instance.AskToBuy(question, new Item(TypeResources.Skin, skin.PlayerId, skin.Id), Buy);

        bool MayBuy() => price.value > 0 && !IsBought(skin) && Costs.Check(price);

        void Buy()
        {
            if (MayBuy()) ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(skin, price);
        }
    }
}
