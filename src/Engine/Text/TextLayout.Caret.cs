using System.Numerics;

namespace Tavro.Engine;

public sealed partial class TextLayout
{
    /// <summary>Where a character of the given text stands, from its foot to its head; at the text's length: behind the last one.</summary>
    public Box PlaceOf(int character)
    {
        var letter = markup.Sources.BinarySearch(character);
        return PlaceOfPlain(letter >= 0 ? letter : ~letter);
    }

    /// <summary>The character whose left edge is nearest to a place, for a caret.</summary>
    public int CharacterAt(Vector2 place)
    {
        var (nearest, least) = (0, float.PositiveInfinity);
        for (var i = 0; i <= markup.Plain.Count; i++)
        {
            var edge = PlaceOfPlain(i);
            // A line further up or down counts for more than any way to the side.
            var way = Math.Abs(edge.Low.X - place.X) + Math.Abs(edge.Centre.Y - place.Y) * 1000;
            if (way < least) (nearest, least) = (i, way);
        }
        return markup.Sources.Count == 0 ? 0 : markup.Sources[nearest];
    }

    Box PlaceOfPlain(int letter)
    {
        if (lines.Count == 0) return Box.Around(Box.Centre, new Vector2(0, FontSize));
        var line = lines.FindLast(line => line.First < glyphs.Count ? glyphs[line.First].Char <= letter : letter == markup.Plain.Count);
        if (line == default) line = lines[0];
        var x = line.X;
        var width = 0f;
        for (var i = line.First; i < line.End;)
        {
            var begin = glyphs[i].Char;
            if (begin > letter) break;
            width = 0;
            while (i < line.End && glyphs[i].Char == begin) width += glyphs[i++].Advance * FontSize;
            var end = i < glyphs.Count ? glyphs[i].Char : markup.Plain.Count;
            if (letter < end)
            {
                // Letters that became one glyph share its width.
                width /= end - begin;
                x += width * (letter - begin);
                break;
            }
            x += width;
            width = 0;
        }
        var middle = line.Foot + CapitalMiddle * FontSize;
        return new Box(new Vector2(x, middle - FontSize / 2), new Vector2(x + width, middle + FontSize / 2));
    }
}
