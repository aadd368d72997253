/*
 * Tests accessories that save the hero from a blow or from death. Each test sends blows of a known
 * size, often the deadly 1e6 with no attacker, and reads the health, attack, deaths and signs that
 * follow. What matters is how often the rescue works and for whom, so blows are repeated after the
 * rescue is spent.
 */
using Tavro.Stat;
using static Tavro.Tests.Bout;

namespace Tavro.Tests;

/// <summary>Accessories that keep a blow or death from the hero. Their numbers stand in Bout.Things.cs.</summary>
public sealed class AccessoryRescueTests
{
    [Fact]
    public void The_egg_makes_the_wounded_fierce_and_brings_them_back_once()
    {
        using var bout = new Bout(Rowan, "Ember Egg");
        bout.Hp = 3350; // A quarter of 13,400
        Assert.Equal(1300, bout.Attack, .01);
        bout.Suffer(Blow(null, 1e6f));
        Assert.Equal((3350, false, 0), (MathF.Round(bout.Hp), bout.Hero.isDead, bout.Mode.deaths));
        bout.Suffer(Blow(null, 1e6f));
        Assert.Equal(1, bout.Mode.deaths);
    }

    [Fact]
    public void The_anvil_catches_a_deadly_blow_once_and_only_for_Brunna()
    {
        // The block ends Rowan's bout before Brunna's begins.
        using (var rowan = new Bout(Rowan, "Stubborn Anvil"))
        {
            rowan.Suffer(Blow(null, 1e6f));
            Assert.True(rowan.Hero.isDead);
        }
        using var bout = new Bout(Brunna, "Stubborn Anvil");
        bout.Suffer(Blow(null, 1e6f));
        bout.Wait(2.9f);
        // The tuple is filled from left to right, so the second deadly blow lands before health
        // and attack are read. It costs nothing, as the protection still holds after 2.9 seconds;
        // by 6.1 it has ended and the next such blow kills.
        Assert.Equal((0, 1000, 1300), (bout.Suffer(Blow(null, 1e6f)), bout.Hp, bout.Attack));
        Assert.Single(bout.Shown("Invincible"));
        bout.Wait(3.2f);
        Assert.Equal(1000, bout.Attack);
        Assert.Empty(bout.Shown("Invincible"));
        bout.Suffer(Blow(null, 1e6f));
        Assert.True(bout.Hero.isDead);
    }

    [Fact]
    public void The_hourglass_dodges_one_blow_in_twenty_seconds()
    {
        using var bout = new Bout();
        var box = bout.World.Scene.Add("blow");
        // The collider is disabled and handed to TakeDamageValue by the test, so a blow comes just
        // when it is asked for.
        var weapon = box.Add(new BoxCollider { Trigger = true, Enabled = false });
        box.Add(new DamageController { typePlayer = TypeCharacter.Enemy, characterController = bout.Foe() });
        Dress(bout.Hero, "Cracked Hourglass");
        // A null result means the blow was dodged. The second round shows that the twenty seconds
        // start over after a dodge.
        for (var round = 0; round < 2; round++)
        {
            bout.Wait(19.9f);
            Assert.NotNull(bout.Hero.TakeDamageValue(weapon));
            bout.Wait(.2f);
            Assert.Null(bout.Hero.TakeDamageValue(weapon));
            Assert.Equal("Dodge", Assert.Single(bout.Numbers).text.Text);
        }
    }

    [Fact]
    public void The_lid_blocks_with_more_than_twice_the_defence_and_turns_to_the_blow()
    {
        using var bout = new Bout(Rowan, "Pot Lid");
        var foe = bout.Foe(-3);
        var lid = bout.Hero.GetInChildren<ArvilasProtection>()!.Object;
        Assert.Equal(Vector2.Zero, lid.LocalScale);
        // Blocking is a matter of chance, so sixty blows are dealt to see both outcomes. Health is
        // refilled each time to keep the hero alive.
        var costs = Enumerable.Range(0, 60).Select(_ =>
        {
            bout.Hp = 10_000;
            return bout.Suffer(Blow(foe, 1000));
        }).ToList();
        Assert.Equal([534, 774], costs.Distinct().Order()); // 86 % of 1,000 - 100, and 240 less behind the lid
        Assert.Equal((Vector2.One, true), (lid.LocalScale, lid.Rotation.Turned));
    }
}
