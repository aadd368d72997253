namespace Tavro.Enemies;

/// <summary>A part of a large enemy that can be hit by itself.</summary>
public sealed class ColliderChildEnemy : Component
{
    /// <summary>The nearest one above.</summary>
    [Live] public EnemyController controler = null!;

    public FrameAnimator? animGetHurt;

    /// <summary>The enemy's numbers appear where it was last hit.</summary>
    public bool setPosTextHpHere;

    [Live] public Action? getHurt;

    protected override void OnWake() => controler ??= GetInParents<EnemyController>()!;

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Own.Object != Object || contact.Tag is not (Tags.PlayerAttack or Tags.PetAttack)) return;
        if (setPosTextHpHere) controler.posShowLostHp = Object;
        if (controler.CanHurt)
        {
            animGetHurt?.Object.Active = true;
            animGetHurt?.Play("Hurt");
        }
        controler.AttackTrigger(contact.Other, Object);
        getHurt?.Invoke();
    }
}
