namespace Tavro.Battle;

/// <summary>The gate at one end of a section. Its figure follows its wall, whoever switches that.</summary>
public sealed class SectionGate : Component
{
    public Skeleton figure = null!;
    public SceneObject wall = null!;
    public CheckTriggerEnter touch = null!;
    public bool isShut;

    /// <summary>It opens when this section is done, unless that was the stage's last.</summary>
    public ManagerTurnSpawnEnemy? opensAfter;

    protected override void OnWake() => touch.onTriggerEnter = Bump;

    protected override void OnStart()
    {
        wall.Active |= isShut;
        isShut = wall.Active;
        figure.Play(0, Rest, true);
    }

    string Rest => isShut ? "idle" : "idle-open";

    protected override void OnFrame()
    {
        if (isShut && opensAfter is { isFinish: true } && !ManagerModeBase.Instance.CheckIsFinishTurn()) wall.Active = false;
        if (wall.Active == isShut) return;
        isShut = wall.Active;
        Play(isShut ? "close" : "open");
    }

    void Bump(Collider other)
    {
        if (other.Object.Tag == Tags.Player && figure.IsPlaying("idle")) Play("hurt");
    }

    void Play(string move) => figure.PlayThenLoop(move, Rest);
}
