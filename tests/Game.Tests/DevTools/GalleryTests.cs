/*
 * Drives the developer tools against a sample game: the gallery of exhibits, the developer's desk,
 * and the short scripts that Play runs. The game advances only when it is stepped or a script
 * waits, so a test shows something, lets some steps pass and then looks at the faults or the open
 * window. Faults pile up in game.Faults, which has to be emptied between exhibits if each is to
 * answer for its own.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class GalleryTests
{
    /// <summary>
    /// The exhibits are dealt out by the remainder of their index on division by 3. The cases must
    /// list every remainder, so a change of the divisor below needs a matching change here.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2)]
    public void Everything_in_the_gallery_opens(int third)
    {
        using var game = new SampleGame(scene: static () => { }, ownContent: true);
        var gallery = new Gallery(game.World, game.OwnContent, new SamplePlayer());
        var broken = new List<string>();
        // Failures reported through this static hook join the game's own faults, so the loop has
        // one list to look at.
        Failures.Reported = failure => game.Faults.Add(failure.ToString());
        foreach (var (_, exhibit) in gallery.Exhibits.Index().Where(entry => entry.Index % 3 == third))
        {
            gallery.Show(exhibit.Name);
            // An exhibit with something to play gets 40 steps, a still one 4.
            game.World.Step(exhibit.Play is null ? 4 : 40);
            // Only the first fault is kept, cut to 400 characters, so that one broken exhibit
            // cannot bury the others in the message.
            broken.AddRange(game.Faults.Take(1).Select(fault => $"{exhibit.Name}: {fault[..Math.Min(fault.Length, 400)]}"));
            game.Faults.Clear();
        }
        Assert.False(broken.Count > 0, string.Join('\n', broken));
    }

    [Fact]
    public void The_developers_desk_opens_in_his_gallery_and_its_pages_can_be_looked_at()
    {
        using var game = SampleGame.OfDeveloper(static () => { });
        var gallery = new Gallery(game.World, Start.SharedContent, new SamplePlayer());
        foreach (var exhibit in gallery.Exhibits.Where(static exhibit => exhibit.Room == "Developer"))
        {
            Assert.True(gallery.Show(exhibit.Name));
            game.World.Step(40);
            // The name stands on both sides only so that a failed comparison shows which exhibit
            // it was.
            Assert.Equal((exhibit.Name, 0), (exhibit.Name, game.Faults.Count));
            if (exhibit.Name == "Developer/Desk") game.Play("wait DeveloperDesk; expect level \"35\"");
        }
    }

    [Fact]
    public void A_window_opens_in_the_real_menu_with_its_sample()
    {
        using var game = new SampleGame();
        game.Play("show UI/PopupInfoItem; wait PopupInfoItem");
        Assert.Equal(("mainMenu", TypeWindowInMainMenu.PopupInfoItem), (game.Scene, SampleMenu.Windows.currentWindow));
        Assert.NotEqual("", game.Find("statText").Get<Label>()!.Text);
    }

    /// <summary>Offers come late in the game, and one of them only to who has paid before.</summary>
    [Fact]
    public void An_offer_is_shown_while_it_runs()
    {
        using var game = new SampleGame();
        foreach (var tab in Enum.GetValues<LimitedEventTab>())
        {
            game.Play($"show UI/LimitedEvent/{tab}; wait LimitedEvent");
            Assert.Equal(tab, SampleMenu.Window<ControlUILimitedEvent>(TypeWindowInMainMenu.LimitedEvent).currentTab);
        }
        game.Play("show UI/AdvancePackage; wait AdvancePackage; run .5");
        Assert.True(SampleMenu.Window<ControlUiAdvancePack>(TypeWindowInMainMenu.AdvancePackage).buyButton.Usable);
    }

    /// <summary>
    /// Each script must fail with its own complaint: a wrong amount, one piece where "2.." asks for
    /// at least two, a click on something covered by the open window, and an unknown unit of time.
    /// </summary>
    [Theory]
    [InlineData("give Soul 5; take Soul 1; owns Soul 3", "It is")]
    [InlineData("give Accessory:20 1; owns Accessory:20 2..", "It is 1.")]
    [InlineData("show UI/PopupInfoItem; wait PopupInfoItem; patience 1; click back", "lies over it")]
    [InlineData("later 2 moons", "no unit of time")]
    public void A_story_fails_where_the_game_does_not_follow(string script, string complaint)
    {
        using var game = new SampleGame();
        Assert.Contains(complaint, Assert.Throws<SourceError>(() => game.Play(script)).Message);
    }

    [Fact]
    public void The_game_and_its_server_share_a_calendar_and_the_server_can_be_switched_off()
    {
        using var game = new SampleGame();
        var told = new List<string>();
        // The scripts run one after another in the same game, so the third day follows from the
        // two days passed in the first, with the server off in between.
        foreach (var script in (string[])["later 2 days", "server off", "server on; later 1 day"])
        {
            game.Play(script);
            // The answer arrives through a callback, hence the steps that follow. With the server
            // off it is an empty string, which the length check keeps from being sliced; otherwise
            // the first eight characters are the date.
            ServerManager.Instance!.GetTime(time => told.Add(time.Length < 8 ? time : time[..8]));
            game.World.Step(3);
        }
        Assert.Equal(["20261217", "", "20261218"], told);
    }
}
