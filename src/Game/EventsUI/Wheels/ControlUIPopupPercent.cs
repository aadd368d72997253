namespace Tavro.EventsUI;

/// <summary>Tells the chances of a chest or a wheel.</summary>
public sealed class ControlUIPopupPercent : AnimatorPanel
{
    /// <summary>Few lines share the room; with many the list scrolls.</summary>
    const float Room = 452, LeastHeight = 45, MostHeight = 151, Width = 468, WidthOfScrollBar = 28;

    public CellList grid = null!;
    public ScrollView scrollView = null!;

    /// <summary>Shows each weight as its share of them all.</summary>
    public void Init(List<PercentData> percentDatas)
    {
        var (sum, largest) = (percentDatas.Sum(static line => line.percent), percentDatas.Max(static line => line.percent));
        var height = Math.Clamp(Room / percentDatas.Count, LeastHeight, MostHeight);
        var besideList = height * percentDatas.Count > Room ? WidthOfScrollBar : 0;
        var sheet = scrollView.Get<Panel>()!;
        sheet.Margin = sheet.Margin with { Z = besideList };
        var size = new Vector2(Width - besideList, height);
        grid.Get<Grid>()!.CellHeight = height;
        grid.Show(percentDatas, (ItemPercent cell, PercentData line) => cell.Init(line.item, line.percent / sum, line.percent / largest, size));
        scrollView.ResetPosition();
    }
}

public sealed class ItemPercent : Component
{
    const float Gap = 6, GrowSeconds = .5f;

    public Label item = null!, percent = null!;

    /// <summary>As long as this chance is beside the best one.</summary>
    public Sprite bar = null!;

    public void Init(string name, float share, float length, Vector2 size)
    {
        (item.Text, percent.Text) = (name, $"{share * 100:0.00}%");
        bar.Amount = 0;
        bar.Object.TweenNumber(0, length, GrowSeconds, now => bar.Amount = now).Ease(Easing.OutCubic).InRealTime();
        Get<Widget>()!.Size = size with { Y = size.Y - Gap };
    }
}
