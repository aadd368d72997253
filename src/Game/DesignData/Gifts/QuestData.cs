/*
 * Reads the daily tasks, finds them by id and works out their rewards for a player's level.
 */
namespace Tavro.DesignData;

/// <summary>The tasks of every day.</summary>
public sealed class QuestData
{
    public List<QuestElement> listQuest = [];

    public void LoadData(TextAsset text) => listQuest = CSVReader.Rows(text, static row => new QuestElement(row));

    /// <summary>
    /// Tries the place equal to the id first and searches only if another quest stands there. Null
    /// when no quest has the id.
    /// </summary>
    public QuestElement? GetQuestById(int id) =>
        id >= 0 && id < listQuest.Count && listQuest[id].id == id ? listQuest[id] : listQuest.Find(quest => quest.id == id);
}

public sealed class QuestElement
{
    [Column(IsShort = true)] public int id;
    public QuestType type;
    public int required;

    /// <summary>Each grows with the player's level.</summary>
    public List<ItemRange> rewards = [];

    public QuestElement() { }

    public QuestElement(TableRow row)
    {
        row.Fill(this);
        rewards = AccessoriesHelper.GetListItemRangeFromDictionary("Quest", row);
    }

    /// <summary>
    /// Builds a new group on each call; the stored ranges stay unchanged.
    /// </summary>
    public ItemGroup GetReward(int level) => new() { allItem = rewards.ConvertAll(range => range.GetValueGrowUp(level)) };
}
