/*
 * Carries out a hero's dash, jump and four skills when they are asked for. Each Execute first
 * checks the tutorial and the hero's state, and returns silently if either forbids it. As no
 * result comes back, InputHandler.Update learns from isAttack and the rest left whether a skill or
 * dash has begun, and then forgets the press.
 */
namespace Tavro.Fighters;

public interface IAction
{
    void Execute();
}

/// <summary>Something that a hero can be asked to do. It is asked in every frame of a held button, and refuses while it is not ready.</summary>
public abstract class PlayerAction(PlayerController hero, InputHandler handler) : IAction
{
    protected PlayerController control => hero;
    protected InputHandler input => handler;
    protected double Now => hero.Clock.GameTime;

    protected static TutorialUiManager Tutorial => TutorialUiManager.Instance;

    public abstract void Execute();

    /// <summary>A tutorial allows one action at a time.</summary>
    protected static bool IsAllowed(string actionName) => !Tutorial.HoldsHero || Tutorial.enableActionName == actionName;
}

public sealed class Dash(PlayerController hero, InputHandler handler) : PlayerAction(hero, handler)
{
    public override void Execute()
    {
        // In a tutorial it is not enough that the dash is the allowed action: isShowComplete must
        // be set too.
        if (!IsAllowed(InputHandler.DashActionName) || Tutorial is { HoldsHero: true, isShowComplete: false }) return;
        if (control.isAttack || input.isDash || !input.CanDash) return;
        control.GiveUpSlam();
        var doubleDash = control.statPlayer.doubleDash;
        if (doubleDash.CanDash) control.ShowMoment(StatusMoment.Dodge);
        control.playerSound.PlayDash();
        control.rootCollider.Active = true;
        // Read before timeToDash changes: from then on HasRested is false, and a first dash would
        // pass for a second.
        doubleDash.IsSecond = !input.HasRested;
        input.timeToDash = Now;
        if (!control.isEnemy && !doubleDash.Enable) ManagerModeBase.Instance.SetCoolDownInputDash(input.timeNextDash);
        doubleDash.DisableDash();
        ManagerStateCamera.Instance?.SetTarget(control.transformPosAnim);
        // isAttack bars jumps, skills and another dash, while isDash makes InputHandler.Listen
        // hold presses for the dash's track instead of the attack's.
        input.isDash = control.isAttack = true;
        control.playerSpine.Dash();
        control.dashTrail?.Emitting = true;
    }
}

public sealed class Jump(PlayerController hero, InputHandler handler) : PlayerAction(hero, handler)
{
    const float Velocity = 10;

    public static bool IsPossible(PlayerController hero) => hero is { jumped: false, isAttack: false, inAir: false, grounded: true, isJumpLanded: true };

    public override void Execute()
    {
        if (!IsAllowed(InputHandler.JumpActionName) || !IsPossible(control)) return;
        // The press is used up here, or it could ask for another jump until its patience ran out.
        input.jumpTap.Forget();
        input.isCombo = false;
        (control.jumped, control.isJumpLanded, control.jumpedMove) = (true, false, input.MoveInput != 0);
        control.playerSound.PlayJump();
        control.playerSpine.StartAnimJump();
        control.playerSpine.MiddleAnimJump();
        // Only the upward part is replaced, so a running jump keeps its sideways speed.
        control.rigitBody.Velocity = control.rigitBody.Velocity with { Y = Velocity };
    }
}

public abstract class UseSkill(PlayerController hero, InputHandler handler) : PlayerAction(hero, handler)
{
    /// <summary>
    /// While a tutorial holds the hero no skill runs at all, even one that it names.
    /// </summary>
    public override void Execute()
    {
        if (!Tutorial.HoldsHero && !control.isSkill && !control.isAttack && !control.SlamsYet) RunSkill();
    }

    protected abstract void RunSkill();
}

public sealed class UseSkillFirst(PlayerController hero, InputHandler handler) : UseSkill(hero, handler)
{
    protected override void RunSkill() => control.skillController.UseSkillIndex(0);
}

public sealed class UseSkillSecond(PlayerController hero, InputHandler handler) : UseSkill(hero, handler)
{
    protected override void RunSkill() => control.skillController.UseSkillIndex(1);
}

public sealed class UseSkillThird(PlayerController hero, InputHandler handler) : UseSkill(hero, handler)
{
    protected override void RunSkill() => control.skillController.UseSkillIndex(2);
}

public sealed class UseSkillFourth(PlayerController hero, InputHandler handler) : UseSkill(hero, handler)
{
    /// <summary>
    /// The last slot has its own call instead of an index.
    /// </summary>
    protected override void RunSkill() => control.skillController.UseUltiSkill();
}
