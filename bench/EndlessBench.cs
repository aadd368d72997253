using System.Collections.Concurrent;
using Tavro.Baker.Tables;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>How long runs of survival and the trick mode last with the gear of a level, and what they pay; docs/balance.md says what to aim for.</summary>
static class EndlessBench
{
    const int MostSeconds = 3600, OpeningSeconds = 90;

    /// <summary>What a battle of the campaign takes, and what a run takes beside its fight, with the ways there and back.</summary>
    const float MinutesOfBattle = 1, MinutesBeside = .4f;

    /// <summary>A single stage may be a boss's, which pays half as much again.</summary>
    const int StagesOfLevel = 7;

    const int HoneyPot = 18, SleepingBat = 41, MusicBox = 48, GnatInAmber = 50, FirstLamp = 59, BriarCrown = 62;

    sealed record Case(string Mode, Action Begin, int Level, int Tries, params (int Id, int Level)[] Worn);

    static readonly Case[] cases =
    [
        new("survival", EndlessSamples.Survival, 10, 2), new("survival", EndlessSamples.Survival, 30, 2), new("survival", EndlessSamples.Survival, 50, 2),
        new("survival", EndlessSamples.Survival, 70, 2), new("survival", EndlessSamples.Survival, 90, 2),
        new("trick door", EndlessSamples.Trick, 22, 6), new("trick door", EndlessSamples.Trick, 50, 6), new("trick door", EndlessSamples.Trick, 90, 6),
        new("trick door", EndlessSamples.Trick, 170, 2), new("trick door", EndlessSamples.Trick, 250, 2),
        new("trick door, wears what heals", EndlessSamples.Trick, 90, 2, (SleepingBat, 10), (HoneyPot, 10)),
        new("trick door, wears what heals", EndlessSamples.Trick, 250, 2, (GnatInAmber, 10), (MusicBox, 10)),
        new("trick door, wears what heals", EndlessSamples.Trick, 350, 2, (FirstLamp, 10), (BriarCrown, 10)),
    ];

    static readonly (string Who, Manners? Manners)[] players = [("auto-play", null), ("dodges", Manners.Dodger)];

    /// <param name="only">The mode's first word; nothing for both.</param>
    /// <returns>False if any run logged an error or did not end.</returns>
    public static bool Run(string only)
    {
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        var runs = (from one in cases
                    where one.Mode.StartsWith(only)
                    let kit = journey.First(place => place.HeroLevel + 1 >= one.Level)
                    let pay = journey.OrderBy(place => Math.Abs(place.HeroLevel + 1 - one.Level)).Take(StagesOfLevel).Average(static place => place.Gold)
                    from player in players
                    from attempt in Enumerable.Range(0, one.Tries)
                    from hero in Enumerable.Range(0, CampaignBench.Heroes.Length)
                    select (Case: one, player.Who, Pay: pay, Bout: new Bout(kit, kit, hero, attempt, Manners: player.Manners) { Worn = one.Worn })).ToList();
        ConcurrentDictionary<int, Outcome> ends = [];
        Parallel.For(0, runs.Count, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, i =>
            runs[i].Bout.InOwnWorld(content, world => ends[i] = Play(world, runs[i].Case.Begin, runs[i].Bout, runs[i].Pay)));

        Console.WriteLine($"| seconds (round), gold in minutes of the campaign, levels | {string.Join(" | ", players.Select(static player => player.Who))} |");
        Console.WriteLine("|---|---|---|");
        foreach (var one in runs.Index().GroupBy(static run => run.Item.Case))
            Console.WriteLine($"| {one.Key.Mode}, level {one.Key.Level} | "
                + string.Join(" | ", one.GroupBy(static run => run.Item.Who, run => ends[run.Index]).Select(static who => Summary([.. who]))) + " |");
        foreach (var (one, who, _, bout) in runs.Where(static run => run.Bout.Faults.Count > 0))
            Console.Error.WriteLine($"{one.Mode}, level {one.Level}, {who}, {CampaignBench.Heroes[bout.Hero]}: {string.Join('\n', bout.Faults)}");
        return runs.TrueForAll(static run => run.Bout.Faults.Count == 0);
    }

    static string Summary(List<Outcome> runs)
    {
        var (round, alone) = (runs.Average(static run => run.Round), runs.Average(static run => run.Alone));
        return $"{runs.Average(static run => run.Seconds):0} s{(round > 0 ? $" ({round:0.0})" : "")}, "
            + $"{runs.Sum(static run => run.Worth) / runs.Sum(static run => run.Seconds / 60f + MinutesBeside):0.0}, "
            + $"{runs.Average(static run => run.Levels):0.0}"
            + (alone > 0 ? $", alone in {alone:0} of the first {OpeningSeconds} s" : "");
    }

    /// <param name="pay">The gold of a battle at this level.</param>
    static Outcome Play(World world, Action begin, Bout bout, float pay)
    {
        begin();
        world.Run(1);
        var (mode, alone, level) = (ManagerModeBase.Instance, 0, GameManager.Instance.HeroLv.ExpRequired);
        if (bout.Manners is { } manners)
        {
            var drive = new Drive(world) { Pilot = new Pilot(manners, bout.Try) };
            while (!mode.isFinishGame && mode.TotalTimePlay < MostSeconds) drive.Play("run", "gather on\nfight 60");
        }
        else alone = LetItPlay(world, mode);
        if (!mode.isFinishGame) bout.Faults.Add("it does not end");
        var gold = mode is ManagerSurvivalMode survival ? mode.goldEndGame + survival.GetBonus().X : mode.goldEndGame * WorthOfWheel();
        return new Outcome(mode.TotalTimePlay, (mode as ManagerTrickMode)?.Round ?? 0, alone, gold / pay * MinutesOfBattle, mode.expEndGame / (float)level);
    }

    /// <returns>In how many of the first seconds nobody was there to fight.</returns>
    static int LetItPlay(World world, ManagerModeBase mode)
    {
        var trick = mode as ManagerTrickMode;
        mode.GetPlayer().autoController.SetAutoPlayer(true);
        var alone = 0;
        for (var round = 0; !mode.isFinishGame && mode.TotalTimePlay < MostSeconds; world.Run(1))
        {
            if (mode.TotalTimePlay < OpeningSeconds && mode.listEnemies.Count == 0) alone++;
            // Auto-play leaves the switch to the player.
            if (trick is null || trick.Round == round || !trick.boxSpinMap.singleTrigger) continue;
            (round, trick.boxSpinMap.singleTrigger) = (trick.Round, false);
            trick.StartSpin();
        }
        return trick is null ? alone : 0;
    }

    /// <summary>How many times the gold of a run the lucky wheel at its end brings, on average.</summary>
    static float WorthOfWheel()
    {
        var slices = ObjectDataManager.Instance.spinTrickModeData.data;
        return slices.Sum(static slice => slice.rate * slice.GetIntBonus) / slices.Sum(static slice => slice.rate);
    }

    /// <param name="Round">Of the trick mode.</param>
    /// <param name="Alone">Seconds without an enemy at the beginning of survival.</param>
    /// <param name="Worth">Its gold, in minutes of the campaign.</param>
    /// <param name="Levels">What it teaches, by the price of the hero's next one.</param>
    readonly record struct Outcome(int Seconds, int Round, int Alone, float Worth, float Levels);
}
