using Microsoft.Extensions.Time.Testing;
using static Tavro.Tests.WorkshopGame;

namespace Tavro.Tests;

public sealed class ChestRollTests
{
    const int Rolls = 100_000;

    /// <summary>A line of the authored table, read without the game's importer. A rarity's weight is that of each of its recipes.</summary>
    sealed record Line(string What, double Single, double Ten, string Pieces);

    static List<Line> TableOf(int chest) =>
    [
        .. from text in LinesOf("chest-contents")
           let cells = text.Split(',')
           where cells[0] == $"{chest}"
           let recipes = cells[4] != "" ? 1 : Catalogue._accessoriesData.Count(accessory =>
               NameOf(accessory.rarity) == cells[1] && !LinesOf("first-finds").Any(found => found.EndsWith($",{accessory.id}")))
           select new Line(cells[1], double.Parse(cells[2]) * recipes, double.Parse(cells[3]) * recipes, cells[4] == "" ? "1..1" : $"{cells[4]}..{cells[5]}"),
    ];

    static IEnumerable<string> LinesOf(string table) =>
        File.ReadLines(Path.Combine(Content.DefaultFolder, $"../../content/tables/items/{table}.csv"));

    static string NameOf(RarityType rarity) => new[] { "basic", "common", "elite", "unique", "legendary", "relic" }[(int)rarity];

    static string NameOf(ChestResultItem result) => result.Accessory is { } made ? NameOf(made.rarity) : result.item.Name;

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void A_hundred_thousand_rolls_agree_with_the_table(int id)
    {
        using var game = new SampleGame();
        var (chest, table) = (Catalogue.CratesDataDict[id], TableOf(id));
        Agree(table, line => line.Single / table.Sum(static other => other.Single),
            [.. Enumerable.Range(0, Rolls).Select(_ => ControlUIOpenChest.DrawSingle(chest))]);
        Agree(table, line => ShareAmongTen(table, line), [.. Enumerable.Range(0, Rolls).SelectMany(_ => ControlUIOpenChest.DrawMulti(chest, 10))]);
    }

    /// <summary>Follows through ten draws how likely it is to hold no relic, one, or two.</summary>
    static double ShareAmongTen(List<Line> table, Line meant)
    {
        double[] damping = [1, .1, 0], holds = [1, 0, 0];
        double Share(Line? line, int relics) => line is null ? 0 : Weight(line, relics) / table.Sum(other => Weight(other, relics));
        double Weight(Line line, int relics) => line.Ten * (line.What == "relic" ? damping[relics] : 1);
        var (relic, sum) = (table.Find(static line => line.What == "relic"), 0.0);
        for (var draw = 0; draw < 10; draw++)
        {
            sum += holds.Select((chance, relics) => chance * Share(meant, relics)).Sum();
            var (first, second) = (holds[0] * Share(relic, 0), holds[1] * Share(relic, 1));
            holds = [holds[0] - first, holds[1] + first - second, holds[2] + second];
        }
        return sum / 10;
    }

    static void Agree(List<Line> table, Func<Line, double> share, List<ChestResultItem> results)
    {
        var found = results.ToLookup(NameOf);
        Assert.Equal(table.Select(static line => line.What).Order(), found.Select(static group => group.Key).Order());
        foreach (var line in table)
        {
            var (expected, drawn) = (results.Count * share(line), found[line.What].ToList());
            Assert.InRange(drawn.Count, expected - 4 * Math.Sqrt(expected), expected + 4 * Math.Sqrt(expected));
            Assert.Equal(line.Pieces, $"{drawn.Min(static result => result.count)}..{drawn.Max(static result => result.count)}");
        }
    }

    [Fact]
    public void The_first_chest_is_of_use_before_the_first_boss()
    {
        using var game = new SampleGame();
        var chest = Catalogue.CratesDataDict[0];
        // Oak Resin and Moss Wool are all that the first map drops.
        Assert.Equal([0, 1], chest.singleRateMaterials.Select(static entry => entry.idItem));
        var (now, later) = (0f, 0f);
        foreach (var entry in chest.singleRateRecipes)
            if (AccessoriesHelper.GetAccessoryData(entry.idItem).levelRequired > 15) later += entry.rate;
            else if (AccessoriesHelper.GetRecipesData(entry.idItem).materialsRequired.TrueForAll(static part => part.idMat < 2)) now += entry.rate;
        Assert.InRange(now / (now + later), .8, .92);
    }

    [Fact]
    public void Relics_grow_rare_within_ten_and_never_in_single_openings()
    {
        using var game = new SampleGame();
        var relic = AccessoriesHelper.GetItemsWithRarity(TypeResources.Recipes, RarityType.RELIC)[0];
        var chest = new CrateData { multiRateMaterials = [new(0, 100)], multiRateRecipes = [new(relic, 1000)], singleRateRecipes = [new(relic, 1)] };
        var openings = Enumerable.Range(0, 4000).Select(_ => ControlUIOpenChest.DrawMulti(chest, 10)).ToList();
        Assert.All(openings, static results => Assert.Equal(10, results.Count));
        Assert.Equal(2, openings.Max(static results => results.Count(static result => result.item is RecipeData)));
        // After the first, 1000 weigh as much as the material's 100.
        var lucky = openings.Where(static results => results[0].item is RecipeData);
        Assert.InRange(lucky.Average(static results => results[1].item is RecipeData ? 1 : 0), .46, .54);
        Assert.All(openings.SelectMany(static results => results), static result => Assert.Equal(1, result.count));
        Assert.All(Enumerable.Range(0, 5), _ => Assert.Equal(relic, ControlUIOpenChest.DrawSingle(chest).item.id));
    }

    [Fact]
    public void A_first_wait_begins_in_the_servers_zone_wherever_the_player_lives()
    {
        var calendar = new FakeTimeProvider(SampleGame.Noon);
        calendar.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(7), null, null));
        using var run = new Run(calendar);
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
        Assert.Equal(100, FreeChest.SecondsLeft(chest, now.AddSeconds(500)));
    }

    [Theory, InlineData(0, 1), InlineData(2, 1), InlineData(2.01f, 3), InlineData(5, 3), InlineData(5.001f, 3)]
    public void Every_draw_takes_an_entry_that_weighs_something(float draw, int place) =>
        Assert.Equal(place, ControlUIOpenChest.Walk([new(10, 0), new(11, 2), new(12, 0), new(13, 3), new(14, 0)], draw));
}
