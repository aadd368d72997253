/*
 * Drives the screen between finding an opponent and fighting: who is offered, how far bets may go,
 * and what it costs to change, leave or fight. Most tests open an ArenaVisit, enter the arena and
 * call Find, after which Versus holds the opponent. Where the opponent's rating or level matters,
 * Answer replaces the server's matching reply and must be in place before the search. From the
 * moment an opponent is shown, Saved.isPlayingBattlePVP marks a fight as open, so leaving or
 * ending the game then counts as a loss.
 */
using Tavro.DevTools;
using static Tavro.Tests.ArenaVisit;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>The opponent screen. The sample player owns 250,200 gold and 950 soul, and has a rating of 1000.</summary>
public sealed class VersusTests
{
    /// <summary>
    /// Goes into the server's offer as its rating; finding it in enemyData shows that the offer was
    /// taken.
    /// </summary>
    const int Marked = 777;

    /// <summary>A bot has no such rating.</summary>
    [Theory]
    [InlineData(100, 200, 99, true), InlineData(100, 200, 100, false), InlineData(101, 200, 100, true), InlineData(40, 402, 39, false)]
    public void A_bot_stands_in_for_nobody_and_for_a_veteran_who_would_meet_a_beginner(int level, int status, int otherLevel, bool isReal)
    {
        // A hero of level 100 keeps an offer of level 99 but gets a bot in place of one of level
        // 100, which a hero of 101 does meet. Status 402 brings a bot too.
        using var visit = new ArenaVisit(level);
        visit.Enter();
        using var offer = Answer(Config.RouterMatching, ("er", status), ("lv", otherLevel), ("el", Marked));
        visit.Find();
        Assert.Equal((isReal, true), (Versus.enemyData.elo == Marked, Saved.isPlayingBattlePVP));
        var own = GameManager.Instance.GetHeroStat();
        visit.Play($"expect myItem/lbName \"Marlow Lv: {level}\"; expect myItem/lbAtk \"{own[Stat.StatType.PhysicalDamage]}\"");
        visit.Play($"expect myItem/lbHp \"{own[Stat.StatType.Health]}\"; expect myItem/lbWinRating \": -\"");
        visit.Play($"expect enemyItem/lbElo \": {Versus.enemyData.elo}\"");
    }

    [Theory]
    [InlineData(1000, 1, 0, 5000, 10), InlineData(1010, 1, 0, 10000, 20), InlineData(900, 1, 0, 500, 1), InlineData(9000, 1, 0, 200000, 200)]
    [InlineData(1000, 2, 0, 10000, 20), InlineData(9000, 2, 0, 400000, 400), InlineData(1000, 1, 2996, 5000, 4), InlineData(1000, 1, 3000, 5000, 1)]
    public void The_limits_of_bets_follow_the_ratings_the_membership_and_the_weeks_winnings(int elo, int ratio, int soulWon, int gold, int soul)
    {
        using var visit = new ArenaVisit(mayBet: true);
        var manager = GameManager.Instance;
        // The week's winnings count net: soulWon + 9 won and 9 lost leave soulWon. With 2996 of
        // 3000 used up, 4 soul remain, fewer than the 10 that a rating of 1000 allows. Gold keeps
        // its limit of 5000.
        var week = manager.dataAccount.betData;
        (manager.dataPlayerCreated.RatioBetLimit, week.totalSoulBetWin, week.totalSoulBetLose) = (ratio, soulWon + 9, 9);
        visit.Enter();
        using var offer = Answer(Config.RouterMatching, ("el", elo));
        visit.Find();
        Assert.Equal((gold, soul), (Versus.MaxGold, Versus.MaxSoul));
        // At 3000 MaxSoul is still 1, not 0; what stops the betting is that the notice takes the
        // place of the bet panel.
        Assert.Equal((soulWon == 3000, soulWon < 3000), (Versus.maxWeekNotice.ActiveInTree, Versus.betObj.ActiveInTree));
    }

    [Fact]
    public void Bets_go_in_steps_from_nothing_to_the_limit_and_never_beyond_what_is_owned()
    {
        using var visit = new ArenaVisit(mayBet: true);
        visit.Enter();
        // A rating of 993 allows 1500 gold and 3 soul. That is three steps of 500 and of 1, so the
        // fourth click on each button changes nothing.
        using var offer = Answer(Config.RouterMatching, ("el", 993));
        visit.Find();
        visit.Play("click btnSubBetGold; repeat 4; click btnAddBetGold; click btnAddBetSoul; end; wait lbBetMaxGold; wait lbBetMaxSoul");
        Assert.Equal((1500, 3, true), (Saved.goldBet, Saved.soulBet, Versus.btnAddBetGold.LooksOff));
        // Taking 948 leaves 2 soul, just the bet after the step down, so a third cannot be covered
        // and the suggestion opens.
        visit.Play("click btnSubBetGold; click btnSubBetSoul; gone lbBetMaxGold; take Soul 948; click btnAddBetSoul; wait suggestion/frame; press Escape");
        // 250200 - 248701 leaves 1499 gold, one short of the next step to 1500, so the bet stays
        // at 1000.
        visit.Play("take Gold 248701; click btnAddBetGold");
        Assert.Equal((1000, 2), (DataSceneManager.Instance.goldBet, DataSceneManager.Instance.soulBet));
    }

    [Fact]
    public void A_held_bet_rises_again_after_a_second_and_from_then_on_ten_times_a_second()
    {
        using var visit = new ArenaVisit(mayBet: true);
        visit.Enter();
        using var offer = Answer(Config.RouterMatching, ("el", 1000));
        visit.Find();
        Input.Current.Press(Drive.PlaceOf(Versus.btnAddBetGold.Object));
        // The press itself bets 500. At .95 s nothing has been added, at 1.05 s one step, and by
        // 1.35 s three more, which makes 2500.
        foreach (var (seconds, bet) in new[] { (.95, 500), (.1, 1000), (.3, 2500) })
        {
            visit.Game.World.Run(seconds);
            Assert.Equal(bet, Saved.goldBet);
        }
        Input.Current.Release();
        // After the release the bet must stand still for longer than the second that a repeat
        // needs to start.
        visit.Play("run 1.5; expect lbBetGold \"2500\"");
    }

    [Theory]
    [InlineData(34, true), InlineData(35, false)]
    public void Betting_opens_with_a_level_where_the_account_has_it(int level, bool isLocked)
    {
        using var visit = new ArenaVisit(level, mayBet: true);
        visit.Enter();
        visit.Find();
        Assert.Equal(isLocked, Versus.unlock.ActiveInTree);
        if (isLocked) visit.Play("click vs/unlock; wait \"Betting opens at hero level 35.\"; press Escape");
        Assert.False(Versus.prospects.Active);
        Assert.Contains("your bet", ControlUIPVPMainMenu.Rules);
        // Turning betting off changes the rules text at once. The screen is checked after the next
        // opponent is found, when fixed prospects stand where the bets were.
        GameManager.Instance.dataAccount.betData.IsEnable = false;
        Assert.DoesNotContain("your bet", ControlUIPVPMainMenu.Rules);
        visit.Play("click findNext; gone findEnemy; gone betFeatureObj");
        visit.Play("expect lbWinElo \"+20\"; expect lbWinSoul \":soul: +1\"; expect lbLoseElo \"-15\"");
    }

    [Fact]
    public void Another_opponent_costs_rating_and_the_streak_and_from_the_third_of_a_day_soul()
    {
        using var visit = new ArenaVisit(mayBet: true);
        Saved.battleStreak = 4;
        visit.Enter();
        visit.Find();
        visit.Play("expect lbStreak \"Wins in a row: 4\"; click btnAddBetGold");
        // The price is read before the click and the purse after it: two free changes, then 950 -
        // 2 = 948 and 948 - 5 = 943.
        foreach (var (price, left) in new[] { ("Free", 950), ("Free", 950), ("2", 948), ("5", 943) })
            visit.Play($"expect lbSoulFindNext \":soul: {price}\"; click findNext; gone findEnemy; owns Soul {left}");
        // The four changes have cost 8 rating together, ended the streak and cleared the bet.
        Assert.Equal((992, 992, 0, 0), (Saved.EloWeek, Versus.myData.elo, Saved.battleStreak, Saved.goldBet));
        // The fifth change costs 9, and 943 - 935 leaves 8, so it is refused until one more soul
        // is given.
        visit.Play("take Soul 935; click findNext; wait suggestion/frame; gone findEnemy; press Escape; give Soul 1");
        // The change clicked a day later still takes all 9; the one after it is free again.
        visit.Play("later 1 day; click findNext; gone findEnemy; owns Soul 0; expect lbSoulFindNext \":soul: Free\"");
    }

    [Fact]
    public void Giving_up_costs_rating_but_no_bet_and_brings_a_bot_next()
    {
        using var visit = new ArenaVisit(mayBet: true);
        visit.Enter();
        using var offer = Answer(Config.RouterMatching, ("el", Marked));
        // Escape during the search gives nothing up, and answering "No" keeps the window open with
        // the rating untouched.
        visit.Play("click find; press Escape; press Escape; gone findEnemy; click btnAddBetGold; click PVPMainMenu/close; click \"No\"; run .5");
        Assert.Equal((1000, TypeWindowInMainMenu.PVPMainMenu), (Saved.EloWeek, Window));
        visit.Play("press Escape; click \"Yes\"; gone findEnemy; expect own/lbElo \"985\"; owns Gold 250200");
        visit.Find();
        // The server was asked once only, so the opponent after giving up came without it.
        Assert.Equal((985, 1), (Saved.EloLifeTime, offer.Times));
        Assert.NotEqual(Marked, Versus.enemyData.elo);
        Assert.False(Arena.isQuit);
    }

    [Theory]
    [InlineData("click btnAddBetGold; click btnAddBetSoul", 500, 1, "It costs 15 rating. At stake were 500 :gold: and 1 :soul:.")]
    [InlineData("run .5", 0, 0, "so it counts as a loss and costs 15 rating.")]
    public void Ending_the_game_before_an_opponent_is_a_lost_fight_once(string bet, int gold, int soul, string told)
    {
        using var visit = new ArenaVisit(mayBet: true);
        visit.Enter();
        visit.Find();
        visit.Play(bet);
        // Restarting with an opponent on the screen leaves the fight open. The loss and the stakes
        // are booked, and the notice is shown, when the player is back.
        visit.Restart();
        visit.Enter();
        visit.Play($"click find; owns Gold {250200 - gold}; owns Soul {950 - soul}; gone findEnemy");
        Assert.EndsWith(told, Notice);
        // A second restart must not charge again: the rating stays at 985 and the lost gold is
        // counted once.
        visit.Restart();
        visit.Enter();
        visit.Find();
        visit.Play($"wait vs; owns Gold {250200 - gold}");
        Assert.Equal((985, gold), (Saved.EloWeek, GameManager.Instance.dataAccount.betData.totalGoldBetLose));
    }

    [Fact]
    public void A_fight_costs_its_stamina_once_and_meets_the_opponent_that_was_shown()
    {
        using var visit = new ArenaVisit(mayBet: true);
        visit.Enter();
        // Who cannot pay finds nobody, whom he would lose rating by leaving.
        visit.Play("gone findPrice; take Stamina 86; wait findPrice; click find; wait suggestion/frame; press Escape; run 1; gone findEnemy");
        Assert.False(Saved.isPlayingBattlePVP);
        // 100 - 86 leaves 14 stamina, and one more is enough, so a fight costs 15.
        visit.Play("give Stamina 1; gone findPrice");
        visit.Find();
        var shown = Versus.enemyData;
        SetCurrency(TypeResourcesValue.Stamina, 14);
        visit.Play("click fight; wait suggestion/frame; press Escape; give Stamina 26; click btnAddBetSoul; click fight");
        // Calls the handler again right after the click. 14 + 26 = 40 stamina must become 25, not
        // 10.
        Arena.OnClickFight();
        visit.Play("wait gameplayPVPMode; owns Stamina 25");
        var mode = ArenaFight.Mode;
        Assert.Equal((shown.name, shown.data.h, 1, true), ($"{mode.nameEnemy} Lv: {mode.levelEnemy}", mode.eController!.id, mode.soulBet, Saved.isPlayedPVP));
    }

    [Fact]
    public void A_bar_and_a_picture_follow_one_value()
    {
        using var world = new World();
        var follower = world.Scene.Add("follower").Add<VsMauPvp>();
        (follower.slider, follower.sprite, follower.value) = (world.Scene.Add("bar").Add<Bar>(), world.Scene.Add("picture").Add<Sprite>(), .25f);
        world.Step(2);
        Assert.Equal((.25f, .25f), (follower.slider.Value, follower.sprite.Amount));
    }

    [Fact]
    public void A_repair_of_the_server_closes_the_window_and_charges_nothing()
    {
        using var visit = new ArenaVisit();
        visit.Enter();
        visit.Find();
        ServerManager.isMaintain = true;
        // The repair begins after the opponent was found. The stamina stays at 100 and the open
        // fight is cleared, so that it does not count as a loss later.
        visit.Play("click fight; owns Stamina 100");
        Assert.Equal((UtilityGame.ServerMaintain, TypeWindowInMainMenu.ArenaMode, false), (Notice, Window, Saved.isPlayingBattlePVP));
    }

    [Fact]
    public void A_window_that_made_room_comes_back_with_its_opponent_and_the_music_with_the_open_gate()
    {
        using var visit = new ArenaVisit();
        visit.Enter();
        // Taken before the search, as the volume to come back to; during the search it is lower.
        var music = SoundManager.Instance.GetAudioBGM();
        visit.Play("click find");
        Assert.True(SoundManager.Instance.GetAudioBGM() < music);
        visit.Play("gone findEnemy");
        // The popup takes the window's place, and Escape must bring back the opponent, not the
        // leader board.
        UI.OpenInfoPopup("", "", 0);
        visit.Play("run 1; press Escape; wait vs; gone leaderBoard");
        Assert.Equal(music, SoundManager.Instance.GetAudioBGM());
    }
}
