namespace Tavro.Events;

/// <summary>The spins of a festival's wheel: each costs more coins than the one before, until the server's day of the month changes.</summary>
public sealed class FestivalSpins(string keyNumberSpin, string keyCheckDay, int firstPrice, int rise)
{
    /// <summary>Of today.</summary>
    public int NumberSpin
    {
        get
        {
            // The menu may stand open over midnight, and its window asks only once.
            if (UtilityGame.haveTimeServer) BeginDay(UtilityGame.TimeServerNow);
            if (!Preferences.HasKey(keyNumberSpin)) Preferences.SetInt(keyNumberSpin, 0);
            return Preferences.GetInt(keyNumberSpin);
        }
        set => Preferences.SetInt(keyNumberSpin, value);
    }

    public int Price => firstPrice + rise * NumberSpin;

    public bool CanPay => ResourcesUtil.Instance.GetResourceEventCoin() >= Price;

    /// <summary>Asks the server for the day; a reply to a screen that is gone is dropped.</summary>
    /// <param name="asker">The wheel's screen.</param>
    /// <param name="heard">Told whether the server has answered.</param>
    public void CheckTime(Component asker, Action<bool> heard) => ServerManager.Instance?.GetTime(reply =>
    {
        if (!asker.Alive()) return;
        var hasTime = UtilityGame.TryConvertStringTime(reply, out var now);
        if (hasTime) BeginDay(now);
        heard(hasTime);
    });

    void BeginDay(DateTime now)
    {
        if (Preferences.GetInt(keyCheckDay) == now.Day) return;
        Preferences.SetInt(keyCheckDay, now.Day);
        NumberSpin = 0;
    }

    /// <summary>Price, count and prize are one save, before the wheel begins to turn.</summary>
    public void Buy(Item? prize) => GameManager.Instance.Together(() =>
    {
        ResourcesUtil.Instance.SubResource(Item.Of(TypeResourcesValue.EventCoin, Price), true);
        NumberSpin++;
        if (prize is not null) ResourcesUtil.Instance.AddResource(prize, true);
    });
}
