namespace Tavro.Developer;

/// <summary>Makes a developer's game of a player's. All that it adds comes in through its templates.</summary>
public static class DeveloperBuild
{
    static DeveloperBuild() => TypeNames.Know(typeof(DeveloperBuild).Assembly);

    /// <summary>For the running world, before its first scene.</summary>
    public static void Install() => Templates.Current.Overlay = Path.Combine(AppContext.BaseDirectory, "templates");
}
