using System.Text.Json;
using Tavro.Engine;
using Tavro.Services;

namespace Tavro.Baker;

/// <summary>The game passes over a name that it does not know, and what was meant would silently stay off or empty.</summary>
static class JsonCheck
{
    /// <summary>The files at the root of the content, and the names that the game looks for in each.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> Files = new Dictionary<string, string[]>
    {
        ["addresses.json"] = [.. typeof(Addresses).GetFields().Select(static field => field.Name)],
        [RemoteConfigServices.FileName] = [.. typeof(RemoteConfigKey).GetFields().Select(static key => (string)key.GetRawConstantValue()!)],
    };

    public static void Run(string file, string text)
    {
        var names = Files[file];
        try
        {
            using var document = JsonDocument.Parse(text);
            var given = document.RootElement.EnumerateObject().ToList();
            if (given.Find(entry => !names.Contains(entry.Name)) is { Value.ValueKind: not JsonValueKind.Undefined } lost)
                throw new SourceError(file, LineOf(lost.Name), $"Nobody asks for '{lost.Name}'{Spelling.Near(names, lost.Name)}");
            if (names.FirstOrDefault(name => !given.Exists(entry => entry.NameEquals(name))) is { } missing)
                throw new SourceError(file, 1, $"'{missing}' is missing.");
        }
        catch (JsonException mistake)
        {
            throw new SourceError(file, (int)(mistake.LineNumber ?? 0) + 1, mistake.Message.Split([" Path:", " LineNumber:"], StringSplitOptions.None)[0]);
        }

        int LineOf(string name) => text[..text.IndexOf($"\"{name}\"", StringComparison.Ordinal)].Count(static letter => letter == '\n') + 1;
    }
}
