namespace Tavro.Core;

/// <summary>Readers of the small texts in which the design tables write lists and pairs.</summary>
public static partial class UtilityGame
{
    public static string[] ReadLineContent(string content) => content.Split('\n');

    public static string[] ReadValInContent(string content) => content.Trim().Split(',');

    /// <summary>A range like 3~5; a single number is a range of one value.</summary>
    public static Vector2 ReadValRandom(string content)
    {
        var parts = content.Trim().Split('~');
        var first = Number(parts[0]);
        return new Vector2(first, parts.Length == 2 ? Number(parts[1]) : first);
    }

    public static Vector2 ReadValVector2(string content, char key)
    {
        var parts = content.Trim().Split(key);
        return new Vector2(Number(parts[0]), parts.Length == 2 ? Number(parts[1]) : 0);
    }

    public static Vector2Int ReadVector2Int(string content, char key)
    {
        try
        {
            var parts = content.Trim().Split(key);
            return new Vector2Int(int.Parse(parts[0]), int.Parse(parts[1]));
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            return new Vector2Int();
        }
    }

    static float Number(string text) => float.Parse(text);
}
