/*
 * Writes a faulty `remote.json` into a bench, runs the file step alone and expects the bake to
 * fail with one exact complaint.
 */
namespace Tavro.Baker.Tests;

public sealed class JsonTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    /// <summary>An event under a misspelt name would be off for all players, without a word.</summary>
    [Theory]
    [InlineData("{\n  \"event_spn_on\": \"true\"\n}", "2: Nobody asks for 'event_spn_on'; is it event_spin_on?")]
    [InlineData("{\n  \"play_gift\": \"true\"\n  \"starter_gift\": \"true\"\n}", "3: '\"' is invalid after a value. Expected either ',', '}', or ']'.")]
    [InlineData("{}", "1: 'event_ladder_on' is missing.")]
    public void A_switch_that_the_game_would_pass_over_is_told(string text, string complaint)
    {
        bench.Write("remote.json", text);
        Assert.False(bench.Bake(new FileStep()));
        // The whole output is compared, so a single complaint is expected: the text with the
        // misspelt name lacks `event_ladder_on` too, but that is not told.
        Assert.Equal("content/remote.json:" + complaint, bench.Complaints);
    }
}
