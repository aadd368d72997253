using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>
/// Remembers what every job was made of and what it wrote. A file whose size and time are unchanged is not read
/// again; one that was only touched (a fresh checkout, another branch and back) still has its old print.
/// </summary>
sealed class Ledger(string root)
{
    readonly record struct Print(long Size, long Changed, string Hash);

    readonly record struct Done(string Key, string[] Files);

    readonly string file = Path.Combine(root, ".ledger");
    readonly Dictionary<string, Print> prints = new(StringComparer.Ordinal);
    readonly Dictionary<string, Done> jobs = new(StringComparer.Ordinal);
    bool changed;

    public void Load()
    {
        if (!File.Exists(file)) return;
        foreach (var line in File.ReadLines(file))
        {
            var cells = line.Split('\t');
            if (cells is ["job", var name, var key, .. var written]) jobs[name] = new Done(key, written);
            else if (cells is ["file", var path, var size, var ticks, var hash]
                && long.TryParse(size, CultureInfo.InvariantCulture, out var length)
                && long.TryParse(ticks, CultureInfo.InvariantCulture, out var time)) prints[path] = new Print(length, time, hash);
        }
    }

    /// <summary>Stands for everything that the result depends on.</summary>
    public string KeyOf(IBakeStep step, BakeJob job, SourceFolder content)
    {
        var text = new StringBuilder(step.Version.ToString(CultureInfo.InvariantCulture));
        foreach (var source in job.Sources) text.Append('\n').Append(source).Append(' ').Append(HashOf(source, content));
        text.Append('\n').Append(job.Settings);
        return Hash(Encoding.UTF8.GetBytes(text.ToString()));
    }

    public bool IsDone(string job, string key) => jobs.TryGetValue(job, out var done) && done.Key == WithSize(key, done.Files);

    public void Record(string job, string key, IReadOnlyList<string> files)
    {
        changed = true;
        var before = jobs.GetValueOrDefault(job).Files ?? [];
        jobs[job] = new Done(WithSize(key, files), [.. files.Order(StringComparer.Ordinal)]);
        // At once: a first bake takes minutes, and one that is broken off goes on from here.
        File.AppendAllText(file, LineOf(job) + "\n");
        Delete(before);
    }

    /// <summary>By their size it is noticed when files are gone or cut short, as after a power cut.</summary>
    string WithSize(string key, IEnumerable<string> files) =>
        $"{key} {files.Sum(path => new FileInfo(Path.Combine(root, path)) is { Exists: true } file ? file.Length : -1)}";

    /// <summary>Deletes what jobs wrote whose sources are gone.</summary>
    public void Keep(HashSet<string> planned)
    {
        foreach (var gone in jobs.Keys.Where(job => !planned.Contains(job)).ToList())
        {
            var written = jobs[gone].Files;
            jobs.Remove(gone);
            Delete(written);
            changed = true;
        }
    }

    public void Save()
    {
        if (!changed) return;
        using var writer = new StreamWriter(file + ".new");
        foreach (var (path, print) in prints) writer.WriteLine($"file\t{path}\t{print.Size}\t{print.Changed}\t{print.Hash}");
        foreach (var name in jobs.Keys) writer.WriteLine(LineOf(name));
        writer.Dispose();
        File.Move(file + ".new", file, true);
    }

    /// <summary>For the game, which is not given this ledger.</summary>
    public void ListParts() => new BakeOutput(root).Write(Content.Parts, string.Concat(
        from path in jobs.Values.SelectMany(static job => job.Files).Distinct().Order(StringComparer.Ordinal)
        select $"{new FileInfo(Path.Combine(root, path)).Length}\t{path}\n"));

    string LineOf(string job) => string.Join('\t', ["job", job, jobs[job].Key, .. jobs[job].Files]);

    void Delete(IEnumerable<string> files)
    {
        var kept = jobs.Values.SelectMany(job => job.Files).ToHashSet(StringComparer.Ordinal);
        foreach (var path in files.Where(path => !kept.Contains(path))) File.Delete(Path.Combine(root, path));
    }

    string HashOf(string source, SourceFolder content)
    {
        var (size, time) = content.StateOf(source);
        if (prints.TryGetValue(source, out var known) && known.Size == size && known.Changed == time) return known.Hash;
        changed = true;
        var hash = time == 0 ? "none" : Hash(File.ReadAllBytes(content.FullPath(source)));
        prints[source] = new Print(size, time, hash);
        return hash;
    }

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 12));
}
