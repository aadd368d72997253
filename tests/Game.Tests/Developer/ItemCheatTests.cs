/*
 * Checks the developer's cheats for items by comparing the player's counts before and after a
 * click. OpenTab leads from the main menu to the cheat tab, and Count and Counts read what the
 * player owns straight from the game's resources, not from the screen. The tests cover the rows
 * with sliders, the buttons that give a whole kind at once, and the trial page that adds and
 * removes things.
 */
using Tavro.Developer;
using static Tavro.Core.TypeResources;

namespace Tavro.Tests;

public sealed class ItemCheatTests : InDevelopersMenu
{
    static AccessoriesData Catalogue => ObjectDataManager.Instance.accessoriesData;

    static long Count(TypeResources kind, int id) => ResourcesUtil.Instance.GetCountItemByIdItem(kind, id);

    static long[] Counts(TypeResources kind, IEnumerable<BaseItem> items) => [.. items.Select(item => Count(kind, item.id))];

    void OpenTab()
    {
        TapHiddenButtons();
        Play("click buttonAccessory; click tabCheat; run .1");
    }

    [Fact]
    public void Each_row_gives_the_thing_that_its_slider_has_picked()
    {
        OpenTab();
        (string Row, TypeResources Kind, IReadOnlyList<BaseItem> Items, int Amount)[] rows =
        [
            ("cheatAccessory", Accessory, Catalogue.listAccessoriesData, 1), ("cheatRecipe", Recipes, Catalogue.listRecipesData, 1),
            ("cheatMaterial", Materials, Catalogue.listMaterialData, 10), ("cheatCard", Cards, Catalogue.listCardData, 5),
            ("cheatCrystal", Crystals, Catalogue.listCrystalData, 5), ("cheatKey", KeyItem, Catalogue.listKeyItemData, 5),
            ("cheatChestItem", ChestItem, Catalogue.ChestItemData, 5),
            ("cheatFragmentRarityAccessory", FragmentRarityAccessory, Catalogue.listFragmentRarityData, 50),
        ];
        // Both ends of the slider and a point just below the upper end are tried: 0 has to pick
        // the first item, 1 the last, and .995 the last but one.
        foreach (var (row, kind, items, amount) in rows)
            foreach (var (value, item) in new[] { (0, items[0]), (1, items[^1]), (.995f, items[^2]) })
            {
                game.Find(row).Get<ItemCheatAccessory>()!.slider.Value = value;
                // Read anew before each click, since earlier rounds have already added to what the
                // player owns. The same number must then stand on the screen and in the resources.
                var expected = Count(kind, item.id) + amount;
                Play($"expect {row}/txt \"{item.id}_{item.NameLocalize}\"; click {row}/btn; expect {row}/owned \"{expected}\"");
                Assert.Equal(expected, Count(kind, item.id));
            }
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void The_buttons_below_give_and_save_all_of_a_kind()
    {
        OpenTab();
        (string Button, TypeResources Kind, IEnumerable<BaseItem> Items, int Amount)[] buttons =
        [
            ("All accessories", Accessory, Catalogue.listAccessoriesData, 1), ("All recipes", Recipes, Catalogue.listRecipesData, 1),
            ("All materials", Materials, Catalogue.listMaterialData, 99), ("All fragments", FragmentAccessory, Catalogue.listAccessoriesData, 50),
            ("All rarity fragments", FragmentRarityAccessory, Catalogue.listFragmentRarityData, 50),
        ];
        // ToList counts now, before the clicks; a lazy query would count after them and add the
        // amounts twice. A material owned 3 times is expected 102 times.
        var expected = buttons.SelectMany(static button => Counts(button.Kind, button.Items).Select(count => count + button.Amount)).ToList();
        foreach (var button in buttons) Play($"click \"{button.Button}\"");
        Play("click tabInventory; run .3");
        Assert.Empty(game.Faults);
        // The counts below are taken in the restarted game, so a gift that was not saved would be
        // missing. The field takes the new game so that Dispose ends it.
        game = game.Restart();
        Assert.Equal(expected, buttons.SelectMany(static button => Counts(button.Kind, button.Items)));
    }

    [Fact]
    public void The_trials_add_a_few_accessories_and_remove_things_until_none_is_left()
    {
        // Adds up five kinds only; fragments, keys and chests are not in the sum.
        static long Things() => new (TypeResources Kind, IEnumerable<BaseItem> Items)[]
        {
            (Accessory, Catalogue.listAccessoriesData), (Recipes, Catalogue.listRecipesData), (Materials, Catalogue.listMaterialData),
            (Cards, Catalogue.listCardData), (Crystals, Catalogue.listCrystalData),
        }.Sum(static kind => Counts(kind.Kind, kind.Items).Sum());

        var before = Things();
        Play("click developer; click trials; click addTest");
        Assert.InRange(Things() - before, 1, 4);
        // The log must tell the same number of new things as the counts, right before the line
        // with the error text.
        Assert.Contains($"  {Things() - before}\nError : [{{", game.Find("pages").GetInChildren<LogView>()!.text.Text);

        var trial = game.World.Scene.GetInChildren<TestResourceAccessories>()!;
        Manager.InOneSave(() =>
        {
            // The limit ends the loop if the things never run out; the check for zero below then
            // fails.
            for (var tries = 0; tries < 20_000 && Things() > 0; tries++)
            {
                var had = Things();
                trial.SubTest();
                // One call may remove nothing, which is why the loop counts its tries and does not
                // stop at the first call without effect.
                Assert.InRange(had - Things(), 0, 2);
            }
        });
        Play("click subTest; click getTest");
        Assert.Equal(0, Things());
        // The sixth line from the end gives the id after its prefix, so "Info : 12" is read as 12,
        // and the last line has to name the picture of that recipe.
        Assert.Contains(AccessoriesHelper.GetRecipesData(int.Parse(game.Lines[^6]["Info : ".Length..])).spriteName, game.Lines[^1]);
    }
}
