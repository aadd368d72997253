/*
 * Keeps the rows of heroes for sale; a lookup gives the first match or null.
 */
namespace Tavro.Services;

/// <summary>The heroes on sale.</summary>
public sealed class InAppPurchaseHero
{
    public List<PurchaseHeroData> purchaseHeroDatas = [];

    public PurchaseHeroData? GetPurchaseHeroData(int heroId) => purchaseHeroDatas.Find(hero => hero.HeroId == heroId);
}
