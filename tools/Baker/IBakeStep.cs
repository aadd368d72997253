namespace Tavro.Baker;

/// <summary>
/// Turns one kind of source into what the game loads. Every class here that implements this takes part;
/// it needs a constructor without arguments and nothing else.
/// </summary>
public interface IBakeStep
{
    /// <summary>The word that --only takes.</summary>
    string Name { get; }

    /// <summary>Raise it when the same sources come out differently, and all of them are baked anew.</summary>
    int Version { get; }

    /// <summary>Says what there is to do. Jobs run side by side, and only those whose sources have changed.</summary>
    IEnumerable<BakeJob> Plan(SourceFolder content);
}

/// <summary>The smallest piece that is baked anew by itself.</summary>
/// <param name="Name">Tells it from the other jobs of its step.</param>
/// <param name="Sources">Every file that the result depends on, by its path in the content folder.</param>
/// <param name="Run">Does the work; a mistake in a source is thrown as a <see cref="Engine.SourceError"/>.</param>
public sealed record BakeJob(string Name, IReadOnlyList<string> Sources, Action<BakeOutput> Run)
{
    /// <summary>What else the result depends on: the piece of a shared file that this job reads.</summary>
    public string Settings { get; init; } = "";

    /// <summary>True for what takes some hundred megabytes while it runs.</summary>
    public bool IsLarge { get; init; }
}
