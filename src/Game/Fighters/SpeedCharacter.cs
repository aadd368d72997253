/*
 * Keeps a fighter's animation speed and tells listeners whenever it is set; until the first
 * SetSpeed it is 0.
 */
namespace Tavro.Fighters;

/// <summary>How fast a fighter's animations run.</summary>
public interface ISpeed
{
    event Action<SpeedType, float> OnSpeedChange;

    void SetSpeed(SpeedType type, float value, BaseCharacterController control);

    float GetSpeed();
}

public sealed class SpeedCharacter : ISpeed
{
    float speed;

    public event Action<SpeedType, float>? OnSpeedChange;

    public float GetSpeed() => speed;

    public void SetSpeed(SpeedType type, float value, BaseCharacterController control)
    {
        // DefaultSpeed ignores the value, NormalSpeed takes it as it is, and AttackSpeed adds it
        // to the stat: 1.2 with a bonus of .3 gives 1.5.
        speed = type switch
        {
            SpeedType.NormalSpeed => value,
            SpeedType.AttackSpeed => AttackSpeedOf(control, value),
            _ => 1,
        };
        OnSpeedChange?.Invoke(type, speed);
    }

    static float AttackSpeedOf(BaseCharacterController control, float bonus)
    {
        if (control.stat?.attackSpeed is { } attackSpeed) return attackSpeed.GetFinal() + bonus;
        // Without the stat the bonus is dropped too, and the speed becomes 1.
        Log.Error("No attack speed " + control.Object.Name);
        return 1;
    }
}
