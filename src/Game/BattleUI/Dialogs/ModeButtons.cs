namespace Tavro.BattleUI;

/// <summary>What the buttons of a HUD's template can ask of the mode, which is no part of that template.</summary>
public sealed class ModeButtons : Component
{
    static ManagerModeBase Mode => ManagerModeBase.Instance;

    public static void PauseGame() => Mode.PauseGame();

    public static void ResumeGame() => Mode.ResumeGame();

    public static void BackMenu() => Mode.BackMenu();

    public static void OnClickGetLost() => Mode.OnClickGetLost();

    public static void OpenSpin() => Mode.OpenSpin();

    public static void ReplayGame() => Mode.ReplayGame();

    public static void OnClickGift() => Mode.OnClickGift();
}

/// <summary>Tells on a button what it costs to fight again.</summary>
public sealed class ReplayPrice : Component
{
    public static string Text => string.Join("  ", ManagerModeBase.Instance.PriceOfReplay.Where(static part => part.value > 0)
        .Select(static part => $"-{part.value} {UtilityGame.GetSymbolItem(part.id)}"));

    protected override void OnStart() => Get<Label>()!.Text = Text;
}

/// <summary>The offer of the hero who was tried: his prices, on the button that takes it up.</summary>
public sealed class TriedHeroOffer : Component
{
    public Label prices = null!;

    /// <summary>None where nobody is for sale, or for money, too.</summary>
    Item? onlyPrice;

    protected override void OnStart()
    {
        if (ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(ManagerModeBase.Instance.GetPlayer().id) is not { } sale) return;
        var inMoney = HeroPrice.InMoney(sale);
        prices.Text = string.Join("  /  ", new[] { sale.PriceGem, inMoney }.Where(static price => price != ""));
        if (inMoney != "" || sale.Gem <= 0) return;
        onlyPrice = Item.Soul(sale.Gem);
        Costs.Show(prices, onlyPrice);
    }

    /// <summary>Nobody leaves the battlefield for a hero whom he cannot pay yet.</summary>
    public void Buy()
    {
        if (onlyPrice is null || ResourcesUtil.Instance.CheckResource(onlyPrice)) ((ManagerHeroTryingMode)ManagerModeBase.Instance).BuyHero();
        else PopupManager.Instance.OpenNotification($"{Costs.Missing(onlyPrice)}\n{Localize.GetLocalizedString("soul_is_earned")}");
    }
}

/// <summary>The sliders for music and sounds.</summary>
public sealed class VolumeSliders : Component
{
    public Slider soundBGM = null!, soundSE = null!;

    protected override void OnStart()
    {
        var sound = SoundManager.Instance;
        (soundBGM.Value, soundSE.Value) = (sound.GetValueSliderBGM(), sound.GetValueSliderSE());
        soundBGM.OnChange.Add(() => sound.SetSoundBGMUI(soundBGM.Value));
        soundSE.OnChange.Add(() => sound.SetSoundSEUI(soundSE.Value));
    }
}
