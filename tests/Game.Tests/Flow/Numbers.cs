namespace Tavro.Tests;

/// <summary>
/// Numbers of their own for tests that count, in place of those of the tables, which balance moves. Each start reads the tables anew, so they are set after
/// each.
/// </summary>
static class Numbers
{
    /// <summary>What a fund pays by its steps.</summary>
    public static readonly int[] FundOfSoul = [80, 100, 130, 170, 220, 280, 350, 430, 540, 700], FundOfTickets = [15, 18, 22, 28, 35, 44, 55, 68, 85, 110];

    static ObjectDataManager Design => ObjectDataManager.Instance;

    /// <summary>50 soul, 200 gold, 2 tickets and 100 stamina.</summary>
    public static void SetBeginning()
    {
        var given = Design.dataCreatePlayer;
        (given.gold, given.soul, given.skip, given.stamina) = (200, 50, 2, 100);
    }

    /// <summary>A stage costs 6 stamina, survival 20, and a run behind the trick door 8, and from the third of a day on 10 soul for each before it.</summary>
    public static void SetFares()
    {
        var (survival, trick) = (Design.survivalPlayCondition, Design.trickModePlayCondition);
        (survival.staminaCost, trick.staminaCost, trick.soulRatioTicket) = (20, 8, 10);
        foreach (var stage in MapLevelManager.Instance.listAllMap.SelectMany(static map => map.listMapState)) stage.stamina = 6;
    }

    /// <summary>To get up costs 10 soul, and 60 more seconds 5. A new level brings 3 soul and 5 stamina.</summary>
    public static void SetBattle()
    {
        (Design.bonusLevelUp.gem, Design.bonusLevelUp.stamina, Design.dataReviveValue.timeOverTimeRevive) = (3, 5, 60);
        foreach (var price in Design.listDataRevivePrice) (price.gameOverRevive, price.timeOverRevive) = (10, 5);
    }

    /// <summary>A week of the arena pays gold and soul by the rank, and some things.</summary>
    public static void SetArena()
    {
        (int Soul, int Gold)[] prizes = [(500, 100_000), (300, 60_000), (200, 40_000), (120, 25_000), (80, 15_000), (50, 10_000)];
        foreach (var (prize, (soul, gold)) in Design.managerPvpData.listPrizeRankWeekData.Zip(prizes))
            prize.listPrizeResources = [Item.Soul(soul), Item.Gold(gold), new Item("KeyItem:3:5"), new Item("Cards:5:2")];
    }

    /// <summary>The first offers of the ladder's shop are 2,500 gold, a ticket, 50 stamina and a card.</summary>
    public static void SetLadder()
    {
        foreach (var (offer, (amount, price, quantity)) in Design.listDataLadderShop.Zip([(2500, 40, 10), (1, 5, 3), (50, 15, 5), (1, 40, 5)]))
            (offer.reward.value, offer.price.value, offer.quantity) = (amount, price, quantity);
    }

    /// <summary>What the shop's packs hold, smallest first, and how much more on top.</summary>
    public static void SetPacks()
    {
        Set(Design.listItemShopTabSoul, [(60, 0), (140, 0), (330, 50), (470, 100), (680, 205), (890, 355), (1030, 515)]);
        Set(Design.listItemShopTabSkip, [(10, 0), (22, 2), (58, 8), (82, 17), (120, 36), (158, 63), (184, 92)]);
        Set(Design.listItemShopTabStamina, [(20, 0), (50, 0), (100, 5), (200, 20), (500, 75), (1000, 200), (2000, 500)]);

        static void Set(List<ShopItemValue> packs, (int, int)[] amounts)
        {
            foreach (var (pack, (value, bonus)) in packs.Zip(amounts)) (pack.value, pack.bonus) = (value, bonus);
        }
    }

    /// <summary>What the three smallest savings plans pay at first and then daily, in a week and in a month.</summary>
    public static void SetSavings()
    {
        (int First, int Next, int FirstOfMonth, int NextOfMonth)[] plans = [(60, 12, 30, 6), (130, 25, 60, 12), (330, 70, 160, 32)];
        foreach (var (plan, pays) in Design.listInvestmentData.Zip(plans))
        {
            (plan.package1FirstDayValue, plan.package1NextDayValue) = (pays.First, pays.Next);
            (plan.package2FirstDayValue, plan.package2NextDayValue) = (pays.FirstOfMonth, pays.NextOfMonth);
        }
    }

    public static void SetFunds()
    {
        foreach (var (fund, pays) in Design.growUpDatas.Zip([FundOfSoul, FundOfTickets]))
            foreach (var (row, pay) in fund.ListRewardData.Zip(pays)) row.item.value = pay;
    }
}
