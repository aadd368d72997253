/*
 * Fills the ladder window's main view and starts fights from it. ShowGroup runs once the group has
 * come: it fills the list, selects the first row, then shows the player's own standing, turns and
 * progress. SelectRowDashboard also serves later clicks on rows and keeps the choice in
 * dataCurrent, which FightClick hands to ManagerLadderMode.Begin. Fighting and buying turns both
 * need cooldownTimeEnd above 0, which the season's countdown maintains.
 */
namespace Tavro.ArenaUI;

/// <summary>The view that the window opens on: the own standing, the chosen member, the turns and the fight.</summary>
public sealed partial class ControlUILadder
{
    const int WinsToStay = 10, WinsToRise = 40, WinsOfBar = 50;
    const int PriceOfTurn = 50, MostTurnsAtOnce = 9999;

    public ControlShowInfoGroup groupInfo = null!;
    public Label myRank = null!, myName = null!, myLevel = null!, myBattlePoint = null!, myWinBattle = null!, myLosed = null!, turnLeft = null!;
    public Sprite myEmblem = null!, progressRankup = null!, rankBelow = null!, rankAbove = null!;
    public Colour progressColorRankDown, progressColorRankIdle, progressColorRankUp;

    /// <summary>What the first stretch of the bar means to all but the lowest rank.</summary>
    public SceneObject falls = null!, fallMark = null!;

    /// <summary>What the second means to them. The lowest has nothing to lose, and reads what the next wins bring: the next rank is far.</summary>
    public Label stays = null!, rises = null!;

    /// <summary>All that tells of the chosen member.</summary>
    public SceneObject opponent = null!;

    public Label nameOther = null!, battlePoint = null!, rank = null!;
    public Sprite emblemOther = null!;
    public HeroStand characters = null!;
    public ViewAccessoriesOther[] accessories = [];
    public Button fightButton = null!;

    /// <summary>Whom the next fight is against.</summary>
    [Live] public DataPlayerInGamePlay? dataCurrent;

    /// <summary>
    /// Set only after Begin has returned, so a start that throws leaves the button working for
    /// another try.
    /// </summary>
    bool isLeaving;

    void ShowGroup(AllDataGroupMem group)
    {
        // OpenPanelOnly returns at once while hasGroup is false, so the flag has to come first.
        hasGroup = true;
        OpenPanelOnly();
        // Must precede the steps below: the selection looks members up in this group, and
        // FillProgress reads MyRank from it.
        groupInfo.FillData(group);
        SelectRowDashboard(0);
        FillMyData(group.pdt);
        FillTurn();
        FillProgress(group.pdt.wi);
    }

    /// <summary>
    /// An index without a member, such as 0 in an empty group, hides the opponent and leaves the
    /// fight button unusable.
    /// </summary>
    public void SelectRowDashboard(int dataIndex)
    {
        OpenMain();
        groupInfo.SelectedRow(dataIndex);
        var member = groupInfo.GetDataUserByIndex(dataIndex);
        (dataCurrent, opponent.Active, fightButton.Usable) = (member?.dt, member is not null, false);
        if (member is not null) FillRightInfo(member, groupInfo.IsDefeated(member));
    }

    public void FillRightInfo(DataUser member, bool defeated)
    {
        var fighter = member.dt;
        characters.Show(fighter);
        (nameOther.Text, battlePoint.Text) = (fighter.n, $"{fighter.po}");
        if (Game.isTest) nameOther.Object.GetOrAdd<Button>().OnClick.Set(RestoreDataUser);
        LadderRanks.Show(member.dtl.rk, rank, emblemOther);
        // An ended season is given as the reason before a beaten opponent; null means that nothing
        // stands in the way.
        fightButton.UsableUnless(cooldownTimeEnd <= 0 ? Localize.GetLocalizedString("season_has_ended")
            : defeated ? UtilityGame.Format(Localize.GetLocalizedString("why_beaten_already"), fighter.n)
            : null);
        // al is a flat list of pairs, the accessory's id and then its raised level: cell 0 reads
        // entries 0 and 1, cell 1 reads 2 and 3. A missing or half pair, or a negative id, clears
        // the cell.
        foreach (var (place, cell) in accessories.Index())
            if (2 * place + 1 < fighter.al.Count && fighter.al[2 * place] >= 0) cell.Show(fighter.al[2 * place], fighter.al[2 * place + 1]);
            else cell.Clear();
    }

    public void RestoreDataUser()
    {
        if (dataCurrent is { } member) SaveCloudManager.OfferRestoreOf(member.n, member.id);
    }

    /// <summary>
    /// Emblem clamps its rank, so at rank 0 the emblem below is the same as the player's own.
    /// </summary>
    public void FillMyData(DataLadderOfPlayer own)
    {
        LadderRanks.Show(own.rk, myRank, myEmblem);
        (myName.Text, myLevel.Text, myBattlePoint.Text, myWinBattle.Text) = (Hero.Name, $"{Game.HeroLv.UILevel}", $"{Game.GetBattlePoint()}", $"{own.wi}");
        LadderRanks.ShowLosses(myLosed, own.wa);
        (rankBelow.Image, rankAbove.Image) = (LadderRanks.Emblem(own.rk - 1), LadderRanks.Emblem(own.rk + 1));
    }

    public void FillProgress(int wins)
    {
        // The cast keeps the fraction: 25 wins fill half of the bar, and 50 or more fill it.
        progressRankup.Object.LocalScale = new(Math.Clamp((float)wins / WinsOfBar, 0, 1), 1);
        falls.Active = fallMark.Active = MyRank > 0;
        rises.Text = $"{wins}/{WinsToRise}";
        ShowGoal();
        // 9 wins still give the down colour, 10 to 39 the idle one, and 40 or more the up one.
        progressRankup.Colour = wins < WinsToStay ? progressColorRankDown : wins < WinsToRise ? progressColorRankIdle : progressColorRankUp;
    }

    /// <summary>
    /// The pattern tests for a goal and names its parts at once, so reward and wins are there for
    /// the later cases. Those are reached only at rank 0 with a goal. OnWake also has this run when
    /// the ladder points change.
    /// </summary>
    void ShowGoal() => stays.Text = MyRank > 0 || ControlLadderShop.NextGoal is not var (reward, wins) ? Localize.GetLocalizedString("label_rank_stays")
        : wins > 0 ? UtilityGame.Text("ladder_goal", reward, wins)
        : UtilityGame.Text("ladder_goal_reached", reward);

    public void FillTurn() => turnLeft.Text = $"{Hero.NumberTurnLadderAvailable}";

    public void BuyTurn()
    {
        if (cooldownTimeEnd > 0) Popups.OpenBuyTurn(TypeResources.Resources, (int)TypeResourcesValue.Soul, PriceOfTurn, 1, MostTurnsAtOnce, AddTurns);
        else Popups.OpenNotification(Localize.GetLocalizedString("season_has_ended"));
    }

    /// <summary>
    /// Passed to the purchase popup as its callback; it takes no payment itself. Pay sets the
    /// season's count back to 0 but leaves the lifetime count alone.
    /// </summary>
    void AddTurns(int count)
    {
        Hero.numTurnBattleLadderBuyOnSeason += count;
        Hero.numTurnBattleLadderBuyLiveTime += count;
        Game.SaveDataPlayer();
        FillTurn();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventBuyTurnLadder, Hero.lastSeasonLadder, count);
    }

    public void FightClick()
    {
        // The second half of a double click would take another turn.
        if (isLeaving || dataCurrent is null || cooldownTimeEnd <= 0) return;
        if (Hero.NumberTurnLadderAvailable < 1)
        {
            BuyTurn();
            return;
        }
        try
        {
            ManagerLadderMode.Begin(dataCurrent);
            isLeaving = true;
            FillTurn();
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            Popups.OpenNotification(Localize.GetLocalizedString("error_anything"));
        }
    }
}
