using System.Numerics;

namespace Tavro.Engine;

sealed partial class Canvas
{
    public void Image(SpriteImage image, in Box box, in Matrix3x2 matrix, Colour colour, Fill fill = default) =>
        Stretch(image, box, ToPixels(matrix), colour, fill);

    void Stretch(SpriteImage image, in Box box, in Matrix3x2 toPixels, Colour colour, in Fill fill)
    {
        if (colour.A <= 0 || box.Size.X <= 0 || box.Size.Y <= 0 || pages[image.Page] is not { } page) return;
        var place = Place(box, toPixels);
        var packed = Pack(colour);
        if (image.Border == Vector4.Zero)
        {
            var stretch = box.Size / image.Size;
            Piece(page, image.Pixels, place, image.Painted.Low * stretch, image.Painted.High * stretch, packed, fill);
            return;
        }

        // A box smaller than both borders squeezes them. What only grows one way keeps its shape when the other side
        // changes: a low bar has small round ends.
        var border = image.Border;
        var fit = border.Y + border.W == 0 ? box.Size.Y / image.Size.Y : border.X + border.Z == 0 ? box.Size.X / image.Size.X : 1;
        fit = MathF.Min(fit, MathF.Min(box.Size.X / (border.X + border.Z), box.Size.Y / (border.Y + border.W)));
        Span<float> across = [image.Painted.Low.X, border.X, image.Size.X - border.Z, image.Painted.High.X];
        Span<float> along = [image.Painted.Low.Y, border.Y, image.Size.Y - border.W, image.Painted.High.Y];
        Span<float> x = [across[0] * fit, border.X * fit, box.Size.X - border.Z * fit, box.Size.X - (image.Size.X - across[3]) * fit];
        Span<float> y = [along[0] * fit, border.Y * fit, box.Size.Y - border.W * fit, box.Size.Y - (image.Size.Y - along[3]) * fit];
        var detail = image.Pixels.Size / image.Painted.Size;
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                var (left, right) = Part(across, x, column);
                var (low, high) = Part(along, y, row);
                left = image.Pixels.Low.X + (left - across[0]) * detail.X;
                right = image.Pixels.Low.X + (right - across[0]) * detail.X;
                var foot = image.Pixels.High.Y - (low - along[0]) * detail.Y;
                var head = image.Pixels.High.Y - (high - along[0]) * detail.Y;
                // The middle is stretched from the centres of its outer pixels, or the borders would smear into it.
                if (column == 1) (left, right) = (left + .5f, right - .5f);
                if (row == 1) (foot, head) = (foot - .5f, head + .5f);
                Piece(page, new Box(new Vector2(left, head), new Vector2(right, foot)), place,
                    new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1]), packed, fill);
            }
    }

    /// <summary>
    /// What is to be seen of the picture in one of its three parts. Between two borders, a middle with less room than it
    /// was drawn with is cut, not squeezed, which would blur it.
    /// </summary>
    static (float From, float To) Part(ReadOnlySpan<float> drawn, ReadOnlySpan<float> placed, int part)
    {
        var (from, to) = (drawn[part], drawn[part + 1]);
        var room = placed[part + 1] - placed[part];
        if (part != 1 || room >= to - from || placed[1] == placed[0]) return (from, to);
        var middle = (from + to) / 2;
        return (middle - room / 2, middle + room / 2);
    }

    /// <summary>Where a box's lower left corner is on the screen, and what one unit to the right and up are.</summary>
    readonly record struct Placing(Vector2 Corner, Vector2 Right, Vector2 Up);

    /// <summary>
    /// What stands still stands on whole pixels, so that lines are as thin and edges as hard as they were drawn.
    /// While it moves it may be anywhere, or it would tremble.
    /// </summary>
    Placing Place(in Box box, in Matrix3x2 matrix)
    {
        var low = Vector2.Transform(box.Low, matrix);
        if (!Still || matrix.M12 != 0 || matrix.M21 != 0)
            return new Placing(low, new Vector2(matrix.M11, matrix.M12), new Vector2(matrix.M21, matrix.M22));
        var high = Round(Vector2.Transform(box.High, matrix));
        low = Round(low);
        var unit = (high - low) / box.Size;
        return new Placing(low, new Vector2(unit.X, 0), new Vector2(0, unit.Y));
    }

    static Vector2 Round(Vector2 place) => new(MathF.Floor(place.X + .5f), MathF.Floor(place.Y + .5f));

    void Piece(Page page, in Box pixels, in Placing place, Vector2 low, Vector2 high, uint colour, in Fill fill) =>
        Parallelogram(page, pixels, place.Corner + place.Right * low.X + place.Up * low.Y,
            place.Right * (high.X - low.X), place.Up * (high.Y - low.Y), colour, fill);
}
