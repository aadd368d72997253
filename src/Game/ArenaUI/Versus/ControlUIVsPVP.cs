/*
 * Shows the hero against an offered opponent, charges for passing that opponent over, and starts
 * the fight. UpdateDataBattle must accept an offer before UpdateUIBattle runs, since the latter
 * draws and prices everything from myData and enemyData. OnFindNext only marks the next search as
 * one to be paid for; the charge falls in UpdateUIBattle, once the new opponent is there. The
 * price comes from the server's clock by a callback, so it can arrive after the screen is drawn.
 */
namespace Tavro.ArenaUI;

/// <summary>The opponent screen. From the moment that it shows somebody, leaving without a fight has its price.</summary>
public sealed partial class ControlUIVsPVP : Component
{
    public ControlUIItemVsPVP myItem = null!, enemyItem = null!;
    public Label lbSoulFindNext = null!, lbStreak = null!, lbStamina = null!;

    /// <summary>In the place of the bets, for an account that has none.</summary>
    public SceneObject prospects = null!;

    public Label lbWinElo = null!, lbWinSoul = null!, lbLoseElo = null!;

    /// <summary>Also where another opponent costs no soul.</summary>
    public Label lbFindNextElo = null!;

    [Live] public DataVsPVP myData = null!, enemyData = null!;

    /// <summary>The running search is to be paid for when it shows its opponent.</summary>
    [Live] public bool isFindNext;

    /// <summary>Whether the price of another opponent is today's, by the server's clock.</summary>
    bool isPriceKnown;

    [Live] public int SoulFindNext { get; private set; }

    public static ManagerPVPData pvpDataConfig => ObjectDataManager.Instance.managerPvpData;

    static DataPlayer Hero => GameManager.Instance.currentDataPlayer;

    protected override void OnEnabled() => UpdateCanBet();

    // ---- an opponent ----

    /// <returns>False, and nothing has changed, where its record is damaged.</returns>
    public bool UpdateDataBattle(FindMatchingData offer)
    {
        if (PeerRecord.Read(offer.dt) is not { } record) return false;
        var (name, level) = (PeerFigures.Name(offer.na), PeerFigures.ShownLevel(offer.lv));
        // Set in memory only; it reaches the disk with the save that ResetBet makes through
        // UpdateUIBet.
        Hero.isPlayingBattlePVP = true;
        myData = new DataVsPVP(
            $"{Hero.namePVP} Lv: {LevelBase.Displayed(Hero.Level)}", GameManager.Instance.GetDataPlayerInGamePlay(), Hero.EloLifeTime, Hero.WinRating,
            Hero.BattleCount);
        enemyData = new DataVsPVP($"{name} Lv: {level}", record, PeerFigures.Count(offer.el), PeerFigures.Share(offer.wr), PeerFigures.Count(offer.bc));
        (DataSceneManager.Instance.nameEnemy, DataSceneManager.Instance.levelEnemy) = (name, level);
        return true;
    }

    public void UpdateUIBattle()
    {
        // The charge comes first for three reasons: it uses the price the player agreed to, it
        // raises the count from which the next price is found, and it lowers the rating from which
        // ResetBet takes the limits.
        if (isFindNext) ChargeFindNext();
        UpdateFindNextSoul();
        UpdateSoulFindNextLabel();
        UpdateStreak();
        lbStamina.Text = UtilityGame.PriceText((int)TypeResourcesValue.Stamina, ControlUIPVPMainMenu.StaminaNeedPlayPVP);
        // Must be set before ShowProspects, which shows the prospects just where this is off.
        betFeatureObj.Active = GameManager.Instance.dataAccount.betData.IsEnable;
        ShowProspects();
        ResetBet();
        myItem.UpdateUIInfo(myData);
        enemyItem.UpdateUIInfo(enemyData);
    }

    public void UpdateStreak() => lbStreak.Text = UtilityGame.Format(UtilityGame.WinStreakVs, Hero.battleStreak);

    void ShowProspects()
    {
        prospects.Active = !betFeatureObj.Active;
        (lbWinElo.Text, lbLoseElo.Text, lbFindNextElo.Text) = ($"+{pvpDataConfig.eloWin}", $"-{pvpDataConfig.eloLose}", $"-{pvpDataConfig.eloFindNext}");
        // Asks for the streak that a win would bring: after 2 wins in a row, the reward for 3.
        // Without a reward the label stays empty.
        lbWinSoul.Text = ManagerPVPMode.SoulForStreak(Hero.battleStreak + 1) is > 0 and var soul ? $"{UtilityGame.SoulSymbol} +{soul}" : "";
    }

    // ---- another one ----

    public void OnFindNext()
    {
        if (isPriceKnown)
        {
            isFindNext = true;
            return;
        }
        UpdateFindNextSoul();
        // Confirming tries again, and succeeds if the request made above has brought a time by
        // then.
        PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer, () => { if (this.Alive()) OnFindNext(); }, true);
    }

    void ChargeFindNext()
    {
        // Cleared first, so that drawing the screen again does not charge twice.
        isFindNext = false;
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(Item.Soul(SoulFindNext), true);
            Hero.ChangeElo(-pvpDataConfig.eloFindNext);
            (Hero.battleStreak, Hero.numFindNextToday) = (0, Hero.numFindNextToday + 1);
            GameManager.Instance.SaveDataPlayer();
        });
        // myData was filled before the charge and would still show the old rating.
        myData = myData with { elo = Hero.EloLifeTime };
    }

    public void UpdateFindNextSoul() => ServerManager.Instance!.GetTime(time =>
    {
        if (!this.Alive()) return;
        // Without a readable time the last price stays on the label, but OnFindNext refuses to use
        // it.
        isPriceKnown = UtilityGame.TryConvertStringTime(time, out var now);
        if (!isPriceKnown) return;
        var isSameDay = UtilityGame.TryConvertStringTime(Hero.timeLastFindNext ?? "", out var last) && (last.Day, last.Month) == (now.Day, now.Month);
        if (!isSameDay) Hero.numFindNextToday = 1;
        // The count starts at 1 each day, so the first search costs the first price. Beyond the
        // end the last price holds: with 5 prices, a count of 7 takes the fifth. The list must not
        // be empty, or Clamp throws.
        var prices = pvpDataConfig.listSoulNextFind;
        (SoulFindNext, Hero.timeLastFindNext) = (prices[Math.Clamp(Hero.numFindNextToday - 1, 0, prices.Count - 1)], time);
        UpdateSoulFindNextLabel();
        GameManager.Instance.SaveDataPlayer();
    });

    public void UpdateSoulFindNextLabel() =>
        lbSoulFindNext.Text = $"{UtilityGame.SoulSymbol} {(SoulFindNext == 0 ? Localize.GetLocalizedString("free") : SoulFindNext)}";

    // ---- leaving ----

    /// <summary>Asks before the opponent is given up. That costs rating, but not the bets.</summary>
    public static void OnClickBackVs(Action leave) =>
        PopupManager.Instance.OpenNotification(UtilityGame.Format(UtilityGame.VsQuit, pvpDataConfig.eloQuit), () =>
        {
            // Runs only when the player agrees. The flag and the rating change before the one
            // save, so the saved hero has both.
            leave();
            Hero.isPlayingBattlePVP = false;
            Hero.ChangeElo(-pvpDataConfig.eloQuit);
            GameManager.Instance.SaveDataPlayer();
        }, true);

    public void StartPlayPVP()
    {
        Hero.isPlayedPVP = true;
        GameManager.Instance.SaveDataPlayer();
        // Hands over the map and the opponent's record; the name, level and stakes are already
        // there from UpdateDataBattle and UpdateUIBet.
        DataSceneManager.Instance.SaveDataPVP(RandNumber.Random(0, ManagerPVPMode.countMapRandom), enemyData.data);
        SceneManager.Instance.LoadScence(NameScene.gameplayPVPMode, true);
    }
}
