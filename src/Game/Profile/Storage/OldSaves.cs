namespace Tavro.Profile;

/// <summary>
/// Brings what earlier versions saved into today's form. Each step sees by the records themselves whether it is
/// needed, so they all run at every start.
/// </summary>
static class OldSaves
{
    const string SavedBy = "SavedByVersion";

    /// <summary>What a later version has added would be gone with the first save of this one, so a copy is put aside.</summary>
    public static void KeepLaterOnes()
    {
        var version = UtilityGame.ConvertVersionToNumber(UtilityGame.GetVersion());
        if (Preferences.GetInt(SavedBy) > version)
        {
            var outcome = Preferences.CopyAside("later") ? "A copy of them is kept." : "There is no room to keep a copy.";
            Log.Warning($"A later version has played these saves. {outcome}");
        }
        Preferences.SetInt(SavedBy, version);
    }

    public static void BringUpToDate(DataCreatePlayer profile, DataAccount account)
    {
        foreach (var copy in Preferences.Keys.Where(static key => key.EndsWith(RecordStore.OldCopy, StringComparison.Ordinal)).ToList())
            Preferences.DeleteKey(copy);
        MoveVideoCount(profile, account);
        ConvertInventory(profile);
        RemoveUnknownItems(profile.Inventory, ObjectDataManager.Instance.accessoriesData);
        ConvertCounters(profile, account);
        CleanWornAccessories(profile);
        MergeSkins(profile);
        MergeCampaign(profile);
    }

    /// <summary>Moves what the profile kept before there was an account.</summary>
    public static void ConvertFeatures(DataCreatePlayer profile, DataAccount account)
    {
        account.firstpurchaseData = new UserFirstPurchaseData(profile.isClamFirstPurchase);
        account.playGiftData = new UserPlayGiftData(profile.currentFistGift);
    }

    static void MoveVideoCount(DataCreatePlayer profile, DataAccount account)
    {
        if (profile.countVideoMainInDay <= 0) return;
        account.rewardAdsMain.countVideoMainInDay = profile.countVideoMainInDay;
        profile.countVideoMainInDay = 0;
    }

    static void ConvertInventory(DataCreatePlayer profile)
    {
        if (profile.isConvertInventory) return;
        profile.isConvertInventory = true;
        var (old, bag) = (profile.inventory, profile.Inventory);
        if (!bag.IsEmpty) return;
        bag.recipes.AddRange(Pieces(old.recipes));
        bag.materials.AddRange(Stacks(old.materials));
        bag.accessories.AddRange(Pieces(old.accessories));
        bag.cards.AddRange(Stacks(old.cards));
        bag.crystals.AddRange(Stacks(old.crystals));
        bag.keyItem.AddRange(Stacks(old.keyItem));

        static IEnumerable<ItemDistinc> Pieces(List<ItemAccessoriesOld> items) => items.Select(item => new ItemDistinc(item));
        static IEnumerable<ItemStack> Stacks(List<ItemAccessoriesOld> items) => items.Select(item => new ItemStack(item));
    }

    /// <summary>Drops what the catalogue no longer has; a table without rows knows nothing and judges nothing.</summary>
    static void RemoveUnknownItems(Inventory bag, AccessoriesData catalogue)
    {
        Keep(bag.recipes, catalogue.RecipesDataDict);
        Keep(bag.accessories, catalogue.AccessoriesDataDict);
        Keep(bag.materials, catalogue.MaterialsDataDict);
        Keep(bag.crystals, catalogue.CrystalsDataDict);
        Keep(bag.cards, catalogue.CardsDataDict);
        Keep(bag.keyItem, catalogue.DataKeyItemDataDict);

        static void Keep<TItem, TRow>(List<TItem> items, Dictionary<int, TRow> table) where TItem : ItemAccessories
        {
            if (table.Count > 0) items.RemoveAll(item => !table.ContainsKey(item.idItem));
        }
    }

    /// <summary>Gathers what was counted and claimed for every hero alone.</summary>
    static void ConvertCounters(DataCreatePlayer profile, DataAccount account)
    {
        var achievements = account.achievementData;
        if (achievements.allTimeCounterData.isConvert) return;
        if (RecordStore.Read<AchievementPrefData>("player_0_AchievementData") is { } flags)
            achievements.achievementClaimed = [.. Enumerable.Range(0, flags.achievementPrefs.Count)
                .Where(place => flags.achievementPrefs[place].isRewarded)];
        var isFirst = true;
        var lastSlot = profile.listPlayerCreated.Count == 0 ? -1 : profile.listPlayerCreated[^1].indexCreate;
        for (var slot = 0; slot <= lastSlot; slot++)
        {
            if (RecordStore.Read<AllTimeCounterData>(GameCounter.GetAllTimeCounterDataKey(slot)) is not { } counters) continue;
            if (isFirst) achievements.allTimeCounterData = counters;
            else achievements.AddCounter(counters);
            isFirst = false;
        }
        achievements.allTimeCounterData.isConvert = true;
    }

    /// <summary>Takes off what is not in the bag, and what is worn twice.</summary>
    static void CleanWornAccessories(DataCreatePlayer profile)
    {
        var owned = profile.Inventory.accessories.Select(accessory => accessory.idOnInventory).ToHashSet();
        foreach (var hero in profile.listPlayerCreated)
        {
            var seen = new HashSet<int>();
            hero.IdAccessory = hero.IdAccessory.ConvertAll(id => owned.Contains(id) && seen.Add(id) ? id : -1);
        }
    }

    /// <summary>Costumes were owned by each hero; now all heroes of a kind share them.</summary>
    static void MergeSkins(DataCreatePlayer profile)
    {
        if (profile.dataSkinHeroes.dataSkinHero.Count > 0) return;
        foreach (var hero in profile.listPlayerCreated)
            foreach (var skin in hero.dataPlayer!.OwnedSkinsId)
                profile.dataSkinHeroes.GetDataSkinHero(hero.idPlayer).AddSkin(skin);
    }

    /// <summary>The campaign was won by each hero; now all share the best of it.</summary>
    static void MergeCampaign(DataCreatePlayer profile)
    {
        if (profile.listDataMap.Count > 0) return;
        foreach (var hero in profile.listPlayerCreated)
        {
            var maps = hero.dataPlayer!.ListDataMap;
            for (var map = 0; map < maps.Count; map++)
                if (map < profile.listDataMap.Count) profile.listDataMap[map].Merge(maps[map]);
                else profile.listDataMap.Add(maps[map]);
            maps.Clear();
        }
    }
}
