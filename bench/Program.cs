using Tavro.Bench;

// Run it alone on a quiet machine: dotnet run -c Release --project bench
Row[] rows =
[
    new("measured", "cost", "budget"),
    .. ContactBench.Rows(),
    .. SkeletonBench.Rows(),
    .. DrawingBench.Rows(),
    .. StageBench.Rows(),
    .. EnemyBench.Rows(),
    .. SavesBench.Rows(),
];
foreach (var row in rows)
    Console.WriteLine($"{row.What.PadRight(rows.Max(r => r.What.Length))}  {row.Measured.PadRight(rows.Max(r => r.Measured.Length))}  {row.Budget}");
