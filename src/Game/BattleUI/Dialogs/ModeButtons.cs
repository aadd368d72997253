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

    public static void BuyHero() => ((ManagerHeroTryingMode)Mode).BuyHero();
}

/// <summary>Tells on a button what it costs to begin the stage again.</summary>
public sealed class ReplayPrice : Component
{
    protected override void OnStart()
    {
        if (ManagerModeBase.Instance is ManagerPVEMode { StaminaCost: > 0 and var price }) Get<Label>()!.Text = $"-{price} {UtilityGame.StaminaSymbol}";
        else Object.Active = false;
    }
}

/// <summary>Tells both prices of the hero who was tried; none where nobody is for sale.</summary>
public sealed class TriedHeroPrices : Component
{
    protected override void OnStart()
    {
        var sale = ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(ManagerModeBase.Instance.GetPlayer().id);
        Get<Label>()!.Text = sale is null ? "" : string.Join("  /  ", new[] { sale.PriceGem, HeroPrice.InMoney(sale) }.Where(static price => price != ""));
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
