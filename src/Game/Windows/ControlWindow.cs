/*
 * Keeps two shared lists, every woken window and the stack of those shown or hidden, and moves
 * windows through their states. Opening puts a window at the end of the stack, hiding leaves it in
 * place, and closing takes it out and reopens a hidden one left at the end. Each change raises a
 * signal, through which the animation component on the same object plays its panel in or out.
 */
namespace Tavro.Windows;

/// <summary>A window of a small stack that authored events drive. All scenes share the stack; those that are gone leave it.</summary>
public sealed class ControlWindow : Component
{
    public enum TypeWindow { Upgrade, Skill, Shop, Survival, Arena, Setting, Login }

    public enum StateWindow { Show, Hide, Close }

    static readonly WorldSlot<List<ControlWindow>> stack = new(static () => []);
    static readonly WorldSlot<List<ControlWindow>> all = new(static () => []);

    public TypeWindow window;
    [Live] public StateWindow state = StateWindow.Close;

    public Signal OnOpen { get; set; } = new();
    public Signal OnClose { get; set; } = new();
    public Signal OnShow { get; set; } = new();
    public Signal OnHide { get; set; } = new();

    /// <summary>Shown and hidden windows, the foremost last.</summary>
    public static List<ControlWindow> currentWindows => Living(stack.Value);

    public static List<ControlWindow> totalWindows => Living(all.Value);

    public static ControlWindow? lastWindow => currentWindows.LastOrDefault();

    /// <summary>
    /// Prunes the stored list itself and returns that same list, so adding to or removing from the
    /// result changes the shared state.
    /// </summary>
    static List<ControlWindow> Living(List<ControlWindow> windows)
    {
        windows.RemoveAll(static window => !window.Alive());
        return windows;
    }

    protected override void OnWake()
    {
        if (!totalWindows.Contains(this)) totalWindows.Add(this);
    }

    public static void OpenWindow(TypeWindow window, bool closeLastWindow)
    {
        // The array is a copy, since a listener may wake another window, which would add to the
        // list during the loop.
        foreach (var found in totalWindows.Where(other => other.window == window).ToArray())
        {
            if (closeLastWindow) found.Close();
            found.Open();
        }
    }

    public void Open()
    {
        state = StateWindow.Show;
        // Removing first moves a window already in the stack to the end instead of entering it
        // twice.
        currentWindows.Remove(this);
        currentWindows.Add(this);
        OnOpen.Invoke();
    }

    public void Close()
    {
        state = StateWindow.Close;
        currentWindows.Remove(this);
        OnClose.Invoke();
        // With A hidden under B, closing B leaves A last, and A comes back through OnOpen, not
        // OnShow. A window below that is still shown gets no signal.
        if (lastWindow is { state: StateWindow.Hide } below) below.Open();
    }

    public void Hide()
    {
        state = StateWindow.Hide;
        OnHide.Invoke();
    }

    public void Show()
    {
        state = StateWindow.Show;
        OnShow.Invoke();
    }

    public void HideLastWindow()
    {
        // Acts on the foremost window, which may be this one.
        if (lastWindow is { state: StateWindow.Show } last) last.Hide();
    }

    public void OpenAndHideLastWindow()
    {
        HideLastWindow();
        Open();
    }

    public void OpenAndCloseLastWindow()
    {
        Close();
        Open();
    }
}

/// <summary>Moves the window on its object when that one comes and goes.</summary>
public sealed class ControlAnimationWindow : Component
{
    public UIAniamtionOnOff animatin = new();

    [Live] public ControlWindow control = null!;

    protected override void OnWake()
    {
        control = Object.GetOrAdd<ControlWindow>();
        control.OnOpen.Add(Open);
        control.OnShow.Add(Open);
        control.OnClose.Add(Close);
        control.OnHide.Add(Close);
    }

    protected override void OnDestroyed()
    {
        control.OnOpen.Remove(Open);
        control.OnShow.Remove(Open);
        control.OnClose.Remove(Close);
        control.OnHide.Remove(Close);
    }

    public void Open() => animatin.Open();

    public void Close() => animatin.Close();
}
