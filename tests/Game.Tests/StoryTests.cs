using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Each folder of stories is one player; each text in it, in the order of their names, is one start of the game.</summary>
public sealed class StoryTests : IDisposable
{
    internal static readonly string stories = Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../../tests/Game.Tests/Stories"));

    readonly string folder = Directory.CreateTempSubdirectory("tavro-story-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>STORY=name plays one alone.</summary>
    public static TheoryData<string> Players =>
    [
        .. Directory.EnumerateDirectories(stories).Select(static player => Path.GetFileName(player))
            .Where(static player => player.Contains(Environment.GetEnvironmentVariable("STORY") ?? "")),
    ];

    /// <summary>With pictures: ./play --data DIR --drive tests/Game.Tests/Stories/first-launch/1-first-launch.txt --shot DIR/x.png</summary>
    [Theory, MemberData(nameof(Players))]
    public void Players_get_where_they_want(string player)
    {
        var calendar = new HandCalendar(SampleGame.Noon);
        foreach (var story in Directory.EnumerateFiles(Path.Combine(stories, player)).Order(StringComparer.Ordinal))
        {
            using var game = new Start(folder, calendar);
            new Drive(game.World).Play(Path.GetFileName(story), File.ReadAllText(story));
            Assert.Empty(game.Faults);
        }
    }
}
