namespace Tavro.BattleUI;

/// <summary>
/// The road of a map as its drawing has it, in units of the interface around the drawing's anchor: the lamps stand on it
/// wherever it leads. The build reads it off the drawing and writes a line for each stage: its place, then the footprints to the next.
/// </summary>
public sealed class MapRoad(string name, IReadOnlyList<Vector2[]> stages) : IAsset
{
    public string Name => name;

    public Vector2 PlaceOf(int stage) => stages[stage][0];

    /// <summary>Where somebody trod on the way to the next stage, seen from this one.</summary>
    public Vector2[] StepsFrom(int stage) => [.. stages[stage].Skip(1).Select(step => step - stages[stage][0])];

    /// <summary>The file of a drawing's road in the folder of the built content.</summary>
    public static string FileOf(string drawing) => $"roads/{drawing}.txt";

    public static MapRoad? Load(Content content, string drawing) => content.PathOf(FileOf(drawing)) is var file && File.Exists(file)
        ? new MapRoad(drawing, [.. File.ReadLines(file).Select(Read)])
        : null;

    public override string ToString() =>
        string.Concat(stages.Select(static line => string.Join(' ', line.Select(static place => $"{place.X} {place.Y}")) + "\n"));

    static Vector2[] Read(string line) => [.. line.Split(' ').Select(float.Parse).Chunk(2).Select(static pair => new Vector2(pair[0], pair[1]))];
}
