using Tavro.Engine;

namespace Tavro.Baker.Sound;

/// <summary>One voice of an instrument: a source and how it is shaped.</summary>
sealed record Layer(string Source, Settings Settings);

/// <summary>A sound with a name: what its channel does, and the layers that sound together.</summary>
sealed record Instrument(string Name, Settings Settings, List<Layer> Layers, string Text)
{
    /// <summary>An instrument is a line with its name; its layers are the indented lines below.</summary>
    public static Dictionary<string, Instrument> Read(SourceFolder content, string file)
    {
        var all = new Dictionary<string, Instrument>();
        var last = "";
        foreach (var line in SourceLine.Read(file, content.ReadText(file)))
        {
            var name = line.Words[0];
            var settings = new Settings(line, line.Words.Skip(1));
            if (!line.Indented) all[last = name] = new Instrument(name, settings, [], line.Text);
            else if (last == "" || !Source.Names.Contains(name)) throw line.Wrong($"unknown source \"{name}\"");
            else
                all[last] = all[last] with { Layers = [.. all[last].Layers, new Layer(name, settings)], Text = all[last].Text + "\n" + line.Text };
        }
        return all;
    }
}

/// <summary>An instrument's place in a piece.</summary>
sealed record Part(string Name, Instrument Instrument, Settings Settings)
{
    public List<Note> Notes { get; } = [];

    /// <summary>What a "-" holds, and for whole chords which one it is.</summary>
    public List<Note> Held { get; set; } = [];
    public Chord? Chord { get; set; }
    public int[]? Voicing { get; set; }
}

/// <summary>A note in seconds, and for people and checks its place in the score.</summary>
sealed record Note(double At, double Length, Curve Pitch, double Strength, string Section, double Beat, int Key, string Chord)
{
    public double Length { get; set; } = Length;
}

/// <summary>A piece of music or an effect, read from its text into notes.</summary>
sealed class Piece
{
    readonly Dictionary<string, Instrument> instruments;
    readonly Dictionary<string, List<SourceLine>> sections = [];
    readonly List<(double At, Chord Chord)> chords = [];
    readonly Chance chance;
    double tempo = 100, beats = 4, swing = .5, loose, echo = .75;
    Key key = new(0, [0, 2, 4, 5, 7, 9, 11]);

    public string Name { get; }
    public List<Part> Parts { get; } = [];
    public bool Loops { get; private set; }
    public double Seconds { get; private set; }
    public double Loud { get; private set; }
    public double RoomSeconds { get; private set; } = 1.8;
    public double RoomBright { get; private set; } = 5000;
    public double EchoSeconds => echo * 60 / tempo;

    public Piece(SourceFolder content, string file, Dictionary<string, Instrument> instruments)
    {
        this.instruments = instruments;
        Name = Path.GetFileNameWithoutExtension(file);
        chance = new Chance(Name);
        var open = "";
        foreach (var line in SourceLine.Read(file, content.ReadText(file)))
        {
            try { Read(line, line.Words, ref open); }
            catch (Exception mistake) when (mistake is not SourceError) { throw line.Wrong($"cannot be read ({mistake.Message})"); }
        }
    }

    void Read(SourceLine line, string[] words, ref string open)
    {
        if (char.IsDigit(words[0][0]) || words[0][0] == '.') AddEvent(line);
        else if (words[0] is "play" or "once")
        {
            Loops = words[0] == "play";
            Seconds = words.Skip(1).Aggregate(0.0, Perform) * 60 / tempo;
        }
        else if (words[0] == "section") // section NAME [like NAME]
            sections[open = words[1]] = words.Length > 3 ? [.. sections[words[3]]] : [];
        else if (open != "")
        {
            sections[open].RemoveAll(l => l.Words[0] == words[0]);
            sections[open].Add(line);
        }
        else if (words[0] == "part") Parts.Add(Place(words[1], Find(line, words[2]), new Settings(line, words.Skip(3))));
        else if (words[0] == "key") key = Key.Read(line);
        else if (words[0] == "room") (RoomSeconds, RoomBright) = (Number(words[1]), Number(words[2]));
        else
            _ = words[0] switch
            {
                "tempo" => tempo = Number(words[1]),
                "beats" => beats = Number(words[1]),
                "swing" => swing = Number(words[1]),
                "loose" => loose = Number(words[1]) / 1000,
                "loud" => Loud = Number(words[1]),
                "echo" => echo = Number(words[1]),
                _ => throw line.Wrong($"unknown word \"{words[0]}\""),
            };
    }

    static double Number(string text) => double.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    Instrument Find(SourceLine line, string name) =>
        instruments.TryGetValue(name, out var found) ? found
        : Source.Names.Contains(name) ? new Instrument(name, new Settings(line, []), [new Layer(name, new Settings(line, []))], "")
        : throw line.Wrong($"unknown instrument \"{name}\"");

    static Part Place(string name, Instrument instrument, Settings settings) => new(name, instrument, instrument.Settings.With(settings));

    /// <summary>An effect's line: when, which instrument, pitch, length, settings. Each is a part of its own.</summary>
    void AddEvent(SourceLine line)
    {
        string[] plain = [.. line.Words.Where(w => !w.Contains('='))];
        var settings = new Settings(line, line.Words.Where(w => w.Contains('=')));
        var instrument = Find(line, plain[1]);
        instrument = instrument with { Layers = [.. instrument.Layers.Select(l => l with { Settings = l.Settings.With(settings) })] };
        var pitch = instrument.Settings.Curve("note") ?? Curve.Of(440);
        if (plain.Length > 2 && !Curve.TryParse(plain[2], out pitch)) throw line.Wrong($"\"{plain[2]}\" is no pitch");
        var part = Place($"{Parts.Count + 1}", instrument, settings);
        part.Notes.Add(new Note(Number(plain[0]), plain.Length > 3 ? Number(plain[3]) : .25, pitch, 1, "", 0, 0, ""));
        Parts.Add(part);
        Seconds = Math.Max(Seconds, part.Notes[0].At + part.Notes[0].Length);
    }

    /// <summary>Plays a section from a beat on and returns the beat of its end.</summary>
    double Perform(double start, string name)
    {
        var lines = sections[name];
        var home = lines.Find(l => l.Words[0] == "key") is { } own ? Key.Read(own) : key;
        var harmony = lines.Find(l => l.Words[0] == "chords") ?? throw lines[0].Wrong($"section {name} has no chords");
        var length = Bars(harmony).Length;
        Spread(harmony, start, length, (word, at, _) =>
        {
            if (word != "-") chords.Add((at, Chord.Read(harmony, word)));
        });
        foreach (var line in lines.Where(l => l.Words[0] is not ("chords" or "key")))
        {
            var part = Parts.Find(p => p.Name == line.Words[0]) ?? throw line.Wrong($"no part \"{line.Words[0]}\"");
            var copy = line.Words[1] == "="; // "horn = tune -3"
            var notes = copy ? lines.Find(l => l.Words[0] == line.Words[2]) ?? throw line.Wrong("nothing to copy") : line;
            var level = line.Words.ElementAtOrDefault(copy ? 3 : 1) ?? "|";
            var strength = level is "|" or "off" ? 1 : Signal.Gain(Number(level));
            if (level != "off")
                Spread(notes, start, length, (word, at, share) => AddNotes(notes, part, word, at, share, strength, home, name));
        }
        return start + length * beats;
    }

    static string[] Bars(SourceLine line) => [.. line.Text[(line.Text.IndexOf('|') + 1)..].TrimEnd('|', ' ').Split('|').Select(b => b.Trim())];

    /// <summary>Goes through the bars of a line, from the first again when they are fewer than the section's; "%" is the bar before.</summary>
    void Spread(SourceLine line, double start, int length, Action<string, double, double> put)
    {
        var bars = Bars(line);
        if (length % bars.Length != 0) throw line.Wrong($"{bars.Length} bars do not fill {length}");
        for (var bar = 0; bar < length; bar++)
        {
            var at = bar % bars.Length;
            while (bars[at] == "%") at--;
            Share(bars[at], start + bar * beats, beats, put);
        }
    }

    /// <summary>Gives each word the same time; words in brackets share the time of one.</summary>
    static void Share(string text, double at, double length, Action<string, double, double> put)
    {
        var words = new List<string>();
        var depth = 0;
        foreach (var word in text.Replace("[", " [ ").Replace("]", " ] ").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "]" && --depth == 0) continue;
            if (depth == 0) words.Add(word == "[" ? "" : word);
            else words[^1] += " " + word;
            depth += word == "[" ? 1 : 0;
        }
        for (var i = 0; i < words.Count; i++)
        {
            var share = length / words.Count;
            if (words[i][0] == ' ') Share(words[i], at + i * share, share, put);
            else put(words[i], at + i * share, share);
        }
    }

    void AddNotes(SourceLine line, Part part, string word, double beat, double share, double strength, Key home, string section)
    {
        var settings = part.Settings;
        double at = Time(beat), length = (Time(beat + share) - at) * settings.Number("gate", 1);
        var floor = Pitch.Note(settings.Curve("from")?.First ?? 261.6);
        var chord = chords.FindLast(c => c.At <= beat + 1e-6).Chord;
        var whole = word[0] == '*' || word == "-" && part.Chord != null && part.Chord != chord;
        var drum = word[0] is 'x' or 'X' or 'o';
        var keys = whole ? part.Voicing = chord.Voicing(floor, part.Voicing)
            : drum ? [0]
            : word is "-" or "." ? []
            : [.. word.TrimEnd('!', '?').TrimStart('~').Split('+').Select(one => Step(line, one, floor, settings.Number("chord", 0) > 0 ? chord : null, home))];

        // A held chord that changes keeps the tones that both have and moves only the others.
        var held = word == "-" ? part.Held.FindAll(n => !whole || keys.Contains(n.Key)) : [];
        held.ForEach(n => n.Length += length);
        var last = part.Notes.Count > 0 ? part.Notes[^1].Key : 0;
        double strum = settings.Number("strum", 0), late = loose * chance.Next();
        strength *= word.EndsWith('!') || word[0] == 'X' ? 1.3 : word.EndsWith('?') || word[0] == 'o' ? .5 : 1;

        // As players do: the first beat weighs a little more, what lies between beats a little less, high notes are leant into.
        strength *= beat % beats < .01 ? 1.1 : beat % 1 < .01 ? 1 : .92;
        for (var i = 0; i < keys.Length; i++)
        {
            if (held.Exists(n => n.Key == keys[i])) continue;
            var lean = drum ? 1 : Math.Pow(2, (keys[i] - floor - 8) / 60.0);
            var hertz = drum ? (settings.Curve("note")?.First ?? 100) * Math.Pow(2, Octaves(word) / 3.0) : Pitch.Hertz(keys[i]);
            var pitch = word[0] == '~' && last > 0
                ? Curve.Slide(Pitch.Hertz(last), hertz, Math.Min(length / 2, settings.Number("glide", .09)))
                : Curve.Of(hertz);
            held.Add(new Note(at + late + i * strum, length, pitch, strength * lean * (1 + .06 * chance.Next()), section, beat, keys[i], chord.Name));
            part.Notes.Add(held[^1]);
        }
        part.Held = held;
        part.Chord = whole ? chord : word == "-" ? part.Chord : null;
    }

    static int Octaves(string word) => word.Count(c => c == '\'') - word.Count(c => c == ',');

    /// <summary>A step of the chord or the key, with # or b before it and ' or , for octaves behind it.</summary>
    static int Step(SourceLine line, string text, int floor, Chord? chord, Key home)
    {
        if (!int.TryParse(text.Trim('#', 'b', '\'', ','), out var step)) throw line.Wrong($"unknown note \"{text}\"");
        return (chord?.Note(step, floor, home) ?? home.Note(step, floor)) + text.Count(c => c == '#') - text.Count(c => c == 'b') + 12 * Octaves(text);
    }

    /// <summary>Beats to seconds; swing makes the first half of each beat longer.</summary>
    double Time(double beat)
    {
        double whole = Math.Floor(beat + 1e-9), part = Math.Max(0, beat - whole);
        return (whole + (part < .5 ? part * 2 * swing : swing + (part - .5) * 2 * (1 - swing))) * 60 / tempo;
    }
}
