namespace Tavro.Windows;

public static class Costs
{
    /// <summary>A cost that cannot be paid is red, and its button grey. A click on that still leads to the shop.</summary>
    public static void Show(Label cost, TypeResourcesValue currency, int amount)
    {
        var isShort = !ResourcesUtil.Instance.CheckResource(TypeResources.Resources, (int)currency, amount);
        Colour? ink = isShort ? BattleTexts.InkOfTurns(0) : null;
        if (cost.Ink == ink) return;
        cost.Ink = ink;
        cost.GetInParents<Button>()?.LooksOff = isShort;
    }
}
