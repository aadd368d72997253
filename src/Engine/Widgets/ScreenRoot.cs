using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// The interface's ground: as large as the screen, whose half height is one world unit for the camera that sees it.
/// A window narrower than 16:9 shows more height instead of cutting off the sides.
/// </summary>
public sealed class ScreenRoot : Widget
{
    const float LeastWidth = Screen.Units * 16 / 9;

    Vector2 fittedTo;

    protected internal override void OnWake()
    {
        Pointing.Start();
        Fit();
    }

    protected internal override void OnFrame()
    {
        if (Screen.Size != fittedTo) Fit();
    }

    void Fit()
    {
        fittedTo = Screen.Size;
        var height = Math.Max(Screen.Units, LeastWidth / Screen.Aspect);
        Object.LocalScale = new Vector2(2 / height);
        Size = new Vector2(height * Screen.Aspect, height);
    }
}
