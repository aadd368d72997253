namespace Tavro.Rewards;

/// <summary>What the whole run needs of the main menu's features; sits beside the profile manager.</summary>
public sealed partial class ManagerFeatureMain : Component
{
    const string StorePage = "https://example.com/tavro/download";

    /// <summary>Shows where the newest version of the game is to be had.</summary>
    public void OpenMarket() => Device.OpenPage(StorePage);
}
