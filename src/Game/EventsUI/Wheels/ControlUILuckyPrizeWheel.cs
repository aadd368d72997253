/*
 * Runs the window of whichever wheel the face is set to. Opening it drops old delayed calls,
 * redraws everything and then looks at the free refreshes once a second, while coin events redraw
 * the purse. IsSpinning is the lock that draws and refreshes share: it goes up before the wheel
 * turns, bars closing and the buttons that would change prizes or coins, and comes down when the
 * prizes are shown or the refresh has stopped. The rules come from Wheel, built anew at each read,
 * so nothing should be kept in that object.
 */
namespace Tavro.EventsUI;

/// <summary>One of the two wheels that turn for coins. Whatever a spin brings is given and saved before it begins; the rest is a show.</summary>
public sealed partial class ControlUILuckyPrizeWheel : AnimatorPanel
{
    const int CoinsOfTest = 100;

    public LuckyWheelFace face = null!;
    public Button btnOne = null!, btnTen = null!, btnReset = null!;
    public Sprite scene = null!;
    public List<Sprite> sprCoin = [];
    public Label title = null!, lbCoin = null!, lbLuckyPoint = null!, lbReset = null!, lbTime = null!, lbPriceOne = null!, lbPriceTen = null!;
    public Label? lbGemEffectReset;
    public ClipPlayer? animationEffectReset;
    public SceneObject addCoin = null!;
    public UIShowItemsData specialPrizes = null!;
    public SpinData spinOne = new(), spinTen = new(), spinReset = new();

    bool _isSpinning;

    /// <summary>Set before it opens.</summary>
    [Live]
    public TypeLuckyPrize type
    {
        // The face holds the value and Wheel is built from it, so a change redirects coins, prizes
        // and prices at once, while title and scene wait for the next UpdateUI.
        get => face.type;
        set => face.type = value;
    }

    [Live]
    public bool IsSpinning
    {
        get => _isSpinning;
        // The flag has to be stored before the coin buttons are updated, because they read it.
        private set
        {
            (_isSpinning, btnReset.Usable) = (value, !value);
            UpdateUIButtonCoin();
        }
    }

    /// <summary>
    /// ClosePanelOnly cancels delayed calls, and after a draw one of them shows the prizes and
    /// lifts the lock, so the window has to stay until then.
    /// </summary>
    public override bool CanClose => !IsSpinning;

    LuckyWheel Wheel => face.Rules;

    static LuckyPrizeData Design => LuckyWheel.Design;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    protected override void OnWake()
    {
        base.OnWake();
        this.RegisterListener(EventID.ChangeCoinNormal, (_, _) => UpdateResourceUI());
        this.RegisterListener(EventID.ChangeCoinVip, (_, _) => UpdateResourceUI());
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        // Without this, opening again without a close between would leave two of the repeating
        // checks running.
        CancelCalls();
        UpdateUI();
        CallEvery(CheckTurnResetFree, 1, 1);
    }

    public override void Close()
    {
        if (CanClose) base.Close();
    }

    public override void ClosePanelOnly()
    {
        base.ClosePanelOnly();
        CancelCalls();
    }

    // ---- what it shows ----

    void UpdateUI()
    {
        var wheel = Wheel;
        title.Text = Localize.GetLocalizedString(wheel.IsPeasant ? "title_wheel_of_luck" : "title_wheel_of_fate");
        scene.Image = LuckyWheelFace.Pictures.GetSprite(wheel.IsPeasant ? "luck/scene" : "fate/scene");
        addCoin.Active = wheel.IsPeasant;
        foreach (var coin in sprCoin) coin.ShowPrize(Item.Of(wheel.Coin, 1));
        lbPriceTen.Text = Design.coinMultiCost.ToString();
        lbGemEffectReset?.Text = $"-{Design.refreshPrice}{UtilityGame.SoulSymbol}";
        animationEffectReset?.Object.Active = false;
        StopWhirl();
        UpdateResourceUI();
        UpdateResourceSpin();
        CheckTurnResetFree();
        // Goes through the setter, which makes the reset button usable and works out both draw
        // buttons again.
        IsSpinning = false;
    }

    void UpdateResourceUI()
    {
        lbCoin.Text = UtilityGame.ConvertKMT(Wheel.Coins);
        UpdateUIButtonCoin();
    }

    /// <summary>Lucky coins can be bought, so their buttons stay usable without any.</summary>
    void UpdateUIButtonCoin()
    {
        // Null means that nothing hinders the button. With one coin on the royal wheel the single
        // draw gets null, while the ten draws get what is missing if they cost more than one.
        foreach (var (button, coins) in new[] { (btnOne, 1), (btnTen, Design.coinMultiCost) })
            if (IsSpinning) button.Usable = false;
            else button.UsableUnless(Offers(coins) ? null : Costs.Missing(Item.Of(Wheel.Coin, coins)));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Costs.Show(lbPriceOne, Wheel.Coin, 1);
        Costs.Show(lbPriceTen, Wheel.Coin, Design.coinMultiCost);
    }

    /// <summary>
    /// Also decides whether the prize window offers another draw. On the peasant wheel it holds
    /// even with no coins, since the click then leads to buying some.
    /// </summary>
    bool Offers(int coins) => Wheel.IsPeasant || Wheel.Coins >= coins;

    void UpdateResourceSpin()
    {
        var wheel = Wheel;
        face.UpdateResourceSpin();
        // Rows index listPrizes. Those now on the wheel and marked special become items by the
        // same call that turns drawn rows into prizes.
        specialPrizes.GenerateItems(wheel.GetItemDataReward(wheel.RowsOnTheWheel.Where(row => wheel.listPrizes[row].isSpecial)));
        lbLuckyPoint.Text = UtilityGame.Text("label_and_value", Localize.GetLocalizedString("luck_word"), wheel.luckyPoint);
    }

    void CheckTurnResetFree()
    {
        var free = Wheel.Refreshes;
        // Collect comes before the other values are read, so that whatever it changes shows in the
        // same pass. 125 seconds give 02:05; minutes do not roll over into hours, so 3600 give
        // 60:00. Null gives dashes.
        lbTime.Text = free.Collect() is { } seconds ? $"{seconds / 60:D2}:{seconds % 60:D2}" : "--:--";
        lbTime.Object.Active = !free.isMaxTurnFree;
        lbReset.Text = free.turnFreeReset > 0
            ? $"{Localize.GetLocalizedString("free")} ({free.turnFreeReset})"
            : $"{Design.refreshPrice}{UtilityGame.SoulSymbol}";
    }

    // ---- the small buttons ----

    public void OnClickBuyCoin()
    {
        if (IsSpinning) return;
        if (Wheel.IsPeasant)
            PopupManager.Instance.OpenBuyTurn(TypeResources.Resources, (int)TypeResourcesValue.Soul, Design.normalCoinPrice, 1, int.MaxValue, AddCoins);
        else if (GameManager.Instance.isTest) AddCoins(CoinsOfTest);
    }

    void AddCoins(int count) => ResourcesUtil.Instance.AddResource(Item.Of(Wheel.Coin, count), true);

    public void OnClickPercent()
    {
        // Allowed during a spin, unlike the description: RewardResource closes this popup before
        // it shows the prizes.
        if (IsOpened && Menu.TryOpen(TypeWindowInMainMenu.PopupPercent)) Menu.controlUIPopupPercent!.Init(Wheel.Odds(), "wheel_odds_note");
    }

    public void OnClickDescriotion()
    {
        if (IsOpened && !IsSpinning) Menu.TryOpen(TypeWindowInMainMenu.DescriptionLuckyWheel);
    }

    public void OnClickReset()
    {
        if (IsSpinning || !IsOpened) return;
        // Noted before ChangePackage, since the count may differ afterwards and the price
        // animation must play only for a refresh that was not free.
        var isFree = Wheel.Refreshes.turnFreeReset > 0;
        if (!isFree && !ResourcesUtil.Instance.CheckOrSuggest(Item.Soul(Design.refreshPrice))) return;
        Wheel.ChangePackage();
        if (!isFree) animationEffectReset?.Replay();
        CheckTurnResetFree();
        ResetSpin();
    }

    /// <summary>The prizes change while they are a blur.</summary>
    void ResetSpin()
    {
        IsSpinning = true;
        face.spin.Rotate(spinReset, () => IsSpinning = false);
        // Half of the spin's time: a refresh of 2 seconds swaps the pictures after 1. The new
        // package is already in force by then.
        CallLater(UpdateResourceSpin, spinReset.time * .5f);
    }
}
