namespace Tavro.Fighters;

/// <summary>A hero's animations. Its control hangs on their ends: they close an attack, a dash, a jump and the entrance.</summary>
public abstract class PlayerSpineController(PlayerController hero, ISpineModel? model, ISpineView view) : SpineController(hero, model, view)
{
    public const int MoveTrack = 0, AttackTrack = 1, HurtTrack = 2, DashTrack = 3, GestureTrack = 4, ClassTrack = 5, FreezeTrack = 10;

    const string Footfall = "step";

    /// <summary>From this event on a blow, a skill or a dash holds the hero to nothing.</summary>
    const string LetsGo = "free";

    /// <summary>From this event on, right behind the last hit of a blow or a skill, a dash breaks it off, and a step a blow that does not turn.</summary>
    const string HasStruck = "struck";

    /// <summary>The rest of the last blow, skill or dash, which goes on below everything else.</summary>
    Playing? followThrough;

    /// <summary>What they may break off by now.</summary>
    Playing? struck;

    protected PlayerController Hero => hero;
    protected PlayerSpineView Names => (PlayerSpineView)view!;

    public string CurrentAttack => skeletonAnimation.On(AttackTrack)?.Name ?? "";

    public static PlayerSpineController GetPlayer(BaseCharacterController control) => control switch
    {
        GunnerController gunner => new GunnerSpineController(gunner, null, control.Get<ISpineView>()!),
        ArcherController archer => new ArcherSpineController(archer, null, control.Get<ISpineView>()!),
        MageController mage => new MageSpineController(mage, null, control.Get<ISpineView>()!),
        _ => new SlashSpineController((PlayerController)control, null, control.Get<ISpineView>()!),
    };

    // Only the gunner, whose guns have animations of their own, does these in another way.
    public virtual void EndJumpLand(string nameAnim) => CheckEndJumpLand(nameAnim);
    public virtual void EndDash(string nameAnim) => CheckEndDash(nameAnim);
    public virtual void PlayAnimDie() => AddAnimDie();
    public virtual void StartAnimJump() => SetAnimJumpStarting();
    public virtual void MiddleAnimJump() => SetAnimJumpMiddle();
    public virtual void EndAnimJump() => SetAnimJumpLanding();
    public virtual void GetHurt() => SetSpineGetHurt();
    public virtual void Dash() => SetAnimDash();

    /// <summary>A jump keeps its own animations, and who stays where he has landed, struck or dashed to straightens up first.</summary>
    public override void Idle()
    {
        if (!hero.jumped && !hero.inAir && !StraightensUp) base.Idle();
    }

    public override void Run()
    {
        if (hero.jumped || hero.inAir) return;
        // Who runs on lands all the same.
        if (skeletonAnimation.On(MoveTrack) is { Time: 0 } playing && IsLandingAnim(playing.Name)) SetAnimation(HurtTrack, Names.a_jump_land_run, false);
        base.Run();
    }

    bool StraightensUp => skeletonAnimation.On(MoveTrack) is { Played: false } playing && (playing == followThrough || IsLandingAnim(playing.Name));

    protected virtual bool IsLandingAnim(string name) => name == Names.a_jump_land;

    protected virtual bool IsAirBlow(string name) => name == Names.animJumpAttack.a_start;

    protected virtual bool IsDashAnim(string name) => name == Names.a_dash;

    // ---- what the animations tell ----

    public override void EndAnimation(Playing state)
    {
        // An earlier end of this frame may have put something else in its place.
        if (skeletonAnimation.On(state.Track) != state && state.Next is null) return;
        switch (state.Track)
        {
            case MoveTrack:
                if (state != followThrough) EndJumpLand(state.Name);
                else if (state.Next is null) hero.UpdateAnimJumpAfterFixedUpdate();
                return;
            case AttackTrack:
                if (!hero.isSkillLoop) EndAttack();
                if (!hero.isSkill) break;
                hero.skillController.EndAnimation(state);
                return;
            case DashTrack:
                EndDash(state.Name);
                if (state.Name == Names.a_start || state.Name == Names.a_revive) hero.EndShow();
                break;
        }
        ClearIfOver(state);
    }

    void LetGo(Playing state)
    {
        if (state.Track is not (AttackTrack or DashTrack)) return;
        if (state.Track == AttackTrack ? !hero.SlamsYet : hero.grounded) followThrough = skeletonAnimation.Shift(state.Track, MoveTrack);
        if (state.Track == DashTrack) EndDash(state.Name);
        else
        {
            EndAttack();
            if (hero.isSkill) hero.skillController.EndAnimation(state);
        }
    }

    /// <summary>Ends a blow or a skill that has struck already, for a dash that waits or a step out of a blow that does not turn.</summary>
    public void LetGoOnceStruck()
    {
        if (struck is { } state && skeletonAnimation.On(state.Track) == state)
        {
            if (state.Track == AttackTrack) LetGo(state);
            else
            {
                EndAnimation(state);
                ClearTrack(state.Track);
            }
        }
        struck = null;
    }

    /// <summary>Nobody goes on striking from the air with his feet on the ground.</summary>
    public void EndAirBlow()
    {
        if (!IsAirBlow(CurrentAttack)) return;
        ClearTrack(AttackTrack);
        EndAttack();
    }

    protected virtual void EndAttack()
    {
        hero.CheckLastAttack();
        hero.isAttack = false;
        if (hero.SlamsYet) return;
        hero.SetSpeed(SpeedType.DefaultSpeed);
        hero.jumped = false;
        hero.UpdateAnimJumpAfterFixedUpdate();
    }

    public override void HandleEvent(Playing state, string e)
    {
        if (e == LetsGo) LetGo(state);
        else if (e == HasStruck) struck = state;
        else if (e == hero.e_equake) ManagerStateCamera.Instance?.Shake();
        else if (e == Footfall && !hero.isAttack) hero.playerSound.PlayRun();
    }

    // ---- for the classes ----

    public List<AnimAttacks> GetAnimAttacks() => Names.animAttacks;

    public AnimJumpAttack GetAnimJumpAttack() => Names.animJumpAttack;

    /// <param name="rises">From the ground, after its death.</param>
    public void SetAnimShow(bool rises = false) => SetAnimation(DashTrack, rises ? Names.a_revive : Names.a_start, false);

    /// <summary>Its end ends the skill.</summary>
    public void PlaySkill(SkillDataInGame item) => SetAnimation(AttackTrack, item.SkillBase.NameAnimChar, false);

    /// <summary>An animation that holds the hero to nothing: it gives way as soon as he does anything else.</summary>
    public virtual void PlayGesture(string name, bool loops = false) => SetAnimation(GestureTrack, name, loops);

    public void EndGesture() => ClearTrack(GestureTrack);

    protected void SetAnimJumpStarting() => SetAnimation(MoveTrack, Names.a_jump, false);

    protected void SetAnimJumpMiddle()
    {
        if (!CheckAnimation(Names.a_jump_fall)) AddAnimation(MoveTrack, Names.a_jump_fall, true, 0);
    }

    protected void SetAnimJumpLanding() => SetAnimation(MoveTrack, Names.a_jump_land, false);

    protected void SetSpineGetHurt()
    {
        if (!hero.isDead) SetAnimation(HurtTrack, Names.a_getHurt, false);
    }

    protected void SetAnimDash() => SetAnimation(DashTrack, Names.a_dash, false);

    protected void AddAnimDie() => AddAnimation(MoveTrack, hero.a_die, false, 0);

    protected void CheckEndJumpLand(string name)
    {
        if (IsLandingAnim(name)) hero.EndJumpLand();
    }

    protected void CheckEndDash(string name)
    {
        if (IsDashAnim(name))
        {
            hero.EndDash();
            hero.CheckGate();
            return;
        }
        hero.isOutOfGate = true;
        hero.CheckOutOfGate();
    }
}
