namespace Tavro.Menu;

/// <summary>The two buttons that follow a timetable: the gift for staying, and the chain of passing offers, which is moved on here.</summary>
public sealed class ControlShowButtonMain : Component
{
    static readonly TimeSpan FirstWait = TimeSpan.FromDays(1), LastCall = TimeSpan.FromHours(1);

    /// <summary>The end that the player was last reminded of; the menu opens anew after every battle.</summary>
    static readonly WorldSlot<DateTime> remindedOf = new();

    SceneMainMenu controlSceneMain = null!;

    static UserLimitedOffer Chain => GameManager.Instance.dataPlayerCreated.UserLimitedOffer;

    ControlUIMainMenu Menu => controlSceneMain.controlsUI;

    public void Init(SceneMainMenu control) => controlSceneMain = control;

    public void TryShowButtonOnlineGift() => Menu.controlPanelRight.SetActiveOnlineGiftButton(GameManager.Instance.remoteConfigvalue!.EnableFeatureOnlineGift);

    public void TryShowLimitedOffer()
    {
        if (!UtilityGame.haveTimeServer) return;
        if (Chain.idPackCurrent < 0) Chain.NextPack(UtilityGame.TimeServerNow + FirstWait, 0);
        Chain.EndWaitOfFastClock(UtilityGame.TimeServerNow);
        ControlUIMainMenu.CountDown(KeyCountTime.LimitedOffer, Chain.GetTimeEnd(), ShowLimitedOffer);
    }

    public void ShowLimitedOffer(TimeSpan remainingTime)
    {
        if (remainingTime <= TimeSpan.Zero) MoveOn();
        else if (remainingTime.TotalSeconds >= Chain.GetDuration()) Menu.DestroyLimitedNoti();
        else ShowRunning(remainingTime);
    }

    /// <summary>They come to nobody before the starter pack does.</summary>
    void ShowRunning(TimeSpan remainingTime)
    {
        if (!MapLevelManager.Instance.IsWon(ObjectDataManager.Instance.starterPackageData.stageShow)) return;
        Menu.controlPanelRight.SetLimitedOffer(Chain.CanBuy);
        ControlUILimitedOffer.lbTimeButton.Text = UtilityGame.TimeSpanToString(remainingTime);
        Menu.controlPanelRight.buttonLimitedOffer.timeTag.Active = remainingTime < ButtonWithNotificationAndTime.LastDay;
        if (remainingTime <= LastCall) Remind();
        if (Menu.ShowOnce(ref Chain.isAutoShow, TypeWindowInMainMenu.LimitedOffer)) GameManager.Instance.SaveDataPlayerCreated();
    }

    static void Remind()
    {
        if (Chain.isAutoShow || !Chain.CanBuy || remindedOf.Value == Chain.GetTimeEnd() || !GameManager.Instance.IsEnableNotiBeforeEndLimitedOffer) return;
        remindedOf.Value = Chain.GetTimeEnd();
        Device.ShowToast(Localize.GetLocalizedString("reminder_offer_ends"), true);
    }

    /// <summary>A pack that has never shown itself begins anew.</summary>
    void MoveOn()
    {
        if (Chain.isAutoShow) Chain.timeStart = new TimeInGame(UtilityGame.TimeServerNow);
        else Chain.CheckNextPack(UtilityGame.TimeServerNow);
        controlSceneMain.controlsTimes.OverrideTimeEnd(KeyCountTime.LimitedOffer, Chain.GetTimeEnd());
    }
}
