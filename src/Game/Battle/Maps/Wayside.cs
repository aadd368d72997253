namespace Tavro.Battle;

/// <summary>What stands along a map's road: in each stage other things at other places. A lamp brings its light along.</summary>
public sealed class Wayside : Component
{
    const float WayOfSection = 20, Depth = 20;

    /// <summary>From the middle of a section: where its lamp stands, and where the thing beside it.</summary>
    static readonly (float Lamp, float Thing)[] spots = [(-3.3f, 2.8f), (1.2f, -2.6f), (.2f, 4.4f), (-1.6f, 3.6f)];

    public SpriteImage lamp = null!;

    /// <summary>Where its light is, from its foot, and how large.</summary>
    public Vector3 flame;

    public Restless lamplight = null!;

    /// <summary>Between two sections they stand as they are drawn, where the fighting is as <see cref="aside"/>.</summary>
    public List<SpriteImage> things = [];

    public SceneObject aside = null!;

    /// <summary>Before the map wakes.</summary>
    public void Line(ManagerMapPVE map, int stage)
    {
        for (var section = 0; section < map.SpawnPoint.Count; section++)
        {
            var (lampAt, thingAt) = spots[(stage + section) % spots.Length];
            var isTurned = (stage + section) % 2 == 1;
            var thing = stage + 2 * section;
            var light = Stand(Object.Add("lamp").Add<SpriteRenderer>(), lamp, lampAt);
            lamplight.Places.Add(new Vector3(light + (isTurned ? -flame.X : flame.X), flame.Y, flame.Z));
            Stand(aside.Copy(Object).Get<SpriteRenderer>()!, things[thing % things.Count], thingAt);
            Stand(Object.Add("thing").Add<SpriteRenderer>(), things[(thing + 1) % things.Count], WayOfSection / 2);

            float Stand(SpriteRenderer picture, SpriteImage image, float from)
            {
                (picture.Image, picture.Flip) = (image, isTurned);
                var x = (section * WayOfSection + from) * map.sectionWidth;
                picture.Object.LocalPosition = new Vector3(x, 0, Depth);
                return x;
            }
        }
    }
}
