/*
 * Shows the state of a duel on the HUD and leads over to its result. UpdateUI has to run first: it
 * takes the mode from the base class, and InitIcons, SetName and SetAvatarEnemy read names and
 * hero data from it. During the fight the overrides choose by side: the opponent's values go to
 * the bars, labels and icons declared here, the hero's mostly to the base class. At the end
 * ShowVerdict writes the deciding reason, and OpenPanelWinLose clears the stage for a result that
 * controlWinLosePVP or controlWinLoseLadder fills in.
 */
namespace Tavro.BattleUI;

/// <summary>The HUD of arena and ladder: all that it tells of the hero, it tells of the opponent too.</summary>
public class ControlUIPVP : ControlUIModeBase
{
    const int LastSeconds = 10;

    public Label txtNamePlayer = null!, txtNameEnemy = null!, txtLevelEnemy = null!, txtVerdict = null!, txtClockRule = null!;
    public Colour lateInk;
    public Bar SliderHpEnemy = null!, SliderEXPEnemy = null!;
    public Sprite avatarEnemy = null!;
    public Grid gridEnemy = null!;
    public SceneObject iconDefEnemy = null!, iconAtkEnemy = null!, iconSpeedEnemy = null!;
    public SceneObject dialogWindow = null!;
    public ControlUIWinLosePVP controlWinLosePVP = null!;
    public ControlUIWinLoseLadder controlWinLoseLadder = null!;

    [Live] public ManagerPVPMode pvpControls = null!;

    public List<AccessoryChip> iconAccessoriesEnemy => ChipsOf(gridEnemy);

    public override void UpdateUI()
    {
        // The cast throws for a mode that is not a ManagerPVPMode. It comes before the setters
        // below, which read pvpControls and would otherwise meet null.
        pvpControls = (ManagerPVPMode)Mode;
        Uncover();
        SetName();
        SetAvatarEnemy();
        SetValueEXPProcess(0, true);
        ShowTimeLeft(ManagerPVPMode.TimeGameOver);
        ShowClockRule();
    }

    /// <summary>Both sides lose as much, so the one is told for both.</summary>
    void ShowClockRule()
    {
        var rule = ObjectDataManager.Instance.managerPvpData.listRulesPvpData[0];
        var text = Localize.GetLocalizedString("duel_clock_rule");
        txtClockRule.Text = UtilityGame.Format(text, rule.timeStepLostHp, BattleTexts.WholeShare(rule.valueLostHpFirst));
    }

    /// <summary>Auto-play's switches count for nothing here: the mode says who plays by himself.</summary>
    public override void InitIcons()
    {
        // Needs pvpControls, so UpdateUI must have run. The grids come last, since they arrange
        // what these two calls have set up.
        InitIconsAccessory(Mode.dataHero.al, iconAccessories);
        InitIconsAccessory(pvpControls.dataEnemy.al, iconAccessoriesEnemy);
        grid.Reposition();
        gridEnemy.Reposition();
    }

    public void SetName() => (txtNamePlayer.Text, txtNameEnemy.Text) = (pvpControls.namePlayer, pvpControls.nameEnemy);

    public void SetAvatarEnemy() => avatarEnemy.Image = SkinPlayer.FaceOf(pvpControls.dataEnemy);

    // ---- both sides ----

    public override void OnChangeHP(PlayerController p, Stat.PlayerHealth health)
    {
        if (p.isEnemy) SliderHpEnemy.Value = health.GetPercent();
        else base.OnChangeHP(p, health);
    }

    /// <summary>The opponent's experience is nobody's business, so its bar shows anything.</summary>
    public override void SetValueEXPProcess(float persent, bool isEnemy)
    {
        if (isEnemy) SliderEXPEnemy.Value = RandNumber.Random(0f, 1f);
        else base.SetValueEXPProcess(persent, false);
    }

    public override void SetTextLevel(int val, bool isEnemy) => (isEnemy ? txtLevelEnemy : txtLevel).Text = val.ToString();

    public override void OnOffBonusUI(TypeBonusInMap typeBonus, bool value, bool isEnemy)
    {
        if (!isEnemy)
        {
            base.OnOffBonusUI(typeBonus, value, false);
            return;
        }
        // Where ChipOf yields null, the assignment is skipped. The grid is laid out after the
        // switch, so that the row fits the icons now shown.
        ChipOf(typeBonus, iconDefEnemy, iconSpeedEnemy, iconAtkEnemy)?.Active = value;
        gridEnemy.Reposition();
    }

    // ---- the end ----

    public void ShowTimeLeft(int seconds)
    {
        // Minutes and seconds are handed on apart: 75 becomes 1 and 15.
        SetTimeOverState(seconds / 60, seconds % 60);
        // From 10 seconds down, each call colours the clock and replays its clip. Nothing here
        // gives the old ink back, so the late colour stays.
        if (seconds > LastSeconds) return;
        txtTime.Ink = lateInk;
        txtTime.Get<ClipPlayer>()?.Replay();
    }

    /// <summary>Tells what has decided the fight, for the result comes only seconds later.</summary>
    public void ShowVerdict(string key)
    {
        txtVerdict.Text = Localize.GetLocalizedString(key);
        txtVerdict.Get<ClipPlayer>()!.Replay();
    }

    // ---- the results ----

    public override void SetValueWinLose(DataWinLose data) => throw new NotSupportedException("A duel has results of its own.");

    /// <summary>
    /// May be called again while the dialog is open: the window is made active in any case, but the
    /// sound, the opening and the clearing of the stage are then left out.
    /// </summary>
    public void OpenPanelWinLose()
    {
        dialogWindow.Active = true;
        if (dialogWinLose.IsOpen) return;
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.ShowPopUp);
        dialogWinLose.Open();
        ClearStage();
    }

    /// <summary>
    /// With the dialog closed already, this makes no sound and only hides the window. What
    /// ClearStage has switched off stays off.
    /// </summary>
    public void ClosePanelWinLose()
    {
        if (dialogWinLose.IsOpen)
        {
            SoundManager.Instance.PlayAudioSE(TypeSoundSE.HidePopUp);
            dialogWinLose.Close();
        }
        dialogWindow.Active = false;
    }

    /// <summary>A result lets the empty arena shine through.</summary>
    void ClearStage()
    {
        // ToArray fixes the list before the first part is switched off, so the loop does not run
        // over a query while changing its parts.
        foreach (var part in Object.Children.Where(part => part != dialogWindow && part != controlUILoading.Object).ToArray()) part.Active = false;
        // From here on the camera draws the Ground layer alone; whatever is on another layer
        // leaves the picture.
        ManagerStateCamera.Instance.Get<Camera>()!.Mask = Layers.Mask(GameLayers.Ground);
    }

    /// <summary>
    /// Only fills in the arena's result. Unlike UpdateWinLoseLadder it does not open the panel,
    /// which is left to the caller.
    /// </summary>
    public void UpdateWinLose(bool isWin, string name, int level, int rewardElo, long oldGold, int betGold, long oldSoul, int betSoul, int currentElo,
        float winRating, int totalBattle, int numWinStreak, int rewardStreak, int eventCoin) => controlWinLosePVP.UpdateWinLose(
        isWin, name, level, rewardElo, oldGold, betGold, oldSoul, betSoul, currentElo, winRating, totalBattle, numWinStreak, rewardStreak, eventCoin);

    public void UpdateWinLoseLadder(bool isWin, int ladderPoint)
    {
        OpenPanelWinLose();
        controlWinLoseLadder.UpdateWinLose(isWin, ladderPoint);
    }

    public static void NextClick() => Mode.ReplayGame();

    public static void HoneClick() => Mode.BackMenu();
}

/// <summary>
/// Differs from its base in type alone. It inherits the cast in UpdateUI, so its mode has to be a
/// ManagerPVPMode, too.
/// </summary>
public sealed class ControlUITeamBattle : ControlUIPVP;
