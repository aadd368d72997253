namespace Tavro.Events;

/// <summary>
/// The rules of one of the two wheels that turn for coins. Its table has a row for each slot and one more, the last, which stands in for a
/// costume that the player has already.
/// </summary>
public sealed class LuckyWheel(TypeLuckyPrize type, int slots)
{
    /// <summary>The luck that an ordinary prize brings, and the step in which luck counts.</summary>
    public const int LUCKY_COUNT = 5;

    public const int DrawsOfTen = 10;

    /// <summary>A table may give weight to nothing but special prizes, each of which comes only once in ten.</summary>
    const int MostRedraws = 100;

    public static LuckyPrizeData Design => ObjectDataManager.Instance.luckyPrizeData;

    static GameManager Manager => GameManager.Instance;
    static DataCreatePlayer Profile => Manager.dataPlayerCreated;

    public FreeRefreshes Refreshes { get; } = new(type);

    public bool IsPeasant => type == TypeLuckyPrize.Peasant;

    public TypeResourcesValue Coin => IsPeasant ? TypeResourcesValue.CoinNormal : TypeResourcesValue.CoinVip;

    public long Coins => IsPeasant ? ResourcesUtil.Instance.GetResourceCoinNormal() : ResourcesUtil.Instance.GetResourceCoinVip();

    public List<LuckyPrizeItem> listPrizes => ObjectDataManager.Instance.GetLuckyPrizeItem(type);

    /// <summary>Which set of prizes is on the wheel; an update may have left fewer sets than a save knows.</summary>
    public int packageId
    {
        get => Math.Min(IsPeasant ? Profile.IdSpinNormal : Profile.IdSpinVip, Packages - 1);
        set
        {
            if (IsPeasant) Profile.IdSpinNormal = value;
            else Profile.IdSpinVip = value;
        }
    }

    public int luckyPoint
    {
        get => IsPeasant ? Profile.LuckyPointNormal : Profile.LuckyPointVip;
        set
        {
            if (IsPeasant) Profile.LuckyPointNormal = value;
            else Profile.LuckyPointVip = value;
        }
    }

    int Packages => listPrizes[0].listResouces.Count;

    int Substitute => listPrizes.Count - 1;

    // ---- prizes ----

    /// <summary>What a row gives now: of the present set, and grown with the hero.</summary>
    public Item PrizeOf(int row)
    {
        var entry = listPrizes[row].listResouces[packageId];
        return new Item(entry.type, entry.id, entry.GetValueGrowUp(Manager.HeroLv.UILevel));
    }

    /// <summary>The row that a slot shows, weighs and pays.</summary>
    public int RowOf(int slot) => PrizeOf(slot).IsOwnedCostume() ? Substitute : slot;

    public IEnumerable<int> RowsOnTheWheel => Enumerable.Range(0, slots).Select(RowOf);

    public ItemGroup GetItemDataReward(IEnumerable<int> idResource) => new() { allItem = [.. idResource.Where(row => row < listPrizes.Count).Select(PrizeOf)] };

    /// <summary>The very weights of a draw without luck, summed by the prizes' names.</summary>
    public List<PercentData> Odds() =>
    [
        .. from row in RowsOnTheWheel.Order()
        let prize = PrizeOf(row)
        group (listPrizes[row].rate, prize) by ResourcesUtil.GetNameLocalizeFromType(prize.type, prize.id) into lines
        select new PercentData(lines.Key, lines.Sum(static line => line.rate), lines.First().prize),
    ];

    // ---- drawing ----

    /// <summary>Draws a slot.</summary>
    public int GetRandomReward()
    {
        var (fallback, bonus) = (RandNumber.Random(0, slots), luckyPoint / LUCKY_COUNT);
        return Prizes.Draw([.. RowsOnTheWheel.Select(row => listPrizes[row].rate + bonus * listPrizes[row].lucky)], fallback);
    }

    /// <summary>Takes the coins and gives the prizes of so many draws, in one save. Returns their rows, and the slot of the last.</summary>
    public (List<int> Rows, int Slot) Draw(int draws, int coins)
    {
        var (rows, slot) = (new List<int>(), 0);
        Manager.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(Item.Of(Coin, coins), true);
            while (rows.Count < draws) slot = DrawNext(rows);
            ResourcesUtil.Instance.ReceiveItem(GetItemDataReward(rows));
            if (IsPeasant) Manager.dataAccount.dataEventWheel.IncreaseEventWheelRoll(draws);
        });
        return (rows, slot);
    }

    int DrawNext(List<int> rows)
    {
        var slot = GetRandomReward();
        for (var redraws = 0; IsSpent(slot) && redraws < MostRedraws; redraws++) slot = GetRandomReward();
        var row = IsSpent(slot) || PrizeOf(slot).type == TypeResources.Skin && rows.Contains(slot) ? Substitute : RowOf(slot);
        rows.Add(row);
        luckyPoint = listPrizes[row].isSpecial ? 0 : luckyPoint + LUCKY_COUNT;
        return slot;

        bool IsSpent(int drawn) => listPrizes[drawn].isSpecial && rows.Contains(drawn);
    }

    /// <summary>Puts another set of prizes on the wheel, for a free turn or else for soul.</summary>
    public void ChangePackage() => Manager.Together(() =>
    {
        if (!Refreshes.TryTake()) ResourcesUtil.Instance.SubResource(Item.Soul(Design.refreshPrice), true);
        if (Packages > 1) packageId = (packageId + RandNumber.Random(1, Packages)) % Packages;
        Manager.SaveDataPlayerCreated();
    });
}
