namespace Tavro.Windows;

/// <summary>What the waiting panel says, and what runs when it closes.</summary>
public sealed class ControlUIWaiting : Component
{
    public Label lbWaiting = null!;
    public Action? callback;
    [Live] public bool canCloseWaiting = true;
}
