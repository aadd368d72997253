/*
 * Gives the factor by which a map's ground changes speed: MoveFactory picks the rule for a ground
 * type, and only wind departs from 1.
 */
namespace Tavro.Fighters;

/// <summary>What a map's ground does to the speed of those who feel it.</summary>
public interface IMoveEnvironment
{
    float CalculateRatio(float moveSpeed, float mapSpeed);
}

public static class MoveFactory
{
    public static IMoveEnvironment GetMove(TypeGround type)
    {
        if (type == TypeGround.Wind) return new MoveWind();
        if (type == TypeGround.Ice) return new MoveIce();
        // Unknown types are logged, yet still get the neutral rule instead of null.
        if (type != TypeGround.Normal) Log.Error("Type move is not exist: " + type);
        return new MoveNormal();
    }
}

public sealed class MoveNormal : IMoveEnvironment
{
    public float CalculateRatio(float moveSpeed, float mapSpeed) => 1;
}

public sealed class MoveIce : IMoveEnvironment
{
    public float CalculateRatio(float moveSpeed, float mapSpeed) => 1;
}

public sealed class MoveWind : IMoveEnvironment
{
    const float With = 2, Against = .5f;

    /// <summary>
    /// Equal signs count as a tailwind: 3 against -1 gives .5, -3 with -1 gives 2. A moveSpeed of
    /// zero counts as negative.
    /// </summary>
    public float CalculateRatio(float moveSpeed, float mapSpeed) => mapSpeed == 0 ? 1 : moveSpeed > 0 == mapSpeed > 0 ? With : Against;
}
