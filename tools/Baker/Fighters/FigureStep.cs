using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Measures the fighters' drawings into rigs and checks every animation against them.</summary>
public sealed class FigureStep : IBakeStep
{
    public string Name => "figures";

    public int Version => 2;

    public IEnumerable<BakeJob> Plan(SourceFolder content)
    {
        var figures = FighterSource.All(content).ToList();
        var animations = content.In("animations", ".anim");
        foreach (var figure in figures)
            yield return new BakeJob(figure.Name, [.. figure.Drawings, .. figure.AnimationFiles], output =>
                output.Write(Figure.RigFile(figure.Name), Check(figure, figure.ReadRig()).Write()));
        if (animations.Count == 0) yield break;
        yield return new BakeJob("animations", animations, output =>
        {
            foreach (var file in animations) output.Write(file, content.ReadText(file));
        });
        yield return new BakeJob("names", [.. animations, .. figures.SelectMany(figure => figure.Drawings).Distinct()], _ => CheckNames(figures));
    }

    static Rig Check(FighterSource figure, Rig rig)
    {
        if (figure.AnimationFiles.Count > 0) Figure.Read(figure.Name, rig.Write(), figure.ReadAnimations, _ => null);
        return rig;
    }

    /// <summary>A shared file may speak of a cape that one figure lacks; a name that nobody knows is a slip of the pen.</summary>
    static void CheckNames(List<FighterSource> figures)
    {
        var moving = figures.Where(figure => figure.AnimationFiles.Count > 0).ToList();
        var users = moving.SelectMany(figure => figure.AnimationFiles).CountBy(file => file).ToDictionary();
        var gaps = moving.SelectMany(figure => Figure.Read(figure.Name, figure.ReadRig(measure: false).Write(), figure.ReadAnimations, _ => null).Skipped)
            .GroupBy(gap => gap).Where(gap => gap.Count() == users[gap.Key.File]).Select(gap => gap.Key);
        var mistakes = gaps.Select(gap => new SourceError(gap.File, gap.Line, $"No figure that uses this file has '{gap.Name}'.")).ToList();
        if (mistakes.Count > 0) throw new AggregateException(mistakes);
    }
}
