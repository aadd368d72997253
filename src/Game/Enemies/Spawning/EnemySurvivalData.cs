namespace Tavro.Enemies;

/// <summary>What one kind of enemy has become in a run of survival: its level, what it has on top of that, and the seconds towards each next step.</summary>
public sealed class EnemySurvivalData(int id)
{
    const int TopLevel = 9;

    public readonly int id = id;
    public int level = 1, atk, def, hp, gold, exp;
    public int countTimeLevel, countTimeAtk, countTimeDef, countTimeHp, countTimeGold, countTimeExp, countTimeSpawn;

    /// <summary>The first of them have been sent.</summary>
    public bool isFirstSpawn;

    /// <summary>Of the one who is just coming.</summary>
    public bool isSpecial;

    public EnemySurvivalData(EnemySurvivalData other) : this(other.id) =>
        (level, atk, def, hp, gold, exp) = (other.level, other.atk, other.def, other.hp, other.gold, other.exp);

    /// <returns>How many of them are due now.</returns>
    public int Age(SurvivalEnemy row, int seconds)
    {
        if (Passes(ref countTimeAtk, row.timeIncreaseAtk)) atk += row.atkIncrease;
        if (Passes(ref countTimeDef, row.timeIncreaseDef)) def += row.defIncrease;
        if (Passes(ref countTimeHp, row.timeIncreaseHp)) hp += row.hpIncrease;
        if (Passes(ref countTimeGold, row.timeIncreaseGold)) gold += row.goldIncrease;
        if (Passes(ref countTimeExp, row.timeIncreaseExp)) exp += row.expIncrease;
        var areDue = Passes(ref countTimeSpawn, isFirstSpawn ? row.spawnFrequency : row.firstSpawn);
        isFirstSpawn |= areDue;
        if (isFirstSpawn && Passes(ref countTimeLevel, row.timeIncreaseLevel)) level = level < TopLevel ? level + row.levelIncrease : TopLevel;
        return areDue ? row.numberMonster : 0;

        bool Passes(ref int counter, int period)
        {
            if ((counter += seconds) < period) return false;
            counter -= period;
            return true;
        }
    }

    /// <summary>For a run that begins so late. Whoever has been there before comes with its first second.</summary>
    public void CatchUp(SurvivalEnemy row, int time)
    {
        atk += row.atkIncrease * (time / row.timeIncreaseAtk);
        def += row.defIncrease * (time / row.timeIncreaseDef);
        hp += row.hpIncrease * (time / row.timeIncreaseHp);
        gold += row.goldIncrease * (time / row.timeIncreaseGold);
        exp += row.expIncrease * (time / row.timeIncreaseExp);
        level = Math.Clamp(level + row.levelIncrease * ((time - row.firstSpawn) / row.timeIncreaseLevel), 1, TopLevel);
        countTimeSpawn = Math.Min(time, row.firstSpawn);
    }
}
