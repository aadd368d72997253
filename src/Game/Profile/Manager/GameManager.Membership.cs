namespace Tavro.Profile;

/// <summary>The membership that follows from the money spent, and what it brings.</summary>
public sealed partial class GameManager
{
    /// <summary>The hidden test mode's tier, -1 for the real one.</summary>
    public int premiumUserTest = -1;

    public bool IsClaimGiftWithoutVideo { get; set; }

    /// <summary>The membership plays by itself on demand.</summary>
    public bool isActiveAutoMode;

    /// <summary>Told when advertisements are switched off.</summary>
    public Action? callRemoveAds;

    public bool IsActiveAutoMode => isActiveAutoMode || ResourcesUtil.Instance.TotalTimeAuto > 0;

    public bool removeAds => Preferences.HasKey(UtilityGame.RemoveAds);

    /// <summary>The tier that the player's spending has reached.</summary>
    public TypePremiumUser GetMaxPremiumUser()
    {
        var highest = Math.Max(ObjectDataManager.Instance.premiumUserDatas.Count - 1, 0);
        var reached = isTest && premiumUserTest >= 0 ? premiumUserTest : GameCounter.Instance.GetAccumulateSpentLevel();
        var tier = (TypePremiumUser)Math.Clamp(reached, 0, highest);
        if (tier != dataPlayerCreated.lastPremiumUser)
        {
            dataPlayerCreated.lastPremiumUser = tier;
            SaveDataPlayerCreated();
        }
        return tier;
    }

    /// <summary>Applies what the tier brings. A tier once reached is never lost.</summary>
    public void TrySetPremiumUser() => Together(() =>
    {
        var counter = GameCounter.Instance;
        var tier = GetMaxPremiumUser();
        if (tier > counter.LastPremiumUser)
        {
            // Of two tiers that one battle brings, the lower one's first gift still waits.
            var last = ObjectDataManager.Instance.premiumUserDatas.ElementAtOrDefault((int)counter.LastPremiumUser);
            if (ControlUIModeBase.controls is not null && last is not null) TryClaimDailyRewardVip(last.items);
            AnalyticManager.LogReachTier(counter.LastPremiumUser, tier);
            counter.LastPremiumUser = tier;
            DelayOpenNotiReachToVipMember(tier);
            // The new tier's daily reward is due at once.
            dataPlayerCreated.timeGiftDailyRewardVip = TimeInGame.Never;
        }
        else tier = counter.LastPremiumUser;
        var tiers = ObjectDataManager.Instance.premiumUserDatas;
        if (tier == TypePremiumUser.None || (int)tier >= tiers.Count) return;

        var perks = tiers[(int)tier];
        var profile = dataPlayerCreated;
        RemoveAdInGame();
        UnlockBetFeature();
        profile.RatioBetLimit = perks.multiplierBetValue;
        profile.MultiRewardVideo = perks.multiRewardVideo;
        profile.RatioExp = perks.multiplierEXP;
        profile.RatioGold = perks.multiplierGold;
        profile.RatioBetLose = 1 - perks.losePvpBetReduce;
        profile.slotVipUnlock = perks.slotInventory;
        IsClaimGiftWithoutVideo = perks.claimGiftWithoutVideo;
        isActiveAutoMode = perks.autoMode;
        SaveDataPlayerCreated();
        // In a battle nobody would hear of it; the main menu comes by here again.
        if (ControlUIModeBase.controls is null) TryClaimDailyRewardVip(perks.items);
        profile.premiumuserLastTraking = Math.Max(profile.premiumuserLastTraking, (int)tier);
    });

    /// <summary>Welcomes the player to a new tier, after the notice of the purchase that has brought it.</summary>
    void DelayOpenNotiReachToVipMember(TypePremiumUser tier) =>
        SceneLoadData.WhenLoaded(() => PopupManager.Instance.InTurn(Turn.Membership, this, () => OpenNotiReachToVipMember(tier), .3f));

    public static void OpenNotiReachToVipMember(TypePremiumUser tier)
    {
        var name = tier switch
        {
            TypePremiumUser.Gold => "gold_member",
            TypePremiumUser.Platium => "platinum_member",
            TypePremiumUser.Diamond => "diamond_member",
            TypePremiumUser.Luxury => "luxury_member",
            TypePremiumUser.Supreme => "supreme_member",
            TypePremiumUser.BigBoss => "big_boss",
            _ => null,
        };
        if (name is not null) PopupManager.Instance.OpenNotificationNext(Localize.GetLocalizedString($"you_have_become_{name}"));
    }

    public void RemoveAdInGame()
    {
        Preferences.SetInt(UtilityGame.RemoveAds, 1);
        SaveDataAccount();
        callRemoveAds?.Invoke();
    }

    public void UnlockBetFeature()
    {
        if (Preferences.GetInt(UtilityGame.UnlockBetFeature) != 0) return;
        AnalyticManager.LogUnlockedBet();
        Preferences.SetInt(UtilityGame.UnlockBetFeature, 1);
        SaveDataAccount();
    }

    /// <summary>Grants a multiplier of experience for some days, or for good with none.</summary>
    public void SetRatioExp(int ratio, int expiryDays)
    {
        if (expiryDays < 1) dataPlayerCreated.RatioExp = ratio;
        else dataPlayerCreated.GrantLimitedRatioExp(ratio, expiryDays);
        SaveDataPlayerCreated();
    }

    public void SetRatioGold(int ratio, int expiryDays)
    {
        if (expiryDays < 1) dataPlayerCreated.RatioGold = ratio;
        else dataPlayerCreated.GrantLimitedRatioGold(ratio, expiryDays);
        SaveDataPlayerCreated();
    }

    // ---- funds ----

    public InvestmentPlayerPrefData? GetInvestmentPref(int index)
    {
        var funds = dataPlayerCreated.listInvestmentPlayerPrefData;
        if (index >= 0 && index < funds.Count) return funds[index];
        Log.Error($"GameManager/dataPlayerCreated.listInvestmentPlayerPrefData/Index out of range! index = {index}");
        return null;
    }

    public int GetLastIndexInvestmentPrefs() => dataPlayerCreated.listInvestmentPlayerPrefData.Count - 1;

    public void AddInvestment(InvestmentPlayerPrefData fund)
    {
        dataPlayerCreated.listInvestmentPlayerPrefData.Add(fund);
        SaveDataPlayerCreated();
    }

    /// <summary>Notes the next payout of a fund, one a day.</summary>
    public bool ClaimInvestment(int index)
    {
        if (GetInvestmentPref(index) is not { IsCanClaim: true } fund || !fund.Claim()) return false;
        SaveDataPlayerCreated();
        return true;
    }

    /// <summary>The soul of a fund's next payout, handed over; null if none is due.</summary>
    public Item? PayInvestment(int index)
    {
        if (GetInvestmentPref(index) is not { IsCanClaim: true, Data: { } plan } fund) return null;
        Item? paid = null;
        var soul = Item.Soul(plan.GetDayValue(fund.packageId, fund.claimedDay + 1));
        Together(() =>
        {
            if (!ClaimInvestment(index)) return;
            ResourcesUtil.Instance.AddResource(soul, true);
            paid = soul;
        });
        return paid;
    }

    public void RemoveAllCompletedInvestment()
    {
        if (dataPlayerCreated.listInvestmentPlayerPrefData.RemoveAll(static fund => fund.IsComplete) > 0) SaveDataPlayerCreated();
    }

    public bool IsHaveInvestmentCanClaim() => dataPlayerCreated.listInvestmentPlayerPrefData.Exists(static fund => fund.IsCanClaim);

    /// <summary>The menu has a button for funds while one runs, with a dot while one pays.</summary>
    public void TryShowInvetmentProfitButton()
    {
        RemoveAllCompletedInvestment();
        if (SceneMainMenu.controls?.controlsUI is not { } menu) return;
        menu.controlPanelRight.SetNotificationInvestmentProfit(IsHaveInvestmentCanClaim());
        menu.SetButtonInvestmentProfit(dataPlayerCreated.listInvestmentPlayerPrefData.Count > 0);
    }

    /// <summary>The same, and a payout that is due is shown at once.</summary>
    public void TryShowInvestmentDailyNewDay()
    {
        if (IsTutorialPlaying) return;
        TryShowInvetmentProfitButton();
        if (IsHaveInvestmentCanClaim()) ShowInvestmentDailyCurrentDay();
    }

    public void ShowInvestmentDailyCurrentDay() => SceneMainMenu.controls?.controlsUI.TryOpen(TypeWindowInMainMenu.InvestmentDailyMultiPackage);

    /// <summary>Notes a reward that the selected hero's growing has brought: package 0 pays soul, 1 skip tickets.</summary>
    public void ClaimGrowUpPackage(int packageId, int rewardId)
    {
        if (packageId == 0) currentDataPlayer.claimedGrowUpPackageId.Add(rewardId);
        else if (packageId == 1) currentDataPlayer.claimedGrowUpPackageSkipId.Add(rewardId);
        SaveDataPlayer();
    }
}
