/*
 * Checks the window that opens for a stage before its battle: difficulties, rewards, drops,
 * enemies on the picture, ranking board and the way into the fight. Show walks there through the
 * menu and counts stages from 1, while RequestSelectMap and the map data count maps and stages
 * from 0. Tests change the shared game data before the window reads it, then compare its views or
 * go on into the battle. Each test has its own SampleGame, and Dispose fails the test if that game
 * has collected faults.
 */
using Tavro.Developer;
using Tavro.DevTools;
using static Tavro.Core.TypeLevelMap;

namespace Tavro.Tests;

public sealed class StageRequestTests : IDisposable
{
    /// <summary>Has won Amberwood and the first stage of the Sunken Court, each fourth stage with two stars.</summary>
    readonly SampleGame game = new(new SamplePlayer(Level: 17));

    /// <summary>
    /// The stamina amounts below rest on these fares: 6 for a stage on Normal and on Hard alike.
    /// </summary>
    public StageRequestTests() => Numbers.SetFares();

    static MapLevelManager Maps => MapLevelManager.Instance;
    static ControlRequestMap Request => SampleMenu.Window<ControlRequestMap>(TypeWindowInMainMenu.MapRequest);
    /// <summary>
    /// The difficulties that can be pressed now, in the order of their buttons; the getter reads
    /// the window anew at each use.
    /// </summary>
    static TypeLevelMap[] Open => [.. Request.buttonLevelMap.Where(static view => view.button.Usable).Select(static view => view.valueAction)];

    public void Dispose()
    {
        // Catches faults that a test's own assertions did not look for.
        Assert.Empty(game.Faults);
        game.Dispose();
    }

    void Show(int stage) => game.Play($"click startPve; click btnBackMap; click stage{stage}; wait play");

    [Fact]
    public void Three_stars_open_the_next_difficulty_which_pays_more()
    {
        // Set before the window opens. On Hard, 37 gold times 1.8 is 66.6, shown as 66, and 20
        // experience times 2.5 is 50.
        Difficulty.Multiplies(Hard, 1.8f);
        ObjectDataManager.Instance.listDataGameDifficult[2].bonusExp = 2.5f;
        Maps.GetDataStageRaw(0, 0).rwGold = 37;
        Maps.GetDataStageRaw(0, 0).rwExp = 20;
        Show(1);
        Assert.Equal([Normal, Hard], Open);
        // The stage is won on Normal, so it can be skipped there; on Hard, not yet won, the button
        // is off and notiSkip shows instead.
        Assert.Equal((true, false), (Request.btnSkipBattle!.Usable, Request.notiSkip!.Active));

        game.Play("click hard/button; expect txtNumStatmina \"-6\"; click extreme/lockObj; wait notice/text; press Escape; gone notice/text");
        // The click on the locked difficulty brought a notice and must have left Hard selected.
        Assert.Equal([Hard], Request.buttonLevelMap.Where(static view => view.effectSelect.Active).Select(static view => view.valueAction));
        Assert.Contains("+66[-] gold", Request.txtRewardGold!.Text);
        Assert.Contains("+50[-] experience", Request.txtRewardExp!.Text);
        Assert.Equal((false, true), (Request.btnSkipBattle.Usable, Request.notiSkip.Active));

        // Stage 1-4 has two stars on Normal, too few for Hard, but a win on Nightmare keeps
        // Nightmare open. On the second map the stage after the last won one opens on Normal, and
        // those beyond it not at all.
        Maps.DoneLevelStateGame(Nightmare, 0, 3, 1, 70, 70, 0, 0);
        (int Map, int Stage, TypeLevelMap[] Open)[] cases = [(0, 3, [Normal, Nightmare]), (1, 1, [Normal]), (1, 2, []), (2, 0, [])];
        foreach (var (map, stage, open) in cases)
        {
            Request.RequestSelectMap(Normal, map, stage);
            Assert.Equal(open, Open);
        }
        // Stages 5 and 6, counted from 0, lie on either side of the border between two story
        // groups.
        Assert.Equal(Localize.GetLocalizedString("stage_description_map_1_group_0"), ControlRequestMapBase.StoryOf(1, 5));
        Assert.Equal(Localize.GetLocalizedString("stage_description_map_1_group_1"), ControlRequestMapBase.StoryOf(1, 6));
    }

    [Fact]
    public void Drops_are_those_of_the_difficulty_with_the_rarest_first_and_materials_last()
    {
        var (places, all) = (ObjectDataManager.Instance.CollectionAccessoryData, ObjectDataManager.Instance.accessoriesData.AccessoriesDataDict.Values);
        var (plain, rare) = (all.MinBy(static thing => thing.rarity)!, all.MaxBy(static thing => thing.rarity)!);
        static AccessoryCollection At(int id, params TypeLevelMap[] where) =>
            new() { id = id, dropAccessoryCollectionMap = [.. where.Select(static difficulty => new InfoMapContainItem(difficulty, 0, 1))] };
        // The common accessory stands before the rare one, so the window has to sort them. It is
        // listed twice for Normal and appears twice, while id 99,999 belongs to no accessory and
        // is left out.
        places.accessoryCollection = [At(plain.id, Normal, Normal), At(99_999, Normal), At(rare.id, Normal, Hard)];
        places.materialCollection = [At(0, Normal)];

        Show(2);
        Assert.Equal([rare, plain, plain, AccessoriesHelper.GetMaterialsData(0)], Request.listItemsRecipes.Select(static cell => cell.itemDataOfView));
        game.Play($"click hard/button; click btnItem; expect PopupInfoItem/nameLabel \"{rare.NameLocalize}\"");
        // Of the four entries just the rare accessory is also listed for Hard.
        Assert.Single(Request.listItemsRecipes);
    }

    /// <summary>The Bramble Knight rides through 1-7 and waits in 1-15.</summary>
    [Theory, InlineData(7, false), InlineData(15, true)]
    public void The_picture_promises_the_boss_only_where_he_fights(int stage, bool isThere)
    {
        Show(stage);
        var boss = "enemy-" + ObjectDataManager.Instance.listBossCollection[0];
        // The boss is among the enemies of both stages, so his absence from the picture of 1-7 is
        // not simply due to the stage lacking him.
        Assert.Contains(ObjectDataManager.Instance.listBossCollection[0], Maps.GetDataStageRaw(0, stage - 1).listEnemyId.Keys);
        Assert.Equal(isThere, Request.enemies.Any(view => view.skeleton.Figure == Templates.Current.Assets.Get<Figure>(boss)));
    }

    /// <summary>Stronger ones wait in each of these stages, and in most others.</summary>
    [Theory, InlineData(0, 5, "Thornling"), InlineData(0, 12, "Dusk Bat"), InlineData(1, 6, "Naga Harper"), InlineData(2, 7, "Bramble Knight")]
    public void The_picture_has_in_front_whom_the_stage_is_about(int map, int stage, string enemy)
    {
        Show(1);
        Request.RequestSelectMap(Normal, map, stage);
        // An enemy's place in the list of names is also the number in the name of its figure.
        var id = ObjectDataManager.Instance.listEnemiesName.IndexOf(enemy);
        Assert.Equal(Templates.Current.Assets.Get<Figure>("enemy-" + id), Request.enemies[0].skeleton.Figure);
    }

    /// <summary>Eight stages in a row had the same three on their pictures, and players took them for the same stage.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void No_stage_has_the_enemy_in_front_whom_its_neighbour_has(int map)
    {
        Show(1);
        // The window reuses its views, so the figure is read right after each selection. ToList
        // walks the stages once; Zip would otherwise select them all a second time.
        var inFront = Enumerable.Range(0, UtilityGame.MAX_STAGE_IN_MAP).Select(stage =>
        {
            Request.RequestSelectMap(Normal, map, stage);
            return Request.enemies[0].skeleton.Figure;
        }).ToList();
        Assert.All(inFront.Zip(inFront.Skip(1)), static pair => Assert.NotSame(pair.First, pair.Second));
    }

    [Fact]
    public void A_stage_names_its_boss_and_until_it_is_won_who_is_new_on_the_road()
    {
        Show(1);
        (int Map, int Stage, string Told)[] cases =
        [
            (0, 0, ""), (0, 14, "Boss: Bramble Knight"), (1, 1, "New here: Will-o'-Wisp"), (1, 5, ""), (1, 14, "Boss: Mire Idol"),
            (2, 7, "Boss: Bramble Knight"),
        ];
        // Amberwood is won, yet its boss is still named, whereas a newcomer is told of only before
        // the win. A boss may also stand in mid-map, as in the third map's eighth stage.
        foreach (var (map, stage, told) in cases)
        {
            Request.RequestSelectMap(Normal, map, stage);
            // The stage is part of both tuples so that a failure tells which case it was.
            Assert.Equal((stage, told), (stage, Request.newcomer.Text));
        }
    }

    [Fact]
    public void The_bar_below_the_drops_leads_to_the_last_of_them()
    {
        Show(2);
        var (view, last) = (Request.scrollRecipes.Get<Panel>()!, Request.listItemsRecipes.Last());
        // The last drop must start out of view, or the drag would prove nothing.
        Assert.False(view.Covers(last.Position.AsVector2()));
        game.Play("run .5; drag -400 -276 to 200 -276");
        Assert.True(view.Covers(last.Position.AsVector2()));
    }

    [Fact]
    public void Stamina_is_taken_once_and_the_battle_comes_whatever_is_pressed()
    {
        Show(2);
        // Leaves 12 stamina, enough for two fares: a second payment would show as 0 instead of 6.
        game.Play("take Stamina 88; click hard/button; click play");
        Request.PlayGame();
        // Tries to change the difficulty after the start; the battle must still be the one on
        // Hard.
        Request.ClickLevelMap(Normal);
        Request.StartGame();
        SampleMenu.Windows.BackGlobalWindow();
        Assert.True(Request.IsOpened);
        game.Play("wait gameplayPVEMode; owns Stamina 6");
        Assert.Equal((Hard, 0, 1), (DataSceneManager.Instance.typeLevelMap, DataSceneManager.Instance.mapId, DataSceneManager.Instance.stageId));
    }

    [Fact]
    public void Missing_stamina_suggests_more_and_the_request_comes_back()
    {
        Show(2);
        game.Play("take Stamina 95; click play; gone play");
        // One more is what is missing, as 5 are left and the fare is 6.
        Assert.Equal(1, GameManager.Instance.deltaStamina);
        game.Play("run .5; press Escape; wait play; owns Stamina 5; give Stamina 1; click play; wait gameplayPVEMode; owns Stamina 0");
    }

    [Fact]
    public void A_full_bag_asks_first()
    {
        var profile = GameManager.Instance.dataPlayerCreated;
        while (!profile.Inventory.isFullMaterial) ResourcesUtil.Instance.AddResource(TypeResources.Recipes, 0, 1, false);
        Show(2);
        // Closing the question costs nothing; the fare of 6 is taken once the player chooses to
        // play all the same.
        game.Play("click play; click PopupFullSlot/close; run 1; owns Stamina 100; click play; click PopupFullSlot/btnPlay");
        game.Play("wait gameplayPVEMode; owns Stamina 94");
    }

    [Fact]
    public void A_win_comes_onto_the_board_of_its_own_stage()
    {
        Show(2);
        game.Play("run 2; expect place3/nameUser \"...\"; gone beFirst; click play; wait gameplayPVEMode");
        game.World.Until(static () => ManagerModeBase.Instance?.GetPlayer().isControl == true);
        // Slower than the two regulars that every stage's board has.
        ((ManagerPVEMode)ManagerModeBase.Instance).TotalTimePlay = 62;
        Campaign.Clear(game.World, () => game.World.Clock.Scale == 0);
        // Read after the fight, which adds its own time to the 62 seconds. The expected text is
        // made for one minute and some seconds, so 75 would read 1m15s.
        var seconds = ((ManagerPVEMode)ManagerModeBase.Instance).TotalTimePlay;
        game.Play("run 1");
        ((ManagerPVEMode)ManagerModeBase.Instance).NextToMap();
        // The window comes back for another stage, whose third place must still be empty; the
        // result belongs to stage 2.
        game.Play("wait play; run 2; expect place3/nameUser \"...\"; press Escape; click stage2");
        game.Play($"expect place3/nameUser \"Marlow\"; expect place3/point1 \"1m{seconds - 60}s\"; press Escape");

        // A refused ranking is shown like an empty board, with the invitation to be the first.
        using var empty = new Spoilt(Config.RouterGetRankingData, BadReply.Refused);
        game.Play("click stage4; wait beFirst; expect place1/nameUser \"...\"");
    }

    [Fact]
    public void A_stage_is_won_without_a_fight_only_in_the_test_mode()
    {
        DeveloperBuild.Install();
        Show(4);
        Request.CheatPassStage();
        // Without the test mode the call changes nothing, and the two stars of each fourth stage
        // remain.
        Assert.Equal((2, false), (Maps.GetMapStar(0, 3, Normal), Request.cheat!.Active));
        GameManager.Instance.isTest = true;
        // Pressing the difficulty again refreshes the window, which brings up the cheat button now
        // that the mode is on.
        game.Play("click normal/button; click cheat");
        Assert.Equal(3, Maps.GetMapStar(0, 3, Normal));
    }
}
