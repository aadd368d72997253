namespace Tavro.DevTools;

static class GiftSamples
{
    static GameManager Manager => GameManager.Instance;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    [Sample("UI/DailyQuestAchievement")]
    static void Quests()
    {
        var quests = Manager.questManager;
        quests.AddValueToQuest(QuestType.PlayRaid, 2);
        quests.AddValueToQuest(QuestType.UpgardeItem, 2);
        quests.AddValueToQuest(QuestType.WatchAds, 2);
        quests.AddValueToQuest(QuestType.Craft, 1);
        quests.ReceiveQuestReward(3);
        Menu.controlPanelRight.QuestOnClick();
    }

    [Sample("UI/DailyQuestAchievement/Achievements")]
    static void Achievements()
    {
        foreach (var id in (int[])[0, 5, 25]) AchievementManager.Instance.ClaimAchievement(id);
        Menu.controlPanelRight.AchievementOnClick();
    }

    [Sample("UI/Event")]
    static void TenthDay()
    {
        Manager.dataPlayerCreated.dayCollectR = 9;
        Menu.TryOpen(TypeWindowInMainMenu.Event);
    }

    [Sample("UI/Event/StarterGift")]
    static void SeventhDay()
    {
        Manager.dataPlayerCreated.dayCollectR = 6;
        Menu.TryOpen(TypeWindowInMainMenu.Event);
    }

    [Sample("UI/Event/AccumulateSpend")]
    static void ThankYous()
    {
        const float spent = 34.96f;
        Manager.dataPlayerCreated.accumulateSpendLocal = spent;
        foreach (var tier in ObjectDataManager.Instance.listAccumulateSpendData.Take(2)) tier.Claim(spent);
        Menu.TryOpen(TypeWindowInMainMenu.Event);
        Menu.controlDailyReward!.FocusAccumulateSpend(2);
    }

    [Sample("UI/AccumulateSpend")]
    static void ThankYou() => Menu.controlUIAccumulateSpend!.Open(ObjectDataManager.Instance.listAccumulateSpendData[2], null);

    [Sample("UI/OnlineGift")]
    static void FourthLantern()
    {
        (Manager.dataAccount.dataOnlineGift.idOnlineGiftCurent, Manager.dataAccount.dataOnlineGift.timeInGameFromLastReceive) = (3, 1797);
        Menu.TryOpen(TypeWindowInMainMenu.OnlineGift);
    }

    [Sample("UI/NewPlayerGift")]
    static void ThirdWelcome()
    {
        Manager.dataAccount.playGiftData.currentGift = 2;
        if (UtilityGame.haveTimeServer) Menu.CalculatorNewPlayerGift();
        Menu.TryOpen(TypeWindowInMainMenu.NewPlayerGift);
    }

    [Sample("UI/NewFeed")]
    static void News() => Menu.controlPanelRight.NewfeedOnClick();
}
