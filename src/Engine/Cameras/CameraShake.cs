using System.Numerics;

namespace Tavro.Engine;

/// <summary>One way to shake: authored by name of what it is for, or made on the spot.</summary>
public sealed record Shaking
{
    /// <summary>How far the picture goes at first, in world units.</summary>
    public Vector2 Strength { get; set; } = new(.1f);

    public float Seconds { get; set; } = .4f;

    /// <summary>How soon it calms down: 0 keeps its strength to the end, 1 loses it evenly, more loses most of it at once.</summary>
    public float Decay { get; set; } = 1;

    /// <summary>How often a second it goes to and fro.</summary>
    public float Speed { get; set; } = 10;
}

/// <summary>Shakes the picture of the camera on its object. Different shakes add up; one that comes again while it runs only gets its strength back.</summary>
public sealed class CameraShake : Component
{
    readonly List<(Shaking How, float Since, float Turned)> running = [];

    /// <summary>The shakes that the game asks for by number.</summary>
    public List<Shaking> Presets { get; set; } = [];

    /// <summary>Goes on while the game stands still; else it stops with the game, and so does the picture.</summary>
    public bool RealTime { get; set; }

    public void Shake(int preset) => Shake(Presets[preset]);

    public void Shake(Shaking how)
    {
        // Twenty blows that land at once are no earthquake.
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].How != how) continue;
            running[i] = running[i] with { Since = 0 };
            return;
        }
        running.Add((how, 0, 0));
    }

    protected internal override void OnLateFrame()
    {
        if (running.Count == 0) return;
        var seconds = RealTime ? Clock.RealDelta : Clock.Delta;
        var away = Vector2.Zero;
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var (how, since, turned) = running[i];
            (since, turned) = (since + seconds, turned + seconds);
            running[i] = (how, since, turned);
            if (since < how.Seconds) away += Away(how, since, turned);
            else running.RemoveAt(i);
        }
        Show(away);
    }

    /// <summary>
    /// Two waves a direction that never fall into step, so that it looks like no pattern. Neither is much faster than
    /// <see cref="Shaking.Speed"/>: what turns round in every picture is seen as a flicker.
    /// </summary>
    static Vector2 Away(Shaking how, float since, float turned)
    {
        var left = MathF.Pow(1 - since / how.Seconds, how.Decay);
        var turn = turned * how.Speed * MathF.Tau;
        return how.Strength * left * new Vector2(
            .7f * MathF.Sin(turn) + .3f * MathF.Sin(turn * .63f + 1),
            .7f * MathF.Cos(turn * 1.13f) + .3f * MathF.Sin(turn * .71f));
    }

    protected internal override void OnDisabled()
    {
        running.Clear();
        Show(default);
    }

    void Show(Vector2 away)
    {
        if (Get<Camera>() is { } camera) camera.Shake = away;
    }
}
