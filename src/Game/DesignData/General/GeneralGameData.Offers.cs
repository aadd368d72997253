/*
 * Turns the tables of paid offers into public lists and single records. Each loader hands its text
 * to CSVReader and replaces its field with the result, so loading again adds nothing to what was
 * there. The starter and first purchase offers keep a single row, the others a list. The growth
 * funds are read by column through GetGrowupFrom, and LoadGrowUpPackage has to fill their list
 * before growUpData or growUpDataSkip is read.
 */
namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    /// <summary>By tier.</summary>
    public List<PremiumUserData> premiumUserDatas = [];
    public List<PremiumUserLocalize> premiumLocalizeDatas = [];
    /// <summary>
    /// The same list under a second name, not a copy, so a change through either is seen by both.
    /// </summary>
    public List<PremiumUserLocalize> premiumUserLocalizes => premiumLocalizeDatas;
    public List<InvestmentData> listInvestmentData = [];
    public StarterPackageData starterPackageData = new();
    public List<AdvancePackData> advancePackageData = [];
    public FirstPurchaseData firstPurchaseData = new();

    /// <summary>The fund that pays soul, then the one that pays skip tickets.</summary>
    public List<GrowUpData> growUpDatas = [];
    /// <summary>
    /// Throws while growUpDatas is empty.
    /// </summary>
    public GrowUpData growUpData => growUpDatas[0];
    public GrowUpData growUpDataSkip => growUpDatas[1];
    public List<PackageData> listPackageData = [];
    public List<LimitedOfferData> listLimitedOfferData = [];

    public void LoadDataPremiumUser(TextAsset dataPremiumUser, TextAsset datapremiumLocalize)
    {
        premiumUserDatas = CSVReader.Rows(dataPremiumUser, static row => new PremiumUserData(row));
        premiumLocalizeDatas = CSVReader.Rows(datapremiumLocalize, static row => new PremiumUserLocalize(row));
    }

    public void LoadInvestmentData(TextAsset dataInvestment) => listInvestmentData = CSVReader.Rows(dataInvestment, static row => new InvestmentData(row));

    public void LoadStarterPackage(TextAsset dataStarterPackage) => starterPackageData = new StarterPackageData(CSVReader.FirstRow(dataStarterPackage));

    public void LoadAdvancePackageData(TextAsset dataStarterPackage) =>
        advancePackageData = CSVReader.Rows(dataStarterPackage, static row => new AdvancePackData(row));

    public void LoadFirstPurchaseData(TextAsset dataStarterPackage) => firstPurchaseData = new FirstPurchaseData(CSVReader.FirstRow(dataStarterPackage));

    public void LoadDataPackage(TextAsset dataPackage) => listPackageData = CSVReader.Rows(dataPackage, static row => new PackageData(row));

    public void LoadDataLimitedOffer(TextAsset dataLimitedOffer) =>
        listLimitedOfferData = CSVReader.Rows(dataLimitedOffer, static row => new LimitedOfferData(row));

    public void LoadGrowUpPackage(TextAsset dataGrowUp, TextAsset dataGrowUpSkip)
    {
        // The order matters: growUpData reads place 0 and growUpDataSkip place 1.
        growUpDatas = [GetGrowupFrom(dataGrowUp), GetGrowupFrom(dataGrowUpSkip)];
        // GetGrowupFrom leaves Id unset; here it becomes the fund's place in the list, 0 or 1.
        for (var id = 0; id < growUpDatas.Count; id++) growUpDatas[id].Id = id;
    }

    public static GrowUpData GetGrowupFrom(TextAsset data)
    {
        var columns = CSVReader.ReadPro(data);
        var rewards = new List<GrowUpRewardData>();
        // The level column sets the number of rewards: three cells there give rows 0 to 2, and id
        // and item are read from those same rows.
        for (var row = 0; row < columns.Column("level").Count; row++)
            rewards.Add(new GrowUpRewardData(columns.Int("id", row), columns.Int("level", row), columns.Item("item", row)));
        // Price and store ids hold for the whole fund, so only row 0 of their columns is read.
        return new GrowUpData
        {
            ListRewardData = rewards,
            Price = columns.Float("price", 0),
            AndroidId = columns.Text("android_id", 0),
            IosId = columns.Text("ios_id", 0),
        };
    }
}
