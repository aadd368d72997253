namespace Tavro.DevTools;

/// <summary>A map's six layers, without anybody in it.</summary>
static class Scenery
{
    public static void Add(Content content, SceneObject scene, string map)
    {
        Layer("sky", "Sky", 0, 1);
        Layer("far", "Sky", 1, .85f);
        Layer("middle", "Sky", 2, .6f);
        Layer("near", "Sky", 3, .3f);
        Layer("ground", "Sky", 4, 0);
        Layer("front", "Front", 0, -.35f);

        void Layer(string name, string group, int order, float follow)
        {
            if (content.Find<Backdrop>($"scenery/{map}/{name}") is not { } backdrop) return;
            scene.Add(name).Add(new BackdropRenderer
            {
                Backdrop = backdrop, SortingLayer = group, Order = order, Follow = new Vector2(follow, 0), Covers = name == "sky",
            });
        }
    }
}
