using Tavro.Bench;

if (args is [TourBench.Alone, var lines])
{
    TourBench.Tour(int.Parse(lines));
    return 0;
}
if (args is [StageBench.Title, var saves]) return StageBench.ShowTitle(saves);
if (args is ["campaign", "harder"]) return new CampaignBench([], true).Run() ? 0 : 1;
if (args is ["campaign", "hands", "harder"]) return new HandsBench([], true).Run() ? 0 : 1;
if (args is ["campaign", "hands", .. var places]) return new HandsBench([.. places.Select(int.Parse)]).Run() ? 0 : 1;
if (args is ["campaign", "told"]) return ToldBench.Run() ? 0 : 1;
if (args is ["campaign", .. var maps]) return new CampaignBench([.. maps.Select(int.Parse)]).Run() ? 0 : 1;
if (args is ["life", .. var words]) return LifeBench.Run(words.Contains("battles"), words.Contains("hell")) ? 0 : 1;
if (args is ["second"])
{
    SecondBench.Run();
    return 0;
}
if (args is ["endless", .. var modes]) return EndlessBench.Run(string.Concat(modes)) ? 0 : 1;
if (args is ["raids"]) return RaidBench.Run() ? 0 : 1;
if (args is ["worn", var heroLevel, var raised, .. var chosen])
    return WornBench.Run(int.Parse(heroLevel), int.Parse(raised), chosen) ? 0 : 1;
if (args is ["duels", "found" or "next", .. var each]) return RivalBench.Run(null, args[1] == "next", [.. each.Select(int.Parse)]) ? 0 : 1;
if (args is ["duels", "points", var points, .. var meetings]) return RivalBench.Run(float.Parse(points), false, [.. meetings.Select(int.Parse)]) ? 0 : 1;
if (args is ["duels", .. var numbers]) return DuelBench.Run([.. numbers.Select(int.Parse)]) ? 0 : 1;

// Run it alone on a quiet machine: dotnet run -c Release --project bench; a word behind that picks one group.
(string Name, Func<IEnumerable<Row>> Rows)[] groups =
[
    ("contacts", ContactBench.Rows),
    ("skeletons", SkeletonBench.Rows),
    ("drawing", DrawingBench.Rows),
    ("stage", StageBench.Rows),
    ("battle", BattleBench.Rows),
    ("survival", SurvivalBench.Rows),
    ("tour", TourBench.Rows),
    ("bag", BagBench.Rows),
    ("server", ServerBench.Rows),
    ("saves", SavesBench.Rows),
];
Row[] rows = [new("measured", "cost", "budget"), .. groups.Where(group => args is [] || args.Contains(group.Name)).SelectMany(group => group.Rows())];
foreach (var row in rows)
    Console.WriteLine($"{row.What.PadRight(rows.Max(r => r.What.Length))}  {row.Measured.PadRight(rows.Max(r => r.Measured.Length))}  {row.Budget}");
return 0;
