/*
 * Adds up the bonuses of the selected hero's equipped passive skills and worn accessories, and
 * turns them, with the hero's stats, into lines for display. OfSelected makes a new instance,
 * whose constructor walks the skills and then the accessories. The two Add methods put each bonus
 * into a running total or, as a sentence, into effects. Lines reads those totals, drops a line
 * whose text is empty, and puts the effects after the fixed lines.
 */
using Tavro.Stat;

namespace Tavro.HeroUI;

/// <summary>
/// What level, gear, skills and accessories come to. Bonuses of one kind are added up, as a battle does; what works in its own way keeps the words of the
/// skill or the accessory.
/// </summary>
public sealed class HeroNumbers
{
    readonly List<HeroNumber> effects = [];
    float attackSpeed, moveSpeed, criticalChance, criticalDamage, gold, experience;

    HeroNumbers()
    {
        foreach (var learnt in Game.currentDataPlayer.skillData)
            if (learnt.isEquip && Design.GetSkill<Skill>(Game.selectedHeroId, learnt.indexSkill) is { Type: SkillType.Passive } skill)
                Add(skill, skill.DataLevel[learnt.level]);
        foreach (var worn in Game.GetAccessoryEquipped())
        {
            var accessory = AccessoriesHelper.GetAccessoryData(worn.idItem);
            foreach (var id in accessory.listIdsPropertype) Add(accessory, AccessoriesHelper.GetPropertyData(id), worn.level);
        }
    }

    static GameManager Game => GameManager.Instance;
    static ObjectDataManager Design => ObjectDataManager.Instance;

    public static IEnumerable<HeroNumber> OfSelected() => new HeroNumbers().Lines();

    IEnumerable<HeroNumber> Lines()
    {
        var (hero, stats) = (Game.currentDataPlayer, Game.GetHeroStat());
        // An amulet level without data gives null, which adds 0 to the critical damage below. With
        // a Crit of 1.5, an amulet of .3 and a criticalDamage of .2, that line reads (1.5 + .3) *
        // 1.2 = 216%.
        var (row, amulet) = (Design.GetHeroDataLevel(Game.selectedHeroId, hero.Level), Design.equipmentCollection.GetDataLevel(hero.itemVong.level));
        var defence = stats[StatType.PhysicalDefense];
        List<HeroNumber> lines =
        [
            Named("interface/icons/attack", "label_attack", $"{stats[StatType.PhysicalDamage]}"),
            Named("hero-selection/haste", "label_attack_speed", Bonus(attackSpeed)),
            Named("menu/equipment/critical", "label_critical_chance", Percent(Math.Min(1, row.CritRate + criticalChance))),
            Named("menu/equipment/critical", "label_critical_damage", Percent((row.Crit + (amulet?.Critical ?? 0)) * (1 + criticalDamage))),
            Named("interface/icons/heart", "label_health", $"{stats[StatType.Health]}"),
            Named("interface/icons/defence", "label_defence", $"{defence}"),
            new(Art.Of("interface/icons/defence"), UtilityGame.Text("numbers_defence", Whole(Math.Min(1, defence / UsualBlow())))),
            Named("hero-selection/boot", "label_move_speed", Bonus(moveSpeed)),
            new(Art.Of("interface/icons/gold"), gold > 0 ? UtilityGame.Format(SkillLocalization.SkillDescriptionGainGold, Whole(gold)) : ""),
            new(Art.Of("interface/icons/experience"), experience > 0 ? UtilityGame.Format(SkillLocalization.SkillDescriptionGainExp, Whole(experience)) : ""),
        ];
        return lines.Where(static line => line.Text.Length > 0).Concat(effects);
    }

    void Add(Skill skill, DataSkillLevel level)
    {
        // Added for a passive skill of whatever type, which is why the AttackSpeed case below has
        // nothing left to do.
        attackSpeed += level.attackSpeed;
        switch (skill.TypeName)
        {
            case SkillTypeName.CriticalRate: criticalChance += level.enumPassive; break;
            case SkillTypeName.MoveSpeed: moveSpeed += level.enumPassivePer; break;
            case SkillTypeName.AddGoldDrop: gold += AddGoldDrop.ShareOfUsual(level.enumPassivePer); break;
            case SkillTypeName.AddExpRecieve: experience += level.enumPassivePer; break;
            case SkillTypeName.Defend or SkillTypeName.Health or SkillTypeName.AttackSpeed: break;
            // Reached by the types not named above; a basic attack matches no case and leaves no
            // line.
            case var _ when !skill.IsBasicAttack:
                var words = SkillDescription.Lines(skill, level).Select(static line => UtilityGame.Format(line.Text, line.Numbers));
                effects.Add(new HeroNumber(skill.Icon, $"{skill.Name}\n{string.Join(" · ", words)}"));
                break;
        }
    }

    void Add(AccessoryData accessory, PropertyData property, int level)
    {
        // A normal property adds 0 to the sums, yet can still give a sentence in the last case,
        // which takes the level and not the share.
        var share = property.isNormal ? 0 : property.ValueAt(level);
        switch (property.statType)
        {
            // Lines takes these three from GetHeroStat, so they are not summed here.
            case StatType.PhysicalDamage or StatType.PhysicalDefense or StatType.Health: break;
            case StatType.AttackSpeed: attackSpeed += share; break;
            case StatType.MoveSpeed: moveSpeed += share; break;
            case StatType.CritRate: criticalChance += share; break;
            case StatType.CritDamage: criticalDamage += share; break;
            case StatType.AddGoldDrop: gold += AddGoldDrop.ShareOfUsual(share); break;
            case StatType.AddExpReceive: experience += share; break;
            case var _ when property.localize.Length > 0: effects.Add(new HeroNumber(Art.Of(accessory.spriteName), property.GetText(level))); break;
        }
    }

    /// <summary>What the enemies strike for where the hero goes next, on average.</summary>
    static float UsualBlow()
    {
        var (difficulty, map, stage) = MapLevelManager.Instance.Road;
        var by = Design.listDataGameDifficult[UtilityGame.GetTypeMapId(difficulty)];
        // Each group counts once, at randomLevel.X or at leastLevel if that is higher: 3 and 10
        // give the Attack of level 10. The difficulty's damage then multiplies the average.
        // Attacks of 100 and 300 with a factor of 1.5 make a blow of 300, against which a defence
        // of 75 is shown as 25.
        return by.damage * MapLevelManager.Instance.GetDataStageRaw(map, stage).Groups
            .Average(group => Design.dataLevelConfigPVE[group.idE].dataState[0].dataLevel[Math.Max((int)group.randomLevel.X, by.leastLevel)].Attack);
    }

    static HeroNumber Named(string icon, string key, string value) => new(Art.Of(icon), value.Length > 0 ? Localize.GetLocalizedString(key) : "", value);

    /// <summary>
    /// Exactly 0 gives an empty string, for which Named leaves the text empty too, so the line is
    /// dropped. A share of .15 gives +15%, and -.1 gives -10%.
    /// </summary>
    static string Bonus(float share) => share == 0 ? "" : $"{Whole(share):+0;-0}%";

    static string Percent(float share) => $"{Whole(share)}%";

    /// <summary>
    /// MathF.Round takes halves to the even number: .125 becomes 12 and .375 becomes 38.
    /// </summary>
    static int Whole(float share) => (int)MathF.Round(share * 100);
}
