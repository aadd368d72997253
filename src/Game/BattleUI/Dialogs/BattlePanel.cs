namespace Tavro.BattleUI;

/// <summary>A window of a battle's scene, where there is no window manager: it begins closed, and closes by itself.</summary>
public abstract class BattlePanel : AnimatorPanel
{
    protected static ManagerModeBase Mode => ManagerModeBase.Instance;

    protected override void OnWake() => CloseNotPlayAnimation();
}
