/*
 * Drives the real manager and storage with random actions and can tell at any moment whether the
 * records still agree. Act does one random thing, and Check compares the stored state with rules
 * that hold after each action. The account's Score serves as the ledger: Earn raises it along with
 * the gold, trades leave it alone, and removing a hero lowers it by what is lost with him. Changes
 * that belong together are wrapped in Manager.Together, since a process killed between them would
 * leave records that contradict each other. Story writes all records out as text, so that two
 * machines can be compared.
 */
namespace Tavro.Tests;

/// <summary>
/// Somebody who plays at random: earns, trades, buys, raises and drops heroes. Everything but soul is worth ten gold
/// apiece, so whatever has happened, the sum of all that is owned is what was ever earned.
/// </summary>
sealed class RandomPlayer : IDisposable
{
    /// <summary>
    /// Gold as the id of an item of type Resources, which is how prices and earnings name it.
    /// </summary>
    const int Gold = (int)TypeResourcesValue.Gold;
    const int Worth = 10;
    const string Soul = "soul";

    static readonly TypeResources[] goods =
    [
        TypeResources.Materials, TypeResources.Recipes, TypeResources.Accessory, TypeResources.Cards, TypeResources.Crystals,
        TypeResources.KeyItem, TypeResources.FragmentAccessory, TypeResources.FragmentRarityAccessory,
        TypeResources.ChestItem, TypeResources.PowerUp,
    ];

    readonly SavedGame game;
    readonly Random random;

    public RandomPlayer(string folder, int seed)
    {
        // SavedGame comes first because the shop table and the manager belong to it. The folder is
        // opened before the load, so a life that was played there earlier is continued.
        random = new Random(seed);
        game = new SavedGame();
        game.Design.listItemShopTabSoul = [new() { value = 100, androidIdStore = Soul }];
        DataFolder.Open(folder);
        Manager.LoadPlayerCreated();
    }

    public GameManager Manager => game.Manager;

    List<DataCreatePlayerInfo> Heroes => Manager.dataPlayerCreated.listPlayerCreated;

    public void Dispose() => game.Dispose();

    public void Sleep(int days) => game.Time.Advance(TimeSpan.FromDays(days));

    public void Act()
    {
        // Without heroes or a selected one the actions below could not run. That happens at the
        // very start, after a load, or when the selected hero was removed.
        if (Heroes.Count == 0) Manager.CreateHero(random.Next(5), $"{random.Next()}");
        if (Manager.currentDataPlayer is null) Manager.SelectPlayerStartGame(random.Next(Heroes.Count));
        var counters = Manager.dataAccount.achievementData.allTimeCounterData;
        var goodsId = random.Next(4);
        // The upper bound is exclusive, so this is 1 to 4.
        var some = random.Next(1, 5);
        switch (random.Next(12))
        {
            case 0 or 1 or 2:
                Earn(some * 50);
                break;
            case 3 or 4 or 5:
                var kind = goods[random.Next(goods.Length)];
                // Goods and gold change sides at 10 gold a piece: 3 pieces against 30 gold.
                // Nothing is checked beforehand, so a trade that cannot be paid must change
                // nothing at all, or the sum in Check would be off.
                game.Resources.BuyResourceByIngameMoney(new Item(kind, goodsId, some), new Item(TypeResources.Resources, Gold, some * Worth));
                break;
            case 6 or 7:
                kind = goods[random.Next(goods.Length)];
                game.Resources.BuyResourceByIngameMoney(new Item(TypeResources.Resources, Gold, some * Worth), new Item(kind, goodsId, some));
                break;
            case 8:
                // A new random order number each time makes this a new purchase and not a repeat
                // of one already confirmed.
                PurchaseJournal.Confirm(Soul, $"{random.Next()}");
                break;
            // With 12 heroes this case does not match and the default branch runs instead. The
            // same goes for removal with 3 or fewer.
            case 9 when Heroes.Count < 12:
                Manager.CreateHero(random.Next(5), $"{random.Next()}");
                break;
            case 10 when Heroes.Count > 3:
                var gone = Heroes[random.Next(Heroes.Count)];
                Manager.Together(() =>
                {
                    // Power-ups belong to the hero and vanish with him, so their worth leaves the
                    // ledger. They must be counted before RemovePlayer takes the record away.
                    counters.Score -= Worth * PowerUps(gone);
                    Manager.RemovePlayer(gone.indexCreate);
                });
                break;
            default:
                Manager.SelectPlayerStartGame(random.Next(Heroes.Count));
                Manager.UpdateLevelPlayer(Manager.HeroLv.Lv + 1, some);
                Manager.SetSkinOwned(Manager.selectedHeroId, some);
                Manager.SetEquipSkin(some);
                Equip();
                Manager.Together(() =>
                {
                    var name = $"{random.Next()}";
                    // The name is kept both in the profile's list and in the hero's own record,
                    // and Check demands that they agree.
                    Manager.GetDataCreatePlayerInfo().Name = Manager.currentDataPlayer!.Name = name;
                    Manager.SaveDataToLocal();
                });
                break;
        }
    }

    /// <summary>How often gold was earned, as the stored account has counted it.</summary>
    public int Earnings => Manager.dataAccount.achievementData.allTimeCounterData.TotalPlayedTimeMinutes;

    /// <summary>
    /// TotalPlayedTimeMinutes is borrowed to count the calls. Unlike Score it never falls here, so
    /// it shows whether a run has left anything behind.
    /// </summary>
    public void Earn(int gold) => Manager.Together(() =>
    {
        var counters = Manager.dataAccount.achievementData.allTimeCounterData;
        counters.Score += gold;
        counters.TotalPlayedTimeMinutes++;
        game.Resources.AddResource(TypeResources.Resources, Gold, gold, true);
    });

    void Equip()
    {
        // Gathers what all heroes wear, this one included, so the piece found is worn by nobody.
        // If none is free, he keeps what he has.
        var worn = Heroes.SelectMany(static hero => hero.IdAccessory).ToHashSet();
        if (game.Resources.GetResourceAccessory().Find(accessory => !worn.Contains(accessory.idOnInventory)) is { } free)
            Manager.GetDataCreatePlayerInfo().IdAccessory = [free.idOnInventory, -1];
        Manager.SaveDataPlayerCreated();
    }

    /// <summary>All records as the next start finds them.</summary>
    public string Story()
    {
        // A skin that is not active is reduced to -1, so a leftover number cannot make two equal
        // stories differ. This changes and saves the profile before it is loaded again.
        foreach (var hero in Heroes) hero.activeSkinId = hero.isActiveSkin ? hero.activeSkinId : -1;
        Manager.SaveDataPlayerCreated();
        Manager.LoadPlayerCreated();
        return string.Join('\n',
            [Json.Write(Manager.dataPlayerCreated), Json.Write(Manager.dataAccount), .. Heroes.Select(hero => Json.Write(hero.dataPlayer!))]);
    }

    public void Check()
    {
        Assert.Equal(RecordDamage.None, RecordStore.Damage);
        // Most goods lie in stacks and are summed by count, while recipes and accessories have one
        // entry for each piece. Power-ups are counted from the heroes.
        var bag = Manager.dataPlayerCreated.Inventory;
        var pieces = new[] { bag.materials, bag.cards, bag.crystals, bag.keyItem, bag.fragmentAccessories, bag.fragmentRarityAccessories, bag.chestItem }
            .Sum(stacks => stacks.Sum(stack => stack.count)) + bag.recipes.Count + bag.accessories.Count + Heroes.Sum(PowerUps);
        Assert.Equal(Manager.dataAccount.achievementData.allTimeCounterData.Score, game.Resources.GetResourceGold() + Worth * pieces);

        var packs = Preferences.GetInt("PurchaseMoneyCoutSoul");
        // The first pack pays double: no packs give 0, one gives 200 and three give 400.
        Assert.Equal(100 * (packs + Math.Min(packs, 1)), game.Resources.GetResourceSoul());

        Assert.All(Heroes, hero => Assert.Equal(
            (hero.Name, hero.LvPlayer, hero.idPlayer), (hero.dataPlayer!.Name, hero.dataPlayer.Level, hero.dataPlayer.itemWeapon.id)));
        var worn = Heroes.SelectMany(static hero => hero.IdAccessory).Where(static id => id >= 0).ToList();
        // Distinct keeps the first of each number, so the lists are equal only if no piece is worn
        // twice. Empty places were left out before.
        Assert.Equal(worn.Distinct(), worn);
        var stored = Enumerable.Range(0, 1000).Where(slot => Preferences.HasKey($"dataPlayerObscured{slot}"));
        // Slots are looked up in rising order, so this also demands that the heroes are listed by
        // rising indexCreate. A record without a hero or a hero without a record fails here.
        Assert.Equal(Heroes.Select(hero => hero.indexCreate), stored);
    }

    static int PowerUps(DataCreatePlayerInfo hero) => hero.dataPlayer!.listDataPowerUpMap.Sum(powerUp => powerUp.total);
}
