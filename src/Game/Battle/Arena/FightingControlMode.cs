namespace Tavro.Battle;

/// <summary>Arena and ladder share a scene, in which both modes lie asleep. This stands last in it, and wakes the one that is being played.</summary>
public sealed class FightingControlMode : Component
{
    public ManagerPVPMode? arenaMode, ladderMode;

    protected override void OnWake()
    {
        var mode = ModeManager.Instance.CurrentModePlay switch { TypeMode.PVPMode => arenaMode, TypeMode.Ladder => ladderMode, _ => null };
        mode?.Object.Active = true;
    }
}
