/*
 * Checks that attacks of these enemies can be avoided in the way a lesson says, that felling an
 * enemy stops its attack, and that special answers come at the right hit. Doing picks an attack
 * pattern by one of its animations and lets an idle enemy go through it. Await then runs the game
 * until that animation plays, so the seconds that follow count from its start.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>The lessons that the enemies of Emberworks and Silkhollow teach must be true.</summary>
public sealed class UnderfolkTests : IDisposable
{
    readonly Lair lair = new();

    public void Dispose() => lair.Dispose();

    /// <summary>It goes once through the pattern that has this animation.</summary>
    EnemyController Doing(int id, string animation, float x)
    {
        var enemy = lair.Ready(id, idle: true);
        BattleSamples.Harden(enemy);
        // Searches the first list before the second and takes the first match. First throws if no
        // pattern has the animation, so a misspelt name fails here. The whole pattern is
        // performed, and other animations may come before the one asked for.
        var pattern = enemy.list_a_attack.Concat(enemy.list_a_attack2).First(pattern => pattern.stepAttack.Any(step => step.nameAnim == animation));
        return lair.Perform(enemy, x, pattern.stepAttack);
    }

    /// <summary>
    /// The animation may run on either of two tracks, so both are looked at.
    /// </summary>
    void Await(EnemyController enemy, string animation) =>
        lair.Until(() => enemy.skeletonAnimation.IsPlaying(animation, EnemyTrack.Attack) || enemy.skeletonAnimation.IsPlaying(animation, EnemyTrack.Named));

    /// <summary>Each is tried twice: on a hero who stands, and on one who answers so many seconds into the animation.</summary>
    [Theory]
    [InlineData(Lair.Imp, "roll", 3, .4, "hold D+Space 0.6")]
    [InlineData(Lair.Brute, "attack-1", 2.5, .25, "hold D 0.8")]
    [InlineData(Lair.Moth, "display", .3, .3, "hold A 0.8")]
    [InlineData(Lair.Moth, "dive", 3, 0, "hold A 0.6")]
    [InlineData(Lair.Crab, "attack-2", 1.5, .7, "hold A 0.4")]
    [InlineData(Lair.Golem, "attack-1", 2.3, .6, "press Space")]
    [InlineData(Lair.Golem, "raise", 1.5, .4, "hold A 0.5")]
    [InlineData(Lair.Grindmaw, "breath", 4, .45, "hold D 0.9")]
    [InlineData(Lair.Grindmaw, "stamp", 4, .9, "hold A 1.5")]
    [InlineData(Lair.Grindmaw, "erupt", 4, .6, "hold A 1.6")]
    [InlineData(Lair.Grindmaw, "plough", 5, .7, "press L")]
    [InlineData(Lair.Lurker, "drop", 4, .4, "hold A 0.5")]
    [InlineData(Lair.Beetle, "kindle", 1.5, .6, "hold A 0.5")]
    [InlineData(Lair.Weaver, "leap", 4, 1.5, "hold A 0.8")]
    [InlineData(Lair.Weaver, "silk", 4.1, 1.1, "hold A 0.5")]
    public void It_can_be_avoided(int id, string animation, float x, double after, string answer)
    {
        // The round without an answer proves that the attack would have hit. Without it, an attack
        // that misses everybody would pass as avoidable.
        foreach (var answers in (bool[])[true, false])
        {
            lair.Place(0);
            var (enemy, hero, felt) = (Doing(id, animation, x), lair.Hero, false);
            // Looks twenty times a second, because a freeze or a stun may be over by the time the
            // round ends.
            hero.CallEvery("watch", () => felt |= lair.Lost > 0 || hero.isFreeze || hero.buffController.buffStuning!.isEffecting, 0, .05f);
            Await(enemy, animation);
            lair.World.Run(after);
            if (answers) lair.Sparring.Play(answer);
            // The time must be long enough for the attack to land and short enough to leave out
            // the next one.
            lair.World.Run(id == Lair.Beetle ? .7 : animation == "breath" ? 2 : 3); // A bite follows, which asks for an answer of its own.
            // Exactly one of the two may be true: he answered, or he felt something.
            Assert.True(felt != answers, answers ? "He could not get away." : "He need not have moved.");
            hero.CancelCalls("watch");
            lair.Clear();
            lair.World.Run(8);
        }
    }

    [Theory]
    [InlineData(Lair.Imp, "curl", 3)]
    [InlineData(Lair.Imp, "roll", 4)]
    [InlineData(Lair.Golem, "raise", 2)]
    [InlineData(Lair.Beetle, "kindle", 1.5)]
    public void Whoever_is_felled_drops_what_it_was_winding_up(int id, string animation, float x)
    {
        var enemy = Doing(id, animation, x);
        Await(enemy, animation);
        Lair.Hit(enemy, fells: true);
        // Checked frame by frame, since a stun could come and go unseen. The position is watched
        // as well, because a roll that went on would carry the enemy past 0.
        for (var frame = 0; frame < 300; frame++)
        {
            lair.World.Step();
            Assert.False(lair.Lost > 0 || lair.Hero.buffController.buffStuning!.isEffecting || enemy.positionX < 0);
        }
    }

    [Fact]
    public void Whoever_dodges_behind_Grindmaw_meets_its_mace()
    {
        // The pattern that holds attack-2 plays attack-1 before it. The hero moves from one side
        // of the boss to the other in between, must be unhurt when attack-2 begins, and is hit .6
        // to 1 second into it.
        var boss = Doing(Lair.Grindmaw, "attack-2", 3);
        Await(boss, "attack-1");
        lair.Place(5.5f);
        Await(boss, "attack-2");
        Assert.Equal(0, lair.Lost);
        Assert.InRange(lair.Until(() => lair.Lost > 0), .6, 1);
    }

    [Fact]
    public void The_crab_turns_into_a_volcano_at_the_sixth_hit_until_it_is_left_alone()
    {
        var crab = lair.Ready(Lair.Crab);
        BattleSamples.Harden(lair.Hero);
        crab.isCanFall = false;
        for (var hit = 0; hit < 6; hit++)
        {
            lair.World.Run(.5);
            // Read before each tap, the sixth included, so five hits must leave the crab as it
            // was.
            Assert.Equal(TypeModeChar.Mode1, crab.typeMode);
            Tap(crab);
        }
        lair.Until(() => lair.Running<ArrowController>().Count > 0, 5);
        // Six units away the crab has to calm down within four seconds.
        lair.Place(crab.positionX - 6);
        lair.Until(() => crab.typeMode == TypeModeChar.Mode1, 4);
    }

    [Fact]
    public void The_widow_bears_four_blows_and_answers_the_fifth_with_venom()
    {
        var widow = lair.Ready(Lair.Widow, 1, idle: true);
        widow.isCanFall = false;
        for (var blow = 1; blow <= 5; blow++)
        {
            // Put back each time, so that being knocked away does not change the distance of the
            // next blow.
            widow.Position = widow.Position with { X = 1 };
            Tap(widow);
            lair.World.Run(1.5);
            // Until the fifth blow the component may be missing, and comparing with true lets that
            // count as not playing.
            Assert.Equal(blow == 5, lair.Hero.Get<SkillBigMushroom>()?.isPlay == true);
        }
    }

    /// <summary>
    /// One point of damage, so the tests count hits and hardly touch the enemy's health.
    /// </summary>
    static void Tap(EnemyController enemy) => enemy.TakeDamageCharacter(new DamageAttack { damage = 1, canHurt = true, reduceDamage = 1 });

    [Fact]
    public void The_lurker_cannot_be_hit_while_it_is_gone()
    {
        var lurker = Doing(Lair.Lurker, "drop", 4);
        lair.Until(() => !lurker.CanHurt);
        Assert.InRange(lair.Until(() => lurker.CanHurt), 1, 1.5);
    }

    [Fact]
    public void The_sixth_blow_knocks_a_hatchling_of_its_own_level_out_of_the_walker()
    {
        var walker = lair.Ready(Lair.Walker, idle: true);
        for (var blow = 0; blow < 6; blow++) Tap(walker);
        lair.Until(() => lair.Mode.listEnemies.Count == 2, 3);
        var child = (EnemyController)lair.Mode.listEnemies[1];
        // The walker was readied first, so the second entry is the hatchling. It has to be marked
        // as not counting, and as the walker is idle, the health lost afterwards comes from the
        // child.
        Assert.Equal((Lair.Hatchling, 0, true), (child.id, child.Level.Lv, child.dontCountDie));
        lair.Until(() => lair.Lost > 0);
    }
}
