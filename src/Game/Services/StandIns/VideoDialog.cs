namespace Tavro.Services;

/// <summary>Stands in for a video: a shadow play that can be watched to its end, or skipped.</summary>
public sealed class VideoDialog : StandInDialog
{
    const string Show = "show";

    public Skeleton play = null!;
    public SceneObject end = null!;
    public Bar progress = null!;
    public Label left = null!;
    public Button skip = null!;
    public Button finish = null!;

    float watched;
    int secondsShown = -1;

    public static VideoDialog Open() => Open<VideoDialog>("Video");

    protected override void OnFrame()
    {
        if (!panel.IsOpen || finish.Usable) return;
        var length = play.LengthOf(Show);
        watched = Math.Min(watched + Clock.RealDelta, length);
        progress.Jump(watched / length);
        var seconds = (int)MathF.Ceiling(length - watched);
        if (seconds != secondsShown) left.Text = UtilityGame.ShortSeconds(secondsShown = seconds);
        if (watched < length) return;
        (end.Active, finish.Usable, skip.Usable) = (true, true, false);
    }

    /// <summary>Whoever has seen it all keeps the reward, however they leave.</summary>
    public override void Cancel()
    {
        if (finish.Usable) Agree();
        else base.Cancel();
    }
}
