namespace Tavro.Core;

/// <summary>The tabs of the shop.</summary>
public enum TypeTabShop
{
    Soul, Skip, Stamina, Gold, Skin, Other, RemoveAds, LimitedOffer, Package, Invesment, StartedPackage, GrowUp,
    Accessories,
}

/// <summary>The currency that a pack of the shop holds.</summary>
public enum TypeItemSell { Soul, Stamina, Gold, Skip }

/// <summary>What was bought for money; the names are parts of saved keys.</summary>
public enum ItemTypeBuy
{
    Soul, Skip, Stamina, Gold, Skin, RemoveAds, LimitedOffer, Package, Invesment, StartedPackage, GrowUp, Hero,
    ItemOnBlackMarket, ItemShopAccessories, FirstPurchasePackage, AdvancePackage,
}
