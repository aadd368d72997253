/*
 * Holds two mutable integers in a class, so assigning it shares one pair instead of copying it.
 */
namespace Tavro.Core;

/// <summary>A pair of whole numbers.</summary>
public sealed class Vector2Int
{
    public int x;
    public int y;

    public Vector2Int() { }

    public Vector2Int(int x, int y)
    {
        this.x = x;
        this.y = y;
    }

    /// <summary>
    /// The casts cut toward zero: 2.9 becomes 2, -2.9 becomes -2.
    /// </summary>
    public Vector2Int(Vector2 vector) : this((int)vector.X, (int)vector.Y) { }

    public override string ToString() => $"{x},{y}";
}
