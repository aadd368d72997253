using System.Numerics;

namespace Tavro.Engine;

/// <summary>A collider that a ray met, and where.</summary>
public readonly record struct RayHit(Collider Collider, Vector2 Point, float Distance);

/// <summary>
/// The running world's contacts and bodies. Each physics step moves the bodies, finds all contacts and then tells
/// them; questions can be asked at any time and see everything where it stands now.
/// </summary>
public sealed class Physics
{
    static readonly WorldSlot<Physics> running = new(static () => new Physics(World.Current));

    readonly World world;
    readonly Contacts contacts;
    readonly Solids solids;
    readonly List<Body> bodies = [];
    readonly int[] meets = new int[32];

    Physics(World world)
    {
        this.world = world;
        contacts = new Contacts(this);
        solids = new Solids(this);
        Array.Fill(meets, Layers.All);
        world.StepEnded += Step;
        world.FrameStarted += Spin;
        world.SwitchedOff += contacts.Tell;
    }

    public static Physics Current => running.Value;

    public Vector2 Gravity { get; set; } = new(0, -9.81f);

    /// <summary>Whether objects of these two layers touch and stop one another; at first all do.</summary>
    public void SetMeeting(int layer, int other, bool meet)
    {
        Set(layer, other);
        Set(other, layer);

        void Set(int one, int two) => meets[one] = meet ? meets[one] | 1 << two : meets[one] & ~(1 << two);
    }

    public bool Meet(int layer, int other) => (meets[layer] >> other & 1) != 0;

    internal int MeetsLayers(int layer) => meets[layer];

    // ---- questions ----

    /// <summary>A collider of these <see cref="Layers.Mask">layers</see> that a circle overlaps, or null.</summary>
    public Collider? InCircle(Vector2 centre, float radius, int layers = Layers.All) =>
        Overlapping(Shape.Circle(centre, radius, Matrix3x2.Identity), layers, null);

    /// <summary>Puts all colliders that a circle overlaps into <paramref name="found"/>, which is emptied first.</summary>
    public void InCircle(Vector2 centre, float radius, int layers, List<Collider> found) =>
        Overlapping(Shape.Circle(centre, radius, Matrix3x2.Identity), layers, found);

    Collider? Overlapping(in Shape shape, int layers, List<Collider>? found)
    {
        found?.Clear();
        var bounds = shape.Bounds;
        foreach (var collider in contacts.All)
        {
            if (collider is null || (layers >> collider.Object.Layer & 1) == 0) continue;
            var outline = collider.Outline();
            if (!outline.Bounds.Overlaps(bounds) || !Shape.Overlap(outline, shape)) continue;
            if (found is null) return collider;
            found.Add(collider);
        }
        return null;
    }

    /// <summary>The first collider of these layers on the way, with the point where it is met; null: nothing stands there.</summary>
    public RayHit? CastRay(Vector2 from, Vector2 direction, float length, int layers = Layers.All)
    {
        RayHit? nearest = null;
        foreach (var collider in contacts.All)
            if (Meets(collider, from, direction, length, layers) is { } hit && !(nearest?.Distance <= hit.Distance))
                nearest = hit;
        return nearest;
    }

    static RayHit? Meets(Collider? collider, Vector2 from, Vector2 direction, float length, int layers)
    {
        if (collider is null || (layers >> collider.Object.Layer & 1) == 0 || direction == default) return null;
        var way = Vector2.Normalize(direction) * length;
        var share = collider.Outline().Meets(from, way);
        return share <= 1 ? new RayHit(collider, from + way * share, length * share) : null;
    }

    // ---- the step ----

    internal bool HasFastBodies { get; private set; }

    internal void Add(Collider collider) => contacts.Add(collider);

    internal void Remove(Collider collider)
    {
        contacts.Remove(collider);
        if (!world.SwitchingOff) contacts.Tell();
    }

    internal void Add(Body body) => bodies.Add(body);

    internal void Remove(Body body) => bodies.Remove(body);

    internal void Touched(Collider part, Collider solid) => contacts.Meet(part, solid);

    void Step(float seconds)
    {
        foreach (var body in bodies) body.Outline.Clear();
        solids.Gather(contacts.All);
        HasFastBodies = false;
        foreach (var body in bodies)
        {
            Failures.Guard(static step => step.body.Step(step.seconds, step.Gravity, step.solids), (body, seconds, Gravity, solids));
            HasFastBodies |= body.Fast;
        }
        contacts.Find();
        contacts.Tell();
    }

    void Spin()
    {
        foreach (var body in bodies) body.Spin(world.Clock.Delta);
    }
}
