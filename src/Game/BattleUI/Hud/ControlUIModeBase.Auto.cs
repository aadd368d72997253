namespace Tavro.BattleUI;

/// <summary>Auto-play's two switches, which the profile keeps from battle to battle, and the time that is left of it.</summary>
public abstract partial class ControlUIModeBase
{
    public ControlUIAuto? autoIcons;

    /// <summary>What it lies on is the whole box.</summary>
    public Label? timeAutoRemaining;

    int autoSecondsShown = -1;

    public virtual void SetAutoAttack(bool active)
    {
        GameManager.Instance.isActivedAutoAttack = active;
        Mode.mController.autoController.CheckAutoPlayer();
    }

    public virtual void SetAutoSkill(bool active)
    {
        GameManager.Instance.isActivedAutoSkill = active;
        Mode.mController.autoController.CheckAutoPlayer();
    }

    public virtual void ClickAutoAttack() => SetAutoAttack(!GameManager.Instance.isActivedAutoAttack);

    public virtual void ClickAutoSkill() => SetAutoSkill(!GameManager.Instance.isActivedAutoSkill);

    /// <summary>For a hero that is new or has got up again.</summary>
    public void SetAuto()
    {
        SetAutoAttack(GameManager.Instance.isActivedAutoAttack);
        SetAutoSkill(GameManager.Instance.isActivedAutoSkill);
    }

    public void CheckAuto()
    {
        if (autoIcons is null) return;
        SetAuto();
        autoIcons.CheckActiveAuto();
    }

    /// <summary>Who has auto-play for good sees no countdown.</summary>
    public void EnableAutoMode()
    {
        timeAutoRemaining?.Object.Parent!.Active = !GameManager.Instance.isActiveAutoMode;
        if (autoSecondsShown < 0) ShowAutoRemainingTime(0);
        if (GameManager.Instance.IsEnableAutoButton) autoIcons?.ActiveAuto();
        else autoIcons?.DeActiveAuto();
    }

    public virtual void DisableAutoMode() => autoIcons?.DeActiveAuto();

    public void ShowAutoRemainingTime(int secondPlayed)
    {
        var seconds = (int)Math.Max(ResourcesUtil.Instance.TotalTimeAuto - secondPlayed, 0);
        if (seconds != autoSecondsShown) timeAutoRemaining?.Text = $"{seconds / 60}m{seconds % 60}s";
        autoSecondsShown = seconds;
    }
}
