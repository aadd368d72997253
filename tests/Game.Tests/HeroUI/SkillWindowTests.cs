/*
 * Drives the hero's skill window with scripted clicks and checks what it says, what it charges and
 * which skills end up learnt. A test starts a `Visit` or `SampleGame`, prepares levels, prices or
 * money, hands `Play` a script of steps parted by semicolons, and then compares the purse, the
 * learnt nodes and the texts with the values it expects. The static helpers read from the running
 * game's singletons, so they mean something only while a game is alive. Scripts and direct calls
 * mix on purpose: a direct call acts between two steps of a script, where no click could.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Tavro.DevTools;
using static Tavro.Tests.Books;
using static Tavro.Tests.Growth;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>The sample hero has learnt a node for every three levels: 0, 1, 3, 5, 8, 11, 12.</summary>
public sealed class SkillWindowTests
{
    /// <summary>
    /// Looked up anew on each use, so after a restart it yields the window of the new game and not
    /// the one a test began with.
    /// </summary>
    static ControlUISKillUpPlayer Skills => UI.controlSkillUpdate!;
    static SkillPlayer[] Nodes => MainMenuController.Instance!.ListSkillPlayer;

    /// <summary>
    /// Keeps the order in which the records are stored and sorts nothing, so "0 1 3" checks the
    /// order as well. Records whose `isEquip` is false are left out.
    /// </summary>
    static string Learnt => string.Join(' ', Manager.currentDataPlayer.skillData.Where(static node => node.isEquip).Select(static node => node.indexSkill));

    /// <summary>
    /// Strips colour codes such as "[45FF6DFF]" and "[-]". The match is lazy, so words between two
    /// codes survive, and so do icons written like ":gold:". A row without a label throws here.
    /// </summary>
    static string[] Rows => [.. Skills.facts.rows.Cells<Widget>().Select(static row => Regex.Replace(row.GetInChildren<Label>()!.Text, @"\[.*?\]", ""))];

    /// <summary>
    /// Goes through the reasons for a refusal in turn: the highest level, a hero too young, a
    /// missing predecessor, and a reset that later nodes forbid.
    /// </summary>
    [Fact]
    public void The_chosen_node_says_its_level_and_what_keeps_it_from_growing()
    {
        using var visit = new Visit(8);
        // Ten is the top level, so the text must read 10/10 and neither currency may buy more.
        Nodes[0].Level.SetLevel(10);
        visit.Play("open Skill; expect txtLevelSkill \"[45FF6DFF]Lv.10/10\"; expect txtNextLevelSkill \"Highest level\"");
        Assert.False(Skills.btnGoldButton.Usable || Skills.btnGemButton.Usable || Skills.slUpdateSkills.bgLight.Active);
        // Taken after the set-up, so that whatever the refused clicks below might cost would show.
        var before = Purse;
        // No click in here may buy or unlearn anything. Node0 cannot be reset while node1 rests on
        // it, and that a single Escape then closes the window shows that no question had opened.
        visit.Play("""
            click node10; expect txtLevelSkill "[45FF6DFF]Lv.[FF3131FF]0[-]/10"; expect txtNextLevelSkill "Needs hero level 10"
            click btnGoldButton; click btnGemButton
            click node5; expect txtNextLevelSkill "Learn Millwheel first"; click btnGemButton; gone btnResetButton
            click node0; click btnResetButton; click node1; press Escape; gone node1; open Skill
            """);
        // Node1 was chosen last, yet the reopened window stands at node0 again: the choice does
        // not outlive the window.
        Assert.Equal((before, "0 1", 0, null), (Purse, Learnt, Skills.selectedSkillIndex, Notice));
    }

    /// <summary>Unlearning takes 14, 7 and 9 soul for the three skills behind the fork, whose levels are 2, 2 and 3.</summary>
    [Fact]
    public void From_a_skill_on_the_way_not_taken_each_click_leads_one_step_back_until_it_can_be_learnt()
    {
        using var visit = new Visit(45);
        // `take` removes money. It leaves just 30 soul, which is 14 + 7 + 9, so the three resets
        // can be paid to the last piece and a single wrong price would break the chain.
        visit.Play("take Gold 250200; take Soul 920; open Skill; expect advice \"For a change: Fire Wyrm\"; click adviceRow");
        visit.Play("expect txtNextLevelSkill \"Unlearn the padlocked skills first: 30 :soul:\"; wait node13/closedMark; gone node12/closedMark");
        // From the outermost node inwards, because a node can be unlearnt only when nothing learnt
        // rests on it.
        foreach (var last in new[] { 19, 15, 13 })
        {
            // The advice row jumps to the node that must go next. After each reset the script
            // returns to node14, since the advice is given for the chosen node.
            visit.Play($"expect advice \"Unlearn this first: {Nodes[last].SkillBase.Name}\"; click adviceRow");
            visit.Play("click btnResetButton; click \"Yes\"; click \"OK\"; click node14");
        }
        // Soul is used up to zero, so node14 is paid with gold. With the other branch gone, no
        // padlock may remain.
        visit.Play("owns Soul 0; click btnGoldButton; click \"Yes\"; expect node14/rank \"1\"; gone closedMark");
    }

    /// <summary>
    /// Plays both halves in one visit: first with enough money, then with the purse emptied, so
    /// that only a goal for later is left to advise.
    /// </summary>
    [Fact]
    public void From_a_skill_that_cannot_grow_one_click_leads_to_one_that_can_and_else_to_the_next_for_battles()
    {
        using var visit = new Visit(20);
        visit.Play("open Skill; expect advice \"You can learn this now: Quick Study\"; click adviceRow; expect txtNameSkill \"Quick Study\"");
        // Proves that the advice led to something that can really be bought and not just to a
        // matching name.
        Assert.True(Skills.btnGoldButton.Usable);
        // Without this money Quick Study is out of reach. The window is closed and opened again,
        // so the advice is formed from the new purse.
        visit.Play("take Gold 250200; take Soul 950; press Escape; run .3; open Skill");
        visit.Play("expect advice \"Next skill for battles: Ember Breath, from level 17\"; click adviceRow");
        // The hero is 20 and so past level 17. What still holds Ember Breath back is the unlearnt
        // Quick Study, and the text must name that.
        visit.Play("expect txtNextLevelSkill \"Learn Quick Study first\"");
    }

    /// <summary>
    /// Enters by the menu's own button. A plain `open Skill` starts at the basic attack, while this
    /// way must land on the skill worth buying.
    /// </summary>
    [Fact]
    public void The_menus_button_leads_to_the_skill_that_its_dot_calls_for()
    {
        using var visit = new Visit(20);
        visit.Play("click skill; wait node0; run .5; expect txtNameSkill \"Quick Study\"");
    }

    /// <summary>The level-up window has announced it, and whoever pressed the large button without reading had paid for another.</summary>
    [Fact]
    public void A_new_skill_for_battles_is_shown_first_though_only_soul_pays_for_it()
    {
        using var visit = new Visit(20);
        // Buys Quick Study first, which opens the way to Ember Breath, and then leaves, so the
        // next entry has to choose afresh.
        visit.Play("click skill; run .5; click btnGoldButton; run .5; press Escape; run .5");
        var news = Nodes.Single(static node => node.SkillBase.Name == "Ember Breath");
        // One coin below the price, so gold cannot pay and soul is the only means left.
        SetCurrency(TypeResourcesValue.Gold, news.GoldUpgrade - 1);
        visit.Play("click skill; run .5; expect txtNameSkill \"Ember Breath\"");
    }

    /// <summary>It costs more than the next level of Groundshaker, and changes more.</summary>
    [Fact]
    public void A_level_from_which_on_a_skill_is_ready_far_sooner_is_advised_before_cheaper_ones()
    {
        using var visit = new Visit(38);
        // Both levels are set by hand, so the choice does not hang on what the sample hero has
        // learnt. Node3 is Millwheel, and its step from 3 to 4 is the one that must win.
        Nodes[1].Level.SetLevel(1);
        Nodes[3].Level.SetLevel(3);
        visit.Play("open Skill; click node19; expect advice \"You can raise this now: Millwheel\"");
    }

    /// <summary>
    /// The bubble belongs to the node whose button was pressed. If it outlived a change of node, it
    /// would give the wrong reason for the next one.
    /// </summary>
    [Fact]
    public void Why_a_skill_cannot_grow_is_not_said_above_the_next_one()
    {
        using var visit = new Visit(20);
        visit.Play("open Skill; click node1; click btnGoldButton; expect why-not/bubble \"Needs hero level 29\"; click node7; gone why-not/bubble");
    }

    /// <summary>
    /// Differs from the test with two openings in that the window stays open: the advice has to
    /// notice the lighter purse by itself within a tenth of a second.
    /// </summary>
    [Fact]
    public void What_a_purchase_has_put_out_of_reach_is_advised_no_more()
    {
        using var visit = new Visit(20);
        visit.Play("open Skill; expect advice \"You can learn this now: Quick Study\"; take Gold 250200; take Soul 950; run .1");
        visit.Play("expect advice \"Next skill for battles: Ember Breath, from level 17\"");
    }

    [Fact]
    public void A_new_skill_is_named_although_the_basic_attack_could_grow()
    {
        using var visit = new Visit(20);
        // At level 1 the basic attack can be raised, which the usable gold button confirms below.
        // The advice must name the new skill all the same.
        Nodes[0].Level.SetLevel(1);
        visit.Play("open Skill; expect txtNameSkill \"Basic Attack\"");
        Assert.True(Skills.btnGoldButton.Usable);
        visit.Play("expect advice \"You can learn this now: Quick Study\"; click adviceRow; expect txtNameSkill \"Quick Study\"");
    }

    [Fact]
    public void A_far_skill_shows_what_comes_before_it_and_what_that_costs()
    {
        using var visit = new Visit(17);
        visit.Play("open Skill; click node13");
        // The captured digits are the announced total. If the row reads differently, the group is
        // empty and the comparison with the gold spent fails.
        var told = Regex.Match(Rows[0], @"^Skills to learn first: 2 \((\d+) :gold:\)$");
        var gold = Gold;
        // Copied into a list before the first click, because the marks belong to the chosen node
        // and the loop chooses others while it runs.
        foreach (var node in Skills.controlTreeSkill.listSkill.Where(static button => button.wayMark.Active).ToList())
            visit.Play($"click node{node.skillIndex}; click btnGoldButton");
        // The price told in advance must equal the gold that really went, compared as text because
        // the announcement is text.
        Assert.Equal(told.Groups[1].Value, $"{gold - Gold}");
        // Once its predecessors are learnt, nothing is left to mark on the way. Learning node13
        // itself still asks for a yes.
        visit.Play("click node13; gone wayMark; click btnGoldButton; click \"Yes\"; expect txtLevelSkill \"[45FF6DFF]Lv.1/10\"");
    }

    [Fact]
    public void The_first_lock_in_a_battle_says_what_opens_it_also_in_the_moment_of_a_new_level()
    {
        // Stored levels count from zero: 15 is shown as level 16, one short of the 17 that the
        // lock names. The single increase further down therefore reaches it exactly.
        using var battle = new Campaign(level: 9, before: static () => Manager.HeroLv.SetLevel(15));
        Assert.Equal("Level 17", Words());
        battle.Hero.Level.IncreaseCurrentLevel();
        Assert.Equal("Learn at home", Words());

        // Joins the texts of all skill buttons, so an exact match also proves that the other locks
        // stay silent.
        static string Words() => string.Join("", InputGameController.controls!.btnSkill.Select(static button => button.lockedUntil.Text));
    }

    /// <summary>Quick Hands could be raised as well, for more gold and less gain.</summary>
    [Fact]
    public void Advice_leads_to_a_skill_with_a_button_before_a_passive_one()
    {
        using var visit = new Visit(17);
        // These nodes get one level each, so raising them competes with learning something new.
        foreach (var node in (int[])[1, 5, 8, 11, 12, 13]) Nodes[node].Level.SetLevel(1);
        // Enough gold that the price of a raise does not decide; the kind of skill should.
        ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, 5000, true);
        visit.Play("open Skill; click node19; expect advice \"You can raise this now: Groundshaker\"");
    }

    /// <summary>The basic attack is chosen when the window opens, and could be raised, too.</summary>
    [Fact]
    public void Who_is_sent_to_raise_something_finds_a_skill_with_a_button_and_not_the_basic_attack()
    {
        using var visit = new Visit(20);
        // Node0 is among them, so the basic attack is a real rival and not ruled out from the
        // start.
        foreach (var node in (int[])[0, 1, 5, 8, 11, 12, 13]) Nodes[node].Level.SetLevel(1);
        ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, 5000, true);
        visit.Play("open Skill");
        // Guards the premise: if the basic attack could not be raised, the final check would pass
        // without proving anything.
        Assert.True(Nodes[0].CanUpdate());
        // The route of a player whom another place sends here. Unlike a plain opening, it has to
        // move the choice away from node0.
        SceneMainMenu.controls!.controlsUI.PointOutGrowth(TypeWindowInMainMenu.Skill);
        visit.Play("expect txtNameSkill \"Groundshaker\"");
    }

    /// <summary>Ember Breath was announced with level 17. With 300 gold only lesser things can be raised.</summary>
    [Fact]
    public void Who_still_saves_for_a_new_skill_is_shown_that_one()
    {
        // Starts from empty skill records and a purse of 300 gold and no soul, so only the levels
        // set below count and Ember Breath cannot be paid yet.
        using var visit = new Visit(17, static () =>
        {
            GameManager.Instance.currentDataPlayer.skillData = [];
            Visit.SetCurrency(TypeResourcesValue.Gold, 300);
            Visit.SetCurrency(TypeResourcesValue.Soul, 0);
        });
        foreach (var node in (int[])[0, 1, 3, 5, 8, 11, 12]) Nodes[node].Level.SetLevel(1);
        visit.Play("open Skill");
        SceneMainMenu.controls!.controlsUI.PointOutGrowth(TypeWindowInMainMenu.Skill);
        visit.Play("expect txtNameSkill \"Ember Breath\"");
    }

    [Fact]
    public void A_new_level_of_the_hero_frees_the_chosen_node_at_once()
    {
        // Level 9 is one below what node11 asks for. Nodes 5 and 8 are learnt, so the hero's level
        // is the only thing in the way.
        using var visit = new Visit(9);
        foreach (var node in (int[])[5, 8]) Nodes[node].Level.SetLevel(1);
        visit.Play("open Skill; click node11; expect txtNextLevelSkill \"Needs hero level 10\"");
        // Counted from zero, so 9 is shown as level 10, just what the node needs.
        Manager.HeroLv.SetLevel(9);
        // No click and no step of time lies between, so the open window must answer to the change
        // of level itself.
        Assert.Equal(("", true), (Skills.txtNextLevelSkill.Text, Skills.btnGoldButton.Usable));
    }

    [Fact]
    public void Rows_show_the_next_level_beside_the_present_one()
    {
        using var visit = new Visit(8);
        // The index is the skill's level. Node1 stands at level 1, so entries 1 and 2 are the
        // present and the next one. Attack differs and gives "412 → 448"; the wait is 9 in both
        // and gets no arrow.
        var rows = Nodes[1].SkillBase.DataLevel;
        (rows[1], rows[2]) = (new DataSkillLevel { Attack = 412, timeCoolDown = 9 }, new DataSkillLevel { Attack = 448, timeCoolDown = 9 });
        // A share is shown as a percentage: .085 becomes "+8.5%". Node4 is not learnt, so its row
        // has one value and no arrow.
        Nodes[4].SkillBase.DataLevel[1].HeathPer = .085f;
        visit.Play("open Skill; click node1");
        Assert.Equal(["Damage: 412 → 448", "Ready again after 9 s"], Rows);
        // One sprite for the one level that node1 has.
        Assert.Single(Skills.slUpdateSkills.uiLevel.GetAll<Sprite>());
        visit.Play("click node4");
        Assert.Equal("Health: +8.5%", Rows[^1]);
        visit.Play("language German; click node0");
        // German sets a space before the percent sign, and `\s` also accepts one that does not
        // break. `Assert.Single` returns the only row, so a second row would fail as well.
        Assert.Matches(@"^Angriff: \+\d\s% → \+\d\s%$", Assert.Single(Rows));
    }

    [Fact]
    public void The_compass_is_seen_only_where_no_words_lie_even_after_the_screen_has_changed_its_shape()
    {
        using var visit = new Visit(8);
        // The compass is hidden at first and appears at 1024x768, which is taller for its width
        // and leaves room between the words.
        visit.Play("open Skill; run .5; gone facts/compass; size 1024x768; wait facts/compass");
        // Y grows upwards, and `side` is a share of the height. For a centred part at 100 with
        // height 40, .5 gives the top at 120 and -.5 the bottom at 80.
        float Edge(Widget part, float side) => part.Object.LocalPosition.Y + side * part.Size.Y;
        var facts = Skills.facts;
        // The top of the compass must lie above its own bottom and below the description. That
        // text hangs down from its position, so its lower edge is the position less the height of
        // the text.
        Assert.InRange(Edge(facts.compass, .5f), Edge(facts.compass, -.5f), Edge(facts.txtDesSkill, 0) - facts.txtDesSkill.TextSize.Y);
        // Its bottom must stay above the rows, whose upper edge is their position plus one full
        // height.
        Assert.InRange(Edge(facts.compass, -.5f), Edge(facts.rows.Get<Widget>()!, 1), Edge(facts.compass, .5f));
        visit.Play("size 1280x720; gone facts/compass");
    }

    /// <summary>
    /// Sweeps the real data of five heroes instead of chosen samples, so one badly filled entry is
    /// enough to fail.
    /// </summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Every_node_of_every_hero_has_plain_numbers_a_price_for_each_level_there_is_and_a_way_to_each_follower(int hero)
    {
        using var game = new SampleGame(new SamplePlayer(hero, 40));
        game.Play("open Skill");
        // Pairs by position: the tree's buttons must stand in the same order as the nodes.
        foreach (var (node, button) in Nodes.Zip(Skills.controlTreeSkill.listSkill))
        {
            // Each follower needs its own line, named like "way1-3", in the order of the data.
            Assert.Equal(node.Data.connectSkillIndex.Select(next => $"way{node.SkillIndex}-{next}"), button.listNoteConnect.Select(way => way.Parent!.Name));
            // A node stands at a fork when it has exactly one predecessor and that one leads on to
            // more than one node, as node1 does to 2 and 3.
            Assert.Equal(node.Data.preConnectSkillIndex is [var from] && Nodes[from].Data.connectSkillIndex.Length > 1, button.isFirstBrandPoint);
            for (var level = 0; level <= 10; level++)
            {
                node.Level.SetLevel(level);
                // Nothing is clicked here, so the name can match only if a change of level brings
                // its node into the window.
                Assert.Equal(node.SkillBase.Name, Skills.txtNameSkill.Text);
                Assert.NotEmpty(Rows);
                // Levels 0 to 9 have a next one to buy; at 10 both buttons must vanish.
                Assert.Equal((level < 10, level < 10), (Skills.btnGoldButton.Object.Active, Skills.btnGemButton.Object.Active));
                // Catches unfilled braces, an error text, three or more decimals, a "+%" without
                // its number, a space before the percent sign, and a row with no digit at all.
                Assert.All(Rows, static row => Assert.DoesNotMatch(@"[{}]|Error|\d\.\d{3}|\+%| %|^\D*$", row));
            }
        }
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void The_first_fork_asks_until_the_player_says_yes_and_learns_the_node_that_was_asked_about()
    {
        using var visit = new Visit(8);
        // The price of node3 from level 0 to 1, read before buying so that the soul spent can be
        // checked exactly.
        var (before, price) = (Purse, Design.GetTier(3, 0).soulUpgrade);
        visit.Play("open Skill; click node3; click btnGemButton; click \"No\"");
        // A "No" costs nothing and is not remembered, so the question has to come again.
        Assert.Equal((before, "0 1", 0), (Purse, Learnt, Preferences.GetInt("FirstBrandPoint")));

        visit.Play("click btnGemButton");
        // While the question is open, the choice moves to node2 and a purchase is tried. The "Yes"
        // must still buy node3, and with soul, as was asked.
        Skills.SetInfoSelectedSkill(2);
        Skills.UpdateSkillWithGold();
        visit.Play("click \"Yes\"; wait way1-3/lit; gone way1-2/lit; wait node5/nextMark; gone node2/nextMark");
        // Gold is untouched, soul falls by the one price, and the stored 1 remembers that the
        // question has been answered.
        Assert.Equal(((before.Gold, before.Soul - price), "0 1 3", 1), (Purse, Learnt, Preferences.GetInt("FirstBrandPoint")));

        // The answer outlives a restart, so learning node2 at the same fork goes through without a
        // question.
        using var again = visit.Game.Restart();
        again.Play("open Skill; click node3; click btnResetButton; click \"Yes\"; click \"OK\"; click node2; click btnGoldButton");
        Assert.Equal(("0 1 2", null), (Learnt, Notice));
    }

    [Fact]
    public void Every_fork_names_the_way_that_learning_closes()
    {
        using var visit = new Visit(8);
        // The two sides of a fork name each other: node3 closes The Long Cut, and node2 closes
        // Millwheel.
        visit.Play("open Skill; click node3; expect closedWay \"Closes The Long Cut\"; click node2; expect closedWay \"Closes Millwheel\"");
        // Takes the hero along one branch to the second fork, where nodes 8 and 9 exclude each
        // other.
        foreach (var node in (int[])[3, 5]) Nodes[node].Level.SetLevel(1);
        GameManager.Instance.UpdateLevelPlayer(11, 0);
        // The padlock belongs on the node that would be lost and not on the chosen one, so it
        // changes sides with the choice.
        visit.Play("click node8; expect closedWay \"Closes Light Feet\"; wait node9/closedMark; gone node8/closedMark");
        visit.Play("click node9; expect closedWay \"Closes Keen Eye\"; wait node8/closedMark; gone node9/closedMark");
        // Node5 lies between the forks and closes nothing.
        visit.Play("click node5; gone closedWay");
        // Once one side is learnt, the choice is made and neither side may warn any more.
        Nodes[8].Level.SetLevel(1);
        visit.Play("click node8; gone closedWay; click node9; gone closedWay");
    }

    [Fact]
    public void A_purse_that_is_too_light_learns_nothing_even_after_a_yes()
    {
        using var visit = new Visit(8);
        visit.Play("open Skill; click node3; click btnGoldButton");
        // The gold goes while the question is open, so the price must be checked again at the yes
        // and not only when asking. Seven short must be told as seven.
        SetCurrency(TypeResourcesValue.Gold, Design.GetTier(3, 0).goldUpgrade - 7);
        visit.Play("click \"Yes\"");
        Assert.Contains("You need 7 :gold: more.", Notice);
        // Two soul less than it costs to reset node1 from level 1.
        SetCurrency(TypeResourcesValue.Soul, Design.GetTier(1, 1).resetPrice - 2);
        var before = Purse;
        visit.Play("press Escape; click node1; click btnResetButton; run 1");
        // Here the lack is told through `Missing` and no question opens, unlike the lack of gold
        // above, which came as a notice.
        Assert.Equal((before, "0 1", "You need 2 :soul: more.", null), (Purse, Learnt, Missing, Notice));
    }

    [Fact]
    public void A_reset_is_of_the_node_that_was_asked_about_and_is_settled_once()
    {
        using var visit = new Visit(9);
        // Two levels bought for 234 and 1000 gold make 1234. Four fifths of that is 987.2, so 987
        // whole coins come back, while the reset from level 2 costs 17 soul.
        Nodes[3].Level.SetLevel(2);
        (Design.GetTier(3, 0).goldUpgrade, Design.GetTier(3, 1).goldUpgrade, Design.GetTier(3, 2).resetPrice) = (234, 1000, 17);
        var before = Purse;
        // Escape counts as a no; the second click must be able to ask again.
        visit.Play("open Skill; click node3; click btnResetButton; press Escape; click btnResetButton");
        Assert.Contains("17 :soul:", Notice);
        visit.Play("click \"Yes\"");

        // All of this before the reset has happened.
        Skills.ClickResetSkill();
        // Neither the repeated reset nor the new choice nor the purchase may touch the reset under
        // way, which belongs to node3.
        Skills.SetInfoSelectedSkill(5);
        Skills.UpdateSkillWithGold();
        Skills.SetInfoSelectedSkill(1);
        visit.Play("expect notice/text \"Unlearned. 987 :gold: came back to you.\"; click \"OK\"; run 1");
        visit.Play("wait node3/nextMark; gone node2/nextMark; gone way1-3/lit");
        // Paid and refunded once only: a second reset would show as another 987 gold or another 17
        // soul.
        Assert.Equal(((before.Gold + 987, before.Soul - 17), "0 1", TypeWindowInMainMenu.Skill), (Purse, Learnt, Window));
        Assert.Contains("\"Param1\":2,\"Param2\":\"Soul\"", Told("SkillTree_Reset"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_reset_that_is_no_longer_possible_at_its_moment_costs_and_pays_nothing(bool isSoulGone)
    {
        using var visit = new Visit(9);
        visit.Play("open Skill; click node3; click btnResetButton; click \"Yes\"");
        // Two ways to spoil it between the yes and the reset: the soul to pay is gone, or node5,
        // which follows node3, has been learnt.
        if (isSoulGone) SetCurrency(TypeResourcesValue.Soul, 0);
        else Nodes[5].Level.IncreaseCurrentLevel();
        // Taken after the soul was removed, so only what the reset itself does can make a
        // difference.
        var before = Purse;
        visit.Play("run 1");
        Assert.Equal((before, 1), (Purse, Nodes[3].Level.Lv));
    }

    [Fact]
    public void Leaving_right_after_the_yes_still_resets_once_and_blocks_nothing()
    {
        using var visit = new Visit(9);
        visit.Play("open Skill; click node3; click btnResetButton");
        // Called directly, so that `Close` follows with no step of time between them and the reset
        // has not yet happened.
        PopupManager.Instance.controlNotification!.ClickBtnYes();
        Skills.Close();
        // The result is still announced, and that node2 can be bought afterwards shows that the
        // early closing left nothing locked.
        visit.Play("click \"OK\"; click node2; click btnGoldButton; click \"Yes\"");
        Assert.Equal("0 1 2", Learnt);
    }

    [Fact]
    public void The_dots_go_out_when_the_hero_is_too_young_for_more_and_come_back_with_a_level()
    {
        using var visit = new Visit(5);
        // Three purchases bring node1 as far as a hero of level 5 may go, and the dots in the tree
        // have to vanish.
        visit.Play("open Skill; wait node1/payableMark; click node1; repeat 3; click btnGoldButton; end");
        visit.Play("gone payableMark; click node0");
        Assert.False(Skills.btnGoldButton.Usable || Skills.btnGemButton.Usable);
        visit.Play("press Escape; gone node0");
        Assert.False(UI.controlUIBottom.notiSkill!.Active);
        // Shown as level 8, since counting starts at zero. The menu's dot must light at once,
        // without the window being opened.
        Manager.HeroLv.SetLevel(7);
        Assert.True(UI.controlUIBottom.notiSkill.Active);
    }

    [Theory, InlineData(SkillTypeName.FireSpirit, 5), InlineData(SkillTypeName.WindSpirit, 6), InlineData(SkillTypeName.BlackHole, 8)]
    public void A_spell_that_deals_its_damage_again_and_again_says_how_often(SkillTypeName spell, int ticks)
    {
        using var game = new SampleGame(new SamplePlayer(4, 1));
        var node = Nodes.Single(node => node.SkillBase.TypeName == spell);
        // The line breaks on both sides make sure that the damage has a line of its own. The
        // amount is that of the next level, and only the count of ticks is fixed here.
        Assert.Contains($"\nDamage per tick: {node.GetDataSkillNextLevel()!.Attack} × {ticks}\n", node.GetDescription());
    }

    [Fact]
    public void A_whole_path_can_be_taken_back_from_its_end_and_stays_so()
    {
        using var visit = new Visit(21);
        visit.Play("open Skill");
        // The sample hero's path from its end back to the root, the only order in which each node
        // is free to go.
        foreach (var last in new[] { 12, 11, 8, 5, 3, 1, 0 })
        {
            // Asks for all twenty nodes and not just the next: of the whole tree only the end of
            // the path may be resettable.
            Assert.Equal([last], Enumerable.Range(0, 20).Where(ControlUISKillUpPlayer.CanResetSkill));
            visit.Play($"click node{last}; click btnResetButton; click \"Yes\"; click \"OK\"");
            // The record has to disappear; one that merely stayed behind unequipped would fail
            // here.
            Assert.DoesNotContain(Manager.currentDataPlayer.skillData, record => record.indexSkill >= last);
        }
        // Loads the stored state again, so a reset that was not saved would bring ranks and lit
        // ways back.
        using var again = visit.Game.Restart();
        again.Play("open Skill; wait node1/nextMark; gone node0/nextMark; gone rank; gone lit");
        Assert.False(ControlUISKillUpPlayer.CanResetSkill(0));
    }

    [Fact]
    public void The_whole_tree_is_seen_and_arrows_lead_along_a_wider_one()
    {
        using var visit = new Visit(8);
        visit.Play("open Skill; wait node19; gone arrowL; gone arrowR");
        // Half as large again, so the tree no longer fits and has to be scrolled.
        visit.Game.World.Scene.FindActive("tree")!.LocalScale = new Vector2(1.5f);
        // An arrow shows only while there is more on its side: none to the left at the start, none
        // to the right at the end.
        visit.Play("gone arrowL; click arrowR; gone arrowR; run .5; click node19; wait node19/activeNote; click arrowL; gone arrowL; wait arrowR");
    }

    [Theory]
    [InlineData("Vertical/UpRight", "Top Left")]
    [InlineData("Vertical/UpLeft", "Top Right")]
    [InlineData("Vertical/DownRight", "Left Down")]
    [InlineData("Vertical/DownLeft", "Right Down")]
    [InlineData("Horizontal/UpRight", "Right Down")]
    [InlineData("Horizontal/UpLeft", "Left Down")]
    [InlineData("Horizontal/DownRight", "Top Right")]
    [InlineData("Horizontal/DownLeft", "Top Left")]
    public void A_corner_joins_its_ends(string path, string sides)
    {
        using var game = new SampleGame(new SamplePlayer(Level: 1));
        game.Play("show Gallery/SkillCorners; run 1");
        var line = game.Find(path);
        // Compares the first two sprites in the order they are drawn in, with "dark" cut from
        // their names, so both shades count as the same side.
        Assert.Equal(sides, string.Join(' ', line.GetAll<Sprite>().Select(static side => side.Object.Name).Take(2)).Replace("dark", ""));
        // The length is that of the diagonal, as with 120 by 160, so it must come to 200 whatever
        // the shape of the corner; .01 allows for rounding.
        Assert.Equal(200, line.Get<Widget>()!.Size.Length(), .01f);
    }
}
