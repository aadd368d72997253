using Tavro.DesignData;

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
        selected = null;
        unsavedHeroes.Clear();
        var account = RecordStore.LoadDataAccount();
        var profile = RecordStore.LoadDataCreatePlayer();
        dataAccount = account ?? new DataAccount();
        dataPlayerCreated = profile ?? new DataCreatePlayer();
        foreach (var hero in dataPlayerCreated.listPlayerCreated)
            hero.dataPlayer = RecordStore.LoadDataPlayer(hero.indexCreate) ?? DataPlayer.Create(hero);

        if (profile is null) dataAccount.betData.IsEnable = dataAccount.rewardAdsMain.isEnableVipSkip = false;
        else if (account is null && !profile.isHasDataAccount) OldSaves.ConvertFeatures(profile, dataAccount);
        dataPlayerCreated.isHasDataAccount = true;
        OldSaves.BringUpToDate(dataPlayerCreated, dataAccount);

        UnlockFreeSlots();
        ResourcesUtil.Instance.InitPlayer(isNew: profile is null);
        listLockHero = LockedHeroes();
        isLoaded = true;
        SaveDataToLocalAllSlot();
        PurchaseJournal.HandOver();
    }

    /// <summary>Damage is found before there is a language or a screen to tell it on, so the next scene does.</summary>
    static void TellDamage(SceneObject scene)
    {
        if (!RecordStore.FoundDamage || scene.Name == nameof(NameScene.loadingScene)) return;
        RecordStore.FoundDamage = false;
        Tell(Localize.GetLocalizedString("save_damaged"));
    }

    static void Tell(string notice) => PopupManager.Instance.OpenNotification(notice, null, false, null);

    /// <summary>
    /// Puts a backup in the place of everything that is stored, in one transaction, and starts anew with it. What the
    /// game still holds of the old records can no longer be saved over it.
    /// </summary>
    public void Restore(Action writeBackup)
    {
        isLoaded = false;
        Preferences.DeleteAll();
        writeBackup();
        LoadPlayerCreated();
    }

    void UnlockFreeSlots()
    {
        var level = dataPlayerCreated.listPlayerCreated.Select(hero => hero.LvPlayer + 1).Prepend(1).Max();
        dataPlayerCreated.slotInventoryUnlockFree =
            Math.Max(dataPlayerCreated.slotInventoryUnlockFree, AccessoriesHelper.GetSlotInventoryUnlock(level));
    }

    List<int> LockedHeroes() =>
    [
        .. from hero in ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas
        where !hero.isUnlock && dataPlayerCreated.GetStarStage(TypeLevelMap.Normal, hero.idMapUnlock, hero.idStageUnlock) < 1
        select hero.heroId,
    ];
}
