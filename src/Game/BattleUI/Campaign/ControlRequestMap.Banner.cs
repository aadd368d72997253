namespace Tavro.BattleUI;

/// <summary>Who waits in the stage: a boss, those who are new, then those whom few other stages of the map have.</summary>
public sealed partial class ControlRequestMap
{
    /// <summary>Gets the banner of the map that is shown, so that no other is loaded.</summary>
    public Sprite imgBGMap = null!;

    /// <summary>Their places on the banner, the most prominent first.</summary>
    public FigureView[] enemies = [];

    /// <summary>Names the boss, else the first of those whom the road has not shown before.</summary>
    public Label newcomer = null!;

    public Label chapter = null!, line = null!;

    static ObjectDataManager Design => ObjectDataManager.Instance;

    void ShowBanner()
    {
        imgBGMap.Image = Art.Of($"campaign/map-{indexMap}/banner");
        (chapter.Text, line.Text) = (ManagerPVEMode.ChapterOf(indexMap, stageId), ManagerPVEMode.LineOf(indexMap, stageId));
        var (met, known, boss) = (Cast.Of(indexMap, stageId), Cast.Before(indexMap, stageId), Cast.BossOf(indexMap, stageId));
        foreach (var (place, view) in enemies.Index()) view.Show(place < met.Count ? "enemy-" + met[place] : "");
        var first = Maps.IsCompletedStage(TypeLevelMap.Normal, indexMap, stageId) ? -1 : met.FirstOrDefault(id => !known.Contains(id), -1);
        var (text, told) = boss >= 0 ? ("stage_boss", boss) : ("stage_newcomer", first);
        newcomer.Text = told < 0 ? "" : UtilityGame.Format(Localize.GetLocalizedString(text), Design.GetEnemyNameById(told));
    }
}
