/*
 * Finds a hero's buff components on demand and hides what is seen of them together, without
 * stopping their running courses.
 */
namespace Tavro.Fighters;

/// <summary>A hero's way to the buffs on its object. One that the hero's template lacks is null.</summary>
public class PlayerBuffController(PlayerController control)
{
    public static PlayerBuffController GetInstance(PlayerController control) => new(control);

    /// <summary>
    /// A null is not kept, so a buff that is absent now is searched for again at the next read.
    /// </summary>
    public BuffStuning? buffStuning => field ??= control.Get<BuffStuning>();
    public PlayerBuffAttack? buffAttack => field ??= control.Get<PlayerBuffAttack>();
    public PlayerBuffDefend? buffDefend => field ??= control.Get<PlayerBuffDefend>();
    public PlayerBuffSpeed? buffSpeed => field ??= control.Get<PlayerBuffSpeed>();
    public PlayerBuffHealth? buffHealth => field ??= control.Get<PlayerBuffHealth>();
    public PlayerBuffPoison? buffPoison => field ??= control.Get<PlayerBuffPoison>();
    public BuffSpikeArmor? buffSpikeArmor => field ??= control.Get<BuffSpikeArmor>();

    /// <summary>Exchanged directions stay.</summary>
    public virtual void ClearEffect()
    {
        buffAttack?.ClearEffect();
        buffDefend?.ClearEffect();
        buffPoison?.ClearEffect();
        // This one also ends the speed bonuses; the attack, defence, poison and coat buffs only
        // lose their look and go on working.
        buffSpeed?.ClearEffect();
        buffHealth?.ClearEffect();
        buffSpikeArmor?.ClearEffect();
    }
}
