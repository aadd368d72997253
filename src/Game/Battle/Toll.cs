namespace Tavro.Battle;

/// <summary>The kind of enemy that took the largest share of the health that the hero lost; most of it, perhaps, by blows that show a sign first.</summary>
public readonly record struct Culprit(int EnemyId, float Share, bool StrikesHard);

/// <summary>Keeps who has cost the hero how much health in a battle, so that a defeat can tell.</summary>
public sealed class Toll
{
    readonly Dictionary<int, (float Lost, float ToHardBlows)> kinds = [];
    float whole;

    /// <summary>Null until an enemy has hurt him; traps are nobody's.</summary>
    public Culprit? Worst
    {
        get
        {
            if (kinds.Count == 0) return null;
            var (id, (lost, toHardBlows)) = kinds.MaxBy(static kind => kind.Value.Lost);
            return new Culprit(id, lost / whole, toHardBlows > lost / 2);
        }
    }

    public void Add(DamageAttack hit, float lost)
    {
        whole += lost;
        if (hit.characterController is not EnemyController enemy) return;
        var before = kinds.GetValueOrDefault(enemy.id);
        kinds[enemy.id] = (before.Lost + lost, before.ToHardBlows + (hit.isHard ? lost : 0));
    }
}
