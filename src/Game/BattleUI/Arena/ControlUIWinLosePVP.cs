/*
 * Fills the arena's result panel from the numbers of one finished duel. UpdateWinLose is the way
 * in: it switches between the parts for a win and for a loss, then has ShowElo, ShowBet and
 * ShowWeekPrize write their labels, starts the hero's animation and logs the stakes. Gains and
 * losses arrive as plain amounts, and isWin decides their sign and colour. CountUp lets them run
 * up from zero, so those labels reach their final text only after UpdateWinLose has returned.
 */
namespace Tavro.BattleUI;

/// <summary>The result of a fight in the arena.</summary>
public sealed class ControlUIWinLosePVP : Component
{
    /// <summary>
    /// In seconds: the amounts rest at zero for .3 and then run for .7, so they are complete after
    /// one second.
    /// </summary>
    const float CountAfter = .3f, CountSeconds = .7f;
    const int NearRank = 100;

    public Colour winColor, loseColor;
    public SceneObject bannerWin = null!, bannerDefeat = null!, winElo = null!, loseElo = null!, winBg = null!, loseBg = null!, winStreak = null!;
    public Label lbName = null!, lbLevel = null!, lbBet = null!;
    public Label lbOldElo = null!, lbRewardElo = null!, lbOldEloLose = null!, lbRewardEloLose = null!;
    public Label lbOldGold = null!, lbBetGold = null!, lbOldSoul = null!, lbBetSoul = null!;
    public Label lbCurrentElo = null!, lbWinRating = null!, lbTotalBattle = null!, lbNumWinStreak = null!, lbRewardWinStreak = null!, lbEventCoin = null!;
    public Label weekPrize = null!;
    public SceneObject winStreakObj = null!, winStreakMaxNotice = null!, eventCoinRow = null!, bets = null!, noBet = null!;
    public HeroStand characterParent = null!;

    /// <summary>
    /// The colour is written into the text itself and ends at [-], so the label's own ink is left
    /// alone.
    /// </summary>
    public static string GetWinValue(string value) => $"[06FF26FF]{value}[-]";

    public static string GetLoseValue(string value) => $"[FF0606FF]{value}[-]";

    /// <param name="level">From 0.</param>
    /// <param name="currentElo">The week's, after this fight.</param>
    public void UpdateWinLose(bool isWin, string name, int level, int rewardElo, long oldGold, int betGold, long oldSoul, int betSoul, int currentElo,
        float winRating, int totalBattle, int numWinStreak, int rewardStreak, int eventCoin)
    {
        Object.Active = true;
        winStreak.Active = winElo.Active = winBg.Active = bannerWin.Active = isWin;
        loseBg.Active = loseElo.Active = bannerDefeat.Active = !isWin;
        (lbName.Text, lbLevel.Text) = (name, $"Lv: {LevelBase.Displayed(level)}");
        ShowElo(isWin, rewardElo, currentElo);
        (lbBet.Text, lbBet.Ink) = (Localize.GetLocalizedString(isWin ? "win_bet" : "lose_bet"), isWin ? winColor : loseColor);
        ShowBet(isWin, TypeResourcesValue.Gold, lbOldGold, oldGold, lbBetGold, betGold);
        ShowBet(isWin, TypeResourcesValue.Soul, lbOldSoul, oldSoul, lbBetSoul, betSoul);
        // One stake above 0 is enough, say 500 gold and no soul; without either, noBet takes the
        // place of the bets.
        bets.Active = betGold > 0 || betSoul > 0;
        noBet.Active = !bets.Active;
        ShowWeekPrize();
        (lbCurrentElo.Text, lbWinRating.Text, lbTotalBattle.Text) = ($": {currentElo}", ": " + BattleTexts.Wins(winRating, totalBattle), $": {totalBattle}");
        (lbEventCoin.Text, eventCoinRow.Active) = (eventCoin.ToString(), eventCoin > 0);
        (lbNumWinStreak.Text, lbRewardWinStreak.Text) = (numWinStreak.ToString(), $"+ {UtilityGame.SoulSymbol} {rewardStreak}");
        // A reward of 0 is not enough for the notice: the souls from streaks must have reached the
        // week's limit as well. Otherwise the streak is shown, even with a reward of 0.
        winStreakMaxNotice.Active = rewardStreak == 0 && GameManager.Instance.currentDataPlayer.SoulStreak >= UtilityGame.MAX_SOUL_STREAK_WEEK;
        winStreakObj.Active = !winStreakMaxNotice.Active;
        UpdateHero(isWin);
        LogBet(isWin, "Soul", betSoul);
        LogBet(isWin, "Gold", betGold);
    }

    void ShowElo(bool isWin, int change, int now)
    {
        // The old rating is worked back from the new one: 1025 after a win of 25 gives 1000, and
        // so does 975 after a loss of 25. It is never shown below 0. Both labels get it, since
        // only the one for this outcome is visible.
        lbOldElo.Text = lbOldEloLose.Text = Math.Max(isWin ? now - change : now + change, 0).ToString();
        if (isWin) CountUp(lbRewardElo, change, static amount => GetWinValue($"+{amount}"));
        else CountUp(lbRewardEloLose, change, static amount => GetLoseValue($"-{amount}"));
    }

    /// <summary>A win without a bet pays little at once: what the week pays for the best place so far, or for one within reach, says why it counts.</summary>
    void ShowWeekPrize()
    {
        // Below 1 is no rank yet, as for the achievements.
        var rank = GameCounter.Instance.allTimeCounterData.BestPVPRank is > 0 and < NearRank and var best ? best : NearRank;
        // A best rank of 7 asks for the prizes of 7, while 0 or 250 asks for those of 100. Prizes
        // other than resources are dropped, and a rank without prizes gives an empty list instead
        // of null.
        var currencies = ObjectDataManager.Instance.managerPvpData.PrizesOf(rank)?.FindAll(static prize => prize.type == TypeResources.Resources) ?? [];
        // The spaces inside a price become non-breaking, so that a line can break between two
        // prices but not between an amount and its currency.
        weekPrize.Text = UtilityGame.Text("label_week_prize", rank,
            string.Join("  ", currencies.Select(static prize => UtilityGame.PriceText(prize.id, prize.value).Replace(' ', '\u00a0'))));
    }

    /// <summary>
    /// A win counts up to the stake itself, a loss to what ArenaBets.Cost makes of it. The amount
    /// owned is the one from before the fight and does not move.
    /// </summary>
    static void ShowBet(bool isWin, TypeResourcesValue currency, Label owned, long before, Label outcome, int stake)
    {
        owned.Text = UtilityGame.PriceText((int)currency, before);
        if (isWin) CountUp(outcome, stake, amount => GetWinValue("+ " + UtilityGame.PriceText((int)currency, amount)));
        else CountUp(outcome, ArenaBets.Cost(stake), amount => GetLoseValue("- " + UtilityGame.PriceText((int)currency, amount)));
    }

    static void CountUp(Label label, int amount, Func<int, string> write)
    {
        // Written at once, or the label would keep its former text until the delay is over.
        label.Text = write(0);
        // The share runs from 0 to 1, so half of 250 shows 125. Multiplying as double keeps large
        // amounts exact: a float cannot hold 16777217, which would then end one off.
        label.Object.TweenNumber(0, 1, CountSeconds, share => label.Text = write((int)Math.Round(share * (double)amount))).Delay(CountAfter).InRealTime();
    }

    public void UpdateHero(bool isWin)
    {
        // Show returns the figure that stands on the panel, and the routine must play on that one.
        var figure = characterParent.Show(GameManager.Instance.GetDataPlayerInGamePlay());
        StartRoutine(isWin ? figure.PlayVictory() : figure.PlayLose());
    }

    /// <summary>
    /// Called once for each currency, so a fight without a stake in one of them logs nothing for
    /// it. A loss logs the stake, not its cost as shown by ShowBet.
    /// </summary>
    static void LogBet(bool isWin, string currency, int stake)
    {
        if (stake > 0) AnalyticManager.LogEventUserBehaviour(isWin ? FireBaseManager.EventWinPVPBet : FireBaseManager.EventLosePVPBet, currency, stake);
    }
}
