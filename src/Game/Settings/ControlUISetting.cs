/*
 * Connects the settings window's controls to the saved settings, the sound, the host's screen mode
 * and the frame rate. On waking it first shows the present values and then attaches the listeners
 * that write changes back; on starting it selects the settings tab and applies the saved frame
 * rate. From then on each control writes its own value, while OnFrame picks up screen changes made
 * elsewhere. The remaining methods lead to other windows through the panel manager or the main
 * menu's controls.
 */
namespace Tavro.Settings;

/// <summary>Volumes, switches, frame rate and language on one tab; the ways to help, credits and the player's own windows on the other.</summary>
public sealed class ControlUISetting : AnimatorPanel
{
    /// <summary>Seconds between the sounds that let the player hear what a slider is set to.</summary>
    const float SoundTestPause = .12f;

    public Slider soundBGM = null!, soundSE = null!;
    public Button btnLanguage = null!, btnGiftCode = null!;
    public Label txtLanguage = null!;
    public PageTab btnSetting = null!, btnCommunity = null!;
    public ButtonOnOff btnAutoMode = null!, btnFullScreen = null!;
    public ButtonOnOff btnNotiHaveLimitedOffer = null!, btnNotiBeforeEndLimitedOffer = null!, btnNotiFullStamina = null!;
    public ButtonQuality btnQuality = null!;

    /// <summary>Asks for letters, so it needs a page to write to.</summary>
    public SceneObject writeToUs = null!;

    /// <summary>
    /// In Clock.RealTime seconds; zero at first, so the first move of the slider may sound at once.
    /// </summary>
    double nextSoundTest;

    static GameManager Saved => GameManager.Instance;

    protected override void OnWake()
    {
        soundBGM.Value = SoundManager.Instance.GetValueSliderBGM();
        soundSE.Value = SoundManager.Instance.GetValueSliderSE();
        // Another language opens the menu anew, and this window with it.
        txtLanguage.Text = ControlUISelectLanguage.NameOf(Localize.PlayerLanguage);
        writeToUs.Active = Addresses.Current.HasContact;
        SetEnableLocalization();
        // Comes before the changeState listeners are attached: setting State raises that event,
        // and showing the saved values should not count as a change by the player.
        InitButton();
        // The auto mode is saved from clicks on its two faces, unlike the switches below, which
        // save whenever their State is set.
        btnAutoMode.btnOn.OnClick.Add(OnClickAutoModeButtonOn);
        btnAutoMode.btnOff.OnClick.Add(OnClickAutoModeButtonOff);
        btnNotiHaveLimitedOffer.changeState += static isOn => Saved.IsEnableNotiHaveLimitedOffer = isOn;
        btnNotiBeforeEndLimitedOffer.changeState += static isOn => Saved.IsEnableNotiBeforeEndLimitedOffer = isOn;
        btnNotiFullStamina.changeState += static isOn => Saved.IsEnableNotiFullStamina = isOn;
        btnFullScreen.changeState += static isOn => Host.FullScreen = isOn;
        // Applies the rate but does not save it; ButtonQuality saves it after a click.
        btnQuality.onChangeQuality += static quality => UtilityGame.SetFrameRate((int)quality);
    }

    protected override void OnStart()
    {
        ChooseSetting();
        // ButtonQuality loads the saved rate without raising its event, so the listener above does
        // not hear of it and the rate has to be applied here.
        UtilityGame.SetFrameRate(Saved.Quality);
    }

    public void InitButton()
    {
        btnAutoMode.State = Saved.IsEnableAutoButton;
        btnNotiHaveLimitedOffer.State = Saved.IsEnableNotiHaveLimitedOffer;
        btnNotiBeforeEndLimitedOffer.State = Saved.IsEnableNotiBeforeEndLimitedOffer;
        btnNotiFullStamina.State = Saved.IsEnableNotiFullStamina;
        btnFullScreen.State = Host.FullScreen;
    }

    /// <summary>F11 switches, too.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        // Setting State also raises changeState, which hands the same value back to
        // Host.FullScreen. The comparison keeps this from happening on every frame.
        if (btnFullScreen.State != Host.FullScreen) btnFullScreen.State = Host.FullScreen;
    }

    /// <summary>
    /// Does nothing outside the main menu, so ChooseSetting can be called from OnStart in any
    /// scene.
    /// </summary>
    public void ChooseTab(bool isSetting)
    {
        if (UtilityGame.IsLoadedSceneMainMenu()) Get<TabHost>()!.Select((isSetting ? btnSetting : btnCommunity).tabName);
    }

    public void ChooseSetting() => ChooseTab(true);

    public void ChooseCommunity() => ChooseTab(false);

    // ---- settings ----

    public void SetSoundBGMUI() => SoundManager.Instance.SetSoundBGMUI(soundBGM.Value);

    /// <summary>
    /// The volume follows every movement of the slider, but the test sound is limited: after one at
    /// 10.00 s, moves before 10.12 s change the volume silently.
    /// </summary>
    public void SetSoundSEUI()
    {
        SoundManager.Instance.SetSoundSEUI(soundSE.Value);
        if (Clock.RealTime < nextSoundTest) return;
        nextSoundTest = Clock.RealTime + SoundTestPause;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ClickButton);
    }

    /// <summary>Named after the face that was clicked: the one that shows "on" switches off.</summary>
    public void OnClickAutoModeButtonOn() => Saved.IsEnableAutoButton = false;

    /// <summary>
    /// Writes the saved flag only; the button's State is not touched here.
    /// </summary>
    public void OnClickAutoModeButtonOff() => Saved.IsEnableAutoButton = true;

    public void SetEnableLocalization() => btnLanguage.Usable = true;

    public void OpenLanguage()
    {
        // OpenOver hides the current panel and brings it back when the chooser closes, so this
        // needs an open window and its manager; otherwise nothing happens.
        if (IsOpened && Manager is { } windows) ControlUISelectLanguage.OpenOver(windows);
    }

    // ---- other windows ----

    public void OpenNewsFeed()
    {
        Manager?.OpenPopupAndKeepParent(TypeWindowInMainMenu.NewFeed);
        AnalyticManager.LogClick("MM_Newfeed");
    }

    public void OpenCredit() => OpenInstead(TypeWindowInMainMenu.Credit);
    public void CloseCredits() => Manager?.CloseCurrentPopupAndOpenOrigin();
    public void OpenPersonalRecord() => OpenInstead(TypeWindowInMainMenu.PersonalRecord);
    public void OpenCollection() => OpenInstead(TypeWindowInMainMenu.Collection);
    public void OpenContactUs() => OpenInstead(TypeWindowInMainMenu.ContactUs);

    /// <summary>A click on the credits themselves changes nothing.</summary>
    public void OnClickCredit() { }

    public void OpenGiftCode()
    {
        if (SceneMainMenu.controls?.controlsUI.controlDailyReward is not { } gifts) return;
        gifts.CheckToOpen();
        // CheckToOpen may leave the window closed, and the gift code tab may be hidden, so both
        // are checked before the tab is selected.
        if (gifts.IsOpened && gifts.buttonGiftCode.Object.Active) gifts.buttonGiftCode.OnSelectTab();
    }

    public void EnableButtonClickItemsGiftCode() => btnGiftCode.Usable = true;

    public void DisableButtonClickItemsGiftCode() => btnGiftCode.Usable = false;

    static void OpenInstead(TypeWindowInMainMenu window) => Manager?.OpenPopupAndCloseParent(window);
}
