namespace Tavro.Fighters;

/// <summary>A bad potion: it heals at first, and then takes more than it gave, though never the last point.</summary>
public sealed class PlayerBuffPoison : BuffPoison
{
    const float Bait = .3f, Bite = .05f;
    const int Ticks = 8;

    PlayerController Hero => (PlayerController)control;

    public override IEnumerator<Wait> AddEffect() => Last(Bait, 1);

    public override void Add(float bonus)
    {
        Show(Hero.transformPosAnim);
        Hero.stat.AddPercentHealth(bonus, Hero.posShowLostHp);
    }

    public override void Remove() => RestartRoutine(nameof(IRemove), IRemove());

    IEnumerator<Wait> IRemove()
    {
        var health = Hero.stat.health;
        for (var i = 0; i < Ticks && !Hero.isDead; i++)
        {
            var loss = health.GetFinal() * Bite;
            var isLast = health.Hp <= loss;
            health.Hp = Math.Max(1, health.Hp - loss);
            Hero.stat.ShowLoss(loss, Hero.posShowLostHp, false);
            Show(Hero.transformPosAnim); // An earlier dose may have hidden it as it ended.
            effect.animInstance?.Get<StatusEffect>()?.Tick();
            if (isLast) break;
            yield return Wait.Seconds(1);
        }
        if (Hero.isDead) StopRoutine(nameof(AddEffect));
        Hide();
    }
}

public sealed class PlayerDebuffStuning : BuffStuning
{
    public override IEnumerator<Wait> AddEffect() => Last(0, time);

    public override void Add(float bonus) => Show(((PlayerController)control).transformPosAnim, 2);

    public override void Remove() => Hide();
}
