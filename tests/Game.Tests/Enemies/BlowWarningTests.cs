/*
 * Steps a simulated fight frame by frame and checks when the warning sign over an enemy appears,
 * how long it stays and who raises it. Each test sets up a Sparring of its own, spawns Thornlings
 * by level and offset, and then searches the scene for active signs after a step. Where the blows
 * do harm, the hero is refilled on each watched frame, so that he outlives the many attacks a test
 * needs.
 */
namespace Tavro.Tests;

/// <summary>What tells a player that a blow is coming.</summary>
public sealed class BlowWarningTests
{
    const int Thornling = 0, Middling = 26, Level = 60;

    [Fact]
    public void A_hard_attack_has_its_sign_for_as_long_as_it_can_be_dodged()
    {
        using var ring = new Sparring();
        var thornling = ring.Spawn(Thornling, Level, 0);
        bool HasSign() => ring.World.Scene.GetAll<PerilSign>().Exists(static sign => sign.Object.ActiveInTree);

        for (var attacks = 0; attacks < 3; attacks++)
        {
            ring.Until(HasSign, 30);
            Assert.NotNull(thornling.HardAttack);
            // Until has already stepped to the first frame with a sign, so this counts only the
            // steps until it goes out again.
            var frames = 0;
            while (HasSign())
            {
                ring.Hero.RecoveryFullHP();
                ring.World.Step();
                frames++;
            }
            Assert.InRange(frames, 48, 66);
        }
    }

    /// <summary>Whoever strikes on sees nothing but numbers over an enemy, and it is just he who has to be warned.</summary>
    [Fact]
    public void No_number_hides_the_sign()
    {
        using var ring = new Sparring();
        var thornling = ring.Spawn(Thornling, Level, 0);
        // Only frames that show a sign count towards the hundred; the others leave through the
        // continue below.
        for (var (frame, signs) = (0, 0); signs < 100; frame++)
        {
            // A number rises every fifth frame: frame 0 and 20 pass true, frames 5, 10 and 15 pass
            // false, so both kinds are tried.
            if (frame % 5 == 0) thornling.ReduceHealth(345, frame % 20 == 0);
            thornling.RecoveryFullHP();
            ring.Hero.RecoveryFullHP();
            ring.World.Step();
            if (ring.World.Scene.GetAll<PerilSign>().Find(static sign => sign.Object.ActiveInTree) is not { } sign) continue;
            signs++;
            var badge = Box.Around(new Vector2(sign.Position.X, sign.Position.Y), new Vector2(.6f));
            // A number that has faded to .2 or less may lie over the sign.
            Assert.DoesNotContain(ring.World.Scene.GetAll<TextHPLost>(), number => number.Object.ActiveInTree && number.text.Alpha > .2f
                && FloatingTexts.LettersOf(number.text).Overlaps(badge));
        }
    }

    [Fact]
    public void In_a_weak_crowd_only_the_strongest_raises_one()
    {
        using var ring = new Sparring();
        for (var i = 0; i < 8; i++) ring.Spawn(Thornling, Middling, i * .1f);
        var strongest = ring.Spawn(Thornling, Middling, .4f);
        // All nine are otherwise spawned alike, so this factor alone decides whom the sign must
        // belong to.
        strongest.stat.physicalDamage.BaseValue *= 1.5f;
        ring.World.Run(1);
        for (var signs = 0; signs < 20;)
        {
            ring.Hero.RecoveryFullHP();
            ring.World.Step();
            foreach (var warning in ring.World.Scene.GetAll<BlowWarning>().Where(static warning => warning.sign.ActiveInTree))
            {
                Assert.Same(strongest, warning.Get<BoneFollower>()!.Skeleton!.GetInParents<EnemyController>());
                signs++;
            }
            // The loop counts sightings and not steps, so without this limit it would run on
            // forever if no sign came.
            Assert.True(ring.World.Clock.GameTime < 60, "It never did.");
        }
    }

    [Fact]
    public void Harmless_blows_raise_none()
    {
        using var ring = new Sparring();
        // The same crowd as above but at level 0, where its blows are too weak for a sign.
        for (var i = 0; i < 8; i++) ring.Spawn(Thornling, 0, i * .1f);
        for (var step = 0; step < 600; step++)
        {
            ring.World.Step();
            Assert.DoesNotContain(ring.World.Scene.GetAll<BlowWarning>(), static warning => warning.sign.ActiveInTree);
        }
    }
}
