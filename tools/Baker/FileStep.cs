namespace Tavro.Baker;

/// <summary>What the game reads as it was written: templates, and the interface's motions and ways of writing.</summary>
public sealed class FileStep : IBakeStep
{
    static readonly string[] folders = ["interface", "templates"];

    public string Name => "files";

    public int Version => 1;

    public IEnumerable<BakeJob> Plan(SourceFolder content) =>
        from folder in folders
        let files = content.In(folder)
        where files.Count > 0
        select new BakeJob(folder, files, output =>
        {
            foreach (var file in files)
                output.Write(file, target =>
                {
                    using var source = File.OpenRead(content.FullPath(file));
                    source.CopyTo(target);
                });
        });
}
