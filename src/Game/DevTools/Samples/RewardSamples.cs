/*
 * Shows reward windows with fixed items in place of drawn ones. Rewards turns a line of text into
 * the data that the windows take. Tell sends it as an event, as for received items, while Reveal
 * fills a draw window directly and starts its effect.
 */
namespace Tavro.DevTools;

static class RewardSamples
{
    [Sample("UI/ShowItems")]
    static void Notice() => Tell(Rewards("reward", "Accessory:47:1 Resources:Soul:200 KeyItem:3:2 Resources:Gold:15000"));

    [Sample("UI/ShowItems/Many")]
    static void LongNotice()
    {
        var rewards = Rewards("continuous_spend", "Skin:0:3 Hero:2:1 Recipes:30:1 Resources:EXP:800 Resources:Gold:1446");
        rewards.data.pu = 3;
        Tell(rewards);
    }

    [Sample("UI/ShowOneItem")]
    static void DrawOne() => Reveal(TypeWindowInMainMenu.ShowOneItem, "Accessory:45:1");

    /// <summary>
    /// Ten entries, one for each place; the first piece ends in a space so that the split keeps its
    /// last entry apart.
    /// </summary>
    [Sample("UI/ShowTenItems")]
    static void DrawTen() => Reveal(
        TypeWindowInMainMenu.ShowTenItems,
        "Resources:Gold:1460 Materials:0:8 Resources:Stamina:15 Accessory:30:1 Resources:Skip:2 KeyItem:0:1 "
        + "Resources:Soul:10 Recipes:30:1 Accessory:45:1 Cards:0:1");

    static void Tell(ItemDataPost rewards)
    {
        rewards.descriptions = UtilityGame.NotificationRecieved;
        SampleMenu.Windows.PostEvent(EventID.ReceiveItemData, rewards);
    }

    static void Reveal(TypeWindowInMainMenu kind, string items)
    {
        var window = SampleMenu.Window<RewardItems>(kind);
        // The samples themselves serve as the window's callbacks, so drawing again from it replays
        // the same fixed items.
        window.Open(Rewards("lucky_wheel", items), DrawOne, DrawTen);
        window.ShowPrice(TypeResourcesValue.CoinNormal, 9);
        window.ShowEffect();
    }

    /// <summary>
    /// The title is a key for the translations, and items are parted by single spaces.
    /// </summary>
    static ItemDataPost Rewards(string title, string items) => new()
    {
        data = new ItemGroup { allItem = [.. items.Split(' ').Select(static text => new Item(text))] },
        title = Localize.GetLocalizedString(title),
        isKeepParent = true,
    };
}
