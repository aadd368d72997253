namespace Tavro.Profile;

/// <summary>
/// What the cloud backup carries of the preferences outside the records; see <see cref="ShortDataCreatePlayer"/> on
/// its keys. A list that is missing leaves its preferences alone.
/// </summary>
public sealed class ShortDataOthers
{
    static readonly string[] keysOfFriends = ["IsLike", "IsJoinGroup", "IsCanReceive"];

    /// <summary>
    /// How the keys begin under which it is noted that something was given, or was free today: who fetches his backup shall not have it again each time.
    /// </summary>
    static readonly string[] keysOfGifts =
    [
        UnlockButtonControl.KeyShown, ControlUINewFeed.KeyRewarded, GameCounter.KeyAllSlotDaily, UtilityGame.KeyBlackMarketUserData,
        FreeRefreshes.KeyTurns, FreeRefreshes.KeyTime,
        TabSpin.keyNumberSpin, TabSpin.keyCheckDay, ControlUISpinHalloween.keyNumberSkin, ControlUISpinHalloween.keyCheckDay,
    ];

    /// <summary>The arena session that each hero saw last, in the order of the profile's list.</summary>
    public List<int>? ls;

    public List<int>? la;
    public List<int>? lae;
    public List<ListAchievement>? lac;
    public List<ShortAllTimeCounterData>? tc;
    public float mo;
    public int ft;
    public int lfb;
    public int jfb;
    public int cr;
    public int ad;
    public int ub;
    public int ip;
    public List<int>? bip;
    public List<int>? ewi;
    public int ro;
    public int ic;
    public string eer = "";
    public string egr = "";
    public int pms;
    public int pmk;

    /// <summary>The marks of gifts by their keys, those that are numbers and those that are texts.</summary>
    public Dictionary<string, int>? gn;

    public Dictionary<string, string>? gt;

    /// <summary>Gathers the preferences of this installation.</summary>
    public void SetData()
    {
        ad = Flag(Preferences.HasKey(UtilityGame.RemoveAds));
        ft = Flag(Preferences.HasKey(UtilityGame.FirstTime));
        ls = SessionKeys(GameManager.Instance.dataPlayerCreated).ConvertAll(static key => Preferences.GetInt(key));
        mo = GameCounter.Instance.SpentMoney;
        la = RewardKeys(ObjectDataManager.Instance.listAccumulateSpendData).ConvertAll(static key => Preferences.GetInt(key));
        lae = RewardKeys(ObjectDataManager.Instance.dataNoelEvent.spendDataEvent).ConvertAll(static key => Preferences.GetInt(key));
        (lfb, jfb, cr) = (Preferences.GetInt(keysOfFriends[0]), Preferences.GetInt(keysOfFriends[1]), Preferences.GetInt(keysOfFriends[2]));
        ub = Preferences.GetInt(UtilityGame.UnlockBetFeature);
        ip = Flag(Preferences.HasKey(UtilityGame.KeyIsBoughtStarterPackage));
        bip = GameCounter.Instance.BoughtToday;
        eer = Preferences.GetString(UtilityGame.ExpiryDateLimitedExpRatio);
        egr = Preferences.GetString(UtilityGame.ExpiryDateLimitedGoldRatio);
        pms = Preferences.GetInt(UtilityGame.PurchaseMoneyCount + TypeItemSell.Soul);
        pmk = Preferences.GetInt(UtilityGame.PurchaseMoneyCount + TypeItemSell.Skip);
        var marks = Preferences.Keys.Where(static key => Array.Exists(keysOfGifts, key.StartsWith)).ToLookup(static key => Preferences.GetString(key) == "");
        gn = marks[true].ToDictionary(static key => key, static key => Preferences.GetInt(key));
        gt = marks[false].ToDictionary(static key => key, static key => Preferences.GetString(key));
    }

    /// <summary>Writes them into the emptied preferences, after the profile that they belong to.</summary>
    public void GetData()
    {
        if (ad == 1) Preferences.SetInt(UtilityGame.RemoveAds, ad);
        Preferences.SetInt(UtilityGame.FirstTime, ft);
        if (RecordStore.LoadDataCreatePlayer() is { } profile) Write(SessionKeys(profile), ls);
        GameCounter.Instance.SpentMoney = mo;
        // A tier that came after the backup is not claimed.
        if (la is not null) Write(RewardKeys(ObjectDataManager.Instance.listAccumulateSpendData), [.. la, .. new int[100]]);
        Write(RewardKeys(ObjectDataManager.Instance.dataNoelEvent.spendDataEvent), lae);
        WriteOldAchievements();
        for (var place = 0; place < tc?.Count; place++)
            Preferences.SetString(GameCounter.GetAllTimeCounterDataKey(place), Json.Write(new AllTimeCounterData(tc[place])));
        Write([.. keysOfFriends], [Flag(lfb == 1), Flag(jfb == 1), Flag(cr == 1)]);
        Preferences.SetInt(UtilityGame.UnlockBetFeature, ub);
        if (ip == 1) Preferences.SetInt(UtilityGame.KeyIsBoughtStarterPackage, ip);
        if (bip is not null) GameCounter.Instance.BoughtToday = bip;
        if (eer != "") Preferences.SetString(UtilityGame.ExpiryDateLimitedExpRatio, eer);
        if (egr != "") Preferences.SetString(UtilityGame.ExpiryDateLimitedGoldRatio, egr);
        Preferences.SetInt(UtilityGame.PurchaseMoneyCount + TypeItemSell.Soul, pms);
        Preferences.SetInt(UtilityGame.PurchaseMoneyCount + TypeItemSell.Skip, pmk);
        foreach (var (key, value) in gn ?? []) Preferences.SetInt(key, value);
        foreach (var (key, value) in gt ?? []) Preferences.SetString(key, value);
    }

    static List<string> SessionKeys(DataCreatePlayer profile) =>
        profile.listPlayerCreated.ConvertAll(static hero => UtilityGame.Session + hero.indexCreate);

    static List<string> RewardKeys(List<AccumulateSpendData> tiers) =>
        tiers.ConvertAll(static tier => UtilityGame.AccumulateSpendRewarded + tier.keyRewarded);

    static void Write(List<string> keys, List<int>? values)
    {
        foreach (var (key, value) in keys.Zip(values ?? [])) Preferences.SetInt(key, value);
    }

    /// <summary>Backups of earlier versions hold the achievements by themselves; the next start takes them up.</summary>
    void WriteOldAchievements()
    {
        if (lac?.FindLast(static flags => flags.la.Count > 0) is not { } last) return;
        var rows = ObjectDataManager.Instance.listAchievement;
        var flags = new AchievementPrefData
        {
            achievementPrefs = [.. rows.Zip(last.la, static (row, flag) => new AchievementPref { id = row.idString, isRewarded = flag == 1 })],
        };
        Preferences.SetString("player_0_AchievementData", Json.Write(flags));
    }

    static int Flag(bool on) => on ? UtilityGame.TRUE : UtilityGame.FALSE;
}

/// <summary>The achievements as backups of earlier versions hold them: 1 for each that was claimed.</summary>
public sealed class ListAchievement
{
    public List<int> la = [];
}
