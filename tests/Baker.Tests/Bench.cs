namespace Tavro.Baker.Tests;

/// <summary>A small content folder of its own, baked like the real one.</summary>
public sealed class Bench : IDisposable
{
    static readonly IBakeStep[] steps = [new PictureStep(), new FileStep()];

    readonly string folder = Directory.CreateTempSubdirectory("baker").FullName;

    public string Output => Path.Combine(folder, "out");

    /// <summary>The jobs of the last bake, in order.</summary>
    public string Ran { get; private set; } = "";

    /// <summary>What the last bake complained of, without the folder's name.</summary>
    public string Complaints { get; private set; } = "";

    /// <summary>The drawings of the game.</summary>
    public static string RealContent
    {
        get
        {
            var place = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists(Path.Combine(place.FullName, "Tavro.slnx"))) place = place.Parent!;
            return Path.Combine(place.FullName, "content");
        }
    }

    public string PathOf(string file) => Path.Combine(folder, "content", file);

    public void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.WriteAllText(PathOf(file), text);
    }

    public void Take(string file) => Write(file, File.ReadAllText(Path.Combine(RealContent, file)));

    public bool Bake(params IBakeStep[] only)
    {
        var log = new StringWriter();
        var bakery = new Bakery(Path.Combine(folder, "content"), Output, log);
        var good = bakery.Run(only.Length > 0 ? only : steps);
        Ran = string.Join(' ', bakery.Ran.Order(StringComparer.Ordinal));
        Complaints = log.ToString().Replace(Path.GetRelativePath(Environment.CurrentDirectory, folder) + "/", "").Trim();
        return good;
    }

    public void Dispose() => Directory.Delete(folder, true);
}
