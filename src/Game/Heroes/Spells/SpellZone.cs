namespace Tavro.Heroes;

/// <summary>On a spell's collider: knows the fighters that stand in it, in the order of their coming. Its caster is none of them.</summary>
public sealed class SpellZone : Component
{
    /// <summary>A limb with a collider of its own counts for its enemy.</summary>
    public bool takesLimbs;

    public event Action<BaseCharacterController>? Entered, Left;

    public List<BaseCharacterController> Fighters { get; } = [];

    /// <summary>A boss that only passes through is left alone.</summary>
    public static bool IsPassingBoss(BaseCharacterController fighter) => fighter is EnemyController { IsPassingBoss: true };

    protected override void OnContactBegin(Contact contact)
    {
        if (FighterOf(contact) is not { stat: not null } fighter || fighter == GetInParents<SkillEffect>()!.characterController) return;
        if (Fighters.Contains(fighter)) return;
        Fighters.Add(fighter);
        Entered?.Invoke(fighter);
    }

    protected override void OnContactEnd(Contact contact)
    {
        if (FighterOf(contact) is { } fighter && Fighters.Remove(fighter)) Left?.Invoke(fighter);
    }

    BaseCharacterController? FighterOf(Contact contact) =>
        contact.Other.Get<BaseCharacterController>() ?? (takesLimbs ? contact.Other.Get<ColliderChildEnemy>()?.controler : null);
}
