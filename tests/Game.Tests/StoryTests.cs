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

    /// <summary>What the stories count with; whoever plays one by hand meets the tables' own numbers.</summary>
    static void SetNumbers()
    {
        Numbers.SetFares();
        Numbers.SetBattle();
        Numbers.SetArena();
        Numbers.SetLadder();
        Numbers.SetPacks();
        Numbers.SetFunds();
        Numbers.SetSavings();
        var (design, items) = (ObjectDataManager.Instance, ObjectDataManager.Instance.accessoriesData);
        MapLevelManager.Instance.GetDataStageRaw(0, 0).rwGold = 30;
        foreach (var (offer, soul) in ((int, int)[])[(0, 150), (3, 170), (6, 900), (8, 1600), (9, 1300)])
            design.listLimitedOfferData[offer].reward.value = soul;
        design.inAppPurchaseHero.GetPurchaseHeroData(4)!.gem = 220;
        design.advancePackageData[0].rewardData.allItem.Single(static item => item is { type: TypeResources.Resources, id: 1 }).value = 100;
        foreach (var (price, soul) in items._dataResetMarket[0].resetPrices.Zip([10, 20, 40])) price.value = soul;
        design.dataNoelEvent.shopData[1].price.value = 60;
        // The Candle Stub, and how a basic thing is raised.
        (AccessoriesHelper.GetRecipesData(3).craftPriceGold, AccessoriesHelper.GetRecipesData(3).materialsRequired) = (70, [new("0:3")]);
        var altar = AccessoriesHelper.GetUpgradeAccessoryData(RarityType.BASIC);
        foreach (var (price, gold) in altar.goldPrices.Zip([150, 300, 450])) price.value = gold;
    }

    /// <summary>With pictures: ./play --data DIR --drive tests/Game.Tests/Stories/first-launch/1-first-launch.txt --shot DIR/x.png</summary>
    [Theory, MemberData(nameof(Players))]
    public void Players_get_where_they_want(string player)
    {
        var calendar = new HandCalendar(SampleGame.Noon);
        foreach (var story in Directory.EnumerateFiles(Path.Combine(stories, player)).Order(StringComparer.Ordinal))
        {
            using var game = new Start(folder, calendar);
            SetNumbers();
            new Drive(game.World).Play(Path.GetFileName(story), File.ReadAllText(story));
            Assert.Empty(game.Faults);
        }
    }
}
