namespace Tavro.Settings;

/// <summary>A line of the help that shows every key that is bound to its actions.</summary>
public sealed class KeyRow : Component
{
    public List<string> actions = [];

    /// <summary>For what is no action of a battle.</summary>
    public List<Key> keys = [];

    public CellList caps = null!;

    /// <summary>The first keys of all actions, then their second ones, so that those of one hand stand together.</summary>
    IEnumerable<Key> Bound => actions.SelectMany(static action => Input.Current.Action(action).Keys.Index()).OrderBy(static key => key.Index)
        .Select(static key => key.Item);

    protected override void OnStart() =>
        caps.Show(Bound.Concat(keys).Select(CapOf).Distinct(), static (Sprite cap, string name) => cap.GetInChildren<Label>()!.Text = name);

    static string CapOf(Key key) => key switch
    {
        Key.Left => "←",
        Key.Right => "→",
        Key.Up => "↑",
        Key.Down => "↓",
        Key.Escape => "Esc",
        Key.Space => Localize.GetLocalizedString("help_key_space"),
        _ => KeyCap.NameOf(key),
    };
}
