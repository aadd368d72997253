/*
 * Checks the potions and the poison that a hero's PlayerBuffController runs: what they give, for
 * how long, and that nothing is left when they end. Each test gets its own Bout with Brunna, calls
 * Execute with seconds and a share, lets time pass with Wait and compares the hero's bonuses,
 * health and signs.
 */
using static Tavro.Tests.Bout;

namespace Tavro.Tests;

public sealed class BuffTests : IDisposable
{
    readonly Bout bout = new(Brunna);

    PlayerController Hero => bout.Hero;

    PlayerBuffController Buffs => Hero.buffController;

    public void Dispose() => bout.Dispose();

    [Fact]
    public void A_second_dose_takes_the_place_of_the_first_and_nothing_stays_behind()
    {
        bout.Stats.bonusPercentOfBonusItem = .5f;
        foreach (var share in (float[])[.2f, .4f])
        {
            Buffs.buffAttack!.Execute(3, share);
            Buffs.buffDefend!.Execute(3, share);
            Buffs.buffSpikeArmor!.Execute(3, 0);
            // The doses start at 0 and 2 seconds and last 3. The check at 4 seconds thus falls
            // after the end of the first, which must not have ended the second.
            bout.Wait(2);
        }
        // The attack is 1,000 × .4 × 1.5 = 600. Had the first dose stayed, its 300 would be on
        // top.
        Assert.Equal((600, 160, true), (MathF.Round(Hero.bonusAttack), Hero.bonusDef, Hero.skillController.isSK_SkillActiveSpikeArmor));
        var hud = bout.Mode.controlUI;
        Assert.Equal((3, true, true), (bout.Shown("").Count, hud.iconAtk.Active, hud.iconDef.Active));
        bout.Wait(1.6f);
        Assert.Equal((0, 0, false), (Hero.bonusAttack, Hero.bonusDef, Hero.skillController.isSK_SkillActiveSpikeArmor));
        Assert.Equal((0, false, false), (bout.Shown("").Count, hud.iconAtk.Active, hud.iconDef.Active));
    }

    [Theory]
    [InlineData("A")]
    [InlineData("D")]
    public void A_speed_potion_quickens_whichever_way_the_hero_ran(string key)
    {
        bout.Play($"down {key}; run 0.1");
        Buffs.buffSpeed!.Execute(1, .5f);
        Assert.Equal((.5f, .5f), (Hero.bonusSpeed, Hero.bonusSpeedAtk));
        Assert.True(Hero.skeletonGhost is { Enabled: true, Emitting: true });
        bout.Wait(1.1f);
        Assert.Equal((0, 0, false), (Hero.bonusSpeed, Hero.bonusSpeedAtk, Hero.skeletonGhost!.Emitting));
    }

    [Fact]
    public void A_health_potion_heals_its_share()
    {
        (bout.Hp, bout.Stats.bonusPercentOfBonusItem) = (1000, 1);
        // 10,000 × .25, doubled by the bonus of 1, is 5,000 on top of the 1,000 left.
        Buffs.buffHealth!.Execute(0, .25f);
        Assert.Equal(6000, bout.Hp);
        Assert.Equal("5000", Assert.Single(bout.Numbers).text.Text);
    }

    /// <summary>
    /// The bait gives 3,000 and the poison then takes 4,000. From 200 that would end at -800, so
    /// the second case shows the stop at 1.
    /// </summary>
    [Theory]
    [InlineData(5000, 8000, 4000)]
    [InlineData(200, 3200, 1)]
    public void Poison_heals_and_then_takes_more_but_never_kills(float before, float baited, float after)
    {
        bout.Hp = before;
        Buffs.buffPoison!.Execute(0, 0);
        bout.Wait(.9f);
        Assert.Equal(baited, bout.Hp, .01);
        bout.Wait(12);
        Assert.Equal(after, bout.Hp, .01);
        Assert.False(Hero.isDead);
        Assert.Empty(bout.Shown("Poisoned"));
    }

    [Fact]
    public void Poison_does_not_raise_the_dead()
    {
        Buffs.buffPoison!.Execute(0, 0);
        bout.Wait(1.5f);
        // The blow falls while the poison is still at work. Its floor of 1 health must not be
        // written to a hero who is dead.
        bout.Suffer(Blow(null, 1e6f));
        bout.Wait(2);
        Assert.Equal(0, bout.Hp);
        Assert.Empty(bout.Shown("Poisoned"));
    }

    [Fact]
    public void Exchanged_directions_outlast_a_clearing_and_then_pass()
    {
        Buffs.buffStuning!.Execute(1, 0);
        Buffs.ClearEffect();
        var from = Hero.positionX;
        // D is the key for the right, so a smaller X proves that the exchange survived
        // ClearEffect.
        bout.Play("hold D 0.5");
        Assert.True(Hero.positionX < from - 1);
        // With the half second of running this makes 1.1 seconds, just past the 1 that was asked
        // for.
        bout.Wait(.6f);
        Assert.False(Buffs.buffStuning.isEffecting);
    }
}
