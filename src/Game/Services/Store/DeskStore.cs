namespace Tavro.Services;

/// <summary>
/// A store that takes no money and otherwise behaves like one: it asks before it sells, keeps its own books, and repeats
/// a purchase at every start until the game has confirmed it.
/// </summary>
public sealed class DeskStore : Component, IStore
{
    public const string FileName = "store.json";

    /// <summary>
    /// In dollars, on a gift card that comes with the game. Where all could be had for nothing, players took it once, and nothing that they won was worth
    /// anything any more; and for two dollars a beginner could dress his hero for a whole land.
    /// </summary>
    public const float GiftCard = 1;

    /// <summary>Stands before each price that the card pays: whoever read dollars there thought of his own.</summary>
    const string CardSymbol = ":gift-card:";

    /// <summary>The card counts in points. A price of 0.99 looked like money, whatever stood before it.</summary>
    const int PointsOfDollar = 100;

    /// <summary>Where a dollar is more than this, nobody counts hundredths.</summary>
    const float LeastRateWithoutCents = 20;

    static readonly WorldSlot<bool> countsMoney = new();

    /// <summary>
    /// Whoever plays for himself has the gift card and nothing else to pay with. Samples, scripts and the developer's build buy what they like.
    /// </summary>
    public static bool CountsMoney { get => countsMoney.Value; set => countsMoney.Value = value; }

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
        books = kept ?? new Books { country = CountsMoney ? "" : Device.Language.Split('-')[^1] };
        if (kept is null) DeskFile.Write(FileName, books);
        products = [.. catalogue.Select(product => new StoreArticle(product, Priced(product)))];
        listener.OnInitialized(this);
        foreach (var purchase in books.unfinished.ToList()) listener.ProcessPurchase(purchase);
    }

    IAPProductMetadata Priced(IAPProductDefinition product)
    {
        var (currency, price) = InLocalMoney(product.dollars);
        if (CountsMoney) currency = CardSymbol;
        return new IAPProductMetadata
        {
            localizedPrice = price, isoCurrencyCode = currency, localizedPriceString = $"{currency} {Shown(price)}", localizedTitle = product.id,
        };
    }

    (string Currency, float Rate) Money =>
        ObjectDataManager.Instance.listExchangeRate.Find(row => row.countryCode == books.country) is { } money
            ? (money.currency, money.exchangeRate)
            : ("USD", 1);

    (string Currency, decimal Amount) InLocalMoney(float dollars)
    {
        var (currency, rate) = Money;
        var exact = (decimal)dollars * (decimal)rate;
        // Adding 0.00 gives a decimal its two places, so that 4.6 is written 4.60.
        return (currency, rate >= LeastRateWithoutCents ? Math.Round(exact) : Math.Round(exact, 2) + 0.00m);
    }

    /// <summary>
    /// What a player reads of an amount of the store's money. Only there are points: what was spent is added up in that money, also by older games.
    /// </summary>
    public static decimal Shown(decimal amount) => CountsMoney ? Math.Round(amount / (decimal)Current.Money.Rate * PointsOfDollar) : amount;

    float LeftOnCard => MathF.Round(Math.Max(0, GiftCard - books.dollars), 2);

    /// <summary>What is left on the gift card.</summary>
    public string Card => $"{CardSymbol} {MathF.Round(LeftOnCard * PointsOfDollar)}";

    public static bool CanPay(float dollars) => !CountsMoney || dollars <= Current.LeftOnCard;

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
        if (!CanPay(product.definition.dollars)) return false;
        var next = new Books
        {
            country = books.country,
            dollars = books.dollars + product.definition.dollars,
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
        /// <summary>
        /// The system's at the first start, and none for a gift card, which counts in no country's money. It stays, since the membership adds up prices in
        /// one money.
        /// </summary>
        public string country = "";

        /// <summary>What all purchases together have cost.</summary>
        public float dollars;

        public List<StorePurchase> owned = [];
        public List<StorePurchase> unfinished = [];
    }
}
