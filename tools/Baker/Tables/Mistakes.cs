using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>Gathers what is wrong, so that one bake tells all of it.</summary>
sealed class Mistakes
{
    readonly List<SourceError> found = [];

    public IReadOnlyList<SourceError> Found => found;

    public bool Any => found.Count > 0;

    /// <summary>The table that is being read.</summary>
    public string Reading { get; set; } = "tables";

    public void Add(string file, int line, string message) => found.Add(new SourceError(file, line, message));

    public void Add(TableRow row, string column, string message) => Add(row.File, row.Line, $"{column}: {message}");

    /// <summary>Reads something; when it cannot be read, the rest still is.</summary>
    public void Catch(Action read)
    {
        try
        {
            read();
        }
        catch (TableError error)
        {
            Add(error.File, error.Line, error.Column is null ? error.Reason : $"{error.Column}: {error.Reason}");
        }
        catch (SourceError error)
        {
            found.Add(error);
        }
    }

    /// <summary>The game's readers tell some mistakes in the log and go on.</summary>
    public void Hear(JournalLine line)
    {
        // Not every row that may give something does.
        if (line.Level >= JournalLevel.Error && !line.Text.Contains("Loaded 0 item")) Add(Reading, 1, line.Text);
    }

    public void ThrowAny()
    {
        if (Any) throw new AggregateException(found);
    }
}
