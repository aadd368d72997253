/*
 * Chooses from the command line what the bench does. Two special forms run a single tour or title
 * and end at once, a known first word starts a longer bench whose success becomes the exit code,
 * and anything else goes on to the table of measurements.
 */
using Tavro.Bench;

if (args is [TourBench.Alone, var lines])
{
    TourBench.Tour(int.Parse(lines));
    return 0;
}
if (args is [StageBench.Title, var saves]) return StageBench.ShowTitle(saves);
// The first matching arm wins, so the narrow forms stand above the open ones: "campaign harder"
// would otherwise reach int.Parse as a map number.
Func<bool>? bench = args switch
{
    ["campaign", "harder"] => new CampaignBench([], true).Run,
    ["campaign", "hands", "harder"] => new HandsBench([], true).Run,
    ["campaign", "hands", .. var places] => new HandsBench([.. places.Select(int.Parse)]).Run,
    ["campaign", "told"] => ToldBench.Run,
    ["campaign", .. var maps] => new CampaignBench([.. maps.Select(int.Parse)]).Run,
    ["life", .. var words] => () => LifeBench.Run(words.Contains("battles"), words.Contains("hell")),
    ["second"] => SecondBench.Run,
    ["endless", .. var modes] => () => EndlessBench.Run(string.Concat(modes)),
    ["raids"] => RaidBench.Run,
    ["worn", var heroLevel, var raised, .. var chosen] => () => WornBench.Run(int.Parse(heroLevel), int.Parse(raised), chosen),
    ["duels", "found" or "next", .. var each] => () => RivalBench.Run(null, args[1] == "next", [.. each.Select(int.Parse)]),
    ["duels", "points", var points, .. var meetings] => () => RivalBench.Run(float.Parse(points), false, [.. meetings.Select(int.Parse)]),
    ["duels", .. var numbers] => () => DuelBench.Run([.. numbers.Select(int.Parse)]),
    _ => null,
};
if (bench is not null) return Book.Keep(string.Join(' ', args), bench) ? 0 : 1;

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
// All groups without arguments, otherwise those named. A word that matches none leaves just the
// heading. The spread runs every chosen group to its end before anything is printed.
Row[] rows = [new("measured", "cost", "budget"), .. groups.Where(group => args is [] || args.Contains(group.Name)).SelectMany(group => group.Rows())];
// Columns are as wide as their longest entry, which is why all rows must be there first.
foreach (var row in rows)
    Console.WriteLine($"{row.What.PadRight(rows.Max(r => r.What.Length))}  {row.Measured.PadRight(rows.Max(r => r.Measured.Length))}  {row.Budget}");
return 0;
