namespace Tavro.Tests;

/// <summary>
/// The hero of level 35 wears two things. The Snail Shell is basic, the Honey Pot common, and the Dragonfly Brooch elite, which is worth 1800 points: more than
/// a common thing that was combined six times (1760), and less than one combined once more. The Frostbloom is elite too, and from level 36.
/// </summary>
public sealed class SpareAccessoryTests : BagTestBase
{
    const int Shell = 1, Compass = 20, Pot = 18, Brooch = 31, Frostbloom = 32;

    static void WearWithShell(int worn, string spares)
    {
        Give($"Accessory:{worn}:1 Accessory:{Shell}:1 {spares}");
        (Worn[0], Worn[1]) = (Accessory(worn).idOnInventory, Accessory(Shell).idOnInventory);
    }

    /// <summary>A common thing does something else than a basic one, which may suit the hero better.</summary>
    [Theory]
    [InlineData(Compass, Brooch, 4, false, true), InlineData(Compass, Brooch, 5, false, false), InlineData(Compass, Brooch, 0, true, false)]
    [InlineData(Compass, Frostbloom, 0, false, false), InlineData(2, Pot, 0, false, false)]
    public void Only_what_is_surely_better_than_all_that_is_worn_and_free_to_be_worn_is_named(int worn, int spare, int levelOfWorn, bool isBrees, bool isNamed)
    {
        WearWithShell(worn, $"Accessory:{spare}:1");
        Accessory(worn).level = levelOfWorn;
        if (isBrees) LetAnotherHeroWear(Accessory(spare));
        Assert.Equal(isNamed ? spare : null, SpareAccessories.FinerThanWorn?.id);
        Worn[1] = -1;
        Assert.Equal(!isBrees && spare != Frostbloom, SpareAccessories.FinerThanWorn?.id == spare);
    }

    [Fact]
    public void Who_keeps_what_he_has_hears_of_it_again_once_it_has_been_combined_and_another_hero_at_once()
    {
        WearWithShell(Compass, $"Accessory:{Brooch}:2");
        var best = Accessory(Brooch);
        best.level = 1;
        Play("open Accessories; run .5");
        UI.controlAccessory!.Wear(Brooch);
        Play("run .5");
        Assert.Same(best, Details.item);
        Play("press Escape; run .5");
        Assert.Null(SpareAccessories.FinerThanWorn);
        best.level = 2;
        Assert.Equal(Brooch, SpareAccessories.FinerThanWorn?.id);

        best.level = 1;
        Manager.CreateHero(1, "Bree");
        Manager.SelectPlayerStartGame(1);
        Manager.UpdateLevelPlayer(34, 0);
        Assert.Equal(Brooch, SpareAccessories.FinerThanWorn?.id);
    }

    /// <summary>The giant's hatpin has the longest name of all in French.</summary>
    [Fact]
    public void A_long_name_leaves_room_for_the_news_beside_it()
    {
        const int hatpin = 57;
        Give($"Accessory:{hatpin}:1");
        (Worn[0], Worn[1]) = (-1, -1);
        Play("language French; open Accessories; run .5");
        UI.controlAccessory!.Wear(hatpin);
        Play("run .5");
        var place = Page.slotEquipAccessoryUI[0];
        var (name, news) = (place.txtName, place.justPutOn.Get<Label>()!);
        Assert.True(news.Object.ActiveInTree);
        Assert.InRange(name.Object.LocalPosition.X - name.Size.X / 2 + name.TextSize.X, -162, news.Object.LocalPosition.X + news.Size.X / 2 - news.TextSize.X);
    }

    /// <summary>It had stood before forty minutes of stages, where his idle gold should have been named.</summary>
    [Fact]
    public void Who_fights_on_without_it_is_reminded_once()
    {
        WearWithShell(Compass, $"Accessory:{Brooch}:1");
        var places = Worn.Count;
        Assert.DoesNotContain(-1, Worn);
        foreach (var reminded in new[] { true, true, false })
        {
            Assert.Equal(reminded, SpareAccessories.FinerThanWorn is not null);
            SpareAccessories.PassOver();
        }
        Restart();
        Assert.NotEqual(Brooch, SpareAccessories.FinerThanWorn?.id);
        Worn[places - 1] = -1;
        Assert.NotNull(SpareAccessories.ToPutOn);
    }
}
