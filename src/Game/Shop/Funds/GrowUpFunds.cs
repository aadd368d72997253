/*
 * Answers whether a fund can be bought and which of its milestones can be collected, and pays them
 * out. Fund 0 and the other funds keep separate purchase flags and claim lists on the current
 * hero, and PaysSoul chooses between them. Nothing is stored here, so the answers change with the
 * hero being played.
 */
namespace Tavro.Shop;

/// <summary>What a grow-up fund is to the hero being played: each hero buys and collects it alone.</summary>
public static class GrowUpFunds
{
    static GameManager Manager => GameManager.Instance;
    static DataPlayer Hero => Manager.currentDataPlayer;

    public static bool IsReached(this GrowUpRewardData milestone) => Manager.HeroLv.UILevel >= milestone.level;

    extension(GrowUpData fund)
    {
        public bool PaysSoul => fund.Id == 0;

        public TypePremiumUser MemberRequired => fund.PaysSoul ? TypePremiumUser.Gold : TypePremiumUser.Platium;

        public bool IsBought => fund.PaysSoul ? Hero.isBoughtGrowUpPackage : Hero.isBoughtGrowUpPackageSkip;

        // The tier's enum value serves as the least accumulated spending level; reaching it
        // exactly is enough.
        public bool IsCanBuy => !fund.IsBought && GameCounter.Instance.GetAccumulateSpentLevel() >= (int)fund.MemberRequired;

        public bool HasGift => fund.ListRewardData.Exists(milestone => fund.IsDue(milestone));

        public bool IsClaimed(GrowUpRewardData milestone) =>
            (fund.PaysSoul ? Hero.claimedGrowUpPackageId : Hero.claimedGrowUpPackageSkipId).Contains(milestone.id);

        // Bought, reached and not yet claimed; HasGift and Pay both rest on this one test.
        public bool IsDue(GrowUpRewardData milestone) => fund.IsBought && milestone.IsReached() && !fund.IsClaimed(milestone);

        /// <summary>False if it is not due.</summary>
        public bool Pay(GrowUpRewardData milestone)
        {
            if (!fund.IsDue(milestone)) return false;
            // The claim and the gift go through one Together call, so they belong to the same
            // step; keep both inside it.
            Manager.Together(() =>
            {
                Manager.ClaimGrowUpPackage(fund.Id, milestone.id);
                ResourcesUtil.Instance.AddResource(milestone.item, true);
            });
            return true;
        }
    }
}
