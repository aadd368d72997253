namespace Tavro.Rewards;

/// <summary>What the whole run needs of the main menu's features; sits beside the profile manager.</summary>
public sealed partial class ManagerFeatureMain : Component
{
    /// <summary>Shows the game's page in the store that sold it; noted in the log while no store sells it.</summary>
    public void OpenMarket() => Log.Info("The game has no page in a store");
}
