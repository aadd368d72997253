/*
 * Checks the spinning wheels: that they stop on the slot they were sent to, report it once, and
 * show and pay what was drawn. The first tests build a bare SpinWheel in an empty run and steer it
 * by slot number. The later ones use the wheels of the trick mode, which draw their slot
 * themselves, so their rates are fixed or the spin is repeated. AtTheTop reads the result from the
 * slots' rotation, independently of what the wheel says of itself.
 */
using Trick = Tavro.Tests.EndlessRun<Tavro.Battle.ManagerTrickMode>;

namespace Tavro.Tests;

public sealed class WheelTests
{
    static SpinWheel Wheel(Run run, int slots, int speed, EasingCurve? curve = null)
    {
        var thing = new SceneObject("wheel");
        for (var i = 0; i < slots; i++) thing.Add("slot");
        var wheel = thing.Add(new SpinWheel { slotContent = thing, speed = speed, animationCurves = [curve ?? new() { Easing = Easing.OutCubic }] });
        run.World.Scene.Add(thing);
        return wheel;
    }

    /// <summary>The slot under the pointer; there must be one.</summary>
    static SceneObject AtTheTop(SpinWheel wheel) => Assert.Single(wheel.slotContent.Children, static slot => slot.Rotation.Up.Y > .99999f);

    /// <summary>The curves that end too soon and too late leave the last degrees to the settling, from either side of 0.</summary>
    [Theory]
    [InlineData(8, -1, 1), InlineData(8, 1, 1), InlineData(7, -5, 1), InlineData(8, -1, .999f), InlineData(8, 1, .999f), InlineData(8, -1, 1.02f)]
    public void A_wheel_rests_on_every_slot_that_it_is_sent_to(int slots, int speed, float end)
    {
        using var run = new Run();
        var (wheel, rests) = (Wheel(run, slots, speed, new EasingCurve { Points = [new(0, 0), new(.5f, .9f), new(1, end)] }), 0);
        wheel.finishSpin += () => rests++;
        // After the last slot the wheel goes to 0 and then to 0 again, so a spin to the slot it
        // already rests on is covered too.
        foreach (var slot in Enumerable.Range(0, slots).Append(0).Append(0))
        {
            wheel.Rotate(slot);
            run.World.Run(1);
            // A wheel that is spinning must ignore another target; the one second already run is
            // not part of the time measured next.
            wheel.Rotate(slot + 1);
            Assert.InRange(run.World.Until(() => !wheel.spinning), 6.9, 8.5);
            Assert.Equal((slot, slot), (AtTheTop(wheel).Index, wheel.itemNumber));
        }
        // One report for each spin, the two extra ones included, and none for the ignored calls.
        Assert.Equal(slots + 2, rests);
    }

    [Fact]
    public void A_wheel_that_was_stopped_stays_and_tells_nobody()
    {
        using var run = new Run();
        var wheel = Wheel(run, 8, -1);
        wheel.finishSpin += static () => Assert.Fail("It told.");
        wheel.Rotate(3);
        run.World.Run(1);
        wheel.StopSpin();
        var angle = wheel.Object.LocalRotation;
        // Longer than a whole spin, which ends within 9.5 seconds in the test above, so a late
        // report would be caught.
        run.World.Run(12);
        Assert.Equal(angle, wheel.Object.LocalRotation);
    }

    [Fact]
    public void The_wheels_behind_the_door_show_what_they_have_drawn_and_can_draw_every_slot()
    {
        using var run = new Trick();
        foreach (var wheel in (ControlSpinDifficult[])[run.Mode.spinMap, run.Mode.spinReward])
        {
            wheel.Object.Active = true;
            HashSet<SceneObject> seen = [];
            for (var spin = 0; seen.Count < wheel.spin.maxSlot; spin++)
            {
                // The draw is random, so the loop ends when all slots were seen; the limit turns a
                // slot that never comes into a failure instead of an endless loop.
                Assert.True(spin < 60);
                wheel.Rotate();
                run.World.Until(() => !wheel.spin.spinning);
                seen.Add(AtTheTop(wheel.spin));
                Assert.Equal(wheel.TypeLevelMap.ToString(), AtTheTop(wheel.spin).Get<ItemUISpinDifficult>()!.txtType.Text);
            }
        }
    }

    [Theory]
    [InlineData(0, "x2", 2000), InlineData(1, "Bad luck", 0), InlineData(4, "x4", 4000), InlineData(2, "x3", 3000)]
    public void The_lucky_wheel_pays_what_its_pointer_shows(int slot, string words, int gold)
    {
        using var run = new Trick();
        var (wheel, slices) = (((ControlUITrickMode)run.Mode.controlUI).controlSpinTrickMode.spin, ObjectDataManager.Instance.spinTrickModeData.data);
        Assert.Equal(slices.Count, wheel.maxSlot);
        // A single slot keeps a rate above 0, which makes the draw certain.
        foreach (var (place, slice) in slices.Index()) slice.rate = place == slot ? 1 : 0;
        run.Gather();
        run.Die();
        run.Play("click btnSpin; click btnRotate");
        run.World.Until(() => !wheel.spinning);
        Assert.Equal(words, AtTheTop(wheel).Get<ItemUISpinHalloween>()!.txtValue.Text);
        run.Leave("click leave");
        // The run is worth 1000 gold before the spin, so x4 pays 4000 and bad luck takes it all.
        Assert.Equal(gold, run.Gained.Gold);
    }

    [Fact]
    public void The_lucky_wheel_draws_by_its_weights()
    {
        using var game = new SampleGame();
        ObjectDataManager.Instance.spinTrickModeData.data = [new(50, "bonus", "x2", 0), new(30, "bonus", "x3", 0), new(20, "unlucky", "x0", 0)];
        // The weights add up to borders at 50, 80 and 100, and a border belongs to the slot after
        // it. A roll of exactly 100 lies past the last one and falls back to slot 0.
        Assert.Equal([0, 0, 1, 1, 2, 0], new[] { 0, 49.9f, 50, 79.9f, 80, 100 }.Select(ControlSpinTrickMode.SlotOf));
    }
}
