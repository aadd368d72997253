using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// Many small pictures that are born here, fly and fade: leaves, sparks, dust, embers. Where two numbers are
/// asked, each particle has its own between them; lists are passed through from its birth to its end.
/// </summary>
public class Particles : Drawable
{
    static readonly WorldSlot<Random> random = new(() => new Random(1));

    struct Particle
    {
        public Vector2 Place, Velocity;
        public float Age, Life, Size, Turn, Spin, Phase;
        public int Image;
    }

    Particle[] items = [];
    int count;
    float owed;
    float time;
    Box reach;

    /// <summary>Each particle takes one of them.</summary>
    public List<SpriteImage> Images { get; set; } = [];

    /// <summary>New ones a second.</summary>
    public float Rate { get; set; }

    /// <summary>So many at once when it is switched on.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds after which no new ones come; 0 for never.</summary>
    public float Duration { get; set; }

    /// <summary>There are never more.</summary>
    public int Most { get; set; } = 200;

    /// <summary>The box around the object's place that they are born in.</summary>
    public Vector2 Area { get; set; }

    public Vector2 Life { get; set; } = new(1, 1);

    /// <summary>World units a second.</summary>
    public Vector2 Speed { get; set; } = new(1, 2);

    /// <summary>The direction that they leave in, in degrees from the object's own x axis, and how far to both sides of it.</summary>
    public float Direction { get; set; } = 90;

    public float Spread { get; set; } = 180;

    /// <summary>What pulls at them, in world units a second each second.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>How much of its speed a particle loses in a second.</summary>
    public float Drag { get; set; }

    /// <summary>How far and how often a second they swing to the side, as leaves do.</summary>
    public Vector2 Sway { get; set; }

    public Vector2 Size { get; set; } = new(1, 1);

    /// <summary>Times the size, over its life.</summary>
    public List<float> Sizes { get; set; } = [1];

    /// <summary>Times its length and its width: a spark is long and thin.</summary>
    public Vector2 Stretch { get; set; } = Vector2.One;

    public List<Colour> Colours { get; set; } = [Colour.White, Colour.Clear];

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Begin at any angle.</summary>
    public bool AnyAngle { get; set; }

    /// <summary>Point where they fly.</summary>
    public bool Streaks { get; set; }

    /// <summary>Drawn as light.</summary>
    public bool Light { get; set; }

    /// <summary>They move with the object, instead of staying behind in the world.</summary>
    public bool Attached { get; set; }

    public bool RealTime { get; set; }

    /// <summary>Seconds that seem to have passed already when it is switched on: the air is full of leaves at once.</summary>
    public float Before { get; set; }

    /// <summary>Called when the last one is gone and no more will come.</summary>
    public Signal OnEnd { get; set; } = new();

    /// <summary>Off: those in the air finish their way, no others come.</summary>
    [Live] public bool Emitting { get; set; } = true;

    public int Count => count;

    protected internal override void OnEnabled()
    {
        count = 0;
        owed = time = 0;
        Emitting = true;
        for (var passed = 0f; passed < Before; passed += 1 / 20f) Advance(1 / 20f);
        Emit(Burst);
    }

    public void Emit(int number)
    {
        if (Images.Count == 0) return;
        if (items.Length < Most) Array.Resize(ref items, Most);
        var chance = random.Value;
        var matrix = Attached ? Matrix3x2.Identity : Object.Matrix;
        for (; number > 0 && count < Most; number--)
        {
            var from = new Vector2(Any(chance, -.5f, .5f), Any(chance, -.5f, .5f)) * Area;
            var way = new Rotation(Direction + Any(chance, -Spread, Spread)).Right;
            items[count++] = new Particle
            {
                Place = Vector2.Transform(from, matrix),
                Velocity = Vector2.TransformNormal(way, matrix) * Any(chance, Speed.X, Speed.Y),
                Life = Math.Max(.01f, Any(chance, Life.X, Life.Y)),
                Size = Any(chance, Size.X, Size.Y),
                Turn = AnyAngle ? Any(chance, 0, 360) : 0,
                Spin = Any(chance, Spin.X, Spin.Y),
                Phase = Any(chance, 0, MathF.Tau),
                Image = chance.Next(Images.Count),
            };
        }
    }

    static float Any(Random chance, float least, float most) => least == most ? least : least + (most - least) * chance.NextSingle();

    protected internal override void OnFrame()
    {
        var before = count;
        Advance(RealTime ? Clock.RealDelta : Clock.Delta);
        if (before > 0 && count == 0 && !WillEmit) OnEnd.Invoke();
    }

    bool WillEmit => Emitting && Rate > 0 && (Duration <= 0 || time < Duration);

    void Advance(float seconds)
    {
        if (seconds <= 0) return;
        time += seconds;
        if (WillEmit)
        {
            owed += Rate * seconds;
            Emit((int)owed);
            owed -= (int)owed;
        }
        var kept = MathF.Exp(-Drag * seconds);
        var (low, high) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        for (var i = 0; i < count; i++)
        {
            ref var item = ref items[i];
            item.Age += seconds;
            if (item.Age >= item.Life)
            {
                item = items[--count];
                i--;
                continue;
            }
            item.Velocity = item.Velocity * kept + Gravity * seconds;
            item.Place += item.Velocity * seconds;
            item.Turn += item.Spin * seconds;
            low = Vector2.Min(low, item.Place);
            high = Vector2.Max(high, item.Place);
        }
        reach = new Box(low, high);
    }

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (count == 0 || Images.Count == 0) return;
        var room = new Vector2(Size.Y * 2 + Sway.X + 1);
        if (!Attached && !new Box(reach.Low - room, reach.High + room).Overlaps(canvas.View)) return;
        canvas.Light = Light;
        var shown = Shown;
        var late = (canvas.Share - 1) * (RealTime ? Clock.RealDelta : Clock.Delta);
        for (var i = 0; i < count; i++)
        {
            ref readonly var item = ref items[i];
            var share = item.Age / item.Life;
            var place = item.Place + item.Velocity * late;
            if (Sway.X > 0) place.X += Sway.X * MathF.Sin(item.Phase + (item.Age + late) * Sway.Y * MathF.Tau);
            var angle = Streaks ? MathF.Atan2(item.Velocity.Y, item.Velocity.X) : item.Turn * (MathF.PI / 180);
            var (sin, cos) = MathF.SinCos(angle);
            var size = item.Size * Over(Sizes, share);
            var (length, width) = (size * Stretch.X, size * Stretch.Y);
            var own = new Matrix3x2(cos * length, sin * length, -sin * width, cos * width, place.X, place.Y);
            canvas.Image(Images[item.Image % Images.Count], Attached ? own * matrix : own, Over(Colours, share) * shown, Fill);
        }
    }

    static float Over(List<float> values, float share)
    {
        if (values.Count < 2) return values.Count == 0 ? 1 : values[0];
        var (place, rest) = Between(values.Count, share);
        return values[place] + (values[place + 1] - values[place]) * rest;
    }

    static Colour Over(List<Colour> values, float share)
    {
        if (values.Count < 2) return values.Count == 0 ? Colour.White : values[0];
        var (place, rest) = Between(values.Count, share);
        return Colour.Lerp(values[place], values[place + 1], rest);
    }

    static (int Place, float Over) Between(int count, float share)
    {
        var at = Math.Clamp(share, 0, 1) * (count - 1);
        var place = Math.Min((int)at, count - 2);
        return (place, at - place);
    }
}
