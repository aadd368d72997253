namespace Tavro.Stat;

/// <summary>
/// The harpoon. Every fighter carries one of these: on the attacker it only says how hard it stings, on the victim it
/// counts the hits and takes health for each of them every second.
/// </summary>
[Live]
public sealed class Gungnir : Component
{
    const int MostStacks = 9999;

    CountStackBonus? _rawBonus;
    bool _isRunning;

    public BaseCharacterController pController { get; set; } = null!;

    public bool Enable { get; private set; }

    public float Damage { get; set => (field, Enable) = (value, true); }

    public void Run(BaseCharacterController source)
    {
        if (!_isRunning)
        {
            _isRunning = true;
            _rawBonus = new CountStackBonus(MostStacks, source.stat.gungnir.Damage, 0);
            CancelCalls(); // After a reset the old ticks would count beside the new.
            CallEvery(nameof(ReduceToDamagePure), ReduceToDamagePure, 1, 1);
            pController.ShowStatus(FighterStatus.Harpooned);
        }
        _rawBonus!.IncreaseStack();
    }

    public void ReduceToDamagePure()
    {
        if (_rawBonus is null || pController.isDead || !pController.CanHurt) return;
        pController.TickStatus(FighterStatus.Harpooned);
        pController.ReduceHealth((int)Math.Max(_rawBonus.BaseValue, 1), false);
    }

    public void Reset() => _isRunning = false;

    public void ResetStack() => _rawBonus?.ResetStack();

    public void Dead() => CancelCalls();
}
