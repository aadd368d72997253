namespace Tavro.BattleUI;

/// <summary>Who waits in the stage: those who are new, then those whom few other stages of the map have.</summary>
public sealed partial class ControlRequestMap
{
    /// <summary>Gets the banner of the map that is shown, so that no other is loaded.</summary>
    public Sprite imgBGMap = null!;

    /// <summary>Their places on the banner, the most prominent first.</summary>
    public FigureView[] enemies = [];

    /// <summary>Names the first of those whom the road has not shown before.</summary>
    public Label newcomer = null!;

    void ShowBanner()
    {
        imgBGMap.Image = Art.Of($"campaign/map-{indexMap}/banner");
        var known = Maps.StagesBefore(indexMap, stageId).SelectMany(EnemiesOf).ToHashSet();
        var met = EnemiesOf(Maps.GetDataStageRaw(indexMap, stageId))
            .OrderBy(known.Contains).ThenByDescending(ShareOfMap).ThenByDescending(static id => id).ToList();
        foreach (var (place, view) in enemies.Index()) view.Show(place < met.Count ? "enemy-" + met[place] : "");
        var first = Maps.IsCompletedStage(TypeLevelMap.Normal, indexMap, stageId) ? -1 : met.FirstOrDefault(id => !known.Contains(id), -1);
        newcomer.Text = first < 0 ? "" : UtilityGame.Format(Localize.GetLocalizedString("stage_newcomer"), ObjectDataManager.Instance.GetEnemyNameById(first));
    }

    static IEnumerable<int> EnemiesOf(MapLevel stage) => stage.FightersWith(ObjectDataManager.Instance.listBossCollection);

    /// <summary>The strongest would look alike in every stage; this finds its swarm, its giant, its duellist.</summary>
    float ShareOfMap(int enemy) =>
        CountIn(Maps.GetDataStageRaw(indexMap, stageId), enemy) / Maps.listAllMap[indexMap].listMapState.Sum(stage => CountIn(stage, enemy));

    /// <summary>A giant counts for as many as he has the health of.</summary>
    static float CountIn(MapLevel stage, int enemy) => stage.Groups.Where(group => group.idE == enemy)
        .Sum(static group => group.randNumEnemy.X * (group.isSpecial ? ObjectDataManager.Instance.dataSpecialEnemy.specialHp : 1));
}
