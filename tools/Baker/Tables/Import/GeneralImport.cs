using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>The tables that are written just as the game reads them.</summary>
static class GeneralImport
{
    public static void Run(TableFolder tables, ObjectDataManager design, Mistakes mistakes)
    {
        var general = design.generalGameData;
        var fair = design.dataNoelEvent;
        (string Table, Action<TextAsset> Load)[] single =
        [
            ("battle/new-player", general.LoadDataCreatePlayer),
            ("battle/difficulties", general.LoadDataGameDifficult),
            ("battle/potions", general.LoadDataPotionInGame),
            ("battle/power-ups", general.LoadDataPowerUp),
            ("battle/revive-prices", general.LoadDataRevivePrice),
            ("battle/revive", general.LoadDataReviveValue),
            ("battle/videos", general.LoadDataVideoRewardInGame),
            ("battle/event-coins", design.eventCoinMapData.LoadData),
            ("battle/unlocks", general.LoadDataUnlock),
            ("survival/rules", general.LoadDataSurvivalMechanic),
            ("survival/cost", general.LoadDataSurvivalPlayCondition),
            ("survival/prize", general.LoadDataSurvivalPrize),
            ("survival/difficulty", general.LoadDataDifficultSurvivalLevel),
            ("survival/growth", general.LoadDataUpgradeMonsterSurvivalByTime),
            ("survival/videos", general.LoadDataSurvivalVideoReward),
            ("trick/cost", general.LoadDataTrickModePlayCondition),
            ("trick/videos", general.LoadDataTrickModeVideoReward),
            ("trick/bonuses", design.LoadRateDropTrickMode),
            ("trick/wheel", design.LoadSpinTrickModeData),
            ("trick/difficulties", design.LoadDifficultTrickMode),
            ("ladder/ranks", general.LoadDataRankLadder),
            ("ladder/shop", general.LoadDataShopLadder),
            ("ladder/names", general.LoadDataNameCollections),
            ("shop/packs", general.LoadItemValue),
            ("shop/costumes", general.LoadSkinData),
            ("shop/things", general.LoadItemShopAccessoriesData),
            ("shop/exchange-rates", general.LoadExchangeRate),
            ("offers/packages", general.LoadDataPackage),
            ("offers/starter", general.LoadStarterPackage),
            ("offers/first-purchase", general.LoadFirstPurchaseData),
            ("offers/hero-packs", general.LoadAdvancePackageData),
            ("offers/limited", general.LoadDataLimitedOffer),
            ("offers/savings", general.LoadInvestmentData),
            ("gifts/welcome", general.LoadNewPlayGiftData),
            ("gifts/daily", general.LoadDataDailyGift),
            ("gifts/thank-yous", general.LoadDataAccumulateSpend),
            ("gifts/welcome-back", general.LoadDataNotification),
            ("gifts/online", general.LoadDataOnlinegift),
            ("gifts/videos", general.LoadDataVideoRewardMain),
            ("gifts/quests", design.questData.LoadData),
            ("gifts/achievements", general.LoadDataAchievement),
            ("events/ladder-fever", general.LoadDataEventLadder),
            ("events/right-on-time", general.LoadDataEventViral),
            ("events/milestones", general.LoadDataEventStage),
            ("events/seven-evenings", general.LoadDataEventLogin),
            ("events/pumpkin-stall", general.LoadHaloweenPumkinShop),
            ("events/pumpkin-wheel", design.LoadHaloweenTrickOrTreat),
            ("events/midwinter-bank", fair.LoadDataBank),
            ("events/midwinter-stall", fair.LoadEventShopData),
            ("events/midwinter-thank-yous", fair.LoadAccumualteSpendData),
            ("events/midwinter-errands", fair.LoadQuestEventData),
            ("events/midwinter-wheel", fair.LoadSpinData),
            ("social/rewards", general.LoadDataFacebook),
            ("social/groups", general.LoadDataFacebookGroupId),
            ("heroes/level-up", design.bonusLevelUp.LoadDataCsv),
            ("enemies/white-heat", design.immortalBoss5Config.LoadData),
            ("heroes/sale", design.LoadInAppPurchaseHero),
            ("enemies/special", design.dataSpecialEnemy.LoadDataSpecialEnemy),
            ("enemies/dragon-breath", design.boss4SkillConfig.LoadData),
            ("enemies/dragon-scales", design.boss4DropConfig.LoadData),
        ];
        foreach (var (table, load) in single) mistakes.Catch(() => load(tables.Text(table)));

        mistakes.Catch(() => general.LoadDataPremiumUser(tables.Text("shop/members"), tables.Text("shop/member-lines")));
        mistakes.Catch(() => general.LoadGrowUpPackage(tables.Text("offers/growing-up"), tables.Text("offers/growing-up-fast")));
        mistakes.Catch(() => general.LoadDataEventWheel(tables.Text("events/wheel-coins"), tables.Text("events/wheel-gifts")));
        mistakes.Catch(() => general.LoadDataLuckyPrize(tables.Text("events/wheels"), tables.Text("events/wheel-rules")));
        mistakes.Catch(() => general.LoadEventSaleData([tables.Text("events/day-by-day")]));
        mistakes.Catch(() => general.LoadDataEventExchange([tables.Text("events/swap-stall")]));
        mistakes.Catch(() => general.LoadDataEventLevelChallenges(tables.Texts("events/long-climb", "hero", UtilityGame.MAX_HERO)));
        mistakes.Catch(() => design.LoadDataPVP(tables.Text("arena/rules"), tables.Text("arena/rating"), tables.Text("arena/bets"),
            tables.Text("arena/week-prizes"), tables.Texts("arena/bots", "hero", UtilityGame.MAX_HERO)));
        mistakes.Catch(() => design.roundMapTrickModeData.data =
            [.. CSVReader.Read(tables.Text("trick/maps")).Select(row => new ItemRoundMapTrickModeData(row.Int("round"), row.Ints("rate")))]);
        (design.firstName, design.lastName) = ([.. general.allName.firstName], [.. general.allName.lastName]);
        mistakes.Catch(() => Settings(tables, design));
    }

    static void Settings(TableFolder tables, ObjectDataManager design)
    {
        foreach (var row in tables.Rows("settings"))
            switch (row.Text("name"))
            {
                case "stamina comes back every": design.maxTimeCDStamina = Time(row); break;
                case "free gift every": design.maxTimeCDGift = Time(row); break;
                case "gold without advertisements": design.goldNoAds = row.Int("value"); break;
                case "midwinter fair ends": design.seasonNoel.end = Day(row); break;
                case "harvest night ends": design.seasonHaloween.end = Day(row); break;
                default: throw row.Wrong("name", $"there is no setting '{row.Text("name")}'");
            }
    }

    static string Day(TableRow row) => DateOnly.TryParseExact(row.Text("value"), "yyyy-MM-dd", out var day)
        ? UtilityGame.ConvertTimeToString(day.ToDateTime(TimeOnly.MinValue))
        : throw row.Wrong("value", "a day is written year-month-day");

    static TimeCoolDown Time(TableRow row) => row.Text("value").Split(':') is [var hours, var minutes, var seconds]
        && int.TryParse(hours, out var h) && int.TryParse(minutes, out var m) && int.TryParse(seconds, out var s) && h * 3600 + m * 60 + s > 0
            ? new TimeCoolDown(h, m, s)
            : throw row.Wrong("value", "a time is written hours:minutes:seconds and is not nothing");
}
