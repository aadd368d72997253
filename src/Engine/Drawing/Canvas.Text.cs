using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Paints text. What stands still is painted at exactly its size and set on whole pixels, so it is as sharp as
/// type can be; what moves glides, and what grows uses the next larger of a few sizes.
/// </summary>
sealed partial class Canvas
{
    /// <summary>Beyond this size letters are not visibly better for being painted beside whole pixels.</summary>
    const float LargeSize = 48;

    const float LargestSize = 400;

    /// <summary>The sizes of a growing text are this far apart.</summary>
    const float Rung = 1.19f;

    /// <summary>The size of glyphs that are painted ahead, as a share of the screen's height.</summary>
    const float StandInSize = 32 / 720f;

    /// <summary>The height of a capital as a share of the text's size.</summary>
    const float Capital = .727f;

    /// <summary>How a text's units lie on the screen, and the size in pixels that its glyphs are painted at.</summary>
    readonly record struct TextView(Matrix3x2 Matrix, float Unit, float Painted, bool Still);

    /// <summary>One of the layers that a text consists of. Letters have no colour of their own here: each may differ.</summary>
    readonly record struct TextLayer(Colour? Colour, float Edge, Vector2 Offset);

    public void Text(TextLayout text, in Matrix3x2 matrix, Colour colour, Fill fill = default)
    {
        if (colour.A <= 0) return;
        var terms = new TextPrint.Terms(ToPixels(matrix), colour, fill, Light, glyphs.Edition);
        if (text.Print.Repeat(terms, batch, glyphs)) return;
        var rests = text.PaintedWith == terms.ToPixels;
        var view = ViewOf(text, terms.ToPixels);
        if (!(view.Painted >= 1)) return;
        var (first, gaps) = (batch.QuadCount, glyphs.StandIns + pages.Misses);
        var style = text.Style;
        var edge = style.OutlineWidth * text.FontSize / style.Size;
        // Letters lie over their outline: unless it fades faster, it darkens them while both fade.
        var under = new Colour(1, 1, 1, colour.A * colour.A);
        if (style.ShadowOffset != default) Paint(text, view, new TextLayer(style.Shadow * under, edge, style.ShadowOffset), colour, fill);
        if (edge > 0) Paint(text, view, new TextLayer(style.Outline * under, edge, default), colour, fill);
        Paint(text, view, new TextLayer(null, 0, default), colour, fill);
        if (rests && Fade == 1 && glyphs.Edition == terms.Edition && glyphs.StandIns + pages.Misses == gaps) text.Print.Take(terms, batch, glyphs, first);
    }

    static TextView ViewOf(TextLayout text, in Matrix3x2 matrix)
    {
        var unit = new Vector2(matrix.M21, matrix.M22).Length();
        var before = text.PaintedWith;
        text.PaintedWith = matrix;
        var isNew = before == default;
        var grows = !isNew && Math.Abs(new Vector2(before.M21, before.M22).Length() - unit) > unit * .001f;
        var size = text.FontSize * unit;
        if (grows) size = MathF.Pow(Rung, MathF.Ceiling(MathF.Log(size, Rung)));
        var upright = matrix.M12 == 0 && matrix.M21 == 0 && matrix.M11 > 0 && Math.Abs(matrix.M11 + matrix.M22) < unit * .01f;
        return new TextView(matrix, unit, Math.Min(MathF.Round(size * 16) / 16, LargestSize), upright && (isNew || before == matrix));
    }

    void Paint(TextLayout text, in TextView view, in TextLayer layer, Colour colour, in Fill fill)
    {
        var glyphs = text.Glyphs;
        var looks = text.Looks;
        foreach (ref readonly var line in text.Lines)
        {
            var pen = new Vector2(line.X, line.Foot) + layer.Offset;
            for (var i = line.First; i < line.End; i++)
            {
                ref readonly var glyph = ref glyphs[i];
                ref readonly var look = ref looks[glyph.Look];
                if (glyph.Face is not null) Paint(text, view, layer, glyph, look, pen, colour, fill);
                else if (look.Icon is not null && layer.Colour is null) PaintIcon(text, view, glyph, look.Icon, pen, colour, fill);
                pen.X += glyph.Advance * text.FontSize;
            }
            if (!line.Dots) continue;
            foreach (ref readonly var dot in text.Dots)
            {
                Paint(text, view, layer, dot, looks[line.End > line.First ? glyphs[line.End - 1].Look : 0], pen, colour, fill);
                pen.X += dot.Advance * text.FontSize;
            }
        }
    }

    void Paint(TextLayout text, in TextView view, in TextLayer layer, in ShapedGlyph glyph, in TextLook look, Vector2 pen, Colour colour, in Fill fill)
    {
        var feet = Vector2.Transform(pen + new Vector2(glyph.OffsetX, glyph.OffsetY) * text.FontSize, view.Matrix);
        var (right, down, quarters) = (Vector2.UnitX, Vector2.UnitY, 0);
        if (view.Still)
        {
            var x = (int)MathF.Floor(feet.X * 4 + .5f);
            if (view.Painted > LargeSize) x = (x + 2) & ~3;
            quarters = x & 3;
            feet = new Vector2(x >> 2, MathF.Round(feet.Y));
        }
        else
        {
            var each = text.FontSize / view.Painted;
            right = new Vector2(view.Matrix.M11, view.Matrix.M12) * each;
            down = new Vector2(view.Matrix.M21, view.Matrix.M22) * -each;
        }
        var edge = layer.Edge / text.FontSize * view.Painted;
        var spot = this.glyphs[glyph.Face!, new GlyphKey(glyph.Face!.Id, glyph.Id, (ushort)(view.Painted * 16), (ushort)(edge * 16), (byte)quarters)];
        if (spot.Texture is null) return;

        var (head, foot) = (layer.Colour ?? text.Style.Colour * colour, layer.Colour ?? default);
        if (layer.Colour is null)
        {
            if (spot.Coloured) head = foot = Colour.White.WithAlpha(colour.A);
            else if (look.Colour is { } own) head = foot = own * colour;
            else if (text.Style.Foot is { } last)
            {
                var height = Capital * view.Painted;
                (head, foot) = (Colour.Lerp(last * colour, head, -spot.Low.Y / height), Colour.Lerp(last * colour, head, -spot.High.Y / height));
            }
            else foot = head;
        }
        var (above, below) = (Pack(head), Pack(foot));
        var quad = batch.Add(spot.Texture, fill);
        Set(ref quad[0], feet + right * spot.Low.X + down * spot.High.Y, new Vector2(spot.ShareLow.X, spot.ShareHigh.Y), below, fill);
        Set(ref quad[1], feet + right * spot.Low.X + down * spot.Low.Y, spot.ShareLow, above, fill);
        Set(ref quad[2], feet + right * spot.High.X + down * spot.Low.Y, new Vector2(spot.ShareHigh.X, spot.ShareLow.Y), above, fill);
        Set(ref quad[3], feet + right * spot.High.X + down * spot.High.Y, spot.ShareHigh, below, fill);
    }

    void PaintIcon(TextLayout text, in TextView view, in ShapedGlyph glyph, SpriteImage icon, Vector2 pen, Colour colour, in Fill fill)
    {
        var size = new Vector2(glyph.Advance, TextLayout.IconHeight) * text.FontSize;
        var middle = pen + new Vector2(size.X / 2, TextLayout.CapitalMiddle * text.FontSize);
        Stretch(icon, Box.Around(middle, size), view.Matrix, Colour.White.WithAlpha(colour.A), fill);
    }
}
