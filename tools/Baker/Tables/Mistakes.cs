using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>
/// Gathers what is wrong, so that one bake tells all of it. A cell that cannot be read ends the reading of its table; the next reading passes
/// over it, and finds what stands behind it.
/// </summary>
sealed class Mistakes
{
    const int MostReadings = 20;

    readonly List<SourceError> found = [];

    /// <summary>The cells, and without a column the lines, that were told of.</summary>
    readonly HashSet<(string File, int Line, string? Column)> places = [];

    int readings, known;
    SourceError? unexplained;

    public IReadOnlyList<SourceError> Found => found;

    public bool Any => found.Count > 0;

    /// <summary>The table that is being read.</summary>
    public TextAsset Reading { get; set; } = new("tables", "");

    /// <summary>Whether a table could not be read to its end, so that what needs all of them has to wait.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>Whether another reading may find more: this one has stumbled over something that the next passes over.</summary>
    public bool MayGoOn => IsCutOff && places.Count > known && readings < MostReadings;

    /// <summary>Before each reading of all tables.</summary>
    public void Begin() => (IsCutOff, known, readings, unexplained) = (false, places.Count, readings + 1, null);

    /// <summary>After it. A failure that nothing else explains is told as it is.</summary>
    public void End()
    {
        if (!Any && unexplained is not null) found.Add(unexplained);
    }

    /// <summary>Whether this cell or its whole line was told of.</summary>
    public bool Has(string file, int line, string column) => places.Contains((file, line, column)) || places.Contains((file, line, null));

    public bool HasAny(TableRow row) => places.Any(place => (place.File, place.Line) == (row.File, row.Line));

    /// <summary>Whether this was said of some cell of the line.</summary>
    public bool HasSaid(TableRow row, string message) =>
        found.Exists(known => (known.File, known.Line) == (row.File, row.Line) && known.Mistake.EndsWith(": " + message, StringComparison.Ordinal));

    public void Add(string file, int line, string message)
    {
        if (!found.Exists(known => (known.File, known.Line, known.Mistake) == (file, line, message))) found.Add(new SourceError(file, line, message));
    }

    public void Add(TableRow row, string column, string message) => Add(row.File, row.Line, column, message);

    /// <summary>What is wrong with a cell has consequences, and a line may stand for many rows: only the first complaint counts.</summary>
    void Add(string file, int line, string column, string message)
    {
        if (Has(file, line, column)) return;
        places.Add((file, line, column));
        Add(file, line, $"{column}: {message}");
    }

    /// <summary>A line whose cells cannot be told apart.</summary>
    public void AddLine(SourceError error)
    {
        places.Add((error.File, error.Line, null));
        Add(error.File, error.Line, error.Mistake);
    }

    /// <summary>Reads something; when it cannot be read, the rest still is.</summary>
    public void Catch(Action read)
    {
        try
        {
            read();
            return;
        }
        catch (TableError error)
        {
            if (error.Column is null) Add(error.File, error.Line, error.Reason);
            else Add(error.File, error.Line, error.Column, error.Reason);
        }
        catch (SourceError error)
        {
            Add(error.File, error.Line, error.Mistake);
        }
        catch (Exception failure)
        {
            // Nearly always a consequence of what is told anyway, if not yet.
            unexplained ??= new SourceError(Reading.Name, 1, $"This table cannot be used: {failure}");
        }
        IsCutOff = true;
    }

    /// <summary>The game's readers tell some mistakes in the log and go on. Behind a table that was not read to its end they miss what is not wrong.</summary>
    public void Hear(JournalLine line)
    {
        // Not every row that may give something does.
        if (line.Level < JournalLevel.Error || IsCutOff || line.Text.Contains("Đã load được 0 item")) return;
        var text = line.Failure?.Message ?? line.Text;
        Add(Reading.Name, LineOf(text), text);
    }

    /// <summary>The line of the table that has what a message quotes, or else the first.</summary>
    int LineOf(string message)
    {
        if (message.Split('\'') is not [_, { Length: > 0 } quoted, ..]) return 1;
        var place = Array.FindIndex(Reading.Text.Split('\n'), line => line.Split(',').Contains(quoted));
        return place < 0 ? 1 : Reading.LineInFile(place);
    }

    public void ThrowAny()
    {
        if (Any) throw new AggregateException(found);
    }
}
