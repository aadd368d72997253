namespace Tavro.ShopUI;

/// <summary>A bundle for money that is on offer for some hours. The main menu decides when, and keeps its countdown.</summary>
public abstract class TimedPackWindow : AnimatorPanel
{
    public UIShowItemsData items = null!;
    public Label timeText = null!, saleLabel = null!, originPriceText = null!, priceText = null!, featuredName = null!;
    public Button buyButton = null!;

    /// <summary>Where the bundle's hero or costume stands.</summary>
    public HeroStand stand = null!;

    /// <summary>Null while there is none.</summary>
    protected abstract TimedPack? Pack { get; }

    protected abstract KeyCountTime CountdownKey { get; }

    /// <summary>What the reports call its closing.</summary>
    protected abstract string ClosingName { get; }

    protected static ControlUIPanelRight Buttons => SceneMainMenu.controls!.controlsUI.controlPanelRight;

    static CountToTimeController Times => SceneMainMenu.controls!.controlsTimes;

    protected abstract void ShowFeatured();

    protected abstract void Buy();

    protected override void OnWake()
    {
        items.actionFill = TellOfOwned;
        Times.RegisterOrAddCallBack(CountdownKey, new CountTimeData(TypeCountTime.Server_GMT_0, DateTime.MinValue, UpdateTimeLabel), false);
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        Init();
        Times.CallInit(CountdownKey);
    }

    void Init()
    {
        buyButton.Object.Active = Pack is not null;
        if (Pack is not { } pack) return;
        items.GenerateItems(pack.rewardData);
        saleLabel.Text = $"{Localize.GetLocalizedString("sale_up_to")} [FFE9A0]{pack.SavePercent}%[-]";
        (originPriceText.Text, priceText.Text) = (pack.OriginPriceString, pack.PriceString);
        ShowFeatured();
    }

    /// <summary>A costume that the hero has already comes to nothing. The rest may be worth the price all the same.</summary>
    static void TellOfOwned(ItemGiftCode cell, int place)
    {
        if (cell.ItemData!.IsOwnedCostume()) cell.txtName.Text = $"[8DD070]{Localize.GetLocalizedString("you_already_owned")}[-]";
    }

    void UpdateTimeLabel(TimeSpan remain)
    {
        timeText.Text = $"{Localize.GetLocalizedString("ends_in")} [8DD070]{UtilityGame.TimeSpanToString(remain)}[-]";
        buyButton.UsableIf(remain > TimeSpan.Zero, "why_offer_over");
    }

    public void OnClickBuyButton()
    {
        if (Leave()) Buy();
    }

    public override void Close()
    {
        if (!IsOpened) return;
        base.Close();
        AnalyticManager.LogClick(ClosingName);
    }

    /// <summary>The purchase itself has ended the offer and brought the goods.</summary>
    protected void TellOfPurchase(ItemGroup goods, string title)
    {
        CloseIfInFront();
        ItemDataPost.Received(goods, title).TellAfterNotices(this);
    }
}
