namespace Tavro.Windows;

/// <summary>
/// What a window or pop-up shows, with the dimmed ground behind it. Its clip closes when it plays forwards and opens
/// when it plays backwards, in real time: dialogs open while the game stands still.
/// </summary>
public sealed class UIAniamtionOnOff
{
    /// <summary>Opens the content that it lies on.</summary>
    public ClipPlayer? animOn;

    /// <summary>Closes it; may be the same player.</summary>
    public ClipPlayer? animOff;

    public SceneObject? bgLayer;

    /// <summary>Runs once, when a pop-up closes.</summary>
    public Action? callbackClose;

    [Live] FadeInOutBackground? _fadeInOut;

    [Live] public bool IsOpen { get; set; }

    [Live] public FadeInOutBackground? fadeInOut => _fadeInOut.IfAlive() ?? (_fadeInOut = bgLayer.Alive() ? bgLayer.Get<FadeInOutBackground>() : null);

    public void Open()
    {
        IsOpen = true;
        if (animOn.Alive()) animOn.Play(false);
        EnableLayer();
    }

    /// <summary>Closes with <see cref="animOff"/>; windows, which have none, with the clip that opened them.</summary>
    public void Close()
    {
        IsOpen = false;
        if ((animOff ?? animOn).IfAlive() is { } player) player.Play(true);
        DisableLayer();
    }

    /// <summary>Gone at once, and ready to open from there.</summary>
    public void Hide()
    {
        IsOpen = false;
        if (bgLayer.Alive()) bgLayer.Active = false;
        if (!animOn.Alive()) return;
        animOn.Object.Active = false;
        animOn.Object.LocalScale = new(.5f);
        if (fadeInOut?.spritePopup is { } ground) ground.Colour = ground.Colour.WithAlpha(.15f);
    }

    public void EnableLayer()
    {
        if (!bgLayer.Alive()) return;
        fadeInOut?.EnableBg();
        // Where touching the ground closes the window, the ground itself does not move under the finger.
        if (bgLayer.GetInChildren<Button>(true) is { } button) button.Shrinks = false;
    }

    public void DisableLayer()
    {
        if (bgLayer.Alive()) fadeInOut?.DisableBg();
    }

    /// <summary>The callback may open the same layer again and give it another one.</summary>
    public void RunCloseFunction()
    {
        var callback = callbackClose;
        callbackClose = null;
        callback?.Invoke();
    }
}
