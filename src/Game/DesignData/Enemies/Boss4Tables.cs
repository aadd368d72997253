namespace Tavro.DesignData;

/// <summary>What the breath of the Five-Throated leaves on a hero: shares of its attack and of his speed, and seconds.</summary>
public sealed class Boss4SkillConfig
{
    public float fireDamage, poisonDamage, slow;
    public float durationFire, durationFrozen, durationPoison, durationSlow;

    public void LoadData(TextAsset table)
    {
        if (CSVReader.Read(table) is [var row, ..]) row.Fill(this);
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
        if (CSVReader.Read(table) is [var row, ..]) row.Fill(this);
    }
}
