namespace Tavro.Windows;

/// <summary>Remembers the order in which windows were last used.</summary>
public sealed class UIResourceControl : Component
{
    public int numberPopupMax = 5;

    /// <summary>The most recently used first.</summary>
    public List<SceneObject> alllUIMainMenu = [];

    public List<SceneObject> objsAlwaysInScene = [];

    public void Add(SceneObject window)
    {
        if (objsAlwaysInScene.Contains(window)) return;
        alllUIMainMenu.Remove(window);
        alllUIMainMenu.Insert(0, window);
    }

    /// <summary>All windows together take little memory, so none is let go.</summary>
    public new void Remove() { }
}
