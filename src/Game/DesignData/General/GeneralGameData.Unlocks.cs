namespace Tavro.DesignData;

public abstract partial class GeneralGameData
{
    /// <summary>In the order in which the campaign opens them.</summary>
    public List<DataUnlock> listDataUnlock = [];

    [Live] Dictionary<int, DataUnlock>? _dictionaryDataUnlock;

    public Dictionary<int, DataUnlock> dictionaryDataUnlock
    {
        get
        {
            if (_dictionaryDataUnlock is { Count: > 0 }) return _dictionaryDataUnlock;
            _dictionaryDataUnlock = [];
            foreach (var unlock in listDataUnlock) _dictionaryDataUnlock.Add(unlock.id, unlock);
            return _dictionaryDataUnlock;
        }
    }

    public void LoadDataUnlock(TextAsset dataUnlock)
    {
        listDataUnlock = CSVReader.Rows(dataUnlock, static row => new DataUnlock(row));
        listDataUnlock.Sort(static (a, b) => (a.mapId, a.stageRequired).CompareTo((b.mapId, b.stageRequired)));
    }
}

/// <summary>A part of the game that opens with the first star of a stage.</summary>
public sealed class DataUnlock
{
    public int id;
    [Column("mapID")] public int mapId;
    public int stageRequired;
    public int levelRequired;
    public string localName = "";
    public string spriteName = "";
    public float spriteSizeWidth;
    public float spriteSizeHeight;
    [Column("localID")] public string keyDescription = "";

    /// <summary>For a first try.</summary>
    [Column(MayBeMissing = true)] public Item? brings;

    public DataUnlock() { }

    public DataUnlock(TableRow row) => row.Fill(this);

    public string name => Localize.GetLocalizedString(localName);
    public string Description => Localize.GetLocalizedString(keyDescription);

    /// <summary>What the player has to do for it.</summary>
    public string Condition => UtilityGame.Format(Localize.GetLocalizedString("pass_stage_unlock_feature"), mapId + 1, stageRequired + 1);
}
