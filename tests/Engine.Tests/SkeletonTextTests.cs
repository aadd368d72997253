/*
 * Pins down the text format of animations by reading short texts against one fixed rig, then
 * checking where a bone ends up or which mistake is reported. Figure.Read asks a delegate for the
 * text behind a name, so the texts stand in the tests themselves. At plays an animation, sets its
 * time by frame and returns a bone's place in the units of the rig, which the tests compare with
 * sums done by hand.
 */
using System.Numerics;

namespace Tavro.Engine.Tests;

/// <summary>The format in which animations are written.</summary>
public sealed class SkeletonTextTests
{
    /// <summary>
    /// Expected places are these resting places plus what the keys add: chest.y 10 puts the chest
    /// at 60 + 10 = 70.
    /// </summary>
    const string Rig = """
        joint chest all 0 60
        joint hand chest 20 60
        joint near all -5 0
        joint far all 5 0
        part hand hand 20 50 40 70
        picture - hand
        part near near -15 0 5 10
        picture - near
        part far far -5 0 15 10
        picture - far
        """;

    /// <summary>Where things are at a frame, without any melting.</summary>
    static Vector2 At(string text, string bone, int frame, string animation = "a", string shared = "")
    {
        using var world = new World();
        var figure = Figure.Read("doll", Rig, name => name == "doll" ? text : shared, _ => null);
        var skeleton = new Skeleton { Figure = figure };
        world.Scene.Add("doll").Add(skeleton);
        // Sixty frames make a second. The time is set directly and the world is not stepped, so
        // the place has to follow from the time alone.
        skeleton.Play(0, animation, figure.Find(animation)!.Loops).Time = frame / 60f;
        var place = skeleton.Bone(bone)!.Position;
        // The world holds a hundredth of the rig's units, so 0.65 becomes 65. Rounding to one
        // decimal takes away float noise, so that 66.7 can be compared exactly.
        return new Vector2(MathF.Round(place.X * 100, 1), MathF.Round(place.Y * 100, 1));
    }

    /// <summary>
    /// The fourth case adds up as follows: 10 at frame 5, 5 more at frame 10, held until 15, hence
    /// 60 + 15 = 75. In the last case the chest would be at 70 on frame 10 without the late line.
    /// </summary>
    [Theory]
    [InlineData("  0 chest.y 0\n  10 even chest.y 10", 5, 65)]
    [InlineData("  0 chest.y 0\n  +6 chest.y 9\n  +0.1s chest.y 0", 6, 69)]
    [InlineData("  0 chest.y 0\n  10 jump chest.y 10", 9, 60)]
    [InlineData("  5 chest 0 0 10\n  +5 chest.y by 5\n  +5 hold\n  +5 even chest home", 15, 75)]
    [InlineData("  10 even chest.y 10", 5, 65)] // What has no key at the beginning starts as drawn.
    [InlineData("  0 up\n  10 hold", 3, 68)]
    [InlineData("  0 chest.y 0\n  10 even chest.y 10\n  20 hold\n  late chest 5", 10, 66.7)]
    public void Keys_say_where_a_bone_is(string keys, int frame, double height) =>
        Assert.Equal((float)height, At($"pose up chest.y 8\nanim a\n{keys}", "chest", frame).Y);

    [Fact]
    public void A_loop_goes_on_without_a_seam()
    {
        const string text = "anim a 20 loop\n  5 chest.y 10\n  15 chest.y -10\n  wave chest.x 5 10";
        Assert.Equal(new Vector2(0, 60), At(text, "chest", 0));
        var before = At(text, "chest", 19);
        // Frames 19 and 1 lie one frame either side of the seam, and the keys at 5 and 15 mirror
        // each other, so the chest must be as far below 60 before it as above 60 after it.
        Assert.Equal(At(text, "chest", 1).Y - 60, 60 - before.Y, 1);
    }

    [Fact]
    public void One_leg_does_what_the_other_did()
    {
        const string text = "stub left = near\nstub right = far\nanim a 20 loop\n  0 left 0 0\n  10 even left 20 0\n  copy left to right +10 by 3";
        // The copy runs 10 frames later and 3 further along, so frame 14 of right answers to frame
        // 4 of left.
        Assert.Equal(At(text, "left", 4).X + 3, At(text, "right", 14).X, 1);
    }

    [Fact]
    public void A_figure_can_say_anew_what_a_shared_file_said()
    {
        const string shared = "pose ready chest.y 4\nanim idle\n  0 ready hand.y 1 tail 40\n  10 hold !done\nanim run\n  0 ready\n  10 hold";
        const string own = "use shared size 2\npose ready chest.y 7\nanim idle 20 from idle\n  0 hand.y 5\n  20 hold";
        // The hand hangs on the chest: 60 at rest, 7 from the pose said anew and 5 from its own
        // key make 72.
        Assert.Equal(new Vector2(20, 72), At(own, "hand", 5, "idle", shared));
        Assert.Equal(67, At(own, "chest", 5, "run", shared).Y);
        var figure = Figure.Read("doll", Rig, name => name == "doll" ? own : shared, _ => null);
        // The shared idle is 10 frames long and the new one 20, so the event at its end moves from
        // frame 10 to 20.
        Assert.Equal([(20 / 60f, "done")], figure.Find("idle")!.Events);
        // A bone the figure lacks is only noted when a shared file names it; in the figure's own
        // file it is a mistake.
        Assert.Equal([new Gap("animations/shared.anim", 3, "tail")], figure.Skipped);
    }

    /// <summary>
    /// A wave of 7 frames does not fit a whole number of times into a loop of 10, which would leave
    /// a jump at the seam.
    /// </summary>
    [Theory]
    [InlineData("anim a\n  0 chets 4", "doll.anim:2: doll has no bone 'chets'.")]
    [InlineData("anim a\n  0 chest 4\n  5\n  8 chest 1 2 3 4", "doll.anim:4: 'chest' takes no more than 3 number(s).")]
    [InlineData("anim a\n  0 chest.z 4", "doll.anim:2: A bone has no 'z' here: turn, x, y, sx, sy, long, bend, alpha, trail; in a key also squash and size.")]
    [InlineData("anim a\n  0 ready", "doll.anim:2: 'ready' is no pose, and no number follows it.")]
    [InlineData("anim a 10 loop\n  0 chest 0\n  wave chest 4 7", "doll.anim:3: This wave does not come out even when the animation goes round.")]
    [InlineData("anim a 10\n  0 chest 0\n  12 chest 4", "doll.anim:1: 'a' has keys after its end.")]
    [InlineData("anim a from b", "doll.anim:1: There is no animation 'b' to start from.")]
    [InlineData("pose a b\npose b a\nanim c 5\n  0 a", "doll.anim:1: These poses contain each other.")]
    [InlineData("# nothing\nmove chest", "doll.anim:2: 'move' begins nothing known")]
    [InlineData("use doll", "doll.anim:1: doll uses itself.")]
    [InlineData("sway chest pace", "doll.anim:1: 'pace' needs a number.")]
    [InlineData("anim a\n  0 hand=gold", "doll.anim:2: doll has no picture 'hand=gold'.")]
    public void Mistakes_are_told_by_file_and_line(string text, string message)
    {
        // The delegate returns the same text for whatever name is asked, which is how "use doll"
        // comes to use itself.
        var mistake = Assert.Throws<SourceError>(() => Figure.Read("doll", Rig, _ => text, _ => null));
        Assert.StartsWith("animations/" + message, mistake.Message);
    }
}
