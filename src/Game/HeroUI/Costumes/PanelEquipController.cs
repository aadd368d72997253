namespace Tavro.HeroUI;

/// <summary>The window that shows a hero in one costume of a list, beside what that hero is like.</summary>
public sealed class PanelEquipController : AnimatorPanel
{
    public HeroStand character = null!;
    public ControlPanelRight controllPanelRight = null!;
    public SceneObject btnBack = null!, btnNext = null!;
    public Label txtName = null!, className = null!;
    public Sprite face = null!;
    public CostumePrices prices = null!;
    public CostumeSource source = null!;

    [Live] public List<SkinData> skinDatas = [];
    [Live] public int index;
    [Live] public bool isPurchase;

    ControlCostume? seller;

    SkinData Skin => skinDatas[index];

    public void Show(List<SkinData> skinDatas, int index, bool isPurchase)
    {
        (this.skinDatas, this.index, this.isPurchase) = (skinDatas, index, isPurchase);
        // Escape closes a window without telling it, so the last visit's subscription may still be there.
        seller?.finishPurchase -= CloseAfterPurchase;
        seller = isPurchase ? SceneMainMenu.controls?.controlsUI.controlUICostum : null;
        seller?.finishPurchase += CloseAfterPurchase;
        Manager?.OpenPopupAndCloseParent(windowType);
    }

    void CloseAfterPurchase()
    {
        // With another window in front it has to stay, but it offers nothing any more.
        isPurchase = false;
        if (Manager?.currentWindow == windowType) Close();
        else prices.Hide();
    }

    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (skinDatas.Count == 0) return;
        SetValue();
        (btnBack.Active, btnNext.Active) = (index > 0, index + 1 < skinDatas.Count);
        character.Show(Skin);
        var (design, heroId) = (ObjectDataManager.Instance, Skin.PlayerId);
        controllPanelRight.LoadInfoHero(design.GetHero(heroId), design.GetHeroDataLevel(heroId, 0));
        className.Text = Localize.GetLocalizedString($"hero_class_{heroId}");
        face.Image = Art.Of($"hero-selection/tile-{heroId}");
    }

    void SetValue()
    {
        txtName.Text = Skin.SkinName;
        if (isPurchase) prices.Show(Skin);
        else prices.Hide();
        // Whoever looks at a prize does not leave the window that gives it.
        source.Object.Active = !isPurchase && originPanelType == TypeWindowInMainMenu.Costume;
        if (source.Object.Active) source.Show(Skin);
    }

    /// <summary>The same costume with its price, among those on sale.</summary>
    public void Offer(SkinData skin)
    {
        SceneMainMenu.controls!.controlsUI.controlUICostum!.SelectSkinStore(skin);
        UpdateInfo();
    }

    public void Next() => Turn(1);

    public void Back() => Turn(-1);

    void Turn(int step)
    {
        index += step;
        UpdateInfo();
        character.Get<ClipPlayer>()?.Replay();
    }

    public void BuyIap() => CostumeTrade.BuyWithMoney(Skin);

    public void BuyGem() => ControlCostume.BuyGem(Skin);
}
