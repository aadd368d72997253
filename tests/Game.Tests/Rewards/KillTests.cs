/*
 * Checks what defeating enemies and winning a stage write into the counters. The first test posts
 * events and calls the counter directly on two enemies in a staged battle, then reads the
 * all-time, daily and quest figures, which share the same kills. The second plays a whole won
 * stage and reads the saved account.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;

namespace Tavro.Tests;

public sealed class KillTests
{
    [Fact]
    public void A_battle_counts_whom_the_hero_has_seen_and_defeated()
    {
        using var game = new SampleGame(scene: static () => BattleSamples.Stage(0, 0));
        var (thornling, knight) = (Enemy("Thornling"), Enemy("Bramble Knight"));
        (thornling.id, knight.id) = (1, ObjectDataManager.Instance.listBossCollection[0]);
        var all = Counts.allTimeCounterData;
        var quest = Account.questData.GetQuest(0)!;
        quest.target = thornling.id;

        // Seeing the knight twice must leave a single entry in sawEnemies, which Assert.Single
        // checks.
        knight.PostEvent(EventID.SawEnemy, knight);
        knight.PostEvent(EventID.SawEnemy, knight);
        thornling.PostEvent(EventID.KillEnemy, thornling);
        Assert.Single(all.sawEnemies, knight.id);
        Assert.Equal((1, 1), (all.GetKilledEnemy($"{thornling.id}"), quest.value));

        (quest.target, knight.dontCountDie) = (knight.id, false);
        // Of these three deaths one counts: the second falls while a hero is being tried, the
        // third has dontCountDie set. With the earlier thornling that makes 2 kills. The quest
        // stays at 1 although it now targets the knight, because a boss does not advance it.
        Counts.CountEnemyDie(knight);
        Manager.isTryingHero = true;
        Counts.CountEnemyDie(knight);
        Manager.isTryingHero = false;
        thornling.dontCountDie = true;
        Counts.CountEnemyDie(thornling);
        Assert.Equal((2, 1, thornling.GetScore() + knight.GetScore()), (all.GetAllKilledEnemies(), quest.value, all.Score));
        Assert.Equal(1, GameCounter.GetNumberKilledEnemy($"{knight.id}", Counts.dailyKilledEnemies));

        EnemyController Enemy(string name) => Templates.Current.Make("Enemy/Map1/" + name, game.World.Scene)!.Get<EnemyController>()!;
    }

    [Fact]
    public void A_won_stage_is_counted_and_noted_for_the_milestones()
    {
        using var campaign = new Campaign();
        // Moves the first milestone onto the stage that the campaign wins, so its id must turn up
        // in the saved list.
        var milestone = ObjectDataManager.Instance.allDataEventStage[0];
        (milestone.typeMap, milestone.map, milestone.stage) = (DataSceneManager.Instance.typeLevelMap, 0, 0);
        campaign.Win();
        campaign.AwaitDialog();
        var (account, all) = (SavedAccount, SavedAccount.achievementData.allTimeCounterData);
        Assert.Equal([milestone.id], account.dataEventStage.allIdEventStageComplete);
        Assert.Equal((1, 1), (all.PassPVEBattleCount, all.WinPVEBattleCount));
    }
}
