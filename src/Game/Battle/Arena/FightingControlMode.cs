namespace Tavro.Battle;

/// <summary>Arena and ladder share a scene. This stands last in it, and makes the mode that is being played.</summary>
public sealed class FightingControlMode : Component
{
    /// <summary>The templates of both.</summary>
    public SceneObject? arenaMode, ladderMode;

    public ControlUIModeBase uiModeBase = null!;
    public InputGameController? inputControlUI;
    public ControlUIPVP controlUIPVP = null!;
    public ControlUIReadyFight controlUIReadyFight = null!;

    protected override void OnWake()
    {
        var template = ModeManager.Instance.CurrentModePlay switch { TypeMode.PVPMode => arenaMode, TypeMode.Ladder => ladderMode, _ => null };
        if (template?.CopyAsleep().Get<ManagerPVPMode>() is not { } mode) return;
        (mode.controlUI, mode.inputControlUI, mode.controlUIPVP, mode.controlUIReadyFight) = (uiModeBase, inputControlUI, controlUIPVP, controlUIReadyFight);
        Object.Add(mode.Object);
    }
}
