namespace Tavro.Bench;

/// <summary>What has happened to a player so far, and what it was worth.</summary>
/// <param name="lastStage">Ends the life when it is won.</param>
sealed class Diary(DateTimeOffset birth, string lastStage)
{
    public const string Campaign = "campaign";

    /// <summary>How slowly the player's idea of what the campaign pays follows its battles.</summary>
    const float Memory = .8f;

    readonly Dictionary<string, int> tries = [];
    readonly List<string> battles = [];
    readonly List<(bool IsWon, float HealthLeft)> stages = [];
    readonly List<string> rows = [];
    readonly HashSet<string> met = [], doors = [];
    readonly List<float> visits = [];
    readonly Dictionary<string, DateTime> habits = [];
    readonly SortedDictionary<string, (int Battles, float Minutes, float Gold, float Levels)> modes = [];
    (float Gold, float Levels) usual;

    public int Visits => visits.Count;

    /// <summary>Of play, without the time between two visits.</summary>
    double Hours => (visits.Sum() + World.Current.Clock.RealTime / 60) / 60;

    /// <summary>Every window that has been open.</summary>
    public HashSet<TypeWindowInMainMenu> Seen { get; } = [];

    /// <summary>Of the campaign, as they were played, with what the hero had after each; his gear is the middle of the four pieces.</summary>
    public List<(string Name, bool IsWon, float HealthLeft, int Level, int Gear)> Stages { get; } = [];

    /// <summary>Nothing is left to win.</summary>
    public bool IsOver { get; private set; }

    /// <summary>In the campaign.</summary>
    public int LossesInRow { get; private set; }

    static GameManager Manager => GameManager.Instance;

    public static long Gold => ResourcesUtil.Instance.GetResourceGold();

    /// <summary>With the part of the next one that is done.</summary>
    public static float Levels => Manager.HeroLv.UILevel + Manager.HeroLv.ExpCurrent / Manager.HeroLv.ExpRequired;

    /// <param name="mode">Which kind of battle.</param>
    /// <param name="stage">Its name, where it has one.</param>
    /// <param name="minutes">With the ways there and back.</param>
    public void Note(string mode, string stage, bool isWon, float healthLeft, float minutes, long gold, float levels)
    {
        if (stage != "")
        {
            tries[stage] = tries.GetValueOrDefault(stage) + 1;
            stages.Add((isWon, healthLeft));
            Stages.Add((stage, isWon, healthLeft, Manager.HeroLv.UILevel, Gear / 4));
            LossesInRow = isWon ? 0 : LossesInRow + 1;
        }
        var (rateOfGold, rateOfLevels) = (gold / minutes, levels / minutes);
        if (mode == Campaign)
            usual = usual == default ? (rateOfGold, rateOfLevels)
                : (float.Lerp(rateOfGold, usual.Gold, Memory), float.Lerp(rateOfLevels, usual.Levels, Memory));
        var sum = modes.GetValueOrDefault(mode);
        modes[mode] = (sum.Battles + 1, sum.Minutes + minutes, sum.Gold + gold / usual.Gold, sum.Levels + levels / usual.Levels);
        battles.Add($"{mode} {stage} {(isWon ? "won" : "lost")} in {minutes:0.0} minutes, {levels:0.0} levels, {gold} gold; "
                    + $"level {Levels:0.0}, gear {Gear / 4f:0.0}, {Purse}, health {healthLeft:0%}");
        if (mode != Campaign) Meet(mode);
        if (!isWon || !stage.EndsWith("-15")) return;
        IsOver = stage == lastStage;
        Meet($"boss {stage}");
    }

    /// <summary>The levels of all four pieces together.</summary>
    static int Gear
    {
        get
        {
            var hero = Manager.GetCurrDataPlayerCreated();
            return hero.LvWeapon + hero.LvArmor + hero.LvRing + hero.LvVong;
        }
    }

    static string Purse => $"gold {Gold}, soul {ResourcesUtil.Instance.GetResourceSoul()}, stamina {ResourcesUtil.Instance.GetResourceStamina()}";

    public void EndVisit() => visits.Add((float)World.Current.Clock.RealTime / 60);

    /// <summary>True once for each door of the menu.</summary>
    public bool IsNew(string door) => doors.Add(door);

    public bool Knows(string what) => met.Contains(what);

    /// <summary>True once a day for whatever the player does once a day.</summary>
    public bool IsFirstToday(string habit)
    {
        var today = World.Current.Calendar.GetUtcNow().Date;
        if (habits.TryGetValue(habit, out var last) && last == today) return false;
        habits[habit] = today;
        return true;
    }

    /// <summary>Whatever the hero has got, by a lesson or by the player's own idea.</summary>
    public void NoteFirsts()
    {
        var hero = Manager.GetCurrDataPlayerCreated();
        if (Gear > 0) Meet("gear");
        if (Manager.currentDataPlayer!.skillData.Exists(static skill => skill.level > 0)) Meet("skill");
        if (hero.IdAccessory.Exists(static worn => worn != -1)) Meet("accessory");
    }

    /// <summary>Something is reached or used for the first time.</summary>
    public void Meet(string what)
    {
        if (!met.Add(what)) return;
        var worst = tries.DefaultIfEmpty().MaxBy(static stage => stage.Value);
        var day = (World.Current.Calendar.GetUtcNow() - birth).Days + 1;
        rows.Add($"| {what} | {day} | {battles.Count} | {Hours:0.0} | {Manager.HeroLv.UILevel} | {Gold} "
            + $"| {ResourcesUtil.Instance.GetResourceSoul()} | {Fights} | {(worst.Value > 1 ? $"{worst.Key}: {worst.Value}" : "")} |");
        tries.Clear();
        stages.Clear();
    }

    string Fights => stages.Count == 0 ? "" : $"{stages.Count(static battle => battle.IsWon)}/{stages.Count}, "
        + $"{stages.Where(static battle => battle.IsWon).Select(static battle => battle.HealthLeft).DefaultIfEmpty().Average():0%}";

    /// <summary>What a stage of each costs of the health.</summary>
    public List<(string Name, float Cost)> Maps => [.. Stages.GroupBy(static stage => stage.Name[..stage.Name.IndexOf('-')])
        .Select(static map => (map.Key, map.Average(static stage => 1 - stage.HealthLeft)))];

    /// <summary>The campaign in one row: battles won, the most tries that a stage took, and what a stage of each map cost of the health.</summary>
    public string Campaigns
    {
        get
        {
            var most = Stages.CountBy(static stage => stage.Name).DefaultIfEmpty().MaxBy(static stage => stage.Value);
            var won = Stages.Count(static stage => stage.IsWon);
            var costs = Maps.Select(static map => $"{map.Cost:0%}");
            return $"{won}/{Stages.Count}, {won / (float)Stages.Count:0%} | {most.Value} at {most.Key} | {string.Join(" | ", costs)} |";
        }
    }

    /// <param name="withBattles">A line for each before the tables.</param>
    public void Print(bool withBattles)
    {
        if (withBattles) battles.ForEach(Console.WriteLine);
        Console.WriteLine("| reached or used first | day | battles | hours | level | gold | soul | stages won since, health left | most tries |");
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|");
        rows.ForEach(Console.WriteLine);
        Console.WriteLine("\n| a minute of | battles | minutes | gold | levels |\n|---|---|---|---|---|");
        foreach (var (mode, sum) in modes)
            Console.WriteLine($"| {mode} | {sum.Battles} | {sum.Minutes:0} | {sum.Gold / sum.Minutes:0.0} | {sum.Levels / sum.Minutes:0.0} |");
        Console.WriteLine($"\nnever opened: {string.Join(", ", Enum.GetValues<TypeWindowInMainMenu>().Except(Seen))}");
        Console.WriteLine($"{Visits} visits, and but for the last none under {visits.SkipLast(1).DefaultIfEmpty().Min():0} minutes");
    }
}
