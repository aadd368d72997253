namespace Tavro.Engine;

/// <summary>What the engine knows by name only.</summary>
public enum NameKind { Tag, Layer, SortingLayer, Action }

/// <summary>
/// The names that the running game has for things. Once it has said them, any other name of that kind is a mistake,
/// in a template as in code; a world that says nothing may use any.
/// </summary>
public static class Vocabulary
{
    static readonly WorldSlot<HashSet<string>?[]> known = new(static () => new HashSet<string>?[Enum.GetValues<NameKind>().Length]);

    public static void Declare(NameKind kind, IEnumerable<string> names) => known.Value[(int)kind] = [.. names];

    /// <returns>The name itself.</returns>
    /// <exception cref="FormatException">The game has no such name.</exception>
    internal static string Checked(NameKind kind, string name) =>
        name == "" || World.CurrentOrNull is null || known.Value[(int)kind] is not { } names || names.Contains(name)
            ? name
            : throw new FormatException($"'{name}' is no {kind}, only {string.Join(", ", names)}.");
}
