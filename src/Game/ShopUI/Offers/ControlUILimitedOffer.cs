namespace Tavro.ShopUI;

/// <summary>The offers of the pack that is passing by. <see cref="ControlShowButtonMain"/> moves the chain on.</summary>
public sealed class ControlUILimitedOffer : AnimatorPanel
{
    public Label lbTime = null!, offPercentage = null!;
    public CellList itemUILimitedOffers = null!;
    public Skeleton pedlar = null!;

    /// <summary>The rows on show; their pack may end while the window is open.</summary>
    List<LimitedOfferData> listLimitedOfferData = [];

    static UserLimitedOffer Chain => GameManager.Instance.dataPlayerCreated.UserLimitedOffer;
    static SceneMainMenu Menu => SceneMainMenu.controls!;

    public static Label lbTimeButton => Menu.controlsUI.controlPanelRight.buttonLimitedOffer.timeRemainingText;

    IEnumerable<ItemUILimitedOffer> Cells => itemUILimitedOffers.Cells<ItemUILimitedOffer>();

    protected override void OnWake() => Menu.controlsTimes.RegisterOrAddCallBack(
        KeyCountTime.LimitedOffer, new CountTimeData(TypeCountTime.Server_GMT_0, Chain.GetTimeEnd(), UpdateTimeLabel), false);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        UpdateInfo();
        Menu.controlsTimes.CallInit(KeyCountTime.LimitedOffer);
    }

    void UpdateInfo()
    {
        listLimitedOfferData = ObjectDataHelper.GetPackLimitedOffer(Chain.idPackCurrent);
        if (listLimitedOfferData is [var first, ..])
            offPercentage.Text = UtilityGame.Format(Localize.GetLocalizedString("offer_percent_off"), first.PercentOff);
        itemUILimitedOffers.Show(listLimitedOfferData.Index(), static (ItemUILimitedOffer cell, (int Place, LimitedOfferData Offer) row) =>
            cell.LoadInfo(row.Place, row.Offer, Chain.idsBought.Contains(row.Offer.id)));
    }

    /// <summary>Once the pack on show has gone by, the countdown is the next one's.</summary>
    void UpdateTimeLabel(TimeSpan timeRemain)
    {
        if (timeRemain <= TimeSpan.Zero) Menu.controlsUI.DestroyLimitedNoti();
        if (!IsOpened) return;
        lbTime.Text = UtilityGame.TimeSpanToString(listLimitedOfferData.Exists(Chain.IsOnOffer) ? timeRemain : TimeSpan.Zero);
        foreach (var cell in Cells) cell.CheckOnOffer();
    }

    /// <summary>The purchase itself has noted the offer as bought, and with the last one has ended the pack.</summary>
    public void OnBuyComplete(int id)
    {
        Cells.FirstOrDefault(cell => cell.idItem == id)?.UpdateButtonBuy(true);
        if (IsOpened) pedlar.PlayThenLoop("thank", "idle");
        if (Chain.CanBuy) return;
        Menu.controlsUI.DestroyLimitedNoti();
        Menu.controlsTimes.OverrideTimeEnd(KeyCountTime.LimitedOffer, Chain.GetTimeEnd());
        CloseIfInFront();
    }
}
