/*
 * Runs whole bakes over a small content folder and checks three results of each: whether it
 * succeeded, which jobs ran, and what was complained of. Each test fills its bench first, bakes,
 * then changes a source or an output and bakes again, so the order of the steps within a test
 * matters. The later bakes rely on what the earlier ones noted in the output folder. Two bake
 * steps of the tests' own, with jobs that wait for one another, show what happens while a bake is
 * still running.
 */
namespace Tavro.Baker.Tests;

public sealed class BakeryTests : IDisposable
{
    const string Dot = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20">
          <circle cx="10" cy="10" r="5"/>
        </svg>
        """;

    /// <summary>
    /// xUnit makes a new instance for each case, so no case sees another's content or ledger.
    /// </summary>
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void Only_what_changed_is_baked_again()
    {
        bench.Write("art/items/a.svg", Dot);
        bench.Write("art/skills/b.svg", Dot);
        bench.Write("templates/heroes.csv", "hello");
        Assert.True(bench.Bake());
        Assert.Equal("files/templates pictures/items pictures/skills", bench.Ran);

        // Only the time changes, not the text, so a bake that went by file times would run this
        // job again.
        File.SetLastWriteTimeUtc(bench.PathOf("art/items/a.svg"), DateTime.UtcNow.AddHours(1));
        Assert.True(bench.Bake());
        Assert.Equal("", bench.Ran);

        // The second picture was the only one of its folder. No job is left for skills, yet its
        // baked picture has to go.
        bench.Write("art/items/c.svg", Dot);
        File.Delete(bench.PathOf("art/skills/b.svg"));
        Assert.True(bench.Bake());
        Assert.Equal("pictures/items", bench.Ran);
        Assert.Equal(["items/a", "items/c"], new Content(bench.Output).PictureNames);

        var baked = Path.Combine(bench.Output, "templates/heroes.csv");
        // One turn loses the file, the other shortens it from 5 bytes to 3. The sources stay as
        // they were, so the bake has to look at its output too. The second turn's first check also
        // proves the first repair.
        foreach (var spoil in (Action[])[() => File.Delete(baked), () => File.WriteAllText(baked, "hel")])
        {
            Assert.Null(Content.FindDamage(bench.Output));
            spoil();
            Assert.Equal(baked, Content.FindDamage(bench.Output));
            Assert.True(bench.Bake());
            Assert.Equal(("files/templates", "hello"), (bench.Ran, File.ReadAllText(baked)));
        }

        // The same text under another name: the old output must not stay beside the new one.
        bench.Write("templates/moved.csv", "hello");
        File.Delete(bench.PathOf("templates/heroes.csv"));
        Assert.True(bench.Bake());
        Assert.Equal(["moved.csv"], Directory.GetFiles(Path.Combine(bench.Output, "templates")).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData(3, "<g>", "The 'g' start tag on line 2")]
    [InlineData(3, "<g id='a'/>\n<g id='a'/>", "'a' is used twice, first in line 2")]
    [InlineData(2, "<path d='M0 0h9' stroke='url(#ink)'/>", "Nothing here has the id 'ink'")]
    [InlineData(3, "<g id='root' data-bone='root' data-pivot='0 0'/>\n<g id='arm' data-bone='arm' data-parent='root'/>", "'arm' needs data-pivot")]
    [InlineData(3, "<g id='root' data-bone='root' data-pivot='0 0'/>\n<path d='M0 0h9'/>", "outside of all body parts")]
    [InlineData(2, "<g id='root' data-bone='root' data-pivot='0 none'/>", "data-pivot must be 2 number(s), not '0 none'")]
    [InlineData(2, "<path d='M0 0h9' transform='translate(14-88)'/>", "cannot be read")]
    [InlineData(2, "<path d='M0 0h9' transform='scale(.5.5)'/>", "cannot be read")]
    [InlineData(2, "<path d='M0 0h9' transform='rotate(14 88)'/>", "cannot be read")]
    [InlineData(2, "<polygon points='0 0 9-9 9 9'/>", "cannot be read")]
    public void A_mistake_is_named_by_file_and_line_and_spoils_nothing_else(int line, string shapes, string complaint)
    {
        bench.Write("art/fighters/wood/bad.svg", $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 20 20'>\n{shapes}\n</svg>");
        bench.Write("art/items/good.svg", Dot);
        Assert.False(bench.Bake());
        Assert.StartsWith($"content/art/fighters/wood/bad.svg:{line}: ", bench.Complaints);
        Assert.Contains(complaint, bench.Complaints);
        Assert.Equal("pictures/items", bench.Ran);
        // A failed job must not be noted as done: with nothing changed, it fails and complains
        // again.
        Assert.False(bench.Bake());
        Assert.Contains(complaint, bench.Complaints);
    }

    /// <summary>Its second job waits until the ledger on the disk knows of the first.</summary>
    sealed class TwoJobs(string ledger) : IBakeStep
    {
        public string Name => "two";
        public int Version => 1;

        /// <summary>
        /// If the ledger were written only at the end of the bake, the second job would wait its 5
        /// seconds in vain and fail.
        /// </summary>
        public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        [
            new("first", [], static output => output.Write("first.txt", "done")),
            new("second", [], _ => Assert.True(SpinWait.SpinUntil(() => File.Exists(ledger) && File.ReadAllText(ledger).Contains("two/first"), 5000))),
        ];
    }

    [Fact]
    public void What_is_done_is_noted_at_once_so_that_a_bake_which_is_broken_off_need_not_begin_anew()
    {
        bench.Write("art/items/a.svg", Dot);
        Assert.True(bench.Bake(new TwoJobs(Path.Combine(bench.Output, ".ledger"))), bench.Complaints);
        // No file has an empty path, so the second job would fail if it ran. Success means that it
        // was skipped.
        Assert.True(bench.Bake(new TwoJobs("")));
        Assert.Equal("", bench.Ran);
    }

    /// <summary>Forty large jobs and one small one, which waits until some of them have begun.</summary>
    sealed class Feast : IBakeStep
    {
        readonly Lock turn = new();
        int running;

        public int Most { get; private set; }
        public string Name => "feast";
        public int Version => 1;

        public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        [
            .. Enumerable.Range(0, 40).Select(number => new BakeJob($"large-{number}", [], _ => Eat()) { IsLarge = true }),
            new("small", [], _ => Assert.True(SpinWait.SpinUntil(() => Most > 0, 5000))),
            new("too-much", [], static _ => throw new OutOfMemoryException()),
        ];

        void Eat()
        {
            // Counting up and comparing under one lock catches the highest overlap: with three
            // jobs inside, Most becomes 3 and stays so when they leave. The sleep gives others
            // time to overlap.
            lock (turn) Most = Math.Max(Most, ++running);
            Thread.Sleep(5);
            lock (turn) running--;
        }
    }

    /// <summary>Four pieces of music take 800 MB. Without a limit, a first start took seven gigabytes.</summary>
    [Fact]
    public void Few_large_jobs_run_at_once_and_a_lack_of_memory_is_told_in_a_sentence()
    {
        bench.Write("art/items/a.svg", Dot);
        var feast = new Feast();
        Assert.False(bench.Bake(feast));
        Assert.InRange(feast.Most, 1, 4);
        // The 40 large jobs and the small one. The job that threw is not counted, and has not kept
        // the others from finishing.
        Assert.Equal(41, bench.Ran.Split(' ').Length);
        Assert.Matches("^There is too little memory: [^\n]*\\.$", bench.Complaints);
    }

    /// <summary>The Hailstone is an Icicle with another picture, and the barrel is knocked off a back.</summary>
    [Theory]
    [InlineData("FrostgatePass/Hailstone", "hailstone"), InlineData("FrostgatePass/Stowaway", "barrel")]
    public void A_strip_may_not_end_before_what_it_shows_comes_down(string thing, string strip)
    {
        foreach (var file in (string[])["Enemy/Things/FrostgatePass/Icicle", "Parts/EnemyRaindrop", $"Enemy/Things/{thing}"])
            bench.Take($"templates/{file}.xml");
        foreach (var picture in (string[])["icicle", "hailstone", "barrel", "barrel-burst"]) bench.Take($"art/effects/frostgate-pass/{picture}.svg");
        // The untouched strip has to pass first, so that the failure below can only come from the
        // edit.
        Assert.True(bench.Bake(new FlightStep()), bench.Complaints);
        var drawing = bench.PathOf($"art/effects/frostgate-pass/{strip}.svg");
        // Without the loop the strip plays once and is over before the thing lands.
        File.WriteAllText(drawing, File.ReadAllText(drawing).Replace("data-loop=\"true\"", ""));
        Assert.False(bench.Bake(new FlightStep()));
        // The complaint names the template of the thing, not the drawing, and a line of one digit.
        Assert.Matches($"{thing}.xml:\\d: effects/frostgate-pass/{strip} ends while its thing still flies", bench.Complaints);
    }
}
