namespace Tavro.Tests;

public sealed class SceneTests : IDisposable
{
    readonly Run run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void A_choice_tells_when_it_changes()
    {
        var choice = run.Add<DataIndex>();
        var changes = 0;
        choice.changeIndex.Add(() => changes++);
        choice.Index = 0;
        choice.Index = 2;
        choice.Index = 5;
        Assert.Equal((5, 2, 2), (choice.Index, choice.LastIndex, changes));
    }

    [Theory]
    [InlineData(2000, 2f)]
    [InlineData(1000, 1.5f)]
    public void Drawings_grow_with_a_wide_window_only(int width, float scale)
    {
        Screen.Size = new Vector2(width, 1000);
        var thing = new SceneObject { LocalScale = new Vector2(1.5f) };
        thing.Add(new FixScaleScreen { min_W_H = 1.5f });
        run.World.Scene.Add(thing);
        Assert.Equal(scale, thing.LocalScale.X, 1e-5);
    }

    [Theory]
    [InlineData(false, 1.5f)]
    [InlineData(true, .5f)]
    public void A_collider_follows_its_moving_part_in_both_facings(bool turned, float offset)
    {
        var body = run.Add<BoxCollider>();
        body.Object.Rotation = new Rotation(0, turned);
        body.Offset = new Vector2(1, 2);
        var hand = run.World.Scene.Add("hand");
        run.World.Scene.Add("follower").Add(new FixedColliderAnimation { box = body, target = hand });
        hand.Position = new Vector3(.5f, 7, 0);
        run.World.Step();
        Assert.Equal(new Vector2(offset, 2), body.Offset);
    }

    [Fact]
    public void Something_of_the_world_stands_where_the_interface_marks_it()
    {
        var world = run.Add<Camera>();
        var screen = run.Add<Camera>();
        screen.HalfHeight = 1;
        world.Position = new Vector3(10, 0, 0);
        var mark = run.World.Scene.Add("mark");
        mark.Position = new Vector3(.5f, -1, 0);
        var fighter = new SceneObject { LocalPosition = new Vector3(0, 0, 4) };
        fighter.Add(new FixedPos { cameraUI = screen, cameraMain = world, posShowPlayerUI = mark });
        run.World.Scene.Add(fighter);
        run.World.Run(.3);
        var expected = new Vector3(10 + .5f * world.HalfHeight, -world.HalfHeight, 4);
        Assert.Equal(0, Vector3.Distance(expected, fighter.Position), 1e-3);
    }

    [Theory]
    [InlineData(60, 1.5f)]
    [InlineData(120, 2f)]
    public void An_icon_shrinks_with_its_place_and_never_grows(int height, float scale)
    {
        var (place, limit) = (run.Add<Widget>(), run.Add<Widget>());
        (place.Size, limit.Size) = (new Vector2(10, height), new Vector2(500, 80));
        var icon = new SceneObject { LocalScale = new Vector2(2) };
        icon.Add(new FixIconMainMenuMultiScreen { widget = place, widgetLimit = limit, _transform = icon });
        run.World.Scene.Add(icon);
        run.World.Step();
        Assert.Equal(new Vector2(scale), icon.LocalScale);
    }

    [Fact]
    public void A_trigger_tells_its_owner_of_the_other_collider_once()
    {
        var (smoke, hero, met) = (run.Add<BoxCollider>(), run.Add<BoxCollider>(), new List<Collider>());
        (smoke.Size, smoke.Trigger, hero.Size) = (Vector2.One, true, Vector2.One);
        hero.Object.Add(new Body { Kinematic = true });
        smoke.Object.Add(new CheckTriggerEnter { onTriggerEnter = met.Add });
        run.World.Step(5);
        Assert.Same(hero, Assert.Single(met));
    }
}
