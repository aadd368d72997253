using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Lets physics move an object: by its velocity, by gravity and by what pushes it, and stopped by solid scenery.
/// Its solid outline are the colliders on and below the object that are no triggers.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Slower than this a body does not bounce any more.</summary>
    const float LeastBounce = .5f;

    Vector2 velocity;
    Vector2 force;
    float torque;

    /// <summary>World units a second.</summary>
    /// <exception cref="ArgumentException">It is no speed, as after a push of something without mass.</exception>
    [Live]
    public Vector2 Velocity
    {
        get => velocity;
        set => velocity = float.IsFinite(value.X + value.Y) ? value : throw new ArgumentException($"A body cannot move by {value}.");
    }

    /// <summary>Degrees a second, anticlockwise.</summary>
    [Live] public float AngularVelocity { get; set; }

    /// <summary>Moves by its velocity alone: no gravity, no force, no wall.</summary>
    public bool Kinematic { get; set; }

    public float GravityScale { get; set; } = 1;
    public float Mass { get; set; } = 1;

    /// <summary>How hard it is to spin; for a box about its mass times its width squared, divided by six.</summary>
    public float Inertia { get; set; } = .1f;

    /// <summary>The share of its speed that it loses in a second, roughly.</summary>
    public float Drag { get; set; }

    public float AngularDrag { get; set; } = .05f;

    /// <summary>The share of its speed with which it comes back from what it hits.</summary>
    public float Bounce { get; set; }

    /// <summary>How strongly the ground holds what slides on it.</summary>
    public float Friction { get; set; } = .4f;

    /// <summary>Whether something solid carried it in the last physics step.</summary>
    public bool OnGround { get; private set; }

    /// <summary>The way it went in the last physics step.</summary>
    internal Vector2 Moved { get; private set; }

    /// <summary>Whether it may have jumped over something thin in the last physics step.</summary>
    internal bool Fast => Moved.LengthSquared() > .01f;

    /// <summary>Its solid colliders, gathered anew in each physics step.</summary>
    internal List<Solid> Outline { get; } = [];

    /// <summary>A force that works for one physics step; call it in each one for a lasting force.</summary>
    public void AddForce(Vector2 newtons) => force += newtons;

    /// <summary>A blow: changes the velocity at once, but not that of a kinematic body.</summary>
    public void Push(Vector2 impulse)
    {
        if (!Kinematic) Velocity += impulse / Mass;
    }

    /// <summary>A turning force that works for one physics step.</summary>
    public void AddTorque(float newtonMetres) => torque += newtonMetres;

    public void Stop()
    {
        Velocity = default;
        AngularVelocity = 0;
        force = default;
        torque = 0;
    }

    protected internal override void OnEnabled() => Physics.Current.Add(this);

    protected internal override void OnDisabled()
    {
        Physics.Current.Remove(this);
        OnGround = false;
        Moved = default;
        Stop(); // What comes back from a pool lies still.
    }

    internal void Step(float seconds, Vector2 gravity, Solids solids)
    {
        OnGround = false;
        Moved = default;
        var (push, spin) = (force == default ? default : force / Mass, torque == 0 ? 0 : torque / Inertia * (180 / MathF.PI));
        force = default;
        torque = 0;
        if (!Kinematic)
        {
            Velocity = (Velocity + (gravity * GravityScale + push) * seconds) / (1 + Drag * seconds);
            AngularVelocity = (AngularVelocity + spin * seconds) / (1 + AngularDrag * seconds);
        }
        if (!Kinematic && Outline.Count > 0) Moved = solids.Free(this);
        if (Velocity != default) Moved += Kinematic || Outline.Count == 0 ? Velocity * seconds : solids.Carry(this, seconds);
        if (Moved != default) Position += new Vector3(Moved, 0);
    }

    /// <summary>Takes away the speed towards a surface, or turns it back; what is left slides along it.</summary>
    internal void Hit(Vector2 normal)
    {
        var towards = -Vector2.Dot(Velocity, normal);
        if (towards <= 0) return;
        var back = towards * Bounce > LeastBounce ? towards * Bounce : 0;
        Velocity += normal * (towards + back);
        if (normal.Y <= 0) return;
        var hold = MathF.Min(MathF.Abs(Velocity.X), Friction * towards);
        Velocity -= new Vector2(MathF.CopySign(hold, Velocity.X), 0);
        OnGround |= back == 0;
    }

    /// <summary>Spin is seen between physics steps, too, so it goes with the frames.</summary>
    internal void Spin(float seconds)
    {
        if (AngularVelocity == 0) return;
        var rotation = Object.Rotation;
        var turn = rotation.Turned ? -AngularVelocity : AngularVelocity;
        Object.Rotation = rotation with { Degrees = MathF.IEEERemainder(rotation.Degrees + turn * seconds, 360) };
    }
}
