namespace Tavro.ItemsUI;

/// <summary>The red dots on the bag's tabs. Time and the bag's contents change without an event, so they are looked at every second.</summary>
public sealed class WorkshopDots : Component
{
    public SceneObject craftDot = null!, chestDot = null!;

    /// <summary>For the dot on the way into the bag.</summary>
    public static bool IsAnyDue => ReadyRecipes.AnyNew || FreeChest.IsAnyReady;

    protected override void OnEnabled() => CallEvery(Show, 0, 1);

    void Show() => (craftDot.Active, chestDot.Active) = (ReadyRecipes.AnyNew, FreeChest.IsAnyReady);
}
