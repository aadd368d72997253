namespace Tavro.Enemies;

/// <summary>
/// The rifts below its object: they rise and flare for whoever comes out, and sink before they are switched off. When nobody comes any
/// more they step back into the scenery, or dark enemies would fight before a dark gate.
/// </summary>
public sealed class Rifts : Component
{
    /// <summary>Who appears further from a rift has not come out of it.</summary>
    const float Reach = 2;

    const int SpawnTrack = 1, AwayTrack = 2;

    /// <summary>From the last who came out until they step back; longer than a wave takes from one to the next.</summary>
    const float SecondsNear = 1.4f;

    const float SecondsToStep = .5f;

    /// <summary>The air between, and how much of it is seen.</summary>
    static readonly Fill haze = new(Colour.Parse("#a686b4"), .5f);

    float quietFor, away;

    List<Skeleton> Figures => field ??= Object.GetAll<Skeleton>(true);

    /// <summary>Each rises for the first who comes out of it; others burst from the ground, fall from the sky or pass the section's gates.</summary>
    public void Open()
    {
        (Object.Active, quietFor) = (true, 0);
        foreach (var rift in Figures) rift.Object.Active = false;
    }

    public void LetOut(float x)
    {
        foreach (var rift in Figures)
        {
            if (Math.Abs(rift.Position.X - x) >= Reach) continue;
            quietFor = 0;
            if (rift.IsPlaying("idle")) rift.Play(SpawnTrack, "spawn");
            if (rift.Object.Active) continue;
            rift.Object.Active = true;
            rift.PlayThenLoop("show-up", "idle");
        }
    }

    public void Close()
    {
        var seconds = 0f;
        foreach (var rift in Figures)
        {
            if (!rift.Object.Active) continue;
            rift.Clear(SpawnTrack);
            seconds = Math.Max(seconds, rift.Play(0, "die").Length);
        }
        this.StartDelayMethod(seconds, () => Object.Active = false);
    }

    protected override void OnFrame()
    {
        quietFor += Clock.Delta;
        var isAway = quietFor > SecondsNear;
        if (away == (isAway ? 1 : 0)) return;
        away = Math.Clamp(away + (isAway ? 1 : -1) * Clock.Delta / SecondsToStep, 0, 1);
        foreach (var rift in Figures)
        {
            if (!isAway) rift.Clear(AwayTrack, SecondsToStep);
            else if (!rift.IsPlaying("away", AwayTrack)) rift.Play(AwayTrack, "away");
            rift.Fill = haze with { Share = haze.Share * away };
        }
    }
}
