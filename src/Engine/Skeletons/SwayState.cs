using System.Numerics;

namespace Tavro.Engine;

/// <summary>The swinging of one joint and, a little later, of its far end.</summary>
struct SwayState
{
    /// <summary>At this speed, in drawing units a second, a wind of 1 lifts a cape by about half a right angle.</summary>
    const float FullWind = 400;

    const float MostBend = 80;

    float angle, speed, end, endSpeed;
    Vector2 place;

    public readonly float Bend => Math.Clamp((end - angle) * 1.3f, -MostBend, MostBend);

    /// <param name="sway">How it is hung.</param>
    /// <param name="rest">The turn that its pose asks for.</param>
    /// <param name="drawn">The direction in which it is drawn.</param>
    /// <param name="pivot">Where its joint is now.</param>
    /// <param name="drift">The velocity of the whole object.</param>
    /// <param name="seconds">Time since the last call; below 0 to begin at rest.</param>
    public float Follow(Sway sway, float rest, float drawn, Vector2 pivot, Vector2 drift, float seconds)
    {
        if (seconds < 0)
        {
            (angle, speed, end, endSpeed, place) = (rest, 0, rest, 0, pivot);
            return angle;
        }
        if (seconds == 0) return Within(sway, rest);
        seconds = MathF.Min(seconds, .05f);
        var wind = -(drift + (pivot - place) / seconds);
        place = pivot;
        if (wind.LengthSquared() > 2000 * 2000) wind *= 2000 / wind.Length();
        // A turn of the parent by more than half a circle is a new way of counting, not a motion.
        var turns = MathF.Round((rest - angle) / 360) * 360;
        (angle, end) = (angle + turns, end + turns);
        var steps = (int)MathF.Ceiling(seconds * 120 - .01f);
        var step = seconds / steps;
        for (var i = 0; i < steps; i++)
        {
            Swing(ref angle, ref speed, rest, sway.Pace, sway, drawn, wind, step);
            Swing(ref end, ref endSpeed, angle, sway.Pace * .8f, sway, drawn, wind * .6f, step);
        }
        var held = Within(sway, rest);
        if (held != angle) (angle, speed) = (held, 0);
        return angle;
    }

    readonly float Within(Sway sway, float rest) => Math.Clamp(angle, rest + sway.Least, rest + sway.Most);

    static void Swing(ref float angle, ref float speed, float rest, float pace, Sway sway, float drawn, Vector2 wind, float step)
    {
        var pull = MathF.Tau * pace;
        var (sin, cos) = MathF.SinCos((angle + drawn) * (MathF.PI / 180));
        var push = sway.Wind * 60 / FullWind * (cos * wind.Y - sin * wind.X);
        speed += (pull * pull * (rest + push - angle) - 2 * pull * (1 - sway.Bounce) * speed) * step;
        angle += speed * step;
    }
}
