using System.Numerics;

namespace Tavro.Engine;

/// <summary>Writes a text into the world, in drawing units like its pictures: 100 to a world unit.</summary>
public class TextRenderer : Drawable, IPreloads
{
    readonly TextLayout layout = new();

    public string Text { get; set; } = "";

    public TextStyle Style { get; set; } = new() { Align = TextAlign.Centre };

    /// <summary>Width and height that the text has to fit in, about the object's place; zero for no limit.</summary>
    public Vector2 Room { get; set; }

    public TextLayout Layout
    {
        get
        {
            layout.Set(Text, Style, Box.Around(Vector2.Zero, Room));
            return layout;
        }
    }

    public void Preload(Preloader ahead) => ahead.Text(Text, Style);

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix) => Write(canvas, matrix, 1, Colour);

    /// <summary>Also on a fighter who has turned round the text reads from left to right.</summary>
    protected void Write(ICanvas canvas, in Matrix3x2 matrix, float size, Colour colour)
    {
        size /= SpriteImage.UnitsPerWorld;
        canvas.Text(Layout, Matrix3x2.CreateScale(matrix.GetDeterminant() < 0 ? -size : size, size) * matrix, colour, Fill);
    }
}
