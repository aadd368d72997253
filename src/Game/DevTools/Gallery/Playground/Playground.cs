namespace Tavro.DevTools;

/// <summary>Rowan among patient enemies: where look, feel and speed are judged together.</summary>
static class Playground
{
    public const float Width = 14;

    public static void Build(Content content, SceneObject scene, SceneObject screen)
    {
        Scenery.Add(content, scene, "amberwood");
        var ground = scene.Add("ground line");
        ground.Add<GroundLine>();

        var hero = scene.Add("Rowan");
        hero.LocalPosition = new Vector3(-2.5f, 0, -1);
        hero.Add(new Skeleton { Figure = content.Get<Figure>("hero-0") });
        hero.Add(new BoxCollider { Offset = new Vector2(0, .8f), Size = new Vector2(.6f, 1.6f) });
        hero.Add<Body>();
        hero.Add(new PlayHero { Content = content });

        (string Figure, float X)[] dummies = [("enemy-0", 1), ("enemy-2", 3.2f), ("enemy-5", 6), ("enemy-6", 9), ("enemy-1", -6)];
        foreach (var (figure, x) in dummies)
        {
            var dummy = scene.Add(figure);
            dummy.LocalPosition = new Vector3(x, 0, 0);
            dummy.Add(new Skeleton { Figure = content.Get<Figure>(figure) });
            dummy.Add(new Dummy { Content = content, Home = x });
        }

        var eye = Stage.AddCamera(scene);
        eye.Add<CameraShake>();
        var follow = eye.Add(new CameraFollow { Smoothing = .18f, LookAhead = .5f, LeftLimit = -Width, RightLimit = Width });
        follow.Offset = new Vector2(0, 2.3f);
        (follow.LowLimit, follow.HighLimit) = (-1.27f, 5.9f);
        follow.Follow(hero);

        if (Templates.Current.Find("Gallery/Controls") is { } controls) screen.Add(controls.CopyAsleep());
    }
}
