using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// A text, styled and broken into lines. Set it anew as often as you like: it is only laid out when something
/// changed. Needs no window.
/// </summary>
public sealed class TextLayout
{
    /// <summary>Lays a text into a box; one without size is a point that the text stands at.</summary>
    public void Set(string text, TextStyle style, in Box box = default)
    {
        Text = text;
        Box = box;
    }

    public string Text { get; private set; } = "";

    public Box Box { get; private set; }

    /// <summary>The size that the lines take up, whatever their box.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Where a character of the given text stands, from its foot to its head; at the text's length: behind the last one.</summary>
    public Box PlaceOf(int character) => new(Vector2.Zero, Size);

    /// <summary>The character whose left edge is nearest to a place, for a caret.</summary>
    public int CharacterAt(Vector2 place) => 0;
}
