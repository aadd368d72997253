/*
 * Bakes two tiny figures with the figure step alone and checks the baked result and the
 * complaints. The constructor fills a fresh bench with two drawings and their animations. A test
 * then changes a file where it needs to, bakes, and reads what came out through `Content` or
 * through the bench's lists of jobs and complaints.
 */
namespace Tavro.Baker.Tests;

public sealed class FigureTests : IDisposable
{
    const string Imp = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="-20 -40 40 40">
        <g id="head" data-bone="head" data-parent="body" data-pivot="0 -20"><path d="M-5-30h10v10h-10z" fill="#ffffff"/></g>
        <g id="body" data-bone="body" data-pivot="0 -10"><path d="M-5-20h10v20h-10z" fill="#ffffff"/></g>
        </svg>
        """;

    readonly Bench bench = new();

    public FigureTests()
    {
        bench.Write("art/fighters/wood/imp.svg", Imp);
        // The same drawing with a bone `hat` in place of `head`, so the shared `nod` moves a bone
        // that this figure lacks. That passes, since `imp` uses the file too and has the bone.
        bench.Write("art/fighters/wood/hat-imp.svg", Imp.Replace("id=\"head\" data-bone=\"head\"", "id=\"hat\" data-bone=\"hat\""));
        bench.Write("animations/shared.anim", "anim nod 20 loop\n  0 head 0\n  10 head 8\n");
        bench.Write("animations/imp.anim", "use shared\n");
        bench.Write("animations/hat-imp.anim", "use shared\nanim tip\n  0 hat 0\n  9 hat 40\n");
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void A_figure_comes_out_measured_and_moves()
    {
        Assert.True(bench.Bake(new FigureStep()), bench.Complaints);
        var figure = new Content(bench.Output).Find<Figure>("imp")!;
        var head = figure.Rig.Parts[0];
        // Heights are turned over: the pivot at -20 in the drawing becomes 20, and the head's
        // upper edge at -30 becomes 30, with up to 2 more allowed.
        Assert.Equal(("head", 20f), (head.Name, figure.Rig.Joints[head.Joint].Pivot.Y));
        Assert.InRange(head.Box.High.Y, 30, 32);
        Assert.Equal(20 / 60f, figure.Find("nod")!.Length);

        // A shared animation saved anew concerns everybody who uses it.
        bench.Write("animations/imp.anim", "use shared\nanim own\n  0 head 0\n  5 head 9\n");
        Assert.True(bench.Bake(new FigureStep()));
        // `hat-imp` is not baked again, since `animations/imp.anim` alone has changed.
        Assert.Equal("figures/animations figures/imp figures/names", bench.Ran);
    }

    [Fact]
    public void A_part_needs_something_to_hang_on()
    {
        bench.Write("art/fighters/wood/imp.svg", Imp.Replace("data-parent=\"body\"", "data-parent=\"bodi\""));
        Assert.False(bench.Bake(new FigureStep()));
        Assert.EndsWith("'head' hangs on a bone 'bodi' that nothing has; is it body?", bench.Complaints);
    }

    [Theory]
    [InlineData("shared", "anim nod 20 loop\n  0 haed 4\n", "content/animations/shared.anim:2: No figure that uses this file has 'haed'.")]
    [InlineData("imp", "use shared\nanim own\n  0 tail 3\n", "content/animations/imp.anim:3: imp has no bone 'tail'.")]
    [InlineData("other", "rig giant\n", "content/animations/other.anim:1: There is no drawing 'giant'.")]
    public void Slips_of_the_pen_are_told(string file, string text, string complaint)
    {
        bench.Write($"animations/{file}.anim", text);
        Assert.False(bench.Bake(new FigureStep()));
        Assert.Equal(complaint, bench.Complaints);
    }
}
