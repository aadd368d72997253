using System.Numerics;

namespace Tavro.Engine;

/// <summary>Looks at the tree from its object's place. Several draw one over the other: the world, then the interface.</summary>
public sealed class Camera : Component
{
    static readonly WorldSlot<List<Camera>> running = new(() => []);

    /// <summary>Half of the height that it shows, in world units; the width follows from the window's shape.</summary>
    public float HalfHeight { get; set; } = Screen.Units / 200;

    /// <summary>Those with a higher order draw over the others.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            if (!Running) return;
            running.Value.Remove(this);
            Enlist();
        }
    }

    int order;

    /// <summary>The layers that it sees, by name and divided by blanks; empty for all.</summary>
    public string Sees
    {
        get => sees;
        set
        {
            sees = value;
            Mask = value == "" ? Layers.All : Layers.Mask(value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        }
    }

    string sees = "";

    [Live] public int Mask { get; set; } = Layers.All;

    /// <summary>What the picture is cleared to; only the first camera's counts.</summary>
    public Colour Background { get; set; } = Colour.Parse("#1a1430");

    /// <summary>Moves the picture without moving the camera: a shaking screen changes nothing in view or in reach.</summary>
    [Live] public Vector2 Shake { get; set; }

    /// <summary>The running cameras, in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> All => running.Value;

    /// <summary>The rectangle of the world that it shows.</summary>
    public Box View => ViewFrom(Object.Matrix.Translation);

    internal Box ViewFrom(Vector2 place) => Box.Around(place, new Vector2(HalfHeight * Screen.Aspect, HalfHeight) * 2);

    /// <summary>From a pixel of the screen, y down, to a place in the world.</summary>
    public Vector2 ToWorld(Vector2 pixel)
    {
        var view = View;
        var share = pixel / Screen.Size;
        return new Vector2(view.Low.X + share.X * view.Size.X, view.High.Y - share.Y * view.Size.Y);
    }

    public Vector2 ToScreen(Vector2 place)
    {
        var view = View;
        var share = (place - view.Low) / view.Size;
        return new Vector2(share.X, 1 - share.Y) * Screen.Size;
    }

    protected internal override void OnEnabled() => Enlist();

    void Enlist()
    {
        var all = running.Value;
        var place = all.FindIndex(other => other.Order > Order);
        all.Insert(place < 0 ? all.Count : place, this);
    }

    protected internal override void OnDisabled() => running.Value.Remove(this);
}
