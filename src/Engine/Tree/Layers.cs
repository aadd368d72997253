namespace Tavro.Engine;

/// <summary>The 32 groups of objects, by the names that the game gives them. Name "Default" is 0.</summary>
public static class Layers
{
    static readonly List<string> names = ["Default"];

    public static int Of(string name)
    {
        Vocabulary.Checked(NameKind.Layer, name);
        lock (names)
        {
            var place = names.IndexOf(name);
            if (place >= 0) return place;
            if (names.Count == 32) throw new InvalidOperationException($"No room for the layer '{name}': there are 32.");
            names.Add(name);
            return names.Count - 1;
        }
    }

    public static int Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var name in layers) mask |= 1 << Of(name);
        return mask;
    }

    public const int All = -1;
}
