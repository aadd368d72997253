/*
 * Reads two membership tables: what a tier brings, and which tiers show a line of text. In both
 * records the constructor hands the row to Fill, which sets the plain fields by column name.
 * PremiumUserData then reads by itself the columns that Fill can't map: the daily items, the
 * package and its price.
 */
namespace Tavro.DesignData;

/// <summary>What a membership tier brings. The row's place is the tier.</summary>
public sealed class PremiumUserData
{
    public int id;
    public int slotInventory;
    public int extraRestock;
    public int freeRestock;

    /// <summary>Given every day.</summary>
    public List<Item> items = [];
    public int multiplierLootMaterials;
    public int multiplierEXP;
    public int multiplierGold;
    public int multiplierDailyReward;
    public float losePvpBetReduce;
    public bool autoMode;
    public bool claimGiftWithoutVideo;
    public float moneyRequired;
    public int multiplierBetValue;
    [Column("turnRaidBuy")] public int turnRaid;
    [Column("turnPrice")] public int priceTurn;
    public int turnSurvivalBuy;
    public int turnSurvivalPrice;
    public int multiRewardVideo;

    /// <summary>On offer once a day for <see cref="pricePackage"/>.</summary>
    public List<Item> listItem = [];
    /// <summary>
    /// Fill knows how to read an Item, so without NoColumn it would look for a column called
    /// pricePackage, while the price stands in dailyPackagePrice.
    /// </summary>
    [NoColumn] public Item? pricePackage;

    public PremiumUserData() { }

    public PremiumUserData(TableRow row)
    {
        row.Fill(this);
        items = AccessoriesHelper.GetListItemFromDictionary(row, "dailyItem");
        // Splitting an empty cell still gives one piece, an empty one, so the loop leaves the
        // constructor on its first pass with listItem empty.
        foreach (var piece in row.Text("dailyPackage").Split('~'))
        {
            // Without a package there is no price either.
            if (piece.Length == 0) return;
            try
            {
                listItem.Add(new Item(piece));
            }
            catch (FormatException)
            {
                // A piece that Item rejects with a FormatException is logged and left out; the
                // pieces after it are still read.
                Log.Info(piece);
            }
        }
        pricePackage = row.Read("dailyPackagePrice", static cell => new Item(EntryText.InAnyCase(cell)));
    }
}

/// <summary>A line of what members get, and which tiers show it.</summary>
public sealed class PremiumUserLocalize
{
    public int id;
    public string localize = "";
    public string picture = "";
    public bool normal;
    public bool gold;
    public bool platinum;
    public bool diamond;
    public bool luxury;
    public bool supreme;
    public bool bigBoss;

    public PremiumUserLocalize() { }

    public PremiumUserLocalize(TableRow row) => row.Fill(this);

    public bool IsShownOn(TypePremiumUser tier) => tier switch
    {
        TypePremiumUser.Gold => gold,
        TypePremiumUser.Platium => platinum,
        TypePremiumUser.Diamond => diamond,
        TypePremiumUser.Luxury => luxury,
        TypePremiumUser.Supreme => supreme,
        TypePremiumUser.BigBoss => bigBoss,
        _ => false,
    };
}
