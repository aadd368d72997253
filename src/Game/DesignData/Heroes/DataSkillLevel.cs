namespace Tavro.DesignData;

/// <summary>What a skill does at one level.</summary>
public sealed class DataSkillLevel
{
    [Column("dame")] public float Attack;
    [Column("damePercent")] public float AttackPer;
    [Column("defPercent")] public float DefPer;
    [Column("hp")] public float Heath;
    [Column("hpPercent")] public float HeathPer;
    public float attackSpeed;

    /// <summary>The hero level, as players count it, that this level of the skill asks for.</summary>
    [Column("levelUpgrade")] public int nextlv;
    [Column("def")] public float Def;
    [Column("cooldown")] public float timeCoolDown;
    [Column("enum")] public float enumPassive;
    [Column("enumPercent")] public float enumPassivePer;
    [Column("activeRate")] public float rateChange;
    public int duration;
    [Column(MayBeMissing = true)] public int targetAttack;
    [Column(MayBeMissing = true)] public float ratioDivisionDamage;

    public DataSkillLevel() { }

    public DataSkillLevel(TableRow row)
    {
        ratioDivisionDamage = 1;
        row.Fill(this);
        if (!row.ContainsKey(nameof(ratioDivisionDamage))) Log.Warning(row.Wrong(nameof(ratioDivisionDamage), "there is no such column").Message);
    }

    /// <summary>The hits that share the skill's damage.</summary>
    public float RatioDivisionDamage => ratioDivisionDamage == 0 ? 1 : ratioDivisionDamage;
}
