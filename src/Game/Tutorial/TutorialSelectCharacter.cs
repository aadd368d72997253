namespace Tavro.Tutorial;

/// <summary>Making the first hero. Its last step waits, unseen, until the player has settled on a name.</summary>
public sealed class TutorialSelectCharacter : TutorialController
{
    const float SecondsWithoutTyping = 2;

    public TutorialPoint namingPoint = null!, lastPoint = null!;

    (string Text, double Since) written = ("", 0);

    protected override bool IsLearnt => Manager.dataPlayerCreated.listPlayerCreated.Count > 0;

    TextField? NameField => World.Scene.FindActive("naming/name")?.Get<TextField>();

    protected override void OnWake() => lastPoint.findTarget = FindCreateButton;

    /// <summary>Who is asked for a name writes one, and need not click first.</summary>
    protected override void OnFrame()
    {
        if (!namingPoint.Object.Active || Overlay is not { isShow: true, IsAside: false } || NameField is not { } field) return;
        field.Focus();
        if (field.Text != "") Overlay.ClickButtonClickHere();
    }

    SceneObject? FindCreateButton()
    {
        var name = NameField is { IsBlank: false } field ? field.Text.Trim() : "";
        if (name != written.Text) written = (name, Clock.RealTime);
        return name != "" && Clock.RealTime - written.Since >= SecondsWithoutTyping ? World.Scene.FindActive("create/next") : null;
    }
}
