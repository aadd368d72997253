using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Tavro.Baker;

/// <summary>The path of a drawing that has stages on some of its corners, as data-stages="1-14 18" counts them; its beginning is 0.</summary>
sealed class Way
{
    /// <summary>How far apart two footprints are, and how far from a stage; the last one has a boss's large face.</summary>
    const float Step = 18.5f, Start = 34, End = 36, EndAtBoss = 72;

    /// <summary>The points that lead to each corner, the corner last.</summary>
    readonly List<SKPoint[]> stretches = [];
    readonly List<int> corners = [];

    public Way(SvgFile file, XElement path)
    {
        using var whole = SKPath.ParseSvgPathData(path.Attribute("d")!.Value);
        using var parts = whole.CreateRawIterator();
        var points = new SKPoint[4];
        while (parts.Next(points) is not SKPathVerb.Done and var kind)
            stretches.Add(kind switch { SKPathVerb.Move => [points[0]], SKPathVerb.Line => [points[1]], _ => points[1..] });
        foreach (var range in path.Attribute("data-stages")!.Value.Split(' ').Select(static range => range.Split('-')))
            for (var corner = Number(range[0]); corner <= Number(range[^1]); corner++) corners.Add(corner);
        if (corners.Max() >= stretches.Count) throw file.Error(path, $"The path has no corner {corners.Max()}, as data-stages says.");
    }

    public IEnumerable<Vector2> Stages => corners.Select(corner => Of(stretches[corner][^1]));

    public IEnumerable<Vector2> StepsFrom(int stage)
    {
        if (stage == corners.Count - 1) yield break;
        using var leg = new SKPathBuilder();
        leg.MoveTo(stretches[corners[stage]][^1]);
        foreach (var stretch in stretches[(corners[stage] + 1)..(corners[stage + 1] + 1)])
            if (stretch is [var first, var second, var end]) leg.CubicTo(first, second, end);
            else leg.LineTo(stretch[^1]);
        using var line = leg.Detach();
        using var measure = new SKPathMeasure(line);
        var trodden = measure.Length - Start - (stage == corners.Count - 2 ? EndAtBoss : End);
        var count = (int)MathF.Round(trodden / Step);
        for (var step = 0; step <= count; step++) yield return Of(measure.GetPosition(Start + step * trodden / Math.Max(count, 1)));
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static Vector2 Of(SKPoint point) => new(point.X, point.Y);
}
