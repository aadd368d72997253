namespace Tavro.Engine;

/// <summary>The folder where a world keeps what outlives it. Without one, as in most tests, nothing is written to disk.</summary>
public static class DataFolder
{
    static readonly WorldSlot<string?> path = new();

    /// <summary>Null while none is open.</summary>
    public static string? Path => path.Value;

    /// <summary>Where a game's saves lie unless the player says otherwise.</summary>
    public static string Usual(string game) =>
        System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game);

    /// <summary>Opens the folder for the running world and reads its preferences.</summary>
    /// <exception cref="StorageError">Another copy of the game uses it, or nothing can be written there.</exception>
    public static void Open(string folder)
    {
        folder = System.IO.Path.GetFullPath(folder);
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new StorageError($"The folder for saved games cannot be made: {failure.Message}", failure);
        }
        Preferences.Open(folder);
        path.Value = folder;
    }
}

/// <summary>Why the game cannot start with its saves, in words for the player.</summary>
public sealed class StorageError(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Another copy of the game has them open.</summary>
    public bool IsInUse { get; init; }

    /// <summary>The saves are fine; a file that the player wrote by hand has a mistake.</summary>
    public bool IsInSettings { get; init; }
}
