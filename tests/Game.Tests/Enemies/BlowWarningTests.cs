namespace Tavro.Tests;

/// <summary>What tells a player that a blow is coming.</summary>
public sealed class BlowWarningTests
{
    const int Thornling = 0, Level = 60;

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
