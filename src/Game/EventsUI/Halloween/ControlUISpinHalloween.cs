/*
 * Runs the pumpkin wheel, from showing its slices to telling the player what was won. Rotate
 * settles everything before the wheel moves: it draws the slice, works out the outcome and buys
 * it, and the turning merely leads to that slice. The end of the turn calls RewardSpin, which
 * waits a little and then lets TellPrize announce the stored outcome. IsSpinning is true from
 * Rotate to that last step, and keeps the window open and a second turn out.
 */
namespace Tavro.EventsUI;

/// <summary>The window around the pumpkin wheel; it stays while that turns.</summary>
public sealed class ControlUIHaloweenTrickOrTreat : AnimatorPanel, IShowsDay
{
    public ControlUISpinHalloween controlUISpinHalloween = null!;

    public override bool CanClose => !controlUISpinHalloween.IsSpinning;

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        controlUISpinHalloween.Show();
    }

    public void ShowDay()
    {
        // Show would end the spinning state and bring back the buttons in the middle of a turn. A
        // day that changes then is not lost, for Refresh reads the price again after the turn.
        if (CanClose) controlUISpinHalloween.Show();
    }
}

/// <summary>The pumpkin wheel. Its prize is given with the payment, and told of when it rests.</summary>
public sealed class ControlUISpinHalloween : Component
{
    public const int ReturnPumpkinWhenBoughtSkin = 1000;
    public const string keyGold = "gold", keySoul = "soul", keySkip = "skip", keyPumpkin = "pumpkin", keySkin = "skin";

    internal const string keyNumberSkin = "NumberSkinHalloween", keyCheckDay = "CheckSpinDayHalloween";
    public const int FirstPrice = 25, PriceRise = 5;

    public SpinWheel spin = null!;
    public Button btnRotate = null!, btnBack = null!;
    public Label txtPumpkinCount = null!, txtPumpkinPrice = null!, txtRise = null!;
    public SceneObject itemSpinParent = null!;
    public Cheer cheer = null!;

    /// <summary>Seconds for which the player sees where it has stopped.</summary>
    public float rest;

    /// <summary>
    /// Set by Rotate and used again by RewardSpin. It counts in the table and among the cells
    /// alike, so the cells must stand in the table's order.
    /// </summary>
    [Live] public int indexRandom;

    readonly FestivalSpins spins = new(keyNumberSkin, keyCheckDay, FirstPrice, PriceRise);
    (Item? Prize, string Notice) outcome;

    [Live] public bool IsSpinning { get; private set; }

    List<ItemUISpinHalloween> items => field ??= itemSpinParent.GetAll<ItemUISpinHalloween>(true);

    static List<ItemSpinHalloweenData> Slices => ObjectDataManager.Instance.spinHalloweenData.dataSpinHalloween;

    ControlUIHaloweenTrickOrTreat Window => GetInParents<ControlUIHaloweenTrickOrTreat>()!;

    protected override void OnWake() => spin.finishSpin += RewardSpin;

    /// <summary>
    /// Once disabled, the wheel may not get as far as TellPrize, and a flag left on would keep the
    /// window from closing. The prize was already given in Rotate.
    /// </summary>
    protected override void OnDisabled() => IsSpinning = false;

    public void Show()
    {
        foreach (var (cell, slice) in items.Zip(Slices))
        {
            // A slice of an unknown type has no prize, and its cell stays as it was.
            if (PrizeOf(slice) is not { } prize) continue;
            cell.SetValue(slice.type == keySkin ? Localize.GetLocalizedString(keySkin) : prize.Caption());
            cell.icon.ShowPrize(prize);
        }
        txtRise.Text = UtilityGame.Format(Localize.GetLocalizedString("festival_spin_rise"), PriceRise);
        Refresh();
        // The answer may come later, when the window is closed or a turn has begun. During a turn
        // the price must wait, because RefreshPrice could make the button usable again.
        spins.CheckTime(this, hasTime =>
        {
            if (!hasTime && Window.IsOpened) PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer, actionClose: Window.Close);
            if (!IsSpinning) RefreshPrice();
        });
    }

    static int AmountOf(ItemSpinHalloweenData slice) => slice.GetValue(GameManager.Instance.currentDataPlayer.Level);

    static Item? PrizeOf(ItemSpinHalloweenData slice) => slice.type switch
    {
        keyGold => Item.Gold(AmountOf(slice)),
        keySoul => Item.Soul(AmountOf(slice)),
        keySkip => Item.Of(TypeResourcesValue.Skip, AmountOf(slice)),
        keyPumpkin => Item.Of(TypeResourcesValue.EventCoin, AmountOf(slice)),
        keySkin => new Item(TypeResources.Skin, slice.GetHeroId(), slice.GetSkinId()),
        _ => null,
    };

    void Refresh()
    {
        (IsSpinning, btnBack.Object.Active) = (false, true);
        txtPumpkinCount.Text = ResourcesUtil.Instance.GetResourceEventCoin().ToString();
        RefreshPrice();
    }

    void RefreshPrice()
    {
        txtPumpkinPrice.Text = $"-{spins.Price}";
        btnRotate.UsableUnless(spins.CanPay ? null : UtilityGame.NotiNotEnoughtPumkin);
    }

    public void Rotate()
    {
        if (IsSpinning || !Window.IsOpened || !spins.CanPay) return;
        // Worked out before Buy, which also gives the prize; the true count would betray a pumpkin
        // prize while the wheel still turns. With 100 pumpkins, a price of 25 and a prize of 50,
        // the label says 75 during the turn and 125 after it.
        var left = ResourcesUtil.Instance.GetResourceEventCoin() - spins.Price;
        // With rates of 10, 30 and 60, a draw of 35 passes the first sum, 10, and stops at the
        // second, 40, which is index 1.
        indexRandom = Prizes.Draw(Slices.ConvertAll(static slice => slice.rate));
        // Must come before Buy: afterwards a costume just won would count as owned and be told of
        // as pumpkins.
        outcome = Outcome(PrizeOf(Slices[indexRandom]));
        spins.Buy(outcome.Prize);
        (txtPumpkinCount.Text, btnRotate.Usable, btnBack.Object.Active, IsSpinning) = (left.ToString(), false, false, true);
        spin.Rotate(indexRandom);
    }

    static (Item? Given, string Notice) Outcome(Item? prize) => prize switch
    {
        null => (null, ""),
        _ when prize.IsOwnedCostume() => (Item.Of(TypeResourcesValue.EventCoin, ReturnPumpkinWhenBoughtSkin),
            UtilityGame.Format(UtilityGame.NotiAlreadyHaveThisCostume, UtilityGame.EventCoinSymbol, ReturnPumpkinWhenBoughtSkin)),
        { type: TypeResources.Skin } => (prize, UtilityGame.Format(UtilityGame.NotificationGot, prize.Caption())),
        _ => (prize, UtilityGame.Format(UtilityGame.NotificationGot, $"{UtilityGame.GetSymbolItem(prize.id)} {prize.Caption()}")),
    };

    void RewardSpin()
    {
        items[indexRandom].GetInChildren<ClipPlayer>()?.Replay();
        cheer.Play();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
        // IsSpinning stays on during the rest, so the window cannot close before the prize is
        // told.
        CallLater(TellPrize, rest);
    }

    void TellPrize()
    {
        // An outcome without a prize is passed over in silence, but Refresh must run in either
        // case to end the turn and bring back the buttons.
        if (outcome is ({ } prize, var notice)) PopupManager.Instance.TellWon(prize, notice);
        Refresh();
    }
}
