/*
 * Builds the maps, raids and first battles with their enemies, levels and music. Run first makes
 * empty stages in the right number, then loads bonus data, hero levels, waves and music in that
 * order, since later steps read what the stages hold by then. WavesOfMap and WavesOfRaids check
 * that stages and enemies match and pass the rows of each stage to Waves, which writes them in the
 * game's form. The enemy names are looked up in one Ids made by the constructor.
 */
using System.Text.RegularExpressions;
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>The stages, and who waits in them. People write "2-4 Thornling"; the game reads ids and open ranges.</summary>
sealed partial class StageImport
{
    readonly TableFolder tables;
    readonly ObjectDataManager design;
    readonly Ids enemies;

    public StageImport(TableFolder tables, ObjectDataManager design)
    {
        (this.tables, this.design) = (tables, design);
        enemies = new Ids("enemy", tables.Rows("enemies/enemies"), "monster_name");
    }

    public StageMaps Run(IReadOnlyCollection<string> music)
    {
        var maps = tables.Rows("stages/maps");
        // Each group is a raid and each of its rows a stage. WavesOfRaids groups the same table by
        // the same id, so raids and their waves come in the same order.
        var raids = CSVReader.Read(tables.Text("stages/raids")).GroupBy(static row => row.Int("id")).ToList();
        var stages = new StageMaps
        {
            listAllMap = [.. maps.Select(static row => new MapTotalLevel
            {
                name = row.Text("name"),
                nameMap = $"map_name_{row.Int("id")}",
                listMapState = [.. Enumerable.Range(0, UtilityGame.MAX_STAGE_IN_MAP).Select(static _ => new MapLevel())],
            })],
            listRaidMap = [.. raids.Select(static raid => new RaidTotalLevel
            {
                nameMap = $"raid_name_{raid.Key}",
                listMapState = [.. raid.Select(static _ => new RaidLevel())],
            })],
        };
        stages.LoadLevelBonusData(tables.Text("stages/stages"), tables.Text("stages/raids"), music);
        foreach (var (map, state) in stages.listAllMap.Index().SelectMany(static map => map.Item.listMapState.Select(state => (map.Index, state))))
        {
            // Counts stages through all maps: stageId 3 on the second map, index 1, is place
            // MAX_STAGE_IN_MAP + 3. Nothing here sets stageId, so this must stay behind
            // LoadLevelBonusData.
            var place = map * UtilityGame.MAX_STAGE_IN_MAP + state.stageId;
            state.heroLevels = HeroLevelsFor(place);
        }
        stages.LoadAllMapDataSpawn([.. maps.Select(WavesOfMap)], design);
        var bosses = design.listBossCollection;
        // One boss among the fighters is enough for the boss music. This comes after the waves
        // were handed to the stages.
        foreach (var (map, row) in stages.listAllMap.Zip(maps))
            foreach (var state in map.listMapState)
                state.bgAudio = row.Text(state.FightersWith(bosses).Any(bosses.Contains) ? "bossMusic" : "music");
        stages.LoadAllRaidDataSpawn(WavesOfRaids(), design);
        stages.LoadMapDataSpawnTryHeroTutorial([.. tables.Rows("stages/first-battle")
            .GroupBy(static row => row.Int("map")).Select(map => Waves(map, static row => row.Int("level")))]);
        // Battles and maps are paired by position, not by the number in the map column: the first
        // battle gets the music of the first row.
        foreach (var (battle, map) in stages.mapTryHeroTutorials.Zip(maps)) battle.bgAudio = map.Text("music");
        return stages;
    }

    /// <summary>
    /// One level for each entry of listTypeMap, in that order. At place 4 with a leastLevel of 10
    /// the curve is read at 10; a result of 12.7 is cut to 12 and becomes level 13.
    /// </summary>
    List<int> HeroLevelsFor(int place)
    {
        var difficulties = tables.Rows("battle/difficulties");
        return [.. UtilityGame.listTypeMap.Select(type => difficulties[UtilityGame.GetTypeMapId(type)])
            .Select(row => 1 + (int)tables.Curve("told_level", Math.Max(place, row.Int("leastLevel")), row.Float("hardness")))];
    }

    SCVList WavesOfMap(TableRow map)
    {
        var id = map.Int("id");
        var sheet = tables.SheetFrom($"stages/{id}-");
        var rows = sheet.Rows();
        // Only stages 1 to MAX_STAGE_IN_MAP are asked for below, so without this check a row with
        // another number would vanish silently.
        if (rows.Find(static row => row.Int("stage") is < 1 or > UtilityGame.MAX_STAGE_IN_MAP) is { } beyond)
            throw beyond.Wrong("stage", $"a map has stages 1 to {UtilityGame.MAX_STAGE_IN_MAP}");
        var stages = rows.ToLookup(static row => row.Int("stage"));
        return new SCVList
        {
            data = [.. Enumerable.Range(1, UtilityGame.MAX_STAGE_IN_MAP).Select(stage => stages.Contains(stage)
                ? Waves(stages[stage], _ => (int)tables.Curve("enemy_level", id * UtilityGame.MAX_STAGE_IN_MAP + stage - 1))
                : throw new SourceError(sheet.File, 1, $"Stage {stage} has no enemies."))],
        };
    }

    List<SCVList> WavesOfRaids()
    {
        var stages = tables.Rows("stages/raids");
        var waves = tables.Rows("stages/raid-waves").ToLookup(static row => (row.Int("raid"), row.Int("stage")));
        // Catches waves for a stage that does not exist; the opposite, a stage without waves, is
        // caught while the list is built.
        if (waves.FirstOrDefault(wave => !stages.Exists(stage => (stage.Int("id"), stage.Int("stage")) == wave.Key)) is { } lost)
            throw lost.First().Wrong("stage", "raids.csv has no such stage");
        return [.. stages.GroupBy(static stage => stage.Int("id")).Select(raid => new SCVList
        {
            data = [.. raid.Select(stage => waves.Contains((raid.Key, stage.Int("stage")))
                ? Waves(waves[(raid.Key, stage.Int("stage"))], _ => stage.Int("level"))
                : throw stage.Wrong("stage", "no enemy waits here: see raid-waves.csv"))],
        })];
    }

    /// <summary>A line for each kind of enemy in each wave.</summary>
    TextAsset Waves(IEnumerable<TableRow> rows, Func<TableRow, int> levelOf)
    {
        // Needs at least one row, because the file name comes from the first. The callers see to
        // it by passing only groups that exist.
        var text = new Derived(rows.First().File);
        var (section, wave) = (-1, 0);
        // Waves are not written but counted: sections 1, 1, 2 give waves 0, 1, 0. Lines of one
        // section must therefore stand together.
        foreach (var row in rows)
        {
            (section, wave) = row.Int("section") == section ? (section, wave + 1) : (row.Int("section"), 0);
            var level = levelOf(row);
            if (level is < 0 or >= UtilityGame.MAX_ENEMY_LEVEL)
                throw row.Wrong("who", $"they would be of level {level}, and enemies have levels 0 to {UtilityGame.MAX_ENEMY_LEVEL}");
            if (row.Text("who").Length == 0) throw row.Wrong("who", "nobody comes in this wave");
            foreach (var group in row.Entries("who", static part => part))
            {
                var match = Group().Match(group);
                if (!match.Success) throw row.Wrong("who", $"'{group}' is not written like 3 Thornling or 2-4 special Thornling");
                var least = int.Parse(match.Groups[1].Value);
                var most = match.Groups[2].Success ? int.Parse(match.Groups[2].Value) : least;
                // Looks at the upper number alone, so "0 Thornling" is refused while "0-2
                // Thornling" may bring none.
                if (most == 0) throw row.Wrong("who", $"'{group}' is nobody");
                if (most < least) throw row.Wrong("who", $"'{group}' is upside down");
                // The upper end is written one higher because the game's ranges leave it out. At
                // level 7, "2-4 special Thornling" gives levels 7~9 and the number 2~5, and "3
                // Thornling" gives a plain 3.
                text.Add(row.Line, section - 1, wave, enemies.Find(row, "who", match.Groups[4].Value), match.Groups[3].Success,
                    $"{level}~{level + 2}", most == least ? $"{most}" : $"{least}~{most + 1}", row.Int("left"));
            }
        }
        return tables.Keep(text.Text, false);
    }

    /// <summary>
    /// The groups are the least number, the most if there is a range, the word special, and the
    /// name. Special counts as the mark only when a name follows it.
    /// </summary>
    [GeneratedRegex(@"^(\d+)(?:-(\d+))? (special )?(.+)$")]
    private static partial Regex Group();
}
