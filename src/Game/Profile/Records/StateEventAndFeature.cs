namespace Tavro.Profile;

public enum StateFeatureAndEvent { NONE, INVALID, VALID }

/// <summary>Whether a feature is open for this account. Once open it stays so, whatever its remote switch says later.</summary>
public abstract class StateEventAndFeature
{
    public StateFeatureAndEvent state;

    public bool Enable => state == StateFeatureAndEvent.VALID;

    public void SetState(bool enable)
    {
        if (enable) state = StateFeatureAndEvent.VALID;
    }
}
