namespace Tavro.Settings;

/// <summary>The credits; all that they say stands in the template.</summary>
public sealed class ControlUICredit : StaticPanel
{
    public void Back() => SceneMainMenu.controls?.controlsUI.controlUISetting?.CloseCredits();
}

/// <summary>Writes the game's version into the label on its object.</summary>
public sealed class ShowsVersion : Component
{
    protected override void OnEnabled() => Get<Label>()!.Text = $"{Localize.GetLocalizedString("account_version")} {UtilityGame.GetVersion()}";
}
