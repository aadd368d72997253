/*
 * Binds a marker to a tier each time the bar refreshes, and derives its look from whether that
 * tier is claimed or claimable. A click offers the gift or leads to the tier's card, and a hold
 * shows the bar's box. Init must come first, as both use the view and data it stores.
 */
namespace Tavro.RewardsUI;

/// <summary>The marker of one tier on the bar of spending.</summary>
public sealed class UIAccumulateSpendStep : Component, IPressTarget
{
    const float HoldSeconds = .15f;

    public SceneObject tickObj = null!, giftboxObj = null!, effectCanReward = null!;

    /// <summary>For a marker that names its threshold.</summary>
    public Label? threshold;

    [Live] public UIAccumulateSpend uiAccumulateSpend = null!;
    [Live] public AccumulateSpendData data = null!;
    [Live] public int index;

    public bool isCanReward => data.IsClaimable(uiAccumulateSpend.currentSpentMoney);

    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    public void Init(UIAccumulateSpend view, int index, AccumulateSpendData data)
    {
        (uiAccumulateSpend, this.index, this.data) = (view, index, data);
        threshold?.Text = data.requireLocal.ToString();
        tickObj.Active = data.IsClaimed;
        Get<Button>()!.Usable = !data.IsClaimed;
        giftboxObj.Active = !data.IsClaimed;
        effectCanReward.Active = isCanReward;
        if (isCanReward) giftboxObj.Get<ClipPlayer>()?.Play();
        else giftboxObj.Get<ClipPlayer>()?.Jump(false);
    }

    public void OnClick()
    {
        if (data.IsClaimed) return;
        uiAccumulateSpend.HideBox();
        // The total is read again when the gift is received; the claim's SpendMoney event then
        // redraws the marker through the bar.
        if (isCanReward) Menu.controlUIAccumulateSpend!.Open(data, () => Spending.Claim(this, data, uiAccumulateSpend.currentSpentMoney));
        else if (uiAccumulateSpend.type == TypeSpend.EventNoel) Log.Try(() => uiAccumulateSpend.showTier?.Invoke(index));
        else
        {
            var gifts = Menu.controlDailyReward!;
            gifts.CheckToOpen();
            // The window may stay shut after CheckToOpen, and then nothing is focused.
            if (gifts.IsOpened) gifts.FocusAccumulateSpend(index);
        }
    }

    public void PressBegins(Press press) => CallLaterInRealTime(ShowBox, HoldSeconds);

    public void PressEnds(Press press, bool counts)
    {
        // A release before 0.15 seconds must drop the pending call, or the box would open with no
        // press left to hide it.
        CancelCalls(nameof(ShowBox));
        uiAccumulateSpend.HideBox();
    }

    void ShowBox() => uiAccumulateSpend.ShowBox(this);
}
