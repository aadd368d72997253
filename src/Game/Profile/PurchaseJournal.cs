using Tavro.Rewards;
using Tavro.Services;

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

    public List<ConfirmedPurchase> open = [];

    /// <summary>Transactions whose goods were handed over, oldest first.</summary>
    public List<string> done = [];

    /// <summary>
    /// Notes a purchase and hands it over if that is possible yet. Only when the answer is true is it on the disk and
    /// may the store be answered.
    /// </summary>
    public static bool Confirm(string productId, string transactionId)
    {
        var journal = Read();
        if (!journal.done.Contains(transactionId) && !journal.open.Exists(purchase => purchase.transactionId == transactionId))
        {
            journal.open.Add(new ConfirmedPurchase { productId = productId, transactionId = transactionId });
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
        var journal = Read();
        foreach (var purchase in journal.open.ToArray())
            GameManager.Instance.Together(() =>
            {
                if (!HandOver(purchase.productId)) return;
                journal.open.Remove(purchase);
                journal.done.Add(purchase.transactionId);
                if (journal.done.Count > Remembered) journal.done.RemoveAt(0);
                journal.Write();
            });
    }

    static bool HandOver(string productId)
    {
        var resources = ResourcesUtil.Instance;
        if (resources.IsOwned(productId)) return true;
        try
        {
            if (!resources.IAPSuccess(productId)) return false;
            GameCounter.Instance.AddSpendLocalMoney((float)IAPManager.Instance.GetPriceById(productId));
        }
        catch (Exception failure)
        {
            // Another try at every start would give a part of the goods each time, and might keep the game from starting.
            Log.Error(failure);
            PopupManager.Instance.OpenNotification(UtilityGame.PurchaseError);
        }
        return true;
    }

    public static PurchaseJournal Read() => RecordStore.Read<PurchaseJournal>(Key) ?? new PurchaseJournal();

    public void Write() => Preferences.SetString(Key, Json.Write(this));
}

public sealed class ConfirmedPurchase
{
    public string productId = "";
    public string transactionId = "";
}
