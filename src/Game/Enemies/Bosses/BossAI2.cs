namespace Tavro.Enemies;

/// <summary>A boss that follows its patterns on foot or on the wing.</summary>
public sealed class BossAI2 : BossAI0
{
    public BossAI2() => speed = 2;

    protected override float maxDirTar => .2f;

    protected override void BackOffLow() => MoveFarPlayerXY();
}
