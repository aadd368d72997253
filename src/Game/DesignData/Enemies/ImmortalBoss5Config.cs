namespace Tavro.DesignData;

/// <summary>By how much Grindmaw's numbers are multiplied while it is white-hot, and for how many seconds.</summary>
public sealed class ImmortalBoss5Config
{
    public float atk = 1, def = 1, atkSpeed = 1, moveSpeed = 1;
    public float time;

    public void LoadData(TextAsset text)
    {
        if (CSVReader.Read(text) is not [var row, ..]) return;
        (atk, def, time) = (row.Float("atkPercent"), row.Float("defPercent"), row.Float("time"));
        (atkSpeed, moveSpeed) = (row.Float("atkspdPercent"), row.Float("movspdPercent"));
    }
}
