using System.Numerics;

namespace Tavro.Engine;

/// <summary>What a camera's rectangle holds, whether anything is drawn or not.</summary>
public static class CameraViews
{
    /// <summary>Whether a place is in view, or no further outside than <paramref name="margin"/>.</summary>
    public static bool InView(this Camera camera, Vector2 place, float margin = 0)
    {
        var view = camera.View;
        return new Box(view.Low - new Vector2(margin), view.High + new Vector2(margin)).Contains(place);
    }

    /// <summary>Whether any part of a picture is in view.</summary>
    public static bool InView(this Camera camera, Drawable picture) =>
        (camera.Mask >> picture.Object.Layer & 1) != 0 && (picture.Bounds is not { } bounds || bounds.Through(picture.Object.Matrix).Overlaps(camera.View));
}
