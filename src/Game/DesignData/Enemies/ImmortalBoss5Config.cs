namespace Tavro.DesignData;

/// <summary>By how much Grindmaw's numbers are multiplied while it is white-hot, and for how many seconds.</summary>
public sealed class ImmortalBoss5Config
{
    [Column("atkPercent")] public float atk = 1;
    [Column("defPercent")] public float def = 1;
    [Column("atkspdPercent")] public float atkSpeed = 1;
    [Column("movspdPercent")] public float moveSpeed = 1;
    public float time;

    public void LoadData(TextAsset text)
    {
        if (CSVReader.Read(text) is [var row, ..]) row.Fill(this);
    }
}
