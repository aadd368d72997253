namespace Tavro.Flow;

/// <summary>Covers a scene with a tip while the way to the next one begins, and uncovers the one that was reached.</summary>
public sealed class ControlUILoading : Component
{
    const float Step = .2f;

    // The next scene begins with the tip that the last one ended with.
    static readonly WorldSlot<string> textShow = new(static () => "");

    public Widget panelLoading = null!;
    public SceneObject backGround = null!;
    public Label lbTip = null!;

    /// <summary>Covers the scene from its first moment.</summary>
    public bool showInAwake;

    /// <summary>How many tips there are: "tip_0" and so on.</summary>
    public int tipCount = 10;

    protected override void OnWake()
    {
        UtilityGame.UnPauseGame();
        lbTip.Text = textShow.Value;
        if (!showInAwake) return;
        SetValueA(1);
        TurnOnOffBg(true);
    }

    /// <summary>Whoever plays for the first time has never seen what the tips speak of.</summary>
    public void TurnOnLoading()
    {
        lbTip.Object.Active = !GameManager.Instance.isFirstGame;
        if (lbTip.Object.Active) lbTip.Text = textShow.Value = GetRandomTip();
        // The lamps still burn from the way that led here.
        Loading.Progress = 0;
        TurnOnOffBg(true);
        Fade(true);
    }

    /// <summary>At once, and also where it was just going away.</summary>
    public void Cover()
    {
        StopRoutines();
        SetValueA(1);
        TurnOnOffBg(true);
    }

    public void TurnOffLoading()
    {
        TurnOnOffBg(true);
        Fade(false);
    }

    public void TurnOnOffBg(bool on) => backGround.Active = on;

    public void SetValueA(float alpha) => panelLoading.Alpha = alpha;

    public string GetRandomTip()
    {
        var number = RandNumber.Random(0, tipCount);
        var tip = Localize.GetLocalizedString($"tip_{number}", "");
        if (tip == "") Log.Info($"Tip not fount: tip_{number}");
        return tip;
    }

    void Fade(bool isOn)
    {
        SetValueA(isOn ? 0 : 1);
        StopRoutines();
        StartRoutine(LoadingPlay(isOn));
    }

    IEnumerator<Wait> LoadingPlay(bool isOn)
    {
        for (var shown = Step; shown < 1 + Step / 2; shown += Step)
        {
            SetValueA(isOn ? shown : 1 - shown);
            yield return Wait.Frame;
        }
        if (!isOn) TurnOnOffBg(false);
    }
}
