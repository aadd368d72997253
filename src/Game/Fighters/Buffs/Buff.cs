namespace Tavro.Fighters;

/// <summary>Something that changes the fighter on its object for a while.</summary>
public abstract class Buff : Component
{
    BaseCharacterController? _control;

    [Live] public float time;
    [Live] public float percent;

    protected BaseCharacterController control => _control ??= Get<BaseCharacterController>()!;

    /// <summary>Starts it. One that is running begins anew, without having ended.</summary>
    public virtual void Execute(float time, float percent)
    {
        (this.time, this.percent) = (time, percent);
        RestartRoutine(nameof(AddEffect), AddEffect());
    }

    /// <summary>Applies it, with no end but <see cref="Remove"/>.</summary>
    public abstract void Add(float bonus);

    public new abstract void Remove();

    /// <summary>Hides what is seen of it.</summary>
    public abstract void ClearEffect();

    /// <summary>Its course from beginning to end.</summary>
    public abstract IEnumerator<Wait> AddEffect();

    /// <summary>The usual course.</summary>
    protected IEnumerator<Wait> Last(float bonus, float seconds)
    {
        Add(bonus);
        yield return Wait.Seconds(seconds);
        Remove();
    }
}

/// <summary>A buff that is seen on its fighter.</summary>
public abstract class ShownBuff : Buff
{
    /// <summary>Without a template of its own it shows <see cref="Look"/>.</summary>
    public AnimatorEffect effect = new();

    [Live] public bool isEffecting;

    protected abstract string Look { get; }

    public override void ClearEffect() => effect.Disable();

    protected void Show(SceneObject point, float height = 1)
    {
        effect.animPre ??= Templates.Current.Get(Look);
        effect.Play(point, new Vector3(0, height, 0));
        isEffecting = true;
    }

    protected void Hide()
    {
        isEffecting = false;
        effect.Disable();
    }
}

public abstract class BuffAttack : ShownBuff
{
    protected override string Look => Statuses.PathOf(FighterStatus.AttackUp);
}

public abstract class BuffDefend : ShownBuff
{
    protected override string Look => Statuses.PathOf(FighterStatus.DefenceUp);
}

public abstract class BuffPoison : ShownBuff
{
    protected override string Look => Statuses.PathOf(FighterStatus.Poisoned);
}

/// <summary>While it <c>isEffecting</c>, left and right are exchanged.</summary>
public abstract class BuffStuning : ShownBuff
{
    protected override string Look => Statuses.PathOf(FighterStatus.Reversed);
}

public abstract class BuffHealth : Buff;

public abstract class BuffSpeed : Buff;
