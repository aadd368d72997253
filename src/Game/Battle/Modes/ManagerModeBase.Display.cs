/*
 * Passes on what happens in the fight to the HUD, to the input controls or to floating texts on
 * the map. HUD calls go straight to controlUI, while those to inputControlUI are dropped when
 * there is none. Numbers of loss and gain are rounded up and may be taken over by FloatingTexts;
 * otherwise, as for the other texts, TextAt spawns one from the pool.
 */
namespace Tavro.Battle;

/// <summary>What fighters and pickups have the player see, on the HUD and on the map.</summary>
public abstract partial class ManagerModeBase
{
    const float HurtFlash = .5f;
    const string LevelUp = "Effects/LevelUp", Number = "Effects/Number";

    public AnimatorEffect a_levelUp = new();

    /// <summary>
    /// Looked up on first use and then kept for this mode's lifetime.
    /// </summary>
    public SceneObject objHp => field ??= Templates.Current.Get(Number);

    // ---- the HUD ----

    public void SetEXPPlayer(float percent, bool isEnemy) => controlUI.SetValueEXPProcess(percent, isEnemy);

    /// <summary>The level counts from 0.</summary>
    public void SetLevelPlayer(int level, bool isEnemy) => controlUI.SetTextLevel(LevelBase.Displayed(level), isEnemy);

    public void OnLevelUp()
    {
        SetLevelPlayer(mController.Level.Lv, mController.isEnemy);
        inputControlUI?.TellOfNext();
        a_levelUp.animPre ??= Templates.Current.Get(LevelUp);
        // The effect of an earlier level may still be showing, so it is switched off before it
        // plays again.
        a_levelUp.animInstance?.Active = false;
        a_levelUp.Play(mController.transformPosAnim, Vector3.Zero);
    }

    public void OnOffBonusUI(TypeBonusInMap type, bool on, bool isEnemy) => controlUI.OnOffBonusUI(type, on, isEnemy);

    public void SetEventCoin(int value) => controlUI.SetEventCoin(value);

    /// <summary>
    /// Only for modes whose HUD is a ControlUIPVE; with any other the cast throws.
    /// </summary>
    public void SetGoNext(bool on) => ((ControlUIPVE)controlUI).goNext.Active = on;

    public void SetCheckPointPlayer(int index) => ((ControlUIPVE)controlUI).controlCheckPoint.SetPoint(index);

    public void SetCoolDownSkill(int index, float seconds) => inputControlUI?.SetCoolDownSkill(index, seconds);

    public void SetCoolDownInputDash(float seconds) => inputControlUI?.SetCoolDownDash(seconds);

    /// <summary>A named call, which an ending does not stop: the screen would stay red behind the result.</summary>
    public void GetHurtPlayer()
    {
        controlUI.bloodHurt.Active = true;
        // Each hit starts the wait anew: after hits at 0 and .3 seconds the red goes at .8, not at
        // .5.
        CancelCalls(nameof(HideHurt));
        CallLater(HideHurt, HurtFlash);
    }

    protected void HideHurt() => controlUI.bloodHurt.Active = false;

    // ---- floating texts ----

    public void SetHpLostInMap(Vector3 position, float damage, bool isCrit, BaseCharacterController? loser = null)
    {
        var (value, isOwn) = ((int)MathF.Ceiling(damage), loser is PlayerController { isEnemy: false });
        // Crits, the own hero's losses and zeros get a text of their own and are not offered to
        // FloatingTexts. A plain 12.3 on an enemy becomes 13 and is offered first; only if refused
        // does it get a new text, which is then told the loser.
        var matters = isCrit || isOwn || value == 0;
        if (matters || !FloatingTexts.TakeLoss(value, loser)) TextAt(position).ShowHP(value, isCrit, isOwn, matters ? null : loser);
    }

    public void SetShareOfTimeInMap(Vector3 position, float share) => TextAt(position).ShowShareOfTime(share);

    public void SetHpGainInMap(Vector3 position, float hp)
    {
        var value = (int)MathF.Ceiling(hp);
        if (!FloatingTexts.TakeGain(value, position)) TextAt(position).ShowHPGain(value);
    }

    public void SetDodgeInMap(Vector3 position) => TextAt(position).ShowDodge();

    public void SetPowerBuffInMap(Vector3 position) => TextAt(position).ShowPowerBuff();

    public void SetTextMultiDamage(Vector3 position, float multi) => TextAt(position).ShowMultiDamage(multi);

    /// <summary>
    /// One template serves all kinds of text, so it must carry a TextHPLost.
    /// </summary>
    TextHPLost TextAt(Vector3 position) => SmartPool.Instance.Spawn(objHp, position).Get<TextHPLost>()!;
}
