using static Tavro.DevTools.Words;

namespace Tavro.DevTools;

/// <summary>The stages of the campaign and of the raids: who waits there, and what they pay.</summary>
static class StageBook
{
    public static IEnumerable<Chapter> Chapters()
    {
        var difficulty = Dial.Difficulty();
        foreach (var (id, map) in MapLevelManager.Instance.listAllMap.Index())
        {
            var known = new HashSet<int>();
            var stages = map.listMapState.Select(stage => OfStage(id, stage, Face(stage, known), difficulty));
            yield return new Chapter(Text(map.nameMap), Shape.Plate, stages, difficulty);
        }
        yield return new Chapter(Text("title_raids"), Shape.Plate,
            MapLevelManager.Instance.listRaidMap.SelectMany(static raid => raid.listMapState.Select(stage => OfRaid(raid, stage))));
    }

    static Entry OfStage(int map, MapLevel stage, int face, Dial difficulty) => new(Stage(map, stage.stageId), new Look(Figure: EnemyFigure(face)), page =>
    {
        var typeMap = UtilityGame.listTypeMap[difficulty.Value];
        var harder = Data.listDataGameDifficult[UtilityGame.GetTypeMapId(typeMap)];
        page.Fighter(EnemyFigure(face), "", $"{Text("map_name_", map)} {Stage(map, stage.stageId)}", UtilityGame.GetLocalizeTypeLevelMap(typeMap));
        page.Text(ControlRequestMapBase.StoryOf(map, stage.stageId));
        page.Fact("Recommended level", Sheet.Number(stage.heroLevels[difficulty.Value]));
        TellTimes(page, stage.timeInMap, stage.time3Star, stage.time2Star);
        page.Fact(Text("stamina"), Sheet.Number(stage.stamina));
        page.Title(Text("label_stage_reward"));
        page.Fact(Text("gold"), Sheet.Number(stage.rwGold * harder.bonusGold));
        page.Fact(Text("exp"), Sheet.Number(stage.rwExp * harder.bonusExp));
        TellDrops(page, map, stage.stageId, typeMap);
        TellWaves(page, stage);
    });

    static Entry OfRaid(RaidTotalLevel raid, RaidLevel stage)
    {
        var (name, face) = (UtilityGame.Format("{0} {1}", Text(raid.nameMap), stage.idStage + 1), EnemyFigure(Strongest(stage.listEnemyId.Keys)));
        return new Entry(name, new Look(Figure: face), page =>
        {
            page.Fighter(face, "", name, UtilityGame.GetLocalizeTypeLevelMap(stage.typeMap));
            page.Text(Text(raid.nameMap.Replace("name", "description")));
            page.Fact("Hero level", Sheet.Number(stage.levelRequier));
            page.Fact(Text("label_battle_points"), Sheet.Number(stage.battleP));
            TellTimes(page, stage.timeInMap, stage.time3Star, stage.time2Star);
            page.Title(Text("label_stage_reward"));
            page.Things(stage.reward);
            TellWaves(page, stage);
        });
    }

    /// <summary>Whoever is new on the map stands for the stage.</summary>
    static int Face(SpawnPoint stage, HashSet<int> known) =>
        Strongest([.. stage.listEnemyId.Keys.Where(known.Add)]) is var newcomer and >= 0 ? newcomer : Strongest(stage.listEnemyId.Keys);

    static int Strongest(IReadOnlyCollection<int> enemies) =>
        enemies.Count == 0 ? -1 : enemies.MaxBy(static id => Data.dataLevelConfigPVE[id].dataState.Sum(static state => state.dataLevel[0].HpMax));

    static void TellTimes(Sheet page, int limit, int threeStars, int twoStars)
    {
        page.Fact("Time", Sheet.Time(limit));
        page.Fact("Left for 3 or 2 stars", $"{threeStars} s · {twoStars} s");
    }

    static void TellDrops(Sheet page, int map, int stage, TypeLevelMap typeMap)
    {
        var groups = Data.accessoriesData.allMapDropData[map * UtilityGame.MAX_STAGE_IN_MAP + stage].GetDataDropByTypeMap(typeMap) ?? [];
        if (groups.Count == 0) return;
        page.Title(Text("label_stage_drops"));
        page.Things(groups.SelectMany(static group => group.reward).DistinctBy(static item => (item.type, item.id)));
    }

    static void TellWaves(Sheet page, SpawnPoint stage)
    {
        foreach (var (section, waves) in stage.ListDataSpawnEnemy.Index())
            foreach (var (wave, who) in waves.dataSpawnPoint.Index())
            {
                page.Title(UtilityGame.Format("Section {0}, wave {1}", section + 1, wave + 1));
                page.Entries(who.dataEnemyOfTurn.Select(OfGroup));
            }
    }

    /// <summary>Special enemies have a golden frame.</summary>
    static Entry OfGroup(DataEnemySpawn row) => new(Data.GetEnemyNameById(row.idE), new Look(Figure: EnemyFigure(row.idE)), static _ => { })
    {
        Note = Count(row), Rarity = row.isSpecial ? RarityType.LENGENDARY : null, Subject = Data.dataEnemyPVE[row.idE],
    };

    /// <summary>The upper end of a range is never reached.</summary>
    static string Count(DataEnemySpawn row)
    {
        var (least, most) = ((int)row.randNumEnemy.X, (int)row.randNumEnemy.Y - 1);
        return most > least ? $"{least}–{most}" : UtilityGame.Format("{0}", least);
    }
}
