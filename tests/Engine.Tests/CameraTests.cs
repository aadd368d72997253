/*
 * Steps a world by hand and compares where the camera stands with where its followed hero is. The
 * constructor puts Camera and CameraFollow on one object and fixes the screen at 2000 by 1000, so
 * a half height of 5 gives a view 20 wide and 10 high; the expected numbers rest on that.
 * Positions, limits and clock scale take effect in the next step, so each check comes after Step
 * or Run.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

public sealed class CameraTests : IDisposable
{
    readonly World world = new();
    readonly Camera camera = new() { HalfHeight = 5 };
    readonly CameraFollow follow = new();
    readonly SceneObject hero;

    public CameraTests()
    {
        Screen.Size = new Vector2(2000, 1000);
        var eye = world.Scene.Add("camera");
        eye.Add(camera);
        eye.Add(follow);
        hero = world.Scene.Add("hero");
        follow.Follow(hero);
    }

    public void Dispose() => world.Dispose();

    Vector2 Eye => new(camera.Position.X, camera.Position.Y);

    [Fact]
    public void The_view_stays_within_limits_and_slides_when_they_move()
    {
        // The view is 20 wide, so limits of -12 and 12 leave the eye -2 to 2, and it stops at 2
        // though the hero is at 9. From -2 to 4 there is less room than the view is high, so the
        // eye takes the middle, 1.
        follow.LeftLimit = -12;
        follow.RightLimit = 12;
        follow.LowLimit = -2;
        follow.HighLimit = 4;
        hero.Position = new Vector3(9, 0, 0);
        world.Step();
        Assert.Equal(new Vector2(2, 1), Eye);

        follow.RightLimit = null;
        follow.Glide(1);
        var places = new List<float> { Eye.X };
        for (var i = 0; i < 62; i++)
        {
            world.Step();
            places.Add(Eye.X);
        }
        Assert.Equal(9, Eye.X, 3);
        // Seven units in about sixty steps are .12 a step on average. A bound of .25 leaves room
        // for a gentle start and end but not for a jump, and the tiny negative one allows for
        // rounding.
        for (var i = 1; i < places.Count; i++) Assert.InRange(places[i] - places[i - 1], -1e-4f, .25f);

        follow.ZoomTo(2, .5f);
        world.Run(.6);
        Assert.Equal(new Vector2(10, 5), camera.View.Size);
    }

    [Fact]
    public void A_smooth_camera_glides_off_gently()
    {
        (follow.Smoothing, follow.RightLimit) = (.1f, 12);
        hero.Position = new Vector3(9, 0, 0);
        world.Step();
        follow.RightLimit = null;
        // The eye was held near 2 and is now free to go to 9. Two steps into the glide it may have
        // moved by .1 at most, so smoothing must not add a jerk of its own.
        follow.Glide(1);
        var before = Eye.X;
        world.Step(2);
        Assert.Equal(before, Eye.X, .1f);
    }

    [Theory]
    [InlineData(0), InlineData(.1f)]
    public void A_glide_goes_on_at_the_pace_of_a_run(float smoothing)
    {
        follow.Smoothing = smoothing;
        for (var i = 0; i < 120; i++)
        {
            var before = Eye.X;
            if (i == 60) follow.Glide(.8f);
            hero.Position += new Vector3(.1f, 0, 0);
            world.Step();
            // The first steps are left out because a smoothed camera needs time to reach the
            // hero's pace. After that, neither the start of the glide at step 60 nor its end may
            // disturb the pace by more than .02.
            if (i > 50) Assert.Equal(.1f, Eye.X - before, .02f);
        }
    }

    [Fact]
    public void A_smooth_camera_looks_ahead_and_settles()
    {
        follow.Smoothing = .1f;
        follow.LookAhead = 2;
        world.Step();
        for (var i = 0; i < 120; i++)
        {
            hero.Position += new Vector3(.1f, 0, 0);
            world.Step();
        }
        Assert.InRange(Eye.X - hero.Position.X, .9f, 2);
        world.Run(3);
        // The lead stays after the hero has stopped. A whole number as third argument means
        // decimal places, while .1f in the glide test is a tolerance.
        Assert.Equal(hero.Position.X + 2, Eye.X, 1);
    }

    [Fact]
    public void In_slow_motion_the_hero_stands_still_in_the_picture()
    {
        hero.Add(new Body { Velocity = new Vector2(12, 0), GravityScale = 0 });
        world.Clock.Scale = .13f;
        for (var i = 0; i < 60; i++)
        {
            world.Step();
            // Compared after each step, since an eye that lags and catches up in turns would make
            // the hero tremble even if both ended in the same place.
            Assert.Equal(hero.MatrixAt(1).M31, camera.Object.MatrixAt(1).M31, 4);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shake_ends_and_stands_still_with_the_game_unless_it_is_in_real_time(bool real)
    {
        var shake = new CameraShake { RealTime = real, Presets = [new Shaking { Seconds = .5f }] };
        camera.Object.Add(shake);
        shake.Shake(0);
        world.Run(.2);
        Assert.NotEqual(default, camera.Shake);
        world.Clock.Scale = 0;
        var before = camera.Shake;
        // The clock stands still, so only a shake in real time uses up its remaining .3 seconds.
        // The other must keep exactly the same offset.
        world.Run(1);
        Assert.Equal(real ? default : before, camera.Shake);
        world.Clock.Scale = 1;
        world.Run(1);
        Assert.Equal(default, camera.Shake);
    }

    [Fact]
    public void Twenty_blows_at_once_shake_like_one_and_each_later_one_keeps_it_going()
    {
        var shake = new CameraShake();
        camera.Object.Add(shake);
        var (most, last) = (0f, default(Vector2));
        for (var frame = 0; frame < 60; frame++)
        {
            for (var blow = 0; blow < 20; blow++) shake.Shake(new Shaking { Strength = new Vector2(.1f), Seconds = .2f });
            world.Step();
            most = MathF.Max(most, camera.Shake.Length());
            // A new blow must not start the motion afresh, or the offset would be the same in each
            // frame. Nor may strengths add up: .1 on both axes allows a length of .1 times the
            // root of 2, while twenty together would reach 2 on an axis.
            Assert.True(frame == 0 || camera.Shake != last);
            last = camera.Shake;
        }
        Assert.InRange(most, .05f, .1f * MathF.Sqrt(2));
        world.Run(.3);
        Assert.Equal(default, camera.Shake);
    }

    [Fact]
    public void A_zone_reports_what_the_camera_follows()
    {
        var told = "";
        var place = world.Scene.Add("zone");
        place.Position = new Vector3(10, 0, 0);
        var zone = new CameraZone { Size = new Vector2(4) };
        zone.Entered += thing => told += "+" + thing.Name;
        zone.Left += thing => told += "-" + thing.Name;
        place.Add(zone);
        // Stands in the middle of the zone but is not followed, so its name must not turn up.
        world.Scene.Add("other").Position = place.Position;
        world.Step();
        hero.Position = new Vector3(9, 1, 0);
        world.Step(2);
        hero.Position = default;
        world.Step();
        Assert.Equal("+hero-hero", told);

        // The first of two to leave switches the zone off.
        var friend = world.Scene.Add("friend");
        zone.Left += _ => place.Active = false;
        hero.Position = friend.Position = place.Position;
        follow.Follow(hero, friend);
        world.Step();
        hero.Position = friend.Position = default;
        world.Step();
        Assert.Equal("+hero-hero+hero+friend-friend", told);

        // The eye is back at the origin and sees 10 to each side and 5 up and down. A margin of .2
        // widens that to 10.2, which takes in 10.1.
        Assert.True(camera.InView(new Vector2(9.9f, 4.9f)));
        Assert.False(camera.InView(new Vector2(10.1f, 0)));
        Assert.True(camera.InView(new Vector2(10.1f, 0), .2f));
    }
}
