namespace Tavro.EventsUI;

/// <summary>Tells the chances of a chest or a wheel.</summary>
public sealed class ControlUIPopupPercent : AnimatorPanel
{
    /// <summary>Few lines share the room; with many the list scrolls.</summary>
    const float Room = 452, LeastHeight = 45, MostHeight = 151, Width = 470;

    public CellList grid = null!;
    public ScrollView scrollView = null!;

    /// <summary>What else counts beside these chances.</summary>
    public Label note = null!;

    public SceneObject remark = null!;

    /// <summary>Shows each weight as its share of them all.</summary>
    /// <param name="percentDatas">The weights.</param>
    /// <param name="noteKey">The note's text, if one is needed.</param>
    public void Init(List<PercentData> percentDatas, string noteKey = "")
    {
        (note.Text, remark.Active) = (Localize.GetLocalizedString(noteKey), noteKey != "");
        var (sum, largest) = (percentDatas.Sum(static line => line.percent), percentDatas.Max(static line => line.percent));
        var height = Math.Clamp(Room / percentDatas.Count, LeastHeight, MostHeight);
        var size = new Vector2(Width - scrollView.LeaveForBar(height * percentDatas.Count > Room), height);
        grid.Get<Grid>()!.CellHeight = height;
        grid.Show(percentDatas, (ItemPercent cell, PercentData line) => cell.Init(line, line.percent / sum, line.percent / largest, size));
        scrollView.ResetPosition();
    }
}

public sealed class ItemPercent : Component
{
    const float Gap = 6, GrowSeconds = .5f;

    public Label item = null!, percent = null!;
    public ItemView example = null!;

    /// <summary>All that stands beside the example.</summary>
    public Widget chance = null!;

    /// <summary>As long as this chance is beside the best one.</summary>
    public Sprite bar = null!;

    public void Init(PercentData line, float share, float length, Vector2 size)
    {
        (item.Text, percent.Text) = (line.item, $"{share * 100:0.00}%");
        example.SetItem(line.example);
        var whole = example.Get<Widget>()!.Size.Y;
        var side = Math.Min(size.Y - 2 * Gap, whole);
        example.Object.LocalScale = new Vector2(side / whole);
        chance.Margin = chance.Margin with { X = side + 2 * Gap };
        Get<Widget>()!.Size = size with { Y = size.Y - Gap };
        bar.Amount = 0;
        bar.Object.TweenNumber(0, length, GrowSeconds, now => bar.Amount = now).Ease(Easing.OutCubic).InRealTime();
    }
}
