namespace Tavro.HeroUI;

/// <summary>A stroke behind a heading, as long as the heading's text leaves room.</summary>
public sealed class RestOfLine : Component
{
    const float Gap = 12;

    public Label text = null!;

    protected override void OnFrame()
    {
        var stroke = Get<Widget>()!;
        var room = GetInParents<Widget>() is { } own && own.Object.Parent?.Get<Widget>() is { } line ? line.Size.X : 0;
        stroke.Size = stroke.Size with { X = Math.Max(0, room - text.TextSize.X - Gap) };
    }
}
