namespace Tavro.ShopUI;

/// <summary>Which page is chosen in a shop that has its tabs down the side.</summary>
public sealed class ShopController : SingletonMono<ShopController>
{
    public readonly SelectController controller = new();
}

/// <summary>A tab of such a shop; the chosen one stands out, and shows its page.</summary>
public sealed class ItemTabLeftShop : SelectBase
{
    const float scaleEquip = 1.06f, scaleUnEquip = .95f;

    public Sprite button = null!;
    public SceneObject conten = null!;
    public Colour equipColor = Colour.White;
    public Colour unEquipColor = Colour.White.WithAlpha(.7f);

    protected override void OnStart() => InitSelect(ShopController.Instance.controller);

    protected override void Normal() => UnSelect();

    protected override void Select() => Show(scaleEquip, equipColor, true);

    protected override void UnSelect() => Show(scaleUnEquip, unEquipColor, false);

    void Show(float scale, Colour colour, bool isChosen)
    {
        Object.LocalScale = new Vector2(scale);
        button.Colour = colour;
        conten.Active = isChosen;
    }
}
