namespace Tavro.Windows;

/// <summary>Shows a figure as large as its widget allows, standing on the lower edge.</summary>
public sealed class FigureView : Component
{
    const float UnitsPerWorld = 100;

    public Skeleton skeleton = null!;

    /// <summary>Keeps small figures small.</summary>
    public float mostScale = float.MaxValue;

    /// <summary>Of the figure as it is shown.</summary>
    [Live] public float Width { get; private set; }

    public void Show(string name, string costume = "")
    {
        skeleton.Object.Active = name.Length > 0;
        if (name.Length == 0) return;
        var figure = Templates.Current.Assets.Get<Figure>(name);
        if (skeleton.Figure != figure)
        {
            skeleton.Figure = figure;
            skeleton.Animation = "idle";
        }
        skeleton.Look = costume;
        var (area, body) = (Get<Widget>()!.Box, figure.Extent);
        var scale = Math.Min(mostScale, Math.Min(area.Size.X / body.Size.X, area.Size.Y / body.High.Y));
        Width = body.Size.X * scale;
        skeleton.Object.LocalScale = new Vector2(scale * UnitsPerWorld);
        skeleton.Object.LocalPosition = new Vector3(area.Centre.X - body.Centre.X * scale, area.Low.Y, 0);
    }
}
