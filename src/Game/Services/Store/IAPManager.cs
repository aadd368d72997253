namespace Tavro.Services;

/// <summary>The door to the platform's store: its catalogue and prices here, the purchases beside it.</summary>
public sealed partial class IAPManager : SingletonMonoDontDestroy<IAPManager>, IStoreListener
{
    /// <summary>Every product's id begins with it.</summary>
    public const string ApplicationId = "game.tavro";

    public const string kProductIDNonConsumableNoAds = ApplicationId + ".noads";

    /// <summary>Never sold: the starter pack's price before its reduction.</summary>
    public const string kProductIDConsumableStarterPackageOrigin = ApplicationId + ".package_5.99";

    const string keyIsoCurrencyCode = "IsoCurrencyCode";

    /// <summary>What the store has told, by product id, in the player's own money.</summary>
    [Live] public Dictionary<string, decimal> localPrices = [];

    /// <summary>The currency of these prices and a blank; empty until the store has answered.</summary>
    [Live] public string isoCurrencyCode = "";

    /// <summary>The products that are bought once and for all.</summary>
    [Live] public List<string> nonconsumeKeys = [];

    /// <summary>Null until it has answered.</summary>
    IStore? store;

    /// <summary>Earlier purchases are coming back; nobody needs to hear of each.</summary>
    [Live] public bool isRestore { get; set; }

    public bool IsInitialized => store is not null;

    /// <summary>The store's currency, or the last one that it has told.</summary>
    public string IsoCurrencyCode => isoCurrencyCode != "" ? isoCurrencyCode : Preferences.GetString(keyIsoCurrencyCode, "USD");

    public override void Init()
    {
        isRestore = true;
        InitializePurchasing();
    }

    public void InitializePurchasing()
    {
        if (IsInitialized) return;
        var catalogue = Catalogue();
        nonconsumeKeys = [.. catalogue.Where(static product => !product.IsConsumable).Select(static product => product.id)];
        Get<IStore>()?.Initialize(catalogue, this);
    }

    static IEnumerable<AccumulateSpendData> Thresholds =>
        ObjectDataManager.Instance.listAccumulateSpendData.Concat(ObjectDataManager.Instance.dataNoelEvent.spendDataEvent);

    /// <summary>Beside what is sold stand the thresholds of spending, so that the store tells them in the player's money.</summary>
    static List<IAPProductDefinition> Catalogue()
    {
        IEnumerable<(string Id, float Dollars, bool IsForGood)> products =
        [
            .. StoreEntry.All.Select(static entry => (entry.ProductId, entry.Dollars, entry.IsForGood)),
            .. Thresholds.Select(static tier => (tier.keyIap, tier.require, false)),
            (kProductIDConsumableStarterPackageOrigin, 5.99f, false),
        ];
        return
        [
            .. from product in products.DistinctBy(static product => product.Id)
            where product.Id != ""
            let type = product.IsForGood ? ProductType.NonConsumable : ProductType.Consumable
            orderby type
            select new IAPProductDefinition { id = product.Id, storeSpecificId = product.Id, type = $"{type}", dollars = product.Dollars },
        ];
    }

    public void OnInitialized(IStore store)
    {
        Log.Info("OnInitialized");
        this.store = store;
        foreach (var product in store.Products.Where(static product => product.definition.enabled))
            localPrices[product.definition.storeSpecificId] = product.metadata.localizedPrice;
        if (store.Products is [var first, ..]) Preferences.SetString(keyIsoCurrencyCode, isoCurrencyCode = first.metadata.isoCurrencyCode + " ");
        if (!Preferences.HasKey(kProductIDNonConsumableNoAds))
            Preferences.SetFloat(kProductIDNonConsumableNoAds, (float)GetPriceById(kProductIDNonConsumableNoAds));
        // What waits in the journal at the next start is handed over before the store is open, and has to find its tier then.
        foreach (var tier in Thresholds.Where(static tier => tier.StorePrice > 0)) Preferences.SetFloat(tier.keyIap, tier.StorePrice);
        RestoreOwned(store);
    }

    public void OnInitializeFailed(InitializationFailureReason reason) => Log.Info($"OnInitializeFailed InitializationFailureReason:{reason}");

    public decimal GetPriceById(string id) => PriceOf(id) ?? 0;

    public string GetPriceStringById(string id) => PriceOf(id) is { } price ? isoCurrencyCode + price : "";

    /// <summary>A price to show: what the store has told, or what was designed, until then; empty for what is not sold for money.</summary>
    public string PriceText(string id, float dollars) => dollars == 0 ? "" : PriceText(id, Dollars(dollars));

    public string PriceText(string id, string otherwise) => localPrices.ContainsKey(id) ? GetPriceStringById(id) : otherwise;

    public static string Dollars(float price) => $"${price:0.00}";

    decimal? PriceOf(string id)
    {
        if (id.Length == 0) return null;
        if (localPrices.TryGetValue(id, out var price)) return price;
        Log.Error("The store knows no price: " + id);
        return null;
    }
}
