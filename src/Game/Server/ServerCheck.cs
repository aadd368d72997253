namespace Tavro.Server;

/// <summary>What depends on luck is only done while the game's server can be reached.</summary>
public static class ServerCheck
{
    /// <summary>Asks for the time behind the waiting panel. Without a reply the player is told so; a reply to a screen that is gone is dropped.</summary>
    public static void Then(Component asker, Action<DateTime> goOn)
    {
        var popups = PopupManager.Instance;
        popups.OpenWaiting(UtilityGame.Waiting);
        if (ServerManager.Instance is { } server) server.GetTime(Hear);
        else Hear("");

        void Hear(string reply)
        {
            popups.CloseWaitingAtOnce();
            if (!asker.Alive() || !asker.Object.ActiveInTree) return;
            if (UtilityGame.TryConvertStringTime(reply, out var time)) goOn(time);
            else popups.OpenNotification(Localize.GetLocalizedString("internet_required"), null, true);
        }
    }
}
