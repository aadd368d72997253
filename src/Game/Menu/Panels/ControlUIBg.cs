namespace Tavro.Menu;

/// <summary>The scenery behind the main menu.</summary>
public sealed class ControlUIBg : Component
{
    /// <summary>The map that was asked for; all of them share one scenery.</summary>
    [Live] public int id;

    [Live] public SceneObject? bg;

    public void SetLayerBg(int id)
    {
        this.id = id;
        bg?.Destroy();
        bg = Templates.Current.Make("Map/BG/Bg1", Object);
    }

    public void OpenLayerBg() => bg?.Active = true;

    public void CloseLayerBg() => bg?.Active = false;
}
