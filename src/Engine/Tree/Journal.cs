namespace Tavro.Engine;

public enum JournalLevel { Information, Warning, Error, Exception }

/// <param name="About">The object that the line is about, where there is one.</param>
/// <param name="Failure">Only lines of the level Exception carry one.</param>
public readonly record struct JournalLine(JournalLevel Level, string Text, object? About = null, Exception? Failure = null);

/// <summary>
/// The log of the running world. The program writes it to a file, the game's services read along, a test
/// collects it. Lines from outside any world, as the build's tools write them, go to the error stream.
/// </summary>
public static class Journal
{
    static readonly WorldSlot<Action<JournalLine>?> readers = new();

    public static event Action<JournalLine>? Written
    {
        add => readers.Value += value;
        remove => readers.Value -= value;
    }

    public static void Write(JournalLevel level, string text, object? about = null) => Write(new JournalLine(level, text, about));

    public static void Write(Exception failure, object? about = null) =>
        Write(new JournalLine(JournalLevel.Exception, failure.ToString(), about, failure));

    static void Write(JournalLine line)
    {
        if (World.CurrentOrNull is null)
        {
            Console.Error.WriteLine(line.Text);
            return;
        }
        foreach (var reader in Delegate.EnumerateInvocationList(readers.Value))
            try
            {
                reader(line);
            }
            catch (Exception failure) when (Failures.Reported is not null)
            {
                // Failures end up here: reporting this one would ask the same reader again.
                Console.Error.WriteLine(failure);
            }
    }
}
