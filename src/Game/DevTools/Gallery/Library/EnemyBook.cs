using static Tavro.DevTools.Words;

namespace Tavro.DevTools;

/// <summary>The bestiary, map by map.</summary>
static class EnemyBook
{
    public static IEnumerable<Chapter> Chapters()
    {
        var (level, difficulty) = (Dial.Levels(UtilityGame.MAX_ENEMY_LEVEL), Dial.Difficulty());
        return Data.listEnemyCollection.Select((enemies, map) =>
        {
            var name = Text("map_name_", map);
            var all = enemies.enemyIds.Append(Data.listBossCollection[map]);
            return new Chapter(name, Shape.Card, all.Select(enemy => Of(enemy, name, level, difficulty)), level, difficulty);
        });
    }

    static Entry Of(int id, string map, Dial level, Dial difficulty) => new(Data.GetEnemyNameById(id), new Look(Figure: EnemyFigure(id)), page =>
    {
        var boss = Data.listBossCollection.IndexOf(id);
        page.Fighter(EnemyFigure(id), "", Data.GetEnemyNameById(id), $"{map}{(boss < 0 ? "" : " · Boss")}");
        if (boss >= 0) page.Text(Text($"boss_{boss + 1}_describe"));
        var typeMap = UtilityGame.listTypeMap[difficulty.Value];
        var harder = Data.listDataGameDifficult[UtilityGame.GetTypeMapId(typeMap)];
        foreach (var (state, row) in Data.dataLevelConfigPVE[id].dataState.Index())
        {
            if (state > 0) page.Title("Then, in another shape");
            TellStrength(page, row.dataLevel, level.Value, harder);
            if (state == 0) TellPay(page, row.dataLevel[level.Value], harder);
        }
        TellDrops(page, id, typeMap);
        page.Moves();
    })
    { Subject = Data.dataEnemyPVE[id] };

    static void TellStrength(Sheet page, List<DataLevel> levels, int level, DataGameDifficult harder)
    {
        var (now, next) = (levels[level], levels[Math.Min(level + 1, levels.Count - 1)]);
        page.Fact(Text("label_attack"), now.Attack * harder.damage, next.Attack * harder.damage);
        page.Fact(Text("label_defence"), now.Def * harder.def, next.Def * harder.def);
        page.Fact(Text("label_health"), now.HpMax * harder.hp, next.HpMax * harder.hp);
        page.Fact(Text("label_move_speed"), Sheet.Number(now.Speed + harder.moveSpeed));
        page.Curve(Text("label_health"), [.. levels.Select(static row => row.HpMax)], level);
    }

    static void TellPay(Sheet page, DataLevel level, DataGameDifficult harder)
    {
        page.Fact(Text("exp"), Sheet.Number(level.NextExp * harder.exp));
        page.Fact(Text("gold"), $"{Sheet.Number(level.coinDrop.X * harder.gold)}–{Sheet.Number(level.coinDrop.Y * harder.gold)}");
    }

    static void TellDrops(Sheet page, int id, TypeLevelMap typeMap)
    {
        var kinds = AccessoriesHelper.GetMonsterDropData(id);
        page.Title(Text("label_stage_drops"));
        Tell(Text("material"), kinds.materialDrop, TypeResources.Materials, AccessoriesHelper.GetDropRateMaterialData(typeMap, id));
        Tell(Text("recipe"), kinds.recipeDrop - kinds.materialDrop, TypeResources.Recipes, AccessoriesHelper.GetDropRateRecipeData(typeMap, id));

        void Tell(string name, float chance, TypeResources kind, DropRateData drops)
        {
            if (chance <= 0 || drops.dropRate.Count == 0) return;
            page.Fact(name, Sheet.Percent(chance));
            page.Things(drops.Likely.Select(drop => new Item(kind, drop.idItem, drop.maxNumber)));
        }
    }
}
