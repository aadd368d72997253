using System.Diagnostics;
using System.Globalization;

namespace Tavro.Bench;

/// <summary>One line of the table: what was measured, against what it may cost.</summary>
record Row(string What, string Measured, string Budget);

static class Measure
{
    /// <summary>The middle of many runs, in milliseconds, and the garbage that one run leaves on average.</summary>
    public static (double Milliseconds, double Bytes) Of(Action run, int runs = 2000)
    {
        for (var version = 0; version < 4; version++)
        {
            for (var i = 0; i < 500; i++) run();
            Thread.Sleep(150); // The compiler's next, better version is put in place meanwhile.
        }
        var times = new double[runs];
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(times);
        return (times[runs / 2], (double)bytes / runs);
    }

    public static string Text(this (double Milliseconds, double Bytes) cost) =>
        string.Create(CultureInfo.InvariantCulture, $"{cost.Milliseconds:0.000} ms, {cost.Bytes:0} bytes");
}
