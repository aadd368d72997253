using Tavro.Stat;

namespace Tavro.Fighters;

/// <summary>A companion only moves and strikes, and strikes as hard as its hero does.</summary>
public sealed class StatPetController(PlayerController pController) : StatController
{
    public void InitStats(DataLevel data, float rate)
    {
        moveSpeed = new MoveSpeed(data.Speed * rate, 0);
        physicalDamage = new PhysicalDamage(data.Attack * rate * pController.stat.physicalDamage.GetFinal(), 0);
        critical = new Critical(data.Crit * rate, 0);
        criticalRate = new CriticalRate(data.CritRate * rate);
        attackSpeed = new AttackSpeed(data.SpeedAttack * rate, 0);
    }

    public override void Reset() { }

    public override void Dead() { }
}
