/*
 * Tests the box in which power-ups are bought and chosen before a battle. The constructor builds
 * the box from its template inside a running sample game and empties the stock, so a test begins
 * with none owned. Tests then call UpdateInfoListPowerUp with a stage, click in the box, and
 * compare GetListPowerUp, which has four places: attack is 0, health 1 and speed 2.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class PowerUpBoxTests : IDisposable
{
    readonly SampleGame game = new();
    readonly BoxPowerUp box;

    public PowerUpBoxTests()
    {
        game.Play("run 1");
        ModeManager.Instance.CurrentModePlay = TypeMode.SurvivalMode;
        box = Templates.Current.Make("UI/Campaign/PowerUpBox", SampleMenu.Windows.Object)!.Get<BoxPowerUp>()!;
        // UsedPower takes one from the stock and returns false when there is none left, so the
        // empty loop body is enough to clear all four kinds.
        for (var index = 0; index < 4; index++)
            while (MapLevelManager.Instance.UsedPower(index)) { }
    }

    public void Dispose() => game.Dispose();

    static void Give(int index) => ResourcesUtil.Instance.AddResource(TypeResources.PowerUp, index, 1, true);

    [Fact]
    public void Only_what_is_owned_is_switched_on_and_only_the_selected_one_off()
    {
        // The percentage is cut, not rounded: .157 reads as 15%.
        ObjectDataManager.Instance.GetDataPowerUp(0).percentDamage = .157f;
        box.UpdateInfoListPowerUp(0);
        game.Play("expect description \"+15% attack for one battle\"; click health/choose");
        Assert.Equal([false, false, false, false], box.GetListPowerUp());

        // Attack is selected and on from the start. A click on speed switches it on and selects
        // it; the next click on attack merely selects it again, since it was not the selected one.
        // The second click on attack then switches it off. Filling the box anew returns to the
        // first state, with speed off.
        Give(0);
        Give(2);
        box.UpdateInfoListPowerUp(0);
        game.Play("click speed/choose; expect description \"+20% attack speed for one battle\"; click attack/choose; gone speed/selected");
        Assert.Equal([true, false, true, false], box.GetListPowerUp());
        game.Play("click attack/choose; expect description \"\"");
        Assert.Equal([false, false, true, false], box.GetListPowerUp());

        box.UpdateInfoListPowerUp(0);
        Assert.Equal([true, false, false, false], box.GetListPowerUp());
    }

    /// <summary>The first of them is selected from the beginning.</summary>
    [Theory, InlineData("attack", 0), InlineData("speed", 2)]
    public void What_was_bought_is_taken_along_with_one_click(string name, int index)
    {
        // For attack, which is selected although none is owned, the first click after buying must
        // switch it on and not off.
        box.UpdateInfoListPowerUp(0);
        game.Play($"gone canTick; click {name}/btnBuy; expect description \"It is yours. Click the bottle to take it along.\"");
        game.Play($"wait {name}/canTick; click {name}/choose; gone canTick");
        Assert.Equal(index, Array.IndexOf(box.GetListPowerUp(), true));
    }

    [Fact]
    public void One_may_be_bought_at_the_price_of_the_stage_and_none_without_souls()
    {
        var (lacks, prices) = (0, ObjectDataManager.Instance.GetDataPowerUp(30));
        (prices.priceHP, prices.priceDamage, prices.priceSpeed) = (5, 7, 6);
        // Twelve souls are left. Health costs 5, and its second click buys nothing, which leaves
        // 7. Speed costs 6 and leaves 1. Attack costs 7, so onLackResource is raised once and
        // deltaSoul holds the missing 6. What was bought is not switched on by itself.
        box.onLackResource += () => lacks++;
        game.Play($"take Soul {ResourcesUtil.Instance.GetResourceSoul() - 12}");
        box.UpdateInfoListPowerUp(30);
        game.Play("click health/btnBuy; click health/btnBuy; owns Soul 7; expect health/txtNum \"1\"; click speed/btnBuy; click attack/btnBuy; owns Soul 1");
        Assert.Equal([0, 1, 1, 0], Enumerable.Range(0, 4).Select(MapLevelManager.Instance.GetTotalPowerUp));
        Assert.Equal((1, 6), (lacks, GameManager.Instance.deltaSoul));
        Assert.DoesNotContain(true, box.GetListPowerUp());
    }
}
