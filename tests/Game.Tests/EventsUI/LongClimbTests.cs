/*
 * Tests the climb event, in which one hero at a time sets out and claims gifts for the levels
 * reached. Tests either start a climb by the button, as a fresh hero from PlayAsNewHero, or write
 * it straight into Climbs, which skips the button's conditions. They then compare Faces, States
 * and Dotted with what the tab should show. Claimed rows move to the end, so a row's place is not
 * always its step.
 */
using Tavro.DevTools;
using static Tavro.Events.LimitedEventTab;

namespace Tavro.Tests;

public sealed class LongClimbTests : InEventHub
{
    static UserDataEventLevelChallenges Climbs => Account.dataEventLevelChallenges;
    static bool CanStart => All<ControlTabLimitedEventLevel>()[0].buttonChallenges.Usable;

    /// <summary>
    /// The order of the checks decides: a face that is climbing shows ^ whatever else is lit, then
    /// a tick counts before a failure.
    /// </summary>
    static string Faces => string.Concat(All<ButtonSelectHero>().Select(static face =>
        face.currentEffect.Active ? '^' : face.tick.Active ? 'v' : face.failed.Active ? 'x' : '-'));

    /// <summary>
    /// The created hero is taken to be last in the list, so its slot is the count less one. The
    /// menu is then opened anew for it before the tab, so records a test wants shown must be
    /// written beforehand.
    /// </summary>
    void PlayAsNewHero(int heroId)
    {
        Manager.CreateHero(heroId, "Wren");
        Manager.SelectPlayerStartGame(Profile.listPlayerCreated.Count - 1);
        SampleMenu.Open(static () => { });
        Play("run .5");
        Open(EventLevelChallenges);
    }

    [Fact]
    public void A_veteran_is_sent_to_the_heroes_and_a_new_hero_climbs()
    {
        Open(EventLevelChallenges);
        Assert.DoesNotContain("EventLevel", Dotted);
        Play("click ruleObject/next; gone ruleObject; click buttonChallenges");
        Assert.Matches("^To start this climb, play as .+ below level 10", Visit.Notice);
        Play("""click "Yes"; wait SelectCharacter""");
        // Being sent to the heroes must not use up the climb, so nothing may have been recorded.
        Assert.Empty(Climbs.historyChallenges);

        PlayAsNewHero(0);
        Assert.Contains("EventLevel", Dotted);
        Play("""click buttonChallenges; click "Yes"; run .5""");
        Assert.Equal(("^----", "WWWWWWWWW", false, false), (Faces, States, CanStart, Dotted.Contains("EventLevel")));
        // The button is unusable by now, yet a click on it still has to explain why, with one
        // reason for the same class and another for a different one.
        Play("""click buttonChallenges; expect why-not/bubble "This class has set out already. Each climbs only once." """);
        Play("""click hero1; click buttonChallenges; expect why-not/bubble "Another hero is climbing. One at a time!" """);

        Manager.currentDataPlayer.Level = 9; // Read as 10.
        Play("click hero0; run 1.1");
        Assert.Equal(("RWWWWWWWW", true), (States, Dotted.Contains("EventLevel")));
        Assert.Equal(Told("The Long Climb", GiftOf(EventLevelChallenges, 0)), Claim(0));
        // Read from the saved account, where the level is kept as the player reads it: 9 becomes
        // 10.
        Assert.Equal(10, Books.SavedAccount.dataEventLevelChallenges.GetCurrentData()!.levelMaxReach);
    }

    /// <summary>Levels count from 0 here; the first step is at 10 as the player reads it.</summary>
    [Theory, InlineData(8, true), InlineData(9, false)]
    public void Who_has_reached_the_first_step_can_no_longer_set_out(int level, bool isNew)
    {
        PlayAsNewHero(0);
        Manager.UpdateLevelPlayer(level, 0);
        Assert.Equal(isNew, ClimbRules.IsHeroNew);
    }

    [Fact]
    public void Another_hero_takes_over_from_a_deleted_one_with_all_that_was_reached_and_claimed()
    {
        // Slot 77 stands for a hero who is gone. Level 25 covers two steps and the first is
        // claimed, so one row is ready and the claimed one comes last.
        Climbs.historyChallenges.Add(new ChallengesEventSelected { createIndexSlot = 77, levelMaxReach = 25, rewarded = [0] });
        PlayAsNewHero(1);
        All<ControlTabLimitedEventLevel>()[0].SelectHero(1);
        // The climb stays open without its hero, so another class may not start; only a hero of
        // the same class can take it over.
        Assert.False(CanStart);
        PlayAsNewHero(0);
        Play("""click buttonChallenges; click "Yes"; run .5""");
        Assert.Equal(("RWWWWWWWC", false, true), (States, CanStart, Dotted.Contains("EventLevel")));
        Assert.Equal(Manager.selectedSlotId, Books.SavedAccount.dataEventLevelChallenges.GetCurrentData()!.createIndexSlot);
    }

    [Fact]
    public void What_a_hero_has_climbed_since_the_tab_was_last_seen_outlasts_it()
    {
        PlayAsNewHero(0);
        Play("""click ruleObject/next; click buttonChallenges; click "Yes"; run .5""");
        // The tab is not looked at between the level and the removal, so the climb must have noted
        // the level by itself. 24 reads as 25, which covers two steps.
        Manager.UpdateLevelPlayer(24, 0);
        Manager.RemovePlayer(Manager.selectedSlotId);
        PlayAsNewHero(0);
        Play("""click buttonChallenges; click "Yes"; run .5""");
        Assert.Equal("RRWWWWWWW", States);
    }

    [Fact]
    public void The_tab_opens_on_the_class_that_climbs_whoever_is_played()
    {
        // Started directly, because the sample hero is too far along for the button. Its level
        // covers three steps, which show although hero 1 is played.
        Climbs.ChallengesLevel(0, Manager.selectedSlotId);
        PlayAsNewHero(1);
        Assert.Equal("RRRWWWWWW", States);
    }

    [Fact]
    public void A_climb_ends_with_its_window_and_its_class_cannot_set_out_again()
    {
        Climbs.ChallengesLevel(0, Manager.selectedSlotId);
        Open(EventLevelChallenges);
        Claim(0);
        Restart(TimeSpan.FromDays(20));
        Open(EventLevelChallenges);
        // Of the three steps reached, one is claimed and stands last; the other two can no longer
        // be claimed but do not count as missed, unlike the six never reached.
        Assert.Equal(("x----", "WWMMMMMMC", false, false), (Faces, States, CanStart, Dotted.Contains("EventLevel")));
        PlayAsNewHero(0);
        Assert.Equal((false, false), (CanStart, Dotted.Contains("EventLevel")));

        for (var hero = 1; hero < 5; hero++)
            Climbs.historyChallenges.Add(new ChallengesEventSelected { heroId = hero, isEnd = true, levelMaxReach = 496 + hero });
        Play("click hero4");
        Assert.Equal("xxxxv", Faces);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_last_step_gives_soul_for_a_costume_that_is_owned_and_then_shows_what_it_gave(bool isOwned)
    {
        if (isOwned) Manager.SetSkinOwned(0, 4);
        Climbs.historyChallenges.Add(
            new ChallengesEventSelected { createIndexSlot = Manager.selectedSlotId, levelMaxReach = 500, rewarded = [.. Enumerable.Range(0, 8)] });
        Open(EventLevelChallenges);
        var (gift, instead) = (GiftOf(EventLevelChallenges, 8), ObjectDataManager.Instance.allDataEventLevelChallenges[0].dataEvent[8].overrideSkin!);
        // The eight claimed steps stand at the end, which puts the last step in row 0. For an
        // owned costume only the first item is replaced.
        Assert.Equal(Told("The Long Climb", isOwned ? [instead, .. gift[1..]] : gift), Claim(0));
        Assert.True(Manager.IsOwnedSkin(0, 4));
        // With everything claimed the last step is back in row 8. The costume is owned in both
        // cases by now, so the row must go by what was given, not by what is owned.
        Assert.Equal(isOwned ? TypeResources.Resources : TypeResources.Skin, All<EventRow>()[8].controlShowItemData.listItems[0].ItemData!.type);
    }
}
