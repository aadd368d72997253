using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Tavro.Engine;

/// <summary>
/// The authored trees of a world, by path ("UI/Shop"). Each is loaded once and sleeps; what code writes
/// into it holds for every later copy.
/// </summary>
public sealed class Templates(string folder, AssetSource assets)
{
    /// <summary>Templates of this folder can be used by their mere name, like components.</summary>
    public const string Parts = "Parts/";

    /// <summary>Before a path, it means the template as it is without the <see cref="Overlay"/>.</summary>
    const string Beneath = "base:";

    static readonly WorldSlot<Templates?> running = new();

    readonly Loaded<string, SceneObject> loaded = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Paths without a file, and those that are being read: a template that uses itself finds nothing instead of going round for ever.</summary>
    readonly HashSet<string> missing = new(StringComparer.OrdinalIgnoreCase);

    readonly Dictionary<string, IReadOnlyDictionary<string, Exposed>> exposed = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Where the world's templates come from; set once by whoever starts the game.</summary>
    public static Templates Current
    {
        get => running.Value ?? throw new InvalidOperationException("This world has no templates.");
        set => running.Value = value;
    }

    public static Templates? CurrentOrNull => running.Value;

    /// <summary>Tells whether the game's texts have a key; null while there are none to check against.</summary>
    public Func<string, bool>? HasText { get; set; }

    public AssetSource Assets => assets;

    /// <summary>
    /// A second folder, set before anything is loaded. Its templates take the places of those of the same path, and add to
    /// them by beginning with <c>&lt;Use of="base:Path"&gt;</c>.
    /// </summary>
    public string? Overlay { get; set; }

    /// <summary>The sleeping tree of this path, or null where there is no such file.</summary>
    public SceneObject? Find(string path)
    {
        if (loaded.Find(path) is { } known) return known;
        if (!missing.Add(path) || FileOf(path) is not { } file) return null;
        try
        {
            assets.Reading?.Invoke(file);
            return loaded.Keep(path, Read(path, file));
        }
        finally
        {
            missing.Remove(path);
        }
    }

    /// <summary>The same for one that has to be there.</summary>
    public SceneObject Get(string path) => Find(path) ?? throw new InvalidOperationException($"There is no template '{path}'.");

    SceneObject Read(string path, string file)
    {
        XElement root;
        try
        {
            root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException mistake)
        {
            throw new SourceError(path + ".xml", mistake.LineNumber, mistake.Message);
        }
        var reader = new TemplateReader(this, path);
        var tree = reader.Read(root);
        exposed[path] = reader.Exposed;
        return tree;
    }

    /// <summary>Whether there is such a file, without loading it.</summary>
    public bool Has(string path) => FileOf(path) is not null;

    /// <summary>The file and line where a template has this word, to tell of a mistake that only shows when it is used; null where it has none.</summary>
    public string? PlaceOf(string path, string word) =>
        FileOf(path) is { } file && Array.FindIndex(File.ReadAllLines(file), line => Regex.IsMatch(line, $@"\b{Regex.Escape(word)}\b")) is var line and >= 0
            ? $"{path}.xml:{line + 1}"
            : null;

    /// <summary>A copy of the template, awake and enabled when this returns; null where there is no such template.</summary>
    public SceneObject? Make(string path, SceneObject parent) => Find(path)?.Copy(parent);

    internal IReadOnlyDictionary<string, Exposed> ExposedBy(string path) => exposed[path];

    /// <summary>The paths of all files, for the test that loads each.</summary>
    public IEnumerable<string> All => In("");

    internal IEnumerable<string> PartNames => In(Parts).Select(static path => path[Parts.Length..]);

    /// <summary>The paths of all files in a folder and below it.</summary>
    public IEnumerable<string> In(string inner) => PathsIn(folder, inner).Union(PathsIn(Overlay, inner)).Order(StringComparer.Ordinal);

    static IEnumerable<string> PathsIn(string? root, string inner) => root is null || !Directory.Exists(Path.Combine(root, inner)) ? [] : Directory
        .EnumerateFiles(Path.Combine(root, inner), "*.xml", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(root, file)[..^4].Replace('\\', '/'));

    /// <summary>The templates that loading this one would load first, the innermost leading. Only a guess, from a glance at the text.</summary>
    internal List<string> PartsOf(string path)
    {
        List<string> parts = [];
        HashSet<string> seen = [path];
        Collect(path);
        return parts;

        void Collect(string user)
        {
            if (loaded.Find(user) is not null || FileOf(user) is not { } file) return;
            foreach (var part in File.ReadAllText(file).Split('"', ',', ' ', '<', '>'))
            {
                if (!part.Contains('/') || !char.IsUpper(part[0]) || !seen.Add(part) || !Has(part)) continue;
                Collect(part);
                parts.Add(part);
            }
        }
    }

    /// <summary>Reads every file anew at its next use.</summary>
    public void Forget()
    {
        loaded.Clear();
        missing.Clear();
        exposed.Clear();
    }

    /// <summary>Trees that nobody holds any more are garbage from now on. The parts stay: nearly every template that comes next is made of them.</summary>
    internal void LetGo() => loaded.LetGo(static path => !path.StartsWith(Parts, StringComparison.OrdinalIgnoreCase));

    /// <summary>The same for one of which a place needs a single copy, and has it now.</summary>
    public void LetGo(string path) => loaded.LetGo(path.Equals);

    string? FileOf(string path) =>
        path.StartsWith(Beneath, StringComparison.Ordinal) ? FileIn(folder, path[Beneath.Length..]) : FileIn(Overlay, path) ?? FileIn(folder, path);

    static string? FileIn(string? root, string path)
    {
        if (root is null) return null;
        var file = Path.GetFullPath(Path.Combine(root, path + ".xml"));
        return file.StartsWith(Path.GetFullPath(root), StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}

public sealed partial class SceneObject
{
    /// <summary>A copy of this tree under <paramref name="parent"/>, awake and enabled when the call returns.</summary>
    public SceneObject Copy(SceneObject parent)
    {
        var copy = Copier.Copy(this);
        parent.Add(copy);
        return copy;
    }

    public SceneObject Copy(SceneObject parent, Vector3 position, Rotation rotation = default)
    {
        var copy = Copier.Copy(this);
        copy.LocalPosition = parent.Parent is null ? position : new Vector3(parent.ToLocal(new Vector2(position.X, position.Y)), position.Z - parent.Depth);
        copy.LocalRotation = parent.Rotation.Inverse * rotation;
        parent.Add(copy);
        return copy;
    }

    /// <summary>A copy that sleeps until it is added to a running tree.</summary>
    public SceneObject CopyAsleep() => Copier.Copy(this);
}
