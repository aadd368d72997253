/*
 * Plays the short animations of the test figure and checks where its bones stand, how its object
 * travels with them and which pictures it draws. Bone gives a position in the world, where 100
 * units of the rig make 1, and Look draws the skeleton at once and keeps the names and matrices.
 * The tests step the world to a chosen frame, 60 to the second, before they read.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

/// <summary>Where its parts are, and where an animation carries it.</summary>
public sealed partial class SkeletonTests
{
    [Fact]
    public void A_foot_stays_where_it_stands_while_the_body_sinks()
    {
        skeleton.Play(0, "step");
        world.Step(12);
        // "leg" is no joint but the chain of thigh, shin and foot, and its position is that of the
        // foot joint. The joint sits 10 above the sole, so the target 10 0 reads as (.1, .1).
        var foot = skeleton.Bone("leg")!;
        Assert.Equal(new Vector3(.1f, .1f, 0), foot.Position);
        Assert.Equal(0, skeleton.MissedStep);

        // Code may have it: a step on a stone.
        foot.Y = 8;
        // The 8 is added to the animated height: 10 + 8 = 18, or .18.
        world.Step();
        Assert.Equal(.18f, foot.Position.Y, 3);
        foot.Release();
        skeleton.Object.LocalRotation = Rotation.HalfTurn;
        world.Step();
        Assert.Equal(-.1f, foot.Position.X, 3);
    }

    [Fact]
    public void Squeezing_a_part_leaves_its_limbs_in_shape_and_squeezing_all_does_not()
    {
        skeleton.Play(0, "squeeze");
        world.Step(1);
        Assert.Equal((.6f, 1f), (HeightOf("chest"), HeightOf("face")));
        // The chest stands at .6 and the head .4 above it. Squashing the chest by .4 leaves .6 of
        // that distance, so the head sinks to .84 while the face keeps its full height.
        Assert.Equal(.6f + .4f * .6f, skeleton.Bone("head")!.Position.Y, 2);
        world.Step(12);
        // Now `all` is squashed by .4 too, and that reaches every picture: .6 * .6 = .36 for the
        // chest and .6 for the face.
        Assert.Equal((.36f, .6f), (HeightOf("chest"), HeightOf("face")));

        float HeightOf(string image) => MathF.Round(Look().Seen.Find(seen => seen.Name == image).Matrix.M22, 2);
    }

    [Fact]
    public void The_way_that_a_dash_went_is_there_until_the_frame_after_its_end()
    {
        var anchor = skeleton.Object.Add("anchor");
        anchor.Add<BoneFollower>();
        // The track is cleared while the last frame is being told, yet the pose of that frame must
        // stay readable until the next step.
        skeleton.AnimationCompleted += _ => skeleton.Clear(0);
        skeleton.Play(0, "dash");
        world.Step(10);
        Assert.Equal(2, anchor.Position.X, 3);
        world.Step();
        Assert.Equal(0, anchor.Position.X, 3);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, -2)]
    public void An_object_arrives_where_its_animation_carried_it(bool turned, float x)
    {
        skeleton.Object.LocalRotation = new Rotation(0, turned);
        skeleton.Play(0, "dash");
        world.Step(4);
        var seen = skeleton.Bone("root")!.Position;
        // Four of ten frames carried the root .8 of its 2 units. Arrive moves the object there and
        // takes the same way off the root, so the bone does not jump, and the rest of the dash
        // adds only what was left.
        skeleton.Arrive();
        Assert.Equal(seen.X, skeleton.Position.X, 3);
        Assert.Equal(seen.X, skeleton.Bone("root")!.Position.X, 3);
        world.Step(10);
        Assert.Equal(x, skeleton.Bone("root")!.Position.X, 3);
        skeleton.Arrive();
        skeleton.Clear(0);
        world.Step();
        Assert.Equal((x, x), (MathF.Round(skeleton.Position.X, 3), MathF.Round(skeleton.Bone("root")!.Position.X, 3)));
    }

    [Fact]
    public void Parts_change_their_pictures_and_their_order()
    {
        Assert.Equal("stick chest face arm foot", Look().Names);
        skeleton.Look = "gold";
        skeleton.Lit = true;
        skeleton.Attach("arm", null);
        world.Step();
        // Only the stick has a gold picture; the others keep their plain one. Glow appears because
        // the skeleton is lit, and the arm is gone because null was attached.
        Assert.Equal("gold-stick chest face glow foot", Look().Names);

        // An animation's own changes last as long as it does.
        skeleton.Play(0, "strike");
        world.Step(11);
        // Frame 10 has passed, so the face is hurt and the stick is drawn after it, while the gold
        // look and the missing arm still hold.
        Assert.Equal("chest hurt-face gold-stick glow foot", Look().Names);
        skeleton.Clear(0);
        skeleton.Attach("arm", Part.Own);
        world.Step();
        Assert.Equal("gold-stick chest face glow arm foot", Look().Names);
        (skeleton.Look, skeleton.Lit) = ("", false);
        // No step lies between, so look and light must take effect at the next drawing.
        Assert.Equal("stick chest face arm foot", Look().Names);
    }
}
