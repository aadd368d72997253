using System.Numerics;

namespace Tavro.Engine;

public sealed partial class Skeleton
{
    const float UnitsPerWorld = SpriteImage.UnitsPerWorld;

    /// <summary>World units within one frame; more is a new place and no wind.</summary>
    const float FarthestMotion = 1;

    readonly Dictionary<string, Bone> bones = [];
    Vector2? lastPlace;

    /// <summary>A bone by its name, or a leg by the name that moves it; null where the figure has none.</summary>
    public Bone? Bone(string name) => bones.TryGetValue(name, out var known) ? known : FindBone(name);

    /// <summary>Apart, since its search makes garbage and followers ask in every frame.</summary>
    Bone? FindBone(string name)
    {
        if (figure is null) return null;
        var joint = figure.Rig.JointOf(name);
        var control = joint;
        if (joint < 0)
        {
            if (Array.Find(figure.Anatomy.Legs, leg => leg.Name == name) is not { } leg) return null;
            (control, joint) = (leg.Control, leg.Foot >= 0 ? leg.Foot : leg.Shin);
        }
        return bones[name] = new Bone(this, control, joint);
    }

    /// <summary>By how many drawing units a foot could not reach the place that it was given.</summary>
    public float MissedStep => solver?.Missed ?? 0;

    /// <summary>
    /// Moves the object to where its animation has carried the figure, as a dash does; the figure stays where it is seen.
    /// May be called once at the end or in every frame.
    /// </summary>
    public void Arrive()
    {
        if (Gone || !HasObject || Posed() is not { } posed) return;
        var way = player!.TakeWay() / UnitsPerWorld;
        if (way == Vector2.Zero) return;
        Position = new Vector3(Object.ToWorld(way), Object.Depth);
        lastPlace = Object.Matrix.Translation;
        posed.Solve(player.Values, 0, Vector2.Zero);
    }

    void Pose(float seconds)
    {
        foreach (var bone in bones.Values) bone.Apply(player!.Values);
        solver!.Solve(player!.Values, seconds, Drift(seconds));
        isPosed = true;
        PickPictures(seconds);
        FollowTrails(seconds);
    }

    /// <summary>What is asked for a bone before the first frame finds the pose that this frame would have.</summary>
    PoseSolver? Posed()
    {
        if (solver is null || isPosed || !HasObject) return solver;
        player!.Evaluate();
        Pose(0);
        return solver;
    }

    /// <summary>The velocity of the whole object as the figure feels it, in drawing units a second.</summary>
    Vector2 Drift(float seconds)
    {
        var place = Object.Matrix.Translation;
        var way = lastPlace is { } last ? place - last : Vector2.Zero;
        lastPlace = place;
        if (seconds <= 0 || way == Vector2.Zero || way.LengthSquared() > FarthestMotion * FarthestMotion) return Vector2.Zero;
        if (Object.Rotation.Turned) way.X = -way.X;
        return way * UnitsPerWorld / seconds;
    }

    internal Vector3 PlaceOf(int joint, float along)
    {
        if (!HasObject) return default;
        if (Posed() is not { } posed || figure is null) return Position;
        ref readonly var limb = ref figure.Anatomy.Limbs[joint];
        var place = Vector2.Transform(limb.Pivot + along * EndOf(limb), posed.MatrixOf(joint));
        return new Vector3(Object.ToWorld(place / UnitsPerWorld), Object.Depth);
    }

    internal Rotation RotationOf(int joint)
    {
        if (!HasObject || figure is null || Posed() is not { } posed) return Rotation.None;
        var matrix = posed.MatrixOf(joint);
        var degrees = Rotation.Towards(new Vector2(matrix.M11, matrix.M12)).Degrees;
        ref readonly var limb = ref figure.Anatomy.Limbs[joint];
        return Object.Rotation * new Rotation(limb.Hold == Hold.Aimed ? degrees + limb.Drawn : degrees);
    }

    static Vector2 EndOf(in Limb limb)
    {
        var (sin, cos) = MathF.SinCos(limb.Drawn * MathF.PI / 180);
        return new Vector2(cos, sin) * limb.Length;
    }
}
