namespace Tavro.BattleUI;

/// <summary>On what stands in a text's place until that comes.</summary>
public sealed class HoldsPlace : Component
{
    /// <summary>One of them: the text of an interface, or one in the world.</summary>
    public Label? label;

    public TextRenderer? line;

    protected override void OnLateFrame() => Get<Drawable>()!.Alpha = (label?.Text ?? line!.Text).Length == 0 ? 1 : 0;
}
