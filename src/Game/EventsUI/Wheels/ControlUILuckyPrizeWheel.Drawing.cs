namespace Tavro.EventsUI;

/// <summary>From a click on one of the two large buttons to the window with the prizes.</summary>
public sealed partial class ControlUILuckyPrizeWheel
{
    /// <summary>Of the ten draws' spin: when the whirl comes, and how long before its end the prizes do.</summary>
    const float WhirlAfter = 2, ResultEarly = .5f;

    public ClipPlayer animaSpin = null!;

    /// <summary>Under the pointer, when a single spin has stopped.</summary>
    public Cheer cheer = null!;

    /// <summary>Seconds for which the player sees where that was.</summary>
    public float rest;

    public void DrawOne() => CheckResourceAndServer(1, () =>
    {
        var (rows, slot) = Draw(1, 1);
        face.spin.Rotate(slot, spinOne, () =>
        {
            face.listItems[slot].prize.Replay();
            cheer.Play();
            SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
            CallLater(nameof(RewardResource), () => RewardResource(rows), rest);
        });
    });

    public void DrawTen() => CheckResourceAndServer(Design.coinMultiCost, () =>
    {
        var (rows, slot) = Draw(LuckyWheel.DrawsOfTen, Design.coinMultiCost);
        face.spin.Rotate(slot, spinTen, StopWhirl);
        CallLater(animaSpin.Replay, WhirlAfter);
        CallLater(nameof(RewardResource), () => RewardResource(rows), spinTen.time - ResultEarly);
    });

    void StopWhirl() => animaSpin.Jump(toEnd: true);

    void CheckResourceAndServer(int count, Action canSpin)
    {
        var wheel = Wheel;
        if (IsSpinning || !IsOpened || !Enumerable.Range(0, wheel.listPrizes.Count).All(row => this.HasRoomOrTell(wheel.PrizeOf(row).type))) return;
        if (wheel.Coins < count)
        {
            if (wheel.IsPeasant) OnClickBuyCoin();
            return;
        }
        // Another request's reply can lift the waiting panel, and then anything may have been clicked meanwhile.
        CheckServer(() =>
        {
            if (!IsSpinning && IsOpened && Wheel.Coin == wheel.Coin && wheel.Coins >= count) canSpin();
        });
    }

    void CheckServer(Action finish)
    {
        if (GameManager.Instance.isTest) finish();
        else ServerCheck.Then(this, _ => finish());
    }

    /// <summary>The purse shows only the payment: coins among the prizes are not to be given away yet.</summary>
    (List<int> Rows, int Slot) Draw(int draws, int coins)
    {
        var left = Wheel.Coins - coins;
        var drawn = Wheel.Draw(draws, coins);
        lbCoin.Text = UtilityGame.ConvertKMT(left);
        IsSpinning = true;
        if (!GameManager.Instance.isTest) SaveCloudManager.BackUpIfOwn();
        return drawn;
    }

    void RewardResource(List<int> idResource)
    {
        IsSpinning = false;
        if (Manager!.currentWindow == TypeWindowInMainMenu.PopupPercent) Manager.CloseCurrentPopupAndOpenOrigin();
        var result = (idResource.Count > 1 ? Menu.rewardTenItems : Menu.rewardOneItem)!;
        var prizes = new ItemDataPost
        {
            data = Wheel.GetItemDataReward(idResource),
            isShowSkinOfAllHero = true,
            title = Localize.GetLocalizedString("lucky_wheel"),
            descriptions = "",
            isKeepParent = true,
        };
        result.Open(prizes, Offers(1) ? DrawOne : null, Offers(Design.coinMultiCost) ? DrawTen : null);
        result.ShowPrice(Wheel.Coin, Design.coinMultiCost);
        result.ShowEffect();
        UpdateResourceUI();
        UpdateResourceSpin();
    }
}
