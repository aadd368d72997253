using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tavro.Services;

/// <summary>
/// Where the services of a game at a desk keep what they are told: a line of JSON for each event, in a file beside the
/// saves. Nobody else reads it.
/// </summary>
static class EventLog
{
    public const string FileName = "events.log";

    /// <summary>A full file becomes the last one, and the one before that goes.</summary>
    const long LongestFile = 256 * 1024;

    static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <param name="kind">What the name is the name of: an event, something about the player.</param>
    /// <param name="name">Its name.</param>
    /// <param name="parameters">In this order.</param>
    public static void Write(string kind, string name, params ReadOnlySpan<FireBaseParameter> parameters)
    {
        if (DataFolder.Path is not { } folder) return;
        try
        {
            Write(folder, kind, name, parameters);
        }
        catch (IOException)
        {
            // The disk is full. The player hears of that when the game saves, and plays on without this line.
        }
    }

    static void Write(string folder, string kind, string name, ReadOnlySpan<FireBaseParameter> parameters)
    {
        var file = Path.Combine(folder, FileName);
        if (new FileInfo(file) is { Exists: true, Length: > LongestFile }) File.Move(file, Path.ChangeExtension(file, "last.log"), true);
        using var stream = new FileStream(file, FileMode.Append);
        using (var line = new Utf8JsonWriter(stream, plain))
        {
            line.WriteStartObject();
            line.WriteString("time", World.Current.Calendar.GetUtcNow().ToString("yyyy-MM-dd'T'HH:mm:ss'Z'"));
            line.WriteString(kind, name);
            foreach (var parameter in parameters)
            {
                line.WritePropertyName(parameter.parameterName);
                JsonSerializer.Serialize(line, parameter.value);
            }
            line.WriteEndObject();
        }
        stream.WriteByte((byte)'\n');
    }
}
