/*
 * Adds and multiplies amounts after raising a negative first operand to zero, while the second
 * operand is taken as it is. The whole-number overloads compute in a checked context, so an
 * overflow is logged and the type's maximum returned.
 */
namespace Tavro.Core;

/// <summary>Sums and products of rewards: a debt counts as nothing, and what is too much stays at the most there can be.</summary>
public static class ValueChecking
{
    public static int CheckedAdd(int origin, int add)
    {
        try
        {
            // Only the origin is raised: -5 and 3 give 3, but 5 and -8 give -3.
            return checked(Math.Max(origin, 0) + add);
        }
        catch (OverflowException failure)
        {
            Log.Error(failure);
            return int.MaxValue;
        }
    }

    /// <summary>
    /// Without the cast this overload would pick itself and recurse without end.
    /// </summary>
    public static long CheckedAdd(long origin, int add) => CheckedAdd(origin, (long)add);

    public static long CheckedAdd(long origin, long add)
    {
        try
        {
            return checked(Math.Max(origin, 0) + add);
        }
        catch (OverflowException failure)
        {
            Log.Error(failure);
            return long.MaxValue;
        }
    }

    /// <summary>
    /// Float sums do not throw; one that is too large becomes infinity.
    /// </summary>
    public static float CheckedAdd(float origin, float add) => Math.Max(origin, 0) + add;

    public static long CheckedMulti(long origin, int multi)
    {
        try
        {
            return checked(Math.Max(origin, 0) * multi);
        }
        catch (OverflowException failure)
        {
            Log.Error(failure);
            return long.MaxValue;
        }
    }

    public static float CheckedMulti(float origin, float multi) => Math.Max(origin, 0) * multi;
}
