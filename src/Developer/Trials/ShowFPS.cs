namespace Tavro.Developer;

/// <summary>The time between two pictures, smoothed, in the screen's upper right corner.</summary>
public sealed class ShowFPS : Label
{
    const float Smoothing = .1f;

    float deltaTime;
    long? lastPicture;

    /// <summary>The world steps sixty times a second however slow the pictures are, so it is they that are timed.</summary>
    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        if (lastPicture is { } last) Count((float)World.Calendar.GetElapsedTime(last).TotalSeconds);
        lastPicture = World.Calendar.GetTimestamp();
        base.Draw(canvas, matrix);
    }

    public void Count(float frameTime) => deltaTime += (frameTime - deltaTime) * Smoothing;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        lastPicture = null;
    }

    protected override void OnFrame()
    {
        Text = deltaTime > 0 ? UtilityGame.Format("{0:0.0} ms ({1:0.} fps)", deltaTime * 1000, 1 / deltaTime) : "Test mode";
        var (width, height) = ((int)Screen.Size.X, (int)Screen.Size.Y);
        var screen = GetInParents<ScreenRoot>()!.Size;
        var unitsPerPixel = screen.Y / height;
        FontSize = height * 2 / 100 * unitsPerPixel;
        Size = new Vector2(screen.X, FontSize);
        Object.LocalPosition = new Vector3((width - height * 20 / 100) * unitsPerPixel - screen.X / 2, screen.Y / 2, 0);
    }
}
