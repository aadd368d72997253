using System.Text.Json;

namespace Tavro.Services;

/// <summary>
/// Answers from a file that came with the game, so that everything is on without anybody's help. In its values {begin} and {end} are
/// those of the player's present round of events. The first round begins with his first day, so that nobody comes too late for the gift of
/// a seventh evening.
/// </summary>
public sealed class RemoteConfigServices : RemoteConfig
{
    public const string FileName = "remote.json";

    const int DaysOfRound = 14;

    Dictionary<string, string> values = [];

    /// <summary>By the server's clock, and part of the backup: on another day each event would begin anew and pay again.</summary>
    static DateTime FirstDay =>
        (GameManager.Instance.dataPlayerCreated.firstTimeEnterGame is { IsSet: true } first ? first.DateTime : UtilityGame.TimeUtcNow).Date;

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
        if (!value.Contains('{')) return value;
        // A clock that was fast on the first day has put it ahead, and there are rounds before it as well.
        var round = Math.Floor((UtilityGame.TimeUtcNow - FirstDay).TotalDays / DaysOfRound);
        var begin = FirstDay.AddDays(round * DaysOfRound);
        return value.Replace("{begin}", UtilityGame.ConvertTimeToString(begin)).Replace("{end}", UtilityGame.ConvertTimeToString(begin.AddDays(DaysOfRound)));
    }
}
