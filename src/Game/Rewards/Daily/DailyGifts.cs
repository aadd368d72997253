namespace Tavro.Rewards;

/// <summary>One gift for each day on which the player comes, in the table's order; days away lose nothing.</summary>
public static class DailyGifts
{
    static GameManager Manager => GameManager.Instance;

    public static List<ItemDaily> Rows => ObjectDataManager.Instance.listItemDaily;

    /// <summary>How many gifts of this round are taken, and so the place of the next.</summary>
    public static int Collected => Manager.dataPlayerCreated.dayCollectR;

    /// <summary>After its last gift a round rests until the new day begins the next.</summary>
    public static bool IsOffered => Manager.remoteConfigvalue!.EnableFeatureStarterGift && Collected < Rows.Count;

    public static bool IsDue => IsOffered && !Manager.IsCollectedDailyReward();

    /// <summary>What the membership multiplies this gift by. Things of which one is enough come as they are.</summary>
    public static int RatioOf(ItemDaily row) =>
        row.reward.type is TypeResources.Skin or TypeResources.Accessory or TypeResources.FragmentAccessory or TypeResources.FragmentRarityAccessory
            ? 1
            : Manager.dataPlayerCreated.RatioDailyGift;

    public static ItemGroup RewardOf(ItemDaily row)
    {
        var item = new Item(row.reward.type, row.reward.id, row.reward.value * RatioOf(row));
        return item.type switch
        {
            TypeResources.PowerUp => new ItemGroup { pu = item.value },
            TypeResources.Resources when item.id > (int)TypeResourcesValue.Stamina => new ItemGroup(),
            TypeResources.Resources or TypeResources.Skin => new ItemGroup { allItem = [item] },
            _ => new ItemGroup { allItem = UtilityGame.IsItemInventory(item.type) ? [item] : [] },
        };
    }

    /// <summary>Notes today's gift and gives it, in one save. Null when none is due.</summary>
    public static ItemGroup? Claim()
    {
        if (!IsDue) return null;
        ItemGroup? given = null;
        var gift = RewardOf(Rows[Collected]);
        Manager.Together(() =>
        {
            if (Manager.ClampDailyReward()) ResourcesUtil.Instance.ReceiveItem(given = gift);
        });
        return given;
    }
}
