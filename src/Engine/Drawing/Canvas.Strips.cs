using System.Numerics;

namespace Tavro.Engine;

sealed partial class Canvas
{
    /// <summary>From this share of the screen on, it is worth looking for the parts of a picture that need no drawing.</summary>
    const float LargeShare = 1 / 300f;

    readonly Overdraw overdraw = new();
    readonly List<(Reach Painted, Reach Solid)> stretches = [];

    /// <inheritdoc cref="Renderer.SparesPixels"/>
    public bool SparesPixels { get; set; } = true;

    /// <inheritdoc cref="Renderer.Filled"/>
    public float Filled => Overdraw.Screens(batch.Corners, screen);

    bool IsLargeAndUpright(Vector2 right, Vector2 up) =>
        right.Y == 0 && up.X == 0 && -up.Y * Math.Abs(right.X) >= screen.X * screen.Y * LargeShare && SparesPixels;

    /// <summary>In each column of the screen, a quad for each stretch that has paint.</summary>
    void Strips(Page page, in Box pixels, Vector2 corner, float width, float height, uint colour, in Fill fill)
    {
        var (clip, step, head) = (batch.Clip, overdraw.ColumnWidth, corner.Y - height);
        var (left, right) = (Math.Max(Math.Min(corner.X, corner.X + width), clip.Left), Math.Min(Math.Max(corner.X, corner.X + width), clip.Right));
        var seen = new Reach(head, corner.Y).Within(new Reach(clip.Top, clip.Bottom));
        if (seen.IsEmpty || right <= left) return;
        var detail = pixels.Size / new Vector2(width, height);
        var zero = pixels.Low - new Vector2(corner.X, head) * detail;
        var rows = new Reach(zero.Y + seen.Top * detail.Y, zero.Y + seen.Bottom * detail.Y);
        for (var column = (int)left / step; column * step < right; column++)
        {
            var (from, to) = (Math.Max(left, column * step), Math.Min(right, (column + 1) * step));
            var (first, last) = (zero.X + from * detail.X, zero.X + to * detail.X);
            var hides = colour >> 24 == byte.MaxValue && from == column * step && (to == from + step || to == screen.X);
            page.Cover.Find(Math.Min(first, last), Math.Max(first, last), rows, Math.Max(Math.Abs(detail.X), detail.Y), stretches);
            foreach (var (painted, solid) in stretches)
            {
                if (painted.IsEmpty) continue;
                var part = OnScreen(painted);
                var isTall = part.Length > screen.Y / 8;
                overdraw.Add(batch.QuadCount, column, hides ? OnScreen(solid) : default, isTall);
                AddQuad(page, new Box(new Vector2(first, painted.Top), new Vector2(last, painted.Bottom)),
                    new Vector2(from, part.Bottom), new Vector2(to - from, 0), new Vector2(0, -part.Length), colour, fill);
                if (isTall) batch.Add(page.Texture, fill).Clear();
            }
        }

        // The picture's own edges are kept to the last digit, or a row of pixels between two pieces could be left to neither.
        Reach OnScreen(Reach reach) => new(
            reach.Top == rows.Top ? seen.Top : (reach.Top - zero.Y) / detail.Y,
            reach.Bottom == rows.Bottom ? seen.Bottom : (reach.Bottom - zero.Y) / detail.Y);
    }
}
