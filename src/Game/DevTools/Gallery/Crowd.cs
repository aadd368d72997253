namespace Tavro.DevTools;

/// <summary>A thousand pictures at once, some of them flashing in a colour of their own.</summary>
static class Crowd
{
    const int Count = 1000;

    public static void Build(Content content, SceneObject scene)
    {
        Stage.AddCamera(scene);
        var things = content.PictureNames.Where(name => name.StartsWith("items/", StringComparison.Ordinal)).ToList();
        var chance = new Random(1);
        for (var i = 0; i < Count; i++)
        {
            var thing = scene.Add("thing");
            thing.LocalPosition = new Vector3(Between(-6.2f, 6.2f), Between(-1.1f, 5.7f), Between(0, 1));
            thing.LocalScale = new Vector2(Between(.3f, .7f));
            thing.LocalRotation = new Rotation(Between(-20, 20), chance.Next(2) == 0);
            var picture = thing.Add(new SpriteRenderer { Image = content.Get<SpriteImage>(things[i % things.Count]) });
            if (i % 25 == 0) picture.Fill = new Fill(i % 50 == 0 ? Colour.White : Colour.Parse("#e0465a"), .8f);
            thing.Add(new Turning { Speed = Between(-60, 60) });
        }

        float Between(float least, float most) => least + (most - least) * chance.NextSingle();
    }

    sealed class Turning : Component
    {
        public float Speed { get; set; }

        protected override void OnFrame() =>
            Object.LocalRotation = Object.LocalRotation with { Degrees = Object.LocalRotation.Degrees + Speed * Clock.Delta };
    }
}
