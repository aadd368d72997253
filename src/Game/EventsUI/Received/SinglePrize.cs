namespace Tavro.EventsUI;

/// <summary>
/// The only prize of a draw. An accessory that cannot be worn yet says so at once, or the bag would disappoint; a card, a crystal or a key says what it is for.
/// </summary>
public sealed class SinglePrize : ItemView
{
    public Label hindrance = null!;

    public override void CallAfterSet() => hindrance.Text = ItemData switch
    {
        { type: TypeResources.Accessory, id: var id } => PopupInventoryController.Hindrance(AccessoriesHelper.GetAccessoryData(id)) ?? "",
        { type: TypeResources.Cards or TypeResources.Crystals or TypeResources.KeyItem } helper =>
            AccessoriesHelper.GetItemData(helper.type, helper.id)?.GetDescription().Split('\n')[0] ?? "",
        _ => "",
    };
}
