namespace Tavro.Tests;

/// <summary>What enemies throw, shoot and drop.</summary>
public sealed class FlightTests
{
    /// <summary>However long it takes: these fall from three times their usual height.</summary>
    [Fact]
    public void Whatever_can_hurt_on_its_way_is_seen_all_the_way()
    {
        using var lair = new Lair();
        lair.Place(-7);
        var (owner, flown) = (lair.Ready(Lair.Yeti, 6, idle: true), 0);
        foreach (var name in Templates.Current.All.Where(static name => name.StartsWith("Enemy/Things/", StringComparison.Ordinal)))
        {
            var template = Templates.Current.Find(name)!;
            if (template.Get<FallingThing>() is null && template.Get<ArrowController>() is null) continue;
            var thing = SmartPool.Instance.Spawn(template, new Vector3(2, 18, 0));
            if (thing.Get<VatRoiRaTuEnemy>() is { } piece) piece.enemyControler = owner;
            thing.Get<ArrowController>()?.ShootRange(new Vector3(2.5f, 17, 0), 15);
            var (box, frames) = (thing.Get<Collider>()!, 0);
            for (; box.Enabled && frames < 200; frames++, lair.World.Step())
                Assert.True(thing.GetAll<AnimatedSprite>().Exists(IsSeen) || thing.GetAll<Skeleton>().Count > 0, $"{name} is gone after {frames} frames.");
            Assert.True(frames > 70, $"{name}: {frames}");
            SmartPool.Instance.Despawn(thing);
            flown++;
        }
        Assert.True(flown > 20);
    }

    static bool IsSeen(AnimatedSprite picture) => picture is { Enabled: true, Image: not null, Object.ActiveInTree: true };
}
