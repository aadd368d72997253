/*
 * Plays written stories against the windowless game, one start for each, and expects no faults.
 * The stories of one case share a data folder, so the second begins with what the first left
 * behind.
 */
using Tavro.DevTools;

namespace Tavro.Tests;

public sealed class StoryTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavro-story-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>With pictures: ./play --data DIR --drive tests/Game.Tests/Stories/first-launch.txt --shot DIR/x.png</summary>
    [Theory]
    [InlineData("first-launch", "come-back")]
    [InlineData("first-hero", "next-day")]
    public void Players_get_where_they_want(params string[] stories)
    {
        foreach (var story in stories)
        {
            // Disposed at the end of each turn, before the next game opens the same folder.
            using var game = new Start(folder);
            new Drive(game.World, Path.Combine(AppContext.BaseDirectory, "Stories", story + ".txt")).Play();
            Assert.Empty(game.Faults);
        }
    }
}
