namespace Tavro.ItemsUI;

/// <summary>The bag's craft page: a recipe, its materials and a price make one accessory, without any luck.</summary>
public sealed class CraftAccessoriesController : Component
{
    public ItemRows wrapRecipe = null!, wrapMaterial = null!;

    /// <summary>Holds the requirement cells; no recipe may list more materials than there are of them.</summary>
    public SceneObject featherParent = null!;

    public CraftAccessorySpineController anim = null!;
    public PopupClaimAccessoryController popupClaim = null!;
    public Label txtName = null!, txtDescription = null!, neededLevel = null!;
    public PriceButtons gridButton = null!;

    /// <summary>What this one would do for one that the player has. It is switched with what it lies on.</summary>
    public Label twinGain = null!;

    /// <summary>Carries the name and what the accessory does; it fades while the hammer works.</summary>
    public ClipPlayer plate = null!;

    public const string Warning = "FF9A8A";

    /// <summary>What cannot be made yet is pale, once it is known.</summary>
    const float PaleAlpha = .55f;

    /// <summary>Tell what to do while none of the recipes is chosen, and while there is none.</summary>
    public SceneObject hint = null!, noRecipes = null!, noMaterials = null!;

    [Live] public List<ItemFeatherUI> itemFeatherUI = [];
    [Live] public ItemAccessories? currentItem;

    /// <summary>What can be made now wears a dot, and what was never there before says so, until they are chosen, or the page is left.</summary>
    List<int> news = [], strangers = [];

    /// <summary>The page has come back with its recipe: whoever clicks that one now wants to make it, and not to put it aside.</summary>
    [Live] bool isBack;

    RecipeData recipeData = new();
    AccessoryData accessoryData = new();

    static ResourcesUtil Owned => ResourcesUtil.Instance;
    static ControlUIMainMenu Menu => SceneMainMenu.controls!.controlsUI;

    List<MaterialRequiredData> materialRequiredData => recipeData.materialsRequired;

    public ItemRecipeUI? firstRecipe => wrapRecipe.GetInChildren<ItemRecipeUI>();

    public bool canCraft => itemFeatherUI.TrueForAll(static cell => cell.canCraft);

    protected override void OnWake()
    {
        itemFeatherUI = featherParent.GetAll<ItemFeatherUI>(true);
        (anim.showIcon, anim.showClaim) = (popupClaim.ShowIcon, popupClaim.ShowCliam);
    }

    protected override void OnEnabled()
    {
        BagTutorial.Offer(this, SceneMainMenu.controls?.tutorialAccessoryCraft);
        (news, strangers) = (ReadyRecipes.Look(), ReadyRecipes.Meet());
        LoadRecipts();
        LoadMaterial();
        isBack = currentItem is not null;
        if (isBack) SelectRecipt();
        else UnSelectRecipt();
    }

    // ---- the lists ----

    public void LoadRecipts()
    {
        List<ItemDistinc> dataRecipe = [.. Owned.GetResourceRecipes()];
        if (!dataRecipe.Contains(currentItem)) currentItem = null;
        noRecipes.Active = dataRecipe.Count == 0;
        wrapRecipe.Show(dataRecipe.Count, (place, index) =>
        {
            var (entry, cell) = (dataRecipe[index], place.Show<ItemRecipeUI>());
            cell.Init(entry);
            cell.IsSelect = entry == currentItem;
            cell.onSelect ??= OnSelectRecipt;
            cell.onUnSelect ??= OnUnSelectRecipt;
            var (isReady, isStranger) = (ReadyRecipes.Has(cell.data), strangers.Contains(cell.data.id));
            cell.Get<Widget>()!.Alpha = isReady || isStranger || cell.IsSelect ? 1 : PaleAlpha;
            // Copies lie side by side, and the first speaks for them all.
            var isFirst = index == 0 || dataRecipe[index - 1].idItem != entry.idItem;
            cell.Object.Find("new")!.Active = isFirst && isReady && news.Contains(cell.data.id);
            cell.Object.Find("stranger")!.Active = isFirst && isStranger;
        });
    }

    public void RefreshRecipe() => wrapRecipe.Refill();

    public void LoadMaterial()
    {
        var materials = Owned.GetResourceMaterials();
        noMaterials.Active = materials.Count == 0;
        wrapMaterial.Show(materials, static (place, stack) =>
        {
            var cell = place.Show<ItemMaterialUI>();
            cell.Init(stack);
            cell.onSelect = static chosen => ShowWhereFrom(chosen.data.id);
        });
    }

    public static void ShowWhereFrom(int material)
    {
        Menu.controllerPanel.OpenPopupAndCloseParent(TypeWindowInMainMenu.Optain, static () => Menu.controlAccessory?.OnClickTabCraft());
        Menu.controlUIOptain?.Init(TypeResources.Materials, material);
    }

    // ---- choosing ----

    public void OnSelectRecipt(ItemRecipeUI cell) => Choose(cell.item!);

    void Choose(ItemAccessories entry)
    {
        (currentItem, recipeData, isBack) = (entry, AccessoriesHelper.GetRecipesData(entry.idItem), false);
        accessoryData = recipeData.Accessory()!;
        news.Remove(recipeData.id);
        strangers.Remove(recipeData.id);
        RefreshRecipe();
        SelectRecipt();
    }

    /// <summary>For whoever comes to make this.</summary>
    public void ChooseRecipe(int id)
    {
        var place = Owned.GetResourceRecipes().FindIndex(entry => entry.idItem == id);
        if (place < 0) return;
        Choose(Owned.GetResourceRecipes()[place]);
        wrapRecipe.GoTo(place);
    }

    public void OnUnSelectRecipt()
    {
        if (isBack)
        {
            isBack = false;
            return;
        }
        currentItem = null;
        RefreshRecipe();
        UnSelectRecipt();
    }

    public void SelectRecipt()
    {
        anim.Select(accessoryData.rarity);
        LoadFeather();
        txtName.Write(recipeData.NameLocalize, accessoryData.rarity);
        txtDescription.Text = accessoryData.GetStat(0);
        twinGain.Text = TwinGain.Of(accessoryData) ?? "";
        twinGain.Object.Parent!.Active = twinGain.Text != "";
        gridButton.Show(recipeData.craftPriceGold, recipeData.craftPriceSoul);
        gridButton.lacksMore = !canCraft;
        plate.Play(false);
        hint.Active = false;
        neededLevel.Text = !IsForLater && SpareAccessories.OutshoneBy(accessoryData) is { } worn
            ? XMathf.ToUITextFormat(UtilityGame.Text("finer_than_worn", worn.NameLocalize), TwinGain.Green)
            : XMathf.ToUITextFormat(UtilityGame.LevelRequired(accessoryData.levelRequired), IsForLater ? Warning : "D8CBE8");
    }

    public void UnSelectRecipt()
    {
        anim.UnSelect();
        itemFeatherUI.ForEach(static cell => cell.EmptyMaterial());
        gridButton.Hide();
        ShowHint();
    }

    void ShowHint()
    {
        txtName.Text = txtDescription.Text = neededLevel.Text = "";
        plate.Object.Active = false;
        hint.Active = !noRecipes.Active;
    }

    /// <summary>A material that the recipe lists twice is shared out in the list's order.</summary>
    public void LoadFeather()
    {
        for (var i = 0; i < itemFeatherUI.Count; i++)
        {
            var needed = materialRequiredData.ElementAtOrDefault(i);
            var taken = itemFeatherUI.Take(i).Where(cell => cell.data?.idMat == needed?.idMat).Sum(static cell => cell.count);
            itemFeatherUI[i].Init(needed, needed is null ? 0 : (int)Owned.GetCountItemByIdItem(TypeResources.Materials, needed.idMat) - taken);
        }
    }

    // ---- crafting ----

    bool IsForLater => !SpareAccessories.SuitsLevel(accessoryData);

    public void OnClickCraftBuyGold() => AskToCraft(gridButton.Gold);

    public void OnClickCraftBuyGem() => AskToCraft(gridButton.Gem);

    void AskToCraft(Item price)
    {
        if (!canCraft)
        {
            Menu.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.PopupEnoughMaterial);
            Menu.controllerPanel.GetPanelControl<PopupEnoughMaterialController>(TypeWindowInMainMenu.PopupEnoughMaterial)!
                .textLack.Text = PopupInventoryController.AfterHindrance(accessoryData, UtilityGame.DontEnoughMaterial);
        }
        else if (this.HasRoomOrTell(TypeResources.Accessory) && Owned.CheckOrSuggest(price))
            PopupManager.Instance.OpenNotification(
                PopupInventoryController.BeforePaying(accessoryData, Costs.Question("craft_ask", recipeData.NameLocalize, price)), Pay, true);

        void Pay() => GameManager.Instance.Together(() =>
        {
            if (Owned.SubResource(price, true)) Craft();
        });
    }

    /// <summary>The accessory is in the bag before the first blow; claiming it only ends the show.</summary>
    public void Craft()
    {
        var place = Owned.GetResourceRecipes().FindIndex(entry => entry == currentItem);
        Owned.SubResource(TypeResources.Recipes, currentItem!.idOnInventory, 1, true);
        Owned.AddResource(TypeResources.Accessory, recipeData.idAccessory, 1, true);
        itemFeatherUI.ForEach(static cell => cell.ConsumeMaterial());
        GameManager.Instance.questManager.AddValueToQuest(QuestType.Craft, 1, 0);

        itemFeatherUI.ForEach(static cell => cell.EmptyMaterial());
        popupClaim.Init(accessoryData);
        LoadRecipts();
        // Whoever makes one small thing after the other goes on where he was.
        wrapRecipe.GoTo(place);
        LoadMaterial();
        gridButton.Hide();
        neededLevel.Text = "";
        plate.Play(true);
        anim.Craft(materialRequiredData.Count, accessoryData.rarity);
    }

    /// <summary>The bag's page shows it on the hero, or asks what it shall take the place of.</summary>
    public void OnClickWear()
    {
        OnClickClaim();
        GetInParents<ControlUIAccessories>()!.Wear(recipeData.idAccessory);
    }

    public void OnClickClaim()
    {
        ShowHint();
        anim.Claim();
        popupClaim.HidePopup();
    }
}
