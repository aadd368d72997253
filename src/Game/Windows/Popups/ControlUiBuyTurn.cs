/*
 * Lets a count be chosen between two bounds and pays for it in one go. PopupManager.OpenBuyTurn
 * passes the offer to Open and then lists the pop-up as open; Close takes it off that list. Inc
 * and Dec go through Choose, which redraws the texts and buttons, while the price is refreshed in
 * each frame as long as the panel is open. Buy hands the count to the callback once the price is
 * taken.
 */
namespace Tavro.Windows;

/// <summary>Asks how many of something the player wants to buy.</summary>
public sealed class ControlUiBuyTurn : Component
{
    public Label numberBuy = null!;
    public Label price = null!;
    public Button dec = null!, inc = null!;

    /// <summary>What a single one costs.</summary>
    public Label? priceOne;

    public UIAniamtionOnOff panelBuy = new();

    [Live] public int valueBuy;
    [Live] public TypeResources typePrice = TypeResources.Resources;
    [Live] public int idResources = 1;
    [Live] public int priceBuy;
    [Live] public int maxBuy;
    [Live] public int minBuy;

    public Action<int>? actionBuySuccess;

    Item Total => new(typePrice, idResources, valueBuy * priceBuy);

    public void Open(TypeResources type, int id, int price, int minValue, int maxValue, Action<int>? actionSuccess)
    {
        valueBuy = minBuy = minValue;
        maxBuy = maxValue;
        typePrice = type;
        idResources = id;
        priceBuy = price;
        actionBuySuccess = actionSuccess;
        if (!panelBuy.IsOpen) panelBuy.Open();
        UpdateNumberBuy();
    }

    protected override void OnFrame()
    {
        if (panelBuy.IsOpen) Costs.Show(price, Total);
    }

    public void Inc() => Choose(valueBuy + 1);

    public void Dec() => Choose(valueBuy - 1);

    void Choose(int count)
    {
        // The lower bound is applied last and wins if the two cross: with 1 and 0, the count stays
        // 1 and neither button is usable.
        valueBuy = Math.Max(minBuy, Math.Min(count, maxBuy));
        UpdateNumberBuy();
    }

    public void UpdateNumberBuy()
    {
        numberBuy.Text = valueBuy.ToString();
        price.Text = PriceOf(valueBuy);
        dec.Usable = valueBuy > minBuy;
        inc.UsableUnless(valueBuy < maxBuy ? null : UtilityGame.Text("why_most_for_now", maxBuy));
        if (priceOne.Alive()) priceOne.Text = PriceOf(1);
    }

    string PriceOf(int count) => count * priceBuy + UtilityGame.GetSymbolItem(idResources);

    public void Buy()
    {
        // Nobody would hand out what was paid for.
        if (actionBuySuccess is not { } success) return;
        var total = Total;
        if (!ResourcesUtil.Instance.CheckResource(total))
        {
            // The panel and its callback stay, so the same offer can be tried again.
            OpenNotificationLackResource(total);
            return;
        }
        // Cleared before anything is paid, so a second press ends at the check above.
        actionBuySuccess = null;
        Close();
        GameManager.Instance.Together(() =>
        {
            if (ResourcesUtil.Instance.SubResource(total, true)) success(valueBuy);
        });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
    }

    public void Close()
    {
        if (!panelBuy.IsOpen) return;
        panelBuy.Close();
        PopupManager.Instance.Closed(PopupType.BuyTurn);
    }

    static void OpenNotificationLackResource(Item price)
    {
        // Gold gets the plain notice here, though OpenBuyItems would post SuggestBuyGold for it.
        if ((TypeResourcesValue)price.id is TypeResourcesValue.Soul or TypeResourcesValue.Skip or TypeResourcesValue.Stamina)
            PopupManager.Instance.OpenBuyItems(price.type, price.id, ResourcesUtil.Instance.Missing(price));
        else PopupManager.Instance.OpenNotEnough(price.id);
    }
}
