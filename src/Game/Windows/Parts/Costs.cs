namespace Tavro.Windows;

/// <summary>What a window says to a purse that is too light: before the click by its colours, and after it in words.</summary>
public static class Costs
{
    const string Usual = "price", Edged = "price-short";

    /// <summary>From here on a slip of the finger would cost what was saved for a hero or a costume.</summary>
    const int DearSoul = 20;

    /// <summary>Whether the player is asked before it is taken.</summary>
    public static bool IsDear(Item price) => price is { type: TypeResources.Resources, id: (int)TypeResourcesValue.Soul, value: >= DearSoul };

    public static void Show(Label cost, Item price) => Show(cost, !ResourcesUtil.Instance.CheckResource(price), false);

    /// <param name="lacksMore">Something else is missing, so that the button is grey in any case.</param>
    public static void Show(Label cost, TypeResourcesValue currency, int amount, bool lacksMore = false) =>
        Show(cost, !ResourcesUtil.Instance.CheckResource(TypeResources.Resources, (int)currency, amount), lacksMore);

    /// <summary>
    /// On a button for ten at once. The one for a single one is beside it and leads to where more is to be had, so this one only says what is missing.
    /// </summary>
    public static void ShowForTen(Label cost, Item price)
    {
        Show(cost, price);
        cost.GetInParents<Button>()!.UsableIfPayable(price);
    }

    /// <summary>A cost that cannot be paid is red, and its button grey. A click on that still says what is missing, or where it is to be had.</summary>
    static void Show(Label cost, bool isShort, bool lacksMore)
    {
        Colour? ink = isShort ? BattleTexts.InkOfTurns(0) : null;
        if (cost.Ink != ink) cost.Ink = ink;
        // On grey, red needs an edge that ink on gold does not have.
        if (cost.Look?.Name == (isShort ? Usual : Edged)) cost.Look = Templates.Current.Assets.Get<LabelLook>(isShort ? Edged : Usual);
        if (cost.GetInParents<Button>() is { } button && button.LooksOff != (isShort || lacksMore)) button.LooksOff = !button.LooksOff;
    }

    /// <summary>Whether the player holds the price; if not, they learn how much is missing and are asked where to get it.</summary>
    public static bool Check(Item price)
    {
        var popups = PopupManager.Instance;
        var wasTelling = popups.IsNotificationOpening;
        if (ResourcesUtil.Instance.CheckOrSuggest(price)) return true;
        if (price.id == (int)TypeResourcesValue.Soul) popups.controlBuyItems?.lbNotification.Text = Missing(price);
        else if (!wasTelling && popups.controlNotification is { txtDes: var notice })
            notice.Text = notice.Text.Replace(UtilityGame.NotificationNotEnoughGold, Missing(price));
        return false;
    }

    /// <summary>Asks whether these goods are worth the price.</summary>
    /// <param name="sentence">The key of a text that names them.</param>
    public static string Question(string sentence, string goods, Item price) =>
        UtilityGame.Text(sentence, goods) + LineFor(price);

    /// <summary>Below a question: what a yes takes away.</summary>
    public static string LineFor(Item price) => $"\n-{price.value} {UtilityGame.GetSymbolItem(price.id)}";

    public static string Missing(Item price) => UtilityGame.Format(
        Localize.GetLocalizedString("you_need_more"), UtilityGame.ConvertKMT(ResourcesUtil.Instance.Missing(price)), UtilityGame.GetSymbolItem(price.id));
}
