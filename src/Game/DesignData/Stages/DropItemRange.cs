namespace Tavro.DesignData;

/// <summary>A thing that an enemy can drop, and how many of it at once.</summary>
public class DropItemRange : RateItem
{
    public int minNumber = 1;
    public int maxNumber = 1;

    public DropItemRange() { }

    public DropItemRange(int idItem, float rate) : base(idItem, rate) { }
}

/// <summary>How often enemies drop event coins: on some stages more than elsewhere.</summary>
public sealed class EventCoinMapData
{
    [Authored] float _normalRate;
    [Authored] float _survivalRate;
    [Authored] float _specialRate;
    [Authored] List<StageData> _listStateData = [];

    public float NormalRate { get => _normalRate; set => _normalRate = value; }
    public float SurvivalRate { get => _survivalRate; set => _survivalRate = value; }
    public float SpecialRate { get => _specialRate; set => _specialRate = value; }

    public float GetPVERate(TypeLevelMap typeLevelMap, int mapId, int stageId)
    {
        var stage = new StageData { typeLevelMap = typeLevelMap, mapId = mapId, stageId = stageId };
        return _listStateData.Exists(stage.IsEqual) ? _specialRate : _normalRate;
    }

    /// <summary>The first row holds the rates; every row may name one stage with the special one.</summary>
    public void LoadData(TextAsset csv)
    {
        _listStateData = [];
        foreach (var row in CSVReader.Read(csv))
        {
            if (_listStateData.Count == 0)
                (_normalRate, _survivalRate, _specialRate) = (row.Float("normalRate"), row.Float("survivalRate"), row.Float("specialRate"));
            _listStateData.Add(new StageData(row));
        }
    }

    public sealed class StageData
    {
        [Column("typeMap")] public TypeLevelMap typeLevelMap;
        [Column("map")] public int mapId;
        [Column("stage")] public int stageId;

        public StageData() { }

        public StageData(TableRow row) => row.Fill(this);

        public bool IsEqual(StageData other) =>
            typeLevelMap == other.typeLevelMap && mapId == other.mapId && stageId == other.stageId;
    }
}
