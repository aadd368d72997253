namespace Tavro.DesignData;

/// <summary>What a skill does at one level.</summary>
public sealed class DataSkillLevel
{
    public float Attack;
    public float AttackPer;
    public float DefPer;
    public float Heath;
    public float HeathPer;
    public float attackSpeed;

    /// <summary>The hero level, as players count it, that this level of the skill asks for.</summary>
    public int nextlv;
    public float Def;
    public float timeCoolDown;
    public float enumPassive;
    public float enumPassivePer;
    public float rateChange;
    public int duration;
    public int targetAttack;
    public float ratioDivisionDamage;

    public DataSkillLevel() { }

    public DataSkillLevel(TableRow row)
    {
        nextlv = row.Int("levelUpgrade");
        Attack = row.Float("dame");
        AttackPer = row.Float("damePercent");
        Def = row.Float("def");
        DefPer = row.Float("defPercent");
        Heath = row.Float("hp");
        HeathPer = row.Float("hpPercent");
        attackSpeed = row.Float("attackSpeed");
        timeCoolDown = row.Float("cooldown");
        enumPassive = row.Float("enum");
        enumPassivePer = row.Float("enumPercent");
        rateChange = row.Float("activeRate");
        if (row.ContainsKey("targetAttack")) targetAttack = row.Int("targetAttack");
        duration = row.Int("duration");
        try
        {
            ratioDivisionDamage = row.Float("ratioDivisionDamage");
            Log.Info("Success" + row["ratioDivisionDamage"]);
        }
        catch (TableError missing)
        {
            Log.Warning(missing.Message);
            ratioDivisionDamage = 1;
        }
    }

    /// <summary>The hits that share the skill's damage.</summary>
    public float RatioDivisionDamage => ratioDivisionDamage == 0 ? 1 : ratioDivisionDamage;
}
