namespace Tavro.Bench;

/// <summary>Keeps what a bench has measured last: docs/measured.md has a chapter for each command whose figures are worth it.</summary>
static class Book
{
    const string Page = "docs/measured.md", Chapter = "\n## ";

    /// <returns>What the bench returned.</returns>
    public static bool Keep(string command, Func<bool> bench)
    {
        var (screen, told) = (Console.Out, new StringWriter());
        Console.SetOut(told);
        try
        {
            if (!bench()) return false;
        }
        finally
        {
            Console.SetOut(screen);
            screen.Write(told);
        }
        if (!File.Exists(Page)) return true;
        var text = File.ReadAllText(Page);
        var start = text.IndexOf($"{Chapter}{command}\n", StringComparison.Ordinal);
        if (start < 0) return true;
        var end = text.IndexOf(Chapter, start + Chapter.Length, StringComparison.Ordinal);
        File.WriteAllText(Page, $"{text[..start]}{Chapter}{command}\n{told.ToString().Trim('\n')}\n{(end < 0 ? "" : text[end..])}");
        return true;
    }
}
