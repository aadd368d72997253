using System.Text.Json;

namespace Tavro.Services;

/// <summary>
/// Answers from a file that came with the game, so that everything is on without anybody's help. In its values {month}
/// stands for the beginning of this month and {next} for that of the next one: events begin anew with every month.
/// </summary>
public sealed class RemoteConfigServices : RemoteConfig
{
    public const string FileName = "remote.json";

    Dictionary<string, string> values = [];

    /// <summary>What came with the game counts from the start, not only when somebody fetches it.</summary>
    protected override void InitializeFirebase() => FetchData();

    public override void FetchData()
    {
        if (IsHasData || Templates.CurrentOrNull?.Assets is not Content content) return;
        try
        {
            values = Json.Read<Dictionary<string, string>>(File.ReadAllText(content.PathOf(FileName))) ?? [];
            isFetched = true;
        }
        catch (Exception damage) when (damage is IOException or JsonException)
        {
            Log.Error($"{FileName} cannot be read: {damage.Message}");
        }
    }

    public override string GetStringValue(string key)
    {
        if (!values.TryGetValue(key, out var value)) return "";
        var today = UtilityGame.TimeUtcNow;
        var month = new DateTime(today.Year, today.Month, 1);
        return value.Replace("{month}", UtilityGame.ConvertTimeToString(month)).Replace("{next}", UtilityGame.ConvertTimeToString(month.AddMonths(1)));
    }
}
