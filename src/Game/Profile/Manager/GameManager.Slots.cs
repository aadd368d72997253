namespace Tavro.Profile;

/// <summary>
/// Creating, deleting and selecting heroes. A place in the list is one thing, a slot id another: places move up when
/// a hero is deleted, slot ids name the stored records and never change.
/// </summary>
public sealed partial class GameManager
{
    DataCreatePlayerInfo? selected;

    /// <summary>The selected hero's place in the list, 0 while there is none.</summary>
    public int selectedSlotIndex => Math.Max(selected is null ? 0 : dataPlayerCreated.listPlayerCreated.IndexOf(selected), 0);

    public int selectedSlotId => selected?.indexCreate ?? 0;

    public int selectedHeroId => selected?.idPlayer ?? 0;

    /// <summary>Whose costume a reward or price means: any negative number is the selected hero.</summary>
    public int HeroOfCostume(int id) => id < 0 ? selectedHeroId : id;

    /// <summary>The selected hero's record. Callers that run only with a hero selected need no test; before, it is null.</summary>
    public DataPlayer currentDataPlayer => selected?.dataPlayer!;

    /// <summary>Run with the kind of hero that was bought.</summary>
    public Action<int>? purchaseHeroFinish;

    public void CreateHero(int heroId, string heroName) => Together(() =>
    {
        var hero = dataPlayerCreated.AddSlot(heroId, heroName);
        hero.dataPlayer = DataPlayer.Create(hero);
        Save(hero);
        SaveDataPlayerCreated();
    });

    public void RemovePlayer(int slotId)
    {
        Log.Info($"Remove SlotId: {slotId}");
        // A challenge without its hero waits for another, with all that was reached; whoever gets the slot id next is not that hero.
        foreach (var challenge in dataAccount.dataEventLevelChallenges.historyChallenges)
            if (challenge.createIndexSlot == slotId)
                (challenge.levelMaxReach, challenge.createIndexSlot) =
                    (Math.Max(challenge.levelMaxReach, ClimbRules.GetLevelCurrentChalenge(challenge)), -1);
        if (selected?.indexCreate == slotId) Select(null);
        dataPlayerCreated.RemoveSlot(slotId);
        RecordStore.RemoveDataPlayer(slotId);
        Preferences.DeleteKey(UtilityGame.KeyRaidPrize + slotId);
        PendingPay.Forfeit(slotId);
        SaveDataPlayerCreated();
    }

    public void SelectPlayerStartGame(int index) => Together(() =>
    {
        Select(dataPlayerCreated.listPlayerCreated[index]);
        ResetListSkillData();
        foreach (var map in dataPlayerCreated.listDataMap) map.RemoveRepeats();
        MapLevelManager.Instance.listDataMapLevel = dataPlayerCreated.listDataMap;
        SaveDataToLocal();
        PurchaseJournal.HandOver();
    });

    void Select(DataCreatePlayerInfo? hero)
    {
        selected = hero;
        ResourcesUtil.Instance.InitCharacter();
        if (hero is not null) BindLevel(hero);
    }

    /// <summary>The record of the hero at this place in the list.</summary>
    public DataPlayer? GetDataPlayer(int index)
    {
        // A tester may begin a hero's trial without the title before it.
        if (isTest && isTryingHero && !isLoaded && dataPlayerCreated.listPlayerCreated.Count == 0) LoadPlayerCreated();
        var heroes = dataPlayerCreated.listPlayerCreated;
        if (index >= 0 && index < heroes.Count) return heroes[index].dataPlayer;
        Log.Error("DataPlayer is not init");
        return null;
    }

    /// <summary>The selected hero's entry, for callers that run only while there is one.</summary>
    public DataCreatePlayerInfo GetCurrDataPlayerCreated() => dataPlayerCreated.listPlayerCreated[selectedSlotIndex];

    /// <summary>The selected hero's entry, or one of nobody.</summary>
    public DataCreatePlayerInfo GetDataCreatePlayerInfo()
    {
        if (selected is not null) return selected;
        Log.Error("Data Player Info Null");
        return new DataCreatePlayerInfo(99, 99, "");
    }

    public DataCreatePlayerInfo? GetDataCreatePlayerInfo(int slotId) =>
        dataPlayerCreated.listPlayerCreated.Find(hero => hero.indexCreate == slotId);

    /// <summary>Lets the player create heroes of this kind.</summary>
    public void BuyHeroComplete(int heroId)
    {
        dataPlayerCreated.UnLockCharacter(heroId);
        SaveDataPlayerCreated();
        purchaseHeroFinish?.Invoke(heroId);
        Tell(UtilityGame.HeroJoined(heroId));
    }

    /// <summary>A hero's figure, asleep until it is placed.</summary>
    public static SceneObject InstanceHero(int heroId)
    {
        var hero = SmartPool.Instance.Spawn(ObjectDataManager.GetHeroPrefab(heroId), default);
        hero.Active = false;
        if (hero.Get<Body>() is { } body) body.Kinematic = false;
        return hero;
    }
}
