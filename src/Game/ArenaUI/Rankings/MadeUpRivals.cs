namespace Tavro.ArenaUI;

/// <summary>On the label beside a board's names that says so: it is seen only where they are no other players'.</summary>
public sealed class MadeUpRivals : Component
{
    protected override void OnEnabled() => Get<Label>()!.Enabled = Config.Instance.IsPlayedAlone;
}
