namespace Tavro.Tests;

public sealed class EventTests : IDisposable
{
    readonly Run run = new();
    readonly List<string> heard = [];
    readonly Lamp poster;

    public EventTests() => poster = run.Add<Lamp>();

    public void Dispose() => run.Dispose();

    void Listen(EventID id, string name, Action? then = null) => poster.RegisterListener(id, (sender, param) =>
    {
        Assert.Same(poster, sender);
        heard.Add(name + param);
        then?.Invoke();
    });

    [Fact]
    public void Listeners_hear_in_order_and_a_failing_one_never_again()
    {
        Listen(EventID.LevelUp, "first", () => Listen(EventID.LevelUp, "late"));
        Listen(EventID.LevelUp, "second", () => throw new InvalidOperationException("no ink"));
        Listen(EventID.LevelUp, "third");

        poster.PostEvent(EventID.LevelUp, 5);
        Assert.Equal(["first5", "second5", "third5"], heard);
        Assert.StartsWith("System.InvalidOperationException: no ink", run.Lines[0]);
        Assert.Equal(
            ["Error when PostEvent : LevelUp, message : no ink",
             "Info : Remove listener at LevelUp that cause the exception, message: no ink"], run.Lines[1..]);

        heard.Clear();
        poster.PostEvent(EventID.LevelUp);
        Assert.Equal(["first", "third", "late"], heard);
    }

    [Fact]
    public void An_event_without_listeners_is_worth_one_warning()
    {
        Listen(EventID.KillPlayer, "only", () => throw new InvalidOperationException());
        poster.PostEvent(EventID.KillPlayer);
        Assert.Equal(0, EventDispatcher.Instance.ListenerCount());
        run.Lines.Clear();
        poster.PostEvent(EventID.KillPlayer);
        poster.PostEvent(EventID.KillPlayer);
        EventDispatcher.Instance.RemoveListener(EventID.KillPlayer, (_, _) => { });
        Assert.Equal(
            ["PostEvent, event : KillPlayer, no listener for this event",
             "RemoveListener, event : KillPlayer, no listener found"], run.Lines);
    }

    [Fact]
    public void What_a_component_listens_for_ends_with_it()
    {
        var lamps = Enumerable.Range(0, 3).Select(_ => run.World.Scene.Add("lamp").Add<Idle>()).ToList();
        foreach (var (place, lamp) in lamps.Index())
            lamp.RegisterListener(EventID.LevelUp, (_, _) =>
            {
                heard.Add($"{place}");
                lamps[2].Object.Destroy();
            });
        lamps[0].Object.Destroy();
        poster.PostEvent(EventID.LevelUp);
        poster.PostEvent(EventID.LevelUp);
        Assert.Equal(["1", "1"], heard);
        lamps[1].Object.Destroy();
        poster.PostEvent(EventID.LevelUp);
        Assert.Equal("PostEvent, event : LevelUp, no listener for this event", Assert.Single(run.Lines));
    }

    sealed class Idle : Component;

    /// <summary>Also when it is made while a scene wakes, which is told to it afterwards.</summary>
    [Fact]
    public void What_outlives_scenes_hears_each_event_once_in_every_scene()
    {
        var radio = run.World.Kept.Add("radio").Add<Idle>();
        run.World.ChangeScene(() =>
        {
            var scene = new SceneObject("first");
            scene.Add(new Waking { Wakes = () => radio.RegisterInEveryScene(EventID.LevelUp, (_, _) => heard.Add(run.World.Scene.Name)) });
            return scene;
        });
        run.World.Step();
        radio.PostEvent(EventID.LevelUp);
        run.World.ChangeScene(static () => new SceneObject("second"));
        run.World.Step();
        radio.PostEvent(EventID.LevelUp);
        Assert.Equal(["first", "second"], heard);
    }

    sealed class Waking : Component
    {
        public required Action Wakes { get; init; }

        protected override void OnWake() => Wakes();
    }

    [Fact]
    public void A_listener_may_post_and_take_others_away()
    {
        Action<Component?, object?> leaving = (_, _) => heard.Add("leaving");
        Listen(EventID.KillEnemy, "first", () => EventDispatcher.Instance.RemoveListener(EventID.KillEnemy, leaving));
        EventDispatcher.Instance.RegisterListener(EventID.KillEnemy, leaving);
        Listen(EventID.KillEnemy, "last", () => poster.PostEvent(EventID.ComboHit, 2));
        Listen(EventID.ComboHit, "combo");
        poster.PostEvent(EventID.KillEnemy);
        Assert.Equal(["first", "last", "combo2"], heard);
    }

    [Fact]
    public void Nobody_is_skipped_when_an_earlier_listener_fails_in_a_post_within_the_post()
    {
        var events = EventDispatcher.Instance;
        var heard = new List<string>();
        events.RegisterListener(EventID.ChangeGold, static (_, post) => Assert.Equal("outer", post));
        events.RegisterListener(EventID.ChangeGold, (_, post) =>
        {
            if (post is "outer") events.PostEvent(EventID.ChangeGold, null, "inner");
        });
        events.RegisterListener(EventID.ChangeGold, (_, post) => heard.Add((string)post!));

        events.PostEvent(EventID.ChangeGold, null, "outer");

        Assert.Equal(["inner", "outer"], heard);
    }
}
