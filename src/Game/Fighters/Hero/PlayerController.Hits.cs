namespace Tavro.Fighters;

/// <summary>The hits that the hero deals and takes, and what they may lead to: a stun, a freeze, its death and a second life.</summary>
public partial class PlayerController
{
    const float PushForce = 1000;

    /// <summary>The time that the figure gets to come to rest before the ice holds it.</summary>
    const float FreezeDelay = .1f;

    /// <summary>Out of sight, for the one frame before it enters again.</summary>
    const float ReviveDepth = -99, OpponentDepth = .02f;

    /// <summary>The last steps of a dash carry him clear of what he went through: seconds beyond its end.</summary>
    const float DashClearance = .12f;

    /// <summary>In a duel blows may rain faster than anybody could cry out.</summary>
    const double SecondsOfCry = .5;

    const string Freezing = "freezing";

    double clearUntil = double.NegativeInfinity, criesUntil = double.NegativeInfinity;

    public override bool CanHurt =>
        isControl && !isDead && !isSkill && !inputHandler.isDash && Clock.GameTime > clearUntil && !IsInvincialTime && !ManagerModeBase.Instance.IsCalm;

    /// <summary>Nothing hurts him for so many seconds.</summary>
    public void StayClear(float seconds) => clearUntil = Math.Max(clearUntil, Clock.GameTime + seconds);

    public bool IsInvincialTime => stat is StatPlayerController { healthInvincialTime: { Enable: true, IsRunning: true } };

    // ---- dealing ----

    public override DamageAttack GetDamage(float bonusDamge)
    {
        var attack = GetDamageIgnorLifeSteal(bonusDamge);
        UpdateDamagePassive(attack);
        return attack;
    }

    public DamageAttack GetDamageIgnorLifeSteal(float bonusDamge)
    {
        if (isSkill) return new DamageAttack { isSkill = true, damage = attackMagic, isFall = isDamageFall };
        var attack = base.GetDamage(bonusAttack);
        (reduceDamage, redureAttack) = (Math.Clamp(reduceDamage, 0, 1), Math.Clamp(redureAttack, 0, 1));
        attack.reduceDamage = redureAttack * reduceDamage;
        return attack;
    }

    public virtual void UpdateDamagePassive(DamageAttack damageTake)
    {
        damageTake.canHurt = !inputHandler.isDash;
        if (damageTake.canHurt) skillController.GetDamageSkillPassive(damageTake);
    }

    public override void SetCritDamage(DamageAttack attackValue)
    {
        SetIsCrit(attackValue);
        if (attackValue.isCrit) stat.criticalRate.countDownStack?.ResetStack();
        else stat.criticalRate.countDownStack?.IncreaseStack();
    }

    void OnPlayerAttackNormalEnemy(EnemyController enemy)
    {
        PostSawEnemy(enemy);
        statPlayer.OnPlayerAttackNormalEnemy(enemy);
    }

    void PostSawEnemy(BaseCharacterController enemy)
    {
        if (!GameManager.Instance.isTryingHero) this.PostEvent(EventID.SawEnemy, enemy);
    }

    // ---- taking ----

    protected override void OnContactBegin(Contact contact)
    {
        // What its weapon touches is told here, too.
        if (isControl && contact.Own.Object == Object && TakeDamageValue(contact.Other) is { } hit) TakeDamageCharacter(hit);
    }

    public DamageAttack? TakeDamageValue(Collider other)
    {
        if (other.Get<DamageControllerBase>() is not { } hitbox || hitbox is ShooterSlowController || IsOwn(hitbox.characterController)) return null;
        if (!hitbox.Strikes(this) || hitbox.GetDamage() is not { canHurt: true } hit) return null;
        if (IsInvincialTime) this.TickStatus(FighterStatus.Invincible);
        if (inputHandler.isLastAttack || !CanHurt) return null;
        return hit.isSkill || !stat.dodgeAttack.CanDodge() ? hit : null;
    }

    bool IsOwn(BaseCharacterController? owner) => owner == this || owner is PetController pet && pet.playerController == this;

    public override void TakeDamageCharacter(DamageAttack attackValue)
    {
        base.TakeDamageCharacter(attackValue);
        if (isDead || Clock.RealTime < criesUntil) return;
        criesUntil = Clock.RealTime + SecondsOfCry;
        if (attackValue.isCrit) playerSound.PlayGetHurtCrit();
        else soundController.PlayGetHurt();
    }

    public void SetAnimatorGetHurt()
    {
        animGetHurt?.Object.Active = true;
        animGetHurt?.Play("Hurt");
    }

    public void CheckPushBack(DamageAttack value)
    {
        if (!value.isPushBack) return;
        var side = positionX < value.characterController?.positionX ? -1 : 1;
        rigitBody.AddForce(new Vector2(side * PushForce * value.distancePushBack, 1));
    }

    /// <summary>What answers an ordinary hit. Thorns answer a light one lightly.</summary>
    public void OnPlayerBeAttacked(BaseCharacterController attacker, float weight)
    {
        if (statPlayer.spikeArmor.Enable) skillController.SetPassiveSpikeArmor(attacker, weight);
        if (skillController is SlashSkillController { isSK_SkillActiveSpikeArmor: true } slash) slash.SetActiveSpikeArmor(attacker, weight);
        statPlayer.snowFlower.Run(attacker);
        attacker.stat.OnAttackToPlayerController(this);
        if (attacker is PlayerController opponent)
        {
            ManagerModeBase.Instance.DropGoldAccessory(opponent, posShowLostHp.Position);
            statPlayer.OnPlayerBeAttacked(opponent);
        }
        else if (attacker.typePlayer == TypeCharacter.Enemy) PostSawEnemy(attacker);
    }

    // ---- being stopped ----

    /// <summary>Whatever it was doing is over, though the animation whose end would have said so never ends.</summary>
    void BreakOff()
    {
        isAttack = isSkill = isSkillLoop = isJumpAttackLand = isDamageFall = false;
        SetSpeed(SpeedType.DefaultSpeed);
        skillController.BreakOff();
        inputHandler.Reset();
        Get<OwnedEffects>()?.EndLasting();
    }

    public override void Stun(float timeStun)
    {
        if (!CanHurt) return;
        Halt();
        base.Stun(timeStun);
    }

    void Halt()
    {
        ClearDash();
        BreakOff();
        (isJumpLanded, isPlaying) = (false, true);
    }

    /// <summary>Not while it enters or lies dead: control would never come back.</summary>
    public void SetFreeze(bool inIce = true)
    {
        if (!isControl || isDead) return;
        isFreeze = true;
        Halt();
        spineController.SetAnimation(PlayerSpineController.FreezeTrack, a_idle, false);
        if (inIce) this.ShowStatus(FighterStatus.Frozen);
        RestartRoutine(Freezing, Extensions.Delay(FreezeDelay, () => skeletonAnimation.Paused = true));
    }

    public void EndFreeze()
    {
        StopRoutine(Freezing);
        isFreeze = skeletonAnimation.Paused = false;
        spineController.ClearTrack(PlayerSpineController.FreezeTrack);
        this.HideStatus(FighterStatus.Frozen);
    }

    // ---- death and a second life ----

    public override void OnDead()
    {
        if (ManagerModeBase.Instance is ManagerPVEMode { isWinGame: true }) return;
        if (statPlayer.philosopherStone.Enable && statPlayer.philosopherStone.Reborn())
        {
            isDead = false;
            return;
        }
        base.OnDead();
        EndFreeze();
        ClearDash();
        BreakOff();
        soundController.PlayDie();
        ManagerModeBase.Instance.GameOver(isEnemy);
        playerSpine.PlayAnimDie();
        stat.Dead();
    }

    public bool ReviveGameOver()
    {
        RecoveryFullHP();
        stat.health.SetPercent(ObjectDataManager.Instance.dataReviveValue.gameOverPercentHpRevive);
        return Revive(rises: true);
    }

    public bool ReviveTimeOver()
    {
        var fell = isDead;
        isDead = false;
        stat.health.AddPercent(ObjectDataManager.Instance.dataReviveValue.timeOverPercentHpRevive);
        return Revive(fell);
    }

    bool Revive(bool rises)
    {
        ResetChar();
        Position = new Vector3(positionX, ManagerMapBase.Instance.posStartPlayer.Position.Y, ReviveDepth);
        ShowPlayer(rises);
        this.ShowMoment(StatusMoment.Revive);
        return true;
    }

    void ResetChar()
    {
        EndFreeze();
        EndStun();
        ClearDash();
        BreakOff();
        inputHandler.ForgetAll();
        (isJumpLanded, isPlaying, jumped, inAir) = (true, true, false, false);
        // Nothing begins before the end of the entrance clears these.
        isAttack = isSkill = true;
    }
}
