using System.Numerics;

namespace Tavro.Engine;

/// <summary>A finger or the mouse's button, from going down on a widget to letting go.</summary>
public sealed class Press
{
    internal Press(Pointer pointer, Camera camera, Widget widget)
    {
        (Pointer, Camera, Widget) = (pointer, camera, widget);
        Start = Place;
    }

    public Pointer Pointer { get; }

    /// <summary>The camera through which the widget is seen.</summary>
    public Camera Camera { get; }

    public Widget Widget { get; }

    /// <summary>Where in the world it is now.</summary>
    public Vector2 Place => Camera.ToWorld(Pointer.Position);

    public Vector2 Start { get; }

    /// <summary>Whether it is still on the widget that it began on.</summary>
    public bool Inside => Widget.Alive() && Widget.Covers(Place);

    internal IDragTarget? Dragged { get; set; }
    internal bool Taken { get; set; }
}

/// <summary>Anything that the mouse can rest on: the foremost covers all others.</summary>
public interface IPointTarget;

/// <summary>A component that can be pressed, next to a widget that gives it its place.</summary>
public interface IPressTarget : IPointTarget
{
    void PressBegins(Press press);

    /// <summary>Let go; <paramref name="counts"/> is false when the finger had left or something else took it over.</summary>
    void PressEnds(Press press, bool counts);
}

/// <summary>A component that follows a finger which moves on it or on anything that lies on it.</summary>
public interface IDragTarget
{
    /// <summary>Whether it wants a finger that has moved this far, in units of the interface.</summary>
    bool WantsDrag(Vector2 way);

    void DragBegins(Press press);

    void Drag(Press press);

    void DragEnds(Press press);
}

public interface IWheelTarget
{
    /// <summary>Answers whether it had a use for the wheel; else the next one below is asked.</summary>
    bool TurnWheel(float notches);
}

public interface IHoverTarget : IPointTarget
{
    void Hover(bool over);
}
