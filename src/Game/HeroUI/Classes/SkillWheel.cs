namespace Tavro.HeroUI;

/// <summary>Turns a wheel of icons until a chosen one stands at its lowest point. The icons themselves stay upright.</summary>
static class SkillWheel
{
    /// <summary>Degrees that nobody sees.</summary>
    const float Close = 2;

    /// <param name="share">How much of the way that is left it goes in a frame.</param>
    public static IEnumerator<Wait> Turn(SceneObject wheel, IReadOnlyList<Component> icons, int chosen, float share, Action finished)
    {
        var icon = icons[chosen].Object;
        // It goes round the side that the icon stands on.
        var side = icon.Position.X < wheel.Position.X ? 1 : -1;
        for (var left = Left(wheel, icon); left > Close; left = Left(wheel, icon))
        {
            TurnBy(wheel, icons, side * left * Math.Min(share, 1));
            yield return Wait.FrameEnd;
        }
        TurnBy(wheel, icons, side * Left(wheel, icon));
        finished();
    }

    public static void Reset(SceneObject wheel, IReadOnlyList<Component> icons) => TurnBy(wheel, icons, -wheel.LocalRotation.Degrees);

    /// <summary>The angle between the icon and the lowest point, seen from the middle.</summary>
    static float Left(SceneObject wheel, SceneObject icon)
    {
        var way = icon.Position - wheel.Position;
        return MathF.Abs(MathF.Atan2(way.X, -way.Y)) * (180 / MathF.PI);
    }

    static void TurnBy(SceneObject wheel, IReadOnlyList<Component> icons, float degrees)
    {
        wheel.LocalRotation = new Rotation(wheel.LocalRotation.Degrees + degrees);
        foreach (var icon in icons) icon.Object.LocalRotation = new Rotation(-wheel.LocalRotation.Degrees);
    }
}
