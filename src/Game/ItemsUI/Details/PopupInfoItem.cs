namespace Tavro.ItemsUI;

/// <summary>Tells about one thing from the bag, for any screen that posts <see cref="EventID.ShowInfoItem"/>.</summary>
public sealed class PopupInfoItem : AnimatorPanel
{
    public Sprite icon = null!, inlay = null!;
    public RarityFrame frame = null!;
    public Label nameLabel = null!, rarity = null!, descriptions = null!;

    /// <summary>Is switched with what it lies on.</summary>
    public Label statText = null!;

    public Stars starGroup = null!;

    /// <summary>Only a recipe has its rarity spelt out.</summary>
    public void ShowInfoItem(BaseItem param)
    {
        AccessoryData? made = null;
        if (param is RecipeData recipe && !ObjectDataManager.Instance.accessoriesData.AccessoriesDataDict.TryGetValue(recipe.idAccessory, out made))
            Log.Error("Not found Accesory have id = " + recipe.idAccessory);
        icon.ShowItem(param, frame, inlay);
        nameLabel.Write(param.NameLocalize, made?.rarity);
        rarity.Write(made?.GetLocalizeRarity() ?? "", made?.rarity);
        starGroup.Object.Active = made is not null;
        SetStar(made?.GetStar() ?? 0);
        descriptions.Text = param.GetDescription();
        statText.Text = param.GetStat(0);
        statText.Object.Parent!.Active = statText.Text.Length > 0;
        Manager?.OpenPopupAndKeepParent(windowType);
    }

    public void SetStar(int star) => starGroup.Count = star;
}
