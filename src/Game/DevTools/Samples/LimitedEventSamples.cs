/*
 * Writes progress for one event into the account or the player's data, then opens the limited
 * event window on that event's tab. Each sample ends in Open, and those that prepare something do
 * so before it, so that the tab finds the data when it is selected. Two of the tabs are shown
 * without any preparation.
 */
using static Tavro.Events.LimitedEventTab;

namespace Tavro.DevTools;

/// <summary>The hub's tabs for a player who is under way in each event.</summary>
static class LimitedEventSamples
{
    static DataAccount Account => GameManager.Instance.dataAccount;

    [Sample("UI/LimitedEvent/EventSale")]
    static void Sale()
    {
        GameManager.Instance.dataPlayerCreated.accumulateSpendLocal = 3;
        (Account.dataEventContinuousSpend.numberDaycomplete, Account.dataEventContinuousSpend.allRewardHasReceived) = (2, [0, 1]);
        GameManager.Instance.managerFeatureMain.AddSpendMoneyEventSale(1);
        Open(EventSale);
    }

    [Sample("UI/LimitedEvent/EventLadder")]
    static void Ladder()
    {
        (Account.dataEventLadder.winLadder, Account.dataEventLadder.allRewardLadderReceived) = ([17], [0, 1]);
        Open(EventLadder);
    }

    [Sample("UI/LimitedEvent/EventWheel")]
    static void Wheel()
    {
        (Account.dataEventWheel.roll, Account.dataEventWheel.listIdReward) = (34, [0]);
        // Exactly the sum that the second entry of the spending table requires, so a change to
        // that table moves this sample along.
        GameManager.Instance.dataPlayerCreated.accumulateSpendLocal = ObjectDataManager.Instance.listAccumulateSpendData[1].requireLocal;
        // Comes after the spending is set, so that the counter remembers the tier as it stands
        // with the new sum.
        GameCounter.Instance.LastPremiumUser = GameManager.Instance.GetMaxPremiumUser();
        Open(EventWheel);
    }

    [Sample("UI/LimitedEvent/EventViral")]
    static void Hours() => Open(EventViral);

    [Sample("UI/LimitedEvent/EventStage")]
    static void Stages()
    {
        (Account.dataEventStage.allIdEventStageComplete, Account.dataEventStage.allRewardStageReceived) = ([0, 1], [0]);
        Open(EventStage);
    }

    [Sample("UI/LimitedEvent/EventLogin")]
    static void Login()
    {
        (Account.dataEventLogin.numberDayLogin, Account.dataEventLogin.allRewardLoginReceived) = (4, [0, 1, 2]);
        Open(EventLogin);
    }

    [Sample("UI/LimitedEvent/EventExchange")]
    static void Exchange()
    {
        // Four materials in uneven amounts, given as text that Item reads.
        ResourcesUtil.Instance.AddResource([.. "Materials:0:86 Materials:1:41 Materials:2:33 Materials:3:7".Split(' ').Select(static text => new Item(text))]);
        Open(EventExchange);
    }

    [Sample("UI/LimitedEvent/EventLevelChallenges")]
    static void Climb()
    {
        var (manager, challenges) = (GameManager.Instance, Account.dataEventLevelChallenges);
        // The finished climb belongs to another hero than the selected one: with hero 2 selected
        // it is hero 1's, with any other it is hero 2's. So the history does not collide with the
        // current climb below.
        challenges.historyChallenges.Add(new ChallengesEventSelected { heroId = manager.selectedHeroId == 2 ? 1 : 2, levelMaxReach = 40, isEnd = true });
        // Names the selected hero and slot before the current climb is asked for; the next line
        // writes into that entry and fails if there is none.
        challenges.ChallengesLevel(manager.selectedHeroId, manager.selectedSlotId);
        challenges.GetCurrentData()!.rewarded = [0, 1];
        Open(EventLevelChallenges);
    }

    /// <summary>
    /// Opens the same tab as Climb, but leaves the challenge data as it is.
    /// </summary>
    [Sample("UI/LimitedEvent/Rules")]
    static void RulesOfClimb() => Open(EventLevelChallenges);

    static void Open(LimitedEventTab tab)
    {
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.LimitedEvent);
        // The tab is chosen as a click would do it, once the window is open.
        SampleMenu.Window<ControlUILimitedEvent>(TypeWindowInMainMenu.LimitedEvent).EventOnClick(tab);
    }
}
