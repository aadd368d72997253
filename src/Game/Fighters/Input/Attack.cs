/*
 * Turns an attack press into a blow, on the ground or in the air. Execute leads to ComboAttack or
 * ComboJumpAttack, which ignore a press while isAttack is set; otherwise Begin marks the blow as
 * running and Play starts its animation, damage share and sound. The combo's state lies outside
 * these classes: the time of the last press and the chosen set in the input handler, the next step
 * in the set itself.
 */
namespace Tavro.Fighters;

/// <summary>What attacks on the ground and in the air have in common.</summary>
public abstract class Blow(PlayerController hero, InputHandler handler) : PlayerAction(hero, handler)
{
    /// <summary>Begins a blow, and answers whether it goes on with the last one's combo.</summary>
    protected bool Begin()
    {
        // Must be read before isCombo is set below, or a first blow would pass for a continued
        // one.
        var goesOn = input.isCombo && Now < input.timeLastAttack + InputHandler.TimeLastCombo;
        // A landing cuts a blow short, and then a press of a moment ago is still good for one on the ground.
        if (control.grounded) input.attackTap.Forget();
        input.isCombo = control.isAttack = true;
        return goesOn;
    }

    protected void Play(string animation, List<SoundClip> sounds, float damageShare)
    {
        // A flinch would hide the blow.
        control.spineController.ClearTrack(PlayerSpineController.HurtTrack);
        control.spineController.SetAnimation(PlayerSpineController.AttackTrack, animation, false);
        control.reduceDamage = damageShare;
        control.actionSound = sounds.Count > 0 ? sounds[0] : null;
        control.soundController.PlayAudioOneShotFile(control.actionSound);
    }
}

public abstract class Attack(PlayerController hero, InputHandler handler) : Blow(hero, handler)
{
    public static Attack GetInstance(PlayerController control, InputHandler input) =>
        control is GunnerController gunner ? new GunnerAttack(gunner, input) : new DefaultAttack(control, input);

    public override void Execute() => NormalAttack();

    protected abstract void NormalAttack();

    protected void ComboAttack(List<AnimAttacks> sets)
    {
        // A press refused here leaves timeLastAttack alone, so it does not prolong the combo.
        if (!IsAllowed(InputHandler.AttackActionName)) return;
        if (!control.isAttack)
        {
            control.SetSpeed(SpeedType.AttackSpeed, control.bonusSpeedAtk);
            if (!Begin()) DrawSet(sets);
            AttackComboAnim(sets);
        }
        // Presses during a running blow count too, so the combo window runs from the last press,
        // not from the last blow.
        input.timeLastAttack = Now;
    }

    void AttackComboAnim(List<AnimAttacks> sets)
    {
        var set = sets[input.indexAnimAttack];
        var step = set.anim[set.index];
        Play(step.name_anim, step.anim_sound, ObjectDataManager.Instance.GetHero(control.id).Blow);
        // With three steps the index goes 0, 1, 2 and back to 0, which draws the set for the next
        // blow, possibly the same one again.
        set.index = (set.index + 1) % set.anim.Count;
        if (set.index == 0) DrawSet(sets);
    }

    void DrawSet(List<AnimAttacks> sets)
    {
        input.indexAnimAttack = RandNumber.Random(0, sets.Count);
        // A combo that lapsed midway leaves its set at a later step.
        sets[input.indexAnimAttack].index = 0;
    }
}

public class DefaultAttack(PlayerController hero, InputHandler handler) : Attack(hero, handler)
{
    protected override void NormalAttack() => ComboAttack(control.playerSpine.GetAnimAttacks());
}

public abstract class JumpAttack(PlayerController hero, InputHandler handler) : Blow(hero, handler)
{
    public static JumpAttack GetInstance(PlayerController control, InputHandler input) =>
        control is GunnerController gunner ? new GunnerJumpAttack(gunner, input) : new DefaultJumpAttack(control, input);

    public override void Execute() => NormalJumpAttack();

    protected abstract void NormalJumpAttack();

    protected void ComboJumpAttack(AnimJumpAttack set)
    {
        // While a slam is pending, isJumpAttackLand holds off a new jump attack even if isAttack
        // is already cleared.
        if (!control.isAttack && !control.isJumpAttackLand)
        {
            Begin();
            AttackJumpCombAnim(set);
        }
        input.timeLastAttack = Now;
    }

    void AttackJumpCombAnim(AnimJumpAttack set)
    {
        // Begin has set isCombo, so a ground blow soon after goes on with set 0, at the step where
        // that set stood.
        input.indexAnimAttack = 0;
        control.SetSpeed(SpeedType.NormalSpeed, set.defaultSpeed);
        Play(set.a_start, set.anim_sound, set.damgeReduce);
        // Mirrored when flipped: (3, -5) becomes (-3, -5). Zero keeps the current velocity.
        if (set.moveWhenAttack != Vector2.Zero) control.rigitBody.Velocity = set.moveWhenAttack * new Vector2(control.flipChar ? -1 : 1, 1);
        control.isJumpAttackLand = set.jumpLand;
        if (!set.jumpLand) return;
        // Queued behind a_start and looped, since the length of the fall is not known.
        control.spineController.AddAnimation(PlayerSpineController.AttackTrack, set.a_middle, true, 0);
        control.a_jumpAttackLand = set.a_landing;
    }
}

public class DefaultJumpAttack(PlayerController hero, InputHandler handler) : JumpAttack(hero, handler)
{
    protected override void NormalJumpAttack() => ComboJumpAttack(control.playerSpine.GetAnimJumpAttack());
}
