/*
 * Checks how long the dragon's ice, smoke and curse hold the hero, and that his speed and attack
 * return to what they were. Most tests put a skill component on the hero directly and let the
 * lair's clock run; the curse needs a living enemy whose strike brings it. Speed is read live from
 * the hero, so a test keeps the value from before the first effect to compare with.
 */
namespace Tavro.Tests;

public sealed class DragonSkillTests : IDisposable
{
    readonly Lair lair = new();

    PlayerController Hero => lair.Hero;
    float Speed => Hero.stat.moveSpeed.BaseValue;
    SkillDragonSmoke Smoke => Hero.Object.GetOrAdd<SkillDragonSmoke>();

    static DamageAttack Tick => new() { damage = 10, canHurt = true, isSkill = true };

    public void Dispose() => lair.Dispose();

    [Fact]
    public void Ice_holds_for_whole_seconds_and_more_of_it_changes_nothing()
    {
        var (ice, told) = (Hero.Object.GetOrAdd<SkillDragonBlue>(), "");
        var block = new SceneObject("block");
        ice.StartIce(2.5f, block, () => told += "first");
        lair.Sparring.Play("hold D 1");
        var shown = Hero.transformPosAnim.Find("block_00")!;
        Assert.True(shown.Active);
        // The ice of 2.5 lasts three seconds: one has passed under the held key, two are still to
        // come. The second call neither prolongs it to 9 nor has its callback run.
        ice.StartIce(9, null, () => told += "second");
        Assert.Equal(2, lair.Until(() => !Hero.isFreeze), .1);
        Assert.Equal((0, "first", false), (Hero.positionX, told, shown.Active));
    }

    [Fact]
    public void Smoke_bites_at_once_and_its_slowness_has_a_time_of_its_own()
    {
        var (own, ends) = (Speed, 0);
        // Damage runs for 3 and slowness for 1. Bites fall at 0, 1 and 2 seconds, which makes 20
        // after 1.5 seconds and 30 in the end, and the callback runs once for each of the two
        // endings.
        Smoke.StartGiveDamageAndSubSpeed(Tick, .3f, 3, 1, () => ends++);
        Assert.Equal(10, lair.Lost, .5f);
        Assert.Equal(.7f * own, Speed, .001f);
        lair.World.Run(1.5);
        Assert.Equal((own, 1, 20), (Speed, ends, MathF.Round(lair.Lost)));
        lair.World.Run(5);
        Assert.Equal((2, 30), (ends, MathF.Round(lair.Lost)));
    }

    [Fact]
    public void More_smoke_counts_anew_and_slows_no_further()
    {
        var own = Speed;
        Smoke.StartGiveDamageAndSubSpeed(Tick, .3f, 1, 3);
        lair.World.Run(2.5);
        // The first slowness would end at 3 seconds. Renewed at 2.5 it still holds at 4.5 and ends
        // by 5.5, and the stronger .5 is ignored.
        Smoke.StartGiveDamageAndSubSpeed(Tick, .5f, 1, 3);
        lair.World.Run(2);
        Assert.Equal(.7f * own, Speed, .001f);
        lair.Until(() => Speed == own, 1);
    }

    [Theory]
    [InlineData(2, 4, false)]
    [InlineData(4, 2, false)]
    [InlineData(9, 9, true)]
    public void However_smoke_and_venom_overlap_he_is_as_fast_as_before(float venom, float smoke, bool dies)
    {
        var own = Speed;
        Hero.Object.GetOrAdd<SkillVenomSwamp>().StartGiveDamage(Tick, venom);
        lair.World.Run(.5);
        Smoke.StartGiveDamageAndSubSpeed(Tick, .5f, 1, smoke);
        // Venom leaves .7 of his speed and this smoke .5, and the two multiply.
        Assert.Equal(.35f * own, Speed, .001f);
        lair.World.Run(1.2);
        if (dies) Hero.ReduceHealth(1e7f, false);
        lair.World.Run(dies ? .1 : 4);
        Assert.Equal(own, Speed);
    }

    [Fact]
    public void The_curse_comes_with_its_event_and_lasts_two_seconds()
    {
        lair.Changed(Lair.Thornling, static enemy => enemy.Object.Add<SkillDragonImprecator>().e_Attack = "strike", 1);
        lair.Until(() => Hero.redureAttack < 1);
        Assert.Equal(.7f, Hero.redureAttack);
        // Dead, it cannot strike again and renew the curse while its two seconds are measured.
        Lair.Kill((EnemyController)lair.Mode.listEnemies[0]);
        Assert.Equal(2, lair.Until(() => Hero.redureAttack == 1), .1);
    }
}
