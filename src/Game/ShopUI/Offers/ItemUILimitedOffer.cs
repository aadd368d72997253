/*
 * Shows one limited offer and starts its purchase. LoadInfo keeps the offer, picks card, picture
 * and name by the reward's kind, and ends in UpdateButtonBuy, which sets the tick and then the
 * button. Whether the offer still runs is asked of UserLimitedOffer each time, so CheckOnOffer can
 * also be called alone to refresh the button.
 */
namespace Tavro.ShopUI;

/// <summary>One passing offer: so much soul or so many tickets, once.</summary>
public sealed class ItemUILimitedOffer : Component
{
    /// <summary>
    /// Place 0 shows gem_1 and place 4 gem_5; later places stay at gem_5.
    /// </summary>
    const int LargestSoulPicture = 5;

    public Label lbSoul = null!, lbRealPrice = null!, lbSalePrice = null!, resourceLabel = null!;
    public Sprite icon = null!;
    public Button btnBuy = null!;
    public SpriteImage? soulCard, skipCard;

    /// <summary>Lies over the picture of an offer that was taken.</summary>
    public SceneObject tick = null!;

    LimitedOfferData? dataOffer;

    public int idItem => dataOffer?.id ?? -1;

    bool IsOnOffer => dataOffer is not null && GameManager.Instance.dataPlayerCreated.UserLimitedOffer.IsOnOffer(dataOffer);

    /// <param name="id">Its place in the pack; the soul's picture grows with it.</param>
    public void LoadInfo(int id, LimitedOfferData dataOffer, bool isBought)
    {
        this.dataOffer = dataOffer;
        if (dataOffer.reward.id == (int)TypeResourcesValue.Skip) ShowKind(skipCard, "skip_1", "skip");
        else if (dataOffer.reward.id == (int)TypeResourcesValue.Soul) ShowKind(soulCard, $"gem_{Math.Clamp(id + 1, 1, LargestSoulPicture)}", "soul");
        lbSoul.Text = FormatValue(dataOffer.reward.value);
        (lbRealPrice.Text, lbSalePrice.Text) = (dataOffer.OriginPriceString, dataOffer.PriceString);
        UpdateButtonBuy(isBought);
    }

    void ShowKind(SpriteImage? card, string picture, string name)
    {
        Get<Sprite>()!.Image = card;
        icon.Image = ObjectDataManager.Instance.atlasInApp.GetSprite(picture);
        resourceLabel.Text = Localize.GetLocalizedString(name);
    }

    /// <summary>
    /// From 1000 on, a point sets off the last three digits: 950 stays 950, 1050 becomes 1.050.
    /// Without the padding that would read 1.50.
    /// </summary>
    public static string FormatValue(int value) => value < 1000 ? $"{value}" : $"{value / 1000}.{value % 1000:000}";

    public void UpdateButtonBuy(bool isBought)
    {
        // Must come before CheckOnOffer, which reads the tick to choose between its two reasons.
        tick.Active = isBought;
        CheckOnOffer();
    }

    public void CheckOnOffer() => btnBuy.UsableIf(IsOnOffer, tick.Active ? "you_already_owned" : "why_offer_over");

    public void ClickBuyItem()
    {
        if (dataOffer is null) Log.Info("onClickBuyItem is null");
        else if (IsOnOffer) IAPManager.Instance.BuyIAP(dataOffer);
    }
}
