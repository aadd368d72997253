namespace Tavro.ItemsUI;

/// <summary>
/// One page of the bag: its things, then its empty places, then those that a higher level will open. Only the rows in sight
/// exist, and not even those before the page is first seen.
/// </summary>
public sealed class InventoryList : Component
{
    const int PerRow = 4, LeastRows = 2;

    /// <summary>Any of the kinds that lie here.</summary>
    public TypeResources kind;

    /// <summary>Shows the thing of this number.</summary>
    public Action<InventoryPlace, int>? fill;

    readonly KavrelWrap<InventoryRow> rows = new();
    int open;
    bool hasLocks;
    bool isStale;

    /// <summary>Its page comes into sight before it does, and until then the view has no size to count rows by.</summary>
    bool isLaidOut;

    public int Things { get; private set; }

    public SlotGroup Group => new(kind);

    KavrelWrapContentInfo Info => Get<KavrelWrapContentInfo>()!;

    /// <summary>Begins anew, at the top.</summary>
    public void Load(int things)
    {
        var locked = ObjectDataManager.Instance.accessoriesData.maxSlotFree - GameManager.Instance.dataPlayerCreated.slotInventoryUnlockFree;
        (Things, open, hasLocks) = (things, Math.Max(things, Group.Capacity), locked > 0);
        var places = open + Math.Max(locked, 0);
        Info.minIndex = 1 - Math.Max((places + PerRow - 1) / PerRow, LeastRows);
        isStale = true;
        if (isLaidOut) Begin();
    }

    /// <summary>The same things look different now; the list stays where it is.</summary>
    public void Refill()
    {
        if (!isStale) rows.ReloadContent();
    }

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
        for (var i = 0; i < PerRow; i++)
        {
            var (place, index) = (row.places[i], number * PerRow + i);
            if (index < Things) fill?.Invoke(place, index);
            else if (index < open || hasLocks) place.Show<ItemSlotInventoryUI>().Show(index, open);
            else place.Clear();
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
