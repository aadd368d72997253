/*
 * Turns the hero's accessories into bonuses and running effects. LoadAccessory puts on each
 * accessory's model and passes its properties to LoadProperty, which drops those meant for another
 * hero or kind of battle and splits the value into an amount or a share. A property that plainly
 * raises an attribute becomes a bonus on it; the others go to GrantEffect, which sets up the
 * effect and starts it where it runs by itself. The attributes and effects must exist before
 * loading begins, because the code here mostly fills them and does not make them.
 */
using Tavro.Stat;

namespace Tavro.Fighters;

// What each property of an accessory grants.
public sealed partial class StatPlayerController
{
    const int Ondine = 4, MostCritStacks = 1000;
    const float GrailPeriod = 5, HeartHeight = 1.3f;

    /// <summary>She lands so many hits that what works on each is weaker for her.</summary>
    float PerHitShare => Hero.id == Ondine ? .25f : 1;

    /// <summary>The kinds of property that count in this battle.</summary>
    public HashSet<StatType> Granted { get; } = [];

    /// <summary>
    /// The stages set through this exist only on the hero's kind of damage, so physicalDamage must
    /// already hold a PlayerPhysicalDamage, or the cast throws.
    /// </summary>
    PlayerPhysicalDamage DamageStages => (PlayerPhysicalDamage)physicalDamage;

    /// <param name="ListAccessories">In pairs: an accessory, then its level.</param>
    public void LoadAccessory(List<int> ListAccessories)
    {
        // An accessory without a level after it is left out: of 7, 3, 12 only accessory 7 at level
        // 3 is loaded.
        for (var i = 0; i + 1 < ListAccessories.Count; i += 2)
        {
            // An opponent may have an empty place.
            if (ListAccessories[i] < 0) continue;
            var accessory = AccessoriesHelper.GetAccessoryData(ListAccessories[i]);
            // The model is put on whether or not any of the properties below turns out to apply.
            CreateAccessory(accessory.Name);
            // A level below zero is read as level 0.
            foreach (var id in accessory.listIdsPropertype) LoadProperty(AccessoriesHelper.GetPropertyData(id), Math.Max(0, ListAccessories[i + 1]));
        }
    }

    public void LoadProperty(PropertyData property, int level)
    {
        // Both checks come before Granted is touched, so a property that does not count here
        // leaves no trace in it.
        if (!IsApplyToUnit(property.applyToUnit) || !IsApplyToHero(property.applyToHero)) return;
        Granted.Add(property.statType);
        var value = property.ValueAt(level);
        // A value of .2 becomes amount 0 and share .2, or amount .2 and share 0 if the property is
        // normal. Effects that read only one of the two get zero if the table marks the other
        // kind.
        var (amount, share) = property.isNormal ? (value, 0f) : (0f, value);
        if (PlainlyRaisedBy(property.statType) is { } attribute) attribute.AddBonus(new Bonus(amount, share));
        else GrantEffect(property.statType, amount, share, property.valueCustom, level);
    }

    /// <summary>
    /// A duel takes the PLAYER properties and any other battle the ENEMIES ones, while ALL counts
    /// in both.
    /// </summary>
    public static bool IsApplyToUnit(ApplyType applyType) => applyType == ApplyType.ALL || applyType == (Duel.IsOn ? ApplyType.PLAYER : ApplyType.ENEMIES);

    /// <summary>
    /// An id of -1 stands for every hero.
    /// </summary>
    public bool IsApplyToHero(int heroId) => heroId == -1 || heroId == Hero.id;

    public void CreateAccessory(string name)
    {
        if (ObjectDataManager.GetAccessory(name) is { } model) SetDefaultAccessory(model);
    }

    public void SetDefaultAccessory(SceneObject obj) => SpecialAccessory.PutOn(obj, Hero.heart);

    /// <summary>
    /// Null sends the property on to GrantEffect. A new type that only raises an attribute needs a
    /// row here and no case there.
    /// </summary>
    Stat.Attribute? PlainlyRaisedBy(StatType type) => type switch
    {
        StatType.Health => health,
        StatType.PhysicalDamage => physicalDamage,
        StatType.AttackSpeed => attackSpeed,
        StatType.MoveSpeed => moveSpeed,
        StatType.PhysicalDefense => physicalDefense,
        StatType.CritDamage => critical,
        StatType.MagicResistance => magicResistance,
        StatType.AddHealthGold => addHealthGold,
        StatType.AddGoldDrop => addGoldDrop,
        StatType.AddExpReceive => addExpRecieve,
        StatType.PhysicalResistance => physicalResistance,
        StatType.CritResistance => critResistance,
        StatType.Desolator => desolator,
        StatType.LifeSteal => lifeSteal,
        StatType.ExcaliburHealthToDamage => excalibur,
        StatType.BrickHealthToDamage => brick,
        _ => null,
    };

    /// <summary>
    /// Of amount and share one is zero. The second value is a time, a rate or a count. Where two accessories grant the same, or a skill does,
    /// only what becomes a bonus adds up. Of most other values the last one counts.
    /// </summary>
    void GrantEffect(StatType type, float amount, float share, float second, int level)
    {
        var bonus = new Bonus(amount, share);
        // The table gives most weakenings as positive numbers, so they are turned round once here:
        // an amount of 5 becomes -5.
        var loss = new Bonus(-amount, -share);
        // Rounded to the nearest whole, where the cases that cast the second value themselves cut
        // it off: 2.9 is 3 here and 2 there.
        var count = (int)MathF.Round(second);
        // There is no default, so a type without a case is noted in Granted and changes nothing
        // else.
        switch (type)
        {
            // Harder blows
            case StatType.CritRate: criticalRate.AddBonus(new Bonus(share, 0)); break;
            // The same object is kept in countDownStack and added as a bonus, so stacks counted
            // through the one show in the other. The share goes in as the amount, as it does for
            // CritRate.
            case StatType.CriticalRateStackCount: criticalRate.AddBonus(criticalRate.countDownStack = new CountStackBonus(MostCritStacks, share, 0)); break;
            // The damage gets its combo stage only here, so a hero without this property has none.
            // The last bullet and the philosopher's stone are attached in the same way.
            case StatType.ComboHit: (comboHit.Percent, DamageStages.comboHit) = (share, comboHit); break;
            case StatType.TheLastBullet:
                theLastBullet.AddBonus(bonus);
                (theLastBullet.BulletGetDamage, DamageStages.damageSuper) = (count, theLastBullet);
                break;
            case StatType.PhilosopherStone:
                philosopherStone.AddBonus(bonus);
                (philosopherStone.PercentHpToDamage, DamageStages.philosopherStone) = (second, philosopherStone);
                break;
            case StatType.GriffinFeather: Grant(griffinFeather, bonus, second); break;
            // The second value of the table is not used; 1 is passed in its place.
            case StatType.AddDamageMagic: Grant(addMagicDamageAccessory, bonus, 1); break;
            // The rate and the multiplier come as two properties, one read from the share and the
            // other from the amount. Each sets only its own half, so their order does not matter.
            case StatType.RateMultiMagicDamage: rateMultiMagicDamage.Rate = share; break;
            case StatType.MultiMagicDamage: rateMultiMagicDamage.Multiplier = amount; break;

            // Growing in the battle
            case StatType.MaskOfGreed: maskOfGreed.Run(amount, share, (int)second); break;
            case StatType.PandoraBox: pandoraBox.Run(amount, share, (int)second); break;
            // The second value is the count here, so the period has to come from a constant.
            case StatType.HolyGrail: holyGrail.Run(GrailPeriod, count, amount, share); break;
            case StatType.PhysicalDamageStackPlayerEnemy: physicalDamage.AddBonus(GrowsWithHits(StatusMoment.AttackGain)); break;
            case StatType.PhysicalDefenseStackPlayerEnemy: physicalDefense.AddBonus(GrowsWithHits(StatusMoment.DefenceGain)); break;
            case StatType.HealthStackPlayerEnemy: health.AddBonus(GrowsWithHits(StatusMoment.Mend)); break;
            case StatType.EnvyTimeAddAttackPlayer: maskOfEnvy.SetTimeAddAttack(second, amount, share); break;
            case StatType.EnvyTimeAddDefensePlayer: maskOfEnvy.SetTimeAddDefense(second, amount, share); break;
            case StatType.EnvyTimeAddHealthPlayer: maskOfEnvy.SetTimeAddHealth(second, amount, share); break;
            case StatType.LustTimeAddAttackPlayer: maskOfLust.SetTimeAddAttack(second, amount, share); break;

            // Guards
            case StatType.DodgeAttack: Grant(dodgeAttack, bonus, second); break;
            // The shorter time wins, as the setter ignores one that is not below what it has:
            // after 8, a 10 changes nothing. A time that is accepted starts its countdown at once,
            // so the first dodge has to be waited for.
            case StatType.DodgeAttackLoopTime: dodgeAttack.SetDodgeAttackLoopTime(amount); break;
            // The longer time wins, so .5 followed by .3 stays .5. Setting it also enables the
            // second dash.
            case StatType.DoubleDash: doubleDash.Time = Math.Max(doubleDash.Time, amount); break;
            case StatType.BlockDamage:
                Grant(blockDamage, bonus, second);
                // Makes the visible shield, and only once however often this is granted. Without a
                // model the blocking still works, unseen.
                blockDamage.Run();
                break;
            // The bonuses add up, but of the rates the highest is kept.
            case StatType.SpikeArmor: Grant(spikeArmor, bonus, Math.Max(spikeArmor.Rate, second)); break;
            case StatType.RangerResistance: physicalResistance.SetRangerResistance(bonus); break;
            case StatType.NotInfluentedWeather: Hero.isInfluencedByEnvironment = false; break;
            case StatType.RebornPhilosopherStone: philosopherStone.PercentRebornHp = share; break;
            // Setting the time is what enables the last stand.
            case StatType.HealthInvincialTime: healthInvincialTime.Time = amount; break;
            // This alone does nothing: the damage is added only when the last stand begins, and
            // that needs its own time from the property above.
            case StatType.AddDamageInvincialTime: (healthInvincialTime.addDamage, healthInvincialTime.time) = (bonus, second); break;

            // The hero's own health
            case StatType.AddHealthLoopTime: playerHealth.Set_AddHealthLoopTime(second, bonus); break;
            case StatType.PlayerReduceTimeHealthLoop: Start(playerReduceTimeHealthLoop, bonus, second); break;
            // The unit is made by the first grant, and later ones add to it. The next two work
            // alike.
            case StatType.AddHealthAttack: (playerHealth.ValueWhenAttack ??= new HealthUnit()).AddBonus(bonus); break;
            case StatType.AddHealthBeAttacked: (playerHealth.ValueWhenBeAttacked ??= new HealthUnit()).AddBonus(bonus); break;
            case StatType.AddHealthKilledEnemy: (playerHealth.ValueWhenKillEnemy ??= new HealthUnit()).AddBonus(bonus); break;

            // Harm beside the blows
            case StatType.MaskOfSevenSins: Start(maskOfSevenSins, bonus, second); break;
            case StatType.CursedDoll: Start(cursedDoll, bonus, second); break;
            case StatType.Katana: katana.SetBleed(second, amount); break;
            case StatType.BlackAcid:
                // Init makes the wound that Run's beats hand out, so it comes first. The second
                // value is how long the wound lasts and the amount is its damage.
                blackAcid.Init(second, amount);
                blackAcid.Run();
                break;
            case StatType.DongSonDrum: CreateDrum(bonus, second); break;
            case StatType.Summoner:
                summoner.Init(level, second, amount);
                summoner.Run();
                break;
            // A share of .4 gives Ondine a rate of .1, and any other hero the full .4.
            case StatType.ExcaliburRate: excalibur.Rate = share * PerHitShare; break;
            case StatType.BrickRate: brick.Rate = share; break;
            // Unlike most plain values this one builds on what is there: for a hero other than
            // Ondine, 10 and then 15 make 25.
            case StatType.Gungnir: gungnir.Damage = (gungnir.Damage + amount) * PerHitShare; break;
            case StatType.HealthToDamageLoop:
                hpToDamageLoop.AddBonus(bonus);
                // Setting the time also enables the loop. These numbers are for the opponent,
                // whose own loop copies them once, a second after it is made.
                hpToDamageLoop.Time = second;
                break;

            // Weaker opponents
            case StatType.AncientCrown:
                ancientCrown.MaxStack = (int)second;
                // Negative because the crown is added to the stats of whoever strikes the hero,
                // not to the hero's own.
                ancientCrown.SetBonus(-amount, -share);
                break;
            case StatType.OneTimeReduceDefensePlayerEnemy: oneTimeReduceDefensePlayerEnemy.Add(loss); break;
            case StatType.OneTimeReduceAttackPlayerEnemy: oneTimeReduceAttackPlayerEnemy.Add(loss); break;
            case StatType.ReduceAttackSpeedEnemyTime: snowFlower.SetReduceAttackSpeed(second, loss); break;
            case StatType.ReduceMoveSpeedEnemyTime: snowFlower.SetReduceMoveSpeed(second, loss); break;
            case StatType.EnvyTimeReduceAttackEnemy: maskOfEnvy.SetTimeReduceAttack(second, -amount, -share); break;
            case StatType.EnvyTimeReduceDefenseEnemy: maskOfEnvy.SetTimeReduceDefense(second, -amount, -share); break;
            case StatType.EnvyTimeReduceHealthEnemy: maskOfEnvy.SetTimeReduceHealth(second, -amount, -share); break;
            // The one row whose sign stands in the table.
            case StatType.LustTimeReduceDefenseEnemy: maskOfLust.SetTimeReduceDefense(second, amount, share); break;
            case StatType.ReduceAttackEnemyInit: reduceAttackEnemyInit.AddBonus(loss); break;
            case StatType.ReduceDefenseEnemyInit: reduceDefenseEnemyInit.AddBonus(loss); break;
            case StatType.ReduceHealthEnemyInit: reduceHealthEnemyInit.AddBonus(loss); break;

            // Loot
            case StatType.DropRateNoel: dropRateMaterial.Rate = share / 10; break;
            case StatType.DropBonusItem:
                dropItem.Time = amount;
                dropItem.Run();
                break;
            case StatType.DropGold:
                dropGold.Delta = (int)second;
                dropGold.AddBonus(bonus);
                break;
        }

        StackBonusPlayerEnemy GrowsWithHits(StatusMoment atFirst)
        {
            var stack = new StackBonusPlayerEnemy(count, amount, share);
            // Set after the stack is made, since the callback reads that very stack. The sign
            // appears when the count stands at 1, not on each later hit.
            stack.OnIncreaseStack = () =>
            {
                if (stack.CurrentStack == 1) Hero.ShowMoment(atFirst);
            };
            return stack;
        }
    }

    static void Start(TimeHealthLoop loop, Bonus bonus, float period)
    {
        loop.AddBonus(bonus);
        loop.Time = period;
        // Comes last, so that the first beat finds its bonus and period. On a second grant the
        // bonus adds up, the new period replaces the old, and Run returns without starting another
        // loop.
        loop.Run();
    }

    void CreateDrum(Bonus bonus, float period)
    {
        // Without a model there is no drum at all, and dongSonDrum stays as it was.
        if (SpecialAccessory.Make(SpecialAccessory.Drum, Hero.heart) is not { } drum) return;
        (drum.LocalPosition, drum.LocalScale) = (new Vector3(0, -HeartHeight, 0), Vector2.Zero);
        dongSonDrum = drum.Get<DongSonDrum>()!;
        // Gives the drum its hero, bonus and period before Run sets it going.
        dongSonDrum.Init(Hero, bonus, period);
        dongSonDrum.Run();
    }
}
