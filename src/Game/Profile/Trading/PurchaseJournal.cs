namespace Tavro.Profile;

/// <summary>
/// What the store has confirmed. It is written down before anything is handed over and struck out in the very save
/// that hands it over: whatever happens in between, what was paid for comes once.
/// </summary>
public sealed class PurchaseJournal
{
    const string Key = "ConfirmedPurchases";

    /// <summary>The store repeats a confirmation that it never saw answered; so long ago it no longer does.</summary>
    const int Remembered = 100;

    /// <summary>What the store has been asked for and has not answered, at most one for each product.</summary>
    public List<IAPDataInGame> asked = [];

    public List<ConfirmedPurchase> open = [];

    /// <summary>Transactions whose goods were handed over, oldest first.</summary>
    public List<string> done = [];

    /// <summary>Products that were bought once and for all. No backup from before their day takes them away.</summary>
    public List<string> forGood = [];

    /// <summary>Notes what a product is wanted as before the store is asked for it, or with null forgets that.</summary>
    public static void Ask(string productId, IAPDataInGame? order)
    {
        var journal = Read();
        journal.asked.RemoveAll(earlier => earlier.productId == productId);
        if (order is not null) journal.asked.Add(order);
        journal.Write();
        Preferences.Save();
    }

    /// <summary>
    /// Notes a purchase and hands it over if that is possible yet. Only when the answer is true is it on the disk and
    /// may the store be answered; in the midst of another trade it is not, and the store's next try finds it done.
    /// </summary>
    public static bool Confirm(string productId, string transactionId)
    {
        var journal = Read();
        if (!journal.done.Contains(transactionId) && !journal.open.Exists(purchase => purchase.transactionId == transactionId))
        {
            var order = journal.asked.Find(asked => asked.productId == productId);
            var price = (float)IAPManager.Instance.localPrices.GetValueOrDefault(productId);
            journal.asked.Remove(order!);
            journal.open.Add(new ConfirmedPurchase { productId = productId, transactionId = transactionId, order = order, price = price });
            journal.Write();
        }
        var isNoted = Preferences.Save();
        HandOver();
        return isNoted;
    }

    /// <summary>Hands over what waits: goods for heroes until one is selected, the rest until the profile is loaded.</summary>
    public static void HandOver()
    {
        if (!GameManager.Instance.IsLoaded) return;
        foreach (var purchase in Read().open)
            try
            {
                GameManager.Instance.Together(() => HandOver(purchase));
            }
            catch (Exception failure)
            {
                // All of it was taken back, so the purchase waits for another try.
                Log.Error(failure);
                ServerManager.Instance?.ModuleLog.OnLogExeption("IAP" + failure.Message, failure.StackTrace ?? "", JournalLevel.Exception);
                PopupManager.Instance.OpenNotificationNext(UtilityGame.PurchaseError);
            }
    }

    /// <summary>Puts what was bought for good into records that may be older than the purchase.</summary>
    public static void KeepWhatIsForGood() => Read().forGood.ForEach(static product => ResourcesUtil.Keep(product));

    static void HandOver(ConfirmedPurchase purchase)
    {
        // Struck out first: whoever hears of the goods may confirm another purchase, and comes by here again.
        var (waiting, journal) = (Read(), Read());
        if (journal.open.RemoveAll(other => other.transactionId == purchase.transactionId) == 0) return;
        journal.done.Add(purchase.transactionId);
        if (journal.done.Count > Remembered) journal.done.RemoveAt(0);
        journal.Write();
        if (Grant(purchase)) NoteIfForGood(purchase.productId);
        else waiting.Write();
    }

    static bool Grant(ConfirmedPurchase purchase)
    {
        if (ResourcesUtil.Instance.IsOwned(purchase.productId)) return true;
        if ((purchase.order ?? IAPDataInGame.GetDataById(purchase.productId)) is not { Entry: { } entry } order)
        {
            // It stays open: a later version may know it.
            Log.Error($"No product has the store's id {purchase.productId}");
            return false;
        }
        if (!order.Grant(entry)) return false;
        // Peace from adverts comes with the first tier of the membership, and so does not count towards it.
        if (entry.Kind != ItemTypeBuy.RemoveAds) GameCounter.Instance.AddSpendLocalMoney(purchase.price);
        return true;
    }

    static void NoteIfForGood(string productId)
    {
        var journal = Read();
        if (journal.forGood.Contains(productId) || !ResourcesUtil.Keep(productId)) return;
        journal.forGood.Add(productId);
        journal.Write();
    }

    public static PurchaseJournal Read() => RecordStore.Read<PurchaseJournal>(Key) ?? new PurchaseJournal();

    public void Write() => RecordStore.Write(Key, this);
}

public sealed class ConfirmedPurchase
{
    public string productId = "";
    public string transactionId = "";

    /// <summary>Null where this game has not asked for it.</summary>
    public IAPDataInGame? order;

    /// <summary>In the player's money. It is kept here since at the next start the goods come before the store is open.</summary>
    public float price;
}
