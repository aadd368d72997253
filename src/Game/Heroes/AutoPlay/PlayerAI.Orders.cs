namespace Tavro.Heroes;

/// <summary>What it can ask for. To run is to run; to move is to dash where it can.</summary>
public abstract partial class PlayerAI
{
    /// <summary>So near is arrived: at a place, and in the middle of the field.</summary>
    const float Arrived = .5f, InMiddle = 1;

    /// <summary>How near the target has to be for a skill that only reaches those around, and for the whirl.</summary>
    const float Close = 2, Closest = 1;

    /// <summary>In frames: the run-up to a jump, and from the jump to its blow.</summary>
    const int RunUp = 15, JumpToBlow = 10;

    bool isRuning, isJumping;
    int countRun, countJump;

    // ---- running ----

    public void Run(bool isLeft) => (moveInput, isRuning) = (isLeft ? -1 : 1, true);

    public void RunLeft()
    {
        if (!HitBoxLeft || !HasOpponents) Run(isLeft: true);
    }

    public void RunRight()
    {
        if (!HitBoxRight || !HasOpponents) Run(isLeft: false);
    }

    void RunTowards(bool left)
    {
        if (left) RunLeft();
        else RunRight();
    }

    public void RunToPosition(float x)
    {
        if (GetDistance(x) >= Arrived) RunTowards(x < mController.positionX);
    }

    public override void RunToEnemy() => RunToPosition(TargetX);

    public void RunFarEnemy() => RunTowards(mController.positionX <= TargetX);

    public void RunToMiddle()
    {
        if (GetDistance(MiddleBox) > InMiddle) RunToPosition(MiddleBox);
    }

    public void RunToLeftGate() => RunToGate(left: true);

    public void RunToRightGate() => RunToGate(left: false);

    void RunToGate(bool left)
    {
        if (HasOpponents) RunToPosition(left ? leftBox : rightBox);
        else Run(left);
    }

    public void RunToBonusItem()
    {
        if (itemBonus is { } item) RunToPosition(item.Position.X);
    }

    // ---- moving ----

    public virtual void MoveToPosition(float x)
    {
        if (!CanDash)
        {
            RunToPosition(x);
            return;
        }
        LookToPosition(x);
        Dash();
    }

    public override void MoveToEnemy() => MoveToPosition(TargetX);

    public override void MoveFarEnemy()
    {
        if (!CanDash)
        {
            RunFarEnemy();
            return;
        }
        LookToPosition(HitBoxLeft ? rightBox : leftBox);
        Dash();
    }

    public void MoveToLeftGate() => MoveToGate(left: true);

    /// <summary>Behind the trick door the way goes on at the switch, which is the player's to strike.</summary>
    public void MoveToRightGate()
    {
        if (HasOpponents || ModeManager.Instance.CurrentModePlay != TypeMode.TrickMode) MoveToGate(left: false);
    }

    void MoveToGate(bool left)
    {
        if (HasOpponents) MoveToPosition(left ? leftBox : rightBox);
        else if (!CanDash) Run(left);
        else
        {
            LookFarPosition(left ? rightBox : leftBox);
            Dash();
        }
    }

    public void MoveToBonusItem()
    {
        if (HasBonusItem) MoveToPosition(itemBonus!.Position.X);
    }

    public void EatBonus()
    {
        if (itemBonus is not { } item) return;
        if (GetDistance(TargetX) <= Close) RunToPosition(item.Position.X);
        else MoveToPosition(item.Position.X);
    }

    // ---- fighting ----

    public void Attack()
    {
        LookToEnemy();
        (isAttack, timeCheckEnemy) = (true, 0);
    }

    public void Jump()
    {
        if (CanJump) (isJump, isJumping, countJump) = (true, true, 0);
    }

    public void JumpMoveAttack(bool isFollowEnemy)
    {
        if (isFollowEnemy) RunToEnemy();
        else RunFarEnemy();
        if (countRun > RunUp) Jump();
    }

    public void Dash() => skillInput = InputHandler.DashInput;

    public void Skill(int index) => skillInput = index;

    /// <summary>Casts the skill that <see cref="CanUseSkill()"/> found, each in the way that suits it.</summary>
    public void UseSkill()
    {
        var slot = SkillIndexCanUse;
        if (slot < 0 || slot >= numSkills) return;
        if (slot == SkillController.UltimateSlot)
        {
            CastWithin(Close, slot, aims: false);
            return;
        }
        timeCheckEnemy = 0;
        switch (mController.skillController.GetSkill(slot)!.SkillId)
        {
            case 4 or 10 or 21 or 22 or 24 or 46: CastWithin(float.MaxValue, slot, aims: false); break;
            case 11 or 23 or 29 or 30 or 36 or 37: CastWithin(float.MaxValue, slot, aims: true); break;
            case 1 or 25 or 31 or 32 or 38 or 39 or 44: CastWithin(Close, slot, aims: false); break;
            case 28 or 35 or 42 or 43 or 45: CastWithin(Close, slot, aims: true); break;
            case 5 when GetDistance(TargetX) is > Closest and <= Close: RunToEnemy(); break;
            case 5: CastWithin(Closest, slot, aims: false); break;
        }
    }

    void CastWithin(float reach, int slot, bool aims)
    {
        if (GetDistance(TargetX) > reach)
        {
            MoveToEnemy();
            return;
        }
        if (aims) LookToEnemy();
        Skill(slot);
    }

    // ---- from frame to frame ----

    protected void UpdateRuning() => (countRun, isRuning) = (isRuning ? countRun + 1 : 0, false);

    protected void UpdateJumping()
    {
        if (!isJumping || ++countJump < JumpToBlow) return;
        isJumping = false;
        Attack();
    }
}
