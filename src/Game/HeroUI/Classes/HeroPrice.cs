namespace Tavro.HeroUI;

/// <summary>For how much soul a hero joins, and how much of that the player has.</summary>
public sealed class HeroPrice : Component
{
    public Label joinsFor = null!, owned = null!;
    public Bar saved = null!;

    /// <summary>Calls while the soul is there.</summary>
    public SceneObject? ready;

    /// <summary>The price alone, on what is ready and covers the rest.</summary>
    public Label? plain;

    /// <summary>Hides itself for a hero who is not sold for soul.</summary>
    /// <param name="offer">What the hero costs.</param>
    /// <param name="calls">Without it there are only numbers, also for whoever has the soul.</param>
    public void Show(PurchaseHeroData? offer, bool calls = true)
    {
        Object.Active = offer is { Gem: > 0 };
        if (offer is null || !Object.Active) return;
        var soul = ResourcesUtil.Instance.GetResourceSoul();
        joinsFor.Text = JoinsFor(offer);
        plain?.Text = offer.PriceGem;
        var isReady = calls && soul >= offer.Gem;
        owned.Text = isReady ? Localize.GetLocalizedString("hero_ready") : $"{UtilityGame.ConvertKMT(soul)} / {UtilityGame.ConvertKMT(offer.Gem)}";
        saved.Value = (float)soul / offer.Gem;
        ready?.Active = isReady;
        if (plain is not null) joinsFor.Object.Active = saved.Object.Active = !isReady;
    }

    public static string JoinsFor(PurchaseHeroData offer) => UtilityGame.Format(Localize.GetLocalizedString("hero_joins_for"), offer.PriceGem);
}
