namespace Tavro.Windows;

/// <summary>
/// Keeps the red dots of a screen true. Each has a rule, which is asked when the screen comes, after the events that it names,
/// and at <see cref="Refresh"/>.
/// </summary>
public sealed class RedDots : Component
{
    readonly List<Action> rules = [];

    public void Add(SceneObject dot, Func<bool> isDue, params EventID[] after) => Add(() => dot.Active = isDue(), after);

    /// <summary>A dot that says how many things wait, and is hidden for none.</summary>
    public void AddCount(SceneObject dot, Func<int> count, params EventID[] after) => Add(() =>
    {
        var waiting = count();
        dot.Active = waiting > 0;
        dot.GetInChildren<Label>(true)?.Text = waiting > 99 ? "99+" : $"{waiting}";
    }, after);

    void Add(Action rule, EventID[] after)
    {
        rules.Add(rule);
        foreach (var id in after) this.RegisterListener(id, (_, _) => Log.Try(rule));
        Log.Try(rule);
    }

    public void Refresh() => rules.ForEach(static rule => Log.Try(rule));

    protected override void OnEnabled() => Refresh();
}
