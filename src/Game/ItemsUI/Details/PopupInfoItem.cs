namespace Tavro.ItemsUI;

/// <summary>Tells about one thing from the bag, for any screen that posts <see cref="EventID.ShowInfoItem"/>.</summary>
public sealed class PopupInfoItem : AnimatorPanel
{
    /// <summary>Around the properties, in their field.</summary>
    static readonly Vector4 besideNothing = new(18, 12, 18, 12), besideProduct = new(148, 12, 18, 50);

    public Sprite icon = null!, inlay = null!;
    public RarityFrame frame = null!;
    public Label nameLabel = null!, rarity = null!, descriptions = null!;

    /// <summary>Is switched with what it lies on.</summary>
    public Label statText = null!;

    /// <summary>Why the hero could not wear an accessory, or what a recipe makes: whoever wins or buys it shall not learn that afterwards.</summary>
    public Label hindrance = null!;

    public Stars starGroup = null!;

    /// <summary>What a recipe makes, beside its properties.</summary>
    public SceneObject product = null!;

    public ItemView made = null!;
    public Label madeName = null!;

    /// <summary>Only a recipe has its rarity spelt out.</summary>
    public void ShowInfoItem(BaseItem param)
    {
        AccessoryData? accessory = null;
        if (param is RecipeData recipe && !ObjectDataManager.Instance.accessoriesData.AccessoriesDataDict.TryGetValue(recipe.idAccessory, out accessory))
            Log.Error("Not found Accesory have id = " + recipe.idAccessory);
        icon.ShowItem(param, frame, inlay);
        nameLabel.Write(param.NameLocalize, accessory?.rarity);
        rarity.Write(accessory?.GetLocalizeRarity() ?? "", accessory?.rarity);
        starGroup.Object.Active = accessory is not null;
        SetStar(accessory?.GetStar() ?? 0);
        hindrance.Text = (accessory ?? param as AccessoryData) is { } worn ? PopupInventoryController.Hindrance(worn) ?? "" : "";
        ShowProduct(accessory);
        descriptions.Text = param.GetDescription();
        if (param is RecipeData making) descriptions.Text += "\n" + UtilityGame.Text("recipe_takes", FindWorth.CostsOf(making));
        statText.Text = param is MaterialData ? UseOf(param) : param.GetStat(0);
        statText.Object.Parent!.Active = statText.Text.Length > 0;
        Manager?.OpenPopupAndKeepParent(windowType);
    }

    static string UseOf(BaseItem material)
    {
        var worth = new FindWorth(material);
        return $"{worth.gain}\n{(worth.isReady ? worth.state : XMathf.ToUITextFormat(worth.state, "FFB98A"))}";
    }

    void ShowProduct(AccessoryData? accessory)
    {
        product.Active = accessory is not null;
        statText.Margin = accessory is null ? besideNothing : besideProduct;
        if (accessory is null) return;
        made.SetItem(new Item(TypeResources.Accessory, accessory.id, 1));
        made.txtValue.Text = "";
        // A click would open this window over itself.
        made.Get<Button>()!.Enabled = false;
        madeName.Write(accessory.NameLocalize, accessory.rarity);
    }

    public void SetStar(int star) => starGroup.Count = star;
}
