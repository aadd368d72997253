namespace Tavro.Services;

public enum ProductType { Consumable, NonConsumable, Subscription }

public enum PurchaseFailureReason { UserCancelled, PaymentDeclined, DuplicateTransaction }

public enum InitializationFailureReason { PurchasingUnavailable }

/// <summary>What the game tells the store of a product.</summary>
public sealed class IAPProductDefinition
{
    public string id = "";
    public string storeSpecificId = "";

    /// <summary>The name of its <see cref="ProductType"/>.</summary>
    public string type = "";

    public bool enabled = true;

    /// <summary>What it is meant to cost, which a real store is told beforehand.</summary>
    [Live] public float dollars;

    public bool IsConsumable => type == nameof(ProductType.Consumable);
}

/// <summary>What the store tells the game of it, in the player's money.</summary>
public sealed class IAPProductMetadata
{
    public string localizedPriceString = "";
    public string localizedTitle = "";
    public string localizedDescription = "";
    public string isoCurrencyCode = "";
    public decimal localizedPrice;
}

/// <summary>A product on the store's shelf.</summary>
public sealed record StoreArticle(IAPProductDefinition definition, IAPProductMetadata metadata);

/// <summary>A product that was paid for.</summary>
public sealed class StorePurchase
{
    public string productId = "";
    public string transactionId = "";
    public string receipt = "";
}

/// <summary>What the game needs of a platform's store. It answers through its listener, at once or later.</summary>
public interface IStore
{
    IReadOnlyList<StoreArticle> Products { get; }

    /// <summary>Paid for and not yet confirmed by the game. They are told again at every start.</summary>
    IReadOnlyList<StorePurchase> Unfinished { get; }

    void Initialize(IEnumerable<IAPProductDefinition> catalogue, IStoreListener listener);

    bool Owns(string productId);

    void InitiatePurchase(StoreArticle product);

    /// <summary>The goods are handed over and saved.</summary>
    void ConfirmPendingPurchase(string transactionId);

    /// <summary>Tells again of everything that was bought for good.</summary>
    void RestoreTransactions(Action<bool> started);
}

public interface IStoreListener
{
    void OnInitialized(IStore store);

    void OnInitializeFailed(InitializationFailureReason reason);

    void ProcessPurchase(StorePurchase purchase);

    void OnPurchaseFailed(StoreArticle product, PurchaseFailureReason reason);
}
