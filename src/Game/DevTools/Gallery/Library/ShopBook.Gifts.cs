/*
 * Turns the game's tables of gifts, quests, ladder prizes and events into entries for the shop
 * book. The methods are iterators that read Data while they are run through, and Chapters in the
 * other half of the class puts them into chapters. Nearly all entries go through Of, which takes a
 * name, a note, the things given and optional text and facts. Only an exchange builds its own
 * entry, because its page shows two lists of things.
 */
using static Tavro.DevTools.Words;

namespace Tavro.DevTools;

static partial class ShopBook
{
    static IEnumerable<Entry> Gifts()
    {
        // The day is shown as stored, while the gifts below count from zero and get one added.
        foreach (var gift in Data.listItemDaily) yield return Of($"{Text("daily_gift_title")} {gift.day}", gift.isSpecial ? "★" : "", [gift.reward]);
        foreach (var (place, gift) in Data.newPlayGiftData.Index())
            yield return Of($"{Text("play_gift_title")} {place + 1}", Sheet.Time(gift.timeRequired), gift.data.allItem, Text("play_gift_description"));
        foreach (var gift in Data.listDataOnlineGift)
            yield return Of($"{Text("online_gift_title")} {gift.id + 1}", Sheet.Time(gift.timeRequired), [gift.reward!]);
        // A gift without a fixed list asks for a resource while its entry is built. Of keeps the
        // result, so the page shows the same one however often it is written.
        foreach (var (place, gift) in Data.listDataVideoRewardMain.Index())
            yield return Of($"{Text("title_videos")} {place + 1}", Sheet.Time(gift.autoTime),
                gift.items.Count > 0 ? gift.items : [gift.GetRandomResource(1)], Text("videos_description"));
        foreach (var gift in Data.listNotificationData)
            yield return Of($"{Text("title_retention_gift")} {gift.id + 1}", "", gift.rewards, Text("retention_gift_description"));
        foreach (var (place, gift) in Data.listAccumulateSpendData.Index())
            yield return Of($"{Text("accumulate_spend")} {place + 1}", Dollars(gift.require), gift.allItem, Text("accumulate_spend_description"));
    }

    static IEnumerable<Entry> Deeds()
    {
        foreach (var quest in Data.questData.listQuest) yield return OfQuest(quest);
        foreach (var deed in Data.listAchievement)
            yield return Of(Text(deed.idString), Text(deed.localizeName), [deed.reward]);
    }

    /// <summary>
    /// The quest's text is filled according to its type. Killing and upgrading hand over two values
    /// with the required count second, the others hand over the count alone. A text whose
    /// placeholders do not match this order would show the wrong value.
    /// </summary>
    static Entry OfQuest(QuestElement quest) => Of(UtilityGame.Format(Text(KeyOf(quest.type)), quest.type switch
    {
        QuestType.KillMonster => [Data.GetEnemyNameById(0), quest.required],
        QuestType.UpgardeItem => ["", quest.required],
        _ => [quest.required],
    }), Text("tab_quests"), quest.rewards.Select(static reward => reward.GetValueGrowUp(0)));

    /// <summary>
    /// Types not named here fall to the last text, so a new quest type shows that one until it gets
    /// a line of its own. The keys are looked up as spelled.
    /// </summary>
    static string KeyOf(QuestType type) => type switch
    {
        QuestType.KillMonster => "quest_kill_monster_description",
        QuestType.UpgardeItem => "quest_upgarde_item_description",
        QuestType.Craft => "quest_craft",
        QuestType.WatchAds => "quest_watch_ads_description",
        QuestType.WinPVP => "quest_win_pvp_description",
        QuestType.PlayRaid => "quest_play_raid",
        QuestType.UseSkip => "quest_use_skips",
        _ => "clear_all_quest",
    };

    static IEnumerable<Entry> Ladder()
    {
        foreach (var rank in Data.listRankLadder)
            yield return Of(rank.NameLocalize, Text("title_ladder"), [Item.Of(TypeResourcesValue.LadderPoint, rank.rankReward)], Text("title_ladder_reward"));
        // The note is the price, and the facts add how many there are and the rank needed. The
        // rank is an index into listRankLadder, so that list must stay in rank order.
        foreach (var offer in Data.listDataLadderShop)
            yield return Of(UtilityGame.GetLocalizeFromType(offer.reward.type, offer.reward.id), Price(offer.price), [offer.reward], Text("title_shop"),
                (Text("quantity"), Sheet.Number(offer.quantity)), ("From rank", Data.listRankLadder[offer.rankRequired].NameLocalize));
        foreach (var prize in Data.managerPvpData.listPrizeRankWeekData)
            yield return Of($"{Text("title_arena_prizes")} {prize.minRank}–{prize.maxRank}", Text("title_arena"), prize.listPrizeResources);
    }

    // ---- events ----

    static IEnumerable<Entry> Events()
    {
        // The days of all variants come one after another, so a day number can turn up more than
        // once.
        foreach (var day in Data.allDataEventSale.SelectMany(static variant => variant.daysSaleData))
            yield return Of($"{Text("continuous_spend")} {day.id + 1}", "", day.dataItem.allItem, Text("spend_to_receive_prize"));
        foreach (var step in Data.allDataEventLadder)
            yield return Of($"{Text("ladder_event_title")} {step.id + 1}", $"{Text("win")} {step.winRequired}",
                step.rewards.allItem, Text("ladder_event_description"));
        // DayOfWeek begins with Sunday as 0 while idDay 0 means Monday, hence the step of one: 0
        // gives Monday, and 6 gives (6 + 1) % 7 = 0, Sunday.
        foreach (var hour in Data.allDataEventViral)
            yield return Of($"{Text("viral_event_title")} · {(DayOfWeek)((hour.idDay + 1) % 7)}", $"{hour.timeStart.hours}–{hour.timeEnd.hours} h",
                hour.rewardItems.allItem, Text("viral_event_description"));
        // A goal without a map type stands for all stages and gets a general text, as there is no
        // single stage to name.
        foreach (var goal in Data.allDataEventStage)
            yield return Of(Text("event_stage_title"), goal.typeMap == TypeLevelMap.None ? Text("pass_all_stage") : Stage(goal.map, goal.stage, goal.typeMap),
                goal.rewardItems.allItem, Text("event_stage_description"));
        foreach (var day in Data.allDataEventLogin)
            yield return Of($"{Text("event_login_title")} {day.id + 1}", "", day.rewardItems.allItem, Text("event_login_description"));
        foreach (var swap in Data.allDataEventExchange.SelectMany(static variant => variant.allDataExchange)) yield return OfSwap(swap);
        // The position in the outer list serves as the hero's number, so reordering that list
        // would put the wrong names on the steps.
        foreach (var (hero, climb) in Data.allDataEventLevelChallenges.Index())
            foreach (var step in climb.dataEvent)
                yield return Of($"{Text("event_level_up_challenge_title")} · {Hero(hero)}", UtilityGame.LevelOf(step.levelRequired), step.rewards.allItem);
    }

    static IEnumerable<Entry> Wheels()
    {
        foreach (var prize in Data.eventWheelData.listRollPrizeData)
            yield return Of(Text("lucky_wheel"), $"{Text("roll")} {prize.roll}×", prize.listItems, Text("wheel_event_description"));
        // Pairs each wheel with the key of its title, which Text looks up below. A further wheel
        // needs only another pair here.
        foreach (var (wheel, name) in ((TypeLuckyPrize, string)[])[(TypeLuckyPrize.Peasant, "title_wheel_of_luck"),
            (TypeLuckyPrize.Royal, "title_wheel_of_fate")])
            foreach (var slot in Data.GetLuckyPrizeItem(wheel))
                yield return Of(Text(name), Sheet.Number(slot.rate), slot.listResouces.Select(static prize => new Item(prize.type, prize.id, prize.BaseValue)));
        foreach (var slice in Data.spinHalloweenData.dataSpinHalloween) yield return OfPumpkinWheel(slice);
        foreach (var slice in Data.dataNoelEvent.dataSpin) yield return Of($"{Text("title_midwinter")} · {Text("tab_midwinter_wheel")}", "", [slice.reward]);
    }

    static IEnumerable<Entry> Seasons()
    {
        // These offers have no text, so the page goes from its head straight to the quantity and
        // then to the things.
        foreach (var offer in Data.listPumkinShopData)
            yield return Of(Text("title_harvest_shop"), Price(offer.price), [offer.reward], "", (Text("quantity"), Sheet.Number(offer.maxBuyTime)));
        foreach (var offer in Data.dataNoelEvent.shopData)
            yield return Of(Text("title_midwinter"), Price(offer.price), [offer.reward], "", (Text("quantity"), Sheet.Number(offer.maxBuyTimes)));
        foreach (var gift in Data.dataNoelEvent.spendDataEvent)
            yield return Of($"{Text("title_midwinter")} · {Text("tab_midwinter_spending")}", Dollars(gift.require), gift.allItem);
    }

    /// <summary>Its slices name what they give by a word.</summary>
    static Entry OfPumpkinWheel(ItemSpinHalloweenData slice) => slice.type == "skin"
        ? Of(Text("title_harvest_wheel"), Sheet.Number(slice.rate), [new Item(TypeResources.Skin, slice.GetHeroId(), slice.GetSkinId())])
        : Of(Text("title_harvest_wheel"), Sheet.Number(slice.rate), [], $":{slice.type}: {slice.value}");

    static Entry OfSwap(EventExchangeData swap)
    {
        // The first reward gives the picture, so an exchange needs at least one.
        var look = Look.Of(swap.rewards.allItem[0]);
        // The page shows what is received first and what is paid for it under a title of its own.
        // This runs again whenever the sheet is written, while the look is taken once.
        return new Entry(Text("event_exchange_title"), look, page =>
        {
            page.Thing(look, Text("event_exchange_title"), Text("menu_events"));
            page.Text(Text("event_exchange_description"));
            page.Things(swap.rewards.allItem);
            page.Title("For these");
            page.Things(swap.prices.allItem);
        });
    }
}
