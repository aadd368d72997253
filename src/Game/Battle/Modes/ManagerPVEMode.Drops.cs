namespace Tavro.Battle;

/// <summary>A stage's things are drawn at its start, and each is given to one of its enemies.</summary>
public partial class ManagerPVEMode
{
    public readonly List<MonsterDropTempData> monsterDropData = [];

    void InitItemDropOnPVE()
    {
        foreach (var group in Loot.GroupsDue(StageIndex, typeMap))
            if (group.GetItemRandom() is { } item)
                monsterDropData.Add(new MonsterDropTempData(LeftWhenDue(item), item, Loot.IsSure(group) ? group.group : -1));
    }

    /// <summary>How many enemies are left then. A finished accessory is a boss's prize: it comes with the last, or whoever loses would have it, too.</summary>
    int LeftWhenDue(Item item) => item.type == TypeResources.Accessory ? 0 : RandNumber.Random(1, Math.Max(totalEnemy, 1));

    public override void DropAccessory(EnemyController enemy)
    {
        if (!MayDropItem(enemy)) return;
        if (Mode != TypeMode.PVEMode || GameManager.Instance.remoteConfigvalue is { EnableOldDropRateOld: true }) base.DropAccessory(enemy);
        else
            foreach (var item in GetItemDrop(totalEnemy))
                CreateAccessory(item, enemy.posShowLostHp.Position).isOwed = monsterDropData.Exists(drop => drop.group >= 0 && drop.rewardDrop == item);
    }

    /// <summary>What is due when so many enemies are left.</summary>
    public List<Item> GetItemDrop(int monsterDieIndex)
    {
        var due = monsterDropData.FindAll(drop => !drop.isDrop && drop.indexMonster >= monsterDieIndex);
        foreach (var drop in due) drop.isDrop = true;
        return due.ConvertAll(static drop => drop.rewardDrop);
    }

    /// <summary>Of the sure things that were picked up. What was left lying, or lost with its battle, waits for the next one.</summary>
    IEnumerable<int> SureGroups =>
        monsterDropData.Where(drop => drop is { isDrop: true, group: >= 0 } && IsFound(drop.rewardDrop)).Select(static drop => drop.group);

    bool IsFound(Item thing) => resourceAccessory.GetValueOrDefault(thing.type)?.ContainsKey(thing.id) == true;
}
