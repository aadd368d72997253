namespace Tavro.Engine;

/// <summary>A mistake in an authored file, said so that whoever wrote it finds it at once.</summary>
public sealed class TemplateError(string file, int line, string message) : Exception($"{file}:{line}: {message}")
{
    public string File => file;
    public int Line => line;
}
