namespace Tavro.EventsUI;

/// <summary>Tells the chances of a chest or a wheel.</summary>
public sealed class ControlUIPopupPercent : AnimatorPanel
{
    /// <summary>Few lines share the room; with many the list scrolls.</summary>
    const float Room = 452, LeastHeight = 45, MostHeight = 76;

    /// <summary>A list that does not scroll has no bar at its side, and stands in the middle of the field.</summary>
    const float MiddleWithBar = 128, MiddleWithoutBar = 140;

    public CellList grid = null!;
    public ScrollView scrollView = null!;
    public SceneObject list = null!;

    /// <summary>Shows each weight as its share of them all.</summary>
    public void Init(List<PercentData> percentDatas)
    {
        var (sum, largest) = (percentDatas.Sum(static line => line.percent), percentDatas.Max(static line => line.percent));
        var height = Math.Clamp(Room / percentDatas.Count, LeastHeight, MostHeight);
        grid.Get<Grid>()!.CellHeight = height;
        grid.Show(percentDatas, (ItemPercent cell, PercentData line) => cell.Init(line.item, line.percent / sum, line.percent / largest, height));
        list.LocalPosition = list.LocalPosition with { X = scrollView.VisibleShare < 1 ? MiddleWithBar : MiddleWithoutBar };
        scrollView.ResetPosition();
    }
}

public sealed class ItemPercent : Component
{
    const float Gap = 6, GrowSeconds = .5f;

    public Label item = null!, percent = null!;

    /// <summary>As long as this chance is beside the best one.</summary>
    public Sprite bar = null!;

    public void Init(string name, float share, float length, float height)
    {
        (item.Text, percent.Text) = (name, $"{share * 100:0.00}%");
        bar.Amount = 0;
        bar.Object.TweenNumber(0, length, GrowSeconds, now => bar.Amount = now).Ease(Easing.OutCubic).InRealTime();
        var row = Get<Widget>()!;
        row.Size = row.Size with { Y = height - Gap };
    }
}
