namespace Tavro.Tests;

/// <summary>
/// The hero of level 35 wears two basic things, the Tin Whistle and the Snail Shell. The Honey Pot is common, which is worth as much as a basic thing that
/// was combined three times. The Frostbloom is finer still, and from level 36.
/// </summary>
public sealed class SpareAccessoryTests : BagTestBase
{
    const int Whistle = 0, Shell = 1, Pot = 18, Frostbloom = 32;

    static void WearTwoOf(string things)
    {
        Give(things);
        (Worn[0], Worn[1]) = (Accessory(Whistle).idOnInventory, Accessory(Shell).idOnInventory);
    }

    [Theory]
    [InlineData(Pot, 2, false, true), InlineData(Pot, 3, false, false), InlineData(Pot, 0, true, false), InlineData(Frostbloom, 0, false, false)]
    public void Only_what_is_worth_more_than_all_that_is_worn_and_free_to_be_worn_is_named(int spare, int levelOfWhistle, bool isBrees, bool isNamed)
    {
        WearTwoOf($"Accessory:{Whistle}:1 Accessory:{Shell}:1 Accessory:{spare}:1");
        Accessory(Whistle).level = levelOfWhistle;
        if (isBrees) LetAnotherHeroWear(Accessory(spare));
        Assert.Equal(isNamed ? spare : null, SpareAccessories.FinerThanWorn?.id);
    }

    [Fact]
    public void Who_keeps_what_he_has_hears_of_it_again_once_it_has_been_combined_and_another_hero_at_once()
    {
        WearTwoOf($"Accessory:{Whistle}:1 Accessory:{Shell}:1 Accessory:{Pot}:2");
        var best = Accessory(Pot);
        best.level = 1;
        Play("open Accessories; run .5");
        UI.controlAccessory!.Wear(Pot);
        Play("run .5");
        Assert.Same(best, Details.item);
        Play("press Escape; run .5");
        Assert.Null(SpareAccessories.FinerThanWorn);
        best.level = 2;
        Assert.Equal(Pot, SpareAccessories.FinerThanWorn?.id);

        best.level = 1;
        Manager.CreateHero(1, "Bree");
        Manager.SelectPlayerStartGame(1);
        Manager.UpdateLevelPlayer(34, 0);
        Assert.Equal(Pot, SpareAccessories.FinerThanWorn?.id);
    }
}
