/*
 * Seats two accounts in turn on one server and checks that each meets the other's hero and that
 * both stand on one board. Arrive seats a player, types the hero's name and returns its Looks, a
 * line made of the hero's record. Win compares such a line with the opponent that the fight has
 * loaded, then declares the win without fighting it out. A hero must have arrived before the other
 * player looks for an opponent.
 */
namespace Tavro.Tests;

/// <summary>Two players, each with a data folder and an account of their own, on one server.</summary>
public sealed class SharedServerTests : IDisposable
{
    const string ToArena = "click pvp; click arenaMode; click arenaPage/play", ToLadder = "click pvp; click ladderPage/play";

    readonly Household street = new();

    public SharedServerTests() => street.LetInNeighbours();

    public void Dispose() => street.Dispose();

    void Play(string script) => street.Game.Play("patience 200;" + script);

    /// <summary>What the player's own game says of the hero.</summary>
    string Arrive(string name, int level, string way, string window)
    {
        street.SitAt(name, level);
        Play($"{way}; {ArenaVisit.ClearName}; type {name}; press Enter; wait {window}; gone waiting");
        return Looks(GameManager.Instance.GetDataPlayerInGamePlay());
    }

    /// <summary>
    /// Joins the record's fields into one string, so a single comparison shows whether any of them
    /// changed on the way through the server.
    /// </summary>
    static string Looks(DataPlayerInGamePlay hero) => $"{hero.n} {hero.h} {hero.l} {hero.w} {hero.a} {hero.r} {hero.v} {string.Join(',', hero.sl)}";

    void Win(string button, string opponent)
    {
        Play($"click {button}; wait gameplayPVPMode; wait Enemy; run 4");
        var mode = (ManagerPVPMode)ManagerModeBase.Instance;
        Assert.Equal(opponent, Looks(mode.dataEnemy));
        mode.GameOver(true);
    }

    [Fact]
    public void They_fight_each_others_heroes_in_the_arena_and_stand_on_one_board()
    {
        // Boris arrives last and so fights first, against Anna, who has left her seat. Then Anna
        // sits down again and meets him.
        var anna = Arrive("Anna", 40, ToArena, "own/lbName");
        var boris = Arrive("Boris", 43, ToArena, "own/lbName");
        Duel("Anna Lv: 40", anna);
        street.SitAt("Anna");
        Play($"{ToArena}; wait own/lbName; gone waiting");
        Duel("Boris Lv: 43", boris);
        // Anna's rating was set to 5000 before her duel and the win adds 20, hence 5020.
        Play("""expect first/lbName "Boris"; expect second/lbName "Anna"; expect second/lbElo "5020"; expect own/lbRank "2" """);

        void Duel(string card, string opponent)
        {
            // Above all regulars, since the board lists only seven.
            GameManager.Instance.currentDataPlayer.EloWeek = 5000;
            Play($"click find; gone findEnemy; expect enemyItem/lbName \"{card}\"");
            Win("fight", opponent);
            // The game keeps the board for half a minute.
            Play("run 30; click controlWinLosePVP/next; wait own/lbName; gone waiting");
        }
    }

    [Fact]
    public void They_fight_each_others_heroes_on_the_ladder_and_stand_on_one_board()
    {
        var anna = Arrive("Anna", 20, ToLadder, "Ladder/frame");
        var boris = Arrive("Boris", 24, ToLadder, "Ladder/frame");
        Beat("Anna", anna);
        // .01 of a day is a little over 14 minutes.
        street.SitAt("Anna", daysLater: .01);
        Play($"{ToLadder}; wait Ladder/frame; gone waiting");
        Beat("Boris", boris);
        Play("""click leaderBoard; expect objectContent/myName "Anna"; click byWins; expect myPoint "1" """);
        var board = Visit.UI.controlUiLadder!.Object.GetInChildren<ControlLadderLeaderBoard>()!.allGroupDataLadder!.wll.dt;
        // Other rows are left out and the pairs are sorted, so their places on the board do not
        // matter here.
        Assert.Equal([("Anna", 1), ("Boris", 1)], board.Where(static row => row.na is "Anna" or "Boris").Select(static row => (row.na, row.tw)).Order());

        void Beat(string name, string opponent)
        {
            Play($"expect nameOther \"{name}\"");
            Win("fightButton", opponent);
            Play("""wait valueLadderPoint; click buttonNext; expect myWinBattle "1" """);
        }
    }
}
