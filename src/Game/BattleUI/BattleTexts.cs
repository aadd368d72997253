namespace Tavro.BattleUI;

/// <summary>How HUDs, results and the windows before a battle write what they have in common.</summary>
public static class BattleTexts
{
    public static string Duration(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>Of somebody who may have none yet.</summary>
    public static string Best(int seconds) => seconds > 0 ? Duration(seconds) : "--:--";

    /// <param name="limit">The seconds that a stage gives.</param>
    /// <param name="left">More than these must be left of them, so that the last second that still counts is one less.</param>
    public static string ThreeStars(int limit, int left) => UtilityGame.Text("three_stars_within", Duration(limit - left - 1));

    /// <inheritdoc cref="ThreeStars"/>
    /// <param name="taken">The seconds of a win that came too late for them.</param>
    public static string ThreeStarsMissed(int limit, int left, int taken) =>
        UtilityGame.Text("result_stars_missed", Duration(limit - left - 1), taken - (limit - left - 1));

    /// <summary>What the large button after a defeat leads to, and what there is to spend on it.</summary>
    public static (string Advice, string Means) AdviceOf(TypeWindowInMainMenu window) => window == TypeWindowInMainMenu.Accessories
        ? (Localize.GetLocalizedString("result_open_bag"), SpareAccessories.ToPutOn?.NameLocalize ?? "")
        : (Localize.GetLocalizedString(window == TypeWindowInMainMenu.Skill ? "result_learn_skill" : "result_raise_gear"),
            UtilityGame.Text("result_gold_to_spend", UtilityGame.ConvertKMT(ResourcesUtil.Instance.GetResourceGold())));

    /// <summary>The festival that takes coins now, as its button at home is called.</summary>
    public static string Festival => Localize.GetLocalizedString(ObjectDataManager.Instance.seasonNoel.IsOver ? "menu_harvest" : "menu_midwinter");

    public static string Gain(long amount) => "+" + UtilityGame.ConvertKMT(amount);

    public static string Level(int shown) => $"{Localize.GetLocalizedString("level")} {shown}";

    /// <summary>Green while there is one left, else red.</summary>
    public static Colour InkOfTurns(int left) => Colour.Parse(left > 0 ? "#8dd070" : "#ff6a5c");

    /// <summary>For a button that takes one of them.</summary>
    public static string? HindranceOfTurns(int left) => left > 0 ? null : Localize.GetLocalizedString("why_no_turns");

    /// <summary>Opponents are found by a share that begins in the middle; before the first fight, players would read it as wins that nobody had.</summary>
    public static string Wins(float share, int fights) => fights == 0 ? "-" : $"{share * 100:F1}%";

    /// <summary>Rounded up, as the bars of health are.</summary>
    public static string WholeShare(float ofOne) => $"{MathF.Ceiling(ofOne * 100)}%";
}
