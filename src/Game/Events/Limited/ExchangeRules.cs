namespace Tavro.Events;

/// <summary>
/// How a row of the swap stall is paid: from the player's stock, or with accessories and recipes that they pick one by one.
/// The picks are kept while the game runs, but promise nothing: a thing may be sold, put on or swapped elsewhere meanwhile.
/// </summary>
public static class ExchangeRules
{
    static readonly WorldSlot<Dictionary<(int Row, int Price), List<ItemAccessories>>> dictCurrentChoose = new(static () => []);

    static Dictionary<(int Row, int Price), List<ItemAccessories>> Picks => dictCurrentChoose.Value;
    static GameManager Manager => GameManager.Instance;
    static ResourcesUtil Owned => ResourcesUtil.Instance;

    extension(Item price)
    {
        public bool IsPicked => UtilityGame.IsUnixWithSameId(price.type);

        /// <summary>All in the bag that is of the kind which this price asks for.</summary>
        public List<ItemAccessories> Candidates() => price.type == TypeResources.RarityItem && AccessoriesHelper.GetRarityItemData(price.id) is var wanted
            ? Owned.GetItemsByRarityItem(wanted.typeItem, wanted.rarity)
            : Owned.GetItemsByIdItem(price.type, price.id);
    }

    extension(EventExchangeData row)
    {
        public int TimesTaken => Manager.dataAccount.dataEventExchange.NumberTimesClaim(row.id);

        /// <summary>The stall begins anew with each window, but a costume is of use only once.</summary>
        public bool IsUsedUp => row.TimesTaken >= row.maxClaim || row.rewards.allItem.TrueForAll(Prizes.IsOwnedCostume);

        /// <summary>What was picked for one of its prices and can still be given away, as it lies in the bag now.</summary>
        public List<ItemAccessories> CurrentChoose(int index) => Picks.GetValueOrDefault((row.id, index)) is { Count: > 0 } picked
            ? row.prices.allItem[index].Candidates().FindAll(item => !IsWorn(item) && picked.Exists(pick => IsSame(pick, item)))
            : [];

        public void SetCurrentChoose(List<ItemAccessories> picked, int index) => Picks[(row.id, index)] = [.. picked];

        public List<ItemAccessories> CurrentAllItemChoose() => [.. Enumerable.Range(0, row.prices.allItem.Count).SelectMany(row.CurrentChoose)];

        /// <summary>The first price that cannot be paid as things stand, if any. Prices in the same coin count together.</summary>
        public Item? Lacking() => row.prices.allItem
            .Where((price, index) => price.IsPicked
                ? row.CurrentChoose(index).Count != price.value
                : !Owned.CheckResource(price.type, price.id, row.prices.allItem.Where(other => IsSame(price, other)).Sum(static other => other.value)))
            .FirstOrDefault();

        /// <summary>For a row that lacks nothing.</summary>
        public void Exchange() => LimitedEventTab.EventExchange.Grant(row.rewards, () =>
        {
            Owned.GiveItem(row.CurrentAllItemChoose());
            foreach (var price in row.prices.allItem.Where(static price => !price.IsPicked)) Owned.SubResource(price, true);
            Manager.dataAccount.dataEventExchange.ClaimExchange(row.id);
        });
    }

    /// <summary>Forgets the picks that have left the bag or were put on.</summary>
    public static void CheckNotHaveItem()
    {
        foreach (var picked in Picks.Values) picked.RemoveAll(static item => !Owned.Owns(item.type, item, 1) || IsWorn(item));
    }

    static bool IsSame(Item one, Item other) => (one.type, one.id) == (other.type, other.id);

    static bool IsSame(ItemAccessories one, ItemAccessories other) => (one.idOnInventory, one.idItem) == (other.idOnInventory, other.idItem);

    static bool IsWorn(ItemAccessories item) =>
        item.type == TypeResources.Accessory && Manager.dataPlayerCreated.WearerOf(item.idOnInventory) is not null;
}
