using System.Numerics;

namespace Tavro.Engine;

/// <summary>Two colliders that touch, for as long as they do.</summary>
sealed class Touch
{
    public Collider A = null!, B = null!;

    /// <summary>The last pass that found it.</summary>
    public long Seen;

    /// <summary>Whether its begin was told, so that its end will be.</summary>
    public bool Told;

    public bool Over;
}

/// <summary>
/// Finds who touches whom in one pass along the x axis, and only then tells. What listeners do meanwhile ends
/// contacts at once but never disturbs the list that is being told.
/// </summary>
sealed class Contacts(Physics physics)
{
    /// <summary>So near counts as touching: a body comes to rest this far from what stops it.</summary>
    const float Near = Solids.Gap * 2;

    readonly List<Collider?> colliders = [];
    readonly List<Touch> touches = [];
    readonly List<Touch> spare = [];
    readonly List<Touch> ended = [];
    readonly List<(Touch Touch, Moments Moment)> notices = [];
    Entry[] entries = new Entry[64];
    int count;
    bool telling;
    long pass = 1;
    long arrivals;

    /// <summary>Who came later than this is not among the entries yet.</summary>
    long sorted;

    /// <summary>What the pass needs of a collider, side by side in memory.</summary>
    struct Entry
    {
        public float Left, Right, Low, High;
        public int Layer, Meets;
        public Collider Collider;
        public Shape Shape;

        /// <summary>How its body has moved it in this step.</summary>
        public Vector2 Way;
    }

    public void Add(Collider collider)
    {
        collider.Age = ++arrivals;
        colliders.Add(collider);
    }

    public void Remove(Collider collider)
    {
        var place = colliders.IndexOf(collider);
        if (place >= 0) colliders[place] = null;
        for (var i = collider.Touches.Count - 1; i >= 0; i--) End(collider.Touches[i]);
    }

    /// <summary>Those that are on, in no order; a null was switched off since the last pass.</summary>
    public List<Collider?> All => colliders;

    // ---- finding ----

    public void Find()
    {
        Refresh();
        Sort();
        for (var i = 0; i < count; i++)
        {
            ref var a = ref entries[i];
            for (var j = i + 1; j < count && entries[j].Left <= a.Right; j++)
            {
                ref var b = ref entries[j];
                if (b.Low <= a.High && a.Low <= b.High && (a.Meets >> b.Layer & 1) != 0 && Overlap(a, b))
                    Meet(a.Collider, b.Collider);
            }
        }
        // Begins and stays come before ends, so that who steps from one floor to the next always stands on one.
        foreach (var touch in touches)
            if (touch.Seen == pass)
                notices.Add((touch, touch.Told ? Moments.ContactStay : Moments.ContactBegin));
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].Seen != pass)
                End(touches[i]);
        pass++;
    }

    /// <summary>A contact that the coming pass may no longer see: a body that bounced off has already left.</summary>
    public void Meet(Collider a, Collider b)
    {
        if (Known(a, b) is { } known)
        {
            known.Seen = pass;
            return;
        }
        if (!MayMeet(a, b)) return;
        if (a.Age > b.Age) (a, b) = (b, a);
        var touch = spare.Count > 0 ? spare[^1] : new Touch();
        if (spare.Count > 0) spare.RemoveAt(spare.Count - 1);
        (touch.A, touch.B, touch.Seen, touch.Told, touch.Over) = (a, b, pass, false, false);
        touches.Add(touch);
        a.Touches.Add(touch);
        b.Touches.Add(touch);
    }

    static Touch? Known(Collider a, Collider b)
    {
        if (a.Touches.Count > b.Touches.Count) (a, b) = (b, a);
        foreach (var touch in a.Touches)
            if (touch.A == b || touch.B == b)
                return touch;
        return null;
    }

    /// <summary>The parts of one body never meet, nor do two pieces of solid scenery.</summary>
    static bool MayMeet(Collider a, Collider b)
    {
        if (a.Object == b.Object) return false;
        var (bodyA, bodyB) = (a.Body, b.Body);
        return bodyA is null && bodyB is null ? a.Trigger || b.Trigger : bodyA != bodyB;
    }

    void Refresh()
    {
        colliders.RemoveAll(static collider => collider is null);
        // Entries keep last step's order, which is nearly this step's. Newcomers line up behind.
        var kept = 0;
        for (var i = 0; i < count; i++)
            if (entries[i].Collider.Running && entries[i].Collider.Age <= sorted)
                entries[kept++] = entries[i];
        foreach (var collider in colliders)
            if (collider!.Age > sorted)
            {
                if (kept == entries.Length) Array.Resize(ref entries, kept * 2);
                entries[kept++].Collider = collider;
            }
        if (kept < count) Array.Clear(entries, kept, count - kept);
        count = kept;
        sorted = arrivals;
        for (var i = 0; i < count; i++) Measure(ref entries[i]);
    }

    void Measure(ref Entry entry)
    {
        var collider = entry.Collider;
        entry.Shape = collider.Outline();
        entry.Layer = collider.Object.Layer;
        entry.Meets = physics.MeetsLayers(entry.Layer);
        Vector2 low = entry.Shape.Centre - entry.Shape.Reach, high = entry.Shape.Centre + entry.Shape.Reach;
        entry.Way = default;
        if (physics.HasFastBodies && collider.Body is { Fast: true } body)
        {
            entry.Way = body.Moved;
            low = Vector2.Min(low, low - entry.Way);
            high = Vector2.Max(high, high - entry.Way);
        }
        (entry.Left, entry.Low) = (low.X - Near, low.Y - Near);
        (entry.Right, entry.High) = (high.X, high.Y);
        // An outline that is nowhere, as after a division by zero, would hide others from each other.
        if (!(entry.Left <= entry.Right)) (entry.Left, entry.Right) = (float.PositiveInfinity, float.NegativeInfinity);
    }

    void Sort()
    {
        for (var i = 1; i < count; i++)
        {
            if (entries[i].Left >= entries[i - 1].Left) continue;
            var entry = entries[i];
            var place = i;
            for (; place > 0 && entries[place - 1].Left > entry.Left; place--) entries[place] = entries[place - 1];
            entries[place] = entry;
        }
    }

    /// <summary>A fast body is also looked for on the way that it took, close enough together to miss no thin wall.</summary>
    static bool Overlap(in Entry a, in Entry b)
    {
        var way = a.Way - b.Way;
        if (way == default) return Shape.Overlap(a.Shape, b.Shape, Near);
        var (reachA, reachB) = (a.Shape.Reach, b.Shape.Reach);
        var stride = MathF.Max(MathF.Min(reachA.X, reachA.Y) + MathF.Min(reachB.X, reachB.Y), .02f);
        var looks = Math.Min((int)(way.Length() / stride) + 1, 200);
        for (var i = 0; i <= looks; i++)
            if (Shape.Overlap(a.Shape.MovedBy(way * (-(float)i / looks)), b.Shape, Near))
                return true;
        return false;
    }

    // ---- telling ----

    void End(Touch touch)
    {
        if (touch.Over) return;
        touch.Over = true;
        touches.Remove(touch);
        touch.A.Touches.Remove(touch);
        touch.B.Touches.Remove(touch);
        if (touch.Told) notices.Add((touch, Moments.ContactEnd));
        ended.Add(touch);
    }

    /// <summary>Tells everything that has come up, also what comes up meanwhile.</summary>
    public void Tell()
    {
        if (telling) return;
        telling = true;
        try
        {
            for (var i = 0; i < notices.Count; i++)
            {
                var (touch, moment) = notices[i];
                if (touch.Over && moment != Moments.ContactEnd) continue;
                touch.Told = true;
                Tell(touch.A, touch.B, moment);
                Tell(touch.B, touch.A, moment);
            }
        }
        finally
        {
            notices.Clear();
            foreach (var touch in ended) touch.A = touch.B = null!; // A spare one keeps nobody's memory busy.
            spare.AddRange(ended);
            ended.Clear();
            telling = false;
        }
    }

    static void Tell(Collider own, Collider other, Moments moment)
    {
        if ((own.Object.Moments & moment) != 0) Tell(own.Object, new Contact(own, other), moment);
        if (own.Body is { } body && body.Object != own.Object && (body.Object.Moments & moment) != 0)
            Tell(body.Object, new Contact(own, other), moment);
    }

    static void Tell(SceneObject thing, Contact contact, Moments moment)
    {
        foreach (var component in thing.Components)
            if ((component.Moments & moment) != 0 && component is { Awake: true, Gone: false })
                Failures.Guard(static told => Tell(told.component, told.contact, told.moment), (component, contact, moment));
    }

    static void Tell(Component component, Contact contact, Moments moment)
    {
        if (moment == Moments.ContactBegin) component.OnContactBegin(contact);
        else if (moment == Moments.ContactStay) component.OnContactStay(contact);
        else component.OnContactEnd(contact);
    }
}
