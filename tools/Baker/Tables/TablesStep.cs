using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>Reads all tables with the game's own readers, checks them, and writes each manager's share into one file.</summary>
public sealed class TablesStep : IBakeStep
{
    public string Name => "tables";

    /// <summary>Always the same: whatever changes in the programs is told by their own marks.</summary>
    public int Version => 1;

    static IEnumerable<string> Programs =>
        ((Type[])[typeof(TablesStep), typeof(ObjectDataManager)]).Select(static type => type.Module.ModuleVersionId.ToString());

    public IEnumerable<BakeJob> Plan(SourceFolder content)
    {
        var tables = content.In("tables");
        if (tables.Count == 0) yield break;
        var heroes = content.In("animations", ".anim").Where(static file => file.StartsWith("animations/hero-", StringComparison.Ordinal));
        yield return new BakeJob("design", [.. tables, .. heroes, .. content.In("texts", "English.txt")], output => Bake(content, output))
        {
            // The game's own readers are at work here, and the tables name drawings, sounds and templates.
            Settings = string.Join('\n', [.. Programs, .. ((string[])["art", "sound", "templates", "animations"]).SelectMany(folder => content.In(folder))]),
        };
    }

    static void Bake(SourceFolder content, BakeOutput output)
    {
        var mistakes = new Mistakes();
        do
        {
            using var world = new World();
            Journal.Written += mistakes.Hear;
            var design = new Design(content, mistakes);
            if (!mistakes.Any) Write(design, output);
        }
        while (mistakes.MayGoOn);
        mistakes.ThrowAny();
    }

    static void Write(Design design, BakeOutput output)
    {
        foreach (var part in (object[])[design.Data, design.Stages, design.Trials])
            output.Write(DesignStore.FileOf(part.GetType()), stream => Pack.Write(stream, part));
        output.Write("tables/balance.txt", new Journey(design).Tell());
    }
}
