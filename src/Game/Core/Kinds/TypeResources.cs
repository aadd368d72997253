namespace Tavro.Core;

/// <summary>What kind of thing a reward or price names by its id.</summary>
public enum TypeResources
{
    None, Resources, PowerUp, Skin, Accessory, Level, EventCoin, Materials, Recipes, Cards, Crystals, KeyItem,
    Hero, FragmentAccessory, FragmentRarityAccessory, ChestItem, RarityItem,
}

/// <summary>The currencies: the ids within <see cref="TypeResources.Resources"/>.</summary>
public enum TypeResourcesValue
{
    None = -1, Gold, Soul, Skip, Stamina, LadderPoint, CoinNormal, CoinVip, EventCoin, EXP,
}
