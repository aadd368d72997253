/*
 * Holds lifetime play statistics in public fields; battles are counted as passed and as won, and
 * losses are derived from the two. Kills are kept in rows by enemy id: AddKilledEnemy finds or
 * adds the row through Find, and the getters read the same list. Where an attribute gives the JSON
 * name, the member can be renamed in code, but changing the attribute would lose the saved value.
 */
using System.Text.Json.Serialization;

namespace Tavro.Profile;

/// <summary>What the player has done since the beginning; no counter ever starts again.</summary>
public sealed partial class AllTimeCounterData
{
    /// <summary>
    /// A start value for a number where lower is better, so that a real rank below it counts as an
    /// improvement.
    /// </summary>
    public const int NoRank = 1_000_000;
    public const int LongestWin = 360;

    /// <summary>The counters that earlier versions kept for every hero have been added in.</summary>
    public bool isConvert;

    public List<int> sawEnemies = [];
    public List<KilledEnemyCounter> killedEnemies = [];
    [JsonPropertyName("spenedSoul")] public long SpenedSoul;
    [JsonPropertyName("passBattleCount")] public int PassPVEBattleCount;
    [JsonPropertyName("winBattleCount")] public int WinPVEBattleCount;
    [JsonPropertyName("passPVPBattleCount")] public int PassPVPBattleCount;
    [JsonPropertyName("winPVPBattleCount")] public int WinPVPBattleCount;
    [JsonPropertyName("passPVPBattleInBetCount")] public int PassPVPBattleInBetCount;
    [JsonPropertyName("winPVPBattleInBetCount")] public int WinPVPBattleInBetCount;

    /// <summary>The lowest number is the best.</summary>
    [JsonPropertyName("bestPVPRank")] public int BestPVPRank = NoRank;

    /// <summary>Seconds of the shortest arena win.</summary>
    [JsonPropertyName("winBetTimes")] public int WinBetTimes = LongestWin;

    [JsonPropertyName("highestWinstreak")] public int HighestWinstreak;
    [JsonPropertyName("highestCombo")] public int HighestCombo;
    [JsonPropertyName("joinedBattesArena")] public int JoinedBattesArena;
    [JsonPropertyName("totalPlayedTimeMinutes")] public int TotalPlayedTimeMinutes;
    [JsonPropertyName("createTime")] public TimeInGame CreateTime = new(UtilityGame.TimeDeviceNow);
    [JsonPropertyName("highestElo")] public int HighestElo;
    public int passSurvivalBattleCount;
    public int winSurvivalBattleCount;

    /// <summary>For each campaign stage, map × 15 + stage, the groups of drops that it has given already.</summary>
    [JsonPropertyName("allGroupDroppedItemMap")] public List<List<int>> AllGroupDropped = [];

    [JsonPropertyName("score")] public long Score;

    /// <summary>
    /// Passed battles include the won ones: 10 passed and 7 won give 3 lost. A win therefore has to
    /// raise both counters.
    /// </summary>
    public int LosePVEBattleCount => PassPVEBattleCount - WinPVEBattleCount;
    public int LosePVPBattleCount => PassPVPBattleCount - WinPVPBattleCount;
    public int LosePVPBattleInBetCount => PassPVPBattleInBetCount - WinPVPBattleInBetCount;

    /// <summary>
    /// Killing 3 and later 2 of the same enemy leaves one row with 5. Adding through here keeps ids
    /// unique, and GetTotalKilledEnemyType relies on that because it counts rows.
    /// </summary>
    public void AddKilledEnemy(string enemyId, int killedEnemyNumber)
    {
        if (Find(enemyId) is { } counter) counter.number += killedEnemyNumber;
        else killedEnemies.Add(new KilledEnemyCounter { enemyId = enemyId, number = killedEnemyNumber });
    }

    public int GetKilledEnemy(string enemyId) => Find(enemyId)?.number ?? 0;

    /// <summary>
    /// Sum adds with overflow checking, so a total above int.MaxValue throws an OverflowException;
    /// an empty list gives 0.
    /// </summary>
    public int GetAllKilledEnemies() => killedEnemies.Sum(counter => counter.number);

    public int GetTotalKilledEnemyType() => killedEnemies.Count;

    /// <summary>
    /// The comparison is case-sensitive. An enemy without a row gives null, which GetKilledEnemy
    /// turns into 0.
    /// </summary>
    KilledEnemyCounter? Find(string enemyId) => killedEnemies.Find(counter => counter.enemyId == enemyId);
}

public sealed class KilledEnemyCounter
{
    public string enemyId = "";
    public int number;
}
