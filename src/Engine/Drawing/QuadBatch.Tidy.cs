using System.Numerics;

namespace Tavro.Engine;

/// <summary>The card has its costs for each quad, however small, and far greater ones for each call.</summary>
sealed partial class QuadBatch
{
    /// <summary>What a run covers, and its place in a chain of runs that are drawn in one call.</summary>
    struct Link
    {
        public Box Bounds;
        public int Count, Next;

        /// <summary>Of the whole chain, known to its first.</summary>
        public int CountOfAll, Last;
    }

    /// <summary>The first run of each call.</summary>
    readonly List<int> calls = [];

    Link[] links = [];
    Run[] sortedRuns = [];
    Corner[] sortedCorners = new Corner[4 * 1024];

    /// <summary>Leaves out what has become nothing, joins what lies side by side, and draws together what looks the same and is in nobody's way.</summary>
    public void Tidy()
    {
        if (links.Length < runs.Length) (links, sortedRuns) = (new Link[runs.Length], new Run[runs.Length]);
        calls.Clear();
        var quads = 0;
        for (var i = 0; i < runCount; i++)
        {
            var (first, end) = (quads, i + 1 < runCount ? runs[i + 1].First : quadCount);
            for (var next = runs[i].First; next < end; next++)
            {
                var quad = corners.AsSpan(next * 4, 4);
                if (quad[0].Place == quad[2].Place || quads > first && Join(corners.AsSpan(quads * 4 - 4, 4), quad)) continue;
                if (next > quads) quad.CopyTo(corners.AsSpan(quads * 4));
                quads++;
            }
            runs[i].First = first;
            if (quads == first) continue;
            links[i] = new Link { Bounds = BoundsOf(i, quads), Count = quads - first, Next = -1, CountOfAll = quads - first, Last = i };
            if (!JoinsCall(i)) calls.Add(i);
        }
        Sort(quads);
    }

    /// <summary>A run may be drawn sooner than others that it does not touch.</summary>
    bool JoinsCall(int added)
    {
        ref var run = ref runs[added];
        for (var i = calls.Count - 1; i >= 0; i--)
        {
            ref var call = ref runs[calls[i]];
            ref var first = ref links[calls[i]];
            if (call.Texture == run.Texture && call.Clip == run.Clip && (!call.HasFill || !run.HasFill || call.Fill == run.Fill)
                && first.CountOfAll + links[added].Count <= MostQuadsInRun)
            {
                if (run.HasFill) (call.HasFill, call.Fill) = (true, run.Fill);
                links[first.Last].Next = first.Last = added;
                first.CountOfAll += links[added].Count;
                return true;
            }
            for (var other = calls[i]; other >= 0; other = links[other].Next)
                if (links[other].Bounds.Overlaps(links[added].Bounds))
                    return false;
        }
        return false;
    }

    void Sort(int quads)
    {
        if (sortedCorners.Length < quads * 4) sortedCorners = new Corner[BitOperations.RoundUpToPowerOf2((uint)quads * 4)];
        var place = 0;
        for (var i = 0; i < calls.Count; i++)
        {
            sortedRuns[i] = runs[calls[i]] with { First = place };
            for (var run = calls[i]; run >= 0; run = links[run].Next)
            {
                corners.AsSpan(runs[run].First * 4, links[run].Count * 4).CopyTo(sortedCorners.AsSpan(place * 4));
                place += links[run].Count;
            }
        }
        (corners, sortedCorners) = (sortedCorners, corners);
        Array.Clear(runs, 0, runCount);
        sortedRuns.AsSpan(0, calls.Count).CopyTo(runs);
        Array.Clear(sortedRuns, 0, calls.Count);
        (quadCount, runCount) = (quads, calls.Count);
    }

    Box BoundsOf(int run, int end)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var corner in corners.AsSpan(runs[run].First * 4, (end - runs[run].First) * 4))
            (low, high) = (Vector2.Min(low, corner.Place), Vector2.Max(high, corner.Place));
        var clip = runs[run].Clip;
        return new Box(low, high).Common(new Box(new Vector2(clip.Left, clip.Top), new Vector2(clip.Right, clip.Bottom)));
    }

    /// <summary>Makes the left one wider if the right one only goes on with it.</summary>
    static bool Join(Span<Corner> left, ReadOnlySpan<Corner> right)
    {
        if (left[2].Place != right[1].Place || left[3].Place != right[0].Place || !IsPlain(left) || !IsPlain(right)
            || left[0].Colour != right[0].Colour || left[0].MinusFill != right[0].MinusFill) return false;
        var wider = (right[2].Place.X - left[1].Place.X) / (left[2].Place.X - left[1].Place.X);
        if (!IsSame(left[2].Share, right[1].Share) || !IsSame(left[3].Share, right[0].Share)
            || !IsSame(Vector2.Lerp(left[1].Share, left[2].Share, wider), right[2].Share)
            || !IsSame(Vector2.Lerp(left[0].Share, left[3].Share, wider), right[3].Share)) return false;
        (left[2], left[3]) = (right[2], right[3]);
        return true;
    }

    /// <summary>An upright rectangle of one colour.</summary>
    static bool IsPlain(ReadOnlySpan<Corner> quad) =>
        quad[0].Place.X == quad[1].Place.X && quad[2].Place.X == quad[3].Place.X && quad[1].Place.Y == quad[2].Place.Y && quad[3].Place.Y == quad[0].Place.Y
        && quad[0].Colour == quad[1].Colour && quad[1].Colour == quad[2].Colour && quad[2].Colour == quad[3].Colour;

    /// <summary>The same place on a page, but for some hundredths of a pixel.</summary>
    static bool IsSame(Vector2 one, Vector2 other) => Vector2.DistanceSquared(one, other) < 1e-10f;
}
