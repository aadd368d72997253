/*
 * Describes two kinds of fund and works out what they pay. InvestmentData has packages 0 and 1,
 * each with a larger or smaller first payment at claim 0 and an equal payment at each claim from 1
 * to its number of days. The day, rest and title methods share that numbering, so a change to the
 * range must reach them all. GrowUpData instead holds a list of rewards, each tied to a level.
 */
namespace Tavro.DesignData;

/// <summary>A fund that pays soul at once and then daily. It comes in two lengths at one price.</summary>
public sealed class InvestmentData
{
    /// <summary>The length that the shorter package of every fund has.</summary>
    const int ShortPackage = 7;

    string name = "";
    [Column("total_day_p1")] public int package1TotalDay;
    [Column("first_day_value_p1")] public int package1FirstDayValue;
    [Column("next_day_value_p1")] public int package1NextDayValue;
    [Column("total_day_p2")] public int package2TotalDay;
    [Column("first_day_value_p2")] public int package2FirstDayValue;
    [Column("next_day_value_p2")] public int package2NextDayValue;
    [Column("androidIdStore_p1")] public string package1androidStore = "";
    [Column("iosIdStore_p1")] public string package1iosStore = "";
    [Column("androidIdStore_p2")] public string package2androidStore = "";
    [Column("iosIdStore_p2")] public string package2iosStore = "";

    public InvestmentData() { }

    public InvestmentData(TableRow row) => row.Fill(this);

    public int Id { get; set; }
    public float Price { get; set; }
    /// <summary>
    /// Big Fund becomes big_fund, the key under which Name looks up the translation.
    /// </summary>
    public string TextKey => name.ToLowerInvariant().Replace(' ', '_');
    public string Name => Localize.GetLocalizedString(TextKey);
    /// <summary>
    /// The first payment is not one of the days: 100 at first and 20 on each of 7 days make 100 + 7
    /// × 20 = 240, over 8 claims.
    /// </summary>
    public int TotalValueP1 => package1FirstDayValue + package1TotalDay * package1NextDayValue;
    public int TotalValueP2 => package2FirstDayValue + package2TotalDay * package2NextDayValue;
    public string Package1Title => UtilityGame.NumberOfDays(package1TotalDay);
    public string Package2Title => UtilityGame.NumberOfDays(package2TotalDay);

    /// <summary>Of both packages.</summary>
    public string PriceString => IAPManager.Instance.PriceText(GetIdStore(0), $"{Price}");

    public string GetIdStore(int packageID) => packageID switch
    {
        0 => StoreProduct.IdOf(package1androidStore, package1iosStore),
        1 => StoreProduct.IdOf(package2androidStore, package2iosStore),
        _ => "",
    };

    /// <summary>
    /// Compares with the fixed length and not with this fund's table values: 7 gives 0, and any
    /// other number gives 1, even one that no package has.
    /// </summary>
    public int GetPackageId(int totalDay) => totalDay == ShortPackage ? 0 : 1;

    /// <summary>The package of a product that the store has confirmed, -1 when it is none of this fund.</summary>
    public int GetPackageId(string productId)
    {
        if (StoreProduct.OnIphone)
        {
            if (productId == package1iosStore) return 0;
            if (productId == package2iosStore) return 1;
        }
        // Also reached on an iPhone when neither of its own ids matched.
        return productId == package1androidStore ? 0 : productId == package2androidStore ? 1 : -1;
    }

    /// <summary>
    /// An unknown package is logged and gives -1, which callers must not take for a length.
    /// </summary>
    public int GetTotalDay(int packageId)
    {
        if (packageId is 0 or 1) return packageId == 0 ? package1TotalDay : package2TotalDay;
        Log.Error("Wrong packageId: " + packageId);
        return -1;
    }

    /// <summary>What a claim pays: the first one (number 0) more than those that follow.</summary>
    public int GetDayValue(int packageId, int claimDay) => packageId switch
    {
        0 => DayValue(claimDay, package1TotalDay, package1FirstDayValue, package1NextDayValue),
        1 => DayValue(claimDay, package2TotalDay, package2FirstDayValue, package2NextDayValue),
        _ => 0,
    };

    /// <summary>
    /// With 7 days, 100 at first and 20 after, claim 0 gives 100, claims 1 to 7 give 20, and -1 or
    /// 8 gives -1. An unknown package gives 0 instead, from the caller.
    /// </summary>
    static int DayValue(int claimDay, int days, int first, int next) =>
        claimDay < 0 || claimDay > days ? -1 : claimDay == 0 ? first : next;

    /// <summary>What is still to come after a claim.</summary>
    public int GetOtherValue(int packageId, int claimDay) => packageId switch
    {
        0 => OtherValue(claimDay, package1TotalDay, package1NextDayValue),
        1 => OtherValue(claimDay, package2TotalDay, package2NextDayValue),
        _ => 0,
    };

    /// <summary>
    /// With 7 days at 20, claim 0 leaves 140, claim 3 leaves 80 and claim 7 leaves 0. The first
    /// payment never counts, as claim 0 has already paid it.
    /// </summary>
    static int OtherValue(int claimDay, int days, int next) => claimDay < 0 || claimDay > days ? -1 : next * (days - claimDay);

    /// <summary>
    /// The package is tested first, so GetTotalDay is not asked about an unknown one and logs no
    /// error.
    /// </summary>
    public string ClaimTittle(int packageId, int claimDay) =>
        packageId is not (0 or 1) || claimDay < 0 || claimDay > GetTotalDay(packageId)
            ? ""
            : UtilityGame.Format("{0}/{1}", claimDay, packageId == 0 ? Package1Title : Package2Title);
}

/// <summary>A fund that pays as a hero grows.</summary>
public sealed class GrowUpData
{
    public int Id { get; set; }
    public List<GrowUpRewardData> ListRewardData { get; set; } = [];
    public float Price { get; set; }
    public string AndroidId { get; set; } = "";
    public string IosId { get; set; } = "";
    public string PriceString => IAPManager.Instance.PriceText(AndroidId, Price);
    public decimal LocalPrice => IAPManager.Instance.GetPriceById(AndroidId);
}

/// <summary>What one level pays.</summary>
public sealed class GrowUpRewardData
{
    public int id;
    public int level;
    public Item item = new();

    /// <summary>
    /// Pack does not call this when it reads a reward, so the new Item above is only for rewards
    /// made in code.
    /// </summary>
    public GrowUpRewardData() { }

    public GrowUpRewardData(int id, int level, Item item)
    {
        this.id = id;
        this.level = level;
        this.item = item;
    }

    public string LevelString => UtilityGame.LevelOf(level);
}
