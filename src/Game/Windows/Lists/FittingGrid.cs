namespace Tavro.Windows;

/// <summary>A grid with a room of its own: more cells than fit there stand in other lines and get smaller, so that all are seen.</summary>
public sealed class FittingGrid : Grid
{
    /// <summary>Around the grid if that is centred, else beginning with its first cell.</summary>
    public Vector2 Room { get; set; }

    /// <summary>
    /// The distance of cells without their names, which are the first to go where all would not fit. Such cells stand around the
    /// middle of what the grid lies on.
    /// </summary>
    public Vector2 Nameless { get; set; }

    public bool HidesNames { get; private set; }

    protected override void Place(List<SceneObject> cells)
    {
        var (perLine, cell) = (PerLine, new Vector2(CellWidth, CellHeight));
        var fits = cells.Count == 0 || Scale(cells.Count, perLine > 0 ? Math.Min(perLine, cells.Count) : cells.Count) > .999f;
        HidesNames = !fits && Nameless != default;
        if (HidesNames) (CellWidth, CellHeight) = (Nameless.X, Nameless.Y);
        if (!fits) PerLine = Enumerable.Range(1, cells.Count).Select(lines => Divide(cells.Count, lines)).MaxBy(count => Scale(cells.Count, count));
        var scale = fits ? 1 : Scale(cells.Count, PerLine);
        base.Place(cells);
        Object.LocalScale = new Vector2(scale);
        if (!fits) Shift(cells, scale);
        (PerLine, CellWidth, CellHeight) = (perLine, cell.X, cell.Y);
    }

    void Shift(List<SceneObject> cells, float scale)
    {
        var way = HidesNames ? -Object.LocalPosition / scale : default;
        if (!Centred) way.Y += (Divide(cells.Count, PerLine) - 1) * CellHeight / 2;
        foreach (var cell in cells) cell.LocalPosition += way with { Z = 0 };
    }

    /// <summary>How large cells can be with so many in a line, and never larger than they are.</summary>
    float Scale(int count, int perLine)
    {
        var lines = Divide(count, perLine);
        var (columns, rows) = Arrangement == Arrangement.Horizontal ? (perLine, lines) : (lines, perLine);
        // The first cell of a grid that begins at its place keeps that place.
        var kept = Centred ? 0 : .5f;
        return Math.Min(1, Math.Min((Room.X / CellWidth - kept) / (columns - kept), Room.Y / (CellHeight * rows)));
    }

    static int Divide(int count, int by) => (count + by - 1) / by;
}
