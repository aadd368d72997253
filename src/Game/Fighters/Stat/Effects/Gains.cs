/*
 * Gives heroes bonuses that grow or pass during a battle, and lays passing ones on their
 * opponents. The first two classes put one stacking bonus on damage, defence and health together,
 * raised by calls in one and by a timer in the other. The remaining three keep optional timed
 * parts, which stay null until they are set and are applied to the fighters when a hit is
 * reported. Statuses and moments are shown only for parts whose AddTo returns true.
 */
namespace Tavro.Stat;

/// <summary>Damage, defence and health grow with every hit, for the whole battle.</summary>
public sealed class AddAllStatsStackCount(PlayerController hero)
{
    CountStackBonus? _rawBonus;

    public bool Enable => _rawBonus is not null;

    /// <summary>
    /// One bonus object lies on all three attributes, so a single stack raises them together. With
    /// a fraction of 0.02 and 10 stacks, three hits add 0.06 to each, and growth stops at 0.2.
    /// Another call would start a new bonus beside the old one, which keeps its stacks.
    /// </summary>
    public void Run(float baseValue, float multipleValue, int stack)
    {
        _rawBonus = new CountStackBonus(stack, baseValue, multipleValue);
        hero.stat.physicalDamage.AddBonus(_rawBonus);
        hero.stat.physicalDefense.AddBonus(_rawBonus);
        hero.stat.health.AddBonus(_rawBonus);
    }

    public void IncreaseStack()
    {
        // Asked before the stack grows, so the moment appears with the first stack and not with
        // later ones.
        if (_rawBonus is { CurrentStack: 0 }) hero.ShowMoment(StatusMoment.AttackGain);
        _rawBonus?.IncreaseStack();
    }
}

/// <summary>Damage, defence and health grow as the battle goes on.</summary>
public sealed class HolyGrail(PlayerController hero)
{
    TimeStackBonus? _timeStackRawBonus;

    public void Run(float time, int stack, float baseValue, float multiplier)
    {
        // A second call changes nothing, or two timers would raise the attributes side by side.
        if (_timeStackRawBonus is not null) return;
        _timeStackRawBonus = new TimeStackBonus(time, stack, baseValue, multiplier);
        Attribute[] raised = [hero.stat.health, hero.stat.physicalDamage, hero.stat.physicalDefense];
        foreach (var attribute in raised) attribute.AddBonus(_timeStackRawBonus);
        // TimeStackBonus does not recalculate its parents itself. Without this callback the stacks
        // would be counted, but the attributes would keep their old final values until something
        // else recalculated them.
        _timeStackRawBonus.OnIncreaseStack = () => Grown(raised);
        // The first stack comes after one period, and each stack that finds room books the next.
        // Once the bonus is full, the chain ends.
        _timeStackRawBonus.Run();
    }

    void Grown(Attribute[] raised)
    {
        if (!hero.Alive()) return;
        foreach (var attribute in raised) attribute.Calculate();
        // A dead hero's attributes are still brought up to date above; only the show is left out.
        if (hero.isDead) return;
        hero.ShowMoment(StatusMoment.PowerUp);
        ManagerModeBase.Instance.SetPowerBuffInMap(hero.posShowLostHp.Position);
    }
}

/// <summary>For a while after a hit the hero has some of what the victim lacks.</summary>
public sealed class MaskOfEnvy(PlayerController hero)
{
    TimeAddStat? timeReduceAttackEnemy, timeReduceDefenseEnemy, timeReduceHealthEnemy;
    TimeAddStat? timeAddDamagePlayer, timeAddDefensePlayer, timeAddHealthPlayer;

    /// <summary>
    /// Turns true with the first part that is set, whichever it is, and stays so.
    /// </summary>
    public bool Enable { get; private set; }

    /// <summary>
    /// The values go into the bonus with the sign they have; the name does not turn them. Setting a
    /// part again replaces it with a new one.
    /// </summary>
    public void SetTimeReduceAttack(float time, float baseValue, float percentValue) => timeReduceAttackEnemy = Part(time, baseValue, percentValue);

    public void SetTimeReduceDefense(float time, float baseValue, float percentValue) => timeReduceDefenseEnemy = Part(time, baseValue, percentValue);

    public void SetTimeReduceHealth(float time, float baseValue, float percentValue) => timeReduceHealthEnemy = Part(time, baseValue, percentValue);

    public void SetTimeAddAttack(float time, float baseValue, float percentValue) => timeAddDamagePlayer = Part(time, baseValue, percentValue);

    public void SetTimeAddDefense(float time, float baseValue, float percentValue) => timeAddDefensePlayer = Part(time, baseValue, percentValue);

    public void SetTimeAddHealth(float time, float baseValue, float percentValue) => timeAddHealthPlayer = Part(time, baseValue, percentValue);

    public void OnAttackEnemy(BaseCharacterController e)
    {
        // Both results are taken before they are compared, because a direct || would skip the
        // defence part whenever the damage part succeeded. If both succeed, only the attack moment
        // is shown.
        var fiercer = timeAddDamagePlayer?.AddTo(hero.stat.physicalDamage) == true;
        var harder = timeAddDefensePlayer?.AddTo(hero.stat.physicalDefense) == true;
        timeAddHealthPlayer?.AddTo(hero.stat.health);
        if (fiercer || harder) hero.ShowMoment(fiercer ? StatusMoment.AttackGain : StatusMoment.DefenceGain);
        // A part that was never set gives null, which is not true, so nothing is shown and its
        // Time is not read.
        if (timeReduceAttackEnemy?.AddTo(e.stat.physicalDamage) == true) e.ShowStatus(FighterStatus.Weakened, timeReduceAttackEnemy.Time);
        if (timeReduceDefenseEnemy?.AddTo(e.stat.physicalDefense) == true) e.ShowStatus(FighterStatus.Sundered, timeReduceDefenseEnemy.Time);
        timeReduceHealthEnemy?.AddTo(e.stat.health);
    }

    TimeAddStat Part(float time, float baseValue, float percentValue)
    {
        Enable = true;
        return new TimeAddStat(time, new Bonus(baseValue, percentValue));
    }
}

/// <summary>For a while after a hit the hero strikes harder, and the victim's defence is changed.</summary>
public sealed class MaskOfLust(PlayerController hero)
{
    TimeAddStat? timeReduceDefenseEnemy, timeAddDamagePlayer;

    /// <summary>
    /// Worked out from the parts, so either one alone is enough.
    /// </summary>
    public bool Enable => timeReduceDefenseEnemy is not null || timeAddDamagePlayer is not null;

    public void SetTimeReduceDefense(float time, float baseValue, float percentValue) =>
        timeReduceDefenseEnemy = new TimeAddStat(time, new Bonus(baseValue, percentValue));

    public void SetTimeAddAttack(float time, float baseValue, float percentValue) =>
        timeAddDamagePlayer = new TimeAddStat(time, new Bonus(baseValue, percentValue));

    public void OnAttackEnemy(BaseCharacterController e)
    {
        if (timeAddDamagePlayer?.AddTo(hero.stat.physicalDamage) == true) hero.ShowMoment(StatusMoment.AttackGain);
        if (timeReduceDefenseEnemy?.AddTo(e.stat.physicalDefense) == true) e.ShowStatus(FighterStatus.Sundered, timeReduceDefenseEnemy.Time);
    }
}

/// <summary>Whoever strikes the hero is slowed for a while.</summary>
public sealed class SnowFlower
{
    TimeAddStat? reduceAttackSpeed, reduceMoveSpeed;

    /// <summary>
    /// Only the first call counts: a later time and bonus are dropped while a part exists, unlike
    /// in the masks above, where the last call wins.
    /// </summary>
    public void SetReduceAttackSpeed(float time, Bonus bonus) => reduceAttackSpeed ??= new TimeAddStat(time, bonus);

    public void SetReduceMoveSpeed(float time, Bonus bonus) => reduceMoveSpeed ??= new TimeAddStat(time, bonus);

    public void Run(BaseCharacterController e)
    {
        // Both parts show the same status, each for its own time, so either slowing can be seen
        // without the other.
        if (reduceAttackSpeed?.AddTo(e.stat.attackSpeed) == true) e.ShowStatus(FighterStatus.Slowed, reduceAttackSpeed.Time);
        if (reduceMoveSpeed?.AddTo(e.stat.moveSpeed) == true) e.ShowStatus(FighterStatus.Slowed, reduceMoveSpeed.Time);
    }
}
