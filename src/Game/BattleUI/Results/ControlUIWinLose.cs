namespace Tavro.BattleUI;

/// <summary>A mode's result. It is filled while hidden, and its parts begin to move when it opens.</summary>
public abstract class ControlUIWinLose : Component
{
    public const string WIN = "stage_clear", LOSE = "glorious_death";

    /// <summary>Until the stars, the loot, the bar and the buttons have come to rest.</summary>
    const float UnfoldSeconds = 1;

    const float SecondsToRise = .4f;

    /// <summary>The buttons come to lie where a finger may still be striking, or clicking a pop-up away.</summary>
    const float GuardSeconds = .25f;

    public Label lbTitle = null!;
    public Button? btnGift;
    public Arranger? grid;

    public CulpritWinLose culprit = null!;

    /// <summary>The loot's window, which leaves room for the gift.</summary>
    public Panel sheet = null!;

    /// <summary>They rise from below the screen when they are switched on.</summary>
    public SceneObject buttons = null!;

    /// <summary>The pop-up for a new level waits for this.</summary>
    [Live] public bool isUnfolding;

    public static ManagerModeBase control => ManagerModeBase.Instance;

    /// <summary>Nobody writes the hand-over's mode, so it is the switch of mode None that counts everywhere.</summary>
    public static bool canShowGift =>
        GameManager.Instance.remoteConfigvalue?.EnableVideoAdsEndGame(DataSceneManager.Instance.typeMode) == true && AdsManager.Instance.HaveAds();

    public abstract void UpdateUI(DataWinLose data);

    protected override void OnEnabled() => StartRoutine(Unfold());

    /// <summary>A new level comes before the buttons, or whoever leaves at once would miss it.</summary>
    IEnumerator<Wait> Unfold()
    {
        (buttons.Active, isUnfolding) = (false, GameManager.Instance.IsLevelUpDue);
        yield return Wait.RealSeconds(isUnfolding ? UnfoldSeconds : UnfoldSeconds - SecondsToRise - GuardSeconds);
        isUnfolding = false;
        do
        {
            yield return Wait.Until(static () => PopupManager.Instance.IsAllPopupClose);
            yield return Wait.RealSeconds(GuardSeconds);
        }
        while (!PopupManager.Instance.IsAllPopupClose);
        buttons.Active = true;
    }

    public void SetTitle(bool isWin)
    {
        lbTitle.Text = Localize.GetLocalizedString(isWin ? WIN : LOSE);
        btnGift?.Object.Active = canShowGift;
        sheet.Margin = sheet.Margin with { Z = btnGift is { Object.Active: true } ? btnGift.Get<Widget>()!.Size.X : 0 };
        grid?.Reposition();
        culprit.Show(control.Culprit);
    }
}

public sealed class ControlUIPVEWinLose : ControlUIWinLose
{
    public const string NEXT = "next", BACK = "back";

    const int StageThatTellsOfHard = 6;

    /// <summary>Heights on the screen, and that of the tallest hero.</summary>
    const float Ground = -285, BelowStars = 105, Tallest = 330;

    /// <summary>Where that begins which a boss has left, above the row of news.</summary>
    const float LowestTriumph = -306, AboveRow = 6;

    /// <summary>So high is what a boss has left if that is a single line.</summary>
    const float OneRow = 80;

    /// <summary>Where the hero stands below the stars, and beside what a boss has left.</summary>
    const float Middle = -320, Beside = -156;

    /// <summary>How large he is there, so that no costume's hammer reaches behind the board as it swings.</summary>
    const float SizeBeside = .62f;

    public TimeWinLose time = null!;
    public StarWinLose star = null!;
    public WingWinLose wing = null!;
    [Live] public Label lbNextBack = null!;

    /// <summary>The large green button leads on after a win, and into the stage again after a loss, unless something would make the hero stronger.</summary>
    public SceneObject buttonsWon = null!, buttonsLost = null!, buttonsAdvised = null!;

    /// <summary>Won or lost, a raid goes on only in its window.</summary>
    public SceneObject buttonsRaid = null!;

    /// <summary>Tells who has won with fewer how fast they are to be had, and who has them what they have opened, or where he would be tested.</summary>
    public Label lbThreeStars = null!;

    /// <summary>Names a harder stage, and leads there.</summary>
    public SceneObject harder = null!;

    public Label lbHarder = null!;

    [Live] (TypeLevelMap Difficulty, int Map, int Stage)? harderStage;

    /// <summary>Names what another stage than a boss's has opened at home.</summary>
    public SceneObject opened = null!;

    public Label lbOpened = null!;

    /// <summary>Praises who has felled a map's boss, and names the way on.</summary>
    public SceneObject fallen = null!;

    public Label lbBossFallen = null!;

    /// <summary>What else he is worth is claimed in the menu.</summary>
    public SceneObject deed = null!;

    public Label lbDeed = null!;

    public KeepsakeWinLose keepsake = null!;

    /// <summary>What stands below the hero who has won, and beside him after a boss.</summary>
    public Widget below = null!, triumph = null!;

    /// <summary>The scenery of a win, in which the hero stands.</summary>
    public SceneObject won = null!;

    /// <summary>What the main menu is going to pay for a raid.</summary>
    public CellList prize = null!;

    public SceneObject prizeRow = null!;

    SceneObject? victor, lamp;

    protected override void OnLateFrame()
    {
        // It would look out between the cards.
        (lamp ??= won.Find("lamp")!).Active = triumph.Size.Y == 0;
        var row = below.Object.LocalPosition.Y + below.Size.Y;
        triumph.Object.LocalPosition = triumph.Object.LocalPosition with { Y = Math.Max(LowestTriumph, row + AboveRow) };
        LiftVictor(victor ??= won.Find("victor")!, row);
    }

    /// <summary>The news hides nothing of him: the more there is to tell, the higher and smaller stands the hero below the stars.</summary>
    void LiftVictor(SceneObject victor, float row)
    {
        // A boss who leaves nothing more than his praise makes no room for anybody beside it.
        var isBelow = triumph.Size.Y <= OneRow;
        var floor = Math.Max(Ground, isBelow && triumph.Size.Y > 0 ? triumph.Object.LocalPosition.Y + triumph.Size.Y : row);
        var (place, most) = isBelow ? (Middle, 1f) : (Beside, SizeBeside);
        victor.LocalPosition = victor.LocalPosition with { X = place, Y = floor };
        victor.LocalScale = Vector2.One * Math.Min(most, (BelowStars - floor) / Tallest);
    }

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLosePVE)data;
        time.UpdateUI(result.playTime, result.bestTime);
        time.record.Active = result.isWin && result.playTime == result.bestTime;
        star.UpdateUI(result.numberStar);
        var mode = (ManagerPVEMode)control;
        lbThreeStars.Object.Active = result is { isWin: true, numberStar: < ManagerPVEMode.MostStars };
        if (lbThreeStars.Object.Active) lbThreeStars.Text = BattleTexts.ThreeStarsMissed(mode.timeToFinish, mode.timeTo3Star, result.playTime);
        var isMastered = result is { isWin: true, numberStar: ManagerPVEMode.MostStars };
        (lbHarder.Text, harderStage) = (isMastered ? Harder(mode) ?? TooEasy(mode) : null) ?? ("", null);
        harder.Active = harderStage is not null;
        var isBoss = mode is { stageId: UtilityGame.MAX_STAGE_ID } and not ManagerRaidMode;
        fallen.Active = result.isWin && isBoss;
        if (fallen.Active) lbBossFallen.Text = Praise(mode);
        lbOpened.Text = result.isWin && !isBoss && mode is not ManagerRaidMode ? Opened(mode) : "";
        opened.Active = lbOpened.Text != "";
        var reward = fallen.Active ? AchievementManager.Instance.DueForMap(mode.mapId) : null;
        deed.Active = reward is not null;
        if (reward is not null)
            lbDeed.Text = UtilityGame.Format(Localize.GetLocalizedString("result_deed_waits"), $"{reward.value} {UtilityGame.GetSymbolItem(reward.id)}");
        keepsake.Show(mode.resourceAccessory.GetValueOrDefault(TypeResources.Accessory)?.Keys.FirstOrDefault(-1) ?? -1);
        wing.UpdateUI(result.isWin);
        SetTitle(result.isWin);
        SetNextBack(result.isWin);
        if (control is ManagerRaidMode raid) ShowRaid(result.isWin ? raid.Prize : []);
    }

    /// <summary>The way on is news after the first win only.</summary>
    static string Praise(ManagerPVEMode mode)
    {
        var map = mode.mapId;
        var design = ObjectDataManager.Instance;
        var fallen = UtilityGame.Format(Localize.GetLocalizedString("result_boss_fallen"), design.GetEnemyNameById(design.listBossCollection[map]));
        if (mode is not { typeMap: TypeLevelMap.Normal, starsBefore: 0 }) return fallen;
        var wayOn = MapLevelManager.Instance.listAllMap.ElementAtOrDefault(map + 1) is { } next
            ? UtilityGame.Format(Localize.GetLocalizedString("result_road_open"), Localize.GetLocalizedString(next.nameMap))
            : Localize.GetLocalizedString("result_all_lands_free");
        return $"{fallen}\n{wayOn}";
    }

    /// <summary>Names it until the menu has done so.</summary>
    static string Opened(ManagerPVEMode mode)
    {
        var feature = ObjectDataManager.Instance.listDataUnlock.Find(feature => (feature.mapId, feature.stageRequired) == (mode.mapId, mode.stageId));
        if (feature is not { IsReached: true } || UnlockButtonControl.CheckUnlockFeature(feature.id)) return "";
        return UtilityGame.Text("result_feature_open", feature.News);
    }

    /// <summary>
    /// The difficulty that these are the first three stars to open, for a hero who would last there, or who has just won on a harder one. On one early stage
    /// everybody hears of it: heroes grow with their road, and most would never come upon it.
    /// </summary>
    static (string Text, (TypeLevelMap Difficulty, int Map, int Stage)? Stage)? Harder(ManagerPVEMode mode)
    {
        var harder = mode.typeMap + 1;
        return mode is not ManagerRaidMode && mode.starsBefore < ManagerPVEMode.MostStars && UtilityGame.listTypeMap.Contains(harder)
            && MapLevelManager.Instance.GetMapStar(mode.mapId, mode.stageId, harder) == 0
            && (mode.typeMap > TypeLevelMap.Normal || !MapLevelManager.Instance.IsFarAbove(harder, mode.mapId, mode.stageId) || TellsOfHard(mode))
                ? (UtilityGame.Text("result_harder_open", UtilityGame.GetLocalizeTypeLevelMap(harder),
                    MapLevelManager.Instance.LevelFor(harder, mode.mapId, mode.stageId)), (harder, mode.mapId, mode.stageId))
                : null;
    }

    /// <summary>What he would have of a harder road, whom nothing on this one has hurt lately. The next stage's window then leads there.</summary>
    static (string Text, (TypeLevelMap Difficulty, int Map, int Stage)? Stage)? TooEasy(ManagerPVEMode mode)
    {
        var maps = MapLevelManager.Instance;
        if (mode is ManagerRaidMode || !maps.IsHardlyHurt) return null;
        var next = Math.Min(mode.mapId * UtilityGame.MAX_STAGE_IN_MAP + mode.stageId + 1, maps.NumberMap * UtilityGame.MAX_STAGE_IN_MAP - 1);
        if (maps.ChallengeBeyond(mode.typeMap, next / UtilityGame.MAX_STAGE_IN_MAP, next % UtilityGame.MAX_STAGE_IN_MAP) is not { } harder) return null;
        var gold = ObjectDataManager.Instance.listDataGameDifficult[UtilityGame.GetTypeMapId(harder.Difficulty)].gold / mode.GetGameDifficult().gold;
        return (UtilityGame.Text("result_too_easy", MapLevelManager.NameOf(harder), Math.Round(gold, 1)), harder);
    }

    public void GoHarder() => ((ManagerPVEMode)control).LeaveFor(harderStage!.Value);

    public static bool HasToldOfHard => MapLevelManager.Instance.IsCompletedStage(TypeLevelMap.Normal, 0, StageThatTellsOfHard);

    static bool TellsOfHard(ManagerPVEMode mode) => (mode.typeMap, mode.mapId, mode.stageId) == (TypeLevelMap.Normal, 0, StageThatTellsOfHard);

    public void SetNextBack(bool isWin)
    {
        var row = isWin ? buttonsWon : HeroGrowth.Advice == TypeWindowInMainMenu.None ? buttonsLost : buttonsAdvised;
        ShowOnly(row);
        lbNextBack = row.Find("next")!.GetInChildren<Label>(true)!;
        lbNextBack.Text = Localize.GetLocalizedString(isWin ? NEXT : BACK);
    }

    void ShowOnly(SceneObject row)
    {
        foreach (var one in (SceneObject[])[buttonsWon, buttonsLost, buttonsAdvised, buttonsRaid]) one.Active = one == row;
    }

    void ShowRaid(List<Item> won)
    {
        ShowOnly(buttonsRaid);
        prizeRow.Active = won.Count > 0;
        prize.Show(won, static (ItemRewardRaid cell, Item reward) => cell.Init(reward));
    }
}

/// <summary>The finished accessory that a boss has left: no cell among the loot would do it justice.</summary>
public sealed class KeepsakeWinLose : Component
{
    public Sprite icon = null!;
    public RarityFrame frame = null!;
    public Label title = null!, stat = null!;

    /// <param name="accessory">Negative for none.</param>
    public void Show(int accessory)
    {
        Object.Active = accessory >= 0;
        if (accessory < 0) return;
        var found = AccessoriesHelper.GetAccessoryData(accessory);
        icon.ShowItem(found, frame, null);
        title.Write(found.NameLocalize, found.rarity);
        stat.Text = PopupInventoryController.Hindrance(found) is { } hindrance
            ? $"{XMathf.ToUITextFormat(hindrance, "FFB98A")}\n{found.GetStat(0)}"
            : found.GetStat(0);
    }
}

/// <summary>Nobody wins a run, but one that has gone further than all before it ends in the evening of a win.</summary>
public abstract class ControlUIRunWinLose : ControlUIWinLose
{
    public WingWinLose wing = null!;
    public SceneObject newRecord = null!;

    protected void ShowEnd(bool isRecord)
    {
        wing.UpdateUI(isRecord);
        newRecord.Active = isRecord;
        SetTitle(false);
    }
}

public sealed class ControlUISurvivalWinLose : ControlUIRunWinLose
{
    public TimeWinLose time = null!;

    /// <summary>On the button that leads to the next one.</summary>
    public Label turns = null!;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLoseSurvival)data;
        time.UpdateUI(result.playTime, result.bestTime);
        time.record.Active = result.isRecord;
        ControlRequestServival.ShowTurns(turns);
        ShowEnd(result.isRecord);
    }
}

public sealed class ControlUITrickModeWinLose : ControlUIRunWinLose
{
    public RoundWinLose round = null!;
    public ControlUIAccessoryWinLose loot = null!;
    public Button btnSpin = null!;

    /// <summary>Says what the wheel does, where its outcome is going to stand.</summary>
    public SceneObject wager = null!;

    public override void UpdateUI(DataWinLose data)
    {
        var result = (DataWinLoseTrickMode)data;
        round.UpdateUI(result.round, result.bestRound);
        ShowEnd(result.isRecord);
    }

    /// <summary>The wheel has added to the loot, or taken from it.</summary>
    public void ShowSpun(int copies)
    {
        wager.Active = false;
        btnSpin.UsableIf(false, "why_wheel_turned");
        loot.copies = copies;
        loot.InitAndUpdateItems();
    }
}
