namespace Tavro.Enemies;

/// <summary>On a boss that attacks from afar: the camera shows it as well as the hero.</summary>
public sealed class KeptInView : Component
{
    /// <summary>One that only passes by is looked at no longer than this, and most not at all: the hero has others to fight.</summary>
    public float secondsPassing;

    EnemyController boss = null!;
    float age;

    static CameraFollow? Follow => ManagerStateCamera.Instance?.Get<CameraFollow>();

    protected override void OnWake() => boss = Get<EnemyController>()!;

    protected override void OnEnabled() => age = 0;

    protected override void OnFrame()
    {
        age += Clock.Delta;
        if (Position.Z == EnemyController.OutOfSight || boss.isSpecial && age > secondsPassing) LetGo();
        else if (Follow is { Guest: null } follow) follow.Guest = Object;
    }

    protected override void OnDisabled() => LetGo();

    void LetGo()
    {
        if (Follow is { } follow && follow.Guest == Object) follow.Guest = null;
    }
}
