namespace Tavro.Windows;

/// <summary>A window that opens and closes with an animation over a dimmed ground.</summary>
public abstract class AnimatorPanel : MainMenuBasePanel
{
    public UIAniamtionOnOff panel = new();

    public override bool IsOpened => panel.IsOpen;

    public override void Open()
    {
        if (panel.IsOpen) return;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ShowPopUp);
        OpenPanelOnly();
    }

    public override void Close()
    {
        if (!panel.IsOpen) return;
        if (Manager is { } menu)
        {
            menu.CloseCurrentPopupAndOpenOrigin();
            return;
        }
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.HidePopUp);
        ClosePanelOnly();
    }

    /// <summary>Closes it for a button that leads on. False for the second half of a double click, which still hits the fading window.</summary>
    protected bool Leave()
    {
        if (!panel.IsOpen) return false;
        Close();
        return true;
    }

    /// <summary>For news that comes by itself: another window may lie over this one by then, and would be closed in its place.</summary>
    protected void CloseIfInFront()
    {
        if (Manager?.currentWindow == windowType) Close();
    }

    public override void OpenPanelOnly()
    {
        Wire();
        panel.Open();
    }

    public override void ClosePanelOnly() => panel.Close();

    public override void CloseNotPlayAnimation()
    {
        Wire();
        panel.Hide();
    }

    /// <summary>Windows that begin as the kit's need not name their parts: the first clip moves, the first fader dims.</summary>
    internal void Wire()
    {
        panel.animOn ??= GetInChildren<ClipPlayer>(true);
        panel.bgLayer ??= GetInChildren<FadeInOutBackground>(true)?.Object;
    }

    public void ClearObject()
    {
        if (isCanDestroyOnClose) Object.Destroy();
    }
}
