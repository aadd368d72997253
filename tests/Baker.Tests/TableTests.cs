/*
 * Checks the game's own tables in three ways. Some tests bake or read them as they are and look at
 * the numbers; others let a `Journey` play through the campaign on a `Design` and hold gold,
 * levels and blows against limits. The rest copy the content into a temporary folder, spoil cells
 * there and expect exact complaints at exact lines. For those, `Plant` makes the copy and the
 * slips and `Bake` gives the complaints line by line. Changing a table can therefore fail a test
 * here without any change of code.
 */
using System.Text.RegularExpressions;
using Tavro.Baker.Tables;
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Enemies;

namespace Tavro.Baker.Tests;

public sealed class TableTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object for each test case, so the cases do not share this folder. The
    /// output goes here even when the real content is baked.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Bakes the tables and answers with what the bake complains of.</summary>
    string[] Bake(string content)
    {
        var log = new StringWriter();
        new Bakery(content, Path.Combine(folder, "out"), log).Run([new TablesStep()]);
        // Takes the content folder off each path, so that a complaint reads `tables/...` for the
        // real content and for the copy alike.
        return log.ToString().Replace(Path.GetRelativePath(Environment.CurrentDirectory, content) + "/", "").Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>
    /// Counts lines that begin with a digit, which leaves out headings and empty lines. A row must
    /// therefore begin with a number to be counted.
    /// </summary>
    static int RowsOf(string table) =>
        File.ReadLines(Path.Combine(Bench.RealContent, "tables", table + ".csv")).Count(static line => line is [>= '0' and <= '9', ..]);

    /// <summary>A slip of the pen in one of the game's own tables, and what the bake should say of that line, if anything.</summary>
    /// <param name="Right">A text, or a pattern where the table is likely to change.</param>
    sealed record Slip(string Table, string Right, string Wrong, string? Complaint, bool IsPattern = false);

    /// <summary>Makes all slips at once. Drawings and sounds are there by name only.</summary>
    void Plant(params Slip[] slips)
    {
        var content = Path.Combine(folder, "content");
        foreach (var file in Directory.EnumerateFiles(Bench.RealContent, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(Bench.RealContent, file);
            var copy = Path.Combine(content, path);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // Text is copied for the tables at any depth, and for files that lie directly in
            // `animations` or `texts`, because the bake looks words up in them. Other files become
            // empty: a table that names a drawing needs no more than that the file is there.
            File.WriteAllText(copy, Path.GetDirectoryName(path) is "animations" or "texts" || path.StartsWith("tables") ? File.ReadAllText(file) : "");
        }
        var expected = new List<string>();
        foreach (var slip in slips)
        {
            var file = Path.Combine(content, "tables", slip.Table);
            // Read anew for each slip, so a second slip in the same table builds on the first.
            var text = File.ReadAllText(file);
            // Takes the first match only. A plain text is escaped, or its dots, stars and brackets
            // would be read as a pattern.
            var right = Regex.Match(text, slip.IsPattern ? slip.Right : Regex.Escape(slip.Right));
            Assert.True(right.Success, $"{slip.Table} has no '{slip.Right}' any more; let this test spoil something else.");
            var place = right.Index;
            File.WriteAllText(file, text[..place] + slip.Wrong + text[(place + right.Length)..]);
            // The line is the number of line breaks before the slip, plus one. It is reckoned when
            // the slip is made, so a later slip that adds or removes lines further up in the same
            // table would make it wrong. A slip without a complaint only prepares the ground for
            // another one.
            if (slip.Complaint is not null) expected.Add($"tables/{slip.Table}:{text[..place].Count(letter => letter == '\n') + 1}: {slip.Complaint}");
        }
        // Both sides are sorted, so the order of the bake does not matter, but one complaint too
        // many fails as surely as one too few. Without slips this demands that the copy bakes
        // without a complaint.
        Assert.Equal(expected.Order(StringComparer.Ordinal), Bake(content).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void The_games_own_tables_are_sound_and_load_whole()
    {
        Assert.Empty(Bake(Bench.RealContent));
        using var world = new World();
        var design = world.Kept.Add("design").Add<ObjectDataManager>();
        // The bake above has written this file; reading it back shows that the game gets what the
        // tables say.
        using var baked = File.OpenRead(Path.Combine(folder, "out", DesignStore.FileOf(typeof(ObjectDataManager))));
        Pack.Read(baked, design);
        // Rows are counted in the tables themselves, so enemies and accessories may be added
        // without touching this test. The 5 heroes and 500 levels are fixed.
        Assert.Equal((5, 500, RowsOf("enemies/enemies"), RowsOf("items/accessories")),
            (design.heroCollection.ListHero.Length, design.GetHero(4).ListDataLevel.Count,
            design.listEnemiesName.Count, design.accessoriesData._accessoriesData.Count));
    }

    [Fact]
    public void Every_level_makes_a_hero_stronger()
    {
        using var world = new World();
        // Pairs each level with the next: 500 levels make 499 pairs. Attack, defence and health
        // must all rise each time; standing still is not enough.
        foreach (var hero in new Design(new SourceFolder(Bench.RealContent), new Mistakes()).Data.heroCollection.ListHero)
            Assert.All(hero.ListDataLevel.Zip(hero.ListDataLevel.Skip(1)), levels =>
                Assert.True(levels.Second.Attack > levels.First.Attack && levels.Second.Def > levels.First.Def && levels.Second.HpMax > levels.First.HpMax));
    }

    [Fact]
    public void The_campaign_pays_for_its_levels_and_gear()
    {
        using var world = new World();
        var mistakes = new Mistakes();
        var journey = new Journey(new Design(new SourceFolder(Bench.RealContent), mistakes));
        // Anything told while the tables were read would make the journey below meaningless.
        Assert.Empty(mistakes.Found);
        var stages = journey.Play();
        var normal = stages.Where(stage => stage.Difficulty == TypeLevelMap.Normal).ToList();
        // The first fifteen normal stages should each pay for about one upgrade on average, and
        // the last fifteen of the whole journey for a quarter to a half.
        Assert.InRange(normal.Take(15).Average(stage => stage.Upgrades), 0.8, 1.5);
        Assert.InRange(stages.TakeLast(15).Average(stage => stage.Upgrades), 0.25, 0.5);
        // Holds for each stage, not on average: on stage 10 the hero must be at level 10 to 18.
        Assert.All(normal, stage => Assert.InRange(stage.HeroLevel - stage.Stage, 0, 8));
    }

    /// <summary>By all who come until a hero of this level falls, as the bench has timed it; the prize for the time is beside that.</summary>
    [Theory]
    [InlineData(10, 107)]
    [InlineData(50, 198)]
    [InlineData(90, 250)]
    public void A_minute_of_survival_pays_about_what_one_of_the_campaign_does_or_less(int level, int seconds)
    {
        using var world = new World();
        var design = new Design(new SourceFolder(Bench.RealContent), new Mistakes());
        var gold = 0f;
        foreach (var kind in design.Data.listSurvivalEnemies)
        {
            // Each kind of enemy ages on its own, one second at a time. What `Age` answers is
            // multiplied by the gold for one enemy: the mean of the coins times the share for that
            // second, plus `state.gold`. With coins from 4 to 8, a share of 1.5 and 2 in
            // `state.gold` that is 6 * 1.5 + 2 = 11. `Age` stands first in the product, so level
            // and gold are read after it has run.
            var (state, rows) = (new EnemySurvivalData(kind.id), design.Data.dataLevelConfigPVE[kind.id].dataState[0].dataLevel);
            for (var second = 0; second < seconds; second++)
                gold += state.Age(kind, 1) * (Share(second) * (rows[state.level].coinDrop.X + rows[state.level].coinDrop.Y) / 2 + state.gold);
        }
        // `HeroLevel` counts from 0 and `level` from 1. For level 50 this averages the places with
        // a `HeroLevel` from 46 to 52; if the journey had none there, `Average` would throw.
        var battle = new Journey(design).Play().Where(place => Math.Abs(place.HeroLevel + 1 - level) <= 3).Average(static place => place.Gold);
        // Compares the gold of a minute with that of one battle. In 107 seconds, with battles that
        // pay 100, anything from about 54 to 285 gold passes.
        Assert.InRange(gold / (seconds / 60f * battle), .3, 1.6);

        // The latest step that began before this second counts; a step at 60 holds from second 61
        // on. Before the first step the share is 1.
        float Share(int second) => design.Data.upgradeMonsterByTimeSurvival.LastOrDefault(step => step.time < second)?.multiPrize ?? 1;
    }

    /// <summary>They last as long as the bench has timed above.</summary>
    [Theory, InlineData(107, TypeLevelMap.Normal), InlineData(198, TypeLevelMap.Hard), InlineData(270, TypeLevelMap.Extreme)]
    public void Who_lasts_long_in_survival_finds_better_things(int seconds, TypeLevelMap drops)
    {
        using var world = new World();
        var design = new Design(new SourceFolder(Bench.RealContent), new Mistakes());
        // Takes the last entry that lies before the given time, so the list has to be in order of
        // time. `Last` throws if there is no such entry.
        Assert.Equal(drops, design.Data.generalGameData.listDataDifficultSurvivalLevel.Last(level => level.time < seconds).typeMap);
    }

    /// <summary>Gear may be raised up to the hero's own level, far beyond what the books have by then. The first three stages are gentle.</summary>
    [Fact]
    public void No_gear_makes_a_hero_untouchable()
    {
        using var world = new World();
        var design = new Design(new SourceFolder(Bench.RealContent), new Mistakes());
        // Stages count from 0, so this leaves out 0, 1 and 2.
        foreach (var place in new Journey(design).Play().Where(static place => place is { Difficulty: TypeLevelMap.Normal, Stage: > 2 }))
        {
            // The stage gives the enemy's level, and the level gives its attack.
            var blow = design.Tables.Curve("enemy_attack", design.Tables.Curve("enemy_level", place.Stage), 1);
            var gear = design.Data.equipmentCollection.GetDataLevel(place.HeroLevel)!;
            // What gets through armour and gear, as a share of all health. A blow of 100 against
            // 30 and 40 leaves 30, and of 1000 health that is .03. The limits mean that a hero
            // falls after 8 to about 142 blows: never at once, but never out of danger.
            Assert.All(design.Data.heroCollection.ListHero.Select(hero => hero.ListDataLevel[place.HeroLevel]), hero =>
                Assert.InRange((blow - hero.Def - gear.Defend) / (hero.HpMax + gear.Hp), .007f, .125f));
        }
    }

    /// <summary>By a hero of the books without accessories; a hard blow says that it is worth about four usual ones.</summary>
    [Fact]
    public void Two_hard_blows_and_a_usual_one_are_survived_on_every_difficulty()
    {
        using var world = new World();
        var design = new Design(new SourceFolder(Bench.RealContent), new Mistakes());
        Assert.All(new Journey(design).Play(), place =>
        {
            var harder = design.Data.listDataGameDifficult[UtilityGame.GetTypeMapId(place.Difficulty)];
            var level = Curve("enemy_level", place.Stage);
            var blow = harder.damage * Curve("enemy_attack", level, 1);
            // The weaker of the two factors counts, that of the difficulty or that of the enemy's
            // level.
            var hard = 4 * blow * Math.Min(harder.hardBlow, Curve("hard_blow", level));
            var (armour, health) = (Curve("hero_defence", place.HeroLevel), Curve("hero_health") * Curve("strength", place.HeroLevel));
            // With a blow of 10, a hard one of 40 and armour of 4 this is 2 * 36 + 6 = 78, which
            // the health must cover. Below 0 the armour would swallow everything.
            Assert.InRange(2 * (hard - armour) + (blow - armour), 0, health);
        });

        float Curve(string name, params double[] values) => design.Tables.Curve(name, values);
    }

    /// <summary>Or nobody would look forward to what is rare. "Health 18% +3%" can be held against another thing's; what has a second value cannot.</summary>
    [Fact]
    public void A_finer_thing_grants_more_than_a_plainer_one()
    {
        // From plain to fine: the place in this list is the rank that is compared below, so the
        // order matters.
        string[] rarities = ["basic", "common", "elite", "unique", "legendary", "relic"];
        var grants =
            from line in File.ReadLines(Path.Combine(Bench.RealContent, "tables/items/accessories.csv"))
            where char.IsDigit(line[0])
            let cells = line.Split(',')
            from grant in cells[3].Split('~')
            let words = grant.Split(' ')
            where words.Length == 3 && words[1].EndsWith('%')
            select (What: words[0], Rarity: Array.IndexOf(rarities, cells[2]), Share: float.Parse(words[1].TrimEnd('%')), Who: cells[1]);
        // Compares each grant with all finer ones of the same kind. Two of equal rarity are not
        // held against each other, but an elite thing with the same 18% as a common one fails.
        foreach (var kind in grants.GroupBy(static grant => grant.What))
            foreach (var (plainer, finer) in kind.SelectMany(plainer => kind.Where(finer => finer.Rarity > plainer.Rarity).Select(finer => (plainer, finer))))
                Assert.True(finer.Share > plainer.Share, $"{kind.Key}: {finer.Who} grants {finer.Share}%, {plainer.Who} {plainer.Share}%.");
    }

    /// <summary>A recipe that could not be paid on the evening when it was found meant nothing. Some things can be worn long before that.</summary>
    [Fact]
    public void A_recipe_asks_for_a_few_battles_and_a_rare_one_for_an_evening()
    {
        using var world = new World();
        var design = new Design(new SourceFolder(Bench.RealContent), new Mistakes());
        var road = new Journey(design).Play().FindAll(static place => place.Difficulty == TypeLevelMap.Normal);
        Assert.All(design.Data.accessoriesData.listRecipesData, recipe =>
        {
            var made = design.Data.accessoriesData.listAccessoriesData.Find(thing => thing.id == recipe.idAccessory)!;
            // Null for a recipe that no stage gives; then the place of the find sets no condition
            // below.
            var find = design.Data.accessoriesData._dataRewardUnlock.Find(find => find.idItem == recipe.id);
            // The first stage where the thing can be worn, the recipe has been found and its
            // materials are to be had. A find on map 2, stage 4 means stage 2 * 15 + 4 = 34 or
            // later. Each map adds two materials: number 5 needs 5 / 2 = 2, so stage 30 at least.
            var first = road.Find(place => place.HeroLevel >= made.levelRequired && (find is null || place.Stage >= find.mapId * 15 + find.stageId)
                && recipe.materialsRequired.TrueForAll(part => part.idMat / 2 <= place.Stage / 15));
            // What cannot be made anywhere on the normal road has no battle to be measured by.
            if (first is null) return;
            // Counted in battles of that first stage. A price of 700 where a battle pays 100 makes
            // 7, right for something finer than elite and too much for an elite thing.
            var (least, most) = made.rarity > RarityType.ELITE ? (5f, 10f) : made.rarity == RarityType.ELITE ? (1, 3.5f) : (.2f, 2);
            Assert.InRange(recipe.craftPriceGold / first.Gold, least, most);
        });
    }

    /// <summary>
    /// Each slip lies in a table of its own, and a single bake must tell them all, so one
    /// unreadable cell may not stop the reading of other tables. In the pattern, `(?m)` lets `^`
    /// match at the start of any line, and `.*` takes the rest of that line.
    /// </summary>
    [Fact]
    public void Cells_that_cannot_be_read_are_all_told_at_once() => Plant(
        new("balance.txt", "survival_levels = 1.2", "survival_levels = many", "'many' cannot be calculated: nothing is called many"),
        new("gifts/daily.csv", "2,false,Resources:", "2,false,Resource:", "item: 'Resource:Stamina:20' cannot be read: 'Resource' is no TypeResources."),
        new("items/accessories.csv", "2 Oak Resin", "2 Oak Resn", "materials: there is no material 'Oak Resn'; is it Oak Resin?"),
        new("ladder/ranks.csv", "Torch", "Torch, lit", "There are 4 cells for 3 columns. A comma within a cell is written as |."),
        new("stages/0-amberwood.csv", @"(?m)^1,1,.*", "1,1,3 Thornlin,0", "who: there is no enemy 'Thornlin'; is it Thornling?", IsPattern: true));

    /// <summary>Each reads well, and would only be noticed by a player.</summary>
    [Fact]
    public void Numbers_that_make_no_sense_are_told() => Plant(
        new("enemies/enemies.csv", "0,Thornling,0,", "0,Thornling,9,", "map: 9 makes no sense here, only 0 to 5"),
        new("gifts/quests.csv", "1,UpgardeItem,2", "1,UpgardeItem,three", "required: 'three' is no whole number"),
        new("items/accessories.csv", "DodgeAttack 60%", "DodgeAttack 60",
            "grants: 'DodgeAttack 60 +4% @25%': players read \"{1}% chance to take {0}% less damage\", so 60 should be with a percent sign"),
        new("items/accessories.csv", "AttackSpeed 12% +2%", "AttackSpeed 12% -2%",
            "grants: 'AttackSpeed 12% -2%': players read \"+{0}% attack speed\", so nothing in it can be negative"),
        new("items/accessories.csv", "MoveSpeed 15% +3%,", "MoveSpeed 15% +3% @5,",
            "grants: 'MoveSpeed 15% +3% @5': players read \"+{0}% move speed\", so a second value does nothing"),
        new("items/crystals.csv", "0.05", "5", "value: 5 makes no sense here, only 0.01 to 1"),
        new("ladder/shop.csv", "1,Resources:Skip:1", "0,Resources:Skip:3", "id: line 4 is for 0 already"),
        new("skills/levels.csv", "Health,0..10,{skill_need(first;n)+later*n},0,0,0,0,0,{0.06+0.025*n},0",
            "Health,0..10,{skill_need(first;n)+later*n},0,0,0,0,{0.06+0.025*n},0,0", "hp: Health does nothing with this number, only with hpPercent"),
        new("skills/levels.csv", "waiting(9-0.25*n", "waiting(9+0.25*n", "cooldown: a higher level would be worse: 9.3 after 9"),
        new("stages/0-amberwood.csv", @"(?m)^1,2,", "1,4,", "section: 4 should be 1 or 2: sections follow each other", IsPattern: true));

    /// <summary>One at a time, since each of them stops the reading of other tables.</summary>
    [Theory]
    [InlineData("skills/skills.csv", "skill_slash", "skill_slsh", "animation: content/animations/hero-0.anim has no 'skill_slsh'")]
    [InlineData("skills/levels.csv", "SlashHit,0", "SlashHitt,0", "skill: skills.csv has no 'SlashHitt'; is it SlashHit?")]
    [InlineData("items/chests.csv", "chest_name_3", "chest_ame_3", "name: content/texts/English.txt has no text 'chest_ame_3'")]
    [InlineData("battle/potions.csv", "Atk,2", "Atc,2", "type: 'Atc' is none of HP, Speed, Atk, Def")]
    [InlineData("items/materials.csv", "Moss Wool,", "Oak Resin,", "name: another material is called Oak Resin already")]
    [InlineData("shop/night-market.csv", "Materials:0:6,Resources:Gold:280,", "Materials:0:6,,", "price: it has no price")]
    [InlineData("balance.txt", "hero_health = 14", "hero_health = hero_health", "hero_health is calculated from itself, without an end.")]
    [InlineData("skills/tree.csv", "12,13~14,", "11,13~14,", "index: line 19 is node 11 already")]
    [InlineData("skills/tree.csv", "SwordQuake", "SwordQake", "hero0: there is no 'SwordQake'; is it SwordQuake?")]
    [InlineData("gifts/quests.csv", "WatchAds", "WatchAdds",
        "type: 'WatchAdds' is none of None, KillMonster, UpgardeItem, Craft, WatchAds, WinPVP, CompleteAll, PlayRaid, UseSkip")]
    public void A_misspelt_word_is_told_where_it_stands(string table, string right, string wrong, string complaint)
    {
        // Shows first that the untouched copy bakes without a complaint, and leaves it there to be
        // spoiled.
        Plant();
        var file = Path.Combine(folder, "content/tables", table);
        var text = File.ReadAllText(file);
        // The line of the first place where the word stands. If the table no longer has the word,
        // `IndexOf` gives -1 and the slice throws.
        var line = text[..text.IndexOf(right)].Count(static letter => letter == '\n') + 1;
        // Unlike `Plant` this replaces the word wherever it stands in the table.
        File.WriteAllText(file, text.Replace(right, wrong));
        // Other complaints may come along, since the word may stand in several places or be needed
        // by other tables.
        Assert.Contains($"tables/{table}:{line}: {complaint}", Bake(Path.Combine(folder, "content")));
    }

    [Fact]
    public void A_line_with_several_mistakes_tells_all_of_them()
    {
        Plant();
        var file = Path.Combine(folder, "content/tables/items/accessories.csv");
        var lines = File.ReadAllLines(file);
        // The first row with the id 2. The index counts from 0 and complaints count from 1, hence
        // `place + 1` below.
        var place = Array.FindIndex(lines, static line => line.StartsWith("2,"));
        // Seven of the nine cells are wrong. The id and one of the numbers stay good, and the
        // number of cells stays right, so that each cell is judged by itself.
        lines[place] = "2,Wolf Toth,basick,PhysicalDamge 3% +0.5%,120,-1,many,5,1 Moss Wol";
        File.WriteAllLines(file, lines);
        // A complaint reads "file:line: column: what is wrong", so the second piece between colons
        // names the column. Each of the seven columns must come up exactly once.
        Assert.Equal(["gold", "grants", "hero", "level", "materials", "name", "rarity"],
            Bake(Path.Combine(folder, "content")).Where(line => line.StartsWith($"tables/items/accessories.csv:{place + 1}: "))
                .Select(static line => line.Split(": ")[1]).Order());
    }

    /// <summary>
    /// Most of these cells read well alone and are wrong only beside another row, table or file:
    /// one drop rate raised from 0.2 to 0.3 lifts the sum of all rows to 1.1. The last pattern but
    /// one takes all neighbouring lines that begin with `1,` and puts four others in their place,
    /// so the complaint belongs to the first of them.
    /// </summary>
    [Fact]
    public void Tables_that_do_not_fit_each_other_are_told() => Plant(
        new("arena/bots.csv", "15~35", "35~15", "level: 35~15 is upside down"),
        new("battle/potions.csv", "Def,3,10,0.5,0.2", "Def,3,10,0.5,0.3", "rateDrop: all rows together are 1.1 and should be 1"),
        new("battle/unlocks.csv", "2,2,0,2,", "2,2,0,16,", "stageRequired: 16 makes no sense here, only 0 to 14"),
        new("gifts/online.csv", "Cards:0:1", "Cards:99:1", "reward_0: there is no Cards 99"),
        new("items/keys.csv", "items/key-2", "items/key-22", "spriteName: there is no drawing content/art/items/key-22.svg"),
        new("items/keys.csv", "key_description_3", "key_descripton_3", "localize: content/texts/English.txt has no text 'key_descripton_3'"),
        new("ladder/ranks.csv", "Lantern", "Latern", "rankName: players read 'Lantern', the text 'ladder_rank_3' in content/texts/English.txt"),
        new("offers/hero-packs.csv", "advance_1,24,14~29~59~89", "advance_1,24,64~74",
            "stageShow: all hero packs take turns from the same stages on, 14~29~59~89"),
        new("offers/packages.csv", "1,Journey", "3,Journey", "id: 1 should stand here: the game finds this row by its place"),
        new("skills/tree.csv", "18,19,21", "18,19~18,21", "opens: node 18 leads back to node 18"),
        new("stages/0-amberwood.csv", @"(?m)(^1,.*\n)+", "1,1,0-2 Thornling,1\n1,1,1 special Thornling,0\n1,2,0-1 Puffcap,1\n1,2,1 special Bramble Knight,0\n",
            "who: this stage may come without an enemy that has to be beaten", IsPattern: true),
        new("stages/stages.csv", "{timeOfLevel-good_run(n)},{timeOfLevel-round(1.5*good_run(n))}", "{100},{140}",
            "time2Stars: two stars need fewer seconds left than three, and 140 is not less than 100"));

    /// <summary>
    /// Chest 3 takes three slips. Two turn the gifts of `ChestItem:3` into `ChestItem:2` and expect
    /// no complaint of their own. The one in `items/chest-items.csv` changes nothing, and is there
    /// to say on which line the bake should miss a giver. A new table that gives this chest needs a
    /// slip here as well.
    /// </summary>
    [Fact]
    public void What_the_screens_and_battles_could_not_use_is_told() => Plant(
        new("arena/bots.csv", "35~70", "40~70", "level: it should go on from level 35"),
        new("arena/week-prizes.csv", "KeyItem:1:2", "Materials:1:2", "reward_2: Materials cannot be given here, only Resources, Cards, Crystals, KeyItem"),
        new("battle/videos.csv", "5,3,5,1.8", "5,3,1,1.8", "soulRewardMin: 3 is more than 1, the most"),
        new("arena/bets.csv", "5000,10", "500000,10", "goldDefault: 500000 is more than 200000, the most"),
        new("events/midwinter-bank.csv", "2,50,", "2,60,", "from: the line before goes up to 50"),
        new("events/long-climb.csv", "8,500", "8,400", "levelRequired: the climb is won at level 500, and its last step should be there"),
        new("events/pumpkin-wheel.csv", "skin,1_5", "skin,1_55", "value: there is no costume 1_55"),
        new("gifts/videos.csv", "125~42:126~42", "126~42:125~42", "rewardRange_0: 126~42:125~42 is upside down"),
        new("gifts/welcome-back.csv", "Resources:Skip:2", "KeyItem:0:2", "reward_2: KeyItem cannot be given here, only Resources"),
        new("items/chest-items.csv", "3,chest_name_3", "3,chest_name_3", "id: no table gives ChestItem:3"),
        new("events/long-climb.csv", "ChestItem:3:2", "ChestItem:2:2", null),
        new("shop/night-market.csv", "ChestItem:3:1", "ChestItem:2:1", null),
        new("survival/videos.csv", "120,60,0.6", "120,0,0.6", "timeIncrease: 0 makes no sense here, only 10 to 3600"));

    /// <summary>
    /// The lowest amount depends on the use: a gift must be 1 at least, while a price may be 0 but
    /// not less. Numbers that players see are worked out again: 515 of 1030 is 50 %, so a row that
    /// says 60 is told.
    /// </summary>
    [Fact]
    public void Nothing_is_sold_for_nothing_or_given_in_exchange_for_less() => Plant(
        new("gifts/daily.csv", "2,false,Resources:Stamina:20", "2,false,Resources:Stamina:0", "item: Resources:Stamina:0 should be 1 at least"),
        new("items/slot-packs.csv", "Resources:Soul:50", "Resources:Soul:-50", "priceSlot: Resources:Soul:-50 should be 0 at least"),
        new("gifts/achievements.csv", ",3,100,Resources:Soul:100", ",3,4,Resources:Soul:100", "reward_value: players read 4 soul, and get Resources:Soul:100"),
        new("gifts/quests.csv", "1,UpgardeItem,2,Resources:Soul:5:0", "1,UpgardeItem,2,Resources:Soul:-5:0",
            "rewardRange_0: Resources:Soul:-5:0 takes something away"),
        new("shop/exchange-rates.csv", "GBP,0.79", "GBP,0", "exchangeRate: 0 makes no sense here, only 0.01 to 1000000"),
        new("shop/packs.csv", "140,0,0,1.99", "140,0,0,0", "androidIdStore: 'game.tavro.gem_1_1' has no price"),
        new("shop/packs.csv", "680,205,30,9.99", "680,205,30,11.99", "price: for its money the smaller pack, A campfire, gives more"),
        new("shop/packs.csv", "1030,515,50,", "1030,515,60,", "percentBonus: 515 are 50 % of 1030"));
}
