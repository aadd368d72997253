/*
 * Plays out the fight with the five-headed dragon: its arrival, its volleys, the loss of a head
 * with each health bar, and the scales that strengthen the hero. Tests of the whole fight start
 * with Fighting, which waits until the dragon can be hurt; tests of a single attack take a calm
 * dragon from the lair and call that attack themselves. Kill empties one bar, so it takes five to
 * bring the dragon down. Lost is what the hero lacks of full health, so a refill before an attack
 * makes it measure that attack alone.
 */
using static Tavro.Tests.Lair;

namespace Tavro.Tests;

/// <summary>The Five-Throated. It sits at 6.6, and its bites begin at 1.2.</summary>
public sealed class DragonTests : IDisposable
{
    readonly Lair lair = new();

    public void Dispose() => lair.Dispose();

    /// <summary>How far before it each head bites.</summary>
    static readonly float[] bites = [4.3f, 4.7f, 3.5f, 2.4f, 1.7f];

    PlayerController Hero => lair.Hero;

    List<PerilSign> Signs => lair.Running<PerilSign>().FindAll(static sign => sign.Object.ActiveInTree);

    /// <summary>
    /// Whoever needs the hero at a certain place puts him there before this call, as about 4.1
    /// seconds pass in it. His huge health keeps him alive through long fights, and the refill has
    /// to follow the new maximum to reach it.
    /// </summary>
    Boss4Controller Fighting()
    {
        Hero.stat.health.BaseValue = 1e6f;
        Hero.RecoveryFullHP();
        var dragon = (Boss4Controller)lair.Sparring.Spawn(Boss4Controller.Id);
        Assert.Equal(4.1, lair.Until(() => dragon.CanHurt), .06);
        return dragon;
    }

    /// <summary>A small hit box of the hero's, for a moment.</summary>
    void Strike(Vector3 place, float size = .1f)
    {
        // The blow is complete before it enters the scene, then has three steps to touch
        // something, and is switched off so that it cannot hit again later.
        var blow = new SceneObject("blow") { Tag = Tags.PlayerAttack, LocalPosition = place };
        blow.Add(new BoxCollider { Trigger = true, Size = new Vector2(size) });
        blow.Add(new DamageController { typePlayer = TypeCharacter.Actor, characterController = Hero });
        lair.World.Scene.Add(blow);
        lair.World.Step(3);
        blow.Active = false;
    }

    [Fact]
    public void Each_bar_costs_a_head_and_leaves_a_scale_and_only_the_last_is_a_kill()
    {
        var (dragon, kills, bars) = (Fighting(), 0, 0);
        lair.Mode.RegisterListener(EventID.KillEnemy, (_, _) => kills++);
        // Registered after the dragon's arrival, so the first bar is not counted: with four heads
        // left there has been one event, with one head left four.
        lair.Mode.RegisterListener(EventID.ShowHealthBoss, (_, _) => bars++);
        Assert.Equal((6.6f, true), (MathF.Round(dragon.positionX, 2), dragon.flipChar));
        var (blow, haste) = (Hero.stat.physicalDamage.GetFinal(), Hero.stat.attackSpeed.GetFinal());
        // Heads left, then the sums of both bonuses as shares of his own values. The first two
        // scales give .1 of speed each, the third .3 of attack; the fourth doubles that to .6 and
        // leaves the speed at .2.
        foreach (var (heads, speed, attack) in new[] { (4, .1f, 0), (3, .2f, 0), (2, .2f, .3f), (1, .2f, .6f) })
        {
            // Far from the dragon, so that the scale still lies there when it is looked for. He
            // has to be sent back each round, since taking the last scale moved him.
            lair.Place(-7.4f);
            Kill(dragon);
            // The next bar is full as soon as the old one is empty, and the dragon does not count
            // as dead in between.
            Assert.Equal((heads, heads, 1, false), (dragon.boss4ChildLife.Count, dragon.posAttacks.Count, dragon.stat.health.GetPercent(), dragon.isDead));
            Assert.Equal((0, 5 - heads, 1), (kills, bars, ManagerMapBase.numEnemy));
            lair.World.Run(2);
            lair.Place(Assert.Single(lair.Running<ItemDropInGame>()).Position.X);
            lair.Until(() => lair.Running<ItemDropInGame>().Count == 0, .2);
            Assert.Equal(speed * haste, Hero.bonusSpeedAtk, .001f);
            Assert.Equal(attack * blow, Hero.bonusAttack, .001f);
            // Goes over the dead heads too: they keep their after-death animation and can no
            // longer be hit, while the living ones rage once no more than two are left.
            foreach (var head in dragon.boss4Child)
            {
                var lives = dragon.boss4ChildLife.Contains(head);
                Assert.Equal(!lives, dragon.skeletonAnimation.IsPlaying(head.a_after_die, head.trackId));
                Assert.Equal(lives && heads <= 2, dragon.skeletonAnimation.IsPlaying(head.a_effect_crazy, head.trackIdEffectCrazy));
                Assert.Equal(lives, head.colliderGetHurt.Object.Active);
            }
        }
        Kill(dragon);
        // A second kill of the dead dragon must neither count again nor take the number of enemies
        // below zero.
        Kill(dragon);
        Assert.Equal((1, 0, 0, 0), (kills, ManagerMapBase.numEnemy, Hero.bonusAttack, Hero.bonusSpeedAtk));
        Assert.Equal(5, lair.Until(() => !dragon.Object.Active), .06);
    }

    /// <summary>The fourth doubles whatever he has taken before.</summary>
    [Theory, InlineData(1, .2f, 0), InlineData(2, .2f, 0), InlineData(3, 0, .6f)]
    public void Who_gets_only_one_scale_and_the_last_has_that_one_doubled_until_the_dragon_falls(int taken, float speed, float attack)
    {
        var dragon = Fighting();
        var (blow, haste) = (Hero.stat.physicalDamage.GetFinal(), Hero.stat.attackSpeed.GetFinal());
        for (var scale = 1; scale < 5; scale++)
        {
            lair.Place(-7.4f);
            Kill(dragon);
            lair.World.Run(2);
            // The other scales are left to vanish. With taken 1, the first gives .1 of speed, the
            // second and third are lost, and the fourth makes it .2.
            if (scale == taken || scale == 4) lair.Place(Assert.Single(lair.Running<ItemDropInGame>()).Position.X);
            // Taken or not, the scale has to be gone before the next bar falls, or Single would
            // find two.
            lair.Until(() => lair.Running<ItemDropInGame>().Count == 0);
        }
        Assert.Equal(speed * haste, Hero.bonusSpeedAtk, .001f);
        Assert.Equal(attack * blow, Hero.bonusAttack, .001f);
        Kill(dragon);
        Assert.Equal((0, 0), (Hero.bonusAttack, Hero.bonusSpeedAtk));
    }

    [Fact]
    public void Each_bar_has_its_own_numbers_and_the_last_two_heads_rage_between_their_attacks()
    {
        lair.Place(3);
        var (dragon, bars) = (Fighting(), ObjectDataManager.Instance.dataLevelConfigPVE[Boss4Controller.Id].dataState);
        for (var bar = 0; bar < 5; bar++)
        {
            Assert.Same(bars[bar].dataLevel, dragon.dataLevel);
            lair.World.Step(2);
            lair.Until(() => dragon.boss4ChildLife.Exists(static head => head.attacking));
            var biter = dragon.boss4ChildLife.Find(static head => head.attacking)!;
            lair.Until(() => !biter.attacking);
            // Bars 0 to 2 are fought with five, four and three heads, which fall back to idle;
            // bars 3 and 4 with two and one, which rage.
            Assert.Equal(bar < 3 ? StateChildBoss4.Idle : StateChildBoss4.Crazy, biter.state);
            Kill(dragon);
        }
    }

    [Fact]
    public void Each_paw_hurts_who_stands_at_its_chest()
    {
        var dragon = lair.CalmDragon();
        // One point is enough to show a hit.
        dragon.stat.physicalDamage.BaseValue = 1;
        foreach (var arm in dragon.boss4Arm)
        {
            lair.Place(dragon.positionX - 1.5f);
            Hero.RecoveryFullHP();
            arm.Attack();
            Assert.InRange(Math.Abs(Assert.Single(Signs).Position.X - Hero.positionX), .8, 3); // Over his own head he would not see whose it is.
            Assert.InRange(lair.Until(() => lair.Lost > 0, 2), 1, 1.15);
            lair.World.Run(3);
        }
    }

    /// <summary>His strokes reach everything from there, and so nobody may stand there unhurt.</summary>
    [Theory]
    [InlineData(.8f), InlineData(1.4f), InlineData(2.2f)]
    public void Whoever_only_strikes_its_chest_is_hit_hard_in_most_volleys(float distance)
    {
        lair.Place(3);
        var dragon = Fighting();
        (dragon.stat.physicalDamage.BaseValue, dragon.stat.criticalRate.BaseValue) = (1000, 0);
        var hits = 0;
        for (var volley = 0; volley < 8; volley++)
        {
            Hero.RecoveryFullHP();
            // He is put back on every step, so that neither a push nor the dragon's own movement
            // changes the distance. The span of 4.5 seconds is that from one volley to the next.
            for (var end = lair.World.Clock.GameTime + 4.5; lair.World.Clock.GameTime < end; lair.World.Step()) lair.Place(dragon.positionX - distance);
            // The sum of a whole volley, as he is refilled only at its start. Critical hits are
            // switched off, so chance cannot lift a light volley over the limit.
            if (lair.Lost > 1500) hits++;
        }
        Assert.InRange(hits, 6, 8);
    }

    [Fact]
    public void It_drives_the_hero_out_of_the_place_where_it_comes_down()
    {
        lair.Place(6);
        // Spawned without Fighting, because what matters happens before the dragon can be hurt.
        var dragon = lair.Sparring.Spawn(Boss4Controller.Id);
        Assert.InRange(lair.Until(() => dragon.positionX - Hero.positionX > 3), .1, 1);
        lair.Sparring.Play("hold D 2");
        // While it comes down he cannot walk closer than about 3; once it can be hurt, the same
        // two seconds of walking bring him up to its chest.
        Assert.InRange(dragon.positionX - Hero.positionX, 3, 3.4);
        lair.Until(() => dragon.CanHurt);
        lair.Sparring.Play("hold D 2");
        Assert.InRange(dragon.positionX - Hero.positionX, .6, 1);
    }

    /// <summary>Whoever stands where a head will bite has seen its sign for long, and a step back is enough.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_head_has_a_sign_before_it_bites(bool stepsBack)
    {
        var dragon = lair.CalmDragon();
        dragon.stat.physicalDamage.BaseValue = 1;
        foreach (var (head, distance) in dragon.boss4Child.Zip(bites))
        {
            lair.Place(dragon.positionX - distance);
            Hero.RecoveryFullHP();
            head.AttackBite();
            lair.Until(() => Signs.Count > 0);
            lair.World.Run(.25);
            if (stepsBack) Input.Current.Press(Key.A);
            // The bite may not hurt while its sign is still up. It lands within the .2 seconds
            // after, and he keeps stepping back until then.
            lair.Until(() => Signs.Count == 0);
            Assert.Equal(0, lair.Lost);
            lair.World.Run(.2);
            Input.Current.Release(Key.A);
            Assert.Equal(!stepsBack, lair.Lost > 0);
            lair.World.Run(2);
        }
    }

    /// <summary>A sign that may be slept through teaches nobody to heed the next.</summary>
    [Theory]
    [InlineData(1), InlineData(2.4f), InlineData(3.5f), InlineData(4.5f)]
    public void What_has_a_sign_hits_hard_where_the_hero_stands_and_nothing_else_does(float distance)
    {
        lair.Place(3);
        var dragon = Fighting();
        (dragon.stat.physicalDamage.BaseValue, dragon.stat.criticalRate.BaseValue) = (1000, 0);
        var (signs, hits, seen) = (0, 0, 0.0);
        for (var end = lair.World.Clock.GameTime + 45; lair.World.Clock.GameTime < end;)
        {
            // Taken before the step, so that a sign raised by the step shows as a rise in the
            // count, and a blow is timed against the last frame on which its sign was seen.
            var (before, now) = (Signs.Count, lair.World.Clock.GameTime);
            Assert.InRange(before, 0, 1);
            if (before > 0) seen = now;
            lair.Place(dragon.positionX - distance);
            Hero.RecoveryFullHP();
            lair.World.Step();
            if (Signs.Count > before) signs++;
            // He was refilled just before the step, so this is the loss of one step alone.
            // Anything below twice the base damage of 1000 passes as an ordinary hit that needs no
            // sign.
            if (lair.Lost < 2000) continue;
            hits++;
            Assert.InRange(now - seen, 0, .15);
        }
        Assert.InRange(signs, 5, 20);
        // The last sign may still be up when the 45 seconds end, and then its blow is missing.
        Assert.InRange(hits, signs - 1, signs);
    }

    [Theory]
    [InlineData(true, false, false), InlineData(false, true, true)]
    public void A_skill_keeps_all_its_breath_off_and_a_dash_all_but_the_ice(bool casts, bool dashes, bool freezes)
    {
        var dragon = lair.CalmDragon();
        (Hero.isSkill, Hero.inputHandler.isDash) = (casts, dashes);
        // The contacts of fire, smoke and ice are called directly, so that neither aim nor timing
        // plays a part. With a skill none of them takes hold; with a dash only the ice does.
        dragon.dragonRed.damageRange!.onGiveDamage!();
        dragon.attackSmokeCollder.Get<HeroSensor>()!.entered!(Hero);
        dragon.dragonBlue.damageRange!.onGiveDamage!();
        Assert.DoesNotContain(lair.Running<GiveDamageOnTime>(), static harm => harm.isPlay);
        Assert.Equal(freezes, Hero.isFreeze);
    }

    [Fact]
    public void A_volley_follows_the_last_after_four_and_a_half_seconds_and_a_scale_lies_for_five()
    {
        lair.Place(3);
        var dragon = Fighting();
        lair.World.Run(1);
        // One second has already passed since the first volley, which makes 4.5 together. An arm's
        // animation that is less than .1 old marks the start of the next.
        Assert.Equal(3.5, lair.Until(() => dragon.boss4Arm.Any(arm => dragon.skeletonAnimation.On(arm.trackId) is { Time: < .1f })), .1);
        lair.Place(-7.4f);
        Kill(dragon);
        Assert.InRange(lair.Until(() => lair.Running<ItemDropInGame>().Count == 0), 4.9, 5.1);
    }

    [Fact]
    public void A_scale_that_is_taken_after_its_death_gives_nothing()
    {
        var dragon = Fighting();
        // The bars fall one after another while their scales lie untouched, so the dragon is dead
        // before he takes the first.
        for (var bar = 0; bar < 5; bar++) Kill(dragon);
        lair.World.Run(1);
        while (lair.Running<ItemDropInGame>() is [var scale, ..])
        {
            lair.Place(scale.Position.X);
            lair.World.Step();
        }
        Assert.Equal((0, 0), (Hero.bonusAttack, Hero.bonusSpeedAtk));
    }

    [Fact]
    public void The_head_that_was_hit_last_dies_or_else_the_one_that_is_being_hit()
    {
        var dragon = lair.CalmDragon();
        var heads = dragon.boss4Child;
        // With one point left the strike empties the bar. Head 4 dies first; it is then still the
        // one hit last, but dead, so the choice falls on head 0, which is being hit.
        foreach (var first in (int[])[4, 0])
        {
            dragon.stat.health.Hp = 1;
            Strike(heads[first].colliderGetHurt.Position);
            Assert.Equal(StateChildBoss4.Die, heads[first].state);
        }
        // Head 3 is now the last one hit and alive, so it dies when the blow on head 1 empties the
        // bar, and heads 1 and 2 remain.
        Strike(heads[3].colliderGetHurt.Position);
        dragon.stat.health.Hp = 1;
        Strike(heads[1].colliderGetHurt.Position);
        Assert.Equal([heads[1], heads[2]], dragon.boss4ChildLife);
    }

    [Fact]
    public void A_blow_through_all_its_necks_counts_once()
    {
        var (dragon, hits) = (lair.CalmDragon(), 0);
        dragon.onGetHurt = () => hits++;
        // The box is large enough to touch several heads in the same step.
        Strike(dragon.Position, 8);
        Assert.Equal(1, hits);
    }

    [Theory]
    [InlineData(1.1f, false), InlineData(1.3f, true)]
    public void It_bites_who_is_near_and_never_with_all_of_three_or_more_heads(float heroX, bool bites)
    {
        // The dragon sits at 6.6, so these places are 5.5 and 5.3 away: just out of reach of its
        // bites, and just within.
        lair.Place(heroX);
        var (dragon, paws) = (Fighting(), new HashSet<Boss4Arm>());
        // How many heads may attack together, for five living heads down to one. With five it is
        // two to four, with three just two; a pair or a single head attacks with all it has.
        foreach (var counts in (int[][])[[2, 3, 4], [2, 3], [2], [2], [1]])
        {
            var seen = new SortedSet<int>();
            for (var volley = 0; volley < 25; volley++)
            {
                // A volley is caught in its first moments, by an animation that does not loop and
                // has barely begun. The second run afterwards leads past this moment, so that none
                // is counted twice.
                lair.Until(() => dragon.boss4ChildLife.Exists(head => dragon.skeletonAnimation.On(head.trackId) is { Loops: false, Time: < .04f }), 5);
                var attacks = dragon.boss4ChildLife.FindAll(static head => head.attacking).ConvertAll(head => dragon.skeletonAnimation.On(head.trackId)!.Name);
                Assert.All(attacks, attack => Assert.Equal(bites, attack.EndsWith("-bite")));
                var raised = dragon.boss4Arm.Where(arm => dragon.skeletonAnimation.IsPlaying(arm.a_attack, arm.trackId)).ToArray();
                Assert.Equal(bites ? 1 : 0, raised.Length);
                paws.UnionWith(raised);
                // Smoke comes from one head alone, which would add a 1 to the counts of the fuller
                // bars.
                if (attacks is not ["poison-smoke"]) seen.Add(attacks.Count);
                lair.World.Run(1);
            }
            Assert.Equal(counts, seen);
            // The head hit last is the one that dies, so this settles which one goes with each
            // bar.
            dragon.lastHit = dragon.boss4ChildLife[^1];
            Kill(dragon);
            lair.World.Run(.1);
        }
        Assert.Equal(bites ? dragon.boss4Arm.Length : 0, paws.Count);
    }

    [Fact]
    public void It_fights_on_when_a_head_dies_in_the_middle_of_its_smoke()
    {
        var dragon = Fighting();
        lair.Until(() => dragon.skeletonAnimation.IsPlaying("poison-smoke", dragon.dragonSmoke.trackId), 200);
        lair.World.Run(1.2);
        // Makes the smoking head the one that dies with this bar. The next attack must then begin
        // almost at once, not wait for a smoke that can no longer end, and its cloud must stop
        // hurting.
        dragon.lastHit = dragon.dragonSmoke;
        Kill(dragon);
        lair.Until(() => dragon.boss4ChildLife.Exists(static head => head.attacking), .1);
        Assert.False(dragon.attackSmokeCollder.Active);
    }

    [Fact]
    public void Its_breath_burns_freezes_and_poisons()
    {
        var (dragon, speed) = (lair.CalmDragon(), Hero.stat.moveSpeed.BaseValue);
        (Hero.stat.health.BaseValue, dragon.stat.physicalDamage.BaseValue) = (1e6f, 1000);
        Hero.RecoveryFullHP();

        dragon.dragonRed.AttackRangle();
        lair.Until(() => lair.Lost > 0);
        // The loss that ended the wait is wiped out, so only the three burns after it are counted,
        // each about 146 at a base damage of 1000.
        Hero.RecoveryFullHP();
        lair.World.Run(5);
        Assert.InRange(lair.Lost, 3 * 140, 3 * 152);

        dragon.dragonBlue.AttackRangle();
        lair.Until(() => Hero.isFreeze);
        Assert.Equal(1, lair.Until(() => !Hero.isFreeze), .06);
        // Lets the breath of ice pass before the smoke is tried, since each part waits for a mark
        // of its own on the same hero.
        lair.World.Run(2);

        dragon.dragonSmoke.AttackSmoke();
        // The slowness is seen on the step on which the smoke reaches him, so the three seconds
        // are measured from its start.
        lair.Until(() => Hero.stat.moveSpeed.BaseValue == speed * .7f);
        Hero.RecoveryFullHP();
        Assert.Equal(3, lair.Until(() => Hero.stat.moveSpeed.BaseValue == speed), .1);
        lair.World.Run(3);
        Assert.InRange(lair.Lost, 3 * 93, 3 * 102); // The first of four came at once.
    }

    /// <summary>Each where the bestiary marks it: so far from the dragon.</summary>
    [Theory]
    [InlineData(0, 4.3f, 9), InlineData(1, 4.7f, 10.4f), InlineData(2, 3.5f, 5.9f), InlineData(3, 2.4f, 8.9f), InlineData(4, 1.7f, 10.9f)]
    public void Every_head_hurts_near_and_far(int place, float bite, float range)
    {
        var dragon = lair.CalmDragon();
        var head = dragon.boss4Child[place];
        dragon.stat.physicalDamage.BaseValue = 1;
        foreach (var (distance, attack) in new (float, Action<Action?>)[] { (bite, head.AttackBite), (range, head.AttackRangle) })
        {
            var ends = 0;
            lair.Place(dragon.positionX - distance);
            Hero.RecoveryFullHP();
            // The callback has to come once for each attack, and sending the head back to idle
            // afterwards may not bring it a second time.
            attack(() => ends++);
            Assert.InRange(lair.Until(() => lair.Lost > 0, 4.5), 1, 4.5);
            lair.World.Run(4);
            head.Idle();
            Assert.Equal(1, ends);
        }
    }

    [Fact]
    public void Passing_by_it_neither_hurts_nor_is_hurt_and_counts_as_gone()
    {
        lair.Place(4);
        var dragon = lair.Sparring.Spawn(Boss4Controller.Id, isSpecial: true);
        lair.Sparring.Play("hold J 8");
        Assert.Equal((1, 0), (dragon.stat.health.GetPercent(), lair.Lost));
        // Eight seconds have passed under the held key, so it is gone about 21 seconds after it
        // appeared, without having been killed.
        Assert.Equal(13.1, lair.Until(() => ManagerMapBase.numEnemy == 0, 14), .1);
        Assert.Empty(lair.Mode.listEnemies);
    }
}
