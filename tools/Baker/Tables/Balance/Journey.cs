using System.Globalization;
using System.Text;
using Tavro.Core;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>What a player has on coming to a stage, and what it pays.</summary>
/// <param name="Difficulty">On which difficulty it is played.</param>
/// <param name="Stage">In running order, from 0.</param>
/// <param name="Again">How many battles had to be played again before it, to be strong enough.</param>
/// <param name="HeroLevel">The hero's level, counted from 0.</param>
/// <param name="GearLevel">The mean level of the four pieces of gear.</param>
/// <param name="SkillGold">All gold that has been put aside for skills so far.</param>
/// <param name="Gold">What the battle pays.</param>
/// <param name="Upgrades">How many levels of gear that buys.</param>
sealed record StageBalance(TypeLevelMap Difficulty, int Stage, int Again, int HeroLevel, float GearLevel, float SkillGold, float Gold, float Upgrades);

/// <summary>
/// Keeps the books of the campaign: a hero wins every stage on Normal, and on each harder difficulty those that are not too
/// easy by then. All gold goes into gear and skills. Whether that is enough to win, the bench finds out in real battles.
/// </summary>
sealed class Journey(Design design)
{
    /// <summary>The share of gold that goes into gear; the rest buys skills.</summary>
    const float ForGear = 0.75f;

    /// <summary>Errands, raids and lost battles pay this much more than the battles themselves.</summary>
    const float Besides = 1.2f;

    const int Pieces = 4;

    readonly ObjectDataManager data = design.Data;

    public List<StageBalance> Play()
    {
        var rows = new List<StageBalance>();
        var (level, experience, purse, skillGold, lastExperience) = (0, 0f, 0f, 0f, 0f);
        var gear = new int[Pieces];
        foreach (var type in UtilityGame.listTypeMap)
        {
            var row = UtilityGame.GetTypeMapId(type);
            var difficulty = data.listDataGameDifficult[row];
            for (var place = 0; place < design.Stages.listAllMap.Count * UtilityGame.MAX_STAGE_IN_MAP; place++)
            {
                var stage = design.Stages.listAllMap[place / UtilityGame.MAX_STAGE_IN_MAP].listMapState[place % UtilityGame.MAX_STAGE_IN_MAP];
                var needed = stage.heroLevels[UtilityGame.listTypeMap.IndexOf(type)] - 1;
                if (type > TypeLevelMap.Normal && needed < level) continue;
                var again = 0;
                for (; rows.Count > 0 && level < needed; again++) Earn(rows[^1].Gold, lastExperience);
                var (gold, exp) = LootOf(stage, difficulty);
                gold += stage.rwGold * difficulty.gold;
                exp += stage.rwExp * difficulty.exp;
                rows.Add(new StageBalance(type, place, again, level, (float)gear.Average(), skillGold, gold, gold / Price(gear.Min())));
                Earn(gold, lastExperience = exp);
            }
        }
        return rows;

        void Earn(float gold, float exp)
        {
            purse += gold * Besides * ForGear;
            skillGold += gold * Besides * (1 - ForGear);
            experience += exp * Besides;
            for (; experience >= data.GetHeroDataLevel(0, level).NextExp; level++) experience -= data.GetHeroDataLevel(0, level).NextExp;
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
            What a player has on the way through the campaign: docs/balance.md explains it.
            again: battles to repeat before this one. upgrades: levels of gear that its gold buys.

            stage           again level  gear    gold  upgrades

            """);
        foreach (var row in Play())
        {
            var (map, stage) = Math.DivRem(row.Stage, UtilityGame.MAX_STAGE_IN_MAP);
            text.Append(CultureInfo.InvariantCulture, $"{row.Difficulty,-10}{map + 1}-{stage + 1,-4}");
            text.Append(CultureInfo.InvariantCulture, $"{row.Again,5}{row.HeroLevel + 1,6}{row.GearLevel,6:0.0}{row.Gold,8:0}{row.Upgrades,10:0.0}\n");
        }
        return text.ToString();
    }

    /// <summary>Nothing is for sale behind the last level.</summary>
    float Price(int level) => data.equipmentCollection.GetDataLevel(level)!.PriceGold is > 0 and var price ? price : float.PositiveInfinity;

    (float Gold, float Exp) LootOf(MapLevel stage, DataGameDifficult difficulty)
    {
        var (gold, exp) = (0f, 0f);
        foreach (var group in stage.Groups)
        {
            if (group.isSpecial && data.listBossCollection.Contains(group.idE)) continue; // It only passes by.
            // Ends of ranges are open, so their middle lies half a step lower.
            var count = group.randNumEnemy.X == group.randNumEnemy.Y ? group.randNumEnemy.X : (group.randNumEnemy.X + group.randNumEnemy.Y - 1) / 2;
            var enemy = data.dataLevelConfigPVE[group.idE].dataState[0].dataLevel[(int)((group.randomLevel.X + group.randomLevel.Y - 1) / 2)];
            var special = group.isSpecial ? data.dataSpecialEnemy : null;
            gold += count * (enemy.coinDrop.X + enemy.coinDrop.Y) / 2 * difficulty.gold * MathF.Pow(special?.specialGold ?? 1, 2);
            exp += count * enemy.NextExp * difficulty.exp * (special?.specialExp ?? 1);
        }
        return (gold, exp);
    }
}
