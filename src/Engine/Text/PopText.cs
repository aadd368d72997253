using System.Numerics;

namespace Tavro.Engine;

/// <summary>A short text that jumps into sight, rises and fades: damage, a coin's worth, a shout. Begins anew whenever it is switched on.</summary>
public class PopText : TextRenderer
{
    const float PopTime = .16f;

    float age;

    /// <summary>Seconds from the beginning to the end.</summary>
    public float Life { get; set; } = .8f;

    /// <summary>How far it rises, in world units.</summary>
    public float Rises { get; set; } = .7f;

    /// <summary>How much larger than its size it is for a moment.</summary>
    public float Pop { get; set; } = .5f;

    /// <summary>Called at its end, to give it back to whoever keeps it.</summary>
    public Signal OnEnd { get; set; } = new();

    /// <summary>How far over its object it is seen at the moment.</summary>
    public float Risen => RiseAt(age);

    protected internal override void OnEnabled() => age = 0;

    protected internal override void OnFrame()
    {
        if (age >= Life) return;
        age += Clock.Delta;
        if (age >= Life) OnEnd.Invoke();
    }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        var now = Math.Max(0, age + (canvas.Share - 1) * Clock.Delta);
        if (now >= Life) return;
        // Up to its largest in a third of the time, then back to its size.
        var jump = now / PopTime;
        var size = jump < .33f ? .4f + (.6f + Pop) * jump / .33f : 1 + Pop * MathF.Pow(Math.Max(0, 1 - (jump - .33f) / .67f), 2);
        var share = now / Life;
        var cover = Math.Min(1, (1 - share) * 3);
        Write(canvas, Matrix3x2.CreateTranslation(0, RiseAt(now)) * matrix, size, Colour.WithAlpha(Colour.A * cover));
    }

    float RiseAt(float seconds) => Rises * (1 - MathF.Pow(1 - Math.Min(1, seconds / Life), 2));
}
