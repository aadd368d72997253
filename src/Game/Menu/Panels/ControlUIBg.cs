namespace Tavro.Menu;

/// <summary>The scenery behind the main menu.</summary>
public sealed class ControlUIBg : Component, IPreloads
{
    const string Scenery = "Map/BG/Bg1";

    /// <summary>The map that was asked for; all of them share one scenery, which knows the road.</summary>
    [Live] public int id;

    [Live] public SceneObject? bg;

    public void Preload(Preloader ahead) => ahead.Template(Scenery, atOnce: true);

    public void SetLayerBg(int id)
    {
        this.id = id;
        bg?.Destroy();
        bg = Templates.Current.Make(Scenery, Object);
    }

    public void OpenLayerBg() => bg?.Active = true;

    public void CloseLayerBg() => bg?.Active = false;
}
