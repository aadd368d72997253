namespace Tavro.Services;

/// <summary>
/// A dialog in the place of an outside service's own. Like that it lies above everything, stays when the scene changes
/// and runs while the game stands still. It is made for one question and gone after the answer.
/// </summary>
public abstract class StandInDialog : Component
{
    static readonly WorldSlot<StandInDialog?> current = new();

    public UIAniamtionOnOff panel = new();

    [Live] internal Action<StandInAnswer>? Answered;

    /// <summary>The one that is on the screen.</summary>
    public static StandInDialog? Current => current.Value.IfAlive();

    protected static T Open<T>(string name) where T : StandInDialog
    {
        var screen = World.Current.Kept.Add(Templates.Current.Get("UI/StandIns/Screen").CopyAsleep());
        var made = Templates.Current.Get("UI/StandIns/" + name).Copy(screen.Find("place")!);
        made.Name = name;
        var dialog = made.Get<T>()!;
        current.Value = dialog;
        dialog.panel.Hide();
        dialog.panel.Open();
        PopupManager.Instance.Opened(PopupType.StandIn);
        SoundManager.Instance?.PlayAudioSE(TypeSoundSE.ShowPopUp);
        return dialog;
    }

    public void Agree() => Close(StandInAnswer.Agreed);

    /// <summary>Escape does this, too.</summary>
    public virtual void Cancel() => Close(StandInAnswer.Cancelled);

    public void Fail() => Close(StandInAnswer.Failed);

    void Close(StandInAnswer answer)
    {
        if (!panel.IsOpen) return;
        panel.Close();
        SoundManager.Instance?.PlayAudioSE(TypeSoundSE.HidePopUp);
        StartRoutine(Leave());
        Answered?.Invoke(answer);
    }

    IEnumerator<Wait> Leave()
    {
        yield return Wait.Until(() => !panel.animOn!.Playing);
        PopupManager.Instance.Closed(PopupType.StandIn);
        GetInParents<ScreenRoot>()!.Object.Destroy();
    }
}
