using System.Numerics;
using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>
/// A text, styled and broken into lines. Set it anew as often as you like: it is only laid out when something
/// changed. Needs no window.
/// </summary>
public sealed partial class TextLayout
{
    /// <summary>The middle between the foot of a capital and its head, which is what looks like the middle of a line.</summary>
    internal const float CapitalMiddle = .3636f;

    /// <summary>An icon is a little higher than a capital's line, as a share of the text's size.</summary>
    internal const float IconHeight = 1.3f;

    /// <summary>What an icon keeps free between itself and a number or word that it touches, in the same measure.</summary>
    const float AirOfIcon = .16f;

    /// <summary>A last line looks forsaken below these shares of the width: the first if it has one word, the second if it has several.</summary>
    const float LoneShare = .36f, LeastShare = .2f;

    /// <summary>How much narrower than its box a column may become for the sake of its last line, and in which steps.</summary>
    const float NarrowestShare = .75f, NarrowingStep = .03f;

    static readonly WorldSlot<string> language = new(() => "en");
    static readonly WorldSlot<string[]> wholeWords = new(() => []);
    static readonly WorldSlot<Func<string, SpriteImage?>> icons = new(() => static _ => null);
    static readonly WorldSlot<Func<Colour, Colour>> inks = new(() => static colour => colour);

    readonly TextMarkup markup = new();
    readonly List<ShapedGlyph> glyphs = [];
    readonly List<ShapedGlyph> dots = [];
    readonly List<LineBreak> breaks = [];
    readonly List<Line> lines = [];
    TextStyle style = new();
    string? text;
    int shapedBefore;
    LineBreak worstBreak;

    /// <summary>The player's language, as "ja" or "zh-Hans": the same character is written differently in some.</summary>
    public static string Language
    {
        get => language.Value;
        set => language.Value = value;
    }

    /// <summary>Thai words that the engine would tear by itself: their halves are words, too, or look like it.</summary>
    public static string[] WholeWords
    {
        get => wholeWords.Value;
        // A longer word comes later and has the last say about the shorter ones in it.
        set => wholeWords.Value = [.. value.Where(static word => word.Length > 0).OrderBy(static word => word.Length)];
    }

    /// <summary>Finds the picture that ":name:" stands for.</summary>
    public static Func<string, SpriteImage?> Icons
    {
        get => icons.Value;
        set => icons.Value = value;
    }

    /// <summary>What a colour that stands in a text is shown in.</summary>
    public static Func<Colour, Colour> Inks
    {
        get => inks.Value;
        set => inks.Value = value;
    }

    public string Text => text ?? "";

    public Box Box { get; private set; }

    /// <summary>The size that the lines take up, whatever their box.</summary>
    public Vector2 Size { get; private set; }

    public int LineCount => lines.Count;

    /// <summary>The text's size after it was made to fit.</summary>
    public float FontSize { get; private set; }

    /// <summary>Even at its least size the text was too long, and dots stand for its end.</summary>
    public bool IsCut { get; private set; }

    /// <summary>How the last picture showed it, in pixels; tells whether it moves.</summary>
    internal Matrix3x2 PaintedWith;

    internal TextPrint Print { get; } = new();

    internal TextStyle Style => style;
    internal ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);
    internal ReadOnlySpan<ShapedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    internal ReadOnlySpan<ShapedGlyph> Dots => CollectionsMarshal.AsSpan(dots);
    internal ReadOnlySpan<TextLook> Looks => CollectionsMarshal.AsSpan(markup.Looks);

    /// <summary>A stretch of glyphs that stand side by side, from X on, their feet at Foot.</summary>
    internal readonly record struct Line(int First, int End, float Width, float X = 0, float Foot = 0, bool Dots = false, bool EndsParagraph = false);

    /// <summary>Lays a text into a box; one without width or height has no limit there and is a place to stand at.</summary>
    public void Set(string text, TextStyle style, in Box box = default)
    {
        var same = text == this.text && style == this.style;
        if (same && box == Box) return;
        Box = box;
        Print.Forget();
        if (!same)
        {
            // The caller may go on changing its own style.
            if (style != this.style) this.style = style with { };
            this.text = text;
            Shape();
        }
        Fit();
        Place();
    }

    void Shape()
    {
        markup.Read(Text, style.Markup, Icons);
        LineBreaks.Find(markup.Plain, breaks);
        glyphs.Clear();
        dots.Clear();
        var plain = CollectionsMarshal.AsSpan(markup.Plain);
        var spoken = LanguageOf(plain);
        for (var i = 0; i < markup.Looks.Count; i++)
        {
            if (markup.Looks[i].Colour is { } written) markup.Looks[i] = markup.Looks[i] with { Colour = Inks(written) };
            var look = markup.Looks[i];
            var end = i + 1 < markup.Looks.Count ? markup.Looks[i + 1].Start : plain.Length;
            if (look.Icon is { } icon)
                glyphs.Add(new ShapedGlyph(null, 0, look.Start, icon.Size.X / icon.Size.Y * IconHeight, 0, 0));
            else
                ShapeLines(plain, look, end, spoken);
            foreach (ref var glyph in CollectionsMarshal.AsSpan(glyphs)[shapedBefore..]) glyph = glyph with { Look = i };
            shapedBefore = glyphs.Count;
        }
        shapedBefore = 0;
        LetIconsBreathe(plain);
        if (style.Fit != TextFit.Over) TextFaces.Shape("…", 0, 1, style.Weight, style.Italic, spoken, dots);
    }

    void LetIconsBreathe(ReadOnlySpan<char> plain)
    {
        var shaped = CollectionsMarshal.AsSpan(glyphs);
        for (var i = 0; i < shaped.Length; i++)
        {
            var place = shaped[i].Char;
            if (plain[place] != TextMarkup.IconPlace) continue;
            if (i > 0 && char.IsLetterOrDigit(plain[place - 1])) shaped[i - 1] = shaped[i - 1] with { Advance = shaped[i - 1].Advance + AirOfIcon };
            if (i + 1 < shaped.Length && shaped[i + 1] is var next && (char.IsLetterOrDigit(plain[next.Char]) || plain[next.Char] is '+' or '-'))
                shaped[i + 1] = next with { Advance = next.Advance + AirOfIcon, OffsetX = next.OffsetX + AirOfIcon };
        }
    }

    void ShapeLines(ReadOnlySpan<char> plain, in TextLook look, int end, string spoken)
    {
        var weight = look.Bold ? Math.Max(700, Math.Min(style.Weight + 200, 900)) : style.Weight;
        for (var start = look.Start; start < end;)
        {
            var length = plain[start..end].IndexOf('\n');
            if (length != 0) TextFaces.Shape(plain, start, length < 0 ? end - start : length, weight, style.Italic || look.Italic, spoken, glyphs);
            if (length < 0) return;
            start += length + 1;
            glyphs.Add(new ShapedGlyph(null, 0, start - 1, 0, 0, 0));
        }
    }

    static string LanguageOf(ReadOnlySpan<char> text) =>
        text.HasAny('\u3041', '\u30fa') ? "ja"
        : text.HasAny('\uac00', '\ud7a3') ? "ko"
        : text.HasAny('\u4e00', '\u9fff') && Language is not ("ja" or "ko") && !Language.StartsWith("zh", StringComparison.Ordinal) ? "zh-Hans"
        : Language;

    void Fit()
    {
        FontSize = style.Size;
        IsCut = false;
        BreakLines();
        if (style.Fit != TextFit.Over && !Fits())
        {
            if (style.Fit == TextFit.Shrink) Shrink();
            if (!Fits())
            {
                Cut();
                return;
            }
        }
        if (!style.Wrap || lines.Count < 2 || Box.Size.X <= 0) return;
        if (style.Align == TextAlign.Centre) Balance();
        if (style.Markup)
            for (var i = 1; i < lines.Count; i++)
                if (!lines[i - 1].EndsParagraph && (lines[i].EndsParagraph || i == lines.Count - 1))
                {
                    if (style.Align != TextAlign.Centre && IsLone(lines[i])) Narrow(i);
                    Accompany(i);
                }
    }

    /// <summary>
    /// Sends words down to a lone last one by a narrower column for its whole paragraph, if that takes no further line: else the line above alone
    /// would end before its time.
    /// </summary>
    void Narrow(int last)
    {
        var first = last;
        while (first > 0 && !lines[first - 1].EndsParagraph) first--;
        var (count, kept, kind) = (last + 1 - first, lines.Count, worstBreak);
        for (var share = 1 - NarrowingStep; share > NarrowestShare && lines.Count == kept; share -= NarrowingStep)
        {
            BreakLines(lines[first].First, lines[last].End, WidthLimit * share, lines[last].EndsParagraph);
            if (lines.Count != kept + count || worstBreak < kind) break;
            if (IsLone(lines[^1])) lines.RemoveRange(kept, count);
            else
                for (var i = 0; i < count; i++) lines[first + i] = lines[kept + i];
        }
        lines.RemoveRange(kept, lines.Count - kept);
        worstBreak = kind;
    }

    /// <summary>No paragraph of the game ends on a lone word: others come down to it. What players write keeps its lines while they write.</summary>
    void Accompany(int last)
    {
        var (above, line) = (lines[last - 1], lines[last]);
        for (var i = line.First - 1; i > above.First && IsLone(line); i--)
        {
            if (!BeginsWord(i)) continue;
            above = above with { End = i, Width = WidthOf(above.First, i) };
            line = line with { First = i, Width = WidthOf(i, line.End) };
            if (above.Width < WidthLimit * LoneShare || line.Width > WidthLimit) return;
            (lines[last - 1], lines[last]) = (above, line);
        }
    }

    bool IsLone(in Line line)
    {
        var second = line.First + 1;
        while (second < line.End && !BeginsWord(second)) second++;
        return line.Width < WidthLimit * (second < line.End ? LeastShare : LoneShare);
    }

    bool BeginsWord(int glyph) => glyphs[glyph].Char != glyphs[glyph - 1].Char && breaks[glyphs[glyph].Char] == LineBreak.Good;

    /// <summary>The narrowest column that needs no further line: centred lines are about equally long.</summary>
    void Balance()
    {
        var (count, kind) = (lines.Count, worstBreak);
        var (least, most) = (WidthLimit / 2, WidthLimit);
        for (var i = 0; i < 6; i++)
        {
            var limit = (least + most) / 2;
            BreakLines(limit);
            if (lines.Count > count || worstBreak < kind) least = limit;
            else most = limit;
        }
        BreakLines(most);
    }

    /// <summary>Breaking anew is cheap, since the glyphs' own measures do not depend on the size.</summary>
    void Shrink()
    {
        var (least, most) = (Math.Min(style.LeastSize, style.Size), style.Size);
        for (var i = 0; i < 8; i++)
        {
            FontSize = (least + most) / 2;
            BreakLines();
            if (Fits()) least = FontSize;
            else most = FontSize;
        }
        FontSize = least;
        BreakLines();
    }

    float WidthLimit => Box.Size.X > 0 ? (Box.Size.X + .01f) / FontSize : float.PositiveInfinity;

    /// <summary>The first line needs no more than its letters, the others their whole height.</summary>
    int LineLimit => Box.Size.Y > 0 ? Math.Max(1, (int)((Box.Size.Y / FontSize - 1 - Gaps) / style.LineHeight + 1.01f)) : int.MaxValue;

    /// <summary>The space between all paragraphs, as a multiple of the size.</summary>
    float Gaps
    {
        get
        {
            if (style.ParagraphGap == 0) return 0;
            var gaps = 0f;
            for (var i = 0; i < lines.Count - 1; i++)
                if (lines[i].EndsParagraph)
                    gaps += style.ParagraphGap;
            return gaps;
        }
    }

    /// <summary>Words rather become smaller than that they are torn.</summary>
    bool Fits()
    {
        if (lines.Count > LineLimit || worstBreak == LineBreak.None && style.Fit == TextFit.Shrink) return false;
        foreach (var line in lines)
            if (line.Width > WidthLimit)
                return false;
        return true;
    }

    void BreakLines() => BreakLines(style.Wrap ? WidthLimit : float.PositiveInfinity);

    void BreakLines(float limit)
    {
        lines.Clear();
        worstBreak = LineBreak.Good;
        var endsOnBreak = glyphs.Count > 0 && markup.Plain[glyphs[^1].Char] == '\n';
        BreakLines(0, glyphs.Count, limit, endsOnBreak);
        if (endsOnBreak) EndLine(glyphs.Count, glyphs.Count);
    }

    /// <summary>Adds the lines of these glyphs.</summary>
    void BreakLines(int first, int end, float limit, bool endsParagraph)
    {
        var (good, poor, any) = (first, first, first);
        var pen = 0f;
        for (var i = first; i < end; i++)
        {
            var glyph = glyphs[i];
            if (i > first && glyph.Char != glyphs[i - 1].Char)
            {
                any = i;
                var kind = breaks[glyph.Char];
                if (kind == LineBreak.Good) good = i;
                if (kind == LineBreak.Poor) poor = i;
                if (kind == LineBreak.Forced)
                {
                    EndLine(first, i, true);
                    (first, pen) = (i, 0);
                }
            }
            if (pen + glyph.Advance > limit && any > first && !IsBlank(glyph))
            {
                var (cut, kind) = good > first ? (good, LineBreak.Good) : poor > first ? (poor, LineBreak.Poor) : (any, LineBreak.None);
                if (kind < worstBreak) worstBreak = kind;
                EndLine(first, cut);
                (first, pen) = (cut, 0);
                i = cut - 1;
                continue;
            }
            pen += glyph.Advance;
        }
        EndLine(first, end, endsParagraph);
    }

    bool IsBlank(in ShapedGlyph glyph) => markup.Plain[glyph.Char] is ' ' or '\n' or '\u200b';

    void EndLine(int first, int end, bool endsParagraph = false) => lines.Add(new Line(first, end, WidthOf(first, end), EndsParagraph: endsParagraph));

    /// <summary>Blanks at a line's end hang over.</summary>
    float WidthOf(int first, int end)
    {
        while (end > first && IsBlank(glyphs[end - 1])) end--;
        var width = 0f;
        for (var i = first; i < end; i++) width += glyphs[i].Advance;
        return width;
    }

    void Cut()
    {
        IsCut = true;
        var missing = lines.Count > LineLimit;
        if (missing) lines.RemoveRange(LineLimit, lines.Count - LineLimit);
        var dotsWidth = 0f;
        foreach (var dot in dots) dotsWidth += dot.Advance;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (line.Width <= WidthLimit && !(missing && i == lines.Count - 1)) continue;
            var end = line.End;
            while (end > line.First && (IsBlank(glyphs[end - 1]) || WidthOf(line.First, end) + dotsWidth > WidthLimit))
                do end--;
                while (end > line.First && glyphs[end].Char == glyphs[end - 1].Char);
            lines[i] = new Line(line.First, end, WidthOf(line.First, end) + dotsWidth, Dots: true);
        }
    }

    void Place()
    {
        var step = style.LineHeight * FontSize;
        var height = step * lines.Count + Gaps * FontSize;
        var top = style.Rise switch
        {
            TextRise.Top => Box.High.Y,
            TextRise.Bottom => Box.Low.Y + height,
            _ => Box.Centre.Y + height / 2,
        };
        var widest = 0f;
        for (var i = 0; i < lines.Count; i++)
        {
            var width = lines[i].Width * FontSize;
            widest = Math.Max(widest, width);
            lines[i] = lines[i] with
            {
                X = style.Align switch
                {
                    TextAlign.Left => Box.Low.X,
                    TextAlign.Right => Box.High.X - width,
                    _ => Box.Centre.X - width / 2,
                },
                Foot = top - step / 2 - CapitalMiddle * FontSize,
            };
            top -= step + (lines[i].EndsParagraph ? style.ParagraphGap * FontSize : 0);
        }
        Size = new Vector2(widest, height);
    }
}
