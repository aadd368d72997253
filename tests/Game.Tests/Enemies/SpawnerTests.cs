/*
 * Checks how a battle brings things onto the field: where enemies appear, how a section times its
 * waves and traps, what hatches out of an enemy, how a gift falls and which rift opens. Each test
 * builds its own game, then reaches the spawner, the mode or the map's sections through static
 * instances or the Lair, so the game must be built first. Time passes as a test calls Play, Run,
 * Step or Until, and the seconds asserted are game time.
 */
using static Tavro.Tests.Lair;

namespace Tavro.Tests;

public sealed class SpawnerTests
{
    /// <summary>
    /// The rows depend on their order, because the side carries over from one to the next. With
    /// spawnLeft false the first LEFT_RIGHT goes right and the next one left. The GATE rows before
    /// and after BOTTOM are both right, while those before and after TOP are right, then left.
    /// Moving or adding a row can therefore change the sides expected below it.
    /// </summary>
    [Fact]
    public void Each_kind_appears_in_its_place_and_the_sides_take_turns()
    {
        using var lair = new Lair();
        var spawner = ManagerSpawnEnemyBase.controls;
        var (side, gate) = (spawner.posSpawnEnemyRight.Position.X, spawner.posGateRight.Position.X);
        var enemy = lair.Ready(Bat, idle: true);
        lair.Place(1);
        (spawner.spawnLeft, spawner.rangePadding, spawner.listSpawnGround) = (false, side - 1, [spawner.posGateLeft]);
        (TypeSpawnEnemy Kind, float X, float Spread)[] turns =
        [
            (TypeSpawnEnemy.LEFT_RIGHT, side, 0), (TypeSpawnEnemy.POSPLAYER, 1, 0), (TypeSpawnEnemy.LEFT_RIGHT, -side, 0), (TypeSpawnEnemy.GROUND, -gate, 0),
            (TypeSpawnEnemy.GATE, gate, 0), (TypeSpawnEnemy.BOTTOM, 0, 1), (TypeSpawnEnemy.GATE, gate, 0), (TypeSpawnEnemy.TOP, 0, 1),
            (TypeSpawnEnemy.GATE, -gate, 0),
        ];
        foreach (var (kind, x, spread) in turns)
        {
            enemy.typeSpawn = kind;
            spawner.SetPosition(enemy);
            // TOP and BOTTOM may land anywhere within 1 of the middle. The other kinds have a
            // spread of 0, so just the rounding allowance of .001 is left to them.
            Assert.Equal(x, enemy.positionX, spread + .001f);
            Assert.Equal(kind == TypeSpawnEnemy.TOP ? 1.2f : 0, enemy.positionY, .01f);
        }

        (enemy.typeSpawn, spawner.listSpawnGround) = (TypeSpawnEnemy.GROUND, [spawner.posGateLeft, spawner.posGateRight]);
        // With two holes to choose from, twenty draws are enough to see both: at even odds one
        // would be missed about twice in a million runs.
        var holes = new HashSet<float>();
        for (var i = 0; i < 20; i++)
        {
            spawner.SetPosition(enemy);
            holes.Add(enemy.positionX);
        }
        Assert.Equal([-gate, gate], holes.Order());
    }

    [Fact]
    public void A_section_sends_its_waves_a_second_apart_and_opens_when_the_last_enemy_is_dead()
    {
        using var game = new SampleGame(new DevTools.SamplePlayer(Level: 30));
        game.Play("show Battle/1-1; run .2");
        var (world, mode) = (game.World, ManagerModeBase.Instance);
        var section = ((ManagerMapPVE)ManagerMapBase.Instance).SpawnPoint[0];
        // The second wave is empty, to show that it does not hold up the third. The last one has a
        // threshold of 5 with a single enemy, so it would count as beaten from the start if the
        // threshold decided the end of the section too.
        section.listTurnEnemy = new SpawnPointEnemy(1) { turnEnemy = [Wave(3, left: 1), Wave(0, left: 0), Wave(1, left: 5)] };
        // Switched off by hand, so that finding it active later proves that the section turned it
        // on.
        section.posCollLock!.Active = false;
        var came = new List<(EnemyController Enemy, double At)>();
        mode.RegisterListener(EventID.SpawnEnemy, (_, enemy) => came.Add(((EnemyController)enemy!, world.Clock.GameTime)));
        // Registered after the listener that fills the list, and relies on running after it:
        // came[^1] must already be the enemy that has just appeared.
        mode.RegisterListener(EventID.SpawnEnemy, (_, _) =>
        {
            came[^1].Enemy.stat.health.BaseValue = 1e6f; // Or the hero's thorns might kill one out of turn.
            came[^1].Enemy.RecoveryFullHP();
        });
        game.Play("down D");
        world.Until(() => section.isInSpawn);
        game.Play("up D");
        // The section is already spawning, so a second trigger must not start the waves again. A
        // restart would show as extra entries or other times below.
        section.CheckTrigger();
        world.Run(6);
        Assert.Equal([0, 1, 2], came.Select(entry => Math.Round(entry.At - came[0].At, 1)));
        Assert.True(section.HellGate!.Active && section.posCollLock.Active);

        // The first death leaves two alive, more than the threshold of 1, so nothing changes. The
        // second leaves one, and the index moves to the empty wave. The third leaves none, which
        // passes the empty wave and brings the fourth enemy.
        Assert.Equal((0, 3), Slay(0));
        Assert.Equal((1, 3), Slay(1));
        Assert.Equal((2, 4), Slay(2));
        Assert.False(section.isFinish);
        Slay(3);
        Assert.True(section.isFinish && ManagerMapBase.Instance.isEndTurn && !section.HellGate.Active);

        var (gate, hero) = (section.posGateRight.Position.X, mode.GetPlayer());
        game.Play("down D");
        world.Until(() => hero.positionX > gate + 2);
        Assert.True(ManagerStateCamera.Instance.Get<Camera>()!.View.High.X > hero.positionX + 2, "He walks out of the picture.");
        game.Play("up D");

        (int Wave, int Came) Slay(int which)
        {
            // Two seconds give the next wave time to send its enemy before the index and the count
            // are read.
            Kill(came[which].Enemy);
            world.Run(2);
            return (section.indexTurn, came.Count);
        }

        static TurnEnemy Wave(int count, int left) =>
            new() { dataEnemy = [.. Enumerable.Repeat(new DataEnemyInfo(Thornling, 0, false), count)], numEnemyToNext = left };
    }

    [Fact]
    public void A_section_drops_a_trap_between_its_gates_at_once_and_every_twenty_seconds_until_it_is_won()
    {
        using var campaign = new Campaign();
        var (world, section) = (campaign.World, ((ManagerMapPVE)ManagerMapBase.Instance).SpawnPoint[0]);
        (section.objTrap = new SceneObject("trap")).Add<ItemDropInGame>();
        // The base value is assigned first and the current health after it, so the hero begins at
        // the raised maximum and outlives the whole section.
        campaign.Hero.stat.health.Hp = campaign.Hero.stat.health.BaseValue = 1e6f;
        section.CheckTrigger();
        world.Run(.1);
        Assert.Single(Traps());
        // A tenth of a second has already run since the trigger, which leaves 19.9 of the twenty.
        Assert.Equal(19.9, world.Until(() => Traps().Count == 2, 21), .05);
        Campaign.Clear(world, () => section.isFinish);
        // Longer than one interval, so a trap still being dropped after the win would raise the
        // count to 3.
        world.Run(21);
        Assert.Equal(2, Traps().Count);
        Assert.All(Traps(), trap => Assert.InRange(trap.Position.X, section.posGateLeft.Position.X + 2, section.posGateRight.Position.X - 2));

        List<ItemDropInGame> Traps() => world.Scene.GetAll<ItemDropInGame>();
    }

    /// <summary>
    /// The egg is a copy of another thing's template, stripped of two components and given the one
    /// that hatches. The parent stays idle, so the health lost later must be the child's doing.
    /// </summary>
    [Fact]
    public void What_is_knocked_out_of_an_enemy_hatches_a_child_that_fights_and_does_not_count()
    {
        using var lair = new Lair();
        var egg = Templates.Current.Find("Enemy/Things/Amberwood/Burr")!.CopyAsleep();
        egg.Get<ItemRainDrop>()!.Remove();
        egg.Get<DamageController>()!.Remove();
        egg.Add<VatRoiRaTuEnemy>().isSpawnEnemyChild = true;
        var parent = lair.Changed(Mossback, enemy => (enemy.useChildSpawn, enemy.useVatRoiRa, enemy.droppedItem) = (true, true, egg), idle: true);
        for (var i = 0; i < 9; i++)
        {
            Hit(parent);
            parent.TakeDamageCharacter(new DamageAttack { canHurt = true });
        }
        // Eighteen damage calls have been made by now, and still a single egg is out.
        Assert.Single(lair.Running<VatRoiRaTuEnemy>());
        Assert.InRange(lair.Until(() => lair.Mode.listEnemies.Count == 2), 1, 2.2);
        lair.Until(() => lair.Lost > 0, 15);
        Assert.Empty(lair.Running<VatRoiRaTuEnemy>());
        Kill((EnemyController)lair.Mode.listEnemies[1]);
        // The parent is still there and accounts for the 1. A child that counted would have
        // changed the number when it came or when it was killed.
        Assert.Equal(1, ManagerMapBase.numEnemy);
    }

    [Fact]
    public void A_gift_falls_bobs_and_is_taken_once_or_goes_in_time()
    {
        using var lair = new Lair();
        var (template, taken) = (Area(), 0);
        template.Add<ItemDropInGame>();
        var (gift, empty) = (Drop(4), Drop(0));
        gift.onTriggerPlayer = _ => taken++;
        lair.World.Run(2);
        Assert.InRange(gift.Position.Y, .3f, .7f);
        lair.Place(4);
        // Five frames of contact must still count as one taking. The other gift has been out for
        // little more than two of its three seconds, so it has to be there still and go within the
        // next one.
        lair.World.Step(5);
        Assert.Equal((1, false, true), (taken, gift.Object.Active, empty.Object.Active));
        lair.Until(() => !empty.Object.Active, 1);

        ItemDropInGame Drop(float x)
        {
            var drop = SmartPool.Instance.Spawn(template, new Vector3(x, 4, 0)).Get<ItemDropInGame>()!;
            drop.SetTimeDeActive(3);
            return drop;
        }
    }

    [Fact]
    public void A_rift_stands_before_the_scenery_only_while_it_lets_somebody_out()
    {
        using var lair = new Lair();
        var section = lair.Mode.managerMapBase.SpawnPoint[0];
        section.HellGate!.GetOrAdd<Rifts>().Open();
        List<SceneObject> rifts = [.. section.HellGate.Children];
        // A puffcap grows out of the ground; the first thornling comes from the right, the next from the left.
        foreach (var (id, isLeft, isRight) in new[] { (2, false, false), (Lair.Thornling, false, true), (Lair.Thornling, true, true) })
        {
            section.SpawnEnemy(id, 0, false);
            lair.World.Run(1);
            // One second after the left rift opens, the right one from the spawn before is still
            // active, hence two true values in the last row.
            Assert.Equal((isLeft, isRight), (rifts[0].Active, rifts[1].Active));
        }
        // Samples the left rift, which the last spawn of the loop opened: unfaded after one
        // second, half gone after two.
        var rift = rifts[0].Get<Skeleton>()!;
        (float, bool) Look() => (rift.Fill.Share, rift.IsPlaying("away", 2));
        Assert.Equal((0, false), Look());
        lair.World.Run(1);
        Assert.Equal((.5f, true), Look());
        section.SpawnEnemy(Lair.Thornling, 0, false);
        lair.World.Run(.6);
        Assert.Equal((0, false), Look());
    }
}
