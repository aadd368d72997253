using System.Numerics;

namespace Tavro.Engine;

/// <summary>Leads the camera on its object after one thing, or the middle of several, and keeps the view within limits.</summary>
public sealed class CameraFollow : Component
{
    /// <summary>How long the view takes to look the other way when the followed thing turns back.</summary>
    const float AheadSeconds = .5f;

    /// <summary>How long it takes to step back for its guest, or to come near again.</summary>
    const float RoomSeconds = .45f;

    readonly List<SceneObject> followed = [];
    Camera? camera;
    Vector2 place, shown, moved, lag, middle, glide;
    float ahead, side, glided, glideSeconds, fullHeight, zoom = 1, room = 1;
    SceneObject? guest;
    bool placed, glides;

    /// <summary>From what it follows to the middle of the view.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>The seconds in which it makes up for two thirds of a lag; 0 never lags.</summary>
    public float Smoothing { get; set; }

    /// <summary>How far it looks ahead in the direction in which the followed thing last went.</summary>
    public float LookAhead { get; set; }

    /// <summary>What lies beyond these is not shown; null where there is no limit.</summary>
    public float? LeftLimit { get; set; }
    public float? RightLimit { get; set; }
    public float? LowLimit { get; set; }
    public float? HighLimit { get; set; }

    /// <summary>Is shown too, as far as there is room: first the view leans towards it, then it grows.</summary>
    [Live]
    public SceneObject? Guest
    {
        get => guest;
        set
        {
            if (value != guest) Glide(2 * RoomSeconds);
            guest = value;
        }
    }

    /// <summary>So much is seen beyond the guest, and beyond what is followed while there is one.</summary>
    public float GuestMargin { get; set; }

    /// <summary>For its guest the view grows to this many times its size at the most.</summary>
    public float MostRoom { get; set; } = 1;

    /// <summary>2 shows things twice as large.</summary>
    [Live]
    public float Zoom
    {
        get => zoom;
        set
        {
            zoom = MathF.Max(value, .01f);
            if (camera is not null) camera.HalfHeight = fullHeight * room / zoom;
        }
    }

    public void Follow(params ReadOnlySpan<SceneObject> things)
    {
        followed.Clear();
        foreach (var thing in things) followed.Add(thing);
        placed &= followed.Count > 0;
    }

    internal void AddFollowed(in Box area, List<SceneObject> found)
    {
        foreach (var thing in followed)
            if (thing.Alive() && area.Contains(new Vector2(thing.Position.X, thing.Position.Y)))
                found.Add(thing);
    }

    /// <summary>Makes the jump after a change of limits, offset or what is followed a soft one, over this many seconds.</summary>
    public void Glide(float seconds)
    {
        (glided, glideSeconds) = (0, seconds);
        glides = placed;
    }

    float GlideLeft => glided >= glideSeconds ? 0 : 1 - Easing.InOutSine.At(glided / glideSeconds);

    public Tween ZoomTo(float to, float seconds) => Object.TweenNumber(zoom, to, seconds, value => Zoom = value);

    protected internal override void OnWake()
    {
        camera = Get<Camera>() ?? throw new InvalidOperationException($"'{Object.Name}' follows without a camera.");
        fullHeight = camera.HalfHeight;
        Zoom = zoom;
    }

    protected internal override void OnLateFrame()
    {
        followed.RemoveAll(static thing => !thing.Alive());
        if (followed.Count == 0) return;
        var seconds = Clock.Delta;
        Aim(seconds);
        var goal = Limit(WithGuest(middle + Offset + new Vector2(ahead, 0), seconds));
        // A glide makes up for a change of limits alone: how far the view lags behind a run stays as it was.
        if (!placed || Smoothing <= 0) lag = Vector2.Zero;
        else if (!glides) lag = (goal - place) * MathF.Exp(-seconds / Smoothing);
        place = goal - lag;
        if (glides) glide = shown + moved - place; // As fast as it was: the picture would stand still for a frame otherwise.
        glides = false;
        glided += seconds;
        var next = place + glide * GlideLeft;
        (moved, shown, placed) = (placed ? next - shown : Vector2.Zero, next, true);
        Object.Position = new Vector3(shown, Object.Position.Z);
    }

    /// <summary>Finds the middle of what it follows, where the picture shows it: in slow motion that is between two physics steps.</summary>
    void Aim(float seconds)
    {
        var before = middle;
        middle = default;
        foreach (var thing in followed) middle += thing.MatrixAt(1).Translation / followed.Count;
        if (LookAhead == 0 || !placed) return;
        var way = middle.X - before.X;
        if (MathF.Abs(way) > .005f * seconds) side = MathF.Sign(way);
        ahead += (side * LookAhead - ahead) * (1 - MathF.Exp(-seconds / AheadSeconds));
    }

    Vector2 WithGuest(Vector2 goal, float seconds)
    {
        var there = guest.Alive() ? guest!.Position.X : (float?)null;
        var needed = there is null ? 0 : MathF.Abs(there.Value - middle.X) / 2 + GuestMargin;
        var due = Math.Clamp(needed / (fullHeight / zoom * Screen.Aspect), 1, MostRoom);
        room = due + (room - due) * MathF.Exp(-seconds / RoomSeconds);
        Zoom = zoom;
        if (there is not { } x) return goal;
        var reach = MathF.Max(camera!.View.Size.X / 2 - GuestMargin, 0);
        return goal with { X = Math.Clamp(Math.Clamp(goal.X, x - reach, x + reach), middle.X - reach, middle.X + reach) };
    }

    Vector2 Limit(Vector2 goal)
    {
        var half = camera!.View.Size / 2;
        return new Vector2(Limit(goal.X, half.X, LeftLimit, RightLimit), Limit(goal.Y, half.Y, LowLimit, HighLimit));
    }

    static float Limit(float goal, float half, float? low, float? high)
    {
        if (low is { } from && high is { } to && to - from < half * 2) return (from + to) / 2;
        return MathF.Min(MathF.Max(goal, low + half ?? float.NegativeInfinity), high - half ?? float.PositiveInfinity);
    }
}
