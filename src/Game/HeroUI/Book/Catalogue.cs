/*
 * Fills two catalogue tabs from the game's design data and hands the selected cell to the
 * inventory popup. Cells are built in OnWake; each OnEnabled selects the first one again and
 * resets the scrolling. For accessories, OnWake deals the ids out to the sections by rarity before
 * Init builds their grids, and OnEnabled marks and counts what is owned. Materials share one grid
 * with no such marks.
 */
namespace Tavro.HeroUI;

/// <summary>Every accessory of the game, owned or not, in a section for each rarity.</summary>
public sealed class ControlUITabAccessoryColelction : Component
{
    /// <summary>Holds the sections, and puts each below the last one that has anything.</summary>
    public Arranger content = null!;

    public ScrollView? scrollView;
    public PopupInventoryController? popupInventoryController;

    List<ControlUICellAccessoryCollection> sections = [];
    List<ItemAccessoryUI> cells = [];
    ItemAccessoryUI? lastSelect;

    protected override void OnWake()
    {
        sections = content.Object.GetAll<ControlUICellAccessoryCollection>(true);
        // An accessory whose rarity has no section is left out without a message.
        foreach (var accessory in ObjectDataManager.Instance.accessoriesData.AccessoriesDataDict.Values)
            sections.Find(section => section.rarity == accessory.rarity)?.idAccessory.Add(accessory.id);
        foreach (var section in sections) section.Init();
        // Has to follow Init, which hides empty sections and sets the heights of the others.
        content.Reposition();
        cells = [.. sections.SelectMany(static section => section.itemAccessory)];
        foreach (var cell in cells) cell.onSelect = Select;
    }

    protected override void OnEnabled()
    {
        // Several copies of one accessory become a single id, so they count once.
        var owned = GameManager.Instance.dataPlayerCreated.Inventory.accessories.Select(static thing => thing.idItem).ToHashSet();
        foreach (var section in sections) section.Tick(owned);
        if (cells.Count > 0) Select(cells[0]);
        if (scrollView is not null) CallLaterInRealTime(scrollView.ResetPosition, 0);
    }

    public void Select(ItemAccessoryUI item)
    {
        // Unselecting comes first because the same cell may be chosen twice, as when the tab is
        // enabled again on its first cell; the other way round it would end up unselected.
        lastSelect?.UnSelectItem();
        (lastSelect = item).SelectItem();
        popupInventoryController?.InitIAccessory(item.data);
    }
}

/// <summary>The accessories of one rarity, below its name.</summary>
public sealed class ControlUICellAccessoryCollection : Component
{
    const float HeadingHeight = 50;

    public RarityType rarity;
    public Label txtRarity = null!;

    /// <summary>How many of them the player has.</summary>
    public Label txtOwned = null!;

    public CellList grid = null!;

    /// <summary>
    /// The tab adds the ids before it calls Init, which sorts them and builds the grid from them.
    /// </summary>
    public readonly List<int> idAccessory = [];

    public IEnumerable<ItemAccessoryUI> itemAccessory => grid.Cells<ItemAccessoryUI>();

    public void Init()
    {
        Object.Active = idAccessory.Count > 0;
        if (!Object.Active) return;
        idAccessory.Sort();
        txtRarity.Write(UtilityGame.GetLocalizeRarity(rarity), rarity);
        grid.Show(idAccessory, static (ItemAccessoryUI cell, int id) => cell.Init(id));
        var (cells, section) = (grid.Get<Grid>()!, Get<Widget>()!);
        // The division rounds rows up: with 4 cells per line, 8 accessories give 7 / 4 + 1 = 2
        // rows and 9 give 8 / 4 + 1 = 3. An empty section has already returned.
        section.Size = section.Size with { Y = HeadingHeight + cells.CellHeight * ((idAccessory.Count - 1) / cells.PerLine + 1) };
    }

    public void Tick(HashSet<int> owned)
    {
        // Needs a child called "owned" in each cell.
        foreach (var cell in itemAccessory) cell.Object.Find("owned")!.Active = owned.Contains(cell.data.id);
        txtOwned.Text = $"{idAccessory.Count(owned.Contains)}/{idAccessory.Count}";
    }
}

/// <summary>Every material of the game.</summary>
public sealed class ControlUITabMaterialCollection : Component
{
    public CellList grid = null!;
    public ScrollView? scrollView;
    public PopupInventoryController? popupInventoryController;

    ItemMaterialUI? lastSelect;

    protected override void OnWake() =>
        grid.Show(ObjectDataManager.Instance.accessoriesData.MaterialsDataDict.Values, (ItemMaterialUI cell, MaterialData material) =>
        {
            cell.Init(material);
            cell.onSelect = Select;
        });

    protected override void OnEnabled()
    {
        // With no materials nothing is selected, and the popup is not called.
        if (grid.Cells<ItemMaterialUI>().FirstOrDefault() is { } first) Select(first);
        if (scrollView is not null) CallLaterInRealTime(scrollView.ResetPosition, 0);
    }

    public void Select(ItemMaterialUI item)
    {
        lastSelect?.UnSelectItem();
        (lastSelect = item).SelectItem();
        popupInventoryController?.InitMaterial(item.data, true);
    }
}
