namespace Tavro.Engine;

/// <summary>A mistake in an authored file, said so that whoever wrote it finds it at once.</summary>
public sealed class SourceError(string file, int line, string mistake, Exception? cause = null) : Exception($"{file}:{line}: {mistake}", cause)
{
    public string File => file;
    public int Line => line;
    public string Mistake => mistake;

    /// <summary>The mistake is in the file: the way to the code that has found it would only hide that.</summary>
    public override string ToString() => Message;
}
