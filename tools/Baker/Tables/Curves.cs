/*
 * Reads named calculations from a text and works them out when a Formula asks for them by name.
 * The constructor parses each line into a Formula that holds on to this object, so curves may call
 * each other, and Call looks the name up only when a value is needed. Errors in a calculation are
 * told with the line of the curve they arose in.
 */
using System.Text.RegularExpressions;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>
/// Named calculations, a line each: power(level) = 20 + 3 * level. All tables may use them, so that a change of
/// balance is a change of one number.
/// </summary>
public sealed partial class Curves
{
    sealed record Curve(SourceLine Line, string[] Names, Formula Formula);

    /// <summary>
    /// The limit is on calls within calls, not on calls in all.
    /// </summary>
    const int MostSteps = 200;

    /// <summary>
    /// The number of values is part of the key, so price(n) and price(n; m) can stand side by side.
    /// </summary>
    readonly Dictionary<(string, int), Curve> curves = [];
    int steps;

    public Curves(string file, string text)
    {
        foreach (var line in SourceLine.Read(file, text))
        {
            var match = Line().Match(line.Text);
            if (!match.Success) throw line.Wrong("A curve is written like power(level) = 20 + 3 * level.");
            var names = match.Groups[2].Value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            try
            {
                // A curve may use one that is written further down, as names are looked up on
                // calculating, not here.
                if (!curves.TryAdd((match.Groups[1].Value, names.Length), new Curve(line, names, new Formula(match.Groups[3].Value, this))))
                    throw new FormatException($"there is a curve {match.Groups[1].Value} already");
            }
            catch (FormatException refusal)
            {
                throw line.Wrong(refusal.Message);
            }
        }
    }

    /// <summary>Null when there is no such curve.</summary>
    public double? Call(string name, IReadOnlyList<double> values)
    {
        if (!curves.TryGetValue((name, values.Count), out var curve)) return null;
        if (steps >= MostSteps) throw curve.Line.Wrong($"{name} is calculated from itself, without an end.");
        steps++;
        try
        {
            // A curve sees its own names only, matched to the values by place. For any other name
            // null lets Formula try a curve without values.
            return curve.Formula.Calculate(inner => Array.IndexOf(curve.Names, inner) is var place and >= 0 ? values[place] : null);
        }
        catch (FormatException refusal)
        {
            throw curve.Line.Wrong(refusal.Message);
        }
        finally
        {
            // Counts back after a failure too; otherwise later calls would start nearer to the
            // limit.
            steps--;
        }
    }

    [GeneratedRegex(@"^(\w+)(?:\(([\w; ]*)\))?\s*=\s*(.+)$")]
    private static partial Regex Line();
}
