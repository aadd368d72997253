/*
 * Puts a question before the requests with lasting effects, handing each action to
 * DeveloperDesk.Ask to be run on a yes. Only the version request can go ahead unasked.
 */
using static Tavro.Developer.DeveloperDesk;

namespace Tavro.Developer;

/// <summary>What no other button takes back is asked about first.</summary>
public sealed partial class TestServer
{
    public void AskToReset() => Ask("Erase all heroes, seats and boards on the server? Accounts, backups and bans stay.", SendResetDB);

    public void AskToTurnWeek() => Ask("End the arena's week now, for all players, and let its prizes be collected?", TurnWeek);

    public void AskToFillArena() => Ask("Made-up players will compete for the week's prizes until the server is reset. Send them?", PushUserData);

    public void AskToFillLadder() => Ask("Made-up players will stand in the ladder's groups until the server is reset. Send them?", TestSever);

    public void AskToSetVersions()
    {
        var own = UtilityGame.GetVersion();
        // A comparison with null is false, so an unreadable version raises no question and goes on
        // to SendUpdateVersion, which reports it.
        if (platform == 0 && NumberOf(forceVersion) > NumberOf(own))
            Ask($"This game is {own}: from its next start it would be shut out, and this console with it. Go on?", SendUpdateVersion);
        else SendUpdateVersion();
    }
}
