/*
 * Shows which ways of growing stronger are still open to the hero, above a row of buttons chosen
 * to suit the result. Open refreshes the hints and hides the whole row, so the Init method for the
 * mode has to be called after it. The row's buttons close the window and then call the mode, while
 * the hints leave for the menu through GoTo.
 */
namespace Tavro.BattleUI;

/// <summary>Points to the windows in which the hero can still become stronger. Whoever opens it chooses its buttons next.</summary>
public sealed class ControlUIStronger : BattlePanel
{
    const int BestGear = 149, AllSkills = 10, HighestSkillToRaise = 8;

    public SceneObject skill = null!, upgrade = null!, accessory = null!;
    public Button btnHome = null!, btnReplay = null!, btnNext = null!, btnSpin = null!, btnGift = null!;
    public Arranger gridStronger = null!, gridButton = null!;

    public static bool canShowGift => !Mode.isClaimGift && AdsManager.Instance.HaveAds();

    public static bool canShowSpin => !Mode.isClaimSpin;

    protected override void OnEnabled() => InitStronger();

    /// <summary>
    /// A window that is already open returns at once and keeps the buttons chosen for it.
    /// </summary>
    public override void Open()
    {
        if (IsOpened) return;
        base.Open();
        InitStronger();
        Offer();
    }

    public void InitStronger()
    {
        try
        {
            accessory.Active = ModeManager.Instance.CanUnlockAccessory;
            var hero = GameManager.Instance.currentDataPlayer;
            // One worn piece below level 149 is enough for the hint.
            upgrade.Active = new[] { hero.itemWeapon, hero.itemArmor, hero.itemRing, hero.itemVong }.Any(static piece => piece.level < BestGear);
            // Pairs of a skill's index in hundreds and its level: only a level can be odd.
            var skills = DataSceneManager.Instance.dataPlayer?.sl ?? [];
            // A learnt skill takes two entries, so fewer than 20 mean that one of the ten is
            // missing, as does an empty list. Otherwise an odd entry up to 8 counts: a 7 shows the
            // hint, a 9 does not.
            skill.Active = skills.Count < 2 * AllSkills || skills.Exists(static entry => entry % 2 == 1 && entry <= HighestSkillToRaise);
            gridStronger.Reposition();
        }
        catch (Exception failure)
        {
            // A failure is only logged, so the window still opens; hints set before it keep their
            // new state.
            Log.Error("InitStronger: " + failure);
        }
    }

    // ---- which buttons ----

    public void InitWinPVE() => OfferWithHome(btnNext);

    public void InitLosePVE() => OfferWithHome(btnReplay);

    public void InitLoseTrickMode() => OfferWithHome(canShowSpin ? btnSpin : null);

    public void InitWinRaidMode() => OfferWithHome(null);

    public void InitLoseRaidMode() => OfferWithHome(null);

    public void InitLoseSuvival() => OfferWithHome(null);

    /// <summary>
    /// Home is offered in each case. The gift depends on canShowGift at this moment, not at the
    /// click.
    /// </summary>
    void OfferWithHome(Button? other) => Offer(btnHome, other, canShowGift ? btnGift : null);

    void Offer(params Button?[] shown)
    {
        // A null among the arguments matches no button, which lets callers pass one for a button
        // they leave out.
        foreach (var button in (Button[])[btnHome, btnReplay, btnNext, btnSpin, btnGift]) button.Object.Active = shown.Contains(button);
        gridButton.Reposition();
    }

    // ---- what they do ----

    public static void OnClickUpgrade() => GoTo(TypeEventScene.OpenUpdateChar);

    public static void OnClickSkill() => GoTo(TypeEventScene.OpenUpgradeSkill);

    public static void OnClickAccessory() => GoTo(TypeEventScene.OpenAccessories);

    static void GoTo(TypeEventScene window)
    {
        // The window is noted before the battle is left, so that it is known by the time the scene
        // changes.
        SceneManager.Instance.eventChangeScene = window;
        Mode.BackMenu();
    }

    public void OnClickHome() => CloseAnd(Mode.BackMenu);

    public void OnClickReplay() => CloseAnd(Mode.ReplayGame);

    /// <summary>
    /// The cast runs before the window closes and throws in any other mode, so this button belongs
    /// to InitWinPVE alone.
    /// </summary>
    public void OnClickNext() => CloseAnd(((ManagerPVEMode)Mode).NextToMap);

    public void OnClickSpin() => CloseAnd(Mode.OpenSpin);

    public void OnClickGift() => CloseAnd(Mode.OnClickGift);

    void CloseAnd(Action then)
    {
        Close();
        then();
    }
}
