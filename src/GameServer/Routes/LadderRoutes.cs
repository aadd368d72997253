/*
 * Registers the ladder's requests: a game uploads its fighter, enters a group, reports its fights
 * and asks for its prize and the boards. The handlers share one LadderSeasons, which holds the
 * seats, and the door and the bans decide who may act for an id. Asking for the group or the prize
 * enters the player; uploading and reporting only look for a seat that is there.
 */
namespace Tavro.GameServer;

/// <summary>Fighters, groups, results and prizes of the ladder's seasons.</summary>
static class LadderRoutes
{
    public static void Add(Router router, StoredHeroes heroes, Timetable times, Bans bans)
    {
        var door = router.Door;
        var ladder = new LadderSeasons(router.Data, times);

        router.Post(Config.RouterUpdatePlayerData, Upload);
        router.Post(Config.RouterUpdateWinLose, Report);
        router.Post(Config.RouterGetGroupLadder, call =>
        {
            var id = OwnId(call);
            var seat = ladder.Enter(id);
            return new DataLadderResult { dt = Pack(ladder.GroupOf(id, seat)), tr = seat.FreeTurns(ladder.Day) };
        });
        // It is told all through the season, so that a lost reply loses nothing; the game notes that it has paid.
        router.Post(Config.RouterGetRewardLadder, call => ladder.Enter(OwnId(call)).Reward is { } reward
            ? new DataResult { dt = Json.Write(reward) }
            // A refusal would undo the entering.
            : new DataResult { er = (int)ErrorCode.Normal_Error });
        router.Post(Config.RouterGetLeaderBoardLadder, call =>
        {
            door.CheckPassword(call);
            return new DataResult { dt = Pack(ladder.Boards()) };
        });
        router.Get(Config.RouterGetAllRewardLadder, _ =>
            new AllRewardLadder { dt = [.. GameTables.RankPrizes.Select(static (points, rank) => new RewardLadder { id = rank, lp = points })] });
        // Tries the id as sent, then with "b" before it. A seat of the running season without a
        // reward counts as not found.
        router.Post(Config.RouterCheckOnLadderBefore, call =>
            (ladder.Find(call.Text("id")) ?? ladder.Find("b" + call.Text("id"))) is { } seat && (seat.Reward is not null || seat.Season < times.Season.Number)
                ? new Error()
                : throw new Refusal(ErrorCode.Server_User_Not_Exist));

        string OwnId(Call call)
        {
            door.CheckOwner(call, call.Text("id"), mayClaim: false);
            bans.Check(call.Text("id"));
            return call.Text("id");
        }

        Error Upload(Call call)
        {
            door.CheckPassword(call);
            var fighter = DataPlayerInGamePlay.Unpack(call.Text("dt", ArenaRoutes.LongestFighter)) ?? throw ArenaRoutes.NoFighter;
            var id = fighter.id;
            door.CheckOwner(call, id);
            bans.Check(id);
            // Keep goes first, because the update beneath it changes nothing while the hero has no
            // row. A power of 0 or less is stored as 1.
            heroes.Keep(id, fighter.n, fighter);
            router.Data.Run("update heroes set power = ?2 where id = ?1", id, Math.Max(1, fighter.po));
            if (ladder.Find(id) is { } seat) ladder.Keep(id, seat);
            return new Error();
        }

        Error Report(Call call)
        {
            door.CheckPassword(call);
            // The signature covers the text as it was sent, so it is checked before that text is
            // read as a record.
            door.CheckSignature(call, call.Text("dt"));
            var fight = call.Record<WinLoseUpdate>("dt", 256);
            door.CheckOwner(call, fight.id);
            bans.Check(fight.id);
            var seat = ladder.Find(fight.id) ?? throw new Refusal(ErrorCode.Server_User_Not_Exist);
            // The game reads this status as the season's end. What comes late counts, until the season is settled.
            if (seat.Season < times.SeasonAt(times.Past(fight.ti)).Number) throw new Refusal(ErrorCode.Maintain);
            // A ticket that the seat does not take is answered as a success, but the fight is not
            // counted. A report without a ticket skips this test.
            if (call.FightTicket is not "" and var ticket && !seat.Hears(ticket)) return new Error();
            // An empty opponent passes; any other must be a member or a bot of this seat's group.
            if (fight.did != "" && !seat.Members.Concat(seat.BotIds).Contains(fight.did)) throw new Refusal(ErrorCode.Server_User_Not_Exist);
            seat.Fought(ladder.Day, fight.did);
            ladder.Keep(fight.id, seat);
            return new Error();
        }
    }

    static string Pack(object record) => StringCompressor.CompressString(Json.Write(record));
}
