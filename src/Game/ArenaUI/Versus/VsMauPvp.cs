namespace Tavro.ArenaUI;

/// <summary>Lets a bar and a filled picture follow one value, which a template sets.</summary>
public sealed class VsMauPvp : Component
{
    public Bar? slider;
    public Sprite? sprite;
    public float value;

    protected override void OnFrame()
    {
        if (slider is not null && slider.Value != value) slider.Value = value;
        if (sprite is not null && sprite.Amount != value) sprite.Amount = value;
    }
}
