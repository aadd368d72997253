/*
 * Counts which types a world allocates while it steps. Go warms the world up, then steps it 60,000
 * times while the listener collects the runtime's allocation ticks in seen, prints the share of
 * steps without allocations and the top types, and ends the process.
 */
using System.Diagnostics.Tracing;
using Tavro.Engine;
namespace Tavro.Bench;
sealed class Tally : EventListener
{
    static readonly Dictionary<string,int> seen = [];
    protected override void OnEventSourceCreated(EventSource s) { if (s.Name == "Microsoft-Windows-DotNETRuntime") EnableEvents(s, EventLevel.Verbose, (EventKeywords)1); }
    protected override void OnEventWritten(EventWrittenEventArgs e) { if (e.EventName!.StartsWith("GCAllocationTick")) lock (seen) { var n = (string)e.Payload![5]!; seen[n] = seen.GetValueOrDefault(n) + 1; } }
    public static Row[] Go(World world)
    {
        world.Step(3000);
        var zero = 0;
        using (var t = new Tally()) { for (var i = 0; i < 60000; i++) { var b = GC.GetAllocatedBytesForCurrentThread(); world.Step(); if (b == GC.GetAllocatedBytesForCurrentThread()) zero++; } Thread.Sleep(1500); }
        Console.WriteLine($"clean {zero / 600}%");
        // The runtime raises a tick about every 100 KB, so a type seen 3 times counts as 5 bytes a
        // step.
        foreach (var (n, c) in seen.OrderByDescending(p => p.Value).Take(40)) Console.WriteLine($"{c * 100000 / 60000} B/step {n}");
        Environment.Exit(0);
        return [];
    }
}
