/*
 * Tests accessories that change the hero's own numbers, healing, dashes and finds. Most tests
 * dress the hero in a Bout, let hits, kills or time pass, and read the stats, the health or the
 * signs. The bare hero has 1000 attack, 100 defence and 10,000 health, and the expected figures
 * build on these. Accessories go on by name through Dress, or through LoadAccessory as a flat list
 * in which each id is followed by its level.
 */
using Tavro.Stat;
using static Tavro.Tests.Bout;

namespace Tavro.Tests;

/// <summary>Accessories that change the hero. Their numbers stand in Bout.Things.cs.</summary>
public sealed class AccessoryTests
{
    /// <summary>
    /// One bout serves all rows, and each expected number assumes that nothing from the row before
    /// is still worn. The allowed error grows with the number, .01 % of it.
    /// </summary>
    [Fact]
    public void Plain_properties_raise_their_numbers()
    {
        // Where an accessory sets two numbers, Read folds them into one: the jar's 1025 stands for
        // a duration of 10 and a spawn time of 25. The purse draws at random, so the highest of
        // 300 draws is taken. The shell's seven shots add up to six plain ones and one of 1.5,
        // hence 1200 * 7.5.
        using var bout = new Bout();
        (string Name, Func<StatPlayerController, float> Read, float Expected)[] cases =
        [
            ("Tin Whistle", static s => s.attackSpeed.GetFinal(), 1.12f),
            ("Snail Shell", static s => s.physicalDefense.FinalValue, 150),
            ("Patient Heron", static s => s.physicalDamage.GetFinal(), 1150),
            ("Coat Button", static s => s.health.Hp, 11_200),
            ("Horseshoe", static s => s.addGoldDrop.GetFinal(100), 240),
            ("Old Boot", static s => s.moveSpeed.GetFinal(), 5.75f),
            ("Slingshot", static s => s.criticalRate.GetFinal(), .11f),
            ("Fish Hook", static s => s.critical.GetFinal(), 2.8f),
            ("Blunt Quill", static s => s.addExpRecieve.GetFinalExp(100), 15),
            ("Copper Thimble", static s => s.physicalResistance.GetFinal(1000), 890),
            ("Loose Cobble", static s => s.physicalResistance.GetFinal(1000), 820),
            ("Salt Pig", static s => s.magicResistance.GetFinal(100), 80),
            ("Pot Helmet", static s => s.critResistance.GetFinal(2), 1.5f),
            ("Bar of Soap", static s => s.dodgeAttack.Rate + s.dodgeAttack.FinalValue, .85f),
            ("Moth Net", static s => s.dropRateMaterial.Rate, .25f),
            ("Bottled Storm", static s => s.addMagicDamageAccessory.GetFinalDamage(1000), 60),
            ("Sleeping Bat", static s => s.lifeSteal.Multiplier, .03f),
            ("Iron Woodpecker", static s => s.desolator.Multiplier, .05f),
            ("Torn Purse", static s => Enumerable.Range(0, 300).Max(_ => MathF.Round(s.dropGold.GetFinal(), 1)), 3),
            ("Dragonfly Brooch", static s => s.doubleDash.Time, .8f),
            ("Firefly Jar", static s => s.summoner.Duration * 100 + s.summoner.TimeSpawn, 1025),
            ("Pocket Orrery", static s => s.rateMultiMagicDamage.Rate + s.rateMultiMagicDamage.Multiplier, 1.72f),
            ("Seventh Shell", static s => Enumerable.Range(0, 7).Sum(_ => Shoot(s)), 1200 * 7.5f),
        ];
        Assert.All(cases, item =>
        {
            Dress(bout.Hero, item.Name);
            Assert.Equal(item.Expected, item.Read(bout.Stats), item.Expected * .0001f);
        });

        // The shot must be counted before the damage is read, since the count decides whether this
        // is the strong one.
        static float Shoot(StatPlayerController stats)
        {
            stats.theLastBullet.IncreaseBullet();
            return stats.physicalDamage.GetFinal();
        }
    }

    /// <summary>Fifty kills, each worth 3 gold, which every hero finds twice, and 4 points of experience.</summary>
    [Theory]
    [InlineData("Coat Button", "+12% health", 300, 200), InlineData("Horseshoe", "+20% gold from enemies", 360, 200)]
    [InlineData("Blunt Quill", "+15% experience from enemies", 300, 230), InlineData("Firefly Jar", "+30% gold from enemies", 390, 200)]
    public void Small_enemies_too_pay_as_much_more_as_the_text_says(string worn, string text, int gold, int points)
    {
        using var bout = new Bout(Rowan, worn);
        Assert.Contains(AccessoriesHelper.GetAccessoryData(IdOf(worn)).listIdsPropertype, id => AccessoriesHelper.GetPropertyData(id).GetText(0) == text);
        // Fractions must not be lost on small sums. With the horseshoe a kill is worth 3 * 2 * 1.2
        // = 7.2 gold, which makes 360 after fifty; rounded at each kill it would be 350. In the
        // same way 4.6 points of experience make 230, not 250.
        for (var kill = 0; kill < 50; kill++)
        {
            bout.Mode.DropGold(3, new Vector2(3, 5), Vector3.Zero);
            bout.Mode.AddExpToPlayer(4, true);
        }
        Assert.Equal((gold, points), (bout.Mode.listCoinInGame.Sum(static coin => coin.Get<CoinInGame>()!.valueCoin), bout.Mode.expEndGame));
    }

    /// <summary>Whichever of the two is put on first.</summary>
    [Fact]
    public void What_is_worn_never_weakens_what_else_is_worn_or_learnt()
    {
        using var bout = new Bout();
        (string One, string Other, Func<StatPlayerController, float> Read, float Expected)[] cases =
        [
            ("Dragonfly Brooch", "The Door Without a House", static s => s.doubleDash.Time, 1.5f),
            ("Chestnut Burr", "Crown of the Briar Stag", static s => s.spikeArmor.Rate + s.spikeArmor.Multiplier, .3f + 2.1f),
            ("Slice of Pie", "Sleeping Bat", static s => s.playerHealth.ValueWhenKillEnemy!.GetFinal(10_000), 260),
            ("Nutcracker", "Iron Woodpecker", static s => s.oneTimeReduceDefensePlayerEnemy.rawBonus!.Multiplier, -.48f),
        ];
        // Each pair is put on in both orders, as a later accessory could overwrite what an earlier
        // one has set. The brooch alone gives .8 seconds for the second dash, but beside the door
        // it must be 1.5 either way.
        Assert.All(cases, item =>
        {
            Dress(bout.Hero, item.One, item.Other);
            Assert.Equal(item.Expected, item.Read(bout.Stats), .0001f);
            Dress(bout.Hero, item.Other, item.One);
            Assert.Equal(item.Expected, item.Read(bout.Stats), .0001f);
        });

        Dress(bout.Hero, "Cracked Hourglass", "The Door Without a House");
        // The hourglass alone needs twenty seconds; worn with the door, a dodge must be ready
        // after 12.2.
        bout.Wait(12.2f);
        Assert.True(bout.Stats.dodgeAttack.CanDodge());

        // Undresses first, so that only the learnt skill and the burr meet. Loading the burr must
        // leave the skill's rate of .35 alone, while the multiplier ends at 1.8.
        Dress(bout.Hero);
        bout.Stats.SetPassSkillType(SkillTypeName.SpikeArmor, new DataSkillLevel { rateChange = .35f, enumPassivePer = 1 });
        bout.Stats.LoadAccessory([IdOf("Chestnut Burr"), 0]);
        Assert.Equal((.35f, 1.8f), (bout.Stats.spikeArmor.Rate, bout.Stats.spikeArmor.Multiplier));
    }

    [Fact]
    public void A_property_counts_by_its_level_for_its_hero_and_in_its_kind_of_fight()
    {
        using var bout = new Bout();
        var heron = AccessoriesHelper.GetAccessoryData(IdOf("Patient Heron"));
        // Writes a value for level 10 into the property that the next load reads, so that it
        // differs from the 15 % of level 0.
        AccessoriesHelper.GetPropertyData(heron.listIdsPropertype[^1]).valuePerLevel![10] = .35f;
        // The last id has no level after it and must add nothing: 1000 * 1.35 = 1350 counts the
        // heron once.
        bout.Stats.LoadAccessory([heron.id, 10, heron.id]);
        Assert.Equal(1350, bout.Attack, .01);
        (ApplyType Where, int Hero, bool InDuel, bool Counts)[] cases =
        [
            (ApplyType.ALL, -1, true, true), (ApplyType.ALL, Rowan, false, true), (ApplyType.ALL, Brunna, false, false), (ApplyType.BOSS, -1, false, false),
            (ApplyType.ENEMIES, -1, false, true), (ApplyType.ENEMIES, -1, true, false),
            (ApplyType.PLAYER, -1, true, true), (ApplyType.PLAYER, -1, false, false),
        ];
        Assert.All(cases, item =>
        {
            ModeManager.Instance.CurrentModePlay = item.InDuel ? TypeMode.Ladder : TypeMode.PVEMode;
            // Loaded properties stay on, so each row measures its own gain. A flat 10 is raised by
            // the heron's 35 % to 13.5. A hero of -1 stands for any hero; otherwise the id must be
            // that of the hero in the bout, here Rowan.
            var before = bout.Attack;
            var property = new PropertyData { statType = StatType.PhysicalDamage, value = 10, isNormal = true };
            (property.applyToUnit, property.applyToHero) = (item.Where, item.Hero);
            bout.Stats.LoadProperty(property, 0);
            Assert.Equal(item.Counts ? 13.5 : 0, bout.Attack - before, .01);
        });
    }

    /// <summary>
    /// The sum runs 5000 + 8 for the hit - 80 for the blow = 4928, and the kill and the coins add
    /// 220 between them.
    /// </summary>
    [Fact]
    public void Hits_blows_kills_and_coins_heal()
    {
        using var bout = new Bout(Rowan, "Honey Pot", "Bandage Roll", "Slice of Pie", "Clay Hedgehog");
        var foe = bout.Foe();
        bout.Hp = 5000;
        bout.Strike(foe);
        Assert.Equal(5008, bout.Hp);
        Assert.Equal(80, bout.Suffer(Blow(foe, 200)));
        foe.ReduceHealth(FoeLife, false);
        bout.Stats.addHealthGold.AddHealth(100, bout.Hero.posShowLostHp);
        Assert.Equal(4928 + 100 + 120, bout.Hp, .01);
        Assert.Single(bout.Shown("Mend"));
    }

    /// <summary>
    /// The hero dies first, and then each way to heal is tried: a kill, a healing buff, and a wait
    /// long enough for the lamp's five-second turn.
    /// </summary>
    [Fact]
    public void Nothing_heals_the_fallen()
    {
        using var bout = new Bout(Rowan, "Bandage Roll", "Slice of Pie", "The First Lamp");
        var foe = bout.Foe();
        bout.Suffer(Blow(foe, 1e6f));
        foe.ReduceHealth(FoeLife, false);
        bout.Hero.buffController.buffHealth!.Execute(0, .2f);
        bout.Wait(5.1f);
        Assert.Equal((true, 0), (bout.Hero.isDead, bout.Hp));
    }

    [Fact]
    public void Every_property_of_every_accessory_tells_the_player_what_it_does()
    {
        using var bout = new Bout();
        var properties = AllAccessories.SelectMany(static id => AccessoriesHelper.GetAccessoryData(id).listIdsPropertype);
        // Ends in the stat types, so that a failure names the properties that have no text.
        Assert.Empty(properties.Select(AccessoriesHelper.GetPropertyData).Where(static one => one.localize == "").Select(static one => one.statType));
    }

    [Fact]
    public void The_candle_heals_and_the_fiddle_costs_by_the_clock_but_never_the_last_point_nor_out_of_the_fight()
    {
        using var bout = new Bout(Rowan, "Feverish Fiddle");
        bout.Hp = 300;
        bout.Wait(10.1f);
        Assert.Equal(150, bout.Hp);
        // Both calls would leave less than one point, .1 and then .3, and neither may kill the
        // hero.
        bout.Hp = 150.3f;
        bout.Stats.playerReduceTimeHealthLoop.ChangeHealth(150.2f);
        bout.Hp = 150.9f;
        bout.Stats.playerReduceTimeHealthLoop.ChangeHealth(150.6f);
        Assert.False(bout.Hero.isDead);

        bout.Stats.LoadAccessory([IdOf("Candle Stub"), 0]);
        bout.Hp = 10;
        bout.Wait(10.1f);
        Assert.Equal(160, bout.Hp, .01);
        // With isControl off the fight is over for the hero, and the candle must stop healing.
        bout.Hero.isControl = false;
        bout.Wait(5);
        Assert.Equal(160, bout.Hp, .01);
    }

    /// <summary>
    /// Thirty hits take each accessory to its limit. Health is read as bout.Hp, so the hero's
    /// present points must grow along with the whole. After 4.1 seconds without a hit, three of the
    /// accessories fall back to 1000 attack and the others keep their gain.
    /// </summary>
    [Theory]
    [InlineData("Endless Yarn", 1125, 292.5f, 13_850)]
    [InlineData("Music Box", 1105, 110.5f, 11_050)]
    [InlineData("Patchwork Heart", 1000, 140, 11_400)]
    [InlineData("Ferryman's Harpoon", 1125, 100, 10_000)]
    [InlineData("Cuckoo Clock", 1120, 150, 11_000)]
    [InlineData("Unsent Letter", 1100, 100, 10_000)]
    [InlineData("Counting Beads", 1120, 100, 10_000)]
    public void Thirty_hits_make_the_hero_grow_as_far_as_it_can(string accessory, float attack, float defence, float health)
    {
        using var bout = new Bout(Rowan, accessory);
        bout.Strike(bout.Foe(), 30);
        Assert.Equal(attack, bout.Attack, .01);
        Assert.Equal(defence, bout.Stats.physicalDefense.FinalValue, .01);
        Assert.Equal(health, bout.Hp, .1);
        bout.Wait(4.1f);
        Assert.Equal(accessory is "Cuckoo Clock" or "Unsent Letter" or "Counting Beads" ? 1000 : attack, bout.Attack, .01);
    }

    /// <summary>
    /// Pauses of .9 seconds keep the combo alive and 1.1 breaks it, which is told as 0 before the
    /// next hit counts as 1 again. With nothing worn, a combo leaves the attack as it was.
    /// </summary>
    [Fact]
    public void A_combo_is_told_and_ends_a_second_after_its_last_hit()
    {
        using var bout = new Bout();
        var (foe, told) = (bout.Foe(), new List<int>());
        bout.Mode.RegisterListener(EventID.ComboHit, (_, total) => told.Add((int)total!));
        foreach (var pause in (float[])[.9f, .9f, 1.1f, 0])
        {
            bout.Strike(foe);
            bout.Wait(pause);
        }
        Assert.Equal([1, 2, 3, 0, 1], told);
        Assert.Equal(1000, bout.Attack);
    }

    [Fact]
    public void The_lamp_raises_everything_every_five_seconds_ten_times()
    {
        using var bout = new Bout(Rowan, "The First Lamp");
        bout.Wait(5.1f);
        Assert.Equal(1015, bout.Attack, .01);
        Assert.Contains(bout.Numbers, static number => number.text.Text == "Power Up");
        // Brings the time to 65 seconds, enough for thirteen rises of 1.5 %. The attack must stop
        // at ten of them, 1150 and not 1195.
        bout.Wait(60);
        Assert.Equal([1150, 115, 15_700], new[] { bout.Attack, bout.Stats.physicalDefense.FinalValue, bout.Hp }.Select(static value => MathF.Round(value)));
        Assert.False(bout.Hero.isInfluencedByEnvironment);
    }

    [Fact]
    public void The_heron_makes_a_critical_hit_likelier_until_one_comes()
    {
        using var bout = new Bout(Rowan, "Patient Heron");
        // Each miss adds one point in a hundred, so after 100 misses the chance is 1 and a
        // critical hit is certain. The loop therefore cannot end without one, and the check below
        // can expect the chance to be back at 0.
        for (var misses = 0; misses <= 100; misses++)
        {
            Assert.Equal(misses * .01, bout.Stats.criticalRate.GetFinal(), .0001);
            if (bout.Hero.GetDamage(0).isCrit) break;
        }
        Assert.Equal(0, bout.Stats.criticalRate.GetFinal());
    }

    [Theory]
    [InlineData(Sylas, 1.42f)]
    [InlineData(Rowan, 1.27f)]
    public void The_glove_quickens_only_the_archer_and_for_two_seconds(int hero, float speed)
    {
        using var bout = new Bout(Rowan, "Falconer's Glove");
        var foe = bout.Foe();
        // The glove is put on as Rowan and the id changed afterwards, so the hero is judged when
        // he hits and not when he dresses. Sylas gains .15 on top of the 1.27 that both have, and
        // loses it within 2.1 seconds.
        bout.Hero.id = hero;
        bout.Strike(foe, 60);
        Assert.Equal(speed, bout.Stats.attackSpeed.GetFinal(), .001);
        bout.Wait(2.1f);
        Assert.Equal(1.27, bout.Stats.attackSpeed.GetFinal(), .001);
    }

    [Fact]
    public void A_second_dash_that_is_not_taken_leaves_the_rest_of_the_first_on_the_button()
    {
        using var bout = new Bout(Rowan, "Dragonfly Brooch");
        bout.Play("press L");
        var (button, from) = (InputGameController.controls!.btnDash, bout.Hero.inputHandler.timeToDash);
        bout.World.Until(() => button.isCoolDown);
        // The button shows no rest while the second dash is still open. When that chance lapses,
        // the rest is 3 seconds from the first dash less the time already gone, so waiting for a
        // second dash costs nothing extra.
        Assert.Equal(from + 3 - bout.World.Clock.GameTime, button.timeCoolDown, .05);
        bout.World.Until(() => !button.isCoolDown);
        bout.Play("press L");
        Assert.True(bout.Hero.inputHandler.timeToDash > from);
    }

    /// <summary>Taken at the last moment, the second dash ends when its time is long over.</summary>
    [Theory, InlineData(.1f), InlineData(.7f)]
    public void The_brooch_allows_one_more_dash_for_a_moment(float pause)
    {
        using var bout = new Bout(Rowan, "Dragonfly Brooch");
        var (dashes, rests) = (0, new List<bool>());
        // Counts dashes by their animation, since a press of the key alone does not prove that one
        // took place.
        bout.Hero.skeletonAnimation.AnimationStarted += playing => dashes += playing.Name == "dash" ? 1 : 0;
        for (var i = 0; i < 3; i++)
        {
            bout.Play("press L");
            // Returns at once after the third press, as no dash begins. The button is free after
            // the first dash only, because the second uses up the brooch's extra one.
            bout.World.Until(() => !bout.Hero.inputHandler.isDash);
            bout.Wait(pause);
            rests.Add(InputGameController.controls!.btnDash.isCoolDown);
        }
        Assert.Equal(2, dashes);
        Assert.Equal([false, true, true], rests);
    }

    [Fact]
    public void The_purse_shakes_out_coins_and_the_kettle_drops_potions()
    {
        using var bout = new Bout(Rowan, "Torn Purse", "Pedlar's Kettle");
        bout.Strike(bout.Foe(), 3);
        Assert.NotEmpty(bout.World.Scene.GetAll<CoinInGame>());
        // Until gives the seconds that passed, with 50 as the limit, so this checks when the first
        // potion falls and not only that it does.
        Assert.InRange(bout.World.Until(() => bout.World.Scene.GetAll<BonusInGame>().Count > 0, 50), 19, 22);
    }

    [Fact]
    public void Everything_worn_at_once_fights_without_a_fault_and_shows_only_what_was_announced()
    {
        using var bout = new Bout(Brunna);
        // Builds the flat list of ids and levels, with each accessory at level 10.
        bout.Stats.LoadAccessory([.. Bout.AllAccessories.SelectMany(static id => (int[])[id, 10])]);
        var announced = StatusTemplates.For(bout.Hero).Select(static item => item.Template.Name).ToList();
        for (var i = 0; i < 8; i++) bout.Mode.Spawn(i % 3, 90);
        bout.Play("hold J 30");
        // Hidden effects are included, and the part of the name before the underscore is compared
        // with the template's name. Finding "Harpooned" proves that effects were seen at all; with
        // an empty list the check after it would pass for nothing.
        var seen = bout.World.Scene.GetAll<StatusEffect>(true).Select(static effect => effect.Object.Name.Split('_')[0]).Distinct().ToList();
        Assert.Contains("Harpooned", seen);
        Assert.Empty(seen.Except(announced));
        Assert.Empty(bout.Faults);
    }
}
