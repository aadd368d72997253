/*
 * Loads the ladder's three boards with one request and shows one at a time, with the hero's own
 * line beneath. Enabling the component sends the request, and the reply comes to FillData, which
 * works out the hero's place on each board and then opens the battle point tab. ChangeTab sets
 * currentTab, from which the buttons, the hero's line and the list are drawn. No tab may be chosen
 * before the boards have come, because BoardOf reads them without a check.
 */
namespace Tavro.ArenaUI;

/// <summary>
/// GetPlayerRank goes through every value, and BoardOf and ValueText treat a value they do not name
/// as the battle point change, so a new tab needs a case in both.
/// </summary>
public enum LeaderBoardTab { BattlePointChange, Win, BattlePoint }

/// <summary>The ladder's three boards, with the hero's own place below: as it is listed, or else a guess.</summary>
public sealed class ControlLadderLeaderBoard : Component
{
    /// <summary>
    /// Listed is added to each guess to put it behind 50 places. MostRanksBehind caps the part that
    /// comes from ranks at 30 * 10,000 = 300,000.
    /// </summary>
    const int RowsInView = 7, Listed = 50, MostRanksBehind = 30;

    /// <summary>So many players are taken to stand in each rank.</summary>
    const int PerRank = 10_000;

    public SceneObject waitingObj = null!, objectContent = null!;
    public Label titlePointLeader = null!;
    public Label myRankNumber = null!, myRank = null!, myLevel = null!, myName = null!, myPoint = null!;
    public Sprite myEmblem = null!;
    public ButtonLeaderBoard[] allButtonTab = [];
    public KavrelWrapContentInfo wrapInfo = null!;
    public Colour colorTextSelect, colorTextUnSelect;

    [Live] public DataLeaderBoardTabResult? allGroupDataLadder;
    [Live] public LeaderBoardTab currentTab;

    /// <summary>From 0; a board that neither lists the hero nor allows a guess has none.</summary>
    readonly Dictionary<LeaderBoardTab, long> playerRank = [];

    readonly KavrelWrap<LadderLeaderBoardRow> wrapContent = new();
    /// <summary>
    /// True from the request to its reply, so that reopening the board meanwhile does not ask
    /// twice.
    /// </summary>
    bool isAsking;

    static DataPlayer Hero => GameManager.Instance.currentDataPlayer;

    ControlUILadder Ladder => GetInParents<ControlUILadder>()!;

    DataLeaderBoardTab CurrentData => BoardOf(currentTab);

    DataLeaderBoardTab BoardOf(LeaderBoardTab tab) => tab switch
    {
        LeaderBoardTab.BattlePoint => allGroupDataLadder!.bpl,
        LeaderBoardTab.Win => allGroupDataLadder!.wll,
        _ => allGroupDataLadder!.bpcl,
    };

    internal static string ValueText(LeaderBoardTab tab, int poh, int tw, int poch) =>
        UtilityGame.ConvertKMT(tab switch { LeaderBoardTab.BattlePoint => poh, LeaderBoardTab.Win => tw, _ => poch });

    protected override void OnEnabled()
    {
        if (allGroupDataLadder is not null || isAsking) return;
        (isAsking, waitingObj.Active, objectContent.Active) = (true, true, false);
        ServerManager.Instance!.ModuleLadder.GetLeaderBoardLadder(FillData);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventOpenLeaderBoardLadder, Hero.lastSeasonLadder);
    }

    /// <summary>
    /// A null result leaves allGroupDataLadder null, so the next enabling asks again. The player is
    /// sent back and told of the failure only while the board is still on view.
    /// </summary>
    public void FillData(int code, DataLeaderBoardTabResult? boards)
    {
        if (!this.Alive()) return;
        (isAsking, waitingObj.Active, objectContent.Active, allGroupDataLadder) = (false, false, true, boards);
        if (boards is not null)
        {
            // Places come first, since ChangeTab draws the hero's line from playerRank.
            GetPlayerRank();
            ChangeTabBattlePoint();
        }
        else if (Object.ActiveInTree)
        {
            Ladder.OpenMain();
            JoinCheck.TellOfFailure((ErrorCode)code);
        }
    }

    public void GetPlayerRank()
    {
        playerRank.Clear();
        foreach (var tab in Enum.GetValues<LeaderBoardTab>())
        {
            var board = BoardOf(tab);
            // The list is searched only where there is no guess. A hero with neither gets no
            // entry, which FillPlayerData shows as vacant. A row found here also takes the hero's
            // present arena name.
            if (Estimate(tab, board.dtl, Ladder.DataLadderPlayer!) is { } guess) playerRank[tab] = guess;
            else if (Array.FindIndex(board.dt, static row => row.id == DataPlayer.GetPVPId()) is var place and >= 0)
                (playerRank[tab], board.dt[place].na) = (place, Hero.namePVP);
        }
    }

    /// <summary>The place of somebody who stands behind a board's last row; none for anybody else.</summary>
    public static long? Estimate(LeaderBoardTab tab, LadderDataJsonLadder last, DataLadderOfPlayer own)
    {
        // One place for each point behind: 120 in the last row against the hero's 100 gives 20 +
        // 50 = 70, which PlaceText shows as 71.
        if (tab == LeaderBoardTab.BattlePointChange) return last.poch > own.poch ? (long)last.poch - own.poch + Listed : null;
        if (last.rk <= own.rk) return null;
        var between = Math.Min(last.rk - own.rk, MostRanksBehind) * PerRank;
        // Negative where the hero has more than the last row. The loop then shrinks it until it
        // cannot outweigh between: one rank behind, -20,000 becomes -2, and the result is 10,000 -
        // 2 + 50 = 10,048.
        var behind = (tab == LeaderBoardTab.Win ? (long)last.wi - own.tw : (long)last.poh - own.poh) / PerRank;
        while (behind < -between) behind /= PerRank;
        return between + behind + Listed;
    }

    /// <summary>
    /// Takes a position from 0 and rounds down to thousands: 998 gives "999", 1,499 gives "1K+",
    /// and 9,999 or more gives "10K+".
    /// </summary>
    public static string PlaceText(long position) => (position + 1) switch
    {
        > 10_000 => "10K+",
        < 1000 and var place => $"{place}",
        var place => $"{place / 1000}K+",
    };

    public void ChangeTabBattlePoint() => ChangeTab(LeaderBoardTab.BattlePoint, "battle_point");

    public void ChangeTabBattlePointChange() => ChangeTab(LeaderBoardTab.BattlePointChange, "battle_point_change");

    public void ChangeTabWinBattle() => ChangeTab(LeaderBoardTab.Win, "win");

    void ChangeTab(LeaderBoardTab tab, string title)
    {
        (currentTab, titlePointLeader.Text) = (tab, Localize.GetLocalizedString(title));
        UpdateButton();
        FillPlayerData();
        // An empty board still asks for one place; GetDataByIndex gives null for it, and the row
        // is drawn vacant.
        wrapContent.Show(wrapInfo, LadderRanks.Places(Math.Max(1, CurrentData.dt.Length), RowsInView), UpdateInfo);
        wrapContent.ResetScroll();
    }

    public void UpdateButton()
    {
        foreach (var button in allButtonTab) button.Select(currentTab, colorTextSelect, colorTextUnSelect);
    }

    public void FillPlayerData()
    {
        if (!playerRank.TryGetValue(currentTab, out var position))
        {
            myRankNumber.Text = myRank.Text = myLevel.Text = myName.Text = myPoint.Text = LadderRanks.Vacant;
            myEmblem.Image = null;
            return;
        }
        var own = Ladder.DataLadderPlayer!;
        LadderRanks.Show(own.rk, myRank, myEmblem);
        (myRankNumber.Text, myName.Text, myLevel.Text) = (PlaceText(position), Hero.namePVP, $"{GameManager.Instance.HeroLv.UILevel}");
        myPoint.Text = ValueText(currentTab, own.poh, own.tw, own.poch);
    }

    void UpdateInfo(LadderLeaderBoardRow row, int index) => row.FillData(GetDataByIndex(index), index, currentTab);

    public LadderDataJsonLadder? GetDataByIndex(int index) => CurrentData.dt.ElementAtOrDefault(index);
}

/// <summary>Chooses one of the boards.</summary>
public sealed class ButtonLeaderBoard : Component
{
    public LeaderBoardTab tabType;
    public SceneObject objectSelect = null!, objectUnSelect = null!;
    public Label textLabel = null!;

    public void Select(LeaderBoardTab current, Colour selected, Colour unselected) =>
        (objectSelect.Active, objectUnSelect.Active, textLabel.Ink) = tabType == current ? (true, false, selected) : (false, true, unselected);
}

/// <summary>A place on a board of the ladder.</summary>
public sealed class LadderLeaderBoardRow : Component
{
    public Label rankNumber = null!, rank = null!, nameUser = null!, level = null!, point = null!;
    public Sprite emblem = null!, crown = null!;

    public void FillData(LadderDataJsonLadder? entry, int index, LeaderBoardTab tab)
    {
        // A crown replaces the number. A vacant row has no crown, so its number label stays on for
        // the vacant mark.
        crown.Image = entry is null ? null : TopRankView.Crown(index);
        rankNumber.Enabled = crown.Image is null;
        if (entry is null)
        {
            rankNumber.Text = rank.Text = nameUser.Text = level.Text = point.Text = LadderRanks.Vacant;
            emblem.Image = null;
            return;
        }
        LadderRanks.Show(entry.rk, rank, emblem);
        (rankNumber.Text, nameUser.Text, level.Text) = ($"{index + 1}", entry.na, $"{LevelBase.Displayed(entry.lv)}");
        point.Text = ControlLadderLeaderBoard.ValueText(tab, entry.poh, entry.tw, entry.poch);
    }
}
