namespace Tavro.Baker;

/// <summary>The authored files, listed once for all steps. Paths are relative to the folder, with forward slashes.</summary>
public sealed class SourceFolder
{
    readonly Dictionary<string, FileInfo> files = new(StringComparer.Ordinal);

    public SourceFolder(string root)
    {
        Root = Path.GetFullPath(root);
        foreach (var file in new DirectoryInfo(Root).EnumerateFiles("*", SearchOption.AllDirectories))
        {
            var path = file.FullName[(Root.Length + 1)..].Replace('\\', '/');
            if (!path.StartsWith('.') && !path.Contains("/.")) files.Add(path, file);
        }
    }

    public string Root { get; }

    /// <summary>The files under a folder (and its folders) that end like this, in a fixed order.</summary>
    public IReadOnlyList<string> In(string folder, string ending = "") =>
        [.. files.Keys.Where(path => path.StartsWith(folder + "/", StringComparison.Ordinal)
            && path.EndsWith(ending, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];

    public bool Has(string path) => files.ContainsKey(path);

    /// <summary>Where the file lies on the disk.</summary>
    public string FullPath(string path) => Path.Combine(Root, path);

    public string ReadText(string path) => File.ReadAllText(FullPath(path));

    /// <summary>Size and time of the last change; zeros for a file that is not there.</summary>
    internal (long Size, long Changed) StateOf(string path) =>
        files.TryGetValue(path, out var file) ? (file.Length, file.LastWriteTimeUtc.Ticks) : default;
}
