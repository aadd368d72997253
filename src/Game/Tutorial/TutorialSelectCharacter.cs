namespace Tavro.Tutorial;

/// <summary>Making the first hero. Once one is chosen nothing is locked: who sees the name field may still think better of the hero.</summary>
public sealed class TutorialSelectCharacter : TutorialController
{
    const float SecondsWithoutTyping = .6f;

    public TutorialPoint namingPoint = null!, lastPoint = null!;

    (string Text, double Since) written = ("", 0);

    public override bool LeavesFree => true;

    protected override bool IsLearnt => Manager.dataPlayerCreated.listPlayerCreated.Count > 0;

    TextField? NameField => World.Scene.FindActive("naming/name")?.Get<TextField>();

    protected override void OnWake() => lastPoint.findTarget = FindCreateButton;

    protected override void OnFrame()
    {
        if (Overlay.playingTutorial != this) return;
        if (IsLearnt)
        {
            // Who writes a name and presses Enter has done the steps to come as well.
            Overlay.ClickButtonClickHere();
            return;
        }
        if (!namingPoint.Object.Active || Overlay is not { isShow: true, IsAside: false } || NameField is not { } field) return;
        // Who is asked for a name writes one, and need not click first.
        field.Focus();
        if (field.Text != "") Overlay.ClickButtonClickHere();
    }

    /// <summary>It is pointed at when the player has settled on a name.</summary>
    SceneObject? FindCreateButton()
    {
        var name = NameField is { IsBlank: false } field ? field.Text.Trim() : "";
        if (name != written.Text) written = (name, Clock.RealTime);
        return name != "" && Clock.RealTime - written.Since >= SecondsWithoutTyping ? World.Scene.FindActive("create/next") : null;
    }
}
