namespace Tavro.Enemies;

/// <summary>The moves that an AI can ask of its enemy for one frame.</summary>
public abstract partial class EnemyAIMain
{
    protected const float Run = 1.2f;

    const float Walk = .5f;

    protected const float Climb = 1;

    protected float X => controller.positionX;
    protected float Y => controller.positionY;
    protected float TargetX => target!.Position.X;

    float ClimbToFlyHeight => Y < flyHeight ? Climb : 0;

    public virtual void LookToPlayer() => controller.Face(TargetX < X ? float.MinValue : float.MaxValue);

    public virtual void RunToTheLeft() => Go(float.MinValue, Run);

    public virtual void RunToTheRight() => Go(float.MaxValue, Run);

    public virtual void RunToPlayer() => Go(TargetX, Run);

    public virtual void RunToPlayer(float value) => Go(TargetX, value);

    public virtual void MoveToPlayer() => Go(TargetX, Walk);

    /// <summary>A flyer comes down to the hero.</summary>
    public virtual void MoveToPlayerXY(bool isInRange) => Fly(TargetX, isInRange ? 0 : Walk, target!.Position.Y < Y ? -Walk : 0);

    public virtual void MoveToPlayerXYFly() => Fly(TargetX, Walk, ClimbToFlyHeight);

    /// <summary>Goes on with a dive.</summary>
    public virtual void MoveToPosNorm() => controller.MoveToPos(posToMove.X, -posToMove.Y);

    public virtual void MoveToPos() => Go(posToMove.X, Walk);

    public virtual void MoveToPosXY() => FlyToPoint(Walk, Walk);

    public virtual void MoveToPosBack() => Go(Opposite(posToMove.X), -Walk);

    public virtual void MoveToPosBackXY() => FlyToPoint(-Walk, Climb);

    public virtual void MoveFarPlayer()
    {
        controller.Face(Opposite(TargetX));
        controller.MoveHorizontal(-Run);
    }

    public virtual void MoveFarPlayerXY()
    {
        controller.Face(Opposite(TargetX));
        controller.MoveToPos(-Run, ClimbToFlyHeight);
    }

    float Opposite(float x) => X + (X - x);

    /// <summary>Faces a place and goes ahead, or with less than zero backwards.</summary>
    protected void Go(float x, float effort)
    {
        if (x == X) return;
        controller.Face(x);
        controller.MoveHorizontal(-effort);
    }

    void Fly(float x, float effort, float lift)
    {
        if (x == X) return;
        controller.Face(x);
        controller.MoveToPos(-effort, lift);
    }

    /// <summary>Right under its point it only climbs, or it would turn round in every frame.</summary>
    void FlyToPoint(float effort, float climb)
    {
        var lift = Y <= posToMove.Y ? climb : 0;
        if (Math.Abs(posToMove.X - X) < Close) controller.MoveToPos(0, lift);
        else Fly(effort > 0 ? posToMove.X : Opposite(posToMove.X), effort, lift);
    }
}
