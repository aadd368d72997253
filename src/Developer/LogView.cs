namespace Tavro.Developer;

/// <summary>Shows what is written into the log while it is in sight.</summary>
public sealed class LogView : Component
{
    const int MostLines = 60, MostLetters = 240;

    public Label text = null!;

    readonly List<string> lines = [];
    long frameOfLast;

    protected override void OnEnabled() => Journal.Written += Show;

    protected override void OnDisabled() => Journal.Written -= Show;

    /// <summary>What one click has to say comes in one frame, and takes the place of what the last one said.</summary>
    void Show(JournalLine line)
    {
        if (Clock.Frame > frameOfLast + 1) lines.Clear();
        frameOfLast = Clock.Frame;
        if (lines.Count == MostLines) lines.Add("… and more in game.log");
        if (lines.Count < MostLines) lines.Add(line.Text.Length > MostLetters ? line.Text[..MostLetters] + " …" : line.Text);
        // A record without blanks could not be broken into lines.
        text.Text = string.Join('\n', lines).Replace(",\"", ", \"", StringComparison.Ordinal);
    }
}
