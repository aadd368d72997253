namespace Tavro.EventsUI;

/// <summary>Tells the chances of a chest or a wheel.</summary>
public sealed class ControlUIPopupPercent : AnimatorPanel
{
    public CellList grid = null!;
    public ScrollView scrollView = null!;

    /// <summary>Shows each weight as its share of them all.</summary>
    public void Init(List<PercentData> percentDatas)
    {
        var sum = percentDatas.Sum(static line => line.percent);
        grid.Show(percentDatas, (ItemPercent cell, PercentData line) => cell.Init(line.item, line.percent / sum));
        scrollView.ResetPosition();
    }
}

public sealed class ItemPercent : Component
{
    public Label item = null!, percent = null!;

    /// <summary>As long in the template as certainty would be.</summary>
    public Sprite bar = null!;

    float whole;

    protected override void OnWake() => whole = bar.Size.X;

    public void Init(string name, float share)
    {
        (item.Text, percent.Text) = (name, $"{share * 100:0.00}%");
        bar.Size = bar.Size with { X = whole * share };
    }
}
