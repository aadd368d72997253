/*
 * Pits enemies, elites and bosses against a hero in a simulated world and checks when and where
 * they move, strike and stop. A test typically spawns its enemy through the lair, often swaps its
 * attack pattern for a short one with Drill, and then lets the world run with Until, Run or Step.
 * Until hands back the seconds that its condition took to come true, so many expected values are
 * times worked out from distance, speed or frames. The damage checks read lair.Lost, which
 * RecoveryFullHP brings back to zero, so the order of healing and waiting decides which blow is
 * measured. The hero stands at 0 unless a test places him elsewhere.
 */
using static Tavro.Tests.Lair;

namespace Tavro.Tests;

public sealed class EnemyAITests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for every test case, so no world, hero
    /// or enemy is carried over from one to the next.
    /// </summary>
    readonly Lair lair = new();

    public void Dispose() => lair.Dispose();

    [Fact]
    public void It_runs_until_it_sees_the_hero_walks_into_reach_and_rests_after_its_blow()
    {
        lair.Place(-5);
        var enemy = lair.Ready(Thornling, 6, idle: true);
        var speed = enemy.stat.moveSpeed.GetFinal();
        Drill(enemy, Attack("attack-1", 0, 1), Rest(.7f));
        // It starts 11 metres from the hero and sees him at 7, so it runs 4 metres at 1.2 times
        // its speed.
        Assert.Equal(4 / (1.2 * speed), lair.Until(() => enemy.typeMoveChar == TypeMove.Walk), .08);
        // From 7 metres it walks to 1, the far end of the attack's range: 6 metres at half its
        // speed.
        Assert.Equal(6 / (.5 * speed), lair.Until(() => enemy.isAttack), .08);
        // The blow lasts as long as its animation, 40 frames at 60 a second, and the rest of .7
        // seconds is counted only from its end.
        Assert.Equal(40 / 60.0, lair.Until(() => !enemy.isAttack), .04);
        Assert.True(enemy.skeletonAnimation.IsPlaying("idle") && !enemy.rootCollider.Active);
        Assert.Equal(.7, lair.Until(() => enemy.isAttack), .06);
    }

    /// <summary>Others of its kind run until they are seven metres away; and it takes each distance for a metre shorter.</summary>
    [Fact]
    public void A_giant_sees_half_as_far_again()
    {
        lair.Place(-7);
        var giant = lair.Ready(Thornling, 6, isSpecial: true, idle: true);
        Drill(giant, Attack("attack-1", 0, 1), Rest(9));
        lair.Until(() => giant.typeMoveChar == TypeMove.Walk);
        // The hero is at -7, so adding 7 gives the distance between them. Half as far again as 7
        // is 10.5, and the metre by which it underrates a distance makes 11.5.
        Assert.Equal(11.5f, giant.positionX + 7, .1f);
    }

    [Fact]
    public void A_giant_strikes_from_a_metre_further_away_and_steps_into_its_blow()
    {
        var giant = lair.Ready(Thornling, 4, isSpecial: true, idle: true);
        Drill(giant, Attack("attack-1", -1, 1), Rest(9));
        lair.Until(() => giant.isAttack);
        // The range ends at 1 and the giant adds a metre, so coming from 4 it stops at 2.
        Assert.Equal(2, giant.positionX, .05f);
        // From 2 metres the blow would fall short if the giant stood still; that the hero is hurt
        // within a second shows the step forward.
        lair.Until(() => lair.Lost > 0, 1);
    }

    [Fact]
    public void A_thrower_keeps_its_distance_as_far_as_the_gates_let_it_and_never_throws_from_beyond()
    {
        var enemy = lair.Ready(Slinger, 1, idle: true);
        // It begins at 1, nearer than the 3 metres its throw needs, so it has to back off before
        // the first throw. The second step then takes it up to 2.5 metres further.
        var ai = Drill(enemy, Attack("attack-1", 3, 7), new StepAttack { typeStep = TypeStep.MoveBackPlayer, MoveAway = new Vector2(2.5f, 0) });
        lair.Until(() => enemy.isAttack);
        Assert.Equal((3, true), (MathF.Round(enemy.positionX, 1), enemy.flipChar));
        lair.Until(() => enemy.positionX > 4);
        Assert.True(enemy.flipChar, "It steps back with its face to the hero.");

        // At 11 it is 4.5 metres from the hero, well within its range of 3 to 7, so distance alone
        // would let it throw from there.
        lair.Place(6.5f);
        enemy.Position = new Vector3(11, 0, 0);
        // The enemy has been moved by hand, so its attack is chosen afresh instead of carrying on
        // from the old place.
        ai.RandomAttack();
        for (var throws = 0; throws < 3; throws++)
        {
            lair.Until(() => enemy.isAttack);
            // Between the hero at 6.5 and the gate at 7.8 there are only 1.3 metres. The gate
            // outweighs the minimum distance of 3, and it throws from closer than it would like.
            Assert.InRange(enemy.positionX, 6.5f, 7.8f);
            lair.Until(() => !enemy.isAttack);
        }
    }

    [Fact]
    public void A_charge_goes_through_the_hero_and_ends_so_far_behind_him()
    {
        var enemy = lair.Changed(Thornling, Bristle, 3, idle: true);
        // The range's 2 is how far beyond the hero the charge goes: from 3 through 0 to -2.
        var charge = new StepAttack { typeStep = TypeStep.RunThrowDamage, nameAnim = "attack-1", loopAnim = true, rangeAttack = new Vector2(2, 0) };
        var ai = Drill(enemy, charge, Rest(9));
        // No step may have been chosen yet in the first frames, hence the null check; Wait is the
        // step of the Rest that follows the charge.
        lair.Until(() => ai.stepAttack?.typeStep == TypeStep.Wait);
        Assert.Equal(-2, enemy.positionX, .1f);
        Assert.True(lair.Lost > 0);
        // The animation loops and would not end by itself, so the end of the charge has to clear
        // the attack track as well as the collider.
        Assert.False(enemy.rootCollider.Active || enemy.skeletonAnimation.On(EnemyTrack.Attack) is not null);
    }

    [Fact]
    public void A_flyer_dives_to_the_ground_climbs_back_and_drops_when_it_dies()
    {
        // The bat's own controller is switched off, which leaves its flight to the drilled steps.
        var bat = lair.Changed(Bat, static bat => (bat.flyHeight, bat.Get<BatController>()!.Enabled) = (2.4f, false), 3, idle: true);
        // A range up to 9 lets it dive at once from 3 metres away.
        var dive = Attack("run", 0, 9);
        (dive.typeStep, dive.loopAnim, dive.isFlyAttack) = (TypeStep.AttackToPlayerPosGround, true, true);
        var ai = Drill(bat, dive, new StepAttack { typeStep = TypeStep.MoveFar, MoveAway = new Vector2(-3, 2) }, Rest(9));
        lair.Until(() => ai.stepAttack?.typeStep == TypeStep.MoveFar);
        // Hero and ground are both at 0, so the length of its position is its distance from the
        // point it dived at.
        Assert.InRange(bat.Position.AsVector2().Length(), 0, .35f);
        lair.Until(() => ai.stepAttack!.typeStep == TypeStep.Wait);
        Assert.Equal((-2.5f, 2), (MathF.Round(bat.positionX, 1), MathF.Round(bat.positionY, 1)));
        Kill(bat);
        // It was killed 2 metres up, and has to be on the ground within a second.
        lair.Until(() => bat.rigitBody.OnGround, 1);
    }

    [Fact]
    public void A_flyer_that_does_not_get_where_it_wants_to_tries_something_else_after_ten_seconds()
    {
        var bat = lair.Ready(Bat);
        // A height of 99 is out of reach, so this step cannot end by arriving.
        var ai = Drill(bat, new StepAttack { typeStep = TypeStep.MoveFar, MoveAway = new Vector2(2, 99) });
        // The list is replaced while the step is already running. The only thing left to choose
        // next is a rest, so a Wait step proves that the bat gave up and chose anew.
        bat.list_a_attack = [new RangeAttackEnemy { stepAttack = [Rest(9)] }];
        Assert.Equal(10, lair.Until(() => ai.stepAttack!.typeStep == TypeStep.Wait, 11), .3);
    }

    /// <summary>They come through the same gate and shoot from the same distance.</summary>
    [Fact]
    public void Archers_do_not_stand_in_one_another()
    {
        // All four start on the very same spot with the same pattern, the case in which they would
        // overlap if nothing kept them apart.
        var archers = Enumerable.Range(0, 4).Select(_ => lair.Ready(Archer, 7.5f, idle: true)).ToList();
        foreach (var archer in archers) Drill(archer, Attack("attack-1", 4, 7), Rest(.9f));
        // Two seconds for them to spread out; overlap before that is not counted.
        lair.World.Run(2);
        var hidden = 0;
        for (var frame = 0; frame < 10 * Clock.StepsPerSecond; frame++, lair.World.Step())
        {
            // Healed in every frame, the hero outlives ten seconds of four archers.
            lair.Hero.RecoveryFullHP();
            var places = archers.Select(static archer => archer.positionX).Order().ToList();
            // Once sorted, only neighbours need comparing, as no other pair can be closer. Places
            // of 4, 4.2 and 4.8 would give one hidden pair, because 4.2 - 4 is under .3.
            hidden += places.Zip(places.Skip(1)).Count(static pair => pair.Second - pair.First < .3f);
        }
        Assert.Equal(0, hidden);
    }

    [Fact]
    public void A_bat_reaches_the_hero_from_every_height_that_it_flutters_at()
    {
        var bat = lair.Ready(Bat);
        // Twelve swoops in a row, because the height at which each begins varies; a single one
        // could hit by luck.
        for (var swoop = 0; swoop < 12; swoop++)
        {
            lair.Until(() => bat.skeletonAnimation.IsPlaying("attack-1", EnemyTrack.Attack), 30);
            // Healing as the attack begins makes Lost speak of this swoop alone.
            lair.Hero.RecoveryFullHP();
            lair.Until(() => !bat.isAttack);
            Assert.True(lair.Lost > 0, $"It missed from {bat.Position}.");
        }
    }

    [Fact]
    public void It_teleports_to_the_hero_and_back_and_teleports_alone_do_not_hang_the_game()
    {
        var enemy = lair.Changed(Thornling, Bristle, 5, idle: true);
        // The first teleport saves the place it leaves, and the second goes back there.
        StepAttack there = new() { typeStep = TypeStep.TelepostToTarget, isSavePos = true }, back = new() { typeStep = TypeStep.TelepostBack };
        Drill(enemy, there, new StepAttack { typeStep = TypeStep.SetPosZ, isAnimFinish = true, isHaveDamge = true, nameAnim = "attack-1" }, back, Rest(9));
        lair.Until(() => lair.Lost > 0, 1);
        Assert.Equal(0, enemy.positionX, .01f);
        // Compared exactly: it has to return to the saved 5, not merely near it.
        lair.Until(() => enemy.positionX == 5, 1);
        Assert.False(enemy.rootCollider.Active);
        // Neither of these steps takes any time. An AI that went straight on from each finished
        // step to the next would circle within one frame for good, so it is enough that the five
        // steps below come to an end.
        Drill(enemy, there, back);
        lair.World.Step(5);
    }

    /// <summary>The champion whirls and the captain lays about him, each on the spot.</summary>
    [Theory, InlineData(14), InlineData(Captain)]
    public void An_elite_in_a_rage_comes_after_who_steps_out_of_its_reach(int id)
    {
        var elite = lair.Ready(id, 1);
        // Enough hits to bring on the rage, which is seen as Mode2.
        for (var i = 0; i < 15; i++) Hit(elite);
        lair.Until(() => elite.typeMode == TypeModeChar.Mode2);
        foreach (var way in (float[])[2.5f, 3, 3.4f])
        {
            // The distance is measured from where the elite stands now, since it has moved while
            // going after him the time before.
            lair.Place(elite.positionX - way);
            lair.Hero.RecoveryFullHP();
            // After the healing Lost is zero, so only a new blow within six seconds satisfies this
            // for each of the three distances.
            lair.Until(() => lair.Lost > 0, 6);
        }
    }

    [Fact]
    public void A_beetle_gores_who_stands_in_a_corner()
    {
        var beetle = lair.Ready(Beetle);
        // Close to the gate at 7.8, where there is hardly any room behind the hero.
        lair.Place(7.5f);
        var hits = 0;
        for (var second = 0; second < 60; second++)
        {
            lair.World.Run(1);
            // This counts seconds in which he was hurt, not single blows, so 60 is the most there
            // can be. At least 8 are wanted, or the corner would be a refuge.
            if (lair.Lost > 0) hits++;
            lair.Hero.RecoveryFullHP();
            beetle.RecoveryFullHP();
        }
        Assert.InRange(hits, 8, 60);
    }

    [Fact]
    public void The_warden_takes_root_at_the_thirteenth_hit_and_rains_until_the_hero_has_left()
    {
        // Hits can also fell an enemy; with that ruled out, only their number matters here.
        var warden = lair.Changed(Warden, static enemy => enemy.isCanFall = false, 4.5f);
        var ai = warden.Get<EnemyAI0>()!;
        for (var i = 0; i < 12; i++) Hit(warden);
        lair.World.Step(2);
        Assert.Equal(TypeEnemyAI.Normal, ai.typeAI);
        Hit(warden);
        lair.Until(() => lair.Running<ItemRainDrop>().Count == 6, .5);
        // The drops come in pairs two metres apart, at -3, -1 and 1, around the hero at 0 and not
        // around the warden at 4.5.
        Assert.Equal([-3, -3, -1, -1, 1, 1], lair.Running<ItemRainDrop>().Select(static drop => MathF.Round(drop.Position.X, 2)).Order());

        // He steps right under one of the pairs, which then has to hurt him without any help from
        // the warden's own blows.
        lair.Place(-3);
        Assert.InRange(lair.Until(() => lair.Lost > 0), .7, 1.2);
        Assert.InRange(lair.Lost / warden.stat.physicalDamage.GetFinal(), .2, .75);
        lair.Until(() => ai.typeAI == TypeEnemyAI.Normal && warden.typeMoveChar == TypeMove.Run, 2);
        // Neither drops nor the bangs they leave may linger once it is back to normal.
        lair.Until(() => lair.Running<ItemRainDrop>().Count + lair.Running<ManagerSkillBang>().Count == 0, 1);

        lair.Place(warden.positionX - 2); // Out of its sight it would give up at once.
        for (var i = 0; i < 13; i++) Hit(warden);
        lair.World.Step(2);
        // Thirteen more hits so soon afterwards do not root it again, and the count has gone back
        // to 0 instead of staying at 13.
        Assert.Equal((TypeEnemyAI.Normal, 0), (ai.typeAI, warden.countHit));
    }

    [Fact]
    public void The_stag_charges_from_gate_to_gate_with_a_warning_and_cannot_be_hit_out_of_sight()
    {
        var stag = lair.Sparring.Spawn(Knight);
        var (boss, ai) = (stag.Get<ManagerBoss1>()!, stag.Get<BossAI0Horse>()!);
        lair.Until(() => lair.Running<PerilSign>().Exists(static sign => sign.Object.ActiveInTree));
        Assert.InRange(lair.Until(() => lair.Lost > 0), .9, 2);
        Assert.True(stag.CanHurt && stag.flipChar);
        lair.Until(() => ai.isAttack);
        // It runs on 4.35 metres past the gate at -7.8 and comes to a stop out of sight.
        Assert.Equal(-7.8f - 4.35f, stag.positionX, .2f);
        Assert.False(stag.CanHurt);
        // It waits a second out there before it turns round to come back.
        Assert.Equal(1, lair.Until(() => !stag.flipChar), .05);
        // The warning is on the left, the side from which it will return, and goes out as soon as
        // it can be hit again.
        Assert.True(boss.warning!.Active && boss.warning.Position.X < -4);
        lair.Until(() => stag.CanHurt);
        Assert.False(boss.warning.Active);
    }

    /// <summary>Through its charge there is a dash, and what comes after it is the moment to strike.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void On_its_second_way_the_stag_picks_the_hero_out_under_a_sign_and_is_winded_afterwards(bool dashes)
    {
        var stag = lair.Sparring.Spawn(Knight);
        var ai = stag.Get<BossAI0Horse>()!;
        (stag.stat.criticalRate.BaseValue, stag.stat.physicalDamage.BaseValue, lair.Hero.stat.health.BaseValue) = (0, 1000, 1e6f);
        // Its critical hits are off, so every full blow costs about the same; a million health
        // keeps the hero alive. The higher maximum counts only once he is healed up to it.
        lair.Hero.RecoveryFullHP();
        lair.Until(() => lair.Lost > 0);
        // The first charge, taken without a dash, is the measure for the second.
        var usual = lair.Lost;
        lair.Until(() => !ai.Gallops);
        lair.Until(() => lair.Running<PerilSign>().Exists(static sign => sign.Object.ActiveInTree));
        // Healed again, so that Lost holds nothing but the second charge.
        lair.Hero.RecoveryFullHP();
        Assert.True(stag.CanHurt);
        Assert.InRange(lair.Until(() => ai.throwTarget), .5, .6); // And half a second more until it is there.
        lair.Until(() => Math.Abs(stag.positionX) < 3.2f);
        // The dash goes towards the stag and through it, not away from it.
        Key[] dash = dashes ? [Key.A, Key.L] : []; // It comes from the left.
        foreach (var key in dash) Input.Current.Press(key);
        lair.World.Step(3);
        foreach (var key in dash) Input.Current.Release(key);
        lair.Until(() => ai.stepAttack!.typeStep == TypeStep.Wait);
        // As a share of the usual blow: 0 if he dashed through it, 1 if he stood still.
        Assert.Equal(dashes ? 0 : 1, lair.Lost / usual, .1f);
        // Remembering the place shows how long it stays winded: the next sign comes after about
        // 1.7 seconds, and it moves only a second or more after that.
        var place = stag.positionX;
        Assert.InRange(lair.Until(() => lair.Running<PerilSign>().Exists(static sign => sign.Object.ActiveInTree)), 1.6, 1.8); // The dash is back.
        Assert.InRange(lair.Until(() => Math.Abs(stag.positionX - place) > .3f), 1, 1.3);
    }

    /// <summary>Who shoots from the other gate has to leave his place, too.</summary>
    [Theory, InlineData(7, true), InlineData(5, false)]
    public void The_knights_briars_find_a_hero_at_the_other_gate(float heroX, bool isHurt)
    {
        var knight = lair.Unseat(lair.Ready(Knight));
        lair.Place(7);
        knight.Position = knight.Position with { X = -7 };
        // The second step of the knight's last pattern, taken from his real list so that the test
        // follows his data.
        Drill(knight, knight.list_a_attack[^1].stepAttack[1], Rest(9));
        lair.Until(() => knight.isAttack);
        lair.Hero.RecoveryFullHP();
        lair.World.Run(.3);
        // He is moved .3 seconds into the attack: at 7 he has stayed where he was and is hurt, at
        // 5 he has left the place and is not.
        lair.Place(heroX);
        lair.World.Run(2);
        Assert.Equal(isHurt, lair.Lost > 0);
    }

    /// <summary>Two signs that rise a moment apart leave no answer to the second.</summary>
    [Fact]
    public void Of_a_pack_one_after_the_other_winds_up_for_a_hard_blow()
    {
        lair.Hero.stat.health.BaseValue = 1e6f;
        lair.Hero.RecoveryFullHP();
        foreach (var x in new[] { -1.5f, 1.5f, 2 }) lair.Ready(Wolf, x);
        // Starting from the lowest double, the first sign passes the check of the gap, whatever
        // the time. The set is there because a sign stays up for many frames but must count once.
        var (signs, last, seen) = (0, double.MinValue, new HashSet<Playing>());
        for (var end = lair.World.Clock.GameTime + 20; lair.World.Clock.GameTime < end; lair.World.Step())
            foreach (var sign in lair.Running<PerilSign>().Where(sign => sign.Object.ActiveInTree && sign.Attack.Name != "charge" && seen.Add(sign.Attack)))
            {
                // Two signs in the same frame fail as well, as their gap is 0.
                Assert.InRange(lair.World.Clock.GameTime - last, .7, double.MaxValue);
                last = lair.World.Clock.GameTime;
                signs++;
            }
        // The lower bound keeps the test from passing with wolves that hardly strike at all.
        Assert.InRange(signs, 8, 25);
    }

    [Fact]
    public void Whoever_waits_for_its_turn_keeps_an_eye_on_the_hero()
    {
        // The wide range lets both strike from where they stand, so only the other's hard blow can
        // hold the second one back.
        var blow = new StepAttack { nameAnim = "attack-1", rangeAttack = new Vector2(-1, 9), power = 3 };
        var (first, next) = (lair.Ready(Mossback, -1, idle: true), lair.Ready(Mossback, 1.5f, idle: true));
        Drill(first, blow);
        lair.Until(() => first.HardAttack is not null);
        Drill(next, blow);
        foreach (var x in new[] { 3f, 0 })
        {
            lair.Place(x);
            lair.World.Step(3);
            // With the hero at 3 the waiting one at 1.5 looks right, and with him at 0 it looks
            // left, while the first goes on with its blow.
            Assert.Equal((true, false, x < next.positionX), (first.isAttack, next.isAttack, next.flipChar));
        }
    }

    /// <summary>Three at once would be a third of his health in a blink.</summary>
    [Fact]
    public void A_wave_does_not_strike_as_one_man()
    {
        lair.Hero.stat.health.BaseValue = 1e6f;
        lair.Hero.RecoveryFullHP();
        // They stand almost in one spot and share one pattern, so without some order between them
        // their blows would fall together.
        var wave = new[] { .8f, .9f, 1 }.Select(x => lair.Ready(Lair.Thornling, x, idle: true)).ToList();
        wave.ForEach(static enemy => Lair.Drill(enemy, Lair.Attack("attack-1", -1, 2), Lair.Rest(1)));
        List<double> blows = [];
        // The loss before each step is kept for comparison, because Lost only grows here; a rise
        // means that a blow has landed in this step.
        for (var (end, lost) = (lair.World.Clock.GameTime + 20, 0f); lair.World.Clock.GameTime < end; lost = lair.Lost)
        {
            lair.World.Step();
            if (lair.Lost > lost) blows.Add(lair.World.Clock.GameTime);
        }
        Assert.InRange(blows.Count, 20, 60);
        // No two blows closer than a quarter of a second, and no pause beyond five, so holding
        // back never turns into standing idle.
        Assert.All(blows.Zip(blows.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, .25, 5));
    }

    [Fact]
    public void A_charge_follows_its_wind_up_whoever_strikes_meanwhile()
    {
        lair.Hero.stat.health.BaseValue = 1e6f;
        lair.Hero.RecoveryFullHP();
        // Three quick attackers with short rests keep the hero under blows nearly all the time,
        // which is when the wolf's charge could be held up.
        foreach (var x in new[] { -.9f, .8f, .9f })
            Lair.Drill(lair.Ready(Lair.Thornling, x, idle: true), Lair.Attack("attack-1", -1, 2), Lair.Rest(.3f));
        var wolf = lair.Ready(Wolf).Get<EnemyAIMain>()!;
        for (var charge = 0; charge < 6; charge++)
        {
            lair.Until(() => wolf.stepAttack is { typeStep: TypeStep.RunThrowDamage }, 30);
            // Once the charge step has begun it has to move off within a tenth of a second.
            Assert.InRange(lair.Until(() => wolf.throwTarget), 0, .1);
            // Waiting for its end keeps the next round from finding the same charge again.
            lair.Until(() => !wolf.throwTarget);
        }
    }

    [Fact]
    public void Of_several_blows_each_but_the_first_costs_half_a_usual_one()
    {
        var imp = lair.Ready(Lair.IcicleImp, 1, idle: true);
        imp.stat.physicalDamage.BaseValue = 1e4f; // No armour counts beside it.
        lair.Perform(imp, 1, imp.list_a_attack[0].stepAttack[0]);
        List<float> hits = [];
        for (var (end, lost) = (lair.World.Clock.GameTime + 3, 0f); lair.World.Clock.GameTime < end; lost = lair.Lost)
        {
            lair.World.Step();
            if (lair.Lost > lost) hits.Add(lair.Lost - lost);
        }
        // One attack, two separate losses; a blow that landed twice in one step would show up as a
        // single one.
        Assert.Equal(2, hits.Count);
        Assert.InRange(hits[1] / hits[0], .35f, .7f); // No two blows are alike.
    }

    /// <summary>As through any other hard blow: on its first way, and in both charges at who was picked out.</summary>
    [Theory]
    [InlineData(.25), InlineData(.5)]
    public void A_dash_at_the_stag_soon_after_its_sign_is_right(double after)
    {
        var stag = lair.Sparring.Spawn(Knight);
        lair.Hero.stat.health.BaseValue = 1e6f;
        lair.Hero.RecoveryFullHP();
        for (var charge = 0; charge < 3; charge++)
        {
            lair.Until(() => lair.Running<PerilSign>().Exists(static sign => sign.Object.ActiveInTree));
            lair.World.Run(after);
            // The direction is chosen at this moment, as the stag comes from the left one time and
            // from the right the next.
            lair.Sparring.Play($"hold {(stag.positionX < lair.Hero.positionX ? "A" : "D")}+L .1");
            // The two runs make up 1.9 seconds whatever the delay, for example .25 + 1.65, by
            // which time the charge has passed.
            lair.World.Run(1.9 - after);
            Assert.Equal(0, lair.Lost);
            // The old sign has to be gone first, or the next round would take it for a new one.
            // Lost is not reset, so all three charges together must cost nothing.
            lair.Until(() => !lair.Running<PerilSign>().Exists(static sign => sign.Object.ActiveInTree));
            lair.Place(0);
        }
    }

    [Fact]
    public void The_knight_fights_on_with_numbers_of_his_own_and_only_his_death_ends_the_wave()
    {
        Difficulty.Multiplies(TypeLevelMap.Normal, 1);
        var told = new List<EventID>();
        var stag = lair.Sparring.Spawn(Knight, level: 3);
        lair.Until(() => stag.CanHurt);
        // Another enemy's death must not end the stag's fight.
        Kill(lair.Ready(Thornling, -6, idle: true));
        Assert.True(stag.Enabled);
        // Registered only now, so that the list holds just the events raised by the change from
        // stag to knight, in their order.
        foreach (var news in new[] { EventID.ChangeHero, EventID.SpawnEnemy }) lair.Mode.RegisterListener(news, (_, _) => told.Add(news));
        lair.Until(() => stag.CanHurt);

        var knight = lair.Unseat(stag);
        Assert.Equal([EventID.ChangeHero, EventID.SpawnEnemy], told);
        // The knight takes his health from the second state of the boss's data, at the row for
        // level 3, not from what the stag had left.
        Assert.Equal(ObjectDataManager.Instance.dataLevelConfigPVE[Knight].dataState[1].dataLevel[3].HpMax, knight.stat.health.Hp);
        Assert.Equal((1, Knight, 3 * 400, new Vector2(10, 20)), (ManagerMapBase.numEnemy, knight.id, knight.GetScore(), knight.GetRangeDropCoin()));
        // Single fails also if the stag were still listed beside him.
        Assert.Same(knight, Assert.Single(lair.Mode.listEnemies));
        lair.Hero.RecoveryFullHP();
        lair.Until(() => lair.Lost > 0 && !stag.Object.Active, 20);
        Kill(knight);
        Assert.Equal(0, ManagerMapBase.numEnemy);
        // Stag and knight together count as one kill.
        Assert.Equal(1, GameCounter.Instance.dailyKilledEnemies[$"{Knight}"]);
    }

    [Fact]
    public void A_boss_who_only_passes_by_harms_nobody_pays_nothing_and_always_leaves()
    {
        var kills = 0;
        lair.Mode.RegisterListener(EventID.KillEnemy, (_, _) => kills++);
        EnemyController[] passing =
        [
            lair.Sparring.Spawn(Knight, isSpecial: true), lair.Sparring.Spawn(Knight, isSpecial: true),
            lair.Changed(Mossback, enemy => MakeBoss<BossAI1>(enemy).a_other = "fall", isSpecial: true),
        ];
        passing[1].Get<BossAI0>()!.speed = 31;
        passing[2].AimAt(lair.Hero.transformPosAnim);
        // The wait also ends if those still here can be hit, and then the next line fails with a
        // clear result.
        lair.Until(() => Array.TrueForAll(passing, static boss => !boss.Object.Active || boss.CanHurt));
        Assert.DoesNotContain(passing, static boss => boss.Object.Active);
        // No kill, no harm to the hero, and nobody left in the count or the list that a wave
        // depends on.
        Assert.Equal((0, 0, 0, 0), (kills, lair.Lost, ManagerMapBase.numEnemy, lair.Mode.listEnemies.Count));
    }

    [Fact]
    public void A_boss_flinches_only_while_it_does_nothing()
    {
        var boss = lair.Changed(Mossback, static enemy => MakeBoss<BossAI0>(enemy).isCanFall = false, 6, idle: true);
        // The run loops just as idle does and yet allows no flinch, so looping alone is not what
        // decides.
        foreach (var (animation, loops, flinches) in new[] { ("attack-1", false, false), ("run", true, false), ("idle", true, true) })
        {
            boss.skeletonAnimation.Play(EnemyTrack.Attack, animation, loops);
            Hit(boss);
            Assert.Equal(flinches, boss.skeletonAnimation.IsPlaying("hurt", EnemyTrack.Hurt));
        }
    }

    [Fact]
    public void A_boss_that_stands_attacks_at_any_distance()
    {
        // The range ends at 1 while the hero is 7 metres away, so a boss that respected it would
        // have to walk first.
        RangeAttackEnemy pattern = new() { stepAttack = [Attack("attack-2", 0, 1), Rest(1)] };
        var boss = lair.Changed(Mossback, enemy => MakeBoss<BossAI1>(enemy).list_a_attack = [pattern], 7);
        lair.Until(() => lair.Lost > 0);
        Assert.Equal(7, boss.positionX);
        lair.Until(() => !boss.isAttack);
        Assert.Equal(1, lair.Until(() => boss.isAttack), .06);
    }

    /// <summary>All of it hurts, throughout its attack.</summary>
    static void Bristle(EnemyController enemy)
    {
        // The blow is moved to the torso so that the body itself hits whoever it passes through or
        // lands on.
        var blow = enemy.GetInChildren<BlowTiming>(true)!;
        (blow.opensAt, blow.seconds, blow.Get<BoneFollower>()!.Bone) = ("warn", 0, "torso");
    }

    /// <summary>
    /// Swaps the ordinary AI of an enemy for a boss's, so that only one of them steers it. The
    /// enemy must have an EnemyAI0 to begin with. It is returned so that callers can set one more
    /// field in the same expression.
    /// </summary>
    static EnemyController MakeBoss<T>(EnemyController enemy) where T : BossAI, new()
    {
        enemy.Get<EnemyAI0>()!.Remove();
        enemy.Object.Add<T>();
        enemy.isBoss = true;
        return enemy;
    }
}
