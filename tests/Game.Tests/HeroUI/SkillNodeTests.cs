/*
 * Tests the model behind the main menu: which skills can be learnt, what they cost and say, and
 * how the hero's card and figure follow each change. Most tests start from Unlearnt, a hero
 * without skills, and raise nodes with Learn. The helpers go through MainMenuController.Instance
 * each time, so after a restart or a new visit they read the new menu without further steps. Two
 * tests use a plain SampleGame instead and check only the texts of skills.
 */
using Tavro.DevTools;
using static Tavro.Tests.Books;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>The hero as the main menu holds it: skill tree, equipment, figure and card.</summary>
public sealed class SkillNodeTests
{
    static MainMenuController Model => MainMenuController.Instance!;
    static SkillPlayer[] Nodes => Model.ListSkillPlayer;

    /// <summary>
    /// Lists the nodes that could be learnt now and have not been, in the order of the tree, as in
    /// "2 3". It is empty when nothing is open.
    /// </summary>
    static string Open => string.Join(' ', Nodes.Where(static node => node.CheckIsActive() && !node.IsEquip).Select(static node => node.SkillIndex));

    static void Learn(params int[] nodes)
    {
        // Raises the level directly, without a click on a price. A node named twice gains two
        // levels.
        foreach (var node in nodes) Nodes[node].Level.IncreaseCurrentLevel();
    }

    /// <summary>A hero of this level who has learnt nothing.</summary>
    static Visit Unlearnt(int level) => new(level, static () => Manager.currentDataPlayer.skillData.Clear());

    [Fact]
    public void Learning_one_follower_closes_the_others_and_the_way_is_there_after_a_restart()
    {
        using var visit = Unlearnt(10);
        // Node 0 is there from the start with level 0, so it is neither open nor among the
        // equipped ids.
        Assert.Equal("1", Open);
        Assert.Empty(Model.GetEquipedSkillsId());
        Learn(1);
        Assert.Equal("2 3", Open);
        // Node 2 is taken twice and node 3 never. Choosing 2 closes 3 for good, and 4 then opens
        // the next pair, 6 and 7.
        Learn(2, 2, 4);
        Assert.Equal(("6 7", 1), (Open, Nodes[1].GetIndexSelectLineSkill()));
        Learn(7, 10);
        Assert.Equal("", Open); // The next one asks for level 11.
        var (ids, gold) = (Model.GetEquipedSkillsId(), Gold);

        using var later = visit.Game.Restart();
        var learnt = from node in Nodes where node.IsEquip select $"{node.SkillIndex}:{node.Level.Lv}";
        // Node 0 appears here with level 0 but has no id of its own in the list, which is why six
        // nodes stand against five ids.
        Assert.Equal("0:0 1:1 2:2 4:1 7:1 10:1", string.Join(' ', learnt));
        Assert.Equal((false, gold, 5), (Manager.isResetSkill, Gold, ids.Count));
        Assert.Equal(ids, Manager.GetActiveSkillsId());
        // SetLevel counts from 0, so 17 is the hero of shown level 18. That is enough to open node
        // 12 until it is locked.
        Manager.HeroLv.SetLevel(17);
        Assert.Equal("12", Open);
        Nodes[12].IsLock = true;
        Assert.Equal("", Open);
    }

    /// <summary>The first skill's second level asks for hero level 15.</summary>
    [Theory]
    [InlineData(15, 0, -1, true), InlineData(15, -1, 0, true), InlineData(15, -1, -1, false), InlineData(14, 0, 0, false)]
    public void A_level_needs_the_heros_level_and_one_of_its_two_prices(int heroLevel, int spareGold, int spareSoul, bool can)
    {
        using var visit = Unlearnt(heroLevel);
        Learn(1);
        // The node has level 1, so row 1 of its prices is the one for the second level.
        var (node, price) = (Nodes[1], ObjectDataManager.Instance.GetTier(1, 1));
        SetCurrency(TypeResourcesValue.Gold, price.goldUpgrade + spareGold);
        SetCurrency(TypeResourcesValue.Soul, price.soulUpgrade + spareSoul);
        // Either currency makes CanUpdate true, while each check answers for its own. With gold
        // exact and soul one short, the three are true, true and false. At hero level 14 all are
        // false although both prices could be paid.
        Assert.Equal((can, can && spareGold == 0, can && spareSoul == 0), (node.CanUpdate(), Model.CheckGoldUpdateSkill(1), Model.CheckSoulUpdateSkill(1)));
        Assert.Equal((price.goldUpgrade, price.soulUpgrade), (node.Resources.GetResource(0), node.GetPriceUpgrade(TypeResources.Resources, 1)));
    }

    [Fact]
    public void A_description_tells_the_next_level_and_at_the_top_the_last()
    {
        using var visit = Unlearnt(400);
        SetCurrency(TypeResourcesValue.Soul, 1_000_000);
        var (health, critical) = (Nodes[4], Nodes[8]);
        // The node is not learnt yet, so the text already tells what its first level will bring.
        Assert.Equal(health.SkillBase.Description + "\n" + UtilityGame.Format(SkillLocalization.SkillDescriptionHpPercent, 8.5), health.GetDescription());
        Assert.Equal("6", critical.GetInfoEnumPass(true));
        critical.Level.SetLevel(9);
        Assert.True(critical.CanUpdate());
        // Two more levels from 9 would make 11, but the node stops at 10. There is no next level
        // to tell of then, so the description keeps the last one, "24".
        Learn(8, 8);
        Assert.Equal((10, false, "24"), (critical.Level.Lv, critical.CanUpdate(), critical.GetInfoEnumPass(true)));
        health.IsLock = true;
        Assert.Equal(health.SkillBase.Description, health.GetDescription());
    }

    [Fact]
    public void Each_kind_of_skill_tells_its_own_numbers()
    {
        using var game = new SampleGame(new SamplePlayer(Level: 1));
        // One row fills the fields of all kinds at once, so a text that took the wrong field would
        // show a wrong number: .07 must come out as 7%, .2 as 20%.
        var (row, design) = (new DataSkillLevel { enumPassivePer = .07f, rateChange = .2f, targetAttack = 3, timeCoolDown = 9 }, ObjectDataManager.Instance);
        foreach (var (kind, told) in new Dictionary<SkillTypeName, string>
        {
            [SkillTypeName.AddExpRecieve] = "Experience from enemies: +7%",
            [SkillTypeName.MagicArmor] = "Chance 20%: heals 7% of the blow",
            [SkillTypeName.LifeSteal] = "Chance 20%: heals 7% of the damage",
            [SkillTypeName.MagicDamage] = "Magic damage: 7% of your attack",
            [SkillTypeName.MoveSpeed] = "Move speed: +7%",
            [SkillTypeName.CriticalRate] = "Critical chance: +7%",
            [SkillTypeName.Desolator] = "Extra damage: 7% of the hit",
            [SkillTypeName.BoostBonus] = "Potions and power-ups: +7%",
            [SkillTypeName.SpikeArmor] = "Chance: 20%\nDamage: +7%",
            [SkillTypeName.Flamethrower] = $"Lasts {design.statsSkillFlameThrower.Duration} s\nReady again after 9 s",
            [SkillTypeName.FireSpirit] = $"Targets: 3\nLasts {design.statsSkillFireSpirit.duration} s\nReady again after 9 s",
            [SkillTypeName.EarthSpirit] = $"Stuns for {design.statsSkillEarthSpirit.timeStun} s\nReady again after 9 s",
            [SkillTypeName.WindSpirit] = $"Lasts {design.statsSkillWindSpirit.duration} s\nReady again after 9 s",
            [SkillTypeName.BlackHole] = $"Lasts {design.statsSkillBlackHole.duration} s\nReady again after 9 s",
        })
        {
            // Relies on the order of the enum, where the kinds after SpikeArmor are the active
            // ones. A new passive kind placed behind it would be tested as active.
            var skill = new Skill { TypeName = kind, Type = kind > SkillTypeName.SpikeArmor ? SkillType.Active : SkillType.Passive };
            Assert.Equal($"{skill.Description}\n{told}", SkillDescription.Of(skill, row));
        }
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Every_level_of_every_skill_is_told_in_clean_numbers(int hero)
    {
        using var game = new SampleGame(new SamplePlayer(hero, 1));
        Assert.Equal(hero, Model.Figure.HeroId);
        // The pattern catches an error text, a brace left unfilled, four or more decimals as in
        // 0.0700001, and an empty line inside or a line break at the end.
        foreach (var node in Nodes)
            foreach (var row in node.SkillBase.DataLevel)
                Assert.DoesNotMatch(@"Error|[{}]|\.\d{4}|\n\n|\n$", SkillDescription.Of(node.SkillBase, row));
        Assert.NotNull(Nodes[1].GetAudioClip());
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void The_card_and_the_figure_follow_what_makes_the_hero_stronger()
    {
        using var visit = Unlearnt(35);
        var (card, figure) = (UI.controlUIPlayer, Model.Figure.Get<Skeleton>()!);
        // Taken before anything changes, since the card and the figure must follow without the
        // menu being opened again.
        var (attack, health, look) = (int.Parse(card.txtAttackPlayer.Text), int.Parse(card.txtHPPlayer.Text), figure.Look);
        // The sample hero's gear is at 35 / 3, cut to 11.
        Assert.Equal(11, Model.EquipmentStatDict[EquipmentType.Amulet].LevelEquip.Lv);
        Model.EquipmentStatDict[EquipmentType.Weapon].LevelEquip.SetLevel(30);
        Learn(1, 2, 4);
        Assert.True(int.Parse(card.txtAttackPlayer.Text) > attack && int.Parse(card.txtHPPlayer.Text) > health);
        Assert.NotEqual(look, figure.Look);

        Manager.currentDataPlayer.Name = "Wren";
        Manager.HeroLv.SetCurrentExp(Manager.HeroLv.ExpRequired / 2);
        // Half of the experience required must fill half of the bar.
        Assert.Equal(("Lv:35 Wren", .5f), (card.txtTilePlayer.Text, card.sdExpPlayer.Value));

        Model.EquipSkin(1);
        // The costume has to survive a new visit, which shows that it is kept with the hero and
        // not only on the figure.
        visit.Again();
        Assert.Equal(1, Model.Figure.SkinId);
        Model.UnEquipSkin();
        Assert.Equal((-1, false), (Model.Figure.SkinId, Manager.GetDataCreatePlayerInfo().isActiveSkin));
    }
}
