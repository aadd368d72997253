/*
 * Plays the everyday rules of the profile, purse, bag and tables, one rule to a test. The
 * constructor prepares the world at a fixed noon, creates the hero Ann and selects her; xUnit runs
 * it again for each test case, so no test needs another to have run. Time has two separate sources
 * here: the hand-moved calendar drives stamina, while ServerSays sets the server time that daily
 * rewards go by. A further call of LoadPlayerCreated within a test plays the part of the next
 * start, so what is asserted after it must have been stored.
 */
namespace Tavro.Tests;

/// <summary>What every player meets day by day, with the real tables.</summary>
public sealed class EverydayTests : Run
{
    static readonly DateTime noon = new(2026, 3, 15, 12, 0, 0);

    public EverydayTests() : base(new HandCalendar(SampleGame.Noon))
    {
        // The order matters: content has to be in place before the profile is loaded, the profile
        // before a hero is added to it, and the hero before position 0 can be selected.
        GameWorld.Prepare(World, SharedContent);
        Localize.CurrentLanguage = LanguageType.English;
        Manager.LoadPlayerCreated();
        Manager.CreateHero(0, "Ann");
        Manager.SelectPlayerStartGame(0);
    }

    static GameManager Manager => GameManager.Instance;

    static ResourcesUtil Resources => ResourcesUtil.Instance;

    /// <summary>
    /// Sets the time together with the flag that it is known. Until the flag is set, daily rewards
    /// count as collected, so none can be claimed on an unknown date.
    /// </summary>
    static void ServerSays(DateTime time) => (UtilityGame.currentTimeServerTimeZoneZero, UtilityGame.haveTimeServer) = (time, true);

    [Fact]
    public void A_new_player_has_the_purse_of_the_table() => Assert.Equal(
        (200, 50, 2, 100), (Resources.GetResourceGold(), Resources.GetResourceSoul(), Resources.GetResourceSkip(), Resources.GetResourceStamina()));

    /// <summary>
    /// A point takes 120 seconds and a new purse holds 100. Spending 10 leaves 90: 119 seconds are
    /// one short of a point, while 700 are five points and 100 seconds, so 95 with 20 seconds to
    /// go. With 1 spent the same 700 seconds stop at 100, yet the wait still reads 20 seconds. A
    /// whole day is exactly 720 points, so the wait is a full 2:00.
    /// </summary>
    [Theory]
    [InlineData(10, 119, 90, "0:1")]
    [InlineData(10, 700, 95, "0:20")]
    [InlineData(1, 700, 100, "0:20")]
    [InlineData(100, 86_400, 100, "2:0")]
    public void Stamina_returns_a_point_in_two_minutes_up_to_a_hundred_even_while_the_game_is_off(int spent, int seconds, int stamina, string wait)
    {
        Manager.SubStatmina(spent);
        ((HandCalendar)World.Calendar).Advance(TimeSpan.FromSeconds(seconds));
        // Nothing checks stamina between the spending and this load, so the points for the time
        // away must come from what was stored when they were spent.
        Manager.LoadPlayerCreated();

        var next = Manager.CheckStamina();

        Assert.Equal((stamina, wait), (Resources.GetResourceStamina(), $"{next.Minutes}:{next.Second}"));
    }

    [Theory]
    [InlineData(1000, 100, 99, "1:40")] // Eight points after 16 minutes, and the 40 seconds beyond them still count.
    [InlineData(-86_400, 121, 91, "1:59")] // The clock was a day ahead and is put right.
    public void The_wait_for_stamina_goes_on_from_where_it_was_last_seen(int first, int then, int stamina, string wait)
    {
        // From 90, the first row gains 8 points in 1000 seconds with 40 left over. The next 100
        // make 140 seconds, which is one more point and 20 seconds over: 99, and 1:40 to wait. If
        // each check began the wait anew, the 40 seconds would be lost and stamina would stay at
        // 98.
        Manager.SubStatmina(10);
        TimeInGame? next = null;
        // A negative step moves the clock back. The check after it must take nothing away and
        // measure from the earlier time, so 121 seconds later there is one point and 1:59 left.
        foreach (var seconds in (int[])[first, then])
        {
            ((HandCalendar)World.Calendar).Advance(TimeSpan.FromSeconds(seconds));
            next = Manager.CheckStamina();
        }

        Assert.Equal((stamina, wait), (Resources.GetResourceStamina(), $"{next!.Minutes}:{next.Second}"));
    }

    /// <summary>
    /// From noon, 11 hours later is 23:00 of the same day and 13 hours later is 01:00 of the next.
    /// The two long gaps end on 15 April and on 15 March of the next year, so comparing only the
    /// day of the month, or only day and month, would wrongly see the same day.
    /// </summary>
    [Theory]
    [InlineData(11, false)]
    [InlineData(13, true)]
    [InlineData(31 * 24, true)]
    [InlineData(365 * 24, true)]
    public void Daily_rewards_come_once_on_each_of_the_server_s_days(int hoursLater, bool isNewDay)
    {
        Assert.True(Manager.IsCollectedDailyReward());
        ServerSays(noon);
        Assert.False(Manager.IsCollectedDailyReward());
        Manager.ClampDailyReward();
        List<Item> gift = [new(TypeResources.KeyItem, 0, 2)];
        // The gift of 2 keys is given at once and must not be given again on the same day. After
        // the second claim below there are 2 keys if the day is the same and 4 if it is new.
        Manager.TryClaimDailyRewardVip(gift);

        Manager.LoadPlayerCreated();
        ServerSays(noon.AddHours(hoursLater));
        Manager.TryClaimDailyRewardVip(gift);

        // The first value also shows that claiming the VIP gift leaves the ordinary daily reward
        // open: on a new day it is still uncollected, since only ClampDailyReward takes it.
        Assert.Equal((!isNewDay, isNewDay ? 4 : 2), (Manager.IsCollectedDailyReward(), Resources.GetCountItemByIdItem(TypeResources.KeyItem, 0)));
    }

    [Fact]
    public void No_adverts_is_what_its_buyer_gets()
    {
        Assert.False(Manager.removeAds);
        Assert.True(Resources.BuySuccessRemoveAds(true));
        Assert.True(Manager.removeAds);
    }

    /// <summary>
    /// The perks are totals for the tier and not additions to the tier below: tier 6 has 40 extra
    /// slots in all.
    /// </summary>
    [Theory]
    [InlineData(1, 5, 1, 1, false)]
    [InlineData(4, 20, 1, 2, true)]
    [InlineData(6, 40, 2, 2, true)]
    public void Each_tier_brings_the_perks_of_its_own_row(int tier, int slots, int exp, int gold, bool skipsVideos)
    {
        IAPManager.Instance.isoCurrencyCode = "USD";
        // Tiers count from 1 and rows from 0, hence the minus one. Spending exactly the required
        // sum is enough to reach the tier.
        GameCounter.Instance.AddSpendLocalMoney(ObjectDataManager.Instance.listAccumulateSpendData[tier - 1].require);

        var profile = Manager.dataPlayerCreated;
        Assert.Equal((slots, exp, gold, skipsVideos), (profile.slotVipUnlock, profile.RatioExp, profile.RatioGold, Manager.IsClaimGiftWithoutVideo));
        // The slots of a tier are added to the free ones, and the accessory, material and other
        // parts of the bag each get the full number.
        var places = profile.slotInventoryUnlockFree + slots;
        Assert.Equal((places, places, places), (profile.totalSlotAccessoryUnlock, profile.totalSlotMaterialUnlock, profile.totalSlotOtherUnlock));

        (profile.accumulateSpendLocal, profile.slotVipUnlock) = (0, 0); // As after a restored backup from before.
        // With the spending and the slots both at zero, the perks must be found again from what
        // else the profile holds about the tier.
        Manager.TrySetPremiumUser();
        Assert.Equal(slots, profile.slotVipUnlock);
    }

    [Fact]
    public void A_new_tier_pays_its_daily_reward_on_the_very_day_and_once()
    {
        ServerSays(noon);
        IAPManager.Instance.isoCurrencyCode = "USD";
        // Two payments climb two tiers one after the other. The extra call of TrySetPremiumUser
        // that follows gives a second payout the chance to show itself.
        foreach (var step in ObjectDataManager.Instance.listAccumulateSpendData.Take(2)) GameCounter.Instance.AddSpendLocalMoney(step.require);
        Manager.TrySetPremiumUser();

        // Row 0 is passed over, and rows 1 and 2 are the tiers reached. Both rewards are due,
        // because the second tier was reached on the same day as the first.
        var gifts = ObjectDataManager.Instance.premiumUserDatas[1..3].SelectMany(static tier => tier.items).ToList();
        long Due(TypeResources kind) => gifts.Where(item => item.type == kind).Sum(static item => item.value);
        // Everything of type Resources in these rows is expected as stamina. It comes on top of
        // the 100 of a new purse, so a gift may go beyond the limit at which stamina stops
        // returning by itself.
        Assert.Equal((TypePremiumUser.Platium, Due(TypeResources.KeyItem), 100 + Due(TypeResources.Resources)),
            (Manager.dataPlayerCreated.lastPremiumUser, Resources.GetCountItemByIdItem(TypeResources.KeyItem, 0), Resources.GetResourceStamina()));
    }

    [Fact]
    public void A_new_level_of_any_hero_opens_places_in_the_bag_for_good()
    {
        var profile = Manager.dataPlayerCreated;
        var before = profile.totalSlotMaterialUnlock;
        // Level 9 raises the places from 20 to 30. The hero is then removed and the profile loaded
        // again, so the 30 cannot depend on a living hero's level.
        Manager.HeroLv.SetLevel(9);
        var after = profile.totalSlotMaterialUnlock;
        Manager.RemovePlayer(0);
        Manager.LoadPlayerCreated();
        Assert.Equal((20, 30, 30), (before, after, Manager.dataPlayerCreated.totalSlotMaterialUnlock));
    }

    [Fact]
    public void A_feature_opens_with_the_first_star_of_its_stage_on_Normal()
    {
        var survival = ObjectDataManager.Instance.dictionaryDataUnlock[4];
        var map = new MapDataLevel();
        // The same map object fills each place up to and including mapId, so whatever is won on it
        // is found at the index that the unlock rule looks up.
        Manager.dataPlayerCreated.listDataMap.AddRange(Enumerable.Repeat(map, survival.mapId + 1));
        // Three stars on Hard must not open the feature, though one star on Normal does.
        map.UpdateDataState(TypeLevelMap.Hard, survival.stageRequired, 3, 60, 60, 0, 0);
        Assert.False(survival.IsReached);

        map.UpdateDataState(TypeLevelMap.Normal, survival.stageRequired, 1, 60, 60, 0, 0);
        Assert.True(survival.IsReached);
    }

    [Fact]
    public void A_worse_win_keeps_the_stars_of_the_best()
    {
        var map = new MapDataLevel();
        // The stars go 2, 1, 3 on one stage: the 1 leaves the 2 in place and the 3 replaces it.
        foreach (var (stars, kept) in new[] { (2, 2), (1, 2), (3, 3) })
        {
            map.UpdateDataState(TypeLevelMap.Hard, 4, stars, 60, 60, 0, 0);
            Assert.Equal(kept, map.GetStageById(TypeLevelMap.Hard, 4)!.star);
        }
    }

    [Fact]
    public void A_bot_comes_with_a_record_that_can_be_fought()
    {
        var match = Manager.GetBotFindMatching("Bo");

        // The record travels as compressed JSON, so it has to be decompressed before it is read.
        // Its level must agree with the one announced beside it.
        var bot = Json.Read<DataPlayerInGamePlay>(StringCompressor.DecompressString(match.dt))!;
        Assert.Equal((match.lv, 4), (bot.l, bot.al.Count));
    }

    /// <summary>Without skills and accessories, which are drawn apart.</summary>
    [Fact]
    public void Who_asks_for_another_opponent_meets_somebody_of_about_his_strength()
    {
        Manager.UpdateLevelPlayer(47, 0);
        var hero = Manager.currentDataPlayer;
        hero.itemWeapon.level = hero.itemArmor.level = hero.itemRing.level = 14;
        // Each of the 41 draws gives the bot's battle points as a share of the hero's. After
        // sorting, index 20 is the median, with 20 draws on either side, and 0 and 40 are the
        // extremes.
        var shares = Enumerable.Range(0, 41).Select(static _ =>
        {
            var bot = Json.Read<DataPlayerInGamePlay>(StringCompressor.DecompressString(Manager.GetBotFindMatching("Bo").dt))!;
            (bot.h, bot.al, bot.sl) = (0, [], []);
            return GameManager.GetBattlePoint(bot) / (float)Manager.GetBattlePoint();
        }).Order().ToList();
        Assert.InRange(shares[20], .94, 1.06);
        // The strict bounds ask for at least one weaker and one stronger opponent, none of them 20
        // percent or more away.
        Assert.True(shares[0] is > .8f and < 1 && shares[40] is > 1 and < 1.2f, $"{shares[0]} to {shares[40]}");
    }

    [Fact]
    public void The_arena_is_told_how_the_hero_has_fought()
    {
        var hero = Manager.currentDataPlayer;
        (hero.battleWin, hero.battleLose, hero.battleQuit, hero.EloWeek) = (7, 2, 1, 1210);
        var report = Manager.GetEndBattleData();
        // Ten fights are 7 won, 2 lost and 1 quit, so a fight that was quit counts in the total
        // and lowers the share of wins: 7 / 10.
        Assert.Equal((10, 7, 1, .7f, 1210), (report.bc, report.bw, report.bs, report.wr, report.wel));
    }

    [Fact]
    public void A_class_that_the_profile_has_is_open_on_a_new_machine_too()
    {
        Manager.dataPlayerCreated.characterUnlocks = [3];
        Assert.Equal([false, true], new[] { 2, 3 }.Select(Manager.dataPlayerCreated.IsUnlockedHero));
    }

    [Fact]
    public void Whoever_closes_the_window_loses_nothing()
    {
        Resources.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, 7, false);
        Host.Close();
        Manager.LoadPlayerCreated();
        // The table's 200 and the 7 added. The profile is loaded again after Close, so the 7 must
        // have been stored by then.
        Assert.Equal(207, Resources.GetResourceGold());
    }

    [Fact]
    public void Enemies_drop_until_materials_have_filled_the_bag()
    {
        var (bag, places) = (Manager.dataPlayerCreated.Inventory, Manager.dataPlayerCreated.totalSlotMaterialUnlock);
        // One place holds 99 of a material. With 20 places, 99 * 19 fills all but the last, and a
        // single piece more takes that one, after which the bag counts as full although 98 more
        // would fit the stack.
        Resources.AddResource(TypeResources.Materials, 0, 99 * (places - 1), false);
        Assert.Equal((false, true), (bag.IsFullSlot(TypeResources.Materials), bag.IsDropInGame));

        Resources.AddResource(TypeResources.Materials, 0, 1, false);
        // Recipes share their places with materials, so they are full too, while accessories have
        // places of their own.
        Assert.Equal((true, false, false), (bag.IsFullSlot(TypeResources.Recipes), bag.IsDropInGame, bag.IsFullSlot(TypeResources.Accessory)));
    }

    [Fact]
    public void The_last_place_for_an_accessory_can_be_used()
    {
        var (bag, places) = (Manager.dataPlayerCreated.Inventory, Manager.dataPlayerCreated.totalSlotAccessoryUnlock);
        // Accessories do not stack: even with the same id, each takes a place. That is why the
        // count here is places - 1, without the 99 of materials.
        Resources.AddResource(TypeResources.Accessory, 1, places - 1, false);
        Assert.False(bag.IsFullSlot(TypeResources.Accessory));
        Resources.AddResource(TypeResources.Accessory, 1, 1, false);
        Assert.True(bag.IsFullSlot(TypeResources.Accessory));
    }

    [Fact]
    public void A_fragment_takes_one_place_however_many_there_are_of_it()
    {
        var (bag, places) = (Manager.dataPlayerCreated.Inventory, Manager.dataPlayerCreated.totalSlotOtherUnlock);
        // The ids run from 1 to places - 1, so one place stays free, and the 500 of each show that
        // the count does not matter. One rarity fragment then takes the last place, which cards
        // share and materials do not.
        for (var id = 1; id < places; id++) Resources.AddResource(TypeResources.FragmentAccessory, id, 500, false);
        Assert.False(bag.IsFullSlot(TypeResources.Cards));

        Resources.AddResource(TypeResources.FragmentRarityAccessory, 0, 1, false);
        Assert.Equal((true, false), (bag.IsFullSlot(TypeResources.Cards), bag.IsFullSlot(TypeResources.Materials)));
    }

    [Fact]
    public void Things_sell_by_count_or_level_at_a_price_that_no_caller_can_change()
    {
        // The underscored fields are the table's own prices. The property priceSell must hand out
        // a separate item, or the * 50 below would spoil the price for whoever reads it next.
        AccessoriesHelper.GetMaterialsData(2)._priceSell.value = 7;
        AccessoriesHelper.GetAccessoryData(3)._priceSell.value = 100;
        AccessoriesHelper.GetMaterialsData(2).priceSell.value *= 50;

        Assert.Equal(7 * 5, new ItemStack { idItem = 2, count = 5 }.GetGoldSell(TypeResources.Materials));
        // An accessory is priced by its level plus one, so level 2 brings 3 * 100.
        Assert.Equal(100 * 3, new ItemDistinc { idItem = 3, count = 1, level = 2 }.GetGoldSell(TypeResources.Accessory));
    }

    [Fact]
    public void A_stage_drops_as_often_as_its_table_says_and_its_first_find_surely()
    {
        // The fixed seed makes the rolls repeatable. A roll that finds nothing gives null, which
        // OfType leaves out.
        RandNumber.Seed(1);
        var groups = ObjectDataManager.Instance.accessoriesData.allMapDropData[3].GetDataDropByTypeMap(TypeLevelMap.Normal)!;

        var drops = Enumerable.Range(0, 4000).SelectMany(_ => groups.Select(static group => group.GetItemRandom())).OfType<Item>().ToList();

        // At 10 in 100, 4000 rolls give about 400 with a standard deviation of 19, so the range
        // allows roughly three deviations each way.
        Assert.InRange(drops.Count(static item => item.type == TypeResources.KeyItem), 340, 460); // 10 in 100.
        Assert.Contains(groups, static group => group is { totalRate: 100, reward: [{ type: TypeResources.Recipes, id: 0 }] });
    }

    [Fact]
    public void Every_difficulty_has_recipes_of_its_own_for_its_enemies_to_leave()
    {
        var recipes = UtilityGame.listTypeMap.Select(static difficulty =>
            string.Join(' ', AccessoriesHelper.GetDropRateRecipeData(difficulty, 0).dropRate.Select(static drop => drop.idItem))).ToList();

        // The recipe ids of a difficulty are joined into one text, so two difficulties with the
        // same list count once. Those without recipes give an empty text and are left out.
        Assert.Equal(5, recipes.Where(static some => some != "").Distinct().Count());
    }

    [Fact]
    public void The_chances_of_a_video_s_gifts_are_added_up()
    {
        var general = ObjectDataManager.Instance;

        // The rates are running totals: 60, 75, 100 stand for single chances of 60, 15 and 25, and
        // 72, 99, 100 for 72, 27 and 1. Rounding hides the small errors of adding floats.
        Assert.Equal([60, 75, 100], general.listDataSurvivalVideoReward.Select(static gift => MathF.Round(100 * gift.rate)));
        Assert.Equal([60, 75, 100], general.listDataTrickModeVideoReward.Select(static gift => MathF.Round(100 * gift.rate)));
        Assert.Equal([72, 99, 100], general.listDataVideoRewardInGame[0].itemRangeAndRates.Select(static gift => MathF.Round(100 * gift.rate)));
    }

    [Fact]
    public void Every_currency_has_a_picture_for_reward_cells() => Assert.All(
        Enumerable.Range(0, (int)TypeResourcesValue.EXP + 1),
        static currency => Assert.NotNull(ObjectDataManager.Instance.atlasInApp.GetSprite(UtilityGame.GetSpriteNameResources(currency))));

    [Fact]
    public void The_wheel_s_gifts_and_a_member_s_price_may_be_of_any_letter_case_and_no_roll_is_no_row()
    {
        var wheel = new EventWheelData();
        // Gifts are parted by ~ and their fields by colons. The row with roll 0 must be skipped,
        // which is why its prize need not be readable.
        wheel.LoadDataPrize(Tables.Text("roll,prize\n0,anything\n5,resources:1:30~KEYITEM:0:2"));
        var members = File.ReadLines(Path.Combine(Content.DefaultFolder, "../../content/tables/shop/members.csv")).Where(static line => line[0] != '#');
        var member = CSVReader.Read(Tables.Text(string.Join('\n', members)))[1];
        member["dailyPackagePrice"] = "resources:1:15";

        Assert.Equal([TypeResources.Resources, TypeResources.KeyItem], Assert.Single(wheel.listRollPrizeData).listItems.Select(static item => item.type));
        Assert.Equal(15, new PremiumUserData(member).pricePackage!.value);
    }

    [Fact]
    public void Only_skills_that_were_raised_are_active()
    {
        // Only the first entry comes back, with the id of skill 0 at level 1. The second has the
        // same flags and a higher third number and is still left out, so these alone do not make a
        // skill active.
        Manager.currentDataPlayer.skillData = [new(0, 0, 1, true, true), new(1, 3, 2, true, true), new(2, 4, 0, false, false)];

        Assert.Equal([ObjectDataManager.Instance.GetSkill<Skill>(0, 1)!.Id], Manager.GetActiveSkillsId());
    }
}
