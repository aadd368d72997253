/*
 * Tests accessories whose effect lands on the foes, in a simulated fight. Some tests build a Bout
 * with the accessory already worn; others start bare and call Dress once the scene is set, so that
 * the accessory's clock starts at a known moment. Strike deals the hero's hits, Suffer takes the
 * foes' blows and Wait moves time on, after which NumbersOf or Lost is compared with set figures.
 */
using static Tavro.Tests.Bout;

namespace Tavro.Tests;

/// <summary>Accessories that change the hero's foes. Their numbers stand in Bout.Things.cs.</summary>
public sealed class AccessoryHarmTests
{
    /// <summary>
    /// Expected arrays must keep this order: damage, defence, health, pace, attack speed. Health is
    /// the whole and not what is left, so three hits leave it at 100,000.
    /// </summary>
    static float[] NumbersOf(EnemyController foe) =>
    [
        .. new[] { foe.stat.physicalDamage, foe.stat.physicalDefense, foe.stat.health, (Stat.Attribute)foe.stat.moveSpeed, foe.stat.attackSpeed }
            .Select(static attribute => MathF.Round(attribute.FinalValue, 2)),
    ];

    /// <summary>
    /// Three hits must weaken no more than one: the bell takes 500 to 425, which is 15 % off a
    /// single time. After 4.6 seconds the rows with passes set are back at the foe's plain numbers.
    /// </summary>
    [Theory]
    [InlineData("Cow Bell", 425, 200, 100_000, "Weakened", false)]
    [InlineData("Nutcracker", 500, 160, 100_000, "Sundered", false)]
    [InlineData("Magpie's Mirror", 440, 120, 94_000, "Sundered", true)]
    [InlineData("Unsent Letter", 500, 120, 100_000, "Sundered", true)]
    public void Hits_weaken_a_foe_once_and_a_sign_says_so(string accessory, float attack, float defence, float health, string sign, bool passes)
    {
        using var bout = new Bout(Rowan, accessory);
        var foe = bout.Foe();
        bout.Strike(foe, 3);
        Assert.Equal([attack, defence, health, 2, 1], NumbersOf(foe));
        Assert.Single(bout.Shown(sign));
        bout.Wait(4.6f);
        Assert.Equal(passes ? [500, 200, FoeLife, 2, 1] : [attack, defence, health, 2, 1], NumbersOf(foe));
        Assert.Equal(passes ? 0 : 1, bout.Shown(sign).Count);
    }

    [Theory]
    [InlineData("Frostbloom", 500, 200, 100_000, 1.2f, .7f, 4)]
    [InlineData("Crown of the Briar Stag", 450, 180, 90_000, 2, 1, 5)]
    public void Who_strikes_the_hero_is_weaker_for_a_while(string accessory, float attack, float defence, float health, float pace, float haste, float lasts)
    {
        using var bout = new Bout(Rowan, accessory);
        var foe = bout.Foe();
        for (var i = 0; i < 12; i++) bout.Suffer(Blow(foe, 1));
        // Looks on both sides of the limit: for Frostbloom at 3.9 seconds, still weakened, and at
        // 4.1, restored.
        bout.Wait(lasts - .1f);
        Assert.Equal([attack, defence, health, pace, haste], NumbersOf(foe));
        bout.Wait(.2f);
        Assert.Equal([500, 200, FoeLife, 2, 1], NumbersOf(foe));
    }

    [Fact]
    public void Enemies_come_weaker_against_the_horn()
    {
        using var bout = new Bout(Rowan, "Horn of the Last Watch");
        Assert.Equal([440, 120, FoeLife, 2, 1], NumbersOf(bout.Foe()));
    }

    [Theory]
    [InlineData("Scowling Turnip", 1800, 0)]
    [InlineData("The Stopped Sun", 800, 800)]
    public void A_pulse_takes_a_share_of_each_ones_own_health_but_not_a_bosses(string accessory, float near, float far)
    {
        using var bout = new Bout();
        // Two foes stand just inside and just outside 5 units, and the third is close but a boss,
        // so reach and exemption show in one pulse.
        EnemyController[] foes = [bout.Foe(-4.9f), bout.Foe(5.1f), bout.Foe(2)];
        foes[2].isBoss = true;
        Dress(bout.Hero, accessory);
        bout.Wait(5);
        Assert.Equal(0, Lost(foes[0]));
        bout.Wait(.2f);
        Assert.Equal([near, far, 0], foes.Select(Lost));
    }

    /// <summary>
    /// The third hit comes 1.5 seconds in, while the wound still bleeds. Three hits cost 3000 and
    /// the one wound 3 * 120, so neither later hit may open another.
    /// </summary>
    [Fact]
    public void The_razors_wound_bleeds_three_times_and_not_twice_at_once()
    {
        using var bout = new Bout(Rowan, "Barber's Razor");
        var foe = bout.Foe();
        bout.Strike(foe, 2);
        bout.Wait(1.5f);
        bout.Strike(foe);
        bout.Wait(4);
        Assert.Equal(3000 + 3 * 120, Lost(foe));
    }

    [Fact]
    public void Ink_bleeds_those_nearby_once_a_second()
    {
        using var bout = new Bout();
        var (near, far) = (bout.Foe(4), bout.Foe(6));
        Dress(bout.Hero, "Leaky Inkwell");
        bout.Wait(3.5f);
        Assert.Equal((3 * 90, 0), (Lost(near), Lost(far)));
        bout.Wait(2);
        Assert.True(Lost(near) > 3 * 90);
    }

    [Theory]
    [InlineData(Rowan, 1)]
    [InlineData(Ondine, .25f)]
    public void The_harpoon_stings_every_second_for_each_hit_and_not_into_the_next_life(int hero, float share)
    {
        using var bout = new Bout();
        bout.Hero.id = hero;
        Dress(bout.Hero, "Ferryman's Harpoon");
        // The hero's id matters only while dressing: Ondine's quarter share is kept although Rowan
        // strikes. Two stings of four hits cost her foe 2 * 4 * .25 * 40 = 80 on top of the 4000.
        bout.Hero.id = Rowan;
        var foe = bout.Foe();
        bout.Strike(foe, 4);
        bout.Wait(2.1f);
        Assert.Equal(4000 + 2 * 4 * share * 40, Lost(foe));

        foe.ReduceHealth(FoeLife, false);
        bout.World.Until(() => !foe.Object.Active);
        // The dead foe's object is used again for the next one, so hits counted in its former life
        // must be gone. Four new hits then sting as four and not as eight.
        Assert.Same(foe, bout.Foe());
        bout.Wait(3);
        Assert.Equal(0, Lost(foe));
        Assert.Empty(bout.Shown("Harpooned"));
        bout.Strike(foe, 4);
        bout.Wait(1.1f);
        Assert.Equal(4000 + 4 * share * 40, Lost(foe));
    }

    [Fact]
    public void The_hatpin_takes_a_share_of_the_whole_health_but_not_from_a_boss()
    {
        using var bout = new Bout(Rowan, "Giant's Hatpin");
        var (foe, boss) = (bout.Foe(3), bout.Foe(5));
        Assert.Equal(.06f, bout.Stats.excalibur.Rate);
        (bout.Stats.excalibur.Rate, boss.isBoss) = (1, true);
        bout.Strike(foe);
        bout.Strike(boss);
        Assert.Equal((5000, 1000), (Lost(foe), Lost(boss)));
    }

    /// <summary>
    /// The first beat falls within two seconds. The third foe, moved close only after it, is unhurt
    /// at seven seconds and struck by eight, which shows the six-second gap.
    /// </summary>
    [Fact]
    public void The_drum_strikes_those_around_every_six_seconds_past_their_defence()
    {
        using var bout = new Bout();
        EnemyController[] foes = [bout.Foe(-2.5f), bout.Foe(2.5f), bout.Foe(5)];
        Dress(bout.Hero, "Marching Drum");
        bout.Wait(2);
        // Rounds down to tens, as the loss lies a little above 690.
        Assert.Equal([690, 690, 0], foes.Select(static foe => MathF.Floor(Lost(foe) / 10) * 10));
        foes[2].Position = bout.Hero.Position + Vector3.UnitX;
        bout.Wait(5);
        Assert.Equal(0, Lost(foes[2]));
        bout.Wait(1);
        Assert.InRange(Lost(foes[2]), 690, 691);
        Assert.Equal(0, Lost(bout.Hero));
        var beat = bout.Hero.GetInChildren<DongSonDamageController>(true)!.GetDamage()!;
        Assert.Equal((true, true, 4), (beat.isFall, beat.isPushBack, beat.distancePushBack));
    }
}
