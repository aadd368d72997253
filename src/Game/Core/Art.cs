namespace Tavro.Core;

/// <summary>The pictures that code chooses by name, as they lie in the folder of the art.</summary>
public static class Art
{
    /// <summary>Throws for one that is missing; a <see cref="SpriteAtlas"/> does not.</summary>
    public static SpriteImage Of(string name) => Templates.Current.Assets.Get<SpriteImage>(name);
}
