namespace Tavro.Services;

/// <summary>Strikes out a price in money, which the store at a desk never takes. On some of these buttons stands a price in soul.</summary>
public sealed class CrossedPrice : Component
{
    public Label price = null!;

    protected override void OnFrame() => Get<Sprite>()!.Enabled = IsMoney(price.Text);

    static bool IsMoney(string text) => text.Any(char.IsAsciiDigit) && !text.Contains(':');
}
