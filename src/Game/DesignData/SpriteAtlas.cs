namespace Tavro.DesignData;

/// <summary>Pictures that belong together: those whose names begin with the atlas's own.</summary>
public sealed class SpriteAtlas(string name)
{
    public string Name => name;

    public SpriteImage? GetSprite(string sprite) => Templates.Current.Assets.Find<SpriteImage>($"{name}/{sprite}");
}
