using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>
/// Gathers what is wrong, so that one bake tells all of it. A cell that cannot be read ends the reading of its table; the next reading passes
/// over it, and finds what stands behind it.
/// </summary>
sealed class Mistakes
{
    readonly List<SourceError> found = [];
    readonly HashSet<(string File, int Line, string? Column)> places = [];

    public IReadOnlyList<SourceError> Found => found;

    public bool Any => found.Count > 0;

    const int MostReadings = 20;

    int readings, known;

    /// <summary>Whether another reading may find more: this one has stumbled over something that the next passes over.</summary>
    public bool MayGoOn => IsCutOff && places.Count > known && readings < MostReadings;

    /// <summary>Whether a table could not be read to its end, so that what needs all of them has to wait.</summary>
    public bool IsCutOff { get; private set; }

    public void Begin() => (IsCutOff, known, readings) = (false, places.Count, readings + 1);

    /// <summary>The table that is being read.</summary>
    public string Reading { get; set; } = "tables";

    /// <summary>Whether this cell or its whole line was told of.</summary>
    public bool Has(string file, int line, string column) => places.Contains((file, line, column)) || places.Contains((file, line, null));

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
        catch (Exception) when (Any)
        {
            // A consequence of what was told already.
        }
        IsCutOff = true;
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
