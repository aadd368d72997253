using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// A phone's stick, on a widget that catches the finger or with one that is passed on in the object's own space. It steers the world's
/// <see cref="Input.Steering"/> and shows what the keys steer, too.
/// </summary>
public sealed class TouchStick : Component, IPressTarget, IDragTarget
{
    int? finger;
    Vector2 push;

    /// <summary>How far the knob goes from the ring's middle.</summary>
    public float Radius { get; set; } = .25f;

    /// <summary>The share of the radius that a resting thumb may wander without steering.</summary>
    public float DeadZone { get; set; } = .15f;

    /// <summary>The ring comes to where the finger is put down and goes after it; else it stays and the finger steers from there.</summary>
    public bool Floats { get; set; } = true;

    /// <summary>What shows where the finger is, if anything.</summary>
    public SceneObject? Handle { get; set; }

    /// <summary>The ring's middle now.</summary>
    public Vector2 Ring { get; private set; }

    /// <summary>The knob's place now, by finger or keys.</summary>
    public Vector2 Knob => Ring + Radius * (finger is null ? KeySteering : push);

    /// <summary>Each frame in which the player steers that way, by whatever means.</summary>
    public event Action? MovedLeft, MovedRight;

    public void Press(int pointer, Vector2 place)
    {
        if (finger is not null || !Running) return;
        finger = pointer;
        if (Floats) Ring = place;
        Drag(pointer, place);
    }

    public void Drag(int pointer, Vector2 place)
    {
        if (finger != pointer) return;
        var away = place - Ring;
        var length = away.Length();
        if (length > Radius)
        {
            if (Floats) Ring = place - away / length * Radius;
            away *= Radius / length;
        }
        push = away / Radius;
        Steer(length <= Radius * DeadZone ? default : push * ((push.Length() - DeadZone) / (1 - DeadZone) / push.Length()));
    }

    public void Release(int pointer)
    {
        if (finger != pointer) return;
        finger = null;
        push = Ring = default;
        Steer(default);
    }

    void IPressTarget.PressBegins(Press press) => Press(press.Pointer.Id, Object.ToLocal(press.Place));

    void IPressTarget.PressEnds(Press press, bool counts) => Release(press.Pointer.Id);

    bool IDragTarget.WantsDrag(Vector2 way) => true;

    void IDragTarget.DragBegins(Press press) => Follow(press);

    void IDragTarget.Drag(Press press) => Follow(press);

    void IDragTarget.DragEnds(Press press) => Release(press.Pointer.Id);

    void Follow(Press press) => Drag(press.Pointer.Id, Object.ToLocal(press.Place));

    protected internal override void OnFrame()
    {
        if (Handle.Alive()) Handle.LocalPosition = new Vector3(Knob, Handle.LocalPosition.Z);
        var steering = Input.Current.Steering.X;
        if (steering < 0) Failures.TellAll(MovedLeft);
        if (steering > 0) Failures.TellAll(MovedRight);
    }

    protected internal override void OnDisabled()
    {
        if (finger is { } held) Release(held);
    }

    static Vector2 KeySteering => Input.Current.Steering is var way && way.LengthSquared() > 1 ? Vector2.Normalize(way) : way;

    static void Steer(Vector2 way)
    {
        var input = Input.Current;
        input.Action(Input.Left).Touch(MathF.Max(0, -way.X));
        input.Action(Input.Right).Touch(MathF.Max(0, way.X));
        input.Action(Input.Down).Touch(MathF.Max(0, -way.Y));
        input.Action(Input.Up).Touch(MathF.Max(0, way.Y));
    }
}
