using Tavro.Stat;

namespace Tavro.Profile;

/// <summary>
/// How strong a hero is, for menus and matchmaking. In battle the fighter's attributes decide; these are rough
/// figures of the same things. Opponents come from other players, so ids that the design does not know count nothing.
/// </summary>
public sealed partial class GameManager
{
    /// <param name="level">
    /// As it is stored; else the hero's own. On an earlier one he had no finer gear or skills than that allows: what others hand down comes with his levels.
    /// </param>
    public Dictionary<StatType, int> GetHeroStat(int? level = null) =>
        GetHeroStat(selectedHeroId, currentDataPlayer, GetCurrentAccessoryIdAndLevelEquipped(), level)!;

    public static Dictionary<StatType, int>? GetHeroStat(int heroId, DataPlayer? hero, List<int>? accessories, int? level = null)
    {
        if (hero is null) return null;
        var finest = level < hero.Level ? level.Value : int.MaxValue;
        var strength = new Strength(heroId, level ?? hero.Level,
            Math.Min(hero.itemWeapon.level, finest), Math.Min(hero.itemArmor.level, finest), Math.Min(hero.itemRing.level, finest));
        foreach (var skill in hero.skillData)
            if (skill.isEquip)
                strength.AddSkill(skill.indexSkill, level < hero.Level ? Math.Min(skill.level, MostAt(level.Value, heroId, skill.indexSkill)) : skill.level);
        strength.AddAccessories(accessories ?? []);
        return new Dictionary<StatType, int>
        {
            [StatType.PhysicalDamage] = (int)strength.Attack,
            [StatType.PhysicalDefense] = (int)strength.Defence,
            [StatType.Health] = (int)strength.Health,
        };
    }

    static int MostAt(int heroLevel, int heroId, int skill) =>
        ObjectDataManager.Instance.GetSkill<Skill>(heroId, skill)?.HighestAt(LevelBase.Displayed(heroLevel)) ?? 0;

    public int GetBattlePoint() => GetBattlePoint(GetDataPlayerInGamePlay());

    /// <summary>One number to rank a hero by.</summary>
    public static int GetBattlePoint(DataPlayerInGamePlay hero)
    {
        var strength = new Strength(hero.h, hero.l, hero.w, hero.a, hero.r);
        for (var i = 0; i + 1 < hero.sl.Count; i += 2) strength.AddSkill(hero.sl[i] / 100, hero.sl[i + 1]);
        strength.AddAccessories(hero.al);
        return int.CreateSaturating((int)(40 * strength.Attack + 20 * strength.Defence + strength.Health) + strength.AccessoryPoints);
    }

    /// <summary>What level and equipment give, raised by fractions, with plain amounts on top.</summary>
    sealed class Strength
    {
        static ObjectDataManager Design => ObjectDataManager.Instance;

        readonly int heroId;
        Sum attack;
        Sum defence;
        Sum health;

        public Strength(int heroId, int level, int weapon, int armour, int ring)
        {
            this.heroId = heroId;
            var row = Design.GetHeroDataLevel(heroId, level);
            var equipment = Design.equipmentCollection;
            attack.Base = row.Attack + (equipment.GetDataLevel(weapon)?.Attack ?? 0);
            defence.Base = row.Def + (equipment.GetDataLevel(armour)?.Defend ?? 0);
            health.Base = row.HpMax + (equipment.GetDataLevel(ring)?.Hp ?? 0);
        }

        public float Attack => attack.Total;
        public float Defence => defence.Total;
        public float Health => health.Total;
        public long AccessoryPoints { get; private set; }

        /// <summary>Only what a skill does all the time counts.</summary>
        public void AddSkill(int index, int level)
        {
            if (Design.GetSkill<Skill>(heroId, index) is not { Type: SkillType.Passive } skill) return;
            if (level < 0 || level >= skill.DataLevel.Count) return;
            var row = skill.DataLevel[level];
            attack.Add(row.Attack, row.AttackPer);
            defence.Add(row.Def, row.DefPer);
            health.Add(row.Heath, row.HeathPer);
        }

        /// <summary>Pairs of item id and level.</summary>
        public void AddAccessories(List<int> pairs)
        {
            for (var i = 0; i + 1 < pairs.Count; i += 2)
            {
                var (id, level) = (pairs[i], Math.Max(pairs[i + 1], 0));
                if (id < 0) continue;
                var accessory = AccessoriesHelper.GetAccessoryData(id);
                AccessoryPoints += accessory.PointsAt(level);
                foreach (var property in accessory.listIdsPropertype) AddProperty(AccessoriesHelper.GetPropertyData(property), level);
            }
        }

        void AddProperty(PropertyData property, int level)
        {
            var value = property.value;
            if (property.valuePerLevel is { Count: > 0 } values)
            {
                if (level >= values.Count) Log.Error($"Level is over: {level}");
                value = level < values.Count ? values[level] : 0;
            }
            var (amount, fraction) = property.isNormal ? (value, 0f) : (0f, value);
            switch (property.statType)
            {
                case StatType.PhysicalDamage: attack.Add(amount, fraction); break;
                case StatType.PhysicalDefense: defence.Add(amount, fraction); break;
                case StatType.Health: health.Add(amount, fraction); break;
            }
        }

        struct Sum
        {
            public float Base;
            float amount;
            float fraction;

            public readonly float Total => amount + (1 + fraction) * Base;

            public void Add(float amount, float fraction)
            {
                this.amount += amount;
                this.fraction += fraction;
            }
        }
    }
}
