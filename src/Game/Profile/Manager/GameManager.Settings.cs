/*
 * Frame rate and on/off switches are read from and written to the preferences at each access, with
 * no field here holding a copy. Setting one marks no record as unsaved, so it does not by itself
 * make Write call Preferences.Save.
 */
namespace Tavro.Profile;

/// <summary>Settings that the preferences keep by themselves.</summary>
public sealed partial class GameManager
{
    /// <summary>Frames per second.</summary>
    public int Quality
    {
        get => Preferences.GetInt("QUALITY", 60);
        set => Preferences.SetInt("QUALITY", value);
    }

    public bool IsEnableAutoButton
    {
        get => IsOn(UtilityGame.IsEnableAutoButton);
        set => Switch(UtilityGame.IsEnableAutoButton, value);
    }

    public bool IsEnableNotiFullStamina
    {
        get => IsOn(UtilityGame.IsEnableNotiFullStamina);
        set => Switch(UtilityGame.IsEnableNotiFullStamina, value);
    }

    public bool IsEnableNotiHaveLimitedOffer
    {
        get => IsOn(UtilityGame.IsEnableNotiHaveLimitedOffer);
        set => Switch(UtilityGame.IsEnableNotiHaveLimitedOffer, value);
    }

    public bool IsEnableNotiBeforeEndLimitedOffer
    {
        get => IsOn(UtilityGame.IsEnableNotiBeforeEndLimitedOffer);
        set => Switch(UtilityGame.IsEnableNotiBeforeEndLimitedOffer, value);
    }

    /// <summary>
    /// TRUE is also the fallback, so a switch that was never stored counts as on; any stored number
    /// other than TRUE reads as off.
    /// </summary>
    static bool IsOn(string key) => Preferences.GetInt(key, UtilityGame.TRUE) == UtilityGame.TRUE;

    static void Switch(string key, bool on) => Preferences.SetInt(key, on ? UtilityGame.TRUE : UtilityGame.FALSE);
}
