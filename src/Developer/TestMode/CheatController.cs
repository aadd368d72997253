namespace Tavro.Developer;

/// <summary>Switches the test mode: for taps on two hidden buttons, and for a gift code. The mode is not saved.</summary>
public sealed class CheatController : Component, ITestModeSwitch
{
    const int UnlockTaps = 3;

    /// <summary>Seconds from the first tap on the first button until all taps are forgotten.</summary>
    const int limitTime = 10;

    public SceneObject levelUpButton = null!;

    int counter1, counter2;

    static GameManager Manager => GameManager.Instance;

    protected override void OnStart() => UpdateCheat();

    public void UpdateCheat()
    {
        AdsManager.Instance.testMode = Manager.isTest;
        Manager.TurnOnDebug(Manager.isTest);
        AnalyticManager.Instance.isTest = Manager.isTest;
        levelUpButton.Active = Manager.isTest;
    }

    public void OnClickButton1()
    {
        if (counter1++ == 0) CallLater(ResetValue, limitTime);
        if (CanCheat()) Cheat();
    }

    public void OnClickButton2()
    {
        counter2++;
        if (CanCheat()) Cheat();
    }

    public void ResetValue() => counter1 = counter2 = 0;

    public bool CanCheat() => counter1 >= UnlockTaps && counter2 >= UnlockTaps;

    public void Cheat()
    {
        TurnOnCheat();
        ResetValue();
    }

    /// <summary>Needs no guard of its own: only a developer's build has this class.</summary>
    public void TurnOnCheat() => SetCheat();

    public void SetCheat()
    {
        Manager.isTest = !Manager.isTest;
        UpdateCheat();
    }
}
