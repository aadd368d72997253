namespace Tavro.Tutorial;

/// <summary>Making the first hero. Its last step waits, unseen, until the player has settled on a name.</summary>
public sealed class TutorialSelectCharacter : TutorialController
{
    const float SecondsWithoutTyping = 2;

    public TutorialPoint lastPoint = null!;

    (string Text, double Since) written = ("", 0);

    protected override bool IsLearnt => Manager.dataPlayerCreated.listPlayerCreated.Count > 0;

    protected override void OnWake() => lastPoint.findTarget = FindCreateButton;

    SceneObject? FindCreateButton()
    {
        var name = World.Scene.FindActive("naming/name")?.Get<TextField>()?.Text.Trim() ?? "";
        if (name != written.Text) written = (name, Clock.RealTime);
        return name != "" && Clock.RealTime - written.Since >= SecondsWithoutTyping ? World.Scene.FindActive("create/next") : null;
    }
}
