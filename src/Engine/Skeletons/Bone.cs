using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// One bone of a running <see cref="Skeleton"/>: where it is, and what code makes of it. What is set here wins over
/// every animation until it is null again.
/// </summary>
public sealed class Bone
{
    readonly Skeleton skeleton;
    readonly int control;
    readonly int joint;

    internal Bone(Skeleton skeleton, int control, int joint)
    {
        this.skeleton = skeleton;
        this.control = control;
        this.joint = joint;
    }

    /// <summary>
    /// Degrees as the animation file counts them for this bone: a direction for an arm or a weapon, otherwise a turn away from the drawing.
    /// </summary>
    public float? Turn { get; set; }

    /// <summary>A shift from its place, for a foot the place itself; in drawing units.</summary>
    public float? X { get; set; }

    public float? Y { get; set; }

    /// <summary>Lets the animations have it again.</summary>
    public void Release() => Turn = X = Y = null;

    /// <summary>Where its joint is in the world.</summary>
    public Vector3 Position => skeleton.PlaceOf(joint, 0);

    /// <summary>Where its far end is in the world: a blade's point, a muzzle.</summary>
    public Vector3 Tip => skeleton.PlaceOf(joint, 1);

    /// <summary>A place between the two: 0 is the joint, 1 the far end.</summary>
    public Vector3 At(float along) => skeleton.PlaceOf(joint, along);

    /// <summary>Where it points, as a rotation in the world.</summary>
    public Rotation Rotation => skeleton.RotationOf(joint);

    internal void Apply(Span<float> values)
    {
        if (Turn is { } turn) values[Anatomy.Of(control, Channel.Turn)] = turn;
        if (X is { } x) values[Anatomy.Of(control, Channel.X)] = x;
        if (Y is { } y) values[Anatomy.Of(control, Channel.Y)] = y;
    }
}

/// <summary>Keeps its object at a bone of a skeleton, by default that of the nearest object above.</summary>
public sealed class BoneFollower : Component
{
    public Skeleton? Skeleton { get; set; }

    public string Bone { get; set; } = "root";

    /// <summary>At the bone's far end instead of its joint.</summary>
    public bool AtTip { get; set; }

    /// <summary>Or so far along it: .5 is the middle of its picture.</summary>
    public float Along { get; set; }

    /// <summary>Turns with the bone, too.</summary>
    public bool Turns { get; set; }

    protected internal override void OnLateFrame() => Follow();

    /// <summary>Goes there now, for whoever lets the skeleton move on by more than a frame.</summary>
    public void Follow()
    {
        Skeleton ??= GetInParents<Skeleton>();
        if (!Skeleton.Alive() || Skeleton.Bone(Bone) is not { } bone) return;
        var place = bone.At(AtTip ? 1 : Along);
        Position = place with { Z = Object.Depth };
        if (Turns) Object.Rotation = bone.Rotation;
    }
}
