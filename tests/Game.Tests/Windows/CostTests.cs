/*
 * Checks how buttons with a price behave when the player cannot pay, and what Enter says over a
 * golden button. Each test opens a Visit, plays a scripted way to the button, and reads the
 * outcome from the window, the notice or the button's LooksOff. Currencies are lowered only after
 * the window is open, so the change itself has to reach the button.
 */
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
        // Without this first look, a button that is dim from the start would pass the test too.
        Assert.False(LooksOff());
        SetCurrency(TypeResourcesValue.Gold, 1);
        SetCurrency(TypeResourcesValue.Soul, 1);
        visit.Play("run .1");
        Assert.True(LooksOff());
        visit.Play($"click {button}; run .5");
        // The refusal comes either as a notice or as the text of the purchase suggestion, so the
        // second is read when there is no notice.
        Assert.StartsWith("You need", Notice ?? PopupManager.Instance.controlBuyItems!.lbNotification.Text);
    }

    /// <summary>Nothing is marked yet, and that a click would do more is true of a bright one only.</summary>
    [Theory]
    [InlineData("open Accessories", "This wants a click, so that nothing is spent by mistake.")]
    [InlineData("open Skill; click adviceRow", "This wants a click, so that nothing is spent by mistake.")]
    [InlineData("open Accessories; click btnSell", "Click on everything that may go.")]
    public void Enter_over_a_golden_button_tells_what_it_waits_for(string way, string words)
    {
        using var visit = new Visit(12);
        visit.Play($"{way}; run .5; press Enter; expect why-not/bubble \"{words}\"");
    }

    [Fact]
    public void A_hand_that_is_used_to_the_bright_button_does_not_land_in_the_shop()
    {
        using var visit = new Visit(12, before: static () => GameManager.Instance.dataPlayerCreated.accumulateSpendLocal = .01f);
        SetCurrency(TypeResourcesValue.Gold, 1);
        visit.Play("open Update; click btnUpdateGold; run .5; press Enter; run .5");
        // Enter on the dimmed button must do nothing at all; only the deliberate click below,
        // confirmed with "Yes", leads to the shop.
        Assert.Equal((TypeWindowInMainMenu.Update, null), (Window, Notice));
        visit.Play("click btnUpdateGold; click \"Yes\"; run .5");
        Assert.Equal(TypeWindowInMainMenu.Shop, Window);
    }
}
