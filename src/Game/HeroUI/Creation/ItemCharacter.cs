/*
 * Ties one class's entry in the list to the selection that ItemEquip keeps, under an index worked
 * out from idHero. Whenever it is enabled it asks ControlUICreateCharacter for the offer again and
 * sets shade, lock and price from it. Being chosen changes only its mark and scale.
 */
namespace Tavro.HeroUI;

/// <summary>One class in the list of all.</summary>
public sealed class ItemCharacter : ItemEquip
{
    const float GrowSeconds = .18f;

    public int idHero;
    public Sprite? avata;
    public Label? title;
    public SceneObject? effectSelect;

    /// <summary>Lies over a class that is not had yet.</summary>
    public SceneObject? shade;

    public SceneObject? locked;
    public SceneObject? priceTag;
    public Label? price;
    public float scaleSelect = 1;
    public float scaleUnselect = .9f;

    protected override void OnWake()
    {
        Object.Index = UtilityGame.GetIndexHero(idHero);
        InitEquip(Object.Index);
    }

    protected override void OnEnabled() => ShowOffer();

    public void ShowOffer()
    {
        var offer = ControlUICreateCharacter.OfferOf(idHero);
        if (title.Alive()) title.Text = ObjectDataManager.Instance.GetHero(idHero).NameLocalize;
        if (shade.Alive()) shade.Active = offer != HeroOffer.Free;
        if (locked.Alive()) locked.Active = offer == HeroOffer.Locked;
        // A gift that is still left shows the tag too, even where the class is not for sale.
        if (priceTag.Alive()) priceTag.Active = offer == HeroOffer.Sold || ControlUICreateCharacter.IsGiftLeft(idHero);
        // Without purchase data, or without a gem price in it, the word for "free" stands in.
        if (price.Alive())
            price.Text = ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(idHero)?.PriceGem ?? Localize.GetLocalizedString("free");
    }

    public override void Normal() { }

    public override void Equip() => Show(true);

    public override void UnEquip() => Show(false);

    void Show(bool chosen)
    {
        if (effectSelect.Alive()) effectSelect.Active = chosen;
        Object.TweenScale(new Vector2(chosen ? scaleSelect : scaleUnselect), GrowSeconds).Ease(Easing.OutBack).InRealTime();
    }
}
