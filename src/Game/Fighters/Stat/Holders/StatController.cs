using Tavro.Stat;

namespace Tavro.Fighters;

/// <summary>The numbers that every fighter has. Each kind of fighter fills those that it needs.</summary>
public abstract class StatController
{
    public PhysicalDamage physicalDamage = null!;
    public PhysicalDefense physicalDefense = null!;
    public AttackSpeed attackSpeed = null!;
    public MoveSpeed moveSpeed = null!;
    public Stat.Attribute critical = null!;
    public CriticalRate criticalRate = null!;
    public Health health = null!;
    public CritResistance critResistance = null!;
    public MagicResistance magicResistance = null!;
    public DodgeAttack dodgeAttack = null!;
    public BlockDamage blockDamage = null!;
    public HpToDamageLoop hpToDamageLoop = null!;
    public Gungnir gungnir = null!;

    public abstract void Reset();

    /// <summary>The fighter has died for good.</summary>
    public abstract void Dead();

    public void SetFullHp() => health.Hp = health.GetFinal();

    public void ReduceHealth(float healthValue, SceneObject posToShow, bool isCrit)
    {
        health.Minus(healthValue);
        ShowLoss(healthValue, posToShow, isCrit);
    }

    public void ShowLoss(float healthValue, SceneObject posToShow, bool isCrit) =>
        ManagerModeBase.Instance.SetHpLostInMap(OverSigns(posToShow), -healthValue, isCrit, health.Controller);

    /// <summary>
    /// What time takes, so that nobody looks for whoever struck. It is a share, as the bar's: heroes have ten times their health in duels, and its number
    /// would tell nobody anything.
    /// </summary>
    public void ShowTimesShare(float share, SceneObject posToShow) => ManagerModeBase.Instance.SetShareOfTimeInMap(OverSigns(posToShow), share);

    /// <summary>The fallen gain nothing, though the blow that felled them, or a coin that lands on them, would heal the living.</summary>
    public void AddHealth(float healthValue, SceneObject posToShow)
    {
        if (health.Controller.isDead) return;
        health.Add(healthValue);
        ManagerModeBase.Instance.SetHpGainInMap(OverSigns(posToShow), healthValue);
        health.Controller.ShowMoment(StatusMoment.Mend);
    }

    public void AddPercentHealth(float percent, SceneObject posToShow)
    {
        if (health.Controller.isDead) return;
        var amount = ShareOfHealth(percent);
        health.AddPercent(percent);
        ManagerModeBase.Instance.SetHpGainInMap(OverSigns(posToShow), amount);
    }

    public void ReducePercentHealth(float percent, SceneObject posToShow) =>
        ReduceHealth(ShareOfHealth(percent), posToShow, false);

    /// <summary>This fighter has struck a hero, whose crown may make it pay for that.</summary>
    public void OnAttackToPlayerController(PlayerController controller)
    {
        if (controller.stat is not StatPlayerController { ancientCrown: { Enable: true } crown }) return;
        crown.AddTo(physicalDamage);
        crown.AddTo(physicalDefense);
        crown.AddTo(health);
        crown.IncreaseStack();
        health?.Controller.ShowStatus(FighterStatus.Weakened, TimeAddStatStackCount.Lasts);
    }

    Vector3 OverSigns(SceneObject point) => point.Position + Vector3.UnitY * (health.Controller.Get<StatusBoard>()?.Headroom ?? 0);

    float ShareOfHealth(float percent) => health.GetFinal() * percent;
}
