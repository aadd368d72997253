/*
 * Times a world step with 75 skeletons, each playing two tracks: one in five has the hero's
 * figure, the others take turns with the enemies'.
 */
namespace Tavro.Bench;

/// <summary>A crowd of fighters, each running and striking at once.</summary>
static class SkeletonBench
{
    public static IEnumerable<Row> Rows()
    {
        var content = new Content(Content.DefaultFolder);
        using var world = new World();
        for (var i = 0; i < 75; i++)
        {
            var skeleton = new Skeleton { Figure = content.Get<Figure>(i % 5 == 0 ? "hero-0" : $"enemy-{i % 8}") };
            world.Scene.Add($"{i}").Add(skeleton);
            skeleton.Play(0, "run", true);
            skeleton.Play(1, "attack-1", true);
            // A step after each one puts the skeletons at different points of their animations.
            world.Step();
        }
        yield return new Row("75 skeletons, two tracks each", Measure.Of(world.Step).Text(), "2.000 ms, 0 bytes");
    }
}
