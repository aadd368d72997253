using System.Numerics;

namespace Tavro.Engine;

/// <summary>A value between 0 and 1 that the player pushes along the widget on its object.</summary>
public sealed class Slider : Component, IPressTarget, IDragTarget, IWheelTarget
{
    float value;

    public SceneObject? Knob { get; set; }

    /// <summary>Filled up to the knob.</summary>
    public Sprite? Bar { get; set; }

    /// <summary>The number of places it stops at; 0 for any value.</summary>
    public int Steps { get; set; }

    public Signal OnChange { get; set; } = new();

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (Steps > 1) value = MathF.Round(value * (Steps - 1)) / (Steps - 1);
            if (value == this.value) return;
            this.value = value;
            if (!Running) return;
            Show();
            OnChange.Invoke();
        }
    }

    protected internal override void OnEnabled() => Show();

    public void PressBegins(Press press) => Take(press);

    public void PressEnds(Press press, bool counts) { }

    public bool WantsDrag(Vector2 way) => true;

    public void DragBegins(Press press) => Take(press);

    public void Drag(Press press) => Take(press);

    public void DragEnds(Press press) { }

    public bool TurnWheel(float notches)
    {
        Value += notches * (Steps > 1 ? 1f / (Steps - 1) : .05f);
        return true;
    }

    void Take(Press press)
    {
        var box = Get<Widget>()!.Box;
        Value = (Object.ToLocal(press.Place).X - box.Low.X) / box.Size.X;
    }

    void Show()
    {
        if (Bar.Alive()) Bar.Amount = value;
        if (!Knob.Alive() || Get<Widget>() is not { } widget) return;
        Knob.LocalPosition = Knob.LocalPosition with { X = widget.Box.Low.X + widget.Box.Size.X * value };
    }
}
