namespace Tavro.DesignData;

/// <summary>
/// The tables as the build has read them. Every run has its own copy, since screens mark what the player owns in it.
/// </summary>
public static class DesignStore
{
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
        using var stream = new MemoryStream(File.ReadAllBytes(content.PathOf(FileOf(target.GetType()))));
        Pack.Read(stream, target);
    }
}
