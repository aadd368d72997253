namespace Tavro.Fighters;

/// <summary>Spends hits on one fighter. Each kind lessens them in its own way, and ends with <see cref="DoAction"/> of this base.</summary>
public abstract class TakeDamage(BaseCharacterController control)
{
    protected readonly BaseCharacterController control = control;

    /// <summary>The hit as it came. Others may take it too, so it is never changed.</summary>
    protected DamageAttack valueOrigin = null!;

    protected DamageAttack value = null!;

    public DamageAttack? LastHit => valueOrigin;

    public static TakeDamage? GetInstance(BaseCharacterController control) => control.typePlayer switch
    {
        TypeCharacter.Pet => new PetTakeDamage(control),
        TypeCharacter.Enemy => new EnemyTakeDamage(control),
        TypeCharacter.Actor => new PlayerTakeDamage(control),
        _ => null,
    };

    public void Execute(DamageAttack value)
    {
        valueOrigin = value;
        Execute();
    }

    /// <summary>Takes the last hit once more.</summary>
    public virtual void Execute()
    {
        ResetDamageValue();
        DoAction();
    }

    public void ResetDamageValue() => value = valueOrigin.Clone();

    public virtual void DoAction()
    {
        var hit = value;
        hit.damage = Math.Max(1, hit.damage);
        if (control.CanHurt && (hit.isDrain || hit.damageMagic > 0)) control.ShowMoment(hit.isDrain ? StatusMoment.Drain : StatusMoment.Spark);
        control.ReduceHealth(hit.damage, hit.isCrit);
        OnTakeAttack();
        hit.characterController?.takeDamage.OnGetAttack();
    }

    /// <summary>This fighter has been hit.</summary>
    public abstract void OnTakeAttack();

    /// <summary>A hit of this fighter has landed.</summary>
    public abstract void OnGetAttack();
}

/// <summary>Nothing hurts a companion.</summary>
public sealed class PetTakeDamage(BaseCharacterController control) : TakeDamage(control)
{
    public override void DoAction() { }

    public override void OnTakeAttack() { }

    public override void OnGetAttack() { }
}
