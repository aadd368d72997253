namespace Tavro.BattleUI;

/// <summary>What the boss of a land has to say: as he comes, when half of his health is gone, and as he falls.</summary>
public sealed class BossSpeech : Component
{
    const float SecondsToRead = 5;

    public SceneObject plate = null!;
    public Label words = null!;

    EnemyController? boss;
    int land, said = -1;

    /// <summary>Also for the shape that he fights on in.</summary>
    public void Follow(EnemyController enemy, int map) => (boss, land) = (enemy, map);

    protected override void OnFrame()
    {
        var due = boss?.HealthLeft switch { null => -1, <= 0 => 2, <= .5f => 1, _ => 0 };
        if (due > said) Say(due);
    }

    void Say(int part)
    {
        said = part;
        words.Text = Localize.GetLocalizedString($"boss_says_{land}_{part}");
        plate.Active = true;
        CallLater(() => plate.Active = said != part, SecondsToRead);
    }
}
