/*
 * Holds figures separately for each thread; Take prints them as shares of full, 30 of 200 as 15%,
 * then zeroes them.
 */
namespace Tavro.Fighters;
public static class Probe
{
    [ThreadStatic] public static float Hard, Usual, Other, Healed, LevelHeal;
    public static string Take(float full)
    {
        var t = $"hard {Hard / full:0%} usual {Usual / full:0%} other {Other / full:0%} healed {Healed / full:0%} of it level {LevelHeal / full:0%}";
        Hard = Usual = Other = Healed = LevelHeal = 0;
        return t;
    }
}
