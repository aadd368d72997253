/*
 * Gives items to reward cells and reads back the name, amount, picture, frame and badge they show,
 * and the window that a tap on them opens. Cells and strips are made from the templates under one
 * scene object, which belongs to the menu of the test. A cell is used for several items in a row
 * in most tests, so what the last item left behind has to give way to the next.
 */
namespace Tavro.Tests;

public sealed class RewardTests : IDisposable
{
    readonly Menu menu = new();
    readonly SceneObject ground;

    public RewardTests() => ground = menu.World.Scene.Add("rewards");

    public void Dispose() => menu.Dispose();

    ItemGiftCode Cell() => Templates.Current.Make("Parts/RewardCell", ground)!.Get<ItemGiftCode>()!;

    /// <summary>
    /// Large amounts are shortened, 125000 to "125K", while costumes and heroes show no amount at
    /// all, whatever number the item carries.
    /// </summary>
    [Theory]
    [InlineData("Resources:Gold:125000", "Gold", "125K", "shop/small_gold")]
    [InlineData("Materials:0:12", "Oak Resin", "12", "items/found/material-0")]
    [InlineData("Accessory:21:1", "Firefly Jar", "1", "items/worn/accessory-21")]
    [InlineData("Skin:0:3", "Night Watch", "", "Skin/Skin1/skin_0_3")]
    [InlineData("Hero:1:1", "Brunna", "", "Skin/Skin2/hero_1")]
    public void A_cell_shows_what_it_is_and_how_much(string item, string name, string amount, string picture)
    {
        var cell = Cell();
        cell.SetItem(new Item(item));
        Assert.Equal((name, amount, picture), (cell.txtName.Text, cell.txtValue.Text, cell.sprItem.Image!.Name));
        // The item is set again because the flag shows in the text only after SetItem; the "x"
        // then stands in place of the number, and a blank amount stays blank.
        cell.isXValue = true;
        cell.SetItem(new Item(item));
        Assert.Equal(amount == "" ? "" : "x", cell.txtValue.Text);
        // An item of no type is taken over as the cell's data but leaves the name that was there.
        cell.SetItem(new Item());
        Assert.Equal((name, TypeResources.None), (cell.txtName.Text, cell.ItemData!.type));
    }

    [Fact]
    public void The_frame_tells_how_rare_a_thing_is_and_is_plain_around_the_rest()
    {
        var cell = Cell();
        string Frame(string item)
        {
            cell.SetItem(new Item(item));
            return cell.frame!.Get<Sprite>()!.Image!.Name;
        }
        // Set on the data the cell looks up, so the expected frame does not hang on the rarity in
        // the game's tables.
        AccessoriesHelper.GetAccessoryData(21).rarity = RarityType.ELITE;
        // The same cell takes both items, so the gold must also take the elite frame away again.
        Assert.Equal(["interface/kit/frame-elite", "interface/kit/slot"], new[] { "Accessory:21:1", "Resources:Gold:5" }.Select(Frame));
    }

    [Fact]
    public void A_strip_uses_its_cells_again_and_begins_at_the_left_when_it_is_long()
    {
        var strip = Templates.Current.Make("Parts/RewardStrip", ground)!.Get<UIShowItemsData>()!;
        var places = new List<int>();
        strip.actionFill = (_, place) => places.Add(place);
        // Short rows are centred, with cells 132 apart: the first of n lies at -(n - 1) * 66,
        // which gives -66 for two and -132 for three. Five would begin at -264, out of reach on
        // the left, and are expected at -202 instead.
        foreach (var (count, first) in new[] { (5, -202f), (3, -132), (2, -66) })
        {
            strip.GenerateItems(new ItemGroup { allItem = [.. Enumerable.Range(0, count).Select(static id => new Item(TypeResources.Materials, id, 1))] });
            // The five cells of the first round stay in the list, and those not needed are only
            // switched off.
            Assert.Equal((5, count), (strip.listItems.Count, strip.listItems.Count(static cell => cell.Object.Active)));
            Assert.Equal(first, strip.Object.ToLocal(strip.listItems[0].Object.ToWorld(default)).X, 1f);
        }
        // One call for each filled cell, 5 + 3 + 2, with the places counted from zero in each
        // round.
        Assert.Equal([0, 1, 2, 3, 4, 0, 1, 2, 0, 1], places);
    }

    [Theory, InlineData("Accessory:21:1", "Firefly Jar", "a small friend fights beside you"), InlineData("Materials:2:5", "Reed Fibre", "Needed for: ")]
    public void A_tap_on_something_from_the_bag_tells_more_about_it_and_gold_takes_none(string item, string name, string worth)
    {
        var cell = Cell();
        // A tap on a cell that has no item yet must pass without an error and without a window.
        cell.OnClick();
        cell.SetItem(new Item("Resources:Gold:5"));
        cell.OnClick();
        Assert.Equal((TypeWindowInMainMenu.None, false), (menu.Windows.currentWindow, cell.Get<Button>()!.Enabled));
        cell.SetItem(new Item(item));
        Assert.True(cell.Get<Button>()!.Enabled);
        cell.OnClick();
        Assert.Equal(TypeWindowInMainMenu.PopupInfoItem, menu.Windows.currentWindow);
        var window = (PopupInfoItem)menu.Windows.GetControllerUI(TypeWindowInMainMenu.PopupInfoItem)!;
        Assert.Equal(name, window.nameLabel.Text);
        Assert.Contains(worth, window.statText.Text);
    }

    [Fact]
    public void A_tap_on_a_costume_shows_it_worn_and_one_on_a_hero_opens_the_book_there()
    {
        new DevTools.SamplePlayer().Enter();
        var cell = Cell();
        cell.SetItem(new Item("Skin:1:3"));
        cell.OnClick();
        // The cast is a check too: it throws if the tap opened another window.
        var worn = (PanelEquipController)menu.Windows.GetControllerUI(menu.Windows.currentWindow)!;
        Assert.Equal(cell.txtName.Text, worn.txtName.Text);

        cell.SetItem(new Item("Hero:2:1"));
        cell.OnClick();
        var book = (ControlUICollections)menu.Windows.GetControllerUI(menu.Windows.currentWindow)!;
        Assert.Equal(cell.txtName.Text, book.characterCollection.nameCharacter.Text);
        // The book takes the place of the costume's window instead of lying over it.
        Assert.False(worn.IsOpened);
    }

    [Fact]
    public void A_recipe_also_shows_what_it_makes_where_there_is_room()
    {
        // Built by hand to have a spriteAccessory, the room in which the product of a recipe is
        // shown.
        var cell = ground.Add("cell").Add(new ItemView
        {
            sprItem = ground.Add("icon").Add<Sprite>(), txtName = ground.Add("name").Add<Label>(), txtValue = ground.Add("amount").Add<Label>(),
            spriteAccessory = ground.Add("accessory").Add<Sprite>(),
        });
        cell.SetItem(new Item("Recipes:1:1"));
        // The expected picture is looked up by way of the recipe, from its idAccessory to that
        // accessory's data.
        var made = AccessoriesHelper.GetAccessoryData(AccessoriesHelper.GetRecipesData(1).idAccessory);
        Assert.Equal(made.spriteName, cell.spriteAccessory.Image!.Name);
        Assert.True(cell.spriteAccessory.Size.X <= cell.widthMax / 2);
        cell.SetItem(new Item("Materials:0:12"));
        // A material makes nothing, so the second picture has to go when the cell is used again.
        Assert.False(cell.spriteAccessory.Object.Active);
    }

    [Fact]
    public void A_badge_lies_over_the_icon_until_the_cell_is_switched_off()
    {
        var cell = Cell();
        cell.SetItemInventory("items/worn/accessory-1", "items/found/fragment-0", "Parts of a shell", 3);
        Assert.Same(cell.sprItem.Object, cell.sprFragment!.Object.Parent);
        // Off and on again, as when a cell is reused: the badge must not come back with it.
        cell.Object.Active = false;
        cell.Object.Active = true;
        Assert.False(cell.sprFragment.Object.Active);

        // The badge is put back first, so that this time it is SetItem that has to remove it.
        cell.SetItemInventory("items/worn/accessory-1", "items/found/fragment-0", "Parts of a shell", 3);
        cell.SetItem(new Item("Resources:Gold:5"));
        Assert.False(cell.sprFragment.Object.Active);
    }
}
