namespace Tavro.ItemsUI;

/// <summary>A recipe, with the accessory that it makes on it.</summary>
public sealed class ItemRecipeUI : ItemInventoryUI
{
    const string outlineName1 = "workshop/outline_recipe1", outlineName2 = "workshop/outline_recipe2", outlineName3 = "workshop/outline_recipe3";

    public RarityFrame frame = null!;
    public Sprite iconRecipe = null!, iconAccessory = null!;

    /// <summary>Marks it as chosen, the more richly the rarer it is.</summary>
    public Sprite outline = null!;

    [Live] public RecipeData data = null!;
    [Live] public AccessoryData dataAccessory = null!;

    public Action<ItemRecipeUI>? onSelect;
    public Action? onUnSelect;

    /// <summary>Stays as it is when the cell is filled again.</summary>
    [Live]
    public bool IsSelect
    {
        get => outline.Object.Active;
        set => outline.Object.Active = value;
    }

    public override TypeResources typeResources => TypeResources.Recipes;

    public override RarityType rarity => dataAccessory.rarity;

    public override int GetGollSell() => item?.GetGoldSell(typeResources) ?? 0;

    public void Init(ItemAccessories item)
    {
        this.item = item;
        data = AccessoriesHelper.GetRecipesData(item.idItem);
        dataAccessory = data.Accessory()!;
        iconRecipe.ShowItem(data, frame, iconAccessory);
        outline.Image = Art.Of(rarity switch
        {
            RarityType.BASIC => outlineName1,
            RarityType.RELIC => outlineName3,
            _ => outlineName2,
        });
        outline.Size = outline.Image.Size;
    }

    /// <summary>Turns the recipe into its accessory, asking for nothing else.</summary>
    public void ConsumeRecipe()
    {
        if (item is not { } recipe || !ResourcesUtil.Instance.Owns(typeResources, recipe, 1)) return;
        GameManager.Instance.Together(() =>
        {
            ResourcesUtil.Instance.SubResource(typeResources, recipe.idOnInventory, 1, true);
            ResourcesUtil.Instance.AddResource(TypeResources.Accessory, data.idAccessory, 1, true);
        });
    }

    public override void OnClickItem()
    {
        if (IsSelect) onUnSelect?.Invoke();
        else onSelect?.Invoke(this);
    }
}
