namespace Tavro.Stat;

/// <summary>What raises or lowers attributes. One may lie on several at once.</summary>
public class Bonus(float baseValue, float multiplier) : Stat(baseValue, multiplier)
{
    readonly List<Attribute> _parents = [];

    public void AddParent(Attribute attribute) => _parents.Add(attribute);

    public void RemoveParent(Attribute attribute) => _parents.Remove(attribute);

    /// <summary>Leaves the attribute after this many seconds.</summary>
    public void StartTimer(Attribute parent, float timer) => parent.DelayRemoveBonus(timer, this);

    protected void CalculateParents()
    {
        for (var i = 0; i < _parents.Count; i++) _parents[i].Calculate();
    }
}

/// <summary>A bonus that counts once for each stack, and not at all without one.</summary>
public class StackBonus(int stack, float baseValue, float multiplier) : Bonus(baseValue, multiplier)
{
    readonly int _maxStack = stack;
    protected int _currentStack;

    public Action? OnIncreaseStack;

    public bool Enable { get; set; }

    public int CurrentStack => _currentStack;

    public override float BaseValue => _baseValue * _currentStack;

    public override float Multiplier => _multiplier * _currentStack;

    public virtual void IncreaseStack() => OnIncreaseStack?.Invoke();

    public virtual void ResetStack() { }

    /// <summary>One stack more, if there is room for it.</summary>
    protected bool Grow()
    {
        if (_currentStack >= _maxStack) return false;
        _currentStack++;
        return true;
    }
}

/// <summary>Grows and starts over when it is told to.</summary>
public sealed class CountStackBonus : StackBonus
{
    public CountStackBonus(int stack, float baseValue, float multiplier) : base(stack, baseValue, multiplier) => Enable = true;

    public override void IncreaseStack()
    {
        if (Grow()) CalculateParents();
    }

    public override void ResetStack()
    {
        _currentStack = 0;
        CalculateParents();
    }
}

/// <summary>Grows with every plain hit of a hero on an enemy, for the whole battle.</summary>
public sealed class StackBonusPlayerEnemy : StackBonus
{
    public StackBonusPlayerEnemy(int stack, float baseValue, float multiplier) : base(stack, baseValue, multiplier)
    {
        Enable = true;
        EventDispatcher.Instance.RegisterListener(EventID.PlayerAttackNormalEnemy, (_, _) => IncreaseStack());
    }

    public override void IncreaseStack()
    {
        if (!Grow()) return;
        CalculateParents();
        base.IncreaseStack();
    }
}

/// <summary>Grows by the clock. Its owner works the attributes out anew, in <see cref="StackBonus.OnIncreaseStack"/>.</summary>
public sealed class TimeStackBonus : StackBonus
{
    readonly float _time;

    public TimeStackBonus(float time, int stack, float baseValue, float multiplier) : base(stack, baseValue, multiplier) => (_time, Enable) = (time, true);

    public void Run() => GameManager.Instance.StartDelayMethod(_time, IncreaseStack);

    public override void IncreaseStack()
    {
        if (!Grow()) return;
        Run();
        base.IncreaseStack();
    }
}
