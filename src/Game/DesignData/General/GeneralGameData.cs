namespace Tavro.DesignData;

/// <summary>
/// Most of the game's tables: shops, gifts, battle rules, events. The build fills them from their texts; the running
/// game only reads them. Each family stands in a file of its own.
/// </summary>
public sealed partial class GeneralGameData
{
    /// <summary>The next gift of a new player; an empty one when all are taken.</summary>
    public NewPlayGiftData currentPlayGiftData
    {
        get
        {
            var current = GameManager.Instance.dataAccount.playGiftData.currentGift;
            if (current >= 0 && current < newPlayGiftData.Count) return newPlayGiftData[current];
            Log.Error("limit list data PlayGiftData");
            return new NewPlayGiftData();
        }
    }
}
