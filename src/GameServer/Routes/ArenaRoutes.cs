/*
 * Adds the arena's routes, whose handlers share one random source, one week's board and one
 * matchmaker. Handlers that must turn away banned players take the id from IdOf, while the
 * leaderboard and the plain name check read their fields directly. Report is where results come
 * in: it checks the sender, stores the hero with its current numbers, and passes a result to the
 * board only if a fight's ticket came along.
 */
using System.Globalization;

namespace Tavro.GameServer;

/// <summary>Names, opponents, results and the week's board. The game reckons ratings itself; the server keeps and orders them.</summary>
static class ArenaRoutes
{
    public const int LongestFighter = 4096;

    const int HighestRating = 10_000_000;

    public static Refusal NoFighter => Refusal.Of("The field 'dt' is no packed fighter.");

    public static void Add(Router router, StoredHeroes heroes, Timetable times, KeeperSettings settings, Bans bans)
    {
        var dice = new Random(router.Now.ToUnixTimeSeconds().GetHashCode());
        var board = new WeekBoard(router.Data, times);
        var matchmaker = new Matchmaker(router.Data, times, board, dice);

        router.Get(Config.RouterGetNameRandom, _ => new NameData { na = Regulars.DrawName(dice) });
        // The empty id stands for no hero, so the name is checked without regard to who asks.
        router.Post(Config.RouterCheckName, call => Named(call, ""));
        router.Post(Config.RouterCheckRequireChangeName, call => Named(call, IdOf(call)));
        router.Post(Config.RouterIsValidPVP, call =>
        {
            // A game signs its id, so that whoever has other passwords hears of it at the door.
            if (call.Header(HeaderRequest.DataField) != "") router.Door.CheckSignature(call, call.Text("id"));
            return SettingRoutes.IsTooOld(settings, call) ? throw new Refusal(ErrorCode.Version_Old) : Named(call, IdOf(call));
        });
        router.Post(Config.RouterMatching, call =>
            matchmaker.Find(IdOf(call)) ?? new FindMatchingData { er = (int)ErrorCode.None_Enemy, na = Regulars.DrawName(dice) });
        router.Post(Config.RouterPvp, Report);
        router.Post(Config.RouterLeaderboard, call => board.Show(call.Text("id")));
        router.Post(Config.RouterLastRank, call =>
        {
            // This route asks for no password, so an unknown id passes without being claimed; a
            // known one still needs its secret.
            router.Door.CheckOwner(call, call.Text("id"), mayClaim: false);
            return board.Collect(IdOf(call));
        });

        string IdOf(Call call)
        {
            bans.Check(call.Text("id"));
            return call.Text("id");
        }

        Error Named(Call call, string id)
        {
            heroes.CheckName(call.Text("na"), id);
            return new Error();
        }

        Error Report(Call call)
        {
            var id = IdOf(call);
            // Has to come before CheckOwner, which gives an unclaimed id to the first secret sent
            // with it.
            router.Door.CheckPassword(call);
            router.Door.CheckOwner(call, id);
            // NaN parses as a float but fails both comparisons, so it is refused too.
            if (!float.TryParse(call.Text("wr"), CultureInfo.InvariantCulture, out var share) || share is not (>= 0 and <= 1))
                throw Refusal.Of("The field 'wr' should be a share from 0 to 1.");
            heroes.Keep(id, call.Text("na"), DataPlayerInGamePlay.Unpack(call.Text("dt", LongestFighter)) ?? throw NoFighter);
            var fights = call.Number("bc");
            // An update changes nothing where the row is missing, so the hero is kept first.
            router.Data.Run("update heroes set rating = ?2, fights = ?3, share = ?4 where id = ?1", id, call.Number("lel", 0, HighestRating), fights, share);
            // Without a ticket it only tells a new name, maybe before the fights that the numbers come from.
            if (call.FightTicket is not "" and var ticket)
                board.Keep(id, new WeekResult(call.Number("wel", 0, HighestRating), fights, share), times.Past(call.Has("ti") ? call.Text("ti") : ""),
                    call.Has("ss") && call.Number("ss") is > 0 and var week ? week : null,
                    ticket, call.Has("ch") ? call.Number("ch", -GameTables.RatingLost, GameTables.RatingWon) : 0);
            return new Error();
        }
    }
}
