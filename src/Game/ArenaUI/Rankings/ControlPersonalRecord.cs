/*
 * Shows the player's hero and lifetime figures as a book of pages. Opening the panel goes back to
 * the first page and reads the record afresh through UpdateData. Turning pages only switches which
 * child of content is active, with indexContent as the shared position, so the figures stay as
 * they were read at opening.
 */
namespace Tavro.ArenaUI;

/// <summary>A book of what the player has done so far: the hero on the left, and pages to turn on the right.</summary>
public sealed class ControlPersonalRecord : AnimatorPanel
{
    const string defaultValue = "-";

    public Label title = null!, namePlayer = null!, level = null!, timeCreate = null!, loginTime = null!;
    public Label highestMap = null!, stagePlayed = null!, starsGot = null!, monsterKilled = null!, highestCombo = null!;
    public Label highestElo = null!, battleJoined = null!, winBattles = null!, winBetTimes = null!, highestWinstreak = null!;
    public Sprite icon = null!;
    public HeroStand figure = null!;

    /// <summary>Its children are the pages.</summary>
    public SceneObject content = null!;

    public SceneObject btnLeft = null!, btnRight = null!;
    public PointSelectItemPackage dots = null!;

    [Live] public int indexContent;

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        OpenPersonalRecord();
    }

    public void OpenPersonalRecord()
    {
        ShowPage(0);
        UpdateData();
    }

    public void Next() => ShowPage(indexContent + 1);

    public void Back() => ShowPage(indexContent - 1);

    /// <summary>
    /// Needs at least one page, as Clamp throws when its maximum is below its minimum. Next and
    /// Back may overshoot: with 3 pages, Next on index 2 asks for 3 and stays on 2, where only the
    /// left button shows.
    /// </summary>
    void ShowPage(int index)
    {
        var pages = content.Children;
        indexContent = Math.Clamp(index, 0, pages.Count - 1);
        foreach (var (place, page) in pages.Index()) page.Active = place == indexContent;
        (btnLeft.Active, btnRight.Active) = (indexContent > 0, indexContent + 1 < pages.Count);
        dots.Init(pages.Count, indexContent);
    }

    void UpdateData()
    {
        var manager = GameManager.Instance;
        var record = manager.currentDataPlayer.dataPersonalRecord;
        figure.Show(manager.GetDataPlayerInGamePlay());
        icon.Image = Art.Of($"hero-selection/banner_hero{manager.selectedHeroId}");
        (title.Text, namePlayer.Text) = (ObjectDataManager.Instance.GetHero(manager.selectedHeroId).NameLocalize, manager.currentDataPlayer.Name);
        level.Text = "LV." + Short(manager.HeroLv.UILevel);
        // An unset time, or one in year 1, counts as unknown and reads as a dash.
        timeCreate.Text = record.CreateTime is { IsSet: true, Year: > 1 } created ? created.ToString() : defaultValue;
        // Despite the label's name, this is the total time played, in minutes.
        loginTime.Text = record.TotalPlayedTimeMinutes == 0 ? defaultValue : $"{record.TotalPlayedTimeMinutes} m";
        (highestMap.Text, stagePlayed.Text, starsGot.Text) = (record.HighestMapPassed, Short(record.TotalStagePassed), Short(record.StarGot));
        (monsterKilled.Text, highestCombo.Text, highestElo.Text) = (Short(record.MonsterKilled), Short(record.HighestCombo), Short(record.HighestElo));
        (battleJoined.Text, winBattles.Text) = (Short(record.JoinedBattesArena), Short(record.WinBattlesArena));
        (winBetTimes.Text, highestWinstreak.Text) = (Short(record.WinBetTimes), Short(record.HighestWinStreak));
        // Hides the parent, so that whatever else lies under it goes with the number when bets are
        // off.
        winBetTimes.Object.Parent!.Active = manager.dataAccount.betData.IsEnable;
    }

    /// <summary>
    /// Zero reads as a dash, so a figure that has not begun looks empty; other numbers are written
    /// in full.
    /// </summary>
    static string Short(int number) => number == 0 ? defaultValue : $"{number}";
}
