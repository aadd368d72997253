namespace Tavro.DesignData;

/// <summary>What the breath of the Five-Throated leaves on a hero: shares of its attack and of his speed, and seconds.</summary>
public sealed class Boss4SkillConfig
{
    public float fireDamage, poisonDamage, slow;
    public float durationFire, durationFrozen, durationPoison, durationSlow;

    public void LoadData(TextAsset table)
    {
        if (CSVReader.Read(table) is not [var row, ..]) return;
        (fireDamage, poisonDamage, slow) = (row.Float("fireDamage"), row.Float("poisonDamage"), row.Float("slow"));
        (durationFire, durationFrozen) = (row.Float("durationFire"), row.Float("durationFrozen"));
        (durationPoison, durationSlow) = (row.Float("durationPoison"), row.Float("durationSlow"));
    }
}

/// <summary>What the scales give that fall with its heads.</summary>
public sealed class Boss4DropConfig
{
    public float moveSpeed, atkSpeed, damage;

    /// <summary>The last scale gives this many times what the earlier ones gave.</summary>
    public float multiRate;

    public void LoadData(TextAsset table)
    {
        if (CSVReader.Read(table) is not [var row, ..]) return;
        (moveSpeed, atkSpeed, damage, multiRate) = (row.Float("moveSpeed"), row.Float("atkSpeed"), row.Float("damage"), row.Float("multiRate"));
    }
}
