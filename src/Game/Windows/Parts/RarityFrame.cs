namespace Tavro.Windows;

/// <summary>The picture around an item, which tells how rare it is.</summary>
public sealed class RarityFrame : Component
{
    /// <summary>For things that are neither rare nor common.</summary>
    public SpriteImage? Plain { get; set; }

    /// <summary>One for each rarity, from basic to relic.</summary>
    public List<SpriteImage> Frames { get; set; } = [];

    /// <summary>Moves over the rarest.</summary>
    public SceneObject? Light { get; set; }

    /// <summary>Every new look of a piece of equipment has a richer frame, as long as there are richer ones.</summary>
    public void ShowGear(int look) => Show((RarityType)Math.Min(look, (int)RarityType.RELIC));

    public void Show(RarityType? rarity)
    {
        if (Get<Sprite>() is { } frame && (rarity is { } known ? Frames[(int)known] : Plain) is { } image)
        {
            frame.Image = image;
            frame.Size = image.Size;
        }
        if (Light.Alive()) Light.Active = rarity == RarityType.RELIC;
    }
}
