using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Filling pixels is nearly all that a picture costs, so what nobody would see is taken out before the card gets it.
/// Large pictures come cut along the screen's columns. From front to back, each column remembers one stretch that is hidden by now.
/// </summary>
sealed class Overdraw
{
    /// <summary>Edges that meet differ by no more than this.</summary>
    const float Hair = .02f;

    readonly record struct Strip(int Quad, int Column, Reach Solid);

    readonly List<Strip> strips = [];
    Reach[] hidden = [];

    /// <summary>In whole pixels, so that two strips never share one.</summary>
    public int ColumnWidth { get; private set; } = 1;

    public void Begin(Vector2 screen)
    {
        strips.Clear();
        ColumnWidth = Math.Max(8, (int)(screen.Y / 45));
        var columns = (int)screen.X / ColumnWidth + 1;
        if (hidden.Length != columns) hidden = new Reach[columns];
    }

    /// <summary>This quad is upright and lies within one column; over <paramref name="solid"/> it hides the column's whole width.</summary>
    public void Add(int quad, int column, Reach solid) => strips.Add(new Strip(quad, column, solid));

    /// <summary>The quads from this one on were taken back.</summary>
    public void Forget(int quad)
    {
        while (strips.Count > 0 && strips[^1].Quad >= quad) strips.RemoveAt(strips.Count - 1);
    }

    /// <summary>Shortens the strips, and makes nothing of whatever is hidden whole.</summary>
    public void Cut(Span<Corner> corners)
    {
        var next = strips.FindLastIndex(static strip => !strip.Solid.IsEmpty);
        if (next < 0) return;
        Array.Clear(hidden);
        for (var index = strips[next].Quad; index >= 0; index--)
        {
            var quad = corners.Slice(index * 4, 4);
            if (next >= 0 && strips[next].Quad == index)
            {
                var strip = strips[next--];
                Shorten(quad, hidden[strip.Column]);
                if (!strip.Solid.IsEmpty) hidden[strip.Column] = Join(hidden[strip.Column], strip.Solid);
            }
            else if (IsHidden(quad)) quad.Clear();
        }
    }

    static Reach Join(Reach one, Reach other) =>
        !one.IsEmpty && one.Within(other).Length > -Hair ? new Reach(Math.Min(one.Top, other.Top), Math.Max(one.Bottom, other.Bottom))
        : one.Length > other.Length ? one : other;

    static void Shorten(Span<Corner> quad, Reach hidden)
    {
        hidden = new Reach(MathF.Ceiling(hidden.Top - Hair), MathF.Floor(hidden.Bottom + Hair));
        var (top, bottom) = (quad[1].Place.Y, quad[0].Place.Y);
        if (hidden.Within(new Reach(top, bottom)).IsEmpty) return;
        if (hidden.Top <= top && hidden.Bottom >= bottom) quad.Clear();
        else if (hidden.Top <= top) Move(ref quad[1], ref quad[2], quad[0], hidden.Bottom);
        else if (hidden.Bottom >= bottom) Move(ref quad[0], ref quad[3], quad[1], hidden.Top);
    }

    /// <summary>Takes an edge towards the opposite one; the picture stays where it is.</summary>
    static void Move(ref Corner left, ref Corner right, in Corner opposite, float y)
    {
        left.Share.Y = right.Share.Y = float.Lerp(left.Share.Y, opposite.Share.Y, (y - left.Place.Y) / (opposite.Place.Y - left.Place.Y));
        left.Place.Y = right.Place.Y = y;
    }

    bool IsHidden(ReadOnlySpan<Corner> quad)
    {
        var (low, high) = BoundsOf(quad);
        var last = Math.Clamp((int)high.X / ColumnWidth, 0, hidden.Length - 1);
        for (var column = Math.Clamp((int)low.X / ColumnWidth, 0, last); column <= last; column++)
            if (!(hidden[column].Top <= low.Y - 1 && hidden[column].Bottom >= high.Y + 1))
                return false;
        return true;
    }

    static Box BoundsOf(ReadOnlySpan<Corner> quad) => new(
        Vector2.Min(Vector2.Min(quad[0].Place, quad[1].Place), Vector2.Min(quad[2].Place, quad[3].Place)),
        Vector2.Max(Vector2.Max(quad[0].Place, quad[1].Place), Vector2.Max(quad[2].Place, quad[3].Place)));

    /// <summary>How many screens of pixels these quads fill. What hangs over the screen's edge counts by the share that its bounds do.</summary>
    public static float Screens(ReadOnlySpan<Corner> corners, Vector2 screen)
    {
        var filled = 0f;
        for (; corners.Length > 0; corners = corners[4..])
        {
            var (one, other, bounds) = (corners[2].Place - corners[0].Place, corners[3].Place - corners[1].Place, BoundsOf(corners));
            if (bounds.Size.X <= 0 || bounds.Size.Y <= 0) continue;
            var seen = (Vector2.Clamp(bounds.High, Vector2.Zero, screen) - Vector2.Clamp(bounds.Low, Vector2.Zero, screen)) / bounds.Size;
            filled += Math.Abs(one.X * other.Y - one.Y * other.X) / 2 * seen.X * seen.Y;
        }
        return filled / (screen.X * screen.Y);
    }
}
