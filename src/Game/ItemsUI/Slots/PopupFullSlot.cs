/*
 * Shows which part of the bag is full and the ways out of it. OpenPopup keeps the outbound
 * request, and the buttons later act on its kind and callback. Leave guards the steps that depend
 * on this window giving way.
 */
namespace Tavro.ItemsUI;

/// <summary>Something has found no room in the bag: the player may tidy up, buy more, or where a battle waits go on anyway.</summary>
public sealed class PopupFullSlot : AnimatorPanel
{
    public Label description = null!;
    public BagPartView part = null!;
    public Button btnCancel = null!, btnPlay = null!;
    public Grid gridBtn = null!;

    /// <summary>Makes room at once where recipes lie there twice.</summary>
    public Button sellTwins = null!;

    public Label worthOfTwins = null!;

    [Live] public FullSlotOutbound outbound = new();

    public void OpenPopup(FullSlotOutbound outbound)
    {
        this.outbound = outbound;
        // Points the shop at the full part beforehand, since its window reads this value when it
        // opens and when a pack is bought.
        ItemBuySlotUI.typeResource = outbound.typeSlot;
        var canPlay = outbound.callBackPlay is not null;
        (btnPlay.Object.Active, btnCancel.Object.Active) = (canPlay, !canPlay);
        description.Text = Localize.GetLocalizedString(canPlay ? "full_inventory_pve" : "full_inventory");
        part.Show(outbound.typeSlot);
        // Offered only if the full part is the one that holds recipes, as selling them would free
        // no place elsewhere.
        sellTwins.Object.Active = new SlotGroup(outbound.typeSlot).Holds(TypeResources.Recipes) && Twins.Count > 0;
        worthOfTwins.Text = WorthOfTwins.In("sell_for");
        gridBtn.Reposition();
        Manager?.OpenPopupAndKeepParent(windowType);
    }

    static List<ItemAccessories> Twins => [.. TwinRecipes.Among(GameManager.Instance.dataPlayerCreated.Inventory.recipes)];

    static Proceeds WorthOfTwins => new(Twins.Sum(static recipe => recipe.GetGoldSell(TypeResources.Recipes)));

    public void SellTwins()
    {
        // Goods and price are fixed before the question, so the amount agreed to is the amount
        // paid. PayFor checks ownership again and pays nothing if one of the recipes is gone.
        var (goods, proceeds) = (Twins.ConvertAll(static recipe => (recipe, TypeResources.Recipes, recipe.count)), WorthOfTwins);
        proceeds.AskForAll(goods, () =>
        {
            if (Leave()) proceeds.PayFor(goods);
        });
    }

    public void Play()
    {
        if (Leave()) outbound.callBackPlay?.Invoke();
    }

    public void GoToInventory()
    {
        if (!Leave()) return;
        Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Accessories);
        SceneMainMenu.controls?.controlsUI.controlAccessory?.ShowPageOf(outbound.typeSlot);
    }

    public void GoToExpand()
    {
        if (IsOpened) new SlotGroup(outbound.typeSlot).OfferMore(Close);
    }
}
