/*
 * Each tab click selects its PageTab and puts that topic's localized string into the one shared
 * label; opening the panel starts with the craft topic.
 */
namespace Tavro.ItemsUI;

/// <summary>Explains the tabs of <see cref="ControlUIAccessories"/>, each with a picture.</summary>
public sealed class ControlUIGuiAccessory : AnimatorPanel
{
    public PageTab craft = null!, inventory = null!, combine = null!, chest = null!;
    public Label text = null!;

    public override void Open()
    {
        // Opening it again while it is open must not throw the reader back to the craft topic.
        if (IsOpened) return;
        base.Open();
        OnClickTabCraft();
    }

    public void OnClickTabCraft() => Explain(craft, "how_to_craft");

    public void OnClickTabInventory() => Explain(inventory, "how_to_inventory");

    public void OnClickTabCombine() => Explain(combine, "how_to_combine");

    public void OnClickTabChest() => Explain(chest, "how_to_chest");

    void Explain(PageTab topic, string key)
    {
        topic.OnSelectTab();
        text.Text = Localize.GetLocalizedString(key);
    }
}
