namespace Tavro.Windows;

/// <summary>One mark for each page, the shown one being lit. Its first child is copied for the others.</summary>
public sealed class Dots : Component
{
    public SpriteImage? Lit { get; set; }
    public SpriteImage? Dark { get; set; }
    public int Count { get; set; }
    public int Chosen { get; set; }

    protected override void OnEnabled() => Show(Chosen, Count);

    public void Show(int chosen, int count)
    {
        (Chosen, Count) = (chosen, count);
        while (Object.Children.Count < count) Object.Children[0].Copy(Object);
        for (var i = 0; i < Object.Children.Count; i++)
        {
            Object.Children[i].Active = i < count;
            if (Object.Children[i].Get<Sprite>() is { } dot) dot.Image = i == chosen ? Lit : Dark;
        }
    }
}
