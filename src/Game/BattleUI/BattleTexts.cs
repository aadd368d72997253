namespace Tavro.BattleUI;

/// <summary>How HUDs and results write what they have in common.</summary>
public static class BattleTexts
{
    public static string Duration(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    public static string Gain(long amount) => "+" + UtilityGame.ConvertKMT(amount);

    public static string StageName(StageMode stage) => $"{Localize.GetLocalizedString($"map_name_{stage.mapId}")} {stage.mapId + 1}-{stage.stageId + 1}";
}
