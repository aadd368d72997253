namespace Tavro.Windows;

public static class Costs
{
    /// <summary>A cost that cannot be paid is red, and its button grey. A click on that still leads to the shop.</summary>
    /// <param name="lacksMore">Something else is missing, so that the button is grey in any case.</param>
    public static void Show(Label cost, TypeResourcesValue currency, int amount, bool lacksMore = false)
    {
        var isShort = !ResourcesUtil.Instance.CheckResource(TypeResources.Resources, (int)currency, amount);
        Colour? ink = isShort ? BattleTexts.InkOfTurns(0) : null;
        if (cost.Ink != ink) cost.Ink = ink;
        if (cost.GetInParents<Button>() is { } button && button.LooksOff != (isShort || lacksMore)) button.LooksOff = !button.LooksOff;
    }
}
