namespace Tavro.Profile;

/// <summary>The created heroes, the kinds of hero that may be created, and the places in the bag.</summary>
public sealed partial class DataCreatePlayer
{
    public const string keyUnlockCharacter = "unlockCharacter";

    /// <summary>More heroes than anybody makes in a lifetime.</summary>
    const int LastSlotId = 99_999;

    public int NumberSlotCreated => listPlayerCreated.Count;

    /// <summary>The hero who wears this piece of the bag, if any does.</summary>
    public DataCreatePlayerInfo? WearerOf(int idOnInventory) => listPlayerCreated.Find(hero => hero.IdAccessory.Contains(idOnInventory));

    /// <summary>Every hero is of a kind that there is, and has a slot id of its own that a game could have given it.</summary>
    internal bool HasSoundSlots =>
        listPlayerCreated.TrueForAll(static hero => hero is { indexCreate: >= 0 and <= LastSlotId, idPlayer: >= 0 and < UtilityGame.MAX_HERO }) &&
        listPlayerCreated.DistinctBy(static hero => hero.indexCreate).Count() == listPlayerCreated.Count;

    /// <summary>Lists a new hero. Slot ids rise along the list; one comes again only when the newest hero was deleted.</summary>
    public DataCreatePlayerInfo AddSlot(int heroId, string heroName)
    {
        var slotId = listPlayerCreated.Count == 0 ? 0 : listPlayerCreated[^1].indexCreate + 1;
        // A record that no list names is all that is left of a hero whose profile was lost.
        while (RecordStore.HasDataPlayer(slotId)) slotId++;
        var hero = new DataCreatePlayerInfo(slotId, heroId, heroName);
        listPlayerCreated.Add(hero);
        return hero;
    }

    public void RemoveSlot(int slotId)
    {
        var index = listPlayerCreated.FindIndex(hero => hero.indexCreate == slotId);
        if (index >= 0) listPlayerCreated.RemoveAt(index);
    }

    /// <summary>Whether heroes of this kind may be created. The preferences know it too, so that no profile takes it back.</summary>
    public bool IsUnlockedHero(int heroId)
    {
        if (Preferences.HasKey(keyUnlockCharacter + heroId)) return true;
        if (!characterUnlocks.Contains(heroId)) return false;
        UnLockCharacter(heroId);
        return true;
    }

    public void UnLockCharacter(int heroId)
    {
        Preferences.SetInt(keyUnlockCharacter + heroId, 1);
        if (!characterUnlocks.Contains(heroId)) characterUnlocks.Add(heroId);
    }

    public string? GetIdAccount() => idGoogle;

    /// <summary>These saves are those of the account that has signed in on this device.</summary>
    public bool IsOfSignedInAccount => GetIdAccount() == Preferences.GetString(UtilityGame.KeyIdUser);

    // What was bought while the bag was one counts for each of its groups.

    public int SlotAccessoryPurchase
    {
        get => Bought(ref slotAccessoryPurchase);
        set => slotAccessoryPurchase = Math.Max(slotInventoryPurchase, value);
    }

    public int SlotMaterialPurchase
    {
        get => Bought(ref slotMaterialPurchase);
        set => slotMaterialPurchase = Math.Max(slotInventoryPurchase, value);
    }

    public int SlotOtherPurchase
    {
        get => Bought(ref slotOtherPurchase);
        set => slotOtherPurchase = Math.Max(slotInventoryPurchase, value);
    }

    public int totalSlotInventoryUnlock => slotInventoryUnlockFree + slotInventoryPurchase;
    public int totalSlotAccessoryUnlock => slotInventoryUnlockFree + SlotAccessoryPurchase + slotVipUnlock;
    public int totalSlotMaterialUnlock => slotInventoryUnlockFree + SlotMaterialPurchase + slotVipUnlock;
    public int totalSlotOtherUnlock => slotInventoryUnlockFree + SlotOtherPurchase + slotVipUnlock;

    int Bought(ref int group) => group = Math.Max(slotInventoryPurchase, group);

    /// <summary>Notes today's daily reward. Refused while the server has not told the day.</summary>
    public bool ClaimDailyReward()
    {
        if (!UtilityGame.haveTimeServer) return false;
        timeCollect = new TimeInGame(UtilityGame.TimeServerNow);
        dayCollectR++;
        if (UtilityGame.dayCollectDailyRewardTracking.Contains(dayCollectR))
        {
            AnalyticManager.LogEventUserBehaviour(UtilityGame.Format(FireBaseManager.EventReceiveDailyReward, dayCollectR));
            AnalyticManager.LogEventFacebook(FacebookManager.EventRecieveDailyReward, $"{dayCollectR}", "Success");
        }
        dayCollectR = Math.Min(dayCollectR, 30);
        return true;
    }

    /// <summary>Purchases of this kind in the pumpkin shop.</summary>
    public int GetCurrentBuyTimePumpkinShopItem(int id) =>
        id < listHaloweenPumkinShopItemBuyTimes.Count ? listHaloweenPumkinShopItemBuyTimes[id] : 0;

    public bool IsBuyWithPumpkin(int id) => GetCurrentBuyTimePumpkinShopItem(id) > 0;

    public bool IsCanBuyPumpkinShopItem(int id) =>
        !IsBuyWithPumpkin(id) ||
        ObjectDataManager.Instance.listPumkinShopData.Find(row => row.id == id) is { } row &&
        GetCurrentBuyTimePumpkinShopItem(id) < row.maxBuyTime;

    public void AddPumpkinShopItemBuyTime(int id)
    {
        Padded(listHaloweenPumkinShopItemBuyTimes, id + 1, 0)[id]++;
        GameManager.Instance.SaveDataPlayerCreated();
    }

    /// <summary>What the membership multiplies the daily reward by.</summary>
    public int RatioDailyGift
    {
        get
        {
            var tiers = ObjectDataManager.Instance.premiumUserDatas;
            return (int)lastPremiumUser < tiers.Count ? tiers[(int)lastPremiumUser].multiplierDailyReward : 1;
        }
    }

    /// <summary>The account's name towards other players' games; the paid edition has accounts of its own.</summary>
    public string GetSocialId() => (GameManager.Instance.isBuyVersion ? "b" : "") + idGoogle;
}
