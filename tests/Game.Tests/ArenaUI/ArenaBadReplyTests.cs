/*
 * Lets one server route answer badly at a chosen moment of an arena visit and checks what the
 * player is left with. Each test leads a visit up to that moment, and Spoil plays the step that
 * asks the route and waits until the trouble is over. The server is well again once Spoil returns,
 * so what follows shows whether the player can go on and whether money, name and rank are right.
 * Theory data pairs the routes with all values of BadReply, so a new kind of bad reply enters each
 * test by itself.
 */
using static Tavro.Tests.ArenaVisit;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>Whatever a route answers, the player gets out again, is paid and charged once, and can go on when the server is well.</summary>
public sealed class ArenaBadReplyTests
{
    static MatrixTheoryData<string, BadReply> Of(params string[] routes) => new(routes, Enum.GetValues<BadReply>());

    public static MatrixTheoryData<string, BadReply> WayIn =>
        Of(Config.RouterIsValidPVP, Config.RouterGetTimeArena, Config.RouterGetSession, Config.RouterLastRank, Config.RouterLeaderboard);

    public static MatrixTheoryData<string, BadReply> Naming => Of(Config.RouterCheckRequireChangeName, Config.RouterPvp);
    public static MatrixTheoryData<string, BadReply> NextOne => Of(Config.RouterGetNameRandom, Config.RouterTime);
    public static TheoryData<BadReply> Replies => [.. Enum.GetValues<BadReply>()];

    static void Spoil(SampleGame game, string route, BadReply how, string script)
    {
        using var spoilt = new Spoilt(route, how);
        // The extra seconds outlast the wait for a reply, so even a late one has come or been
        // given up before anything is checked.
        game.Play($"{script}; run {Spoilt.Patience + 3}");
        // Without this a test would pass although its script never reached the route.
        Assert.True(spoilt.Times > 0, "The route was not asked.");
        Assert.False(PopupManager.Instance.panelWaiting!.Active);
        // Escape may close up to three notices. One that stays, or a fourth, fails the check
        // below.
        for (var notices = 0; notices < 3 && Notice is not null; notices++) game.Play("press Escape; run .3");
        Assert.Null(Notice);
    }

    /// <summary>With Escape alone, back to the choice of duels.</summary>
    static void GetOut(ArenaVisit visit)
    {
        // Two windows at most may lie in between, so a window that ignores Escape fails instead of
        // looping.
        for (var windows = 0; windows < 2 && Window != TypeWindowInMainMenu.ArenaMode; windows++) visit.Play("press Escape; run .5");
        Assert.Equal(TypeWindowInMainMenu.ArenaMode, Window);
    }

    [Theory, MemberData(nameof(WayIn))]
    public void A_weeks_prize_is_paid_once(string route, BadReply how)
    {
        using var visit = new ArenaVisit();
        visit.WinTheWeek();
        Spoil(visit.Game, route, how, "click arenaPage/play");
        GetOut(visit);
        // Two more entries with a healthy server: the first can pay what the bad reply held back,
        // the second must not pay again. The prize is the 500 between 950 and 1450.
        for (var entry = 0; entry < 2; entry++)
        {
            visit.Enter();
            GetOut(visit);
        }
        // A good reply that names no possible rank is the server's word that nothing was won.
        visit.Play((route, how) == (Config.RouterLastRank, BadReply.Impossible) ? "owns Soul 950" : "owns Soul 1450");
    }

    [Theory, MemberData(nameof(Naming))]
    public void A_name_is_taken_in_the_end(string route, BadReply how)
    {
        using var visit = new ArenaVisit(isNamed: false);
        Spoil(visit.Game, route, how, "click arenaPage/play; wait txtNamePVP; press Enter");
        GetOut(visit);
        visit.Knock();
        // The window for the name returns only if the first attempt did not get through. Either
        // way the same name must stand in the end.
        if (Window == TypeWindowInMainMenu.InputNamePVP) visit.Play("click submit");
        visit.Play("expect own/lbName \"Marlow\"");
    }

    [Theory, MemberData(nameof(Replies))]
    public void The_gate_opens_on_the_board_or_on_an_opponent_who_can_be_fought(BadReply how)
    {
        using var visit = new ArenaVisit(120, mayBet: true);
        visit.Enter();
        Spoil(visit.Game, Config.RouterMatching, how, "click find");
        // These two still bring an opponent. After any other reply the board must be showing and
        // no battle may be marked as running.
        var isFound = how is BadReply.Late or BadReply.Impossible;
        Assert.Equal((isFound, isFound ? TypePVPPopup.Vs : TypePVPPopup.Leaderboard), (Saved.isPlayingBattlePVP, ControlUIPVPMainMenu.typePopup));
        // An opponent who was found has to be good for a whole fight, up to the closing dialog.
        if (isFound) visit.Play("click btnAddBetGold; click fight; patience 200; wait Enemy; fight; wait dialogWindow");
        else GetOut(visit);
    }

    [Theory, MemberData(nameof(NextOne))]
    public void Another_opponent_is_charged_only_if_one_comes(string route, BadReply how)
    {
        using var visit = new ArenaVisit();
        (Saved.numFindNextToday, Saved.timeLastFindNext) = (3, "20261215110000");
        visit.Enter();
        visit.Find();
        var before = Versus.enemyData;
        Spoil(visit.Game, route, how, "click findNext");
        // A new object means that another opponent came. That costs 2 Soul, 950 to 948, and leaves
        // EloWeek at 983 instead of 985. The amount is checked again after the next search, so a
        // later charge would show as well.
        var hasCome = !ReferenceEquals(before, Versus.enemyData);
        visit.Play($"gone findEnemy; owns Soul {(hasCome ? 948 : 950)}; click giveUp; click \"Yes\"; gone findEnemy");
        visit.Find();
        visit.Play($"wait vs; owns Soul {(hasCome ? 948 : 950)}");
        Assert.Equal(hasCome ? 983 : 985, Saved.EloWeek);
    }

    [Theory, MemberData(nameof(Replies))]
    public void A_win_is_paid_whatever_becomes_of_its_report(BadReply how)
    {
        using var visit = new ArenaVisit(mayBet: true);
        visit.Enter();
        visit.Find();
        visit.Play("click btnAddBetGold; click fight; wait Enemy; run 3");
        // The rival falls before the route is spoilt, but the report goes out only as the script
        // runs on, which Spoil confirms by counting the requests.
        ArenaFight.Fell(ArenaFight.Rival);
        Spoil(visit.Game, Config.RouterPvp, how, "wait dialogWindow");
        // Rank and gold, the bet included, are the same for all replies, so the win is credited
        // without the server's consent.
        visit.Play("click controlWinLosePVP/next; expect own/lbElo \"1020\"; owns Gold 250700");
    }
}
