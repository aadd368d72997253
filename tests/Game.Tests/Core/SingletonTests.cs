namespace Tavro.Tests;

public sealed class Butler : SingletonMonoDontDestroy<Butler>
{
    public static bool KnewItself { get; set; }

    protected override void OnWake() => KnewItself = Instance == this;
}

public sealed class Ghost : SingletonMonoDontDestroy<Ghost>;

public sealed class Lamp : SingletonMono<Lamp>;

public sealed class SingletonTests : IDisposable
{
    readonly Run run = new();
    readonly string folder = Directory.CreateTempSubdirectory("managers").FullName;

    static SingletonTests() => TypeNames.Know(typeof(SingletonTests).Assembly);

    public SingletonTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Managers"));
        File.WriteAllText(Path.Combine(folder, "Managers/Butler.xml"), "<Butler/>");
        Templates.Current = new Templates(folder, new AssetSource());
    }

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }

    void ChangeScene()
    {
        run.World.ChangeScene(() => new SceneObject("next"));
        run.World.Step();
    }

    [Fact]
    public void A_manager_is_made_once_and_outlives_its_scene()
    {
        var butler = Butler.Instance;
        Assert.Equal("(singleton) Butler", butler.Object.Name);
        Assert.True(Butler.KnewItself);
        ChangeScene();
        Assert.Same(butler, Butler.Instance);
        Assert.True(butler.Alive());
        Assert.Null(Ghost.Instance);
    }

    [Fact]
    public void A_manager_that_was_destroyed_never_comes_back()
    {
        // One that stands in a scene is used as it is, and goes with the scene.
        var found = run.Add<Butler>();
        Assert.Same(found, Butler.Instance);
        ChangeScene();
        run.Add<Butler>();
        Assert.Null(Butler.Instance);
    }

    [Fact]
    public void Worlds_have_managers_of_their_own()
    {
        var first = Butler.Instance;
        using (new Run())
        {
            Assert.Null(Butler.Instance);
            Assert.True(Lamp.IsNull);
            Lamp.Instance.Object.Name = "other";
        }
        Assert.Same(first, Butler.Instance);
        Assert.True(Lamp.IsNull);
    }

    [Fact]
    public void A_scene_has_one_of_each_and_its_own()
    {
        Assert.True(Lamp.IsNull);
        var lamp = Lamp.Instance;
        Assert.Equal("Lamp", lamp.Object.Name);
        var second = run.Add<Lamp>("second");
        Assert.False(second.Alive());
        Assert.Same(lamp, Lamp.Instance);

        ChangeScene();
        Assert.True(Lamp.IsNull);
        Assert.NotSame(lamp, Lamp.Instance);
    }

    [Fact]
    public void What_the_dying_scene_still_asks_for_goes_with_it()
    {
        run.Add<LastWords>();
        EventDispatcher.Instance.RegisterListener(EventID.LevelUp, (_, _) => { });
        ChangeScene();
        Assert.True(EventDispatcher.IsNull);
        Assert.Equal(0, EventDispatcher.Instance.ListenerCount());
    }

    sealed class LastWords : Component
    {
        protected override void OnDestroyed()
        {
            EventDispatcher.Instance.Object.Destroy();
            this.RegisterListener(EventID.LevelUp, (_, _) => { });
        }
    }
}
