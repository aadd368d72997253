namespace Tavro.Windows;

/// <summary>
/// Gives each row a cell on its object, where a grid or a stack puts them in order. Cells are kept for the next rows.
/// For hundreds of rows there is <see cref="KavrelWrap{T}"/>.
/// </summary>
public sealed class CellList : Component
{
    public SceneObject cell = null!;

    /// <summary>Shown while there are no rows.</summary>
    public SceneObject? empty;

    readonly List<SceneObject> cells = [];

    public int Count { get; private set; }

    /// <summary>The cells that show a row, in the rows' order.</summary>
    public IEnumerable<TCell> Cells<TCell>() where TCell : class => cells.Take(Count).Select(static shown => shown.Get<TCell>()!);

    /// <summary>Shows these rows in the place of whatever was shown; a list that scrolls stays where it is.</summary>
    public void Show<TCell, TRow>(IEnumerable<TRow> rows, Action<TCell, TRow> fill) where TCell : class
    {
        Count = 0;
        foreach (var row in rows)
        {
            if (Count == cells.Count) cells.Add(cell.Copy(Object));
            var next = cells[Count++];
            next.Active = true;
            fill(next.Get<TCell>() ?? throw new InvalidOperationException($"{cell.Name} carries no {typeof(TCell).Name}."), row);
        }
        foreach (var spare in cells.Skip(Count)) spare.Active = false;
        if (empty is not null) empty.Active = Count == 0;
        Get<Arranger>()?.Reposition();
    }

    /// <summary>Scrolls to the head, or only as far down as it takes to show this row.</summary>
    public void GoTo(int row)
    {
        var scroll = GetInParents<ScrollView>()!;
        scroll.ResetPosition();
        if (row >= Math.Max(1, MathF.Round(Count * scroll.VisibleShare))) scroll.Reached = (float)row / (Count - 1);
    }
}
