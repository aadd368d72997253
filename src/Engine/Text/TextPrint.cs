using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Engine;

/// <summary>The quads of a text that has not moved, to be drawn again as they are: most words on a screen stand still.</summary>
sealed class TextPrint
{
    /// <summary>What the quads depend on beside the text itself.</summary>
    public readonly record struct Terms(Matrix3x2 ToPixels, Colour Colour, Fill Fill, bool Light, int Edition);

    Terms terms;
    Texture2D? texture;
    Corner[] corners = [];
    int count;

    public void Forget() => texture = null;

    /// <summary>False where the text has to be painted anew.</summary>
    public bool Repeat(in Terms now, QuadBatch batch, GlyphAtlas atlas)
    {
        if (texture is null || terms != now) return false;
        batch.Add(texture, now.Fill, corners.AsSpan(0, count));
        atlas.Keep(texture);
        return true;
    }

    /// <summary>Remembers the quads that came since, if all are glyphs of one page.</summary>
    public void Take(in Terms now, QuadBatch batch, GlyphAtlas atlas, int firstQuad)
    {
        var fresh = batch.Since(firstQuad, out var from);
        if (fresh.IsEmpty || !atlas.Keep(from!)) return;
        if (corners.Length < fresh.Length) corners = new Corner[fresh.Length];
        fresh.CopyTo(corners);
        (terms, texture, count) = (now, from, fresh.Length);
    }
}
