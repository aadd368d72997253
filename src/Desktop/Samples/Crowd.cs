using System.Numerics;
using Tavro.Engine;

namespace Tavro.Desktop;

static partial class Samples
{
    /// <summary>A thousand pictures at once, some of them flashing in a colour of their own.</summary>
    static void ShowCrowd(World world, Content content)
    {
        AddCamera(world);
        var items = content.PictureNames.Where(name => name.StartsWith("items/", StringComparison.Ordinal)).ToList();
        var chance = new Random(1);
        for (var i = 0; i < 1000; i++)
        {
            var item = world.Scene.Add($"{i}");
            item.LocalPosition = new Vector3(chance.NextSingle() * 12.4f - 6.2f, chance.NextSingle() * 6.8f - 3.4f, chance.NextSingle());
            item.LocalScale = new Vector2(.3f + chance.NextSingle() * .4f);
            item.LocalRotation = new Rotation(chance.Next(-20, 20), chance.Next(2) == 0);
            var picture = item.Add<SpriteRenderer>();
            picture.Image = content.Get<SpriteImage>(items[i % items.Count]);
            if (i % 25 == 0) picture.Fill = new Fill(i % 50 == 0 ? Colour.White : Colour.Parse("#e0465a"), .8f);
            item.Add<Spinner>().Speed = chance.Next(-60, 60);
        }
    }

    sealed class Spinner : Component
    {
        public float Speed { get; set; }

        protected override void OnFrame() =>
            Object.LocalRotation = Object.LocalRotation with { Degrees = Object.LocalRotation.Degrees + Speed * Clock.Delta };
    }
}
