/*
 * Drives bodies and colliders through a real World and checks where they end up, how fast they
 * move and which touches they report. xUnit builds a new instance for each test case, so `world`
 * starts empty and Dispose ends it afterwards. Most tests place things with Ball and Wall, advance
 * time with Step (a count of steps, 60 to the second) or Run (seconds), and then read the body.
 * Counter sits beside a body to count its contacts.
 */
using System.Numerics;
using R3;

namespace Tavro.Engine.Tests;

public sealed class PhysicsBodyTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The radius of .5 puts the centre of a ball at rest on ground of height 0 at y = .5, which
    /// the tests compare with.
    /// </summary>
    Body Ball(float x, float y, Vector2 velocity = default, float bounce = 0)
    {
        var thing = world.Scene.Add("ball");
        thing.Position = new Vector3(x, y, 0);
        thing.Add(new CircleCollider { Radius = .5f });
        var body = new Body { Velocity = velocity, Bounce = bounce };
        thing.Add(body);
        return body;
    }

    /// <summary>
    /// x and y name the middle of the box, not a corner: Wall(10, 50, .05f, 100) covers x from
    /// 9.975 to 10.025 and y from 0 to 100.
    /// </summary>
    void Wall(float x, float y, float width, float height)
    {
        var wall = world.Scene.Add("wall");
        wall.Position = new Vector3(x, y, 0);
        wall.Add(new BoxCollider { Size = new Vector2(width, height) });
    }

    /// <summary>
    /// A speed of 500 is about 8.3 units a step, over 160 times the thickness of these walls, so a
    /// check of the places at the end of each step would miss them.
    /// </summary>
    [Theory]
    [InlineData(500, 0)]
    [InlineData(500, -500)]
    [InlineData(37, 40)]
    [InlineData(2, 9)]
    public void Nothing_is_fast_enough_for_a_thin_wall(float x, float y)
    {
        world.Scene.Add("ground").Add<GroundLine>();
        Wall(10, 50, .05f, 100);
        Wall(5, 12, 20, .05f);
        var ball = Ball(0, 5, new Vector2(x, y));
        for (var i = 0; i < 600; i++)
        {
            world.Step();
            // Checked after each step, because a ball that slipped out and came back would pass a
            // single check at the end. The near faces lie at 9.975 and 11.975; less the radius,
            // the centre can reach 9.475 and 11.475.
            Assert.InRange(ball.Position.X, 0, 9.5f);
            Assert.InRange(ball.Position.Y, .5f, 11.5f);
        }
        Assert.True(ball.OnGround);
        Assert.Equal(default, ball.Velocity);
        Assert.Equal(.5f, ball.Position.Y, 2);
    }

    [Fact]
    public void A_body_slides_over_the_seams_of_a_floor_and_falls_off_its_end()
    {
        // Ten unit boxes side by side give a floor with its top at 0, from x = -.5 to 9.5, and a
        // seam at each half between.
        for (var i = 0; i < 10; i++) Wall(i, -.5f, 1, 1);
        var ball = Ball(0, .5f);
        ball.Friction = 0;
        world.Step(2);
        // Without friction the ball covers 5 * 1.5 = 7.5 units, and a catch on a seam would show
        // as a shorter way. Another 1.2 seconds would bring it to 13.5, far beyond the end at 9.5.
        ball.Velocity = new Vector2(5, 0);
        world.Run(1.5);
        Assert.True(ball.OnGround);
        Assert.Equal(7.5f, ball.Position.X, 2);
        world.Run(1.2);
        Assert.False(ball.OnGround);
        Assert.True(ball.Position.Y < -1);
    }

    [Fact]
    public void A_bouncing_body_tells_each_touch_of_the_ground()
    {
        world.Scene.Add("ground").Add<GroundLine>();
        var ball = Ball(0, 3, default, .6f);
        var touches = ball.Object.Add<Counter>();
        world.Run(.8);
        Assert.Equal(1, touches.Count);
        world.Run(6);
        Assert.InRange(touches.Count, 4, 12);
        Assert.True(ball.OnGround);

        // What lies still goes on touching, whatever holds it.
        var count = touches.Count;
        ball.Kinematic = true;
        ball.Stop();
        world.Run(1);
        // One begin more than ends means that the last contact is still open; the unchanged count
        // shows that turning kinematic did not start it anew.
        Assert.Equal((count, count - 1), (touches.Count, touches.Ends));
    }

    sealed class Counter : Component
    {
        public int Count, Ends;

        protected internal override void OnContactBegin(Contact contact) => Count++;
        protected internal override void OnContactEnd(Contact contact) => Ends++;
    }

    [Fact]
    public void Slow_motion_shows_the_same_flight_without_jerks()
    {
        var ball = Ball(0, 0, new Vector2(6, 8));
        ball.AngularDrag = 0;
        ball.AngularVelocity = 90;
        world.Step();
        world.Clock.Scale = .1f;
        var places = new List<float>();
        for (var i = 0; i < 300; i++)
        {
            world.Step();
            places.Add(ball.Object.MatrixAt(1).M31);
        }
        // At 6 a second a full step covers .1, a tenth of it .01. Comparing neighbours catches a
        // ball that stands still for nine calls and jumps at the tenth, which the final place
        // would hide.
        for (var i = 1; i < places.Count; i++) Assert.Equal(.01f, places[i] - places[i - 1], 3);

        using var other = new World();
        var twin = new Body { Velocity = new Vector2(6, 8) };
        other.Scene.Add("twin").Add(twin);
        // One full step and 300 tenths make 31 steps, so the twin at full speed must reach the
        // same height. The spin comes to 90 * 31 / 60 = 46.5 degrees.
        other.Step(31);
        Assert.Equal(twin.Position.Y, ball.Position.Y, 3);
        Assert.Equal(90 * 31 / 60f, ball.Object.Rotation.Degrees, .2f);
    }

    [Fact]
    public void Pushes_and_forces_work_by_mass_and_a_kinematic_body_heeds_only_its_velocity()
    {
        var ball = Ball(0, 0);
        ball.GravityScale = 0;
        ball.Mass = 2;
        ball.Push(new Vector2(4, 0));
        ball.AddForce(new Vector2(0, 120));
        world.Step(2);
        // The push adds 4 / 2 = 2 at once. The force gives 120 / 2 = 60 a second, or 1 in a step;
        // it stays 1 after two steps because a force lasts for one step only.
        Assert.Equal(new Vector2(2, 1), ball.Velocity);

        ball.Stop();
        ball.Kinematic = true;
        ball.GravityScale = 1;
        ball.Velocity = new Vector2(0, -60);
        world.Scene.Add("ground").Add<GroundLine>();
        var before = ball.Position.Y;
        world.Step(3);
        // A speed of -60 is one unit a step. Gravity would make the way longer and the ground
        // would stop it, so exactly 3 shows that neither has a say.
        Assert.Equal(before - 3, ball.Position.Y, 3);
    }

    [Fact]
    public void What_has_no_mass_and_no_outline_disturbs_nobody_else()
    {
        var failures = 0;
        Failures.Reported = _ => failures++;
        var told = 0;
        var (one, ghost, other) = (Ball(0, 5), Ball(.1f, 5), Ball(.2f, 5));
        foreach (var body in (Body[])[one, ghost, other]) body.GravityScale = 0;
        one.Object.ContactBegins().Subscribe(_ => told++);
        ghost.Get<CircleCollider>()!.Radius = float.NaN;
        ghost.Mass = 0;
        ghost.AddForce(Vector2.UnitX);
        world.Step(3);
        // The ghost lies between the two others, yet its bad radius is reported once in three
        // steps, `one` hears a single contact, and a force on zero mass leaves the ghost in place.
        Assert.Equal((1, 1, new Vector3(.1f, 5, 0)), (failures, told, ghost.Position));
        Assert.Throws<ArgumentException>(() => ghost.Position = new Vector3(0, float.NaN, 0));
    }

    [Fact]
    public void Worlds_on_many_threads_never_meet()
    {
        // Drop heights run from 1 to 8, so the worlds land at different times; state shared
        // between threads would show as a wrong touch count or resting height.
        Parallel.For(0, 8, number =>
        {
            using var mine = new World();
            mine.Scene.Add("ground").Add<GroundLine>();
            var thing = mine.Scene.Add("ball");
            thing.Position = new Vector3(0, 1 + number, 0);
            thing.Add<CircleCollider>();
            thing.Add<Body>();
            var touches = thing.Add<Counter>();
            mine.Run(3);
            Assert.Equal(1, touches.Count);
            Assert.Equal(.5f, thing.Position.Y, 2);
        });
    }
}
