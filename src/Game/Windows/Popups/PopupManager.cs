using System.Diagnostics.CodeAnalysis;

namespace Tavro.Windows;

/// <summary>
/// The pop-ups that any screen of any scene may raise. They stand above all windows and live as long as the game, and
/// the Escape key closes the foremost before anybody else hears of it.
/// </summary>
public sealed partial class PopupManager : SingletonMonoDontDestroy<PopupManager>
{
    public UIAniamtionOnOff panelNotification = new();
    public UIAniamtionOnOff panelInfo = new();
    public UIAniamtionOnOff panelBuyItems = new();
    public UIAniamtionOnOff panelShareScreenshot = new();
    public UIAniamtionOnOff panelSelectLanguage = new();
    public UIAniamtionOnOff panelBigInfo = new();
    public SceneObject? panelWaiting;

    /// <summary>Keeps fingers from what lies behind a notice that is open, but cannot be seen yet.</summary>
    public SceneObject? shield;

    public WhyNot? whyNot;
    public ControlUINotification? controlNotification;
    public ControlUIInfo? controlInfo;
    public ControlUIInfo? controlBigInfo;
    public ControlUIBuyItems? controlBuyItems;
    public ControlUISelectLanguage? controlUISelectLanguage;
    public ControlUIWaiting? controlUIWaiting;
    public ControlUiBuyTurn? controlUiBuyTurn;
    public ControlUIPowerUpVideo? controlUIPowerUpVideo;
    public ControlUIBonusLevelUp? controlUIBonusLevelUp;

    /// <summary>An advertisement has given soul during a battle; the next scene tells.</summary>
    [Live] public bool isNotiReceiveSoulAds;

    readonly List<PopupType> open = [];

    bool isTyping;

    /// <summary>The foremost of the open pop-ups.</summary>
    public PopupType currentPopup => open.Count > 0 ? open[^1] : PopupType.None;

    public bool IsAllPopupClose => open.Count == 0;

    public bool IsNotificationOpening => panelNotification.IsOpen;

    protected override void OnWake()
    {
        UIAniamtionOnOff[] drawnOpen = [panelNotification, panelInfo, panelBigInfo, panelBuyItems, panelSelectLanguage, panelShareScreenshot];
        foreach (var layer in drawnOpen) layer.Hide();
        controlUiBuyTurn?.panelBuy.Hide();
    }

    protected override void OnStart()
    {
        this.RegisterInEveryScene(EventID.BuyMoneySuccess, (_, item) => SceneLoadData.WhenLoaded(() => BuyItemMoneySuccess((Item)item!)));
        this.RegisterInEveryScene(EventID.BuySuccessRemoveAds, (_, _) => CompleteBuyRemoveAds());
    }

    // ---- Escape and Enter ----

    protected override void OnFrame()
    {
        if (Input.Current.IsPressed(Key.Escape)) EscapeButtonClick();
        // The press that ends what is typed means the text alone.
        if (Input.Current.IsPressed(Key.Enter) && !isTyping) AnswersEnter.Hear();
        isTyping = TextField.Current is not null;
        TakeTurns();
    }

    /// <summary>Does one thing a press.</summary>
    void EscapeButtonClick()
    {
        if (StandInDialog.Current is { } aboveAll) aboveAll.Cancel();
        else if (panelWaiting is { ActiveInTree: true }) return;
        else if (!IsAllPopupClose) CloseAllPopups();
        else if (TutorialUiManager.Instance is { isPlaying: true, IsAside: false } tutorial) tutorial.OnClickSkipButton();
        else this.PostEvent(EventID.EscapeButton);
    }

    /// <summary>Closes the foremost pop-up; others come to light behind it.</summary>
    public void CloseAllPopups() => Close(currentPopup);

    /// <summary>For a window that ends by itself, with all that lies over it. Who is just paying in the store's own dialog may go on.</summary>
    public void CloseAllButStore()
    {
        foreach (var type in Enumerable.Reverse(open).Where(static type => type != PopupType.StandIn).ToArray()) Close(type);
    }

    void Close(PopupType type)
    {
        switch (type)
        {
            case PopupType.Notification: CloseNotificationPopUp(false); break;
            case PopupType.Info: CloseInfo(); break;
            case PopupType.BigInfo: CloseBigInfo(); break;
            case PopupType.BuyItem: CloseBuyItems(); break;
            case PopupType.Language: CloseSelectLanguagePopup(); break;
            case PopupType.ScreenShot: CloseShareScreenshotPopup(); break;
            case PopupType.StandIn: StandInDialog.Current?.Cancel(); break;
            case PopupType.BuyTurn: controlUiBuyTurn!.Close(); break;
            case PopupType.PowerUpVideo: controlUIPowerUpVideo!.Close(); break;
            case PopupType.BonusLevelUp: controlUIBonusLevelUp!.Close(); break;
        }
    }

    public void ClickButtonSound() => Sound(TypeSoundSE.ClickButton);

    // ---- what all of them do ----

    /// <summary>For pop-ups that open and close themselves.</summary>
    public void Opened(PopupType type)
    {
        open.Remove(type);
        open.Add(type);
    }

    public void Closed(PopupType type) => open.Remove(type);

    /// <summary>A pop-up that the manager's template lacks is a fault, but no reason to stop the game.</summary>
    static bool IsDrawn([NotNullWhen(true)] Component? part, PopupType type)
    {
        if (!part.Alive()) Log.Error($"The pop-up {type} is missing");
        return part.Alive();
    }

    void Open(PopupType type, UIAniamtionOnOff layer, Action? actionClose = null)
    {
        if (layer.IsOpen || !IsDrawn(layer.animOn, type)) return;
        Opened(type);
        layer.animOn.GetInParents<Panel>()?.BringToFront();
        layer.Open();
        layer.callbackClose = actionClose;
        Sound(TypeSoundSE.ShowPopUp);
    }

    void Close(PopupType type, UIAniamtionOnOff layer)
    {
        if (!layer.IsOpen) return;
        Sound(TypeSoundSE.HidePopUp);
        layer.Close();
        Closed(type);
        layer.RunCloseFunction();
    }

    static void Sound(TypeSoundSE kind) => SoundManager.Instance?.PlayAudioSE(kind);
}
