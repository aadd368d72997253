/*
 * Turns the touch of a hitbox into a hit according to its owner's kind. NormalDamage asks the
 * factory for the maker that fits the hitbox's typePlayer and hands it the hitbox; the actor's and
 * the pet's makers then ask the fighter for its blow and adjust it.
 */
namespace Tavro.Fighters;

/// <summary>Makes the hit of a hitbox, in the way of its owner's kind.</summary>
public interface IGetDamage
{
    DamageAttack GetDamage(DamageController? control);
}

public static class GetDamageFactory
{
    // They keep nothing, so one of each serves all hits.
    static readonly IGetDamage actor = new ActorGetDamage(), enemy = new EnemyGetDamage(), pet = new PetGetDamage();

    public static IGetDamage GetDamage(TypeCharacter typeCharacter)
    {
        if (typeCharacter == TypeCharacter.Actor) return actor;
        if (typeCharacter == TypeCharacter.Enemy) return enemy;
        // An unknown kind is logged and still gets the pet's maker, so no caller receives null.
        if (typeCharacter != TypeCharacter.Pet) Log.Error("Type move is not exist: " + typeCharacter);
        return pet;
    }
}

public sealed class ActorGetDamage : IGetDamage
{
    public DamageAttack GetDamage(DamageController? control)
    {
        if (control is null) return new DamageAttack();
        var hit = control.characterController.GetDamage(0);
        hit.characterController = control.characterController;
        // This scales the damage before the victim's defence, whereas the hit's own reduceDamage
        // counts after it.
        if (control.usedReduce) hit.damage *= control.reduceDamge;
        return hit;
    }
}

public sealed class PetGetDamage : IGetDamage
{
    public DamageAttack GetDamage(DamageController? control)
    {
        if (control is null) return new DamageAttack();
        var hit = control.characterController.GetDamage(0);
        (hit.canHurt, hit.isSkill) = (true, false);
        return hit;
    }
}
