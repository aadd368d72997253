using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Something that the player can ask for, by whatever keys and screen controls lead to it. The game names them;
/// the four ways of steering are here from the start.
/// </summary>
public sealed class InputAction
{
    float touch;

    internal InputAction(string name) => Name = name;

    public string Name { get; }

    /// <summary>The keys that hold it; the player may change them at any time.</summary>
    public List<Key> Keys { get; } = [];

    /// <summary>0 to 1: a key holds it fully, a stick as far as it is pushed.</summary>
    public float Strength { get; private set; }

    public bool Held => Strength > 0;

    /// <summary>The frame in which it was pressed.</summary>
    internal long Since { get; private set; }

    public bool Pressed { get; private set; }
    public bool Released { get; private set; }

    /// <summary>A control on the screen holds it this strongly until it says otherwise.</summary>
    public void Touch(float strength) => touch = strength;

    internal void Update(Input input, long frame, bool byKeys, bool locked)
    {
        var before = Held;
        Strength = locked ? 0 : touch;
        if (byKeys && !locked)
            foreach (var key in Keys)
                if (input.IsHeld(key))
                    Strength = 1;
        Pressed = Held && !before;
        Released = before && !Held;
        if (Pressed) Since = frame;
    }
}

public sealed partial class Input
{
    public const string Left = "Left", Right = "Right", Up = "Up", Down = "Down";

    readonly Dictionary<string, InputAction> actions = new()
    {
        [Left] = new InputAction(Left) { Keys = { Key.Left, Key.A } },
        [Right] = new InputAction(Right) { Keys = { Key.Right, Key.D } },
        [Up] = new InputAction(Up) { Keys = { Key.Up, Key.W } },
        [Down] = new InputAction(Down) { Keys = { Key.Down, Key.S } },
    };

    /// <summary>While set nobody steers or acts, neither by keys nor by the screen's controls: a dialog is open.</summary>
    public bool Locked { get; set; }

    /// <summary>While set keys hold no actions: the player is writing.</summary>
    public bool Writing { get; set; }

    /// <summary>All that were ever asked for, for the page where the player changes keys.</summary>
    public IEnumerable<InputAction> Actions => actions.Values;

    public InputAction Action(string name)
    {
        if (actions.TryGetValue(name, out var action)) return action;
        return actions[name] = new InputAction(Vocabulary.Checked(NameKind.Action, name));
    }

    /// <summary>Where the player steers, each part between −1 and 1. Of two opposite ways the later one holds.</summary>
    public Vector2 Steering => new(Between(Action(Left), Action(Right)), Between(Action(Down), Action(Up)));

    static float Between(InputAction back, InputAction ahead) =>
        (back.Held ? back.Since : -1).CompareTo(ahead.Held ? ahead.Since : -1) switch { > 0 => -back.Strength, < 0 => ahead.Strength, _ => 0 };

    void UpdateActions()
    {
        foreach (var action in actions.Values) action.Update(this, clock.Frame, !Writing, Locked);
    }
}
