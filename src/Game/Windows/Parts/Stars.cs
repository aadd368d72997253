namespace Tavro.Windows;

/// <summary>Shows how many of its stars are won.</summary>
public sealed class Stars : Component
{
    [Authored] int _count;

    public SpriteImage? Full { get; set; }
    public SpriteImage? Empty { get; set; }

    /// <summary>Takes the empty ones away instead of showing them.</summary>
    public bool HidesEmpty { get; set; }

    /// <summary>There are no more to win than this; what is drawn beyond is not shown.</summary>
    public int Most { get; set; } = int.MaxValue;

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
            star.Active = i < Most && (i < _count || !HidesEmpty);
            if (star.Get<Sprite>() is { } sprite) sprite.Image = i < _count ? Full : Empty;
        }
    }
}
