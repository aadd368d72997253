/*
 * Measures how long a large profile takes to load and to save. Rows fills a temporary folder
 * through one world, disposes of it, and starts a second world on the same folder, so the load
 * reads what the first one wrote. The saves that follow run in this second world through the
 * game's static singletons, and the folder is deleted at the end even if a step throws.
 */
using System.Diagnostics;

namespace Tavro.Bench;

/// <summary>A large profile on the real disk. Battles save, so a save has to fit into a frame beside the battle.</summary>
static class SavesBench
{
    const int Heroes = 12, Items = 2000, Saves = 300;

    public static List<Row> Rows()
    {
        var folder = Directory.CreateTempSubdirectory("tavro-bench");
        try
        {
            using (Start(folder)) Fill();
            var time = Stopwatch.StartNew();
            using var world = Start(folder);
            var load = time.Elapsed.TotalMilliseconds;
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            // ToList makes the 300 saves run here, between the two readings of the allocation
            // counter. Once sorted, index 150 is the middle and the last is the worst.
            var saves = Enumerable.Range(0, Saves).Select(static _ => Save()).Order().ToList();
            bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Saves;
            return
            [
                new Row("12 heroes and 2,000 items: the tables, both files, load", $"{load:0} ms", "300 ms"),
                new Row("a save of them, middle and worst of 300", $"{saves[Saves / 2]:0.0} ms, {saves[^1]:0.0} ms, {bytes >> 10} KB", "4.0 ms, 12.0 ms"),
                new Row("remembering them for a trade", Measure.Of(static () => GameManager.Instance.Together(static () => { }), 200).Text(), "0.500 ms"),
            ];
        }
        finally
        {
            folder.Delete(true);
        }
    }

    static World Start(DirectoryInfo folder)
    {
        var world = new World();
        DataFolder.Open(folder.FullName);
        GameWorld.Prepare(world, new Content(Content.DefaultFolder));
        GameManager.Instance.LoadPlayerCreated();
        // An empty folder has no hero to select yet; the second start finds those from Fill and
        // takes the first.
        if (GameManager.Instance.dataPlayerCreated.NumberSlotCreated > 0) GameManager.Instance.SelectPlayerStartGame(0);
        return world;
    }

    static void Fill()
    {
        for (var hero = 0; hero < Heroes; hero++) GameManager.Instance.CreateHero(hero % UtilityGame.MAX_HERO, $"Hero {hero}");
        // Even numbers become accessories and odd ones recipes, so each kind gets 32 different ids
        // below 64.
        var items = Enumerable.Range(0, Items).Select(static i => new Item(i % 2 == 0 ? TypeResources.Accessory : TypeResources.Recipes, i % 64, 1));
        ResourcesUtil.Instance.AddResource([.. items]);
    }

    /// <summary>With a pause before it, as in the game.</summary>
    static double Save()
    {
        Thread.Sleep(20);
        var start = Stopwatch.GetTimestamp();
        ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Gold, 1, true);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
