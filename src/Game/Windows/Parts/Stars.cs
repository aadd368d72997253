namespace Tavro.Windows;

/// <summary>Shows how many of its stars are won.</summary>
public sealed class Stars : Component
{
    [Authored] int _count;

    public SpriteImage? Full { get; set; }
    public SpriteImage? Empty { get; set; }

    /// <summary>Takes the empty ones away instead of showing them.</summary>
    public bool HidesEmpty { get; set; }

    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            Show();
        }
    }

    protected override void OnEnabled() => Show();

    void Show()
    {
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var star = Object.Children[i];
            star.Active = i < _count || !HidesEmpty;
            if (star.Get<Sprite>() is { } sprite) sprite.Image = i < _count ? Full : Empty;
        }
    }
}
