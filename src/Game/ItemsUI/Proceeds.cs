namespace Tavro.ItemsUI;

/// <summary>What a sale brings: gold, or while the winter event runs a tenth as many of its coins.</summary>
public readonly record struct Proceeds(int Amount, TypeResourcesValue Currency)
{
    /// <summary>By then the question has left the screen.</summary>
    const float BeforeTelling = .3f;

    const int MostNames = 3;

    static bool PaysGold => GameManager.Instance.isEndNoelEvent;

    /// <summary>An amount that is in today's currency already.</summary>
    public Proceeds(int amount) : this(amount, PaysGold ? TypeResourcesValue.Gold : TypeResourcesValue.EventCoin) { }

    /// <param name="leastCoins">What the event pays for things that are worth less than one of its coins.</param>
    public static Proceeds OfGold(int gold, int leastCoins = 0) => new(PaysGold ? gold : Math.Max(gold / UtilityGame.RATE_GOLD_TO_EVENT_COIN, leastCoins));

    public static string FairsRule => UtilityGame.Format(Localize.GetLocalizedString("event_quest_describe"), UtilityGame.RATE_GOLD_TO_EVENT_COIN);

    string Symbol => Localize.GetLocalizedString(Currency == TypeResourcesValue.Gold ? "gold_symbol" : "pumpkin_symbol");

    public override string ToString() => $"{UtilityGame.ConvertKMT(Amount)} {Symbol}";

    /// <summary>A text that has a place for the currency and one for the amount.</summary>
    public string In(string key) => UtilityGame.Format(Localize.GetLocalizedString(key), Symbol, UtilityGame.ConvertKMT(Amount));

    /// <summary>Names what the player may regret.</summary>
    public void AskForAll(List<(ItemAccessories Item, TypeResources Kind, int Count)> goods, Action yes)
    {
        List<string> precious = [.. InventoryUIController.PreciousAmong(goods)
            .Select(static good => ResourcesUtil.GetNameLocalizeFromType(good.Kind, good.Item.idItem)).Distinct()];
        var named = UtilityGame.ListOf(precious.Take(MostNames)) + (precious.Count > MostNames ? " …" : "");
        Ask(precious.Count > 0 ? $"{In("do_you_want_sell")}\n{UtilityGame.Text("contains_elite", named)}" : In("do_you_want_sell"), yes);
    }

    /// <summary>Whoever expects gold is told why there is none, before the goods are gone.</summary>
    public void Ask(string question, Action yes) =>
        PopupManager.Instance.OpenNotification(Currency == TypeResourcesValue.Gold ? question : $"{question}\n[FFCF51]{FairsRule}[-]", yes, true);

    /// <summary>Pays for things of the bag, if all of them are still there by the time of the answer.</summary>
    public void PayFor(List<(ItemAccessories Item, TypeResources Kind, int Count)> goods)
    {
        var stock = ResourcesUtil.Instance;
        if (goods.TrueForAll(good => stock.Owns(good.Kind, good.Item, good.Count)))
            PayFor(() => goods.ForEach(good => stock.SubResource(good.Kind, good.Item.idOnInventory, good.Count, false)));
    }

    /// <summary>Pays and takes the goods in one save, and tells the player.</summary>
    public void PayFor(Action handOver)
    {
        var pay = Item.Of(Currency, Amount);
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.AddResource(pay, true);
            handOver();
        });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.UpdateGold);
        var got = UtilityGame.Format(UtilityGame.NotificationGot, this);
        SceneMainMenu.controls?.StartDelayMethod(BeforeTelling, () => PopupManager.Instance.OpenNotificationNext(got));
    }
}
