namespace Tavro.Community;

/// <summary>The page on which a gift code is typed, looked at and claimed. The codes' own server answers with the status of HTTP.</summary>
public sealed partial class ControlUIGiftCode : ContentUIEvent
{
    public UIAniamtionOnOff panelButtonGiftCode = new(), panelItemsGiftCode = new();
    public TextField txtGiftCode = null!;
    public Label txtNotification = null!;
    public Button btnGetGiftCode = null!, btnClaimGiftCode = null!;

    /// <summary>The cells of what a code gives.</summary>
    public UIShowItemsData rootList = null!;

    /// <summary>Shown while no code's rewards are, and while they are.</summary>
    public SceneObject promise = null!, parcel = null!;

    /// <summary>Shakes at a code that is refused.</summary>
    public ClipPlayer refusal = null!;

    /// <summary>The code that has passed its check last, until it is given.</summary>
    [Live] public GiftCode? giftCodeData;

    bool isWaitData;

    public static string SkillNotiGiftCodeNotValid => Localize.GetLocalizedString("skill_noti_gift_code_not_valid");

    public static string SkillNotiGiftCodeUsed => Localize.GetLocalizedString("skill_noti_gift_code_used");

    static GameManager Game => GameManager.Instance;

    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    /// <summary>As a page it has both of its parts in sight from the beginning.</summary>
    public override void Init() => panelButtonGiftCode.IsOpen = panelItemsGiftCode.IsOpen = true;

    protected override void OnEnabled() => ResetUIData();

    protected override void OnStart()
    {
        GiveKeptCostumes();
        txtGiftCode.Focus();
    }

    // ---- what is shown ----

    public void OpenPanelGiftCode()
    {
        if (Turn(panelButtonGiftCode, true)) ResetUIData();
    }

    public void ClosePanelGiftCode() => Turn(panelButtonGiftCode, false);

    public void OpenPanelItemsGiftCode() => Turn(panelItemsGiftCode, true);

    public void ClosePanelItemsGiftCode() => Turn(panelItemsGiftCode, false);

    static bool Turn(UIAniamtionOnOff part, bool isOpen)
    {
        if (part.IsOpen == isOpen) return false;
        if (isOpen) part.Open();
        else part.Close();
        SoundManager.Instance.PlayAudioSE(isOpen ? TypeSoundSE.ShowPopUp : TypeSoundSE.HidePopUp);
        return true;
    }

    public void StartGiftCode() => ResetUIData();

    public void ResetUIData()
    {
        txtGiftCode.Text = "";
        Retype();
    }

    /// <summary>What was said of one text does not hold for the next.</summary>
    public void Retype()
    {
        StopRoutine(nameof(Postdataenumerator));
        txtNotification.Object.Active = parcel.Active = btnClaimGiftCode.Object.Active = false;
        promise.Active = btnGetGiftCode.Object.Active = btnGetGiftCode.Usable = true;
    }

    public void ShowBoardItems()
    {
        promise.Active = btnGetGiftCode.Object.Active = false;
        parcel.Active = btnClaimGiftCode.Object.Active = true;
    }

    public void ShowNotification(string text)
    {
        (txtNotification.Text, txtNotification.Object.Active, btnGetGiftCode.Usable) = (text, true, true);
        if (Object.ActiveInTree) txtGiftCode.Focus();
        refusal.Play();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Deined);
    }

    void Report(int status)
    {
        var (logged, shown) = status switch
        {
            GiftCode.Used => ("Code is used", SkillNotiGiftCodeUsed),
            GiftCode.NotValid => ("Code error format", SkillNotiGiftCodeNotValid),
            _ => ("No internet access", UtilityGame.DisconnectServer),
        };
        Log.Warning(logged);
        if (this.Alive()) ShowNotification(shown);
    }

    /// <summary>Enter in the field presses the button that is shown.</summary>
    public void Submit()
    {
        if (btnClaimGiftCode.Object.Active) ClickReceive();
        else if (btnGetGiftCode.Usable) ClickGetItemInGiftCode();
    }

    // ---- asking ----

    /// <summary>Holds a ticket from a code's claim until it has paid, so that the code is good again if the reply is lost.</summary>
    static string TicketKey(string code) => "UnansweredGiftCode" + code.ToUpperInvariant();

    /// <param name="typed">An event code goes with the ticket of the code that has named it.</param>
    static WebCall Send(string route, string code, string typed)
    {
        var profile = Game.dataPlayerCreated;
        var (provider, user) = profile.isLoggedGoogle ? (1, profile.GetSocialId()) : (0, Device.Id);
        return new ServerRequest(Config.Instance.GiftCodeHost, route,
            ("game_id", GiftCode.Game), ("login_provider", provider), ("user_id", user), ("code", code))
        {
            IsOwners = profile.isLoggedGoogle,
            Headers = [.. ServerManager.GetDataHeader(user), (Ticket.Header, Preferences.GetString(TicketKey(typed)))],
        }.Send();
    }

    public void ClickGetItemInGiftCode()
    {
        if (isWaitData) return;
        txtNotification.Object.Active = btnGetGiftCode.Usable = false;
        RestartRoutine(nameof(Postdataenumerator), Postdataenumerator(txtGiftCode.Text.Trim()));
    }

    IEnumerator<Wait> Postdataenumerator(string code)
    {
        var call = Send(Config.RouterGiftCodeCheck, code, code);
        yield return call.Done;
        if (call.Status != ServerManager.Good)
        {
            Report(call.Status);
            yield break;
        }
        if (ServerManager.Read<GiftCode>(call.Text, Config.RouterGiftCodeCheck) is not { } gift)
        {
            ShowNotification("Error :" + UtilityGame.DisconnectServer);
            yield break;
        }
        gift.code = code;

        var status = ServerManager.Good;
        if (gift.codeEvent != "")
            for (var check = CheckAvailableEvent(gift, answer => status = answer); check.MoveNext();)
                yield return check.Current;
        if (status == ServerManager.Good && !IsClaimedUnseen(gift) && gift is { change_name: <= 0, check_server: > 0 })
        {
            int? allowed = null;
            ServerManager.Instance!.CheckGiftCode(DataPlayer.GetPVPId(), answer => allowed = answer);
            yield return Wait.Until(() => allowed is not null);
            if (allowed != ServerManager.Good) status = GiftCode.NotValid;
        }
        if (status == ServerManager.Good) Accept(gift);
        else Report(status);
    }

    public IEnumerator<Wait> CheckAvailableEvent(GiftCode giftCode, Action<int> callback)
    {
        var call = Send(Config.RouterGiftCodeCheck, giftCode.codeEvent.Trim(), giftCode.code);
        yield return call.Done;
        callback(call.Status);
    }

    /// <summary>These have no cell that could show them.</summary>
    static bool IsClaimedUnseen(GiftCode gift) => gift.spent_money > 0 || gift.item > 0 || gift.elo_life_time > 0 || gift.attendance_continuous_spend > 0;

    void Accept(GiftCode gift)
    {
        giftCodeData = gift;
        if (IsClaimedUnseen(gift)) Claim(gift);
        else if (gift.change_name > 0) AskForName();
        else
        {
            ShowBoardItems();
            CreateItems(gift);
            txtGiftCode.Focus();
            SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
        }
    }

    void AskForName()
    {
        ResetUIData();
        if (Menu.controlUiNamePVP is { } window) window.isOpenLadder = window.isOpenPVP = false;
        Menu.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.InputNamePVP);
    }

    // ---- claiming ----

    public void ClickReceive()
    {
        if (giftCodeData is { } gift) Claim(gift);
    }

    void Claim(GiftCode gift)
    {
        if (isWaitData) return;
        isWaitData = true;
        PopupManager.Instance.OpenWaiting(UtilityGame.Waiting);
        // A code that the server has struck out has to be given, even if this page is out of sight by then.
        ServerManager.Instance!.StartRoutine(Claiming(gift));
        txtGiftCode.Leave();
        ResetUIData();
    }

    IEnumerator<Wait> Claiming(GiftCode gift)
    {
        if (!Preferences.HasKey(TicketKey(gift.code))) Preferences.SetString(TicketKey(gift.code), Ticket.Make());
        var call = Send(Config.RouterGiftCodeClaim, gift.code, gift.code);
        yield return call.Done;
        if (call.Status == ServerManager.Good && gift.codeEvent != "") yield return Send(Config.RouterGiftCodeClaim, gift.codeEvent, gift.code).Done;
        isWaitData = false;
        PopupManager.Instance.CloseWaitingAtOnce();
        if (call.Status == ServerManager.Good)
        {
            ReceiveItems(true);
            yield break;
        }
        if (this.Alive()) txtGiftCode.Text = gift.code;
        Report(call.Status);
    }
}
