namespace Tavro.ItemsUI;

/// <summary>One page of the bag: its things, then its empty places, then those that a higher level will open.</summary>
public sealed class InventoryList : ItemRows
{
    /// <summary>Any of the kinds that lie here.</summary>
    public TypeResources kind;

    /// <summary>Shows the thing of this number.</summary>
    public Action<InventoryPlace, int>? fill;

    /// <summary>Seen while the page has nothing but places.</summary>
    public SceneObject nothing = null!;

    public int Things { get; private set; }

    public SlotGroup Group => new(kind);

    /// <summary>A bag that is more than full still shows all that is in it.</summary>
    public int OpenPlaces => Math.Max(Things, Group.Capacity);

    /// <summary>Begins anew, at the top. While there are locks, they fill the last row.</summary>
    public void Load(int things)
    {
        Things = things;
        nothing.Active = things == 0;
        var open = OpenPlaces;
        var locked = ObjectDataManager.Instance.accessoriesData.maxSlotFree - GameManager.Instance.dataPlayerCreated.slotInventoryUnlockFree;
        Show(locked > 0 ? (open + locked + perRow - 1) / perRow * perRow : open, (place, index) =>
        {
            if (index < things) fill?.Invoke(place, index);
            else place.Show<ItemSlotInventoryUI>().Show(index, open);
        });
    }
}
