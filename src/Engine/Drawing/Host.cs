namespace Tavro.Engine;

/// <summary>What the game asks of the program that runs it. The program looks after every step; without one nothing happens.</summary>
public static class Host
{
    static readonly WorldSlot<int> frameRate = new(static () => 60);
    static readonly WorldSlot<bool> fullScreen = new();
    static readonly WorldSlot<bool> quitAsked = new();
    static readonly WorldSlot<Exception?> trouble = new();
    static readonly WorldSlot<bool> hasFocus = new(static () => true);
    static readonly WorldSlot<bool> isCatchingUp = new();
    static readonly WorldSlot<Action?> closing = new();

    /// <summary>How many pictures a second are drawn at most. The game's own steps stay sixty.</summary>
    public static int FrameRate
    {
        get => frameRate.Value;
        set => frameRate.Value = Math.Clamp(value, 10, 240);
    }

    public static bool FullScreen
    {
        get => fullScreen.Value;
        set => fullScreen.Value = value;
    }

    /// <summary>The program says whether its window has the keyboard; every running component hears of a change.</summary>
    public static bool HasFocus
    {
        get => hasFocus.Value;
        set
        {
            if (hasFocus.Value == value) return;
            hasFocus.Value = value;
            foreach (var component in World.Current.Kept.GetAll<Component>().Concat(World.Current.Scene.GetAll<Component>()))
                if (component.Running)
                    Failures.Guard(() => component.OnFocusChanged(value));
        }
    }

    /// <summary>The program's last picture took long: more steps follow at once, so whatever can wait should.</summary>
    public static bool IsCatchingUp
    {
        get => isCatchingUp.Value;
        set => isCatchingUp.Value = value;
    }

    public static bool QuitAsked => quitAsked.Value;

    /// <summary>Why the game cannot go on, where that is why it wants to quit.</summary>
    public static Exception? Trouble => trouble.Value;

    public static void Quit() => quitAsked.Value = true;

    public static void Quit(Exception because)
    {
        Journal.Write(because);
        trouble.Value = because;
        Quit();
    }

    /// <summary>The program ends in good order: the last moment to save, with everything still there.</summary>
    public static event Action? Closing
    {
        add => closing.Value += value;
        remove => closing.Value -= value;
    }

    /// <summary>For the program, after its last step.</summary>
    public static void Close() => closing.Value?.Invoke();
}
