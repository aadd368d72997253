using System.Numerics;

namespace Tavro.Engine;

/// <summary>Plays clips on a target, forwards and backwards, by default in real time: dialogs open while the game stands still.</summary>
public sealed class ClipPlayer : Component
{
    /// <summary>How the objects of the tree looked before any clip; moves are counted from there.</summary>
    readonly Dictionary<SceneObject, Vector3> rest = [];

    Clip? playing;
    float time;
    int way;

    /// <summary>What <see cref="Play(bool)"/> plays.</summary>
    public Clip? Clip { get; set; }

    /// <summary>Further ones, chosen by name.</summary>
    public List<Clip> Clips { get; set; } = [];

    /// <summary>What moves; its own object unless set.</summary>
    public SceneObject? Target { get; set; }

    public bool GameTime { get; set; }
    public bool Loops { get; set; }
    public bool PlaysAtOnce { get; set; }

    /// <summary>Switches the target off when a clip has come to its end; every start switches it on.</summary>
    public bool HidesAtEnd { get; set; }

    /// <summary>Runs when a clip has reached the end that it was played towards.</summary>
    public Signal OnEnd { get; set; } = new();

    public bool Playing => playing is not null;

    SceneObject Moved => Target ?? Object;

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    public void Play() => Play(true);

    /// <summary>From its beginning, even if it is on its way.</summary>
    public void Replay()
    {
        playing = null;
        Play();
    }

    public void Play(bool forward)
    {
        if (Clip is not null) Play(Clip, forward);
    }

    public void Play(string name, bool forward = true)
    {
        var clip = Clips.Find(clip => clip.Name == name) ?? (Clip?.Name == name ? Clip : null);
        if (clip is not null) Play(clip, forward);
    }

    void Play(Clip clip, bool forward)
    {
        Moved.Active = true;
        // Turned round on its way, it goes back from where it is.
        if (playing != clip) time = forward ? 0 : clip.Length;
        playing = clip;
        way = forward ? 1 : -1;
        Show(clip, time);
    }

    /// <summary>Stands where the clip begins or ends, at once.</summary>
    public void Jump(bool toEnd)
    {
        playing = null;
        if (Clip is { } clip) Show(clip, toEnd ? clip.Length : 0);
        if (toEnd && HidesAtEnd) Moved.Active = false;
    }

    public void Stop() => playing = null;

    protected internal override void OnDisabled() => playing = null;

    protected internal override void OnFrame()
    {
        if (playing is not { } clip) return;
        var before = time;
        time = Math.Clamp(time + way * (GameTime ? Clock.Delta : Clock.RealDelta), 0, clip.Length);
        Show(clip, time);
        foreach (var call in clip.Calls)
            if (way > 0 && (before < call.Time || before == 0 && call.Time == 0) && call.Time <= time)
                Call(call.Method);
        if (playing != clip || time != (way > 0 ? clip.Length : 0)) return;
        if (Loops)
        {
            time = way > 0 ? 0 : clip.Length;
            return;
        }
        playing = null;
        if (way > 0 && HidesAtEnd) Moved.Active = false;
        OnEnd.Invoke();
    }

    void Call(string method)
    {
        foreach (var component in Moved.Components)
            if (SignalTarget.Resolve(component, method, []) is not null)
            {
                new SignalTarget { Component = component, Method = method }.Invoke();
                return;
            }
    }

    void Show(Clip clip, float at)
    {
        foreach (var track in clip.Tracks)
            if ((track.Path == "." ? Moved : Moved.Find(track.Path)) is { } thing)
                Apply(track, thing, at);
    }

    void Apply(Clip.Track track, SceneObject thing, float at)
    {
        var keys = track.Keys;
        var next = 0;
        while (next < keys.Count && keys[next].Time <= at) next++;
        var from = keys[Math.Max(0, next - 1)];
        var value = from.Value;
        if (next > 0 && next < keys.Count)
        {
            var to = keys[next];
            value = Vector4.Lerp(value, to.Value, to.Easing.At((at - from.Time) / (to.Time - from.Time)));
        }
        switch (track.Kind)
        {
            case ClipKind.Move:
                if (!rest.TryGetValue(thing, out var place)) rest[thing] = place = thing.LocalPosition;
                thing.LocalPosition = place + new Vector3(value.X, value.Y, 0);
                break;
            case ClipKind.Scale: thing.LocalScale = new Vector2(value.X, value.Y); break;
            case ClipKind.Turn: thing.LocalRotation = thing.LocalRotation with { Degrees = value.X }; break;
            case ClipKind.Active: thing.Active = from.Value.X > 0; break;
            case ClipKind.Alpha when thing.Get<Drawable>() is { } drawable: drawable.Alpha = value.X; break;
            case ClipKind.Colour when thing.Get<Drawable>() is { } drawable: drawable.Colour = new Colour(value.X, value.Y, value.Z, value.W); break;
            case ClipKind.Image when thing.Get<Sprite>() is { } sprite: sprite.Image = Templates.Current.Assets.Find<SpriteImage>(from.Text); break;
        }
    }
}
