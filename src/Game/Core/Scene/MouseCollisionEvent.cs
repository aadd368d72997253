namespace Tavro.Core;

/// <summary>Tells when a finger comes down on the widget of its object, and when it leaves it again.</summary>
public sealed class MouseCollisionEvent : Component, IPressTarget
{
    public Signal onMouseDown = new();
    public Signal onMouseUp = new();

    public void PressBegins(Press press) => onMouseDown.Invoke();

    public void PressEnds(Press press, bool counts) => onMouseUp.Invoke();
}
