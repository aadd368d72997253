namespace Tavro.Heroes;

public sealed class SlashSkillMove(PlayerController hero, InputHandler handler) : SkillMove(hero, handler)
{
    protected override void MovePlayer(float x) => control.Object.MoveAlong(Math.Abs(x * control.stat.moveSpeed.GetFinal() * control.Clock.Delta));
}

public sealed class SlashSpineController(PlayerController hero, ISpineModel? model, ISpineView view) : PlayerSpineController(hero, model, view)
{
    public override void EndJumpLand(string nameAnim) => CheckEndJumpLand(nameAnim);

    public override void EndDash(string nameAnim) => CheckEndDash(nameAnim);

    public override void PlayAnimDie() => AddAnimDie();

    public override void StartAnimJump() => SetAnimJumpStarting();

    public override void MiddleAnimJump() => SetAnimJumpMiddle();

    public override void EndAnimJump() => SetAnimJumpLanding();

    public override void GetHurt() => SetSpineGetHurt();

    public override void Dash() => SetAnimDash();
}

public sealed class SlashSoundController : PlayerSoundController;

public sealed class SlashSpineView : PlayerSpineView;
