/*
 * Changes health at a steady beat, for the owner or for those who stand against the hero. Run
 * starts a single routine, LoopRegen decides on each beat whether there is an amount to pass on,
 * and ChangeHealth, which the subclasses override, does the work. The loops against opponents pick
 * targets with IsTarget, show a pulse, and a moment later call Strike on those still standing.
 * TimeBleed has no beat here: it gives a victim a wound with its own duration, and BlackAcid
 * strikes with it. BlackAcid needs Init before Run, since Init makes that wound.
 */
namespace Tavro.Stat;

/// <summary>Health that changes by the clock.</summary>
public abstract class TimeHealthUnit(BaseCharacterController owner) : HealthUnit
{
    protected BaseCharacterController _pController => owner;

    /// <summary>
    /// Setting it also switches the effect on. The starting 5 goes straight into the field, past
    /// the setter, so by itself it switches nothing on.
    /// </summary>
    public float Time { get; set => (field, _enable) = (value, true); } = 5;

    public bool IsRunning { get; protected set; }

    public virtual void Run() { }
}

/// <summary>Once started it beats until the scene changes, and skips the beats at which its owner is out of the fight.</summary>
public class TimeHealthLoop(BaseCharacterController owner) : TimeHealthUnit(owner)
{
    public override void Run()
    {
        // A second grant of the same effect calls Run again; without this check two routines would
        // beat side by side.
        if (IsRunning) return;
        IsRunning = true;
        // The period goes in as a function and not as a number, so a Time set after the start can
        // still be read.
        GameManager.Instance.StartRoutine(Beats.Every(() => Time, LoopRegen));
    }

    public virtual void ChangeHealth(float valueHealth) { }

    public void LoopRegen()
    {
        // The amount is worked out anew from the owner's full health on each beat, and zero or
        // less ends the beat here.
        if (_pController.isControl && GetFinal(_pController.stat.health.GetFinal()) is > 0 and var amount) ChangeHealth(amount);
    }
}

public sealed class AddHealthLoopTime(BaseCharacterController owner) : TimeHealthLoop(owner)
{
    public override void ChangeHealth(float valueHealth) => _pController.AddHealth(valueHealth);
}

/// <summary>The price of a cursed thing. It never kills.</summary>
public sealed class PlayerReduceTimeHealthLoop(BaseCharacterController owner) : TimeHealthLoop(owner)
{
    public override void ChangeHealth(float valueHealth)
    {
        var loss = MathF.Round(valueHealth);
        // Both the raw and the rounded loss must stay below the health left. With 10.8 left, a
        // loss of 10.6 rounds to 11 and the whole beat is skipped, not cut down to fit.
        if (Math.Max(valueHealth, loss) < _pController.stat.health.Hp) _pController.ReduceHealth(loss, false);
    }
}

/// <summary>Hurts all who stand against the hero, but for bosses, each by a share of its own health.</summary>
public class ReduceEnemyHealthLoopTime(PlayerController hero) : TimeHealthLoop(hero)
{
    const float Delay = .05f, Near = 5;

    public PlayerController pController => hero;

    protected virtual StatusMoment Pulse => StatusMoment.SunPulse;

    public List<BaseCharacterController>? GetListEnemy() => hero.isEnemy ? ManagerModeBase.Instance.listPlayers : ManagerModeBase.Instance.listEnemies;

    public void AddEnemy(BaseCharacterController e) => ManagerModeBase.Instance.AddEnemy(e);

    public void RemoveEnemy(BaseCharacterController e) => ManagerModeBase.Instance.RemoveEnemy(e);

    /// <summary>
    /// The value passed in comes from the hero's own health and has done its work by letting the
    /// beat through; Hurt works out each loss from the victim's health.
    /// </summary>
    public override void ChangeHealth(float valueHealth)
    {
        if (GetListEnemy() is not { } opponents) return;
        // Made only when a first target is found, so that with none there is neither a pulse nor a
        // routine.
        List<BaseCharacterController>? targets = null;
        for (var i = 0; i < opponents.Count; i++)
            if (IsTarget(opponents[i], i))
                (targets ??= []).Add(opponents[i]);
        if (targets is null) return;
        hero.ShowMoment(Pulse);
        GameManager.Instance.StartRoutine(StrikeSoon(targets));
    }

    protected virtual bool IsTarget(BaseCharacterController e, int index) => Stands(e) && !IsBoss(e);

    protected virtual void Strike(BaseCharacterController e) => Hurt(e, StatusMoment.Sun);

    protected void Hurt(BaseCharacterController e, StatusMoment look)
    {
        if (e.CanHurt) e.ShowMoment(look);
        e.ReduceHealth(MathF.Round(GetFinal(e.stat.health.GetFinal())), false);
    }

    protected static bool Stands(BaseCharacterController e) => e.Alive() && e.stat is not null && !e.isDead;

    protected static bool IsBoss(BaseCharacterController e) => e is EnemyController { isBoss: true };

    /// <summary>
    /// Height does not count, and the limit itself is outside: with the hero at 10, an opponent at
    /// 14.9 is near and one at 15 is not.
    /// </summary>
    protected bool IsNear(BaseCharacterController e) => Math.Abs(e.Position.X - hero.Position.X) < Near;

    IEnumerator<Wait> StrikeSoon(List<BaseCharacterController> targets)
    {
        yield return Wait.Seconds(Delay);
        // Targets were chosen before the wait and may have died or gone since, so each is checked
        // again.
        foreach (var target in targets)
            if (Stands(target))
                Strike(target);
    }
}

/// <summary>The same, for those nearby.</summary>
public sealed class CursedDoll(PlayerController hero) : ReduceEnemyHealthLoopTime(hero)
{
    protected override StatusMoment Pulse => StatusMoment.TurnipPulse;

    protected override bool IsTarget(BaseCharacterController e, int index)
    {
        if (Stands(e) && e.CanHurt) return !IsBoss(e) && IsNear(e);
        Log.Info("Something was wrong: " + index);
        return false;
    }

    protected override void Strike(BaseCharacterController e) => Hurt(e, StatusMoment.Scowl);
}

/// <summary>Makes those nearby bleed.</summary>
public sealed class BlackAcid(PlayerController hero) : ReduceEnemyHealthLoopTime(hero)
{
    TimeBleed? _timeBleed;

    protected override StatusMoment Pulse => StatusMoment.InkPulse;

    public void Init(float customValue, float normalValue)
    {
        Time = 1;
        _timeBleed = new TimeBleed(FighterStatus.Inked);
        _timeBleed.SetBleed(customValue, normalValue);
    }

    /// <summary>
    /// LoopRegen goes on only with a positive amount, and this lets it through without any bonus.
    /// The real harm is in the wound.
    /// </summary>
    public override float GetFinal(float whole) => 1;

    protected override bool IsTarget(BaseCharacterController e, int index) => base.IsTarget(e, index) && e.CanHurt && IsNear(e);

    protected override void Strike(BaseCharacterController e)
    {
        // The base loop checks again only that the victim stands, so whether it can be hurt is
        // asked once more after the wait.
        if (e.CanHurt) _timeBleed?.BleedTo(e);
    }
}

/// <summary>A wound that costs health every second. An empty bonus on the victim's health marks it, so that it never bleeds twice from one source.</summary>
public sealed class TimeBleed(FighterStatus look = FighterStatus.Bleeding) : TimeAddStat
{
    public float Damage { get; set; }

    public void SetBleed(float time, float damage)
    {
        if (!Enable) SetBonus(0, 0);
        (Time, Damage) = (time, damage);
    }

    public void BleedTo(BaseCharacterController e)
    {
        // AddTo comes first because its answer decides the rest: if the mark is refused, neither
        // the loss nor the sign starts.
        if (e.stat is null || !AddTo(e.stat.health)) return;
        e.ReduceHealthLoop(Damage, Time, 0, 1);
        e.ShowStatus(look, Time);
    }
}
