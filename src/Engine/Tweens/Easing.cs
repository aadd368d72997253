namespace Tavro.Engine;

/// <summary>How a change is spread over its time: In begins gently, Out ends gently.</summary>
public enum Easing
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    /// <summary>Back swings a little past the end.</summary>
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Easings
{
    /// <summary>The share of the change that is done after this share of the time.</summary>
    public static float At(this Easing easing, float time)
    {
        if (easing == Easing.Linear) return time;
        var curve = ((int)easing - 1) / 3;
        return (((int)easing - 1) % 3) switch
        {
            0 => In(curve, time),
            1 => 1 - In(curve, 1 - time),
            _ => time < .5f ? In(curve, time * 2) / 2 : 1 - In(curve, 2 - time * 2) / 2,
        };
    }

    static float In(int curve, float t) => t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : curve switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * t - 10),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => t * t * (2.70158f * t - 1.70158f),
        8 => -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * (2 * MathF.PI / 3)),
        _ => 1 - Fall(1 - t),
    };

    /// <summary>A ball that falls to 1 and comes back up three times.</summary>
    static float Fall(float t)
    {
        const float heaviness = 7.5625f, bounce = 2.75f;
        return (t * bounce) switch
        {
            < 1 => heaviness * t * t,
            < 2 => heaviness * (t -= 1.5f / bounce) * t + .75f,
            < 2.5f => heaviness * (t -= 2.25f / bounce) * t + .9375f,
            _ => heaviness * (t -= 2.625f / bounce) * t + .984375f,
        };
    }
}
