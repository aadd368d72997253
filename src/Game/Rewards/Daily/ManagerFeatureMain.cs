using System.Runtime.InteropServices;

namespace Tavro.Rewards;

/// <summary>Renews all that is limited by the day, once for each day of the server's calendar. Sits beside the profile manager.</summary>
public sealed partial class ManagerFeatureMain : Component
{
    public const string KeySaveDataDaily = "DATA_DAILY";
    public const int NUMBER_TURN_FREE_SURVIVAL = 3;

    [Live] public DataDailyLocal dataDaiLyResetOnDay = new();

    static GameManager Manager => GameManager.Instance;
    static DataCreatePlayer Player => Manager.dataPlayerCreated;
    static DataAccount Account => Manager.dataAccount;

    protected override void OnWake() => this.RegisterInEveryScene(EventID.SpendMoney, (_, amount) =>
    {
        // Claims of spending rewards post 0, only to have the screens refreshed.
        if (amount is float money and > 0) AddSpendMoneyEventSale(money);
    });

    /// <summary>Shows where the newest version of the game is to be had.</summary>
    public void OpenMarket() => Addresses.Open(Addresses.Current.store);

    // ---- what was looked at today ----

    public void LoadDataLocalAccount()
    {
        dataDaiLyResetOnDay = RecordStore.Read<DataDailyLocal>(KeySaveDataDaily) ?? new DataDailyLocal();
        SaveDataLocalAccount();
    }

    public void SaveDataLocalAccount() => Preferences.SetString(KeySaveDataDaily, Json.Write(dataDaiLyResetOnDay));

    // ---- the new day ----

    /// <summary>Any other date is a new day, an earlier one too. The renewal and its stamp are one save, so it cannot come twice.</summary>
    public void CheckNewDay()
    {
        if (!UtilityGame.haveTimeServer) return;
        var now = UtilityGame.TimeServerNow;
        if (Player.lastTimeLogin?.IsSameDay(now) == true) return;
        Manager.Together(() =>
        {
            NewDay();
            Player.lastTimeLogin = new TimeInGame(now);
            Manager.SaveDataToLocalAllSlot();
        });
    }

    void NewDay()
    {
        CheckResetDailyReward();
        dataDaiLyResetOnDay.ResetForNewDayLocal();
        SaveDataLocalAccount();
        ResetFreeTimeChest();
        ResetTurnSurvival();
        ResetTurnRaid();
        ResetTurnVideoAds();
        GameCounter.Instance.ResetBuyItemPremiumUser();
        ResetDailyEventWheel();
        ResetEventViral();
        ResetOnlineGift();
        AddDayEventLogin();
        ResetQuest();
        GameCounter.Instance.ResetGameCounter();
    }

    static void CheckResetDailyReward()
    {
        if (Player.dayCollectR >= ObjectDataManager.Instance.listItemDaily.Count) Player.dayCollectR = 0;
    }

    /// <summary>No chest has been opened for free yet.</summary>
    public void ResetFreeTimeChest() => Player.chestFreeOnday = [.. new int[ObjectDataManager.Instance.accessoriesData.CratesDataDict.Count]];

    static void ResetTurnSurvival()
    {
        foreach (var hero in Player.listPlayerCreated)
            if (hero.dataPlayer is { } record)
                record.turnSurvivalBuy = record.turnSurvivalWasPlay = 0;
    }

    static void ResetTurnRaid()
    {
        CollectionsMarshal.AsSpan(Player.TurnRaid).Fill(UtilityGame.TURN_RAID_FREE);
        CollectionsMarshal.AsSpan(Player.TurnRaidBuy).Clear();
    }

    static void ResetTurnVideoAds()
    {
        Account.rewardAdsMain.lastTimeWatchVideo = new TimeInGame(UtilityGame.TimeServerNow.Date);
        Account.rewardAdsMain.countVideoMainInDay = 0;
        Preferences.DeleteKey(ControlUIAdsReward.KeySaveRewarded);
    }

    static void ResetDailyEventWheel() => Account.dataEventWheel.claimedFreeTurn = false;

    static void ResetEventViral() => Account.dataEventViral.allRewardViralReceived = [];

    static void ResetOnlineGift() => Account.dataOnlineGift.idOnlineGiftCurent = Account.dataOnlineGift.timeInGameFromLastReceive = 0;

    /// <summary>The menu is open already, and may show a red dot for yesterday's quests.</summary>
    void ResetQuest()
    {
        Manager.questManager.NewQuest();
        this.PostEvent(EventID.UpdateQuestProcess);
    }
}
