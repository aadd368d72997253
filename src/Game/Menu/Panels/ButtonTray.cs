namespace Tavro.Menu;

/// <summary>The ground under buttons that come and go: as large as they need, and unseen without any.</summary>
public sealed class ButtonTray : Component
{
    public Sprite tray = null!;
    public Grid buttons = null!;

    /// <summary>What the tray has beyond its cells.</summary>
    public Vector2 rim;

    /// <summary>The tray keeps its width, and a single row of buttons shares it.</summary>
    public bool spreads;

    protected override void OnLateFrame()
    {
        var count = 0;
        for (var i = 0; i < buttons.Object.Children.Count; i++)
            if (buttons.Object.Children[i].Active)
                count++;
        tray.Enabled = count > 0;
        if (count == 0) return;
        if (spreads) Spread(count);
        else tray.Size = rim + new Vector2(((count - 1) / buttons.PerLine + 1) * buttons.CellWidth, Math.Min(count, buttons.PerLine) * buttons.CellHeight);
    }

    void Spread(int count)
    {
        var width = (tray.Size.X - rim.X) / count;
        if (width == buttons.CellWidth) return;
        buttons.CellWidth = width;
        buttons.Reposition();
    }
}
