namespace Tavro.Fighters;

/// <summary>Joins the player's keys and fingers with auto-play's wishes, and holds the actions that they lead to.</summary>
public sealed class InputHandler
{
    public const string AttackActionName = Actions.Attack, JumpActionName = Actions.Jump, DashActionName = Actions.Dash;
    public const string MoveLeft = "MoveLeft", MoveRight = "MoveRight";
    public const string SkillFirst = Actions.Skill1, SkillSecond = Actions.Skill2, SkillThird = Actions.Skill3, SkillFourth = Actions.Skill4;

    /// <summary>After a longer pause a combo begins anew.</summary>
    public const float TimeLastCombo = .5f;

    /// <summary>What <see cref="SkillInput"/> may be besides a skill's slot.</summary>
    public const int NoSkill = -1, DashInput = 4;

    /// <summary>Seconds, by hero id.</summary>
    static ReadOnlySpan<float> timeToNextDash => [3, 4, 2, 2.5f, 3];

    public readonly PlayerController control;
    public readonly IAction dash, jump, attack, jumpAttack;
    public readonly IAction useSkillFirst, useSkillSecond, useSkillThird, useSkillFourth;
    public readonly Move skillMove, normalMove;

    public bool isDash;
    public double timeToDash = double.NegativeInfinity;
    public bool isCombo;

    /// <summary>The slam of a jump attack is running.</summary>
    public bool isLastAttack;

    public double timeLastAttack;

    /// <summary>Which of the hero's combos is running.</summary>
    public int indexAnimAttack;

    internal readonly Tap attackTap = new(AttackActionName), jumpTap = new(JumpActionName);

    /// <summary>At the places of their <see cref="SkillInput"/>.</summary>
    readonly Tap[] skillTaps = [new(SkillFirst), new(SkillSecond), new(SkillThird), new(SkillFourth), new(DashActionName)];

    /// <summary>Where the player steered in the frame before.</summary>
    int lastWay;

    /// <summary>Where he steered last, until the hero has turned there: in a blow or a skill he often cannot.</summary>
    int askedWay;

    /// <summary>Where the dash that he asked for goes, whatever he steers while it waits.</summary>
    int dashWay;

    /// <summary>Of two fingers one may be a little late: until then it still says where to dash.</summary>
    double dashAimedBy;

    InputHandler(PlayerController control)
    {
        this.control = control;
        (dash, jump) = (new Dash(control, this), new Jump(control, this));
        (attack, jumpAttack) = (Attack.GetInstance(control, this), JumpAttack.GetInstance(control, this));
        (skillMove, normalMove) = (SkillMove.GetInstance(control, this), NormalMove.GetInstance(control, this));
        (useSkillFirst, useSkillSecond) = (new UseSkillFirst(control, this), new UseSkillSecond(control, this));
        (useSkillThird, useSkillFourth) = (new UseSkillThird(control, this), new UseSkillFourth(control, this));
    }

    public static InputHandler GetInstance(PlayerController control) => new(control);

    AutoPlayerController Auto => control.autoController;

    bool HasPlayer => !control.isEnemy;

    public float timeNextDash => timeToNextDash[control.id];

    /// <summary>Seconds until the next dash; below zero it is ready.</summary>
    public float RestLeft => (float)(timeToDash + timeNextDash - control.Clock.GameTime);

    public bool HasRested => RestLeft < 0;

    public bool CanDash => HasRestedIn(0, DashInput);

    public bool IsSteered => HasPlayer && Input.Current.Steering.X != 0;

    /// <summary>Where the player wants the hero to face.</summary>
    public int Aim => !HasPlayer ? 0 : WantsDash ? dashWay : askedWay;

    /// <summary>The player has asked for a dash that can begin as soon as the hero is free.</summary>
    public bool WantsDash => HasPlayer && skillTaps[DashInput].Waiting && CanDash;

    /// <summary>The player wants to walk, and asks for no other blow.</summary>
    public bool WalksOff => IsSteered && !Asks(attackTap);

    public float MoveInput => IsSteered ? Input.Current.Steering.X : Auto.IsAuto ? Auto.MoveInput : 0;

    /// <summary>It lets a jump, skill or dash that waits go first, which a held attack would keep waiting for ever.</summary>
    public bool IsAttack =>
        (Auto.isAutoAttack && Auto.IsAttack || Asks(attackTap)) && (control.isAttack || !(jumpTap.Waiting && control.grounded || IsNextReady));

    public bool IsJump => Auto.isAutoAttack && Auto.IsJump || Asks(jumpTap);

    public int SkillInput
    {
        get
        {
            if (HasPlayer && (FirstOf(static tap => tap.Waiting) ?? FirstOf(static tap => tap.Held)) is { } wish) return wish;
            // Switched off, auto-play keeps its last wish, and that must not go on dashing.
            return Auto.isAutoSkill || Auto.IsAuto && Auto.SkillInput == DashInput ? Auto.SkillInput : NoSkill;
        }
    }

    /// <summary>The first wish that can come true by now: what has to rest swallows no other.</summary>
    int? FirstOf(Predicate<Tap> asks)
    {
        foreach (var wish in (ReadOnlySpan<int>)[DashInput, 0, 1, 2, 3])
            if (asks(skillTaps[wish]) && HasRestedIn(0, wish) && !NeedsGround(wish))
                return wish;
        return null;
    }

    /// <summary>The hero has to land before this skill. A slam lands him by itself, and ends first.</summary>
    bool NeedsGround(int wish) => wish != DashInput && (control.isJumpAttackLand || !control.skillController.CanBeginHere(wish));

    /// <summary>A skill or a dash has been asked for in the last moments of its rest. What needs the ground holds up no blow in the air.</summary>
    bool IsNextReady
    {
        get
        {
            for (var wish = 0; wish < skillTaps.Length; wish++)
                if (skillTaps[wish].Waiting && HasRestedIn(Tap.Patience, wish) && !NeedsGround(wish))
                    return true;
            return false;
        }
    }

    bool HasRestedIn(float seconds, int wish) => wish == DashInput
        ? RestLeft < seconds || control.statPlayer.doubleDash.CanDash
        : control.skillController.GetSkill(wish)?.IsReadyAt(control.Clock.GameTime + seconds) == true;

    bool Asks(Tap tap) => HasPlayer && (tap.Held || tap.Waiting);

    /// <summary>Notes this frame's presses, also those that the hero is too busy for. A skill or dash that can come replaces what waited, and a turn
    /// (in a blow that does not turn him any step) the blow that waited: whoever has seen something coming is not held by one more.</summary>
    public void Listen()
    {
        if (!HasPlayer) return;
        for (var wish = 0; wish < skillTaps.Length; wish++)
            if (skillTaps[wish].Pressed && HasRestedIn(Tap.Patience, wish))
                ForgetTaps();
        var way = Math.Sign(Input.Current.Steering.X);
        if (way != lastWay && way != 0 && (way == (control.flipChar ? 1 : -1) || control.IsTurnLocked)) attackTap.Forget();
        lastWay = way;
        if (way != 0) askedWay = way;
        AimDash(way);
        var figure = control.skeletonAnimation;
        var busy = isDash ? figure.On(PlayerSpineController.DashTrack) : figure.On(PlayerSpineController.AttackTrack);
        var deltaTime = control.isSkill ? 0 : control.Clock.Delta;
        attackTap.Listen(busy, deltaTime);
        jumpTap.Listen(busy, deltaTime);
        for (var wish = 0; wish < skillTaps.Length; wish++)
            skillTaps[wish].Listen(busy, NeedsGround(wish) && HasRestedIn(Tap.Patience, wish) ? 0 : deltaTime);
    }

    void AimDash(int way)
    {
        var now = control.Clock.GameTime;
        if (skillTaps[DashInput].Pressed) (dashWay, dashAimedBy) = askedWay != 0 ? (askedWay, now) : (control.Way, now + Tap.Patience);
        else if (way != 0 && now < dashAimedBy) (dashWay, dashAimedBy) = (way, now);
    }

    /// <summary>The hero faces this way now.</summary>
    public void HasTurned(int way) => askedWay = askedWay == way ? 0 : askedWay;

    /// <summary>For one who gets up again: what he was asked for was meant for what he did then.</summary>
    public void ForgetAll()
    {
        ForgetTaps();
        askedWay = 0;
    }

    void ForgetTaps()
    {
        attackTap.Forget();
        jumpTap.Forget();
        foreach (var tap in skillTaps) tap.Forget();
    }

    /// <summary>Runs the skill or the dash that is asked for.</summary>
    public void Update(float deltaTime)
    {
        var wish = SkillInput;
        if (wish == NoSkill || control.isAttack) return;
        (wish switch { 0 => useSkillFirst, 1 => useSkillSecond, 2 => useSkillThird, 3 => useSkillFourth, _ => dash }).Execute();
        if (control.isAttack || !HasRestedIn(0, wish)) skillTaps[wish].Forget();
    }

    public void Reset() => isDash = isCombo = isLastAttack = false;
}
