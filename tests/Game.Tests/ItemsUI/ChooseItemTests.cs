/*
 * Plays the window in which a player picks items on behalf of another page, inside a sample game
 * driven by script lines and clicks. The constructor lays out the same inventory for each test.
 * Ask then posts a request and gives the window time to open, Click and script lines act on it,
 * and Cells turns the cells into one text to compare. The outcome comes back through confirmed,
 * which the request's callback fills in once the choice is confirmed.
 */
using static Tavro.Tests.WorkshopGame;

namespace Tavro.Tests;

public sealed class ChooseItemTests : IDisposable
{
    readonly SampleGame game = Begin();
    readonly List<ItemAccessories> items;
    string? confirmed;

    /// <summary>Accessories 1 to 6; 2 is at level 3 and 3 at its last, the player's hero wears 5 and another one 6.</summary>
    public ChooseItemTests()
    {
        for (var id = 1; id <= 6; id++) game.Play($"give Accessory:{id} 1");
        // Sorting by idItem puts accessory n at items[n - 1], which the lines below and the tests
        // rely on: items[4] is accessory 5.
        items = [.. Owned.GetItemsByRarityItem(TypeResources.Accessory, RarityType.BASIC).OrderBy(static item => item.idItem)];
        (items[1].level, items[2].level) = (3, 10);
        GameManager.Instance.CreateHero(0, "Other");
        Player.listPlayerCreated[0].IdAccessory[0] = items[4].idOnInventory;
        Player.listPlayerCreated[1].IdAccessory[0] = items[5].idOnInventory;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// An earlier choice goes into cannotChoose as well as currentChoose, yet its cell is expected
    /// ticked and not veiled. The lists are spread into new ones, so the window works on copies of
    /// what the test holds.
    /// </summary>
    DataChooseItem Ask(int number, List<ItemAccessories> candidates, params ItemAccessories[] chosenBefore)
    {
        var request = new DataChooseItem
        {
            numberChoose = number, items = [.. candidates], currentChoose = [.. chosenBefore], cannotChoose = [.. chosenBefore], isKeepParent = true,
            actionChoose = chosen => confirmed = string.Join(' ', chosen.Select(static item => item.idItem)),
        };
        SceneMainMenu.controls!.PostEvent(EventID.ChooseItem, request);
        game.Play("run .4");
        return request;
    }

    /// <summary>
    /// Writes each cell in the order the scene returns it: "2 +3 ticked" is accessory 2 with its
    /// level shown and chosen, "5 veiled(Worn)" one that is barred, with the reason on its veil.
    /// </summary>
    string Cells() => string.Join(", ", game.World.Scene.GetAll<ChooseItemInventoryView>().Select(static view =>
        $"{view.item.idItem}{(view.levelText.Object.ActiveInTree ? " " + view.levelText.Text : "")}{(view.tick.Active ? " ticked" : "")}" +
        (view.cannotChoose.Active ? $" veiled({view.state.Text})" : "")));

    void Click(params int[] ids) => Array.ForEach(ids, id => game.Click<ChooseItemInventoryView>(view => view.item.idItem == id));

    [Fact]
    public void What_is_worn_cannot_be_given_and_no_more_than_is_asked_for()
    {
        Ask(2, items);
        Assert.Equal("4, 1, 2 +3, 3 Max, 6 veiled(), 5 veiled(Worn)", Cells());
        Click(5);
        game.Play("expect why-not/bubble \"Worn by Marlow\"");
        Click(6);
        game.Play("expect why-not/bubble \"Worn by Other\"");
        // With two places, 3 and 1 fill them and 4 is turned down. Clicking 3 again frees its
        // place for 2, so the answer is "1 2", in order of choosing.
        Click(3, 1, 4);
        game.Play("expect numberSelected \"2/2\"");
        Click(3, 2);
        game.Play("click buttonConfirm; gone buttonConfirm");
        Assert.Equal("1 2", confirmed);

        Ask(5, items);
        // Six candidates less two worn ones leave four, so quickFill stops at 4/5, and a choice
        // short of the number asked can still be confirmed.
        game.Play("click quickFill; expect numberSelected \"4/5\"; click buttonConfirm");
        Assert.Equal("4 1 2 3", confirmed);
    }

    [Fact]
    public void It_opens_over_its_caller_and_a_recipe_shows_what_it_makes()
    {
        game.Play("give Recipes:6 1; open Accessories; run .5");
        Ask(1, Owned.GetItemsByIdItem(TypeResources.Recipes, 6));
        var inlay = game.Page<ChooseItemInventoryView>().spriteAccessory;
        Assert.Equal((true, true), (game.Shows("tabCraft"), inlay.Object.Active));
        Assert.Same(ObjectDataManager.Instance.GetIconAccessory(AccessoriesHelper.GetAccessoryData(6).spriteName), inlay.Image);
        game.Play("click buttonConfirm; gone buttonConfirm");
        // The inlay is still the one found for the recipe, so this catches a picture left on when
        // an ordinary accessory follows.
        Ask(1, items[..1]);
        Assert.False(inlay.Object.Active);
    }

    [Fact]
    public void An_earlier_choice_can_be_changed_and_stays_where_the_window_is_closed()
    {
        var request = Ask(1, items[..3], items[1]);
        Assert.Equal("1, 2 +3 ticked, 3 Max", Cells());
        // There is one place, so the earlier choice 2 gives way to 1. Escape then leaves both
        // confirmed and the request's own list untouched.
        game.Play("click quickFill");
        Assert.Equal("1 ticked, 2 +3, 3 Max", Cells());
        game.Play("press Escape; gone quickFill");
        Assert.Equal((null, items[1]), (confirmed, request.currentChoose.Single()));

        Ask(2, items[..3], items[1]);
        // This click unticks the earlier choice, so quickFill has both places to fill from the
        // front.
        Click(2);
        game.Play("click quickFill");
        Assert.Equal("1 ticked, 2 +3 ticked, 3 Max", Cells());
        game.Play("press Escape; gone quickFill");

        Ask(1, []);
        game.Play("expect noticeDonthaveAnyItem \"Not enough: items\"");
        Assert.Equal("", Cells());
    }
}
