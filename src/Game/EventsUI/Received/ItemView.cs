namespace Tavro.EventsUI;

/// <summary>A reward cell that shows a recipe together with the accessory that it makes.</summary>
public class ItemView : ItemGiftCode
{
    /// <summary>Lies over the icon.</summary>
    public Sprite spriteAccessory = null!;

    /// <summary>Fits the accessory into the two sizes below, instead of half the icon's room.</summary>
    public bool isUseCustomsizeAccessory;

    public int spriteAccessoryWidthMax;
    public int spriteAccessoryHeightMax;

    public override void Clear()
    {
        base.Clear();
        spriteAccessory.Object.Active = false;
    }

    public override void SetItemAccessory(string spriteName)
    {
        var (width, height) = isUseCustomsizeAccessory ? (spriteAccessoryWidthMax, spriteAccessoryHeightMax) : (widthMax / 2, heightMax / 2);
        spriteAccessory.Object.Active = true;
        spriteAccessory.Image = ObjectDataManager.Instance.GetIconAccessory(spriteName);
        spriteAccessory.SetNativeSizeUi(width, height, false);
    }
}
