/*
 * Sells spins of the wreath for event coins. Rotate draws the entry and buys it at once, then sets
 * the window's isSpinning and starts the wheel; the wheel calls RewardSpin when it stops, and
 * after a rest DelayReward ends the spin and tells of the prize. While isSpinning is set,
 * refreshes are held back, so that the screen does not give the result away. One index serves the
 * table, the baubles and the wheel's cells, so all three must keep the same order.
 */
namespace Tavro.EventsUI;

/// <summary>The wreath, on which a light runs round for coins. Its prize is given with the payment, and told of when the light rests.</summary>
public sealed class TabSpin : BaseTabContent
{
    public const int ReturnEventCoinWhenBoughtSkin = 10000;

    internal const string keyNumberSpin = "NumberSkinNoel", keyCheckDay = "CheckSpinDayNoel";
    const int FirstPrice = 50, PriceRise = 50, Rest = 1;

    public SpinWheel2 spin = null!;
    public Button btnRotate = null!;
    public SceneObject? block;
    public Label? txtCoin, txtPrice;
    public Label txtRise = null!;
    public SceneObject itemSpinParent = null!;
    public Cheer cheer = null!;

    [Live] public int indexRandom;

    readonly FestivalSpins spins = new(keyNumberSpin, keyCheckDay, FirstPrice, PriceRise);
    bool isRefund;

    public bool isSpinning => controlUIEventNoel.isSpinning;

    List<ItemUISpin> items => field ??= itemSpinParent.GetAll<ItemUISpin>(true);

    public override void Init()
    {
        spin.finishSpin += RewardSpin;
        CheckTime();
    }

    /// <summary>
    /// The answer may come during a run, and then price and button wait for the refresh at its end.
    /// Without the time a notice is shown, yet the price is still drawn.
    /// </summary>
    void CheckTime() => spins.CheckTime(this, hasTime =>
    {
        if (!hasTime) PopupManager.Instance.OpenNotification(UtilityGame.DisconnectServer);
        if (!isSpinning) RefreshCoinPrice();
    });

    /// <summary>The hero may have grown, and coins come from other tabs.</summary>
    public override void Refresh()
    {
        if (isSpinning) return;
        // Pairs by position and stops at the shorter of the two, so every entry needs its bauble.
        foreach (var (cell, entry) in items.Zip(Design.dataSpin)) cell.Init(entry);
        txtRise.Text = UtilityGame.Format(Localize.GetLocalizedString("festival_spin_rise"), PriceRise);
        RefreshSpin();
    }

    void RefreshSpin()
    {
        block?.Active = false;
        RefreshCoinCount();
        RefreshCoinPrice();
    }

    void RefreshCoinCount() => txtCoin?.Text = ResourcesUtil.Instance.GetResourceEventCoin().ToString();

    void RefreshCoinPrice()
    {
        txtPrice?.Text = $"-{spins.Price}";
        btnRotate.UsableUnless(spins.CanPay ? null : UtilityGame.NotiNotEnoughtPumkin);
    }

    public void OnClickSpin()
    {
        if (isSpinning || !controlUIEventNoel.IsOpened) return;
        if (!spins.CanPay) PopupManager.Instance.OpenNotification(UtilityGame.NotiNotEnoughtPumkin);
        else if (this.HasRoomOrTell(TypeResources.Materials) && this.HasRoomOrTell(TypeResources.Cards)) Rotate();
    }

    void Rotate()
    {
        // The balance is worked out before the purchase, which may add a refund. With 300 coins, a
        // price of 50 and a refund of 10000, the label shows 250 during the run.
        var (left, drawn) = (ResourcesUtil.Instance.GetResourceEventCoin() - spins.Price, RandNumber.Random(0, Design.dataSpin[^1].rate));
        // The rates are running totals in rising order, and the first that is not below the draw
        // wins: with 10, 30 and 100, a draw of 25 gives index 1. A failed search falls back to
        // entry 0.
        indexRandom = Math.Max(Design.dataSpin.FindIndex(entry => entry.rate >= drawn), 0);
        var prize = items[indexRandom].prize;
        // Has to be asked before the purchase, which gives the costume and would make it look
        // owned already.
        isRefund = prize.IsOwnedCostume();
        spins.Buy(isRefund ? Item.Of(TypeResourcesValue.EventCoin, ReturnEventCoinWhenBoughtSkin) : prize);
        controlUIEventNoel.isSpinning = true;
        btnRotate.Usable = false;
        controlUIEventNoel.ShowEventCoin(left);
        txtCoin?.Text = left.ToString();
        block?.Active = true;
        spin.RotateIndex(indexRandom);
    }

    void RewardSpin()
    {
        cheer.Position = items[indexRandom].Position;
        cheer.Play();
        items[indexRandom].Get<ClipPlayer>()?.Replay();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
        CallLater(DelayReward, Rest);
    }

    void DelayReward()
    {
        // Must be cleared first, since FillEventCoin and Refresh both do nothing while it is set.
        controlUIEventNoel.isSpinning = false;
        controlUIEventNoel.FillEventCoin();
        if (isRefund)
            PopupManager.Instance.TellWon(Item.Of(TypeResourcesValue.EventCoin, ReturnEventCoinWhenBoughtSkin),
                UtilityGame.Format(UtilityGame.NotiAlreadyHaveThisCostume, ReturnEventCoinWhenBoughtSkin, UtilityGame.EventCoinSymbol));
        else Claiming.Tell(this, new ItemGroup { allItem = [items[indexRandom].prize] }, "reward", isKeepParent: true);
        Refresh();
    }

    public void OnClickCheatEventCoin()
    {
        controlUIEventNoel.CheatEventCoin();
        Refresh();
    }
}

/// <summary>The prize in one bauble of the wreath.</summary>
public sealed class ItemUISpin : Component
{
    public Label txtValue = null!;
    public Sprite icon = null!;
    public Sprite? iconAccessory;

    /// <summary>What it shows is what it gives; a currency has grown with the hero.</summary>
    [Live] public Item prize { get; private set; } = new();

    public void Init(ItemSpinData data)
    {
        // Only currencies grow: a value of 100 with an increase of 5 gives 150 at level 10.
        var growth = data.reward.type == TypeResources.Resources ? data.increase * GameManager.Instance.currentDataPlayer.Level : 0;
        prize = new Item(data.reward.type, data.reward.id, data.reward.value + growth);
        icon.ShowPrize(prize, iconAccessory, static currency => currency == TypeResourcesValue.Stamina ? "stamina_1" : null);
        txtValue.Text = prize.type is TypeResources.Skin or TypeResources.Accessory or TypeResources.Recipes ? "" : prize.Caption();
    }
}
