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
    public Localize truth = null!;

    float watched;
    int secondsShown = -1;

    public static VideoDialog Open() => Open<VideoDialog>("Video");

    /// <summary>Nobody waits for a reward in a game that he has bought.</summary>
    protected override void OnWake()
    {
        if (!GameManager.Instance.isBuyVersion) return;
        (finish.Usable, skip.Object.Active, left.Object.Active) = (true, false, false);
        truth.localizationKey = "video_yours";
    }

    protected override void OnFrame()
    {
        if (!panel.IsOpen || end.Active) return;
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
