namespace Tavro.HeroUI;

/// <summary>For how much soul a hero joins, and how much of that the player has.</summary>
public sealed class HeroPrice : Component
{
    public Label joinsFor = null!, owned = null!;
    public Bar saved = null!;

    /// <summary>Calls while the soul is there.</summary>
    public SceneObject? ready;

    /// <summary>The price alone, on what is ready.</summary>
    public Label? plain;

    /// <summary>Hides itself for a hero who is not sold for soul.</summary>
    public void Show(PurchaseHeroData? offer)
    {
        Object.Active = offer is { Gem: > 0 };
        if (!Object.Active) return;
        var soul = ResourcesUtil.Instance.GetResourceSoul();
        joinsFor.Text = JoinsFor(offer!);
        plain?.Text = offer!.PriceGem;
        var isEnough = soul >= offer!.Gem;
        owned.Text = isEnough ? Localize.GetLocalizedString("hero_ready") : $"{UtilityGame.ConvertKMT(soul)} / {UtilityGame.ConvertKMT(offer.Gem)}";
        saved.Value = (float)soul / offer.Gem;
        ready?.Active = isEnough;
    }

    /// <summary>Empty for whoever has bought the game: heroes cost him soul alone.</summary>
    public static string InMoney(PurchaseHeroData offer) => GameManager.Instance.isBuyVersion ? "" : offer.PriceDola;

    public static string JoinsFor(PurchaseHeroData offer) => UtilityGame.Format(Localize.GetLocalizedString("hero_joins_for"), offer.PriceGem);
}
