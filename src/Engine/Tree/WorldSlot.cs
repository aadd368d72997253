namespace Tavro.Engine;

/// <summary>
/// A static field whose value belongs to the running world, so that two games in one process never share it:
/// <c>static readonly WorldSlot&lt;int&gt; score = new();</c>
/// </summary>
public sealed class WorldSlot<T>(Func<T>? initial = null)
{
    readonly int index = World.NewSlot();

    public T Value
    {
        get => World.Current.Slot(index) is Box box ? box.Value : Fill().Value;
        set
        {
            if (World.Current.Slot(index) is Box box) box.Value = value;
            else World.Current.Slot(index) = new Box(value);
        }
    }

    Box Fill()
    {
        // The initial value may itself read slots, so the place is looked up again after it is made.
        var box = new Box(initial is null ? default! : initial());
        World.Current.Slot(index) = box;
        return box;
    }

    sealed class Box(T value) : WorldSlot, IDisposable
    {
        public T Value = value;

        public void Dispose() => (Value as IDisposable)?.Dispose();

        public override void ForgetTheDead()
        {
            if (Value is Component { Gone: true }) Value = default!;
        }
    }
}

/// <summary>What a world keeps in such a place.</summary>
abstract class WorldSlot
{
    /// <summary>One component that is gone would keep its whole scene in memory.</summary>
    public abstract void ForgetTheDead();
}
