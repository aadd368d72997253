using System.Numerics;
using Tavro.Engine;

namespace Tavro.Desktop;

/// <summary>Small scenes that show what the engine draws.</summary>
static partial class Samples
{
    static readonly Dictionary<string, Action<World, Content>> known = new()
    {
        [""] = ShowForest,
        ["forest"] = ShowForest,
        ["crowd"] = ShowCrowd,
        ["scripts"] = ShowScripts,
        ["window"] = ShowWindow,
    };

    public static IEnumerable<string> Names => known.Keys.Where(name => name != "");

    public static bool Start(string name, World world, Content content)
    {
        if (!known.TryGetValue(name, out var show)) return false;
        SortingLayers.Order = ["Sky", "Default", "Front", "Interface"];
        show(world, content);
        return true;
    }

    static SceneObject AddCamera(World world)
    {
        var eye = world.Scene.Add("camera");
        eye.Add<Camera>().Sees = "Default";
        return eye;
    }

    static SceneObject AddInterface(World world)
    {
        var eye = world.Scene.Add("interface camera").Add<Camera>();
        (eye.HalfHeight, eye.Order, eye.Sees) = (1, 1, "Interface");
        var root = world.Scene.Add("interface");
        root.LocalScale = new Vector2(2 / Screen.Units);
        root.Layer = Layers.Of("Interface");
        return root;
    }

    /// <summary>A drawable that is written in a line.</summary>
    sealed class Sketch : Drawable
    {
        public required Action<ICanvas, Matrix3x2> Paint { get; init; }
        public Box? Cut { get; init; }

        public override Box? Clip => Cut;

        public override void Draw(ICanvas canvas, in Matrix3x2 matrix) => Paint(canvas, matrix);
    }
}
