/*
 * Turns kills, finished battles and results into the counters of this run, of the day and of all
 * time. Enemy events arrive through RegisterListener, and kills then pass through AddKilled, which
 * updates the run's tally, the all-time counters and the score before saving. Battle counts go
 * through Raise, whose refusal ends the all-time methods before they save or tell the
 * achievements. A best result is written only when it beats the stored one.
 */
namespace Tavro.Rewards;

/// <summary>Enemies, battles and best results.</summary>
public sealed partial class GameCounter
{
    /// <summary>Kills in this run, by the enemy's id.</summary>
    public readonly Dictionary<string, int> dailyKilledEnemies = [];

    /// <summary>Counts the enemies of the running scene; every battle asks once.</summary>
    public void RegisterListener()
    {
        // The cast gives null for anything that is not an enemy, and both handlers ignore null.
        this.RegisterListener(EventID.KillEnemy, (_, enemy) => CountEnemyDie(enemy as EnemyController));
        this.RegisterListener(EventID.SawEnemy, (_, enemy) => AddSawEnemy(enemy as EnemyController));
    }

    // ---- enemies ----

    public void AddSawEnemy(EnemyController? e)
    {
        var seen = allTimeCounterData.sawEnemies;
        // An enemy already on the list returns here, so the account is saved only for a first
        // sighting.
        if (e is null || seen.Contains(e.id)) return;
        seen.Add(e.id);
        SaveAllTimeCounterData();
    }

    public void CountEnemyDie(EnemyController? e)
    {
        // Kills by a hero on trial are dropped here, before they can reach the run's tally or the
        // quests, which have no throwaway copy as the all-time counters do.
        if (Manager.isTryingHero || e is null || e.dontCountDie) return;
        if (e.isBoss) AddKilledBoss(e.id.ToString(), 1, e.GetScore());
        else AddKilledMonster(e.id, 1, e.GetScore());
    }

    /// <summary>No quest asks for bosses.</summary>
    public void AddKilledBoss(string bossId, int amount, int score) => Manager.SavedWithThisFrame(() => AddKilled(bossId, amount, score));

    public void AddKilledMonster(int idMonster, int amount, int score) => Manager.SavedWithThisFrame(() =>
    {
        AddKilled(idMonster.ToString(), amount, score);
        // The quest is given the numeric id, while the tallies use the same id as text.
        Manager.questManager.AddValueToQuest(QuestType.KillMonster, amount, idMonster);
    });

    void AddKilled(string enemyId, int amount, int score)
    {
        Tally(dailyKilledEnemies, enemyId, amount);
        allTimeCounterData.AddKilledEnemy(enemyId, amount);
        AddScores(score, 1);
        SaveAllTimeCounterData();
    }

    public void AddScores(int score, int enemyCount)
    {
        var counters = allTimeCounterData;
        // Widened before multiplying, since two large ints could overflow: 100,000 times 50,000 is
        // 5,000,000,000, beyond the range of int.
        var gain = (long)score * enemyCount;
        // A gain that would bring the score to long.MaxValue or past it is left out whole. The
        // limit is tested by subtraction, because the sum itself could wrap. Zero or negative
        // gains skip the test. Saving is left to the caller.
        if (gain <= 0 || counters.Score < long.MaxValue - gain) counters.Score += gain;
    }

    public int GetAllTimeKilledMonstersCount() => allTimeCounterData.GetAllKilledEnemies();

    public int GetAllTimeTypeKilledMonsterCount() => allTimeCounterData.GetTotalKilledEnemyType();

    // ---- battles ----

    /// <summary>A battle was fought to its end, won or lost.</summary>
    public void AddPassBattle(int value, TypeMode mode, int betSoulValue = 0, int betGoldValue = 0)
    {
        // Held in a local because the property creates a new object at each read while a hero is
        // on trial.
        var counters = allTimeCounterData;
        if (mode is TypeMode.PVPMode or TypeMode.Ladder)
        {
            if (!Raise(ref counters.PassPVPBattleCount, value)) return;
            // A battle with a stake in souls or gold counts twice, once among all battles against
            // players and once among those with a bet.
            if ((betSoulValue > 0 || betGoldValue > 0) && !Raise(ref counters.PassPVPBattleInBetCount, value)) return;
        }
        else if (mode == TypeMode.PVEMode && !Raise(ref counters.PassPVEBattleCount, value)) return;
        // Modes that match neither branch raise no count but still come here to save and post the
        // event.
        SaveAllTimeCounterData();
        this.PostEvent(EventID.UpdateAchievementProcess);
    }

    public void AddWinBattle(int value, TypeMode mode, int betSoulValue = 0, int betGoldValue = 0) => Manager.InOneSave(() =>
    {
        var counters = allTimeCounterData;
        if (mode is TypeMode.PVPMode or TypeMode.Ladder)
        {
            if (!Raise(ref counters.WinPVPBattleCount, value)) return;
            if ((betSoulValue > 0 || betGoldValue > 0) && !Raise(ref counters.WinPVPBattleInBetCount, value)) return;
            Manager.questManager.AddValueToQuest(QuestType.WinPVP, 1, 0);
        }
        else if (mode == TypeMode.PVEMode && !Raise(ref counters.WinPVEBattleCount, value)) return;
        this.PostEvent(EventID.UpdateAchievementProcess);
        SaveAllTimeCounterData();
    });

    /// <summary>Whoever asks for it saves the day's records.</summary>
    public void AddDailyWinPVPBattleCounter(int value)
    {
        const string Complaint = "AddWinPVPBattleCounter: Out of range!";
        // The two records are raised independently, so one that is full does not hold back the
        // other.
        Raise(ref dailyCounterData.winPVPBattleCount, value, Complaint);
        Raise(ref dailyCounterDataEvent.winPVPBattleCount, value, Complaint);
    }

    /// <summary>A count that would run over stays as it is.</summary>
    static bool Raise(ref int count, int value, string complaint = "Value out of range!")
    {
        // Added as long so that the sum cannot wrap before it is judged: 2,147,483,647 plus 1 is
        // refused, and the count stays.
        var fits = (long)count + value is >= int.MinValue and <= int.MaxValue;
        if (fits) count += value;
        else Log.Error(complaint);
        return fits;
    }

    // ---- best results ----

    /// <param name="value">The first is 1.</param>
    public void TrySaveBestPVPRank(int value)
    {
        var counters = allTimeCounterData;
        // A lower rank is better: with 5 stored, 3 replaces it, while 5 or 7 changes nothing.
        if (value >= counters.BestPVPRank) return;
        counters.BestPVPRank = value;
        this.PostEvent(EventID.UpdateAchievementProcess);
        SaveAllTimeCounterData();
    }

    public void TrySaveDailyBestSurvivalTime(int value)
    {
        // Checked separately because the event record starts from 0 in each run. With 300 stored
        // for the day and 0 for the run, a time of 200 updates only the event record.
        if (value > dailyCounterData.bestSurvivalTime)
        {
            dailyCounterData.bestSurvivalTime = value;
            SaveDailyCounterData();
        }
        if (value > dailyCounterDataEvent.bestSurvivalTime)
        {
            dailyCounterDataEvent.bestSurvivalTime = value;
            SaveDailyCounterDataEventQuest();
        }
    }
}
