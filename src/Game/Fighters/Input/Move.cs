/*
 * Turns a horizontal wish into a hero's movement, by one path for ordinary walking and another for
 * a looping skill. Execute(float) stores the wish and ends in DoMove; the normal path hands it on
 * unchanged, the skill path keeps only its sign. The two GetInstance methods choose the variant by
 * the hero's class, and InputHandler creates one of each for its hero.
 */
namespace Tavro.Fighters;

public abstract class Move(PlayerController hero, InputHandler handler) : PlayerAction(hero, handler)
{
    protected float speed;

    /// <summary>
    /// The speed is stored first because DoMove takes no argument; the plain Execute alone would
    /// repeat the speed given last.
    /// </summary>
    public void Execute(float speed)
    {
        this.speed = speed;
        Execute();
    }

    public override void Execute() => DoMove();

    protected abstract void DoMove();

    /// <summary>A tutorial does not allow stopping: the last movement stays in force.</summary>
    protected static bool MayGo(float x) =>
        Tutorial.HoldsHero ? x != 0 && IsAllowed(x > 0 ? InputHandler.MoveRight : InputHandler.MoveLeft) : x != 0 || !TutorialFirstGameGameplay.LeadsHero;
}

public abstract class NormalMove(PlayerController hero, InputHandler handler) : Move(hero, handler)
{
    public static NormalMove GetInstance(PlayerController control, InputHandler input) => control switch
    {
        GunnerController gunner => new GunnerNormalMove(gunner, input),
        ArcherController archer => new ArcherNormalMove(archer, input),
        _ => new DefaultNormalMove(control, input),
    };

    protected override void DoMove() => MovePlayer(speed);

    protected abstract void MovePlayer(float x);
}

public class DefaultNormalMove(PlayerController hero, InputHandler handler) : NormalMove(hero, handler)
{
    protected override void MovePlayer(float x)
    {
        if (MayGo(x)) control.MoveHorizontal(x);
    }
}

/// <summary>Moving while a skill loops.</summary>
public abstract class SkillMove(PlayerController hero, InputHandler handler) : Move(hero, handler)
{
    const float Pace = 2;

    public static SkillMove GetInstance(PlayerController control, InputHandler input) => control switch
    {
        GunnerController gunner => new GunnerSkillMove(gunner, input),
        ArcherController archer => new ArcherSkillMove(archer, input),
        _ => new SlashSkillMove(control, input),
    };

    protected override void DoMove()
    {
        if (!MayGo(speed)) return;
        // Zero has no side, so he keeps facing as he did.
        if (speed != 0) control.FlipPlayer(speed < 0);
        MovePlayer(MathF.Sign(speed) * Pace);
    }

    protected abstract void MovePlayer(float x);

    /// <summary>A frame of walking on its own legs, at this share of its speed.</summary>
    protected void Walk(float x, float share)
    {
        // Dividing by Pace leaves only the sign, and Abs drops that too, as DoMove has already
        // turned him. At x -2, share .5, speed 4 and a frame of .02 seconds he goes .04.
        var way = Math.Abs(x / Pace * share * control.stat.moveSpeed.GetFinal() * control.Clock.Delta);
        control.Object.MoveAlong(way);
        if (way == 0) control.spineController.Idle();
        else control.spineController.Run();
    }
}
