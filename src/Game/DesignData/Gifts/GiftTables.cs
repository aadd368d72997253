namespace Tavro.DesignData;

/// <summary>A gift for a new player, some time after the one before it.</summary>
public sealed class NewPlayGiftData
{
    /// <summary>The accessory that the window shows off.</summary>
    [Column("idAccess")] public int idAccessorySpecial;
    [Column("spriteName")] public string spriteIconName = "";
    public ItemGroup data = new();

    /// <summary>Seconds since the last gift.</summary>
    public float timeRequired;

    public NewPlayGiftData() { }

    public NewPlayGiftData(TableRow row)
    {
        row.Fill(this);
        data.allItem = AccessoriesHelper.GetListItemFromDictionary("new Player Gift", row, "reward_");
    }
}

/// <summary>A thank-you for having spent so much.</summary>
public sealed partial class AccumulateSpendData : ItemGroup
{
    [Column("slot")] public float require;
    [Column("idStoreAndroid")] public string idAndroid = "";
    [Column("idStoreIos")] public string idIOS = "";
    public int keyRewarded;

    public AccumulateSpendData() { }

    public AccumulateSpendData(TableRow row)
    {
        row.Fill(this);
        allItem = AccessoriesHelper.GetListItemFromDictionary("Accumulate Spend Data", row, "reward_");
    }

    public string keyIap => StoreProduct.IdOf(idAndroid, idIOS);
}

/// <summary>A gift for whoever comes back after some days: 0 after 3, 1 after 7, 2 after 15, 3 after 30.</summary>
public sealed class RetensionGiftData
{
    public int id;
    public Dictionary<string, string> conditions = [];
    public List<Item> rewards = [];
}

/// <summary>A gift for staying so many seconds since the last one.</summary>
public sealed class DataOnlineGift
{
    public int id;
    public int timeRequired;
    [NoColumn] public Item? reward;

    public DataOnlineGift() { }

    public DataOnlineGift(TableRow row)
    {
        row.Fill(this);
        var rewards = AccessoriesHelper.GetListItemFromDictionary("List Data Online Gift", row, "reward_");
        if (rewards.Count == 1) reward = rewards[0];
        else Log.Error(UtilityGame.Format(" Xem lại List Data Online Gift, id={0} đang có {1} phần thưởng", id, rewards.Count));
    }
}
