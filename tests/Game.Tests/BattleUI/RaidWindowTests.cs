/*
 * Tests the window of a raid and the sale of further turns. Open leads from the menu to one raid,
 * Row reads a stage's buttons, and the scripts press them. Best times are written straight into
 * the profile to make a stage count as won, which must happen before the window is opened. Where
 * saving matters, Restart comes before the last checks.
 */
namespace Tavro.Tests;

public sealed class RaidWindowTests : Lobby
{
    /// <summary>
    /// The names stand for fixed indexes in the profile's lists: vault is 0, hall is 1 and store is
    /// 2.
    /// </summary>
    void Open(string raid) => game.Play($"click survival; click raidMode; click {raid}/choose; run .5");

    /// <summary>
    /// Counts from zero, while the scripts count from one: Row(0) is stage1. The raid window must
    /// have been opened before.
    /// </summary>
    static ItemRaid Row(int stage) => UI.controlRaidInfo!.wrap.Cells<ItemRaid>().ElementAt(stage);

    /// <summary>
    /// A best time above zero marks a stage as won. Here the second stage has one and the first has
    /// none, so the first can be played but not skipped. At level 29 the second stays shut in spite
    /// of its win.
    /// </summary>
    [Theory]
    [InlineData(29, false), InlineData(30, true)]
    public void A_stage_opens_at_its_level_and_is_skipped_only_after_a_win(int level, bool isOpen)
    {
        ChangeLevel(level);
        Profile.GetBestTimeRaid(1)[1] = 80;
        Open("hall");
        Assert.Equal((true, false), (Row(0).btnPlay.Active, Row(0).btnSkip.Active));
        Assert.Equal((isOpen, isOpen, !isOpen), (Row(1).btnPlay.Active, Row(1).btnSkip.Active, Row(1).btnRequier.Active));
    }

    [Theory]
    [InlineData(29, 0), InlineData(200, 7), InlineData(420, 10)]
    public void The_last_open_stage_is_in_sight_at_once(int level, int stage)
    {
        ChangeLevel(level);
        Open("vault");
        // The row lies in scrolled content, so its edges go through world coordinates into those
        // of the view before they are compared. One unit of tolerance is allowed at the far side
        // of either edge.
        var (view, row) = (UI.controlRaidInfo!.wrap.GetInParents<ScrollView>()!.Get<Panel>()!, Row(stage).Get<Widget>()!);
        float HeightOf(float y) => view.Object.ToLocal(row.Object.ToWorld(new Vector2(0, y))).Y;
        Assert.InRange(HeightOf(row.Box.Low.Y), view.Box.Low.Y - 1, view.Box.High.Y);
        Assert.InRange(HeightOf(row.Box.High.Y), view.Box.Low.Y, view.Box.High.Y + 1);
    }

    /// <summary>A turn is too dear for the stage that pays least.</summary>
    [Fact]
    public void Enter_plays_the_stage_that_pays_best()
    {
        ChangeLevel(45);
        Open("hall");
        game.Play("press Enter; run .1");
        Assert.Equal((1, 2), (DataSceneManager.Instance.idModeRaid, DataSceneManager.Instance.idStageRaid));
    }

    /// <summary>
    /// The handlers are called directly, one after the other, with no time between them. The first
    /// takes 10 of 100 stamina and one of the hall's two turns; the two later calls must leave
    /// stamina, tickets and turns alone.
    /// </summary>
    [Fact]
    public void A_second_press_pays_nothing_and_the_turn_is_saved_at_once()
    {
        Open("hall");
        Row(0).OnClickPlay();
        Row(0).OnClickPlay();
        Row(0).OnClickSkip();
        Restart();
        game.Play("owns Stamina 90; owns Skip 5");
        Assert.Equal([2, 1, 2], Profile.TurnRaid);
    }

    [Fact]
    public void A_skip_asks_for_a_ticket_and_stamina_then_pays_and_counts_for_both_quests()
    {
        Profile.GetBestTimeRaid(0)[1] = 80;
        var gold = Campaign.Gold + MapLevelManager.Instance.GetRaidStage(0, 1).reward.Single().value;
        // This raid pays gold, so a full bag of materials must not stand in the way.
        FillMaterials();
        Open("vault");
        // Of 100 stamina 9 are left, one too few, and no ticket. Both are lacking, and the ticket
        // is asked for first. With one more stamina the skip uses up the rest, and the refused
        // tries before it have cost no turn.
        game.Play("take Skip 5; take Stamina 91; click stage2/btnSkip");
        Lacks(TypeTabShop.Skip);
        game.Play("give Skip 1; click stage2/btnSkip");
        Lacks(TypeTabShop.Stamina);
        game.Play("click stage1/btnPlay");
        Lacks(TypeTabShop.Stamina);
        game.Play("give Stamina 1; expect lbTurn \"2\"; click stage2/btnSkip; wait ShowItems/frame; expect lbTurn \"1\"");
        Restart();
        game.Play($"owns Skip 0; owns Stamina 0; owns Gold {gold}");
        Assert.Equal((1, 1, 1), (Profile.TurnRaid[0], Done(QuestType.UseSkip), Done(QuestType.PlayRaid)));
    }

    [Fact]
    public void A_double_click_skips_once_and_a_material_can_be_looked_at()
    {
        Profile.GetBestTimeRaid(2)[0] = 80;
        Open("store");
        // The two clicks go to a place on the screen, not to a named button, so the second one
        // strikes whatever lies there after the first. One of five tickets is gone.
        game.Play("click stage1/reward; wait \"Oak Resin\"; press Escape; run .5; click 338 216; click 338 216; run 1; owns Skip 4; owns Materials:0 8");
    }

    /// <summary>
    /// Either kind of full bag is enough to refuse both playing and skipping. Escape puts away the
    /// first refusal, and neither stamina, tickets nor turns are touched.
    /// </summary>
    [Theory]
    [InlineData(TypeResources.Materials), InlineData(TypeResources.KeyItem)]
    public void The_store_lets_nobody_in_whose_bag_is_full(TypeResources kind)
    {
        Profile.GetBestTimeRaid(2)[0] = 80;
        while (!Profile.Inventory.IsFullSlot(kind)) ResourcesUtil.Instance.AddResource(kind, 0, 99, false);
        Open("store");
        game.Play("click stage1/btnPlay; run .5; press Escape; run .5; click stage1/btnSkip; run .5; owns Stamina 100; owns Skip 5");
        Assert.Equal(2, Profile.TurnRaid[2]);
    }

    [Fact]
    public void Turns_are_sold_up_to_the_members_limit_and_saved_with_their_price()
    {
        // The limit is set to 3, so five steps upwards stop there. Three turns at 20 souls take
        // 950 down to 890. After that the notice names the Gold tier. The hall then shows 3 of 5,
        // its own two and the three bought.
        var tier = ObjectDataManager.Instance.premiumUserDatas[0];
        (tier.turnRaid, Profile.TurnRaid[1]) = (3, 0);
        Open("hall");
        game.Play("click buyTurn; run .5");
        for (var more = 0; more < 5; more++) PopupManager.Instance.controlUiBuyTurn!.Inc();
        game.Play("click \"Buy\"; expect lbTurn \"3\"; run .5; click buyTurn");
        Assert.Contains(UtilityGame.GetMemberStringAndColor(TypePremiumUser.Gold), Visit.Notice);
        Restart();
        game.Play("owns Soul 890; click survival; click raidMode; expect hall/turn \"3/5\"; expect vault/turn \"2/2\"");
    }

    [Fact]
    public void A_member_keeps_the_price_of_the_highest_tier_reached()
    {
        // The turn costs 16 souls here instead of 20: 950 becomes 934.
        GameCounter.Instance.LastPremiumUser = TypePremiumUser.Diamond;
        Open("hall");
        game.Play("click buyTurn; click \"Buy\"; expect lbTurn \"3\"; owns Soul 934");
    }

    [Fact]
    public void A_level_won_by_skipping_opens_the_next_stage_in_the_open_window()
    {
        ChangeLevel(29);
        Profile.GetBestTimeRaid(1)[0] = 80;
        // The hero is brought to 50 points below level 30, so the reward of one skipped stage
        // lifts him over it.
        game.Play($"give EXP {GameManager.Instance.HeroLv.ExpRequired - 50}");
        Open("hall");
        game.Play("gone stage2/btnPlay; click stage1/btnSkip; run 2");
        Assert.True(Row(1).btnPlay.Active);
    }

    [Fact]
    public void The_window_of_turns_sells_once_and_only_what_is_left()
    {
        var (window, told) = (UI.controlUIBuyTurnRaid!, 0);
        // 19 souls remain, one less than a turn costs. Going up by one leaves the price at 20, as
        // a single turn is for sale.
        game.Play("take Soul 931; open BuyTurnRaid");
        window.Init(2, () => told++);
        game.Play("click inc; expect price \"20:soul:\"; click btnBuy");
        Lacks(TypeTabShop.Soul);
        game.Play("give Soul 21; click btnBuy");
        // After the click 20 souls are left, enough for another turn, so a second sale would be
        // noticed. It must be refused for want of turns, not of souls.
        window.Buy();
        game.Play("owns Soul 20");
        window.Init(2, null);
        Assert.Equal((1, 3, 1, false), (told, Profile.TurnRaid[2], Profile.TurnRaidBuy[2], window.btnBuy.Usable));
    }
}
