namespace Tavro.Services;

/// <summary>Stands in for a video: a shadow play that can be watched to its end, or skipped.</summary>
public sealed class VideoDialog : StandInDialog
{
    const float SecondsForReward = 5, SecondsOfEnd = 1;

    static readonly string[] plays = ["cat", "toad", "sneeze", "wick"];

    public Skeleton play = null!;
    public SceneObject end = null!;
    public Bar progress = null!;
    public Label left = null!;
    public Button skip = null!;
    public Button finish = null!;
    public SceneObject truth = null!;

    float watched;
    int secondsShown = -1;

    public static VideoDialog Open() => Open<VideoDialog>("Video");

    /// <summary>The plays take turns with each video that was watched.</summary>
    protected override void OnWake()
    {
        play.Animation = plays[GameCounter.Instance.dailyCounterData.watchAdsCount % plays.Length];
        finish.UsableIf(false, "video_truth");
    }

    protected override void OnFrame()
    {
        if (!panel.IsOpen || end.Active) return;
        var length = play.LengthOf(play.Animation);
        watched = Math.Min(watched + Clock.RealDelta, length);
        progress.Jump(watched / length);
        var seconds = (int)MathF.Ceiling(MathF.Max(SecondsForReward - watched, 0));
        if (seconds != secondsShown) left.Text = UtilityGame.ShortSeconds(secondsShown = seconds);
        if (seconds == 0) (finish.Usable, skip.Usable) = (true, false);
        if (watched < length) return;
        (end.Active, truth.Active) = (true, false);
        // Nobody should have to leave a theatre that is over.
        CallLaterInRealTime(Agree, SecondsOfEnd);
    }

    /// <summary>Whoever has seen it all keeps the reward, however they leave.</summary>
    public override void Cancel()
    {
        if (finish.Usable) Agree();
        else base.Cancel();
    }
}
