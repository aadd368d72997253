namespace Tavro.ItemsUI;

/// <summary>A scrolling list with several things in a row. Only the rows in sight exist, and not even those before the list is first seen.</summary>
public class ItemRows : Component
{
    public int perRow = 4;

    readonly KavrelWrap<InventoryRow> rows = new();
    Action<InventoryPlace, int>? fillPlace;
    int count;
    bool isStale;

    /// <summary>Its page comes into sight before it does, and until then the view has no size to count rows by.</summary>
    bool isLaidOut;

    KavrelWrapContentInfo Info => Get<KavrelWrapContentInfo>()!;

    /// <summary>Begins anew, at the top.</summary>
    public void Show<T>(IReadOnlyList<T> things, Action<InventoryPlace, T> fill) => Show(things.Count, (place, index) => fill(place, things[index]));

    public void Show(int places, Action<InventoryPlace, int> fill)
    {
        (count, fillPlace, isStale) = (places, fill, true);
        Info.minIndex = 1 - Math.Max((places + perRow - 1) / perRow, 1);
        if (isLaidOut) Begin();
    }

    /// <summary>The same things look different now; the list stays where it is.</summary>
    public void Refill()
    {
        if (!isStale) rows.ReloadContent();
    }

    /// <summary>Brings this thing into sight.</summary>
    public void GoTo(int place) => rows.BringIntoSight(place / perRow);

    protected override void OnEnabled()
    {
        isLaidOut = true;
        if (isStale) Begin();
    }

    protected override void OnDisabled() => isLaidOut = false;

    void Begin()
    {
        isStale = false;
        rows.onInitializeItem ??= (row, _, index) => FillRow(row!, Math.Abs(index));
        rows.Start(Info);
        rows.ResetScroll();
    }

    void FillRow(InventoryRow row, int number)
    {
        for (var i = 0; i < perRow; i++)
        {
            if (number * perRow + i < count) fillPlace!(row.places[i], number * perRow + i);
            else row.places[i].Clear();
        }
    }
}

public sealed class InventoryRow : Component
{
    public List<InventoryPlace> places = [];
}

/// <summary>Holds one cell of whichever kind is asked for. Each kind is made when it is first needed, and kept.</summary>
public sealed class InventoryPlace : Component
{
    /// <summary>A template for each kind.</summary>
    public List<SceneObject> cells = [];

    public TCell Show<TCell>() where TCell : Component
    {
        TCell? shown = null;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var cell = Object.Children[i].Get<TCell>();
            Object.Children[i].Active = cell is not null;
            shown ??= cell;
        }
        return shown ?? cells.Find(static cell => cell.Get<TCell>() is not null)!.Copy(Object).Get<TCell>()!;
    }

    public void Clear()
    {
        for (var i = 0; i < Object.Children.Count; i++) Object.Children[i].Active = false;
    }
}
