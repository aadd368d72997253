/*
 * Lets the player pick a number of turns for one raid and pay for them in souls. Init must run
 * first: it takes the price and the limit, which then hold until the next Init. Inc and Dec change
 * the number within these bounds, and Buy takes the souls, books the turns, tells the caller
 * through onBuy and closes.
 */
namespace Tavro.BattleUI;

/// <summary>Sells turns of one raid, as a window. The raid's own window asks with the shared pop-up instead.</summary>
public sealed class ControlUIBuyTurnRaid : AnimatorPanel
{
    const string SoldOut = "you_have_no_turn";

    public Sprite banner = null!;
    public Label numberBuy = null!, price = null!, priceOne = null!;
    public Button dec = null!, inc = null!, btnBuy = null!;

    [Live] public int idMode, priceTurn, valueBuy = 1, minBuy = 1, maxBuy = 1;
    [Live] public Action? onBuy;

    int TotalPrice => valueBuy * priceTurn;

    public void Init(int idMode, Action? onBuy)
    {
        (this.idMode, this.onBuy, priceTurn, maxBuy) = (idMode, onBuy, RaidTurns.Price, Math.Max(RaidTurns.ForSale(idMode), 0));
        // With 3 for sale the choice runs from 1 to 3. With none, least, most and chosen are all
        // 0, which keeps the bounds valid for Math.Clamp and the total at 0.
        valueBuy = minBuy = Math.Min(maxBuy, 1);
        btnBuy.UsableIf(maxBuy > 0, SoldOut);
        banner.Image = Art.Of($"modes/raids/raid-{idMode}");
        priceOne.Text = priceTurn + UtilityGame.SoulSymbol;
        UpdateNumberBuy();
    }

    public void UpdateNumberBuy()
    {
        (numberBuy.Text, price.Text) = (valueBuy.ToString(), TotalPrice + UtilityGame.SoulSymbol);
        dec.Usable = valueBuy > minBuy;
        // At the limit the reason tells two cases apart: the most for now if there was something
        // to buy, sold out if maxBuy is 0.
        inc.UsableUnless(valueBuy < maxBuy ? null : UtilityGame.Text(maxBuy > 0 ? "why_most_for_now" : SoldOut, maxBuy));
    }

    public void Inc() => Choose(valueBuy + 1);

    public void Dec() => Choose(valueBuy - 1);

    void Choose(int count)
    {
        valueBuy = Math.Clamp(count, minBuy, maxBuy);
        UpdateNumberBuy();
    }

    public void Buy()
    {
        // Its button can still be hit while the window closes.
        if (!IsOpened) return;
        if (!SceneMainMenu.controls!.controlsUI.CheckOrTell(TypeTabShop.Soul, TotalPrice)) return;
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, TotalPrice, true);
            RaidTurns.AddBought(idMode, valueBuy);
        });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        // Called after the turns are booked, so the caller can redraw from the new numbers.
        onBuy?.Invoke();
        Close();
    }
}
