/*
 * Plays the game inside the test process, from its first scene into the first menus, and checks
 * what a start does, saves and reports. Game time passes only as a test steps the world, so counts
 * of steps are exact; sixty steps make a second. Where a test starts twice, the second Start on
 * the same folder reads what the first has saved, and the first must be disposed before. The
 * folder is deleted last, when no game uses it any more.
 */
namespace Tavro.Tests;

public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavro-start-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void From_the_first_frame_to_the_choice_of_a_hero_and_once_more()
    {
        using (var game = new Start(folder))
        {
            Assert.Null(World.Current.Kept.GetInChildren<GameManager>());
            // Start has already made one step, so these four make five, and the managers come with
            // the sixth.
            game.World.Step(4);
            Assert.Null(World.Current.Kept.GetInChildren<GameManager>());
            game.World.Step();
            Assert.True(GameManager.Instance.IsLoaded);
            var told = 0;
            SceneLoadData.WhenLoaded(() => told++);
            // 1 + 4 + 1 + 29 steps make 35, and the 36th shows the tap. Load comes out at the same
            // place, with 35 after the first one of Start.
            game.World.Step(29);
            Assert.Equal(0, told);
            Assert.False(game.Find("tap").ActiveInTree);
            Assert.True(game.Find("bar").ActiveInTree);
            game.World.Step();
            Assert.True(game.Find("tap").ActiveInTree);
            Assert.False(game.Find("bar").ActiveInTree);
            Assert.Equal(1, told);

            game.Tap();
            // An impatient second tap must not start anything twice; the log below holds First
            // Open once.
            game.Tap();
            Assert.Equal(Start.Now.DateTime, GameCounter.Instance.FirstPlayTime);
            Assert.True(GameManager.Instance.isFirstGame);
            Assert.True(DataSceneManager.Instance.isTutorialTryHero);
            Assert.Equal(NameScene.loadingScene, SceneManager.Instance.CurrentScene);
            game.World.Step();
            Assert.Equal("loadingScene", game.Scene);
            // The loading scene stays for 100 steps after it has appeared, and the 101st opens the
            // next.
            game.World.Step(100);
            Assert.Equal("loadingScene", game.Scene);
            game.World.Step();
            Assert.Equal("gameplayHeroTryingMode", game.Scene);
            Assert.Equal(NameScene.gameplayHeroTryingMode, SceneManager.Instance.CurrentScene);
            Assert.Equal("music/amberwood", SoundManager.Instance.audioPlayBgm.Clip!.Name);
            game.World.Step(30);
            Assert.Equal(0, SoundManager.Instance.GetAudioTransVal(), .01f);
            Assert.Empty(game.Faults);
        }
        using (var game = new Start(folder))
        {
            game.Load();
            game.Tap();
            Assert.False(GameManager.Instance.isFirstGame);
        }
        var events = File.ReadAllText(Path.Combine(folder, "events.log"));
        Assert.Single(events.Split('\n'), static line => line.Contains("First Open"));
        Assert.Single(events.Split('\n'), static line => line.Contains("Come Back"));
    }

    /// <summary>As in a hotel. The game asks for its versions every other second.</summary>
    [Fact]
    public void A_sign_in_page_in_the_servers_place_is_told_once_and_counts_as_no_server()
    {
        using var game = new Start(folder);
        Web.Mischief = static (_, _) => ("\n<!DOCTYPE html><html><body>Welcome! Sign in to our Wi-Fi.</body></html>", 0);
        game.World.Run(10);
        ServerManager.Instance!.GetTime(static time => Assert.Equal("", time));
        game.World.Run(1);
        // Eleven seconds hold several requests, each answered with the page, yet the fault is told
        // a single time.
        Assert.Contains("sign in, do so in a browser", Assert.Single(game.Faults));
        Assert.Equal(1, game.World.Scene.GetInChildren<ControlUILoadingScene>()!.offline.Alpha);
    }

    /// <summary>A change log would tell of versions that the player has never seen.</summary>
    [Fact]
    public void Who_closes_the_game_in_the_first_battle_is_greeted_by_no_news_at_the_first_menu()
    {
        using (var game = new Start(folder)) game.Play("""click "Go on"; gone "Go on"; click tap; wait gameplayHeroTryingMode; run 2""");
        using (var game = new Start(folder))
        {
            // No hero was made in the first game, so this one leads to the choice of one and not
            // back into the battle.
            game.Play("tutorials off; wait tap; click tap; wait SelectCharacter; run 2; click name; type Bess; press Enter; wait mainMenu; run 3");
            Assert.Equal(TypeWindowInMainMenu.None, Visit.Window);
            Assert.Empty(game.Faults);
        }
    }

    [Fact]
    public void Every_manager_that_outlives_scenes_has_a_template_and_is_there_after_the_start()
    {
        using var game = new Start(folder);
        game.Load();
        var kept = game.World.Kept.Children.Select(static thing => thing.Name).ToList();
        // Only direct children of SingletonMonoDontDestroy are found, and its type argument gives
        // the name that the template and the kept object share.
        var managers = typeof(SceneManager).Assembly.GetTypes()
            .Where(static type => type.BaseType is { IsGenericType: true } above && above.GetGenericTypeDefinition() == typeof(SingletonMonoDontDestroy<>))
            .Select(static type => type.BaseType!.GenericTypeArguments[0].Name).ToList();
        // Assert.All passes on an empty list, so the count makes sure that the search finds
        // something; a new manager changes it.
        Assert.Equal(23, managers.Count);
        Assert.All(managers, static name => Assert.NotNull(Templates.Current.Find("Managers/" + name)));
        // Developers ask for this one when they want it.
        Assert.Equal(["PlayerPrefManager"], managers.Where(name => !kept.Contains("(singleton) " + name)));
        Assert.NotNull(ServerManager.Instance);
    }

    /// <summary>The title stood still for ever.</summary>
    [Fact]
    public void Where_a_manager_cannot_start_the_game_ends_and_says_why()
    {
        Directory.CreateDirectory(Path.Combine(folder, "templates", "Managers"));
        File.WriteAllText(Path.Combine(folder, "templates", "Managers", "SocialManager.xml"), "<Nobody/>");
        // Own content, as the broken template would otherwise reach other tests through the shared
        // one.
        using var game = new Start(folder, ownContent: true);
        // Still in time, because Start has made one step and the managers are created with the
        // sixth.
        Templates.Current.Overlay = Path.Combine(folder, "templates");
        game.Load();
        Assert.Contains("SocialManager.xml:1", Host.Trouble?.Message);
        Assert.True(Host.QuitAsked);
    }

    /// <summary>As after a backup was brought back.</summary>
    [Fact]
    public void A_running_game_starts_anew_and_has_nothing_twice()
    {
        using var game = new Start(folder);
        game.Load();
        var (server, toasts, managers) = (ServerManager.Instance, AndroidUtils.Instance, game.World.Kept.Children.Count);
        SceneManager.Instance.LoadScence(NameScene.loadingMenu, true);
        // One step leads into the loading scene and 101 through it; the 103rd is like the step
        // that Start makes after it opens the title, so Load fits again.
        game.World.Step(103);
        Assert.Equal("loadingMenu", game.Scene);
        game.Load();
        Assert.True(game.Find("tap").ActiveInTree);
        Assert.Equal((server, toasts, managers), (ServerManager.Instance, AndroidUtils.Instance, game.World.Kept.Children.Count));

        toasts!.ShowToast("Hello", false);
        game.World.Run(1);
        Assert.Equal(("Hello", 1), (toasts.label.Text, toasts.toast.Alpha));
        game.World.Run(2);
        Assert.Equal(0, toasts.toast.Alpha);
    }

    [Fact]
    public void The_title_is_heard_and_so_is_a_click()
    {
        using var game = new Start(folder);
        game.Load();
        // Music is decoded beside the game, and the first window rings for a moment.
        Assert.True(SpinWait.SpinUntil(() => Loudness(game) > .1f, TimeSpan.FromSeconds(30)));
        // With the music silent, only the click can be what is heard afterwards.
        SoundManager.Instance.SetSoundBGMUI(0);
        Assert.True(SpinWait.SpinUntil(() => Loudness(game) < .0001f, TimeSpan.FromSeconds(30)));
        game.Find("about").Get<Button>()!.Click();
        Assert.InRange(Loudness(game), .01f, 1);
    }

    /// <summary>Of the next quarter of a second: the loudest sample that would come out of the loudspeakers.</summary>
    static float Loudness(Start game)
    {
        // One step's worth of sound for two channels, mixed after each step so that the sound
        // keeps pace with the game.
        var (loudest, frame) = (0f, new float[SoundMixer.Rate / Clock.StepsPerSecond * 2]);
        for (var i = 0; i < 15; i++)
        {
            game.World.Step();
            SoundMixer.Current.Mix(frame);
            loudest = Math.Max(loudest, frame.Max(Math.Abs));
        }
        return loudest;
    }

    /// <summary>
    /// The local 1.0.0 counts as at least 10000 and less than 20000. A forced version above it wins
    /// and cannot be put off; else a newer one is only advised. Equal numbers, as in the last case,
    /// bring no message, and without a store address the text is the one that ends in _by_hand.
    /// </summary>
    [Theory]
    [InlineData(20000, 0, "https://tavro.example", "noti_force_update", false)]
    [InlineData(20000, 30000, "", "noti_force_update_by_hand", false)]
    [InlineData(10000, 20000, "https://tavro.example", "noti_should_update", true)]
    [InlineData(10000, 20000, "", "noti_should_update_by_hand", true)]
    [InlineData(10000, 10000, "", null, true)]
    public void An_old_version_is_told_to_go_and_where_the_next_is_to_be_had(int forced, int newest, string store, string? message, bool canClose)
    {
        // A first game saves the versions, so that the second finds them.
        using (new Start(folder)) VersionRequired.Remember(new VersionRequiredData { fv = forced, cv = newest });
        using var game = new Start(folder);
        Addresses.Current.store = store;
        var window = game.World.Scene.GetInChildren<VersionRequired>()!;
        // Before Load, since the window compares the versions while the game loads.
        window.SetLocal(UtilityGame.ConvertVersionToNumber("1.0.0"));
        game.Load();
        Assert.Equal(message is not null, window.IsOpened);
        if (message is null) return;
        Assert.Equal(Localize.GetLocalizedString(message), window.description.Text);
        Assert.Equal((canClose, !canClose), (window.cancel.Active, window.quit.Active));
        window.Later();
        Assert.Equal(!canClose, window.IsOpened);
    }
}
