namespace Tavro.Fighters;

/// <summary>What the player has to see in the middle of a fight: no floating text stays in front of it.</summary>
public sealed class PlainSight : Component
{
    static readonly WorldSlot<List<PlainSight>> shown = new(static () => []);

    public float size = 1;

    public static List<PlainSight> Shown => shown.Value;

    /// <summary>Words need as much as they have letters.</summary>
    public Box Room => Get<TextRenderer>() is { } words ? FloatingTexts.LettersOf(words) : Box.Around(new Vector2(Position.X, Position.Y), new Vector2(size));

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);
}
