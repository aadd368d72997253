namespace Tavro.DesignData;

/// <summary>One step of an achievement. Its id is its place in the table.</summary>
public sealed partial class AchievementCsv
{
    public int id = -1;

    /// <summary>The key of its text.</summary>
    public string idString = "";
    [Column("name")] public string _name = "";
    [Column("localize")] public string localizeName = "";
    public AchievementType type;
    [Column("is_incremental")] public bool isIncremental;
    [Column("total_steps", IsShort = true)] public int totalSteps;
    [Column("reward_value", IsShort = true)] public int rewardValue;
    public Item reward = new();

    /// <summary>False where a lower number is better, as for ranks.</summary>
    [Column("is_compare_greater")] public bool isCompareGreater = true;
    [Column("android_server_key")] public string androidServerId = "";
    [Column("ios_server_key")] public string iosServerId = "";
    [NoColumn] public bool isLastOfType;
    [NoColumn] public int oldStep = -1;

    public AchievementCsv() { }

    public AchievementCsv(TableRow row) => row.Fill(this);
}
