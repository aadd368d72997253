namespace Tavro.DevTools;

/// <summary>How well somebody plays.</summary>
/// <param name="Dodges">They get out of the way of whatever would cost them much.</param>
/// <param name="Late">So many seconds after it could be seen.</param>
/// <param name="Slips">The share of their keys that are pressed at random.</param>
/// <param name="Minds">The share of their time in which they watch the enemies, and do not only strike.</param>
public sealed record Manners(bool Dodges, float Late = 0, double Slips = 0, double Minds = 1)
{
    public static readonly Manners Striker = new(false), Dodger = new(true, .25f), Slow = new(true, .5f, .2), Usual = new(true, .4f, .1, .5);
}

/// <summary>A player's hands in a battle: to the nearest enemy and strike, and where there is none on to the right, or to the switch.</summary>
/// <param name="seed">Of the keys that slip.</param>
public sealed partial class Pilot(Manners manners, int seed = 1)
{
    public const int FramesOfBeat = 8;

    const float SwordReach = 1.4f, ShotReach = 4, OverTheHead = 1.7f, UnderFoot = .4f, PotionReach = 4;
    const int BeatsBetweenSkills = 12, BeatsOfSkill = 3, BeatsOfMind = 12;

    /// <summary>A blow lands this many beats after its key, so it is aimed at where the enemy will be then.</summary>
    const int BeatsOfBlow = 2;

    static readonly Key[] all = [Key.A, Key.D, Key.J, Key.K, Key.L, Key.D1, Key.D2, Key.D3, Key.D4];

    readonly Random luck = new(seed);

    (BaseCharacterController? Foe, float X) seen;

    bool minds = true;

    /// <summary>It also fetches the materials and recipes that fall, which otherwise fade where they lie.</summary>
    public bool Gathers { get; set; }

    public AccessoryInGame? ThingToFetch(World world) =>
        Gathers ? world.Scene.GetAll<AccessoryInGame>().Find(static thing => !thing.isTake) : null;

    /// <summary>What it presses for the next <see cref="FramesOfBeat"/>.</summary>
    public List<Key> KeysFor(ManagerModeBase mode, int beat)
    {
        if (luck.NextDouble() < manners.Slips) return [all[luck.Next(all.Length)]];
        var hero = mode.GetPlayer();
        if (manners.Minds < 1 && beat % BeatsOfMind == 0) minds = luck.NextDouble() < manners.Minds;
        if (manners.Dodges && minds && Evade(mode, hero, beat) is { } way) return way;
        if (ThingToFetch(mode.World)?.Position.X - hero.positionX is { } toThing) return Math.Abs(toThing) < UnderFoot ? [] : [Towards(toThing)];
        if (mode.listEnemies.MinBy(enemy => Math.Abs(enemy.positionX - hero.positionX)) is not { } foe) return KeysAlone(mode);
        if (PlayerAI.HasBonusItem && PlayerAI.itemBonus!.Position.X - hero.positionX is > -PotionReach and < PotionReach and var toPotion)
            return Math.Abs(toPotion) < UnderFoot ? [Key.J] : [Towards(toPotion)];
        return Strike(hero, foe, beat);
    }

    static Key Towards(float way) => way < 0 ? Key.A : Key.D;

    static float ReachOf(PlayerController hero) => hero.typeAttack == TypeAttack.Shoot ? ShotReach : SwordReach;

    List<Key> Strike(PlayerController hero, BaseCharacterController foe, int beat)
    {
        var way = foe.positionX - hero.positionX;
        var nears = seen.Foe == foe ? Math.Max((seen.X - foe.positionX) * Math.Sign(way), 0) : 0;
        seen = (foe, foe.positionX);
        var reach = ReachOf(hero) + BeatsOfBlow * nears;
        if (Math.Abs(way) > reach) return [Towards(way)];
        if (way < 0 != hero.flipChar) return [Towards(way), Key.J];
        if (foe.positionY - hero.positionY > OverTheHead && hero.grounded) return [Key.K];
        return beat % BeatsBetweenSkills < BeatsOfSkill && ReadySkill(hero) is { } skill ? [skill] : [Key.J];
    }

    /// <summary>Everybody sees which of the buttons are bright.</summary>
    static Key? ReadySkill(PlayerController hero)
    {
        var slot = Enumerable.Range(0, SkillController.UltimateSlot + 1)
            .FirstOrDefault(slot => hero.skillController.GetSkill(slot)?.IsReadyAt(hero.Clock.GameTime) == true, -1);
        return slot < 0 ? null : Key.D1 + slot;
    }

    static List<Key> KeysAlone(ManagerModeBase mode)
    {
        if (mode.Switch is not { } lever)
            return mode is EndlessMode || ManagerMapBase.numEnemy > 0 ? [] : [Key.D];
        var hero = mode.GetPlayer();
        var way = lever.Position.X - hero.positionX;
        return Math.Abs(way) > ReachOf(hero) ? [Towards(way)] : way < 0 == hero.flipChar ? [Key.J] : [Towards(way), Key.J];
    }
}
