namespace Tavro.Engine;

/// <summary>Where a text's lines end.</summary>
public sealed partial class TextLayout
{
    /// <summary>A last line is a lone word below this share of the width.</summary>
    const float LoneShare = .3f;

    readonly List<Line> tried = [];
    LineBreak worstBreak;

    void BreakLines()
    {
        Break(0, glyphs.Count, style.Wrap ? WidthLimit : float.PositiveInfinity, lines);
        if (glyphs.Count > 0 && markup.Plain[glyphs[^1].Char] == '\n') lines.Add(new Line(glyphs.Count, glyphs.Count, 0));
    }

    /// <summary>Breaks a stretch of whole paragraphs into these lines.</summary>
    void Break(int first, int end, float limit, List<Line> into)
    {
        into.Clear();
        worstBreak = LineBreak.Good;
        var (good, poor, any) = (0, 0, 0);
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
                    EndLine(i, true);
                    pen = 0;
                }
            }
            if (pen + glyph.Advance > limit && any > first && !IsBlank(glyph))
            {
                var (cut, kind) = good > first ? (good, LineBreak.Good) : poor > first ? (poor, LineBreak.Poor) : (any, LineBreak.None);
                if (kind < worstBreak) worstBreak = kind;
                EndLine(cut, false);
                pen = 0;
                i = cut - 1;
                continue;
            }
            pen += glyph.Advance;
        }
        EndLine(end, end < glyphs.Count);

        void EndLine(int next, bool endsParagraph)
        {
            into.Add(new Line(first, next, WidthOf(first, next), EndsParagraph: endsParagraph));
            first = next;
        }
    }

    bool IsBlank(in ShapedGlyph glyph) => markup.Plain[glyph.Char] is ' ' or '\n' or '\u200b';

    /// <summary>Blanks at a line's end hang over.</summary>
    float WidthOf(int first, int end)
    {
        while (end > first && IsBlank(glyphs[end - 1])) end--;
        var width = 0f;
        for (var i = first; i < end; i++) width += glyphs[i].Advance;
        return width;
    }

    /// <summary>
    /// Centred lines are about equally long, and no paragraph of the game ends on a lone word.
    /// What players write keeps its lines while they write.
    /// </summary>
    void Balance()
    {
        var first = 0;
        for (var last = 0; last < lines.Count; last++)
        {
            if (last < lines.Count - 1 && !lines[last].EndsParagraph) continue;
            if (last > first && (style.Align == TextAlign.Centre || style.Markup && IsLone(lines[last]))) Balance(first, last);
            first = last + 1;
        }
    }

    bool IsLone(in Line line) => line.Width < WidthLimit * LoneShare;

    /// <summary>
    /// Breaks a paragraph for a narrower column that needs no further line: the narrowest for centred lines, while others stay as long
    /// as the last one lets them.
    /// </summary>
    void Balance(int firstLine, int lastLine)
    {
        var (first, end) = (lines[firstLine].First, lines[lastLine].End);
        Break(first, end, WidthLimit, tried);
        var (count, kind) = (tried.Count, worstBreak);
        var (least, most) = (WidthLimit / 2, WidthLimit);
        for (var i = 0; i < 6; i++)
        {
            var limit = (least + most) / 2;
            if (IsTooNarrow(limit) || style.Align != TextAlign.Centre && !IsLone(tried[^1])) least = limit;
            else most = limit;
        }
        if (style.Align == TextAlign.Centre || IsTooNarrow(least)) Break(first, end, most, tried);
        for (var i = 0; i < count; i++) lines[firstLine + i] = tried[i];

        bool IsTooNarrow(float limit)
        {
            Break(first, end, limit, tried);
            return tried.Count > count || worstBreak < kind;
        }
    }
}
