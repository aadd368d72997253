namespace Tavro.BattleUI;

/// <summary>A thing that may be found in a stage; a click tells more about it.</summary>
public sealed class MapRequestItemView : Component
{
    public Sprite sprItem = null!;
    public Button btnItem = null!;
    public Label txtName = null!;
    public RarityFrame frame = null!;

    /// <summary>One lies in the bag or is worn: collectors had to look up what they still lacked.</summary>
    public SceneObject owned = null!;

    public int widthMax = 100, heightMax = 100;

    [Live] public BaseItem? itemDataOfView;

    protected override void OnWake() => btnItem.OnClick.Add(OnClick);

    public void SetItemInventory(BaseItem item)
    {
        itemDataOfView = item;
        frame.Show((item as AccessoryData)?.rarity);
        ShowOwned();
        SetItemInventory(item.spriteName, item.NameLocalize);
    }

    public void ShowOwned() => owned.Active =
        itemDataOfView is AccessoryData { id: var id } && ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.Accessory, id) > 0;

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
