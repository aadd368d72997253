namespace Tavro.ItemsUI;

/// <summary>What lies in one socket of the altar.</summary>
public sealed class AltarIcon : Component
{
    public Sprite icon = null!;
    public Label txtLevel = null!;

    /// <summary>Nothing leaves the socket empty.</summary>
    public void Show(BaseItem? design, int level = 0)
    {
        Object.Active = design is not null;
        if (design is null) return;
        icon.ShowItem(design);
        txtLevel.Text = level > 0 ? $"+{level}" : "";
    }
}
