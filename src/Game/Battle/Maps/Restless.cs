using System.Numerics;

namespace Tavro.Battle;

/// <summary>Small pictures of the scenery that never keep still, such as flames: each rises and sinks at its own pace. One drawable for all of them.</summary>
public class Restless : Drawable
{
    /// <summary>The dust over an arena's floor ends this far up.</summary>
    const float DustHeight = 3.3f;

    /// <summary>The places take them in turn.</summary>
    public List<SpriteImage> Images = [];

    /// <summary>Where each stands, and how large it is.</summary>
    public List<Vector3> Places = [];

    /// <summary>How often a second they rise.</summary>
    public float Pace = 1;

    /// <summary>The part of their height that they rise and sink by.</summary>
    public float Height = .1f;

    /// <summary>Drawn as light, which grows to all sides.</summary>
    public bool Light;

    /// <summary>The colour of the dust that they are seen through; its alpha says how dense it is on the floor.</summary>
    public Colour Dust = Colour.Clear;

    protected virtual float HeightNow => Height;

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        var turn = (Clock.GameTime + (canvas.Share - 1) * Clock.Delta) * Pace * Math.Tau;
        var height = HeightNow;
        canvas.Light = Light;
        for (var i = 0; i < Places.Count; i++)
        {
            var (x, y, size) = (Places[i].X, Places[i].Y, Places[i].Z);
            // Two waves that never fall into step, begun elsewhere for each.
            var rise = (float)(Math.Sin(turn + 2.4 * i) + Math.Sin(turn * 1.7 + 4.1 * i)) / 2;
            var tall = size * (1 + height * rise);
            var place = new Matrix3x2(Light ? tall : size, 0, 0, tall, x, y) * matrix;
            canvas.Image(Images[i % Images.Count], place, Shown, new Fill(Dust.WithAlpha(1), Dust.A * (1 - y / DustHeight)));
        }
    }
}

/// <summary>Those who cannot keep their seats, least of all when a fighter is hurt or healed.</summary>
public sealed class Spectators : Restless
{
    const float Thrill = 1.5f, ThrillSeconds = .7f, SecondsToRise = .2f;

    double calmAt;
    float thrill;

    protected override float HeightNow => Height * (1 + Thrill * thrill);

    protected override void OnStart() => this.RegisterListener(EventID.ChangeHP, (_, _) => calmAt = Clock.GameTime + ThrillSeconds);

    protected override void OnFrame() => thrill = float.Lerp(Clock.GameTime < calmAt ? 1 : 0, thrill, MathF.Exp(-Clock.Delta / SecondsToRise));
}
