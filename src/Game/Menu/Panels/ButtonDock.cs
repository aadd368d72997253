namespace Tavro.Menu;

/// <summary>
/// Buttons in columns, from the right edge inwards. Each holds what is alike, so that a new button comes behind its like and moves none of those that a
/// hand has learnt.
/// </summary>
public sealed class ButtonDock : KavrelGrid
{
    /// <summary>Between two columns, and above and below the buttons on their ground.</summary>
    const float Gap = 4, Rim = 10;

    protected override void Place(List<SceneObject> cells)
    {
        for (var (i, x) = (0, 0f); i < cells.Count;)
        {
            var ground = cells[i++].Get<DockGroup>()!;
            var next = cells.FindIndex(i, static cell => cell.Get<DockGroup>() is { isLine: false });
            var column = cells[i..(next < 0 ? cells.Count : next)];
            i += column.Count;
            var count = column.Count(static cell => cell.Get<DockGroup>() is null);
            Fill(column, count, x);
            ground.mark.Enabled = count > 0;
            if (count == 0) continue;
            ground.mark.Size = new Vector2(CellWidth - Gap, count * CellHeight + 2 * Rim);
            Put(ground.Object, x, (1 - count) * CellHeight / 2);
            x -= CellWidth;
        }
    }

    void Fill(List<SceneObject> column, int count, float x)
    {
        var row = 0;
        foreach (var cell in column)
            if (cell.Get<DockGroup>() is { } line)
            {
                line.mark.Enabled = row > 0 && row < count;
                Put(cell, x, (.5f - row) * CellHeight - Gap);
            }
            else Put(cell, x, -row++ * CellHeight);
    }

    static void Put(SceneObject cell, float x, float y) => cell.LocalPosition = new Vector3(x, y, cell.LocalPosition.Z);
}

/// <summary>Begins a group of buttons in the dock: with the ground of a new column, or with a line below the group before it.</summary>
public sealed class DockGroup : Component
{
    public Sprite mark = null!;
    public bool isLine;
}
