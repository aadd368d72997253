namespace Tavro.Stat;

/// <summary>Holds a bonus and lays it on attributes, on each at most once.</summary>
public class AddStatOneTime
{
    public bool Enable { get; private set; }

    public Bonus? rawBonus { get; private set; }

    public virtual void SetBonus(float baseValue, float multiValue) => SetBonus(new Bonus(baseValue, multiValue));

    public virtual void SetBonus(Bonus bonus) => (Enable, rawBonus) = (true, bonus);

    /// <summary>On top of what it holds.</summary>
    public void Add(Bonus bonus) => SetBonus(bonus.BaseValue + (rawBonus?.BaseValue ?? 0), bonus.Multiplier + (rawBonus?.Multiplier ?? 0));

    public virtual bool AddTo(Attribute? attribute)
    {
        if (attribute is null || rawBonus is null || attribute.IsContain(rawBonus)) return false;
        attribute.AddBonus(rawBonus);
        return true;
    }
}

/// <summary>The bonus leaves again after a time, which is not drawn out while it lasts.</summary>
public class TimeAddStat : AddStatOneTime
{
    public TimeAddStat() { }

    public TimeAddStat(float time, Bonus bonus)
    {
        Time = time;
        base.SetBonus(bonus);
    }

    public float Time { get; set; }

    public override bool AddTo(Attribute? attribute)
    {
        if (!base.AddTo(attribute)) return false;
        rawBonus!.StartTimer(attribute!, Time);
        return true;
    }
}

/// <summary>One stack for all the attributes that it lies on. It leaves them a while after it last grew, and starts over with each new one.</summary>
public sealed class TimeAddStatStackCount : AddStatOneTime
{
    public const float Lasts = 5;

    readonly List<Attribute> listKey = [];
    readonly List<Routine?> listTimeEnd = [];

    /// <summary>To be set before the bonus.</summary>
    public int MaxStack { get; set; }

    public CountStackBonus? stackRawBonus => rawBonus as CountStackBonus;

    public override void SetBonus(float baseValue, float multiValue) => SetBonus(new CountStackBonus(MaxStack, baseValue, multiValue));

    public override bool AddTo(Attribute? attribute)
    {
        if (attribute is null || stackRawBonus is not { } stack) return false;
        if (!base.AddTo(attribute)) return true;
        stack.ResetStack();
        listKey.Add(attribute);
        listTimeEnd.Add(null);
        return true;
    }

    public void IncreaseStack()
    {
        stackRawBonus?.IncreaseStack();
        for (var i = 0; i < listKey.Count; i++)
        {
            listTimeEnd[i]?.Stop();
            listTimeEnd[i] = GameManager.Instance.StartRoutine(ClearStack(listKey[i]));
        }
    }

    IEnumerator<Wait> ClearStack(Attribute attribute)
    {
        yield return Wait.Seconds(Lasts);
        rawBonus!.StartTimer(attribute, 0);
        // Kept, every attacker of a long battle would cost a timer at each further hit.
        var place = listKey.IndexOf(attribute);
        listKey.RemoveAt(place);
        listTimeEnd.RemoveAt(place);
    }
}
