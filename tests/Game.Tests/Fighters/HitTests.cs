/*
 * Checks the arithmetic of fights: how a blow shrinks on its way to the hero's health, what
 * hitboxes and shots deal, how level, gear, skills and accessories make up a fighter's numbers,
 * and what a duel changes. Most tests build a Bout, set a few stats, make a blow with Blow and
 * read its cost from Suffer or Lost. The expected values follow from the round numbers of Bout, so
 * a change there or in its table of things shifts them. Chances are set to 1 wherever luck would
 * otherwise decide.
 */
using Tavro.Stat;
using static Tavro.Tests.Bout;

namespace Tavro.Tests;

public sealed class HitTests
{
    [Fact]
    public void A_plain_hit_on_a_hero_passes_every_guard_in_its_order()
    {
        using var bout = new Bout();
        var (stats, foe) = (bout.Stats, bout.Foe());
        // The same object is used for all three blows below, so it also shows whether a victim
        // changes it.
        var hit = Blow(foe, 1110);
        (hit.desolatorValue, hit.reduceDamage, hit.isCrit, hit.crit, bout.Hero.bonusDef) = (200, .5f, true, 3, 10);
        Assert.Equal(1800, bout.Suffer(hit)); // (1110 - 100 - 10 + 200) × 0.5 × 3

        stats.critResistance.AddBonus(new Bonus(.5f, .2f)); // 0.8 × 2.5 = 2
        stats.physicalResistance.AddBonus(new Bonus(200, .5f)); // (1200 - 200) × 0.5
        stats.physicalResistance.SetRangerResistance(new Bonus(0, .5f));
        stats.blockDamage.AddBonus(new Bonus(0, 1)); // - 100
        stats.dodgeAttack.AddBonus(new Bonus(0, .25f));
        // At a rate of 1 the block and the dodge happen on every hit.
        stats.blockDamage.Rate = stats.dodgeAttack.Rate = 1;
        // 1200 × .5 × 2 = 1200, the resistance leaves 500, the block 400, and the dodge takes a
        // quarter of that. Another order would give another result.
        Assert.Equal(300, bout.Suffer(hit));

        foe.typeAttack = TypeAttack.Shoot;
        // The resistance to shots comes first and halves the 1200 to 600.
        Assert.Equal(75, bout.Suffer(hit)); // ((600 - 200) × 0.5 - 100) × 0.75
        // Crit resistance and defence must work on copies of the numbers, since one blow may meet
        // several victims.
        Assert.Equal((1110, 3), (hit.damage, hit.crit));
    }

    [Fact]
    public void A_skill_passes_magic_resistance_alone_and_wakes_no_thorns_and_every_hit_takes_a_point()
    {
        using var bout = new Bout(Rowan, "Chestnut Burr");
        var foe = bout.Foe();
        bout.Stats.spikeArmor.Rate = 1;
        bout.Stats.magicResistance.AddBonus(new Bonus(0, .25f));
        var spell = Blow(foe, 400);
        (spell.isSkill, spell.isCrit, spell.crit, spell.desolatorValue) = (true, true, 5, 100);
        // Only the resistance counts: 400 × .75 = 300. Defence, the critical factor of 5 and the
        // desolator's 100 have no part in it.
        Assert.Equal((300, 0), (bout.Suffer(spell), Lost(foe)));
        // 5 less 100 defence would be below zero, but a hit costs at least 1. The thorns return
        // 800, so they don't go by the size of the blow.
        Assert.Equal((1, 800), (bout.Suffer(Blow(foe, 5)), Lost(foe)));
        Assert.Single(bout.Shown("Thorns"));
    }

    [Fact]
    public void Magic_armour_heals_by_the_whole_blow_before_it_lands()
    {
        using var bout = new Bout();
        bout.Stats.SetPassSkillType(SkillTypeName.MagicArmor, new DataSkillLevel { enumPassivePer = .5f, rateChange = 1 });
        bout.Hp = 500;
        var hit = Blow(null, 700);
        // The heal is half of the full 700, taken before defence: 500 + 350 - 600 = 250 left. Had
        // the blow landed first, its 600 would have killed.
        Assert.Equal(250, bout.Suffer(hit));
        (bout.Hp, hit.isMagicArmorResist) = (5000, true);
        // A blow marked isMagicArmorResist gets no heal, so the full 600 are lost.
        Assert.Equal(600, bout.Suffer(hit));
    }

    [Fact]
    public void Health_grows_with_its_maximum_stays_when_that_falls_and_kills_once()
    {
        using var bout = new Bout();
        var (health, bonus) = (bout.Stats.health, new Bonus(2000, 0));
        bout.Hp = 5000;
        health.AddBonus(bonus);
        health.RemoveBonus(bonus);
        // The maximum went to 12,000 and back. Health rose by 2,000 with it and keeps them, as
        // 7,000 still fits under 10,000.
        Assert.Equal((7000, 10_000), (bout.Hp, health.GetFinal()));
        bout.Hp = 1;
        // 1 of 10,000 would be .0001, but a hundredth is what it gives.
        Assert.Equal(.01f, health.GetPercent());
        bout.Hp = 0;
        // Setting Hp to 0 kills nobody. Death comes through Minus, and the second Minus on an
        // empty bar must not count another.
        Assert.Equal(0, bout.Mode.deaths);
        bout.Hp = 20;
        for (var i = 0; i < 2; i++) health.Minus(30);
        Assert.Equal((0, 1), (bout.Hp, bout.Mode.deaths));
    }

    [Fact]
    public void A_hitbox_that_hits_once_scales_its_owners_blow_and_goes_off()
    {
        using var bout = new Bout();
        var box = bout.World.Scene.Add("box");
        var told = 0;
        var hitbox = box.Add(new DamageController { characterController = bout.Hero, usedReduce = true, reduceDamge = .5f, deActiveOneDamage = true });
        hitbox.onGiveDamage = () => told++;
        var hit = hitbox.GetDamage();
        // Half of the hero's 1,000. The range leaves room for a blow that varies a little.
        Assert.InRange(hit.damage, 499, 500.5f);
        Assert.Equal((bout.Hero, true, false, 1), (hit.characterController, hit.canHurt, box.Active, told));
    }

    [Fact]
    public void A_shot_deals_what_it_was_fired_with_to_each_victim_and_nothing_unarmed()
    {
        using var bout = new Bout();
        var shot = bout.World.Scene.Add("shot").Add<ShooterDamageController>();
        Assert.False(shot.GetDamage().canHurt);
        shot.SetDamage(700, 1, 1, false, false, 1, false);
        // The damage is set now, but the shot still has no owner.
        Assert.False(shot.GetDamage().canHurt);
        Assert.Equal(["Error : Something was wrong here", "Error : Non player in damage"], bout.Faults);

        shot.characterController = bout.Hero;
        shot.SetDamage(700, .5f, 9, false, true, 3, false);
        foreach (var foe in (EnemyController[])[bout.Foe(3), bout.Foe(4)])
        {
            foe.takeDamage.Execute(shot.GetDamage());
            // (700 - 200) × .5 × 3 = 750. The second foe loses as much as the first, so a shot
            // isn't used up by its first victim.
            Assert.Equal(750, Lost(foe));
        }
        bout.Stats.SetPassSkillType(SkillTypeName.Desolator, new DataSkillLevel { enumPassivePer = .5f, rateChange = 1 });
        // Half of the shot's own 700, not of the hero's 1,000. The skill came after the shot was
        // fired and counts all the same, because GetDamage looks it up when asked.
        Assert.Equal(350, shot.GetDamage().desolatorValue);
        shot.SetDamage(0, 1, 1, true, false, 1, false);
        Assert.False(shot.GetDamage().canHurt);
    }

    [Fact]
    public void A_heros_numbers_are_its_level_and_gear_raised_by_skills_and_power_ups()
    {
        using var bout = new Bout();
        var (design, mode) = (ObjectDataManager.Instance, bout.Mode);
        var gear = new EquipmentController();
        gear.AddEquipment(new DataPlayerInGamePlay { w = 3, a = 5, r = 7, v = 9 });
        // Each piece of gear gets its number in the row of its own level, so a mixed up slot or
        // level would show.
        var rows = design.equipmentCollection.ListEquipmentDataLevel;
        (rows[3].Attack, rows[5].Defend, rows[7].Hp, rows[9].Critical) = (20, 5, 50, .25f);
        var powerUp = design.GetDataPowerUp(0);
        (powerUp.percentDamage, powerUp.percentHP, powerUp.percentSpeed, powerUp.percentDef) = (.1f, .2f, .3f, .4f);
        (mode.dataPowerUp, mode.ratioExp, mode.ratioGold) = ([0, 0, 1, 2, 3, 7], 5, 2);
        var stats = new StatPlayerController(bout.Hero);
        // Bout reads Attack and Hp through the hero's stat, so the new stats have to be put there.
        bout.Hero.stat = stats;
        stats.LoadBaseStats(new DataLevel { Attack = 80, Def = 15, HpMax = 950, Crit = 1.5f, SpeedAttack = 2 }, gear);
        stats.SetPassSkillType(SkillTypeName.BoostBonus, new DataSkillLevel { enumPassivePer = .5f });
        stats.LoadPowerUps();

        float[] numbers = [bout.Attack, bout.Hp, stats.attackSpeed.GetFinal(), stats.physicalDefense.FinalValue, stats.critical.GetFinal()];
        // The boost makes .1 into .15, and power-up 0 is taken twice, its shares added: (80 + 20)
        // × 1.3 = 130. Likewise (950 + 50) × 1.3, 2 × 1.45 and (15 + 5) × 1.6. The critical factor
        // is just 1.5 + .25.
        Assert.Equal([130, 1300, 2.9f, 32, 1.75f], numbers.Select(static number => MathF.Round(number, 2)));
        Assert.Equal((400, 30), (stats.addExpRecieve.GetFinalExp(100), stats.addGoldDrop.GetFinal(10)));
    }

    [Fact]
    public void Lasting_skills_raise_the_plain_numbers_and_grant_what_their_kind_says()
    {
        using var bout = new Bout();
        var (stats, skills) = (bout.Stats, bout.Hero.skillController.ListSkillPassive);
        var plain = new DataSkillLevel { Attack = 100, AttackPer = .1f, Def = 20, DefPer = .2f, Heath = 1000, HeathPer = .3f, attackSpeed = .4f };
        skills.Add(new SkillDataInGame(0, 0, SkillTypeName.BoostBonus, plain));
        SkillTypeName[] kinds =
        [
            SkillTypeName.MoveSpeed, SkillTypeName.CriticalRate, SkillTypeName.AddGoldDrop, SkillTypeName.AddExpRecieve,
            SkillTypeName.LifeSteal, SkillTypeName.Desolator, SkillTypeName.MagicDamage, SkillTypeName.SpikeArmor,
        ];
        foreach (var kind in kinds) skills.Add(new SkillDataInGame(0, 0, kind, new DataSkillLevel { enumPassive = 1, enumPassivePer = .5f, rateChange = 1 }));
        stats.LoadSkillPassive();

        float[] numbers =
        [
            bout.Attack, stats.physicalDefense.FinalValue, bout.Hp, stats.attackSpeed.GetFinal(),
            stats.moveSpeed.GetFinal(), stats.criticalRate.GetFinal(), stats.addGoldDrop.GetFinal(10), stats.addExpRecieve.GetFinalExp(10),
            stats.lifeSteal.GetFinalHealth(10), stats.desolator.GetFinalDamage(10), stats.magicDamage.GetFinalDamage(10), stats.spikeArmor.GetFinalDamage(10),
        ];
        // Flat amounts are added before the shares: (1000 + 100) × 1.1 = 1210, (100 + 20) × 1.2 =
        // 144, and for the speed (5 + 1) × 1.5 = 9. Each 6 is 1 + 10 × .5.
        Assert.Equal([1210, 144, 14_300, 1.4f, 9, 1, 35, 6, 6, 6, 6, 6], numbers.Select(static number => MathF.Round(number, 1)));
    }

    [Fact]
    public void A_companions_numbers_are_its_row_by_its_rate_and_its_damage_follows_its_heros()
    {
        using var bout = new Bout();
        var pet = new StatPetController(bout.Hero);
        pet.InitStats(new DataLevel { Attack = 2, Speed = 6, Crit = 4, CritRate = .5f, SpeedAttack = 3 }, .5f);
        Stat.Attribute[] numbers = [pet.physicalDamage, pet.moveSpeed, pet.critical, pet.criticalRate, pet.attackSpeed];
        // The damage is 2 × the hero's 1,000 × .5, while the others are just their row's value
        // halved.
        Assert.Equal([1000, 3, 2, .25f, 1.5f], numbers.Select(static number => number.GetFinal()));
    }

    [Fact]
    public void A_hero_cries_out_twice_a_second_at_most()
    {
        using var bout = new Bout();
        var (cries, silence) = (0, new SoundData(new short[9], 1, SoundMixer.Rate));
        // The counter sits in the function that supplies the sound, so it counts the times the
        // clip is really fetched.
        bout.Hero.soundController.s_gethurt = [new SoundClip("cry", .01, () =>
        {
            cries++;
            return silence;
        })];
        for (var hit = 0; hit < 20; hit++)
        {
            bout.Suffer(Blow(null, 150));
            bout.Wait(.1f);
        }
        // The 20 hits spread over 2 seconds, with cries at about 0, .5, 1 and 1.5. They cost 50
        // each, so the hero lives through them.
        Assert.Equal(4, cries);
    }

    [Fact]
    public void A_hit_on_the_hero_is_told_by_flash_spark_flinch_red_screen_and_number()
    {
        using var bout = new Bout();
        var (hero, flinches) = (bout.Hero, 0);
        hero.skeletonAnimation.AnimationStarted += _ => flinches++;
        bout.Suffer(Blow(null, 150));
        Assert.NotEqual(Fill.None, hero.skeletonAnimation.Fill);
        Assert.Equal(("Hurt", 1, true), (hero.animGetHurt!.State, flinches, bout.Mode.controlUI.bloodHurt.Active));
        Assert.Equal("-50", Assert.Single(bout.Numbers).text.Text);

        var full = hero.skeletonAnimation.Fill.Share;
        bout.Suffer(Blow(null, 150));
        // No time has passed, so the first flash is still on. A hit during it may only flash
        // weakly, or quick hits would keep the hero white.
        Assert.InRange(hero.skeletonAnimation.Fill.Share, .1f * full, .5f * full);
        bout.Wait(.3f);
        Assert.Equal(Fill.None, hero.skeletonAnimation.Fill);
    }

    [Fact]
    public void In_a_duel_health_is_tenfold_and_the_attackers_accessories_work_on_the_hero()
    {
        using var bout = new Bout();
        var other = bout.Opponent("Barber's Razor", "Counting Beads", "Magpie's Mirror");
        // The tenfold maximum comes with the arena's rules, but health has to be filled up to it.
        bout.Hero.RecoveryFullHP();
        Assert.Equal(100_000, bout.Hp);
        bout.Suffer(Blow(other, 200));
        // The mirror's .12 is taken off the hero's 1,000. The razor shows as the bleeding and the
        // beads as the 4 extra attack below.
        Assert.Equal(880, bout.Attack, .01);
        Assert.Single(bout.Shown("Bleeding"));
        bout.Wait(1.5f);
        Assert.Equal(1004, other.stat.physicalDamage.GetFinal(), .01); // An opponent's combo never ends.
    }

    [Fact]
    public void In_a_duel_the_horn_weakens_after_two_seconds_and_the_gnats_sting()
    {
        using var bout = new Bout();
        ModeManager.Instance.CurrentModePlay = TypeMode.PVPMode;
        bout.Stats.LoadAccessory([IdOf("Horn of the Last Watch"), 0, IdOf("Gnat in Amber"), 0]);
        // Opponent sets the other hero up before it turns the arena's rules on, so the mode goes
        // back until then.
        ModeManager.Instance.CurrentModePlay = TypeMode.PVEMode;
        var other = bout.Opponent();
        bout.Wait(1.9f);
        Assert.Equal(1000, other.stat.physicalDamage.GetFinal());
        bout.Wait(.2f);
        var stats = other.stat;
        float[] numbers = [stats.physicalDamage.GetFinal(), stats.physicalDefense.FinalValue, stats.health.GetFinal()];
        Assert.Equal([880, 60, 94_000], numbers.Select(static number => MathF.Round(number)));
        // Fills the health up to the lowered maximum, so that only the stings of the next 4
        // seconds are counted.
        other.RecoveryFullHP();
        bout.Wait(4);
        // Two stings, one every 2 seconds, each .005 of 94,000 = 470.
        Assert.InRange(Lost(other), 2 * 469, 2 * 470);
    }
}
