namespace Tavro.EventsUI;

/// <summary>What the window of received rewards shows.</summary>
public sealed class ItemDataPost
{
    public ItemGroup data = new();

    /// <summary>Costumes of other heroes than the selected one, too.</summary>
    public bool isShowSkinOfAllHero;

    public string title = "";
    public string descriptions = "";

    /// <summary>The window below stays open.</summary>
    public bool isKeepParent;

    /// <summary>For what comes many times in a row: the notice goes by itself, or with a touch anywhere but on the things.</summary>
    public bool isPassing;

    /// <summary>With the usual words for what was just given.</summary>
    public static ItemDataPost Received(ItemGroup data, string title, bool isKeepParent = false, bool isShowSkinOfAllHero = false) => new()
    {
        data = data,
        title = title,
        descriptions = UtilityGame.NotificationRecieved,
        isKeepParent = isKeepParent,
        isShowSkinOfAllHero = isShowSkinOfAllHero,
    };

    /// <summary>For rewards that come with notices, of a new hero or a new tier, and would lie half hidden behind them.</summary>
    public void TellAfterNotices(Component sender) =>
        PopupManager.Instance.InTurn(Turn.Purchase, sender, () => sender.PostEvent(EventID.ReceiveItemData, this));
}
