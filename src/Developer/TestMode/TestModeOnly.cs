namespace Tavro.Developer;

/// <summary>Shows something exactly while the test mode is on, also in a window that was made before it was switched.</summary>
public sealed class TestModeOnly : Component
{
    public SceneObject shown = null!;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame() => shown.Active = GameManager.Instance.isTest;
}
