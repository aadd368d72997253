/*
 * Runs a picking session: Open takes a request, fills the grid and shows the count, clicks toggle
 * items in allItemChoose, and ConfirmOnClick hands that list to the request's callback. Two lists
 * decide what is open to choice: cannotChoose forbids, but an item in allItemChoose stays open
 * regardless. The cells only mirror these lists, so each change to the choice is followed by
 * ShowTick and FillButton.
 */
namespace Tavro.ItemsUI;

/// <summary>Lets the player pick things for another screen. It works on copies of the request's lists, so only a confirmed choice reaches the caller.</summary>
public sealed class ControlUIChooseItem : AnimatorPanel
{
    public CellList itemsGrid = null!;
    public ScrollView scroll = null!;
    public Label numberSelected = null!, noticeDonthaveAnyItem = null!;

    List<ItemAccessories> allItem = [], allItemChoose = [], cannotChoose = [];
    Action<List<ItemAccessories>>? actionChoose;
    int numberChoose;

    IEnumerable<ChooseItemInventoryView> listItemViews => itemsGrid.Cells<ChooseItemInventoryView>();

    public void Open(DataChooseItem data)
    {
        // Must come before the lists are taken over: it adds worn accessories to the request's
        // cannotChoose, which is copied below, and sorts the candidates in place. The candidates
        // themselves are shared with the request, not copied.
        data.PreProcess();
        (numberChoose, actionChoose, allItem) = (data.numberChoose, data.actionChoose, data.items);
        (allItemChoose, cannotChoose) = ([.. data.currentChoose], [.. data.cannotChoose]);
        if (data.isKeepParent) Manager?.OpenPopupAndKeepParent(windowType);
        else Manager?.OpenPopupAndCloseParent(windowType);
        GeneralItem(allItem);
        scroll.ResetPosition();
        FillButton();
        noticeDonthaveAnyItem.Object.Active = allItem.Count == 0;
        noticeDonthaveAnyItem.Text = UtilityGame.Format(Localize.GetLocalizedString("you_dont_have_enough"), Localize.GetLocalizedString("item_word"));
    }

    public bool IsCanChoose(ItemAccessories item) => !cannotChoose.Contains(item) || allItemChoose.Contains(item);

    /// <summary>Any hero may wear it, or it was picked for another price.</summary>
    string? HindranceTo(ItemAccessories item) => IsCanChoose(item) ? null
        : item.type == TypeResources.Accessory
        && GameManager.Instance.dataPlayerCreated.WearerOf(item.idOnInventory) is { } wearer
            ? UtilityGame.Text("equipped_by", wearer.Name)
            : Localize.GetLocalizedString("why_given_already");

    public void GeneralItem(List<ItemAccessories> items) => itemsGrid.Show<ChooseItemInventoryView, ItemAccessories>(items, CreateOneItem);

    void CreateOneItem(ChooseItemInventoryView view, ItemAccessories item)
    {
        // Only picks the word for the veil; whether the item is barred is up to HindranceTo.
        var isWorn = item.type == TypeResources.Accessory && GameManager.Instance.GetDataCreatePlayerInfo().IdAccessory.Contains(item.idOnInventory);
        view.SetItem(item, allItemChoose.Contains(item), HindranceTo(item), isWorn ? Localize.GetLocalizedString("equipped") : "");
        view.SetCallBack(ChooseItem);
    }

    public void ChooseItem(ItemAccessories item, ChooseItemInventoryView view)
    {
        // Dropping an item also lifts its ban, or it could not be picked again in this session.
        // RemoveAll is used because an item may be listed twice, by the request and as worn. At
        // the limit, say 3/3, a click on a further item changes nothing.
        if (allItemChoose.Remove(item)) cannotChoose.RemoveAll(item.Equals);
        else if (allItemChoose.Count < numberChoose) allItemChoose.Add(item);
        view.ShowTick(allItemChoose.Contains(item));
        FillButton();
    }

    public void FillButton() => numberSelected.Text = $"{allItemChoose.Count}/{numberChoose}";

    /// <summary>Chooses from the head of the list, in the place of whatever was chosen.</summary>
    public void QuickFill()
    {
        // Lifts the bans of the chosen items while allItemChoose still names them; after the Clear
        // they would count as forbidden.
        cannotChoose.RemoveAll(allItemChoose.Contains);
        allItemChoose.Clear();
        ClearTick();
        // Take comes before Where, so only the first numberChoose cells are looked at. PreProcess
        // has sorted forbidden items to the end: with a limit of 5 and 3 open items, those 3 are
        // chosen.
        foreach (var view in listItemViews.Take(numberChoose).Where(view => IsCanChoose(view.item))) ChooseItem(view.item, view);
        FillButton();
    }

    public void ClearTick()
    {
        foreach (var view in listItemViews) view.ShowTick(false);
    }

    public void ConfirmOnClick()
    {
        if (!IsOpened) return;
        // Passes the list itself, which may hold fewer than numberChoose items or none. The next
        // Open builds a new list and leaves this one alone.
        actionChoose?.Invoke(allItemChoose);
        Close();
    }
}
