using System.Numerics;

namespace Tavro.Engine;

/// <summary>From where a partly filled picture fills up.</summary>
public enum FillFrom { None, Left, Right, Bottom, Top, Clockwise, Anticlockwise }

/// <summary>A picture of the interface: plain, with borders that keep their size, or filled in part as a bar or a circle.</summary>
public class Sprite : Widget
{
    SpriteImage? image;

    /// <summary>A sprite without a size takes its picture's.</summary>
    public SpriteImage? Image
    {
        get => image;
        set
        {
            image = value;
            if (value is not null && Size == Vector2.Zero) Size = value.Size;
        }
    }

    /// <summary>Keeps the picture's proportions within the rectangle.</summary>
    public bool KeepShape { get; set; }

    public bool Flip { get; set; }

    public FillFrom FillFrom { get; set; }

    /// <summary>The share that a filled picture shows.</summary>
    public float Amount { get; set; } = 1;

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (image is null) return;
        var box = Box;
        if (KeepShape) box = Box.Around(box.Centre, image.SizeWithin(box.Size));
        var place = Flip ? Matrix3x2.CreateScale(-1, 1, box.Centre) * matrix : matrix;
        var amount = Math.Clamp(Amount, 0, 1);
        if (FillFrom == FillFrom.None || amount == 1) canvas.Image(image, box, place, Shown, Fill);
        else if (amount > 0 && image.Border != Vector4.Zero) canvas.Image(image, PartOf(box, amount), place, Shown, Fill);
        else if (amount > 0) PartialPicture.Draw(canvas, image, box, place, FillFrom, amount, Shown, Fill);
    }

    /// <summary>A bar with round ends stays one: it becomes shorter instead of being cut.</summary>
    Box PartOf(Box box, float amount)
    {
        var size = box.Size * amount;
        return FillFrom switch
        {
            FillFrom.Left => new Box(box.Low, new Vector2(box.Low.X + size.X, box.High.Y)),
            FillFrom.Right => new Box(new Vector2(box.High.X - size.X, box.Low.Y), box.High),
            FillFrom.Bottom => new Box(box.Low, new Vector2(box.High.X, box.Low.Y + size.Y)),
            _ => new Box(new Vector2(box.Low.X, box.High.Y - size.Y), box.High),
        };
    }
}
