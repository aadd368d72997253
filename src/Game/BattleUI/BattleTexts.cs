namespace Tavro.BattleUI;

/// <summary>How HUDs, results and the windows before a battle write what they have in common.</summary>
public static class BattleTexts
{
    public static string Duration(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>Of somebody who may have none yet.</summary>
    public static string Best(int seconds) => seconds > 0 ? Duration(seconds) : "--:--";

    /// <param name="limit">The seconds that a stage gives.</param>
    /// <param name="left">More than these must be left of them.</param>
    public static string ThreeStars(int limit, int left) => UtilityGame.Format(Localize.GetLocalizedString("three_stars_within"), Duration(limit - left));

    public static string Gain(long amount) => "+" + UtilityGame.ConvertKMT(amount);

    public static string Level(int shown) => $"{Localize.GetLocalizedString("level")} {shown}";

    /// <summary>Green while there is one left, else red.</summary>
    public static Colour InkOfTurns(int left) => Colour.Parse(left > 0 ? "#8dd070" : "#ff6a5c");

    public static string Share(float ofOne) => $"{ofOne * 100:F1}%";
}
