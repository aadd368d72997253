namespace Tavro.ArenaUI;

/// <summary>Finding an opponent, changing it, giving it up and going to meet it: each behind the closed gate.</summary>
public sealed partial class ControlUIPVPMainMenu
{
    /// <summary>No hero below this level, counted from 0, meets a player's hero from it on.</summary>
    const int VeteranLevel = 100;

    /// <summary>The words on the gate can be read, however quick the server is.</summary>
    const float ReadingSeconds = .5f;

    /// <summary>The last opponent was given up, so the next is a bot.</summary>
    [Live] public bool isQuit;

    /// <summary>A second click finds the gate there already.</summary>
    bool MayGoOn(TypePVPPopup from)
    {
        if (typePopup != from || !IsOpened) return false;
        if (!ServerManager.isMaintain) return true;
        SetMaintain();
        return false;
    }

    // ---- the gate ----

    void CloseGate(Action closed)
    {
        controlPanelPvp.EnableFindEnemy();
        controlFinding.OnCloseGate();
        controlFinding.eventAnimFinishCloseGate = closed;
    }

    void OpenGate(TypePVPPopup onto)
    {
        controlPanelPvp.PutBehindGate(onto);
        controlFinding.OnOpenGate();
        controlFinding.eventAnimFinishOpenGate = () =>
        {
            controlPanelPvp.DisableFindEnemy();
            typePopup = onto;
        };
    }

    // ---- searching ----

    public void OnClickFind()
    {
        if (!MayGoOn(TypePVPPopup.Leaderboard)) return;
        if (IsWeekOver) CalculatorPanelPvpMainMenu();
        else if (Hero.isPlayingBattlePVP) ChargeAbandonedFight();
        // Whoever has met an opponent pays with his rating for leaving.
        else if (HasOrSuggest(Fee)) CloseGate(SeachingEnemy);
    }

    void ChargeAbandonedFight()
    {
        var (gold, soul) = (Hero.goldBet, Hero.soulBet);
        GameManager.Instance.Together(() =>
        {
            (Hero.isPlayingBattlePVP, Hero.goldBet, Hero.soulBet) = (false, 0, 0);
            Hero.ChangeElo(-Design.eloLose);
            ArenaBets.Lose(gold, soul);
            GameManager.Instance.SaveDataToLocal();
        });
        controlLeaderBoard.ShowOwnRow();
        var words = gold > 0 || soul > 0 ? UtilityGame.KillAppPVP : Localize.GetLocalizedString("elo_point_deducted_no_bet");
        Popups.OpenNotification(UtilityGame.Format(words, Design.eloLose, UtilityGame.ConvertKMT(gold), UtilityGame.ConvertKMT(soul)));
    }

    public void SeachingEnemy()
    {
        if (isQuit) Seek(() => SeekBot(TypePVPPopup.Leaderboard));
        else Seek(SeekPlayer);
    }

    void Seek(Action ask)
    {
        controlFinding.OnFindingGate();
        CallLaterInRealTime(ask, ReadingSeconds);
    }

    void SeekPlayer() =>
        Line.FindMatching(DataPlayer.GetPVPId(), (status, offer) => EndSearch(TypePVPPopup.Leaderboard, (ErrorCode)status switch
        {
            ErrorCode.Success when Hero.Level >= VeteranLevel || offer!.lv < VeteranLevel => offer,
            ErrorCode.Success or ErrorCode.None_Enemy => GameManager.Instance.GetBotFindMatching(offer!.na),
            _ => null,
        }));

    void SeekBot(TypePVPPopup before) =>
        Line.GetNameRandom((status, name) => EndSearch(before, status == ServerManager.Good ? GameManager.Instance.GetBotFindMatching(name) : null));

    /// <summary>Without an opponent, the gate opens on what was there before, and nothing is charged.</summary>
    void EndSearch(TypePVPPopup before, FindMatchingData? offer)
    {
        if (!this.Alive() || OnSearchingSuccess(offer)) return;
        controlVs.isFindNext = false;
        OpenGate(before);
        Popups.OpenNotification(UtilityGame.DisconnectServer);
    }

    /// <returns>False where there is no opponent, or one whose record is damaged.</returns>
    public bool OnSearchingSuccess(FindMatchingData? offer)
    {
        if (offer is null || !controlVs.UpdateDataBattle(offer)) return false;
        isQuit = false;
        OpenGate(TypePVPPopup.Vs);
        controlVs.UpdateUIBattle();
        return true;
    }

    public void OnClickFindNext()
    {
        if (!MayGoOn(TypePVPPopup.Vs) || !HasOrSuggest(Item.Soul(controlVs.SoulFindNext))) return;
        SetFindNext();
        controlVs.OnFindNext();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPVPFindOpponent);
    }

    public void SetFindNext() => CloseGate(() => Seek(() => SeekBot(TypePVPPopup.Vs)));

    static bool HasOrSuggest(Item price)
    {
        if (ResourcesUtil.Instance.CheckResource(price)) return true;
        Popups.OpenBuyItems(price.type, price.id, price.value);
        return false;
    }

    // ---- fighting, or not ----

    public void OnClickFight()
    {
        if (!MayGoOn(TypePVPPopup.Vs) || !HasOrSuggest(Fee)) return;
        GameManager.Instance.SubStatmina(StaminaNeedPlayPVP);
        ModeManager.Instance.CurrentModePlay = TypeMode.PVPMode;
        CloseGate(() =>
        {
            controlFinding.OnReadyForBattle();
            CallLaterInRealTime(controlVs.StartPlayPVP, ReadingSeconds);
        });
    }

    public void OnClickBackVs()
    {
        if (MayGoOn(TypePVPPopup.Vs)) ControlUIVsPVP.OnClickBackVs(OnBackVsPVP);
    }

    public void OnBackVsPVP()
    {
        isQuit = true;
        OnLoadingBattle();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventPVPBack);
    }

    /// <summary>Back to the board, behind the gate.</summary>
    public void OnLoadingBattle() => CloseGate(() =>
    {
        controlLeaderBoard.ShowOwnRow();
        OpenGate(TypePVPPopup.Leaderboard);
    });
}
