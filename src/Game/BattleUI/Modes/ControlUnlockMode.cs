/*
 * Decides whether a mode is open and shows that on its tab, its button and its mark for something
 * new. Each subclass supplies the level, the unlock data and the two conditions, while the base
 * turns them into IsPlayable and Hindrance. UpdateUnlock redraws everything from these, and Select
 * handles the opening and closing of the page. Which modes were already looked at is kept in
 * Preferences.
 */
namespace Tavro.BattleUI;

/// <summary>The tab of a way to fight, which tells whether it is open and else why not. As it is, it stands for survival.</summary>
public class ControlUnlockMode : PageTab
{
    public SceneObject focus = null!, sprLock = null!;
    public Label lbStatus = null!;

    /// <summary>Marks a mode that is open and was never looked at.</summary>
    public SceneObject fresh = null!;

    /// <summary>A name that has to make room for the status.</summary>
    public SceneObject? nameMode;

    /// <summary>On its page.</summary>
    public Button? btnPlay;

    public Label? description;
    public bool isCommingSoon;

    protected static ModeManager Modes => ModeManager.Instance;

    public virtual string NotiLevelConditionToUnlock => Localize.GetLocalizedString("noti_level_condition_to_unlock_suvirval");
    public virtual int levelRequire => Modes.RequireLevelToUnlockSurvival;
    /// <summary>
    /// Map and stage are counted from 0 here, and Hindrance adds 1 to both: mapId 1 with
    /// stageRequired 4 is shown as 2 and 5.
    /// </summary>
    public virtual DataUnlock dataUnlock => Modes.dataUnlockSurvival;
    public virtual bool PassedRequireLeve => Modes.CanPlaySurvivalMode;
    /// <summary>
    /// Outranks the level in Hindrance: if both are lacking, the player is told of the stage, and
    /// of the level only once the stage is passed.
    /// </summary>
    public virtual bool PassedRequireStage => Modes.CanUnlockSurvivalMode;

    /// <summary>Null for a mode that can be played.</summary>
    protected string? Hindrance => IsPlayable ? null
        : isCommingSoon ? Localize.GetLocalizedString("string_coming_soon")
        : PassedRequireStage ? $"{NotiLevelConditionToUnlock} {levelRequire}"
        : UtilityGame.Format(
            Localize.GetLocalizedString("pass_stage_to_unlock"), dataUnlock.mapId + 1, dataUnlock.stageRequired + 1, UtilityGame.StageLevelNormal);

    /// <summary>
    /// Keyed by the id of the unlock data, so modes need different ids to be marked apart.
    /// </summary>
    string KeySeen => $"SeenMode{dataUnlock.id}";

    protected bool IsPlayable => !isCommingSoon && PassedRequireLeve && PassedRequireStage;

    protected override void Open() => Select(true);

    protected override void Close() => Select(false);

    /// <summary>
    /// Calls the base's Open and Close, as the overrides above lead back here and would never end.
    /// ShowFresh comes last because it reads the inherited isSelect, not this parameter.
    /// </summary>
    public void Select(bool isSelect)
    {
        if (isSelect) base.Open();
        else base.Close();
        focus.Active = isSelect;
        ShowFresh();
    }

    void ShowFresh()
    {
        // Written before the mark is worked out, so opening the page of a playable mode puts the
        // mark out at once. Looking at a locked mode leaves no key, and the mark still appears
        // when it opens up.
        if (isSelect && IsPlayable && !Preferences.HasKey(KeySeen)) Preferences.SetInt(KeySeen, UtilityGame.TRUE);
        fresh.Active = IsPlayable && !Preferences.HasKey(KeySeen);
    }

    public void UpdateUnlock()
    {
        description?.Text = UtilityGame.Format(dataUnlock.Description, levelRequire);
        UpdateLabelStatus();
        UpdateOthers();
    }

    public void UpdateLabelStatus()
    {
        // A mode that is yet to come counts as not locked here, so both the lock and the status
        // are hidden for it, and the name is left as it was.
        var isLocked = lbStatus.Object.Active = sprLock.Active = !isCommingSoon && !IsPlayable;
        ShowFresh();
        if (isCommingSoon) return;
        nameMode?.Active = !isLocked;
        // Hindrance cannot be null here, since a locked mode is not playable.
        if (isLocked) lbStatus.Text = Hindrance!;
    }

    /// <summary>
    /// Also runs for a mode that is yet to come, whose button then gives that as its reason.
    /// </summary>
    public virtual void UpdateOthers() => btnPlay?.UsableUnless(Hindrance);
}

/// <summary>
/// Swaps in the conditions of the trick mode; the base does the rest.
/// </summary>
public sealed class ControlUnlockTrickMode : ControlUnlockMode
{
    public override int levelRequire => Modes.RequireLevelToUnlockTrickMode;
    public override DataUnlock dataUnlock => Modes.dataUnlockTrickMode;
    public override bool PassedRequireLeve => Modes.CanPlayTrickMode;
    public override bool PassedRequireStage => Modes.CanUnlockTrickMode;
}

/// <summary>
/// The same for the arena, whose conditions go by the name of PVP.
/// </summary>
public sealed class ControlUnlockArena : ControlUnlockMode
{
    public override int levelRequire => Modes.RequireLevelToUnlockPVP;
    public override DataUnlock dataUnlock => Modes.dataUnlockPVP;
    public override bool PassedRequireLeve => Modes.CanPlayPVPMode;
    public override bool PassedRequireStage => Modes.CanUnlockPVPMode;
}

/// <summary>
/// The same for the ladder.
/// </summary>
public sealed class ControlUnlockLadder : ControlUnlockMode
{
    public override int levelRequire => Modes.RequireLevelToUnlockLadder;
    public override DataUnlock dataUnlock => Modes.dataUnlockLadder;
    public override bool PassedRequireLeve => Modes.CanPlayLadder;
    public override bool PassedRequireStage => Modes.CanUnlockLadder;
}

/// <summary>Its page has a button and the turns of each raid.</summary>
public sealed class ControlUnlockRaidMode : ControlUnlockMode
{
    public Button? btnGold, btnExp, btnItem;
    public Label turnGold = null!, turnExp = null!, turnItem = null!;

    public override string NotiLevelConditionToUnlock => Localize.GetLocalizedString("noti_level_condition_to_unlock_raid");
    public override int levelRequire => Modes.RequireLevelToUnlockRaid;
    public override DataUnlock dataUnlock => Modes.dataUnlockRaid;
    public override bool PassedRequireLeve => Modes.CanPlayRaidMode;
    public override bool PassedRequireStage => Modes.CanUnlockRaidMode;

    public override void UpdateOthers()
    {
        // The place in this array is the raid's id, so the order must stay gold, experience,
        // items.
        foreach (var (raid, (choose, turns)) in new[] { (btnGold, turnGold), (btnExp, turnExp), (btnItem, turnItem) }.Index())
        {
            if (choose is not null) ShowWay(choose, RaidTurns.Left(raid) > 0, RaidTurns.ForSale(raid) > 0);
            (turns.Text, turns.Ink) = (GetTurnMode(raid), BattleTexts.InkOfTurns(RaidTurns.Left(raid)));
        }
    }

    /// <summary>Without a turn it leads to where more are sold; it is grey if none are, and a click still says who may buy more.</summary>
    void ShowWay(Button choose, bool hasTurns, bool sellsTurns)
    {
        choose.UsableUnless(Hindrance);
        choose.LooksOff = !hasTurns && !sellsTurns;
        var words = choose.GetInChildren<Localize>(true)!;
        // No turns left but some for sale gives "title_buy_turns"; turns left, or nothing for sale
        // either, gives "button_choose". OnLocalize then puts the new key to use.
        words.localizationKey = hasTurns || !sellsTurns ? "button_choose" : "title_buy_turns";
        words.OnLocalize();
    }

    /// <summary>
    /// The total after the slash grows with the turns bought, so a purchase raises both numbers.
    /// </summary>
    public static string GetTurnMode(int indexMode) => $"{RaidTurns.Left(indexMode)}/{UtilityGame.TURN_RAID_FREE + RaidTurns.Bought(indexMode)}";
}
