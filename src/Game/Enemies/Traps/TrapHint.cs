namespace Tavro.Enemies;

/// <summary>What a player finds out about traps and souls, each by doing it once.</summary>
public enum TrapLesson { Broken, Felled, Thrown, Caught }

/// <summary>
/// Says over a trap what it is for or how to get rid of it, and over a soul how to get it, until the player has found out; not while it is hidden, nor in
/// the middle of a lesson.
/// </summary>
public sealed class TrapHint : Component
{
    /// <summary>Half as wide as the hint in its longest language: nearer to the picture's edge, it would be cut off.</summary>
    const float Reach = 1.6f;

    /// <summary>Who stands this near to it hides it; nobody does where it floats over their heads.</summary>
    public float cover = .7f;

    public TrapLesson lesson;
    public string text = "trap_hint";
    public TextRenderer label = null!;

    bool isToTell;

    string Known => KeyOf(lesson);

    /// <summary>The preference of a player who has found it out.</summary>
    public static string KeyOf(TrapLesson lesson) => "trap_" + lesson.ToString().ToLowerInvariant();

    protected override void OnDisabled() => Hide();

    public void Tell()
    {
        isToTell = !Preferences.HasKey(Known);
        if (isToTell) label.Text = Localize.GetLocalizedString(text);
    }

    public void Hide() => label.Object.Active = isToTell = false;

    public void Learn()
    {
        Hide();
        Preferences.SetInt(Known, 1);
    }

    protected override void OnFrame()
    {
        if (isToTell) label.Object.Active = !TutorialUiManager.Instance.isPlaying && !IsCovered && !IsAtEdge;
    }

    bool IsAtEdge => Math.Abs(Position.X - ManagerStateCamera.Instance!.Position.X) > ManagerStateCamera.Instance.Get<Camera>()!.View.Size.X / 2 - Reach;

    bool IsCovered
    {
        get
        {
            var mode = ManagerModeBase.Instance;
            foreach (var enemy in mode.listEnemies)
                if (Covers(enemy)) return true;
            return Covers(mode.GetPlayer());
        }
    }

    bool Covers(BaseCharacterController fighter) => Math.Abs(fighter.positionX - Position.X) < cover;
}
