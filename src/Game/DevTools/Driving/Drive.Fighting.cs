namespace Tavro.DevTools;

/// <summary>A plain player's hands in a battle: to the nearest enemy and strike, and on to the right where there is none.</summary>
public sealed partial class Drive
{
    const float SwordReach = 1.3f, OverTheHead = 1.7f;
    const int FramesOfBeat = 10, BeatsBetweenSkills = 12;

    /// <summary>Until the battle's ending begins, or for so many seconds.</summary>
    void Fight(string seconds)
    {
        var mode = ManagerModeBase.Instance ?? throw new InvalidOperationException("There is no battle.");
        var end = world.Clock.RealTime + (seconds == "" ? patience : Number(seconds));
        for (var beat = 0; !mode.isFinishGame && world.Clock.RealTime < end; beat++) Hold(KeysFor(mode, beat), (FramesOfBeat - 2) / 60.0);
        if (seconds == "" && !mode.isFinishGame) throw new InvalidOperationException("The battle did not end.");
    }

    static List<Key> KeysFor(ManagerModeBase mode, int beat)
    {
        var hero = mode.GetPlayer();
        if (mode.listEnemies.MinBy(enemy => Math.Abs(enemy.positionX - hero.positionX)) is not { } foe)
            return ManagerMapBase.numEnemy > 0 ? [] : [Key.D];
        var way = foe.positionX - hero.positionX;
        var reach = hero.typeAttack == TypeAttack.Shoot ? 3 * SwordReach : SwordReach;
        if (Math.Abs(way) > reach || way < 0 != hero.flipChar) return [way < 0 ? Key.A : Key.D];
        if (foe.positionY - hero.positionY > OverTheHead) return [Key.K];
        return beat % BeatsBetweenSkills == 0 ? [Key.D1 + beat / BeatsBetweenSkills % 4] : [Key.J];
    }
}
