namespace Tavro.Menu;

/// <summary>A button for a video, which lights up once one is ready and the wait for the next gift is over.</summary>
public sealed class ControlButtonUIMM : Component
{
    const float SecondsBetweenChecks = 2;

    public SceneObject notification = null!;
    public Label timeCoolDown = null!;
    public bool isOpenTime;

    /// <summary>The button on this object unless set.</summary>
    public Button? btn;

    public void OpenNotificaiton(bool value, string txt)
    {
        (btn ??= Get<Button>()!).UsableIf(value, "notification_dont_have_ads");
        notification.Active = value;
        OpenTimeCoolDown();
        timeCoolDown.Text = txt;
    }

    /// <summary>For whoever shows the button to start as a routine.</summary>
    public IEnumerator<Wait> CheckAds()
    {
        do yield return Wait.Seconds(SecondsBetweenChecks);
        while (!AdsManager.Instance.HaveAds() || GameManager.Instance.cdGift);
        OpenNotificaiton(true, "");
    }

    public void OpenTimeCoolDown() => ShowTime(true);

    public void CloseTimeCoolDown() => ShowTime(false);

    void ShowTime(bool show)
    {
        if (isOpenTime != show) timeCoolDown.Object.Active = isOpenTime = show;
    }
}
