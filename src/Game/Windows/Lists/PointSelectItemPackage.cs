namespace Tavro.Windows;

/// <summary>One mark for each page, the shown one being lit. Its first child is copied for the others.</summary>
public sealed class PointSelectItemPackage : Component
{
    public SpriteImage? nameLight { get; set; }
    public SpriteImage? nameDark { get; set; }
    public int Count { get; set; }
    public int Chosen { get; set; }

    protected override void OnEnabled() => Select(Chosen);

    public void Select(int index) => Init(Count, index);

    public void Init(int totalSlot, int index)
    {
        (Chosen, Count) = (index, totalSlot);
        while (Object.Children.Count < totalSlot) Object.Children[0].Copy(Object);
        for (var i = 0; i < Object.Children.Count; i++)
        {
            Object.Children[i].Active = i < totalSlot;
            if (Object.Children[i].Get<Sprite>() is { } dot) dot.Image = i == index ? nameLight : nameDark;
        }
    }
}
