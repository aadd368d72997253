using System.Collections.Concurrent;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Runs the jobs of all steps whose sources have changed, and tells every mistake by file and line.</summary>
public sealed class Bakery(string content, string output, TextWriter log)
{
    /// <summary>
    /// How many jobs run side by side, however many cores there are: each takes its memory, and those that draw spread over all cores by themselves.
    /// </summary>
    const int MostLarge = 4, MostSmall = 8;

    /// <summary>The jobs that ran, for whoever wants to know what was out of date.</summary>
    public IReadOnlyCollection<string> Ran => ran;

    readonly ConcurrentQueue<string> ran = [];

    /// <summary>How many jobs there are to run, once that is known.</summary>
    public int Due { get; private set; }

    /// <param name="steps">What to bake with.</param>
    /// <param name="only">The name of a step, or of a job ("pictures/effects"); null for everything.</param>
    /// <returns>True when everything is baked.</returns>
    public bool Run(IReadOnlyList<IBakeStep> steps, string? only = null)
    {
        Directory.CreateDirectory(output);
        using var alone = WaitForTurn();
        var sources = new SourceFolder(content);
        var ledger = new Ledger(output);
        ledger.Load();
        var due = new List<(string Name, string Key, BakeJob Job)>();
        var planned = new HashSet<string>(StringComparer.Ordinal);
        var mistakes = new ConcurrentBag<Exception>();
        foreach (var step in steps)
        {
            try
            {
                foreach (var job in step.Plan(sources))
                {
                    var name = $"{step.Name}/{job.Name}";
                    if (!planned.Add(name)) throw new InvalidOperationException($"Two jobs are called {name}.");
                    if (only is not null && !(name + "/").StartsWith(only + "/", StringComparison.Ordinal)) continue;
                    var key = ledger.KeyOf(step, job, sources);
                    if (!ledger.IsDone(name, key)) due.Add((name, key, job));
                }
            }
            catch (SourceError mistake)
            {
                mistakes.Add(mistake);
            }
        }
        if (mistakes.IsEmpty) ledger.Keep(planned);
        Due = due.Count;
        var large = due.ToLookup(static work => work.Job.IsLarge);
        Parallel.Invoke(() => BakeAll(large[true], MostLarge), () => BakeAll(large[false], MostSmall));
        ledger.Save();
        ledger.ListParts();
        foreach (var line in mistakes.SelectMany(Tell).Distinct().Order(StringComparer.Ordinal)) log.WriteLine(line);
        return mistakes.IsEmpty;

        void BakeAll(IEnumerable<(string Name, string Key, BakeJob Job)> share, int most) =>
            Parallel.ForEach(Partitioner.Create(share, EnumerablePartitionerOptions.NoBuffering),
                new ParallelOptions { MaxDegreeOfParallelism = Math.Min(most, Environment.ProcessorCount) }, work =>
                {
                    var written = new BakeOutput(output);
                    try
                    {
                        work.Job.Run(written);
                        lock (ledger) ledger.Record(work.Name, work.Key, written.Files);
                        ran.Enqueue(work.Name);
                    }
                    catch (Exception mistake)
                    {
                        mistakes.Add(mistake);
                    }
                });
    }

    IEnumerable<string> Tell(Exception mistake) => mistake switch
    {
        AggregateException many => many.Flatten().InnerExceptions.SelectMany(Tell),
        SourceError error => [$"{Path.GetRelativePath(".", Path.Combine(content, error.File))}:{error.Line}: {error.Mistake}"],
        OutOfMemoryException =>
            ["There is too little memory: preparing everything takes up to 1.5 GB. What is done is kept, so end other programs and start this again."],
        _ => [mistake.ToString()],
    };

    /// <summary>The game and its tests may bake at the same moment; the second one waits and finds the work done.</summary>
    FileStream WaitForTurn()
    {
        var told = false;
        while (true)
        {
            try
            {
                return new FileStream(Path.Combine(output, ".lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException taken) when ((taken.HResult & 0xffff) is 11 or 32 or 35) // As Linux, Windows and macOS say it.
            {
                if (!told) log.WriteLine("Another bake is running; waiting for it.");
                told = true;
                Thread.Sleep(100);
            }
        }
    }
}
