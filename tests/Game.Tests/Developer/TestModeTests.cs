/*
 * Drives the hidden test mode through a running game. The first class inherits the game, its
 * Manager and the tapping helper from its base class; its tests send short scripts to Play and
 * then read the managers, the saved resources or the scene. Several of them first show that a
 * cheat does nothing while the mode is off, then turn it on and repeat the step. The second class
 * starts the game twice on one folder to see when a save can be read.
 */
using Tavro.Developer;

namespace Tavro.Tests;

public sealed class TestModeTests : InDevelopersMenu
{
    /// <summary>
    /// Evaluated anew at each read, so after game has been replaced by a restart the values come
    /// from the new one.
    /// </summary>
    bool[] Switches =>
        [Manager.isTest, AdsManager.Instance.testMode, AnalyticManager.Instance.isTest, Manager.debug!.Active, game.Find("levelUpButton").Active];

    [Fact]
    public void Three_taps_on_both_hidden_buttons_switch_the_mode_and_all_that_follows_it_until_the_game_ends()
    {
        // Taps add up over calls: 3 and 2 are not enough, and one more on the second button makes
        // 3 and 3. After a switch the count begins at zero, so 2 and 3 change nothing until the
        // first button gets its third tap.
        TapHiddenButtons(3, 2);
        Assert.DoesNotContain(true, Switches);
        TapHiddenButtons(0, 1);
        Assert.DoesNotContain(false, Switches);
        TapHiddenButtons(2, 3);
        Assert.DoesNotContain(false, Switches);
        TapHiddenButtons(1, 0);
        Assert.DoesNotContain(true, Switches);

        Play("run 10");
        TapHiddenButtons();
        // The mode has to outlive a change of scene: the level button is still there and lifts the
        // hero from 35 to 36.
        SceneManager.Open(NameScene.mainMenu);
        Play("run 1; click levelUpButton");
        Assert.Equal(36, Manager.HeroLv.UILevel);
        game = game.Restart();
        Assert.DoesNotContain(true, Switches);
    }

    [Theory]
    [InlineData("click hiddenButton1; run 8", 2, 3, true)]
    [InlineData("click hiddenButton1; run 10", 2, 3, false)]
    [InlineData("click hiddenButton2; run 20", 3, 2, true)]
    public void Taps_are_forgotten_ten_seconds_after_the_first_on_the_first_button(string before, int first, int second, bool isOn)
    {
        // One early tap and two later ones make three only if the early one still counts. After 8
        // seconds it does, after 10 it is dropped. A tap on the second button starts no clock, so
        // it still counts after 20.
        Play(before);
        TapHiddenButtons(first, second);
        Assert.Equal(isOn, Manager.isTest);
    }

    [Fact]
    public void The_desk_gives_nothing_until_its_switch_is_on()
    {
        var points = ResourcesUtil.Instance.GetResourceLadderPoint();
        Play("click developer; click ipLadderPointHack; type 250; press Enter; click ipVipHack; type 99; press Enter");
        Play("click ipLevelHack; type 999; press Enter");
        // The values are typed but the desk is off, so the level stays at 35 and no tier is set.
        Assert.Equal((points, -1, 35), (ResourcesUtil.Instance.GetResourceLadderPoint(), Manager.premiumUserTest, Manager.HeroLv.UILevel));

        // The typed values stay in their fields and work once the desk is on. Those too high are
        // cut down: 99 gives tier 6 and 999 gives level 500.
        Play($"click isOn; click addPoints; expect ladderPoints \"{points + 250}\"; click setTier; expect membership \"6\"; click setLevel");
        Assert.Equal(TypePremiumUser.BigBoss, Manager.dataPlayerCreated.lastPremiumUser);
        Assert.Equal(500, Manager.HeroLv.UILevel);
    }

    [Fact]
    public void The_desk_hands_out_a_pack_of_soul()
    {
        var pack = ObjectDataManager.Instance.listItemShopTabSoul[4];
        Play($"click developer; click isOn; click fifthPack; owns Soul {950 + pack.value + pack.bonus}");
    }

    [Theory]
    [InlineData("UI/NoelEvent", "addCoins"), InlineData("UI/NoelEvent; run 1; click tabSpin", "addSpinCoins")]
    [InlineData("UI/HaloweenPopup", "pumkinButton")]
    public void The_festivals_have_a_button_for_a_thousand_coins(string window, string button)
    {
        Play($"show {window}; run 2; gone {button}");
        // The window is shown again after the flag is set, and only this second showing must have
        // the button.
        Manager.isTest = true;
        Play($"show {window}; run 2");
        // The sum is put into the script before the click happens, so it is the old amount plus
        // 1000.
        Play($"click {button}; owns EventCoin {ResourcesUtil.Instance.GetResourceEventCoin() + 1000}");
    }

    [Fact]
    public void An_accessorys_details_raise_its_level_only_in_the_test_mode()
    {
        Play("open Accessories; click pageAccessory; run .3");
        game.World.Scene.GetInChildren<ItemInventoryUI>()!.Get<Button>()!.OnClick.Invoke();
        Play("run .5");
        static int Levels() => ResourcesUtil.Instance.GetResourceAccessory().OfType<ItemDistinc>().Sum(static item => item.level);
        var (details, before) = (game.World.Scene.GetInChildren<PopupInventoryController>()!, Levels());
        foreach (var isOn in new[] { false, true })
        {
            // Off comes first, so the sum taken before the loop still holds when the second pass
            // expects one level more.
            Manager.isTest = isOn;
            details.OnClickChestLevelAccessory();
            Assert.Equal(isOn ? before + 1 : before, Levels());
        }
    }

    [Fact]
    public void The_account_asks_for_the_backup_of_a_typed_id()
    {
        const string stranger = "1234567890123456";
        TapHiddenButtons();
        Play($"open Login; click input; type {stranger}; click btnRestore; run 2");
        Assert.Equal(stranger, ServerManager.idTest);
    }

    [Fact]
    public void A_battle_has_its_cheats_only_in_the_test_mode()
    {
        Play("show Battle/1-1; run 3");
        Assert.Null(game.World.Scene.GetInChildren<CheatGamePlay>(true));
        Manager.isTest = true;
        Play("show Battle/1-1; run 3");
        // Taken from the second battle, since the one shown before the flag was set has no cheats.
        var (mode, hero) = (ManagerModeBase.Instance, ManagerModeBase.Instance.GetPlayer());
        var (seconds, full) = (mode.TotalTimePlay, hero.stat.health.GetFinal());

        Play("click cheatTime; click cheatTime; click cheatTime");
        // Three clicks add 30 seconds; the spare second is for the time that the clicks themselves
        // take.
        Assert.InRange(mode.TotalTimePlay - seconds, 30, 31);
        Play("click cheatHealth; run 1; click cheatHealth");
        Assert.Equal(full * .8f, hero.stat.health.Hp, 2f);
    }
}

public sealed class TestersTrialTests
{
    [Theory, InlineData(true, true, "Marlow"), InlineData(true, false, null), InlineData(false, true, null)]
    public void Only_a_testers_trial_reads_the_saves_before_the_title_has(bool isTest, bool isTrial, string? name)
    {
        var folder = Directory.CreateTempSubdirectory("tavro-trial-").FullName;
        // Disposed before the second start opens the same folder, which then finds Marlow only on
        // disk.
        using (var earlier = new Start(folder))
        {
            earlier.Load();
            GameManager.Instance.CreateHero(0, "Marlow");
        }
        using (new Start(folder))
        {
            (GameManager.Instance.isTest, GameManager.Instance.isTryingHero) = (isTest, isTrial);
            Assert.Equal(name, GameManager.Instance.GetDataPlayer(0)?.Name);
        }
        Directory.Delete(folder, true);
    }
}
