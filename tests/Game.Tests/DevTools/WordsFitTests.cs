using Tavro.DevTools;

namespace Tavro.Tests;

/// <summary>Every screen in every language: nothing is cut off, nothing shrinks until nobody can read it, and no number is left out.</summary>
public sealed class WordsFitTests
{
    /// <summary>Letters smaller than this are hard to read on a screen 720 units high.</summary>
    const float Legible = 12;

    /// <summary>From the choice of an exhibit until its window stands open, with what the server has told.</summary>
    const int Opening = 45;

    public static TheoryData<LanguageType> Languages => [.. LanguageManager.LanguageSupported];

    [Theory, MemberData(nameof(Languages))]
    public void Everything_can_be_read(LanguageType language)
    {
        var player = new SamplePlayer { Language = language };
        using var game = new SampleGame(player, scene: static () => { }, ownContent: true);
        var gallery = new Gallery(game.World, game.OwnContent, player);
        var poor = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var exhibit in gallery.Exhibits.Where(static exhibit => exhibit.Play is not null))
        {
            gallery.Show(exhibit.Name);
            game.World.Step(Opening);
            foreach (var label in game.World.Scene.GetAll<Label>().Concat(game.World.Kept.GetAll<Label>()))
                if (label is { Text.Length: > 0, Object.ActiveInTree: true, Fitted: var (size, isCut) } && Fault(label.Text, size, isCut) is { } fault)
                    poor.TryAdd($"{label.Object.Parent?.Name}/{label.Object.Name} {fault} '{label.Text}'", exhibit.Name);
        }
        Assert.True(poor.Count == 0, string.Join('\n', poor.Select(static label => $"{label.Value}: {label.Key.ReplaceLineEndings(" ")}")));
    }

    static string? Fault(string text, float size, bool isCut) =>
        isCut ? "cuts" : size < Legible ? $"has {size:0.0} units for" : text.Contains("{0}", StringComparison.Ordinal) ? "has no number for" : null;
}
