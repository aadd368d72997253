using System.Diagnostics;
using Tavro.Desktop;
using Tavro.DevTools;

namespace Tavro.Bench;

/// <summary>The bag of a player who has never sold anything.</summary>
static class BagBench
{
    const int Things = 2000;

    public static IEnumerable<Row> Rows() => BattleBench.Play(new Content(Content.DefaultFolder), static () => SampleMenu.Open(static () => { }), Bag);

    static Row[] Bag(World world)
    {
        ItemSamples.Hoard(Things);
        // What the title and the loading scene have done by the time that a player gets here.
        FirstScene.Precompile();
        Templates.Current.Find("UI/Accessories")!.CopyAsleep();
        Thread.Sleep(3000);
        var first = Open(world);
        SampleMenu.Windows.CloseCurrentPopupAndOpenOrigin();
        world.Run(1);
        var later = Open(world);
        world.Run(1);
        var view = SceneMainMenu.controls!.controlsUI.controlAccessory!.GetInChildren<InventoryList>()!.GetInParents<ScrollView>()!;
        var (turns, bytes) = (0, 0L);
        var (step, _) = Measure.Of(() =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            view.Shift(new(0, turns++ / 200 % 2 == 0 ? 108 : -108));
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            world.Step();
        });
        return
        [
            new("a bag of 2,000 things opens, first and later", $"{first:0} ms, {later:0.0} ms", "100 ms"),
            // The menu's own garbage, such as that of its saves, is not the list's.
            new("a step in which it scrolls by a row, the list's garbage", (step, (double)bytes / turns).Text(), "0.200 ms, 0 bytes"),
        ];
    }

    static double Open(World world)
    {
        var time = Stopwatch.StartNew();
        SampleMenu.Windows.OpenPopupAndKeepParent(TypeWindowInMainMenu.Accessories);
        world.Step();
        return time.Elapsed.TotalMilliseconds;
    }
}
