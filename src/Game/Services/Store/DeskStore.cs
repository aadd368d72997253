namespace Tavro.Services;

/// <summary>
/// A store that takes no money and otherwise behaves like one: it asks before it sells, keeps its own books, and repeats
/// a purchase at every start until the game has confirmed it.
/// </summary>
public sealed class DeskStore : Component, IStore
{
    public const string FileName = "store.json";

    /// <summary>Where a dollar is more than this, nobody counts hundredths.</summary>
    const float LeastRateWithoutCents = 20;

    Books books = new();
    List<StoreArticle> products = [];
    IStoreListener? listener;

    public static DeskStore Current => IAPManager.Instance.Get<DeskStore>()!;

    public StandIn StandIn { get; } = new();

    /// <summary>For tests: it does not open.</summary>
    [Live] public bool IsClosed { get; set; }

    public IReadOnlyList<StoreArticle> Products => products;

    public IReadOnlyList<StorePurchase> Unfinished => books.unfinished;

    public void Initialize(IEnumerable<IAPProductDefinition> catalogue, IStoreListener listener)
    {
        if (IsClosed || !DeskFile.TryRead<Books>(FileName, static books => !books.owned.Concat(books.unfinished).Contains(null), out var kept))
        {
            listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable);
            return;
        }
        this.listener = listener;
        books = kept ?? new Books { country = Device.Language.Split('-')[^1] };
        if (kept is null) DeskFile.Write(FileName, books);
        var money = ObjectDataManager.Instance.listExchangeRate.Find(row => row.countryCode == books.country);
        products = [.. catalogue.Select(product => new StoreArticle(product, Priced(product, money)))];
        listener.OnInitialized(this);
        foreach (var purchase in books.unfinished.ToList()) listener.ProcessPurchase(purchase);
    }

    static IAPProductMetadata Priced(IAPProductDefinition product, ExchangeRate? money)
    {
        var (currency, rate) = money is null ? ("USD", 1) : (money.currency, money.exchangeRate);
        var exact = (decimal)product.dollars * (decimal)rate;
        // Adding 0.00 gives a decimal its two places, so that 4.6 is written 4.60.
        var price = rate >= LeastRateWithoutCents ? Math.Round(exact) : Math.Round(exact, 2) + 0.00m;
        return new IAPProductMetadata
        {
            localizedPrice = price, isoCurrencyCode = currency, localizedPriceString = $"{currency} {price}", localizedTitle = product.id,
        };
    }

    public bool Owns(string productId) => books.owned.Exists(purchase => purchase.productId == productId);

    public void InitiatePurchase(StoreArticle product)
    {
        var id = product.definition.id;
        if (Owns(id))
        {
            listener!.OnPurchaseFailed(product, PurchaseFailureReason.DuplicateTransaction);
            return;
        }
        var purchase = new StorePurchase
        {
            productId = id, transactionId = Guid.NewGuid().ToString(), receipt = $"Pretend store: {id} for {product.metadata.localizedPriceString}, not paid.",
        };
        StandIn.Ask(this, () => StoreDialog.Open(product),
            answer => answer.Tell(
                () => listener!.ProcessPurchase(purchase),
                () => listener!.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled),
                () => listener!.OnPurchaseFailed(product, PurchaseFailureReason.PaymentDeclined)),
            answer => answer == StandInAnswer.Agreed && !Book(purchase, product) ? StandInAnswer.Failed : answer);
    }

    /// <summary>From here on it counts as paid, whatever becomes of the game. What cannot be written down is not sold.</summary>
    bool Book(StorePurchase purchase, StoreArticle product)
    {
        var next = new Books
        {
            country = books.country,
            unfinished = [.. books.unfinished, purchase],
            owned = product.definition.IsConsumable ? books.owned : [.. books.owned, purchase],
        };
        if (!DeskFile.Write(FileName, next)) return false;
        books = next;
        return true;
    }

    public void ConfirmPendingPurchase(string transactionId)
    {
        if (books.unfinished.RemoveAll(purchase => purchase.transactionId == transactionId) > 0) DeskFile.Write(FileName, books);
    }

    public void RestoreTransactions(Action<bool> started)
    {
        started(true);
        foreach (var purchase in books.owned.ToList()) listener!.ProcessPurchase(purchase);
    }

    sealed class Books
    {
        /// <summary>The system's at the first start. It stays, since the membership adds up prices in one money.</summary>
        public string country = "";

        public List<StorePurchase> owned = [];
        public List<StorePurchase> unfinished = [];
    }
}
