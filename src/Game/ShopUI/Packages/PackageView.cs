namespace Tavro.ShopUI;

/// <summary>A bundle's picture, name, goods and price, on its page of the shop and in its own window.</summary>
public sealed class PackageView : Component
{
    public Sprite card = null!, icon = null!;
    public Label txtName = null!, txtPrice = null!;
    public UIShowItemsData goods = null!;

    public void Show(PackageData package)
    {
        var art = Templates.Current.Assets;
        string[] cards = ["skip", "stamina", "plain", "soul", "gold"];
        card.Image = art.Get<SpriteImage>("shop/parts/card-" + cards[package.id % cards.Length]);
        icon.Image = art.Get<SpriteImage>($"shop/bundles/package_0_{package.id}");
        txtName.Text = package.Name;
        goods.GenerateItems(package);
    }

    /// <param name="offered">None for a bundle that is only shown.</param>
    public void ShowPrice(PackageData? offered) =>
        txtPrice.Text = offered is null ? Localize.GetLocalizedString("button_ok") : IAPManager.Instance.PriceText(offered.idStore, offered.price);
}
