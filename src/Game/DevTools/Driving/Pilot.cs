namespace Tavro.DevTools;

/// <summary>How well somebody plays.</summary>
/// <param name="Dodges">They get out of the way of whatever would cost them much.</param>
/// <param name="Late">So many seconds after it could be seen.</param>
/// <param name="Slips">The share of their keys that are pressed at random.</param>
public sealed record Manners(bool Dodges, float Late = 0, double Slips = 0)
{
    public static readonly Manners Striker = new(false), Dodger = new(true, .25f), Slow = new(true, .5f, .2);
}

/// <summary>A player's hands in a battle: to the nearest enemy and strike, and where there is none on to the right, or to the switch.</summary>
/// <param name="seed">Of the keys that slip.</param>
public sealed class Pilot(Manners manners, int seed = 1)
{
    public const int FramesOfBeat = 8;

    const float SwordReach = 1.4f, ShotReach = 4, OverTheHead = 1.7f, UnderFoot = .4f, PotionReach = 4;
    const int BeatsBetweenSkills = 12;

    /// <summary>A blow lands this many beats after its key, so it is aimed at where the enemy will be then.</summary>
    const int BeatsOfBlow = 2;

    /// <summary>No blow reaches further, from wherever it is begun.</summary>
    const float LongestReach = 2.6f;

    /// <summary>What comes running or flying is jumped or dashed through so many seconds before it arrives.</summary>
    const float SecondsToJump = .28f, FireWidth = 1;

    const float ArmsLength = .9f, LowShot = 1.4f, BackToTheWall = 1.2f;

    static readonly Key[] all = [Key.A, Key.D, Key.J, Key.K, Key.L, Key.D1, Key.D2, Key.D3, Key.D4];

    readonly Random luck = new(seed);
    readonly int beatsLate = (int)MathF.Round(manners.Late * 60 / FramesOfBeat);

    /// <summary>The hard attacks that are on their way, and the beat in which each was first to be seen.</summary>
    readonly Dictionary<Playing, int> coming = [];

    (BaseCharacterController? Foe, float X) seen;

    /// <summary>It also fetches the materials and recipes that fall, which otherwise fade where they lie.</summary>
    public bool Gathers { get; set; }

    public AccessoryInGame? ThingToFetch(World world) =>
        Gathers ? world.Scene.GetAll<AccessoryInGame>().Find(static thing => !thing.isTake) : null;

    public string Evading = ""; // DEBUG
    /// <summary>What it presses for the next <see cref="FramesOfBeat"/>.</summary>
    public List<Key> KeysFor(ManagerModeBase mode, int beat)
    {
        if (luck.NextDouble() < manners.Slips) return [all[luck.Next(all.Length)]];
        var hero = mode.GetPlayer();
        Evading = "";
        if (manners.Dodges && Evade(mode, hero, beat) is { } way) { Evading = string.Join("+", way); return way; }
        if (ThingToFetch(mode.World)?.Position.X - hero.positionX is { } toThing) return Math.Abs(toThing) < UnderFoot ? [] : [Towards(toThing)];
        if (mode.listEnemies.MinBy(enemy => Math.Abs(enemy.positionX - hero.positionX)) is not { } foe) return KeysAlone(mode);
        if (PlayerAI.HasBonusItem && PlayerAI.itemBonus!.Position.X - hero.positionX is > -PotionReach and < PotionReach and var toPotion)
            return Math.Abs(toPotion) < UnderFoot ? [Key.J] : [Towards(toPotion)];
        return Strike(hero, foe, beat);
    }

    static Key Towards(float way) => way < 0 ? Key.A : Key.D;

    List<Key> Strike(PlayerController hero, BaseCharacterController foe, int beat)
    {
        var way = foe.positionX - hero.positionX;
        var nears = seen.Foe == foe ? Math.Max((seen.X - foe.positionX) * Math.Sign(way), 0) : 0;
        seen = (foe, foe.positionX);
        var reach = (hero.typeAttack == TypeAttack.Shoot ? ShotReach : SwordReach) + BeatsOfBlow * nears;
        if (Math.Abs(way) > reach) return [Towards(way)];
        if (way < 0 != hero.flipChar) return [Towards(way), Key.J];
        if (foe.positionY - hero.positionY > OverTheHead && hero.grounded) return [Key.K];
        return beat % BeatsBetweenSkills == 0 ? [Key.D1 + beat / BeatsBetweenSkills % 4] : [Key.J];
    }

    // ---- getting out of the way ----

    List<Key>? Evade(ManagerModeBase mode, PlayerController hero, int beat)
    {
        if (DodgeShots(mode, hero) is { } way) return way;
        foreach (var enemy in mode.listEnemies.OfType<EnemyController>())
        {
            if (enemy.HardAttack is not { } blow || enemy.WindingUp != blow) continue;
            if (coming.TryAdd(blow, beat) || beat < coming[blow] + beatsLate) continue;
            var (gap, reach) = (Math.Abs(enemy.positionX - hero.positionX), ReachOf(enemy));
            if (gap > reach + 1) continue;
            if (gap > reach) return hero.typeAttack == TypeAttack.Shoot ? null : [];
            return hero.inputHandler.CanDash ? [Key.L] : LeaveFrom(enemy.positionX, hero);
        }
        return null;
    }

    /// <summary>How far away its blow may still land.</summary>
    static float ReachOf(EnemyController enemy) =>
        Math.Min(enemy.Get<EnemyAIMain>()?.stepAttack?.rangeAttack.Y ?? 0, LongestReach) + ArmsLength * enemy.Object.LocalScale.X;

    /// <summary>A step back, or a jump with the back to a gate.</summary>
    static List<Key> LeaveFrom(float x, PlayerController hero)
    {
        var room = x > hero.positionX ? hero.positionX - AIBase.leftBox : AIBase.rightBox - hero.positionX;
        return room > BackToTheWall ? [Towards(hero.positionX - x)] : [Key.K];
    }

    /// <summary>What flies straight is jumped; from where a lob will land, or a fire will rise, one walks away.</summary>
    static List<Key>? DodgeShots(ManagerModeBase mode, PlayerController hero)
    {
        foreach (var box in mode.World.Scene.GetAll<DamageController>(true))
        {
            if (box.power < EnemyController.HardBlow || box.typePlayer != TypeCharacter.Enemy) continue;
            if (box.Get<ArrowController>() is { } shot && shot.Get<Body>() is { } body)
            {
                if (Arrival(shot, body, hero) is { } x) return body.GravityScale == 0 ? [Key.K] : LeaveFrom(x, hero);
            }
            else if (box.GetInParents<TimedBox>()?.Object.ActiveInTree == true && Math.Abs(box.Position.X - hero.positionX) < FireWidth) return LeaveFrom(box.Position.X, hero);
        }
        return null;
    }

    /// <summary>Where it will meet the hero, if it will do so soon.</summary>
    static float? Arrival(ArrowController shot, Body body, PlayerController hero)
    {
        var (gap, speed) = (hero.positionX - shot.Position.X, body.Velocity);
        if (body.GravityScale == 0)
            return gap * speed.X > 0 && (Math.Abs(gap) - ArmsLength) / Math.Abs(speed.X) < SecondsToJump && shot.Position.Y - hero.positionY < LowShot ? shot.Position.X : null;
        var (gravity, height) = (-Physics.Current.Gravity.Y * body.GravityScale, Math.Max(0, shot.Position.Y - hero.positionY));
        var x = shot.Position.X + speed.X * (speed.Y + MathF.Sqrt(speed.Y * speed.Y + 2 * gravity * height)) / gravity;
        return speed != Vector2.Zero && Math.Abs(x - hero.positionX) < FireWidth ? x : null;
    }

    static List<Key> KeysAlone(ManagerModeBase mode)
    {
        if (mode is not ManagerTrickMode { boxSpinMap: { singleTrigger: true } lever })
            return mode is EndlessMode || ManagerMapBase.numEnemy > 0 ? [] : [Key.D];
        var way = lever.Position.X - mode.GetPlayer().positionX;
        var isAhead = way < 0 == mode.GetPlayer().flipChar;
        return Math.Abs(way) < (isAhead ? SwordReach : UnderFoot) ? [Key.J] : [Towards(way)];
    }
}
