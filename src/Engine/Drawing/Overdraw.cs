using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Filling pixels is nearly all that a picture costs, so what nobody would see is taken out before the card gets it.
/// Large pictures come cut along the screen's columns. From front to back, each column remembers what is hidden by now.
/// </summary>
sealed class Overdraw
{
    /// <summary>Edges that meet differ by no more than this.</summary>
    const float Hair = .02f;

    readonly record struct Strip(int Quad, int Column, Reach Solid, bool HasSpare);

    readonly List<Strip> strips = [];
    List<Reach>[] hidden = [];

    /// <summary>In whole pixels, so that two strips never share one.</summary>
    public int ColumnWidth { get; private set; } = 1;

    public void Begin(Vector2 screen)
    {
        strips.Clear();
        ColumnWidth = Math.Max(8, (int)(screen.Y / 60));
        var columns = (int)screen.X / ColumnWidth + 1;
        if (hidden.Length != columns) hidden = [.. Enumerable.Range(0, columns).Select(static _ => new List<Reach>(8))];
    }

    /// <summary>This quad is upright and lies within one column; over <paramref name="solid"/> it hides the column's whole width.</summary>
    /// <remarks>With a spare, an empty quad follows it, for the lower part should something hide its middle.</remarks>
    public void Add(int quad, int column, Reach solid, bool hasSpare) => strips.Add(new Strip(quad, column, solid, hasSpare));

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
        foreach (var column in hidden) column.Clear();
        for (var index = strips[next].Quad; index >= 0; index--)
        {
            var quad = corners.Slice(index * 4, 4);
            if (next >= 0 && strips[next].Quad == index)
            {
                var strip = strips[next--];
                Shorten(quad, strip.HasSpare ? corners.Slice(index * 4 + 4, 4) : default, hidden[strip.Column]);
                if (!strip.Solid.IsEmpty) Hide(hidden[strip.Column], strip.Solid);
            }
            else if (IsHidden(quad)) quad.Clear();
        }
    }

    /// <summary>Stretches that touch become one.</summary>
    static void Hide(List<Reach> column, Reach solid)
    {
        for (var i = column.Count - 1; i >= 0; i--)
        {
            if (column[i].Within(solid).Length < -Hair) continue;
            solid = new Reach(Math.Min(column[i].Top, solid.Top), Math.Max(column[i].Bottom, solid.Bottom));
            column.RemoveAt(i);
        }
        column.Add(solid);
    }

    static void Shorten(Span<Corner> quad, Span<Corner> spare, List<Reach> column)
    {
        Reach middle = default;
        foreach (var reach in column)
        {
            var rows = new Reach(MathF.Ceiling(reach.Top - Hair), MathF.Floor(reach.Bottom + Hair));
            var (top, bottom) = (quad[1].Place.Y, quad[0].Place.Y);
            if (rows.Within(new Reach(top, bottom)).IsEmpty) continue;
            if (rows.Top <= top && rows.Bottom >= bottom)
            {
                quad.Clear();
                return;
            }
            if (rows.Top <= top) Move(ref quad[1], ref quad[2], quad[0], rows.Bottom);
            else if (rows.Bottom >= bottom) Move(ref quad[0], ref quad[3], quad[1], rows.Top);
            else if (rows.Length > middle.Length) middle = rows;
        }
        if (middle.IsEmpty || spare.IsEmpty) return;
        quad.CopyTo(spare);
        Move(ref quad[0], ref quad[3], quad[1], middle.Top);
        Move(ref spare[1], ref spare[2], spare[0], middle.Bottom);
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
            if (!Covers(hidden[column], low.Y - 1, high.Y + 1))
                return false;
        return true;
    }

    static bool Covers(List<Reach> column, float top, float bottom)
    {
        foreach (var reach in column)
            if (reach.Top <= top && reach.Bottom >= bottom)
                return true;
        return false;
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
