namespace Tavro.Tests;

/// <summary>What tells a player that a blow is coming.</summary>
public sealed class BlowWarningTests
{
    const int Thornling = 0, Middling = 34, Level = 60;

    [Fact]
    public void A_hard_blow_raises_a_sign_only_out_of_a_crowd()
    {
        using var ring = new Sparring();
        BlowWarning? Shown() => ring.World.Scene.GetAll<BlowWarning>().Find(static warning => warning.Object.ActiveInTree);
        bool HasSign() => ring.World.Scene.GetAll<BlowWarning>().Exists(static warning => warning.sign.ActiveInTree);

        ring.Spawn(Thornling, Level, 0);
        ring.Until(() => Shown() is not null, 20);
        ring.World.Step();
        Assert.False(HasSign());
        Assert.True(Shown()!.Object.LocalScale.X > 1, "Its glint is as small as any.");

        for (var i = 0; i < 8; i++) ring.Spawn(Thornling, Level, i * .1f);
        ring.Until(HasSign, 20);
    }

    [Fact]
    public void In_a_weak_crowd_only_the_strongest_raises_one()
    {
        using var ring = new Sparring();
        for (var i = 0; i < 8; i++) ring.Spawn(Thornling, Middling, i * .1f);
        var strongest = ring.Spawn(Thornling, Middling, .4f);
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
            Assert.True(ring.World.Clock.GameTime < 60, "It never did.");
        }
    }

    [Fact]
    public void Harmless_blows_raise_none()
    {
        using var ring = new Sparring();
        for (var i = 0; i < 8; i++) ring.Spawn(Thornling, 0, i * .1f);
        for (var step = 0; step < 600; step++)
        {
            ring.World.Step();
            Assert.DoesNotContain(ring.World.Scene.GetAll<BlowWarning>(), static warning => warning.sign.ActiveInTree);
        }
    }
}
