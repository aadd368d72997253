namespace Tavro.Baker;

/// <summary>A mistake in an authored file, said so that whoever wrote it finds it at once.</summary>
public sealed class SourceError(string file, int line, string message) : Exception(message)
{
    /// <summary>The file by its path in the content folder.</summary>
    public string File => file;

    public int Line => line;
}
