/*
 * Fills a popup with the icon, texts and level 0 stats of one item, then opens itself while
 * keeping its parent.
 */
namespace Tavro.ItemsUI;

/// <summary>Tells everything about one thing from the bag.</summary>
public sealed class PopupInfoItem : AnimatorPanel
{
    const int IconSize = 90;

    public Sprite icon = null!;
    public RarityFrame frame = null!;
    public Label txtName = null!;
    public Label txtRarity = null!;
    public Label txtDescription = null!;
    public Label txtStat = null!;
    public Stars stars = null!;

    public void ShowInfoItem(BaseItem param)
    {
        icon.Image = ObjectDataManager.Instance.GetIconAccessory(param.spriteName);
        icon.SetNativeSizeUi(IconSize, IconSize, true);
        txtName.Text = param.NameLocalize;
        txtDescription.Text = param.GetDescription();
        txtStat.Text = param.GetStat(0);
        // Null for anything but an accessory: the frame then gets no rarity, the rarity text is
        // emptied and the stars are hidden, so nothing stays from the item shown before.
        var accessory = param as AccessoryData;
        frame.Show(accessory?.rarity);
        txtRarity.Text = accessory is null ? "" : XMathf.ToUITextFormat(accessory.GetLocalizeRarity(), UtilityGame.GetStringColorRarity(accessory.rarity));
        stars.Object.Active = accessory is not null;
        stars.Count = accessory?.GetStar() ?? 0;
        Manager?.OpenPopupAndKeepParent(windowType);
    }
}
