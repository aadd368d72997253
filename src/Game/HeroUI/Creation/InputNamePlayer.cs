namespace Tavro.HeroUI;

/// <summary>Draws the eye to the name field until something is written there.</summary>
public sealed class InputNamePlayer : Component
{
    public ClipPlayer? animaInput;

    protected override void OnWake() => animaInput ??= GetInChildren<ClipPlayer>(true);

    protected override void OnEnabled() => animaInput?.Play();

    public void ChangeInput() => animaInput?.Jump(false);
}
