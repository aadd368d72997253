/*
 * Clicks through the main menu in its key layout and checks that panels, tabs and shop pages
 * agree, then that a paid upgrade reaches both the data and the purse on the screen. Both tests
 * drive a SampleGame with short scripts and compare what is shown with the singletons behind it;
 * each ends by asking for no faults.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class KeyLayoutTests
{
    /// <summary>
    /// Gives the keys of the elements whose part is visible, parents included. Callers join them
    /// into one text, so a single comparison finds a missing part as well as one too many: shop and
    /// skill open together would read as both keys in a row, and nothing open as "".
    /// </summary>
    static IEnumerable<string> Shown<T>(Start game, Func<T, SceneObject?> part) where T : SelectBase =>
        game.World.Scene.GetAll<T>(true).Where(element => part(element)!.ActiveInTree).Select(static element => element.key);

    [Fact]
    public void Each_button_shows_its_own_panel_tab_and_page_and_no_other()
    {
        using var game = new SampleGame(scene: LayoutSamples.KeyMenu);
        (string Button, string Key, string Page)[] presses =
        [
            ("stamina/plus", "shop", "stamina"), ("tabs/skill", "skill", ""), ("gold/plus", "shop", "package"),
            ("gem/plus", "shop", "gem_1"), ("tabs/shop", "shop", "gem_1"), ("tabs/upgrade", "upgrade", ""), ("tabs/setting", "setting", ""),
            ("setting-panel/close", "", ""), ("unique", "shop", "unique"), ("tabs/skill", "skill", ""),
        ];
        // The presses build on one another, so their order matters: tabs/shop follows gem/plus and
        // expects the page gem_1 to be still open.
        foreach (var (button, key, page) in presses)
        {
            game.Play($"click {button}; run .4");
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
        using var game = new SampleGame(new(Hero: 1) { Gear = 0 }, scene: LayoutSamples.KeyMenu);
        game.Play("run .1");
        Assert.Equal(1, Assert.Single(game.World.Scene.GetAll<SkinPlayer>()).HeroId);
        game.Play($"expect stamina/amount \"{ResourcesUtil.Instance.GetResourceStamina()}/100\"");
        // The purse is read before the click, since the test knows no price: it asks that the
        // amount falls, and that the text shows the new one.
        var before = ResourcesUtil.Instance.GetResourceSoul();
        game.Play("click tabs/upgrade; click weapon/btnUpdateGem");
        var after = ResourcesUtil.Instance.GetResourceSoul();
        Assert.True(after < before);
        Assert.Equal(1, GameManager.Instance.currentDataPlayer.itemWeapon.level);
        game.Play($"expect gem/amount \"{UtilityGame.ConvertKMT((float)after)}\"");
        Assert.Empty(game.Faults);
    }
}
