namespace Tavro.HeroUI;

/// <summary>For how much soul a hero joins, and how much of that the player has; a button to him once it is enough.</summary>
public sealed class HeroPrice : Component
{
    public Label joinsFor = null!, owned = null!, plain = null!;
    public Bar saved = null!;
    public SceneObject ready = null!;

    /// <summary>Hides itself for a hero who is not sold for soul.</summary>
    public void Show(PurchaseHeroData? offer)
    {
        Object.Active = offer is { Gem: > 0 };
        if (offer is null || !Object.Active) return;
        var soul = ResourcesUtil.Instance.GetResourceSoul();
        joinsFor.Text = JoinsFor(offer);
        plain.Text = offer.PriceGem;
        owned.Text = $"{UtilityGame.ConvertKMT(soul)} / {UtilityGame.ConvertKMT(offer.Gem)}";
        saved.Jump((float)soul / offer.Gem);
        ready.Active = soul >= offer.Gem;
        joinsFor.Object.Active = saved.Object.Active = !ready.Active;
    }

    public static string JoinsFor(PurchaseHeroData offer) => UtilityGame.Format(Localize.GetLocalizedString("hero_joins_for"), offer.PriceGem);
}
