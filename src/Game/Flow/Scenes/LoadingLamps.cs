namespace Tavro.Flow;

/// <summary>Lights the lamps on its object, one after the other, while the way to the next scene grows shorter.</summary>
public sealed class LoadingLamps : Component
{
    protected override void OnFrame()
    {
        var lit = Loading.Progress * Object.Children.Count;
        foreach (var lamp in Object.Children)
        {
            var light = Math.Clamp(lit--, 0, 1);
            lamp.Find("glow")!.Get<Sprite>()!.Alpha = light;
            lamp.Find("light")!.Get<Sprite>()!.Alpha = light;
        }
    }
}
