namespace Tavro.BattleUI;

/// <summary>The HUD of a stage: the way along the map, and the clock that runs down.</summary>
public sealed class ControlUIPVE : ControlUIModeBase
{
    public Sprite iconSpawnPointChar = null!;
    public SceneObject warningBoss = null!, goNext = null!;
    public ControlUICheckPoint controlCheckPoint = null!;
    public ControlUIBossHP processBossHp = null!;
    public BossSpeech bossSpeech = null!;
    public SceneObject chapter = null!;
    public Label lbChapter = null!, lbLine = null!;

    public override Widget Headline => chapter.Get<Widget>()!;

    protected override void OnStart()
    {
        base.OnStart();
        processBossHp.Serve(this, ShowProcessHp);
        processBossHp.Emptied = ShowWayAgain;
    }

    public override void UpdateUI()
    {
        Uncover();
        controlCheckPoint.Init(Mode.lengthSpawnPoint - 1);
        SetTimeOverState(Mode.timeToFinish / 60, Mode.timeToFinish % 60);
        if (Mode is ManagerPVEMode stage) ShowChapter(stage.Chapter, stage.Line);
    }

    /// <summary>Large, over the battle, and gone by itself.</summary>
    public void ShowChapter(string name, string line)
    {
        (lbChapter.Text, lbLine.Text) = (name, line);
        chapter.Active = name != "";
        bossSpeech.Hush();
    }

    public override void LoadIconPlayerInGame()
    {
        base.LoadIconPlayerInGame();
        iconSpawnPointChar.Image = IconFaceChar.Image;
    }

    public override void SetValueWinLose(DataWinLose data) => FillResult(data);

    /// <summary>Whoever runs fast meets somebody before the stage's name has gone, and neither could be read.</summary>
    public override void ShowWarning(EnemyController e)
    {
        chapter.Active = false;
        if (e is { isBoss: true, isSpecial: false }) warningBoss.Active = true;
        else base.ShowWarning(e);
    }

    public void ShowProcessHp(EnemyController e)
    {
        if (e.isBoss == e.isSpecial) return;
        processBossHp.Object.Active = true;
        processBossHp.Init(e);
        if (e.isBoss && Mode is ManagerPVEMode { IsLandsEnd: true } stage) bossSpeech.Follow(e, stage.mapId);
        controlCheckPoint.Object.Active = false;
    }

    /// <summary>The two bars share a place, and the stage goes on after a rare enemy.</summary>
    void ShowWayAgain(bool isFree) => controlCheckPoint.Object.Active = isFree && Mode.lengthSpawnPoint > 0;
}
