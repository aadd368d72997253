namespace Tavro.BattleUI;

/// <summary>The stars that a win would earn now, and the seconds until one of them goes out. The last stays; who gets up again may win one back.</summary>
public sealed class StarClock : Component
{
    public Sprite[] stars = [];
    public SpriteImage lit = null!, lost = null!;
    public Label left = null!;
    public ToldOnce starNews = null!;

    [Live] public int count, seconds = -1;

    protected override void OnFrame()
    {
        if (ManagerModeBase.Instance is not ManagerPVEMode { timeToFinish: > 0 } mode || mode.SecondsOfStar == seconds) return;
        if (seconds < 0) starNews.Tell();
        (count, seconds) = (mode.GetStar(), mode.SecondsOfStar);
        left.Text = seconds > 0 ? BattleTexts.Duration(seconds) : "";
        for (var place = 0; place < stars.Length; place++)
        {
            var image = place < count ? lit : lost;
            if (stars[place].Image == image) continue;
            stars[place].Image = image;
            stars[place].Get<ClipPlayer>()!.Play();
        }
    }
}
