/*
 * Drives the window of daily quests and achievements with scripted clicks and compares what it
 * shows with what the player owns. Each test notes the purse first, fulfils a quest or uses the
 * deeds that the sample player already has, claims, and looks at rows and dots. Three of them then
 * restart the game, so that the payment is read from the saves and one that was made twice or lost
 * shows up in the sum. Some claims are repeated by calling the methods directly, since a script
 * can click only what is on the screen.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class DeedWindowTests : InMainMenu
{
    static PanelQuestAchievement Deeds => UI.controlUIQuestAchievement!;
    /// <summary>
    /// The list is built anew at each access, so a place such as Quests[0] may be another quest
    /// after a claim. Tests tell rows apart by their id.
    /// </summary>
    static List<UIItemQuest> Quests => [.. Deeds.controlDailyQuest.questItems];
    static UIItemAchievement Topmost => Deeds.Object.GetAll<UIItemAchievement>().MaxBy(static row => row.Position.Y)!;

    static QuestElement Crafting => QuestOf(QuestType.Craft);

    /// <summary>It grows with the level of the player, who is at 35.</summary>
    static int GoldForCrafting => Crafting.rewards.Where(static reward => reward is { type: TypeResources.Resources, id: (int)TypeResourcesValue.Gold })
        .Sum(static reward => reward.valueRange.firstValue + 35 * reward.valueRange.secondValue);

    public DeedWindowTests() => game.Play("run 1");

    [Fact]
    public void A_quest_pays_by_the_level_once_and_goes_to_the_foot_of_the_list()
    {
        var gold = Gold;
        // These 5 have to fill the quest, for the next step expects the required number on both
        // sides of the slash.
        Manager.questManager.AddValueToQuest(QuestType.Craft, 5);
        var all = Crafting.required;
        game.Play($"click buttonDailyQuestAchievement; expect txtQuestProgress \"[FFFFFF]{all}[-]/[FFFFFF]{all}[-]\"");
        // Quest 2 is done and therefore leads; the others follow by ascending id.
        Assert.Equal([2, 0, 1, 3, 4, 5, 6, 7], Quests.Select(static row => row.id));
        Assert.Equal((true, 1, false), (Deeds.notiQuest.Active, Deeds.controlDailyQuest.garland.Count, Quests[1].progressImage.Object.Active));
        Assert.StartsWith("Defeat [FFB16BFF]Puffcap[-]", Quests[1].txtQuestName.Text);

        game.Play("click claimButton");
        Assert.Equal((2, true, false), (Quests[0].id, Quests[0].tickImage.Active, Quests[0].claimButton.Active)); // Another click there finds no other row.
        // The claimed row stays on top at first and needs this half second to reach the foot,
        // where Quests[^1] finds it.
        game.Play("run .5");
        // Both calls come after the quest was paid. They must change nothing, which the gold after
        // the restart proves: it may have grown by one reward.
        Quests[^1].Claim();
        Deeds.controlDailyQuest.ClaimFirstQuest();
        Assert.Equal((2, true, false), (Quests[^1].id, Quests[^1].tickImage.Active, Deeds.notiQuest.Active));
        game.Play("run 1");
        // A second later the burst has no siblings, so nothing that a claim may have put beside it
        // is left.
        Assert.Single(Deeds.burst.Object.Parent!.Children);

        Restart();
        game.Play($"click buttonDailyQuestAchievement; click btnQuest; gone claimButton; owns Gold {gold + GoldForCrafting}");
    }

    [Fact]
    public void A_quest_of_a_locked_part_says_after_which_stage_it_can_be_done()
    {
        Visit.Lock(ModeManager.Instance.dataUnlockRaid);
        game.Play("click buttonDailyQuestAchievement; run .5");
        // The label is read even where it is hidden. Rows that say "Not yet" are dropped, so the
        // locked quest 5 must be the one row with another text.
        Assert.Equal([(5, "After 6-2")], Quests.Select(static row => (row.id, row.notClaimButton.GetInChildren<Label>(true)!.Text))
            .Where(static row => row.Text != "Not yet"));
    }

    [Fact]
    public void All_that_is_due_on_both_pages_is_claimed_with_one_click()
    {
        var (gold, soul) = (Gold, Soul);
        Manager.questManager.AddValueToQuest(QuestType.Craft, Crafting.required);
        game.Play("click buttonDailyQuestAchievement; click btnClaimAll; run 4; gone btnClaimAll; gone claimButton");
        Assert.False(Deeds.notiAchievement.Active || Deeds.notiQuest.Active || Visit.HasDot(Visit.Right.buttonDailyQuestAchievement));
        // Single throws unless the souls of all achievements were added up into one entry of the
        // reward window.
        Assert.Equal(SoulForDeeds, UI.rewardItems!.dataPost!.data.allItem.Single(static item => item.type == TypeResources.Resources && item.id == 1).value);

        Restart();
        game.Play($"owns Soul {soul + SoulForDeeds}; owns Gold {gold + GoldForCrafting}");
    }

    [Fact]
    public void Achievements_are_claimed_step_by_step_until_the_dots_go_out()
    {
        var soul = Soul;
        game.Play("click buttonDailyQuestAchievement; wait controlAchievement; run 1");
        Assert.Equal(("achievement_knight_i", true, false), (Topmost.myAchievement.idString, Deeds.notiAchievement.Active, Deeds.notiQuest.Active));
        game.Play($"click claimButton; owns Soul {soul + SoulFor(AchievementType.Level)}");
        while (Deeds.notiAchievement.Active) game.Play("click claimButton");
        // Nothing is due any more, so this call must neither throw nor pay; the sum of souls after
        // the restart would show it.
        Deeds.controlAchievement.ClaimFirstAchievement();
        Assert.False(Visit.HasDot(Visit.Right.buttonDailyQuestAchievement));

        Restart();
        game.Play($"owns Soul {soul + SoulForDeeds}; click buttonDailyQuestAchievement; click btnAchievement; run 1");
        Assert.StartsWith("11/", Deeds.controlAchievement.earned.Text);
        game.Play("gone claimButton");
        Assert.Equal(5, Deeds.Object.GetAll<UIItemAchievement>().Count(static row => Drive.PlaceOf(row.Object).Y < Screen.Size.Y * .9f));
    }
}
