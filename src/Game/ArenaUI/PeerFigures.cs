namespace Tavro.ArenaUI;

/// <summary>What the server says of other players, brought within what a screen can show and a bet can be reckoned with.</summary>
public static class PeerFigures
{
    const int LongestName = 24, HighestCount = 999_999;

    /// <summary>On one line.</summary>
    public static string Name(string name) => string.Concat(name.EnumerateRunes().Take(LongestName)).ReplaceLineEndings(" ");

    public static int ShownLevel(int stored) => LevelBase.Displayed(Math.Clamp(stored, 0, UtilityGame.MAX_HERO_LEVEL));

    public static int Count(int count) => Math.Clamp(count, 0, HighestCount);

    public static float Share(float share) => Math.Clamp(share, 0, 1);
}
