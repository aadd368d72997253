namespace Tavro.Profile;

/// <summary>The start of a run, and again after a backup was brought back.</summary>
public sealed partial class GameManager
{
    bool isLoaded;

    /// <summary>The records are there and may be changed.</summary>
    public bool IsLoaded => isLoaded;

    /// <summary>The heroes that wait for a campaign stage to be won.</summary>
    public List<int> listLockHero = [];

    /// <summary>
    /// Reads all records, brings old ones up to date and saves them. Nothing can be saved before it has ended: a
    /// start that fails leaves the stored records as they were.
    /// </summary>
    public void LoadPlayerCreated()
    {
        isLoaded = false;
        Select(null);
        unsavedHeroes.Clear();
        OldSaves.KeepLaterOnes();
        var account = RecordStore.LoadDataAccount();
        var profile = RecordStore.LoadDataCreatePlayer();
        dataAccount = account ?? new DataAccount();
        dataPlayerCreated = profile ?? new DataCreatePlayer { UserLimitedOffer = new UserLimitedOffer() };
        foreach (var hero in dataPlayerCreated.listPlayerCreated) hero.dataPlayer = RecordStore.LoadDataPlayer(hero.indexCreate);
        if (profile is null || account is null || profile.listPlayerCreated.Exists(static hero => hero.dataPlayer is null))
        {
            SaveCloudManager.SpareCopy();
            // What a damaged file has lost without a trace looks like something that never was.
            if (Preferences.Problem.CurrentValue == StorageProblem.Mended)
                RecordStore.Damage = profile is null ? RecordDamage.ProfileLost : RecordDamage.PartLost;
        }
        foreach (var hero in dataPlayerCreated.listPlayerCreated) hero.dataPlayer ??= DataPlayer.Create(hero);

        if (profile is null) dataAccount.betData.IsEnable = dataAccount.rewardAdsMain.isEnableVipSkip = false;
        else if (account is null && !profile.isHasDataAccount) OldSaves.ConvertFeatures(profile, dataAccount);
        dataPlayerCreated.isHasDataAccount = true;
        OldSaves.BringUpToDate(dataPlayerCreated, dataAccount);

        if (dataAccount.questData.allQuestState is not { Count: > 0 }) questManager.NewQuest();
        questManager.Init();
        PurchaseJournal.KeepWhatIsForGood();
        UnlockFreeSlots();
        ResourcesUtil.Instance.InitPlayer(isNew: profile is null);
        GameCounter.Instance.LoadSpentMoneyCounterData();
        listLockHero = LockedHeroes();
        isLoaded = true;
        SaveDataToLocalAllSlot();
        PurchaseJournal.HandOver();
    }

    /// <summary>
    /// Puts a backup in the place of everything that is stored, in one transaction, and starts anew with it; what it
    /// replaces is kept in a file beside the saves. A backup that is damaged or has no hero leaves everything as it was.
    /// Purchases belong to no backup and stay.
    /// </summary>
    public bool Restore(Action writeBackup)
    {
        SaveDataToLocalAllSlot();
        var (purchases, damage, playing) = (PurchaseJournal.Read(), RecordStore.Damage, selected?.indexCreate);
        // What the game still holds of the old records must not be saved over the new ones.
        isLoaded = false;
        RecordStore.Damage = RecordDamage.None;
        try
        {
            Preferences.Together(() =>
            {
                RecordStore.Clear();
                writeBackup();
                purchases.Write();
                LoadPlayerCreated();
                if (RecordStore.Damage != RecordDamage.None) throw new InvalidDataException("The backup is damaged.");
                if (dataPlayerCreated.NumberSlotCreated == 0) throw new InvalidDataException("The backup has no hero.");
                if (!Preferences.CopyAside("replaced")) throw new IOException("There is no room to keep what the backup would replace.");
            });
            Preferences.Save();
            return true;
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            LoadPlayerCreated();
            if (dataPlayerCreated.listPlayerCreated.FindIndex(hero => hero.indexCreate == playing) is >= 0 and var place) SelectPlayerStartGame(place);
            return false;
        }
        finally
        {
            RecordStore.Damage = damage;
        }
    }

    void UnlockFreeSlots()
    {
        var level = dataPlayerCreated.listPlayerCreated.Select(static hero => LevelBase.Displayed(hero.LvPlayer)).Prepend(1).Max();
        dataPlayerCreated.slotInventoryUnlockFree =
            Math.Max(dataPlayerCreated.slotInventoryUnlockFree, AccessoriesHelper.GetSlotInventoryUnlock(level));
    }

    static List<int> LockedHeroes() =>
    [
        .. from hero in ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas
        where !hero.isUnlocked
        select hero.heroId,
    ];
}
