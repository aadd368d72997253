/*
 * Imports all tables into the game's data and then runs the checks over the result, all within the
 * constructor. The order is fixed: tables and names are read first, the imports fill Data, Trials
 * and Stages, and the checks get this object once those are set. Steps run through mistakes.Catch
 * work on what the earlier ones left.
 */
using Tavro.Core;
using Tavro.DesignData;
using Tavro.Engine;

namespace Tavro.Baker.Tables;

/// <summary>Everything that the tables say, as the game will have it. Needs a running world, for the log.</summary>
sealed class Design
{
    public Design(SourceFolder content, Mistakes mistakes)
    {
        mistakes.Begin();
        Tables = new TableFolder(content, mistakes);
        Names = new References(content);
        Data = World.Current.Kept.Add("design").Add<ObjectDataManager>();
        GeneralImport.Run(Tables, Data, mistakes);
        mistakes.Catch(() => EnemyImport.Run(Tables, Data));
        mistakes.Catch(() => HeroImport.Run(Tables, Data));
        mistakes.Catch(() => SkillImport.Run(Tables, Data));
        mistakes.Catch(() => ItemImport.Run(Tables, Data, Names.Texts.ContainsKey));
        mistakes.Catch(() => Trials = HeroImport.Trials(Tables, Data));
        mistakes.Catch(() => Stages = new StageImport(Tables, Data).Run(Names.Sounds));
        // These need the tables only as they are written.
        Action[] checks = [new SkillUseCheck(this, mistakes).Run, () => new RangeCheck(this, mistakes).Run(), new TwinCheck(this, mistakes).Run];
        if (!mistakes.IsCutOff)
        {
            // The checks of written tables come last, since SkillUseCheck passes over lines that
            // others have already refused.
            checks =
            [
                new FindImport(Data, Stages).Run, new NameCheck(this, mistakes).Run, new CellCheck(this, mistakes).Run, new HeroCheck(this, mistakes).Run,
                new SkillCheck(this, mistakes).Run, new ItemCheck(this, mistakes).Run, new StageCheck(this, mistakes).Run,
                new OfferCheck(this, mistakes).Run, new OrderCheck(this, mistakes).Run, new ReaderCheck(this, mistakes).Run, .. checks,
            ];
        }
        // RangeCheck is built only here, inside its lambda, because its fields read tables while
        // it is built, and that should happen within Catch as well.
        foreach (var check in checks) mistakes.Catch(check);
        mistakes.End();
    }

    public TableFolder Tables { get; }
    public References Names { get; }
    public ObjectDataManager Data { get; }
    /// <summary>
    /// Starts empty, so that checks find an object without stages rather than null if the import
    /// does not get to the end.
    /// </summary>
    public StageMaps Stages { get; private set; } = new();
    public TrialHeroes Trials { get; private set; } = new();
}
