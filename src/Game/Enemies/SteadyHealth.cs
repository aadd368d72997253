namespace Tavro.Enemies;

/// <summary>
/// That of a boss who is to be a fight whoever strikes him: the hero of the first battle is far above him, and his companion further still.
/// A blow's number stays as it was; only the bar sinks no faster than this.
/// </summary>
public sealed class SteadyHealth(BaseCharacterController boss, float most, float seconds) : Stat.Health(boss, most, 0)
{
    /// <summary>The largest share that one blow takes.</summary>
    const float LargestBlow = .28f;

    float share = LargestBlow;
    double last = double.MaxValue;

    public override void Minus(float hp)
    {
        var now = Controller.Clock.GameTime;
        share = Math.Min(share + Math.Max((float)(now - last), 0) / seconds, LargestBlow);
        last = now;
        var loss = Math.Min(hp, share * GetFinal());
        share -= loss / GetFinal();
        base.Minus(loss);
    }
}
