namespace Tavro.Engine;

/// <summary>Keeps fingers from what lies behind its widget, as the dimmed ground of a window does.</summary>
public sealed class PressBlocker : Component, IPressTarget
{
    /// <summary>Touching beside a window closes it, where this says so.</summary>
    public Signal OnClick { get; set; } = new();

    public void PressBegins(Press press) { }

    public void PressEnds(Press press, bool counts)
    {
        if (counts) OnClick.Invoke();
    }
}
