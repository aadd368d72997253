using System.Text.Json.Nodes;
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The sample player in the main menu, with the choice of duels open on the arena.</summary>
sealed class ArenaVisit : IDisposable
{
    /// <param name="level">Of the hero.</param>
    /// <param name="isNamed">The hero has an arena name, which the server knows.</param>
    /// <param name="mayBet">The account is one of those that have bets; new ones do not.</param>
    public ArenaVisit(int level = 40, bool isNamed = true, bool mayBet = false)
    {
        Game = new SampleGame(new SamplePlayer(Level: level));
        Game.World.Run(.5);
        GameManager.Instance.dataAccount.betData.IsEnable = mayBet;
        Numbers.SetArena();
        if (isNamed)
        {
            JoinCheck.TakeName("Marlow");
            Report();
        }
        OpenChoice();
    }

    public SampleGame Game { get; private set; }

    public static DataPlayer Saved => GameManager.Instance.currentDataPlayer;
    public static ControlUIPVPMainMenu Arena => Visit.UI.controlUIPvpMainMenu!;
    public static ControlUIVsPVP Versus => Arena.controlVs;

    public void Play(string script) => Game.Play(script);

    /// <summary>The question for an arena name begins with that of the hero, Marlow.</summary>
    public static string ClearName { get; } = $"expect txtNamePVP \"Marlow\"{string.Concat(Enumerable.Repeat("; press Backspace", 6))}";

    void OpenChoice() => Play("open ArenaMode; click arenaMode");

    public void Knock() => Play("click arenaPage/play; run .5");

    public void Enter() => Play("click arenaPage/play; wait leaderBoard; gone waiting");

    public void Find() => Play("click find; gone findEnemy");

    /// <summary>Tells the server how the hero stands.</summary>
    public void Report()
    {
        ServerManager.Instance!.SendEndBattle(GameManager.Instance.GetEndBattleData(), null, false, Ticket.Make());
        Game.World.Run(.2);
    }

    /// <summary>The hero becomes the best of this week, and the next one begins.</summary>
    public void WinTheWeek()
    {
        Enter();
        (Saved.battleWin, Saved.EloWeek) = (200, 5000);
        GameManager.Instance.SaveDataPlayer();
        Report();
        Restart(TimeSpan.FromDays(7));
    }

    public void Restart(TimeSpan later = default, WebLine line = WebLine.ByHand)
    {
        Game = Game.Restart(later, line);
        Numbers.SetArena();
        Game.World.Run(.5);
        Visit.UI.controllerPanel.CloseToNonePopup();
        if (line == WebLine.Dead) Play("press Escape; gone notice/text");
        OpenChoice();
    }

    /// <summary>The route's true replies, with these fields changed.</summary>
    public static Spoilt Answer(string route, params (string Field, int Value)[] changes) => new(route, text =>
    {
        var reply = JsonNode.Parse(text)!;
        foreach (var (field, value) in changes) reply[field] = value;
        return reply.ToJsonString();
    });

    public void Dispose()
    {
        // A reply that cannot be read is rightly logged.
        var faults = Game.Faults.Where(static fault => !fault.Contains("cannot be read") && !fault.Contains("Cannot load server time")).ToList();
        Game.Dispose();
        Assert.Empty(faults);
    }
}
