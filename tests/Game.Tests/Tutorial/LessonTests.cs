/*
 * Plays the lessons of battle and menu in a simulated game and checks that each one guides, waits
 * and lets go as it should. Each test makes its own Pupil for one lesson, sends it text scripts
 * through Play, and then reads the shared overlay, the hero, the log lines or the saved data. The
 * overlay is one instance for the whole game, so a pupil must exist before it is asked. Many tests
 * step the world frame by frame and assert a limit inside the loop, so that something that never
 * comes fails the test instead of hanging it. IsMarked tells whether a lesson counts as given, and
 * AssertFree is checked apart from it, after finished and abandoned lessons alike.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Every lesson of battle and menu, followed, skipped and left at each of its steps.</summary>
public sealed class LessonTests
{
    /// <summary>
    /// The number is how many steps a lesson has, such as 6 for First Battle: move, attack, combo,
    /// jump, dash and skills. Four theories share this table. One compares the number with the log
    /// and the others use it as the limit of their step loops, so it must change together with the
    /// lesson.
    /// </summary>
    public static TheoryData<string, int> Lessons => new()
    {
        { "First Battle", 6 }, { "Select Character", 3 }, { "First Game", 4 }, { "Win Game", 1 }, { "Gift Bonus", 1 }, { "Daily Quest", 2 },
        { "Achievement", 2 }, { "Click Ads", 1 }, { "Shop", 2 }, { "Skip Battle", 2 }, { "Power Up", 2 }, { "Play Survival", 2 }, { "Collection", 2 },
    };

    /// <summary>
    /// Looked up at each use and not kept, because some tests go through several pupils one after
    /// another.
    /// </summary>
    static TutorialUiManager Overlay => TutorialUiManager.Instance;

    [Theory, MemberData(nameof(Lessons))]
    public void A_lesson_that_is_followed_is_given_for_good(string name, int steps)
    {
        using var pupil = new Pupil(name);
        // Without a number, "follow" goes on to the end of the lesson. With a number it does that
        // many steps, counted from where the lesson now stands, and stops with the next one shown;
        // 0 therefore only waits for a step to come up.
        pupil.Play($"follow Tutorial {name}");
        // The last step may already be loading another scene. Only then does the next check
        // matter, and when there is no loading screen the pattern is simply false.
        var isOnTheWay = pupil.World.Scene.GetInChildren<ControlUILoading>() is { backGround.Active: true };
        Assert.False(isOnTheWay && Overlay.clickHereObj.ActiveInTree, "Wick's words hang over the loading screen.");
        // A step leaves one of two kinds of line in the log, and a line is counted once even if it
        // holds both texts. A step that is left out or told twice changes the sum.
        Assert.Equal(steps, pupil.Lines.Count(static line => line.Contains(": Complete ") || line.Contains(": Joystick_")));
        Assert.True(pupil.IsMarked);
        pupil.AssertFree();
    }

    [Fact]
    public void A_lesson_opens_the_group_in_which_its_button_has_folded()
    {
        using var pupil = new Pupil("Click Ads");
        pupil.Play("follow Tutorial Click Ads 0");
        var theatre = Visit.Right.buttonDailyVideoReward.Object;
        // Both are true at once: the group still counts as folded, yet it is out for as long as
        // the lesson needs its button.
        Assert.Equal((true, true), (theatre.GetInParents<DockGroup>()!.IsFolded, theatre.GetInParents<DockGroup>()!.IsOut));
        // The hand must lie within one unit of the button, which also shows that its place was
        // taken after the group had moved out.
        Assert.InRange(Vector2.Distance(Drive.PlaceOf(theatre), Drive.PlaceOf(Overlay.clickHereObj)), 0, 1);
    }

    /// <summary>
    /// The delays are seconds after the lesson has begun to play: at once, and .7 later, when the
    /// hint is still too fresh to be read.
    /// </summary>
    [Theory, InlineData("Click Ads", 0), InlineData("Click Ads", .7), InlineData("Daily Quest", 0), InlineData("Achievement", .7)]
    public void A_click_before_a_hint_can_be_read_does_what_it_was_meant_for(string name, double later)
    {
        using var pupil = new Pupil(name);
        while (!Overlay.isPlaying) pupil.World.Step();
        // The invariant format keeps .7 from being written with a comma under another culture,
        // which the script could not read. The click must reach what lies beneath, and five
        // seconds later the skip button has to be gone without the lesson being marked.
        pupil.Play(FormattableString.Invariant($"run {later}; click -536 -300; wait Update; run 5; gone skipButton"));
        Assert.False(pupil.IsMarked);
        pupil.AssertFree();
    }

    [Theory, MemberData(nameof(Lessons))]
    public void A_lesson_is_skipped_at_any_step_by_its_button_or_by_Escape(string name, int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            // A skipped lesson is marked and would not come again, so each step needs a fresh
            // pupil.
            using var pupil = new Pupil(name);
            // Even steps are skipped by the button and odd ones by Escape. A lesson of a single
            // step is thus tried with the button alone.
            pupil.Play($"follow Tutorial {name} {step}; {(step % 2 == 0 ? "click screen/skipButton" : "press Escape")}");
            Assert.True(pupil.IsMarked);
            Assert.Contains($"Info : Skip Tutorial {name}", pupil.Lines);
            pupil.AssertFree();
        }
    }

    [Theory, MemberData(nameof(Lessons))]
    public void A_lesson_whose_scene_is_left_lets_go_of_the_game_and_is_not_marked(string name, int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            using var pupil = new Pupil(name);
            pupil.Play($"follow Tutorial {name} {step}");
            // The scene is changed directly, not by a click, so the lesson gets no input that
            // could count as an answer or as a skip.
            SceneManager.Instance.LoadScence(NameScene.loadingMenu, true);
            pupil.Play("wait loadingMenu");
            // Leaving is neither following nor skipping: without the mark the lesson can be
            // offered again.
            Assert.False(pupil.IsMarked);
            pupil.AssertFree();
        }
    }

    [Theory, MemberData(nameof(Lessons))]
    public void A_lesson_outlasts_stray_keys_stray_clicks_and_a_double_click_at_every_step(string name, int steps)
    {
        using var pupil = new Pupil(name);
        // One pupil goes through the whole lesson here. Stray input may finish more than one step
        // in a round, so the loop also ends as soon as the lesson is marked.
        for (var step = 0; step < steps && !pupil.IsMarked; step++)
        {
            // Before it begins, Enter would go on without it.
            pupil.Play($"follow Tutorial {name} 0; press A+P+Enter+Tab; size 1024x768; run .2; size 1280x720");
            // Enter makes the hero, or tells that one needs a name.
            if (pupil.IsMarked) break;
            // Escape is pressed only when a popup is open to receive it; otherwise it would skip
            // the lesson that is under test.
            if (name == "Select Character" && !PopupManager.Instance.IsAllPopupClose) pupil.Play("press Escape");
            // Waits until a step is up again after the keys and the two changes of size, so that
            // the place of the button is read from the final layout.
            pupil.Play($"follow Tutorial {name} 0");
            // Scripts count from the middle of the screen and with Y the other way round, hence
            // the half size taken off here and the minus sign below.
            var hole = Drive.PlaceOf(Overlay.clickButton.Object) - Screen.Size / 2;
            // The hero in the middle of the column is locked, and takes no name.
            var click = Overlay.step == "classes" ? "click -552 94" : $"click {hole.X} {-hole.Y}";
            // The step "move" is answered by a key, pressed twice. The others get two clicks on
            // the same spot, the second of which may hit whatever has opened, and then one click
            // elsewhere.
            pupil.Play(Overlay.step == "move" ? "press D; press D" : $"{click}; {click}; click -200 330");
            // A click does not finish the naming step; it needs a text. The check for isPlaying
            // comes in because the clicks may have ended the lesson.
            if (Overlay is { isPlaying: true, step: "naming" }) pupil.Play("type Marlow; run 1");
        }
        Assert.True(pupil.IsMarked);
        pupil.AssertFree();
    }

    [Theory, InlineData("First Battle", 0, "pause"), InlineData("Select Character", 1, "create/class"), InlineData("Win Game", 0, "time/best")]
    public void The_button_to_skip_covers_nothing_that_is_in_use(string lesson, int step, string neighbour)
    {
        using var pupil = new Pupil(lesson);
        foreach (var shape in (string[])["1280x720", "1024x768", "1680x720"])
        {
            pupil.Play($"follow Tutorial {lesson} {step}; size {shape}; run .5");
            // The first round has already gone to the wanted step. Since "follow" counts from the
            // present one, keeping the number would lead on to another step with each new shape:
            // Select Character would go from 1 to 2.
            step = 0;
            // Both boxes are measured again in each round, because a new shape of the screen moves
            // the widgets.
            var (button, other) = (BoxOf(Overlay.skipButton.Object), BoxOf(pupil.World.Scene.FindActive(neighbour)!));
            Assert.False(button.Overlaps(other), shape);
            Assert.True(BoxOf(Overlay.screen.Object).Contains(button.High), shape);
        }

        // A widget's box is in its own coordinates; the matrix brings boxes from different parents
        // into one space, where they can be compared.
        static Box BoxOf(SceneObject thing) => thing.Get<Widget>()!.Box.Through(thing.Matrix);
    }

    [Fact]
    public void The_first_battle_is_learnt_with_the_mouse_as_well_and_the_hero_does_each_thing()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 0");
        var hero = ManagerModeBase.Instance.GetPlayer();
        var start = hero.positionX;
        // Keys that this step does not ask for, held together, and a click beside the target must
        // all do nothing.
        pupil.Play("hold A+J+K+L+1 .5; click 0 200");
        // The position is compared exactly, so even the smallest step to the side would fail.
        Assert.Equal((start, "move", false), (hero.positionX, Overlay.step, hero.isAttack || hero.isSkill || hero.jumped));

        var stick = Drive.PlaceOf(Overlay.clickButton.Object) - Screen.Size / 2;
        // A drag that goes 200 along Y and only 30 to the side does not count as walking, so the
        // step must stay.
        pupil.Play($"drag {stick.X} {-stick.Y} to {stick.X - 30} {-stick.Y + 200}");
        Assert.Equal("move", Overlay.step);
        // The same stick drawn 120 to the side does count, and "follow 0" then waits for the
        // attack step.
        pupil.Play($"drag {stick.X} {-stick.Y} to {stick.X + 120} {-stick.Y}; follow Tutorial First Battle 0");
        Assert.True(hero.positionX > start + 2);

        (string Step, string Target, Func<bool> IsDone)[] moves =
        [
            ("attack", "clickButton", () => hero.isAttack), ("combo", "clickButton", () => hero.isAttack), ("jump", "clickButton", () => hero.jumped),
            ("dash", "clickButton", () => hero.inputHandler.isDash), ("skills", "-", () => hero.isSkill),
        ];
        foreach (var (step, target, isDone) in moves)
        {
            pupil.Play("follow Tutorial First Battle 0");
            // A step that is shown stops the world: the scale of the clock is 0 until the player
            // answers.
            Assert.Equal((step, 0), (Overlay.step, pupil.World.Clock.Scale));
            // The dash in the table stands for a step that has no button to point at; a fixed
            // place on the screen is clicked instead.
            pupil.Play(target == "-" ? "click 58 -296" : "click " + target);
            // The deed begins some frames after the click and its flag may soon fall again, so it
            // is looked for after each frame, for 40 at most.
            for (var frame = 0; frame < 40 && !isDone(); frame++) pupil.World.Step();
            Assert.True(isDone(), step);
        }
        pupil.AssertFree();
    }

    /// <summary>The right key at once, and let go before the step has come up: it need not be pressed again.</summary>
    [Fact]
    public void In_the_first_battle_a_key_may_be_quicker_than_its_step()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 0; press D");
        var hero = ManagerModeBase.Instance.GetPlayer();
        (string Step, string Key, Func<bool> IsDone)[] moves =
        [
            ("attack", "J", () => hero.isAttack), ("combo", "J", () => hero.isAttack), ("jump", "K", () => hero.jumped),
            ("dash", "L", () => hero.inputHandler.isDash), ("skills", "D1", () => hero.isSkill),
        ];
        foreach (var (step, key, isDone) in moves)
        {
            // The name of the step can change before it is shown, so both are awaited. The key
            // then comes in the first frame of showing, without waiting for isShowComplete.
            for (var frame = 0; Overlay.step != step || !Overlay.isShow; frame++, pupil.World.Step()) Assert.InRange(frame, 0, 1200);
            pupil.Play("press " + key);
            // The overlay must be gone and the deed under way in the same frame, within 40 frames
            // of the key.
            for (var frame = 0; Overlay.isShow || !isDone(); frame++, pupil.World.Step()) Assert.True(frame < 40, step);
        }
        pupil.AssertFree();
    }

    /// <summary>Whatever is pressed between two steps is done, also what has not been taught yet, and while a step is shown the world waits.</summary>
    [Fact]
    public void In_the_first_battle_no_key_is_dead()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 1");
        var (hero, keys, done, held) = (ManagerModeBase.Instance.GetPlayer(), (Key[])[Key.J, Key.K, Key.L, Key.D1], new HashSet<Key>(), 0);
        for (var frame = 0; Overlay.isPlaying; frame++)
        {
            Assert.InRange(frame, 0, 2700);
            // Each key has 40 frames, down for the first 20 and up for the rest. In frame 85, 85 /
            // 40 gives 2, so it is the turn of L, pressed at 80 and let go at 100; after 160
            // frames the round starts again.
            var key = keys[frame / 40 % keys.Length];
            if (frame % 40 == 0) Input.Current.Press(key);
            if (frame % 40 == 20) Input.Current.Release(key);
            pupil.World.Step();
            // While the overlay holds the hero, only the frames in which the world still runs are
            // counted. At other times a deed is noted, but a jump or a dash not while the lesson
            // itself has that action enabled, so that only what was done freely counts.
            if (Overlay.HoldsHero) held += pupil.World.Clock.Scale > 0 ? 1 : 0;
            else if (key switch
            {
                Key.J => hero.isAttack,
                Key.K => hero.jumped && Overlay.enableActionName != InputHandler.JumpActionName,
                Key.L => hero.inputHandler.isDash && Overlay.enableActionName != InputHandler.DashActionName,
                _ => hero.isSkill,
            }) done.Add(key);
        }
        Assert.Equal(keys.Length, done.Count);
        // The world may run on for a few frames while the hero is held, but for no more than 15 in
        // the whole lesson.
        Assert.InRange(held, 0, 15);
    }

    [Fact]
    public void The_second_blow_of_the_first_battle_waits_for_somebody_to_strike()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 1; press J");
        var (hero, enemies) = (ManagerModeBase.Instance.GetPlayer(), ManagerModeBase.Instance.listEnemies);
        for (var frame = 0; frame < 180; frame++, pupil.World.Step())
        {
            // Set again in each frame, since the enemies walk towards him: five units away is too
            // far for a blow, and the step has to hold back for all 180 frames.
            enemies.ForEach(enemy => enemy.Position = enemy.Position with { X = hero.positionX + 5 });
            Assert.False(Overlay.isShow);
        }
        // From here the enemies move as they like, and the step must come once one of them is
        // near.
        for (var frame = 0; !Overlay.isShow; frame++, pupil.World.Step()) Assert.InRange(frame, 0, 480);
        Assert.Contains(enemies, enemy => Math.Abs(enemy.positionX - hero.positionX) < 2);
    }

    /// <summary>Whatever he is doing as a step becomes due, he finishes it first; and a dash is taught against a blow, if one comes.</summary>
    [Fact]
    public void The_first_battle_stands_still_only_for_a_hero_who_can_do_what_is_asked()
    {
        using var pupil = new Pupil("First Battle");
        // The skill is started just before the jump becomes due, so that the lesson meets a busy
        // hero.
        pupil.Play("follow Tutorial First Battle 2; press J; run 1.2; press D1");
        var hero = ManagerModeBase.Instance.GetPlayer();
        AwaitStep("jump");
        Assert.True(hero is { grounded: true, isSkill: false, isAttack: false });
        pupil.Play("run .5; press K");
        // Real time is taken, because the world's own clock stands still while a step is shown.
        var asked = pupil.World.Clock.RealTime;
        AwaitStep("dash");
        Assert.True(hero is { grounded: true, isSkill: false, isAttack: false });
        // There are two good reasons for the dash to come: more than six seconds have gone by, or
        // an enemy with a hard attack is closer than three units.
        Assert.True(pupil.World.Clock.RealTime > asked + 6
            || ManagerModeBase.Instance.listEnemies.Exists(enemy =>
                enemy is EnemyController { HardAttack: not null } && Math.Abs(enemy.positionX - hero.positionX) < 3));

        void AwaitStep(string step)
        {
            for (var frame = 0; Overlay.step != step || !Overlay.isShow; frame++, pupil.World.Step()) Assert.InRange(frame, 0, 900);
        }
    }

    [Fact]
    public void The_first_battle_teaches_nothing_that_the_player_has_done_by_himself()
    {
        using var pupil = new Pupil("First Battle");
        // J answers the combo, and the held keys then dash and use a skill before either has been
        // asked for. Only the jump is left to teach.
        pupil.Play("follow Tutorial First Battle 2; press J; hold L+D1 2");
        for (var frame = 0; Overlay.isPlaying; frame++, pupil.World.Step())
        {
            Assert.InRange(frame, 0, 900);
            // The "or" belongs to the pattern, so this reads: shown, and the step is one of these
            // two.
            Assert.False(Overlay.isShow && Overlay.step is "dash" or "skills", Overlay.step);
            if (Overlay is { isShowComplete: true, step: "jump" }) pupil.Play("press K");
        }
        Assert.True(pupil.IsMarked);
    }

    [Fact]
    public void Who_jumps_when_he_is_asked_to_is_not_hurt_in_the_air()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 3");
        for (var frame = 0; Overlay is not { isShowComplete: true, step: "jump" }; frame++, pupil.World.Step()) Assert.InRange(frame, 0, 900);
        var hero = ManagerModeBase.Instance.GetPlayer();
        var health = hero.stat.health.Hp;
        pupil.Play("press K");
        // Without a jump the loop below would end at once and the test would prove nothing.
        Assert.True(hero.jumped);
        // He is struck in each frame until he lands, so a gap in his protection anywhere in the
        // jump would cost health.
        for (; !hero.grounded; pupil.World.Step()) hero.TakeDamageCharacter(new DamageAttack { damage = 50, canHurt = true });
        Assert.Equal(health, hero.stat.health.Hp);
    }

    [Fact]
    public void The_first_battle_speaks_of_many_enemies_only_among_them()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 4; press L");
        var (hero, enemies) = (ManagerModeBase.Instance.GetPlayer(), ManagerModeBase.Instance.listEnemies);
        for (var frame = 0; frame < 660; frame++, pupil.World.Step())
        {
            // Nor may the companion of a shy player thin them out.
            enemies.ForEach(BattleSamples.Harden);
            // Out of reach for 660 frames, the enemies give no occasion for the last step, however
            // long it has been due.
            enemies.ForEach(enemy => enemy.Position = enemy.Position with { X = hero.positionX + 5 });
            Assert.False(Overlay.isShow && Overlay.step == "skills");
        }
        for (var frame = 0; Overlay.step != "skills" || !Overlay.isShow; frame++, pupil.World.Step()) Assert.InRange(frame, 0, 900);
        // One enemy is not enough: at least two must stand within three units when the skill is
        // taught.
        Assert.InRange(enemies.Count(enemy => Math.Abs(enemy.positionX - hero.positionX) < 3), 2, 9);
    }

    /// <summary>For a hero who does not stand free for a long time the last step does not wait.</summary>
    [Fact]
    public void A_skill_that_is_taught_in_the_middle_of_a_blow_comes_after_it()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 4");
        // Starts as true so that a blow already under way at the first call is not taken for a new
        // one.
        var (hero, wasStriking) = (ManagerModeBase.Instance.GetPlayer(), true);
        ((TutorialFirstGameGameplay)Overlay.playingTutorial!).skills.isMoment = _ =>
        {
            // True only in the frame in which a blow begins: for isAttack false, true, true it
            // gives false, true, false. The old value must be read before the next line replaces
            // it.
            var begins = hero.isAttack && !wasStriking;
            wasStriking = hero.isAttack;
            return begins;
        };
        // J stays down so that blows keep coming, and the step is shown at the start of one of
        // them.
        pupil.Play("press L; down J; follow Tutorial First Battle 0");
        Assert.True(hero.isAttack);
        pupil.Play("press D2; up J");
        // The skill was asked for during the blow and must not be lost; it has 60 frames to
        // follow.
        for (var frame = 0; !hero.isSkill; frame++, pupil.World.Step()) Assert.InRange(frame, 0, 60);
    }

    [Fact]
    public void A_pause_that_was_still_to_come_ends_with_its_step_and_a_step_may_finish_by_itself()
    {
        using var pupil = new Pupil("Shop");
        // The times are set before the first step is answered: its pause would come after 1.5
        // seconds, while the second step waits 3, pauses at once and ends by itself after 2.
        var points = Overlay.playingTutorial!.Object.GetAll<TutorialPoint>(true);
        (points[0].delayPauseGame, points[1].delayTime, points[1].delayPauseGame, points[1].autoFinishTime) = (1.5f, 3, 0, 2);
        pupil.Play("follow Tutorial Shop 0; click 0 -300; run 2");
        // Two seconds are more than the 1.5 of the first pause, yet the world still runs, because
        // that pause went with its step.
        Assert.Equal((1, "soul"), (pupil.World.Clock.Scale, Overlay.step));
        pupil.Play("run 2");
        Assert.Equal((0, true), (pupil.World.Clock.Scale, Overlay.isPlaying));
        // By now 2 + 2 + 1.2 = 5.2 seconds have passed, more than 3 + 2. The step ended although
        // the world stood still, so its time does not hang on the world's clock.
        pupil.Play("run 1.2");
        Assert.True(pupil.IsMarked);
        pupil.AssertFree();
    }

    [Fact]
    public void One_lesson_plays_at_a_time_and_makes_room_for_a_notice()
    {
        using var pupil = new Pupil("Shop");
        var other = SceneMainMenu.controls!.tutorialCollection!;
        other.Active();
        // A second lesson that is started while one plays is turned away, and not even its first
        // point becomes active.
        Assert.False(other.isPlaying || other.startTutorialPoint.Object.Active);

        pupil.Play("follow Tutorial Shop 0");
        PopupManager.Instance.OpenNotification("Hello");
        // Escape must close the notice and not skip the lesson, which then goes on to its end.
        pupil.Play("gone clickHereObj; run 6; press Escape; follow Tutorial Shop");
    }

    [Fact]
    public void A_lesson_whose_window_is_gone_gives_up_and_comes_again_with_the_next_menu()
    {
        using var pupil = new Pupil("Shop");
        pupil.Play("follow Tutorial Shop 0");
        SceneMainMenu.controls!.controlsUI.controllerPanel.CloseToNonePopup();
        pupil.Play("run .1");
        Assert.False(pupil.IsMarked);
        pupil.AssertFree();
        SceneMainMenu.controls.Reload();
        pupil.Play("tutorials on; wait loadingScene; wait mainMenu; run 1; click controlUIBottom/shop; follow Tutorial Shop");
    }

    /// <summary>What waits for its end, such as the reward for a new level, would never come.</summary>
    [Fact]
    public void A_lesson_in_a_battle_gives_up_without_what_it_points_at()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 1");
        // Hides the very button that the attack step points at, while the step is shown.
        pupil.World.Scene.FindActive("lockMoveTouch/attack")!.Active = false;
        pupil.Play("run 5");
        pupil.AssertFree();
    }

    [Fact]
    public void What_the_hand_points_at_is_done_once_and_a_ticket_may_be_kept()
    {
        using (var pupil = new Pupil("Daily Quest"))
        {
            var soul = ResourcesUtil.Instance.GetResourceSoul();
            pupil.Play("follow Tutorial Daily Quest");
            Assert.Single(GameManager.Instance.dataAccount.questData.allQuestState, static quest => quest.wasClaim);
            // The exact sum shows that the reward was paid once, even if the hand's target was
            // clicked more often.
            Assert.Equal(soul + Books.QuestOf(QuestType.UpgardeItem).rewards[0].valueRange.firstValue, ResourcesUtil.Instance.GetResourceSoul());
        }
        using (var pupil = new Pupil("Achievement"))
        {
            pupil.Play("follow Tutorial Achievement");
            Assert.Single(GameManager.Instance.dataAccount.achievementData.achievementClaimed);
        }
        using (var pupil = new Pupil("Skip Battle")) pupil.Play("owns Skip 2; follow Tutorial Skip Battle; run 2; owns Skip 1");
        // A click beside the target sends the hand away and costs nothing, so both tickets remain.
        using (var pupil = new Pupil("Skip Battle")) pupil.Play("follow Tutorial Skip Battle 1; click -500 0; gone clickHereObj; run 2; owns Skip 2");
    }

    [Fact]
    public void A_hint_keeps_nobody_from_what_has_just_opened()
    {
        using var pupil = new Pupil("Achievement");
        var news = pupil.World.Scene.GetAll<FeatureNews>(true)[0].Object;
        news.Active = true;
        pupil.Play("run 3");
        Assert.False(Overlay.isPlaying);
        news.Active = false;
        pupil.Play("run 3");
        // Closing the news does not bring the hint back during this visit; it comes only after
        // Again.
        Assert.False(Overlay.isPlaying);
        pupil.Again();
        pupil.Play("follow Tutorial Achievement 1");
    }

    [Fact]
    public void A_new_level_is_read_of_before_a_hint_comes()
    {
        using var pupil = new Pupil("Daily Quest");
        // With the bonus level set to the present one, the check on the next line brings up the
        // level window, which has to be closed before the lesson goes on.
        GameManager.Instance.currentDataPlayer.bonusLevelUp = GameManager.Instance.currentDataPlayer.Level;
        GameManager.Instance.CheckLevelUp(null);
        pupil.Play("wait LevelUp/close; gone clickHereObj; press Escape; follow Tutorial Daily Quest");
    }

    [Theory, InlineData("Achievement", "click buttonDailyQuestAchievement; run 1; click btnAchievement"), InlineData("Click Ads", "open AdsRewardMain")]
    public void Nobody_is_led_to_a_page_that_he_has_already_found(string name, string way)
    {
        using var pupil = new Pupil(name);
        // Lessons are off during the visit, so that the page is found without help; switched on
        // again, the lesson has nothing left to show.
        Overlay.isTurnOffTutorial = true;
        pupil.Play($"{way}; run 1; press Escape; run 1");
        Overlay.isTurnOffTutorial = false;
        pupil.Play("run 5");
        pupil.AssertFree();
    }

    [Fact]
    public void Skipping_is_learnt_only_with_its_ticket()
    {
        using var pupil = new Pupil("Skip Battle");
        // With the server off the skip fails after the click, so the ticket is not spent and the
        // lesson must not count as given.
        pupil.Play("follow Tutorial Skip Battle 1; server off; click clickHereObj/clickButton; wait notice; run 1; owns Skip 2");
        Assert.False(pupil.IsMarked);
        pupil.AssertFree();

        pupil.Play("press Escape; run 1");
        Overlay.isTurnOffTutorial = false;
        SceneManager.Open(NameScene.mainMenu);
        pupil.Play("server on; run 1; click startPve; click stage1; follow Tutorial Skip Battle; run 1; owns Skip 1");
        Assert.True(pupil.IsMarked);
    }

    [Fact]
    public void The_first_hero_is_the_players_own_choice_and_the_lesson_waits_for_a_name()
    {
        using var pupil = new Pupil("Select Character");
        pupil.Play("follow Tutorial Select Character 1; run 9; click \"Pip\"; run 1; click \"Brunna\"");
        pupil.Play("run .5; expect class/title \"Brunna\"; click dice; run 2; type !");
        // Typing goes on at the end of the name that the dice have written, without a click into
        // the field.
        Assert.EndsWith("!", pupil.World.Scene.FindActive("naming/name")!.Get<TextField>()!.Text);
        Assert.Equal("create", Overlay.step);
        // Changing the hero again keeps the name, and the last choice before "Create" is the one
        // that counts.
        pupil.Play("click \"Rowan\"; run .5; expect class/title \"Rowan\"; click \"Brunna\"; click \"Create\"; wait mainMenu");
        Assert.Equal(1, GameManager.Instance.selectedHeroId);
        Assert.True(pupil.IsMarked);
        pupil.Play("follow Tutorial First Game");
    }

    [Fact]
    public void A_name_that_is_asked_for_is_written_without_a_click()
    {
        using var pupil = new Pupil("Select Character");
        pupil.Play("follow Tutorial Select Character 1; type Bess; expect naming/written \"Bess\"; run 1; follow Tutorial Select Character 0");
        Assert.Equal("create", Overlay.step);
    }

    [Fact]
    public void A_step_may_show_a_dialog_of_its_own_and_hand_on_unless_lessons_are_off()
    {
        using var pupil = new Pupil("Shop");
        var point = SceneMainMenu.controls!.tutorialCollection!.startTutorialPoint;
        // The lesson that is playing is skipped first, so that the overlay is free and what
        // follows comes from the point alone.
        Overlay.OnClickSkipButton();
        point.ShowDialog();
        pupil.Play("run 2");
        Assert.Equal((true, false), (point.Object.ActiveInTree, Overlay.isShow));

        var turns = 0;
        point.onNextTutorial.Add(() => turns++);
        point.NextTutorialPoint();
        Overlay.isTurnOffTutorial = true;
        point.NextTutorialPoint();
        // The second call came while lessons were off and told nobody, so the count stays at 1.
        Assert.Equal(1, turns);

        point.onUserClick.Add(() => turns++);
        point.ClickHere();
        point.ClickHere();
        // Two clicks raise the count only from 1 to 2: a point reports its click once, even with
        // lessons off.
        Assert.Equal(2, turns);
    }

    [Fact]
    public void An_offer_waits_for_the_lesson_and_a_reward_that_comes_meanwhile_is_read_first()
    {
        using var pupil = new Pupil("Collection");
        var windows = SceneMainMenu.controls!.controlsUI.controllerPanel;
        pupil.Play("follow Tutorial Collection 0");
        // A lesson under way takes the turn of an offer, which would otherwise open over it.
        Assert.False(PopupManager.Instance.IsFreeFor(Turn.Offer));
        SceneMainMenu.controls.PostEvent(EventID.ReceiveItemData, ItemDataPost.Received(new ItemGroup { allItem = [Item.Gold(5)] }, "Found"));
        pupil.Play("wait ShowItems; gone clickHereObj; run 6");
        Assert.Equal(TypeWindowInMainMenu.ShowItems, windows.currentWindow);
        pupil.Play("press Escape; run 1");
        // Escape closed the window of the reward and left the lesson waiting behind it.
        Assert.True(Overlay.isPlaying);
        pupil.Play("follow Tutorial Collection; run .5; press Escape; run 1");
        Assert.True(PopupManager.Instance.IsFreeFor(Turn.Offer));
    }

    [Fact]
    public void The_analytics_hear_of_the_beginning_of_each_step_and_of_a_skip()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 2; press Escape");
        var told = File.ReadLines(Path.Combine(DataFolder.Path!, "events.log")).Where(static line => line.Contains("\"Tutorial")).ToList();
        string[] expected = ["TutorialBegin.*NONE", "TutorialComplete.*TUT_START_0.*attack", "TutorialSkip.*TUT_START_0.*combo"];
        // Zip stops at the shorter list, so a missing or surplus event would slip through below if
        // the counts were not compared first.
        Assert.Equal(expected.Length, told.Count);
        Assert.All(told.Zip(expected), static pair => Assert.Matches(pair.Second, pair.First));
    }

    [Fact]
    public void A_tag_points_at_a_fighter_where_the_screen_shows_it_or_else_at_the_middle()
    {
        using var pupil = new Pupil("First Battle");
        pupil.Play("follow Tutorial First Battle 1");
        var (point, hero) = (Overlay.playingTutorial!.GetInChildren<TutorialPoint>()!, ManagerModeBase.Instance.GetPlayer().Object);
        point.posTargetTag = hero.Tag;
        pupil.Play("run .1");
        Assert.True(Vector2.Distance(Drive.PlaceOf(hero), Drive.PlaceOf(Overlay.clickHereObj)) < 2);
        // The point still holds the old tag, which nobody bears now, and so falls back to the
        // middle.
        hero.Tag = "";
        Assert.Equal(Vector2.Zero, point.Pos);
    }

    /// <summary>
    /// The pairs mark the border from both sides: a hero of level 20 still gets the lesson on
    /// achievements and one of 21 does not, while for WinGame the border lies between 2 and 3. The
    /// lesson on ads has no such border even at 99.
    /// </summary>
    [Theory]
    [InlineData("Achievement", 20, false), InlineData("Achievement", 21, true), InlineData("PlaySurvival", 20, false), InlineData("PowerUp", 21, true)]
    [InlineData("FirstGame", 20, false), InlineData("FirstGame", 21, true), InlineData("WinGame", 2, false), InlineData("WinGame", 3, true)]
    [InlineData("GiftBonus", 3, true), InlineData("ClickAds", 99, false)]
    public void A_hero_outgrows_lessons(string template, int level, bool isComplete)
    {
        using var pupil = new Pupil("First Game");
        GameManager.Instance.HeroLv.SetLevel(level);
        // Asked of the template itself, so the answer comes from the saved state without the
        // lesson ever being played.
        Assert.Equal(isComplete, Templates.Current.Find("Tutorial/" + template)!.Get<TutorialController>()!.IsComplete);
    }

    [Fact]
    public void What_the_player_has_found_out_alone_is_not_taught()
    {
        using var pupil = new Pupil("First Game");
        var manager = GameManager.Instance;
        (string Template, Action Deed)[] deeds =
        [
            ("DailyQuest", () => manager.dataAccount.questData.allQuestState[0].wasClaim = true),
            ("Achievement", () => manager.dataAccount.achievementData.achievementClaimed.Add(default!)),
            ("Shop", () => manager.dataPlayerCreated.accumulateSpendLocal = 1),
            ("SkipBattle", () => pupil.Play("take Skip 1")),
            ("PlaySurvival", () => manager.currentDataPlayer.isPlayedServival = true),
        ];
        // The deeds pile up in one game. The check before each deed therefore also shows that the
        // earlier ones have not completed this lesson by mistake.
        foreach (var (template, deed) in deeds)
        {
            var lesson = Templates.Current.Find("Tutorial/" + template)!.Get<TutorialController>()!;
            Assert.False(lesson.IsComplete, template);
            deed();
            Assert.True(lesson.IsComplete, template);
        }
    }

    [Theory, InlineData(1, true), InlineData(2, false)]
    public void The_lesson_after_a_win_goes_by_the_wins_before_it(int earlierWins, bool comes)
    {
        using var pupil = new Pupil("First Game");
        // Set before the win, because the lesson looks at the count of earlier wins when the stage
        // ends.
        GameCounter.Instance.allTimeCounterData.WinPVEBattleCount = earlierWins;
        pupil.WinStage();
        Assert.Equal(comes, Overlay.isPlaying);
    }

    /// <summary>Its button waits for nobody, and the lesson comes a moment later.</summary>
    [Fact]
    public void Whoever_has_opened_the_gift_by_himself_is_not_told_of_it_over_its_window()
    {
        using var pupil = new Pupil("First Game");
        GameCounter.Instance.allTimeCounterData.WinPVEBattleCount = 2;
        pupil.WinStage();
        // The gift is opened before its lesson is due; four seconds give the lesson time to come,
        // and it must stay away.
        pupil.Play("click btnGift; run 4");
        Assert.Equal((true, false), (ManagerModeBase.Instance.controlUI.controlUIBonus.IsOpened, Overlay.isPlaying));
    }
}
