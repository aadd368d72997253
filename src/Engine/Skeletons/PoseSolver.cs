using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tavro.Engine;

/// <summary>
/// Turns channel values into the place of every joint. Squashing a part moves the joints on it but leaves the limbs
/// that hang there in shape; only "all" squeezes everything, as one picture.
/// </summary>
sealed class PoseSolver
{
    /// <summary>How much longer a leg may be drawn than it is before its foot comes off the spot.</summary>
    const float Give = 1.2f;

    readonly Anatomy anatomy;
    readonly Matrix3x2[] matrices;
    readonly float[] turns;
    readonly float[] lengths;
    readonly Vector2[] feet;
    readonly bool[] isGiven;
    readonly bool[] isFoot;
    readonly SwayState[] sways;
    readonly int[] swayOf;
    readonly int[] legOf;
    Matrix3x2 way = Matrix3x2.Identity;
    Matrix3x2 whole = Matrix3x2.Identity;
    bool settled;

    public PoseSolver(Anatomy anatomy)
    {
        this.anatomy = anatomy;
        var count = anatomy.Limbs.Length;
        matrices = new Matrix3x2[count];
        turns = new float[count];
        lengths = new float[count];
        feet = new Vector2[count];
        isGiven = new bool[count];
        isFoot = new bool[count];
        sways = new SwayState[anatomy.Sways.Length];
        swayOf = new int[count];
        legOf = new int[count];
        swayOf.AsSpan().Fill(-1);
        legOf.AsSpan().Fill(-1);
        for (var i = 0; i < sways.Length; i++) swayOf[anatomy.Sways[i].Joint] = i;
        for (var i = 0; i < anatomy.Legs.Length; i++)
        {
            var leg = anatomy.Legs[i];
            legOf[leg.Thigh >= 0 ? leg.Thigh : leg.Foot] = i;
            foreach (var joint in (int[])[leg.Thigh, leg.Shin, leg.Foot])
                if (joint >= 0) isGiven[joint] = true;
            if (leg.Foot >= 0) isFoot[leg.Foot] = true;
        }
        matrices[Rig.Root] = matrices[Rig.All] = Matrix3x2.CreateTranslation(anatomy.Rig.Shift);
    }

    /// <summary>How far the foot that is hardest to reach was missed at the last solving, in drawing units.</summary>
    public float Missed { get; private set; }

    /// <summary>From the drawing to the figure's place, for the parts of one joint.</summary>
    public Matrix3x2 MatrixOf(int joint) => joint switch { Rig.Root => way, Rig.All => whole, _ => matrices[joint] * whole };

    /// <summary>How much a soft part's end lags behind its beginning, in degrees.</summary>
    public float BendOf(int joint) => swayOf[joint] is >= 0 and var sway ? sways[sway].Bend : 0;

    /// <summary>Forgets every momentum: the next pose stands still.</summary>
    public void Settle() => settled = false;

    /// <param name="values">All channels.</param>
    /// <param name="seconds">Time since the last pose; 0 to look again at the same moment.</param>
    /// <param name="drift">The velocity of the whole object, in its own axes.</param>
    public void Solve(ReadOnlySpan<float> values, float seconds, Vector2 drift)
    {
        Missed = 0;
        SolveWhole(values);
        var count = matrices.Length;
        for (var joint = Rig.All + 1; joint < count; joint++)
        {
            ref readonly var limb = ref anatomy.Limbs[joint];
            var row = values.Slice(joint * Anatomy.Channels, Anatomy.Channels);
            var place = Vector2.Transform(limb.Pivot + new Vector2(row[(int)Channel.X], row[(int)Channel.Y]), matrices[limb.Parent]);
            if (legOf[joint] is >= 0 and var leg) SolveLeg(anatomy.Legs[leg], place, values);
            var length = row[(int)Channel.Long];
            if (isGiven[joint])
            {
                length *= lengths[joint];
                if (isFoot[joint]) place = feet[joint];
            }
            else
            {
                var turn = row[(int)Channel.Turn];
                turns[joint] = limb.Hold switch
                {
                    Hold.Joined => turns[limb.Parent] + turn,
                    Hold.Level => turn,
                    _ => turn - limb.Drawn,
                };
            }
            if (swayOf[joint] is >= 0 and var sway)
                turns[joint] = sways[sway]
                    .Follow(anatomy.Sways[sway], turns[joint], limb.Drawn, Vector2.Transform(place, whole), drift, settled ? seconds : -1);
            matrices[joint] = Place(limb, place, turns[joint], row[(int)Channel.ScaleX], row[(int)Channel.ScaleY], length);
        }
        settled = true;
    }

    void SolveWhole(ReadOnlySpan<float> values)
    {
        var root = values[..Anatomy.Channels];
        var all = values.Slice(Rig.All * Anatomy.Channels, Anatomy.Channels);
        way = Matrix3x2.CreateTranslation(root[(int)Channel.X], root[(int)Channel.Y]);
        whole = Matrix3x2.CreateRotation(Radians(all[(int)Channel.Turn]), anatomy.Centre)
            * Matrix3x2.CreateScale(all[(int)Channel.ScaleX], all[(int)Channel.ScaleY])
            * Matrix3x2.CreateTranslation(all[(int)Channel.X], all[(int)Channel.Y]) * way;
    }

    static Matrix3x2 Place(in Limb limb, Vector2 place, float turn, float scaleX, float scaleY, float length)
    {
        var (sin, cos) = MathF.SinCos(Radians(turn));
        var shape = new Matrix3x2(scaleX * cos, scaleX * sin, -scaleY * sin, scaleY * cos, 0, 0);
        if (length != 1)
        {
            // Longer means thinner, so that a stretched limb keeps its weight.
            var (s, c) = MathF.SinCos(Radians(limb.Drawn));
            var (along, across) = (length, 1 / MathF.Sqrt(length));
            var mixed = (along - across) * s * c;
            shape = new Matrix3x2(along * c * c + across * s * s, mixed, mixed, along * s * s + across * c * c, 0, 0) * shape;
        }
        var pivot = Vector2.Transform(limb.Pivot, shape);
        shape.M31 = place.X - pivot.X;
        shape.M32 = place.Y - pivot.Y;
        return shape;
    }

    // ---- legs ----

    void SolveLeg(Leg leg, Vector2 hip, ReadOnlySpan<float> values)
    {
        var row = values.Slice(leg.Control * Anatomy.Channels, Anatomy.Channels);
        var tilt = leg.Foot >= 0 ? row[(int)Channel.Turn] : 0;
        var ankle = AnkleOf(leg, row[(int)Channel.X], row[(int)Channel.Y], tilt);
        if (leg.Foot >= 0)
        {
            turns[leg.Foot] = tilt;
            lengths[leg.Foot] = 1;
            feet[leg.Foot] = ankle;
        }
        if (leg.Thigh < 0) return;

        var way = ankle - hip;
        var distance = MathF.Max(way.Length(), .01f);
        var direction = MathF.Atan2(way.Y, way.X);
        if (leg.Shin < 0)
        {
            turns[leg.Thigh] = Degrees(direction) - anatomy.Limbs[leg.Thigh].Drawn;
            lengths[leg.Thigh] = Math.Clamp(distance / MathF.Max(anatomy.Limbs[leg.Thigh].Length, .01f), .5f, 2);
            return;
        }
        var (upper, lower) = (anatomy.Limbs[leg.Thigh].Length, anatomy.Limbs[leg.Shin].Length);
        var reach = (upper + lower) * .999f;
        var stretch = Math.Clamp(distance / reach, 1, Give);
        (upper, lower) = (upper * stretch, lower * stretch);
        var near = MathF.Abs(upper - lower) + .01f;
        if (distance > reach * Give || distance < near)
        {
            Missed = MathF.Max(Missed, MathF.Max(distance - reach * Give, near - distance));
            distance = Math.Clamp(distance, near, reach * Give);
            ankle = hip + way / way.Length() * distance;
            if (leg.Foot >= 0) feet[leg.Foot] = ankle;
        }
        var bend = MathF.Acos(Math.Clamp((upper * upper + distance * distance - lower * lower) / (2 * upper * distance), -1, 1)) * leg.Knee;
        var knee = hip + upper * new Vector2(MathF.Cos(direction + bend), MathF.Sin(direction + bend));
        var shin = ankle - knee;
        turns[leg.Thigh] = Degrees(direction + bend) - anatomy.Limbs[leg.Thigh].Drawn;
        turns[leg.Shin] = Degrees(MathF.Atan2(shin.Y, shin.X)) - anatomy.Limbs[leg.Shin].Drawn;
        lengths[leg.Thigh] = lengths[leg.Shin] = stretch;
    }

    /// <summary>A tilted foot stands on its toe or its heel, so that it rolls where it was put.</summary>
    static Vector2 AnkleOf(Leg leg, float x, float y, float tilt)
    {
        if (leg.Foot < 0) return new Vector2(x, y);
        if (tilt == 0) return new Vector2(x, y + leg.Ankle.Y);
        var edge = tilt < 0 ? leg.Toe : leg.Heel;
        var (sin, cos) = MathF.SinCos(Radians(tilt));
        var arm = new Vector2(-edge, leg.Ankle.Y);
        return new Vector2(x + edge + arm.X * cos - arm.Y * sin, y + arm.X * sin + arm.Y * cos);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Radians(float degrees) => degrees * (MathF.PI / 180);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Degrees(float radians) => radians * (180 / MathF.PI);
}
