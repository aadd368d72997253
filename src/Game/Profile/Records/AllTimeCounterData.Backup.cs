/*
 * Converts the all-time counters to the short-keyed form of the cloud backup and back. One
 * constructor of ShortAllTimeCounterData reads live counters into a form, and the
 * AllTimeCounterData constructor that takes a form rebuilds them. The two bodies mirror each other
 * key by key, so a counter that is to survive a restore needs a line in both. Lists that are null
 * in the form come back empty.
 */
namespace Tavro.Profile;

/// <summary>The play counters in the cloud backup; see <see cref="ShortDataCreatePlayer"/> on its keys.</summary>
public sealed class ShortAllTimeCounterData
{
    public List<int>? se;
    public List<ShortKilledEnemyCounter>? lke;
    public int pbc;
    public int wbc;
    public int ppbc;
    public int wpbc;
    public int pbb;
    public int wpbb;
    public long s;
    public long ss;
    public TimeInGame? ct;
    public int he;
    public int tptm;
    public int tsp;
    public int jba;
    public int hc;
    public int hw;
    public List<List<int>>? drm;
    /// <summary>
    /// The lowest rank is the best, so a default of 0 would beat any real rank. Starting at NoRank
    /// keeps a form without this value neutral, and wt starts at LongestWin for the same reason.
    /// </summary>
    public int br = AllTimeCounterData.NoRank;
    public int wt = AllTimeCounterData.LongestWin;

    public ShortAllTimeCounterData() { }

    public ShortAllTimeCounterData(AllTimeCounterData counters)
    {
        // This is the same list object as the counters hold, not a copy, so later changes to it
        // show in the form too. The kill rows below are converted into new objects instead.
        se = counters.sawEnemies;
        lke = counters.killedEnemies.ConvertAll(static counter => new ShortKilledEnemyCounter(counter));
        pbc = counters.PassPVEBattleCount;
        wbc = counters.WinPVEBattleCount;
        ppbc = counters.PassPVPBattleCount;
        wpbc = counters.WinPVPBattleCount;
        pbb = counters.PassPVPBattleInBetCount;
        wpbb = counters.WinPVPBattleInBetCount;
        s = counters.Score;
        ss = counters.SpenedSoul;
        ct = counters.CreateTime;
        he = counters.HighestElo;
        tptm = counters.TotalPlayedTimeMinutes;
        jba = counters.JoinedBattesArena;
        hc = counters.HighestCombo;
        hw = counters.HighestWinstreak;
        drm = counters.AllGroupDropped;
        br = counters.BestPVPRank;
        wt = counters.WinBetTimes;
    }
}

public sealed class ShortKilledEnemyCounter
{
    public string id = "";
    public int n;

    public ShortKilledEnemyCounter() { }

    public ShortKilledEnemyCounter(KilledEnemyCounter counter) => (id, n) = (counter.enemyId, counter.number);
}

public sealed partial class AllTimeCounterData
{
    public AllTimeCounterData() { }

    public AllTimeCounterData(ShortAllTimeCounterData form)
    {
        sawEnemies = form.se ?? [];
        killedEnemies = form.lke?.ConvertAll(static counter =>
            new KilledEnemyCounter { enemyId = counter.id, number = counter.n }) ?? [];
        PassPVEBattleCount = form.pbc;
        WinPVEBattleCount = form.wbc;
        PassPVPBattleCount = form.ppbc;
        WinPVPBattleCount = form.wpbc;
        PassPVPBattleInBetCount = form.pbb;
        WinPVPBattleInBetCount = form.wpbb;
        Score = form.s;
        SpenedSoul = form.ss;
        // Without a stored time, CreateTime keeps the value of its initializer, the device's time
        // at the moment of restoring.
        if (form.ct is { } created) CreateTime = created;
        HighestElo = form.he;
        TotalPlayedTimeMinutes = form.tptm;
        JoinedBattesArena = form.jba;
        HighestCombo = form.hc;
        HighestWinstreak = form.hw;
        AllGroupDropped = form.drm ?? [];
        BestPVPRank = form.br;
        WinBetTimes = form.wt;
    }
}
