/*
 * Checks that records written by earlier versions are carried over into today's profile and
 * account. Each test stores old texts under their old keys, which must happen before the first
 * load, and then calls StartTwice. The first load converts and the second must find nothing left
 * to do, so a step that ran again would show as doubled or missing values. SavedGame supplies the
 * manager, tables, purse and clock, and is disposed after each test.
 */
namespace Tavro.Tests;

/// <summary>Installations as earlier versions left them: the texts are theirs, the first start is today's.</summary>
public sealed class OldSaveTests : IDisposable
{
    readonly SavedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Every step sees by the records whether it is needed, so a second start must change nothing.</summary>
    DataCreatePlayer StartTwice()
    {
        game.Manager.LoadPlayerCreated();
        game.Manager.LoadPlayerCreated();
        return game.Manager.dataPlayerCreated;
    }

    [Fact]
    public void The_old_bag_is_emptied_into_todays_once()
    {
        // The table knows card 1 only, so the old card 2 has nothing to stand for and must be gone
        // from the new bag.
        game.Design.accessoriesData._cardsData = [new CardData { id = 1 }];
        Preferences.SetString("dataCreatePlayerObscured", """
            {"_gold":1500,"_gems":20,"_skips":3,"_coinNormal":1,"_coinVip":2,"_ladderPoint":9,"isConvertInventory":false,
            "inventory":{"materials":[{"idOnInventory":4,"idItem":5,"count":130,"level":0}],"recipes":[{"idOnInventory":0,"idItem":9,"count":1,"level":0}],
            "accessories":[{"idOnInventory":7,"idItem":30,"count":1,"level":6},{"idOnInventory":8,"idItem":31,"count":1,"level":0}],
            "cards":[{"idOnInventory":0,"idItem":1,"count":2,"level":0},{"idOnInventory":1,"idItem":2,"count":2,"level":0}],
            "crystals":[{"idOnInventory":2,"idItem":3,"count":4,"level":0}],"keyItem":[{"idOnInventory":5,"idItem":6,"count":7,"level":0}]},
            "listPlayerCreated":[{"indexCreate":0,"idPlayer":1,"_lvPlayer":9,"namePlayer":"Ann","_idAccessory":[7,7]},
            {"indexCreate":3,"idPlayer":2,"_lvPlayer":0,"namePlayer":"Bob","_idAccessory":[8,99]}]}
            """);

        var profile = StartTwice();

        var bag = profile.Inventory;
        // Each pair is an item id and its count, in the order of the lists below. The 130
        // materials stay one entry, and the order 31 before 30 is how the conversion leaves the
        // accessories, so it is part of what is expected.
        Assert.Equal("5 130, 9 1, 31 1, 30 1, 1 2, 3 4, 6 7", string.Join(", ", new IEnumerable<ItemAccessories>[]
            { bag.materials, bag.recipes, bag.accessories, bag.cards, bag.crystals, bag.keyItem }.SelectMany(static items => items)
            .Select(static item => $"{item.idItem} {item.count}")));
        // Ann wore piece 7 in both places and one piece can be worn once, so her second place
        // becomes -1, which is empty.
        Assert.Equal([7, -1], profile.listPlayerCreated[0].IdAccessory);
        // Bob's 99 is not in the bag, so that place is emptied as well.
        Assert.Equal([8, -1], profile.listPlayerCreated[1].IdAccessory);
        // The worn number 7 must still lead to item 30 at level 6 after the bag was rebuilt.
        Assert.Equal((30, 6), (game.Manager.GetAccessoryIdAndLevelEquipped(0)[0], game.Manager.GetAccessoryIdAndLevelEquipped(0)[1]));
        var resources = game.Resources;
        // The old gems are read as soul; gold, skips and ladder points keep their numbers.
        Assert.Equal((1500, 20, 3, 9),
            (resources.GetResourceGold(), resources.GetResourceSoul(), resources.GetResourceSkip(), resources.GetResourceLadderPoint()));
    }

    [Fact]
    public void What_each_hero_had_counted_and_owned_alone_comes_together()
    {
        Preferences.SetString("dataCreatePlayerObscured", """
            {"listPlayerCreated":[{"indexCreate":0,"idPlayer":1,"namePlayer":"Ann"},{"indexCreate":3,"idPlayer":1,"namePlayer":"Bob"}],
            "isClamFirstPurchase":true,"currentFistGift":2,"countVideoMainInDay":4}
            """);
        // Heroes were stored under two different keys, and both must be understood. Ann and Bob
        // have the same idPlayer, so their skins end up in one list.
        Preferences.SetString("dataPlayer0", """{"namePlayer":"Ann","_stamina":12,"ownedSkinsId":[3,10],"isBoughtGrowUpPackage":true}""");
        Preferences.SetString("dataPlayerObscured3", """{"namePlayer":"Bob","_stamina":5,"ownedSkinsId":[3,4]}""");
        Preferences.SetString("player_0_AchievementData", """
            {"achievementPrefs":[{"id":"a","isRewarded":true,"isUnlockedSync":false},{"id":"b","isRewarded":false,"isUnlockedSync":false},
            {"id":"c","isRewarded":true,"isUnlockedSync":false}]}
            """);
        // The hero of slot 1 was deleted; what was done with it counts all the same.
        Preferences.SetString("player_0_AllTimeCounterData", """
            {"winBattleCount":5,"passBattleCount":8,"winBetTimes":200,"spenedSoul":10,"totalPlayedTimeMinutes":30,"killedEnemies":[{"enemyId":"7","number":3}]}
            """);
        Preferences.SetString("player_1_AllTimeCounterData", """{"winBattleCount":1,"passBattleCount":1,"winBetTimes":90}""");
        Preferences.SetString("player_3_AllTimeCounterData", """{"winBattleCount":2,"passBattleCount":4,"spenedSoul":7,"totalPlayedTimeMinutes":12}""");

        var profile = StartTwice();

        var account = game.Manager.dataAccount;
        var counters = account.achievementData.allTimeCounterData;
        // Wins are 5 + 1 + 2 and battles 8 + 1 + 4, with soul and minutes added in the same way.
        // WinBetTimes is the exception: the least one counts, 90 out of 200 and 90, and slot 3,
        // which has none, must not bring it down to zero.
        Assert.Equal((8, 13, 90, 17, 42, 3), (counters.WinPVEBattleCount, counters.PassPVEBattleCount, counters.WinBetTimes,
            counters.SpenedSoul, counters.TotalPlayedTimeMinutes, counters.GetKilledEnemy("7")));
        // Claimed achievements become positions in the old list: a and c were rewarded, so 0 and
        // 2.
        Assert.Equal([0, 2], account.achievementData.achievementClaimed);
        Assert.Equal((true, 2, 4), (account.firstpurchaseData.wasClaim, account.playGiftData.currentGift, account.rewardAdsMain.countVideoMainInDay));

        // The lists 3, 10 and 3, 4 are joined without repeats, and the old skin 10 is number 7
        // today.
        Assert.Equal([3, 7, 4], profile.dataSkinHeroes.GetDataSkinHero(1).ownedSkinsId);
        Assert.True(profile.listPlayerCreated[0].dataPlayer!.isBoughtGrowUpPackage);
        Assert.False(Preferences.HasKey("dataPlayer0"));
        // The numbers are positions in the list, so Bob is 1 although his indexCreate is 3. Ann is
        // chosen twice: if her 12 were added each time, the result would be 29 and not 17.
        foreach (var hero in new[] { 0, 1, 0 }) game.Manager.SelectPlayerStartGame(hero);
        Assert.Equal(12 + 5, game.Resources.GetResourceStamina());
    }
}
