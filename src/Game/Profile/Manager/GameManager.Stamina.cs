namespace Tavro.Profile;

/// <summary>Stamina comes back with time, by the device's clock.</summary>
public sealed partial class GameManager
{
    static long Stamina => ResourcesUtil.Instance.GetResourceStamina();

    public bool IsFullStamina => Stamina >= UtilityGame.MAX_STAMINA;

    static int StaminaPeriod => Math.Max(ObjectDataManager.Instance.maxTimeCDStamina.GetSecondTime(), 1);

    int SecondsOfStamina => (int)(UtilityGame.TimeDeviceNow - dataPlayerCreated.timeSaveStamina.DateTime).TotalSeconds;

    /// <summary>More than one point is due, so the machine has slept.</summary>
    public bool IsStaminaOverdue => dataPlayerCreated.timeSaveStamina.HasBeen && SecondsOfStamina / StaminaPeriod > 1;

    /// <summary>Adds the stamina that is due and tells how long the next point takes, in minutes and seconds.</summary>
    public TimeInGame CheckStamina()
    {
        var profile = dataPlayerCreated;
        if (!profile.timeSaveStamina.HasBeen || UtilityGame.IsFromFastClock(profile.timeSaveStamina.DateTime, UtilityGame.TimeDeviceNow)) UpdateStamina(0);
        var (elapsed, period) = (SecondsOfStamina, StaminaPeriod);
        var due = elapsed / period;
        var points = (int)Math.Min(due, UtilityGame.MAX_STAMINA - Stamina);
        if (points > 0) UpdateStamina(points, elapsed % period);
        var wait = period * (due + 1) - elapsed;
        return new TimeInGame(0, 0, 0, 0, wait / 60, wait % 60);
    }

    /// <summary>Counts anew, with the seconds that have passed of the next point's wait, and, below the cap, adds the points.</summary>
    public void UpdateStamina(int points, int passedSeconds = 0)
    {
        dataPlayerCreated.timeSaveStamina.SetTime(UtilityGame.TimeDeviceNow.AddSeconds(-passedSeconds));
        if (!IsFullStamina) ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Stamina, points, true);
    }

    /// <summary>Pays with stamina. From the cap downwards the wait for the next point begins now.</summary>
    public void SubStatmina(int points)
    {
        if (IsFullStamina) dataPlayerCreated.timeSaveStamina.SetTime(UtilityGame.TimeDeviceNow);
        ResourcesUtil.Instance.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Stamina, points, true);
    }

    /// <summary>Stands above what is for sale, and so names first what costs nothing.</summary>
    public string NotEnoughStamina
    {
        get
        {
            var wait = CheckStamina();
            var text = UtilityGame.Text("stamina_next", UtilityGame.StaminaSymbol, $"{wait.Minutes:00}:{wait.Second:00}");
            return WaitsForStaying(TypeResourcesValue.Stamina) is { } gift ? $"{text}\n{gift}"
                : ModeManager.Instance.CanPlayLadder ? $"{text}\n{Localize.GetLocalizedString("stamina_on_ladder")}"
                : text;
        }
    }
}
