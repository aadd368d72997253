namespace Tavro.Menu;

/// <summary>The ground under buttons that come and go: as large as they need, and unseen without any.</summary>
public sealed class ButtonTray : Component
{
    public Sprite tray = null!;
    public Grid buttons = null!;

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
        else if (count > 0) tray.Size = new Vector2(buttons.CellWidth, count * buttons.CellHeight) + rim;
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
