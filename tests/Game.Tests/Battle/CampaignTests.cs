/*
 * Plays real campaign stages and checks how they end: what is paid, saved, shown and announced,
 * also when endings cross or the game stops midway. Campaign sets up the stage, and its before
 * action can still change the tables, as it runs after the defaults are written. A test usually
 * strikes the enemies down with Clear or Win, lets the world run to the dialog, notes what the
 * battle holds, restarts, and compares that with Gold, Experience and the map data. The notes must
 * be taken before the restart, because the battle does not outlive it.
 */
using Tavro.DevTools;
using static Tavro.Tests.Campaign;

namespace Tavro.Tests;

public sealed class CampaignTests
{
    /// <summary>
    /// Looked up at each use, as a test may restart the game between two of them.
    /// </summary>
    static MapLevelManager Maps => MapLevelManager.Instance;

    /// <summary>This stage has fewer sections than its map.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_has_won_stays_before_the_gate_that_is_shut(bool isAuto)
    {
        using var battle = new Campaign();
        battle.Win();
        // The gate belongs to the last section that this stage uses, which lengthSpawnPoint tells,
        // and not to the last one of the map.
        var (hero, gate) = (battle.Hero, battle.Mode.managerMapBase.SpawnPoint[battle.Mode.lengthSpawnPoint - 1].posGateRight.Position.X);
        hero.Position = hero.Position with { X = gate - 2 };
        hero.autoController.SetAutoPlayer(isAuto);
        if (!isAuto) battle.Game.Play("down D+L");
        battle.World.Run(5);
        // On autoplay the range is a single point, so the hero must not move at all. Steered by
        // hand he may walk up to the gate but not through it.
        Assert.InRange(hero.positionX, gate - 2, isAuto ? gate - 2 : gate);
    }

    /// <summary>
    /// The limits are strict. 48 s leave 192 of 240, which is more than 191 and gives three stars;
    /// 49 s leave exactly 191 and give two. 73 s leave 167, more than 166; 74 s leave 166 and give
    /// one star. The bonus is 100 / (4 - stars) in whole numbers: 100, 50, 33.
    /// </summary>
    [Theory]
    [InlineData(48, 3, 100), InlineData(49, 2, 50), InlineData(73, 2, 50), InlineData(74, 1, 33)]
    public void A_win_pays_by_its_stars_and_is_there_after_a_restart(int seconds, int stars, int bonus)
    {
        using var battle = new Campaign(before: static () => Maps.GetDataStageRaw(0, 0).rwGold = Maps.GetDataStageRaw(0, 0).rwExp = 100);
        var (mode, gold) = (battle.Mode, Gold);
        battle.Win();
        mode.TotalTimePlay = seconds; // The last blow has stopped the clock.
        // Loot that comes after the last blow still has to be paid, so it is added when the battle
        // is already won.
        mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 120);
        var earned = battle.Earned;
        Assert.True(earned > 0);
        // The ending takes six and a half seconds if nobody shortens it.
        Assert.Equal(6.5, battle.AwaitDialog(), .1);
        // This is the loot without the stage's bonus, which is why the bonus is added separately
        // below.
        var found = mode.goldEndGame;

        battle.Restart();
        Assert.Equal(gold + found + bonus, Gold);
        Assert.Equal(earned + bonus, Experience);
        Assert.Equal(stars, Maps.GetMapStar(0, 0, TypeLevelMap.Normal));
        Assert.Equal(seconds, UtilityGame.ConvertSecond(Maps.GetmapDataState(TypeLevelMap.Normal, 0, 0)!.bestTime));
        Assert.True(Maps.IsUnlocked(TypeLevelMap.Normal, 0, 1));
    }

    /// <summary>Two and a half seconds in slow motion, and a little of the cheer. What is pressed right after the last blow was still meant as one.</summary>
    [Theory, InlineData(.1f, false), InlineData(1.8f, true)]
    public void Whoever_has_seen_the_hero_cheer_often_goes_on_with_a_press(float after, bool counts)
    {
        using var battle = new Campaign();
        battle.Win();
        battle.World.Run(after);
        Input.Current.Press(Key.Enter);
        battle.World.Run(.2);
        Input.Current.Release(Key.Enter);
        // Whatever the value of after, 3.5 s have now passed since the win: after, then 0.2, then
        // 3.3 - after. Half a second later a press that counted has taken effect, long before the
        // usual 6.5 s.
        battle.World.Run(3.3 - after);
        Assert.False(battle.Mode.canBackToMenu);
        battle.World.Run(.5);
        Assert.Equal(counts, battle.Mode.canBackToMenu);
        // By now a press works at once, also for whoever pressed too early the first time.
        Input.Current.Press(Key.Enter);
        battle.World.Run(.1);
        Assert.True(battle.Mode.canBackToMenu);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whom_a_new_hero_has_called_away_from_a_result_hears_at_home_what_he_has_won(bool comesWithHim)
    {
        using var battle = new Campaign(stage: 3);
        battle.Win();
        battle.AwaitDialog();
        // This takes the player from the result to the page of another hero before the win has
        // been shown at home.
        battle.Mode.MeetHero(2);
        battle.Game.Play("""wait SelectCharacter; run 2; expect wayBack "Back to Marlow"; wait lootWaits""");
        // With the new hero the news names the one who won, since another comes home. Without him
        // the winner returns himself and finds the usual window, which one click settles.
        battle.Game.Play(comesWithHim
            ? """give Soul 500; click purchase/gem; run .5; click "Yes"; run .5; click "OK"; run .5; click create/next; wait "Marlow: Amberwood 1-4";"""
            : """press Escape; wait mainMenu; wait "Amberwood 1-4"; click "Go on"; gone "Amberwood 1-4";""");
        if (comesWithHim) return;
        // The next time he comes home, it is no news.
        SceneManager.Open(NameScene.mainMenu);
        battle.World.Run(3);
        // Opening the menu a second time would show the window again if the news had not been
        // marked as seen.
        Assert.NotEqual(TypeWindowInMainMenu.ShowItems, Visit.Window);
    }

    [Fact]
    public void A_stage_whose_map_is_missing_is_fought_on_the_first_one()
    {
        using var game = new SampleGame(scene: static () =>
        {
            BattleSamples.Stage(1, 0);
            // Number 99 has no map. The stage's own data are set before, so the fight has its
            // enemies and lacks just the scenery that belongs to it.
            DataSceneManager.Instance.LoadMapPVE(99);
        });
        // There is no mode while the scene loads; comparing with true makes null count as not yet.
        game.World.Until(static () => ManagerModeBase.Instance?.GetPlayer().isControl == true);
        Clear(game.World, static () => ManagerModeBase.Instance.isWinGame);
        Assert.Empty(game.Faults);
    }

    [Theory]
    [InlineData(false, 0, 0), InlineData(true, 0, 0), InlineData(false, 4, 120)]
    public void A_game_that_ends_before_the_result_is_won_all_the_same_and_once(bool fellFirst, double seconds, int foundLate)
    {
        // The first two stages are entered as done so that the third is the one in turn, and
        // stageProcessing can move on from 2 to 3.
        using var battle = new Campaign(stage: 2, before: static () =>
        {
            Maps.GetDataStageRaw(0, 2).rwGold = Maps.GetDataStageRaw(0, 2).rwExp = 100;
            for (var stage = 0; stage < 2; stage++) Maps.DoneLevelStateGame(TypeLevelMap.Normal, 0, stage, 1, 90, 90, 0, 0);
        });
        var (mode, gold) = (battle.Mode, Gold);
        Clear(battle.World, () => mode.TotalEnemyRemaining == 1 && mode.listEnemies.Count == 1);
        // A group of 0 or more marks a drop that is certain. It is put into the bag by hand, so
        // the outcome does not depend on whether the hero has picked it up.
        var sure = mode.monsterDropData.First(static drop => drop.group >= 0);
        mode.AddAccessory(sure.rewardDrop.type, sure.rewardDrop.id, 1);
        // The hero falls while one enemy still stands, and that enemy falls afterwards. It has to
        // count as a win.
        if (fellFirst) battle.Die();
        battle.Win();
        var stars = mode.GetStar();
        battle.World.Run(seconds);
        if (foundLate > 0) mode.AddValueResourcesCommon(TypeResourcesValue.Gold, foundLate);
        battle.World.Step();
        // The buttons must still be missing, or the test would no longer stop the game before its
        // result.
        Assert.Null(mode.controlUI.controlUIWinLose!.Object.FindActive("buttons"));
        // The stage's 100 are divided by 4 - stars, as in a win that was seen to its end. The sum
        // is taken here because goldEndGame is gone after the restart.
        var (paid, earned) = (gold + mode.goldEndGame + 100 / (4 - stars), battle.Earned + 100 / (4 - stars));

        // The first restart tells of the win at home. The second must neither tell it again nor
        // pay it again, which the balances below would show.
        battle.Restart();
        battle.Game.Play("wait \"Amberwood 1-3\"");
        battle.Restart();
        battle.Game.Play("run 2; gone ShowItems/claim");
        Assert.Equal((paid, earned, stars), (Gold, Experience, Maps.GetMapStar(0, 2, TypeLevelMap.Normal)));
        Assert.Equal((3, -1), (Maps.stageProcessing, GameManager.Instance.currentDataPlayer.stageIdLose));
        // The two stages that were entered as done do not count as battles won.
        Assert.Equal((1, 1), (GameCounter.Instance.allTimeCounterData.WinPVEBattleCount, GameCounter.Instance.allTimeCounterData.PassPVEBattleCount));
        Assert.Contains(sure.group, Loot.DroppedGroups(2));
        Assert.True(ResourcesUtil.Instance.GetCountItemByIdItem(sure.rewardDrop.type, sure.rewardDrop.id) > 0);
    }

    [Fact]
    public void What_lies_about_when_a_stage_is_won_comes_to_the_hero_and_is_paid()
    {
        // Without the stage's gold, any rise in the balance comes from what was picked up.
        using var battle = new Campaign(before: static () => Maps.GetDataStageRaw(0, 0).rwGold = 0);
        var (mode, gold, owned) = (battle.Mode, Gold, ResourcesUtil.Instance);
        Clear(battle.World, () => mode.TotalEnemyRemaining == 1 && mode.listEnemies.Count == 1);
        var far = battle.Hero.Position + new Vector3(5, 1, 0);
        mode.SpawnCoinInMap(700, far);
        mode.DropSoul(mode.listEnemies.OfType<EnemyController>().Single());
        // Read after the soul was dropped and before it is picked up, hence the one more that is
        // expected at the end.
        var souls = Soul;
        battle.World.Run(1);
        battle.Win();
        mode.CreateAccessory(new Item(TypeResources.Materials, 3, 4), far);
        // What still lies about and what was already found are noted at the same moment, so that
        // no coin is missed or counted twice. The sum exceeds 700 because the enemies have dropped
        // coins of their own.
        var lying = mode.listCoinInGame.Sum(static coin => coin.Get<CoinInGame>()!.valueCoin);
        var (found, materials) = (mode.goldEndGame, owned.GetCountItemByIdItem(TypeResources.Materials, 3));
        Assert.True(lying > 700);
        battle.World.Until(() => mode.canBackToMenu);
        Assert.Equal((gold + found + lying, souls + 1), (Gold, Soul));
        Assert.Equal(materials + 4, owned.GetCountItemByIdItem(TypeResources.Materials, 3));
        // The count is static and would carry over into the next battle if a collected coin did
        // not leave it.
        Assert.Equal(0, CoinInGame.count);
    }

    /// <summary>He has last words, and a coin that was about to vanish lies far away. The game may end with the frame of the last blow.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Whatever_has_fallen_when_a_boss_falls_is_the_players(bool endsAtOnce)
    {
        using var battle = new Campaign(stage: 14, before: static () => Maps.GetDataStageRaw(0, 14).rwGold = 0);
        var (mode, gold) = (battle.Mode, Gold);
        // A boss can change his shape, and killing him sooner would not end the fight. So this
        // waits until one is lost, he stands alone and can be hurt.
        Clear(battle.World, () => mode.listEnemies is [EnemyController { shapesLost: > 0, CanHurt: true }]);
        // Stunned, he lets the coin grow old for six seconds without interfering.
        mode.listEnemies[0].Stun(99);
        mode.SpawnCoinInMap(700, battle.Hero.Position + new Vector3(5, 1, 0));
        battle.World.Run(6);
        var found = mode.goldEndGame;
        battle.Win();
        var lying = mode.listCoinInGame.Sum(static coin => coin.Get<CoinInGame>()!.valueCoin);
        var prize = mode.monsterDropData.Single(static drop => drop.rewardDrop.type == TypeResources.Accessory).rewardDrop;
        Assert.True(lying > 700);
        // A single frame after the blow is all that the game gets here, so the loot must be
        // secured by then and not when it reaches the hero.
        if (endsAtOnce) battle.World.Step();
        else
        {
            battle.World.Until(() => mode.listCoinInGame.Count == 0, 5);
            // The coins arrive while the boss is still speaking; the way to the menu opens later.
            Assert.False(mode.canBackToMenu);
            battle.World.Until(() => mode.canBackToMenu, 12);
        }

        battle.Restart();
        battle.Game.Play("wait mainMenu; run 1");
        Assert.Equal((gold + found + lying, 1), (Gold, ResourcesUtil.Instance.GetCountItemByIdItem(prize.type, prize.id)));
    }

    [Fact]
    public void What_a_stage_owes_comes_to_a_hero_who_has_walked_on()
    {
        using var battle = new Campaign(stage: 1);
        var mode = battle.Mode;
        Clear(battle.World, () => mode.TotalEnemyRemaining == 1 && mode.listEnemies.Count == 1);
        var owed = mode.monsterDropData.Where(static drop => drop.group >= 0).ToList();
        Assert.Equal([TypeResources.Recipes, TypeResources.Materials], owed.Select(static drop => drop.rewardDrop.type));
        // No kill reaches the index int.MaxValue, so the drops cannot come with an ordinary enemy
        // and remain owed until the last one.
        foreach (var drop in owed) (drop.isDrop, drop.indexMonster) = (false, int.MaxValue);
        // Things that were dropped earlier would blur the count, so both the ground and the bag
        // are emptied.
        foreach (var early in battle.World.Scene.GetAll<Pickup>()) early.Despawn();
        mode.resourceAccessory.Clear();
        var last = mode.listEnemies.OfType<EnemyController>().Single();
        // The loot falls six units to the left of the hero. The enemy is put back beside him
        // afterwards, and just the loot stays behind.
        last.Position = battle.Hero.Position + new Vector3(-6, 0, 0);
        mode.DropAccessory(last);
        last.Position = battle.Hero.Position;
        battle.World.Run(5);
        // After five seconds nothing has been taken up yet; after eleven it has come by itself, in
        // full number.
        Assert.Empty(mode.resourceAccessory);
        battle.World.Run(6);
        Assert.All(owed, drop => Assert.Equal(drop.rewardDrop.value, mode.resourceAccessory[drop.rewardDrop.type][drop.rewardDrop.id]));
    }

    [Theory]
    [InlineData("true", 5), InlineData("false", 0)]
    public void An_advert_after_a_battle_pays_soul(string isOn, int soul)
    {
        using var battle = new Campaign();
        Visit.Switches[RemoteConfigKey.KeyEnableIntensityAds] = isOn;
        // The advert is marked as loaded, for without one there would be nothing to show or to pay
        // for.
        AdvertisementManager.Instance.IsLoadedInterstitial = true;
        var before = Soul;
        battle.RunOutOfTime();
        // The soul is there as soon as the battle is finished, before a button is pressed. The
        // notice about it waits for the menu.
        Assert.Equal(before + soul, Soul);
        battle.Game.Play("click Revive/cancel; click Result/menu; wait mainMenu; run 1.5");
        Assert.Equal(soul > 0 ? Localize.GetLocalizedString("receive_soul_for_the_ads") : "", Desk.Notice);
    }

    [Fact]
    public void A_win_is_one_for_the_records_and_for_the_events_milestones()
    {
        // The event's first entry is pointed at the stage that is played here, so this win has to
        // complete it.
        using var battle = new Campaign(before: static () => ObjectDataManager.Instance.allDataEventStage[0].stage = 0);
        battle.Win();
        battle.AwaitDialog();
        battle.Restart();
        Assert.Equal((1, 1), (GameCounter.Instance.allTimeCounterData.WinPVEBattleCount, GameCounter.Instance.allTimeCounterData.PassPVEBattleCount));
        Assert.Equal([0], GameManager.Instance.dataAccount.dataEventStage.allIdEventStageComplete);
    }

    [Fact]
    public void The_last_blow_is_seen_from_near_and_the_hero_cheers_whenever_he_stands_about()
    {
        using var battle = new Campaign();
        var (hero, camera) = (battle.Mode.GetPlayer(), ManagerStateCamera.Instance.Get<CameraFollow>()!);
        bool IsCheering() => ArenaFight.IsCheering(hero);
        battle.Win();
        battle.World.Run(1);
        // One second after the blow the camera is near and the hero does not cheer yet.
        Assert.Equal((true, false), (camera.Zoom > 1.1f, IsCheering()));
        battle.World.Until(IsCheering, 2);
        // Walking breaks off the cheer, and standing still brings it back within a second. A stun,
        // tested next, does not interrupt it.
        battle.Game.Play("down D; run .2");
        Assert.False(IsCheering());
        battle.Game.Play("up D");
        battle.World.Until(IsCheering, 1);
        hero.Stun(.5f);
        battle.World.Run(.3);
        Assert.True(IsCheering());
        battle.AwaitDialog();
        // The camera must be back at its usual distance when the dialog opens, while the cheer
        // goes on.
        Assert.Equal((true, 1f), (IsCheering(), camera.Zoom));
    }

    [Fact]
    public void Who_falls_right_after_the_last_blow_is_seen_from_the_usual_distance()
    {
        using var battle = new Campaign();
        battle.Win();
        battle.World.Run(.3);
        // The defeat cuts into the close view, 0.3 s after the win. Whatever would have led the
        // camera back must not be lost with it.
        battle.Mode.GameOver(false);
        battle.AwaitDialog();
        Assert.Equal(1, ManagerStateCamera.Instance.Get<CameraFollow>()!.Zoom);
    }

    /// <summary>But no button lies there within half a second, where a finger may still be striking.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Stars_and_buttons_have_come_a_second_after_the_result_and_a_new_level_in_between(bool isLevelDue)
    {
        using var battle = new Campaign();
        // With 1 the window for a new level comes up over the result, and with 9 it stays away.
        GameManager.Instance.currentDataPlayer.bonusLevelUp = isLevelDue ? 1 : 9;
        battle.Win();
        battle.AwaitDialog();
        var result = (ControlUIPVEWinLose)battle.Mode.controlUI.controlUIWinLose!;
        // A part has come when it is visible and its clip has run out. One without a clip player
        // would never pass.
        bool HasCome(SceneObject part) => part is { ActiveInTree: true } && part.Get<ClipPlayer>() is { Playing: false };
        battle.World.Run(.5);
        Assert.False(result.buttons.Active);
        // Together with the half second above this makes 1.05 s after the dialog.
        battle.World.Run(.55);
        Assert.All(result.star.sprStars, star => Assert.True(HasCome(star)));
        if (isLevelDue)
        {
            battle.World.Until(static () => !PopupManager.Instance.IsAllPopupClose, .1);
            // The new level holds the buttons back until its window is closed; then they have 0.8
            // s to appear.
            Assert.False(result.buttons.Active);
            battle.Game.Play("click LevelUp/close");
            battle.World.Run(.8);
        }
        Assert.True(HasCome(result.buttons));
    }

    [Fact]
    public void Those_who_count_for_nothing_fall_with_the_last_who_counts()
    {
        using var battle = new Campaign();
        var mode = battle.Mode;
        Clear(battle.World, () => mode.TotalEnemyRemaining == 1 && mode.listEnemies.Count == 1);
        var last = mode.listEnemies[0];
        // This enemy is left out of the count, so the stage can be won while he stands.
        mode.managerMapBase.SpawnPoint[0].SpawnEnemy(0, 0, false).dontCountDie = true;
        // A blow may not take effect while the enemy cannot be hurt, so it is repeated in each
        // frame until the win.
        battle.World.Until(() =>
        {
            last.ReduceHealth(1e7f, false);
            return mode.isWinGame;
        });
        Assert.Empty(mode.listEnemies);
    }

    /// <summary>A barrel with an imp in it is in the air, an icicle over his head and poison in his blood when the last enemy falls.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_win_ends_it_all_and_he_cheers(bool fellFirst)
    {
        using var battle = new Campaign();
        var (mode, hero) = (battle.Mode, battle.Hero);
        Clear(battle.World, () => mode.TotalEnemyRemaining == 1 && mode.listEnemies.Count == 1);
        var last = mode.listEnemies[0];
        // The yeti is the owner of the barrel and the icicle. He does not count, so the last enemy
        // still decides the battle.
        var yeti = mode.managerMapBase.SpawnPoint[0].SpawnEnemy(Lair.Yeti, 0, false);
        yeti.dontCountDie = true;
        Thing<VatRoiRaTuEnemy>("Stowaway", 1).enemyControler = yeti;
        var icicle = Thing<ItemRainDrop>("Icicle", 0);
        icicle.characterController = yeti;
        icicle.InitSkill(false, 1);
        // Both have to be open to harm: the hero for the poison, and the enemy for the blow that
        // is to end it.
        battle.World.Until(() => hero.CanHurt && last.CanHurt);
        hero.Object.GetOrAdd<SkillMiniMushroom>().StartGiveDamage(GiveDamageOnTime.MildPoison(hero), 8);
        if (fellFirst) battle.Die();
        last.ReduceHealth(1e12f, false);
        var health = 0f;
        // For 240 frames no enemy may appear, not even the imp from the barrel, and the hero's
        // health may rise but not sink. Since health starts at 0, the first frame sets the mark.
        // This holds also if he had fallen, as the win raises him.
        for (var frame = 0; frame < 240; frame++)
        {
            battle.World.Step();
            Assert.Empty(mode.listEnemies);
            Assert.True(hero.stat.health.Hp >= health && hero.stat.health.Hp > 0, $"{hero.stat.health.Hp} after {frame} frames");
            health = hero.stat.health.Hp;
        }
        Assert.Equal(hero.skinPlayer.victory[0], hero.skeletonAnimation.On(PlayerSpineController.GestureTrack)?.Name);
        battle.AwaitDialog();

        // Puts a thing four units above the hero and x to his side: the barrel comes down beside
        // him, the icicle straight on him.
        T Thing<T>(string name, float x) where T : Component =>
            SmartPool.Instance.Spawn(Templates.Current.Find($"Enemy/Things/FrostgatePass/{name}")!, hero.Position + new Vector3(x, 4, 0)).Get<T>()!;
    }

    [Fact]
    public void A_harder_difficulty_multiplies_the_bonus_and_the_points_of_its_enemies()
    {
        using var game = new SampleGame();
        Difficulty.Multiplies(TypeLevelMap.Extreme, 3);
        // The table is changed before the stage starts. Three times 30 makes 90 gold and 90
        // experience, and an enemy's 12 points become 36.
        Maps.GetDataStageRaw(0, 0).rwGold = Maps.GetDataStageRaw(0, 0).rwExp = 30;
        Maps.StartMapLevel(TypeLevelMap.Extreme, 0, 0, false);
        game.Play("wait gameplayPVEMode");
        Assert.Equal((90, 90, 36), (ManagerModeBase.Instance.bonusGold, ManagerModeBase.Instance.bonusEXP, ManagerModeBase.Instance.GetScoreEnemy(12)));
    }

    /// <summary>
    /// Five times 2.5 is 12.5 and counts as 12; at triple rate it is 37.5 and counts as 37.
    /// Rounding each share by itself would give 10 or 15 in the first case. The bonus of 30 is
    /// multiplied too.
    /// </summary>
    [Theory]
    [InlineData(1, 12, 30), InlineData(3, 37, 90)]
    public void The_experience_that_the_result_shows_is_what_was_paid(int ratio, int kills, int bonus)
    {
        using var battle = new Campaign();
        GameManager.Instance.SetRatioExp(ratio, 0);
        // The stage is started again so that it is played with the new ratio from its beginning.
        MapLevelManager.Instance.StartMapLevel(TypeLevelMap.Normal, 0, 0, false);
        battle.Game.Play("wait loadingScene; wait gameplayPVEMode");
        var mode = battle.Mode;
        for (var i = 0; i < 5; i++) mode.AddExpToPlayer(2.5f, true);
        Assert.Equal(kills, mode.expEndGame);
        battle.Win();
        battle.AwaitDialog();
        // The kills of the win add to expEndGame, so it is read again here and not taken from the
        // figure above.
        Assert.Equal((bonus, Experience), (mode.bonusEXP, mode.expEndGame + mode.bonusEXP));
    }

    [Theory]
    [InlineData("the hero is struck in the win"), InlineData("time runs out in the win"), InlineData("the last enemy falls in the loss")]
    public void Endings_that_cross_are_one_win(string crossing)
    {
        // With 90 gold, three stars pay 90 and one star pays 30, so the sum tells how the win was
        // rated.
        using var battle = new Campaign(before: static () => Maps.GetDataStageRaw(0, 0).rwGold = 90);
        var (mode, gold) = (battle.Mode, Gold);
        Clear(battle.World, () => mode.TotalEnemyRemaining == 1 && mode.listEnemies.Count == 1);
        if (crossing == "the last enemy falls in the loss") battle.Die();
        battle.Win();
        if (crossing == "the hero is struck in the win") battle.Hero.ReduceHealth(1e12f, false);
        if (crossing == "time runs out in the win") mode.TotalTimePlay = mode.timeToFinish - 1;
        // Whatever crosses the win must not start the ending anew or cut it short.
        Assert.Equal(6.5, battle.AwaitDialog(), .1);
        battle.Game.Play("run 8; gone Revive/btnGem; expect Result/lbTitle \"Stage cleared\"");

        // Stars go by the clock as it stands when the result is made up. Moved to one second
        // before the limit, it leaves a single star and a third of the gold.
        var paid = mode.goldEndGame + (crossing == "time runs out in the win" ? 30 : 90);
        battle.Restart();
        Assert.Equal((gold + paid, true), (Gold, Maps.IsCompletedStage(TypeLevelMap.Normal, 0, 0)));
    }

    /// <summary>Somebody who neither dodges nor buys anything. A skill is taught from the fifth level on, and shall be there before the third stage.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public void A_beginner_wins_the_first_stages_at_once_and_is_soon_ready_for_a_skill(int hero)
    {
        using var game = new SampleGame(new SamplePlayer(hero, 1));
        // The stages follow each other in one game, so experience and equipment carry over as they
        // would for a real beginner.
        for (var stage = 1; stage <= 4; stage++)
        {
            game.Play($"patience 120; show Battle/1-{stage}; fight; expect Result/lbTitle \"Stage cleared\"; run 1");
            // Lv counts from 0, hence the one that is added. Level 2 is due after the first stage
            // and level 5 from the second on, but not more than 8.
            Assert.InRange(GameManager.Instance.HeroLv.Lv + 1, stage == 1 ? 2 : 5, 8);
            // The percentage is a fraction: at least a fifth of his health must be left without
            // any dodging.
            Assert.InRange(ManagerModeBase.Instance.GetPlayer().stat.health.GetPercent(), .2f, 1);
            Assert.InRange(Maps.GetMapStar(0, stage - 1, TypeLevelMap.Normal), 2, 3);
        }
        Assert.Empty(game.Faults);
    }

    /// <summary>His two wins bring a third of the stages' bonus, and skills are taught from level 5 on.</summary>
    [Fact]
    public void Who_needs_all_his_time_is_ready_for_a_skill_before_the_third_stage_too()
    {
        using var battle = new Campaign(stage: 14); // Its first two stages pay what the table says.
        for (var stage = 0; stage < 2; stage++)
        {
            battle.Game.Play($"show Battle/1-{stage + 1}");
            battle.AwaitControl();
            battle.Win();
            // One second before the limit gives the lowest rating, and so the smallest bonus that
            // a win can bring.
            battle.Mode.TotalTimePlay = battle.Mode.timeToFinish - 1;
            battle.AwaitDialog();
            Assert.Equal(1, Maps.GetMapStar(0, stage, TypeLevelMap.Normal));
        }
        Assert.Equal(5, GameManager.Instance.HeroLv.UILevel);
    }

    /// <summary>
    /// The stage already has a best time of 70 s. A run of 60 replaces it, and one of 90 leaves it.
    /// </summary>
    [Theory]
    [InlineData(60, 60), InlineData(90, 70)]
    public void The_best_time_only_gets_better(int seconds, int best)
    {
        using var battle = new Campaign(level: 5);
        battle.Win();
        // The countdown is stopped, or it could change the planted time before the result is
        // saved.
        battle.Mode.CancelCalls("TimeCountOver");
        battle.Mode.TotalTimePlay = seconds;
        battle.AwaitDialog();
        Assert.Equal(best, UtilityGame.ConvertSecond(Maps.GetmapDataState(TypeLevelMap.Normal, 0, 0)!.bestTime));
    }

    [Fact]
    public void A_win_without_its_result_waits_for_its_hero_and_leaves_the_better_time_of_another()
    {
        using var battle = new Campaign(level: 5);
        var (manager, gold) = (GameManager.Instance, Gold);
        battle.Win();
        // One frame is enough to record the win but not to show its result, so the pay is still
        // pending when the other hero takes over.
        battle.World.Step();
        manager.CreateHero(1, "Wren");
        Preferences.SetInt("WELCOMED1", UtilityGame.MAX_HERO_LEVEL); // A newcomer would bring some gold.
        manager.SelectPlayerStartGame(1);
        SceneManager.Open(NameScene.mainMenu);
        battle.Game.Play("run 1; owns EXP 0");
        // The pending gold belongs to the hero who won; the newcomer must not receive it.
        Assert.Equal(gold, Gold);
        // The second hero wins the same stage in 9 s with one star. After the restart the entry
        // must join the best of both: three stars from the first win and 9 s from this one.
        Maps.DoneLevelStateGame(TypeLevelMap.Normal, 0, 0, 1, 9, 9, 0, 0);
        manager.SaveDataToLocal();

        battle.Restart();
        var won = Maps.GetmapDataState(TypeLevelMap.Normal, 0, 0)!;
        Assert.Equal((3, 9), (won.star, UtilityGame.ConvertSecond(won.bestTime)));
        Assert.True(Gold > gold);
    }

    [Theory]
    [InlineData("win"), InlineData("death"), InlineData("time")]
    public void Escape_at_every_moment_of_an_ending_neither_loses_nor_doubles_the_pay(string ending)
    {
        using var battle = new Campaign(before: static () => Maps.GetDataStageRaw(0, 0).rwGold = Maps.GetDataStageRaw(0, 0).rwExp = 100);
        var (mode, gold) = (battle.Mode, Gold);
        mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 120);
        mode.AddAccessory(TypeResources.Materials, 3, 4);
        if (ending == "win") battle.Win();
        else if (ending == "death") battle.Die();
        else battle.RunOutOfTime();

        var (found, learnt) = (0, 0);
        // Escape is pressed and released in each frame, so it meets each step of the ending. What
        // the battle holds is noted before each press, and the last note stands when the battle
        // has gone.
        battle.World.Until(() =>
        {
            if (!mode.Alive()) return true;
            (found, learnt) = (mode.goldEndGame, mode.expEndGame);
            Input.Current.Press(Key.Escape);
            battle.World.Step();
            Input.Current.Release(Key.Escape);
            return false;
        }, 15);
        battle.Game.Play("wait mainMenu");

        battle.Restart();
        // The gold expected is the same for the three endings, 100 above what was found, whereas
        // the 100 experience come with a win alone.
        Assert.Equal((gold + found + 100, learnt + (ending == "win" ? 100 : 0)), (Gold, Experience));
        Assert.Equal(4, ResourcesUtil.Instance.GetCountItemByIdItem(TypeResources.Materials, 3));
        Assert.Equal(ending == "win", Maps.IsCompletedStage(TypeLevelMap.Normal, 0, 0));
        Assert.Equal(ending == "win" ? -1 : 2_000_000, GameManager.Instance.currentDataPlayer.stageIdLose);
    }

    [Fact]
    public void Leaving_early_keeps_the_experience_and_forfeits_the_loot()
    {
        using var battle = new Campaign(before: static () => ResourcesUtil.Instance.TotalTimeAuto = 300);
        var (mode, gold) = (battle.Mode, Gold);
        Clear(battle.World, () => mode.countSpawn == 1);
        mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 120);
        var (earned, seconds) = (battle.Earned, mode.TotalTimePlay);
        // Leaving twice must settle the battle once. A second settlement would take the seconds on
        // autoplay twice.
        mode.BackMenu();
        mode.BackMenu();

        battle.Restart();
        // The 120 gold are forfeited, the experience stays. Autoplay is charged by the time
        // played: after 12 s, 288 of 300 would be left.
        Assert.Equal((gold, earned, 300 - seconds), (Gold, Experience, ResourcesUtil.Instance.TotalTimeAuto));
    }

    [Fact]
    public void Experience_is_saved_every_half_minute()
    {
        using var battle = new Campaign();
        battle.Mode.AddExpToPlayer(7, true);
        // Up to the 29th second the experience exists just in the battle. Another 1.1 s cross the
        // half minute, and then it survives a restart without any ending.
        battle.World.Until(() => battle.Mode.TotalTimePlay == 29, 30);
        Assert.Equal(0, Experience);
        battle.World.Run(1.1);
        battle.Restart();
        Assert.Equal(7, Experience);
    }

    [Fact]
    public void A_replay_costs_its_stamina_once_and_begins_with_the_level_that_was_reached()
    {
        using var battle = new Campaign();
        var (first, stamina) = (battle.Mode, Stamina);
        // Enough for several levels, so a replay that began with the old level would be noticed.
        first.AddExpToPlayer(2000, true);
        battle.Win();
        battle.AwaitDialog();
        var level = battle.Hero.Level.Lv;
        // A power-up is put into the list to show that the next battle starts with an empty one.
        first.dataPowerUp!.Add(0);
        // The second call comes before the scene has changed. It must not take another 6 stamina.
        first.ReplayGame();
        first.ReplayGame();
        battle.World.Step();
        battle.AwaitControl();

        Assert.True(level > 0);
        Assert.Equal((stamina - 6, level, 1f), (Stamina, battle.Hero.Level.Lv, battle.World.Clock.Scale));
        Assert.Equal(0, battle.Mode.goldEndGame);
        Assert.Empty(battle.Mode.dataPowerUp!);
    }

    [Fact]
    public void Without_stamina_a_replay_offers_some_and_stays()
    {
        using var battle = new Campaign();
        // Leaves 4, which is less than the 6 that a replay costs.
        battle.Game.Play($"take Stamina {Stamina - 4}");
        battle.RunOutOfTime();
        battle.Mode.NoRevive();
        battle.Mode.ReplayGame();
        // Nothing is taken, the offer is open, and the change of scene is not locked, so the
        // player can still go elsewhere.
        Assert.Equal((4, PopupType.BuyItem, false), (Stamina, PopupManager.Instance.currentPopup, battle.Mode.isLockChange));
    }

    [Fact]
    public void A_bosss_prize_is_for_whoever_beats_him()
    {
        using var battle = new Campaign(stage: 14, level: 20);
        var prize = battle.Mode.monsterDropData.Find(static drop => drop.rewardDrop.type == TypeResources.Accessory)!;
        Clear(battle.World, () => battle.Mode.TotalEnemyRemaining == 1 && battle.Mode.listEnemies.Count == 1);
        // The boss is the one who is left, so his prize must not have dropped with any of the
        // others.
        Assert.False(prize.isDrop);
        battle.Win();
        battle.AwaitDialog();
        Assert.Contains(GameManager.Instance.dataPlayerCreated.Inventory.accessories, thing => thing.idItem == prize.rewardDrop.id);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_sure_thing_drops_until_it_was_brought_home_and_then_never_again(bool isTaken)
    {
        using var battle = new Campaign(stage: 2, level: 5);
        var sure = battle.Mode.monsterDropData.FindAll(static drop => drop.group >= 0);
        // Without this an empty list would let the checks below pass for nothing.
        Assert.NotEmpty(sure);
        battle.Win();
        // The win marks the things as dropped, but that alone must not count as having them.
        Assert.All(sure, static drop => Assert.True(drop.isDrop));
        foreach (var item in battle.World.Scene.GetAll<AccessoryInGame>()) item.Despawn();
        battle.Mode.resourceAccessory.Clear();
        // With isTaken false the filter lets nothing through, and the hero goes home without them.
        foreach (var drop in sure.Where(_ => isTaken)) battle.Mode.AddAccessory(drop.rewardDrop.type, drop.rewardDrop.id, drop.rewardDrop.value);
        battle.AwaitDialog();

        battle.Restart();
        battle.Game.Play("show Battle/1-3");
        Assert.Equal(isTaken ? 0 : sure.Count, battle.Mode.monsterDropData.Count(static drop => drop.group >= 0));
    }

    /// <summary>
    /// Stages count from 0. Number 3 is the fourth, which asks for a rating but is too early for
    /// the pack; number 4 brings the pack, whose stageShow is 4, and asks nothing.
    /// </summary>
    [Theory]
    [InlineData(3, true), InlineData(4, false)]
    public void A_first_win_brings_the_starter_pack_and_the_fourth_stage_asks_for_a_rating(int stage, bool asks)
    {
        using var battle = new Campaign(stage, stage + 1, static () =>
        {
            SamplePlayer.AllowOffers();
            ObjectDataManager.Instance.starterPackageData.stageShow = 4;
        });
        battle.Win();
        battle.AwaitDialog();
        Assert.Equal((asks, stage >= 4), (GameManager.Instance.isShowRate, GameManager.Instance.dataAccount.starterPackData.wasActiveNext));
    }

    [Fact]
    public void The_battle_pauses_when_the_player_looks_away_but_not_in_its_ending()
    {
        using var battle = new Campaign();
        // Keys that are pressed during the pause must neither turn the hero nor make him strike.
        battle.Game.Play("press Escape; press A; press J; run 2");
        Assert.Equal((0, false, false), (battle.World.Clock.Scale, battle.Hero.isAttack, battle.Hero.flipChar));
        battle.Game.Play("press Escape; run 0.5");
        Assert.Equal(1, battle.World.Clock.Scale);
        Host.HasFocus = false;
        // The loss of focus is noticed with the next frame, which then stops the clock.
        battle.World.Step();
        Assert.Equal(0, battle.World.Clock.Scale);
        Host.HasFocus = true;
        battle.Mode.ResumeGame();

        battle.Win();
        battle.Mode.PauseGame();
        // The slow motion of the ending goes on at a fifth of the speed; a pause would have set it
        // to 0.
        Assert.Equal(.2f, battle.World.Clock.Scale);
    }

    [Theory, InlineData("click news/class/GreenButton"), InlineData("press Escape")]
    public void The_stage_that_opens_a_hero_announces_it_over_the_result(string close)
    {
        using var battle = WinHeroStage();
        // The hero has to be free already when the news appears, not when it is closed.
        Assert.DoesNotContain(4, GameManager.Instance.listLockHero);
        var (news, soul) = (battle.World.Scene.GetInChildren<ControlUIUnlockHero>()!, ResourcesUtil.Instance.GetResourceSoul());
        // Nothing of it was lost, so nothing trails behind.
        Assert.Equal(($"{soul} / 2000", soul / 2000f, soul / 2000f), (news.price.owned.Text, news.price.saved.Value, news.price.saved.Trail!.Amount));
        battle.Game.Play($"run .5; {close}; run 3; gone news; wait lbTitle");
    }

    [Fact]
    public void The_new_hero_can_be_tried_at_once_which_costs_and_pays_nothing()
    {
        using var battle = WinHeroStage();
        var (manager, game) = (GameManager.Instance, battle.Game);
        // Writes the players' and the account's data, with the experience, into one text, so that
        // a change anywhere in them shows up in a single comparison.
        string Kept()
        {
            manager.dataAccount.dataOnlineGift.timeInGameFromLastReceive = 0; // It pays for any time in the game.
            return Json.Write(manager.dataPlayerCreated) + Json.Write(manager.dataAccount) + Json.Write(manager.currentDataPlayer) + Campaign.Experience;
        }

        Assert.InRange(MapLevelManager.Instance.GetMapStar(0, 4, TypeLevelMap.Normal), 1, 3);
        var kept = Kept();
        // 31 seconds reach past the half minute at which a battle saves its experience, so a trial
        // that saved any would be caught.
        game.Play("run .5; click try; wait gameplayHeroTryingMode; run 31");
        Assert.Equal((4, 1), (ManagerModeBase.Instance.GetPlayer().id, battle.World.Clock.Scale));
        Campaign.Clear(battle.World, static () => ManagerModeBase.Instance.isFinishGame);
        game.Play("click TrialEnd/continue; wait SelectCharacter; run 1");
        Assert.Equal(kept, Kept());
        // The large button is where "Next" was.
        game.Play("gone try; click goBack; wait mainMenu");
        Assert.Equal(0, manager.selectedHeroId);
    }

    [Fact]
    public void Whoever_has_the_soul_goes_from_the_news_to_the_heros_page()
    {
        // At a price of 1 the soul that the player owns is enough, so the news offers the way to
        // the hero's page.
        using var battle = WinHeroStage(price: 1);
        battle.Game.Play("run .5; click ready; wait SelectCharacter; run 1");
        Assert.Equal(4, SelectCharacterManager.Instance!.createCharacter.heroId);
    }

    /// <summary>Stage 1-5 opens Ondine, and tells so.</summary>
    static Campaign WinHeroStage(int price = 2000)
    {
        // Hero 4 is tied to map 0 and stage 4, both counted from 0, and given the wanted price
        // before the battle starts. The caller owns the battle that comes back and has to dispose
        // of it.
        var battle = new Campaign(stage: 4, level: 5, before: () =>
        {
            var hero = ObjectDataManager.Instance.inAppPurchaseHero.purchaseHeroDatas.Find(static hero => hero.heroId == 4)!;
            (hero.idMapUnlock, hero.idStageUnlock, hero.gem) = (0, 4, price);
        });
        battle.Win();
        battle.AwaitDialog();
        // Other popups may come first after a win. They are closed one after the other until the
        // news is there.
        battle.World.Until(() =>
        {
            PopupManager.Instance.CloseAllPopups();
            return battle.World.Scene.GetInChildren<ControlUIUnlockHero>() is not null;
        });
        return battle;
    }
}
