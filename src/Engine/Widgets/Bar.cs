namespace Tavro.Engine;

/// <summary>Fills a sprite to a value and lets a second one behind it follow late, so that a loss can be seen.</summary>
public sealed class Bar : Component
{
    const float WaitSeconds = .35f, SharePerSecond = .8f;

    float value = 1;
    float late = 1;
    float waits;

    public Sprite? Front { get; set; }
    public Sprite? Trail { get; set; }

    /// <summary>Goes along at the end of the front.</summary>
    public SceneObject? Tip { get; set; }

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0;
            if (value < this.value) waits = WaitSeconds;
            this.value = value;
            if (Running) Show();
        }
    }

    /// <summary>Shows a value without any trail, as when the bar begins to show somebody else.</summary>
    public void Jump(float to)
    {
        Value = late = to;
        waits = 0;
        if (Running) Show();
    }

    /// <summary>What was lost before anybody looked is no news.</summary>
    protected internal override void OnEnabled() => Jump(value);

    protected internal override void OnFrame()
    {
        if (late == value) return;
        if (late > value && (waits -= Clock.RealDelta) > 0) return;
        late = late > value ? Math.Max(value, late - SharePerSecond * Clock.RealDelta) : value;
        Show();
    }

    void Show()
    {
        if (Front.Alive())
        {
            Front.Amount = value;
            if (Tip.Alive()) Tip.LocalPosition = Tip.LocalPosition with { X = Front.Object.LocalPosition.X + Front.Box.Low.X + Front.Box.Size.X * value };
        }
        if (Trail.Alive()) Trail.Amount = Math.Max(late, value);
    }
}
