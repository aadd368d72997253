/*
 * Plans a single bake job over the texts folder, in which one shared TextCheck completes each
 * supported language in turn.
 */
using Tavro.Core;
using Tavro.Engine;

namespace Tavro.Baker;

/// <summary>Checks the texts and writes a whole table for every language that a player can choose.</summary>
public sealed class TextStep : IBakeStep
{
    const string Folder = "texts";

    public string Name => "texts";

    public int Version => 1;

    public IEnumerable<BakeJob> Plan(SourceFolder content)
    {
        var files = content.In(Folder);
        // With no files there is no job, so the check never runs.
        if (files.Count == 0) yield break;
        yield return new BakeJob("languages", files, output =>
        {
            var check = new TextCheck(content.FullPath(Folder));
            foreach (var language in LanguageManager.LanguageSupported)
                output.Write($"{Folder}/{language}.txt", check.Complete(language));
            // Looked at only after the loop, so one failure lists the mistakes of all languages
            // together; their tables have been passed to the output by then.
            if (check.Mistakes.Count > 0)
                throw new AggregateException(check.Mistakes.Select(static mistake =>
                    new SourceError($"{Folder}/{mistake.File}", mistake.Line, mistake.Message)));
        });
    }
}
