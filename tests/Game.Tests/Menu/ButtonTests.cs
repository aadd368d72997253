/*
 * Checks what the buttons of the menu do: which window they open, when they appear, and in what
 * order Escape closes things. Most tests begin a Visit, some with a step that prepares the player
 * before the menu starts, then play scripts and read the menu through static helpers. Visit.Again
 * begins the menu anew with the progress made so far, which the tests of unlocked features need.
 */
using Tavro.DevTools;
using static Tavro.Core.TypeWindowInMainMenu;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

public sealed class ButtonTests
{
    /// <summary>In the menu as it begins, and in the fullest.</summary>
    [Theory]
    [InlineData("Scenes/mainMenu", 0), InlineData("Menu/AllButtons", 34)]
    public void Every_button_that_is_seen_opens_the_window_that_it_promises(string menu, int least)
    {
        using var game = new SampleGame();
        game.Play($"show {menu}; run .6");
        Hub.controlsTimes.StopRoutines();
        // The list is made before the first click, because opening windows changes what can be
        // seen. The least number keeps the test from passing with hardly any doors; 0 sets no such
        // bound.
        var doors = game.World.Scene.GetAll<LeadsTo>().Where(static door => Seen(door) && door.window != None).ToList();
        Assert.True(doors.Count >= least, $"{doors.Count}");
        foreach (var door in doors)
        {
            new Drive(game.World).Click(door.Object);
            game.Play("run .3");
            // The name stands on both sides so that a failure tells which door was wrong.
            Assert.Equal((door.Object.Name, door.window), (door.Object.Name, Window));
            game.Play("press Escape; run .3");
        }
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void The_column_closes_its_gaps()
    {
        using var visit = new Visit(35);
        SceneObject[] column = [Right.buttonLimitedEvent.Object, Right.buttonOnlineGift.Object];
        // The place is read before the upper button is hidden; the lower one has to move up to
        // exactly there.
        var place = column[0].Position;
        Right.SetActiveLimitedEvent(false);
        visit.Play("run .1");
        Assert.Equal(place, column[1].Position);
    }

    [Fact]
    public void Features_come_with_a_star_on_normal_and_the_next_one_is_announced()
    {
        // This progress is on Hard, and the bag is still announced for stage 1-3: stars on Hard do
        // not unlock it.
        using var visit = new Visit(3, static () => Player.listDataMap[0].UpdateDataState(TypeLevelMap.Hard, 2, 3, 70, 70, 0, 0));
        Assert.False(Seen(Right.buttonAccessory));
        visit.Play("expect levelUnlockNext \"Clear stage 1-3\"; click buttonLevelRequiredControl; expect shownName \"Bag\"");
        visit.Play("click \"Survival\"; expect description \"One field, no end of enemies. Stand for as long as you can. From level 10.\"");

        SamplePlayer.WinStages(3);
        // Makes the menu start with something open over its buttons, so the new bag has to wait
        // until Escape has cleared the way.
        SceneManager.Instance.eventChangeScene = TypeEventScene.OpenUpdateChar;
        visit.Again();
        visit.Play("run 1");
        Assert.False(Seen(Right.buttonAccessory)); // It waits until it can be seen coming.
        visit.Play("press Escape; wait MapRequest; press Escape; run .5; press Escape; wait bag-is-new; gone bag-is-new");
        visit.Play("expect levelUnlockNext \"Clear stage 1-5\"");
        Assert.Equal((true, false), (Seen(Right.buttonAccessory), Seen(Right.buttonBlackMarket)));
        visit.Play("run .5; click buttonLevelRequiredControl; expect shownName \"Costumes\"; expect behind/modeName \"Bag\"; press Escape");

        SamplePlayer.WinStages(75);
        visit.Again();
        // News is told once: the bag had its turn in the last menu, while the wheel came with the
        // stages won since.
        Assert.Equal((false, true), (visit.Game.Find("bag-is-new").Active, visit.Game.Find("wheel-is-new").Active));
        Assert.False(Seen(Right.buttonLevelRequiredControl));
    }

    [Fact]
    public void The_purses_that_catch_a_gift_never_lie_over_the_menus_own()
    {
        using var visit = new Visit();
        visit.Play("open Setting; run .5");
        // The gold is caught while Setting is open, so a purse has to show; once the window is
        // closed, it has to be gone.
        Hub.rewardPurses!.Catch(Right.Object, [Item.Gold(10)]);
        visit.Play("run .2");
        var purse = GoldPurse.Object;
        Assert.True(purse.Active);
        visit.Play("press Escape; run .1");
        Assert.False(purse.Active);
    }

    [Fact]
    public void Escape_does_one_thing_a_press()
    {
        using var visit = new Visit();
        visit.Play("open Setting; open Credit");
        PopupManager.Instance.OpenNotification("Hello");
        TutorialUiManager.Instance.isPlaying = true;
        // Select is lazy: the keys are pressed when ToArray runs below, and going through the
        // sequence twice would press them again. Each press takes one layer away, in the order
        // notice, tutorial, Credit, Setting. Holding the key for half a second shows that a long
        // press counts as one.
        var after = Enumerable.Range(0, 4).Select(_ =>
        {
            visit.Play("hold Escape .5");
            return (Notice, TutorialUiManager.Instance.isPlaying, Window);
        });
        Assert.Equal([(null, true, Credit), (null, false, Credit), (null, false, Setting), (null, false, None)], after.ToArray());
        // With nothing left open, presses 2.6 seconds apart bring up no more than the leaving
        // notice, which goes away by itself. Two in a row lead to SelectCharacter.
        visit.Play("press Escape; run 2.6; press Escape; wait leaving; run 2; gone leaving; press Escape; press Escape; wait SelectCharacter");
    }

    [Fact]
    public void Whoever_is_leaving_is_not_called_back()
    {
        using var visit = new Visit();
        Hub.BackButton();
        Hub.Reload();
        visit.Play("wait loadingScene; wait SelectCharacter");
    }

    [Fact]
    public void The_offer_to_remove_adverts_goes_with_them()
    {
        // The first visit is closed before the second begins. Without a loaded advert there is no
        // offer; with one it comes, and removing adverts hides it at once.
        using (var atDesk = new Visit(35)) atDesk.Play("run 2; gone buttonRemoveAds");
        using var visit = new Visit(35, static () => AdvertisementManager.Instance.IsLoadedInterstitial = true);
        visit.Play("wait buttonRemoveAds");
        Manager.RemoveAdInGame();
        Assert.False(UI.controlPanelLeft.buttonRemoveAds.Active);
    }

    [Fact]
    public void What_gives_something_away_works_only_in_the_test_mode()
    {
        using var visit = new Visit();
        var (soul, pack) = (Soul, ObjectDataManager.Instance.listItemShopTabSoul[1]);
        // The pass without test mode comes first and must change nothing, so both passes can be
        // measured against the same soul. The index Count lies one past the last pack and has to
        // add nothing in either mode.
        foreach (var isTest in new[] { false, true })
        {
            Manager.isTest = isTest;
            Hub.AddLevelUp();
            Hub.BuySoulDoneInShop(1);
            Hub.BuySoulDoneInShop(ObjectDataManager.Instance.listItemShopTabSoul.Count);
            Assert.Equal(isTest ? (1, pack.value + pack.bonus) : (0, 0), (Manager.HeroLv.Lv, Soul - soul));
        }
    }
}
