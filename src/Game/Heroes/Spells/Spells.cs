using Tavro.Stat;

namespace Tavro.Heroes;

/// <summary>One of Ondine's spells. Whatever her table says, none of them knocks down.</summary>
public abstract class Spell : SkillEffect
{
    protected static ObjectDataManager Design => ObjectDataManager.Instance;

    protected override bool KnocksDown => false;

    protected MageController Mage => (MageController)characterController;

    protected MageSkillController Skills => Mage.mageSkillController;
}

/// <summary>All at Once: its template does everything.</summary>
public sealed class SkillChaos : Spell
{
    protected override float MagicDamage => Skills.damageSkillChaos.MagicDamage;
}

/// <summary>The Waking Stone, which stuns all but bosses.</summary>
public sealed class SkillEarthSpirit : Spell
{
    protected override float MagicDamage => Skills.damageSkillEarthSpirit.MagicDamage;

    protected override void OnWake()
    {
        base.OnWake();
        hitbox!.Get<SpellZone>()!.Entered += static fighter =>
        {
            if (fighter is not EnemyController { isBoss: true }) fighter.Stun(Design.statsSkillEarthSpirit.timeStun);
        };
    }
}

/// <summary>A spell that stays for a while, and wounds again and again those who stand in it.</summary>
public abstract class LastingSpell : Spell
{
    readonly List<BaseCharacterController> victims = [];

    protected SpellZone Zone => field ??= hitbox!.Get<SpellZone>()!;

    protected void Last(float duration, float period)
    {
        hitbox!.Object.Active = true;
        CallEvery(Wound, period, period);
        CallLater(End, duration);
    }

    protected abstract bool Wounds(BaseCharacterController fighter);

    void Wound()
    {
        // Who dies leaves the zone's own list.
        victims.Clear();
        victims.AddRange(Zone.Fighters);
        foreach (var fighter in victims)
            if (fighter is { CanHurt: true, isDead: false } && Wounds(fighter))
                fighter.TakeDamageCharacter(hitbox!.GetDamage()!);
    }
}

/// <summary>The Borrowed Wind, which hurries its caster and slows everybody else.</summary>
public sealed class SkillWind : LastingSpell
{
    Bonus bonusSpeedEnemy = null!;

    protected override float MagicDamage => Skills.damageSkillWindSpirit.MagicDamage;

    protected override void OnWake()
    {
        base.OnWake();
        Zone.Entered += Slow;
        Zone.Left += fighter =>
        {
            if (Wounds(fighter)) fighter.stat.moveSpeed.RemoveBonus(bonusSpeedEnemy);
        };
    }

    public override void Init(BaseCharacterController characterController)
    {
        base.Init(characterController);
        var wind = Design.statsSkillWindSpirit;
        var hurry = new Bonus(0, wind.bonusMoveSpeed);
        characterController.stat.moveSpeed.AddBonus(hurry);
        characterController.stat.moveSpeed.DelayRemoveBonus(wind.timeBonusSpeed, hurry);
        bonusSpeedEnemy = new Bonus(0, -wind.slow);
        Last(wind.duration, wind.timeCoolDownGiveDamage);
    }

    protected override bool Wounds(BaseCharacterController fighter) => !SpellZone.IsPassingBoss(fighter);

    void Slow(BaseCharacterController fighter)
    {
        if (Wounds(fighter)) fighter.stat.moveSpeed.AddBonus(bonusSpeedEnemy);
    }
}

/// <summary>The Hole in the Night, which draws fighters and coins to its middle.</summary>
public sealed class SkillBlackHole : LastingSpell
{
    /// <summary>Seconds from its opening to the pull, and from its end to the pull's.</summary>
    const float WindUp = .5f, WindDown = 1;

    const float CoinReach = 10;

    /// <summary>Those whom it held when it began to close: its box is off by then.</summary>
    readonly List<BaseCharacterController> held = [];

    bool isPlaying;

    protected override float MagicDamage => Skills.damageSkillBlackHole.MagicDamage;

    public override void Init(BaseCharacterController characterController)
    {
        base.Init(characterController);
        isPlaying = false;
        held.Clear();
        this.StartDelayMethod(WindUp, () => isPlaying = true);
        Last(Design.statsSkillBlackHole.duration, Design.statsSkillBlackHole.timeCoolDownGiveDamage);
    }

    public override void End()
    {
        held.AddRange(Zone.Fighters);
        this.StartDelayMethod(WindDown, () => isPlaying = false);
        base.End();
    }

    protected override bool Wounds(BaseCharacterController fighter) => !characterController.isDead;

    /// <summary>A boss, or anybody who cannot be hurt, ends the frame's pull for all who came after him.</summary>
    protected override void OnLateFrame()
    {
        if (!isPlaying) return;
        foreach (var fighter in Zone.Object.Active ? Zone.Fighters : held)
        {
            if (fighter is EnemyController { isBoss: true } || !fighter.CanHurt) return;
            Pull(fighter.Object);
        }
        foreach (var coin in ManagerModeBase.Instance.listCoinInGame)
            if (Math.Abs(coin.Position.X - Position.X) < CoinReach)
                Pull(coin);
    }

    /// <summary>Not out of the field, where nobody could strike them, if it has opened beyond a gate.</summary>
    void Pull(SceneObject thing)
    {
        var step = Design.statsSkillBlackHole.speedPull * Clock.Delta;
        thing.Position += Vector3.UnitX * Math.Clamp(EnemyAIMain.WithinField(Position.X) - thing.Position.X, -step, step);
    }
}
