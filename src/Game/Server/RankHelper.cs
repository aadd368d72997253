namespace Tavro.Server;

/// <summary>The way to the boards on the game's server.</summary>
public static class RankHelper
{
    static readonly WorldSlot<bool> isOff = new();

    /// <summary>While it is off nothing is sent, and every board is empty.</summary>
    public static bool isEnable
    {
        get => !isOff.Value;
        set => isOff.Value = !value;
    }

    /// <summary>What the selected hero is called on the boards.</summary>
    public static string MyName => GameManager.Instance.currentDataPlayer is var hero && hero.namePVP is { Length: > 0 } name ? name : hero.Name;

    /// <summary>Sends a result of the hero being played, if the profile belongs to whoever is signed in.</summary>
    public static void SentRankPointToServer(RankType type, int value, int mapid)
    {
        var manager = GameManager.Instance;
        var profile = manager.dataPlayerCreated;
        if (!profile.isLoggedGoogle || !profile.IsOfSignedInAccount) return;
        SentRankPointToServer(new UserRanking
        {
            tr = (int)type, id = DataPlayer.GetPVPId(), na = MyName, hi = manager.selectedHeroId, lv = manager.HeroLv.Lv, rp = value, mp = mapid,
        });
    }

    public static void SentRankPointToServer(UserRanking result)
    {
        if (isEnable) ServerManager.Instance?.UpdateRanking(Json.Write(result), null);
    }

    /// <summary>A refusal is an empty board; where no answer comes, nobody is told.</summary>
    public static void GetRankData(RankPostData query, Action<RankResultData> callback)
    {
        if (!isEnable) callback(new RankResultData());
        else ServerManager.Instance?.GetRanking((int)query.type, query.limit, query.mapId, reply => callback(reply.IsGood ? Tamed(reply.data) : new()));
    }

    /// <summary>Its rows are whatever other players have sent.</summary>
    static RankResultData Tamed(RankResultData board)
    {
        board.minPoint = Math.Max(board.minPoint, 0);
        foreach (var user in board.users)
            (user.Name, user.Level, user.Point) = (PeerFigures.Name(user.Name), Math.Clamp(user.Level, 0, UtilityGame.MAX_HERO_LEVEL), Math.Max(user.Point, 0));
        return board;
    }
}
