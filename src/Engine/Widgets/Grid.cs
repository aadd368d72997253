using System.Numerics;

namespace Tavro.Engine;

/// <summary>Places the objects on it in cells of one size, from its own place to the right and down.</summary>
public class Grid : Arranger
{
    public float CellWidth { get; set; } = 100;
    public float CellHeight { get; set; } = 100;

    /// <summary>Cells in a line, or in a column for the vertical arrangement; 0 for no limit.</summary>
    public int PerLine { get; set; }

    /// <summary>Inactive objects take no cell.</summary>
    public bool SkipInactive { get; set; } = true;

    /// <summary>Stands around its own place instead of beginning there.</summary>
    public bool Centred { get; set; }

    protected override void Arrange()
    {
        var cells = new List<SceneObject>();
        foreach (var child in Object.Children)
            if (child.Active || !SkipInactive)
                cells.Add(child);
        Place(cells);
    }

    protected virtual void Place(List<SceneObject> cells)
    {
        var shift = Vector2.Zero;
        if (Centred && cells.Count > 0)
        {
            var lines = PerLine > 0 ? (cells.Count + PerLine - 1) / PerLine : 1;
            var inLine = PerLine > 0 ? Math.Min(PerLine, cells.Count) : cells.Count;
            shift = Arrangement == Arrangement.Horizontal ? new Vector2(inLine - 1, lines - 1) : new Vector2(lines - 1, inLine - 1);
            shift *= new Vector2(-CellWidth, CellHeight) / 2;
        }
        for (var i = 0; i < cells.Count; i++)
        {
            var (along, line) = PerLine > 0 ? (i % PerLine, i / PerLine) : (i, 0);
            var (column, row) = Arrangement == Arrangement.Horizontal ? (along, line) : (line, along);
            cells[i].LocalPosition = new Vector3(column * CellWidth + shift.X, -row * CellHeight + shift.Y, cells[i].LocalPosition.Z);
        }
    }
}
