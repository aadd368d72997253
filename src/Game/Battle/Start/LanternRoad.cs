using System.Numerics;

namespace Tavro.Battle;

/// <summary>
/// Five wanderers on the road of the title picture. They keep the pace of the first one, hills come and go, and each
/// lamp that they pass begins to burn.
/// </summary>
public sealed class LanternRoad : Component
{
    /// <summary>World units from one lamp to the next, and of the road's drawing until it begins anew.</summary>
    const float Gap = 4.7f, Length = 25.6f;

    /// <summary>How far below the edge of the hill they walk.</summary>
    const float BelowEdge = .33f;

    /// <summary>The share of a run that looks like walking.</summary>
    const float Stroll = .5f;

    public Camera camera = null!;

    /// <summary>From the first to the last; each keeps the place where it stands in the picture.</summary>
    public List<Skeleton> wanderers = [];

    public List<SceneObject> lamps = [];

    float pace;

    protected override void OnStart()
    {
        for (var i = 0; i < lamps.Count; i++)
        {
            Stand(lamps[i], (i - lamps.Count / 2 + .3f) * Gap);
            Light(lamps[i], lamps[i].Position.X < wanderers[0].Position.X, 0);
        }
        Walk(0);
    }

    protected override void OnFrame()
    {
        // Never at once: they start slowly, and stop so, too.
        pace += (wanderers[0].TimeScale - pace) * Math.Min(Clock.RealDelta * 2, 1);
        Walk(pace * Stroll * wanderers[0].SpeedOf("run") * wanderers[0].Object.LocalScale.X * Clock.RealDelta);
    }

    void Walk(float way)
    {
        camera.HalfHeight = MathF.Max(Screen.Units, Screen.Units * 16 / 9 / Screen.Aspect) / 200;
        camera.Position += new Vector3(way, 0, 0);
        foreach (var wanderer in wanderers)
        {
            var x = wanderer.Position.X + way;
            wanderer.Position = new Vector3(x, HeightAt(x) - BelowEdge, wanderer.Position.Z);
        }
        foreach (var lamp in lamps) Pass(lamp);
    }

    void Pass(SceneObject lamp)
    {
        if (lamp.Position.X < camera.View.Low.X - 2)
        {
            Stand(lamp, lamp.Position.X + lamps.Count * Gap);
            Light(lamp, false, 0);
        }
        else if (lamp.Position.X < wanderers[0].Position.X) Light(lamp, true, .8f);
    }

    static void Stand(SceneObject lamp, float x) => lamp.Position = new Vector3(x, HeightAt(x) - BelowEdge / 2, lamp.Position.Z);

    static void Light(SceneObject lamp, bool on, float seconds)
    {
        var light = lamp.Children[0].Get<SpriteRenderer>()!;
        if (light.Enabled == on) return;
        light.Enabled = on;
        if (on && seconds > 0)
        {
            light.Colour = Colour.White.WithAlpha(0);
            light.TweenAlpha(1, seconds).InRealTime();
        }
    }

    /// <summary>The edge of the hills, as scenery/lantern-road/road.svg draws it.</summary>
    static float HeightAt(float x)
    {
        var turn = MathF.Tau * x / Length;
        return .3f * MathF.Sin(turn) + .1f * MathF.Sin(3 * turn + 1);
    }
}
