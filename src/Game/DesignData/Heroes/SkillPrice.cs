namespace Tavro.DesignData;

/// <summary>What learning and improving a skill costs: each place in the tree belongs to a tier of prices.</summary>
public sealed class SkillPrice
{
    /// <summary>By place in the tree.</summary>
    public int[] listSkillTiers = [];
    public TierLevel[] listTierLevels = [];

    /// <summary>Free of charge where no price is known.</summary>
    public Tier GetTier(int skillIndex, int level) =>
        skillIndex >= 0 && skillIndex < listSkillTiers.Length
        && listSkillTiers[skillIndex] is var tier && tier >= 0 && tier < listTierLevels.Length
        && level >= 0 && level < listTierLevels[tier].tiers.Length
            ? listTierLevels[tier].GetLevel(level)
            : new Tier();

    public void LoadData(TextAsset skillTierAsset)
    {
        LoadDataSkillTiers(skillTierAsset);
        foreach (var tier in listTierLevels) tier.LoadDataLevel();
    }

    public void LoadDataSkillTiers(TextAsset skillTierAsset)
    {
        var rows = CSVReader.Read(skillTierAsset);
        listSkillTiers = new int[rows.Count];
        foreach (var row in rows)
        {
            try
            {
                listSkillTiers[row.Int("idSkill")] = row.Int("tier");
            }
            catch (Exception wrong) when (wrong is TableError or IndexOutOfRangeException)
            {
                Log.Error("id is not exist: " + row.TextOrEmpty("idSkill"));
            }
        }
    }
}

/// <summary>The prices of one tier by level.</summary>
public sealed class TierLevel
{
    [Live] public TextAsset? textAsset;
    public Tier[] tiers = [];

    public Tier GetLevel(int level) => tiers[level];

    public void LoadDataLevel() => tiers = [.. CSVReader.Rows(textAsset!, static row => new Tier(row))];
}

public sealed class Tier
{
    public int goldUpgrade;
    public int soulUpgrade;
    public int resetPrice;

    public Tier() { }

    public Tier(TableRow row) => row.Fill(this);
}
