namespace Tavro.Battle;

/// <summary>
/// The kind of enemy that took the largest share of the health that the hero lost; most of it, perhaps, by blows that show a sign first, or from afar.
/// </summary>
public readonly record struct Culprit(int EnemyId, float Share, bool StrikesHard, bool StrikesFromAfar)
{
    /// <summary>In a duel they take the places of two kinds of enemies.</summary>
    public const int RivalsAttacks = int.MinValue, RivalsSkills = RivalsAttacks + 1;
}

/// <summary>Keeps who has cost the hero how much health in a battle, so that a defeat can tell.</summary>
public sealed class Toll
{
    /// <summary>Metres that no weapon reaches.</summary>
    const float Afar = 3;

    readonly Dictionary<int, (float Lost, float ToHardBlows, float FromAfar)> kinds = [];
    float whole;

    /// <summary>How many healing potions the hero has drunk, and his rival in a duel.</summary>
    public (int Own, int Rivals) Potions { get; private set; }

    /// <summary>Null until an enemy has hurt him; traps are nobody's.</summary>
    public Culprit? Worst
    {
        get
        {
            if (kinds.Count == 0) return null;
            var (id, (lost, toHardBlows, fromAfar)) = kinds.MaxBy(static kind => kind.Value.Lost);
            return new Culprit(id, lost / whole, toHardBlows > lost / 2, fromAfar > lost / 2);
        }
    }

    /// <param name="distance">How far away the attacker was.</param>
    public void Add(DamageAttack hit, float lost, float distance = 0)
    {
        whole += lost;
        if (KindOf(hit) is not { } kind) return;
        var before = kinds.GetValueOrDefault(kind);
        kinds[kind] = (before.Lost + lost, before.ToHardBlows + (hit.isHard ? lost : 0), before.FromAfar + (distance > Afar ? lost : 0));
    }

    public void AddPotion(bool isRivals) => Potions = isRivals ? (Potions.Own, Potions.Rivals + 1) : (Potions.Own + 1, Potions.Rivals);

    /// <summary>Not every skill says whose it is, but in a duel nobody else strikes. Companions are called by a skill, too.</summary>
    static int? KindOf(DamageAttack hit) => hit.characterController is EnemyController enemy ? enemy.id
        : !ModeManager.Instance.IsDuel ? null
        : hit.isSkill || hit.characterController is not PlayerController ? Culprit.RivalsSkills : Culprit.RivalsAttacks;
}
