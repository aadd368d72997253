/*
 * Chooses the picture that each part of the figure shows and the order in which parts are drawn,
 * then puts them on the canvas. Look, Wear and Attach set the names in worn; PickPictures lays
 * light, animation marks and blinks over them, stores the resulting images and has SortParts
 * rebuild the order. Draw combines images and order with the joint matrices and channel values,
 * and hands parts bent by a degree or more to DrawBent. DressAnew empties the images, so no part
 * appears again until PickPictures has run.
 */
using System.Numerics;

namespace Tavro.Engine;

public sealed partial class Skeleton : IPreloads
{
    /// <summary>Where a soft part's picture is cut: along its height and across it.</summary>
    const int Rows = 5, Columns = 3;

    string look = "";
    /// <summary>
    /// worn, seen and images are indexed by part; order is indexed by drawing position and holds
    /// part indices, rearmost first.
    /// </summary>
    string?[] worn = [];
    string?[] seen = [];
    SpriteImage?[] images = [];
    int[] order = [];
    bool isReordered;
    double blinkTime;

    /// <summary>Shows the parts that are only seen in light, and hides those of the dark.</summary>
    public bool Lit { get; set; }

    /// <summary>What the figure wears, by the names of its looks with spaces between; a later one covers an earlier one. Empty: as drawn.</summary>
    public string Look
    {
        get => look;
        set
        {
            if (look == value) return;
            look = value;
            DressAnew();
        }
    }

    /// <summary>Puts on a look over what is worn already.</summary>
    public void Wear(string name)
    {
        if (figure is null) return;
        // Parts without a picture of this name keep what they wear, which is what lets looks be
        // layered. The text in Look is not changed.
        for (var i = 0; i < worn.Length; i++)
            if (figure.Rig.Parts[i].Pictures.ContainsKey(name))
                worn[i] = name;
        isPosed = false;
    }

    /// <summary>Gives one part another of its pictures; null hides it, <see cref="Part.Own"/> shows the drawn one.</summary>
    public void Attach(string part, string? picture)
    {
        // The pattern rejects both a missing figure and the -1 of an unknown part name, so such a
        // call changes nothing.
        if (figure?.Rig.PartOf(part) is not (>= 0 and var place)) return;
        if (picture is not null && !figure.Rig.Parts[place].Pictures.ContainsKey(picture)) return;
        worn[place] = picture;
        isPosed = false;
    }

    /// <summary>What it wears now, and what its animations put in place of that.</summary>
    public void Preload(Preloader ahead)
    {
        if (figure is null) return;
        var shown = worn.Select(static (picture, part) => (part, picture))
            .Concat(figure.Motions.SelectMany(static motion => motion.PartMarks).Select(static mark => (mark.Part, mark.Picture)))
            .Concat(figure.Anatomy.Blinks.Select(static blink => (blink.Part, (string?)blink.Picture)));
        foreach (var (part, picture) in shown)
            if (picture is not null)
                ahead.Add(figure.ImageOf(figure.Rig.Parts[part], picture));
    }

    void DressAnew()
    {
        var count = figure?.Rig.Parts.Count ?? 0;
        // A new order array holds only zeros; isReordered makes the next SortParts number it even
        // when no mark moves a part.
        if (worn.Length != count)
        {
            (worn, seen, images, order) = (new string?[count], new string?[count], new SpriteImage?[count], new int[count]);
            isReordered = true;
        }
        worn.AsSpan().Fill(Part.Own);
        foreach (var name in look.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Wear(name);
        // With both emptied, PickPictures looks each image up anew, even under an unchanged name,
        // which may mean another image in another figure.
        images.AsSpan().Clear();
        seen.AsSpan().Clear();
        isPosed = false;
    }

    void PickPictures(float seconds)
    {
        var parts = figure!.Rig.Parts;
        blinkTime += seconds;
        for (var i = 0; i < parts.Count; i++)
        {
            var name = parts[i].IsLit && !Lit || parts[i].IsUnlit && Lit ? null : worn[i];
            // Due marks overwrite each other in turn, so the last one on the last track wins, even
            // over hiding by light. Marks with Beside at 0 or above move parts and are left to
            // SortParts.
            foreach (var playing in player!.Tracks)
                foreach (var mark in playing.Motion?.PartMarks ?? [])
                    if (mark.Part == i && mark.Beside < 0 && mark.Time <= playing.Time + 1e-4f)
                        name = mark.Picture;
            if (name == Part.Own) name = Blinking(i);
            // An unchanged name costs no lookup, but one whose image is still null is tried again.
            if (name == seen[i] && (images[i] is not null || name is null)) continue;
            seen[i] = name;
            images[i] = name is null ? null : figure.ImageOf(parts[i], name);
        }
        SortParts();
    }

    string Blinking(int part)
    {
        // The first period passes without a blink: with Every 4 and Length 0.2, the picture shows
        // at 4.1 and 8.1 seconds but not at 0.1.
        foreach (var blink in figure!.Anatomy.Blinks)
            if (blink.Part == part && blinkTime % blink.Every < blink.Length && blinkTime > blink.Every)
                return blink.Picture;
        return Part.Own;
    }

    void SortParts()
    {
        var marked = false;
        foreach (var playing in player!.Tracks)
            foreach (var mark in playing.Motion?.PartMarks ?? [])
                marked |= mark.Beside >= 0;
        // Marks count here before they are due, so a loop that starts over gets its order reset.
        // Once they are gone, isReordered allows one last run that restores the rig's order.
        if (!marked && !isReordered) return;
        isReordered = marked;
        for (var i = 0; i < order.Length; i++) order[i] = i;
        foreach (var playing in player.Tracks)
            foreach (var mark in playing.Motion?.PartMarks ?? [])
                if (mark.Beside >= 0 && mark.Time <= playing.Time + 1e-4f)
                    Move(mark.Part, mark.Beside, mark.Before);
    }

    /// <summary>
    /// Takes the part out, closes the gap and inserts it next to the other; "before" means in
    /// front, so later in the array. From 0 1 2 3, moving 0 before 2 gives 1 2 0 3, and behind 2
    /// gives 1 0 2 3.
    /// </summary>
    void Move(int part, int beside, bool before)
    {
        var from = Array.IndexOf(order, part);
        if (part == beside)
        {
            // Back to its own place: right before the nearest one that is drawn behind it.
            beside = part == 0 ? order[0] : part - 1;
            // Part 0 has nothing behind it, so it goes beneath whichever is rearmost now, or stays
            // if that is itself.
            before = part != 0;
            if (beside == part) return;
        }
        order.AsSpan(from + 1).CopyTo(order.AsSpan(from));
        // The last slot is a leftover copy after the shift, so the search leaves it out.
        var to = Array.IndexOf(order, beside, 0, order.Length - 1) + (before ? 1 : 0);
        order.AsSpan(to, order.Length - 1 - to).CopyTo(order.AsSpan(to + 1));
        order[to] = part;
    }

    /// <summary>About twice the drawing, since limbs, capes and blades reach out of it.</summary>
    public override Box? Bounds
    {
        get
        {
            if (figure is null || figure.Rig.Parts.Count == 0 || player is null) return null;
            var box = figure.Extent;
            // A drawing of 100 by 100 has a diagonal of 141, so 49 is added on each side and the
            // box becomes about 199 wide.
            var reach = box.Size.Length() * .35f;
            var way = new Vector2(player.Values[Anatomy.Of(Rig.Root, Channel.X)], player.Values[Anatomy.Of(Rig.Root, Channel.Y)]);
            return new Box((box.Low + way - new Vector2(reach)) / UnitsPerWorld, (box.High + way + new Vector2(reach)) / UnitsPerWorld);
        }
    }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (figure is null || Posed() is not { } posed) return;
        var values = player!.Values;
        var whole = values[Anatomy.Of(Rig.All, Channel.Alpha)];
        var shown = Shown;
        foreach (var index in order)
        {
            var part = figure.Rig.Parts[index];
            // Comes before the checks below, so a hidden part's joint still gets its trail call.
            DrawTrail(canvas, matrix, part.Joint);
            if (images[index] is not { } image) continue;
            var alpha = whole * values[Anatomy.Of(part.Joint, Channel.Alpha)];
            if (alpha <= 0) continue;
            var place = posed.MatrixOf(part.Joint);
            // Only the translation carries drawing units; the rest of the matrix is turn and
            // scale.
            place.M31 /= UnitsPerWorld;
            place.M32 /= UnitsPerWorld;
            var colour = alpha < 1 ? shown with { A = shown.A * alpha } : shown;
            var bend = values[Anatomy.Of(part.Joint, Channel.Bend)] + (figure.Anatomy.Soft[index] ? posed.BendOf(part.Joint) : 0);
            if (MathF.Abs(bend) < 1) canvas.Image(image, place * matrix, colour, Fill);
            else DrawBent(canvas, image, figure.Anatomy.Limbs[part.Joint], bend, place * matrix, colour);
        }
    }

    /// <summary>A picture that is curved along its bone, as cloth and hair are.</summary>
    void DrawBent(ICanvas canvas, SpriteImage image, in Limb limb, float degrees, in Matrix3x2 matrix, Colour colour)
    {
        var low = image.Painted.Low - image.Origin;
        var size = image.Painted.Size;
        var (sin, cos) = MathF.SinCos(limb.Drawn * MathF.PI / 180);
        // Radians of turn per drawing unit: 30 degrees on a bone 60 long turn a point by half a
        // degree per unit, and by the full 30 at its end. Must not be 0, since it is divided by
        // below; Draw's threshold sees to that.
        var curve = degrees * MathF.PI / 180 / limb.Length;
        Span<CanvasCorner> grid = stackalloc CanvasCorner[(Rows + 1) * (Columns + 1)];
        for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                var share = new Vector2((float)column / Columns, (float)row / Rows);
                var way = low + share * size - limb.Pivot;
                var along = way.X * cos + way.Y * sin;
                var across = way.Y * cos - way.X * sin;
                // What lies behind the pivot stays straight; at 0 both cases agree, so the picture
                // does not tear.
                if (along > 0)
                {
                    // The bone becomes an arc of radius 1 / curve, and across is measured at right
                    // angles to it. At 90 degrees, the tip of a bone 100 long lands at about
                    // (63.7, 63.7).
                    var (s, c) = MathF.SinCos(curve * along);
                    (along, across) = (s / curve - across * s, (1 - c) / curve + across * c);
                }
                var place = limb.Pivot + new Vector2(along * cos - across * sin, along * sin + across * cos);
                // Row 0 is the lowest, as y points up in the drawing, while the picture's own
                // coordinate is flipped.
                grid[row * (Columns + 1) + column] = new CanvasCorner(
                    Vector2.Transform(place / UnitsPerWorld, matrix), share with { Y = 1 - share.Y }, colour);
            }
        Span<CanvasCorner> quad = stackalloc CanvasCorner[4];
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
            {
                // Neighbouring cells share their grid corners, which keeps the curved picture free
                // of gaps.
                var at = row * (Columns + 1) + column;
                (quad[0], quad[1], quad[2], quad[3]) = (grid[at], grid[at + Columns + 1], grid[at + Columns + 2], grid[at + 1]);
                canvas.Quad(image, quad, Fill);
            }
    }
}
