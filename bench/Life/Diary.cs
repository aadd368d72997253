namespace Tavro.Bench;

/// <summary>What has happened to a player so far, and what it was worth.</summary>
sealed class Diary(DateTimeOffset birth)
{
    /// <summary>How slowly the player's idea of what the campaign pays follows its battles.</summary>
    const float Memory = .8f;

    readonly Dictionary<string, int> tries = [];
    readonly List<string> log = [];
    readonly List<(bool IsWon, float HealthLeft)> campaign = [];
    readonly HashSet<string> met = [];
    readonly Dictionary<string, DateTime> habits = [];
    readonly SortedDictionary<string, (int Battles, float Minutes, float Gold, float Levels)> modes = [];
    (float Gold, float Levels) usual;

    public int Visits { get; set; }

    /// <summary>Of play, without the time between two visits.</summary>
    public double Hours { get; set; }

    public int Battles { get; private set; }

    /// <summary>The last boss on Normal has fallen.</summary>
    public bool IsOver { get; private set; }

    public List<string> Rows { get; } = [];

    static GameManager Manager => GameManager.Instance;

    public static long Gold => ResourcesUtil.Instance.GetResourceGold();

    /// <summary>With the part of the next one that is done.</summary>
    public static float Levels => Manager.HeroLv.UILevel + Manager.HeroLv.ExpCurrent / Manager.HeroLv.ExpRequired;

    /// <param name="mode">Which kind of battle.</param>
    /// <param name="stage">Its name, where it has one.</param>
    /// <param name="minutes">With the ways there and back.</param>
    public void Note(string mode, string stage, bool isWon, float healthLeft, float minutes, long gold, float levels)
    {
        Battles++;
        if (stage != "")
        {
            tries[stage] = tries.GetValueOrDefault(stage) + 1;
            campaign.Add((isWon, healthLeft));
        }
        var (rateOfGold, rateOfLevels) = (gold / minutes, levels / minutes);
        if (mode == "Campaign")
            usual = usual == default ? (rateOfGold, rateOfLevels)
                : (float.Lerp(rateOfGold, usual.Gold, Memory), float.Lerp(rateOfLevels, usual.Levels, Memory));
        var sum = modes.GetValueOrDefault(mode);
        modes[mode] = (sum.Battles + 1, sum.Minutes + minutes, sum.Gold + gold / usual.Gold, sum.Levels + levels / usual.Levels);
        log.Add($"{Battles}: {mode} {stage} {(isWon ? "won" : "lost")} {minutes:0.0} min, +{levels:0.0} levels +{gold} gold, level {Levels:0.0}, {Situation}");
        Meet(mode);
        if (!isWon || !stage.EndsWith("-15")) return;
        IsOver = stage == "6-15";
        Meet($"boss {stage}");
    }

    static string Situation => $"gold {Gold}, soul {ResourcesUtil.Instance.GetResourceSoul()}, stamina {ResourcesUtil.Instance.GetResourceStamina()}";

    public bool Knows(string what) => met.Contains(what);

    /// <summary>True once a day for whatever the player does once a day.</summary>
    public bool IsFirstToday(string habit)
    {
        var today = World.Current.Calendar.GetUtcNow().Date;
        if (habits.TryGetValue(habit, out var last) && last == today) return false;
        habits[habit] = today;
        return true;
    }

    /// <summary>Something is reached or used for the first time.</summary>
    public void Meet(string what)
    {
        if (!met.Add(what)) return;
        var worst = tries.DefaultIfEmpty().MaxBy(static stage => stage.Value);
        var day = (World.Current.Calendar.GetUtcNow() - birth).Days + 1;
        Rows.Add($"| {what} | {day} | {Battles} | {Hours + World.Current.Clock.RealTime / 3600:0.0} | {Manager.HeroLv.UILevel} | {Gold} "
            + $"| {ResourcesUtil.Instance.GetResourceSoul()} | {Fights} | {(worst.Value > 1 ? $"{worst.Key}: {worst.Value}" : "")} |");
        tries.Clear();
        campaign.Clear();
    }

    string Fights => campaign.Count == 0 ? "" : $"{campaign.Count(static battle => battle.IsWon)}/{campaign.Count}, "
        + $"{campaign.Where(static battle => battle.IsWon).Select(static battle => battle.HealthLeft).DefaultIfEmpty().Average():0%}";

    public void Print()
    {
        if (Environment.GetEnvironmentVariable("LOG") is not null) log.ForEach(Console.WriteLine);
        Console.WriteLine("\n| reached or used first | day | battles | hours | level | gold | soul | stages won since, health left | most tries |\n|---|---|---|---|---|---|---|---|---|");
        Rows.ForEach(Console.WriteLine);
        Console.WriteLine("\n| a minute of | battles | minutes | gold | levels |\n|---|---|---|---|---|");
        foreach (var (mode, sum) in modes)
            Console.WriteLine($"| {mode} | {sum.Battles} | {sum.Minutes:0} | {sum.Gold / sum.Minutes:0.0} | {sum.Levels / sum.Minutes:0.0} |");
    }
}
