/*
 * Rolls an amount for each offer, allows rerolls, and pays out one offer once a video has been
 * watched. Init takes the offer and has RefrestItem roll and show it; OnClickWatchVideo hands
 * ClaimData to AdsManager, and ClaimData draws from those same rolled items. From then on the
 * active claimGift marks the gift as paid. The window is left through OnClickClose or BackBonus,
 * which report to the callbacks set from outside.
 */
namespace Tavro.BattleUI;

/// <summary>The gift after a battle: gold, soul and stamina are on offer, and one of them is drawn for a video.</summary>
public sealed class ControlUIBonus : BattlePanel, IPreloads
{
    const int Rerolls = 2;

    public SceneObject showGift = null!, claimGift = null!, claimAdsButton = null!, watchAdsGroup = null!;
    public Label lbGoldFree = null!, lbSoulFree = null!, lbStaminaFree = null!, lbClaimFree = null!, resetTime = null!;
    public Button resetButton = null!;
    public Sprite prize = null!;
    public int resetTimeRemain = Rerolls;

    /// <summary>The offer of this battle, and the amounts that were rolled from it.</summary>
    [Live] public List<ItemRangeAndRate> itemRangeAndRates = [];

    [Live] public List<ItemRate> items = [];

    public Action? backBonus, closeBonus;

    /// <summary>
    /// The prize is known only when it is drawn, so the pictures of all three kinds are loaded
    /// ahead.
    /// </summary>
    public void Preload(Preloader ahead)
    {
        foreach (var kind in (TypeResourcesValue[])[TypeResourcesValue.Gold, TypeResourcesValue.Soul, TypeResourcesValue.Stamina])
            ahead.Add(PictureOf((int)kind));
    }

    static SpriteImage? PictureOf(int id) => ObjectDataManager.Instance.atlasInApp.GetSprite(UtilityGame.GetSpriteNameResources(id));

    public void Init(List<ItemRangeAndRate> itemRangeAndRates)
    {
        // The first offer that is not empty stays: a later Init neither rolls again nor brings a
        // claimed gift back.
        if (this.itemRangeAndRates.Count > 0) return;
        this.itemRangeAndRates = itemRangeAndRates;
        RefrestItem();
        (showGift.Active, claimGift.Active) = (true, false);
    }

    public void RefrestItem()
    {
        items = [.. itemRangeAndRates.Select(Roll)];
        // Labels and items are paired by position, so the offer has to list gold, soul and stamina
        // in this order. Zip stops at the shorter side.
        foreach (var (label, item) in new[] { lbGoldFree, lbSoulFree, lbStaminaFree }.Zip(items))
        {
            label.Text = item.value.ToString();
            label.Get<ClipPlayer>()?.Replay();
        }
        resetTime.Text = $"{resetTimeRemain}/{Rerolls}";
    }

    static ItemRate Roll(ItemRangeAndRate entry)
    {
        // The two bounds may come in either order: 50 and 20 roll the same range as 20 and 50.
        var (one, other) = (entry.itemRange.valueRange.firstValue, entry.itemRange.valueRange.secondValue);
        return new(new Item(TypeResources.Resources, entry.itemRange.id, RandNumber.Random(Math.Min(one, other), Math.Max(one, other))), entry.rate);
    }

    public void OnClickResetGift()
    {
        // The count drops before it is tested: from 2 the first reroll leaves 1 and the button
        // usable, the second leaves 0 and switches it off. RefrestItem then shows the new count.
        resetButton.UsableIf(--resetTimeRemain > 0, "why_no_reroll");
        RefrestItem();
        AnalyticManager.LogClick("InGame_Refresh_Reward");
    }

    public void OnClickWatchVideo()
    {
        if (!IsOpened) return;
        var ads = AdsManager.Instance;
        // Both callbacks after ClaimData are GiveUp, so either of them closes the window without a
        // gift.
        if (ads.HaveAds()) ads.ShowAds(AdsPlacement.ADS_ENDGAME, true, ClaimData, GiveUp, GiveUp);
        else
        {
            PopupManager.Instance.OpenNotification(Localize.GetLocalizedString("notification_dont_have_ads"));
            ads.RequestVideo();
        }
        AnalyticManager.LogClick("InGame_WatchAds");
    }

    void GiveUp()
    {
        AdsManager.Instance.RequestVideo();
        OnClickClose();
    }

    public void ClaimData()
    {
        // A second call stops here, so one gift is not paid twice.
        if (claimGift.Active) return;
        (showGift.Active, claimGift.Active) = (false, true);
        // A video that outlasts its battle pays all the same.
        Mode.IfAlive()?.isClaimGift = true;
        // Each item brings its own rate to the draw. If nothing is picked, an item of type None
        // stands in, shows a zero and is not booked below.
        var won = RandNumber.Pick(items, static item => item.rate) ?? new Item(TypeResources.None, 0, 0);
        // The prize takes the ink of its offer's label; whatever is neither stamina nor soul takes
        // that of gold.
        var offered = (TypeResourcesValue)won.id switch { TypeResourcesValue.Stamina => lbStaminaFree, TypeResourcesValue.Soul => lbSoulFree, _ => lbGoldFree };
        (lbClaimFree.Text, lbClaimFree.Ink) = ($"{won.value} {UtilityGame.GetSymbolItem(won.id)}", offered.Ink);
        prize.Image = PictureOf(won.id);
        if (won.type != TypeResources.None) ResourcesUtil.Instance.AddResource(won, true);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.OpenChest);
    }

    public void OnClickClose()
    {
        Close();
        closeBonus?.Invoke();
    }

    /// <summary>Whoever has only had a look may come back for the gift.</summary>
    public void PutAside()
    {
        if (claimGift.Active) OnClickClose();
        else BackBonus();
    }

    public void BackBonus()
    {
        // Here the callback runs while the window is still open; OnClickClose closes first.
        backBonus?.Invoke();
        Close();
        AnalyticManager.LogClick("InGame_Quit_Ads");
    }

    public void RewardItem() => (claimAdsButton.Active, watchAdsGroup.Active) = (true, false);
}
