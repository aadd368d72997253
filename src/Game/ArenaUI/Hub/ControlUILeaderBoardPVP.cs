namespace Tavro.ArenaUI;

/// <summary>A place on the podium: where its hero stands, and who that is.</summary>
public sealed class Top3
{
    public HeroStand characterParent = null!;

    /// <summary>Null where the server's record is damaged.</summary>
    [Live] public DataPlayerInGamePlay? slotData;
}

/// <summary>The best seven of the week, the first three on a podium, and the own hero's row below them.</summary>
public sealed class ControlUILeaderBoardPVP : Component
{
    public List<ControlUIItemLeaderboardPVP> listItemLeaderboardPVP = [];
    public List<Top3> top3User = [];

    /// <summary>It has had a board to show.</summary>
    [Live] public bool isInited;

    BaseUserLeaderBoard[] topBaseUser = [];
    int ownRank = -1;

    public void UpdateDataTopUsers(LeaderBoardData data)
    {
        var (podium, rows) = (data.t3, data.l7);
        foreach (var (place, packed) in top3User.Zip([podium.t0, podium.t1, podium.t2])) place.slotData = PeerRecord.Read(packed);
        (topBaseUser, ownRank, isInited) = ([rows.l0, rows.l1, rows.l2, rows.l3, rows.l4, rows.l5, rows.l6], data.rk, true);
        if (ownRank is >= 0 and < int.MaxValue) GameCounter.Instance.TrySaveBestPVPRank(ownRank + 1);
    }

    public void UpdateUITopUser()
    {
        foreach (var place in top3User)
        {
            place.characterParent.Object.Active = place.slotData is not null;
            if (place.slotData is { } hero) place.characterParent.Show(hero);
        }
        foreach (var (place, row) in topBaseUser.Index())
            listItemLeaderboardPVP[place].UpdateUIInfo(row.id, place, row.rk, PeerFigures.Name(row.na), PeerFigures.ShownLevel(row.lv),
                PeerFigures.Count(row.el), PeerFigures.Count(row.bc), PeerFigures.Share(row.wr));
        ShowOwnRow();
    }

    /// <summary>From the hero's own record, which may be newer than the board.</summary>
    public void ShowOwnRow()
    {
        var (hero, last) = (GameManager.Instance.currentDataPlayer, listItemLeaderboardPVP.Count - 1);
        listItemLeaderboardPVP[last].UpdateUIInfo("", last, ownRank, hero.namePVP, LevelBase.Displayed(hero.Level), hero.EloWeek, hero.BattleCount,
            hero.WinRating);
    }
}

/// <summary>A row of the week's board, or a step of its podium.</summary>
public sealed class ControlUIItemLeaderboardPVP : Component
{
    const int Podium = 3, LastRankShown = 10000;

    public Label lbRank = null!, lbName = null!, lbLevel = null!, lbElo = null!, lbTotalBattle = null!, lbWinRating = null!;

    /// <summary>The account: an arena id without the hero's slot.</summary>
    [Live] public string idUser = "";

    /// <param name="id">The row's place in the view.</param>
    /// <param name="rank">From 0; below that, none.</param>
    public void UpdateUIInfo(string userId, int id, int rank, string name, int level, int elo, int totalBattle, float winRating)
    {
        if (userId != "") idUser = userId[..^1];
        lbRank.Text = rank < 0 ? "" : rank > LastRankShown ? $"{LastRankShown}+" : $"{rank + 1}";
        (lbName.Text, lbLevel.Text) = (name, id < Podium ? UtilityGame.Text("label_and_value", Localize.GetLocalizedString("level"), level) : $"{level}");
        (lbElo.Text, lbTotalBattle.Text, lbWinRating.Text) = ($"{elo}", $"{totalBattle}", BattleTexts.Wins(winRating, totalBattle));
    }

    /// <summary>A tester may take over the saves of whoever stands in this row.</summary>
    public void OnClickSetIdTest()
    {
        if (idUser != "") SaveCloudManager.OfferRestoreOf(lbName.Text, idUser);
    }

    protected override void OnEnabled()
    {
        // For anybody else the rows are no buttons.
        if (GameManager.Instance.isTest) lbName.Object.GetOrAdd<Button>().OnClick.Set(OnClickSetIdTest);
    }
}
