namespace Tavro.Enemies;

/// <summary>
/// How an enemy moves. Its AI asks anew in every frame, in <see cref="BaseCharacterController.MoveDir"/>: below zero is forward, above
/// zero backward, and beyond 1 it runs.
/// </summary>
public partial class EnemyController
{
    const float Standing = .01f, Walking = 1;
    const float DeepestBelowGround = 1;
    const float SlowestGait = .3f, FastestGait = 2.2f;
    const float ElbowRoom = .5f, Tolerance = .8f, AsideEffort = .3f;

    public string a_walk = "walk";

    /// <summary>Standing, it is as drawn and does not play <see cref="BaseCharacterController.a_idle"/>.</summary>
    public bool clearStateWhenIdle;

    /// <summary>It attacks and shoots the way that it stands, until its AI turns it.</summary>
    [Live] public bool keepsFacing;

    /// <summary>The ground speed that the present gait is made for.</summary>
    float gaitSpeed;

    void ForgetMoves()
    {
        (MoveDir, tempMove, speedEffect, typeMoveChar, keepsFacing) = (Vector2.Zero, 0, 1, TypeMove.Idle, false);
        FlipAsDefault();
    }

    public override void UpdateCharacter(float deltaTime)
    {
        if (isDead || stat is null) return;
        StopAtGate();
        if (isFall || isStun) return;
        if (isAttack) skeletonAnimation.Arrive();
        if (IsFree) StepAside();
        var speed = stat.moveSpeed.GetFinal();
        var effort = Math.Max(Math.Abs(MoveDir.X), isFly ? Math.Abs(MoveDir.Y) : 0);
        if (effort <= Standing) Stand();
        else Stride(effort, speed * speedEffect, deltaTime);
        MoveDir.X *= speed * deltaTime * speedEffect;
        if (isFly) MoveDir.Y *= speed * deltaTime;
        if (MoveDir != Vector2.Zero) Object.MoveAlong(-MoveDir.X, MoveDir.Y);
        var ground = ManagerMapBase.Instance.posStartPlayer.Position.Y;
        if (positionY < ground - DeepestBelowGround) Position = Position with { Y = ground };
    }

    bool IsFree => CanHurt && !isAttack && !isFly && !isBoss && skeletonAnimation.On(trackIndexAttack) is not { Played: false };

    /// <summary>Whoever fights side by side keeps a little distance, or two would be taken for one.</summary>
    void StepAside()
    {
        var (way, isEarlier) = (0f, false);
        // Whoever stands in a row would else take a step to one side and the next one back, without end.
        var room = typeMoveChar == TypeMove.None ? ElbowRoom * Tolerance : ElbowRoom;
        foreach (var other in ManagerModeBase.Instance.listEnemies)
        {
            isEarlier |= other == this;
            if (other == this || other is EnemyController { isFly: true } or EnemyController { isBoss: true }) continue;
            var gap = positionX - other.positionX;
            if (Math.Abs(gap) < room) way += gap != 0 ? Math.Sign(gap) : isEarlier ? -1 : 1;
        }
        if (way != 0 && !EnemyAIMain.IsAtGate(positionX, way < 0)) MoveDir.X -= Math.Clamp(way, -1, 1) * (flipChar ? -1 : 1) * AsideEffort;
    }

    void Stand()
    {
        (typeMoveChar, MoveDir.X) = (TypeMove.None, 0);
        if (clearStateWhenIdle) skeletonAnimation.Clear(EnemyTrack.Gait);
        else Gait(a_idle);
    }

    /// <summary>The feet keep pace with the ground, and go backwards when it does.</summary>
    void Stride(float effort, float speed, float deltaTime)
    {
        typeMoveChar = effort > Walking ? TypeMove.Run : TypeMove.Walk;
        if (Gait(typeMoveChar == TypeMove.Run ? a_run : a_walk) is not { } gait || gaitSpeed <= 0 || isFly) return;
        var pace = Math.Clamp(effort * speed / (gaitSpeed * Object.LocalScale.X), SlowestGait, FastestGait);
        gait.Pace = MoveDir.X < 0 ? pace : 0;
        if (MoveDir.X > 0) gait.Time = (gait.Time - pace * deltaTime + gait.Length) % gait.Length;
    }

    Playing? Gait(string animation)
    {
        if (animation == "") return null;
        if (skeletonAnimation.On(EnemyTrack.Gait) is { } playing && playing.Name == animation) return playing;
        gaitSpeed = skeletonAnimation.SpeedOf(animation);
        return skeletonAnimation.Play(EnemyTrack.Gait, animation, true);
    }

    // ---- facing; flipChar is true while it faces left ----

    /// <summary>Faces right, unless it is down.</summary>
    public void FlipEnemy() => Turn(toTheLeft: false);

    /// <summary>Faces left, unless it is down.</summary>
    public void FlipCharacterAsDefault() => Turn(toTheLeft: true);

    /// <summary>Where it stands exactly at that place it stays as it is.</summary>
    public void Face(float x)
    {
        if (x != positionX && !keepsFacing) Turn(x < positionX);
    }

    public void Flip() => (Object.Rotation, flipChar) = (Rotation.None, false);

    public void FlipAsDefault() => (Object.Rotation, flipChar) = (Rotation.HalfTurn, true);

    void Turn(bool toTheLeft)
    {
        if (isFall || toTheLeft == flipChar) return;
        if (delayFlip) RestartRoutine(nameof(TurnLater), TurnLater(toTheLeft));
        else TurnNow(toTheLeft);
    }

    IEnumerator<Wait> TurnLater(bool toTheLeft)
    {
        yield return Wait.FrameEnd;
        TurnNow(toTheLeft);
    }

    void TurnNow(bool toTheLeft)
    {
        if (toTheLeft) FlipAsDefault();
        else Flip();
    }
}
