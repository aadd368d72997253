/*
 * Plays the main menu in the KeyMenu layout, whose scene is handed to SampleGame, and checks that
 * its buttons, panels, tabs and pages work on the same data as the game's managers. The tests
 * click by path, such as "tabs/skill", and compare what is visible with what ResourcesUtil and
 * GameManager report. Expected sums are mostly worked out from the tables instead of being written
 * down. Each test owns its game and most of them end by asking that no fault was logged.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class KeyLayoutTests
{
    /// <summary>
    /// Goes through the inactive elements too and keeps those whose given part is visible in the
    /// tree. Every element needs that part, since a missing one throws here. The query is lazy and
    /// looks at the scene when it is read.
    /// </summary>
    static IEnumerable<string> Shown<T>(Start game, Func<T, SceneObject?> part) where T : SelectBase =>
        game.World.Scene.GetAll<T>(true).Where(element => part(element)!.ActiveInTree).Select(static element => element.key);

    [Fact]
    public void Each_button_shows_its_own_panel_tab_and_page_and_no_other()
    {
        // The order matters, for the shop remembers its page: "tabs/shop" expects gem_1 only
        // because "gem/plus" was pressed just before. Empty strings mean that nothing of the kind
        // may be visible, as after closing the settings.
        using var game = new SampleGame(scene: LayoutSamples.KeyMenu);
        (string Button, string Key, string Page)[] presses =
        [
            ("stamina/plus", "shop", "stamina"), ("tabs/skill", "skill", ""), ("gold/plus", "shop", "package"),
            ("gem/plus", "shop", "gem_1"), ("tabs/shop", "shop", "gem_1"), ("tabs/upgrade", "upgrade", ""), ("tabs/setting", "setting", ""),
            ("setting-panel/close", "", ""), ("unique", "shop", "unique"), ("skip/plus", "shop", "skip"), ("packs-tab", "shop", "package"),
            ("tabs/skill", "skill", ""),
        ];
        foreach (var (button, key, page) in presses)
        {
            game.Play($"click {button}; run .4");
            // Joining all visible keys checks for exactly one: if shop and skill were both open,
            // the result would be "shopskill" and match neither.
            Assert.Equal(key, string.Concat(Shown<PanelInMainMenuSelect>(game, static panel => panel.window)));
            Assert.Equal(key, string.Concat(Shown<TabBottonMainMenu>(game, static tab => tab.outLineButton)));
            Assert.Equal(page, string.Concat(Shown<ItemTabLeftShop>(game, static tab => tab.conten)));
        }
        game.Play($"expect txtNameSkill \"{ObjectDataManager.Instance.GetSkill<Skill>(0, 0)!.Name}\"");
        game.Play("click back; wait SelectCharacter");
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void The_first_hero_stands_there_and_the_purses_follow_what_is_paid_for_gear()
    {
        // Gear at 0 makes the single purchase readable as level 1, and hero 1 differs from the
        // default of 0, so a figure that ignores the choice would be found out.
        using var game = new SampleGame(new(Hero: 1) { Gear = 0 }, scene: LayoutSamples.KeyMenu);
        game.Play("run .1");
        Assert.Equal(1, Assert.Single(game.World.Scene.GetAll<SkinPlayer>()).HeroId);
        game.Play($"expect stamina/amount \"{ResourcesUtil.Instance.GetResourceStamina()}/100\"");
        var before = ResourcesUtil.Instance.GetResourceSoul();
        game.Play("click tabs/upgrade; click weapon/btnUpdateGem");
        var after = ResourcesUtil.Instance.GetResourceSoul();
        Assert.True(after < before);
        Assert.Equal(1, GameManager.Instance.currentDataPlayer.itemWeapon.level);
        game.Play($"expect gem/amount \"{UtilityGame.ConvertKMT((float)after)}\"");
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void The_figure_wears_a_weapon_as_soon_as_it_is_paid_for()
    {
        using var game = new SampleGame(new() { Gear = 0 }, scene: LayoutSamples.KeyMenu);
        game.Play("give Soul 5000; run .1");
        var figure = Assert.Single(game.World.Scene.GetAll<SkinPlayer>()).Get<Skeleton>()!;
        var (first, gear) = (figure.Look, ObjectDataManager.Instance.equipmentCollection);
        game.Play("click tabs/upgrade");
        // Buys level after level until the table names another icon than that of level 0. Only
        // there is the figure due to look different; the 5000 soul given above pay for the way.
        for (var level = 0; gear.GetDataLevel(level)!.IconId == gear.GetDataLevel(0)!.IconId; level++) game.Play("click weapon/btnUpdateGem; run .3");
        Assert.NotEqual(first, figure.Look);
    }

    [Fact]
    public void The_shop_sells_for_money_and_for_soul_and_the_purses_follow()
    {
        using var game = new SampleGame(scene: LayoutSamples.KeyMenu);
        Numbers.SetPacks();
        game.Play("""click skip/plus; click tickets-page/pack-0/buy; click Store/buy; expect skip/amount "25" """);
        ReadNotices();
        var pack = ObjectDataManager.Instance.listItemShopTabStamina[0];
        // Stamina that is bought goes beyond the 100 that time alone can fill, and the bar must
        // show it, for instance 130/100 for a pack of 30 without bonus.
        game.Play($"""click stamina/plus; click stamina-page/pack-0/buy; expect stamina/amount "{100 + pack.value + pack.bonus}/100" """);
        game.Play($"""expect gem/amount "{950 - pack.price}" """);
        ReadNotices();
        // The place is that of the picture, which opens the details in the usual menu.
        game.Play("click gold/plus; run .5; click -60 0; click packs-page/buy; click Store/buy; wait notice/text");
        Assert.Equal(UtilityGame.BuyPackageComplete, Desk.Notice);
        ReadNotices();
        game.Play("click things-tab; click things-page/buttonIcon; wait notice/text");
        Assert.Empty(game.Faults);

        // Clicks at least once, so a purchase without any notice does not pass unseen. The second
        // of running lets a waiting notice open before the loop asks whether one is there.
        void ReadNotices()
        {
            do game.Play("""click "OK"; run 1""");
            while (PopupManager.Instance.IsNotificationOpening);
        }
    }

    [Fact]
    public void A_skill_is_learnt_for_gold_and_without_gold_the_way_leads_to_the_shop()
    {
        using var game = new SampleGame(new(Level: 40) { SkillGold = 0 }, scene: LayoutSamples.KeyMenu);
        // The price is read before the click, while the skill still stands at its first level;
        // afterwards GoldUpgrade may belong to the next one. Taking exactly the rest then empties
        // the purse for the second attempt.
        var gold = ResourcesUtil.Instance.GetResourceGold() - MainMenuController.Instance!.ListSkillPlayer[0].GoldUpgrade;
        game.Play($"""click tabs/skill; click skill-panel/btnGoldButton; owns Gold {gold}; take Gold {gold}; expect gold/amount "0" """);
        game.Play("""run .5; click skill-panel/btnGoldButton; click "Yes"; wait packs-page/buy""");
        // Level 2 and not 3: the click without gold led to the shop and taught nothing.
        Assert.Equal(2, GameManager.Instance.currentDataPlayer.skillData[0].level);
        Assert.Empty(game.Faults);
    }
}
