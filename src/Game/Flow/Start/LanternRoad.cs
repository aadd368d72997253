namespace Tavro.Flow;

/// <summary>
/// The wanderers of the title picture, on their road without an end. They keep the pace of the first one, hills come
/// and go, and every lamp that he passes begins to burn.
/// </summary>
public sealed class LanternRoad : Component
{
    /// <summary>World units from one lamp to the next, and of the road's drawing until it begins anew.</summary>
    const float Gap = 4.7f, Length = 25.6f;

    /// <summary>So far on, everything looks as it did at the beginning. They go back there, or after a night they would tremble.</summary>
    const float Lap = 1000 * Length;

    /// <summary>Enough for the widest window.</summary>
    const int LampCount = 8;

    /// <summary>How far below the edge of the hill they walk, and the lamps stand.</summary>
    const float Path = .33f, Verge = .15f;

    /// <summary>The share of their running that they are in no hurry with.</summary>
    const float Stroll = .6f;

    /// <summary>The share of a turn that each is behind the one before.</summary>
    const float OutOfStep = .37f;

    public Camera camera = null!;

    /// <summary>From the first to the last.</summary>
    public List<Skeleton> wanderers = [];

    public SceneObject lamp = null!;

    readonly List<RoadLamp> lamps = [];
    float pace;

    Skeleton First => wanderers[0];

    protected override void OnStart()
    {
        for (var i = 0; i < LampCount; i++)
        {
            var made = lamp.Copy(Object).Get<RoadLamp>()!;
            Stand(made, (i - LampCount / 2 + .3f) * Gap);
            lamps.Add(made);
        }
        for (var i = 0; i < wanderers.Count; i++)
            if (wanderers[i].On(0) is { } run)
                run.Time = run.Length * (i * OutOfStep % 1);
        Walk(0);
    }

    protected override void OnFrame()
    {
        // Nobody stops or goes on all at once.
        pace += (First.TimeScale - pace) * Math.Min(Clock.Delta * 2, 1);
        foreach (var wanderer in wanderers)
            if (wanderer.On(0) is { } run)
                run.Pace = pace * Stroll;
        Walk(pace * Stroll * First.SpeedOf("run") * First.Object.LocalScale.X * Clock.Delta);
    }

    void Walk(float way)
    {
        if (camera.Position.X > Lap)
        {
            way -= Lap;
            foreach (var lamp in lamps) lamp.Position -= new Vector3(Lap, 0, 0);
        }
        // As high as the interface, so that both stay in their places in a window of any shape.
        camera.HalfHeight = MathF.Max(Screen.Units, Screen.Units * 16 / 9 / Screen.Aspect) / 200;
        camera.Position += new Vector3(way, 0, 0);
        foreach (var wanderer in wanderers) wanderer.Position = OnRoad(wanderer.Position.X + way, Path, wanderer.Object.Depth);
        foreach (var lamp in lamps)
            if (lamp.Position.X < camera.View.Low.X - Gap / 2) Stand(lamp, lamp.Position.X + LampCount * Gap);
            else if (lamp.Position.X < First.Position.X) lamp.Kindle();
    }

    void Stand(RoadLamp lamp, float x) => lamp.Stand(OnRoad(x, Verge, 1), x < First.Position.X);

    /// <summary>The edge of the hills is as scenery/lantern-road/road.svg draws it.</summary>
    static Vector3 OnRoad(float x, float below, float depth)
    {
        var turn = MathF.Tau * x / Length;
        return new Vector3(x, .3f * MathF.Sin(turn) + .1f * MathF.Sin(3 * turn + 1) - below, depth);
    }
}
