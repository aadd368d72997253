/*
 * Decides whether the limited events' button carries a dot. An event switched on in the remote
 * configuration can light it in two ways: its seen flag for today is unset, or a reward is earned
 * and not yet received. The small predicates answer the second question by comparing the account's
 * progress with what was already received, for several events by way of the design tables.
 */
namespace Tavro.Menu;

/// <summary>The dot of the limited events: one of them was not looked at today, or has something to give.</summary>
public sealed partial class ControlUINotifications
{
    static DataAccount Account => Manager.dataAccount;
    static GeneralGameData Tables => Design.generalGameData;

    public void CheckLimitedEventNoti()
    {
        if (UtilityGame.haveTimeServer && Right.buttonLimitedEvent.Object.ActiveInTree) CheckNotiLimitedEvent();
    }

    public void CheckNotiLimitedEvent()
    {
        var seen = Manager.managerFeatureMain.dataDaiLyResetOnDay;
        // An event that is switched off is passed over before its account data is read. The
        // continuous sale also needs a pack index of 0 or more, so without one it lights nothing,
        // even unseen. The exchange goes by its seen flag alone.
        Right.SetNotificationLimitedEvent(
            Remote.EnableEventLadder && (!seen.wasNotiLimitedEventLadder || LadderGives(Account.dataEventLadder))
            || Remote.EnableEventSpin && (!seen.wasNotiLimitedEventWheel || WheelGives(Account.dataEventWheel))
            || Remote.EnableEventViral && (!seen.wasNotiLimitedEventViral || HourGives(Account.dataEventViral))
            || Remote.EnableEventContinuousSpend && Account.dataEventContinuousSpend is { indexPackReward: >= 0 } sale
                && (!seen.wasNotiLimitedEventSale || sale.allRewardHasReceived.Count < sale.numberDaycomplete)
            || Remote.EnableEventStage && (!seen.wasNotiLimitedEventStage || StageGives(Account.dataEventStage))
            || Remote.EnableEventLogin && (!seen.wasNotiLimitedEventLogin || LoginGives(Account.dataEventLogin))
            || Remote.EnableEventExchange && !seen.wasNotiLimitedEventExchange
            || Remote.EnableEventLevelChallenges && (!seen.wasNotiLimitedEventLevelChallenges || ChallengeGives(Account.dataEventLevelChallenges)));
    }

    /// <summary>
    /// With 5 wins this week, rows that ask for 3 and 5 count and one that asks for 7 does not;
    /// once both ids are among the received, the answer is false.
    /// </summary>
    static bool LadderGives(UserDataEventLadder ladder) =>
        Tables.allDataEventLadder.Exists(row => row.winRequired <= ladder.CurrentWinLadderWeek && !ladder.allRewardLadderReceived.Contains(row.id));

    /// <summary>
    /// An unclaimed free turn counts only for a premium player. Roll prizes are marked as claimed
    /// by their place in the list, not by an id, so the order of that table matters.
    /// </summary>
    static bool WheelGives(UserDataEventWheel wheel) =>
        !wheel.claimedFreeTurn && Manager.GetMaxPremiumUser() != TypePremiumUser.None
        || Tables.eventWheelData.listRollPrizeData.Where((prize, place) => prize.roll <= wheel.roll && !wheel.ClaimedRollPrize(place)).Any();

    static bool HourGives(UserDataEventViral hours)
    {
        // Weekday and hour come from one reading of the server's time, so midnight cannot fall
        // between them.
        var now = UtilityGame.TimeServerNow;
        return ObjectDataHelper.GetDataEventViralByDay(SceneMainMenu.DayOfWeekOf(now))
            .Exists(row => row.IsInTime(now.TimeOfDay) && !hours.allRewardViralReceived.Contains(row.idDefine));
    }

    /// <summary>
    /// Only the counts are compared: 3 stages completed and 2 rewards received leave one to claim.
    /// </summary>
    static bool StageGives(UserDataEventStage stages) => stages.allRewardStageReceived.Count < stages.allIdEventStageComplete.Count;

    /// <summary>
    /// The cap keeps the dot from staying on after the last reward: with 7 rows, 9 days and 7
    /// received, 7 &lt; 7 is false.
    /// </summary>
    static bool LoginGives(UserDataEventLogin days) => days.allRewardLoginReceived.Count < Math.Min(days.numberDayLogin, Tables.allDataEventLogin.Count);

    /// <summary>Without a challenge there is one to choose.</summary>
    static bool ChallengeGives(UserDataEventLevelChallenges challenges) =>
        challenges.GetCurrentData() is not { } challenge
        || Manager.GetDataCreatePlayerInfo(challenge.createIndexSlot)?.dataPlayer is { } hero
        && Tables.allDataEventLevelChallenges[challenge.heroId].dataEvent
            .Exists(row => row.levelRequired <= hero.Level + 1 && !challenge.rewarded.Contains(row.id));
}
