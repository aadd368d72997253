using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Tavro.Engine;

/// <summary>One font file, ready to be shaped and drawn. All measures are shares of the text's size.</summary>
sealed class TextFace
{
    static int count;

    // Faces live as long as the program, so their tables stay where the shaper may look at them.
    readonly Dictionary<uint, (nint Start, int Length)> tables = [];
    readonly Face face;
    readonly Font shaper;
    readonly float unit;

    public TextFace(SKTypeface typeface, float extraWeight, bool slanted)
    {
        Typeface = typeface;
        ExtraWeight = extraWeight;
        Slanted = slanted;
        Id = Interlocked.Increment(ref count);
        unit = 1f / Math.Max(1, typeface.UnitsPerEm);
        // Only the tables that shaping asks for are read: a face with all of Chinese is large.
        face = new Face((_, tag) => Table(tag))
        {
            UnitsPerEm = typeface.UnitsPerEm,
        };
        shaper = new Font(face);
        shaper.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        shaper.SetFunctionsOpenType();
    }

    public int Id { get; }
    public SKTypeface Typeface { get; }

    /// <summary>How much wider than the file's own each stroke is drawn.</summary>
    public float ExtraWeight { get; }

    public bool Slanted { get; }

    public bool Has(int codepoint) => shaper.TryGetGlyph(codepoint, out var glyph) && glyph != 0;

    /// <summary>Adds the glyphs that a run of text becomes, left to right.</summary>
    public void Shape(HarfBuzzSharp.Buffer buffer, ReadOnlySpan<char> text, int start, int length, List<ShapedGlyph> into)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < glyphs.Length; i++)
        {
            var advance = places[i].XAdvance * unit;
            if (advance > 0) advance += ExtraWeight * .6f;
            into.Add(new ShapedGlyph(this, (ushort)glyphs[i].Codepoint, (int)glyphs[i].Cluster, advance,
                places[i].XOffset * unit, places[i].YOffset * unit));
        }
    }

    Blob Table(uint tag)
    {
        if (!tables.TryGetValue(tag, out var table))
        {
            if (Typeface.TryGetTableData(tag, out var data))
            {
                table = (Marshal.AllocHGlobal(data.Length), data.Length);
                Marshal.Copy(data, 0, table.Start, data.Length);
            }
            tables[tag] = table;
        }
        return new Blob(table.Start, table.Length, MemoryMode.ReadOnly);
    }
}

/// <summary>A glyph with its way to the next one; <see cref="Char"/> is the character that it begins with.</summary>
readonly record struct ShapedGlyph(TextFace? Face, ushort Id, int Char, float Advance, float OffsetX, float OffsetY, int Look = 0);
