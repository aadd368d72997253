using System.Collections.Concurrent;
using Tavro.DevTools;
using Tavro.GameServer;

namespace Tavro.Bench;

/// <summary>A hero against those whom the game finds for him, on the ladder and in the arena, by how many battle points they have beside his.</summary>
static class RivalBench
{
    /// <summary>The ladder opens at level 15, the arena at 30.</summary>
    const int FirstOfArena = 30;

    /// <summary>The matchmaker takes one of so many regulars.</summary>
    const int Near = 6;

    static readonly int[] levels = [16, 18, 22, 31, 36, 50];

    static readonly (string Name, Predicate<float> Holds)[] shares =
    [
        ("5/7 of his points or fewer", static share => share < 5 / 7f), ("fewer", static share => share is >= 5 / 7f and < .9f),
        ("about as many", static share => share is >= .9f and < 1.1f), ("more", static share => share is >= 1.1f and < 1.4f),
        ("1.4 times as many or more", static share => share >= 1.4f), ("all", static _ => true),
    ];

    static readonly (string Who, Manners? Manners)[] pilots = [("auto-play", null), ("only strikes", Manners.Striker)];

    sealed record Duel(Bout Own, int Level)
    {
        public float Share { get; set; }

        public bool IsWon { get; set; }

        public int Seconds { get; set; }
    }

    /// <param name="tries">How many opponents each class meets on each level, with each pilot.</param>
    /// <returns>False if any duel logged an error.</returns>
    public static bool Run(int tries)
    {
        var (journey, content) = (CampaignBench.ReadJourney(), new Content(Content.DefaultFolder));
        var duels = (from level in levels
                     let kit = journey.First(place => place.HeroLevel + 1 >= level)
                     from pilot in pilots
                     from hero in Enumerable.Range(0, CampaignBench.Heroes.Length)
                     from attempt in Enumerable.Range(0, tries)
                     select new Duel(new Bout(kit, kit, hero, attempt, Manners: pilot.Manners), level)).ToList();
        Parallel.ForEach(Partitioner.Create(duels, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, duel => duel.Own.InOwnWorld(content, world => Fight(world, duel)));

        Console.WriteLine($"| wins, seconds, against who has … | {string.Join(" | ", shares.Select(static share => share.Name))} |");
        Console.WriteLine($"|---|{string.Concat(shares.Select(static _ => "---|"))}");
        foreach (var (who, manners) in pilots)
            foreach (var level in levels)
            {
                var met = duels.FindAll(duel => duel.Own.Manners == manners && duel.Level == level);
                var cells = shares.Select(share => Tell(met.FindAll(duel => share.Holds(duel.Share))));
                Console.WriteLine($"| {who}, level {level} | {string.Join(" | ", cells)} |");
            }
        foreach (var duel in duels.Where(static duel => duel.Own.Faults.Count > 0)) Console.Error.WriteLine(string.Join('\n', duel.Own.Faults));
        return duels.TrueForAll(static duel => duel.Own.Faults.Count == 0);
    }

    static string Tell(List<Duel> met) =>
        met is [] ? "" : $"{met.Count(static duel => duel.IsWon)}/{met.Count}, {met.Average(static duel => duel.Seconds):0} s";

    static void Fight(World world, Duel duel)
    {
        var rival = Find(duel);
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
        (duel.IsWon, duel.Seconds) = (mode.isWinGame, mode.TotalTimePlay);
    }

    static DataPlayerInGamePlay Find(Duel duel)
    {
        var own = GameManager.Instance.GetDataPlayerInGamePlay();
        if (duel.Level < FirstOfArena) return ServerManager.Instance!.ModuleLadder.GetBotRandom(new DataUser { dt = own }, "", 0, 1).dt;
        var near = Regulars.All.Select(static regular => regular.Fighter).OrderBy(regular => Math.Abs(regular.l - own.l));
        return PeerRecord.Read(near.ElementAt(duel.Own.Try % Near).Pack())!;
    }
}
