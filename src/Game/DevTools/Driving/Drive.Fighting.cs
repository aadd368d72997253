namespace Tavro.DevTools;

/// <summary>A plain player's hands in a battle: to the nearest enemy and strike, and where there is none on to the right, or to the switch.</summary>
public sealed partial class Drive
{
    const float SwordReach = 1.4f, ShotReach = 4, OverTheHead = 1.7f, UnderFoot = .4f, PotionReach = 4;
    const float BlowReach = 3;
    const int FramesOfBeat = 8, BeatsBetweenSkills = 12, BeatsOfReaction = 2;

    /// <summary>A blow lands this many beats after its key, so it is aimed at where the enemy will be then.</summary>
    const int BeatsOfBlow = 2;

    readonly Random luck = new(1);

    (BaseCharacterController? Foe, float X) seen;

    /// <summary>The blow that was seen last, and the beat in which the hands dash away from it.</summary>
    (Playing? Blow, int Beat) coming;

    /// <summary>The share of the blows that are seen coming, and dodged a moment later.</summary>
    public double Alertness { get; init; }

    /// <summary>The hands also fetch the materials and recipes that fall, which otherwise fade where they lie.</summary>
    bool gathers;

    /// <summary>Until the battle's ending begins, or for so many seconds.</summary>
    void Fight(string seconds)
    {
        var mode = ManagerModeBase.Instance ?? throw new InvalidOperationException("There is no battle.");
        var end = world.Clock.RealTime + (seconds == "" ? patience : Number(seconds));
        List<Key> held = [];
        for (var beat = 0; (!mode.isFinishGame || !mode.canBackToMenu && ThingToFetch() is not null) && world.Clock.RealTime < end; beat++)
        {
            held.ForEach(Input.Current.Release);
            held = KeysFor(mode, beat);
            held.ForEach(Input.Current.Press);
            world.Step(FramesOfBeat);
        }
        held.ForEach(Input.Current.Release);
        if (seconds == "" && !mode.isFinishGame) throw new InvalidOperationException("The battle did not end.");
    }

    AccessoryInGame? ThingToFetch() => gathers ? world.Scene.GetAll<AccessoryInGame>().Find(static thing => !thing.isTake) : null;

    List<Key> KeysFor(ManagerModeBase mode, int beat)
    {
        var hero = mode.GetPlayer();
        if (ThingToFetch()?.Position.X - hero.positionX is { } toThing) return Math.Abs(toThing) < UnderFoot ? [] : [toThing < 0 ? Key.A : Key.D];
        if (mode.listEnemies.MinBy(enemy => Math.Abs(enemy.positionX - hero.positionX)) is not { } foe) return KeysAlone(mode);
        if (PlayerAI.HasBonusItem && PlayerAI.itemBonus!.Position.X - hero.positionX is > -PotionReach and < PotionReach and var toPotion)
            return Math.Abs(toPotion) < UnderFoot ? [Key.J] : [toPotion < 0 ? Key.A : Key.D];
        var way = foe.positionX - hero.positionX;
        if (Alertness > 0 && Math.Abs(way) < BlowReach && IsTimeToDodge(foe, beat)) return [Key.L];
        var nears = seen.Foe == foe ? Math.Max((seen.X - foe.positionX) * Math.Sign(way), 0) : 0;
        seen = (foe, foe.positionX);
        var reach = (hero.typeAttack == TypeAttack.Shoot ? ShotReach : SwordReach) + BeatsOfBlow * nears;
        if (Math.Abs(way) > reach || way < 0 != hero.flipChar) return [way < 0 ? Key.A : Key.D];
        if (foe.positionY - hero.positionY > OverTheHead && hero.grounded) return [Key.K];
        return beat % BeatsBetweenSkills == 0 ? [Key.D1 + beat / BeatsBetweenSkills % 4] : [Key.J];
    }

    bool IsTimeToDodge(BaseCharacterController foe, int beat)
    {
        if (foe.skeletonAnimation.On(EnemyTrack.Attack) is not { } blow) return false;
        if (blow != coming.Blow) coming = (blow, luck.NextDouble() < Alertness ? beat + BeatsOfReaction : -1);
        return beat == coming.Beat;
    }

    static List<Key> KeysAlone(ManagerModeBase mode)
    {
        if (mode is not ManagerTrickMode { boxSpinMap: { singleTrigger: true } lever })
            return mode is EndlessMode || ManagerMapBase.numEnemy > 0 ? [] : [Key.D];
        var way = lever.Position.X - mode.GetPlayer().positionX;
        var isAhead = way < 0 == mode.GetPlayer().flipChar;
        return Math.Abs(way) < (isAhead ? SwordReach : UnderFoot) ? [Key.J] : [way < 0 ? Key.A : Key.D];
    }
}
