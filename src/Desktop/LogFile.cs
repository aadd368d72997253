using System.Globalization;
using Tavro.Core;
using Tavro.Engine;

namespace Tavro.Desktop;

/// <summary>
/// Writes the world's journal beside the saves, for whoever has to find out what went wrong; the log of the time before
/// is kept, too. What needs attention also goes to the terminal.
/// </summary>
sealed class LogFile : IDisposable
{
    const string Name = "game.log", Before = "game-before.log";

    /// <summary>A game that fails in every frame must not fill the disk.</summary>
    const long Longest = 4 << 20;

    readonly JournalLevel toldFrom;

    /// <summary>What fails in every frame would push its cause out of the terminal.</summary>
    readonly HashSet<string> told = [];

    StreamWriter? file;

    public bool HasErrors { get; private set; }

    /// <param name="folder">Null where nothing is to be left behind.</param>
    /// <param name="toldFrom">The least level that the terminal hears of.</param>
    public LogFile(string? folder, JournalLevel toldFrom)
    {
        this.toldFrom = toldFrom;
        Journal.Written += Write;
        if (folder is null) return;
        try
        {
            var path = Path.Combine(folder, Name);
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, Before), true);
            file = new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"There will be no log: {refused.Message}");
        }
    }

    void Write(JournalLine line)
    {
        HasErrors |= line.Level >= JournalLevel.Error;
        // Events are for whoever is there, and often that is nobody.
        var isUnheard = line is { Level: JournalLevel.Warning, About: EventDispatcher };
        if (line.Level >= toldFrom && !isUnheard && told.Add(line.Text)) Tell(line.Text);
        try
        {
            file?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {line.Text}"));
            if (file?.BaseStream.Length > Longest) Close();
        }
        catch (IOException)
        {
            Close(); // The disk is full, which the player hears of when the game saves.
        }
    }

    static void Tell(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal was closed, and the game goes on without it.
        }
    }

    void Close()
    {
        try
        {
            file?.Dispose();
        }
        catch (IOException)
        {
            // What was not written by now never will be.
        }
        file = null;
    }

    public void Dispose()
    {
        Journal.Written -= Write;
        Close();
    }
}
