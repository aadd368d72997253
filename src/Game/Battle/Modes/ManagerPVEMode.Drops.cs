namespace Tavro.Battle;

/// <summary>A stage's things are drawn at its start, and each is given to one of its enemies.</summary>
public partial class ManagerPVEMode
{
    const float SureRate = 100;

    public readonly List<MonsterDropTempData> monsterDropData = [];

    /// <summary>The sure groups that have dropped on this stage, once and for all.</summary>
    List<int> DroppedGroups
    {
        get
        {
            var stages = GameCounter.Instance.allTimeCounterData.AllGroupDropped;
            while (stages.Count <= StageIndex) stages.Add([]);
            return stages[StageIndex];
        }
    }

    void InitItemDropOnPVE()
    {
        var (tables, dropped) = (ObjectDataManager.Instance.accessoriesData.allMapDropData, DroppedGroups);
        if (StageIndex < 1 || StageIndex >= tables.Count) return;
        foreach (var group in tables[StageIndex].GetDataDropByTypeMap(typeMap) ?? [])
        {
            var isSure = group.totalRate >= SureRate;
            if (isSure && dropped.Contains(group.group) || group.GetItemRandom() is not { } item) continue;
            monsterDropData.Add(new MonsterDropTempData(RandNumber.Random(1, Math.Max(totalEnemy, 1)), item, isSure ? group.group : -1));
        }
    }

    public override void DropAccessory(EnemyController enemy)
    {
        if (!MayDropItem(enemy)) return;
        if (Mode != TypeMode.PVEMode || GameManager.Instance.remoteConfigvalue is { EnableOldDropRateOld: true }) base.DropAccessory(enemy);
        else
            foreach (var item in GetItemDrop(totalEnemy))
                CreateAccessory(item, enemy.posShowLostHp.Position);
    }

    /// <summary>What is due when so many enemies are left. It counts as received from now on.</summary>
    public List<Item> GetItemDrop(int monsterDieIndex)
    {
        var due = monsterDropData.FindAll(drop => !drop.isDrop && drop.indexMonster >= monsterDieIndex);
        foreach (var drop in due)
        {
            drop.isDrop = true;
            if (drop.group >= 0) DroppedGroups.Add(drop.group);
        }
        return due.ConvertAll(static drop => drop.rewardDrop);
    }
}
