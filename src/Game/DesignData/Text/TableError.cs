namespace Tavro.DesignData;

/// <summary>A cell that cannot be used, said so that whoever wrote it finds it at once.</summary>
public sealed class TableError(string file, int line, string? column, string reason)
    : FormatException(column is null ? $"{file}:{line}: {reason}" : $"{file}:{line}: {column}: {reason}")
{
    public string File => file;
    public int Line => line;
    public string? Column => column;
    public string Reason => reason;
}
