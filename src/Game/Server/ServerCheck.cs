namespace Tavro.Server;

/// <summary>What depends on luck is only done while the game's server can be reached.</summary>
public static class ServerCheck
{
    /// <summary>Another request's reply can lift the waiting panel. Whatever a screen is pressed for before its own reply was pressed once.</summary>
    static readonly WorldSlot<HashSet<Component>> asking = new(static () => []);

    /// <summary>Asks for the time behind the waiting panel. Without a reply the player is told so; a reply to a screen that is gone is dropped.</summary>
    public static void Then(Component asker, Action<DateTime> goOn)
    {
        var popups = PopupManager.Instance;
        popups.OpenWaiting(UtilityGame.Waiting);
        if (!asking.Value.Add(asker)) return;
        if (ServerManager.Instance is { } server) server.GetTime(Hear);
        else Hear("");

        void Hear(string reply)
        {
            asking.Value.Remove(asker);
            popups.CloseWaitingAtOnce();
            if (!asker.Alive() || !asker.Object.ActiveInTree) return;
            if (UtilityGame.TryConvertStringTime(reply, out var time)) goOn(time);
            else popups.OpenNotification(Localize.GetLocalizedString("internet_required"), null, true);
        }
    }
}
