namespace Tavro.BattleUI;

/// <summary>The result of a stage of the campaign or of a raid.</summary>
public sealed class ControlUIPVEWinLose : ControlUIWinLose
{
    public const string NEXT = "next", BACK = "back";

    /// <summary>More would hide the hero.</summary>
    const int MostNews = 2;

    /// <summary>How long the large button is beside two others, and beside three.</summary>
    const float Long = 348, Short = 225;

    public TimeWinLose time = null!;
    public StarWinLose star = null!;
    public WingWinLose wing = null!;
    [Live] public Label lbNextBack = null!;

    /// <summary>What a win has brought besides its loot.</summary>
    public CellList sentences = null!;

    /// <summary>Beside the large button, and away where that leads to the same.</summary>
    public SceneObject back = null!, again = null!;

    /// <summary>Leads on; after a defeat past what makes the hero stronger, if there is anything, and else into the stage again.</summary>
    public Button goOn = null!;

    public Label lbGoOn = null!, lbMeans = null!;

    /// <summary>What the main menu is going to pay for a raid.</summary>
    public CellList prize = null!;

    public SceneObject prizeRow = null!;

    Action? wayOn;

    static ManagerPVEMode Mode => (ManagerPVEMode)control;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLosePVE)data;
        time.UpdateUI(result.playTime, result.bestTime);
        time.record.Active = result.isWin && result.playTime == result.bestTime;
        star.UpdateUI(result.numberStar);
        wing.UpdateUI(result.isWin);
        sentences.Show(result.isWin ? NewsOf(result).Take(MostNews) : [],
            static (ResultNews cell, (string Text, Action? Follow) row) => cell.Show(row.Text, row.Follow));
        SetTitle(result.isWin);
        SetNextBack(result.isWin);
        var won = result.isWin && control is ManagerRaidMode raid ? raid.Prize : [];
        prizeRow.Active = won.Count > 0;
        prize.Show(won, static (ItemRewardRaid cell, Item reward) => cell.Init(reward));
    }

    /// <summary>What changes most for the player comes first.</summary>
    static IEnumerable<(string Text, Action? Follow)> NewsOf(DataWinLosePVE result)
    {
        var (mode, maps, design) = (Mode, MapLevelManager.Instance, ObjectDataManager.Instance);
        var isNewOnRoad = mode is { typeMap: TypeLevelMap.Normal, starsBefore: 0 } and not ManagerRaidMode;
        if (isNewOnRoad && mode.IsLandsEnd)
            yield return (maps.listAllMap.ElementAtOrDefault(mode.mapId + 1) is { } next
                ? UtilityGame.Text("result_road_open", Localize.GetLocalizedString(next.nameMap))
                : Localize.GetLocalizedString("result_all_lands_free"), null);
        if (mode.resourceAccessory.GetValueOrDefault(TypeResources.Accessory)?.Keys.ToList() is [var made, ..])
            yield return (UtilityGame.Text("result_keepsake", AccessoriesHelper.GetAccessoryData(made).NameLocalize), mode.OpenAccessories);
        if (isNewOnRoad && design.listDataUnlock.Find(feature => (feature.mapId, feature.stageRequired) == (mode.mapId, mode.stageId)) is { } feature)
            yield return (UtilityGame.Text("result_feature_open", feature.News), null);
        if (result.numberStar < ManagerPVEMode.MostStars)
            yield return (BattleTexts.ThreeStarsMissed(mode.timeToFinish, mode.timeTo3Star, result.playTime), null);
        else if (Harder is var harder and not TypeLevelMap.None)
            yield return (UtilityGame.Text("result_harder_open", UtilityGame.GetLocalizeTypeLevelMap(harder), maps.LevelFor(harder, mode.mapId, mode.stageId)),
                () => mode.LeaveFor((harder, mode.mapId, mode.stageId)));
        if (!mode.IsLandsEnd) yield break;
        if (AchievementManager.Instance.DueForMap(mode.mapId) is { } reward)
            yield return (UtilityGame.Text("result_deed_waits", $"{reward.value} {UtilityGame.GetSymbolItem(reward.id)}"), null);
        yield return (UtilityGame.Text("result_boss_fallen", design.GetEnemyNameById(design.listBossCollection[mode.mapId])), null);
    }

    /// <summary>The difficulty that these three stars are the first to open, if the hero would last there.</summary>
    static TypeLevelMap Harder
    {
        get
        {
            var (mode, harder) = (Mode, Mode.typeMap + 1);
            return mode is not ManagerRaidMode && mode.starsBefore < ManagerPVEMode.MostStars && UtilityGame.listTypeMap.Contains(harder)
                && MapLevelManager.Instance.GetMapStar(mode.mapId, mode.stageId, harder) == 0
                && !MapLevelManager.Instance.IsFarAbove(harder, mode.mapId, mode.stageId) ? harder : TypeLevelMap.None;
        }
    }

    public void SetNextBack(bool isWin)
    {
        var growth = isWin ? TypeWindowInMainMenu.None : HeroGrowth.First;
        var ((text, means), way) = control is ManagerRaidMode ? ((Localize.GetLocalizedString("title_raids"), ""), ControlUIDialogWinLose.OnClickReplayButton)
            : isWin ? ((Localize.GetLocalizedString(NEXT), ""), ControlUIDialogWinLose.OnClickNextButton)
            : growth != TypeWindowInMainMenu.None ? (BattleTexts.AdviceOf(growth), ControlUIDialogWinLose.OnClickGrowButton)
            : ((Localize.GetLocalizedString("replay"), ReplayPrice.Text), (Action)ControlUIDialogWinLose.OnClickReplayButton);
        wayOn = way;
        (lbGoOn.Text, lbMeans.Text, lbMeans.Object.Active) = (text, means, means != "");
        back.Active = !isWin && control is not ManagerRaidMode;
        again.Active = wayOn != ControlUIDialogWinLose.OnClickReplayButton;
        goOn.Get<Widget>()!.Size = goOn.Get<Widget>()!.Size with { X = back.Active && again.Active ? Short : Long };
        lbNextBack = isWin ? lbGoOn : back.GetInChildren<Label>(true)!;
    }

    public void GoOn() => wayOn?.Invoke();
}

/// <summary>A sentence below the victor, or a button that leads to what it tells of.</summary>
public sealed class ResultNews : Component
{
    public SceneObject told = null!, way = null!;
    Action? follow;

    public void Show(string sentence, Action? follow)
    {
        this.follow = follow;
        (told.Active, way.Active) = (follow is null, follow is not null);
        foreach (var label in Object.GetAll<Label>(true)) label.Text = sentence;
    }

    public void Follow() => follow?.Invoke();
}
