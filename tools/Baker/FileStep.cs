namespace Tavro.Baker;

/// <summary>What the game reads as it was written: templates, the interface's motions and looks, words that stay whole, what is switched on.</summary>
public sealed class FileStep : IBakeStep
{
    static readonly string[] folders = ["interface", "templates", "texts/words"];

    public string Name => "files";

    public int Version => 2;

    public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        from entry in folders.Select(folder => (Name: folder, Files: content.In(folder)))
            .Concat(JsonCheck.Files.Keys.Where(content.Has).Select(static file => (Name: file, Files: (IReadOnlyList<string>)[file])))
        where entry.Files.Count > 0
        select new BakeJob(entry.Name, entry.Files, output =>
        {
            if (JsonCheck.Files.ContainsKey(entry.Name)) JsonCheck.Run(entry.Name, content.ReadText(entry.Name));
            foreach (var file in entry.Files)
                output.Write(file, target =>
                {
                    using var source = File.OpenRead(content.FullPath(file));
                    source.CopyTo(target);
                });
        });
}
