using System.Numerics;

namespace Tavro.DevTools;

/// <summary>An enemy that only takes blows: it flinches, is pushed, falls at the fourth and comes back.</summary>
sealed class Dummy : Component
{
    const int Blows = 5;

    Skeleton figure = null!;
    float flash, push;
    int taken;

    public required Content Content { get; init; }
    public required float Home { get; init; }

    protected override void OnStart()
    {
        figure = Get<Skeleton>()!;
        Rise();
    }

    void Rise()
    {
        taken = 0;
        Object.LocalPosition = new Vector3(Home, 0, 0);
        Object.LocalRotation = new Rotation(0, Home > 0);
        figure.Play(0, "show-up");
        figure.Queue(0, "idle", true);
    }

    public void Hit(bool critical, float way)
    {
        if (taken >= Blows) return;
        taken += critical ? 2 : 1;
        (flash, push) = (1, way * (critical ? 4 : 2));
        Object.LocalRotation = new Rotation(0, way > 0);
        var place = Position + new Vector3(0, .75f, -2);
        Hits.Effect(Content, Object.Parent!, critical ? "effects/critical-burst" : "effects/hit-spark", place);
        Hits.Number(Object.Parent!, place + new Vector3(0, .8f, -1), critical);
        Hits.Sound(this, Content, critical ? "sword-critical" : "sword-hit");
        if (taken < Blows)
        {
            figure.Play(0, "hurt");
            figure.Queue(0, "idle", true);
            return;
        }
        figure.Play(0, "die");
        Hits.Sound(this, Content, "small-die");
        CallLater(Rise, 2.5f);
    }

    protected override void OnFrame()
    {
        figure.Fill = new Fill(Colour.White, Math.Clamp(flash, 0, 1) * .85f);
        flash -= Clock.Delta * 9;
        Object.LocalPosition += new Vector3(push * Clock.Delta, 0, 0);
        push *= Math.Max(0, 1 - 9 * Clock.Delta);
    }
}
