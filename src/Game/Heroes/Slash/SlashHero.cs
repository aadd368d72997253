/*
 * Gives these heroes component types of their own, of which only the movement adds code to its
 * base.
 */
namespace Tavro.Heroes;

public sealed class SlashSkillMove(PlayerController hero, InputHandler handler) : SkillMove(hero, handler)
{
    /// <summary>
    /// Drops the sign of x: at speed 5 and a Delta of 0.02, both -1 and 1 give 0.1.
    /// </summary>
    protected override void MovePlayer(float x) => control.Object.MoveAlong(Math.Abs(x * control.stat.moveSpeed.GetFinal() * control.Clock.Delta));
}

public sealed class SlashSpineController(PlayerController hero, ISpineModel? model, ISpineView view) : PlayerSpineController(hero, model, view);

public sealed class SlashSoundController : PlayerSoundController;

public sealed class SlashSpineView : PlayerSpineView;
