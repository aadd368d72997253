/*
 * Flies enemies and projectiles through a world that is stepped by hand, frame by frame. The first
 * test spawns falling things and arrows one at a time in a Lair; the other two put a hero into a
 * Sparring ring and play him through the shared Input.Current, where a key stays down until it is
 * released. Enemy health is refilled before a stretch of play, so that whatever is missing
 * afterwards proves a hit within it.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>What flies: enemies, and what they throw, shoot and drop.</summary>
public sealed class FlightTests
{
    /// <summary>However long it takes: these fall from three times their usual height.</summary>
    [Fact]
    public void Whatever_can_hurt_on_its_way_is_seen_all_the_way()
    {
        using var lair = new Lair();
        lair.Place(-7);
        var (owner, flown) = (lair.Ready(Lair.Yeti, 6, idle: true), 0);
        foreach (var name in Templates.Current.All.Where(static name => name.StartsWith("Enemy/Things/", StringComparison.Ordinal)))
        {
            var template = Templates.Current.Find(name)!;
            // Whatever has neither component is passed over and does not count in flown.
            if (template.Get<FallingThing>() is null && template.Get<ArrowController>() is null) continue;
            var thing = SmartPool.Instance.Spawn(template, new Vector3(2, 18, 0));
            if (thing.Get<VatRoiRaTuEnemy>() is { } piece) piece.enemyControler = owner;
            thing.Get<ArrowController>()?.ShootRange(new Vector3(2.5f, 17, 0), 15);
            var (box, frames) = (thing.Get<Collider>()!, 0);
            // The pictures are checked before each step while the box can hurt, for 200 frames at
            // most. A skeleton passes as seen by merely being there.
            for (; box.Enabled && frames < 200; frames++, lair.World.Step())
                Assert.True(thing.GetAll<AnimatedSprite>().Exists(IsSeen) || thing.GetAll<Skeleton>().Count > 0, $"{name} is gone after {frames} frames.");
            // A box that went off at once would end the loop with hardly a look, so a short flight
            // fails too.
            Assert.True(frames > 70, $"{name}: {frames}");
            SmartPool.Instance.Despawn(thing);
            flown++;
        }
        // With a prefix or filter that matches next to nothing the loop would prove nothing.
        Assert.True(flown > 20);
    }

    /// <summary>Also right above him, from where a wisp strikes. Whoever shoots need not stand there.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public void Who_fights_by_hand_reaches_in_a_jump_whoever_hovers(int hero)
    {
        using var ring = new Sparring(new SamplePlayer(hero, Level: 20));
        foreach (var id in new[] { Lair.Wisp, Lair.Kite, Lair.Whelp, Lair.Moth })
        {
            var enemy = ring.Spawn(id, 19, 3);
            enemy.Get<EnemyAIMain>()!.Enabled = false;
            ring.Until(() => enemy.CanHurt);
            foreach (var gap in new[] { 0, .6f })
            {
                // Any stops at the first delay between jump and stroke that lands, so one good
                // delay out of three is enough for a gap.
                Assert.True(new[] { .1, .25, .4 }.Any(Reaches), $"{enemy.Object.Name}, {gap}");

                bool Reaches(double later)
                {
                    enemy.RecoveryFullHP();
                    Hover(.5);
                    Hold(Key.K, later);
                    // J is down for .1 s; the other .9 s let the blow land before health is read.
                    Hold(Key.J, 1);
                    return enemy.stat.health.Hp < enemy.stat.health.GetFinal();
                }

                void Hold(Key key, double then)
                {
                    Input.Current.Press(key);
                    Hover(.1);
                    Input.Current.Release(key);
                    // With then = .1 there is nothing left to wait: the world takes no step and
                    // the next key goes down at once.
                    Hover(then - .1);
                }

                void Hover(double seconds)
                {
                    // Both are put back before every step. The hero keeps his own height, or his
                    // jump would be undone; the enemy is pinned in X and Y.
                    for (var end = ring.World.Clock.GameTime + seconds; ring.World.Clock.GameTime < end; ring.World.Step())
                        (ring.Hero.Position, enemy.Position) = (ring.Hero.Position with { X = 0 }, enemy.Position with { X = gap, Y = enemy.flyHeight });
                }
            }
            enemy.Object.Active = false;
        }
    }

    /// <summary>The last of a wave, too: who has the shortest reach, stays on the ground and only runs up to it and strikes never waits for long.</summary>
    [Theory]
    [InlineData(Lair.Bat), InlineData(Lair.Wisp), InlineData(Lair.Kite), InlineData(Lair.Whelp), InlineData(Lair.Moth)]
    public void Whoever_flies_comes_down_to_be_struck(int id)
    {
        const int seconds = 90;
        using var ring = new Sparring(new SamplePlayer(1, Level: 20));
        RandNumber.Seed(id);
        var (enemy, clock, keys) = (ring.Spawn(id, 19, 4), ring.World.Clock, Input.Current);
        ring.Until(() => enemy.CanHurt);
        (enemy.stat.physicalDamage.BaseValue, enemy.stat.health.BaseValue) = (0, 1e7f);
        var (end, last, longest) = (clock.GameTime + seconds, clock.GameTime, 0.0);
        while (clock.GameTime < end)
        {
            // Refilled in every frame, so health missing after the step means a hit in that very
            // step.
            enemy.RecoveryFullHP();
            ring.Hero.RecoveryFullHP();
            var way = enemy.positionX - ring.Hero.positionX;
            Hold(Key.D, way > 1);
            Hold(Key.A, way < -1);
            // Down for the first half of every .2 s, which makes five separate strokes a second.
            Hold(Key.J, clock.GameTime % .2 < .1);
            ring.World.Step();
            // Measured before last moves on, so the wait that a hit ends counts in full, and so
            // does one still open when time is up.
            longest = Math.Max(longest, clock.GameTime - last);
            if (enemy.stat.health.Hp < enemy.stat.health.GetFinal()) last = clock.GameTime;
        }
        Assert.InRange(longest, 0, 6);

        void Hold(Key key, bool down)
        {
            if (down) keys.Press(key);
            else keys.Release(key);
        }
    }

    static bool IsSeen(AnimatedSprite picture) => picture is { Enabled: true, Image: not null, Object.ActiveInTree: true };
}
