/*
 * Checks what the player sees of a fight: floating numbers, the signs over a fighter's head, and
 * the small scene components behind effects. Numbers are made through the mode, through
 * ReduceHealth, or directly by NewText when a test needs one that nothing else has touched.
 * Letters turns a number into its box in the world, with which the tests on overlaps and picture
 * edges work. Time moves only when a test steps the world, so checks made without a step see the
 * numbers just as they were placed.
 */
using static Tavro.Tests.Bout;

namespace Tavro.Tests;

public sealed class EffectTests : IDisposable
{
    readonly Bout bout = new();

    public void Dispose() => bout.Dispose();

    /// <summary>
    /// Takes a text straight from the pool, past the mode's methods that place numbers and add them
    /// up.
    /// </summary>
    TextHPLost NewText() => SmartPool.Instance.Spawn(bout.Mode.objHp, new Vector3(3, 1, 0)).Get<TextHPLost>()!;

    /// <summary>
    /// The height counts as .8 of the font size. Both scales, that of the number and that of its
    /// text child, act on the box, and the division by 100 brings it to the units of the world.
    /// </summary>
    static Box Letters(TextHPLost number) => Box.Around(
        new Vector2(number.Position.X, number.Position.Y),
        new Vector2(number.text.Layout.Size.X, number.text.Style.Size * .8f) * number.Object.LocalScale * number.text.Object.LocalScale / 100);

    [Fact]
    public void Texts_say_what_happened_and_go_back_to_the_pool()
    {
        bout.Mode.SetHpLostInMap(Vector3.Zero, -12.3f, false);
        bout.Mode.SetHpLostInMap(Vector3.Zero, -.5f, true);
        // The factor shows one decimal at most and drops a zero: 1.05 gives x1 and 2.99 gives x3.
        foreach (var factor in (float[])[2, 1.5f, 1.05f, 2.99f]) NewText().ShowMultiDamage(factor);
        Assert.Equal(["-12", "Miss", "x1", "x1.5", "x2", "x3"], bout.Numbers.Select(static number => number.text.Text).Order(StringComparer.Ordinal));
        bout.Wait(1);
        Assert.Empty(bout.Numbers);
    }

    /// <summary>They lie in the upper eighth of the picture.</summary>
    [Fact]
    public void No_number_over_a_tall_enemy_rises_into_the_bars()
    {
        var view = ManagerStateCamera.Instance.Get<Camera>()!.View;
        for (var frame = 0; frame < 120; frame++)
        {
            // A number comes every fourth frame, at heights of 3.4, 4.4 and 5.4 in turn. Critical
            // ones come every twelfth frame and so at 3.4.
            if (frame % 4 == 0) bout.Mode.SetHpLostInMap(new Vector3(3, 3.4f + frame % 3, 0), -1234, frame % 12 == 0);
            bout.World.Step();
            Assert.All(bout.Numbers, number => Assert.InRange(Letters(number).High.Y, 0, view.High.Y - view.Size.Y / 9));
        }
        // Assert.All passes on an empty list, so this makes sure that there were numbers to look
        // at.
        Assert.True(bout.Numbers.Count > 8);
    }

    [Fact]
    public void No_edge_of_the_picture_cuts_off_a_number()
    {
        var view = ManagerStateCamera.Instance.Get<Camera>()!.View;
        foreach (var edge in (float[])[view.Low.X, view.High.X])
            for (var hit = 0; hit < 8; hit++) bout.Mode.SetHpLostInMap(new Vector3(edge, 1, 0), -1234, hit % 4 == 0);
        // One edge gets 8 hits, so more than 8 numbers means that both edges are represented.
        Assert.True(bout.Numbers.Count > 8);
        Assert.All(bout.Numbers, number => Assert.True(Letters(number).Low.X >= view.Low.X && Letters(number).High.X <= view.High.X));
    }

    [Fact]
    public void Gains_of_a_moment_are_one_number_for_each_fighter()
    {
        for (var frame = 0; frame < 25; frame++, bout.World.Step())
        {
            // The place moves with each gain, as a running hero's would, and the sum has to follow
            // it.
            bout.Mode.SetHpGainInMap(new Vector3(frame * .1f, 1, 0), 1.5f);
            if (frame % 10 == 0) bout.Mode.SetHpGainInMap(new Vector3(-4, 1, 0), 7);
        }
        // Each gain is rounded before it is added: 25 times 1.5 counts as 25 × 2 = 50, not 37.5.
        // The other fighter gains 7 in frames 0, 10 and 20, which makes 21.
        Assert.Equal(["21", "50"], bout.Numbers.Select(static number => number.text.Text).Order(StringComparer.Ordinal));
        bout.World.Run(.2);
        // This comes 37 frames after the first gain and 13 after the last one, and starts a number
        // of its own.
        bout.Mode.SetHpGainInMap(new Vector3(2.4f, 1, 0), 3);
        Assert.Contains(bout.Numbers, static number => number.text.Text == "3");
    }

    [Fact]
    public void A_critical_number_pops_on_the_spot_and_then_rises_shrinking()
    {
        var number = NewText();
        number.ShowHP(-99, true);
        var (from, large) = (number.Position.Y, number.scaleDefaute.X);
        bout.World.Step(6);
        // After a tenth of a second the number is 1 smaller than its full scale and has not risen
        // yet.
        Assert.Equal((from, MathF.Round(large - 1, 2)), (number.Position.Y, MathF.Round(number.Object.LocalScale.X, 2)));
        bout.World.Until(() => number.Object.LocalScale.X == large, .3);
        bout.Wait(.5f);
        // From its full size it shrinks by 1 a second and rises by its speed, so half a second
        // makes .5 and half the speed.
        Assert.Equal(large - .5, number.Object.LocalScale.X, .01);
        Assert.Equal(from + number.speed / 2, number.Position.Y, .01);
    }

    [Fact]
    public void In_a_hail_of_hits_no_number_touches_another_or_the_heros_face()
    {
        var foes = Enumerable.Range(0, 12).Select(i => bout.Foe(i % 3 == 0 ? .7f : i % 3 == 1 ? 1 : -.8f)).ToList();
        var face = Box.Around(new Vector2(bout.Hero.positionX, 1.35f), new Vector2(.7f));
        for (var frame = 0; frame < 240; frame++)
        {
            // Every third frame the next of the 12 foes is hit, so each one's turn comes after 36
            // frames. They stand at three places only, which crowds the numbers.
            if (frame % 3 == 0) foes[frame / 3 % 12].ReduceHealth(RandNumber.Random(1, 2000), frame % 21 == 0);
            if (frame % 20 == 0) bout.Hero.ReduceHealth(15, frame % 60 == 0);
            bout.World.Step();
            var boxes = bout.Numbers.ConvertAll(Letters);
            // Each pair is compared once, since a box is checked only against those after it.
            for (var i = 0; i < boxes.Count; i++)
                Assert.False(boxes[i].Overlaps(face) || boxes.Skip(i + 1).Any(other => other.Overlaps(boxes[i])), $"In frame {frame}.");
        }
        // Keeping apart must not be won by leaving the numbers out.
        Assert.True(bout.Numbers.Count >= 12);
    }

    [Fact]
    public void In_a_crowd_an_enemys_losses_of_half_a_second_are_one_number()
    {
        var (foe, others) = (bout.Foe(1), Enumerable.Range(0, 5).Select(i => bout.Foe(2 + i * .2f)).ToList());
        int[] hits = [90, 30, 5];
        // Strikes at 0, .2 and .4 seconds and returns what floats at .6. The "-1" of the other
        // foes is left out.
        string[] Of(EnemyController struck)
        {
            foreach (var hit in hits)
            {
                struck.ReduceHealth(hit, false);
                bout.World.Run(.2);
            }
            return [.. bout.Numbers.Select(static number => number.text.Text).Where(static words => words != "-1").Order()];
        }
        // All six foes stand here already, but only one loses health, and its losses stay apart.
        Assert.Equal(["-30", "-5", "-90"], Of(foe));
        // Lets the first numbers go, so that they don't mix with the next ones.
        bout.World.Run(1);
        // What the hero gains is written where the enemy's losses were, and shall take in no more of them.
        bout.Mode.SetHpGainInMap(new Vector3(-4, 1, 0), 7);
        // It is the losses of the five others that make the crowd. From here on the same hits are
        // summed, 90 + 30 + 5 = 125, while the critical 40 keeps its own number.
        foreach (var other in others) other.ReduceHealth(1, false);
        foe.ReduceHealth(40, true);
        Assert.Equal(["-125", "-40", "7"], Of(foe));
        bout.World.Run(.1);
        // This is .7 seconds after the first of the three losses, and the sum must still be easy
        // to read.
        Assert.Contains(bout.Numbers, static number => number.text.Text == "-125" && number.text.Alpha > .9f);
    }

    [Fact]
    public void In_a_crowd_numbers_are_small_but_those_that_matter_are_larger()
    {
        var foes = Enumerable.Range(0, 20).Select(i => bout.Foe(2 + i * .2f)).ToList();
        foreach (var foe in foes) foe.ReduceHealth(5, false);
        foes[0].ReduceHealth(6, true);
        bout.Hero.ReduceHealth(7, false);
        float SizeOf(string words) => bout.Numbers.Last(number => number.text.Text == words).text.Object.LocalScale.X;
        Assert.Equal(.55f, bout.Numbers.Min(static number => number.text.Object.LocalScale.X));
        // A critical hit and a loss of the hero's matter here. They stay larger than the .55 of
        // the plain hits around them.
        foreach (var words in (string[])["-6", "-7"]) Assert.InRange(SizeOf(words), .7f, .8f);
    }

    [Fact]
    public void What_the_hero_loses_has_a_colour_of_its_own()
    {
        var foe = bout.Foe();
        foe.ReduceHealth(1, false);
        foe.ReduceHealth(2, true);
        bout.Hero.ReduceHealth(3, false);
        bout.Hero.ReduceHealth(4, true);
        var look = bout.Numbers[0];
        var colours = bout.Numbers.OrderBy(static number => number.text.Text).Select(static number => number.text.Colour).ToList();
        // The amounts 1 to 4 only serve the sorting, which puts the colours in the order foe, foe
        // critical, hero, hero critical.
        Assert.Equal([look.colorDefaut, look.colorCrit, look.colorOwn, look.colorOwnCrit], colours);
        // The comparison above would also pass if two of the look's colours were the same.
        Assert.Distinct(colours);
    }

    [Fact]
    public void A_number_fades_while_the_hero_jumps_through_it()
    {
        bout.Hero.ReduceHealth(15, false);
        var number = Assert.Single(bout.Numbers);
        bout.World.Step();
        Assert.Equal(1, number.text.Alpha);
        bout.Play("down K");
        // The point 1.4 above the hero's position is its face. The number must be gone entirely at
        // the moment the face reaches it.
        bout.World.Until(() => Letters(number).Contains(new Vector2(bout.Hero.positionX, bout.Hero.positionY + 1.4f)), .4);
        Assert.Equal(0, number.text.Alpha);
    }

    [Fact]
    public void A_pickups_amount_gives_way_to_the_face_a_number_and_a_newer_amount()
    {
        NewText().ShowHP(-99, false);
        // The first lies on the hero's face, the second beside the damage number at (3, 1), and
        // the third is overlapped by the fourth, which is newer. Only that one may be seen.
        Vector3[] places = [bout.Hero.Position + Vector3.UnitY * 1.4f, new(3, 1.1f, 0), new(5, 1, 0), new(5.1f, 1, 0)];
        var amounts = places.Select(static place => SmartPool.Instance.Spawn(Templates.Current.Find("Pickups/Amount")!, place).Get<PopText>()!).ToList();
        foreach (var amount in amounts) amount.Text = "+22";
        bout.World.Step();
        Assert.Equal([0, 0, 0, 1], amounts.Select(static amount => amount.Alpha));
    }

    [Fact]
    public void Signs_stand_side_by_side_over_the_head_three_at_most_and_never_mirrored()
    {
        var hero = bout.Hero;
        // Turns the hero to the left, since a sign that took over its turn would be mirrored.
        bout.Play("hold A 0.1");
        hero.buffController.buffPoison!.Execute(0, 0);
        bout.World.Step();
        // Only the slowness is given an end, at 1 second. The first look at .95 still finds it,
        // and the second at 1.9 finds the gnat in the place that became free.
        hero.ShowStatus(FighterStatus.Slowed, 1);
        foreach (var status in (FighterStatus[])[FighterStatus.Weakened, FighterStatus.Stung]) hero.ShowStatus(status);
        foreach (var expected in (string[])["poison slow weak", "poison weak gnat"])
        {
            bout.Wait(.95f);
            // The fourth sign exists while it waits, but its alpha is 0, so it is left out here.
            var marks = bout.Shown("").Select(static effect => effect.mark).OfType<Skeleton>().Where(static mark => mark.Alpha > 0)
                .OrderBy(static mark => mark.Position.X).ToList();
            Assert.Equal(expected, string.Join(' ', marks.Select(static mark => mark.Look)));
            Assert.Equal([-.5f, 0, .5f], marks.Select(mark => MathF.Round(mark.Position.X - hero.positionX, 1)));
            Assert.All(marks, static mark => Assert.True(mark.Position.Y > 1.9f && !mark.Object.Rotation.Turned));
        }
    }

    [Fact]
    public void A_look_shown_again_while_it_ends_stays_and_ends_with_its_fighter()
    {
        var foe = bout.Foe();
        foe.ShowStatus(FighterStatus.Burning, .5f);
        // The burning has run out by now and is on its way off when it is asked for again.
        bout.Wait(.6f);
        foe.ShowStatus(FighterStatus.Burning);
        bout.Wait(2);
        Assert.Single(bout.Shown("Burning"));
        foe.ReduceHealth(FoeLife, false);
        bout.Wait(.5f);
        Assert.Empty(bout.Shown("Burning"));
    }

    [Fact]
    public void Children_are_set_on_a_circle_but_for_the_first()
    {
        var ring = bout.World.Scene.Add("ring");
        var children = Enumerable.Range(0, 4).Select(_ => ring.Add("child")).ToList();
        ring.Add<FixedPositionSkill>().Fix();
        var places = children.Select(static child => (MathF.Round(child.Position.X, 2), MathF.Round(child.Position.Y, 2)));
        // The first child stays in the middle. The others lie 10 away from it, a third of a circle
        // apart, from the top on against the clock: 10 × cos 210° = -8.66 and 10 × sin 210° = -5.
        Assert.Equal([(0, 0), (0, 10), (-8.66f, -5), (8.66f, -5)], places);
    }

    [Fact]
    public void An_effect_goes_at_the_end_of_its_own_animation_only()
    {
        var thing = new SceneObject("effect");
        var figure = thing.Add(new Skeleton { Figure = Templates.Current.Assets.Get<Figure>("status-flash") });
        thing.Add(new DespawnPoolOnEndAnim { animation = figure, poolObject = thing, animNames = "pin" });
        bout.World.Scene.Add(thing);
        foreach (var animation in (string[])["dodge", "pin"])
        {
            // In the second round this proves that the end of "dodge", which is not in animNames,
            // left the effect in place.
            Assert.True(thing.Active);
            figure.Play(0, animation);
            bout.Wait(.6f);
        }
        Assert.False(thing.Active);
    }
}
