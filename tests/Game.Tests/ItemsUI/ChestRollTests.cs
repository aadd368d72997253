/*
 * Checks what chests give: the odds of single and tenfold draws, the worth of the first chests to
 * a beginner, and the wait for a free opening. TableOf reads the authored tables as text, so that
 * the expected shares do not depend on the importer that filled the catalogue. Agree then compares
 * those shares with many draws, and ShareAmongTen works out the share where earlier relics change
 * the later draws. The other tests look at the catalogue's rates or at small chests built on the
 * spot.
 */
using Microsoft.Extensions.Time.Testing;
using static Tavro.Tests.WorkshopGame;

namespace Tavro.Tests;

public sealed class ChestRollTests
{
    /// <summary>
    /// The allowance in Agree depends on this number: a thing with a share of 1% is expected 1000
    /// times, give or take 4 * √1000, about 126.
    /// </summary>
    const int Rolls = 100_000;

    /// <summary>A thing of the authored table, read without the game's importer. A rarity stands for each of its recipes that nothing surely gives.</summary>
    sealed record Line(string What, double Single, double Ten, string Pieces, bool IsRelic);

    /// <summary>
    /// A row whose second cell is a rarity becomes one line for each recipe of it, and each line
    /// keeps the full weight of the row, so five recipes weigh five times as much as one. A row
    /// that matches no recipe, such as a material, stands for itself through DefaultIfEmpty.
    /// </summary>
    static List<Line> TableOf(int chest)
    {
        // The ids of recipes that are surely given, kept as text: the last cell of each first find
        // and the first cell of each welcome gift.
        var sure = LinesOf("items/first-finds").Select(static text => text.Split(',')[^1])
            .Concat(LinesOf("gifts/welcome").Select(static text => text.Split(',')[0])).ToHashSet();
        return
        [
            .. from text in LinesOf("items/chest-contents")
               let cells = text.Split(',')
               where cells[0] == $"{chest}"
               let recipes = Catalogue._accessoriesData.FindAll(made => NameOf(made.rarity) == cells[1] && !sure.Contains($"{made.id}"))
               from what in recipes.Select(static made => made.Name).DefaultIfEmpty(cells[1])
               select new Line(what, double.Parse(cells[2]), double.Parse(cells[3]), cells[4] == "" ? "1..1" : $"{cells[4]}..{cells[5]}", cells[1] == "relic"),
        ];
    }

    static IEnumerable<string> LinesOf(string table) =>
        File.ReadLines(Path.Combine(Content.DefaultFolder, $"../../content/tables/{table}.csv"));

    /// <summary>
    /// The words must stand in the order of the values of RarityType, which serve as the index, and
    /// be spelled as in the tables.
    /// </summary>
    static string NameOf(RarityType rarity) => new[] { "basic", "common", "elite", "unique", "legendary", "relic" }[(int)rarity];

    /// <summary>
    /// A recipe goes by the name of the accessory it makes, as in TableOf. Otherwise the two lists
    /// of names in Agree would not match.
    /// </summary>
    static string NameOf(ChestResultItem result) => (result.Accessory ?? result.item).Name;

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void A_hundred_thousand_rolls_agree_with_the_table(int id)
    {
        using var game = new SampleGame();
        var (chest, table) = (Catalogue.CratesDataDict[id], TableOf(id));
        Agree(table, line => line.Single / table.Sum(static other => other.Single),
            [.. Enumerable.Range(0, Rolls).Select(_ => ControlUIOpenChest.DrawSingle(chest))]);
        // Each of these openings yields ten results, so a million are compared here. Agree takes
        // its expected numbers from the count of results, not from Rolls.
        Agree(table, line => ShareAmongTen(table, line), [.. Enumerable.Range(0, Rolls).SelectMany(_ => ControlUIOpenChest.DrawMulti(chest, 10))]);
    }

    /// <summary>Follows through ten draws how likely it is to hold no relic, one, or two.</summary>
    static double ShareAmongTen(List<Line> table, Line meant)
    {
        // Both arrays are indexed by the relics found so far. A relic keeps its full weight at
        // first, a tenth after one and nothing after two. The entries of holds are the chances of
        // having found none, one or two, and their sum stays 1.
        double[] damping = [1, .1, 0], holds = [1, 0, 0];
        double Share(Line line, int found) => Weight(line, found) / table.Sum(other => Weight(other, found));
        double Weight(Line line, int found) => line.Ten * (line.IsRelic ? damping[found] : 1);
        var (relics, sum) = (table.FindAll(static line => line.IsRelic), 0.0);
        for (var draw = 0; draw < 10; draw++)
        {
            sum += holds.Select((chance, found) => chance * Share(meant, found)).Sum();
            // The chances that this draw brings the first relic or the second. With one relic of
            // weight 1 beside 9 others, holds goes from [1, 0, 0] to [.9, .1, 0], and the next
            // draw adds .9 * .1 = .09 first relics.
            var (first, second) = (holds[0] * relics.Sum(relic => Share(relic, 0)), holds[1] * relics.Sum(relic => Share(relic, 1)));
            holds = [holds[0] - first, holds[1] + first - second, holds[2] + second];
        }
        return sum / 10;
    }

    static void Agree(List<Line> table, Func<Line, double> share, List<ChestResultItem> results)
    {
        var found = results.ToLookup(NameOf);
        // The names must be the same on both sides, so a thing that is never drawn fails as surely
        // as one that the table lacks.
        Assert.Equal(table.Select(static line => line.What).Order(), found.Select(static group => group.Key).Order());
        foreach (var line in table)
        {
            var (expected, drawn) = (results.Count * share(line), found[line.What].ToList());
            // For independent draws the standard deviation is at most √expected, so this allows at
            // least four of them either way.
            Assert.InRange(drawn.Count, expected - 4 * Math.Sqrt(expected), expected + 4 * Math.Sqrt(expected));
            // Both ends of the range must really have been drawn.
            Assert.Equal(line.Pieces, $"{drawn.Min(static result => result.count)}..{drawn.Max(static result => result.count)}");
        }
    }

    /// <summary>The first map drops materials 0 and 1, the second 2 and 3, the third 4 and 5. Its boss waits at level 15, theirs at 30 and 45.</summary>
    [Theory, InlineData(0, 1, .45, .25), InlineData(1, 2, .3, .9)]
    public void What_the_first_chests_hold_can_be_made_soon_and_is_not_always_of_one_star(int id, int maps, double now, double fine)
    {
        using var game = new SampleGame();
        var chest = Catalogue.CratesDataDict[id];
        // Materials count in the whole, so their weight lowers the shares of recipes that are
        // compared with now and with .7.
        var all = chest.singleRateMaterials.Concat(chest.singleRateRecipes).Sum(static entry => entry.rate);
        var asked = chest.singleRateRecipes.SelectMany(static entry => AccessoriesHelper.GetRecipesData(entry.idItem).materialsRequired)
            .ToLookup(static part => part.idMat);
        // A material that no recipe of the chest asks for has an empty group and fails with 0.
        Assert.All(chest.singleRateMaterials, material => Assert.InRange(asked[material.idItem].Count(), 2, 10));
        Assert.InRange(Share(maps) / all, now, 1);
        Assert.InRange(Share(maps + 1) / all, .7, 1);
        Assert.InRange(chest.singleRateRecipes.Where(static entry => AccessoriesHelper.GetAccessoryData(entry.idItem).rarity > RarityType.BASIC)
            .Sum(static entry => entry.rate) / chest.singleRateRecipes.Sum(static entry => entry.rate), fine, 1);

        // With maps = 1 this takes recipes up to level 15 that need only materials 0 and 1, with
        // maps = 2 those up to level 30 and materials 0 to 3.
        float Share(int maps) => chest.singleRateRecipes.Where(entry => AccessoriesHelper.GetAccessoryData(entry.idItem).levelRequired <= 15 * maps
            && AccessoriesHelper.GetRecipesData(entry.idItem).materialsRequired.TrueForAll(part => part.idMat < 2 * maps)).Sum(static entry => entry.rate);
    }

    /// <summary>A player's first chest held what a gift had given her minutes before.</summary>
    [Theory, InlineData(0), InlineData(1)]
    public void A_first_chest_holds_nothing_that_the_first_hour_surely_gives(int id)
    {
        using var game = new SampleGame();
        var passed = 0f;
        // The condition adds up the waits as it goes, so the sequence may be run through only
        // once, hence ToList. Waits of 600, 1200 and 1800 would end at 600, 1800 and 3600 seconds,
        // and the third gift would be left out.
        var gifts = ObjectDataManager.Instance.generalGameData.newPlayGiftData.TakeWhile(gift => (passed += gift.timeRequired) < 3600).ToList();
        // Without gifts the comparison below would prove less than it seems to.
        Assert.NotEmpty(gifts);
        var finds = LinesOf("items/first-finds").Where(static text => text.StartsWith("0,")).Select(static text => int.Parse(text.Split(',')[^1]));
        var ofBoss = LinesOf("items/stage-drops").Where(static text => text.StartsWith("0,15,Normal,4,Accessory:"))
            .Select(static text => int.Parse(text.Split(':')[1]));
        Assert.Empty(Catalogue.CratesDataDict[id].singleRateRecipes.Select(static entry => entry.idItem)
            .Intersect([.. gifts.Select(static gift => gift.idAccessorySpecial), .. finds, .. ofBoss]));
    }

    /// <summary>Players were given the same recipes again and again: one in four was known by then.</summary>
    [Fact]
    public void By_the_end_of_the_third_land_few_recipes_have_come_twice()
    {
        using var game = new SampleGame();
        var (found, kinds) = (0, 0);
        for (var life = 0; life < 500; life++)
        {
            var recipes = new List<int>();
            for (var stage = 1; stage < 45; stage++)
            {
                // Five chests are opened on the way: stages 8 and 16 give chest 0, and stages 24,
                // 32 and 40 give chest 1, by whole division.
                if (stage % 8 == 0) Open(stage / 23);
                foreach (var group in Catalogue.allMapDropData[stage].GetDataDropByTypeMap(TypeLevelMap.Normal)!)
                    if (group.GetItemRandom() is { } find)
                        if (find.type == TypeResources.Recipes) recipes.Add(find.id);
                        else if (find.type == TypeResources.KeyItem) Open(find.id);
            }
            found += recipes.Count;
            kinds += recipes.Distinct().Count();

            void Open(int chest)
            {
                if (ControlUIOpenChest.DrawSingle(Catalogue.CratesDataDict[chest]).item is RecipeData recipe) recipes.Add(recipe.id);
            }
        }
        Assert.InRange(kinds / 500f, 20, 40);
        // Kinds are counted within each life, so a recipe that two lives share is no repetition.
        // 30 recipes of 27 kinds would give 1 - 27 / 30 = .1.
        Assert.InRange(1 - (float)kinds / found, 0, .15f);
    }

    [Fact]
    public void Relics_grow_rare_within_ten_and_never_in_single_openings()
    {
        using var game = new SampleGame();
        var relic = AccessoriesHelper.GetItemsWithRarity(TypeResources.Recipes, RarityType.RELIC)[0];
        var chest = new CrateData { multiRateMaterials = [new(0, 100)], multiRateRecipes = [new(relic, 1000)], singleRateRecipes = [new(relic, 1)] };
        var openings = Enumerable.Range(0, 4000).Select(_ => ControlUIOpenChest.DrawMulti(chest, 10)).ToList();
        Assert.All(openings, static results => Assert.Equal(10, results.Count));
        // Even at ten times the weight of the material, a third relic must never come.
        Assert.Equal(2, openings.Max(static results => results.Count(static result => result.item is RecipeData)));
        // After the first, 1000 weigh as much as the material's 100.
        var lucky = openings.Where(static results => results[0].item is RecipeData);
        Assert.InRange(lucky.Average(static results => results[1].item is RecipeData ? 1 : 0), .46, .54);
        Assert.All(openings.SelectMany(static results => results), static result => Assert.Equal(1, result.count));
        // Nothing is damped in single openings: the relic is the only entry and comes five times
        // running.
        Assert.All(Enumerable.Range(0, 5), _ => Assert.Equal(relic, ControlUIOpenChest.DrawSingle(chest).item.id));
    }

    [Fact]
    public void A_first_wait_begins_in_the_servers_zone_wherever_the_player_lives()
    {
        var calendar = new FakeTimeProvider(SampleGame.Noon);
        calendar.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(7), null, null));
        using var run = new Run(calendar);
        // No opening is on record, so the whole wait is ahead. Counting from the player's local
        // time would shift it by seven hours, or 25,200 seconds.
        Assert.Equal(600, FreeChest.SecondsLeft(new CrateData { freeTime = 600 }, SampleGame.Noon.UtcDateTime));
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_closes_no_chest_for_that_year()
    {
        using var run = new Run(new FakeTimeProvider(SampleGame.Noon));
        var (chest, now) = (new CrateData { freeTime = 600, freePerDay = 3 }, SampleGame.Noon.UtcDateTime);
        Preferences.SetString(UtilityGame.KeyTimeToChestFree + chest.id, Json.Write(new TimeInGame(now.AddYears(1))));
        (UtilityGame.haveTimeServer, UtilityGame.currentTimeServerTimeZoneZero) = (true, now);
        Assert.Equal(600, FreeChest.SecondsLeft(chest, now));
        UtilityGame.currentTimeServerTimeZoneZero = now.AddSeconds(500);
        // 600 - 500 = 100 comes out only if the first question replaced the saved start with its
        // own time. A mere cap on the wait would still say 600.
        Assert.Equal(100, FreeChest.SecondsLeft(chest, now.AddSeconds(500)));
    }

    /// <summary>
    /// The weights add up to 0, 2, 2, 5, 5. A draw of 0 passes over the weightless first entry, one
    /// of exactly 2 still belongs to place 1, and one just beyond the total falls back on place 3,
    /// the last with a weight.
    /// </summary>
    [Theory, InlineData(0, 1), InlineData(2, 1), InlineData(2.01f, 3), InlineData(5, 3), InlineData(5.001f, 3)]
    public void Every_draw_takes_an_entry_that_weighs_something(float draw, int place) =>
        Assert.Equal(place, ControlUIOpenChest.Walk([new(10, 0), new(11, 2), new(12, 0), new(13, 3), new(14, 0)], draw));
}
