namespace Tavro.Server;

/// <summary>The season's group, which each hero keeps for ten minutes.</summary>
public sealed partial class ServerModuleLadder
{
    public const int TIME_CACHE_GROUP = 600;

    const int MostMembers = 100, MostTurns = 9999, MostWins = 9999, MostLosses = 2;

    static string GroupKey => UtilityGame.KeyGroupLadder + GameManager.Instance.selectedSlotId;

    /// <summary>The selected hero's group as it was last heard of, without its bots.</summary>
    public static AllDataGroupMem? StoredGroup() => ReadGroup(Preferences.GetString(GroupKey));

    /// <summary>Tells the group with its bots, those who are still to be beaten first; at once while the stored one is fresh.</summary>
    public void GetGroupData(string id, int currentSession, Action<ErrorCode, AllDataGroupMem?> callback)
    {
        // The reply belongs to the hero who has asked, whoever is selected by then.
        var manager = GameManager.Instance;
        var (slot, hero, fighter, key) = (manager.selectedSlotId, manager.currentDataPlayer, manager.GetDataPlayerInGamePlay(), GroupKey);
        var stamp = UtilityGame.KeyTimeGetGroupDataLadder + slot;
        ForgetOtherServers();
        if (IsFresh(stamp, TIME_CACHE_GROUP) && StoredGroup() is { } fresh)
        {
            Tell(fresh);
            return;
        }
        Client.Ask<DataLadderResult>(new ServerRequest(Host, Config.RouterGetGroupLadder, ("id", id)) { IsOwners = true }, reply =>
        {
            if (!manager.dataPlayerCreated.listPlayerCreated.Exists(entry => entry.dataPlayer == hero)) callback(ErrorCode.Disconnect, null);
            else if (reply.IsGood && ReadGroup(reply.dt) is { } group)
            {
                hero.numTurnBattleLadder = Math.Clamp(reply.tr, 0, MostTurns);
                Store(key, reply.dt, stamp);
                if (hero == manager.currentDataPlayer) manager.SaveDataPlayer();
                else manager.SaveDataToLocalAllSlot();
                Tell(group);
            }
            else if (reply.er == (int)ErrorCode.Maintain && ReadGroup(Preferences.GetString(key)) is { } stored) Tell(stored);
            else callback(reply.IsGood ? ErrorCode.Disconnect : (ErrorCode)reply.er, null);
        }, _ => callback(ErrorCode.Disconnect, null));

        void Tell(AllDataGroupMem group) => callback(ErrorCode.Success, SortAllGroupData(AddBotData(group, currentSession, slot, fighter)));
    }

    static AllDataGroupMem? ReadGroup(string packed)
    {
        if (Unpack<AllDataGroupMem>(packed) is not { } group) return null;
        (group.ldtu, group.lbid) = (Tamed(group.ldtu), [.. group.lbid.OfType<string>().Take(MostMembers)]);
        (group.pdt.rk, group.pdt.wi) = (Tier(group.pdt.rk), Math.Clamp(group.pdt.wi, 0, MostWins));
        return group;
    }

    static List<DataUser> Tamed(List<DataUser> members)
    {
        members = [.. members.OfType<DataUser>().Take(MostMembers)];
        foreach (var member in members)
        {
            var standing = member.dtl;
            PeerRecord.Tame(member.dt);
            (standing.rk, standing.wi, standing.wa) = (Tier(standing.rk), Math.Clamp(standing.wi, 0, MostWins), Math.Clamp(standing.wa, 0, MostLosses));
        }
        return members;
    }

    /// <summary>Puts the beaten members behind the others.</summary>
    public static AllDataGroupMem SortAllGroupData(AllDataGroupMem group)
    {
        var (members, beaten) = (group.ldtu, group.ldid.ToHashSet());
        for (var i = 0; i < members.Count; i++)
            for (var j = 0; j < i; j++)
                if (!beaten.Contains(members[i].dtl.id) && beaten.Contains(members[j].dtl.id))
                    (members[i], members[j]) = (members[j], members[i]);
        return group;
    }

    /// <summary>Ends the selected hero's fight, and tells the server.</summary>
    /// <param name="beatenId">Empty after a loss.</param>
    public void ReportFight(string beatenId, Action<int>? callback = null)
    {
        FightReports.EndOnLadder(beatenId);
        Client.Fights.Tell(callback);
    }

    /// <summary>A fight counts in the stored group, and a win for the ladder's event, once the server has taken it.</summary>
    /// <param name="beatenId">Empty after a loss.</param>
    internal static void NoteFight(int slot, string beatenId)
    {
        var (key, isWin) = (UtilityGame.KeyGroupLadder + slot, beatenId != "");
        if (ReadGroup(Preferences.GetString(key)) is { } group)
        {
            group.pdt.wa = isWin ? 0 : Math.Min(group.pdt.wa + 1, MostLosses);
            if (isWin && !group.ldid.Contains(beatenId))
            {
                group.ldid.Add(beatenId);
                group.pdt.wi++;
                group.pdt.tw++;
            }
            Preferences.SetString(key, StringCompressor.CompressString(Json.Write(group)));
        }
        if (!isWin) return;
        GameManager.Instance.dataAccount.dataEventLadder.AddWin();
        GameManager.Instance.SaveDataToLocal();
    }

    /// <summary>A group goes with the server that it came from.</summary>
    static void ForgetOtherServers()
    {
        var (key, server) = (UtilityGame.KeyServerOfLadder + GameManager.Instance.selectedSlotId, Config.Instance.PvpServer);
        if (Preferences.GetString(key) == server) return;
        Preferences.SetString(key, server);
        Preferences.DeleteKey(GroupKey);
        ForgetSeason();
    }

    /// <summary>A new season has begun: the next group comes from the server, and gets new bots.</summary>
    public static void ForgetSeason()
    {
        Preferences.DeleteKey(UtilityGame.KeyTimeGetGroupDataLadder + GameManager.Instance.selectedSlotId);
        Preferences.DeleteKey(UtilityGame.KeySaveBotLadderData + GameManager.Instance.selectedSlotId);
    }
}
