using System.Numerics;

namespace Tavro.Engine;

/// <summary>A layer of scenery that goes on to both sides for ever, and moves slower or faster than the camera.</summary>
public class BackdropRenderer : Drawable
{
    public Backdrop? Backdrop { get; set; }

    /// <summary>How much of the camera's way it goes along: 0 belongs to the play plane, 1 is at the horizon, below 0 stands before the camera.</summary>
    public Vector2 Follow { get; set; }

    /// <summary>World units a second that it drifts by itself, as clouds do.</summary>
    public float Drift { get; set; }

    /// <summary>Grows with the camera's height, from the middle of its view, so that a sky or a frame of branches reaches both edges.</summary>
    public bool Covers { get; set; }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (Backdrop is not { Size.X: > 0 } backdrop) return;
        var view = canvas.View;
        var size = backdrop.Size / SpriteImage.UnitsPerWorld;
        var growth = Covers ? Math.Max(1, view.Size.Y / size.Y) : 1;
        var unit = growth * new Vector2(matrix.M11, matrix.M22);
        size *= unit;
        var shift = view.Centre * Follow;
        shift.Y += (growth - 1) * (matrix.M32 + shift.Y - view.Centre.Y);
        if (Drift != 0) shift.X += Drift * (float)(Clock.GameTime % (size.X / Math.Abs(Drift)));
        var zero = matrix.Translation + shift;
        // Pieces are found from the picture's own zero point, which may lie anywhere in it: one more to each side covers that.
        var first = MathF.Floor((view.Low.X - matrix.M31 - shift.X) / size.X) - 1;
        var last = MathF.Floor((view.High.X - matrix.M31 - shift.X) / size.X) + 1;
        for (var tile = first; tile <= last; tile++)
            foreach (var piece in backdrop.Pieces)
            {
                var corner = new Vector2(tile * backdrop.Size.X, 0) - piece.Origin;
                DrawPiece(canvas, piece, new Box(Place(corner + piece.Painted.Low), Place(corner + piece.Painted.High)), view);
            }

        // From whole units, so that neighbours find the very same number for their common edge.
        Vector2 Place(Vector2 units) => zero + units * unit / SpriteImage.UnitsPerWorld;
    }

    void DrawPiece(ICanvas canvas, SpriteImage piece, in Box place, in Box view)
    {
        var (low, high) = (place.Low, place.High);
        if (high.X <= view.Low.X || low.X >= view.High.X) return;
        if (high.Y > view.Low.Y && low.Y < view.High.Y) canvas.Tile(piece, place, Shown, Fill);
        if (piece.Painted.High.Y >= piece.Size.Y && view.High.Y > high.Y)
            GoOn(canvas, piece, new Box(new Vector2(low.X, high.Y), new Vector2(high.X, view.High.Y)), 0);
        if (piece.Painted.Low.Y <= 0 && view.Low.Y < low.Y) GoOn(canvas, piece, new Box(new Vector2(low.X, view.Low.Y), new Vector2(high.X, low.Y)), 1);
    }

    /// <summary>Beyond its upper and lower edge the last row of a layer goes on, as when the camera shakes.</summary>
    void GoOn(ICanvas canvas, SpriteImage piece, in Box box, float row) => canvas.Quad(piece,
    [
        new CanvasCorner(box.Low, new Vector2(0, row), Shown),
        new CanvasCorner(new Vector2(box.Low.X, box.High.Y), new Vector2(0, row), Shown),
        new CanvasCorner(box.High, new Vector2(1, row), Shown),
        new CanvasCorner(new Vector2(box.High.X, box.Low.Y), new Vector2(1, row), Shown),
    ], Fill);
}
