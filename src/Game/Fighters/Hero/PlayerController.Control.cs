namespace Tavro.Fighters;

/// <summary>What the hero does in each frame and each physics step: it runs, jumps, strikes, dashes and lands.</summary>
public partial class PlayerController
{
    const float FootRadius = .1f;

    /// <summary>How far inside a gate it is put back.</summary>
    const float GateMargin = 1;

    /// <summary>While it strikes it comes no nearer to an opponent than this, so that both stay to be seen.</summary>
    const float Elbowroom = 1;

    /// <summary>Who stands between these two is about to slip out of the weapon's reach, and it steps after him as it strikes.</summary>
    const float Reach = 1.2f, StepReach = 2.2f;

    /// <summary>How much faster he goes through what still keeps him from a dash. Whirling and charging go on for longest.</summary>
    const float Haste = 2.5f, HasteInLoop = 4;

    /// <summary>A dash takes what lies within this radius of his middle.</summary>
    const float DashGrasp = .8f;

    readonly List<Collider> ahead = [];
    int groundMask, pickupMask;
    bool isControlSuspended;

    bool IsReversed => buffController.buffStuning is { isEffecting: true };

    // ---- skills that take the reins ----

    public void SuspendControl() => (isControlSuspended, isControl) = (isControl, false);

    /// <summary>Not if the battle has ended meanwhile.</summary>
    public void ResumeControl() => (isControl, isControlSuspended) = (isControl || isControlSuspended, false);

    // ---- each frame ----

    public override void UpdateCharacter(float deltaTime)
    {
        if (!isPlaying || isDead || deltaTime <= 0) return;
        inputHandler.Listen();
        // Also without control: a whirl must not outlast the battle.
        if (isSkillLoop) skillController.UpdateSkill();
        if (!isControl || isOutOfGate || isStun || isFreeze) return;

        autoController.Update(deltaTime);
        if (inputHandler.WantsDash)
        {
            playerSpine.LetGoOnceStruck();
            Hurry();
        }
        else if (inputHandler.WalksOff && IsTurnLocked) playerSpine.LetGoOnceStruck();
        var axis = inputHandler.MoveInput;
        if (isSkill)
        {
            if (isSkillLoop) inputHandler.skillMove.Execute(axis);
            return;
        }
        if (inputHandler.isDash)
        {
            GatherOnTheWay();
            CheckDashGate();
            return;
        }
        var way = IsReversed ? -MathF.Sign(axis) : MathF.Sign(axis);
        // A skill that waited for the end of a blow goes where the player points by now, a dash where he pointed then.
        if (!isAttack && !TutorialUiManager.Instance.HoldsHero) FlipCharacter(inputHandler.Aim);
        inputHandler.Update(deltaTime);
        if (grounded) ActOnGround(way);
        else ActInAir();
        if (isAttack || jumped || MoveDir.X != 0) playerSpine.EndGesture();
        Move(deltaTime);
        JumpMove(deltaTime);
    }

    /// <summary>The seconds by which his blow or skill gets ahead in this frame: all of its hits land, only sooner.</summary>
    public float HurriesBy =>
        isControl && isAttack && !inputHandler.isDash && inputHandler.WantsDash ? Clock.Delta * ((isSkillLoop ? HasteInLoop : Haste) - 1) : 0;

    void Hurry()
    {
        if (HurriesBy is not (> 0 and var seconds)) return;
        if (isSkillLoop) skillController.Hurry(seconds);
        // Frame by frame, since a shot leaves from where its muzzle was seen last.
        for (; seconds > 0; seconds -= Clock.Delta)
        {
            skeletonAnimation.Advance(Math.Min(seconds, Clock.Delta));
            foreach (var follower in Object.GetAll<BoneFollower>()) follower.Follow();
        }
    }

    void ActOnGround(int way)
    {
        if (inputHandler.IsAttack) inputHandler.attack.Execute();
        else if (inputHandler.IsJump) inputHandler.jump.Execute();
        if (inAir) return;
        inputHandler.normalMove.Execute(way == 0 && StepsIn ? flipChar ? -1 : 1 : way);
        if (MoveDir.X == 0) return;
        if (MayTurn && !IsTurnLocked) FlipPlayer(MoveDir.X < 0);
        else if (MoveDir.X < 0 != flipChar) MoveDir.X = 0;
        if (isAttack && !inputHandler.isDash && IsOpponentWithin(Elbowroom)) MoveDir.X = 0;
    }

    /// <summary>It keeps the speed with which it left the ground, along whichever way it faces.</summary>
    void ActInAir()
    {
        if (inputHandler.IsAttack) inputHandler.jumpAttack.Execute();
        else if (MayTurn) FlipCharacter(MathF.Sign(inputHandler.MoveInput));
    }

    /// <summary>In a blow that does not turn him.</summary>
    public bool IsTurnLocked => animLockFlip.Contains(playerSpine.CurrentAttack);

    bool MayTurn => !isSkill && !inputHandler.isDash;

    /// <summary>Where a player points for the hero to face as he does.</summary>
    public int Way => flipChar != IsReversed ? -1 : 1;

    /// <param name="way">Where the player points.</param>
    void FlipCharacter(int way)
    {
        if (isJumpAttackLand || isSkill || way == 0) return;
        FlipPlayer(way < 0 != IsReversed);
        inputHandler.HasTurned(way);
    }

    void JumpMove(float deltaTime)
    {
        if (jumped && isJumpAttackLand && isAttack && MoveDir.X != 0) Object.MoveAlong(Math.Abs(stat.moveSpeed.GetFinal() * deltaTime));
    }

    bool StepsIn => isAttack && !isSkill && !inputHandler.isDash && typeAttack == TypeAttack.Slash && !IsOpponentWithin(Reach) && IsOpponentWithin(StepReach);

    bool IsOpponentWithin(float way, bool isBehind = false)
    {
        var half = way / 2;
        Physics.Current.InCircle(Object.ToWorld(new Vector2(isBehind ? -half : half, half)), half, Layers.All, ahead);
        foreach (var other in ahead)
            if (other.Get<BaseCharacterController>() is { isDead: false } fighter && fighter != this
                && fighter.positionX < positionX == (flipChar != isBehind))
                return true;
        return false;
    }

    /// <summary>Whoever dashes through somebody means to strike on, and not the air behind him.</summary>
    void TurnToWhomHePassed()
    {
        if (isEnemy || autoController.IsAuto || inputHandler.MoveInput != 0 || IsOpponentWithin(StepReach)) return;
        if (!IsOpponentWithin(StepReach, isBehind: true)) return;
        inputHandler.HasTurned(Way); // What brought him here shall not turn him away again.
        FlipPlayer(!flipChar);
    }

    /// <param name="isFlip">To the left.</param>
    public void FlipPlayer(bool isFlip)
    {
        if (flipChar == isFlip) return;
        flipChar = isFlip;
        Object.LocalRotation = isFlip ? Rotation.HalfTurn : Rotation.None;
        onFlipPlayer?.Invoke(isFlip);
    }

    // ---- each physics step ----

    public void FixedUpdateCharacter(long time)
    {
        if (!isPlaying) return;
        var foot = checkGround.Position;
        // In the step after a jump the feet are still at the ground, but on their way.
        grounded = rigitBody.Velocity.Y <= 0 && Physics.Current.InCircle(new Vector2(foot.X, foot.Y), FootRadius, groundMask) is not null;
        if (!grounded) inAir = true;
        // Who wins in mid-air has lost control, and still has to land.
        else if (isControl || inAir && !isDead && skeletonAnimation.On(PlayerSpineController.DashTrack) is null) AfterFixedUpdate();
    }

    void AfterFixedUpdate()
    {
        if (!isJumpLanded) (isJumpLanded, reduceDamage) = (true, 1);
        if (!isAttack && rigitBody.Velocity.X != 0) rigitBody.Velocity = Vector2.Zero;
        if (inAir) Land();
    }

    void Land()
    {
        inAir = jumped = false;
        var slams = isJumpAttackLand && a_jumpAttackLand != "";
        isAttack = slams || isSkill || inputHandler.isDash;
        if (!isStun) playerSpine.EndAnimJump();
        if (!isAttack) playerSpine.EndAirBlow();
        if (isJumpAttackLand) inputHandler.isLastAttack = true;
        if (!slams) return;
        spineController.SetAnimation(PlayerSpineController.AttackTrack, a_jumpAttackLand, false);
        (a_jumpAttackLand, reduceDamage) = ("", playerSpine.GetAnimJumpAttack().slamReduce);
    }

    /// <summary>It dashes away in place of falling on somebody.</summary>
    public void GiveUpSlam()
    {
        if (!isJumpAttackLand) return;
        isJumpAttackLand = false;
        SetSpeed(SpeedType.DefaultSpeed);
        spineController.ClearTrack(PlayerSpineController.AttackTrack);
        FlipCharacter(inputHandler.Aim);
    }

    /// <summary>At the end of an attack: if it was a slam, the jump is over.</summary>
    public void CheckLastAttack()
    {
        if (!inputHandler.isLastAttack) return;
        inputHandler.isLastAttack = isJumpAttackLand = false;
        SetSpeed(SpeedType.DefaultSpeed);
        EndJumpLand();
    }

    public void EndJumpLand()
    {
        // A trap may have thrown it up again meanwhile.
        if (!grounded) return;
        (isJumpLanded, jumped) = (true, false);
        rigitBody.Velocity = MoveDir = Vector2.Zero;
        playerSound.PlayLand();
        UpdateAnimJumpAfterFixedUpdate();
    }

    public void UpdateAnimJumpAfterFixedUpdate()
    {
        if (!grounded) playerSpine.MiddleAnimJump();
        else if (isControl && inputHandler.MoveInput != 0) spineController.Run();
        else spineController.Idle();
    }

    /// <summary>A trap throws it up; only the height counts.</summary>
    public void AddThrowPlayer(Vector2 addPos)
    {
        if (!isSkill) rigitBody.Velocity = rigitBody.Velocity with { Y = Math.Max(rigitBody.Velocity.Y, 0) + addPos.Y };
    }

    // ---- the dash and the gates ----

    static int SideOfGates(float x) => ManagerStateCamera.Instance?.IsOutOfGate(x) ?? 0;

    void GatherOnTheWay()
    {
        Physics.Current.InCircle(transformPosAnim.Position.AsVector2() + Vector2.UnitY * DashGrasp, DashGrasp, pickupMask, ahead);
        foreach (var thing in ahead)
            if (thing.Get<Pickup>() is { } found and not BonusInGame { isTrap: true })
                found.MeetDash(this);
    }

    void CheckDashGate()
    {
        if (SideOfGates(transformPosAnim.Position.X) is not (not 0 and var side)) return;
        EndDash();
        UpdatePosIfOutOfGate(side);
    }

    public void EndDash()
    {
        inputHandler.isDash = isAttack = false;
        StayClear(DashClearance);
        rootCollider.Active = false;
        statPlayer.doubleDash.SetDoubleDash();
        LeaveDash();
        TurnToWhomHePassed();
    }

    /// <summary>The object comes to where the figure is seen, and the camera goes with the object again.</summary>
    void LeaveDash()
    {
        skeletonAnimation.Arrive();
        transformPosAnim.Position = Position;
        spineController.ClearTrack(PlayerSpineController.DashTrack);
        dashTrail?.Emitting = false;
        ManagerStateCamera.Instance?.SetPlayerTarget();
    }

    void UpdatePosIfOutOfGate(int result)
    {
        if (result != 0) Position = Position with { X = result > 0 ? AIBase.rightBox - GateMargin : AIBase.leftBox + GateMargin };
    }

    /// <summary>In the next frame, settles its place between the gates.</summary>
    public void CheckOutOfGate() => StartRoutine(CheckGateNextFrame());

    IEnumerator<Wait> CheckGateNextFrame()
    {
        yield return Wait.Frame;
        if (isPlaying) CheckGate();
    }

    public void CheckGate()
    {
        isOutOfGate = false;
        if (isDead) return;
        ManagerStateCamera.Instance?.SetPlayerTarget();
        skeletonAnimation.Arrive();
        UpdatePosIfOutOfGate(SideOfGates(positionX));
        inputHandler.Reset();
        MoveDir.X = 0;
        if (!isStun) UpdateAnimJumpAfterFixedUpdate();
    }

    void ClearDash()
    {
        if (inputHandler.isDash)
        {
            LeaveDash();
            UpdatePosIfOutOfGate(SideOfGates(positionX));
        }
        spineController.ClearTracks();
    }
}
