namespace Tavro.ArenaUI;

/// <summary>The three who lasted longest, over a running survival battle. The hero climbs past each of them as the time goes by.</summary>
public sealed class RankingSurvivalIn : Component
{
    const float AlphaBeforeSouls = .35f;

    public SceneObject panelRank = null!;

    /// <summary>From the first place down; each has a clip with which it enters.</summary>
    public TopRankView[] viewTopSurvival = [];

    public SpriteImage rowOfOther = null!, rowOfOwn = null!;

    /// <summary>The board in the order of its places, with the hero on it or just below; null until it has come.</summary>
    [Live] public RankResultData? listData;

    /// <summary>The hero's place, from 0.</summary>
    [Live] public int currentRank;

    static bool IsSignedIn => GameManager.Instance is { isTryingHero: false, dataPlayerCreated.isLoggedGoogle: true };

    RankMapData Own => listData!.users[currentRank];

    public int NextRankPoint => currentRank > 0 ? listData!.users[currentRank - 1].Point : int.MaxValue;

    protected override void OnStart() => GetRankSurvival();

    public void GetRankSurvival()
    {
        panelRank.Active = false;
        if (!IsSignedIn) return;
        ServerManager.Instance?.GetTime(time =>
        {
            if (time != "" && this.Alive())
                RankHelper.GetRankData(new RankPostData { type = RankType.Survival, limit = viewTopSurvival.Length }, FillTopUserData);
        });
    }

    public void FillTopUserData(RankResultData board)
    {
        if (!this.Alive()) return;
        var (id, users) = (DataPlayer.GetPVPId(), board.users.OrderBy(static user => user.Rank).Take(viewTopSurvival.Length).ToList());
        if (!users.Exists(user => user.UserId == id)) users.Add(new RankMapData { UserId = id, Level = GameManager.Instance.HeroLv.Lv });
        (listData, board.users, currentRank) = (board, users, users.FindIndex(user => user.UserId == id));
        (Own.Name, panelRank.Active) = (RankHelper.MyName, true);
        ShowBoard();
        foreach (var row in viewTopSurvival.Take(users.Count)) Enter(row);
    }

    protected override void OnFrame()
    {
        if (listData is not { users: var users }) return;
        panelRank.Get<Widget>()!.Alpha = SoulInGame.IsAnyAfloat ? AlphaBeforeSouls : 1;
        var time = ManagerModeBase.Instance.TotalTimePlay;
        if (Own.Point < time)
        {
            (Own.Point, Own.Level) = (time, GameManager.Instance.HeroLv.Lv);
            if (currentRank < viewTopSurvival.Length) viewTopSurvival[currentRank].ShowTime(Own);
        }
        if (NextRankPoint >= time) return;
        users.Reverse(--currentRank, 2);
        ShowBoard();
        Enter(viewTopSurvival[currentRank]);
    }

    void ShowBoard()
    {
        foreach (var (place, row) in viewTopSurvival.Index())
        {
            row.Object.Active = place < listData!.users.Count;
            if (!row.Object.Active) continue;
            row.Get<Sprite>()!.Image = place == currentRank ? rowOfOwn : rowOfOther;
            row.ShowTime(listData.users[place]);
        }
    }

    static void Enter(TopRankView row) => row.Get<ClipPlayer>()!.Replay();

    /// <summary>Tells the server of a run, unless the board is known to have no place for it.</summary>
    public static void SentTimeSurvivalServer(int time)
    {
        var board = (ControlUIModeBase.controls as ControlUISurvival)?.rankingSurvival.listData;
        if (IsSignedIn && (board is null || time > board.minPoint)) RankHelper.SentRankPointToServer(RankType.Survival, time, 0);
    }
}
