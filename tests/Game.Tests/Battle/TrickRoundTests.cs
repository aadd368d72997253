/*
 * Checks the rounds of the trick mode while they are played: the switch, the wheels of difficulty,
 * the enemies and their numbers, the maps, the bonuses and the camera. On and Wave make actions
 * that change the design data, and the run is given them before it starts. Begin goes straight
 * into a round, while tests that care for the switch and the wheels press J. A round is brought to
 * its end by StrikeAllDown, and a higher Mode.Round tells that it is over.
 */
using Tavro.Developer;
using Tavro.DevTools;
using Trick = Tavro.Tests.EndlessRun<Tavro.Battle.ManagerTrickMode>;

namespace Tavro.Tests;

public sealed class TrickRoundTests
{
    /// <summary>
    /// Ids of enemies as spawn lines and SpawnEnemy take them. They are also the index into
    /// dataLevelConfigPVE.
    /// </summary>
    const int Thornling = 0, Slinger = 1, BrambleKnight = 7, FiveThroated = 31, CocoonWalker = 44;

    static ObjectDataManager Design => ObjectDataManager.Instance;

    /// <summary>Every round plays on this map.</summary>
    static Action On(int map) => () => Design.roundMapTrickModeData.data = [new(0, [.. Enumerable.Range(0, 6).Select(other => other < map ? -1 : 100)])];

    /// <summary>The first round is one wave of these.</summary>
    static Action Wave(params (int Id, int Count, bool IsSpecial)[] lines) => () =>
    {
        // The wave is written into the first stage of map 0 only, so that map has to be made
        // certain as well.
        On(0)();
        // The lines become one turn of a single spawn point, with a fixed count and level 4. The
        // test of the wheels reads that same level back.
        var wave = lines.Select(static line =>
            new DataEnemySpawn { idE = line.Id, randNumEnemy = new(line.Count), randomLevel = new(4), isSpecial = line.IsSpecial }).ToList();
        MapLevelManager.Instance.GetDataStageRaw(0, 0).listDataSpawnEnemy = [new() { dataSpawnPoint = [new() { dataEnemyOfTurn = wave }] }];
    };

    /// <summary>Without switch and wheels.</summary>
    static void Begin(Trick run, TypeLevelMap enemies = TypeLevelMap.Normal, TypeLevelMap gold = TypeLevelMap.Normal)
    {
        (run.Mode.difficult, run.Mode.difficultGold) = ((int)enemies, (int)gold);
        // The wheels would have chosen the two difficulties. As they are left out, the fields have
        // to be set before the round is played.
        run.Mode.PlayRound();
    }

    /// <summary>
    /// Reads the board from the looks of its digits, in the order of the scene.
    /// </summary>
    static string Digits(Trick run) => string.Concat(run.Mode.numberRoundController.Object.GetAll<Skeleton>().Select(static digit => digit.Look));

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Every_hero_can_strike_the_switch_and_it_counts_once(int hero)
    {
        using var run = new Trick(On(0), new SamplePlayer(hero));
        var strikes = 0;
        run.Mode.boxSpinMap.setupSpin += () => strikes++;
        // Walking to and fro without a blow must not set the switch off.
        run.Play("hold D .9; hold A .9; run 1");
        Assert.Equal(0, strikes);
        run.Hero.Position = run.Hero.Position with { X = -1.6f };
        // One held and two single presses strike several times, yet setupSpin may be called only
        // once.
        run.Play("hold J 1; press J; run .5; press J; run .5");
        Assert.Equal((1, 1), (strikes, run.Mode.boxSpinMap.Object.LocalScale.X));
        Assert.Empty(run.Game.Faults);
    }

    [Fact]
    public void What_lies_about_after_a_round_is_the_heros_at_once_and_is_paid_once()
    {
        using var run = new Trick(Wave((Thornling, 2, false)));
        Begin(run);
        run.World.Run(3);
        // Brought close to the hero, so that their coins fall near him.
        foreach (var enemy in run.Mode.listEnemies) enemy.Position = enemy.Position with { X = run.Hero.positionX + 3 };
        run.StrikeAllDown();
        run.Play("run 1");
        var coins = run.World.Scene.GetAll<CoinInGame>().Where(static coin => coin is not EventCoinInGame).ToList();
        var gold = coins.Sum(static coin => coin.valueCoin);
        // The coins still lie in the scene, but their gold is already counted.
        Assert.Equal(gold, run.Mode.goldEndGame);
        // The hero touches a coin that was already counted; the sum below must not grow by it.
        coins[0].MeetDash(run.Hero);
        run.Play("run 7");
        Assert.Equal(0, CoinInGame.count);
        Assert.Equal((2, gold), (run.Mode.Round, run.Mode.goldEndGame));
    }

    [Theory, InlineData(1, -3), InlineData(2, 3)]
    public void Auto_play_begins_each_round(int hero, float place)
    {
        using var run = new Trick(On(0), new SamplePlayer(hero));
        // He starts on either side of the switch and has to find it by himself.
        run.Hero.Position = run.Hero.Position with { X = run.Mode.boxSpinMap.Position.X + place };
        run.Hero.autoController.SetAutoPlayer(true);
        // Round 3 means that auto play has begun and won two rounds, within 240 seconds.
        run.World.Until(() => run.Mode.Round == 3, 240);
    }

    /// <summary>Whoever faces it has it before a blade or a muzzle, also when standing right before it.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void The_switch_can_be_struck_from_wherever_one_faces_it(int hero)
    {
        foreach (var distance in (float[])[1.6f, 1.2f, .9f, .6f, .3f, 0])
        {
            using var run = new Trick(On(0), new SamplePlayer(hero));
            var lever = run.Mode.boxSpinMap;
            // Turns him to the left. It comes before he is placed, because the key also moves him.
            run.Play("hold A .1");
            run.Hero.Position = run.Hero.Position with { X = lever.Position.X + distance };
            run.Play("press J; run .8");
            Assert.False(lever.singleTrigger, $"from {distance}");
        }
    }

    [Fact]
    public void A_round_is_what_its_wheels_show_and_ends_with_its_last_counted_enemy()
    {
        using var run = new Trick(Wave((Thornling, 2, false), (Slinger, 1, true), (Thornling, 1, false)));
        var mode = run.Mode;
        // With the same type on each slot the draw no longer matters: the enemies are Hard and the
        // reward is Hell.
        Design.spinDifficultMapData.data.ForEach(static slice => slice.type = TypeLevelMap.Hard);
        Design.spinDifficultRewardData.data.ForEach(static slice => slice.type = TypeLevelMap.Hell);
        // Counts the marks that can still be seen. They must be gone once the wheels have spoken
        // and come back with the next round.
        int Unknown() => run.World.Scene.GetAll<HoldsPlace>().Count(static mark => mark.Get<Drawable>()!.Alpha > 0);
        Assert.Equal(4, Unknown()); // On the board and above it.
        run.Play("press J; expect txtLevelMap \"Hard\"; expect txtLevelReward \"Hell\"");
        Assert.Equal(("Hard", "Hell", TypeLevelMap.Hard, 0), (mode.textMap.Text, mode.textReward.Text, mode.LevelMap, Unknown()));
        var hud = (ControlUITrickMode)mode.controlUI;
        Assert.Equal((mode.textMap.Colour, mode.textReward.Colour), (hud.txtLevelMap.Ink, hud.txtLevelReward.Ink));
        Assert.Equal(2, run.World.Until(() => mode.listEnemies.Count > 0), .05);
        var first = (EnemyController)mode.listEnemies[0];
        // The two wheels act on different things: the gold an enemy drops follows row 5, for the
        // reward, and its experience row 2, for the enemies.
        var (row, difficulties) = (first.dataLevel[4], Design.listDataGameDifficult);
        Assert.InRange(first.coin_drop, (int)(row.coinDrop.X * difficulties[5].gold), row.coinDrop.Y * difficulties[5].gold);
        Assert.Equal(row.NextExp * difficulties[2].exp, first.Level.ExpCurrent, .01);
        Assert.Equal(2, run.World.Until(() => mode.listEnemies.Count == 3), .1);

        // An enemy beyond the wave. It falls with the others below, but its death must not bring
        // the round nearer to its end.
        mode.managerMapBase.SpawnPoint.SpawnEnemy(Thornling, 0, false).dontCountDie = true;
        // All but the first fall, so one counted enemy is left and the round must stay 1 with the
        // switch at rest.
        foreach (var enemy in mode.listEnemies.Skip(1).ToList()) enemy.stat.health.Minus(1e6f);
        run.Play("run 3; expect txtRound \"1\"");
        Assert.Equal((1, false), (mode.Round, mode.boxSpinMap.singleTrigger));
        run.StrikeAllDown();
        // Two seconds pass between the last counted death and a switch that can be struck again.
        Assert.Equal(2, run.World.Until(() => mode.boxSpinMap.singleTrigger), .05);
        Assert.Equal(("2", "", ""), (Digits(run), mode.textMap.Text, mode.textReward.Text));
        run.Play("expect txtRound \"2\"; expect txtLevelMap \"\"");
        Assert.Equal(4, Unknown());
        run.Restart();
        // The best round is kept even though the run was broken off by a restart.
        Assert.Equal(2, GameManager.Instance.currentDataPlayer.roundBestTrickMode);
    }

    [Fact]
    public void Children_fall_with_the_last_enemy_of_their_round_and_none_hatches_before_the_next()
    {
        using var run = new Trick(Wave((CocoonWalker, 1, false)));
        var (mode, place) = (run.Mode, ManagerMapBase.Instance.posStartPlayer.Position);
        EnemyController BeginWith(int children)
        {
            // The second call comes after round 1 was won. The prepared wave lies in the first
            // stage only, so the round is set back.
            mode.Round = 1;
            Begin(run);
            // The pattern asks for exactly one enemy, and one that can already be hurt.
            run.World.Until(() => mode.listEnemies is [{ CanHurt: true }]);
            var parent = (EnemyController)mode.listEnemies[0];
            for (var i = 0; i < children; i++) parent.SpawnChildEnemy(place);
            // Lays down by hand what the parent would drop and ties it to him, so that the moment
            // does not depend on the fight.
            SmartPool.Instance.Spawn(parent.droppedItem!, place).Get<VatRoiRaTuEnemy>()!.enemyControler = parent;
            return parent;
        }
        BeginWith(1).ReduceHealth(1e9f, false);
        run.World.Run(3);
        // The child has fallen with its parent, and the thing on the ground has brought forth
        // nobody.
        Assert.Equal((2, 0), (mode.Round, mode.listEnemies.Count));

        BeginWith(0);
        // The counterpart: while the parent lives the same thing does hatch, so the empty list
        // above is not due to an item that does nothing.
        run.World.Until(() => mode.listEnemies.Count == 2);
    }

    [Theory]
    [InlineData(Thornling, 3), InlineData(Slinger, 3), InlineData(Slinger, 30)]
    public void An_enemy_keeps_its_body_and_fights_with_the_numbers_of_the_other_by_difficulty_and_round(int other, int round)
    {
        using var run = new Trick();
        (run.Mode.Round, run.Mode.difficult, run.Mode.difficultGold) = (round, (int)TypeLevelMap.Extreme, (int)TypeLevelMap.Normal);
        // Row 3 belongs to Extreme, the difficulty chosen above for the enemies.
        Design.listDataGameDifficult[3] = new DataGameDifficult { damage = 2, def = 3, hp = 4 };
        Design.statEnemyRoundData.data = [new() { id = other, atk = 5, def = 2, hp = 40 }];
        var spawner = run.Mode.managerMapBase.SpawnPoint;
        // An entry here lends the numbers of another kind. Without one an enemy fights with its
        // own.
        if (other != Thornling) spawner.randomIdEnemy[Thornling] = other;
        var (enemy, row) = (spawner.SpawnEnemy(Thornling, 6, false), Design.dataLevelConfigPVE[other].dataState[0].dataLevel[6]);
        // The difficulty multiplies the row of the other kind, and the growth is added after that,
        // once per round. In round 3 these are 15 attack, 6 defence and 120 health, in round 30
        // ten times as much. The id remains that of the body.
        Assert.Equal(
            (Thornling, 2 * row.Attack + 5 * round, 3 * row.Def + 2 * round, 4 * row.HpMax + 40 * round),
            (enemy.id, enemy.stat.physicalDamage.GetFinal(), enemy.stat.physicalDefense.GetFinal(), enemy.stat.health.Hp));
    }

    [Theory]
    [InlineData(BrambleKnight), InlineData(FiveThroated)]
    public void A_boss_has_the_rounds_growth_in_its_next_shape_too(int boss)
    {
        using var run = new Trick();
        // The hero has to outlive the wait until the boss can be hurt.
        BattleSamples.Harden(run.Hero);
        (run.Mode.Round, run.Mode.difficult, run.Mode.difficultGold) = (15, (int)TypeLevelMap.Extreme, (int)TypeLevelMap.Normal);
        Design.listDataGameDifficult[3] = new DataGameDifficult { damage = 2, def = 3, hp = 4 };
        Design.statEnemyRoundData.data = [new() { id = boss, atk = 5, def = 2, hp = 40 }];
        var shapes = Design.dataLevelConfigPVE[boss].dataState;
        (shapes[0].dataLevel[6].HpMax, shapes[1].dataLevel[6].HpMax) = (1000, 3000);
        var first = run.Mode.managerMapBase.SpawnPoint.SpawnEnemy(boss, 6, false);
        run.World.Until(() => first.CanHurt, 20);
        // Far more than the first shape has, so that the next one takes its place as the only
        // enemy in the list.
        first.ReduceHealth(1e9f, false);
        var (next, row) = (Assert.Single(run.Mode.listEnemies).stat, shapes[1].dataLevel[6]);
        // Fifteen rounds give 75 attack and 30 defence. Health is 4 × 3000, and its growth of 40 ×
        // 15 = 600 is tripled to 1800, as the second shape has three times the health of the
        // first.
        Assert.Equal((2 * row.Attack + 75, 3 * row.Def + 30, 12_000 + 1800), (next.physicalDamage.GetFinal(), next.physicalDefense.GetFinal(), next.health.Hp));
    }

    [Fact]
    public void The_shuffle_moves_everybody_but_elites_and_bosses()
    {
        using var game = new SampleGame();
        List<int> kinds = [0, 6, 1, 47, 2, 38];
        var shuffles = Enumerable.Range(0, 60).Select(_ => ManagerTrickMode.Shuffle(kinds)).ToList();
        // A shuffle only trades places: the same kinds come out as went in, none twice and none
        // missing.
        Assert.All(shuffles, shuffle => Assert.Equal(kinds.Order(), shuffle.Values.Order()));
        // Sixty draws are enough to see each of the three common kinds move at least once, while
        // 6, 47 and 38 stay where they are.
        Assert.Equal([0, 1, 2], kinds.Where(kind => shuffles.Exists(shuffle => shuffle[kind] != kind)));
    }

    [Fact]
    public void A_later_round_has_the_kinds_of_its_own_stage_and_trades_their_numbers()
    {
        using var run = new Trick(On(1));
        run.Mode.Round = 18;
        Begin(run);
        // Stages are counted from 0 and begin anew after 15, so round 18 plays the stage with
        // index 2.
        var waves = MapLevelManager.Instance.GetDataStageRaw(1, 2).ListDataSpawnEnemy.SelectMany(static section => section.dataSpawnPoint);
        var kinds = waves.SelectMany(static wave => wave.dataEnemyOfTurn).Select(static line => line.idE).Distinct();
        Assert.Equal(kinds.Order(), run.Mode.managerMapBase.SpawnPoint.randomIdEnemy.Keys.Order());
    }

    [Fact]
    public void Enemies_leave_soul_and_the_gift_grows_with_the_round()
    {
        using var run = new Trick(Wave((Thornling, 2, false)));
        // At a rate of 1 each of the two enemies leaves soul, so chance has no part in the count.
        Design.trickModePlayCondition.rateDropSoul = 1;
        Design.listDataTrickModeVideoReward = [new() { value = new(10, 20), valueIncrease = new(1.25f, 2.75f), rate = 1 }];
        Begin(run);
        run.World.Run(3);
        run.StrikeAllDown();
        Assert.Equal(2, run.World.Scene.GetAll<SoulInGame>().Count);
        run.Mode.OnClickGift();
        var range = Assert.Single(run.Mode.controlUI.controlUIBonus.itemRangeAndRates).itemRange.valueRange;
        // Two rounds of growth are added and the fractions dropped: 10 + 2 × 1.25 = 12.5 gives 12,
        // and 20 + 2 × 2.75 = 25.5 gives 25.
        Assert.Equal((12, 25), (range.firstValue, range.secondValue));
    }

    [Fact]
    public void Maps_come_by_the_row_of_the_round_and_stages_begin_anew_after_fifteen()
    {
        // A row holds rising thresholds, one for each map, and the first that the draw does not
        // exceed wins. A map with -1 can never come.
        using var run = new Trick(static () => Design.roundMapTrickModeData.data = [new(0, [100]), new(1, [-1, 100]), new(2, []), new(3, [-1, -1, 24, 99])]);
        int MapOf(int round)
        {
            run.Mode.Round = round;
            return run.Mode.RandomMap();
        }
        // The row for round 2 is empty, so the one before it goes on being used.
        Assert.Equal((1, 1), (MapOf(1), MapOf(2)));
        var maps = Enumerable.Range(0, 2000).CountBy(_ => MapOf(15)).ToDictionary();
        Assert.Equal([2, 3], maps.Keys.Order());
        // In the last row the draws 0 to 24 fall to map 2. That is 25 in 100, or about 500 of
        // 2000.
        Assert.InRange(maps[2], 440, 560);
        Assert.Equal(14, run.Mode.stageId);
        run.Mode.Round = 16;
        Assert.Equal(0, run.Mode.stageId);
    }

    /// <summary>A stage of special enemies alone would be a round without an end.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void Every_stage_of_a_map_is_a_round_that_ends(int map)
    {
        using var run = new Trick(On(map));
        for (var round = 1; round <= UtilityGame.MAX_STAGE_IN_MAP; round++)
        {
            Begin(run);
            // Forty turns are the limit, so that a round without an end fails in the check below
            // instead of hanging.
            for (var turn = 0; run.Mode.Round == round && turn < 40; turn++)
            {
                // Done anew in each turn, because the hero must live through the whole map.
                BattleSamples.Harden(run.Hero);
                run.World.Run(4);
                run.StrikeAllDown();
            }
            run.World.Run(3);
            // Enemies marked dontCountDie may be left over; a counted one may not.
            Assert.Equal((round + 1, 0), (run.Mode.Round, run.Mode.listEnemies.Count(static enemy => !((EnemyController)enemy).dontCountDie)));
        }
        Assert.Empty(run.Game.Faults);
    }

    [Fact]
    public void Every_bonus_comes_in_a_bag_and_one_of_them_bites()
    {
        using var run = new Trick();
        BonusInGame? Drop(float rate, params float[] thresholds)
        {
            // The place of the first threshold that is reached decides the bonus, so zeros before
            // a 1 pick the kind. The rate decides whether anything drops at all.
            Design.rateDropTrickMode = new RateDropTrickMode { rate = rate, data = [.. thresholds] };
            return run.Mode.DropBonus(new Vector3(5, 0, 0), false);
        }
        Assert.Null(Drop(0, 1));
        // The rate lets a bonus through, but no threshold is reached, so there is still none.
        Assert.Null(Drop(1, 0, 0));
        BonusInGame[] bags = [Drop(1, 1)!, Drop(1, 0, 1)!, Drop(1, 0, 0, 1)!, Drop(1, 0, 0, 0, 1)!];
        Assert.Equal([TypeBonusInMap.Atk, TypeBonusInMap.Def, TypeBonusInMap.HP, TypeBonusInMap.Speed], bags.Select(static bag => bag.typeBonus));
        // All bags share one picture, so a player cannot tell what is inside.
        Assert.All(bags, bag => Assert.Same(run.Mode.spriteBonusInGames, bag.spriteRender.Image));

        // The fifth place holds the one that bites. Laid on the hero, it must bring him below 80
        // percent of his health.
        Drop(1, 0, 0, 0, 0, 1)!.Position = run.Hero.Position;
        run.World.Until(() => run.Hero.stat.health.GetPercent() < .8f);
    }

    [Fact]
    public void The_board_has_room_for_three_digits_and_only_a_tester_may_type_them()
    {
        using var run = new Trick(static () =>
        {
            DeveloperBuild.Install();
            GameManager.Instance.isTest = true;
        });
        // A number of four digits is refused and the board keeps the 120 before it. The 45 after
        // it shows that the board still takes new ones.
        foreach (var (number, shown) in new[] { (7, "7"), (120, "120"), (1000, "120"), (45, "45") })
        {
            run.Mode.numberRoundController.SetNumber(number);
            Assert.Equal(shown, Digits(run));
        }
        // The typed 999 is brought down to 500.
        run.Play("click cheatRound; type 999; press Enter; expect txtRound \"500\"");
        GameManager.Instance.isTest = false;
        run.Mode.cheatRound!.Text = "9";
        run.Mode.CheatRound();
        // Without isTest the typed 9 is ignored and the round stays as it was.
        Assert.Equal(500, run.Mode.Round);
    }

    [Fact]
    public void Auto_play_waits_at_the_switch_and_fights_the_round()
    {
        using var run = new Trick(static () =>
        {
            // Wave only makes an action, so it has to be called here as well.
            Wave((Thornling, 2, false))();
            (ResourcesUtil.Instance.TotalTimeAuto, GameManager.Instance.isActivedAutoAttack) = (100, true);
        });
        run.Play("run 3; press J; patience 40; expect txtRound \"2\"");
        // Read before the run is lost, for the comparison with the time that is left.
        var seconds = run.Mode.timeTrickMode;
        run.Mode.LoseGame();
        run.Mode.BackMenu();
        // The whole time of the run is taken from the 100 of auto play, the wait at the switch
        // included.
        Assert.Equal(100 - seconds, ResourcesUtil.Instance.TotalTimeAuto);
    }

    [Fact]
    public void Between_rounds_the_whole_stage_is_seen_and_the_hero_too()
    {
        using var run = new Trick(On(0));
        var camera = ManagerStateCamera.Instance;
        run.Play("press K; run 2");
        // The hero has moved, but between rounds the camera stays in the middle of the stage.
        Assert.Equal(0, camera.Position.X, .05);
        run.Hero.Position = run.Mode.managerMapBase.posStartPlayer.Position;
        // In a narrower window the stage no longer fits as easily, and the hero stands at his
        // starting place.
        run.Play("size 1024x768; run 3");
        var view = camera.Get<Camera>()!;
        // Looks at the left edge only, with .7 to spare for his body. That is why he walks to the
        // left below.
        bool HeroIsSeen() => view.View.Centre.X - view.View.Size.X / 2 < run.Hero.positionX - .7f;
        Assert.True(view.View.Centre.X + view.View.Size.X / 2 > 5.65f && HeroIsSeen());
        run.Play("hold A 1; run 2");
        Assert.True(HeroIsSeen());

        (run.Mode.difficult, run.Mode.difficultGold) = ((int)TypeLevelMap.Normal, (int)TypeLevelMap.Normal);
        run.Mode.FinishSpin();
        run.Play("run 3");
        // Once the wheels are done and the round has begun, the view goes back to a height of 7.2,
        // whatever the shape of the window.
        Assert.Equal(7.2, view.View.Size.Y, .01);
    }
}
