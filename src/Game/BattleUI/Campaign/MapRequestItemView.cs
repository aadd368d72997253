namespace Tavro.BattleUI;

/// <summary>A thing that may be found in a stage; a click tells more about it.</summary>
public sealed class MapRequestItemView : Component
{
    public Sprite sprItem = null!;
    public Button btnItem = null!;
    public Label txtName = null!;
    public RarityFrame frame = null!;
    public int widthMax = 100, heightMax = 100;

    [Live] public BaseItem? itemDataOfView;

    protected override void OnWake() => btnItem.OnClick.Add(OnClick);

    public void SetItemInventory(BaseItem item)
    {
        itemDataOfView = item;
        frame.Show((item as AccessoryData)?.rarity);
        SetItemInventory(item.spriteName, item.NameLocalize);
    }

    public void SetItemInventory(string spriteName, string name)
    {
        sprItem.Image = ObjectDataManager.Instance.GetIconAccessory(spriteName);
        sprItem.SetNativeSizeUi(widthMax, heightMax, false);
        txtName.Text = name;
        Object.Active = true;
    }

    public void OnClick()
    {
        if (itemDataOfView is not null) this.PostEvent(EventID.ShowInfoItem, itemDataOfView);
    }
}
