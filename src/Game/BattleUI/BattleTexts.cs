namespace Tavro.BattleUI;

/// <summary>How HUDs, results and the windows before a battle write what they have in common.</summary>
public static class BattleTexts
{
    public static string Duration(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>Of somebody who may have none yet.</summary>
    public static string Best(int seconds) => seconds > 0 ? Duration(seconds) : "--:--";

    public static string Gain(long amount) => "+" + UtilityGame.ConvertKMT(amount);

    public static string Level(int shown) => $"{Localize.GetLocalizedString("level")} {shown}";

    /// <summary>Green while there is one left, else red.</summary>
    public static Colour InkOfTurns(int left) => Colour.Parse(left > 0 ? "#8dd070" : "#ff6a5c");

    public static string Share(float ofOne) => $"{ofOne * 100:F1}%";
}
