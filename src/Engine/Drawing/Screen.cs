using System.Numerics;

namespace Tavro.Engine;

/// <summary>The picture that the game is drawn into: the window's inside, or what a test says where there is none.</summary>
public static class Screen
{
    /// <summary>Widgets are measured in this many units of height, whatever the window's size.</summary>
    public const float Units = 720;

    static readonly WorldSlot<Vector2> size = new(() => new Vector2(1280, 720));

    /// <summary>Width and height in pixels.</summary>
    public static Vector2 Size
    {
        get => size.Value;
        set => size.Value = Vector2.Max(value, Vector2.One);
    }

    public static float Aspect => Size.X / Size.Y;
}
