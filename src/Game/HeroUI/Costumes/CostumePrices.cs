namespace Tavro.HeroUI;

/// <summary>The buttons that buy a costume: a wide one for a single price, two for soul or money.</summary>
public sealed class CostumePrices : Component
{
    public SceneObject buy1Obj = null!, buy2Obj = null!;
    public Label txtBuy1Price = null!, txtBuy2Price = null!, txtBuy2Soul = null!;

    bool isForSoulOnly;
    int soul;

    public Signal OnMoney { get; set; } = new();
    public Signal OnSoul { get; set; } = new();

    protected override void OnWake() => this.RegisterListener(EventID.ChangeSoul, (_, _) => ShowPurse());

    public void Show(SkinData skin)
    {
        var (forMoney, forSoul) = (skin.Price != 0, skin.Soul > 0);
        isForSoulOnly = forSoul && !forMoney;
        txtBuy2Price.Text = IAPManager.Instance.PriceText(skin.IdStore, skin.Price);
        txtBuy2Soul.Text = UtilityGame.PriceText(GrowthPrice.Soul, (int)skin.Soul);
        txtBuy1Price.Text = forMoney ? txtBuy2Price.Text : forSoul ? txtBuy2Soul.Text : Localize.GetLocalizedString("button_info");
        buy2Obj.Active = forMoney && forSoul;
        buy1Obj.Active = !buy2Obj.Active;
        soul = forSoul ? (int)skin.Soul : 0;
        ShowPurse();
    }

    /// <summary>A cell shows one costume after the other, so that a price which asks for no soul has to be told as well.</summary>
    void ShowPurse() => Costs.Show(buy2Obj.Active ? txtBuy2Soul : txtBuy1Price, TypeResourcesValue.Soul, soul);

    public void Hide() => buy1Obj.Active = buy2Obj.Active = false;

    public void ClickOnlyPrice() => (isForSoulOnly ? OnSoul : OnMoney).Invoke();

    public void ClickMoney() => OnMoney.Invoke();

    public void ClickSoul() => OnSoul.Invoke();
}
