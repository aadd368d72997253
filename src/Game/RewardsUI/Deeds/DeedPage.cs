namespace Tavro.RewardsUI;

/// <summary>A page of rows to claim. Who was just claimed keeps its place for a moment, or the next row would slide under the finger.</summary>
public abstract class DeedPage : Component
{
    const float TickSeconds = .4f;

    Routine? settling;

    protected bool IsSettling => settling is { Running: true };

    public abstract void OnOpen();

    internal void SettleLater() => settling = RestartRoutine(nameof(Settle), Settle());

    IEnumerator<Wait> Settle()
    {
        yield return Wait.RealSeconds(TickSeconds);
        OnOpen();
    }
}
