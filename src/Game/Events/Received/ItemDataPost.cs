namespace Tavro.Events;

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
}
