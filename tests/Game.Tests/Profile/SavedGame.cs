using Microsoft.Extensions.Time.Testing;

namespace Tavro.Tests;

/// <summary>A running game with its managers, a little design and a clock that stands still.</summary>
sealed class SavedGame : IDisposable
{
    public readonly FakeTimeProvider Time = new(new DateTimeOffset(2026, 12, 31, 12, 0, 0, TimeSpan.Zero));
    readonly World world;

    public SavedGame()
    {
        world = new World(Time);
        // Nothing that was built counts here: the tables hold what each test puts in.
        Templates.Current = new Templates("", new AssetSource());
        var managers = world.Kept.Add("managers");
        Design = managers.Add<ObjectDataManager>();
        var levels = Enumerable.Range(0, 500).Select(_ => new DataLevel { NextExp = 100 }).ToList();
        Design.heroCollection.ListHero = [.. Enumerable.Range(0, 5).Select(_ => new Hero { ListDataLevel = levels })];
        Manager = managers.Add<GameManager>();
        Resources = managers.Add<ResourcesUtil>();
        managers.Add<ModeManager>();
        managers.Add<GameCounter>();
        managers.Add<PopupManager>();
        managers.Add<TutorialUiManager>();
        managers.Add<IAPManager>();
        managers.Add<MapLevelManager>().listRaidMap =
            [.. Enumerable.Range(0, 3).Select(_ => new RaidTotalLevel { listMapState = [.. Enumerable.Range(0, 5).Select(_ => new RaidLevel())] })];
    }

    public ObjectDataManager Design { get; }
    public GameManager Manager { get; }
    public ResourcesUtil Resources { get; }

    public void Dispose() => world.Dispose();
}
