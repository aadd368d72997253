namespace Tavro.Stat;

/// <summary>The gold that a hit shakes out of an enemy.</summary>
public sealed class DropGold : IndependantAttribute
{
    /// <summary>How much more or less it may be.</summary>
    public int Delta { get; set => (field, _enable) = (value, true); }

    public override float GetFinal() => RandNumber.Random(_finalValue - Delta, _finalValue + Delta);
}

/// <summary>A potion falls from the sky every so often.</summary>
public sealed class DropItem
{
    public float Time { get; set; } = 5;

    public bool IsRunning { get; private set; }

    public void Run()
    {
        if (IsRunning) return;
        IsRunning = true;
        GameManager.Instance.StartRoutine(Beats.Every(() => Time, LoopDropItem));
    }

    static void LoopDropItem() => ManagerModeBase.Instance.DropReward();
}

/// <summary>A material that drops is more often one of the rare three.</summary>
public sealed class DropRateMaterial
{
    const float MostRate = .98f;

    readonly int[] _items = [10, 11, 12];

    public bool Enable { get; private set; }

    public float Rate { get; set => (field, Enable) = (Math.Min(MostRate, value), true); }

    /// <summary>With one of them drawn to the front.</summary>
    public int[] Items
    {
        get
        {
            var drawn = RandNumber.Random(0, _items.Length);
            (_items[0], _items[drawn]) = (_items[drawn], _items[0]);
            return _items;
        }
    }
}
