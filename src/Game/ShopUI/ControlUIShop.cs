namespace Tavro.ShopUI;

/// <summary>The shop: a row of tabs, whose pages are made when they are first chosen, and the keeper beside them.</summary>
public sealed partial class ControlUIShop : AnimatorPanel
{
    public TabHost tabs = null!;
    public ShopStall stall = null!;
    public List<FliesToPurse> purses = [];

    /// <summary>Remembered for the next visit.</summary>
    [Live] public TypeTabShop typeShopSelect;

    /// <summary>The pack whose price was clicked last; the store may take its time.</summary>
    [Live] public ItemUIShop? wantedPack;

    protected override void OnWake() => InitShop();

    void InitShop()
    {
        this.RegisterListener(EventID.BuyMoneySuccess, (_, bought) => HandOver((Item)bought!));
        this.RegisterListener(EventID.BuyPackageSuccess, (_, _) => stall.Thank());
        this.RegisterListener(EventID.BuyItemShopAccessoriesSuccess, (_, _) =>
        {
            stall.Thank();
            PopupManager.Instance.OpenNotificationNext(UtilityGame.BuyPackageComplete);
            SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        });
    }

    public override void Open()
    {
        if (IsOpened) return;
        LoadShop(typeShopSelect);
        AnalyticManager.LogOpenShop(typeShopSelect, UtilityGame.ValueShopTypeNormal);
        base.Open();
        stall.Greet();
        SceneMainMenu.controls?.controlsUI.isShopInsideOther = ControlUIPVPMainMenu.typePopup == TypePVPPopup.Shop;
    }

    public override void Close()
    {
        if (!IsOpened) return;
        base.Close();
        if (ControlUIPVPMainMenu.typePopup == TypePVPPopup.Shop) ControlUIPVPMainMenu.typePopup = TypePVPPopup.Vs;
    }

    /// <summary>Chooses a tab; one that the shop does not have leaves it without a page.</summary>
    public void LoadShop(TypeTabShop valueTab) => tabs.Select(valueTab.ToString().ToLowerInvariant());

    internal void OnTabChosen(TabShopData tab)
    {
        if (tab.typeTab != typeShopSelect) AnalyticManager.LogOpenShop(tab.typeTab, UtilityGame.ValueShopTypeSuggest);
        typeShopSelect = tab.typeTab;
        // The costumes bring a stage that stands where the stall does.
        stall.Object.Active = tab.line != "";
        stall.Say(tab.Line);
    }

    void HandOver(Item bought)
    {
        stall.Thank();
        if (wantedPack is { Object.ActiveInTree: true } pack && (int)pack.Currency == bought.id)
            purses.Find(purse => purse.Get<ShowsCurrency>()!.currency == pack.Currency)?.From(pack.icon.Object);
        wantedPack = null;
        if (tabs.Object.GetAll<TabShopData>().Find(static tab => tab.isSelect) is { } chosen) stall.Write(chosen.Line);
    }
}

/// <summary>A tab of the shop, and what the keeper has to say about it.</summary>
public sealed class TabShopData : PageTab
{
    public TypeTabShop typeTab;

    [TextKey] public string line = "";

    /// <summary>Said instead, for as long as a pack of this tab counts twice.</summary>
    [TextKey] public string firstLine = "";

    public string Line => firstLine != "" && ItemUIShop.IsFirstPurchase(typeTab) ? firstLine : line;

    protected override void Open()
    {
        base.Open();
        SceneMainMenu.controls?.controlResource?.Add(content!);
        GetInParents<ControlUIShop>()!.OnTabChosen(this);
    }
}

/// <summary>The page of a tab, which fills itself once.</summary>
public abstract class ContentTabShop : Component
{
    public TypeTabShop typeTabShop;

    protected override void OnWake() => Init();

    public abstract void Init();
}
