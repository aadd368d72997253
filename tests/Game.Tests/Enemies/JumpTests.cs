namespace Tavro.Tests;

/// <summary>What runs along the ground can be jumped from a stand, by somebody who is not exact to the frame.</summary>
public sealed class JumpTests
{
    const double Step = .05;

    /// <summary>So many moments, a step apart, must all be good for the jump.</summary>
    const int Leeway = 3;

    [Theory]
    [InlineData(Lair.Knight, "charge", 7)] // the stag's antlers
    [InlineData(10, "attack-1", 4)] // a note
    [InlineData(13, "attack-1", 3)] // the silt wave
    [InlineData(15, "attack-2", 5)] // the idol's fist
    [InlineData(17, "attack-1", 5)] // an arrow
    [InlineData(18, "charge", 4)]
    [InlineData(20, "attack-2", 1)]
    [InlineData(22, "attack-2", 4)] // a snowflake
    [InlineData(23, "swoop", 4)]
    [InlineData(23, "land", 1)]
    [InlineData(24, "attack-2", 4)] // the beam
    [InlineData(27, "charge", 4)]
    [InlineData(30, "attack-2", 4.8f)] // the gale
    [InlineData(31, "fire-range", 0)]
    [InlineData(31, "poison-smoke", 0)]
    public void It_can_be_jumped(int id, string animation, float distance)
    {
        using var lair = new Lair();
        var hitAt = Meet(lair, id, animation, distance, null);
        Assert.NotNull(hitAt);
        var cleared = Enumerable.Range(1, 10).Count(early => Meet(lair, id, animation, distance, hitAt - early * Step) is null);
        Assert.True(cleared >= Leeway, $"Only {cleared} moments are good.");
    }

    /// <summary>After how many seconds the hero is hurt, if he is.</summary>
    static double? Meet(Lair lair, int id, string animation, float distance, double? jumpAt)
    {
        RandNumber.Seed(id);
        lair.Place(0);
        var enemy = id == Boss4Controller.Id ? lair.CalmDragon() : lair.Ready(id, distance, idle: true);
        enemy.stat.physicalDamage.BaseValue = 1;
        lair.Hero.RecoveryFullHP();
        if (enemy is Boss4Controller dragon) Breathe(dragon, animation);
        else if (id == Lair.Knight) enemy.Get<EnemyAIMain>()!.Enabled = true; // It knows nothing else.
        else Lair.Drill(enemy, enemy.list_a_attack.SelectMany(static all => all.stepAttack).First(step => step.nameAnim == animation), Lair.Rest(9));
        double? hurtAt = null;
        for (var frame = 0; frame < 4 * Clock.StepsPerSecond; frame++)
        {
            var now = (double)frame / Clock.StepsPerSecond;
            if (now >= jumpAt && now < jumpAt + Step) Input.Current.Press(Key.K);
            else Input.Current.Release(Key.K);
            lair.World.Step();
            if (lair.Lost > 0) hurtAt ??= now;
        }
        enemy.BossDie();
        lair.World.Run(5);
        return hurtAt;
    }

    static void Breathe(Boss4Controller dragon, string animation)
    {
        if (animation == dragon.dragonSmoke.a_smoke) dragon.dragonSmoke.AttackSmoke();
        else dragon.dragonRed.AttackRangle();
    }
}
