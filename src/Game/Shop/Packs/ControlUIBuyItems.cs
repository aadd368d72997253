namespace Tavro.Shop;

/// <summary>Suggests packs of a currency that the player has too little of.</summary>
public sealed class ControlUIBuyItems : Component
{
    /// <summary>How much is missing.</summary>
    [Live] public int requireValue;

    public Label lbNotification = null!;
    [Live] public TypeTabShop typeTabShop;
    public List<PackCard> cards = [];

    public void UpdateInfo(TypeTabShop typeTabShop)
    {
        this.typeTabShop = typeTabShop;
        var packs = PacksOf(typeTabShop);
        // The smallest pack that is enough stands in the middle, if there are others on both sides.
        var enough = packs.FindIndex(pack => pack.value + pack.bonus >= requireValue);
        if (enough < 0) enough = packs.Count - 1;
        var first = Math.Clamp(enough - 1, 0, Math.Max(0, packs.Count - cards.Count));
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].Object.Active = first + i < packs.Count;
            if (first + i < packs.Count) cards[i].Show(packs[first + i], i, first + i == enough);
        }
    }

    static List<ShopItemValue> PacksOf(TypeTabShop tab)
    {
        var general = ObjectDataManager.Instance.generalGameData;
        return tab switch
        {
            TypeTabShop.Soul => general.listItemShopTabSoul,
            TypeTabShop.Skip => general.listItemShopTabSkip,
            TypeTabShop.Stamina => general.listItemShopTabStamina,
            _ => [],
        };
    }
}

/// <summary>A pack with its price.</summary>
public sealed class PackCard : Component
{
    public Label amount = null!;
    public Label price = null!;

    /// <summary>Pictures of little, more and much of it; which one shows depends on the card's place.</summary>
    public List<SceneObject> piles = [];

    public SpriteImage? normal;
    public SpriteImage? chosen;

    ShopItemValue? pack;

    public void Show(ShopItemValue pack, int pile, bool isChosen)
    {
        this.pack = pack;
        amount.Text = UtilityGame.ConvertKMT(pack.value + pack.bonus);
        price.Text = pack.isSoul
            ? UtilityGame.PriceText((int)TypeResourcesValue.Soul, (int)pack.price)
            : IAPManager.Instance.PriceText(pack.idStore, pack.price);
        var picture = Templates.Current.Assets.Get<SpriteImage>("interface/icons/" + pack.typeBuy.ToString().ToLowerInvariant());
        for (var i = 0; i < piles.Count; i++)
        {
            piles[i].Active = i == pile;
            foreach (var thing in piles[i].GetAll<Sprite>(true)) thing.Image = picture;
        }
        if (Get<Sprite>() is { } card) card.Image = isChosen ? chosen : normal;
        if (isChosen) Object.Index = int.MaxValue; // Its edge lies over its neighbours'.
    }

    public void Buy()
    {
        if (pack is not null) IAPManager.Instance.BuyIAP(pack);
    }
}
