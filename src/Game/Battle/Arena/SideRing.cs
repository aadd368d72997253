namespace Tavro.Battle;

/// <summary>Lies on the ground under a fighter, in the colour of its side: two heroes of one kind may look the same.</summary>
public sealed class SideRing : Component
{
    public bool isEnemy;

    protected override void OnLateFrame()
    {
        if (ManagerModeBase.Instance is not ManagerPVPMode mode) return;
        if (mode.isGameFinished) Object.Active = false;
        else Position = Position with { X = (isEnemy ? mode.eController! : mode.mController).transformPosAnim.Position.X };
    }
}
