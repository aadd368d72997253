namespace Tavro.Enemies;

/// <summary>Lies along the way that its enemy's straight shot would go now.</summary>
public sealed class AimLine : MonsterHabit
{
    protected override void OnLateFrame()
    {
        if (controller.targetTransform is { } target)
            Object.Rotation = Rotation.Towards(ArrowController.StraightWay(Position, target.Position).AsVector2());
    }
}
