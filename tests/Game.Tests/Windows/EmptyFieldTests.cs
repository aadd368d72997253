/*
 * Walks one new player through lists that are empty at first, and checks that the placeholder
 * shows, then is gone once the list has an entry. The rows of fields share a single game, so each
 * must close its page again before the next begins.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>What stands in a list while there is nothing to list, and goes with the first thing.</summary>
public sealed class EmptyFieldTests
{
    /// <summary>
    /// Thing is handed to the script's give command as it stands; it must be something which the
    /// page of the same row lists.
    /// </summary>
    static readonly (string Page, string Field, string Thing)[] fields =
    [
        ("open Accessories; click tabCraft", "noRecipes", "Recipes:6 1"),
        ("open Accessories; click tabCraft", "noMaterials", "Materials:0 1"),
        ("open Accessories; click tabCombine", "noAccessories", "Accessory:6 1"),
        ("open Accessories; click tabCombine; click tabOther", "noOthers", "Crystals:0 1"),
        ("open Costume; click tabWardrobe", "notiNone", "Skin:0 1"),
    ];

    [Fact]
    public void A_new_player_is_told_what_is_missing_until_there_is_something()
    {
        using var game = new SampleGame(new SamplePlayer(Level: 1));
        foreach (var (page, field, thing) in fields)
            game.Play($"{page}; wait {field}; press Escape; run 1; give {thing}; {page}; run .5; gone {field}; press Escape; run 1");

        const string stage = "open MapSelect; click goOn; wait MapRequest";
        game.Play($"{stage}; wait noDrops; press Escape; run 1; press Escape; run 1");
        SamplePlayer.WinStages(20);
        // Two Escapes are needed here, as MapRequest was reached through MapSelect.
        game.Play($"{stage}; run .5; gone noDrops; press Escape; run 1; press Escape; run 1; open Mode; expect time/value \"--:--\"");
        Assert.Empty(game.Faults);
    }
}
