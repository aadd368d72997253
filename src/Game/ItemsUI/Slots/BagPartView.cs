namespace Tavro.ItemsUI;

/// <summary>Names the part of the bag in which a kind of thing lies.</summary>
public sealed class BagPartView : Component
{
    public Sprite icon = null!;
    public Label partName = null!;

    public void Show(TypeResources kind)
    {
        var part = new SlotGroup(kind);
        (icon.Image, partName.Text) = (Art.Of(part.Picture), part.Name);
    }
}
