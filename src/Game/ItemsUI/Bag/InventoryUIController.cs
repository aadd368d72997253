namespace Tavro.ItemsUI;

/// <summary>What the player owns, on three pages, beside the hero who wears some of it. It is read anew whenever it comes into sight.</summary>
public sealed partial class InventoryUIController : Component
{
    public InventoryList wrapAccessory = null!, wrapMaterial = null!, wrapOther = null!;
    public Label txtSlotInventory = null!;
    public Button btnAddSlot = null!;

    /// <summary>How the things of a page are written against its places.</summary>
    public string counter = "{0}/[00FF00FF]{1}", counterWhenOver = "[FF0000FF]{0}[-]/[00FF00FF]{1}";

    // What the pages show. A stack has one cell however large it is, although it fills the bag by the ninety-nine.
    [Live] public List<ItemDistinc> dataAccessory = [], dataRecipe = [];
    [Live] public List<ItemStack> dataMaterial = [];
    [Live] public List<(TypeResources Kind, ItemStack Stack)> dataResourceOther = [];

    static GameManager Game => GameManager.Instance;
    static Inventory Stock => Game.dataPlayerCreated.Inventory;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    IEnumerable<InventoryList> Lists => [wrapAccessory, wrapMaterial, wrapOther];

    InventoryList? OnShow => Lists.FirstOrDefault(static list => list.Object.ActiveInTree);

    /// <summary>The cell at the top left of the accessories, while it is in sight.</summary>
    public ItemAccessoryUI? firstAccessory =>
        wrapAccessory.Object.GetAll<ItemAccessoryUI>().Find(cell => dataAccessory is [var first, ..] && cell.item == first);

    protected override void OnWake()
    {
        this.RegisterListener(EventID.BuySlotInventorySuccess, (_, _) => Show());
        foreach (var place in slotEquipAccessoryUI) place.inventoryUIController = this;
        FillWith();
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => (isClickSell, putOn) = (false, null);

    /// <summary>For whoever comes to make room for such a thing.</summary>
    public void ShowPageOf(TypeResources kind) => Object.GetAll<TabUiInventory>(true)
        .Find(tab => tab.content!.GetAll<InventoryList>(true).Exists(list => list.Group.Holds(kind)))?.OnSelectTab();

    void Show()
    {
        if (!Object.ActiveInTree) return;
        BagTutorial.Offer(this, SceneMainMenu.controls?.tutorialAccessoryInventory, SceneMainMenu.controls?.tutorialAccessoryEquip);
        SetSelling(false);
        LoadAccessories();
        LoadItemEquip();
        LoadMaterial();
        LoadOther();
    }

    // ---- the pages; while things are being marked for sale they stay as they are ----

    public void LoadAccessories()
    {
        if (!isClickSell) dataAccessory = [.. Stock.accessories];
        Load(wrapAccessory, dataAccessory.Count);
    }

    public void LoadMaterial()
    {
        if (!isClickSell) (dataRecipe, dataMaterial) = ([.. Stock.recipes], [.. Stock.materials]);
        Load(wrapMaterial, dataRecipe.Count + dataMaterial.Count);
    }

    public void LoadOther()
    {
        if (!isClickSell)
            dataResourceOther =
            [
                .. Of(TypeResources.Cards, Stock.cards), .. Of(TypeResources.Crystals, Stock.crystals), .. Of(TypeResources.KeyItem, Stock.keyItem),
                .. Of(TypeResources.FragmentRarityAccessory, Stock.fragmentRarityAccessories), .. Of(TypeResources.ChestItem, Stock.chestItem),
            ];
        Load(wrapOther, dataResourceOther.Count);

        static IEnumerable<(TypeResources, ItemStack)> Of(TypeResources kind, List<ItemStack> stacks) => stacks.Select(stack => (kind, stack));
    }

    void Load(InventoryList list, int things)
    {
        list.Load(things);
        btnSell.UsableIf(Lists.Any(static page => page.Things > 0), "why_nothing_to_sell");
        LoadTextSlot();
    }

    /// <summary>The handlers are made here once, so that scrolling leaves no garbage.</summary>
    void FillWith()
    {
        Action<ItemAccessoryUI> selectAccessory = SelectAccessory;
        Action<ItemRecipeUI> selectRecipe = SelectRecipe;
        Action<ItemMaterialUI> selectMaterial = SelectMaterial;
        Action<ItemOtherUI> selectOther = SelectOther;
        wrapAccessory.fill = (place, index) =>
        {
            var cell = place.Show<ItemAccessoryUI>();
            cell.Init(dataAccessory[index]);
            cell.onSelect = selectAccessory;
            ShowMark(cell);
        };
        wrapMaterial.fill = (place, index) =>
        {
            if (index < dataRecipe.Count)
            {
                var recipe = place.Show<ItemRecipeUI>();
                recipe.Init(dataRecipe[index]);
                recipe.onSelect = selectRecipe;
                ShowMark(recipe);
                return;
            }
            var cell = place.Show<ItemMaterialUI>();
            cell.Init(dataMaterial[index - dataRecipe.Count]);
            cell.onSelect = selectMaterial;
            ShowMark(cell);
        };
        wrapOther.fill = (place, index) =>
        {
            var cell = place.Show<ItemOtherUI>();
            cell.Init(dataResourceOther[index].Stack, dataResourceOther[index].Kind);
            cell.onSelect = selectOther;
            ShowMark(cell);
        };
    }

    // ---- room ----

    // The places of each page that are not locked.
    public int totalSlotAccessoryUnlock => wrapAccessory.OpenPlaces;
    public int totalSlotMaterialUnlock => wrapMaterial.OpenPlaces;
    public int totalSlotOtherUnlock => wrapOther.OpenPlaces;

    public void LoadTextSlot()
    {
        var (things, room) = OnShow is { } list ? (list.Things, list.Group.Capacity) : (0, 0);
        txtSlotInventory.Text = UtilityGame.Format(things > room ? counterWhenOver : counter, things, room);
    }

    public void OnClickAddSlot() => OnShow?.Group.OfferMore();
}
