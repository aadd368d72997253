namespace Tavro.DesignData;

/// <summary>One step of an achievement. Its id is its place in the table.</summary>
public sealed partial class AchievementCsv
{
    public int id = -1;

    /// <summary>The key of its text.</summary>
    public string idString = "";
    public string _name = "";
    public string localizeName = "";
    public AchievementType type;
    public bool isIncremental;
    public int totalSteps;
    public int rewardValue;
    public Item reward = new();

    /// <summary>False where a lower number is better, as for ranks.</summary>
    public bool isCompareGreater = true;
    public string androidServerId = "";
    public string iosServerId = "";
    public bool isLastOfType;
    public int oldStep = -1;

    public AchievementCsv() { }

    public AchievementCsv(TableRow row)
    {
        id = row.Int("id");
        idString = row.Text("idString");
        type = row.AnyMember<AchievementType>("type");
        _name = row.Text("name");
        localizeName = row.Text("localize");
        isIncremental = row.Flag("is_incremental");
        totalSteps = row.Short("total_steps");
        rewardValue = row.Short("reward_value");
        reward = row.Item("reward");
        isCompareGreater = row.Flag("is_compare_greater");
        androidServerId = row.Text("android_server_key");
        iosServerId = row.Text("ios_server_key");
    }
}
