/*
 * Checks that what a player pays for in the menu is what the hero has in battle, and that the
 * advice after a defeat leads to the right window. Growth holds shortcuts to the design tables,
 * the purse, the popup text and the event log, which GearWindowTests uses too. GrowthTests plays a
 * scripted evening, restarts the game, plays the next day and recomputes the hero's stats from the
 * tables. Its other tests compare two battles and click through the advice buttons.
 */
namespace Tavro.Tests;

/// <summary>What the windows of a growing hero have in common.</summary>
static class Growth
{
    /// <summary>
    /// Asks for the instance on each use, so that a test which restarts the game does not go on
    /// with the tables of the one before.
    /// </summary>
    public static ObjectDataManager Design => ObjectDataManager.Instance;

    /// <summary>
    /// A pair of plain numbers, so a value taken before a purchase stays as it was and can be
    /// compared later.
    /// </summary>
    public static (long Gold, long Soul) Purse => (Campaign.Gold, Campaign.Soul);

    public static string Missing => PopupManager.Instance.controlBuyItems!.lbNotification.Text;

    /// <summary>
    /// The level counts from 0. This is the table's own row and not a copy, so a test that sets a
    /// price here changes what the game reads.
    /// </summary>
    public static EquipmentDataLevel Gear(int level) => Design.equipmentCollection.ListEquipmentDataLevel[level];

    /// <summary>The first property of an accessory.</summary>
    public static PropertyData GrantOf(int accessory) =>
        AccessoriesHelper.GetPropertyData(AccessoriesHelper.GetAccessoryData(accessory).listIdsPropertype[0]);

    /// <summary>What the developers were told under this name.</summary>
    public static string Told(string name) =>
        File.ReadLines(Path.Combine(DataFolder.Path!, "events.log")).Last(line => line.Contains($"\"{name}\""));
}

public sealed class GrowthTests
{
    [Fact]
    public void The_next_battle_has_the_gear_the_skills_and_the_costume_that_were_paid_for()
    {
        // A semicolon separates the steps of a script, so those in the story's text become commas
        // before it is played.
        static string Story(string name) => File.ReadAllText(Path.Combine(StoryTests.stories, "growing", name)).Replace(';', ',');
        using var evening = new SampleGame(new(Level: 8));
        var (before, design) = (Growth.Purse, Growth.Design);
        evening.Play(Story("1-growing.txt"));

        // Five clicks on the weapon bought as many levels. Both resets gave gold back, though one node was bought with soul.
        var (gear, node, reset) = (Growth.Gear(2), design.GetTier(3, 0), design.GetTier(3, 1).resetPrice);
        var weapon = Enumerable.Range(2, 5).Sum(static level => Growth.Gear(level).PriceGold);
        // The weapon goes from 2 to 7, which costs rows 2 to 6. Each reset returns four fifths of
        // a node's gold. The multiplication has to come first in whole numbers: 999 * 4 / 5 is
        // 799, while 4 / 5 alone would be 0.
        var gold = weapon + 2 * gear.PriceGold + 3 * node.goldUpgrade - 2 * (node.goldUpgrade * 4 / 5);
        var left = (before.Gold - gold, before.Soul - gear.PriceSoul - node.soulUpgrade - 2 * reset - (int)design.GetSkinData(0, 1)!.Soul);
        Assert.Equal(left, Growth.Purse);

        using var morning = evening.Restart();
        morning.Play(Story("2-next-day.txt"));
        // The restart must neither lose a purchase nor charge for it twice.
        Assert.Equal(left, Growth.Purse);
        // Row 7 is the hero of level 8, as rows count from 0.
        var (hero, plain) = (ManagerModeBase.Instance.GetPlayer(), Growth.Design.GetHeroDataLevel(0, 7));
        static DataSkillLevel First(int node) => Growth.Design.GetSkill<Skill>(0, node)!.DataLevel[1];
        // Gear is added first and the skill multiplies the sum: 100 + 50 with a share of .1 gives
        // 165. Health follows the same rule with node 4, while defence and critical damage have no
        // skill behind them here.
        Assert.Equal((plain.Attack + Growth.Gear(7).Attack) * (1 + First(0).AttackPer), hero.stat.physicalDamage.GetFinal(), 1f);
        Assert.Equal(plain.Def + Growth.Gear(3).Defend, hero.stat.physicalDefense.GetFinal(), 1f);
        Assert.Equal((plain.HpMax + Growth.Gear(3).Hp) * (1 + First(4).HeathPer), hero.stat.health.GetFinal(), 1f);
        Assert.Equal(plain.Crit + Growth.Gear(3).Critical, hero.stat.critical.GetFinal(), .0001f);
        Assert.Equal([1, 2], hero.skillController.ListSkillActive.Select(static skill => skill.SkillIndex));
        Assert.Equal([0, 4], hero.skillController.ListSkillPassive.Select(static skill => skill.SkillIndex));
        Assert.Equal("skin-0-1", hero.skinPlayer.anim!.Look);
        Assert.Empty(evening.Faults.Concat(morning.Faults));
    }

    /// <summary>The basic attack adds a share to every blow, which grows with its level.</summary>
    [Fact]
    public void A_lasting_skill_fights_with_the_level_that_was_paid_for()
    {
        static float AttackAt(int level)
        {
            // The level is set before the battle begins, because the hero takes his stats from his
            // data when he enters it.
            using var battle = new Campaign(level: 8, before: () => GameManager.Instance.currentDataPlayer.skillData[0].level = level);
            return battle.Hero.stat.physicalDamage.GetFinal();
        }
        using var game = new SampleGame();
        var rows = Growth.Design.GetSkill<Skill>(0, 0)!.DataLevel;
        // Dividing the two attacks cancels what hero and gear add, so only the skill's shares
        // remain. Shares of .1 and .4 would give 1.4 / 1.1, about 1.27.
        Assert.Equal((1 + rows[7].AttackPer) / (1 + rows[1].AttackPer), AttackAt(7) / AttackAt(1), .001f);
    }

    /// <summary>
    /// The last click lands on a part of the expected window, so it can succeed only if the button
    /// has opened that one.
    /// </summary>
    [Theory]
    [InlineData("buttonUpdateChar", "Update/weapon")]
    [InlineData("buttonUpdateSkill", "Skill/node0")]
    public void The_advice_after_a_lost_battle_leads_to_its_window(string button, string part)
    {
        using var battle = new Campaign(level: 8);
        battle.RunOutOfTime();
        battle.Game.Play($"click Revive/cancel; click {button}; wait mainMenu; run 1; click {part}");
        Assert.Empty(battle.Game.Faults);
    }

    [Theory]
    [InlineData("upgrade", "Update/weapon")]
    [InlineData("skill", "Skill/node0")]
    [InlineData("accessory", "Accessories/close")]
    public void Each_row_of_the_advice_leads_to_its_window(string row, string part)
    {
        using var game = new SampleGame();
        // Shows the dialog directly, without a lost battle, so that every row can be tried on its
        // own.
        game.Play($"show UI/GamePlay/Dialogs/Stronger; click gridStronger/{row}; wait mainMenu; run 1; click {part}");
        Assert.Empty(game.Faults);
    }
}
