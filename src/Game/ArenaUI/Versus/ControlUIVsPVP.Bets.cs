/*
 * Works out how much may be staked against the present opponent and lets the player move both
 * stakes in steps. ResetBet takes the limits from the rating gap, so myData and enemyData must be
 * filled before it runs. The add and subtract buttons go through Change and then UpdateUIBet,
 * which puts the stakes into the hand-over and the saved hero. Nothing is paid here: the stake
 * stays in the hero's purse until ArenaBets settles it.
 */
namespace Tavro.ArenaUI;

/// <summary>Gold and soul staked on the fight. Who has the lower rating may stake more.</summary>
public sealed partial class ControlUIVsPVP
{
    const float LockedAlpha = .4f;

    public Label lbBetGold = null!, lbBetSoul = null!, lbBetMaxGold = null!, lbBetMaxSoul = null!;
    public Button btnAddBetGold = null!, btnSubBetGold = null!, btnAddBetSoul = null!, btnSubBetSoul = null!;
    public Widget sprBet = null!;
    public SceneObject unlock = null!, maxWeekNotice = null!, betObj = null!, betFeatureObj = null!;

    [Live] public int goldBet, soulBet;

    /// <summary>
    /// What is read back may differ from what was assigned: a value is cut to goldMax times Ratio,
    /// then raised to at least one step. With a step of 100, a goldMax of 1000 and a Ratio of 1.5,
    /// 1800 becomes 1500 and -300 becomes 100.
    /// </summary>
    [Live] public int MaxGold { get; private set => field = Limited(value, pvpDataConfig.stepGold, pvpDataConfig.goldMax); }
    [Live] public int MaxSoul { get; private set => field = Limited(value, pvpDataConfig.stepSoul, pvpDataConfig.soulMax); }

    public static bool CanBet => LevelBase.Displayed(Hero.Level) >= UnlockLevel;

    static int UnlockLevel => ObjectDataManager.Instance.dataCreatePlayer.betUnlockLevel;

    static float Ratio => GameManager.Instance.dataPlayerCreated.RatioBetLimit;

    static int Limited(int value, int least, int most) => Math.Max(least, Math.Min(value, (int)(most * Ratio)));

    // ---- the lock ----

    public void UpdateCanBet()
    {
        if (CanBet) GameManager.Instance.UnlockBetFeature();
        // The stored flag decides, not CanBet, so a flag that is already set keeps the bets open.
        UnlockBet(Preferences.GetInt(UtilityGame.UnlockBetFeature) == UtilityGame.TRUE);
    }

    public void UnlockBet(bool isOpen)
    {
        (unlock.Active, sprBet.Alpha) = (!isOpen, isOpen ? 1 : LockedAlpha);
        lbBetGold.Object.Active = lbBetSoul.Object.Active = isOpen;
    }

    public static void OpenNotiUnlockBet() =>
        PopupManager.Instance.OpenNotification(UtilityGame.Format(Localize.GetLocalizedString("bet_level_accumulate"), UnlockLevel));

    // ---- the limits ----

    public void ResetBet()
    {
        var (design, week, lead) = (pvpDataConfig, GameManager.Instance.dataAccount.betData, (long)myData.elo - enemyData.elo);
        goldBet = soulBet = 0;
        // With a default of 500 and a step of 100, a lead of 3 gives 200 and a lead of -3 gives
        // 800. The long lead keeps the sum from overflowing before it is narrowed.
        MaxGold = int.CreateSaturating(design.goldDefault - design.stepGold * lead);
        MaxSoul = int.CreateSaturating(design.soulDefault - design.stepSoul * lead);
        (MaxGold, MaxSoul) = ((int)(MaxGold * Ratio), (int)(MaxSoul * Ratio));
        // Soul won this week uses the allowance up and soul lost gives it back: of 1000, with 700
        // won and 200 lost, 500 are left.
        var allowance = (int)Math.Max(0, Ratio * UtilityGame.MAX_SOUL_BET_WEEK - week.totalSoulBetWin + week.totalSoulBetLose);
        (maxWeekNotice.Active, betObj.Active) = (allowance == 0, allowance > 0);
        MaxSoul = Math.Min(MaxSoul, allowance);
        UpdateUIBet();
    }

    /// <summary>Saved at once: a game that ends here has lost them.</summary>
    public void UpdateUIBet()
    {
        var handOver = DataSceneManager.Instance;
        (handOver.goldBet, handOver.soulBet) = (Hero.goldBet, Hero.soulBet) = (goldBet, soulBet);
        GameManager.Instance.SaveDataPlayer();
        (lbBetGold.Text, lbBetSoul.Text) = (UtilityGame.ConvertKMT(goldBet), UtilityGame.ConvertKMT(soulBet));
        btnAddBetGold.LooksOff = lbBetMaxGold.Object.Active = goldBet >= MaxGold;
        btnAddBetSoul.LooksOff = lbBetMaxSoul.Object.Active = soulBet == MaxSoul;
        (btnSubBetGold.LooksOff, btnSubBetSoul.LooksOff) = (goldBet < 1, soulBet < 1);
    }

    // ---- the buttons ----

    public void AddBetGold()
    {
        if (goldBet >= MaxGold) return;
        // The whole new stake must be affordable, not just the step, because the earlier steps
        // have not been paid.
        if (ResourcesUtil.Instance.CheckResource(Item.Gold(goldBet + pvpDataConfig.stepGold))) Change(ref goldBet, pvpDataConfig.stepGold, lbBetGold);
        else SceneMainMenu.controls!.controlsUI.OpenShop(TypeTabShop.Package);
    }

    public void AddBetSoul()
    {
        if (soulBet >= MaxSoul) return;
        if (ResourcesUtil.Instance.CheckResource(Item.Soul(soulBet + pvpDataConfig.stepSoul))) Change(ref soulBet, pvpDataConfig.stepSoul, lbBetSoul);
        else PopupManager.Instance.OpenBuyItems(TypeResources.Resources, (int)TypeResourcesValue.Soul, GameManager.Instance.deltaSoul);
    }

    public void SubBetGold() => Change(ref goldBet, -Math.Min(goldBet, pvpDataConfig.stepGold), lbBetGold);

    public void SubBetSoul() => Change(ref soulBet, -Math.Min(soulBet, pvpDataConfig.stepSoul), lbBetSoul);

    void Change(ref int bet, int by, Label shown)
    {
        // Subtracting from an empty stake comes here as 0, and then neither saves nor plays the
        // clip.
        if (by == 0) return;
        bet += by;
        UpdateUIBet();
        shown.Get<ClipPlayer>()!.Replay();
    }
}
