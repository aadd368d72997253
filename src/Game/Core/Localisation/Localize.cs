namespace Tavro.Core;

/// <summary>The texts of the current language.</summary>
public sealed partial class Localize : Component
{
    static readonly WorldSlot<IReadOnlyDictionary<string, string>> strings = new(static () => new Dictionary<string, string>());

    public static IReadOnlyDictionary<string, string> CurrentLanguageStrings => strings.Value;

    /// <summary>The text of a key, or an empty one. Authored texts write a line break as a backslash and an n.</summary>
    public static string GetLocalizedString(string key) =>
        CurrentLanguageStrings.TryGetValue(key, out var text) ? text.Replace("\\n", "\n") : "";
}
