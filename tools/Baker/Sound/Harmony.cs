using Tavro.Engine;

namespace Tavro.Baker.Sound;

static class Pitch
{
    const string Letters = "c d ef g a b";

    public static double Hertz(double note) => 440 * Math.Pow(2, (note - 69) / 12);

    public static int Note(double hertz) => (int)Math.Round(69 + 12 * Math.Log2(hertz / 440));

    /// <summary>Reads "f#4"; c4 is middle C.</summary>
    public static bool TryHertz(string text, out double hertz)
    {
        var at = 0;
        var found = text.Length > 1 && char.IsDigit(text[^1]) && TryClass(text[..^1], out at);
        hertz = found ? Hertz(at + 12 * (text[^1] - '0' + 1)) : 0;
        return found;
    }

    /// <summary>Reads "F#" or "Bb" as a number of half steps above C.</summary>
    public static bool TryClass(string text, out int at)
    {
        at = text == "" || text[0] == ' ' ? -1 : Letters.IndexOf(char.ToLowerInvariant(text[0]));
        var found = at >= 0 && text[1..] is "" or "#" or "b";
        at += text.EndsWith('#') ? 1 : text.Length > 1 ? -1 : 0;
        return found;
    }

    /// <summary>The lowest note of this class that is not below the floor.</summary>
    public static int Above(int floor, int at) => floor + Wrap(at - floor, 12);

    public static int Wrap(int value, int size) => (value % size + size) % size;
}

/// <summary>A tonic and its scale.</summary>
sealed record Key(int Tonic, int[] Steps)
{
    static readonly Dictionary<string, int[]> Scales = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11], ["lydian"] = [0, 2, 4, 6, 7, 9, 11], ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10], ["dorian"] = [0, 2, 3, 5, 7, 9, 10], ["phrygian"] = [0, 1, 3, 5, 7, 8, 10],
        ["harmonic"] = [0, 2, 3, 5, 7, 8, 11], ["ember"] = [0, 1, 4, 5, 7, 8, 10],
    };

    /// <summary>Reads "key D dorian".</summary>
    public static Key Read(SourceLine line) =>
        line.Words.Length == 3 && Pitch.TryClass(line.Words[1], out var at) && Scales.TryGetValue(line.Words[2], out var steps)
            ? new Key(at, steps)
            : throw line.Wrong("unknown key");

    public bool Contains(int note) => Steps.Contains(Pitch.Wrap(note - Tonic, 12));

    /// <summary>The note on a step of the scale; step 1 lies in the octave above the floor.</summary>
    public int Note(int step, int floor) =>
        Pitch.Above(floor, Tonic) + Steps[(step - 1) % 7] + 12 * ((step - 1) / 7);
}

/// <summary>A chord by its name: Dm, G7, Bbmaj7, Asus4, C5, D/F#.</summary>
sealed record Chord(string Name, int Root, int Bass, int[] Tones)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["dim"] = [0, 3, 6], ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["add9"] = [0, 2, 4, 7], ["madd9"] = [0, 2, 3, 7], ["7sus4"] = [0, 5, 7, 10], ["m7b5"] = [0, 3, 6, 10],
    };

    public static Chord Read(SourceLine line, string name)
    {
        var halves = name.Split('/');
        var letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        if (!Pitch.TryClass(name[..letters], out var root) || !Pitch.TryClass(halves.Length > 1 ? halves[1] : name[..letters], out var bass)
            || !Kinds.TryGetValue(halves[0][letters..], out var tones))
            throw line.Wrong($"unknown chord \"{name}\"");
        return new Chord(name, root, bass, tones);
    }

    /// <summary>
    /// A step counted from the chord's root: 1, 3, 5 and 7 are its own tones, the others come from the key. Low parts take
    /// the note after the stroke as their 1.
    /// </summary>
    public int Note(int step, int floor, Key key)
    {
        int octave = 12 * ((step - 1) / 7), root = Pitch.Above(floor, Root), fifth = Tones.FirstOrDefault(t => t is 6 or 7, 7);
        int ofKey(params int[] choices) => choices.FirstOrDefault(c => key.Contains(Root + c), choices[0]);
        var third = Tones.FirstOrDefault(t => t is 3 or 4, Tones.Length > 2 ? Tones[1] : 7);
        return octave + ((step - 1) % 7) switch
        {
            0 => floor < 48 ? Pitch.Above(floor, Bass) : root,
            1 => root + ofKey(2, 1),
            2 => root + third,
            3 => root + ofKey(5, 6),
            4 => root + fifth,
            5 => root + ofKey(9, 8),
            _ => root + Tones.FirstOrDefault(t => t is 10 or 11, ofKey(10, 11)),
        };
    }

    /// <summary>The whole chord, in the inversion that moves least from the one before.</summary>
    public int[] Voicing(int floor, int[]? before) =>
        Enumerable.Range(0, Tones.Length)
            .Select(turn => Tones.Skip(turn).Concat(Tones.Take(turn)).Aggregate(Array.Empty<int>(), (notes, tone) =>
                [.. notes, Pitch.Above(notes.Length == 0 ? floor : notes[^1] + 1, Root + tone)]))
            .MinBy(notes => before == null ? 0 : notes.Average(n => before.Min(b => Math.Abs(b - n))))!;
}
