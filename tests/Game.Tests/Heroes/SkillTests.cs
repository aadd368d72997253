/*
 * Checks what single skills, lasting effects, companions and equipment do beyond the plain table
 * of hits. Most tests build a Yard, press keys by script, let the world run for a set time and
 * then read the hits on the dummies or the state of the hero. The tests of buttons use a Campaign
 * for its controls, and the one of equipment a SampleGame that is started again to see what was
 * saved. Times are in seconds of the game, and the margins around them decide on which side of an
 * ending a blow falls.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class SkillTests
{
    /// <summary>
    /// Counts on the digit keys having consecutive values: slot 2 gives D3.
    /// </summary>
    static Key KeyOf(int slot) => Key.D1 + slot;

    [Theory]
    [InlineData(Yard.Rowan, 0), InlineData(Yard.Rowan, 1), InlineData(Yard.Brunna, 1)]
    [InlineData(Yard.Pip, 0), InlineData(Yard.Pip, 1), InlineData(Yard.Sylas, 0), InlineData(Yard.Sylas, 1)]
    [InlineData(Yard.Ondine, 0), InlineData(Yard.Ondine, 1)]
    public void A_skill_deals_clearly_more_than_blows_would_in_its_time(int kind, int branch)
    {
        using var yard = new Yard(kind, 16, branch);
        var dummy = yard.Dummies(kind < Yard.Pip ? 1.6f : 3.1f)[0];
        // The extra second lets the last blow land, while the sum is still divided by the six
        // seconds of holding.
        yard.Play("hold J 6; run 1");
        var eachSecond = dummy.Hits.Sum() / 6;
        foreach (var slot in (int[])[0, 1])
        {
            // Clears the hits of the plain blows, so that the sum below holds this slot's damage
            // alone.
            dummy.Reset(dummy.Enemy.positionX);
            var seconds = 0.0;
            // Several times, since a rain falls by chance.
            for (var cast = 0; cast < 5; cast++)
            {
                // A last use so far in the past makes the skill ready at once, whatever its rest.
                yard.Hero.skillController.GetSkill(slot)!.UsedTime = -100;
                yard.Tap(KeyOf(slot));
                // Only the time in which the hero is bound counts as the price of a cast. The six
                // seconds after it let late hits land and are left out.
                seconds += yard.Until(() => !yard.Hero.isSkill);
                yard.World.Run(6);
            }
            // If blows do 100 a second and five casts bind him for 5 seconds, the skill must have
            // dealt between 600 and 1750.
            Assert.InRange(dummy.Hits.Sum() / (eachSecond * seconds), 1.2, 3.5);
        }
    }

    [Fact]
    public void The_buttons_of_a_skill_and_of_the_dash_show_how_long_they_rest()
    {
        using var battle = new Campaign(level: 35);
        var controls = InputGameController.controls!;
        battle.Game.Play("run .1; press D1");
        Assert.Equal(battle.Hero.skillController.GetSkill(0)!.DataLevel.timeCoolDown, controls.btnSkill[0].timeCoolDown, .2);
        battle.Game.Play("run 1.2; press L");
        Assert.Equal(3, controls.btnDash.timeCoolDown, .2);
        // The dash rests on a button of its own, so of the four skill buttons only the first may
        // be cooling down.
        Assert.Equal([true, false, false, false], controls.btnSkill.Select(static button => button.isCoolDown));
    }

    [Fact]
    public void Each_button_shows_its_skill_and_those_without_one_are_locked()
    {
        using var battle = new Campaign(level: 11);
        var (buttons, skills) = (InputGameController.controls!.btnSkill, battle.Hero.skillController.ListSkillActive);
        var seen = buttons.Select(static button => (button.btnSkill.Object.Active, button.imgLockBtn!.Object.Active));
        Assert.Equal([(true, false), (true, false), (false, true), (false, true)], seen);
        // Comparing all active skills with two buttons also proves that a hero of level 11 has
        // exactly two.
        Assert.Equal(skills.Select(static skill => skill.SkillBase.Icon), buttons.Take(2).Select(static button => button.btnSkill.Image));
    }

    [Fact]
    public void Only_a_loop_can_be_steered_and_only_some_skills_begin_in_the_air()
    {
        using var yard = new Yard(level: 35);
        var (hero, from) = (yard.Hero, yard.Hero.positionX);
        // The skill key goes down while he is in the air from the jump, and nothing may start
        // there.
        yard.Play("hold K .1; hold D1 .1");
        Assert.False(hero.isSkill);
        // No key is pressed again: the skill asked for in the air has to begin by itself within a
        // second.
        yard.Until(() => hero.isSkill, 1);
        yard.Play("hold D .3; run 1");
        // An exact comparison, because this skill must not let him be steered by even a fraction.
        Assert.Equal(from, hero.positionX);
        yard.Play("hold D2 .1; hold A .5");
        // Half a second of holding A during the second skill has to carry him left by the value of
        // his moveSpeed, give or take .2.
        Assert.Equal(from - hero.stat.moveSpeed.GetFinal(), hero.positionX, .2);
        yard.Until(() => !hero.isSkill);
        yard.Play("run .5; hold K .1; hold D4 .1");
        // The companion must already be there while he is off the ground, which shows that this
        // skill did not wait for the landing.
        Assert.Equal((false, 1), (hero.grounded, yard.Mode.listPets.Count));
    }

    [Theory, InlineData(Yard.Brunna, 3), InlineData(Yard.Sylas, 1)]
    public void Stepping_in_and_out_of_an_open_box_brings_no_more_hits(int kind, int hits)
    {
        using var yard = new Yard(kind, 35, 1);
        var dummy = yard.Dummies(2)[0];
        yard.Tap(Key.D3);
        // Two frames at a distance of 2 and two at 4, over and over, so the dummy enters the box
        // anew every four frames. Hits counted by entry would go far beyond the expected number.
        for (var frame = 0; frame < 150; frame++, yard.World.Step())
            dummy.Enemy.Position = dummy.Enemy.Position with { X = yard.Hero.positionX + (frame % 4 < 2 ? 2 : 4) };
        Assert.Equal(hits, dummy.Hits.Count);
    }

    [Fact]
    public void The_storm_coat_answers_blows_for_eight_seconds()
    {
        using var yard = new Yard(Yard.Brunna, 35);
        var (hero, dummy) = (yard.Hero, yard.Dummies(5)[0]);
        // The lasting spike armour answers blows as well and would add hits that are not the
        // coat's.
        hero.statPlayer.spikeArmor.Rate = 0;
        var blow = new DamageAttack { damage = 1, canHurt = true, reduceDamage = 1, characterController = dummy.Enemy };
        yard.Tap(Key.D2);
        // The first blow falls at about 7.7 seconds and the second at about 8.2, on either side of
        // the eighth.
        yard.World.Run(7.7);
        yard.Strike(blow);
        yard.World.Run(.5);
        yard.Strike(blow);
        // The answer is rounded up: a damage of 40 gives 51.2 and so 52. Comparing the whole list
        // also fails if the second blow is answered.
        Assert.Equal([MathF.Ceiling(hero.stat.physicalDamage.GetFinal() * 1.28f)], dummy.Hits);
    }

    [Fact]
    public void Lasting_skills_add_to_his_blows()
    {
        using var yard = new Yard();
        var (hero, dummy) = (yard.Hero, yard.Dummies(1.2f)[0]);
        // A critical hit would change the damage compared below.
        hero.stat.criticalRate = new Stat.CriticalRate(0);
        hero.statPlayer.SetPassSkillType(SkillTypeName.LifeSteal, new DataSkillLevel { rateChange = 1, enumPassive = 7 });
        hero.statPlayer.SetPassSkillType(SkillTypeName.Desolator, new DataSkillLevel { rateChange = 1, enumPassive = 500 });
        hero.statPlayer.SetPassSkillType(SkillTypeName.SpikeArmor, new DataSkillLevel { rateChange = 1, enumPassive = 33 });
        hero.stat.health.Hp = 10;
        yard.Play("press J; run .5");
        // Seven drawn by one blow on top of 10. This is read before the strike below, which takes
        // health again.
        Assert.Equal(17, yard.Hp);
        yard.Strike(new DamageAttack { damage = 1, canHurt = true, reduceDamage = 1, characterController = dummy.Enemy });
        // The first hit is his own blow with .577 * 500 = 288.5 added; the second is the answer of
        // the spikes to the strike, 33 as given.
        Assert.Equal(yard.Blow + .577 * 500, dummy.Hits[0], 2.1);
        Assert.Equal(33, dummy.Hits[1]);
    }

    [Fact]
    public void Nothing_is_drawn_from_an_opponent_in_the_middle_of_a_skill_nor_by_one()
    {
        using var yard = new Yard();
        // Asking the hero for his damage is enough to draw life, so no blow has to land. Three
        // turns follow: the rival in a skill, the hero in one, and neither. The last one proves
        // that the first two were held back by isSkill and not by a missing effect.
        var (hero, rival) = (yard.Hero, yard.Rival(5));
        hero.statPlayer.SetPassSkillType(SkillTypeName.LifeSteal, new DataSkillLevel { rateChange = 1, enumPassive = 7 });
        (hero.stat.health.Hp, rival.isSkill) = (10, true);
        hero.GetDamage(0);
        Assert.Equal(10, yard.Hp);
        (rival.isSkill, hero.isSkill) = (false, true);
        hero.GetDamage(0);
        Assert.Equal(10, yard.Hp);
        hero.isSkill = false;
        hero.GetDamage(0);
        Assert.Equal(17, yard.Hp);
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void A_companion_fights_with_both_attacks_grows_and_goes_and_comes_again(int kind)
    {
        using var yard = new Yard(kind, 30);
        var (dummy, gone, struck) = (yard.Dummies(6)[0], 0, new HashSet<string>());
        yard.Mode.RegisterListener(EventID.KillPet, (_, _) => gone++);
        for (var call = 1; call <= 2; call++)
        {
            yard.Tap(Key.D4);
            var pet = (PetController)Assert.Single(yard.Mode.listPets);
            // Set anew for each companion, so that the name comes from the one now alive: the
            // animation on its track 1 at the moment the dummy is hurt.
            dummy.Enemy.onGetHurt = () => struck.Add(pet.skeletonAnimation.On(1)!.Name);
            var strength = pet.stat.physicalDamage.GetFinal();
            Assert.Equal(.65f * yard.Hero.stat.physicalDamage.GetFinal(), strength, .1);
            // After 10.5 seconds its damage has grown by half; 1.499 leaves room for rounding.
            // Another 10.5 seconds later it dies, which makes a life of 21.
            Assert.Equal(10.5, yard.Until(() => pet.stat.physicalDamage.GetFinal() >= strength * 1.499f, 12), .05);
            Assert.Equal(10.5, yard.Until(() => pet.isDead, 12), .05);
            // Its object stays active for a while after isDead, so the event and the list are
            // checked only when it has gone.
            yard.Until(() => !pet.Object.Active, 3);
            Assert.Equal((call, 0), (gone, yard.Mode.listPets.Count));
            yard.World.Run(40);
            Assert.Empty(yard.World.Scene.GetAll<SkillEffect>());
        }
        // The set is filled over both calls, and Order makes the comparison independent of which
        // attack came first.
        Assert.Equal(["attack", "attack-2"], struck.Order());
    }

    [Fact]
    public void The_jar_calls_its_friend_again_and_again()
    {
        using var yard = new Yard();
        var (dummy, counts) = (yard.Dummies(4)[0], new List<int>());
        yard.Hero.statPlayer.summoner.Init(2, 6, 4);
        yard.Hero.statPlayer.summoner.Run();
        // The pauses add up to 5.9, 6.1, 11.5 and 12.1 seconds: a friend comes between the first
        // two, is gone at the third and has been followed by another at the fourth.
        foreach (var seconds in (double[])[5.9, .2, 5.4, .6])
        {
            yard.World.Run(seconds);
            counts.Add(yard.Mode.listPets.Count);
        }
        Assert.Equal([0, 1, 0, 1], counts);
        Assert.Equal(.58f * yard.Hero.stat.physicalDamage.GetFinal(), yard.Mode.listPets[0].stat.physicalDamage.GetFinal(), .1);
        Assert.NotEmpty(dummy.Hits);
    }

    [Fact]
    public void The_sprites_keep_three_under_fire_the_wind_slows_and_the_hole_pulls()
    {
        using var yard = new Yard(Yard.Ondine, 35);
        var dummies = yard.Dummies(2, -2, 5.5f, -6);
        // Takes the second row of the skill's table, and a last use long enough ago to cast it at
        // once.
        var sprites = yard.Hero.skillController.GetSkill(0)!;
        (sprites.DataLevel, sprites.UsedTime) = (sprites.SkillBase.DataLevel[1], -60);
        yard.Play("press D1; run 7");
        Assert.Equal(3, dummies.Count(static dummy => dummy.Hits.Count > 0));
        Assert.Equal(15, dummies.Sum(static dummy => dummy.Hits.Count));

        // Worked out anew at each call: final speed over base speed, first the four dummies in
        // their order and then the hero.
        var speeds = () => dummies.Select(static dummy => (BaseCharacterController)dummy.Enemy).Append(yard.Hero)
            .Select(static fighter => fighter.stat.moveSpeed.GetFinal() / fighter.stat.moveSpeed.BaseValue);
        yard.Play("press D2; run 2");
        // Only the dummies at 2 and -2 are near enough to be halved; those at 5.5 and -6 keep
        // their speed.
        Assert.Equal([.5f, .5f, 1, 1, 1.3f], speeds());
        yard.World.Run(5);
        // The dummies have recovered after 7 seconds while the hero is still faster; his bonus is
        // asked for again after the hole.
        Assert.Equal([1, 1, 1, 1, 1.3f], speeds());

        // Drops the hits it may have from the skills before, so that the count below is the hole's
        // alone.
        dummies[2].Forget();
        yard.Mode.SpawnCoinInMap(1, new Vector3(6, 0, 0));
        var coin = yard.Mode.listCoinInGame[0];
        yard.Play("press D3; run 4");
        // The coin and the third dummy are both drawn to the same point, 3.6 ahead of the hero.
        Assert.Equal(yard.Hero.positionX + 3.6, coin.Position.X, .1);
        yard.World.Run(4);
        Assert.Equal(1, speeds().Last());
        Assert.Equal(yard.Hero.positionX + 3.6, dummies[2].Enemy.positionX, .1);
        Assert.InRange(dummies[2].Hits.Count, 8, 9);
        Assert.Empty(yard.World.Scene.GetAll<SkillEffect>());
    }

    [Theory]
    [InlineData(0, 0), InlineData(0, 1), InlineData(1, 0), InlineData(1, 1), InlineData(2, 0), InlineData(2, 1)]
    [InlineData(3, 0), InlineData(3, 1), InlineData(4, 0), InlineData(4, 1)]
    public void Every_hero_comes_through_all_its_skills_with_what_it_said_it_would_need(int kind, int branch)
    {
        using var yard = new Yard(kind, 35, branch);
        var dummy = yard.Dummies(1.5f)[0];
        yard.Play("press J; run 1");
        Assert.NotEmpty(dummy.Hits);
        for (var slot = 0; slot < 4; slot++)
        {
            yard.Tap(KeyOf(slot));
            // The next key waits until the cast before it no longer shields him.
            yard.Until(() => yard.Hero.CanHurt, 4);
        }
        yard.World.Run(25);
        var told = HeroTemplates.For(yard.Hero).Select(static want => want.Template.Name + "_pool");
        // Resting effects are looked through, too, and the name of the parent tells the pool: a
        // template X belongs in X_pool. An effect from a template that HeroTemplates did not
        // announce is left over and fails.
        Assert.Empty(yard.World.Scene.GetAll<SkillEffect>(true).Select(static effect => effect.Object.Parent!.Name).Except(told));
        Assert.Empty(yard.Faults);
    }

    [Fact]
    public void Equipment_grows_below_its_hero_for_a_price_and_is_saved()
    {
        var game = new SampleGame(new SamplePlayer(Level: 11));
        var (ring, rows) = (new Ring(Stat.StatType.Health, 0), ObjectDataManager.Instance.equipmentCollection.ListEquipmentDataLevel);
        ring.LevelEquip.SetLevel(9);
        Assert.True(ring.CanUpdate());
        var purse = ResourcesUtil.Instance;
        // With no souls left, gold alone decides whether the ring can grow.
        purse.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, (int)purse.GetResourceSoul(), false);
        // Leaves one coin less than the price: of 1000 gold at a price of 300 it takes 701, and
        // 299 remain.
        purse.SubResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, (int)purse.GetResourceGold() - rows[9].PriceGold + 1, false);
        Assert.False(ring.CanUpdate());
        purse.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, 1, false);
        Assert.True(ring.CanUpdate());
        // Pays for the following level in advance, so that the refusal after the increase comes
        // from the hero's level 11 and not from the purse.
        purse.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, rows[10].PriceGold, false);
        ring.IncreaseLevel();
        Assert.False(ring.CanUpdate());
        // Rows are found by level: at 10 the ring has the health of row 10, promises that of row
        // 11 and asks the price of row 10.
        Assert.Equal((rows[10].Hp, rows[11].Hp, rows[10].PriceGold), (ring.Stat.BaseValue, ring.StatsNext.BaseValue, ring.Resources.GetResource(0)));

        using var later = game.Restart();
        var (record, summary) = (GameManager.Instance.currentDataPlayer, GameManager.Instance.GetDataCreatePlayerInfo());
        // The level must be in the player's record and in the summary of the hero as well, and the
        // other ring keeps its 3.
        Assert.Equal((10, 10, 3), (record.itemRing.level, summary.LvRing, record.itemVong.level));
    }
}
