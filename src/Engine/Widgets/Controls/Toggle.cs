namespace Tavro.Engine;

/// <summary>Something that is on or off. Those of one group switch each other off.</summary>
public sealed class Toggle : Component, IPressTarget
{
    static readonly WorldSlot<List<Toggle>> all = new(() => []);
    static readonly WorldSlot<Action<Toggle>?> clicked = new();

    bool on;

    /// <summary>Hears of every one that a finger turns, as <see cref="Button.Clicked"/> does of buttons.</summary>
    public static Action<Toggle>? Clicked
    {
        get => clicked.Value;
        set => clicked.Value = value;
    }

    /// <summary>Shown while it is on, and hidden while it is off.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>Plays its clip forwards when this goes on and backwards when it goes off.</summary>
    public ClipPlayer? Player { get; set; }

    public SpriteImage? OnImage { get; set; }
    public SpriteImage? OffImage { get; set; }

    /// <summary>One of a group is always on; empty for a toggle of its own.</summary>
    public string Group { get; set; } = "";

    public Signal OnChange { get; set; } = new();

    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            if (!Running) return;
            Show();
            if (Player.Alive()) Player.Play(on);
            if (on && Group != "")
                foreach (var other in all.Value.ToArray())
                    if (other != this && other.Group == Group)
                        other.On = false;
            OnChange.Invoke();
        }
    }

    protected internal override void OnEnabled()
    {
        all.Value.Add(this);
        Show();
        if (Player.Alive()) Player.Jump(on);
    }

    protected internal override void OnDisabled() => all.Value.Remove(this);

    public void PressBegins(Press press) { }

    public void PressEnds(Press press, bool counts)
    {
        if (!counts || Group != "" && on) return;
        Failures.TellAll(Clicked, this);
        On = !on;
    }

    void Show()
    {
        if (Mark.Alive()) Mark.Active = on;
        if ((on ? OnImage : OffImage) is { } image && Get<Sprite>() is { } sprite) sprite.Image = image;
    }
}
