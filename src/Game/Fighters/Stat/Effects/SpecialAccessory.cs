namespace Tavro.Stat;

/// <summary>The three accessories that step into the battle themselves.</summary>
static class SpecialAccessory
{
    public const string Shield = "Special/Arvilas Protection", Drum = "Special/Dong Son Drums", Stone = "Special/Philosopher Stone";

    /// <summary>An accessory's object, right on a point of the hero; null if it has none.</summary>
    public static SceneObject? Make(string name, SceneObject point) => ObjectDataManager.GetAccessory(name) is { } thing ? PutOn(thing, point) : null;

    public static SceneObject PutOn(SceneObject thing, SceneObject point)
    {
        thing.MoveTo(point);
        (thing.LocalPosition, thing.LocalRotation, thing.LocalScale) = (Vector3.Zero, Rotation.None, Vector2.One);
        return thing;
    }

    /// <summary>From its first pose, with nothing of the last time melting into it.</summary>
    public static void Replay(this Skeleton figure, int track, string animation)
    {
        figure.Clear(track, 0);
        figure.Play(track, animation);
    }
}
