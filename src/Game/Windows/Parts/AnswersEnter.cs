namespace Tavro.Windows;

/// <summary>The main button of what is shown: Enter clicks it, while a finger could do so.</summary>
public sealed class AnswersEnter : Component
{
    /// <summary>What a click brings up may have such a button, too, which is for the next press.</summary>
    static readonly WorldSlot<long> answered = new();

    bool IsInFront
    {
        get
        {
            var widget = Get<Widget>()!;
            var camera = Camera.All.Last(camera => (camera.Mask >> Object.Layer & 1) != 0);
            return Pointing.Current is { Paused: false } pointing
                && pointing.Find<IPressTarget>(camera.ToScreen(Object.ToWorld(widget.Box.Centre)), out _) == widget;
        }
    }

    long shownIn;

    protected override void OnEnabled() => shownIn = Clock.Frame;

    protected override void OnFrame()
    {
        // The press that ended a text field may have brought this up.
        if (!Input.Current.IsPressed(Key.Enter) || shownIn == Clock.Frame) return;
        if (answered.Value == Clock.Frame || TextField.Current is not null || !IsInFront) return;
        answered.Value = Clock.Frame;
        Get<Button>()!.Click();
    }
}
