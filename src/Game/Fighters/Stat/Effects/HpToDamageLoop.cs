namespace Tavro.Stat;

/// <summary>
/// The gnats. On their wearer it says how often they sting and how hard; on the wearer's opponent it takes the health.
/// This plain one has no opponent, and so does nothing.
/// </summary>
public class HpToDamageLoop : IndependantAttribute
{
    protected readonly BaseCharacterController _pController;
    protected BaseCharacterController? _eController;
    float _timeLoop;
    float _percentLoop;

    public HpToDamageLoop(BaseCharacterController pController)
    {
        _pController = pController;
        GameManager.Instance.StartDelayMethod(1, Run);
    }

    public float Time { get; set => (field, _enable) = (value, true); } = 1;

    /// <summary>An enemy out of the pool has new stats, and the loop of its last life must let go of it.</summary>
    bool IsHeld => _pController.Alive() && _pController.stat?.hpToDamageLoop == this;

    public virtual void Run()
    {
        if (!IsHeld || _eController?.stat?.hpToDamageLoop is not { Enable: true } gnats) return;
        (_timeLoop, _percentLoop) = (gnats.Time, gnats.Multiplier);
        _pController.ShowStatus(FighterStatus.Stung);
        GameManager.Instance.StartRoutine(LoopRegen());
    }

    public void HpToDamagePure()
    {
        if (_pController.isDead) return;
        _pController.TickStatus(FighterStatus.Stung);
        _pController.ReduceHealth((int)Math.Max(_pController.stat.health.GetFinal() * _percentLoop, 1), false);
    }

    IEnumerator<Wait> LoopRegen()
    {
        yield return Wait.Seconds(_timeLoop);
        while (IsHeld && _pController.Object.ActiveInTree)
        {
            HpToDamagePure();
            yield return Wait.Seconds(_timeLoop);
        }
    }
}

public sealed class PlayerHpToDamageLoop(PlayerController hero) : HpToDamageLoop(hero)
{
    public override void Run()
    {
        if (!Duel.IsOn) return;
        _eController = Duel.OpponentOf(hero);
        base.Run();
    }
}
