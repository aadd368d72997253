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
    /// <param name="foot">Where the lower left corner of the picture comes to.</param>
    /// <param name="head">Its upper right one.</param>
    void Strips(Page page, in Box pixels, Vector2 foot, Vector2 head, uint colour, in Fill fill)
    {
        var (clip, step) = (batch.Clip, overdraw.ColumnWidth);
        var (left, right) = (Math.Max(Math.Min(foot.X, head.X), clip.Left), Math.Min(Math.Max(foot.X, head.X), clip.Right));
        var seen = new Reach(head.Y, foot.Y).Within(new Reach(clip.Top, clip.Bottom));
        if (seen.IsEmpty || right <= left) return;
        var detail = pixels.Size / new Vector2(head.X - foot.X, foot.Y - head.Y);
        var zero = pixels.Low - new Vector2(foot.X, head.Y) * detail;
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
                Upright(page, new Box(new Vector2(first, painted.Top), new Vector2(last, painted.Bottom)),
                    new Vector2(from, part.Bottom), new Vector2(to, part.Top), colour, fill);
                if (isTall) batch.Add(page.Texture, fill).Clear();
            }
        }

        // The picture's own edges are kept to the last digit, or a row of pixels between two pieces could be left to neither.
        Reach OnScreen(Reach reach) => new(
            reach.Top == rows.Top ? seen.Top : (reach.Top - zero.Y) / detail.Y,
            reach.Bottom == rows.Bottom ? seen.Bottom : (reach.Bottom - zero.Y) / detail.Y);
    }
}
