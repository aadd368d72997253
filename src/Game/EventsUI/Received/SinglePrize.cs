namespace Tavro.EventsUI;

/// <summary>The only prize of a draw. An accessory that cannot be worn yet says so at once, or the bag would disappoint.</summary>
public sealed class SinglePrize : ItemView
{
    public Label hindrance = null!;

    public override void CallAfterSet() => hindrance.Text = ItemData is { type: TypeResources.Accessory, id: var id }
        ? PopupInventoryController.Hindrance(AccessoriesHelper.GetAccessoryData(id)) ?? ""
        : "";
}
