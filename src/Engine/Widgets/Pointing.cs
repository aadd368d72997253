using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Brings fingers, mouse and wheel to the widget that stands in front at that place. What can be seen in front is
/// pressed first, and a panel's cut counts for fingers, too.
/// </summary>
public sealed class Pointing
{
    /// <summary>Whoever presses sooner means what was there before. The second half of a slow double click has come by then, too.</summary>
    const double SecondsToSee = .4;

    /// <summary>A hand on the mouse is never quite still.</summary>
    const float RestPixels = 4;

    static readonly WorldSlot<Pointing?> running = new();

    readonly World world = World.Current;
    readonly Dictionary<int, Press> presses = [];
    SceneObject? hovered;

    /// <summary>Where the hand rests, what it came for, what lies in front there now, and since when.</summary>
    (Vector2 Pixel, Widget? Aim, Widget? Front, double Since) rest = (new Vector2(float.NaN), null, null, double.NegativeInfinity);

    double lastClick = double.NegativeInfinity;

    /// <summary>Begins with the first interface of a world; later calls change nothing.</summary>
    internal static void Start() => running.Value ??= new Pointing();

    public static Pointing? Current => running.Value;

    /// <summary>While set, nothing on the screen reacts; a transition is on its way.</summary>
    public bool Paused { get; set; }

    /// <summary>Whether the mouse is over something that can be pressed; the window shows a hand then.</summary>
    public bool OverTarget => hovered?.Get<IPressTarget>() is not null;

    Pointing()
    {
        var input = Input.Current;
        input.PointerPressed += Begin;
        input.PointerReleased += End;
        input.WheelTurned += Turn;
        world.FrameStarted += Follow;
    }

    /// <summary>The foremost widget at a place of the screen that carries a <typeparamref name="T"/>.</summary>
    public Widget? Find<T>(Vector2 pixel, out Camera? camera) where T : class
    {
        var cameras = Camera.All;
        var drawables = world.Life.Drawn.BackToFront();
        for (var i = cameras.Count - 1; i >= 0; i--)
        {
            camera = cameras[i];
            var place = camera.ToWorld(pixel);
            for (var k = drawables.Length - 1; k >= 0; k--)
                if (drawables[k] is Widget widget && (camera.Mask >> widget.Object.Layer & 1) != 0
                    && widget.Object.Get<T>() is Component { Enabled: true } && widget.Covers(place))
                    return widget;
        }
        camera = null;
        return null;
    }

    /// <summary>Whether a finger holds this object or something on it.</summary>
    public bool IsHeld(SceneObject thing)
    {
        foreach (var press in presses.Values)
            for (var place = press.Widget.Object; place is not null; place = place.Parent)
                if (place == thing)
                    return true;
        return false;
    }

    /// <summary>Whether what lies here has only just opened under the resting hand, such as a price: nobody can have read it.</summary>
    public bool IsUnread(Vector2 pixel) =>
        Vector2.Distance(pixel, rest.Pixel) <= RestPixels && world.Clock.RealTime - rest.Since < SecondsToSee;

    void Begin(Pointer pointer)
    {
        Watch(pointer.Position);
        if (Paused || Find<IPressTarget>(pointer.Position, out var camera) is not { } widget || IsUnread(pointer.Position)) return;
        var press = new Press(pointer, camera!, widget);
        presses[pointer.Id] = press;
        foreach (var target in TargetsOn(widget)) target.PressBegins(press);
    }

    void End(Pointer pointer)
    {
        if (!presses.Remove(pointer.Id, out var press)) return;
        if (press.Dragged is Component dragged && dragged.Alive()) press.Dragged.DragEnds(press);
        if (press.Taken || !press.Widget.Alive()) return;
        var counts = press.Inside && !Paused && press.Widget.Object.ActiveInTree;
        lastClick = world.Clock.RealTime;
        foreach (var target in TargetsOn(press.Widget)) target.PressEnds(press, counts);
    }

    /// <summary>A copy: a press may add or remove components.</summary>
    static IPressTarget[] TargetsOn(Widget widget) => [.. widget.Object.Components.OfType<IPressTarget>()];

    void Follow()
    {
        foreach (var press in presses.Values)
            if (press.Pointer.Moved != default)
                Move(press);
        var mouse = Input.Current.Pointers.FirstOrDefault(static pointer => pointer.Id == Pointer.Mouse);
        Watch(mouse?.Position ?? rest.Pixel);
        if (mouse is null) return;
        var over = Paused ? null : (mouse.Position == rest.Pixel ? rest.Front : Find<IPointTarget>(mouse.Position, out _))?.Object;
        if (over?.Get<IHoverTarget>() is null) over = null;
        if (over == hovered) return;
        Tell(hovered, false);
        hovered = over;
        Tell(over, true);
    }

    void Watch(Vector2 hand)
    {
        if (float.IsNaN(hand.X)) return;
        if (!rest.Aim.Alive()) rest.Aim = null;
        if (!(Vector2.Distance(hand, rest.Pixel) <= RestPixels))
        {
            var aim = Find<IPointTarget>(hand, out _);
            rest = (hand, aim, aim, double.NegativeInfinity);
        }
        else if (Find<IPointTarget>(rest.Pixel, out _) is var front && front != rest.Front)
        {
            var passes = ListOf(front) is { } list && list.Ahead != default && list == ListOf(rest.Front);
            // Whoever has closed what lay over his aim knows it, but a double click on what closes must not hit it.
            rest = rest with { Front = front, Since = passes ? rest.Since : front == rest.Aim ? lastClick : world.Clock.RealTime };
        }
    }

    /// <summary>One that is on its way brings up what the player is looking for.</summary>
    static ScrollView? ListOf(Widget? widget) => widget.Alive() ? widget.Object.GetInParents<ScrollView>() : null;

    static void Tell(SceneObject? thing, bool over)
    {
        if (!thing.Alive()) return;
        foreach (var target in thing.Components.OfType<IHoverTarget>().ToArray()) target.Hover(over);
    }

    static void Move(Press press)
    {
        if (press.Dragged is Component dragged)
        {
            if (dragged.Alive()) press.Dragged.Drag(press);
            return;
        }
        if (!press.Widget.Alive()) return;
        var way = (press.Place - press.Start) * (Screen.Units / 2);
        for (var thing = press.Widget.Object; thing is not null; thing = thing.Parent)
        {
            if (thing.Get<IDragTarget>() is not { } target || !target.WantsDrag(way)) continue;
            press.Dragged = target;
            // Whoever drags what it pressed keeps the press; a list that scrolls takes it from the button on it.
            if (thing != press.Widget.Object)
            {
                press.Taken = true;
                foreach (var pressed in TargetsOn(press.Widget)) pressed.PressEnds(press, false);
            }
            target.DragBegins(press);
            return;
        }
    }

    void Turn(float notches)
    {
        if (Paused || Input.Current.Pointers.FirstOrDefault(static pointer => pointer.Id == Pointer.Mouse) is not { } mouse) return;
        var widget = Find<IPressTarget>(mouse.Position, out _) ?? Find<IWheelTarget>(mouse.Position, out _);
        for (var thing = widget?.Object; thing is not null; thing = thing.Parent)
            if (thing.Get<IWheelTarget>()?.TurnWheel(notches) == true)
                return;
    }
}
