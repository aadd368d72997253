namespace Tavro.Menu;

/// <summary>A hero who has offered to join and has not been taken along yet, the cheapest first, and the way there.</summary>
public sealed class HeroWaits : Component
{
    public HeroPrice offer = null!;
    public FreeHero free = null!;
    public Sprite face = null!;

    /// <summary>Whoever has beaten it without the free hero likes his own better, and finds the others in the camp.</summary>
    const int FirstBoss = 14;

    /// <summary>Whom the player has looked at since the game began, and could have had: he wants another, or to save.</summary>
    static readonly WorldSlot<HashSet<int>> declined = new(static () => []);

    /// <summary>So often the offer calls on the home screen. Who has gone on fighting all the same knows of it.</summary>
    const int MostCalls = 3;

    /// <summary>After so many visits home he has passed him over, and finds him in the camp.</summary>
    const int MostVisits = 8;

    static readonly WorldSlot<Dictionary<int, int>> calls = new(static () => []);

    int heroId;

    static List<PurchaseHeroData> Sold => ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas;

    public static bool HasBoughtAny => Sold.Exists(static hero => GameManager.Instance.dataPlayerCreated.IsUnlockedHero(hero.HeroId));

    public static PurchaseHeroData? Offered => Sold
        .Where(static hero => hero.Gem > 0 && ControlUICreateCharacter.OfferOf(hero.HeroId) == HeroOffer.Sold)
        .MinBy(static hero => (declined.Value.Contains(hero.HeroId), hero.Gem));

    /// <summary>He can be paid, and was not left standing yet.</summary>
    public static PurchaseHeroData? Payable =>
        Offered is { } hero && !declined.Value.Contains(hero.HeroId) && ResourcesUtil.Instance.GetResourceSoul() >= hero.Gem ? hero : null;

    protected override void OnStart()
    {
        if (Payable is { } hero) calls.Value[hero.HeroId] = calls.Value.GetValueOrDefault(hero.HeroId) + 1;
        ShowOffer();
        this.RegisterListener(EventID.ChangeSoul, (_, _) => ShowOffer());
    }

    void ShowOffer()
    {
        var waiting = Offered is { } hero && calls.Value.GetValueOrDefault(hero.HeroId) <= MostVisits ? hero : null;
        offer.Show(waiting, waiting is not null && !declined.Value.Contains(waiting.HeroId) && calls.Value.GetValueOrDefault(waiting.HeroId) <= MostCalls);
        if (waiting is null) return;
        if (declined.Value.Contains(free.HeroId) || MapLevelManager.Instance.IsWon(FirstBoss)) free.Object.Active = false;
        heroId = waiting.HeroId;
        offer.joinsFor.Text = UtilityGame.Text("hero_to_play", ObjectDataManager.Instance.GetHero(heroId).NameLocalize, waiting.PriceGem);
        face.Image = ObjectDataManager.Instance.GetIconPlayer(heroId);
    }

    public void Visit() => Visit(heroId);

    public void VisitFree() => Visit(free.HeroId);

    public static void Visit(int heroId)
    {
        LookAt(heroId);
        DataSceneManager.Instance.LeadToHero(heroId);
        SceneMainMenu.controls!.BacktoSceneSelectCharacter();
    }

    public static void LookAt(int heroId)
    {
        var price = Sold.Find(hero => hero.HeroId == heroId)?.Gem ?? 0;
        if (ControlUICreateCharacter.OfferOf(heroId) != HeroOffer.Locked && ResourcesUtil.Instance.GetResourceSoul() >= price) declined.Value.Add(heroId);
    }
}
