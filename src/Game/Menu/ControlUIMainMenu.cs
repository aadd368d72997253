namespace Tavro.Menu;

/// <summary>The main menu's interface: its four bars, and the windows, which are made on this object.</summary>
public sealed partial class ControlUIMainMenu : Component
{
    public PanelController controllerPanel = null!;
    public ControlUIPanelTop controlUITop = null!;
    public ControlUIPanelBottom controlUIBottom = null!;
    public ControlUIPanelRight controlPanelRight = null!;
    public ControlUIPanelLeft controlPanelLeft = null!;
    public ControlUIPlayer controlUIPlayer = null!;
    public ControlUIBg controlUIBg = null!;
    public ControlUILoading? controlUILoading;

    /// <summary>Turns while a request runs.</summary>
    public SceneObject? objLoading;

    /// <summary>The shop was opened from inside a pop-up.</summary>
    [Live] public bool isShopInsideOther;

    static GameManager Manager => GameManager.Instance;

    protected override void OnWake()
    {
        this.RegisterListener(EventID.BuyPackageSuccess, (_, data) => BuyPackageComplete((PackageData)data!));
        this.RegisterListener(EventID.BuyLimitedOfferSuccess, (_, data) => BuyLimitedOfferComplete((LimitedOfferData)data!));
        // The store may answer in a later visit, in which the offer's window was never made.
        this.RegisterListener(EventID.BuyStartedPackageSuccess, (_, goods) => controlStarterPackage?.BuyCompletePopup((ItemGroup)goods!));
        this.RegisterListener(EventID.BuyAdvancePackageSuccess, (_, pack) => controlAdvancePack?.BuyCompletePopup((AdvancePackData)pack!));
        this.RegisterListener(EventID.BuyFirstPurchasePackageSuccess, (_, _) => controlFirstPurchase?.BuySuccess());
        this.RegisterListener(EventID.BuyInvesmentSuccess, (_, _) => BuyCompleteInvestment());
        this.RegisterListener(EventID.OpenChest, (_, data) => openChestOpenUI?.OpenChest((OpenBoxData)data!));
        this.RegisterListener(EventID.ChooseItem, (_, data) => chooseItems?.Open((DataChooseItem)data!));
        this.RegisterListener(EventID.SuggestBuyGold, (_, callback) => OpenPopupNotiNotEnoughGold((Action?)callback));
        this.RegisterListener(EventID.ShowInfoItem, (_, item) => popupInfoItem?.ShowInfoItem((BaseItem)item!));
        this.RegisterListener(EventID.ShowFullSlotPopup, (_, outbound) => controlUiFullSlot?.OpenPopup((FullSlotOutbound)outbound!));
        this.RegisterListener(EventID.ReceiveItemData, (_, data) => TellRewards((ItemDataPost)data!));
    }

    protected override void OnStart()
    {
        if (!SceneMainMenu.HasHero) return;
        InitTimeFreeChest();
        SetLayerBg();
        if (OperatingSystem.IsIOS()) SetLockIos();
        TryShowNewFeed();
        UpdateInfoSkillInvalid();
    }

    /// <summary>The wait for each chest's first free opening begins with the first visit.</summary>
    public void InitTimeFreeChest()
    {
        foreach (var chest in ObjectDataManager.Instance.accessoriesData.CratesDataDict.Values) FreeChest.LastOpening(chest);
    }

    public void SetLockIos()
    {
        if (UtilityGame.lockIos == -1) ServerManager.Instance?.GetLockIos(static answer => UtilityGame.lockIos = answer);
    }

    /// <summary>Tells once what an update has brought. To whoever comes for the first time everything is new, also if the game was closed before.</summary>
    public void TryShowNewFeed()
    {
        UtilityGame.IsClickNewFeed = true;
        var key = UtilityGame.NewVersion + UtilityGame.GetVersion();
        if (Preferences.GetInt(key) == UtilityGame.TRUE) return;
        var knowsAnotherVersion = Preferences.Keys.Any(static other => other.StartsWith(UtilityGame.NewVersion, StringComparison.Ordinal));
        Preferences.SetInt(key, UtilityGame.TRUE);
        if (Manager.isFirstGame || !knowsAnotherVersion) return;
        UtilityGame.IsClickNewFeed = false;
        controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.NewFeed);
    }

    // ---- the background ----

    /// <summary>The furthest map that the player has set foot on, at the hardest difficulty played.</summary>
    public void SetLayerBg() =>
        controlUIBg.SetLayerBg(UtilityGame.listTypeMap.Select(GetLayerBgByTypeMap).LastOrDefault(static layer => layer >= 0));

    /// <summary>-1 where no map was begun.</summary>
    public static int GetLayerBgByTypeMap(TypeLevelMap typeMap) => Manager.dataPlayerCreated.listDataMap.FindLastIndex(map => map.CheckCompelte(typeMap, 0));

    public void CloseBgLayer()
    {
        CancelCalls(nameof(CloseBgLayer));
        controlUIBg.CloseLayerBg();
    }
}
