using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Shows on the track that carries it which part of a scroll view can be seen, and moves the view under a finger. For a view that
/// moves sideways the track is turned by 90 degrees.
/// </summary>
public sealed class ScrollBar : Component, IPressTarget, IDragTarget, IWheelTarget
{
    const float LeastLength = 32;

    float heldAt;

    public ScrollView? View { get; set; }

    public Sprite? Knob { get; set; }

    protected internal override void OnLateFrame() => Show();

    void Show()
    {
        if (!View.Alive() || !Knob.Alive() || Get<Widget>() is not { } track) return;
        var share = View.VisibleShare;
        track.Alpha = share < 1 ? 1 : 0;
        Knob.Size = Knob.Size with { Y = Math.Max(LeastLength, track.Size.Y * share) };
        Knob.Object.LocalPosition = Knob.Object.LocalPosition with { Y = track.Box.Centre.Y + Room(track) * (.5f - View.Reached) };
    }

    float Room(Widget track) => track.Size.Y - Knob!.Size.Y;

    /// <summary>The knob stays under the finger where it was taken; a press beside it brings its middle there.</summary>
    public void PressBegins(Press press)
    {
        if (!Knob.Alive()) return;
        heldAt = Object.ToLocal(press.Place).Y - Knob.Object.LocalPosition.Y;
        if (Math.Abs(heldAt) > Knob.Size.Y / 2) heldAt = 0;
        Drag(press);
    }

    public void PressEnds(Press press, bool counts) { }

    public bool WantsDrag(Vector2 way) => true;

    public void DragBegins(Press press) => Drag(press);

    public void Drag(Press press)
    {
        if (!View.Alive() || !Knob.Alive() || Get<Widget>() is not { } track || Room(track) <= 0) return;
        View.Reached = .5f - (Object.ToLocal(press.Place).Y - heldAt - track.Box.Centre.Y) / Room(track);
    }

    public void DragEnds(Press press) { }

    public bool TurnWheel(float notches) => View.Alive() && View.TurnWheel(notches);
}
