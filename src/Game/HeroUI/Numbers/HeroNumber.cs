namespace Tavro.HeroUI;

/// <summary>A line about a hero: the name of a number with its value, or a sentence that has its numbers in it.</summary>
public sealed record HeroNumber(SpriteImage? Icon, string Text, string Value = "");

public sealed class HeroNumberRow : Component
{
    const float Edges = 14, Least = 40;

    public Sprite icon = null!;
    public Label text = null!, value = null!;

    public void Show(HeroNumber line)
    {
        icon.Image = line.Icon;
        (text.Text, value.Text) = (line.Text, line.Value);
        var row = Get<Widget>()!;
        row.Size = row.Size with { Y = Math.Max(Least, text.SizeOnLines(text.Size.X).Y + Edges) };
    }
}
