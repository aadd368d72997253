/*
 * Parses the text form of interface motions into named clips that ClipPlayer samples by time. Read
 * walks the lines: an unindented one starts a clip, and the indented ones after it add tracks or
 * calls to that clip. ReadTrack cuts a track into keys and ReadValue packs each value into a
 * Vector4, whose meaning depends on the track's kind. A FormatException on the way is rethrown
 * with its line.
 */
using System.Numerics;

namespace Tavro.Engine;

enum ClipKind { Move, Scale, Turn, Alpha, Colour, Image, Active }

/// <summary>
/// A short motion of the interface, written once for all that move alike: keys for the place, size, turn, cover,
/// colour, picture and switch of objects by their path, and calls.
/// </summary>
public sealed class Clip : IAsset
{
    /// <summary>
    /// ClipPlayer takes "." as the moved object itself and skips a path it can't find. It scans the
    /// keys from the front, so they must stand in rising time.
    /// </summary>
    internal sealed record Track(string Path, ClipKind Kind, List<Key> Keys);

    /// <summary>
    /// The easing shapes the way into this key from the one before. Text keeps the raw value word,
    /// which image tracks use as the picture's name.
    /// </summary>
    internal readonly record struct Key(float Time, Vector4 Value, string Text, Easing Easing);

    /// <summary>
    /// Fires only while the clip plays forwards, on the first component of the moved object that
    /// has such a method.
    /// </summary>
    internal readonly record struct CallKey(float Time, string Method);

    public required string Name { get; init; }
    public required float Length { get; init; }
    internal List<Track> Tracks { get; } = [];
    internal List<CallKey> Calls { get; } = [];

    internal IEnumerable<string> Pictures => Tracks.Where(track => track.Kind == ClipKind.Image).SelectMany(track => track.Keys).Select(key => key.Text);

    /// <summary>
    /// Reads a file of clips:
    /// <code>
    /// open .3
    ///   . scale 0 .8, .3 1 OutBack
    ///   layer alpha 0 0, .2 .8
    ///   call .1 PlaySound
    /// </code>
    /// </summary>
    /// <exception cref="SourceError">names the file and line.</exception>
    public static Dictionary<string, Clip> Read(string file, string text)
    {
        var clips = new Dictionary<string, Clip>();
        Clip? clip = null;
        foreach (var line in SourceLine.Read(file, text))
        {
            var words = line.Words;
            try
            {
                if (!line.Indented)
                {
                    clip = new Clip { Name = words[0], Length = Number(words.ElementAtOrDefault(1)) };
                    if (!clips.TryAdd(clip.Name, clip)) throw new FormatException($"There are two clips '{clip.Name}'.");
                }
                else if (clip is null) throw new FormatException("A track comes before any clip.");
                else if (words[0] == "call") clip.Calls.Add(new CallKey(Number(words.ElementAtOrDefault(1)), words.ElementAtOrDefault(2) ?? ""));
                else clip.Tracks.Add(ReadTrack(words));
            }
            catch (FormatException mistake)
            {
                throw line.Wrong(mistake.Message);
            }
        }
        return clips;
    }

    static Track ReadTrack(string[] words)
    {
        if (words.Length < 4) throw new FormatException("A track is: path, what changes, then keys as time and value.");
        if (!Enum.TryParse<ClipKind>(words[1], true, out var kind))
            throw new FormatException($"'{words[1]}' is none of {string.Join(", ", Enum.GetNames<ClipKind>()).ToLowerInvariant()}.");
        var keys = new List<Key>();
        // Commas part the keys, so the words are joined again first: "0 .8, .3 1 OutBack" gives
        // two keys. A comma at the end leaves an empty entry, which is refused below.
        foreach (var entry in string.Join(' ', words[2..]).Split(',', StringSplitOptions.TrimEntries))
        {
            var parts = entry.Split(' ').ToList();
            var easing = Easing.InOutSine;
            // Enum.TryParse also accepts digits, so without the letter test the 2 in "0 1 2" would
            // be taken for an easing instead of the Y value.
            if (parts.Count > 2 && Enum.TryParse<Easing>(parts[^1], true, out var named) && char.IsLetter(parts[^1][0]))
            {
                easing = named;
                parts.RemoveAt(parts.Count - 1);
            }
            if (parts.Count < 2) throw new FormatException($"'{entry}' is no key: it needs a time and a value.");
            keys.Add(new Key(Number(parts[0]), ReadValue(kind, parts), parts[1], easing));
        }
        return new Track(words[0], kind, keys);
    }

    static Vector4 ReadValue(ClipKind kind, List<string> parts)
    {
        switch (kind)
        {
            case ClipKind.Image: return default;
            case ClipKind.Active: return new Vector4((bool)Values.Read(typeof(bool), parts[1]) ? 1 : 0);
            case ClipKind.Colour:
                var colour = Colour.Parse(parts[1]);
                return new Vector4(colour.R, colour.G, colour.B, colour.A);
        }
        var first = Number(parts[1]);
        // A lone scale number counts for both axes, .8 giving (.8, .8); a lone move number 5 gives
        // (5, 0).
        return new Vector4(first, parts.Count > 2 ? Number(parts[2]) : kind == ClipKind.Scale ? first : 0, 0, 0);
    }

    static float Number(string? word) => (float)Values.Read(typeof(float), word ?? "");
}
