/*
 * Puts the enemies of the game's own data into simulated fights and checks that their attacks
 * land, give warning, can be dodged and come to an end. Many tests get an enemy from a Lair, use
 * Drill to give it only the steps in question, let the world run and then read what the hero has
 * lost. Private helpers play one such bout each and report a loss or a fault. They clear the lair
 * and let it run on afterwards, because a sweep over Ids uses one lair for all its bouts. Sweeps
 * gather their faults and assert at the end, so one run names them all.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Every enemy, as a player meets it.</summary>
public sealed class BestiaryTests
{
    /// <summary>
    /// Seconds that must pass between the start of a hard attack, or its sign, and the first harm.
    /// Lighter attacks are held to EnemyController.ShortestWindUp instead.
    /// </summary>
    const float LeastOfHard = .8f;

    /// <summary>
    /// An enemy's id is its place in listEnemiesName. The list is looked up at each use, and the
    /// tests make their Lair or Sparring before they ask for it.
    /// </summary>
    static IEnumerable<int> Ids => Enumerable.Range(0, ObjectDataManager.Instance.listEnemiesName.Count);

    [Fact]
    public void No_template_would_hang()
    {
        using var lair = new Lair();
        // Without this an empty list would pass the next check with nothing looked at.
        Assert.NotEmpty(Ids);
        Assert.Empty(Ids.SelectMany(EnemyCheck.Told));
    }

    /// <summary>In a crowd a player looks for the hero first.</summary>
    [Fact]
    public void Nobody_is_drawn_before_the_hero()
    {
        using var lair = new Lair();
        // An enemy without a skeleton does not match the pattern and so passes; one with a
        // skeleton needs a Behind above zero.
        Assert.DoesNotContain(Ids, static id => ObjectDataManager.Instance.GetEnemy(id).Object.GetAll<EnemyController>(true)
            .Exists(static enemy => enemy.GetInChildren<Skeleton>(true) is { Behind: <= 0 }));
    }

    [Fact]
    public void What_would_hang_is_told()
    {
        using var lair = new Lair();
        (Action<EnemyController> Spoil, string Told)[] cases =
        [
            (enemy => enemy.list_a_attack = [], "no patterns"),
            (enemy => enemy.list_a_attack[0].stepAttack = [new() { typeStep = TypeStep.TelepostToTarget }], "no step that takes any time"),
            (enemy => enemy.list_a_attack[0].stepAttack[1].typeStep = TypeStep.MoveToPoint, "MoveToPoint"),
            (enemy => enemy.list_a_attack[0].stepAttack[0].nameAnim = "atack-1", "no animation 'atack-1'"),
            (enemy => enemy.list_a_attack[0].rangeAttack = new Vector2(3, 5), "no distance is right"),
            (enemy => enemy.Object.GetAll<BoneFollower>(true)[0].Bone = "arm", "no bone 'arm'"),
            (enemy => enemy.Object.GetAll<BlowTiming>(true)[0].during = ["atack-1", "attack-2"], "no animation 'atack-1' for a blow"),
            (enemy => (enemy.Object.GetAll<BlowTiming>(true)[0].during, enemy.Object.GetAll<BlowTiming>(true)[0].opensAt) = (["attack-1"], "stirke"),
                "no event 'stirke'"),
            (enemy => enemy.dontCountDie = true, "wave would never end"),
            (enemy => enemy.e_Die = "gone", "would never go"),
        ];
        // Each case spoils a fresh copy in one way. Assert.Single wants exactly one fault, so a
        // check that also complains about something else fails here.
        foreach (var (spoil, told) in cases)
        {
            var enemy = Lair.Asleep(Lair.Thornling);
            spoil(enemy);
            Assert.Contains(told, Assert.Single(EnemyCheck.Faults(enemy)));
        }

        // Faults that only certain bosses can have, one for each. The weaver itself stays whole:
        // it is the hatchling given to it as spiderChild that has no patterns, so the check has to
        // look into the brood.
        var (idol, wyvern, dragon) = (Lair.Asleep(Lair.Idol), Lair.Asleep(Lair.Wyvern), Lair.Asleep(Boss4Controller.Id));
        idol.a_other = "";
        wyvern.list_a_attack[0].stepAttack[0].typeStep = TypeStep.AttackToPlayerPosGround;
        dragon.Object.GetAll<Boss4Child>(true)[2].a_smoke = "";
        var weaver = Lair.Asleep(Lair.Weaver);
        (weaver.Get<BossAI6>()!.spiderChild = Lair.Asleep(Lair.Hatchling)).list_a_attack = [];
        foreach (var (boss, told) in new[] { (idol, "to leave with"), (wyvern, "needs isFly"), (dragon, "a head has no animation"), (weaver, "its brood") })
            Assert.Contains(told, Assert.Single(EnemyCheck.Faults(boss)));
    }

    /// <summary>It comes from afar and strikes at the end of its reach, at a hero who does not move; on Hell it is as quick as it gets.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(-1, false)]
    [InlineData(1, true)]
    [InlineData(-1, true)]
    public void Every_attack_winds_up_and_hurts(int side, bool giants)
    {
        // One lair serves all bouts of this sweep, and its level is what makes the enemies quick.
        using var lair = new Lair(TypeLevelMap.Hell);
        var wrong = new List<string>();
        foreach (var id in Ids)
        {
            // A template can hold several EnemyControllers. This sweep, like the others that look
            // for single steps, takes the last one in the tree.
            var fighter = ObjectDataManager.Instance.GetEnemy(id).Object.GetAll<EnemyController>(true)[^1];
            // Bosses are tried in their plain size only.
            if (giants && fighter.isBoss) continue;
            var attacks = fighter.list_a_attack.SelectMany(static pattern => pattern.stepAttack).Where(step => StandsAlone(step, fighter));
            // An animation that several patterns share is tried once, with the reach of the first
            // step that uses it.
            foreach (var step in attacks.DistinctBy(static step => step.nameAnim))
                if (Try(lair, id, step, side, giants) is { } fault)
                    wrong.Add($"{id} {step.nameAnim}: {fault}");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>A boss lives by blows worth dodging: whoever only strikes it is asked to every few seconds, and pays for the others too.</summary>
    [Theory]
    [InlineData(Lair.Knight), InlineData(Lair.Idol), InlineData(Lair.Wyvern), InlineData(Lair.Grindmaw)]
    public void A_boss_asks_to_be_dodged_every_few_seconds(int id)
    {
        const int seconds = 90;
        using var lair = new Lair();
        var boss = lair.Ready(id, 3);
        // An enemy with a ManagerBoss1 is unseated first, and the test goes on with the controller
        // that Unseat returns.
        if (boss.Get<ManagerBoss1>() is not null) boss = lair.Unseat(boss);
        boss.stat.physicalDamage.BaseValue = 0;
        // The set holds the wind-ups already counted, since one wind-up is seen in many steps of
        // the world. The first gap is measured from the start of the fight.
        var (signs, last, longest, clock) = (new HashSet<Playing>(), lair.World.Clock.GameTime, 0.0, lair.World.Clock);
        for (var end = last + seconds; clock.GameTime < end; lair.World.Step())
        {
            lair.Hero.RecoveryFullHP();
            // Goes on only when the attack that winds up is the hard one and has not been counted
            // yet. The assignment below works out the gap from the old value of last before it
            // replaces it.
            if (boss.HardAttack is not { } blow || boss.WindingUp != blow || !signs.Add(blow)) continue;
            (last, longest) = (clock.GameTime, Math.Max(longest, clock.GameTime - last));
        }
        // An average of 2 to 7 seconds, which in 90 seconds means 13 to 45 hard blows.
        Assert.InRange(seconds / (double)signs.Count, 2, 7);
        // The average alone would let a long lull be hidden by a quick series, so the longest gap
        // has a limit of its own.
        Assert.InRange(longest, 2, 16);
    }

    /// <summary>Whoever dashes through it must not end up between it and the gate.</summary>
    [Theory]
    [InlineData(Lair.Warden), InlineData(Lair.Crab)]
    public void No_hits_drive_a_giant_against_a_gate(int id)
    {
        using var lair = new Lair();
        var (enemy, gate) = (lair.Ready(id, 4, idle: true), ManagerStateCamera.Instance.posRightGate);
        // It must keep its feet, so that the throw of each hit is what moves it.
        enemy.isCanFall = false;
        for (var hit = 0; hit < 40; hit++)
        {
            // Set again before each hit, and the health is filled up after it, so that forty hits
            // push with the same strength and do not kill.
            enemy.dump_ThrowOut = new Vector2(2, 0);
            enemy.TakeDamageCharacter(new DamageAttack { damage = 1, canHurt = true });
            enemy.RecoveryFullHP();
            lair.World.Run(.2);
        }
        // Room for the hero has to remain: at least 2 units between the giant and the gate. The
        // upper limit of 3 shows that the hits did drive it there.
        Assert.InRange(gate - enemy.positionX, 2, 3);
    }

    /// <summary>A quarter of a second after a hard blow has begun, a dash through it or a step back is early enough.</summary>
    [Theory]
    [InlineData(Key.L)]
    [InlineData(Key.A)]
    public void A_hard_blow_can_be_dodged(Key answer)
    {
        using var lair = new Lair();
        var wrong = new List<string>();
        foreach (var id in Ids)
        {
            var fighter = ObjectDataManager.Instance.GetEnemy(id).Object.GetAll<EnemyController>(true)[^1];
            // Only hard steps whose animation has a "strike" event are tried; shots, dives and
            // lobs have tests of their own.
            foreach (var step in fighter.list_a_attack.SelectMany(static pattern => pattern.stepAttack).Where(step => step.IsHard && IsBlow(step, fighter)))
            {
                var lost = LostTo(lair, id, step, answer);
                // Anything but zero is a fault, also the −1 by which LostTo says that the attack
                // did not begin.
                if (lost != 0) wrong.Add($"{id} {step.nameAnim} takes {lost}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>It goes where the hero stood when its sign rose; who runs in below it is as safe as who runs away.</summary>
    [Theory]
    [InlineData(Key.None, .25, true)]
    [InlineData(Key.L, .25, false)]
    [InlineData(Key.A, .25, false)]
    [InlineData(Key.D, .7, false)]
    public void A_hard_dive_can_be_dodged(Key answer, double after, bool hurts)
    {
        using var lair = new Lair();
        var moth = lair.Ready(Lair.Moth, 3, idle: true);
        moth.stat.physicalDamage.BaseValue = 1;
        // The whole pattern that contains the rush is drilled, not the rush alone, so the steps
        // around it are played as well.
        Lair.Drill(moth, moth.list_a_attack.First(static pattern => pattern.stepAttack.Any(static step => step.IsRush)).stepAttack);
        lair.Until(() => moth.isAttack);
        // Dodging away starts after .25 seconds. Running in below starts only at .7, when the
        // dive's aim has long been fixed.
        lair.World.Run(after);
        Input.Current.Press(answer);
        lair.World.Run(.6);
        Input.Current.Release(answer);
        // Time for the dive to end, so that a late hit is counted too.
        lair.World.Run(1.5);
        Assert.Equal(hurts, lair.Lost > 0);
    }

    /// <summary>Whatever the attack is: a blow, a shot, a leap, a drop from the ceiling or a fire that it lights under the hero.</summary>
    [Fact]
    public void A_sign_stands_over_every_hard_attack_until_it_comes()
    {
        using var lair = new Lair();
        var wrong = new List<string>();
        foreach (var id in Ids)
        {
            var fighter = ObjectDataManager.Instance.GetEnemy(id).Object.GetAll<EnemyController>(true)[^1];
            // Whole patterns are played here, because the sign may belong to a step that makes
            // sense only after the ones before it. The index is kept for the message.
            foreach (var (place, pattern) in fighter.list_a_attack.Index())
                if (pattern.stepAttack.Any(static step => step.IsHard) && SignOf(lair, id, pattern) is { } fault)
                    wrong.Add($"{id}, pattern {place}: {fault}");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>Whoever steps in behind the first blow of several meets no second one as hard, since no sign stands for it.</summary>
    [Fact]
    public void Of_several_blows_only_the_one_with_the_sign_is_hard()
    {
        using var lair = new Lair();
        var (wrong, several) = (new List<string>(), 0);
        foreach (var id in Ids)
        {
            var fighter = ObjectDataManager.Instance.GetEnemy(id).Object.GetAll<EnemyController>(true)[^1];
            var hard = fighter.list_a_attack.SelectMany(static pattern => pattern.stepAttack).Where(step => step.IsHard && StandsAlone(step, fighter));
            foreach (var step in hard)
            {
                var losses = LossesTo(lair, id, step);
                // Counts the attacks that landed more than once, for the last check of this test.
                if (losses.Count > 1) several++;
                // A hard blow costs HardBlow times a plain one, so the first loss divided by it is
                // what a plain blow may take. A later loss above that was a hard blow without a
                // sign.
                if (losses.Skip(1).Any(loss => loss > losses[0] / EnemyController.HardBlow))
                    wrong.Add($"{id} {step.nameAnim} takes {string.Join(", ", losses)}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
        // If hardly any attack struck more than once, the check above would have had nothing to
        // compare and would pass for no reason.
        Assert.True(several >= 3);
    }

    /// <summary>In the middle of the step's reach.</summary>
    static EnemyController Near(Lair lair, int id, StepAttack step)
    {
        lair.Place(0);
        // The lower end of the reach counts as at least .8 and the upper as at most 3, and the
        // result is no less than 1.1. A reach of −1 to 2 gives 1.4, one of 2 to 7 gives 2.5, and
        // one of 0 to 1 would give .9 and becomes 1.1. The Knight is the only one not made idle.
        var enemy = lair.Ready(id, Math.Max(1.1f, (Math.Max(step.rangeAttack.X, .8f) + Math.Min(step.rangeAttack.Y, 3)) / 2), idle: id != Lair.Knight);
        if (enemy.Get<ManagerBoss1>() is not null) enemy = lair.Unseat(enemy);
        // Only a MiniMushroom has this collider; for the others the line does nothing. It is
        // turned off so that the drilled step alone decides what happens.
        enemy.Get<MiniMushroom>()?.colliderCheckPlayer.Active = false;
        return enemy;
    }

    /// <summary>What each hit of an attack costs a hero who stands still, right before it. A boss may strike again at once, with a sign of its own.</summary>
    static List<float> LossesTo(Lair lair, int id, StepAttack step)
    {
        // Heavy damage makes the losses large enough to compare, and no critical hits means that
        // they differ only by the blows themselves.
        var enemy = Near(lair, id, step);
        (enemy.stat.physicalDamage.BaseValue, enemy.stat.criticalRate.BaseValue) = (1000, 0);
        // The hero must live through all of it. The refill has to come after the new base value,
        // or he would keep his old health.
        lair.Hero.stat.health.BaseValue = 1e6f;
        lair.Hero.RecoveryFullHP();
        // The rest outlasts the 3 seconds that are watched, so the same step does not come round
        // again within them.
        Lair.Drill(enemy, step, Lair.Rest(9));
        lair.Until(() => enemy.isAttack, 10);
        // The attack now winding up is remembered, so that the loop can tell it from a following
        // one.
        var (losses, before, attack) = (new List<float>(), 0f, enemy.WindingUp);
        for (var end = lair.World.Clock.GameTime + 3; lair.World.Clock.GameTime < end; lair.World.Step())
        {
            // Once something has landed, a different wind-up means a new attack, whose blows do
            // not belong to this list.
            if (losses.Count > 0 && enemy.WindingUp is { } next && next != attack) break;
            // Lost is the sum so far, so a hit shows as a rise over the last value. Two hits
            // within one step of the world would count as one.
            if (lair.Lost <= before) continue;
            losses.Add(lair.Lost - before);
            before = lair.Lost;
        }
        lair.Clear();
        // The world runs on without the enemy before the next bout begins in the same lair.
        lair.World.Run(6);
        return losses;
    }

    /// <summary>Two that came out of one gate together. Only while they strike may they stand at one place.</summary>
    [Fact]
    public void Whoever_fights_side_by_side_can_be_told_apart()
    {
        using var lair = new Lair();
        // 800 samples in all, of which at most 160 may find the two closer than .3.
        const int rounds = 8, moments = 100;
        var taken = 0;
        for (var round = 0; round < rounds; round++)
        {
            List<EnemyController> pikes = [lair.Ready(Lair.Pike), lair.Ready(Lair.Pike)];
            // Both are put on the very same spot, the worst start there is. Their damage is 1, so
            // the hero lasts through the round.
            pikes.ForEach(pike => (pike.stat.physicalDamage.BaseValue, pike.Position) = (1, pike.Position with { X = 4 }));
            // They get two seconds to part before anything is counted.
            lair.World.Run(2);
            for (var moment = 0; moment < moments; moment++)
            {
                lair.World.Run(.1);
                if (Math.Abs(pikes[0].positionX - pikes[1].positionX) < .3f) taken++;
            }
            lair.Clear();
            lair.Hero.RecoveryFullHP();
        }
        Assert.InRange(taken / (double)(rounds * moments), 0, .2);
    }

    /// <summary>A blow would pass through, and that has to be seen.</summary>
    [Fact]
    public void Whoever_comes_out_of_a_gate_is_half_there_until_he_can_be_struck()
    {
        using var lair = new Lair();
        // Spawned directly, since the entrance itself is what is watched.
        var thornling = lair.Sparring.Spawn(Lair.Thornling);
        lair.World.Run(.1);
        while (!thornling.CanHurt)
        {
            // Checked at each step up to the one in which he can be struck, so he may not look
            // solid a moment too early.
            Assert.True(thornling.skeletonAnimation.Colour.A < .8f);
            lair.World.Step();
        }
        // The fade may take a little longer than the entrance; after .2 seconds neither
        // transparency nor tint may be left.
        lair.World.Run(.2);
        Assert.Equal((1, Fill.None), (thornling.skeletonAnimation.Colour.A, thornling.skeletonAnimation.Fill));
    }

    /// <summary>Its limbs are struck one by one, and its numbers appear there.</summary>
    [Theory]
    [InlineData(Lair.Idol), InlineData(Lair.Wyvern), InlineData(Lair.Weaver)]
    public void The_sign_stays_overhead_wherever_a_boss_was_struck(int id)
    {
        using var lair = new Lair();
        var boss = lair.Ready(id, 3, idle: true);
        var before = boss.Overhead;
        // Moves the place where lost health is shown to the last limb, as a hit on that limb
        // would. Overhead must not follow it down.
        boss.posShowLostHp = boss.Object.GetAll<ColliderChildEnemy>(true)[^1].Object;
        Assert.Equal(before.Y, boss.Overhead.Y, .3f);
        // Staying in place is not enough: the point must also lie no lower than the top of the
        // body's box.
        Assert.True(boss.Overhead.Y >= boss.Get<BoxCollider>()!.Bounds.High.Y);
    }

    /// <summary>A bomb and a fire come down where the hero stood when their sign rose, and the ground shows it.</summary>
    [Theory]
    [InlineData(Lair.Kite, Key.None, true), InlineData(Lair.Kite, Key.A, false)]
    [InlineData(Lair.Priest, Key.None, true), InlineData(Lair.Priest, Key.A, false)]
    public void A_hard_lob_comes_down_on_its_mark(int id, Key answer, bool hurts)
    {
        using var lair = new Lair();
        var enemy = lair.Ready(id, 4.5f, idle: true);
        enemy.stat.physicalDamage.BaseValue = 1;
        // The first hard step of all patterns is the lob; the long rest keeps a second one from
        // falling during the test.
        Lair.Drill(enemy, enemy.list_a_attack.SelectMany(static pattern => pattern.stepAttack).First(static step => step.IsHard), Lair.Rest(9));
        lair.Until(() => enemy.isAttack);
        lair.World.Run(.25);
        // The hero has not moved yet, so the mark must lie at the origin, where he stands.
        Assert.Contains(lair.Running<OneShot>(), static shown => shown.Object.ActiveInTree && shown.Position is { X: 0, Y: 0 });
        Input.Current.Press(answer);
        // He walks for half a second, out of the mark, and the 2 seconds that follow give the lob
        // time to land.
        lair.World.Run(.5);
        Input.Current.Release(answer);
        lair.World.Run(2);
        Assert.Equal(hurts, lair.Lost > 0);
    }

    /// <summary>
    /// Plays a pattern and returns null if a sign rose, stood above the body and stayed for at
    /// least LeastOfHard before harm came. Otherwise it returns the reason as text.
    /// </summary>
    static string? SignOf(Lair lair, int id, RangeAttackEnemy pattern)
    {
        var clock = lair.World.Clock;
        lair.Place(-1);
        var enemy = lair.Ready(id, 3, idle: id != Lair.Knight);
        if (enemy.Get<ManagerBoss1>() is not null) enemy = lair.Unseat(enemy);
        enemy.Get<MiniMushroom>()?.colliderCheckPlayer.Active = false;
        enemy.stat.physicalDamage.BaseValue = 1;
        // The pattern is drilled with a rest of 20 seconds behind it, longer than the 12 that are
        // watched, so it is played once.
        Lair.Drill(enemy, [.. pattern.stepAttack, Lair.Rest(20)]);
        // A raised of 0 means that no sign has been seen. If that stays so, the text set here is
        // the answer.
        var (end, raised, fault) = (clock.GameTime + 12, 0.0, "there was none");
        for (; clock.GameTime < end; lair.World.Step())
        {
            var sign = lair.Running<PerilSign>().Find(static sign => sign.Object.ActiveInTree);
            if (sign is null && raised == 0)
            {
                // Losses from lighter steps before the sign are wiped out, so that a loss seen
                // later belongs to the attack under the sign.
                lair.Hero.RecoveryFullHP();
                continue;
            }
            if (raised == 0) raised = clock.GameTime;
            // True during the first .8 seconds of the sign. If it rose at 3.0 and the hero is hurt
            // at 3.5, that is a fault after 0.50 s; hurt at 4.0, the result is null and the
            // pattern passes.
            var windsUp = clock.GameTime - raised < LeastOfHard;
            fault = sign is null || lair.Lost > 0 ? windsUp ? $"it was gone, or it hurt, after {clock.GameTime - raised:0.00} s" : null
                : windsUp && sign.Position.Y < enemy.Get<BoxCollider>()!.Bounds.High.Y ? "the sign lay over the body" : "it stayed";
            // "It stayed" only means to look on. If it is still the answer after 12 seconds, the
            // sign neither vanished nor hurt anyone, and that is returned as a fault.
            if (fault != "it stayed") break;
        }
        lair.Clear();
        lair.World.Run(6);
        return fault;
    }

    /// <summary>A blow, an arrow, a fire on the ground.</summary>
    [Theory]
    [InlineData(Lair.Thornling, "attack-2", 1f), InlineData(Lair.Archer, "attack-1", 3f), InlineData(Lair.Mage, "attack-1", 3f)]
    public void An_attack_of_more_power_costs_as_much_more(int id, string animation, float distance)
    {
        using var lair = new Lair();
        // Loss does not rise in step with power: four times the power has to cost between 1.8 and
        // 2.6 times as much.
        Assert.Equal(2.2, Cost(4) / Cost(1), .4f);

        // Plays one attack of the given power and returns the first loss. Damage is high and
        // critical hits are off, so that the two costs can be divided by each other.
        float Cost(float power)
        {
            var enemy = lair.Ready(id, distance, idle: true);
            (enemy.stat.physicalDamage.BaseValue, enemy.stat.criticalRate.BaseValue) = (1000, 0);
            // The reach of −1 to 7 is wide enough for each of the distances in the data above.
            lair.Perform(enemy, distance, new StepAttack { nameAnim = animation, rangeAttack = new Vector2(-1, 7), power = power });
            lair.Until(() => lair.Lost > 0);
            // Kept before the lair is cleared for the second call.
            var lost = lair.Lost;
            lair.Clear();
            lair.World.Run(2);
            return lost;
        }
    }

    [Theory]
    [InlineData(Lair.Thornling), InlineData(Lair.Toad), InlineData(Lair.Yeti), InlineData(Lair.Captain)]
    public void Whoever_is_stunned_strikes_no_blow(int id)
    {
        using var lair = new Lair();
        var enemy = lair.Ready(id, 1.3f, idle: true);
        enemy.stat.physicalDamage.BaseValue = 1;
        Lair.Drill(enemy, enemy.list_a_attack.SelectMany(static pattern => pattern.stepAttack).First(static step => step.IsHard), Lair.Rest(9));
        lair.Until(() => enemy.isAttack, 20);
        // Far enough in for the attack to be under way, and before the .8 seconds that a hard blow
        // has to wait.
        lair.World.Run(.4);
        enemy.Stun(2);
        // Ends half a second before the stun of 2 seconds does, so the enemy is still stunned when
        // the checks are made.
        lair.World.Run(1.5);
        Assert.True(enemy.isStun);
        Assert.Equal(0, lair.Lost);
        // A sign left standing would announce a blow that does not come.
        Assert.DoesNotContain(lair.Running<PerilSign>(), static sign => sign.Object.ActiveInTree);
    }

    /// <summary>
    /// Asks for a "strike" event, so shots are left out. StandsAlone comes first, as it lets only
    /// steps of type Attack through to the search for their animation.
    /// </summary>
    static bool IsBlow(StepAttack step, EnemyController fighter) =>
        StandsAlone(step, fighter) && fighter.GetInChildren<Skeleton>(true)!.Figure!.Find(step.nameAnim)!.Events.Any(static mark => mark.Name == "strike");

    /// <summary>
    /// Returns what the hero loses if he answers a hard blow with one key, or −1 if the attack has
    /// not begun within 10 seconds. He presses .25 seconds after the start and holds the key for
    /// .6.
    /// </summary>
    static float LostTo(Lair lair, int id, StepAttack step, Key answer)
    {
        const float seen = .25f, away = .6f;
        var enemy = Near(lair, id, step);
        enemy.stat.physicalDamage.BaseValue = 1;
        lair.Hero.RecoveryFullHP();
        Lair.Drill(enemy, step, Lair.Rest(9));
        var began = lair.World.Clock.GameTime;
        while (!enemy.isAttack && lair.World.Clock.GameTime < began + 10) lair.World.Step();
        if (!enemy.isAttack) return -1;
        lair.World.Run(seen);
        Input.Current.Press(answer);
        lair.World.Run(away);
        Input.Current.Release(answer);
        // The blow may land after the key is released, so the loss is read only now.
        lair.World.Run(1.5);
        var lost = lair.Lost;
        lair.Clear();
        lair.World.Run(6);
        return lost;
    }

    /// <summary>It strikes or shoots, and is not one that follows another step at whatever distance that has left.</summary>
    static bool StandsAlone(StepAttack step, EnemyController fighter) =>
        step is { typeStep: TypeStep.Attack, rangeAttack: not { X: <= 0, Y: >= 7 } }
        && fighter.GetInChildren<Skeleton>(true)!.Figure!.Find(step.nameAnim)!.Events.Any(static mark => mark.Name is "strike" or "shoot");

    /// <summary>
    /// Lets the enemy come from outside its reach and strike a hero who stands still. Returns null
    /// if it hurts, and not too early; otherwise a reason.
    /// </summary>
    static string? Try(Lair lair, int id, StepAttack step, int side, bool giant)
    {
        lair.Place(-2 * side);
        // Starts half a unit beyond the reach but no farther than 7: a reach of 3 gives 3.5, one
        // of 7 gives 7. The sign of side chooses the direction.
        var enemy = lair.Ready(id, side * Math.Min(step.rangeAttack.Y + .5f, 7), giant, idle: id != Lair.Knight);
        if (enemy.Get<ManagerBoss1>() is not null) enemy = lair.Unseat(enemy);
        enemy.Get<MiniMushroom>()?.colliderCheckPlayer.Active = false;
        enemy.stat.physicalDamage.BaseValue = 1;
        lair.Hero.RecoveryFullHP();
        Lair.Drill(enemy, step, Lair.Rest(9));
        lair.Until(() => enemy.isAttack, 20);
        // The clock starts with the attack and not with the walk, so the time measured is the
        // wind-up alone.
        var began = lair.World.Clock.GameTime;
        lair.Until(() => lair.Lost > 0 || lair.World.Clock.GameTime > began + 4);
        // Read before the lair is cleared, because the verdict below needs the state at the moment
        // of the hit.
        var (seconds, hurt) = (lair.World.Clock.GameTime - began, lair.Lost > 0);
        lair.Clear();
        lair.World.Run(6);
        return !hurt ? "it missed" : seconds < (step.IsHard ? LeastOfHard : EnemyController.ShortestWindUp) ? $"it hurt after {seconds:0.00} s" : null;
    }

    /// <summary>A pattern that begins at −1 is meant for who stands within the enemy, too.</summary>
    [Theory, InlineData(1), InlineData(-1)]
    public void A_close_attack_hurts_who_stands_within_the_enemy(int side)
    {
        using var lair = new Lair();
        var wrong = new List<string>();
        foreach (var id in Ids)
        {
            var fighter = ObjectDataManager.Instance.GetEnemy(id).Object.GetAll<EnemyController>(true)[^1];
            if (fighter.isBoss) continue;
            // Only blows whose reach begins below zero claim to hit someone inside the enemy.
            var blows = fighter.list_a_attack.SelectMany(static pattern => pattern.stepAttack).Where(step => step.rangeAttack.X < 0 && IsBlow(step, fighter));
            foreach (var step in blows.DistinctBy(static step => step.nameAnim))
                foreach (var way in (float[])[.1f, .3f, .6f])
                {
                    lair.Place(-2 * side);
                    var enemy = lair.Ready(id, 2 * side, idle: true);
                    enemy.stat.physicalDamage.BaseValue = 1;
                    // The hero is moved in only after the enemy stands, because his place is
                    // worked out from its real position. With the enemy at 2 and a way of .3 he
                    // stands at 1.7; on the other side, −2 gives −1.7.
                    lair.Place(enemy.positionX - way * side);
                    lair.Hero.RecoveryFullHP();
                    Lair.Drill(enemy, step, Lair.Rest(9));
                    var began = lair.World.Clock.GameTime;
                    lair.Until(() => lair.Lost > 0 || lair.World.Clock.GameTime > began + 5);
                    if (lair.Lost <= 0) wrong.Add($"{id} {enemy.Object.Name} {step.nameAnim} misses at {way}");
                    lair.Clear();
                    lair.World.Run(6);
                }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>Else beginners would win there and be strong for weeks. He pays no more for it.</summary>
    [Fact]
    public void In_the_first_stages_of_Hell_an_enemy_fights_like_one_of_a_later_stage()
    {
        using var lair = new Lair(TypeLevelMap.Hell);
        var least = ManagerModeBase.Instance.GetGameDifficult().leastLevel;
        // Three levels: the very first, the least one that Hell's enemies fight at, and the one
        // above it.
        var (first, later, beyond) = (Worth(0), Worth(least), Worth(least + 1));
        Assert.Equal((later.Health, later.Damage), (first.Health, first.Damage));
        // Health grows again right above the least level, so the two equal values come from a
        // floor and not from numbers that stand still. Experience has no such floor.
        Assert.True(first.Health < beyond.Health && first.Exp < later.Exp);

        (float Health, float Damage, float Exp) Worth(int level)
        {
            var enemy = lair.Ready(Lair.Thornling, idle: true, level: level);
            return (enemy.stat.health.GetFinal(), enemy.stat.physicalDamage.GetFinal(), enemy.Level.ExpCurrent);
        }
    }

    /// <summary>Charges, dives, rains and spells too: a hero who does not move is hurt, confused or cursed, or else the enemy is the stronger for it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Every_pattern_gives_time_and_does_something(int side)
    {
        using var lair = new Lair(TypeLevelMap.Hell);
        var wrong = new List<string>();
        // Enemies whose home is map 0 are left out of this sweep.
        foreach (var id in Ids.Where(static id => ObjectDataManager.Instance.HomeOf(id) > 0))
        {
            var template = ObjectDataManager.Instance.GetEnemy(id);
            // The places run on from the first list into the second: after three patterns in
            // list_a_attack, number 3 is the first of list_a_attack2.
            foreach (var (place, pattern) in template.list_a_attack.Concat(template.list_a_attack2).Index())
                if (Try(lair, id, pattern, side) is { } fault)
                    wrong.Add($"{id}, pattern {place}: {fault}");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>
    /// Plays a whole pattern at a hero who stands still. Returns null if it had some effect and
    /// left time before it, or if it strengthened the enemy; otherwise a reason.
    /// </summary>
    static string? Try(Lair lair, int id, RangeAttackEnemy pattern, int side)
    {
        var (hero, clock) = (lair.Hero, lair.World.Clock);
        lair.Place(-side);
        // Stands 1.3 inside the far end of the first step's band, but at most 1.4 away: an end of
        // 2 gives .7, one of 7 gives 1.4. Without a band it is 1.4 as well.
        var enemy = lair.Ready(id, side * Math.Min(pattern.stepAttack[0].HasBand ? pattern.stepAttack[0].rangeAttack.Y - 1.3f : 2, 1.4f), idle: true);
        enemy.stat.physicalDamage.BaseValue = 1;
        hero.RecoveryFullHP();
        Lair.Drill(enemy, [.. pattern.stepAttack, Lair.Rest(20)]);
        var began = clock.GameTime;
        lair.Until(() => IsFelt() || clock.GameTime > began + 12, 20);
        // Taken before the lair is cleared. An enemy that strengthens itself may do so at once,
        // since there is nothing for the hero to dodge.
        var (seconds, felt, helps) = (clock.GameTime - began, IsFelt(), enemy.bonusAttack + enemy.bonusSpeedAtk > 0);
        lair.Clear();
        lair.World.Run(8);
        return !felt ? "nothing came of it" : seconds < EnemyController.ShortestWindUp && !helps ? $"it was felt after {seconds:0.00} s" : null;

        // Effects other than lost health count too: a stun, a freeze, redureAttack below 1, a
        // bonus for the enemy, or a BossAI5 that is immortal for a while. For enemies without a
        // BossAI5 that last comparison is false.
        bool IsFelt() => lair.Lost > 0 || hero.buffController.buffStuning!.isEffecting || hero.redureAttack < 1 || hero.isFreeze
            || enemy.bonusAttack + enemy.bonusSpeedAtk > 0 || enemy.Get<BossAI5>()?.timeImmortal > 0;
    }

    /// <summary>Armour is taken off each blow, so a lesser one may do nothing at all to whoever has come so far.</summary>
    [Theory]
    [InlineData(0, "Amberwood"), InlineData(1, "SunkenCourt"), InlineData(2, "FrostgatePass")]
    [InlineData(3, "Windspire"), InlineData(4, "Emberworks"), InlineData(5, "Silkhollow")]
    public void No_blow_is_lost_on_the_armour_of_its_map(int map, string things)
    {
        // The number of the last stage of this map, counted over all maps. The hero gets it as his
        // level, and the enemies below are spawned with one less.
        var stage = (map + 1) * UtilityGame.MAX_STAGE_IN_MAP;
        using var ring = new Sparring(new SamplePlayer(Level: stage), map);
        var (health, wrong) = (ring.Hero.stat.health.GetFinal(), new List<string>());
        foreach (var id in Ids.Where(id => ObjectDataManager.Instance.HomeOf(id) == map))
        {
            var enemy = ring.Spawn(id, stage - 1);
            // Each damage box is tried by itself, without waiting for the attack that would open
            // it. The name tells which animations it belongs to.
            foreach (var box in enemy.Object.GetAll<DamageController>(true)) Try(box, enemy, $"{id} {string.Join('/', box.Get<BlowTiming>()?.during ?? [])}");
            // Of its map the boss is the one that strikes the softest.
            if (!enemy.isBoss) continue;
            // Things such as shots are templates of their own and have no owner yet, so the boss
            // of the map lends them his strength.
            foreach (var name in Templates.Current.All.Where(name => name.StartsWith($"Enemy/Things/{things}/")))
                foreach (var box in Templates.Current.Find(name)!.CopyAsleep().GetAll<DamageController>(true))
                    Try(box, enemy, name);
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        // Gives the hero one hit from this box and notes it if it takes less than half a percent
        // of his health. With 2000 health, a loss of 9 is noted.
        void Try(DamageController box, EnemyController owner, string name)
        {
            (box.typePlayer, box.characterController) = (TypeCharacter.Enemy, owner);
            // The damage is worked out with the owner in place. Afterwards the attacker and the
            // critical hit are removed, so that only the plain number meets the armour.
            var hit = new NormalDamage(box).GetDamage();
            (hit.characterController, hit.isCrit) = (null!, false);
            // Filled up before each hit, so the share below is that of this hit alone.
            ring.Hero.RecoveryFullHP();
            ring.Hero.TakeDamageCharacter(hit);
            var share = 1 - ring.Hero.stat.health.Hp / health;
            if (share < .005f) wrong.Add($"{name} takes {share:P2} of his health");
        }
    }

    [Fact]
    public void However_it_is_hit_felled_and_stunned_every_enemy_fights_on()
    {
        using var lair = new Lair();
        foreach (var id in Ids.Where(static id => id != Boss4Controller.Id && ObjectDataManager.Instance.GetEnemy(id).Get<MiniMushroom>() is null))
        {
            var enemy = lair.Ready(id);
            if (enemy.Get<ManagerBoss1>() is not null) enemy = lair.Unseat(enemy);
            (enemy.stat.health.BaseValue, enemy.stat.physicalDamage.BaseValue) = (1e6f, 1);
            // Has to follow the new base value, so that the enemy really has the million health
            // that keeps it alive through all rounds.
            enemy.RecoveryFullHP();
            for (var round = 0; round < 12; round++)
            {
                lair.Place(RandNumber.Random(-7f, 7f));
                for (var blow = 0; blow < 6; blow++)
                {
                    // Stuns, falls and plain hits are mixed at random, with random pauses, to
                    // interrupt the enemy in as many states as possible.
                    if (RandNumber.Random(0, 5) == 0) enemy.Stun(.5f);
                    else Lair.Hit(enemy, fells: RandNumber.Random(0, 4) == 0);
                    lair.World.Run(RandNumber.Random(0, .6f));
                }
                var attacks = 0;
                enemy.beginAttack += Count;
                // The count begins after the blows, so both attacks were started by an enemy that
                // had recovered. One that got stuck would run out the 120 seconds.
                lair.Until(() => attacks >= 2, 120); // Dives are not counted, and a Whelp can draw many in a row.
                // Each round has its own counter and handler; without this the old ones would pile
                // up on the same enemy.
                enemy.beginAttack -= Count;
                lair.Hero.RecoveryFullHP();

                void Count() => attacks++;
            }
            Lair.Kill(enemy);
            // After all that it must still be able to die and leave the scene.
            lair.Until(() => !enemy.Object.Active);
        }
    }

    /// <summary>As the hero's thorns do, in the very moment of the hit. This attack has two blows, and neither may skip him, however quick it is.</summary>
    [Theory]
    [InlineData(1), InlineData(1.05f), InlineData(1.2f), InlineData(1.6f)]
    public void A_blow_that_a_flinch_jerks_about_hurts_once(float quickness)
    {
        using var lair = new Lair();
        var (captain, hits) = (lair.Ready(Lair.Captain, 2.2f, idle: true), 0);
        (captain.isCanFall, captain.stat.physicalDamage.BaseValue, captain.useVelocityPushBack) = (false, 1, false);
        captain.stat.attackSpeed.BaseValue = quickness;
        // Strikes back from within the blow, while the box that hurt the hero is still being
        // handled. The flinch moves that box at once, which could make it hit again or miss its
        // second blow.
        captain.rootCollider.GetInChildren<DamageController>(true)!.onGiveDamage = () =>
        {
            hits++;
            Lair.Hit(captain);
        };
        Lair.Drill(captain, Lair.Attack("attack-1", 0, 3), Lair.Rest(9));
        lair.World.Run(2);
        // Two blows, one hit each. Three would mean that one hurt twice, and one that a blow was
        // skipped.
        Assert.Equal(2, hits);
    }

    [Fact]
    public void Whoever_is_felled_while_it_vanishes_stays_where_it_lies()
    {
        using var lair = new Lair();
        var imprecator = lair.Ready(Lair.Imprecator);
        // The fall has to come in the middle of the vanishing, so the test waits for that
        // animation and not just for any attack.
        lair.Until(() => imprecator.isAttack && imprecator.skeletonAnimation.IsPlaying("vanish", EnemyTrack.Attack), 60);
        Lair.Hit(imprecator, fells: true);
        Assert.True(imprecator.isFall && imprecator.positionX > 2);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_toad_takes_its_body_along_in_a_leap_and_has_its_weight_again_afterwards(bool felled)
    {
        using var lair = new Lair();
        var toad = lair.Ready(Lair.Toad, 6, idle: true);
        // The weight is noted before the leap, to be compared once it is over.
        var (box, weight) = (toad.Get<BoxCollider>()!, toad.rigitBody.GravityScale);
        Lair.Drill(toad, Lair.Attack("leap", -1, 7), Lair.Rest(9));
        // Waits until the lower edge of the box is more than 1.8 above the enemy's own position.
        // The position itself stays on the ground, as the next line checks: only the body rises.
        lair.Until(() => box.Offset.Y - box.Size.Y / 2 > 1.8f, 1);
        Assert.Equal(0, toad.positionY, .05f);
        // One case is struck down in mid-air, where the leap cannot finish by itself.
        if (felled) Lair.Hit(toad, fells: true);
        lair.World.Run(1);
        // An offset of half its height puts the lower edge of the box back on the ground.
        Assert.Equal((box.Size.Y / 2, weight), (box.Offset.Y, toad.rigitBody.GravityScale));
        Assert.Equal(0, toad.positionY, .05f);
    }

    [Fact]
    public void The_splash_that_an_entrance_begins_with_is_seen()
    {
        using var lair = new Lair();
        lair.Sparring.Spawn(Lair.Snake, x: 4);
        lair.World.Run(.3);
        // The effect has to appear where the snake comes out, at 4, and within the .3 seconds that
        // have run.
        Assert.Contains(lair.Running<OneShot>(), static effect => effect.Position is { X: 4, Z: > -1 });
    }

    [Fact]
    public void Every_hit_of_a_sword_is_seen_and_pushes_away()
    {
        using var lair = new Lair();
        // Covers the ids below the Knight's; he and those after him are not part of this test.
        foreach (var id in Enumerable.Range(0, Lair.Knight))
        {
            lair.Place(0);
            var enemy = lair.Changed(id, static enemy => enemy.isCanFall = false, 1.4f, idle: true);
            // With so much health left, a single stroke cannot kill, so what is seen is a flinch
            // and not a death.
            enemy.stat.health.BaseValue = 1e6f;
            enemy.RecoveryFullHP();
            lair.Sparring.Play("down J");
            // The key is held until the first loss and then released, so the state is looked at
            // right after one hit.
            lair.Until(() => enemy.stat.health.Hp < 1e6f);
            lair.Sparring.Play("up J");
            Assert.True(enemy.skeletonAnimation.Fill.Share > 0 && enemy.animGetHurt!.Object.Active, $"{id} does not flash");
            Assert.True(enemy.skeletonAnimation.IsPlaying("hurt", EnemyTrack.Hurt), $"{id} does not flinch");
            // Flyers must hang still when hit; those on the ground must be moving away from the
            // hero, who strikes from the left.
            Assert.True(enemy.isFly ? enemy.rigitBody.Velocity == Vector2.Zero : enemy.rigitBody.Velocity.X > .3f, $"{id}: {enemy.rigitBody.Velocity}");
            enemy.Object.Active = false;
            lair.World.Run(1.5);
        }
    }

    [Fact]
    public void Every_stage_of_Amberwood_is_won_by_a_player_who_only_runs_and_strikes()
    {
        // One game and one hero of level 30 are kept for all stages of the map.
        using var game = new SampleGame(new SamplePlayer(Level: 30));
        for (var stage = 1; stage <= UtilityGame.MAX_STAGE_IN_MAP; stage++)
        {
            // The seed is the number of the stage, so each fight has a fixed and different run of
            // chance.
            game.Play($"seed {stage}; show Battle/1-{stage}; patience 240; run 1; fight");
            Assert.True(ManagerModeBase.Instance.isWinGame, $"Stage {stage} was lost.");
            // Victory alone is not enough: no enemy may still be counted when the stage is won.
            Assert.Equal(0, ManagerMapBase.numEnemy);
        }
        Assert.Empty(game.Faults);
    }
}
