using System.Globalization;
using System.Text;
using Tavro.Battle;
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Enemies;
using Tavro.Fighters;

namespace Tavro.Baker.Tables;

/// <summary>How a careful hero finds a stage.</summary>
/// <param name="Difficulty">On which difficulty it is played.</param>
/// <param name="Stage">In running order, from 0.</param>
/// <param name="Again">How many battles had to be played again before it, to be strong enough.</param>
/// <param name="HeroLevel">The hero's level, counted from 0.</param>
/// <param name="GearLevel">The mean level of the four pieces of gear.</param>
/// <param name="HealthLeft">The share of health that is left at the end.</param>
/// <param name="Strikes">How many blows the hero needs in all.</param>
/// <param name="Gold">What the battle pays.</param>
/// <param name="Upgrades">How many levels of gear that buys.</param>
sealed record StageBalance(
    TypeLevelMap Difficulty, int Stage, int Again, int HeroLevel, float GearLevel, float HealthLeft, float Strikes, float Gold, float Upgrades);

/// <summary>
/// Plays the campaign on paper: one hero wins every stage on Normal, and on each harder difficulty those that are not too
/// easy by then. All gold goes into gear and skills. Skills in battle, accessories and potions are left out; they make
/// up for mistakes.
/// </summary>
sealed class Journey(Design design)
{
    /// <summary>The share of gold that goes into gear; the rest buys skills.</summary>
    const float ForGear = 0.75f;

    /// <summary>Errands, raids and lost battles pay this much more than the battles themselves.</summary>
    const float Besides = 1.2f;

    /// <summary>A special enemy stands longer than others of its kind, and lands more blows.</summary>
    const float SpecialLands = 2;

    /// <summary>The seconds that a plain hero needs for three blows.</summary>
    const float PlainCombo = 1.45f;

    const int Pieces = 4;

    readonly ObjectDataManager data = design.Data;
    readonly List<TableRow> heroes = design.Tables.Rows("heroes/heroes");
    readonly Dictionary<int, float> lands =
        design.Tables.Rows("enemies/enemies").ToDictionary(static row => row.Int("id"), static row => row.Float("lands"));

    public List<StageBalance> Play(int hero)
    {
        var rows = new List<StageBalance>();
        var (level, experience, purse, lastExperience) = (0, 0f, 0f, 0f);
        var gear = new int[Pieces];
        foreach (var type in UtilityGame.listTypeMap)
        {
            var difficulty = data.listDataGameDifficult[UtilityGame.GetTypeMapId(type)];
            for (var place = 0; place < design.Stages.listAllMap.Count * UtilityGame.MAX_STAGE_IN_MAP; place++)
            {
                var needed = (int)design.Tables.Curve("drop_level", place, difficulty.damage);
                if (type > TypeLevelMap.Normal && needed < level) continue;
                var again = 0;
                for (; rows.Count > 0 && level < needed; again++) Earn(rows[^1].Gold, lastExperience);
                var stage = design.Stages.listAllMap[place / UtilityGame.MAX_STAGE_IN_MAP].listMapState[place % UtilityGame.MAX_STAGE_IN_MAP];
                var (hurt, strikes, gold, exp) = Fight(stage, difficulty, hero, FighterOf(hero, level, gear));
                gold += stage.rwGold * difficulty.gold;
                exp += stage.rwExp * difficulty.exp;
                rows.Add(new StageBalance(type, place, again, level, (float)gear.Average(), 1 - hurt, strikes, gold, gold / Price(gear.Min())));
                Earn(gold, lastExperience = exp);
            }
        }
        return rows;

        void Earn(float gold, float exp)
        {
            purse += gold * Besides * ForGear;
            experience += exp * Besides;
            for (; experience >= data.GetHeroDataLevel(hero, level).NextExp; level++) experience -= data.GetHeroDataLevel(hero, level).NextExp;
            for (var next = Array.IndexOf(gear, gear.Min()); purse >= Price(gear[next]); next = Array.IndexOf(gear, gear.Min()))
            {
                purse -= Price(gear[next]);
                gear[next]++;
            }
        }
    }

    /// <summary>A line for each stage, for whoever turns the curves.</summary>
    public string Tell()
    {
        var text = new StringBuilder("""
            A careful hero's way through the campaign, on paper: docs/balance.md explains it.
            again: battles to repeat before this one. Names: the health that each hero has left. upgrades: levels of gear that its gold buys.


            """);
        var heroes = Enumerable.Range(0, UtilityGame.MAX_HERO).Select(Play).ToList();
        text.Append(CultureInfo.InvariantCulture, $"{"stage",-16}again level  gear");
        foreach (var hero in data.heroCollection.ListHero) text.Append(CultureInfo.InvariantCulture, $"{hero.Name,8}");
        text.Append(CultureInfo.InvariantCulture, $"{"blows",8}{"gold",8}{"upgrades",10}\n");
        for (var i = 0; i < heroes[0].Count; i++)
        {
            var row = heroes[0][i];
            var (map, stage) = Math.DivRem(row.Stage, UtilityGame.MAX_STAGE_IN_MAP);
            text.Append(CultureInfo.InvariantCulture, $"{row.Difficulty,-10}{map + 1}-{stage + 1,-4}");
            text.Append(CultureInfo.InvariantCulture, $"{row.Again,5}{row.HeroLevel + 1,6}{row.GearLevel,6:0.0}");
            foreach (var hero in heroes) text.Append(CultureInfo.InvariantCulture, $"{hero[i].HealthLeft,8:0%}");
            text.Append(CultureInfo.InvariantCulture, $"{row.Strikes,8:0}{row.Gold,8:0}{row.Upgrades,10:0.0}\n");
        }
        return text.ToString();
    }

    float Price(int level) => data.equipmentCollection.GetDataLevel(level)!.PriceGold;

    /// <summary>The hero's own numbers with those of weapon, armour, ring and amulet.</summary>
    DataLevel FighterOf(int hero, int level, int[] gear)
    {
        var own = data.GetHeroDataLevel(hero, level);
        var equipment = data.equipmentCollection;
        return new DataLevel(0, own.Attack + equipment.GetDataLevel(gear[0])!.Attack, own.Def + equipment.GetDataLevel(gear[1])!.Defend,
            own.HpMax + equipment.GetDataLevel(gear[2])!.Hp, own.Crit + equipment.GetDataLevel(gear[3])!.Critical,
                own.CritRate, own.SpeedAttack, own.Speed, default, 0);
    }

    (float Hurt, float Strikes, float Gold, float Exp) Fight(MapLevel stage, DataGameDifficult difficulty, int hero, DataLevel fighter)
    {
        var (hurt, strikes, gold, exp) = (0f, 0f, 0f, 0f);
        foreach (var group in stage.listDataSpawnEnemy.SelectMany(static section => section.dataSpawnPoint).SelectMany(static wave => wave.dataEnemyOfTurn))
        {
            // Ends of ranges are open, so their middle lies half a step lower.
            var count = group.randNumEnemy.X == group.randNumEnemy.Y ? group.randNumEnemy.X : (group.randNumEnemy.X + group.randNumEnemy.Y - 1) / 2;
            var level = (int)((group.randomLevel.X + group.randomLevel.Y - 1) / 2);
            foreach (var (place, state) in data.dataLevelConfigPVE[group.idE].dataState.Index()) Meet(state.dataLevel[level], level, group, count, place == 0);
        }
        return (hurt, strikes, gold, exp);

        void Meet(DataLevel enemy, int levelOfEnemy, DataEnemySpawn group, float count, bool pays)
        {
            var special = group.isSpecial ? data.dataSpecialEnemy : null;
            var (attack, defence, health) = (enemy.Attack * difficulty.damage * (special?.specialAttack ?? 1),
                enemy.Def * difficulty.def * (special?.specialDef ?? 1), enemy.HpMax * difficulty.hp * (special?.specialHp ?? 1));
            var blows = BlowsFor(fighter, defence, health);
            // Whoever needs longer than a plain hero of the enemy's own level takes more blows in that time.
            var equal = design.Tables.Curve("strength", design.Tables.Curve("drop_level", levelOfEnemy, difficulty.damage));
            var patience = blows * heroes[hero].Float("combo") / fighter.SpeedAttack
                / (BlowsFor(new DataLevel { Attack = equal }, defence, health) * PlainCombo);
            strikes += count * blows;
            hurt += count * (group.isSpecial ? SpecialLands : 1) * lands[group.idE] * heroes[hero].Float("caught")
                * patience * Math.Max(1, attack - fighter.Def) / fighter.HpMax;
            if (!pays) return;
            gold += count * (enemy.coinDrop.X + enemy.coinDrop.Y) / 2 * difficulty.gold * MathF.Pow(special?.specialGold ?? 1, 2);
            exp += count * enemy.NextExp * difficulty.exp * (special?.specialExp ?? 1);
        }
    }

    static float BlowsFor(DataLevel hero, float defence, float health) =>
        MathF.Ceiling(health / Math.Max(1, hero.Attack * (1 + hero.CritRate * (hero.Crit - 1)) - defence));
}
