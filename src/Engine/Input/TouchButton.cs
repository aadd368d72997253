namespace Tavro.Engine;

/// <summary>
/// A phone's button for one of the player's actions, on the widget that shows it: held as long as the action is, also by a key.
/// </summary>
public sealed class TouchButton : Component, IPressTarget
{
    const int NoFinger = int.MinValue;
    const float ClickSeconds = .1f;

    int? finger;

    public string Action { get; set => field = Vocabulary.Checked(NameKind.Action, value); } = "";

    /// <summary>Runs when the button or one of its keys goes down.</summary>
    public Signal OnPress { get; set; } = new();

    public bool Pressed => State.Pressed;
    public bool Released => State.Released;

    InputAction State => Input.Current.Action(Action);

    public void Press(int pointer)
    {
        if (finger is not null || !Running) return;
        finger = pointer;
        State.Touch(1);
    }

    public void Release(int pointer)
    {
        if (finger != pointer) return;
        finger = null;
        State.Touch(0);
    }

    /// <summary>As if a finger had tapped it.</summary>
    public void Click()
    {
        Press(NoFinger);
        CallLaterInRealTime(LetGo, ClickSeconds);
    }

    void LetGo() => Release(NoFinger);

    void IPressTarget.PressBegins(Press press) => Press(press.Pointer.Id);

    void IPressTarget.PressEnds(Press press, bool counts) => Release(press.Pointer.Id);

    protected internal override void OnFrame()
    {
        if (Pressed) OnPress.Invoke();
    }

    protected internal override void OnDisabled()
    {
        if (finger is { } held) Release(held);
    }
}
