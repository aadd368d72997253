using System.Numerics;

namespace Tavro.Engine;

public sealed partial class SceneObject
{
    /// <summary>A jump further than this within one step is a new place, not a motion that drawing should fill in.</summary>
    const float FarthestMotion = 3;

    Vector3 localPosition;
    Rotation localRotation;
    Vector2 localScale = Vector2.One;
    Matrix3x2 matrix = Matrix3x2.Identity;
    bool matrixIsOld = true;
    Vector3 before;
    long movedInFrame = -1;
    long movedInStep = -1;
    long appearedIn = -1;

    /// <summary>x to the right, y up, and z as depth: what has the smaller z stands in front.</summary>
    /// <exception cref="ArgumentException">It is no place; one object that stands nowhere would confuse contacts and drawing for all.</exception>
    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            if (!float.IsFinite(value.X + value.Y + value.Z)) throw new ArgumentException($"'{Name}' cannot stand at {value}.");
            if (world is not null) Remember(world.Clock);
            localPosition = value;
            if (appearedIn == world?.Clock.Frame) before = value;
            Moved();
        }
    }

    /// <summary>What comes into sight, or to another parent, was nowhere before: wherever it is put in this frame, it has not moved there.</summary>
    void Appear()
    {
        before = localPosition;
        appearedIn = world?.Clock.Frame ?? -1;
    }

    /// <summary>Keeps the place before the first change of a step or a frame, for drawing between the two.</summary>
    void Remember(Clock clock)
    {
        if (movedInStep == clock.StepNumber) return;
        if (clock.InStep) movedInStep = clock.StepNumber;
        else if (movedInFrame == clock.Frame) return;
        movedInFrame = clock.Frame;
        before = localPosition;
    }

    public Rotation LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            Moved();
        }
    }

    public Vector2 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Moved();
        }
    }

    public Vector3 Position
    {
        get => new(Matrix.Translation, Depth);
        set
        {
            var place = new Vector2(value.X, value.Y);
            LocalPosition = Parent is null
                ? value
                : new Vector3(Matrix3x2.Invert(Parent.Matrix, out var back) ? Vector2.Transform(place, back) : place, value.Z - Parent.Depth);
        }
    }

    public Rotation Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Parent.Rotation.Inverse * value;
    }

    public float Depth => localPosition.Z + (Parent?.Depth ?? 0);

    /// <summary>From this object's own space to the world's.</summary>
    public Matrix3x2 Matrix
    {
        get
        {
            if (!matrixIsOld) return matrix;
            matrix = Local();
            if (Parent is not null) matrix *= Parent.Matrix;
            matrixIsOld = false;
            return matrix;
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, Matrix);

    public Vector2 ToLocal(Vector2 place) =>
        Matrix3x2.Invert(Matrix, out var back) ? Vector2.Transform(place, back) : Vector2.Zero;

    /// <summary>Moves along the object's own axes: a fighter that faces left goes left.</summary>
    public void MoveAlong(float right, float up = 0)
    {
        var way = Rotation.Turn(new Vector2(right, up));
        Position += new Vector3(way, 0);
    }

    /// <summary>The matrix to draw with when the display shows a moment between two steps; <paramref name="share"/> of the last one.</summary>
    internal Matrix3x2 MatrixAt(float share)
    {
        var shown = Matrix;
        if (world is not null && (share < 1 || world.Clock.StepShare < 1)) shown.Translation += WayBack(world.Clock, share);
        return shown;
    }

    /// <summary>
    /// How far this stands behind its place at that moment. Only places are shown between two steps, not turns
    /// and sizes, so the rest of the matrix holds.
    /// </summary>
    Vector2 WayBack(Clock clock, float share)
    {
        var back = Parent?.WayBack(clock, share) ?? Vector2.Zero;
        var reached = movedInStep == clock.StepNumber ? clock.ShareOfStep(share)
            : movedInFrame == clock.Frame ? share
            : 1;
        if (reached >= 1) return back;
        var way = new Vector2(before.X - localPosition.X, before.Y - localPosition.Y);
        if (way.LengthSquared() >= FarthestMotion * FarthestMotion) return back;
        way *= 1 - reached;
        return back + (Parent is null ? way : Vector2.TransformNormal(way, Parent.Matrix));
    }

    Matrix3x2 Local()
    {
        var (sin, cos) = localRotation.Degrees == 0 ? (0f, 1f) : MathF.SinCos(localRotation.Degrees * MathF.PI / 180);
        var side = localRotation.Turned ? -1 : 1;
        return new Matrix3x2(
            cos * localScale.X * side, sin * localScale.X,
            -sin * localScale.Y * side, cos * localScale.Y,
            localPosition.X, localPosition.Y);
    }

    void Moved()
    {
        if (matrixIsOld) return;
        matrixIsOld = true;
        foreach (var child in children) child.Moved();
    }
}
