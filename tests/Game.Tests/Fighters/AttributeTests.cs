/*
 * Tests the arithmetic and the timers of the stat classes directly, without a fight. With puts
 * bonuses on an attribute, each made of a flat amount and a share, and Wait steps the current
 * world so that timed bonuses run out.
 */
using Tavro.Stat;

namespace Tavro.Tests;

public sealed class AttributeTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object of this class for each test, so every test has its own game, which
    /// Dispose ends.
    /// </summary>
    readonly SavedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Sixty steps make a second; 1.9 seconds are 114 steps. Rounding keeps a float product just
    /// under a whole number from losing a step.
    /// </summary>
    static void Wait(float seconds) => World.Current.Step((int)MathF.Round(seconds * 60));

    static T With<T>(T attribute, params (float Amount, float Share)[] bonuses) where T : Stat.Attribute
    {
        foreach (var (amount, share) in bonuses) attribute.AddBonus(new Bonus(amount, share));
        return attribute;
    }

    [Fact]
    public void Fractions_raise_a_dependent_attribute_and_are_only_added_to_an_independent_one()
    {
        // Amounts are added first and the shares summed: (100 + 10) * 1.5 = 165. A multiplier set
        // by hand has no effect here, as (200 + 10) * 1.5 = 315 shows.
        var damage = With(new PhysicalDamage(100, 0), (10, .2f), (0, .3f));
        Assert.Equal(165, damage.GetFinal(), .001);
        damage.Multiplier = 5;
        damage.BaseValue *= 2;
        Assert.Equal(315, damage.GetFinal(), .001);

        var sum = With(new IndependantAttribute(), (10, .2f), (0, .3f));
        Assert.Equal((10.5f, 10f, .5f), (sum.GetFinal(), sum.BaseValue, sum.Multiplier));
    }

    /// <summary>
    /// Defence may go below zero, 30 - 50 = -20, while the resistances stop at 0. Where a guard has
    /// both parts, the amount goes off before the share: (100 - 10) * .5 = 45.
    /// </summary>
    [Fact]
    public void Each_guard_lessens_by_its_own_formula()
    {
        Assert.Equal(-20, new PhysicalDefense(50, 0).GetFinal(30));
        Assert.Equal(70, new MagicResistance(.3f).GetFinal(100), .001);
        Assert.Equal(0, new MagicResistance(1.2f).GetFinal(100));
        Assert.Equal(1.2, With(new CritResistance(), (.5f, .2f)).GetFinal(2), .001);
        Assert.Equal(45, With(new PhysicalResistance(), (10, .5f)).GetFinal(100));
        Assert.Equal(0, With(new PhysicalResistance(), (0, 1.5f)).GetFinal(100));
    }

    /// <summary>
    /// Halves go to the even number: 4.5 pays 4 and 7.5 pays 8. Even a drop of 0 pays 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1, 10, 20)]
    [InlineData(.5f, 3, 4)]
    [InlineData(.5f, 5, 8)]
    public void Gold_is_rounded_to_the_even_coin_and_is_never_nothing(float bonus, int dropped, int paid) =>
        Assert.Equal(paid, new AddGoldDrop(bonus).GetFinal(dropped));

    [Fact]
    public void A_bonus_added_twice_leaves_one_copy_at_a_time()
    {
        var speed = new MoveSpeed(10, 0);
        var bonus = new Bonus(1, 0);
        for (var i = 0; i < 2; i++) speed.AddBonus(bonus);
        // Each timer takes off one copy: the first at once, leaving 11, and the second after two
        // seconds.
        bonus.StartTimer(speed, 0);
        bonus.StartTimer(speed, 2);
        Wait(1.9f);
        Assert.Equal(11, speed.GetFinal());
        Wait(.2f);
        Assert.Equal(10, speed.GetFinal());
    }

    [Fact]
    public void A_timed_bonus_is_not_drawn_out_but_comes_again_afterwards()
    {
        var speed = new MoveSpeed(10, 0);
        var haste = new TimeAddStat(3, new Bonus(0, .5f));
        Assert.True(haste.AddTo(speed));
        Wait(2);
        // Refused while the first still runs, and the refusal must not restart the three seconds.
        Assert.False(haste.AddTo(speed));
        Assert.Equal(15, speed.GetFinal());
        Wait(1.1f);
        Assert.Equal(10, speed.GetFinal());
        Assert.True(haste.AddTo(speed));
        Assert.False(haste.AddTo(null));
    }

    [Fact]
    public void A_shared_stack_starts_over_with_each_new_bearer_and_leaves_five_seconds_after_it_last_grew()
    {
        var (first, second) = (new PhysicalDamage(100, 0), new PhysicalDamage(200, 0));
        var crown = new TimeAddStatStackCount { MaxStack = 3 };
        crown.SetBonus(0, -.1f);
        crown.AddTo(first);
        // The fourth step is beyond the limit of three, so the loss stays at 30 %.
        for (var i = 0; i < 4; i++) crown.IncreaseStack();
        Assert.Equal(70, first.GetFinal(), .001);

        Wait(4);
        // A new bearer sets the count to zero for the first one too, but both go on sharing it, so
        // the next step takes 10 % from each.
        crown.AddTo(second);
        Assert.Equal(100, first.GetFinal());
        crown.IncreaseStack();
        Wait(4.9f);
        Assert.Equal((90f, 180f), (first.GetFinal(), second.GetFinal()));
        Wait(.2f);
        Assert.Equal((100f, 200f), (first.GetFinal(), second.GetFinal()));

        // Running out also makes the stack forget its bearers, so the second is untouched now.
        crown.AddTo(first);
        crown.IncreaseStack();
        Assert.Equal((90f, 200f), (first.GetFinal(), second.GetFinal()));
    }

    [Fact]
    public void Every_third_counted_shot_is_the_strong_one()
    {
        var shell = With(new TheLastBullet { BulletGetDamage = 3 }, (0, 2.5f));
        var shots = Enumerable.Range(0, 6).Select(_ =>
        {
            shell.IncreaseBullet();
            return shell.GetFinal(100);
        });
        Assert.Equal([100, 100, 250, 100, 100, 250], shots);
    }

    [Fact]
    public void A_chance_comes_as_often_as_its_rate_says()
    {
        RandNumber.Seed(1);
        var steal = With(new LifeSteal { Rate = .25f }, (5, .1f));
        var gains = Enumerable.Range(0, 2000).Select(_ => steal.GetFinalHealth(100)).ToList();
        Assert.Equal([0, 15], gains.Distinct().Order());
        // A quarter of 2000 is 500, and the range leaves 70 either way for chance. The seed makes
        // the draws repeatable.
        Assert.InRange(gains.Count(static gain => gain > 0), 430, 570);
    }
}
