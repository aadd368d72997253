namespace Tavro.BattleUI;

/// <summary>What the boss of a land has to say: as he comes, when half of his health is gone, and as he falls.</summary>
public sealed class BossSpeech : Component
{
    /// <summary>As he comes, later, and as he falls.</summary>
    public const int Parts = 3;

    const float SecondsToRead = 6;

    public SceneObject plate = null!;
    public Label words = null!;

    EnemyController? boss;
    int land, said = -1;

    public static string Words(int land, int part) => Localize.GetLocalizedString($"boss_says_{land}_{part}");

    /// <summary>Also for the shape that he fights on in.</summary>
    public void Follow(EnemyController enemy, int map) => (boss, land) = (enemy, map);

    /// <summary>Something else is to be read.</summary>
    public void Hush() => plate.Active = false;

    protected override void OnFrame()
    {
        var due = boss?.HealthLeft switch { null => -1, <= 0 => 2, <= .5f => 1, _ => 0 };
        if (due > said) Say(due);
    }

    void Say(int part)
    {
        said = part;
        words.Text = Words(land, part);
        if (part == Parts - 1)
        {
            Get<ClipPlayer>()!.Play();
            ControlUIModeBase.controls!.CloseComboBox();
        }
        plate.Active = true;
        CancelCalls();
        CallLater(Hush, SecondsToRead);
    }
}
