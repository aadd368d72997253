namespace Tavro.Core;

/// <summary>Which of several things a screen has chosen, and whoever wants to know when that changes.</summary>
public sealed class DataIndex : Component
{
    [Authored] int index;

    public int Index
    {
        get => index;
        set
        {
            if (index == value) return;
            (LastIndex, index) = (index, value);
            changeIndex.Invoke();
        }
    }

    /// <summary>What was chosen before.</summary>
    public int LastIndex { get; private set; }

    public Signal changeIndex { get; set; } = new();
}
