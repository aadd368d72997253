/*
 * Checks that a notice appears only when its switch is on, and only at its proper time. Switches
 * are set in the action given to Visit, Listen then collects the text of toasts, and scripts move
 * the clock to either side of the moment.
 */
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>What the three notice switches of the settings let through.</summary>
public sealed class ReminderTests
{
    static List<string> Listen()
    {
        var told = new List<string>();
        Device.ToastShown += toast => told.Add(toast.Text);
        return told;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Full_stamina_is_told_with_its_last_point(bool isOn)
    {
        using var visit = new Visit(before: () => Manager.IsEnableNotiFullStamina = isOn);
        var told = Listen();
        // Two points are taken from 100. The first 202 seconds bring back 99, which must stay
        // silent, and the next 202 bring the last point.
        Manager.SubStatmina(2);
        visit.Play("run 202; owns Stamina 99");
        Assert.Empty(told);
        visit.Play("run 202; owns Stamina 100");
        Assert.Equal(isOn ? ["Your stamina is full again."] : [], told);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_last_hour_of_an_offer_is_told_once(bool isOn)
    {
        using var visit = new Visit(16, () => Manager.IsEnableNotiBeforeEndLimitedOffer = isOn);
        var told = Listen();
        PassingOfferTests.Begin(1);
        visit.Play("later 22 hours; run 2");
        Assert.Empty(told);
        // This makes 23 hours and one minute since the offer began. The second visit afterwards
        // shows that the notice is not repeated.
        visit.Play("later 61 minutes; run 3");
        visit.Again();
        visit.Play("run 3");
        Assert.Equal(isOn ? ["The passing offer ends within the hour."] : [], told);
    }

    [Fact]
    public void Offers_that_may_not_tell_of_themselves_bring_only_their_buttons_and_run_out()
    {
        using var visit = new Visit(16, static () =>
        {
            Manager.IsEnableNotiHaveLimitedOffer = false;
            Account.starterPackData = new UserStarterPackData { wasActiveNext = true };
        });
        PassingOfferTests.Begin(1);
        // Even with this flag set no window may open, while both buttons still come. After 25
        // hours they are gone.
        Player.UserLimitedOffer.isAutoShow = true;
        visit.Play("run 4; wait buttonStarterPack; wait buttonLimitedOffer");
        Assert.Equal(None, Window);
        visit.Again(hours: 25);
        visit.Play("run 3; gone buttonStarterPack; gone buttonLimitedOffer");
    }
}
