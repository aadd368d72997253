namespace Tavro.ShopUI;

/// <summary>The shop: a row of tabs, whose pages are made when they are first chosen, and the keeper beside them.</summary>
public sealed partial class ControlUIShop : AnimatorPanel
{
    public TabHost tabs = null!;
    public TabShopData tabGem = null!, tabSkip = null!, tabStamina = null!, tabPackage = null!, tabInvesment = null!, tabAccessories = null!, tabSkin = null!;
    public ShopStall stall = null!;
    public List<FliesToPurse> purses = [];

    /// <summary>Remembered for the next visit.</summary>
    [Live] public TypeTabShop typeShopSelect;

    /// <summary>The pack whose price was clicked last; the store may take its time.</summary>
    [Live] public ItemUIShop? wantedPack;

    TabShopData[] AllTabs => [tabGem, tabSkip, tabStamina, tabPackage, tabInvesment, tabAccessories, tabSkin];

    protected override void OnWake() => InitShop();

    void InitShop()
    {
        this.RegisterListener(EventID.BuyMoneySuccess, (_, bought) => HandOver((Item)bought!));
        this.RegisterListener(EventID.BuyPackageSuccess, (_, _) => stall.Thank());
        this.RegisterListener(EventID.BuyItemShopAccessoriesSuccess, (_, _) =>
        {
            stall.Thank();
            PopupManager.Instance.TellBought(UtilityGame.BuyPackageComplete);
        });
    }

    public override void Open()
    {
        if (IsOpened) return;
        LoadShop(typeShopSelect);
        AnalyticManager.LogOpenShop(typeShopSelect, UtilityGame.ValueShopTypeNormal);
        base.Open();
        ShareRow();
        stall.Greet();
        if (SceneMainMenu.controls is not { } menu) return;
        menu.controlsUI.isShopInsideOther = ControlUIPVPMainMenu.typePopup == TypePVPPopup.Shop;
        if (!menu.controlsUI.isShopInsideOther) menu.ActiveTutorialShop();
    }

    public override void Close()
    {
        if (!IsOpened) return;
        base.Close();
        if (ControlUIPVPMainMenu.typePopup == TypePVPPopup.Shop) ControlUIPVPMainMenu.typePopup = TypePVPPopup.Vs;
    }

    /// <summary>
    /// Each tab gets as much of the row as its caption needs beside the others, so that all are written in one size in every language.
    /// What is left over stands evenly around them.
    /// </summary>
    void ShareRow()
    {
        const float Icon = 33, Rim = 24;
        var room = tabs.Get<Widget>()!.Size.X - (Icon + Rim) * AllTabs.Length;
        var wanted = AllTabs.Sum(static tab => tab.CaptionWidth);
        var (scale, spare) = (Math.Min(1, room / wanted), Math.Max(0, room - wanted) / AllTabs.Length);
        foreach (var tab in AllTabs)
        {
            tab.face.Size = tab.face.Size with { X = Icon + tab.CaptionWidth * scale };
            tab.Get<Widget>()!.Size = tab.face.Size with { X = tab.face.Size.X + Rim + spare };
        }
        tabs.Get<Arranger>()!.Reposition();
    }

    /// <summary>Chooses a tab; one that the shop does not have leaves it without a page.</summary>
    public void LoadShop(TypeTabShop valueTab) => tabs.Select(valueTab.ToString().ToLowerInvariant());

    internal void OnTabChosen(TabShopData tab)
    {
        if (tab.typeTab != typeShopSelect) AnalyticManager.LogOpenShop(tab.typeTab, UtilityGame.ValueShopTypeSuggest);
        typeShopSelect = tab.typeTab;
        // The costumes bring a stage that stands where the stall does.
        stall.Object.Active = tab.line != "";
        stall.Say(tab.line);
    }

    void HandOver(Item bought)
    {
        stall.Thank();
        if (wantedPack is { Object.ActiveInTree: true } pack && (int)pack.Currency == bought.id)
            FliesToPurse.Among(purses, bought.id)?.From(pack.icon.Object);
        wantedPack = null;
        if (Array.Find(AllTabs, static tab => tab.isSelect) is { } chosen) stall.Write(chosen.line);
    }
}

/// <summary>A tab of the shop, and what the keeper has to say about it.</summary>
public sealed class TabShopData : PageTab
{
    public TypeTabShop typeTab;
    public Label btnName = null!;

    /// <summary>The icon and the caption.</summary>
    public Widget face = null!;

    [TextKey] public string line = "";

    public float CaptionWidth => btnName.SizeOnLines(0).X;

    protected override void Open()
    {
        // The window's template names only the first page: the pictures of all that it names are fetched when the pointer nears its button.
        page ??= Templates.Current.Get("UI/Shop/" + typeTab);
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
