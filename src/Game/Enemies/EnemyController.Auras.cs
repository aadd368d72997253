/*
 * Turns contact with an aura's collider into a passing bonus to attack or speed. CheckBuff picks
 * the bonus by the aura's kind and starts its routine, which sets the bonus, waits and clears it.
 * LeaveAura and ForgetHurts end it sooner through the same End methods.
 */
namespace Tavro.Enemies;

public enum TypeEnemyBuff { None, Speed, Attack }

/// <summary>What another enemy's aura gives: for its time, or until the enemy leaves it.</summary>
public partial class EnemyController
{
    public const float AuraAttack = .3f, AuraAttackSpeed = .25f;

    const float AuraSpeed = .5f;

    /// <summary>While an aura works on it, it leaves <see cref="skeletonGhost"/> behind.</summary>
    public bool isUseGhost;

    public GhostTrail? skeletonGhost;

    public void GetAddBonusAttack(float time)
    {
        // Set before the restart, since the routine reads it for its wait. A repeated aura
        // replaces the bonus and does not add to it.
        timeBonusAttack = time;
        RestartRoutine(nameof(AddBonusAttack), AddBonusAttack());
    }

    public void GetAddBonusSpeed(float time)
    {
        timeBonusSpeed = time;
        RestartRoutine(nameof(AddBonusSpeed), AddBonusSpeed());
    }

    public void ShowGhost(bool shown)
    {
        if (isUseGhost) skeletonGhost!.Enabled = shown;
    }

    void CheckBuff(Collider other)
    {
        // None has to be turned away here, because the choice below takes whatever is not Attack
        // for Speed.
        if (isDead || stat is null || AuraOf(other) is not { typeBuff: not TypeEnemyBuff.None } aura) return;
        if (isUseGhost) skeletonGhost!.Tint = aura.colorGhost;
        if (aura.typeBuff == TypeEnemyBuff.Attack) GetAddBonusAttack(aura.timeEffect);
        else GetAddBonusSpeed(aura.timeEffect);
    }

    void LeaveAura(Collider other)
    {
        // Null for a collider that is no aura, and then neither bonus ends.
        var kind = AuraOf(other)?.typeBuff;
        if (kind == TypeEnemyBuff.Attack) EndBonusAttack();
        else if (kind == TypeEnemyBuff.Speed) EndBonusSpeed();
    }

    static ManagerAuraSkill? AuraOf(Collider other) => other.Object.Tag == Tags.Buff ? other.GetInParents<ManagerAuraSkill>() : null;

    IEnumerator<Wait> AddBonusAttack()
    {
        // Worked out once, at the start: a final damage of 200 gives 60 until the bonus ends.
        bonusAttack = AuraAttack * stat.physicalDamage.GetFinal();
        ShowGhost(true);
        yield return Wait.Seconds(timeBonusAttack);
        EndBonusAttack();
    }

    IEnumerator<Wait> AddBonusSpeed()
    {
        (bonusSpeedAtk, bonusSpeed) = (AuraAttackSpeed * stat.attackSpeed.GetFinal(), AuraSpeed * tempMove);
        ShowGhost(true);
        yield return Wait.Seconds(timeBonusSpeed);
        EndBonusSpeed();
    }

    void EndBonusAttack()
    {
        StopRoutine(nameof(AddBonusAttack));
        bonusAttack = 0;
        ShowGhost(false);
    }

    void EndBonusSpeed()
    {
        // On leaving early the routine is still waiting, and would otherwise come back here later.
        StopRoutine(nameof(AddBonusSpeed));
        (bonusSpeedAtk, bonusSpeed) = (0, 0);
        ShowGhost(false);
    }
}
