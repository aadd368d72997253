namespace Tavro.Engine;

/// <summary>How a stretch of a text differs from its style, from <see cref="Start"/> to the next one's.</summary>
readonly record struct TextLook(int Start, Colour? Colour = null, bool Bold = false, bool Italic = false, SpriteImage? Icon = null);

/// <summary>
/// Takes the marks out of a text: [RRGGBB] or [RRGGBBAA] begins a colour, [b] and [i] bold and italic, [-] ends
/// the last of them, and :name: is an icon. What only looks like a mark stays as it is.
/// </summary>
sealed class TextMarkup
{
    /// <summary>Stands in the plain text for an icon.</summary>
    internal const char IconPlace = '\ufffc';

    readonly Stack<TextLook> open = [];

    public List<char> Plain { get; } = [];

    /// <summary>Where each plain character stands in the given text; one more for the end.</summary>
    public List<int> Sources { get; } = [];

    /// <summary>Never empty; the first begins at 0.</summary>
    public List<TextLook> Looks { get; } = [];

    public void Read(string text, bool marks, Func<string, SpriteImage?> findIcon)
    {
        Plain.Clear();
        Sources.Clear();
        Looks.Clear();
        open.Clear();
        Looks.Add(default);
        for (var i = 0; i < text.Length;)
        {
            var length = !marks ? 0 : text[i] switch
            {
                '[' => ReadTag(text.AsSpan(i)),
                ':' => ReadIcon(text, i, findIcon),
                _ => 0,
            };
            if (length == 0)
            {
                if (text[i] != '\r') Take(text[i], i);
                length = 1;
            }
            i += length;
        }
        Sources.Add(text.Length);
    }

    void Take(char letter, int source)
    {
        Plain.Add(letter);
        Sources.Add(source);
    }

    /// <summary>How many characters the mark takes, 0 if it is none.</summary>
    int ReadTag(ReadOnlySpan<char> text)
    {
        var length = text[..Math.Min(text.Length, 10)].IndexOf(']') + 1;
        if (length < 3) return 0;
        var tag = text[1..(length - 1)];
        var now = Looks[^1];
        if (tag is "-")
        {
            if (open.TryPop(out var before)) Change(before);
            return length;
        }
        TextLook? next = tag switch
        {
            "b" => now with { Bold = true },
            "i" => now with { Italic = true },
            _ when Colour.TryParse(tag, out var colour) => now with { Colour = colour },
            _ => null,
        };
        if (next is not { } look) return 0;
        open.Push(now);
        Change(look);
        return length;
    }

    int ReadIcon(string text, int start, Func<string, SpriteImage?> find)
    {
        var end = start + 1;
        while (end < text.Length && (char.IsAsciiLetterOrDigit(text[end]) || text[end] is '-' or '_')) end++;
        if (end == start + 1 || end == text.Length || text[end] != ':') return 0;
        if (find(text[(start + 1)..end]) is not { } icon) return 0;
        var now = Looks[^1];
        Change(now with { Icon = icon });
        Take(IconPlace, start);
        Change(now);
        return end + 1 - start;
    }

    void Change(TextLook look)
    {
        look = look with { Start = Plain.Count };
        if (Looks[^1].Start == Plain.Count) Looks[^1] = look;
        else Looks.Add(look);
    }
}
