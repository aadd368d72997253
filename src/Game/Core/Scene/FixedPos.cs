namespace Tavro.Core;

/// <summary>Puts something of the world where a mark of the interface is seen.</summary>
public sealed class FixedPos : Component
{
    public Camera cameraUI = null!;
    public Camera cameraMain = null!;
    public SceneObject posShowPlayerUI = null!;

    protected override void OnStart() => CallLater(Place, .2f); // The interface finds its place first.

    void Place()
    {
        var mark = posShowPlayerUI.Position;
        var seen = cameraMain.ToWorld(cameraUI.ToScreen(new Vector2(mark.X, mark.Y)));
        Position = new Vector3(seen, Position.Z);
    }
}
