namespace Tavro.Core;

/// <summary>
/// An effect that is spawned, plays once and goes back to its pool: when its figure's animation or its strip is over,
/// or after <see cref="seconds"/>.
/// </summary>
public sealed class OneShot : Component
{
    public const string StripTemplate = "Effects/Strip";

    /// <summary>For what has no end of its own, or particles that outlast it.</summary>
    public float seconds;

    Skeleton? figure;
    AnimatedSprite? strip;
    string animation = "";
    float age;

    /// <summary>Shows any template of an effect once.</summary>
    public static SceneObject Show(SceneObject template, Vector3 place, Rotation facing = default)
    {
        var effect = SmartPool.Instance.Spawn(template, place, facing);
        effect.GetOrAdd<OneShot>();
        return effect;
    }

    /// <summary>Shows a strip once; it needs no template of its own.</summary>
    public static AnimatedSprite Show(FrameAnimation strip, Vector3 place, Rotation facing = default, float size = 1)
    {
        var sprite = Show(Templates.Current.Get(StripTemplate), place, facing).Get<AnimatedSprite>()!;
        sprite.Object.LocalScale = new Vector2(size);
        (sprite.Colour, sprite.Speed) = (Colour.White, 1);
        sprite.Play(strip);
        return sprite;
    }

    protected override void OnWake()
    {
        (figure, strip) = (GetInChildren<Skeleton>(true), GetInChildren<AnimatedSprite>(true));
        animation = figure?.Animation ?? "";
    }

    protected override void OnEnabled()
    {
        // In its first life the figure begins by itself.
        if (age > 0 && animation != "")
        {
            figure!.Reset();
            figure.Play(0, animation, figure.Loops);
        }
        age = 0;
    }

    protected override void OnFrame()
    {
        age += Clock.Delta;
        if (age >= Length) SmartPool.Instance.Despawn(Object);
    }

    float Length =>
        seconds > 0 ? seconds
        : animation != "" ? figure!.LengthOf(animation) / figure.TimeScale
        : strip?.Animation is { } pictures ? pictures.Length / strip.Speed
        : 1;
}
