namespace Tavro.Settings;

/// <summary>A switch with two faces, of which one is seen.</summary>
public sealed class ButtonOnOff : Component
{
    public Button btnOn = null!, btnOff = null!;

    bool state = true;

    public event Action<bool>? changeState;

    [Live]
    public bool State
    {
        get => state;
        set
        {
            state = value;
            changeState?.Invoke(value);
            UpdateUi();
        }
    }

    public void UpdateUi() => (btnOn.Object.Active, btnOff.Object.Active) = (state, !state);

    /// <summary>The face that shows "on" was clicked.</summary>
    public void ButtonOn() => State = false;

    public void ButtonOff() => State = true;
}
