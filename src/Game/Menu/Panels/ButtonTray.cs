namespace Tavro.Menu;

/// <summary>The ground under buttons that come and go: as large as they need, and unseen without any.</summary>
public sealed class ButtonTray : Component
{
    public Sprite tray = null!;
    public Grid buttons = null!;

    /// <summary>Under a last column that is shorter than the others.</summary>
    public Sprite? shorter;

    /// <summary>What the tray has beyond its cells.</summary>
    public Vector2 rim;

    /// <summary>The lines between the buttons of a bar. A bar keeps its width, and its buttons share it.</summary>
    public Grid? dividers;

    protected override void OnLateFrame()
    {
        var count = 0;
        for (var i = 0; i < buttons.Object.Children.Count; i++)
            if (buttons.Object.Children[i].Active)
                count++;
        tray.Enabled = count > 0;
        if (dividers is not null) Spread(count, dividers);
        else if (count > 0) Share(count);
    }

    /// <summary>Each column is full before the next begins, so that a new button moves none of those that a hand has learnt.</summary>
    void Share(int count)
    {
        var (columns, rest) = Math.DivRem(count, buttons.PerLine);
        var isSplit = columns > 0 && rest > 0 && shorter is not null;
        shorter?.Object.Active = isSplit;
        if (isSplit) shorter!.Size = Ground(1, rest);
        tray.Size = isSplit || rest == 0 ? Ground(columns, buttons.PerLine) : Ground(columns + 1, Math.Min(count, buttons.PerLine));

        // Where two grounds meet, each has only half of a rim.
        Vector2 Ground(int width, int height) => new(width * buttons.CellWidth + rim.X / (isSplit ? 2 : 1), height * buttons.CellHeight + rim.Y);
    }

    void Spread(int count, Grid lines)
    {
        var width = (tray.Size.X - rim.X) / Math.Max(count, 1);
        if (width == buttons.CellWidth) return;
        buttons.CellWidth = lines.CellWidth = width;
        foreach (var line in lines.Object.Children) line.Active = line.Index < count - 1;
        buttons.Reposition();
        lines.Reposition();
    }
}
