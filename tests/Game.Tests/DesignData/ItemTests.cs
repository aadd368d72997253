/*
 * Pins how colon-separated texts become items: which spellings are accepted, which raise a
 * FormatException, and what the longer forms make of their last fields. Said flattens an item into
 * kind, id and value, so parsing and sorting can both be compared as plain text. xUnit builds the
 * class anew for each case, so each has its own World, released in Dispose.
 */
namespace Tavro.Tests;

public sealed class ItemTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static string Said(Item item) => $"{item.type} {item.id} {item.value}";

    [Theory]
    [InlineData("Resources:Gold:500", "Resources 0 500")]
    [InlineData("1:Gold:500", "Resources 0 500")]
    [InlineData("Resources:None:1", "Resources -1 1")]
    [InlineData("Materials:3:10:99", "Materials 3 10")]
    [InlineData("Skin:-1:7", "Skin -1 7")]
    public void An_entry_reads_names_and_numbers(string text, string meaning) => Assert.Equal(meaning, Said(new Item(text)));

    [Theory]
    [InlineData("Accessory:Gold:1")]
    [InlineData("resources:Gold:1")]
    [InlineData("Resources:gold:1")]
    [InlineData("Resources:Gold")]
    [InlineData("Resources:Gold:")]
    [InlineData("Resources:Gold:1.5")]
    [InlineData("99:1:1")]
    [InlineData("Cards,Hero:1:1")]
    public void What_is_no_entry_is_refused(string text) => Assert.Throws<FormatException>(() => new Item(text));

    [Fact]
    public void The_longer_forms_read_their_last_fields()
    {
        Assert.Equal(0.25f, new ItemRate("Accessory:7:1:0.25").rate);
        // ItemRange takes the name Gold under Accessory as id 0, though a plain Item refuses
        // "Accessory:Gold:1".
        Assert.Equal(0, new ItemRange("Accessory:Gold:1:2").id);
        // Growth adds the argument times the last field: 1 + 3 × 2 = 7.
        Assert.Equal(7, new ItemRange("Materials:1:1:2").GetValueGrowUp(3).value);
        Assert.Equal(5, new ItemValueGrowup("PowerUp:1:5").GetValueGrowUp(3));
        Assert.Equal(11, new ItemValueGrowup("PowerUp:1:5:2").GetValueGrowUp(3));
    }

    [Fact]
    public void A_range_rolls_each_of_its_numbers()
    {
        var range = new ItemRange("Materials:1:1:4");
        // Both ends must turn up; 500 rolls make a missing number practically impossible.
        var rolled = Enumerable.Range(0, 500).Select(_ => range.GetValueRange().value).Distinct().Order();
        Assert.Equal([1, 2, 3, 4], rolled);
    }

    [Fact]
    public void Rewards_show_things_first_and_currencies_last()
    {
        List<Item> rewards = [new("Accessory:7:1"), new("Resources:Gold:9"), new("Materials:1:1"), new("Accessory:3:1")];
        rewards.Sort();
        Assert.Equal(["Accessory 3 1", "Accessory 7 1", "Materials 1 1", "Resources 0 9"], rewards.Select(Said));
    }
}
