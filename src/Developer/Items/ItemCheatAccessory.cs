/*
 * Shows the item that the slider points to and adds it to the player's resources. CheatAccessory
 * supplies the handler that calls Show, and Show stores the id that the owned count and
 * AddResource go by. The Full methods ignore the slider and add a whole catalogue list through
 * AddEach.
 */
namespace Tavro.Developer;

/// <summary>A row of <see cref="CheatAccessory"/>: its slider picks a thing of one kind, and its button gives some.</summary>
public sealed class ItemCheatAccessory : Component
{
    public TypeResources type;
    public int number = 1;
    public Slider slider = null!;
    public Label txt = null!, owned = null!;
    public Sprite icon = null!;
    public Button btn = null!;

    [Live] public int id;
    public Action<float>? onchangeSlider;

    static AccessoriesData Catalogue => ObjectDataManager.Instance.accessoriesData;

    protected override void OnWake() => btn.GetInChildren<Label>()!.Text = $"Add {number}";

    /// <summary>
    /// Read anew in each frame, so the count also follows changes made elsewhere.
    /// </summary>
    protected override void OnFrame() => owned.Text = $"{ResourcesUtil.Instance.GetCountItemByIdItem(type, id)}";

    /// <summary>
    /// Does nothing until CheatAccessory has set the handler.
    /// </summary>
    public void OnChangeSlider() => onchangeSlider?.Invoke(slider.Value);

    public void Show(BaseItem item)
    {
        id = item.id;
        txt.Text = $"{id}_{item.NameLocalize}";
        icon.ShowItem(item);
    }

    public void AddResource() => ResourcesUtil.Instance.AddResource(type, id, number, true);

    public void FullAccessoy() => AddEach(TypeResources.Accessory, Catalogue.listAccessoriesData, 1);

    public void FullRecipe() => AddEach(TypeResources.Recipes, Catalogue.listRecipesData, 1);

    public void FullMaterial() => AddEach(TypeResources.Materials, Catalogue.listMaterialData, 99);

    /// <summary>
    /// Fragments go by the ids of the accessories they belong to, hence the accessory list with
    /// another kind.
    /// </summary>
    public void FullFragmentAccessoy() => AddEach(TypeResources.FragmentAccessory, Catalogue.listAccessoriesData, 50);

    public void FullFragmentRarityAccessoy() => AddEach(TypeResources.FragmentRarityAccessory, Catalogue.listFragmentRarityData, 50);

    /// <summary>
    /// The whole list is added inside a single InOneSave call. The amount is the caller's; the
    /// row's number plays no part.
    /// </summary>
    static void AddEach(TypeResources kind, IEnumerable<BaseItem> items, int amount) => GameManager.Instance.InOneSave(() =>
    {
        foreach (var item in items) ResourcesUtil.Instance.AddResource(kind, item.id, amount, true);
    });
}
