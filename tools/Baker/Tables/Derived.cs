using System.Globalization;
using System.Text;
using Tavro.DesignData;

namespace Tavro.Baker.Tables;

/// <summary>A table for the game that is written in a shorter form. Its rows remember the lines they come from.</summary>
sealed class Derived
{
    readonly string file;
    readonly StringBuilder text = new();
    readonly List<int> lines = [];

    /// <param name="columns">None for a table that starts with its first row.</param>
    public Derived(string file, params string[] columns)
    {
        this.file = file;
        if (columns.Length > 0) Add(1, columns);
    }

    public void Add(int line, params object[] cells)
    {
        if (text.Length > 0) text.Append('\n');
        text.AppendJoin(',', cells.Select(static cell => Convert.ToString(cell, CultureInfo.InvariantCulture)!.Replace(',', CSVReader.comma)));
        lines.Add(line);
    }

    public TextAsset Text => new(file, text.ToString(), lines);
}
