namespace Tavro.BattleUI;

/// <summary>Where a section's marker stands, and how full the bar is when the hero gets there.</summary>
public readonly record struct CheckPoint(Vector2 posPoint, float perPoint);

public sealed record CheckPointGroup(CheckPoint[] perPoint);

/// <summary>The way through a stage: a lantern for each section, which is lit when the hero's pin reaches it, or a skull where a boss waits.</summary>
public sealed class ControlUICheckPoint : Component
{
    const float Acceleration = .001f, ShareOfSpeed = .1f;

    public Bar sdCheckPoint = null!;
    public List<Sprite> objPoint = [];
    public SpriteImage lit = null!, last = null!;
    public Label stageName = null!;

    [Live] public int typePoint;

    float target, speed;

    /// <summary>The layouts for one section, for two and so on: evenly along the bar.</summary>
    public CheckPointGroup[] checkPoint => field ??= [.. Enumerable.Range(1, objPoint.Count).Select(Spread)];

    CheckPointGroup Spread(int sections)
    {
        var length = sdCheckPoint.Get<Widget>()!.Size.X;
        var shares = Enumerable.Range(1, sections).Select(section => (float)section / sections);
        return new([.. shares.Select(share => new CheckPoint(new Vector2((share - .5f) * length, 3), share))]);
    }

    /// <summary>A field without sections has no way to show.</summary>
    public void Init(int typeCheck)
    {
        Object.Active = typeCheck >= 0;
        if (typeCheck < 0) return;
        sdCheckPoint.Value = target = 0;
        typePoint = typeCheck;
        foreach (var (marker, point) in objPoint.Zip(checkPoint[typeCheck].perPoint))
            (marker.Object.Active, marker.Object.LocalPosition) = (true, new Vector3(point.posPoint, 0));
        if (ManagerModeBase.Instance is not StageMode mode) return;
        if (mode.DataEnemyState.spawnPoinEnemy.ElementAtOrDefault(typeCheck) is { IsOfBoss: true }) objPoint[typeCheck].Image = last;
        if (mode is ManagerPVEMode stage) stageName.Text = stage.Title + DifficultyOf(stage);
    }

    /// <summary>Of the harder ones, which look like Normal. A raid's is the raid's own.</summary>
    static string DifficultyOf(ManagerPVEMode stage) =>
        stage is ManagerRaidMode || stage.typeMap <= TypeLevelMap.Normal ? "" : $" · {UtilityGame.GetLocalizeTypeLevelMap(stage.typeMap)}";

    /// <summary>Nothing moves while a boss's bar has its place; it catches up when it is back.</summary>
    public void SetPoint(int indexPoint) =>
        (target, speed) = (sdCheckPoint.Enabled ? checkPoint[typePoint].perPoint[indexPoint].perPoint : 0, Acceleration);

    protected override void OnFrame()
    {
        if (sdCheckPoint.Value >= target) return;
        sdCheckPoint.Value += speed * ShareOfSpeed;
        speed += Acceleration;
        for (var i = 0; i <= typePoint; i++)
        {
            if (objPoint[i].Image == lit || objPoint[i].Image == last || sdCheckPoint.Value < checkPoint[typePoint].perPoint[i].perPoint) continue;
            objPoint[i].Image = lit;
            objPoint[i].Get<ClipPlayer>()?.Replay();
        }
    }
}
