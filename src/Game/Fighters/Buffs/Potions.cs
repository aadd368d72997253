/*
 * Turns a potion's share into bonuses or healing for the hero, after his skills have raised it
 * through Boosted. Execute in Buff stores time and percent and starts AddEffect. For attack,
 * defence and speed that runs Last: Add, a wait, then Remove; healing is given at once. Attack and
 * defence work out the amount before Add, speed does so inside it.
 */
namespace Tavro.Fighters;

public sealed class PlayerBuffAttack : BuffAttack
{
    PlayerController Hero => (PlayerController)control;

    public override IEnumerator<Wait> AddEffect() => Last(BonusOf(percent), time);

    /// <summary>
    /// Takes a share, whereas Add wants the finished amount. It starts no wait of its own, so the
    /// bonus stays until some Remove.
    /// </summary>
    public void AddBonusItemFromBoss4(float bonus) => Add(BonusOf(bonus));

    public override void Add(float bonus)
    {
        // Set, not added: a second potion replaces the first, and Remove can simply write zero.
        Hero.bonusAttack = bonus;
        Show(Hero.transformPosAnim);
        Hero.ShowPotion(TypeBonusInMap.Atk, true);
    }

    public override void Remove()
    {
        Hero.bonusAttack = 0;
        Hero.ShowPotion(TypeBonusInMap.Atk, false);
        Hide();
    }

    /// <summary>
    /// With damage 100, a share of .2 and a skill bonus of .5, this gives 100 * .2 * 1.5 = 30.
    /// </summary>
    float BonusOf(float share) => Hero.stat.physicalDamage.GetFinal() * Hero.Boosted(share);
}

public sealed class PlayerBuffDefend : BuffDefend
{
    /// <summary>Its part of the hero's bonus.</summary>
    float bonus;

    PlayerController Hero => (PlayerController)control;

    public override IEnumerator<Wait> AddEffect() => Last(Hero.stat.physicalDefense.FinalValue * Hero.Boosted(percent), time);

    /// <summary>A second potion takes the place of the first.</summary>
    public override void Add(float bonus)
    {
        // The storm coat adds to the same field, so only this buff's own part is exchanged: at 50,
        // of which 10 is its own, a new 15 makes 55.
        Hero.bonusDef += bonus - this.bonus;
        this.bonus = bonus;
        Show(Hero.transformPosAnim);
        Hero.ShowPotion(TypeBonusInMap.Def, true);
    }

    public override void Remove()
    {
        Hero.bonusDef -= bonus;
        bonus = 0;
        Hero.ShowPotion(TypeBonusInMap.Def, false);
        Hide();
    }
}

public sealed class PlayerBuffSpeed : BuffSpeed
{
    public Colour ghostSpeedColor = Colour.Parse("#a8ec88");

    PlayerController Hero => (PlayerController)control;

    public override IEnumerator<Wait> AddEffect() => Last(percent, time);

    public void AddBonusItemFromBoss4(float bonus) => Add(bonus);

    public override void Add(float bonus)
    {
        Hero.bonusSpeedAtk = Hero.stat.attackSpeed.GetFinal() * Hero.Boosted(bonus);
        // With the direction's sign, a potion picked up on the way to the left would slow him.
        Hero.bonusSpeed = Math.Abs(Hero.tempMove) * Hero.Boosted(bonus);
        // The ghost is optional; a hero without one still gets the bonuses.
        if (Hero.skeletonGhost is { } ghost) (ghost.Tint, ghost.Emitting) = (ghostSpeedColor, true);
        Hero.ShowStatus(FighterStatus.SpeedUp);
        Hero.ShowPotion(TypeBonusInMap.Speed, true);
    }

    public override void Remove() => ClearEffect();

    public override void ClearEffect()
    {
        Hero.bonusSpeed = Hero.bonusSpeedAtk = 0;
        Hero.skeletonGhost?.Emitting = false;
        Hero.HideStatus(FighterStatus.SpeedUp);
        Hero.ShowPotion(TypeBonusInMap.Speed, false);
    }
}

public sealed class PlayerBuffHealth : BuffHealth
{
    PlayerController Hero => (PlayerController)control;

    public override IEnumerator<Wait> AddEffect()
    {
        Add(Hero.Boosted(percent));
        ManagerModeBase.Instance.toll.AddPotion(Hero.isEnemy);
        // Nothing has to be undone later, so the course ends after this frame without calling
        // Remove.
        yield return Wait.Frame;
    }

    public override void Add(float bonus)
    {
        Hero.stat.AddPercentHealth(bonus, Hero.posShowLostHp);
        Hero.ShowMoment(StatusMoment.Heal);
    }

    public override void Remove() => throw new NotImplementedException("A healing cannot be taken back.");

    public override void ClearEffect() { }
}

static class Potions
{
    /// <summary>What a potion's share comes to with the hero's skills.</summary>
    public static float Boosted(this PlayerController hero, float share) => share * (1 + ((StatPlayerController)hero.stat).bonusPercentOfBonusItem);

    public static void ShowPotion(this PlayerController hero, TypeBonusInMap kind, bool on)
    {
        // A hero who is not playing gets the bonus but leaves the display alone.
        if (hero.isPlaying) ManagerModeBase.Instance.OnOffBonusUI(kind, on, hero.isEnemy);
    }
}
