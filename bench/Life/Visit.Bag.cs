namespace Tavro.Bench;

/// <summary>What the player does with things: makes, wears, raises, opens and sells them.</summary>
sealed partial class Visit
{
    /// <summary>Of the places of a page: a battle or two, and it would be full.</summary>
    const float NearlyFull = .85f;

    static readonly string[] rarities = ["basic", "common", "elite", "unique", "lengendary", "relic"];

    static List<int> Worn => Manager.GetCurrDataPlayerCreated().IdAccessory;

    static List<ItemDistinc> Accessories => ResourcesUtil.Instance.GetResourceAccessory();

    /// <summary>What no hero wears.</summary>
    static IEnumerable<ItemDistinc> Spares => Accessories.Where(static thing => Manager.dataPlayerCreated.WearerOf(thing.idOnInventory) is null);

    void UseBag()
    {
        var known = ObjectDataManager.Instance.accessoriesData.RecipesDataDict;
        if (ResourcesUtil.Instance.GetResourceRecipes().Exists(owned => IsPayable(known[owned.idItem])) && diary.IsFirstToday("craft")) Craft();
        for (var better = BetterToWear(); better is not null && Wear(better); better = BetterToWear()) { }
        var isCopied = Accessories.Exists(static thing => Worn.Contains(thing.idOnInventory) && Spares.Any(other => other.idItem == thing.idItem));
        if (isCopied && diary.IsFirstToday("combine")) Combine();
        if (IsBagNearlyFull) Tidy();
    }

    static bool IsPayable(RecipeData recipe) => ReadyRecipes.Has(recipe) && recipe.craftPriceGold is > 0 and var price && price <= Gold / 2;

    /// <summary>The best that takes no more than half of the gold.</summary>
    void Craft()
    {
        Go("buttonAccessory", "tabCraft");
        var payable = BagPages.InSight<ItemRecipeUI>(BagPages.Craft?.wrapRecipe).Where(static cell => IsPayable(cell.data));
        if (payable.MaxBy(static cell => cell.dataAccessory.levelRequired) is not { } recipe) return;
        if (Click(recipe) && Click("btnGold") && Click("\"Yes\"") && Click("btnClaim")) diary.Meet("craft");
        Play("run .6");
    }

    /// <summary>Something that the hero may wear and that is worth more than what is worn.</summary>
    static ItemDistinc? BetterToWear()
    {
        var worn = Accessories.FindAll(static thing => Worn.Contains(thing.idOnInventory));
        var best = Spares.Where(thing => !worn.Exists(other => other.idItem == thing.idItem) && IsForHero(thing)).MaxBy(WorthOf);
        return best is not null && (Worn.Contains(-1) || worn.Exists(other => WorthOf(other) < WorthOf(best))) ? best : null;
    }

    static bool IsForHero(ItemDistinc thing) => AccessoriesHelper.GetAccessoryData(thing.idItem) is var design
        && design.levelRequired <= Manager.HeroLv.UILevel && (!design.isRequiredHero || design.heroIDRequired.Contains(Manager.selectedHeroId));

    static int WorthOf(ItemDistinc thing) =>
        AccessoriesHelper.GetAccessoryData(thing.idItem) is var design ? ((int)design.rarity * 100 + design.levelRequired) * (10 + thing.level) : 0;

    bool Wear(ItemDistinc thing)
    {
        Go("buttonAccessory", "tabInventory", "pageAccessory");
        // A lesson on the way may have seen to it.
        if (Worn.Contains(thing.idOnInventory)) return true;
        var places = Menu.controlAccessory!.Object.GetAll<SlotEquipAccessoryUI>();
        if (!Worn.Contains(-1)) Touch(places.MinBy(static place => WorthOf((ItemDistinc)place.item!))!.takeOff);
        return InSight.FirstOrDefault(cell => cell.item == thing) is { } chosen && Click(chosen) && Click("btnEquip");
    }

    static IEnumerable<ItemAccessoryUI> InSight => BagPages.InSight<ItemAccessoryUI>(BagPages.Inventory?.wrapAccessory);

    /// <summary>A second copy makes what is worn better, or is lost.</summary>
    void Combine()
    {
        Go("buttonAccessory", "tabCombine");
        if (BagPages.ToRaise is not { } worn || !Click(worn)) return;
        // Only copies are left in the list.
        if (BagPages.InSight<ItemAccessoryUI>(BagPages.Combine?.wrapAccessory).FirstOrDefault() is not { } copy) return;
        if (!Click(copy) || !Sees("gridButton/btnGold")) return;
        if (!Click("btnGold") || !Popups.IsNotificationOpening) return;
        if (!Sees("\"Yes\""))
        {
            Play("press Escape; run .3"); // It costs more than he has.
            return;
        }
        Play("click \"Yes\"; gone block; run 1");
        diary.Meet("combine");
    }

    static bool IsBagNearlyFull => IsNearlyFull(TypeResources.Accessory) || IsNearlyFull(TypeResources.Materials);

    static bool IsNearlyFull(TypeResources kind)
    {
        var bag = Manager.dataPlayerCreated.Inventory;
        var things = kind == TypeResources.Accessory ? bag.accessories.Count : bag.recipes.Count + ResourcesUtil.GetNumberSlot(bag.materials);
        return things > new SlotGroup(kind).Capacity * NearlyFull;
    }

    /// <summary>Sells accessories that nobody wears, and recipes: the plain ones, and finer ones only while the bag stays full.</summary>
    void Tidy()
    {
        for (var sold = 2; sold <= rarities.Length && IsBagNearlyFull; sold++)
        {
            string[] choice = ["accessory", "recipe", .. rarities.Take(sold), "confirm"];
            Go(["buttonAccessory", "tabInventory", "sellGroup/btnSell", "btnChoose", .. choice.Select(static tile => "ChoseItemSell/" + tile)]);
            // There may be nothing of the kind.
            if (Click("btnConfirm") && Popups.IsNotificationOpening && Click("\"Yes\"")) diary.Meet("selling");
        }
    }

    /// <summary>Free openings, keys and whatever else can be opened or put together.</summary>
    void OpenChests()
    {
        var bag = Manager.dataPlayerCreated.Inventory;
        if (FreeChest.IsAnyReady || bag.keyItem.Exists(static key => key.count > 0))
        {
            Go("buttonAccessory", "tabChest");
            diary.Meet("chests");
            Claim(static () => IsBagNearlyFull);
        }
        if (!bag.fragmentRarityAccessories.Exists(IsWhole) && bag.chestItem.Count == 0) return;
        Go("buttonAccessory", "tabInventory", "pageOther");
        // The page is filled anew after each, so the others wait for the next visit.
        var cells = Menu.controlAccessory!.Object.GetAll<ItemOtherUI>();
        if (cells.Find(static cell => cell.typeResource == TypeResources.ChestItem) is { } chest) _ = Click(chest) && Click("btnOpenCheat");
        else if (cells.Find(static cell => cell.typeResource == TypeResources.FragmentRarityAccessory && IsWhole(cell.item!)) is { } pieces)
            _ = Click(pieces) && Click("btnCraftRandom");
    }

    static bool IsWhole(ItemAccessories pieces) => pieces.count >= AccessoriesHelper.GetFragmentRarityData(pieces.idItem).fragmentNeed;
}
