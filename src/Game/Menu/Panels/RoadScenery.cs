namespace Tavro.Menu;

/// <summary>The land where the hero's road goes on, behind him in the menu.</summary>
public sealed class RoadScenery : Component, IPreloads
{
    static string Here => "Map/BG/Map" + MapLevelManager.Instance.Road.Map;

    public void Preload(Preloader ahead) => ahead.Template(Here, atOnce: true);

    protected override void OnWake() => Templates.Current.Make(Here, Object);
}
