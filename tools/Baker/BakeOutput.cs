namespace Tavro.Baker;

/// <summary>Where a job puts its files. What it wrote the last time and not this time is deleted.</summary>
public sealed class BakeOutput(string root)
{
    readonly List<string> files = [];

    internal IReadOnlyList<string> Files => files;

    /// <summary>Writes one file by its path in the output folder. The game never sees it half written.</summary>
    public void Write(string path, Action<Stream> write)
    {
        var target = Path.Combine(root, path);
        var unfinished = target + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        using (var stream = File.Create(unfinished)) write(stream);
        File.Move(unfinished, target, true);
        lock (files) files.Add(path);
    }

    public void Write(string path, string text) => Write(path, stream =>
    {
        using var writer = new StreamWriter(stream);
        writer.Write(text);
    });
}
