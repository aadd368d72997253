namespace Tavro.ItemsUI;

/// <summary>One material that the chosen recipe asks for, and how much of it is there.</summary>
public sealed class ItemFeatherUI : Component
{
    /// <summary>Colour marks for too little and for enough.</summary>
    public string color1 = "[FF0000FF]", color2 = "[00FF0CFF]";

    public Sprite icon = null!;
    public Label txtName = null!, txtCount = null!;

    [Live] public MaterialRequiredData? data;

    /// <summary>At most what is asked for.</summary>
    [Live] public int count;

    public bool canCraft => data is null || count >= data.count;

    public void Init(MaterialRequiredData? data, int count)
    {
        this.data = data;
        this.count = Math.Clamp(count, 0, data?.count ?? 0);
        ActiveMaterial(data is not null);
        if (data is null) return;
        var material = AccessoriesHelper.GetMaterialsData(data.idMat);
        icon.ShowItem(material);
        txtName.Text = material.NameLocalize;
        txtCount.Text = $"{(canCraft ? color2 : color1)}{this.count}{color2}/{data.count}";
    }

    public void ActiveMaterial(bool active) => Object.Active = active;

    public void EmptyMaterial() => ActiveMaterial(false);

    public void ConsumeMaterial()
    {
        if (data is not null && canCraft) ResourcesUtil.Instance.SubResource(new Item(TypeResources.Materials, data.idMat, data.count), true);
    }

    public void OnClickMaterial()
    {
        if (data is not null) CraftAccessoriesController.ShowWhereFrom(data.idMat);
    }
}
