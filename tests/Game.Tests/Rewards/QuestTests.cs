/*
 * Checks how daily quests are chosen, counted, paid and sorted. The constructor writes known
 * requirements and rewards over the quest table, then each test causes deeds through Counts or the
 * quest manager and reads the quest state or the player's goods. Quests 0 to 6 each have a deed of
 * their own, and quest 7 counts how many of them are done. NewQuest stands for the morning: it
 * fixes the enemy to hunt and the level that rewards are reckoned by.
 */
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class QuestTests : IDisposable
{
    const int Kill = 0, Upgrade = 1, All = 7;

    readonly Books books = new();

    /// <summary>The tasks ask for so much here, and pay so much, with a growth for each level.</summary>
    public QuestTests()
    {
        (int Required, string[] Rewards)[] tasks =
        [
            (20, ["Resources:0:100:20"]), (2, ["Resources:1:5:0"]), (1, ["Materials:0:3:0", "Resources:0:200:10"]), (2, ["Resources:1:5:0"]),
            (2, ["Resources:3:30:0", "Resources:0:0:60"]), (2, ["KeyItem:1:1:0", "Resources:3:20:0"]), (1, ["Materials:0:3:0"]),
            (7, ["Resources:1:20:0", "KeyItem:1:1:0"]),
        ];
        // Rows are matched by position, so the place in the list is the quest's id. The last
        // number of a reward is its growth: "Resources:0:100:20" pays 100 + 20 × 10 = 300 at level
        // 10.
        foreach (var (row, (required, rewards)) in ObjectDataManager.Instance.questData.listQuest.Zip(tasks))
            (row.required, row.rewards) = (required, [.. rewards.Select(static reward => new ItemRange(reward))]);
    }

    public void Dispose() => books.Dispose();

    static QuestManager Quests => Manager.questManager;

    static UserQuestState Quest(int id) => Account.questData.GetQuest(id)!;

    /// <summary>
    /// The order matters, because the expected pay strings below list their amounts in these same
    /// six columns.
    /// </summary>
    static string Goods => string.Join(" ", Gold, Soul, ResourcesUtil.Instance.GetResourceStamina(), Count(TypeResources.Materials, 0),
        Count(TypeResources.KeyItem, 0), Count(TypeResources.KeyItem, 1));

    static long Count(TypeResources kind, int id) => ResourcesUtil.Instance.GetCountItemByIdItem(kind, id);

    [Fact]
    public void Every_quest_counts_its_own_deed_and_pays_once_by_the_level_of_the_morning()
    {
        Player.bonusLevelUp = 10;
        Quests.NewQuest();
        // The level rises after the quests were dealt. The kill quest must still pay 300; at level
        // 11 it would be 320.
        Player.bonusLevelUp = 11;
        // Gold, soul, stamina, resin, first keys, second keys.
        (Action Deed, int Times, string Pay)[] day =
        [
            (() => Counts.AddKilledMonster(Quest(Kill).target, 1, 0), 20, "300 0 0 0 0 0"),
            (() => Counts.AddUpgradeItemTime(EquipmentType.Ring, 1), 2, "0 5 0 0 0 0"),
            (() => Quests.AddValueToQuest(QuestType.Craft, 1), 1, "300 0 0 3 0 0"),
            (() => Counts.AddWatchAdsCount(1), 2, "0 5 0 0 0 0"),
            (() => Counts.AddWinBattle(5, TypeMode.Ladder), 2, "600 0 30 0 0 0"),
            (() => Quests.AddValueToQuest(QuestType.PlayRaid, 1), 2, "0 0 20 0 0 1"),
            (() => Quests.AddValueToQuest(QuestType.UseSkip, 1), 1, "0 0 0 3 0 0"),
        ];
        foreach (var (id, (deed, times, pay)) in day.Index())
        {
            for (var time = 0; time < times; time++)
            {
                // Before each deed nothing may be claimable, which also proves that the rewards of
                // all earlier quests were taken. Asking for an unfinished quest's reward must
                // return false.
                Assert.False(Quests.IsCanRewardDailyQuest || Quests.ReceiveQuestReward(id));
                deed();
            }
            books.World.Step();
            Assert.True(Quests.IsCanRewardDailyQuest);
            Assert.Equal(id + 1, SavedAccount.questData.GetQuest(All)!.value);
            Assert.Equal(pay, Pay(id));
            // Repeats the deed after the claim. It may neither pay again nor count again towards
            // quest 7, whose value is expected to be id + 1 in the next round.
            deed();
            Assert.Equal("0 0 0 0 0 0", Pay(id));
        }
        Assert.Equal(["0 20 0 0 0 1", "0 0 0 0 0 0"], [Pay(All), Pay(All)]);
        Assert.False(Quests.IsCanRewardDailyQuest);
        Assert.All(SavedAccount.questData.allQuestState, static quest => Assert.True(quest.wasClaim));

        static string Pay(int id)
        {
            // The pay is the difference in goods, column by column, so an unexpected gift of
            // another kind shows as well.
            var before = Goods;
            Quests.ReceiveQuestReward(id);
            return string.Join(" ", Goods.Split(' ').Zip(before.Split(' '), static (now, then) => long.Parse(now) - long.Parse(then)));
        }
    }

    /// <summary>
    /// Without any kills the target is 2. In the second case "ghost" is no number, -1 is no enemy
    /// and the boss is excluded, which leaves 3: it was met after 4, so the latest counts and not
    /// the highest id.
    /// </summary>
    [Theory, InlineData(2), InlineData(3, "4", "3", "boss", "-1", "ghost")]
    public void The_enemy_of_the_day_is_the_newest_known_that_is_no_boss(int target, params string[] killed)
    {
        var boss = ObjectDataManager.Instance.listBossCollection[0].ToString();
        foreach (var id in killed) Counts.AddKilledBoss(id == "boss" ? boss : id, 1, 0);
        Quests.NewQuest();
        Assert.Equal(target, Quest(Kill).target);
    }

    /// <summary>The day's twenty on every morning of a life, for somebody who has defeated all that came, and worse in survival.</summary>
    [Fact]
    public void The_enemies_of_the_day_are_met_in_ten_battles_of_open_stages()
    {
        var stages = MapLevelManager.Instance.listAllMap.SelectMany(static map => map.listMapState).Select(static stage => stage.listEnemyId).ToList();
        for (var won = 1; won <= stages.Count; won++)
        {
            foreach (var (enemy, count) in stages[won - 1]) Counts.AddKilledMonster(enemy, count, 0);
            // Nine kills of an enemy that came from survival, to see that the quest does not send
            // a beginner after something his open stages lack.
            if (won == 1) Counts.AddKilledMonster(ObjectDataManager.Instance.listEnemiesName.IndexOf("Cave Lurker"), 9, 0);
            DevTools.SamplePlayer.WinStages(won);
            Quests.NewQuest();
            // Takes the won stages and the next one, which is open too; after the last stage Take
            // simply yields them all. An enemy that appears twice in one stage is just enough, as
            // 2 × 10 = 20.
            var most = stages.Take(won + 1).Max(stage => stage.GetValueOrDefault(Quest(Kill).target));
            Assert.True(most * 10 >= 20, $"After {won} stages: {most} at once of enemy {Quest(Kill).target}");
        }
    }

    /// <summary>
    /// A boss kill under the very same id does not count, nor does the neighbouring enemy. The
    /// value is not capped at the required 20.
    /// </summary>
    [Fact]
    public void Only_the_enemy_of_the_day_counts()
    {
        var target = Quest(Kill).target;
        Counts.AddKilledMonster(target + 1, 1, 0);
        Counts.AddKilledBoss($"{target}", 1, 0);
        Assert.Equal(0, Quest(Kill).value);
        Counts.AddKilledMonster(target, 25, 0);
        Assert.Equal(25, Quest(Kill).value);
    }

    /// <summary>
    /// The quest asks for two upgrades. Items at 149 have none left, so an amulet at 147 leaves
    /// exactly 2 and the quest stays open, while 148 leaves 1 and it counts as done.
    /// </summary>
    [Theory]
    [InlineData(147, false)]
    [InlineData(148, true)]
    public void Who_has_fewer_upgrades_left_than_the_quest_asks_has_done_it(int amulet, bool isDone)
    {
        var hero = Player.listPlayerCreated[0];
        (hero.LvWeapon, hero.LvArmor, hero.LvRing, hero.LvVong) = (149, 149, 149, amulet);
        Quests.NewQuest();
        Assert.Equal((isDone, isDone), (Quest(Upgrade).isComplete, Quests.IsCanRewardDailyQuest));
    }

    [Fact]
    public void A_start_keeps_the_days_quests_and_lists_what_can_be_claimed_first()
    {
        Quests.AddValueToQuest(QuestType.Craft, 1);
        Quests.ReceiveQuestReward(2);
        Quests.AddValueToQuest(QuestType.UseSkip, 2);
        // Clears the flag by hand, so that it can only be true below if loading works it out again
        // from the saved quests.
        Quests.IsCanRewardDailyQuest = false;
        Manager.LoadPlayerCreated();
        Assert.True(Quests.IsCanRewardDailyQuest);
        // Claimable quests come first (6), then the open ones by id, and the claimed one (2) last.
        Assert.Equal([6, 0, 1, 3, 4, 5, 7, 2], Account.questData.allQuestState.Order().Select(static quest => quest.id));
    }
}
