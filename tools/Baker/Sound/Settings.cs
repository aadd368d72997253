/*
 * Holds the checked key=value words of a line and the moving values written in them. The
 * constructor tests each word against the kind of its key, so the reading methods can parse the
 * stored text later without reporting errors. With lays one set over another. A curve is parsed
 * into points first; Over then fits them to one note's length and pitch and gives a function of
 * the seconds since the note began.
 */
using System.Globalization;
using Tavro.Engine;

namespace Tavro.Baker.Sound;

/// <summary>The key=value words of a line.</summary>
sealed class Settings
{
    /// <summary>
    /// The spaces are part of the check: a key is looked up with a space on both sides, so "ro"
    /// does not pass for "room", and an empty key matches nothing.
    /// </summary>
    const string Numbers = " level pan room echo chorus gate strum glide chord gain q drive wide voices spread fm bright decay pick ";
    const string Lists = " eq env vibrato tremolo ";
    const string Curves = " note from pitch low high band index rate ";
    const string Plain = " harm modes ";

    readonly Dictionary<string, string> values = [];

    Settings() { }

    public Settings(SourceLine line, IEnumerable<string> words)
    {
        foreach (var word in words)
        {
            var pair = word.Split('=');
            string key = $" {pair[0]} ", value = pair[^1];
            // Needs exactly one "=", so "a" and "a=b=c" are refused, as is an unknown key. Only
            // the values of "harm" and "modes" pass unread.
            var good = pair.Length == 2 && (Numbers.Contains(key) && double.TryParse(value, CultureInfo.InvariantCulture, out _)
                || Lists.Contains(key) && value.Split(',').All(v => double.TryParse(v, CultureInfo.InvariantCulture, out _))
                || Curves.Contains(key) && Sound.Curve.TryParse(value, out _)
                || Plain.Contains(key));
            if (!good) throw line.Wrong($"cannot use \"{word}\"");
            values[pair[0]] = value;
        }
    }

    /// <summary>These settings, with the others winning over them.</summary>
    public Settings With(Settings others)
    {
        var both = new Settings();
        // The others come last and overwrite equal keys; neither of the two sets is changed.
        foreach (var (key, value) in values.Concat(others.values))
            both.values[key] = value;
        return both;
    }

    public string Word(string key, string otherwise) => values.GetValueOrDefault(key, otherwise);

    public double Number(string key, double otherwise) => List(key, otherwise)[0];

    public double[] List(string key, params double[] otherwise) =>
        values.TryGetValue(key, out var text) ? [.. text.Split(',').Select(p => double.Parse(p, CultureInfo.InvariantCulture))] : otherwise;

    public Curve? Curve(string key) =>
        values.TryGetValue(key, out var text) && Sound.Curve.TryParse(text, out var curve) ? curve : null;
}

/// <summary>
/// A value that moves while a note sounds. "400>3000/.1>900" starts at 400, is at 3000 after a tenth of a second and at
/// 900 when the note ends; "6x" is six times the note's pitch; "d5" is that note.
/// </summary>
sealed record Curve(List<(double Value, bool OfPitch, double Seconds)> Points)
{
    public double First => Points[0].Value;

    public static Curve Of(double value) => new([(value, false, 0)]);

    public static Curve Slide(double from, double to, double seconds) => new([(from, false, 0), (to, false, seconds)]);

    public static bool TryParse(string text, out Curve curve)
    {
        curve = new Curve([]);
        foreach (var part in text.Split('>'))
        {
            var halves = part.Split('/');
            var seconds = double.NaN; // an equal share of the time that the others leave
            if (!Pitch.TryHertz(halves[0], out var value)
                && !double.TryParse(halves[0].TrimEnd('x'), CultureInfo.InvariantCulture, out value)
                || halves.Length > 1 && !double.TryParse(halves[1], CultureInfo.InvariantCulture, out seconds))
                return false;
            // "400>3000/.1>900" becomes (400, 0 s), (3000, .1 s) and (900, NaN). The first point
            // is put at 0 even if it names a time.
            curve.Points.Add((value, halves[0].EndsWith('x'), curve.Points.Count == 0 ? 0 : seconds));
        }
        return true;
    }

    /// <summary>The curve's course over one note. Between two points it runs as pitch is heard: by ratio.</summary>
    public Func<double, double> Over(double length, double pitch)
    {
        var timed = Points.Where(p => !double.IsNaN(p.Seconds)).Sum(p => p.Seconds);
        // In a note of one second, "400>3000/.1>900" leaves .9 s to the last step. The floor keeps
        // a share above zero when the named times fill the note.
        var share = Math.Max(.001, length - timed) / Math.Max(1, Points.Count(p => double.IsNaN(p.Seconds)));
        // The floor of 1e-4 keeps the logarithm finite for a value of zero or less.
        double[] logs = [.. Points.Select(p => Math.Log(Math.Max(1e-4, p.OfPitch ? p.Value * pitch : p.Value)))];
        double[] times = [.. Points.Select(p => double.IsNaN(p.Seconds) ? share : p.Seconds)];
        // Steps become moments since the start: 0, .1, .9 turns into 0, .1, 1.
        for (var i = 1; i < times.Length; i++) times[i] += times[i - 1];
        var only = Math.Exp(logs[^1]);
        return time =>
        {
            // This also ends the search below: a later time would run past the last point. Points
            // at the same moment are stepped over, so the division has a span above zero.
            if (time >= times[^1]) return only;
            var i = 1;
            while (times[i] <= time) i++;
            return Math.Exp(logs[i - 1] + (logs[i] - logs[i - 1]) * (time - times[i - 1]) / (times[i] - times[i - 1]));
        };
    }
}
