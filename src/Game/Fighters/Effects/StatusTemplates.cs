/*
 * Lists the effect templates that one hero's battle may need, each with a pool count, from the
 * hero's stats and components. Wanted yields path and count pairs: first what any hero may show,
 * then what single stats switch on, then what LookOf gives for each granted stat type. For groups
 * the pairs by path, keeps the largest count and looks up the template. The sequence is lazy, so
 * the stats are read when it is enumerated, and again at each further enumeration.
 */
using Tavro.Stat;

namespace Tavro.Fighters;

/// <summary>What stats, buffs and accessories may show in a battle, so that it can be loaded before the first blow.</summary>
public static class StatusTemplates
{
    /// <summary>So many enemies may well show the same thing at once.</summary>
    const int Crowd = 8;

    /// <summary>Potions and enemies bring these on any hero.</summary>
    static readonly FighterStatus[] onAnyHero =
    [
        FighterStatus.AttackUp, FighterStatus.DefenceUp, FighterStatus.SpeedUp, FighterStatus.Poisoned, FighterStatus.Envenomed,
        FighterStatus.Burning, FighterStatus.Frozen, FighterStatus.Reversed, FighterStatus.Slowed,
    ];

    /// <summary>
    /// Asked for whatever the stats are. Each needs an entry in the moments table of Statuses, or
    /// PathOf throws during enumeration.
    /// </summary>
    static readonly StatusMoment[] onAnybody = [StatusMoment.Mend, StatusMoment.Heal, StatusMoment.Revive, StatusMoment.Ward];

    /// <summary>The templates for a hero whose stats are built, each with the number of copies to put into the pool: 0 for what is not pooled.</summary>
    public static IEnumerable<(SceneObject Template, int Count)> For(PlayerController hero) =>
        Wanted(hero, (StatPlayerController)hero.stat)
            .GroupBy(static want => want.Path, static want => want.Count)
            .Select(static wants => (Templates.Current.Get(wants.Key), wants.Max()));

    /// <summary>
    /// A path may come up repeatedly, as For takes the maximum, not the sum: Slowed comes with 1
    /// from onAnyHero and with 8 from ReduceMoveSpeedEnemyTime, which makes 8.
    /// </summary>
    static IEnumerable<(string Path, int Count)> Wanted(PlayerController hero, StatPlayerController stat)
    {
        foreach (var status in onAnyHero) yield return (Statuses.PathOf(status), 1);
        foreach (var moment in onAnybody) yield return (Statuses.PathOf(moment), 1);
        yield return ("Effect/Stun", 0);
        if (hero.Get<BuffSpikeArmor>() is not null) yield return (BuffSpikeArmor.Coat, 0);
        // Drain and Pin both play in the Smitten template, so a hero with both still gets 8
        // copies, not 16.
        if (stat.lifeSteal.Enable || stat.magicDamage.Enable) yield return (Statuses.PathOf(StatusMoment.Drain), Crowd);
        if (stat.spikeArmor.Enable) yield return (Statuses.PathOf(StatusMoment.Thorns), 2);
        if (stat.maskOfSevenSins.Enable || stat.cursedDoll.Enable || stat.blackAcid.Enable) yield return (Statuses.PathOf(StatusMoment.SunPulse), 2);
        // A type without a look of its own gives null and is passed over.
        foreach (var type in stat.Granted)
            if (LookOf(type) is { } look)
                yield return look;
    }

    /// <summary>
    /// A status needs one copy for each fighter that wears it, because the board prolongs the
    /// effect already running. A moment spawns a new copy once its rest is over, .2 seconds for
    /// Dodge, so two can overlap on one fighter.
    /// </summary>
    static (string, int)? LookOf(StatType type) => type switch
    {
        StatType.DodgeAttack or StatType.DodgeAttackLoopTime or StatType.DoubleDash => (Statuses.PathOf(StatusMoment.Dodge), 2),
        StatType.HolyGrail or StatType.MaskOfGreed or StatType.PandoraBox or StatType.PhysicalDamageStackPlayerEnemy
            or StatType.PhysicalDefenseStackPlayerEnemy or StatType.EnvyTimeAddAttackPlayer or StatType.EnvyTimeAddDefensePlayer
            or StatType.LustTimeAddAttackPlayer => (Statuses.PathOf(StatusMoment.PowerUp), 2),
        StatType.ExcaliburRate or StatType.AddDamageMagic or StatType.MaskOfSevenSins or StatType.CursedDoll => (Statuses.PathOf(StatusMoment.Pin), Crowd),
        StatType.HealthInvincialTime => (Statuses.PathOf(FighterStatus.Invincible), 1),
        StatType.GriffinFeather => (Statuses.PathOf(FighterStatus.Quickened), 1),
        StatType.HealthToDamageLoop => (Statuses.PathOf(FighterStatus.Stung), 1),
        StatType.Katana => (Statuses.PathOf(FighterStatus.Bleeding), Crowd),
        StatType.BlackAcid => (Statuses.PathOf(FighterStatus.Inked), Crowd),
        StatType.Gungnir => (Statuses.PathOf(FighterStatus.Harpooned), Crowd),
        StatType.ReduceAttackSpeedEnemyTime or StatType.ReduceMoveSpeedEnemyTime => (Statuses.PathOf(FighterStatus.Slowed), Crowd),
        StatType.AncientCrown or StatType.OneTimeReduceAttackPlayerEnemy or StatType.EnvyTimeReduceAttackEnemy =>
            (Statuses.PathOf(FighterStatus.Weakened), Crowd),
        StatType.OneTimeReduceDefensePlayerEnemy or StatType.EnvyTimeReduceDefenseEnemy or StatType.LustTimeReduceDefenseEnemy =>
            (Statuses.PathOf(FighterStatus.Sundered), Crowd),
        StatType.BlockDamage => ("Accessory/" + SpecialAccessory.Shield, 0),
        StatType.DongSonDrum => ("Accessory/" + SpecialAccessory.Drum, 0),
        StatType.RebornPhilosopherStone => ("Accessory/" + SpecialAccessory.Stone, 0),
        _ => null,
    };
}
