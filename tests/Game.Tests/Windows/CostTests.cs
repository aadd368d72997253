using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class CostTests
{
    [Theory]
    [InlineData("open Skill; click adviceRow", "btnGoldButton")]
    [InlineData("open Skill; click adviceRow", "btnGemButton")]
    [InlineData("open BlackMarket", "buttonBuyBySoul")]
    [InlineData("open Accessories; click \"Chests\"", "buttonOpenMultiByGem")]
    public void A_price_that_cannot_be_paid_is_seen_before_the_click_which_says_how_much_is_missing(string way, string button)
    {
        using var visit = new Visit(12);
        visit.Play($"{way}; wait {button}; run .5");
        bool LooksOff() => visit.Game.World.Scene.FindActive(button)!.Get<Button>()!.LooksOff;
        Assert.False(LooksOff());
        SetCurrency(TypeResourcesValue.Gold, 1);
        SetCurrency(TypeResourcesValue.Soul, 1);
        visit.Play("run .1");
        Assert.True(LooksOff());
        visit.Play($"click {button}; run .5");
        Assert.StartsWith("You need", Notice ?? PopupManager.Instance.controlBuyItems!.lbNotification.Text);
    }

    [Fact]
    public void A_hand_that_is_used_to_the_bright_button_does_not_land_in_the_shop()
    {
        using var visit = new Visit(12, before: static () => GameManager.Instance.dataPlayerCreated.accumulateSpendLocal = .01f);
        SetCurrency(TypeResourcesValue.Gold, 1);
        visit.Play("open Update; click btnUpdateGold; run .5; press Enter; run .5");
        Assert.Equal((TypeWindowInMainMenu.Update, null), (Window, Notice));
        visit.Play("click btnUpdateGold; click \"Yes\"; run .5");
        Assert.Equal(TypeWindowInMainMenu.Shop, Window);
    }
}
