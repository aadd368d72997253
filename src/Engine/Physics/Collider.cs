using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// The outline by which an object touches others. It follows the object's place, rotation, scale and facing, and
/// any change of these, or of its own measures, by an animation leaves a contact the same contact.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>Its middle, from the object's place.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Only notices others; one that is no trigger also stops bodies, or with a body is stopped.</summary>
    public bool Trigger { get; set; }

    /// <summary>The upright box around it in the world.</summary>
    public Box Bounds => Outline().Bounds;

    /// <summary>The body that carries it: on its own object or the nearest above.</summary>
    public Body? Body => GetInParents<Body>();

    public bool Contains(Vector2 point) => Outline().Meets(point, Vector2.UnitX) == 0;

    internal abstract Shape Outline();

    /// <summary>The contacts it has now.</summary>
    internal List<Touch> Touches { get; } = [];

    /// <summary>Who was here first is told first, so that a victim reads a shot before the shot goes back to its pool.</summary>
    internal long Age { get; set; }

    protected internal sealed override void OnEnabled() => Physics.Current.Add(this);

    protected internal sealed override void OnDisabled() => Physics.Current.Remove(this);
}

public sealed class BoxCollider : Collider
{
    public Vector2 Size { get; set; } = Vector2.One;

    internal override Shape Outline() => Shape.Box(Offset, Size, Object.Matrix);
}

public sealed class CircleCollider : Collider
{
    public float Radius { get; set; } = .5f;

    internal override Shape Outline() => Shape.Circle(Offset, Radius, Object.Matrix);
}

/// <summary>Solid ground without end: everything below the object's place.</summary>
public sealed class GroundLine : Collider
{
    const float Width = 20_000, Depth = 100;

    internal override Shape Outline() => Shape.Box(Offset - new Vector2(0, Depth / 2), new Vector2(Width, Depth), Object.Matrix);
}
