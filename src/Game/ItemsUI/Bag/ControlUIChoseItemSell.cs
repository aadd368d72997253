/*
 * Turns a set of on/off tiles into marks on the bag page, and sells nothing itself. Confirming
 * hands the chosen kinds and rarities to InventoryUIController, which adds the matching things to
 * its marks; the twins button ignores the tiles and marks duplicate recipes. Both ways end by
 * closing the panel.
 */
namespace Tavro.ItemsUI;

/// <summary>Marks whole kinds and rarities for a sale.</summary>
public sealed class ControlUIChoseItemSell : AnimatorPanel
{
    public ItemButtonChoseSell accessory = null!, recipe = null!, material = null!;
    public ItemButtonChoseSell basic = null!, common = null!, elite = null!, unique = null!, lengendary = null!, relic = null!;

    /// <summary>
    /// Built anew from the tiles at each read; with no kind chosen it is empty, and confirming
    /// marks nothing.
    /// </summary>
    public List<TypeResources> typeResources =>
        Chosen((accessory, TypeResources.Accessory), (recipe, TypeResources.Recipes), (material, TypeResources.Materials));

    public List<RarityType> rarityType => Chosen((basic, RarityType.BASIC), (common, RarityType.COMMON), (elite, RarityType.ELITE),
        (unique, RarityType.UNIQUE), (lengendary, RarityType.LENGENDARY), (relic, RarityType.RELIC));

    static List<T> Chosen<T>(params (ItemButtonChoseSell Button, T Value)[] choices) =>
        [.. from choice in choices where choice.Button.IsSelect select choice.Value];

    public void OnClickConfirm() => MarkAndClose(page => page.OnClickConfirminPopup(typeResources, rarityType));

    public void OnClickTwins() => MarkAndClose(static page => page.MarkTwinRecipes());

    void MarkAndClose(Action<InventoryUIController> mark)
    {
        // Any missing link in this chain gives null, which is logged, and the panel still closes.
        if (SceneMainMenu.controls?.controlsUI.controlAccessory?.tabInventory?.content?.Get<InventoryUIController>() is { } page) mark(page);
        else Log.Error("tabInventory.content.GetComponent<InventoryUIController>() = null");
        Close();
    }
}

/// <summary>A tile that is on or off; off, whenever it comes into sight.</summary>
public sealed class ItemButtonChoseSell : Component
{
    const string spriteNameSelect = "workshop/Button_xanh1", spriteNameUnSelect = "workshop/Button_xanh2";

    public Sprite sprite = null!;
    public SceneObject tick = null!;

    [Live]
    public bool IsSelect
    {
        // The tick's own Active is the state, so the setter changes the image along with it to
        // keep both in step.
        get => tick.Active;
        set => (tick.Active, sprite.Image) = (value, Art.Of(value ? spriteNameSelect : spriteNameUnSelect));
    }

    protected override void OnEnabled() => IsSelect = false;

    public void OnClickChose() => IsSelect = !IsSelect;
}
