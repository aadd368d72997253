/*
 * Shows the player's pumpkins and the time left in the event, and leads on to the wheel, the
 * stall, the leaderboard and the rules. Opening draws it all once and starts a call that repeats
 * each second for the countdown, which closing cancels. The count has no such call: it is drawn
 * again when ChangeEventCoin is posted.
 */
namespace Tavro.EventsUI;

/// <summary>Harvest Night: how long it lasts, and the ways to its wheel and its stall.</summary>
public sealed class ControlUIHaloweenPopup : AnimatorPanel
{
    const int PumpkinsOfTest = 1000;

    public Label txtPumkinCount = null!, txtCountdownTimeEnd = null!;
    public SceneObject leaderboard = null!;
    public SceneObject? pumkinButton;

    protected override void OnWake()
    {
        base.OnWake();
        this.RegisterListener(EventID.ChangeEventCoin, (_, _) => ShowPumpkins());
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        OnOpen();
    }

    public override void ClosePanelOnly()
    {
        base.ClosePanelOnly();
        CancelCalls();
    }

    public void OnOpen()
    {
        pumkinButton?.Active = GameManager.Instance.isTest;
        leaderboard.Active = SocialManager.Instance.HasLeaderboards;
        ShowPumpkins();
        ShowTimeLeft();
        // Drops a countdown that is still running, so that a second OnOpen does not leave two of
        // them.
        CancelCalls();
        CallEvery(ShowTimeLeft, 1, 1);
    }

    void ShowPumpkins() => txtPumkinCount.Text = ResourcesUtil.Instance.GetResourceEventCoin().ToString();

    void ShowTimeLeft()
    {
        var timeToEnd = ObjectDataManager.Instance.seasonHaloween.timeToEnd;
        // Two days and three hours give " 02d 03:00:00"; zero or less gives a dash.
        txtCountdownTimeEnd.Text = timeToEnd > TimeSpan.Zero ? $@" {timeToEnd:dd\d\ hh\:mm\:ss}" : "-";
    }

    public void OnClickLuckyButton()
    {
        if (!IsOpened) return;
        // The wheel needs the server's time and closes again without it, so the player is told
        // here.
        if (UtilityGame.haveTimeServer) Manager!.OpenPopupAndKeepParent(TypeWindowInMainMenu.HaloweenTrickOrTreat);
        else PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer);
    }

    public void OnClickPumkinShopButton()
    {
        if (IsOpened) Manager!.OpenPopupAndKeepParent(TypeWindowInMainMenu.HaloweenPumkinShop);
    }

    public void OnClickLeaderboardButton()
    {
        var (social, board) = (SocialManager.Instance, LeaderboardIdMagager.Instance.PumkinRank);
        social.AfterLogin(() => social.ShowLeaderboard(board));
    }

    public void OnClickTapHere()
    {
        // The numbers come from the wheel's own constants, so the rule stays true when they
        // change.
        var rule = UtilityGame.Format(UtilityGame.TrickOrTreatRule, ControlUISpinHalloween.FirstPrice, ControlUISpinHalloween.PriceRise);
        PopupManager.Instance.UpdateBigInfo(UtilityGame.TrickOrTreatRuleTitle, rule, 0);
        PopupManager.Instance.OpenBigInfo();
    }

    public void AddPumkin()
    {
        if (GameManager.Instance.isTest) ResourcesUtil.Instance.AddResource(Item.Of(TypeResourcesValue.EventCoin, PumpkinsOfTest), true);
    }
}
