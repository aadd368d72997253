using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class HudTests
{
    const int Thornling = 0, BrambleKnight = 7, BossWithOneBar = 15;

    static ControlUIPVE Hud => (ControlUIPVE)ControlUIModeBase.controls!;

    [Fact]
    public void Bars_clock_and_combo_follow_the_battle()
    {
        using var battle = new Campaign();
        battle.Hero.stat.health.SetPercent(.5f);
        battle.Mode.TotalTimePlay = battle.Mode.timeToFinish - 126;
        battle.World.Until(static () => Hud.txtTime.Text == "02:05", 1.1);
        Assert.Equal((.5f, "1"), (Hud.SliderHpPlayer.Value, Hud.txtLevel.Text));
        battle.Mode.AddExpToPlayer(15, true);
        Assert.InRange(Hud.SliderEXPPlayer.Value, .1f, .9f);
        battle.Mode.AddExpToPlayer(20, true);
        Assert.Equal("2", Hud.txtLevel.Text);

        foreach (var total in new[] { 9000, 3 }) battle.Hero.PostEvent(EventID.ComboHit, total);
        Assert.Equal(("3", true), (Hud.txtCombo.Text, Hud.txtCombo.Object.ActiveInTree));
        battle.Hero.PostEvent(EventID.ComboHit, 0);
        Assert.Equal((9000, false), (GameCounter.Instance.allTimeCounterData.HighestCombo, Hud.txtCombo.Object.ActiveInTree));
    }

    [Theory, InlineData(13, "One after the other", false), InlineData(14, "The Bramble Knight", true)]
    public void A_stage_begins_with_its_name_and_a_fallen_boss_frees_his_land(int stage, string name, bool isFreed)
    {
        using var battle = new Campaign(stage, level: 16);
        Assert.Equal((name, true), (Hud.lbChapter.Text, Hud.chapter.Active));
        battle.World.Until(static () => !Hud.chapter.Active, 5);
        battle.Win();
        battle.World.Run(5.5); // Of slow motion and cheering.
        var (map, horizon) = (battle.Mode.managerMapBase, battle.World.Scene.GetAll<BackdropRenderer>().First(static layer => layer.Follow.X == 1));
        Assert.Equal((isFreed, isFreed, isFreed), (Hud.chapter.Active, map.lanterns!.Active, horizon.Colour == Colour.White));
    }

    /// <summary>They are the story. Whoever has heard them once does not wait for them again.</summary>
    [Theory, InlineData(15, true), InlineData(16, false)]
    public void Before_the_lamps_burn_again_the_last_words_of_a_boss_stand_alone(int level, bool isFirst)
    {
        using var battle = new Campaign(14, level);
        battle.World.Until(static () => !Hud.chapter.Active, 5);
        battle.Win();
        battle.World.Run(5);
        Assert.Equal((isFirst, !isFirst), (Hud.bossSpeech.plate.Active, Hud.chapter.Active));
        battle.World.Run(3);
        Assert.Equal((false, !isFirst), (Hud.bossSpeech.plate.Active, battle.Mode.canBackToMenu));
        battle.World.Run(3);
        Assert.True(battle.Mode.canBackToMenu);
    }

    /// <summary>He says the same on Hard, which is open only to who has heard it.</summary>
    [Fact]
    public void Whoever_beats_a_boss_on_hard_for_the_first_time_does_not_wait_for_his_last_words_again()
    {
        using var battle = new Campaign(14, 16);
        battle.Mode.typeMap = TypeLevelMap.Hard;
        battle.Win();
        battle.World.Run(8);
        Assert.True(battle.Mode.canBackToMenu);
    }

    /// <summary>Who has read the last words goes on to what becomes of the land, not past it.</summary>
    [Fact]
    public void One_key_passes_the_last_words_of_a_boss_but_not_the_lamps_behind_them()
    {
        using var battle = new Campaign(14, 15);
        battle.World.Until(static () => !Hud.chapter.Active, 5);
        battle.Win();
        battle.World.Run(3.5);
        battle.Game.Play("press Enter");
        battle.World.Until(static () => Hud.chapter.Active, 2.5);
        battle.World.Run(2);
        Assert.Equal((true, false), (Hud.chapter.Active, battle.Mode.canBackToMenu));
    }

    [Theory, InlineData(48, 3, "00:01"), InlineData(49, 2, "00:25"), InlineData(74, 1, "")]
    public void Beside_the_clock_are_the_stars_that_a_win_would_earn(int played, int stars, string left)
    {
        using var battle = new Campaign();
        battle.Mode.TotalTimePlay = played;
        battle.World.Step();
        var clock = Hud.GetInChildren<StarClock>()!;
        Assert.Equal((stars, left), (clock.stars.Count(star => star.Image != clock.lost), clock.left.Text));
    }

    /// <summary>A boss who is fought at the left gate has his sign there.</summary>
    [Fact]
    public void The_combo_does_not_hide_the_sign_of_a_hard_attack()
    {
        using var battle = new Campaign();
        battle.Hero.PostEvent(EventID.ComboHit, 19);
        battle.World.Run(1);
        var counter = Hud.comboHit.bgLayer!;
        var under = ManagerStateCamera.Instance.Get<Camera>()!.ToWorld(Drive.PlaceOf(counter));
        var sign = new SceneObject("sign") { LocalPosition = new Vector3(under, 0) };
        sign.Add(new PlainSight());
        battle.World.Scene.Add(sign);
        battle.World.Step(2);
        Assert.InRange(counter.Get<Widget>()!.Alpha, 0, .3f);
        sign.LocalPosition += new Vector3(2, 0, 0);
        battle.World.Step(2);
        Assert.Equal(1, counter.Get<Widget>()!.Alpha);
    }

    [Fact]
    public void The_screen_beats_like_a_heart_while_health_is_low_and_the_fight_goes_on()
    {
        using var battle = new Campaign();
        foreach (var share in (float[])[.3f, .2f, .6f, .1f])
        {
            battle.Hero.stat.health.SetPercent(share);
            Assert.Equal(share < .25f, Hud.lowHealth.ActiveInTree);
        }
        battle.Win();
        battle.World.Step();
        Assert.False(Hud.lowHealth.ActiveInTree);
    }

    [Fact]
    public void Chips_tell_what_was_brought_along_and_picked_up()
    {
        using var battle = new Campaign();
        battle.Mode.SetRatioResources(5, 3);
        (battle.Mode.dataPowerUp, battle.Mode.dataHero.al) = ([1, 3], [16, 2, 37, 1, 9]);
        Hud.InitIcons();
        foreach (var bonus in Enum.GetValues<TypeBonusInMap>()) Hud.OnOffBonusUI(bonus, bonus != TypeBonusInMap.Def, false);
        Assert.Equal(
            "accessory1 accessory2 iconXP iconGold iconPowerHp iconPowerDef iconAtk iconSpeed",
            string.Join(' ', Hud.grid.Object.Children.Where(static chip => chip.Active).Select(static chip => chip.Name)));
        Assert.Same(Templates.Current.Assets.Get<SpriteImage>("battle/times-5"), Hud.textureIconGold.Image);
        Assert.Same(Templates.Current.Assets.Get<SpriteImage>("battle/times-3"), Hud.textureIconXP.Image);
    }

    [Fact]
    public void Fingers_steer_and_jump_except_behind_a_dialog_and_also_to_the_loot_of_a_win()
    {
        using var battle = new Campaign();
        battle.Game.Play("click pause; wait Pause/resume; run .3");
        Assert.Equal(0, battle.World.Clock.Scale);
        Assert.DoesNotContain(Hud.Object.GetAll<TouchButton>(), static button => button.Enabled);

        var start = battle.Hero.positionX;
        battle.Game.Play(
            "click Pause/resume; gone Pause/resume; expect jump/letter \"K\"; expect skill3/letter \"3\"; drag -548 -280 to -400 -280; click jump");
        Assert.True(battle.Hero.positionX > start);
        Assert.False(battle.Hero.grounded);

        battle.Win();
        start = battle.Hero.positionX;
        battle.Game.Play("run 3; drag -548 -280 to -680 -280");
        Assert.True(battle.Hero.positionX < start);
    }

    [Fact]
    public void Keys_that_are_pressed_during_a_rest_do_nothing_then_or_afterwards()
    {
        using var battle = new Campaign(level: 35);
        var start = battle.Hero.Position;
        battle.Game.Play("run 1; press Escape; wait Pause/resume; press K; press 1; press L; hold D .2; press Escape; run .2");
        Assert.Equal((1f, start.X, true), (battle.World.Clock.Scale, battle.Hero.Position.X, battle.Hero.grounded));
        Assert.DoesNotContain(Hud.Object.GetAll<ButtonCoolDown>(), static button => button.isCoolDown);
    }

    [Fact]
    public void Each_slider_of_the_rest_sets_its_own_volume()
    {
        using var battle = new Campaign();
        var (sound, music) = (SoundManager.Instance, SoundManager.Instance.GetValueSliderBGM());
        battle.Game.Play("press Escape; click Pause/soundSE");
        Assert.Equal(music, sound.GetValueSliderBGM());
        Assert.Equal(.5f, sound.GetValueSliderSE(), .1f);
    }

    [Fact]
    public void Auto_play_is_switched_by_its_buttons_and_counts_its_time_down()
    {
        using var battle = new Campaign(before: static () => ResourcesUtil.Instance.TotalTimeAuto = 247);
        battle.Game.Play("expect timeAutoRemaining \"4m5s\"; wait autoNews; click btnAutoAttack; wait effectAutoAttack; gone autoNews");
        Assert.Equal((true, false), (battle.Hero.autoController.isAutoAttack, battle.Hero.autoController.isAutoSkill));
        battle.Game.Play("click btnAutoAttack; click btnAutoSkill; gone effectAutoAttack");
        Assert.Equal((false, true), (battle.Hero.autoController.isAutoAttack, battle.Hero.autoController.isAutoSkill));

        GameManager.Instance.IsEnableAutoButton = false;
        Hud.CheckAuto();
        Assert.False(Hud.autoIcons!.btnAutoSkill.Object.Active);
    }

    [Fact]
    public void The_dragon_is_announced_and_a_light_stands_for_each_of_its_bars()
    {
        using var lair = new Lair();
        var (dragon, bars) = (lair.Sparring.Spawn(Boss4Controller.Id), Hud.processBossHp.bars);
        Assert.Equal((true, true, 5), (Hud.warningBoss.Active, bars.Object.ActiveInTree, bars.Count));
        lair.Until(() => dragon.CanHurt);
        Lair.Kill(dragon);
        Assert.Equal((4, .8f), (bars.Count, dragon.HealthLeft));
        lair.Ready(BossWithOneBar);
        Assert.False(bars.Object.Active);
    }

    [Fact]
    public void The_mount_and_its_rider_have_a_light_each_from_the_start()
    {
        using var lair = new Lair();
        var (stag, bars) = (lair.Ready(BrambleKnight), Hud.processBossHp.bars);
        int Places() => bars.Object.Children.Count(static place => place.Active);
        Assert.Equal((true, 2, 2), (bars.Object.ActiveInTree, bars.Count, Places()));
        stag.stat.health.SetPercent(.5f);
        Assert.Equal(.75f, stag.HealthLeft);
        var rider = lair.Unseat(stag);
        Assert.Equal((true, 1, 2, .5f), (bars.Object.ActiveInTree, bars.Count, Places(), rider.HealthLeft));
    }

    [Fact]
    public void A_boss_speaks_as_he_comes_when_half_of_his_health_is_gone_and_as_he_falls()
    {
        using var lair = new Lair();
        var boss = lair.Ready(BossWithOneBar);
        Hud.bossSpeech.Follow(boss, 1);
        Assert.StartsWith("You are early.", HeardAt(.51f));
        Assert.StartsWith("That was two hundred years of moss.", HeardAt(.5f));
        Assert.StartsWith("She put a silver string on my harp", HeardAt(0));

        string HeardAt(float health)
        {
            boss.stat.health.SetPercent(health);
            lair.Sparring.Play("run .1");
            return Hud.bossSpeech.words.Text;
        }
    }

    [Fact]
    public void A_boss_and_a_rare_enemy_get_a_warning_and_a_bar_until_they_fall()
    {
        using var ring = new Sparring();
        ring.Mode.lengthSpawnPoint = 1;
        Hud.controlCheckPoint.Init(0);
        var bar = Hud.processBossHp;
        ring.Spawn(Thornling);
        Assert.Equal((false, false), (bar.Object.Active, Hud.warningSpecial.Active));

        var rare = ring.Spawn(Thornling, isSpecial: true);
        rare.stat.health.SetPercent(.25f);
        Assert.Equal((.25f, .8f, true, false), (bar.sldBossHp.Value, bar.Object.LocalScale.X, Hud.warningSpecial.Active, Hud.controlCheckPoint.Object.Active));
        rare.stat.health.Hp = 0;
        // As when its pool hands it out again.
        rare.isSpecial = false;
        rare.RecoveryFullHP();
        Assert.Equal((false, true), (bar.Object.Active, Hud.controlCheckPoint.Object.Active));

        var stag = ring.Spawn(BrambleKnight);
        Assert.Equal((1f, "Bramble Knight", true, true), (bar.sldBossHp.Value, bar.txtBosName.Text, bar.iconBoss.Object.ActiveInTree, Hud.warningBoss.Active));
        ring.Play("gone warningBoss");

        // Its rider has been seen coming.
        Lair.Kill(stag);
        ring.Play("run .1");
        Assert.Equal((true, false), (bar.Object.Active, Hud.warningBoss.Active));
    }

    [Fact]
    public void The_way_has_a_marker_for_every_section_of_any_stage_and_fills_up()
    {
        using var battle = new Campaign(stage: 4);
        var way = Hud.controlCheckPoint;
        var stages = MapLevelManager.Instance.listAllMap.SelectMany(static map => map.listMapState);
        Assert.InRange(stages.Max(static stage => stage.ListDataSpawnEnemy.Count), 1, way.objPoint.Count);
        Assert.Equal(battle.Mode.lengthSpawnPoint, way.objPoint.Count(static marker => marker.Object.Active));
        way.Object.Active = false;
        way.SetPoint(0);
        battle.Game.Play("run 1");
        Assert.Equal(0, way.sdCheckPoint.Value);
        way.Object.Active = true;
        battle.Game.Play("run 3");
        Assert.Equal(1f / battle.Mode.lengthSpawnPoint, way.sdCheckPoint.Value, .01f);
        Assert.Single(way.objPoint, marker => marker.Image == way.lit);
    }

    /// <summary>2-6 has a single section. The wyvern only passes by in 3-7, and the knight of the first map is back in 3-8.</summary>
    [Theory]
    [InlineData(1, 5, 1, "lantern-lit", "sunken-court"), InlineData(2, 6, 3, "lantern-lit", "frostgate-pass"), InlineData(2, 7, 2, "boss-mark", "boss")]
    public void The_end_of_the_way_and_the_music_tell_whether_a_boss_waits_there(int map, int stage, int sections, string mark, string music)
    {
        using var game = new SampleGame(scene: () => BattleSamples.Stage(map, stage));
        game.World.Until(static () => ManagerModeBase.Instance?.GetPlayer().isControl == true);
        Assert.Equal($"music/{music}", SoundManager.Instance.audioPlayBgm.Clip!.Name);
        Campaign.Clear(game.World, static () => ((ManagerPVEMode)ManagerModeBase.Instance).isWinGame);
        game.World.Run(3);
        var markers = Hud.controlCheckPoint.objPoint.FindAll(static marker => marker.Object.Active);
        Assert.Equal([.. Enumerable.Repeat("lantern-lit", sections - 1), mark], markers.Select(static marker => marker.Image!.Name.Split('/')[^1]));
    }

    [Fact]
    public void Buttons_that_cool_down_and_a_way_that_fills_make_no_garbage()
    {
        using var battle = new Campaign(level: 35);
        battle.Mode.Object.Active = battle.Mode.mapInstance!.Active = battle.Hero.Object.Active = false;
        for (var slot = 0; slot < InputGameController.MAX_SKILL; slot++) battle.Mode.SetCoolDownSkill(slot, 9);
        Hud.controlCheckPoint.SetPoint(1);
        battle.World.Step(30);
        var before = GC.GetAllocatedBytesForCurrentThread();
        battle.World.Step(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Survival_counts_who_stands_against_its_limit()
    {
        using var battle = new Campaign();
        var hud = Templates.Current.Make("UI/GamePlay/HudSurvival", Hud.Object.Parent!)!.Get<ControlUISurvival>()!;
        battle.Game.Play("expect txtCountEnemies \"0 enemies\"");
        battle.Mode.CountEnemiesInMap = 1;
        hud.SetCountEnemies();
        battle.Game.Play("expect txtCountEnemies \"1 enemy\"");
        battle.Mode.CountEnemiesInMap = 60;
        hud.SetCountEnemies();
        battle.Game.Play("expect txtCountEnemies \"60 enemies\"");
        Assert.Equal(60f / 75, hud.SliderCountEnemies.Value);
    }
}
