namespace Tavro.Battle;

/// <summary>Who waits in a stage of the campaign.</summary>
public static class Cast
{
    static MapLevelManager Maps => MapLevelManager.Instance;

    static ObjectDataManager Design => ObjectDataManager.Instance;

    /// <summary>The most prominent first: a boss, those whom the road has not shown before, then those whom few other stages of the map have.</summary>
    public static List<int> Of(int map, int stage)
    {
        var (known, boss) = (Before(map, stage), BossOf(map, stage));
        return
        [
            .. EnemiesOf(Maps.GetDataStageRaw(map, stage)).OrderByDescending(id => id == boss).ThenBy(known.Contains)
                .ThenByDescending(id => ShareOfMap(map, stage, id)).ThenByDescending(static id => id),
        ];
    }

    public static HashSet<int> Before(int map, int stage) => [.. Maps.StagesBefore(map, stage).SelectMany(EnemiesOf)];

    /// <returns>Below 0 if there is none.</returns>
    public static int BossOf(int map, int stage) => Maps.GetDataStageRaw(map, stage).BossAmong(Design.listBossCollection);

    /// <summary>What the road says of an ordinary enemy: the line of the first stage of its home in which it stands in front.</summary>
    public static string LineOf(int enemy)
    {
        var map = Design.HomeOf(enemy);
        List<int> stages =
            [.. Enumerable.Range(0, UtilityGame.MAX_STAGE_ID).Where(stage => EnemiesOf(Maps.GetDataStageRaw(map, stage)).Contains(enemy))];
        return stages.Count == 0 ? "" : ManagerPVEMode.LineOf(map, stages.MinBy(stage => Of(map, stage)[0] != enemy));
    }

    static IEnumerable<int> EnemiesOf(MapLevel stage) => stage.FightersWith(Design.listBossCollection);

    /// <summary>The strongest would look alike in every stage; this finds its swarm, its giant, its duellist.</summary>
    static float ShareOfMap(int map, int stage, int enemy) =>
        CountIn(Maps.GetDataStageRaw(map, stage), enemy) / Maps.listAllMap[map].listMapState.Sum(other => CountIn(other, enemy));

    /// <summary>A giant counts for as many as he has the health of.</summary>
    static float CountIn(MapLevel stage, int enemy) => stage.Groups.Where(group => group.idE == enemy)
        .Sum(static group => group.randNumEnemy.X * (group.isSpecial ? ObjectDataManager.Instance.dataSpecialEnemy.specialHp : 1));
}
