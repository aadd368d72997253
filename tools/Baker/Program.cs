/*
 * Reads the options, finds the content folder and then either draws a strip or runs the bake steps
 * through a Bakery. The exit code is 2 for wrong options or a missing folder, 1 when the bake
 * reports failure and 0 when it succeeds; a strip returns its own code.
 */
using System.Diagnostics;
using Tavro.Baker;

const string Usage = """
    Turns content/ into what the game loads. What has not changed costs nothing.
      --only NAME     one step (pictures) or one job of it (pictures/effects)
      --content DIR   the authored files; else content/ in this folder or one above
      --out DIR       else build/content beside it
    strip FIGURE ANIMATION FILE.png draws an animation as a row of pictures; "strip" alone tells more.
    """;

string? only = null, content = null, output = null;
var strip = args is ["strip", ..];
// Options come in pairs of name and value. A strip command skips the loop, since its words are
// read by StripCommand.
for (var i = strip ? args.Length : 0; i < args.Length; i += 2)
{
    // A name without a value gets null here, matches no option and so ends in the usage text.
    var value = i + 1 < args.Length ? args[i + 1] : null;
    if (args[i] == "--only" && value is not null) only = value;
    else if (args[i] == "--content" && value is not null) content = value;
    else if (args[i] == "--out" && value is not null) output = value;
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}
// Without --content, the nearest folder upwards that has a content folder wins.
for (var folder = new DirectoryInfo(Environment.CurrentDirectory); content is null && folder is not null; folder = folder.Parent)
    if (Directory.Exists(Path.Combine(folder.FullName, "content"))) content = Path.Combine(folder.FullName, "content");
// Directory.Exists is false for null too, so this also catches a search that found nothing.
if (!Directory.Exists(content))
{
    Console.Error.WriteLine($"There is no folder {content ?? "content"} here.");
    return 2;
}
if (strip) return StripCommand.Run(args.AsSpan(1), content);
output ??= Path.Combine(content, "../build/content");

// For each thread that waits, the pool would start another, and each draws pictures of its own.
var threads = 3 * Environment.ProcessorCount / 2;
// With 8 processors this allows 12 threads.
ThreadPool.SetMaxThreads(threads, threads);
var time = Stopwatch.StartNew();
// A new step needs no registration: a class that implements IBakeStep is found here, but it must
// be concrete and have a public constructor without parameters. Sorting by name keeps the order
// independent of reflection.
var steps = typeof(IBakeStep).Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IBakeStep)))
    .Select(type => (IBakeStep)Activator.CreateInstance(type)!)
    .OrderBy(step => step.Name, StringComparer.Ordinal).ToList();
var bakery = new Bakery(content, Path.GetFullPath(output), Console.Error);
// The first bake takes minutes, and nobody should have to wonder whether it still runs.
var untilSign = TimeSpan.FromSeconds(20);
// The timer calls from a pool thread while Run is still working.
using var sign = new Timer(_ => TellHowFar(), null, untilSign, untilSign);
var good = bakery.Run(steps, only);
// A bake with nothing to do stays silent.
if (bakery.Ran.Count > 0) Console.WriteLine($"Baked {bakery.Ran.Count} part(s) of the content in {time.Elapsed.TotalSeconds:0.0} s.");
return good ? 0 : 1;

// While it waits for another bake it has nothing to tell yet.
void TellHowFar()
{
    if (bakery.Due > 0) Console.WriteLine($"Baked {bakery.Ran.Count} of {bakery.Due} parts so far.");
}
