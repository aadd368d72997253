namespace Tavro.HeroUI;

/// <summary>How a class can be had.</summary>
public enum HeroOffer { Free, Sold, Locked }

/// <summary>Classes that have to be earned or bought, and their trials.</summary>
public sealed partial class ControlUICreateCharacter
{
    /// <summary>Remembers which classes were tried, each under its id.</summary>
    public const string keyCheckTryHero = "TRYHERO";

    /// <summary>The effect of a paid trial is seen before the battle begins.</summary>
    const float TryDelay = .3f;

    public SceneObject btnNext = null!;
    public SceneObject btnTry = null!;
    public SceneObject btnTryPrice = null!;

    /// <summary>
    /// In its place for whoever has been on a trial and left his own hero for it: he pressed the large button to go on, and was on trial again.
    /// </summary>
    public SceneObject tried = null!;

    public Label? txtPriceTry;
    public ClipPlayer? animEffectTryPrice;
    public PurchaseCharacter purchaseCharacter = null!;
    public Cheer? welcome;
    public SceneObject unlock = null!;
    public Label txtUnlock = null!;

    /// <summary>What the class will cost when the stage is cleared.</summary>
    public Label thenJoinsFor = null!;

    /// <summary>Makes curious of a class that cannot be had yet.</summary>
    public Label? teaser;

    /// <summary>What the class costs, if it is sold.</summary>
    [Live] public PurchaseHeroData? dataIap { get; private set; }

    public string keySaveHero => KeyOf(heroId);

    public bool isTryFree => !Preferences.HasKey(keySaveHero);

    public static HeroOffer OfferOf(int heroId)
    {
        if (ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(heroId) is not { } row
            || GameManager.Instance.dataPlayerCreated.IsUnlockedHero(heroId)) return HeroOffer.Free;
        if (!row.isUnlocked) return HeroOffer.Locked;
        return row.PriceDola != "" || row.PriceGem != "" ? HeroOffer.Sold : HeroOffer.Free;
    }

    /// <summary>Not bought but given, and not made yet: whoever saves soul for another hero should know of it.</summary>
    public static bool IsGiftLeft(int heroId) =>
        ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(heroId) is null
        && SelectCharacterManager.dataCreatePlayerInfos is { Count: > 0 } made && made.TrueForAll(hero => hero.idPlayer != heroId);

    public void CheckInappCharacter()
    {
        dataIap = ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(heroId);
        var offer = OfferOf(heroId);
        btnNext.Active = ipName.Active = offer == HeroOffer.Free;
        purchaseCharacter.Object.Active = offer == HeroOffer.Sold;
        tried.Active = offer == HeroOffer.Sold && !isTryFree && DataSceneManager.Instance.isVisiting;
        btnTry.Active = offer == HeroOffer.Sold && !tried.Active;
        btnTryPrice.Active = false;
        unlock.Active = offer == HeroOffer.Locked;
        if (teaser.Alive())
            teaser.Text = offer == HeroOffer.Locked ? FirstSentence(Localize.GetLocalizedString(ObjectDataManager.Instance.GetHero(heroId).Description)) : "";
        if (offer == HeroOffer.Sold) purchaseCharacter.Init(dataIap!.PriceDola, dataIap!.PriceGem, dataIap.PriceBeforeSalePrice);
        else if (offer == HeroOffer.Locked) (txtUnlock.Text, thenJoinsFor.Text) = (dataIap!.TextUnlock, dataIap.Gem > 0 ? HeroPrice.JoinsFor(dataIap) : "");
    }

    protected override void OnFrame()
    {
        if (dataIap is { Gem: > 0 }) Costs.Show(purchaseCharacter.txtGem, TypeResourcesValue.Soul, dataIap.Gem);
    }

    /// <summary>A language without full stops has spaces between its phrases only, and two of those make a sentence.</summary>
    static string FirstSentence(string text)
    {
        if (text.IndexOfAny(['.', '!', '?', '。']) is >= 0 and var end) return text[..(end + 1)];
        return text.IndexOf(' ', text.IndexOf(' ') + 1) is > 0 and var pause ? text[..pause] : text;
    }

    // ---- a trial ----

    public void OnClickTry()
    {
        if (Leave()) Try();
    }

    static string KeyOf(int heroId) => $"{keyCheckTryHero}{heroId}";

    static bool Leave() => SelectCharacterManager.Instance?.Leave() != false;

    public static void BeginTrial(int heroId)
    {
        PrepareTrial(heroId);
        SceneManager.Instance.LoadScence(NameScene.gameplayHeroTryingMode, true);
    }

    public static void PrepareTrial(int heroId)
    {
        GameManager.Instance.isTryingHero = true;
        DataSceneManager.Instance.isTutorialTryHero = false;
        DataSceneManager.Instance.SaveDataHeroTrying(heroId);
        Preferences.SetInt(KeyOf(heroId), 1);
    }

    void Try()
    {
        BeginTrial(heroId);
        loading?.TurnOnLoading();
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventTryHero, heroId);
    }

    public void OnClickTryPrice()
    {
        if (dataIap is null) return;
        var price = Item.Of(TypeResourcesValue.Skip, dataIap.TryPrice);
        if (!ResourcesUtil.Instance.CheckOrSuggest(price) || !Leave()) return; // A second press pays nothing.
        animEffectTryPrice?.Play();
        ResourcesUtil.Instance.SubResource(price, true);
        this.StartDelayMethod(TryDelay, Try);
    }

    // ---- buying ----

    public void OnClickBuyGem()
    {
        if (dataIap is null) return;
        var price = Item.Soul(dataIap.Gem);
        if (Costs.Check(price)) ResourcesUtil.Instance.BuyItembyIngameMoneySuccess(dataIap, price);
    }

    /// <summary>So much soul took a long time to save.</summary>
    public void AskForGem()
    {
        if (dataIap is null || !Costs.Check(Item.Soul(dataIap.Gem))) return;
        var name = ObjectDataManager.Instance.GetHero(heroId).NameLocalize;
        var question = UtilityGame.Format(Localize.GetLocalizedString("hero_for_soul"), name, dataIap.PriceGem);
        PopupManager.Instance.OpenNotification(question, OnClickBuyGem, true);
    }

    public void OnClickBuyIap()
    {
        if (dataIap is { PriceCsv: > 0, keyIap.Length: > 0 }) IAPManager.Instance.BuyIAP(dataIap);
    }

    public void BuyCompleteHero(int heroId)
    {
        PopupManager.Instance.TellBought(UtilityGame.HeroJoined(heroId), new Item(TypeResources.Hero, heroId, 1), Welcome);
        foreach (var tile in Object.GetAll<ItemCharacter>()) tile.ShowOffer();
        UpdateInfoCharacter();
    }

    /// <summary>The new hero shows off, and one click is left to play it.</summary>
    void Welcome()
    {
        if (ipNamePlayer.IsBlank) OnClickRandomButton();
        welcome?.Play();
        Swing();
    }
}
