using System.Collections.Concurrent;
using Tavro.DevTools;
using Tavro.GameServer;

namespace Tavro.Bench;

/// <summary>
/// A hero against those whom the game finds for him, by how many battle points they have beside his: on the ladder and in the arena, or with "Next one"; or
/// against heroes of all classes who are weaker by a chosen number of points.
/// </summary>
static class RivalBench
{
    /// <summary>The ladder opens at level 15, the arena at 30.</summary>
    const int FirstOfArena = 30;

    const int TinWhistle = 0, CoatButton = 4, Nutcracker = 26, LoadedDice = 27;

    /// <summary>The matchmaker takes one of so many regulars.</summary>
    const int Near = 6;

    static readonly int[] usualLevels = [16, 18, 22, 31, 36, 50];

    static readonly (string Name, Predicate<float> Holds)[] shares =
    [
        ("2/3 of his points or fewer", static share => share < .7f), ("up to 5/6", static share => share is >= .7f and < .86f),
        ("about as many", static share => share is >= .86f and < 1.2f), ("1.2 times as many", static share => share is >= 1.2f and < 1.5f),
        ("1.5 times as many or more", static share => share >= 1.5f), ("all", static _ => true),
    ];

    static readonly (string Who, Manners? Manners)[] pilots = [("auto-play", null), ("only strikes", Manners.Striker), ("usual hands", Manners.Usual)];

    sealed record Duel(Bout Own, int Level)
    {
        public float Share { get; set; }

        public bool IsWon { get; set; }

        public int Seconds { get; set; }

        /// <summary>The share that the hero has kept, lost fights included.</summary>
        public float HealthLeft { get; set; }
    }

    /// <param name="points">How many times as many battle points as the others the hero has; null for those whom the game finds.</param>
    /// <param name="isNext">The hero has asked for another opponent.</param>
    /// <param name="numbers">How many opponents each class meets on each level, with each pilot, and on which levels.</param>
    /// <returns>False if any duel logged an error.</returns>
    public static bool Run(float? points, bool isNext, int[] numbers)
    {
        var tries = numbers is [var count, ..] ? count : 12;
        var levels = numbers is [_, _, ..] ? numbers[1..] : usualLevels;
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        var duels = (from level in levels
                     let kit = journey.First(place => place.HeroLevel + 1 >= level)
                     from pilot in pilots
                     from hero in Enumerable.Range(0, CampaignBench.Heroes.Length)
                     from attempt in Enumerable.Range(0, tries)
                     select new Duel(new Bout(kit, kit, hero, attempt, Manners: pilot.Manners) { Worn = points is null ? WornAt(level) : [] }, level)).ToList();
        Parallel.ForEach(Partitioner.Create(duels, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
            duel => duel.Own.InOwnWorld(content, world =>
                Fight(world, duel, points is { } times ? Weaker(duel.Own.Try, times) : isNext ? FindNext() : Find(world, duel))));

        Console.WriteLine($"| wins, seconds, health left, against who has … | {string.Join(" | ", shares.Select(static share => share.Name))} |");
        Console.WriteLine($"|---|{string.Concat(shares.Select(static _ => "---|"))}");
        foreach (var (who, manners) in pilots)
        {
            var own = duels.FindAll(duel => duel.Own.Manners == manners);
            foreach (var level in levels) WriteRow($"{who}, level {level}", own.FindAll(duel => duel.Level == level));
            foreach (var (hero, name) in CampaignBench.Heroes.Index()) WriteRow($"{who}, {name}", own.FindAll(duel => duel.Own.Hero == hero));
        }
        if (points is not null) WritePairs(duels);
        foreach (var duel in duels.Where(static duel => duel.Own.Faults.Count > 0)) Console.Error.WriteLine(string.Join('\n', duel.Own.Faults));
        return duels.TrueForAll(static duel => duel.Own.Faults.Count == 0);
    }

    /// <summary>What the usual player has by then; the others wear something, too.</summary>
    public static (int Id, int Level)[] WornAt(int level) => level < 40 ? [(TinWhistle, 1), (CoatButton, 1)] : [(Nutcracker, 1), (LoadedDice, 1)];

    static void WritePairs(List<Duel> duels)
    {
        var kinds = CampaignBench.Heroes.Length;
        Console.WriteLine($"\n| wins against … | {string.Join(" | ", CampaignBench.Heroes)} |");
        Console.WriteLine($"|---|{string.Concat(CampaignBench.Heroes.Select(static _ => "---|"))}");
        foreach (var (hero, name) in CampaignBench.Heroes.Index())
        {
            var cells = Enumerable.Range(0, kinds).Select(kind => duels.FindAll(duel => duel.Own.Hero == hero && duel.Own.Try % kinds == kind))
                .Select(static met => $"{met.Average(static duel => duel.IsWon ? 1.0 : 0):0%}");
            Console.WriteLine($"| {name} | {string.Join(" | ", cells)} |");
        }
    }

    static void WriteRow(string title, List<Duel> met) =>
        Console.WriteLine($"| {title} | {string.Join(" | ", shares.Select(share => Tell(met.FindAll(duel => share.Holds(duel.Share)))))} |");

    static string Tell(List<Duel> met) =>
        met is [] ? ""
            : $"{met.Count(static duel => duel.IsWon)}/{met.Count}, {met.Average(static duel => duel.Seconds):0} s, "
              + $"{met.Average(static duel => duel.HealthLeft):0%}";

    static void Fight(World world, Duel duel, DataPlayerInGamePlay rival)
    {
        duel.Share = (float)GameManager.GetBattlePoint(rival) / GameManager.Instance.GetBattlePoint();
        ArenaSamples.Fight(rival);
        world.Run(1);
        var mode = (ManagerPVPMode)ManagerModeBase.Instance;
        var pilot = duel.Own.Manners is { } manners ? new Pilot(manners, duel.Own.Try) : null;
        if (pilot is null) ArenaSamples.LetBothPlay();
        for (var beat = 0; !mode.isGameFinished; beat++)
        {
            var held = pilot?.KeysFor(mode, beat) ?? [];
            held.ForEach(Input.Current.Press);
            world.Step(Pilot.FramesOfBeat);
            held.ForEach(Input.Current.Release);
        }
        var health = mode.mController.stat.health;
        (duel.IsWon, duel.Seconds, duel.HealthLeft) = (mode.isWinGame, mode.TotalTimePlay, health.Hp / health.GetFinal());
    }

    /// <summary>The hero's equal, but for level and gear, which rise and fall together until the hero has so many times as many points.</summary>
    static DataPlayerInGamePlay Weaker(int kind, float times)
    {
        var rival = ArenaSamples.Rival(kind % CampaignBench.Heroes.Length);
        var (level, weapon, armour, ring) = (rival.l, rival.w, rival.a, rival.r);
        for (var left = 150; left > 0 && (left == 150 || GameManager.GetBattlePoint(rival) * times > GameManager.Instance.GetBattlePoint()); left--)
            (rival.l, rival.w, rival.a, rival.r) = (level * left / 100, weapon * left / 100, armour * left / 100, ring * left / 100);
        return PeerRecord.Tame(rival);
    }

    static DataPlayerInGamePlay FindNext() => PeerRecord.Read(GameManager.Instance.GetBotFindMatching("Colm Gale").dt)!;

    static DataPlayerInGamePlay Find(World world, Duel duel)
    {
        var own = GameManager.Instance.GetDataPlayerInGamePlay();
        if (duel.Level < FirstOfArena)
            return world.Kept.Add("ladder").Add<ServerModuleLadder>().AddBotData(new AllDataGroupMem { lbid = ["bot"] }, 1, 0, own).ldtu[0].dt;
        var near = Regulars.All.Select(static regular => regular.Fighter).OrderBy(regular => Math.Abs(regular.l - own.l));
        return PeerRecord.Read(near.ElementAt(duel.Own.Try % Near).Pack())!;
    }
}
