namespace Tavro.ItemsUI;

/// <summary>One thing that came out of a chest.</summary>
public sealed class ItemInChestUI : Component
{
    const float SizeOfRecipes = 1.1f;

    public RarityFrame itemBox = null!;
    public Sprite spriteIcon = null!, accessoryIcon = null!;
    public Label nameItem = null!, numberLabel = null!;
    public Stars? starGrid;

    /// <summary>Marks a recipe that can be made at once.</summary>
    public SceneObject ready = null!;

    /// <summary>Around the one of many that the window tells more about.</summary>
    public SceneObject chosen = null!;

    /// <summary>Shines behind recipes above elite, in one of <see cref="skinAnims"/>.</summary>
    public Skeleton skeletonSpecialItem = null!;

    public string animationKey = "";
    public List<string> skinAnims = [];
    public int spriteWidthMax = 130, spriteHeightMax = 130;

    public void FillDataAndActive(ChestResultItem itemResult)
    {
        var accessory = itemResult.Accessory;
        var size = accessory is null ? 1 : SizeOfRecipes;
        spriteIcon.ShowItem(itemResult.item, itemBox, accessoryIcon);
        spriteIcon.SetNativeSizeUi((int)(size * spriteWidthMax), (int)(size * spriteHeightMax), false);
        starGrid?.Count = accessory?.GetStar() ?? 0;
        numberLabel.Object.Active = accessory is null;
        numberLabel.Text = $"x{itemResult.count}";
        nameItem.Write(itemResult.item.NameLocalize, accessory?.rarity);
        ready.Active = itemResult.item is RecipeData recipe && ReadyRecipes.HasForGold(recipe);
        skeletonSpecialItem.Object.Active = itemResult.Glow is not null;
        Object.Active = true;
        if (itemResult.Glow is not { } glow) return;
        skeletonSpecialItem.Look = skinAnims[Math.Min(glow, skinAnims.Count - 1)];
        Reset();
    }

    /// <summary>Whoever clicks a find wants to know more of it, and never to have it taken from sight.</summary>
    public void LookAt() => GetInParents<ControlUIOpenChest>()!.LookAt(this);

    public void Reset() => skeletonSpecialItem.Play(0, animationKey, true);
}
