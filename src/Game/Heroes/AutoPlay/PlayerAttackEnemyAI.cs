using Tavro.AI;

namespace Tavro.Heroes;

/// <summary>Auto-play against enemies. With nobody to fight it goes on to the right.</summary>
public class PlayerAttackEnemyAI : PlayerAI
{
    /// <summary>Seconds without a blow after which it looks for a better target.</summary>
    const float Patience = 3;

    /// <summary>The room that it needs to get past a target at a gate.</summary>
    const float RoomAtGate = 3;

    /// <summary>Every weapon reaches a switch from here.</summary>
    const float ReachOfSwitch = 1.4f;

    const int CallsBeforeGoingOn = 14;

    int countFindEnemy;

    public PlayerAttackEnemyAI(PlayerController pController) : base(pController) => stateController = new AIStateController(this, pController.startStatePVE!);

    public EnemyController? EController => eController as EnemyController;

    public override void UpdateAI(float time)
    {
        // Who has won stays to cheer.
        if (IsMute || ManagerModeBase.Instance.IsCleared) return;
        if (NeedFindEnemy || timeCheckEnemy > Patience)
        {
            timeCheckEnemy = 0;
            FindEnemy();
            if (!HasOpponents && ManagerModeBase.Instance.Switch is { } lever) GoAndStrike(lever.Position.X);
            else MoveToRightGate();
            return;
        }
        if (WastesItsBlows) FindEnemy();
        timeCheckEnemy += time;
        UpdateRuning();
        UpdateJumping();
        ResetCountFindEnemy();
        stateController.UpdateAI();
    }

    /// <summary>Comes into reach of the target, and strikes.</summary>
    public void MoveAttack()
    {
        var distance = GetDistance(TargetX);
        if (distance > rangeAttack) RunToEnemy();
        else if (distance < innerRangeAttack) BackOff();
        else if (EController is { isFly: true }) JumpMoveAttack(true);
        else Attack();
    }

    /// <summary>Or the time of auto-play, which was paid for, would run while the hero stands about.</summary>
    void GoAndStrike(float x)
    {
        if (GetDistance(x) > ReachOfSwitch)
        {
            RunToPosition(x);
            return;
        }
        LookToPosition(x);
        isAttack = true;
    }

    /// <summary>Pinned at a gate it runs past the target, since running away is refused there.</summary>
    void BackOff()
    {
        var room = innerRangeAttack + RoomAtGate;
        if (TargetX > mController.positionX && Math.Abs(TargetX - leftBox) < room) RunRight();
        if (TargetX < mController.positionX && Math.Abs(TargetX - rightBox) < room) RunLeft();
        RunFarEnemy();
    }

    public void ResetCountFindEnemy() => countFindEnemy = 0;

    public void MoveRightToFindEnemy()
    {
        if (NeedFindEnemy && countFindEnemy++ >= CallsBeforeGoingOn) MoveToRightGate();
    }
}

public sealed class ShooterAttackEnemyAI(PlayerController pController) : PlayerAttackEnemyAI(pController);

public sealed class SlashAttackEnemyAI(PlayerController pController) : PlayerAttackEnemyAI(pController);
