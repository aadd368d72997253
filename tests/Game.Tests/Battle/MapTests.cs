/*
 * Checks what a map does to a battle and how its stages look: gates and waves, backdrops, traps,
 * wind, lamps, auto play and scrolling layers. Whole battles run in a Campaign, and single stages
 * are opened by the show command of a SampleGame or copied by Place without being played. Single
 * components are put into the scene of a Sparring ring. Commands such as "down D" hold a key until
 * its "up", so their order in a test matters.
 */
namespace Tavro.Tests;

public sealed class MapTests
{
    /// <summary>Amberwood's sections are 14 wide and 4 apart, and its first stage has two.</summary>
    [Fact]
    public void Gates_hold_the_hero_in_a_section_until_it_is_done()
    {
        using var battle = new Campaign(level: 35);
        var (mode, hero, hud) = (battle.Mode, battle.Hero, (ControlUIPVE)battle.Mode.controlUI);
        Assert.True(hud.goNext.Active);
        battle.Game.Play("hold A 2");
        // The first section reaches from -7 to 7 and the second, after a gap of 4, from 11 to 25.
        // The ranges below are these edges with a little tolerance outwards.
        Assert.InRange(hero.positionX, -7.02f, -6.2f);
        battle.Game.Play("hold D 7; hold D+K 1; press L; run 1");
        Assert.InRange(hero.positionX, 5, 7.02f);
        Assert.False(hud.goNext.Active);

        // The sign to go on is hidden while the section is fought over and comes back when its
        // spawn point is finished.
        Campaign.Clear(battle.World, () => mode.managerMapBase.SpawnPoint[0].isFinish);
        Assert.True(hud.goNext.Active);
        battle.Game.Play("run 1");
        // Between two sections even this blow does not kill. The hero can be hurt again once the
        // second section starts to spawn.
        hero.ReduceHealth(1e12f, false);
        Assert.False(hero.isDead);
        battle.Game.Play("down D");
        battle.World.Until(() => mode.managerMapBase.SpawnPoint[1].isInSpawn);
        Assert.True(hero.CanHurt);
        battle.Game.Play("up D; hold A 4");
        // The way back is shut: the hero stops at 11, the left edge of the second section.
        Assert.InRange(hero.positionX, 10.98f, 11.8f);
        Assert.InRange(ManagerStateCamera.Instance.Get<Camera>()!.View.Low.X, 8.7f, 10.98f);

        battle.Win();
        battle.Game.Play("down D");
        battle.AwaitDialog();
        Assert.False(hud.goNext.Active);
        Assert.InRange(hero.positionX, 17.6f, 25.02f);
    }

    [Fact]
    public void Children_that_no_wave_waits_for_fall_before_the_way_opens()
    {
        using var battle = new Campaign();
        var map = battle.Mode.managerMapBase;
        Campaign.Clear(battle.World, () => battle.Mode.listEnemies.Count > 0);
        // An extra enemy that the wave does not count. The loop below strikes only the counted
        // ones, so the empty list at the end shows that the section itself brought this one down.
        map.SpawnPoint[0].SpawnEnemy(0, 0, false).dontCountDie = true;
        battle.World.Until(() =>
        {
            foreach (var enemy in battle.Mode.listEnemies.OfType<EnemyController>().Where(static enemy => !enemy.dontCountDie).ToList())
                enemy.ReduceHealth(1e7f, false);
            // Checked after each round of blows, because new enemies of the wave may come in
            // between.
            return map.SpawnPoint[0].isFinish;
        }, 60);
        Assert.Empty(battle.Mode.listEnemies);
    }

    /// <summary>A tenth of full light is what somebody notices who saw the stage before an evening ago.</summary>
    [Fact]
    public void Each_stage_is_another_place_than_the_one_before_but_what_is_fought_on_is_as_bright_in_all()
    {
        using var ring = new Sparring();
        for (var map = 0; map < 6; map++)
        {
            // Starts afresh on each map. From -1 in each channel any colour without negative
            // channels is at least 1.7 away, so a map's first stage passes.
            var (before, weathers) = (new Vector3(-1), new HashSet<string>());
            for (var stage = 0; stage < 15; stage++)
            {
                var place = Place(map, stage);
                // The rates of all particles, joined into one text, stand for the weather. Fifteen
                // stages need at least four different texts.
                weathers.Add(string.Join(' ', place.GetAll<Particles>(true).Select(static air => air.Rate)));
                // Gates wear the map's own skin on stages 0, 2, 4 and so on, and another look on
                // the odd ones.
                Assert.All(place.GetAll<Skeleton>(true), gate => Assert.Equal(stage % 2 == 0, gate.Look == $"skin-gate-{map}"));
                var layers = place.GetAll<BackdropRenderer>(true);
                var hills = layers.Single(static layer => layer.Follow.X == .85f);
                var (light, haze) = (hills.Colour, hills.Fill);
                // The colour as the eye gets it, light mixed with haze by the haze's share: a
                // channel of .8 under haze of .4 with a share of .25 gives .7.
                var seen = Vector3.Lerp(new(light.R, light.G, light.B), new(haze.Colour.R, haze.Colour.G, haze.Colour.B), haze.Share);
                Assert.True(Vector3.Distance(before, seen) > .1f, $"{map + 1}-{stage + 1} is like {map + 1}-{stage}.");
                before = seen;
                // Layers that do not follow the camera are the ground, which stays plain white and
                // free of haze on each stage.
                var ground = layers.Where(static layer => layer.Follow.X <= 0);
                Assert.All(ground, static layer => Assert.Equal((Colour.White, 0), (layer.Colour, layer.Fill.Share)));
            }
            Assert.InRange(weathers.Count, 4, 15);
        }
    }

    /// <summary>The court has urns, but in its snowstorm ice falls.</summary>
    [Theory, InlineData("2-1", "Urn"), InlineData("2-13", "Ice")]
    public void A_stage_may_have_other_traps_than_its_map(string stage, string trap)
    {
        using var game = new SampleGame();
        game.Play($"show Battle/{stage}; run .5");
        // Compares the object itself, so a trap that only looks alike would fail.
        Assert.All(((ManagerMapPVE)ManagerMapBase.Instance).SpawnPoint, section => Assert.Same(Templates.Current.Find($"Traps/{trap}"), section.objTrap));
    }

    /// <summary>Sections are 15.6 wide. A storm blows over the marsh, the hatchery is a room without wind, and the pack has a field to run on.</summary>
    [Theory, InlineData("2-11", true, 15.6f), InlineData("4-5", false, 13.26f), InlineData("3-9", false, 23.4f)]
    public void A_stage_may_have_other_wind_and_room_than_its_map(string stage, bool isWindy, float width)
    {
        using var game = new SampleGame();
        game.Play($"show Battle/{stage}; run 5");
        var map = (ManagerMapPVE)ManagerMapBase.Instance;
        // Measured from gate to gate: 13.26 is .85 of the usual 15.6, and 23.4 is one and a half
        // times as much.
        Assert.All(map.SpawnPoint, section => Assert.Equal(width, section.posGateRight.Position.X - section.posGateLeft.Position.X, .01f));
        Assert.Equal(isWindy, map.mapSpeed != 0);
    }

    [Fact]
    public void Where_the_lamps_are_out_one_sees_by_the_hero_s_lantern()
    {
        using var game = new SampleGame(ownContent: true);
        game.Play("show Battle/2-10; run 1");
        var picture = Darkroom.Only.Take(game.World, game.OwnContent, 1280, 720);
        var camera = ManagerStateCamera.Instance.Get<Camera>()!;
        var shoulder = ManagerModeBase.Instance.GetPlayer().Position + new Vector3(.8f, 1, 0);
        // Compares the column at the lantern with one 7.5 units to the right of it.
        Assert.True(Light(0) > 2.5f * Light(7.5f), $"{Light(0)} {Light(7.5f)}");

        // The average over a pillar of the picture.
        float Light(float away)
        {
            // Turns a place in the world into a column of the picture by its share of the camera's
            // view: a quarter of the way across 1280 pixels is column 320.
            var x = (int)((shoulder.X + away - camera.View.Low.X) / camera.View.Size.X * picture.Width);
            // Rows 350 to 499, with the three channels of each pixel added up.
            return Enumerable.Range(350, 150).Average(y => picture[x, y].R + picture[x, y].G + picture[x, y].B);
        }
    }

    [Fact]
    public void Every_lamp_sheds_light_and_no_light_floats()
    {
        using var ring = new Sparring();
        for (var map = 0; map < 6; map++)
            for (var stage = 0; stage < 4; stage++)
            {
                var road = Place(map, stage);
                // Lamps are known by the names of their pictures, so one named otherwise would be
                // missed here.
                var lamps = road.GetAll<SpriteRenderer>(true)
                    .FindAll(static picture => picture.Image?.Name is { } name && (name.Contains("lantern") || name.Contains("lamp")));
                var lights = road.GetAll<Restless>(true).Single().Places;
                Assert.Equal(4, lamps.Count);
                Assert.All(lamps, lamp =>
                {
                    // The lamp's bounds are its own, and its matrix brings them to where the
                    // lights are listed.
                    var box = lamp.Bounds!.Value.Through(lamp.Object.Matrix);
                    Assert.Single(lights, light => box.Contains(new Vector2(light.X, light.Y)));
                });
                // Each lamp holds exactly one light, so with equal counts no light is left over,
                // unless two lamps share one.
                Assert.Equal(lamps.Count, lights.Count);
            }
    }

    /// <summary>
    /// Copies the map's template asleep and sets it to a stage, counted from 0, so that its looks
    /// can be examined without a battle.
    /// </summary>
    static SceneObject Place(int map, int stage)
    {
        var place = DataSceneManager.FindMapPVE(map).CopyAsleep();
        place.Get<ManagerMapPVE>()!.BeAt(stage);
        return place;
    }

    [Fact]
    public void Auto_play_finds_its_way_through_a_whole_stage_and_is_charged_for_it()
    {
        using var battle = new Campaign(level: 10, before: static () =>
        {
            // The time and both switches are set before the battle starts. A win with 0 left shows
            // that auto play fought and was charged.
            ResourcesUtil.Instance.TotalTimeAuto = 15;
            GameManager.Instance.isActivedAutoAttack = GameManager.Instance.isActivedAutoSkill = true;
        });
        battle.World.Until(() => battle.Mode.canBackToMenu, 120);
        Assert.Equal((true, 0), (battle.Mode.isWinGame, ResourcesUtil.Instance.TotalTimeAuto));
    }

    [Fact]
    public void Auto_play_does_nothing_for_those_who_have_no_time_of_it()
    {
        using var battle = new Campaign(before: static () => GameManager.Instance.isActivedAutoAttack = GameManager.Instance.isActivedAutoSkill = true);
        var start = battle.Hero.positionX;
        battle.World.Run(5);
        // The same switches without time: the hero must not have moved at all.
        Assert.Equal(start, battle.Hero.positionX);
    }

    [Fact]
    public void Steps_make_no_garbage_while_pickups_lie_about()
    {
        using var battle = new Campaign();
        battle.Mode.DropGold(50, new Vector2(10, 20), new Vector3(3, 1, 0));
        battle.Mode.CreateAccessory(new Item(TypeResources.Materials, 3, 1), new Vector3(3, 1, 0));
        // Lets the pickups fall and the first steps pass before counting begins.
        battle.World.Run(2);
        var dirty = 0;
        for (var step = 0; step < 180; step++)
        {
            // Counts this thread's allocations only, and below it is the steps that are counted,
            // not their bytes.
            var before = GC.GetAllocatedBytesForCurrentThread();
            battle.World.Step();
            if (GC.GetAllocatedBytesForCurrentThread() > before) dirty++;
        }
        // The clocks write their texts once a second.
        Assert.InRange(dirty, 0, 15);
    }

    [Fact]
    public void Wind_comes_in_gusts_of_six_seconds_and_only_on_a_windy_map()
    {
        // The calm ring is closed before the windy one opens, so that only one world is there at a
        // time.
        using (var calm = new Sparring()) Assert.Null(calm.World.Scene.GetInChildren<ControlWindInGame>(true));
        using var ring = new Sparring(map: 3);
        var map = ring.Mode.managerMapBase;
        // Waits for a gust to begin, so that the first one is measured whole.
        ring.Until(() => map.mapSpeed != 0);
        for (var gust = 0; gust < 5; gust++)
        {
            Assert.Equal(.5f, Math.Abs(map.mapSpeed));
            // Wind with a positive speed shows the left particles and a negative one the right,
            // never both.
            Assert.Equal((map.mapSpeed > 0, map.mapSpeed < 0), (map.controlRain!.particleLeft.Active, map.controlRain.particleRight.Active));
            // Until gives the seconds that passed: six for a gust, then two to four of calm before
            // the next.
            Assert.Equal(6, ring.Until(() => map.mapSpeed == 0), .05);
            Assert.InRange(ring.Until(() => map.mapSpeed != 0), 2, 4.05);
        }
    }

    [Theory]
    [InlineData(false, false, -.5f, 0), InlineData(true, false, 0, -.5f), InlineData(false, true, 0, 0)]
    public void A_layer_scrolls_with_the_camera_or_by_itself(bool autoLoop, bool isMenu, float widthsInSixtyUnits, float widthsInASecond)
    {
        using var ring = new Sparring();
        var (picture, anchor) = (ring.World.Scene.Add("picture"), ring.World.Scene.Add("anchor"));
        var mesh = picture.Add(new BackdropRenderer { Backdrop = Templates.Current.Assets.Get<Backdrop>("scenery/amberwood/far") });
        anchor.Add(new BgParaxalConrol { layerBG = [new() { mesh = mesh, speed = .5f, autoLoop = autoLoop }], posCameraBg = anchor, isMenu = isMenu });
        ring.World.Step(2);
        // The backdrop's size is in image units, while Follow and Drift are measured in world
        // units.
        var width = mesh.Backdrop!.Size.X / SpriteImage.UnitsPerWorld;
        // A Follow of 1 gives no shift. With a layer 30 wide and a Follow of .75, sixty units of
        // camera way give 60 * -.25 / 30, half a width backwards.
        Assert.Equal(widthsInSixtyUnits, 60 * (mesh.Follow.X - 1) / width, .001f);
        Assert.Equal(widthsInASecond, mesh.Drift / width, .001f);
        // Outside the menu the anchor takes the camera's height. In the menu it stays at 0.
        Assert.Equal(isMenu ? 0 : ManagerStateCamera.Instance.Position.Y, anchor.Position.Y);
    }

    [Theory]
    [InlineData(TypeSetSpriteSize.LimitSize, 20.01f, 20.01f), InlineData(TypeSetSpriteSize.Height, 11.26f, 11.26f)]
    [InlineData(TypeSetSpriteSize.FullSize, 20.01f, 11.26f)]
    public void A_background_is_scaled_to_the_screen(TypeSetSpriteSize type, float x, float y)
    {
        using var ring = new Sparring();
        var picture = ring.World.Scene.Add("picture");
        picture.Add(new SpriteRenderer { Image = Templates.Current.Assets.Get<SpriteImage>("effects/item-bag") });
        picture.Add(new ScaleAutoCamera { type = type });
        // FullSize fits each axis by itself, Height uses the vertical scale for both, and
        // LimitSize the larger of the two for both.
        Assert.Equal(x, picture.LocalScale.X, .001f);
        Assert.Equal(y, picture.LocalScale.Y, .001f);
    }
}
