namespace Tavro.Enemies;

/// <summary>Flutters: its object drifts this way and that, on top of whatever else moves it.</summary>
public sealed class BatController : Component
{
    /// <summary>What has drifted past one of these comes in again at the other. Without them it drifts freely.</summary>
    public SceneObject? pointL, pointR;

    /// <summary>Each is the least and the most.</summary>
    public Vector2 deltaVelocityX, deltaVelocityY, deltaTimeRandom;

    [Live] public Vector2 velocity;

    EnemyController? enemy;
    float secondsLeft;

    protected override void OnWake() => enemy = Get<EnemyController>();

    protected override void OnEnabled() => secondsLeft = 0;

    protected override void OnFrame()
    {
        if (enemy is { isDead: true } or { isAttack: true }) return; // It would drift out of its own blow.
        if ((secondsLeft -= Clock.Delta) <= 0) Veer();
        Position += new Vector3(velocity * Clock.Delta, 0);
    }

    void Veer()
    {
        (velocity, secondsLeft) = (new Vector2(Draw(deltaVelocityX), Draw(deltaVelocityY)), Draw(deltaTimeRandom));
        if (pointL is null || pointR is null) return;
        if (velocity.X > 0 && Position.X > pointR.Position.X) Position = pointL.Position;
        else if (velocity.X < 0 && Position.X < pointL.Position.X) Position = pointR.Position;
    }

    static float Draw(Vector2 range) => RandNumber.Random(range.X, range.Y);
}
