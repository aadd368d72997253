namespace Tavro.Server;

/// <summary>The way to the boards on the game's server.</summary>
public static class RankHelper
{
    /// <summary>Sends a result of the hero being played, if the profile belongs to whoever is signed in.</summary>
    public static void SentRankPointToServer(RankType type, int value, int mapid)
    {
        var manager = GameManager.Instance;
        var (profile, hero) = (manager.dataPlayerCreated, manager.currentDataPlayer);
        if (!profile.isLoggedGoogle || !profile.IsOfSignedInAccount) return;
        var result = new UserRanking
        {
            tr = (int)type, id = DataPlayer.GetPVPId(), na = hero.namePVP is { Length: > 0 } name ? name : hero.Name,
            hi = manager.selectedHeroId, lv = manager.HeroLv.Lv, rp = value, mp = mapid,
        };
        ServerManager.Instance?.UpdateRanking(Json.Write(result), null);
    }

    /// <summary>A refusal is an empty board; where no answer comes, nobody is told.</summary>
    public static void GetRankData(RankPostData query, Action<RankResultData> callback) =>
        ServerManager.Instance?.GetRanking((int)query.type, query.limit, query.mapId, reply => callback(reply.IsGood ? reply.data : new RankResultData()));
}
