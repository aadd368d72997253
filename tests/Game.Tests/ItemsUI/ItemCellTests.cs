/*
 * Checks the bag's cells and grids outside their window: they are made from their templates or
 * built by hand in the bare scene, filled from the sample player's stock and then read back. Cell
 * makes a single cell, ListOf the list that a grid controller fills. Give has to come before Init
 * or LoadItem, since these fill from the stock as it is at that moment.
 */
namespace Tavro.Tests;

/// <summary>Cells and grids by themselves.</summary>
public sealed class ItemCellTests : BagTestBase
{
    T Cell<T>(string template) where T : Component => Templates.Current.Make($"UI/Items/{template}", game.World.Scene)!.Get<T>()!;

    CellList ListOf(string template) => game.World.Scene.Add("grid").Add(new CellList { cell = Templates.Current.Find($"UI/Items/{template}")! });

    /// <summary>
    /// Level 2 makes the accessory worth 10 × 3 = 30, and seven pieces of the material make 7 × 10
    /// = 70. While the event runs, the same four come to a tenth.
    /// </summary>
    [Theory, InlineData(true, "30 20 70 700"), InlineData(false, "3 2 7 70")]
    public void A_cell_knows_its_worth_in_the_currency_of_the_day(bool isEventOver, string worths)
    {
        Give("Accessory:0:1 Recipes:0:1 Materials:0:7 FragmentRarityAccessory:0:7");
        (Accessory(0).level, GameManager.Instance.isEndNoelEvent) = (2, isEventOver);
        var (accessory, recipe) = (Cell<ItemAccessoryUI>("AccessoryCell"), Cell<ItemRecipeUI>("RecipeCell"));
        var (material, other) = (Cell<ItemMaterialUI>("MaterialCell"), Cell<ItemOtherUI>("OtherCell"));
        accessory.Init(Accessory(0));
        recipe.Init(Stock.recipes[0]);
        material.Init(Stock.materials[0]);
        other.Init(Stock.fragmentRarityAccessories[0], TypeResources.FragmentRarityAccessory);
        Assert.Equal(worths, string.Join(' ', new ItemInventoryUI[] { accessory, recipe, material, other }.Select(static cell => cell.GetGollSell())));
    }

    [Fact]
    public void A_recipe_becomes_its_accessory_only_once()
    {
        // Two copies are given so that a second conversion would have a recipe to use; after the
        // restart one must still be left, beside one accessory.
        Give("Recipes:21:2");
        var cell = Cell<ItemRecipeUI>("RecipeCell");
        cell.Init(Stock.recipes[0]);
        cell.ConsumeRecipe();
        cell.ConsumeRecipe();
        Restart();
        Play("owns Recipes:21 1; owns Accessory:21 1");
    }

    [Fact]
    public void Recipes_are_outlined_by_rarity_and_a_grid_that_is_filled_anew_has_none_chosen()
    {
        Give("Recipes:59:1 Recipes:21:1 Recipes:0:1");
        var grid = new GridRecipeController { grid = ListOf("RecipeCell") };
        grid.LoadItem();
        Assert.Equal(((int[])[3, 2, 1]).Select(static number => Templates.Current.Assets.Get<SpriteImage>($"workshop/outline_recipe{number}")),
            grid.itemsUI.Select(static cell => cell.outline.Image));
        // A cell is chosen and a recipe taken away before the second filling, so two cells must
        // come back and neither may keep the mark.
        grid.itemsUI.First().IsSelect = true;
        Play("take Recipes:0 1");
        grid.LoadItem();
        Assert.Equal([false, false], grid.itemsUI.Select(static cell => cell.IsSelect));
    }

    [Fact]
    public void Grids_count_materials_and_tell_the_level_of_the_first_locked_place()
    {
        Give("Materials:3:2 Materials:0:7");
        var materials = new GridMaterialController { grid = ListOf("MaterialCell") };
        materials.LoadItem();
        Assert.Equal(["7", "2"], materials.itemsUI.Select(static cell => cell.txtCount.Text));

        Profile.slotInventoryUnlockFree = 20;
        var places = new GridSlotInventoryController { grid = ListOf("SlotCell") };
        places.LoadItem(3, 1);
        // The text is looked at before the lock. Of three places one is open, the next tells its
        // level and the last shows the lock without a text.
        Assert.Equal(["open", "Unlock\nLv.10", "locked"],
            places.itemsUI.Select(static place => place.txtUnlock.Object.Active ? place.txtUnlock.Text : place.lockIcon.Active ? "locked" : "open"));
    }

    [Theory, InlineData(0, null), InlineData(3, "+3")]
    public void The_plain_view_tells_a_level_from_the_first_on(int level, string? told)
    {
        var holder = game.World.Scene.Add("view");
        var view = new ItemInventoryView { itemSprite = holder.Add("icon").Add<Sprite>(), levelText = holder.Add("box").Add("level").Add<Label>() };
        view.SetItem(new ItemDistinc { type = TypeResources.Accessory, idItem = 4, level = level });
        Assert.NotNull(view.itemSprite.Image);
        // ActiveInTree also covers the box around the label, so hiding either one reads as null.
        Assert.Equal(told, view.levelText.Object.ActiveInTree ? view.levelText.Text : null);
    }

    [Fact]
    public void A_grid_narrows_down_to_the_free_copies_that_can_still_grow()
    {
        Give("Accessory:4:5 Accessory:0:1");
        Stock.accessories[0].level = 10;
        Worn[0] = Stock.accessories[1].idOnInventory;
        var grid = new GridAccessoriesController { grid = ListOf("AccessoryCell") };
        string Seen() => string.Concat(grid.itemsUI.Select(static cell => cell.Object.Active ? 'x' : '.'));
        grid.LoadAccessories(true);
        Assert.Equal(".xxxxx", Seen());
        var cells = grid.itemsUI.ToArray();
        // Of the six cells, 0 has level 10, 1 is worn, 2 is the cell passed in and 5 is another
        // accessory, which leaves 3 and 4. The plain filter above hid 0 alone and kept the worn
        // copy.
        grid.LoadAccessoriesBuyType(cells[2], [cells[2]], true);
        Assert.Equal("...xx.", Seen());
    }
}
