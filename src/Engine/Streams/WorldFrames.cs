using R3;

namespace Tavro.Engine;

/// <summary>Drives streams by one kind of beat of a world: its frames or its physics steps.</summary>
sealed class WorldFrames : FrameProvider
{
    readonly List<IFrameRunnerWorkItem?> items = [];
    long frame;

    public override long GetFrameCount() => frame;

    public override void Register(IFrameRunnerWorkItem item) => items.Add(item);

    public void Run()
    {
        frame++;
        // Who comes meanwhile has its first turn in the next beat.
        var count = items.Count;
        for (var i = 0; i < count; i++)
            if (!GoesOn(items[i]!))
                items[i] = null;
        items.RemoveAll(static item => item is null);
    }

    bool GoesOn(IFrameRunnerWorkItem item)
    {
        try
        {
            return item.MoveNext(frame);
        }
        catch (Exception failure) when (Failures.Reported is not null)
        {
            Failures.Reported(failure);
            return false;
        }
    }
}
