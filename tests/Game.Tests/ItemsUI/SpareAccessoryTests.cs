namespace Tavro.Tests;

/// <summary>
/// The hero of level 35 has two places. The Snail Shell is basic, the Honey Pot common, the Dragonfly Brooch elite, and the Frostbloom is from level 36.
/// </summary>
public sealed class SpareAccessoryTests : BagTestBase
{
    const int Shell = 1, Pot = 18, Brooch = 31, Frostbloom = 32;

    [Fact]
    public void The_finest_thing_that_is_free_to_be_worn_waits_for_a_free_place()
    {
        Give($"Accessory:{Shell}:1 Accessory:{Pot}:1 Accessory:{Brooch}:1 Accessory:{Frostbloom}:1");
        (Worn[0], Worn[1]) = (Accessory(Shell).idOnInventory, -1);
        Assert.Equal((Brooch, true), (SpareAccessories.ToPutOn?.id, HeroGrowth.HasAccessory));
        LetAnotherHeroWear(Accessory(Brooch));
        Assert.Equal(Pot, SpareAccessories.ToPutOn?.id);
        Worn[1] = Accessory(Pot).idOnInventory;
        Assert.Equal((null, false), (SpareAccessories.ToPutOn, HeroGrowth.HasAccessory));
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
}
