namespace Tavro.Fighters;

/// <summary>What a fighter is worth at one level. The row of a level stands at its place in the table.</summary>
public sealed class DataLevel
{
    public float NextExp;
    public float HpMax;
    public float Attack;
    public float Def;
    public float Speed;
    public float SpeedAttack;
    public float Crit;
    public float CritRate;

    /// <summary>The least and the most that a beaten fighter drops.</summary>
    public Vector2 coinDrop;

    public float reduceMagic;

    /// <summary>How much more than its power says a hard blow of an enemy costs.</summary>
    public float hardBlow = 1;

    public float power;

    public DataLevel() { }

    public DataLevel(
        float nextExp, float attack, float def, float hpMax, float crit, float critRate,
        float speedAttack, float speed, Vector2 coinDrop, float reduceMagic)
    {
        NextExp = nextExp;
        Attack = attack;
        Def = def;
        HpMax = hpMax;
        Crit = crit;
        CritRate = critRate;
        SpeedAttack = speedAttack;
        Speed = speed;
        this.coinDrop = coinDrop;
        this.reduceMagic = reduceMagic;
        power = PowerOf(attack, def, hpMax);
    }

    /// <summary>The battle points of an enemy of this level at a difficulty.</summary>
    public float GetPower(bool isSpecial, TypeLevelMap typeMap, ObjectDataManager objectDataManager)
    {
        var difficulty = objectDataManager.listDataGameDifficult[UtilityGame.GetTypeMapId(typeMap)];
        var (attack, def, hp) = (Attack * difficulty.damage, Def * difficulty.def, HpMax * difficulty.hp);
        if (!isSpecial) return PowerOf(attack, def, hp);
        var special = objectDataManager.dataSpecialEnemy;
        return PowerOf(attack * special.specialAttack, def * special.specialDef, hp * special.specialHp);
    }

    public static float PowerOf(float attack, float def, float hpMax) => attack * 40 + def * 20 + hpMax;
}
