namespace Tavro.Services;

/// <summary>At a desk the only video is a shadow play of the game's own, and nobody is interrupted by an advert that they did not ask for.</summary>
public sealed class AdvertisementService : AdvertisementManager
{
    public StandIn StandIn { get; } = new();

    protected override void OnWake() => RequestVideo();

    public override void RequestVideo() => IsReadyVideo = !StandIn.IsBusy;

    public override void ShowVideo(Action? finished, Action? failed, Action? skipped)
    {
        IsReadyVideo = false;
        StandIn.Ask(this, VideoDialog.Open, answer =>
        {
            RequestVideo();
            answer.Tell(finished, skipped, failed);
        });
    }
}
