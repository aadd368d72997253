namespace Tavro.Fighters;

/// <summary>What a pickup was worth. It matters least of all that floats, so it fades before the hero's face, a number or a newer amount.</summary>
public sealed class AmountText : PopText
{
    /// <summary>The oldest first.</summary>
    static readonly WorldSlot<List<AmountText>> shown = new(static () => []);

    internal Box Letters => FloatingTexts.Moved(FloatingTexts.LettersOf(this), Vector2.UnitY * Risen);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        shown.Value.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        shown.Value.Remove(this);
    }

    protected override void OnLateFrame()
    {
        if (Text == "") return;
        var (letters, others) = (Letters, shown.Value);
        var clear = Math.Min(FloatingTexts.ClearOfSights(letters), FloatingTexts.ClearOfNumbers(letters));
        for (var i = others.IndexOf(this) + 1; i < others.Count; i++)
            if (others[i].Text != "")
                clear = Math.Min(clear, FloatingTexts.ClearOf(others[i].Letters, letters));
        Alpha = clear;
    }
}
