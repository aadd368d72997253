namespace Tavro.BattleUI;

/// <summary>The stick and the buttons of a battle. Switched off, they stay in sight but let go and take no fingers.</summary>
public sealed class TouchControls : Component
{
    protected override void OnEnabled() => TakeFingers(true);

    protected override void OnDisabled() => TakeFingers(false);

    void TakeFingers(bool on)
    {
        foreach (var button in Object.GetAll<TouchButton>()) button.Enabled = on;
        foreach (var stick in Object.GetAll<TouchStick>()) stick.Enabled = on;
    }
}

/// <summary>Names the first key that is bound to an action, and goes down with any of them or with the finger.</summary>
public sealed class KeyCap : Component
{
    const float Pressed = .9f;

    public Label letter = null!;
    public string action = "";

    /// <summary>What goes down: the cap itself unless set.</summary>
    public SceneObject? button;

    InputAction? state;
    bool isDown;

    protected override void OnStart()
    {
        state = Input.Current.Action(action = action != "" ? action : GetInParents<TouchButton>()!.Action);
        letter.Text = state.Keys.Select(NameOf).FirstOrDefault(static name => name.Length == 1) ?? "";
    }

    public static string NameOf(Key key) => key switch
    {
        >= Key.D0 and <= Key.D9 => (key - Key.D0).ToString(),
        Key.LeftShift or Key.RightShift => "Shift",
        _ => key.ToString(),
    };

    protected override void OnFrame()
    {
        if (state is null || isDown == state.Held) return;
        isDown = state.Held;
        (button ?? Object).LocalScale = new Vector2(isDown ? Pressed : 1);
    }
}
