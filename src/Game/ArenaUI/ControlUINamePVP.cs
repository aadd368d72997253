using System.Text.RegularExpressions;

namespace Tavro.ArenaUI;

/// <summary>Asks for the name under which a hero fights others, has the server take it, and leads back to where the player wanted to go.</summary>
public sealed partial class ControlUINamePVP : AnimatorPanel
{
    public const int MaxLetter = 15;

    const int LeastLetters = 4;

    public TextField txtNamePVP = null!;
    public Label txtNotification = null!;

    [Live] public bool isOpenPVP, isOpenLadder;

    /// <summary>If somebody has this, the player need not think of another.</summary>
    string proposed = "";

    static string AnyNumber => $" {RandNumber.Random(10, 100)}";

    static PopupManager Popups => PopupManager.Instance;

    [GeneratedRegex(@"^[a-zA-Z0-9. _()'?\[\]-]+\z")]
    private static partial Regex Allowed { get; }

    public static bool IsNameInputValid(string name) => Allowed.IsMatch(name);

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        // Heroes may have shorter names, and whoever takes the proposal bears it everywhere: a family name looks better there than a number.
        var isShort = GameManager.Instance.currentDataPlayer.Name.Length < LeastLetters;
        Propose(isShort ? $" {ObjectDataManager.Instance.GetRandomCharacterLastName()}" : "");
        txtNamePVP.Focus();
    }

    /// <summary>The hero's own name, as far as there is room for it.</summary>
    void Propose(string ending)
    {
        var name = GameManager.Instance.currentDataPlayer.Name;
        proposed = name[..Math.Min(name.Length, MaxLetter - ending.Length)].Trim() + ending;
        txtNamePVP.Propose(proposed);
    }

    public void OnChangeName()
    {
        txtNotification.Object.Active = false;
        if (txtNamePVP.Text.Trim() is { Length: > MaxLetter } name) txtNamePVP.Text = name[..MaxLetter];
    }

    public void OnSubmitName()
    {
        // The Enter key gets past the waiting panel.
        if (!IsOpened || Popups.panelWaiting is { Active: true }) return;
        var name = txtNamePVP.Text.Trim();
        if (name.Length < LeastLetters) Refuse(UtilityGame.NameInvalid, "Please input your name");
        else if (!IsNameInputValid(name)) Refuse(UtilityGame.NameInvalid, "Your name got some invalid words");
        else
        {
            Popups.OpenWaiting(UtilityGame.Waiting);
            ServerManager.Instance!.CheckRequiredChangeName(DataPlayer.GetPVPId(), name, status => OnNameChecked((ErrorCode)status, name));
        }
    }

    void Refuse(string why, string note)
    {
        Log.Info(note);
        (txtNotification.Text, txtNotification.Object.Active) = (why, true);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Deined);
        txtNamePVP.Focus();
    }

    void OnNameChecked(ErrorCode status, string name)
    {
        if (status == ErrorCode.Success)
        {
            JoinCheck.TakeName(name);
            GameManager.Instance.controlUpdatePlayerData.CheckAndUpdatePlayerData();
            UpdateDataEndBattleToServer();
            return;
        }
        Popups.CloseWaitingAtOnce();
        if (status != ErrorCode.Change_Name)
        {
            JoinCheck.TellOfFailure(status);
            return;
        }
        if (name == proposed) Propose(AnyNumber);
        Refuse(UtilityGame.NameExisted, "Your name is existed");
    }

    /// <summary>The server learns a name from the hero's report.</summary>
    public void UpdateDataEndBattleToServer() =>
        ServerManager.Instance!.SendEndBattle(GameManager.Instance.GetEndBattleData(), (status, _) => OnReported((ErrorCode)status), false);

    void OnReported(ErrorCode status)
    {
        Popups.CloseWaitingAtOnce();
        if (!this.Alive() || !Leave()) return;
        var menu = SceneMainMenu.controls!.controlsUI;
        if (status == ErrorCode.Time_Out || isOpenPVP && status != ErrorCode.Success) JoinCheck.TellOfFailure(status);
        else if (isOpenPVP) menu.controlUIPvpMainMenu?.CalculatorPanelPvpMainMenu();
        else if (isOpenLadder) menu.controlUiLadder?.Calculator();
    }
}
