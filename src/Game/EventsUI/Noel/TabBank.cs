/*
 * Shows what the dollars spent during the fair have earned in coins, band by band, and pays out
 * what is still unclaimed. MidwinterFair does the reckoning; Refresh passes its figures to one row
 * per band, the labels, the claim button and the red dot. A claim goes through MidwinterFair first
 * and ends in the same Refresh, so that rows and button follow the new state.
 */
namespace Tavro.EventsUI;

/// <summary>Pays coins for the money that was spent during the fair: the more, the better the rate.</summary>
public sealed class TabBank : BaseTabContent
{
    public Label moneySpendLabel = null!, rewardValue = null!, totalRewarded = null!;
    public Button buttonClaim = null!;
    public ScrollView scrollBank = null!;
    public CellList gridBank = null!;

    public override bool IsNotification => MidwinterFair.Unclaimed > 0;

    public override void Refresh()
    {
        var (currentSpend, last) = (MidwinterFair.SpentDollars, Profile.moneyBankLastReceive);
        // The lit row is the band that starts at or below the spending and ends above it; a
        // negative upper end means no end. With bands 0 to 10 and 10 to 20, exactly 10 dollars
        // light the second.
        gridBank.Show(Design.listBankData, (BankElementView view, BankData band) => view.FillData(
            band, MidwinterFair.GetRewardByBlock(band, currentSpend, last), currentSpend >= band.from && (currentSpend < band.to || band.to < 0)));
        FillReward(currentSpend);
        scrollBank.ResetPosition();
        TryShowNoti();
    }

    public override void TryShowNoti() => controlUIEventNoel.TrySetNoti(UiTabNoel.Bank, IsNotification);

    void FillReward(float currentSpend)
    {
        var (currentReward, coin) = (MidwinterFair.Unclaimed, UtilityGame.EventCoinSymbol);
        moneySpendLabel.Text = $"{Localize.GetLocalizedString("spent")} : [4CEE6CFF] {currentSpend:0.00}$";
        rewardValue.Text = $"{Localize.GetLocalizedString("not_claim")}: [4CEE6CFF]{currentReward} {coin}";
        totalRewarded.Text = $"[FFCF51]{Localize.GetLocalizedString("total:")} [FFFFFF]{MidwinterFair.GetRewardBySpendMoney(currentSpend)} {coin}";
        buttonClaim.UsableIf(currentReward > 0, "midwinter_bank_about");
    }

    public void ClaimButton()
    {
        // The amount comes from the claim itself and not from the label. At zero nothing is
        // collected or announced, but the refresh below still runs.
        if (MidwinterFair.ClaimBank() is var coins and > 0)
        {
            Claiming.Collect(buttonClaim, new ItemGroup { allItem = [Item.Of(TypeResourcesValue.EventCoin, coins)] });
            PopupManager.Instance.OpenNotification(UtilityGame.Received($"{coins} {UtilityGame.EventCoinSymbol}"));
        }
        Refresh();
    }
}

/// <summary>One band of dollars with its rate.</summary>
public sealed class BankElementView : Component
{
    public SceneObject outerGlow = null!;
    public Label titleText = null!, rewardAmount = null!, descriptionsText = null!;

    public void FillData(BankData data, int rewardAmountValue, bool isCurrent)
    {
        // A band with a positive upper end names both ends, any other its start alone.
        titleText.Text = data.to > 0
            ? UtilityGame.Format(Localize.GetLocalizedString("midwinter_band"), data.from, data.to)
            : UtilityGame.Format(Localize.GetLocalizedString("midwinter_last_band"), data.from);
        descriptionsText.Text = UtilityGame.Format(Localize.GetLocalizedString("receive_per_money"), data.profitPerExchangeRate, data.exchangeRate);
        rewardAmount.Text = $"{rewardAmountValue} {UtilityGame.EventCoinSymbol}";
        outerGlow.Active = isCurrent;
    }
}
