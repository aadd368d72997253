namespace Tavro.HeroUI;

/// <summary>The prices of a class: in soul, in money, and what it cost before the sale.</summary>
public sealed class PurchaseCharacter : Component
{
    public SceneObject btnBuyIap = null!;
    public Label txtPrice = null!;
    public SceneObject salePrice = null!;
    public Label txtSalePrice = null!;
    public SceneObject btnBuyGem = null!;
    public Label txtGem = null!;
    public Grid grid = null!;

    /// <summary>An empty price is none, and has no button.</summary>
    public void Init(string price, string gem, string beforeSalePrice)
    {
        Show(btnBuyGem, txtGem, gem);
        Show(btnBuyIap, txtPrice, price);
        if (price.Length > 0) Show(salePrice, txtSalePrice, beforeSalePrice);
        grid.Reposition();
    }

    static void Show(SceneObject place, Label label, string price)
    {
        place.Active = price.Length > 0;
        label.Text = price;
    }
}
