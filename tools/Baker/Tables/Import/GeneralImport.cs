/*
 * Hands tables to the design data's own loaders, mostly as plain text and without reshaping them.
 * Run first works through a list that pairs one table with one loader, then handles those that
 * need several tables at once or are put together here, and last the settings. Each load is a
 * separate action given to mistakes.Catch, with the reading of its text inside, so a table that
 * can't be read is dealt with in the same place as one that can't be loaded. Settings differ in
 * that a whole table is a single action, whose lines each set one value.
 */
using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>The tables that are written just as the game reads them.</summary>
static class GeneralImport
{
    public static void Run(TableFolder tables, ObjectDataManager design, Mistakes mistakes)
    {
        // The loaders below are bound to their objects while the list is being built, before any
        // of them runs and outside mistakes.Catch. So this object and others such as questData
        // must already exist, and a loader that replaced one of them would leave later entries
        // filling the old one.
        var fair = design.dataNoelEvent;
        (string Table, Action<TextAsset> Load)[] single =
        [
            ("battle/new-player", design.LoadDataCreatePlayer),
            ("battle/difficulties", design.LoadDataGameDifficult),
            ("battle/potions", design.LoadDataPotionInGame),
            ("battle/power-ups", design.LoadDataPowerUp),
            ("battle/revive-prices", design.LoadDataRevivePrice),
            ("battle/revive", design.LoadDataReviveValue),
            ("battle/videos", design.LoadDataVideoRewardInGame),
            ("battle/event-coins", design.eventCoinMapData.LoadData),
            ("battle/unlocks", design.LoadDataUnlock),
            ("survival/rules", design.LoadDataSurvivalMechanic),
            ("survival/cost", design.LoadDataSurvivalPlayCondition),
            ("survival/prize", design.LoadDataSurvivalPrize),
            ("survival/difficulty", design.LoadDataDifficultSurvivalLevel),
            ("survival/growth", design.LoadDataUpgradeMonsterSurvivalByTime),
            ("survival/videos", design.LoadDataSurvivalVideoReward),
            ("trick/cost", design.LoadDataTrickModePlayCondition),
            ("trick/videos", design.LoadDataTrickModeVideoReward),
            ("trick/bonuses", design.LoadRateDropTrickMode),
            ("trick/wheel", design.LoadSpinTrickModeData),
            ("trick/difficulties", design.LoadDifficultTrickMode),
            ("ladder/ranks", design.LoadDataRankLadder),
            ("ladder/shop", design.LoadDataShopLadder),
            ("ladder/names", design.LoadDataNameCollections),
            ("shop/packs", design.LoadItemValue),
            ("shop/costumes", design.LoadSkinData),
            ("shop/things", design.LoadItemShopAccessoriesData),
            ("shop/exchange-rates", design.LoadExchangeRate),
            ("offers/packages", design.LoadDataPackage),
            ("offers/starter", design.LoadStarterPackage),
            ("offers/first-purchase", design.LoadFirstPurchaseData),
            ("offers/hero-packs", design.LoadAdvancePackageData),
            ("offers/limited", design.LoadDataLimitedOffer),
            ("offers/savings", design.LoadInvestmentData),
            ("gifts/welcome", design.LoadNewPlayGiftData),
            ("gifts/daily", design.LoadDataDailyGift),
            ("gifts/thank-yous", design.LoadDataAccumulateSpend),
            ("gifts/welcome-back", design.LoadDataNotification),
            ("gifts/online", design.LoadDataOnlinegift),
            ("gifts/videos", design.LoadDataVideoRewardMain),
            ("gifts/quests", design.questData.LoadData),
            ("gifts/achievements", design.LoadDataAchievement),
            ("events/ladder-fever", design.LoadDataEventLadder),
            ("events/right-on-time", design.LoadDataEventViral),
            ("events/milestones", design.LoadDataEventStage),
            ("events/seven-evenings", design.LoadDataEventLogin),
            ("events/pumpkin-stall", design.LoadHaloweenPumkinShop),
            ("events/pumpkin-wheel", design.LoadHaloweenTrickOrTreat),
            ("events/midwinter-bank", fair.LoadDataBank),
            ("events/midwinter-stall", fair.LoadEventShopData),
            ("events/midwinter-thank-yous", fair.LoadAccumualteSpendData),
            ("events/midwinter-errands", fair.LoadQuestEventData),
            ("events/midwinter-wheel", fair.LoadSpinData),
            ("social/rewards", design.LoadDataFacebook),
            ("social/groups", design.LoadDataFacebookGroupId),
            ("heroes/level-up", design.bonusLevelUp.LoadDataCsv),
            ("enemies/white-heat", design.immortalBoss5Config.LoadData),
            ("heroes/sale", design.LoadInAppPurchaseHero),
            ("enemies/special", design.dataSpecialEnemy.LoadDataSpecialEnemy),
            ("enemies/dragon-breath", design.boss4SkillConfig.LoadData),
            ("enemies/dragon-scales", design.boss4DropConfig.LoadData),
        ];
        // Loads run in the order listed. The text is fetched within the action, not beforehand, so
        // a missing table is met under its own Catch.
        foreach (var (table, load) in single) mistakes.Catch(() => load(tables.Text(table)));

        // Both texts are fetched before the loader is called, so if either can't be read, nothing
        // is loaded from the other. The same holds for the pairs below.
        mistakes.Catch(() => design.LoadDataPremiumUser(tables.Text("shop/members"), tables.Text("shop/member-lines")));
        mistakes.Catch(() => design.LoadGrowUpPackage(tables.Text("offers/growing-up"), tables.Text("offers/growing-up-fast")));
        mistakes.Catch(() => design.LoadDataEventWheel(tables.Text("events/wheel-coins"), tables.Text("events/wheel-gifts")));
        mistakes.Catch(() => design.LoadDataLuckyPrize(tables.Text("events/wheels"), tables.Text("events/wheel-rules")));
        // This loader and the next take a collection of tables, so the single one is wrapped in
        // brackets.
        mistakes.Catch(() => design.LoadEventSaleData([tables.Text("events/day-by-day")]));
        mistakes.Catch(() => design.LoadDataEventExchange([tables.Text("events/swap-stall")]));
        // The number of heroes comes from MAX_HERO, here and for the arena's bots, so raising it
        // also changes what is asked of these two tables.
        mistakes.Catch(() => design.LoadDataEventLevelChallenges(tables.Texts("events/long-climb", "hero", UtilityGame.MAX_HERO)));
        // The first four arguments are of the same type and told apart by position alone, so
        // swapping two would still compile and load the wrong table.
        mistakes.Catch(() => design.LoadDataPVP(tables.Text("arena/rules"), tables.Text("arena/rating"), tables.Text("arena/bets"),
            tables.Text("arena/week-prizes"), tables.Texts("arena/bots", "hero", UtilityGame.MAX_HERO)));
        // There is no loader for this one. The new list is complete before it is assigned, so a
        // bad line leaves the former data in place.
        mistakes.Catch(() => design.roundMapTrickModeData.data =
            [.. CSVReader.Read(tables.Text("trick/maps")).Select(row => new ItemRoundMapTrickModeData(row.Int("round"), row.Ints("rate")))]);
        // Both lists are built before either is assigned, so a failure can't leave new first names
        // beside old last names. Entries at the same position come from the same line.
        mistakes.Catch(() => (design.firstName, design.lastName) = (
            [.. tables.Rows("heroes/names").Select(static row => row.Text("firstName"))],
            [.. tables.Rows("heroes/names").Select(static row => row.Text("lastName"))]));
        // One action for the whole table: a bad line ends the reading, with earlier lines already
        // applied and later ones not.
        mistakes.Catch(() => Settings(tables, design));
    }

    /// <summary>
    /// Matches each line's name against the exact words below. A setting without a line keeps the
    /// value it had, a repeated one takes the last, and an unknown name throws, so a new setting
    /// needs a case here as well as a line in the table.
    /// </summary>
    static void Settings(TableFolder tables, ObjectDataManager design)
    {
        foreach (var row in tables.Rows("settings"))
            switch (row.Text("name"))
            {
                case "stamina comes back every": design.maxTimeCDStamina = Time(row); break;
                case "free gift every": design.maxTimeCDGift = Time(row); break;
                case "gold without advertisements": design.goldNoAds = row.Int("value"); break;
                // Both ends are stored as text that Day makes, not as a date.
                case "midwinter fair ends": design.seasonNoel.end = Day(row); break;
                case "harvest night ends": design.seasonHaloween.end = Day(row); break;
                default: throw row.Wrong("name", $"there is no setting '{row.Text("name")}'");
            }
    }

    /// <summary>
    /// The time is midnight at the start of the day written, not at its close: a value for the
    /// sixth means 00:00 on the sixth. Month and day need two digits each, so 3 for March is
    /// refused where 03 is accepted.
    /// </summary>
    static string Day(TableRow row) => DateOnly.TryParseExact(row.Text("value"), "yyyy-MM-dd", out var day)
        ? UtilityGame.ConvertTimeToString(day.ToDateTime(TimeOnly.MinValue))
        : throw row.Wrong("value", "a day is written year-month-day");

    /// <summary>
    /// Needs exactly three whole numbers that add up to more than zero seconds. "0:30:0" comes to
    /// 1800 and passes, "0:0:0" is refused, and so is "1:30", which has two parts. The numbers are
    /// passed on as written, so "0:90:0" stays 90 minutes and isn't turned into an hour and a half
    /// here.
    /// </summary>
    static TimeCoolDown Time(TableRow row) => row.Text("value").Split(':') is [var hours, var minutes, var seconds]
        && int.TryParse(hours, out var h) && int.TryParse(minutes, out var m) && int.TryParse(seconds, out var s) && h * 3600 + m * 60 + s > 0
            ? new TimeCoolDown(h, m, s)
            : throw row.Wrong("value", "a time is written hours:minutes:seconds and is not nothing");
}
