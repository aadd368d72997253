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

/// <summary>The offer of the hero who was tried: what the store asks for him, on the button that leads there.</summary>
public sealed class TriedHeroOffer : Component
{
    public Label price = null!;

    protected override void OnStart()
    {
        if (ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(ManagerModeBase.Instance.GetPlayer().id) is { } sale)
            price.Text = sale.PriceDola;
    }

    public void Buy() => ((ManagerHeroTryingMode)ManagerModeBase.Instance).BuyHero();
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
