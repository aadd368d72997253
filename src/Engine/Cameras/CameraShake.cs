using System.Numerics;

namespace Tavro.Engine;

/// <summary>One way to shake: authored by name of what it is for, or made on the spot.</summary>
public sealed class Shaking
{
    /// <summary>How far the picture goes at first, in world units.</summary>
    public Vector2 Strength { get; set; } = new(.1f);

    public float Seconds { get; set; } = .4f;

    /// <summary>How soon it calms down: 0 keeps its strength to the end, 1 loses it evenly, more loses most of it at once.</summary>
    public float Decay { get; set; } = 1;

    /// <summary>How often a second it goes to and fro.</summary>
    public float Speed { get; set; } = 14;
}

/// <summary>Shakes the picture of the camera on its object. Several shakes add up.</summary>
public sealed class CameraShake : Component
{
    readonly List<(Shaking How, float Since)> running = [];

    /// <summary>The shakes that the game asks for by number.</summary>
    public List<Shaking> Presets { get; set; } = [];

    /// <summary>Goes on while the game stands still; else it stops with the game, and so does the picture.</summary>
    public bool RealTime { get; set; }

    public void Shake(int preset) => Shake(Presets[preset]);

    public void Shake(Shaking how) => running.Add((how, 0));

    protected internal override void OnLateFrame()
    {
        if (running.Count == 0) return;
        var seconds = RealTime ? Clock.RealDelta : Clock.Delta;
        var away = Vector2.Zero;
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var (how, since) = running[i];
            since += seconds;
            running[i] = (how, since);
            if (since < how.Seconds) away += Away(how, since, i);
            else running.RemoveAt(i);
        }
        Show(away);
    }

    /// <summary>Two waves a direction that never fall into step, so that it looks like no pattern.</summary>
    static Vector2 Away(Shaking how, float since, int number)
    {
        var left = MathF.Pow(1 - since / how.Seconds, how.Decay);
        var turn = since * how.Speed * MathF.Tau + number;
        return how.Strength * left * new Vector2(
            .7f * MathF.Sin(turn) + .3f * MathF.Sin(turn * 1.7f + 1),
            .7f * MathF.Cos(turn * 1.13f) + .3f * MathF.Sin(turn * 2.3f));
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
