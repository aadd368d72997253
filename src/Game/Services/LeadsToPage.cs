namespace Tavro.Services;

public enum WebPage { Store, Fanpage }

/// <summary>Keeps a button out of sight while the game has no address for the page that it opens.</summary>
public sealed class LeadsToPage : Component
{
    public WebPage page;

    protected override void OnEnabled()
    {
        if ((page == WebPage.Store ? Addresses.Current.store : Addresses.Current.fanpage) != "") return;
        Object.Active = false;
        Object.Parent?.Get<Arranger>()?.Reposition();
    }
}
