/*
 * Turns a membership tier's numbers into the lines and daily gifts shown to the player. Of walks
 * the table of lines, keeps those meant for the tier, and lets Line fill in each text; a null from
 * Line drops the row. The wording therefore depends on the account as well as on the tier, and has
 * to be built again when either changes.
 */
namespace Tavro.Shop;

/// <summary>One thing that a tier brings, and the picture beside it.</summary>
public sealed record MemberBenefit(string Words, string Picture);

/// <summary>What a tier of the membership brings, in words. <see cref="GameManager.TrySetPremiumUser"/> makes it true.</summary>
public static class MemberBenefits
{
    /// <summary>The lines in the order of their table.</summary>
    public static List<MemberBenefit> Of(PremiumUserData tier) =>
    [
        .. from line in ObjectDataManager.Instance.premiumUserLocalizes
        where line.IsShownOn((TypePremiumUser)tier.id)
        let words = Line(line.localize, tier)
        where words is not null
        select new MemberBenefit(words, line.picture),
    ];

    public static IEnumerable<string> DailyGiftsOf(PremiumUserData tier) =>
        tier.items.Select(static gift => UtilityGame.Text("receive_key", gift.value, NameOf(gift)));

    /// <summary>Null for what would promise nothing, or something that this account does not have.</summary>
    static string? Line(string key, PremiumUserData tier)
    {
        var account = GameManager.Instance.dataAccount;
        var bets = account.betData.IsEnable;
        // Counts need at least 1 and multipliers at least 2, since times one adds nothing. A key
        // that is not listed here gives null, so a new row in the table stays hidden until it gets
        // a case.
        return key switch
        {
            "increase_slot_inventory" when tier.slotInventory >= 1 => UtilityGame.Text(key, tier.slotInventory),
            "increase_turn_restock" =>
                UtilityGame.Text(key, tier.extraRestock) + (tier.freeRestock >= 1 ? $" (+{tier.freeRestock} {UtilityGame.Text("free")})" : ""),
            "increase_material_number" when tier.multiplierLootMaterials >= 2 => UtilityGame.Text(key, tier.multiplierLootMaterials),
            "can_buy_turn_in_survival" when tier.turnSurvivalBuy >= 1 => UtilityGame.Text(key, tier.turnSurvivalBuy),
            "can_buy_turn_in_raid" when tier.turnRaid >= 1 => UtilityGame.Text(key, tier.turnRaid),
            "unlock_bet_feature" when bets => UtilityGame.Text(key),
            "x_starter_gift" when tier.multiplierDailyReward >= 2 => UtilityGame.Text(key, tier.multiplierDailyReward),
            "x_bet_value" when bets && tier.multiplierBetValue >= 2 => UtilityGame.Text(key, tier.multiplierBetValue),
            "x_reward_video" when tier.multiRewardVideo >= 2 => UtilityGame.Text(key, tier.multiRewardVideo),
            "auto_mode_enable" => UtilityGame.Text(key, tier.autoMode),
            "lose_value_in_bet_decrease" when bets && tier.losePvpBetReduce > 0 => UtilityGame.Text(key, (int)(tier.losePvpBetReduce * 100)),
            "claim_gift_without_watch_videos" when account.rewardAdsMain.isEnableVipSkip => UtilityGame.Text(key, tier.claimGiftWithoutVideo),
            "x_gold_forever" when tier.multiplierGold >= 2 => UtilityGame.Text(key),
            _ => null,
        };
    }

    /// <summary>
    /// Key items are named from the accessories' data, which must have a row for the type and id;
    /// other gifts are shown by their symbol.
    /// </summary>
    static string NameOf(Item gift) =>
        gift.type == TypeResources.KeyItem ? "× " + AccessoriesHelper.GetItemData(gift.type, gift.id)!.NameLocalize : UtilityGame.GetSymbolItem(gift.id);
}
