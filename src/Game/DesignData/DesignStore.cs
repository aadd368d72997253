using System.Collections.Concurrent;

namespace Tavro.DesignData;

/// <summary>
/// The tables as the build has read them. Every run has its own copy, since screens mark what the player owns in it.
/// </summary>
public static class DesignStore
{
    static readonly ConcurrentDictionary<string, byte[]> files = new();

    public static string FileOf(Type type) => $"tables/{type.Name}.bin";

    public static T Load<T>() where T : class, new()
    {
        var design = new T();
        Fill(design);
        return design;
    }

    /// <summary>
    /// Sets everything that was designed in a manager that has just been made. A run without built content, such as a
    /// test, brings its own.
    /// </summary>
    public static void Fill(object target)
    {
        if (Templates.CurrentOrNull?.Assets is not Content content) return;
        var file = content.PathOf(FileOf(target.GetType()));
        var bytes = files.GetOrAdd(file + File.GetLastWriteTimeUtc(file).Ticks, _ => File.ReadAllBytes(file));
        using var stream = new MemoryStream(bytes);
        Pack.Read(stream, target);
    }
}
